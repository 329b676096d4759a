/*
 * Checks the command line before a Program is made from it, then runs the program with StartGame
 * as what it starts. Each check is made only while `fault` is empty, so the first problem is the
 * one that gets reported.
 */
#include "app/config/RandomLevelData.h"
#include "composition/StartGame.h"
#include "devtools/console/QorConsole.h"
#include "engine/run/Program.h"
#include "engine/run/Sample.h"
#include "foundation/extensions/DateTimeExtensions.h"
#include "foundation/logging/Logging.h"

#include <cstdio>

/// Beyond the authored levels they are drawn, without end; to get there takes a second from here on.
static constexpr int LastLevel = 100'000;

int main(int argc, char** argv) {
    if (!QorCommon::CustomDebug::IsReleaseBuild) QorCommon::QorApplication::Console::QorConsole::Initialize();
    std::string fault;
    const Engine::Options options = Engine::Options::Parse(argc, argv, fault);
    // `level` is empty when none was asked for, which is why a given 0 can be told apart and
    // refused.
    if (fault.empty() && options.level && (*options.level < 1 || *options.level > LastLevel))
        fault = "--level: there are 1 to " + std::to_string(LastLevel);
    if (fault.empty() && !options.variant.empty() && !Game::FindVariant(options.variant))
        fault = "--variant: there is no \"" + options.variant + '"';
    if (fault.empty() && !QorCommon::ReadLocalTime(options.date))
        fault = "--date: \"" + options.date + "\" is no time such as 2026-06-01T13:30";
    if (fault.empty() && options.sample && Engine::Sample::All().empty())
        fault = "--sample: the samples are a program of their own, which ./play --sample starts";
    // The help follows in both cases: after a fault it goes to stderr with exit code 2, when asked
    // for it goes to stdout with 0.
    if (!fault.empty() || options.wantsHelp) {
        std::fprintf(fault.empty() ? stdout : stderr, "%s%s%s", fault.c_str(), fault.empty() ? "" : "\n",
                     Engine::Options::Help());
        return fault.empty() ? 0 : 2;
    }
    Engine::Program program(options);
    return program.Run(StartGame);
}

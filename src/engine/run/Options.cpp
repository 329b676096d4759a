/*
 * Turns the command line into Options. Parse walks over the words once, with small helpers that
 * take a switch's values from the same list. It stops at the first switch that leaves a message in
 * the fault, so the caller must look at the fault before using the result.
 */
#include "engine/run/Options.h"

#include <charconv>
#include <cstdio>

namespace Engine {

namespace {

// The whole text has to be the number: as an int, "12" passes, while "1.5", "12x", " 12" and the
// empty text don't, nor does a number too large for T.
template <class T> bool ParseNumber(const std::string& text, T& number) {
    const char* end = text.data() + text.size();
    const auto parsed = std::from_chars(text.data(), end, number);
    return parsed.ec == std::errc() && parsed.ptr == end;
}

// "1080x1920" splits at position 4 into 1080 and 1920. Both sides have to lie from 16 to 8192. The
// width and height may be changed even when the size is refused.
bool ParseSize(const std::string& text, int& width, int& height) {
    const auto x = text.find('x');
    // The test for npos has to come first, as npos + 1 would wrap round to 0.
    return x != std::string::npos && ParseNumber(text.substr(0, x), width) &&
           ParseNumber(text.substr(x + 1), height) && width >= 16 && height >= 16 && width <= 8192 &&
           height <= 8192;
}

} // namespace

const char* Options::Help() {
    return "  --offscreen           draw without a window, in virtual time: every frame lasts 1/60 s\n"
           "  --size 1080x1920      the window's or picture's size in pixels\n"
           "  --profile DIR         where settings and progress are kept\n"
           "  --seed N              seed of the random source\n"
           "  --level N             start with level N; unless it is won, the player's own place stays\n"
           "  --variant NAME        turned or mirrored, as level-sequence names it: MirrorByZ, RotateByY_90\n"
           "  --date DATE           where the calendar starts offscreen, such as 2026-06-01T13:30\n"
           "  --touch FILE          play back touches: lines SECONDS down|move|up X Y [FINGER], from 0 to 1\n"
           "                        from the top left,\n"
           "                        SECONDS key down|up F12 and SECONDS text TEXT\n"
           "  --shot SECONDS FILE   write a PNG of the frame at that time; may be given several times\n"
           "  --record FILE         write what would be heard, as WAV\n"
           "  --events FILE         write what happens, one JSON object a line\n"
           "  --quit-after SECONDS  end by itself; without it, offscreen, after the last picture and touch\n"
           "  --sample [NAME]       show one of the small scenes in samples/, or the list of them\n";
}

// The fault has to be empty at the start, or no switch is read at all.
Options Options::Parse(int argc, char** argv, std::string& fault) {
    Options options;
    // Leaves out the program's own name, so argc has to be at least 1.
    const std::vector<std::string> words(argv + 1, argv + argc);
    std::size_t next = 0;
    // Takes the next word whatever it looks like, even one that begins with a dash, and moves on
    // past it.
    const auto value = [&](const std::string& name) {
        if (next < words.size()) return words[next++];
        if (fault.empty()) fault = name + " wants a value";
        return std::string();
    };
    // The example only gives the type to parse, such as 0.0 for a double. If the value is missing,
    // the message about that stays, because a fault is only set while there is none.
    const auto number = [&](const std::string& name, auto example) {
        const std::string text = value(name);
        if (!ParseNumber(text, example) && fault.empty()) fault = name + ": \"" + text + "\" is no number";
        return example;
    };
    // The name of a sample may be left out: a word that begins with a dash is then read as the
    // next switch, so "--sample --offscreen" asks for the list.
    while (next < words.size() && fault.empty()) {
        const std::string name = words[next++];
        if (name == "--offscreen")
            options.isOffscreen = true;
        else if (name == "--help")
            options.wantsHelp = true;
        else if (name == "--profile")
            options.profile = value(name);
        else if (name == "--seed")
            options.seed = number(name, std::uint64_t());
        else if (name == "--level")
            options.level = number(name, 0);
        else if (name == "--variant")
            options.variant = value(name);
        else if (name == "--date")
            options.date = value(name);
        else if (name == "--touch")
            options.touchFile = value(name);
        else if (name == "--record")
            options.recordingFile = value(name);
        else if (name == "--events")
            options.eventsFile = value(name);
        else if (name == "--quit-after")
            options.quitAfter = number(name, 0.0);
        else if (name == "--sample")
            options.sample = next < words.size() && words[next][0] != '-' ? words[next++] : "";
        else if (name == "--shot") {
            // The time has to be taken before the file, as both come from the same list of words.
            const double seconds = number(name, 0.0);
            options.shots.push_back({seconds, value(name)});
        } else if (name == "--size") {
            const std::string size = value(name);
            if (!ParseSize(size, options.width, options.height))
                fault = "--size: \"" + size + "\" is no size such as 1080x1920";
        } else
            fault = "unknown switch " + name;
    }
    return options;
}

} // namespace Engine

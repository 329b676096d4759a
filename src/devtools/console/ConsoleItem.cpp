/*
 * Fills one list row from a log entry and reports a touch on it. SetUp can be called repeatedly
 * for different entries, since ConsoleScreen reuses its rows, and it keeps a copy so that
 * PointerDown can raise OnChoose with the entry shown last.
 */
#include "devtools/console/ConsoleItem.h"

#include "engine/core/Utf8.h"
#include "engine/scene/ComponentType.h"

#include <algorithm>

COMPONENT(QorCommon::InGameConsole::ConsoleItem)

namespace QorCommon::InGameConsole {

using QorApplication::Console::LogType;

namespace {

Color GetColor(LogType type) {
    switch (type) {
    case LogType::Warning: return {1, 235 / 255.0f, 4 / 255.0f, 1};
    case LogType::Log: return {0, 0, 1, 1};
    case LogType::Exception: return {1, 0, 0, 1};
    default: return {1, 1, 1, 1};
    }
}

/// As much as a row has room for, in one line.
std::string GetStart(const std::string& text) {
    // The cut is made on decoded letters, since a cut at 120 bytes could split one.
    std::u32string letters = Engine::FromUtf8(text).substr(0, 120);
    std::ranges::replace(letters, U'\n', U' ');
    return Engine::ToUtf8(letters);
}

} // namespace

void ConsoleItem::SetUp(const QorApplication::Console::Log& log) {
    currentLog = log;
    roundImage->color = GetColor(log.type);
    messageText->text = GetStart(log.GetTruncatedMessage());
    const std::string trace = log.GetTruncatedStackTrace();
    // Without a line break find gives npos, and the whole trace is taken.
    stacktraceText->text = trace.substr(0, trace.find('\n'));
    countText->text = log.duplicateCount > 1 ? std::to_string(log.duplicateCount) : "";
}

void ConsoleItem::PointerDown(const PointerEvent&) {
    OnChoose.Raise(currentLog.stackTrace.ToText(), currentLog.GetTruncatedMessage());
}

} // namespace QorCommon::InGameConsole

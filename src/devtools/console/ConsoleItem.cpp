#include "devtools/console/ConsoleItem.h"

#include "engine/scene/ComponentType.h"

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

/// All that a row has room for.
std::string FirstLine(const std::string& text) { return text.substr(0, text.find('\n')); }

} // namespace

void ConsoleItem::SetUp(const QorApplication::Console::Log& log) {
    currentLog = log;
    roundImage->color = GetColor(log.type);
    messageText->text = FirstLine(log.GetTruncatedMessage());
    stacktraceText->text = FirstLine(log.GetTruncatedStackTrace());
    countText->text = log.duplicateCount > 1 ? std::to_string(log.duplicateCount) : "";
}

void ConsoleItem::PointerDown(const PointerEvent&) {
    OnChoose.Raise(currentLog.stackTrace.ToText(), currentLog.GetTruncatedMessage());
}

} // namespace QorCommon::InGameConsole

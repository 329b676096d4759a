#pragma once

#include "devtools/console/QorConsole.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "foundation/Vocabulary.h"

namespace QorCommon::InGameConsole {

/// A row of the console: a message over the place that it came from, and how often.
class ConsoleItem final : public Component, public PointerHandler {
public:
    Event<const std::string& /*stackTrace*/, const std::string& /*message*/> OnChoose;

    Ref<Image> roundImage;
    Ref<Label> messageText, stacktraceText, countText;

    void SetUp(const QorApplication::Console::Log& log);
    void PointerDown(const PointerEvent&) override;
    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }

private:
    QorApplication::Console::Log currentLog;
    BOOST_DESCRIBE_CLASS(ConsoleItem, (), (roundImage, messageText, stacktraceText, countText), (), ())
};

} // namespace QorCommon::InGameConsole

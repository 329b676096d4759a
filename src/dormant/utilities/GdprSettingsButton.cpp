#include "engine/scene/ComponentType.h"
#include "engine/ui/UiInput.h"
#include "foundation/service/ApiService.h"

namespace QorCommon::UI::Buttons {

/// Lets the player take back what was agreed to about personal data.
class GdprSettingsButton final : public Component {
public:
    void Created() override {
        click = GetObject().Get<Clickable>()->OnClick.Subscribe(
            [] { ApiService::Instance()->RevokeGdprConsent(); });
    }

private:
    Subscription click;
    BOOST_DESCRIBE_CLASS(GdprSettingsButton, (), (), (), ())
};

} // namespace QorCommon::UI::Buttons

COMPONENT(QorCommon::UI::Buttons::GdprSettingsButton)

#pragma once

#include "engine/render/Texture.h"
#include "meta/perks/TurboSawManager.h"
#include "screens/menu/IMainMenuAnimationController.h"
#include "screens/perks/PerksServices.h"
#include "ui/windows/OpenedWindow.h"

namespace View {

/// Tells of the turbo saw in a popup of the main menu.
class TurboSawNotice : public IMainMenuAnimationController {
public:
    /// Shows a picture and a name.
    using OpenPopup =
        std::function<std::unique_ptr<IWindowController>(const Asset<Texture>&, const std::string&)>;

    bool IsAnimation() const final { return false; }
    void Show(std::function<void()> callback) override;
    void ForceHide() final { popup.Close(); }

protected:
    /// All must outlive it.
    TurboSawNotice(Game::TurboSawManager& turboSawManager, const TurboSawViewConfig& turboSawViewConfig,
                   OpenPopup openPopup)
        : turboSawManager(turboSawManager), turboSawViewConfig(turboSawViewConfig),
          openPopup(std::move(openPopup)) {}

    Game::TurboSawManager& turboSawManager;

private:
    const TurboSawViewConfig& turboSawViewConfig;
    const OpenPopup openPopup;
    OpenedWindow popup;
};

/// Once, as soon as there is a turbo saw to win.
class TurboSawPromotionAutoShowController final : public TurboSawNotice {
public:
    static constexpr char SAVE_KEY[] = "features_promotion", TURBO_SAW_KEY[] = "turbo_saw";

    TurboSawPromotionAutoShowController(Game::TurboSawManager& turboSawManager,
                                        const TurboSawViewConfig& turboSawViewConfig, OpenPopup openPopup)
        : TurboSawNotice(turboSawManager, turboSawViewConfig, std::move(openPopup)) {}

    void Initialize() override { MenuSceneLoaded(); }
    void MenuSceneLoaded() override;
    /// It counts as seen from then on, also when it is cut short.
    void Show(std::function<void()> callback) override;
};

/// Each time that the turbo saw is won.
class TurboSawActiveAutoShowController final : public TurboSawNotice {
public:
    TurboSawActiveAutoShowController(Game::TurboSawManager& turboSawManager,
                                     const TurboSawViewConfig& turboSawViewConfig, OpenPopup openPopup)
        : TurboSawNotice(turboSawManager, turboSawViewConfig, std::move(openPopup)),
          active(turboSawManager.OnActive.Subscribe([this] { OnAddToQueue.Raise(*this); })) {}

private:
    Subscription active;
};

} // namespace View

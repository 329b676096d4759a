#pragma once

#include "meta/perks/GardenersBagManager.h"
#include "meta/perks/TurboSawManager.h"
#include "ui/windows/WindowManager.h"

namespace View {

/// How the turbo saw is drawn: content/config/turbo_saw.json.
struct TurboSawViewConfig {
    static constexpr char TURBO_SAW_NAME_KEY[] = "turbo_saw";

    Asset<Texture> icon, newIcon; // by the look of the saws

    const Asset<Texture>& Icon() const;
    static TurboSawViewConfig Load();
    BOOST_DESCRIBE_CLASS(TurboSawViewConfig, (), (icon, newIcon), (), ())
};

/// What the screens of the perks show; all must outlive them.
struct PerksServices {
    WindowManager& windowManager;
    const Game::GardenersBagManager& gardenersBagManager;
    const GardenersBagViewConfig& gardenersBagViewConfig;
    const Game::TurboSawManager& turboSawManager;
    const TurboSawViewConfig& turboSawViewConfig;
};

} // namespace View

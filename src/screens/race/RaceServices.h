#pragma once

#include "meta/race/DaduvivorUvavazUiManager.h"
#include "ui/windows/WindowManager.h"

namespace View {

/// What the screens of the race show; all must outlive them.
struct RaceServices {
    WindowManager& windowManager;
    DaduvivorUvavazUiManager& uiManager;

    Race::Model& GetModel() const { return uiManager.eventManager.GetModel(); }
    const ICurrentDateGetter& GetClock() const { return uiManager.eventManager.CurrentDateGetter(); }
};

} // namespace View

#pragma once

#include "meta/race/DaduvivorUvavazUiManager.h"
#include "ui/windows/WindowManager.h"

namespace View {

using RaceModel = Core::Events::DaduvivorUvavaz::Model;

/// What the screens of the race show; all must outlive them.
struct RaceServices {
    WindowManager& windowManager;
    DaduvivorUvavazUiManager& uiManager;

    RaceModel& GetModel() const { return uiManager.eventManager.GetModel(); }
    DateTime Now() const { return uiManager.eventManager.CurrentDateGetter().Now(); }
};

} // namespace View

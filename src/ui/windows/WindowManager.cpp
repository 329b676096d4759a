/*
 * Loads the list of windows and reports types it lacks; if loading fails the list is empty, so
 * opening a window logs an error and gives null.
 */
#include "ui/windows/WindowManager.h"

#include "engine/core/Log.h"
#include "engine/scene/RecordFile.h"

#include <boost/core/demangle.hpp>

namespace QorCommon {

static WindowManagerConfig LoadConfig() {
    const auto config = LoadRecord<WindowManagerConfig>("list of windows", "windows");
    return config ? *config : WindowManagerConfig();
}

WindowManager::WindowManager(World& world) : WindowManager(world, LoadConfig()) {}

void WindowManager::ReportMissing(const std::type_info& window) {
    Log::Error("The list of windows has no " + boost::core::demangle(window.name()));
}

} // namespace QorCommon

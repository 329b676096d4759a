#pragma once

#include "engine/scene/Template.h"
#include "ui/windows/BaseWindow.h"

#include <typeinfo>

namespace QorCommon {

/// All windows there are: `content/windows.json`.
struct WindowManagerConfig {
    std::vector<TemplateAsset> windowPrefabs;
    BOOST_DESCRIBE_CLASS(WindowManagerConfig, (), (windowPrefabs), (), ())
};

/// Opens windows by their type, each time a new copy. There is one for the whole application.
class WindowManager final {
public:
    Event<BaseWindow&> OnWindowShown;

    explicit WindowManager(World& world);
    WindowManager(World& world, WindowManagerConfig config) : world(world), config(std::move(config)) {}

    /// The first one that is a T; null when there is none.
    template <class T> T* GetWindowPrefab() const {
        for (const auto& prefab : config.windowPrefabs)
            if (prefab)
                if (T* window = prefab->GetRoot().Get<T>()) return window;
        return nullptr;
    }

    /// Null, and an error in the log, when no such window exists.
    template <class T> T* Show() {
        return Open<T>([](BaseWindow& window) { window.Show(); });
    }
    template <class T> T* ShowWithInfo(typename T::Info windowInfo) {
        return Open<T>([&](T& window) { window.ShowWithInfo(std::move(windowInfo)); });
    }

    const std::vector<TemplateAsset>& WindowPrefabs() const { return config.windowPrefabs; }

private:
    template <class T, class ShowWindow> T* Open(ShowWindow show) {
        const T* prefab = GetWindowPrefab<T>();
        if (!prefab) return ReportMissing(typeid(T)), nullptr;
        T* window = world.Instantiate(prefab->GetObject()).template Get<T>();
        show(*window);
        OnWindowShown.Raise(*window);
        window->isOpening = false;
        return window;
    }

    static void ReportMissing(const std::type_info& window);

    World& world;
    const WindowManagerConfig config;
};

} // namespace QorCommon

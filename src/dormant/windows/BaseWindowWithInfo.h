#pragma once

#include "ui/windows/BaseWindow.h"

namespace QorCommon {

/// What a window is opened with; records of single windows add to it.
struct BaseWindowInfo {
    std::function<void(BaseWindow&, bool)> onHided;
    std::function<void(BaseWindow&)> onShowed;
};

/// A window that is told something when it opens.
template <class T> class BaseWindowWithInfo : public BaseWindow {
public:
    using Info = T;

    virtual void ShowWithInfo(T windowInfo, const std::string& shownWindowPlacement = EMPTY_PLACEMENT) {
        currentWindowInfo = std::move(windowInfo);
        Show(shownWindowPlacement);
    }
    /// Empty before it is shown.
    const std::optional<T>& WindowInfo() const { return currentWindowInfo; }

protected:
    void WindowShowed() override {
        BaseWindow::WindowShowed();
        if (currentWindowInfo && currentWindowInfo->onShowed) currentWindowInfo->onShowed(*this);
    }
    void WindowHided(const std::string& reason) override {
        BaseWindow::WindowHided(reason);
        if (currentWindowInfo && currentWindowInfo->onHided) currentWindowInfo->onHided(*this, true);
    }

private:
    std::optional<T> currentWindowInfo;
    BOOST_DESCRIBE_CLASS(BaseWindowWithInfo, (BaseWindow), (), (), ())
};

} // namespace QorCommon

#pragma once

#include "foundation/modules/Controller.h"

#include <memory>
#include <vector>

namespace QorCommon {

/// A feature with state of its own. It owns its controllers, in the order in which they were added, but
/// neither the configuration nor the model.
template <class TController> class Module {
public:
    virtual ~Module() = default;

    /// The first one of that type, or null.
    template <class T> T* GetController() const {
        for (const auto& controller : controllers)
            if (auto* found = dynamic_cast<T*>(controller.get())) return found;
        return nullptr;
    }
    virtual void Dispose() {
        for (const auto& controller : controllers) controller->Dispose();
    }

protected:
    template <class T> T& AddController(std::unique_ptr<T> controller) {
        T& added = *controller;
        controllers.push_back(std::move(controller));
        return added;
    }

private:
    std::vector<std::unique_ptr<TController>> controllers;
};

template <class TConfig> class ConfigModule : public Module<ConfigController<TConfig>> {
protected:
    explicit ConfigModule(const TConfig& config) : config(config) {}
    const TConfig& config;
};

template <class TModel> class ModelModule : public Module<ModelController<TModel>> {
protected:
    explicit ModelModule(TModel& model) : model(model) {}
    TModel& model;
};

template <class TConfig, class TModel>
class ConfigModelModule : public Module<ConfigModelController<TConfig, TModel>> {
protected:
    ConfigModelModule(const TConfig& config, TModel& model) : config(config), model(model) {}
    const TConfig& config;
    TModel& model;
};

} // namespace QorCommon

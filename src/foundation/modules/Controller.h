#pragma once

#include "foundation/logging/Logging.h"

#include <utility>

namespace QorCommon {

/// One thing that a module does with its model: save it, recover it, buy from it.
class Controller {
public:
    virtual ~Controller() = default;
    virtual void Dispose() {}
};

template <class TConfig> class ConfigController : public Controller {
public:
    explicit ConfigController(const TConfig& config) : config(config) {}

protected:
    const TConfig& config;
};

template <class TModel> class ModelController : public Controller {
public:
    explicit ModelController(TModel& model) : model(model) {}

protected:
    TModel& model;
};

/// Logs through the default logger when it has none.
template <class TConfig, class TModel> class ConfigModelController : public Controller {
public:
    ConfigModelController(const TConfig& config, TModel& model, LoggerPtr logger = nullptr)
        : config(config), model(model), logger(std::move(logger)) {}

protected:
    void Log(std::string_view message) const { Extensions::Log(logger, message); }
    void LogWarning(std::string_view message) const { Extensions::LogWarning(logger, message); }
    void LogError(std::string_view message) const { Extensions::LogError(logger, message); }

    const TConfig& config;
    TModel& model;
    LoggerPtr logger;
};

} // namespace QorCommon

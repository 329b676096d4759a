#pragma once

#include "foundation/Vocabulary.h"

#include <memory>
#include <utility>
#include <vector>

namespace Core::Units {

/// Changes what a component creator makes for one variant of a unit.
class IComponentCreatorOverride {
public:
    virtual ~IComponentCreatorOverride() = default;
    /// Of two of a kind the higher one counts, the earlier one when they are equal.
    virtual int PriorityIfDuplicate() const { return 0; }
};

using ComponentOverrideList = std::vector<std::shared_ptr<const IComponentCreatorOverride>>;

class ComponentsOverrides final {
public:
    explicit ComponentsOverrides(ComponentOverrideList overrides = {}) : overrides(std::move(overrides)) {}

    void Add(std::shared_ptr<const IComponentCreatorOverride> added) {
        if (added) overrides.push_back(std::move(added));
    }
    /// Null when there is none of this kind.
    template <class T> const T* TryGetOverride() const {
        const T* best = nullptr;
        for (const auto& item : overrides) {
            const auto* found = dynamic_cast<const T*>(item.get());
            if (found && (!best || found->PriorityIfDuplicate() > best->PriorityIfDuplicate())) best = found;
        }
        return best;
    }

private:
    ComponentOverrideList overrides;
};

} // namespace Core::Units

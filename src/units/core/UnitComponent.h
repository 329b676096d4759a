#pragma once

#include "foundation/Vocabulary.h"

#include <memory>
#include <vector>

namespace Core::Units {

class Unit;

/// Something that a unit is or can do. Contracts that components answer to derive from this virtually.
class IUnitComponent {
public:
    IUnitComponent() = default;
    IUnitComponent(const IUnitComponent&) = delete;
    IUnitComponent& operator=(const IUnitComponent&) = delete;
    virtual ~IUnitComponent() = default;
    virtual Unit& GetUnit() const = 0;
    /// Once, when it joins its unit; components that come after it are not there yet.
    virtual void Initialize(Unit& unit) = 0;
};

using UnitComponentList = std::vector<std::unique_ptr<IUnitComponent>>;

/// The base of every component; its state belongs to the game, never to a view.
class UnitComponent : public virtual IUnitComponent {
public:
    Unit& GetUnit() const override { return *unit; }
    void Initialize(Unit& owner) override { unit = &owner; }

protected:
    UnitComponent() = default;

private:
    Unit* unit = nullptr;
};

} // namespace Core::Units

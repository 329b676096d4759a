#pragma once

#include "engine/core/Event.h"
#include "units/core/UnitComponent.h"

namespace Core::Units {

/// How hard and how often a unit hits what it touches.
class DamageUnitComponent final : public UnitComponent {
public:
    Event<Unit& /*target*/, int /*damage*/> OnDamageAppliedTo;

    DamageUnitComponent(int damage, float damageDelay) : damage(damage), damageDelay(damageDelay) {}

    int Damage() const { return damage; }
    /// Seconds between two hits on one object.
    float DamageDelay() const { return damageDelay; }
    void ChangeDamage(int newDamage) { damage = newDamage; }
    void ChangeDamageDelay(float seconds) { damageDelay = seconds; }
    void DamageAppliedTo(int applied, Unit& target) { OnDamageAppliedTo.Raise(target, applied); }

private:
    int damage;
    float damageDelay;
};

} // namespace Core::Units

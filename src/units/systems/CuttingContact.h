#pragma once

#include "units/components/CuttableUnitComponent.h"
#include "units/components/CuttingUnitComponent.h"

namespace Core::Units {

/// A saw and an object that it touches. The object falls at once, or takes hits until its health is used up;
/// a bomb kills the saw when contact lasts.
class CuttingContact final {
public:
    CuttingContact(CuttingUnitComponent& cutter, SingleCuttable& touched)
        : cutter(cutter), touched(touched) {}

    CuttingUnitComponent& cutter;
    SingleCuttable& touched;
    /// How many colliders of the object are inside.
    int colliders = 1;
    /// Ends the contact when the view of the object goes, since then nothing exits.
    Subscription viewGone;

    bool HasBegun() const { return hasBegun; }
    void Begin();
    void Continue(float deltaTime);
    void End();
    /// A bomb ticks anew, with its whole delay.
    void RestartBomb();
    bool IsOver() const { return isOver; }

    bool IsBomb() const { return dynamic_cast<KillOnCutUnitComponent*>(&touched); }
    /// Takes health from an object, and cuts it when nothing is left.
    static void Hit(CuttingUnitComponent& cutter, CuttableUnitComponent& cuttable, int damage);

private:
    void BeginCutting(CuttableUnitComponent& cuttable);
    void BeginTicking(KillOnCutUnitComponent& bomb);
    void Kill(KillOnCutUnitComponent& bomb);
    void StartWork();

    /// Working: the saw hits it again and again, or the bomb is ticking.
    bool hasBegun = false, isWorking = false, isOver = false;
    float currentTime = 0;
};

} // namespace Core::Units

/*
 * Moves gates to their open places, at once or by tweens that are kept in `moves`. A new call
 * first kills the tweens of the last one, which would otherwise go on setting the same positions
 * against it.
 */
#include "dormant/islands/Gates.h"

#include "engine/scene/ComponentType.h"

COMPONENT(View::Level::Gates)

namespace View::Level {

void Gates::OpenGates(bool isImmediate) {
    for (const auto& move : moves)
        if (move) move->Kill();
    moves.clear();
    for (const GateInfo& info : gates) {
        Transform& gate = info.gate->transform;
        if (isImmediate) {
            gate.SetLocalPosition(info.movePosition);
            continue;
        }
        Tween& move =
            GetWorld().tweens.To(gate.GetLocalPosition(), info.movePosition, animationInfo.Duration(),
                                 [&gate](Vec3 place) { gate.SetLocalPosition(place); });
        moves.emplace_back(animationInfo.Setup(move, *info.gate));
    }
}

} // namespace View::Level

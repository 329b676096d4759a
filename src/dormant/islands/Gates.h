#pragma once

#include "engine/scene/Component.h"
#include "foundation/Vocabulary.h"
#include "ui/animations/TweenAnimationInfo.h"

namespace View::Level {

/// Opens the way on an island, in a template that a level lists among its obstacles.
class Gates final : public Component {
public:
    struct GateInfo {
        Ref<SceneObject> gate;
        /// Where it stands once it is open, against its parent: a level may be turned or mirrored.
        Vec3 movePosition{0};
        BOOST_DESCRIBE_CLASS(GateInfo, (), (gate, movePosition), (), ())
    };

    std::vector<GateInfo> gates;
    TweenAnimationInfo animationInfo;

    void OpenGates(bool isImmediate = false);

private:
    std::vector<Ref<Tween>> moves;
    BOOST_DESCRIBE_CLASS(Gates, (), (gates, animationInfo), (), ())
};

} // namespace View::Level

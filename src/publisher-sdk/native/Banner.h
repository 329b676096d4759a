#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace NuviKitInternal {

/// The strip at the lower edge of the screen, which the game gives away while it is shown. From time to time
/// a saw mows the row of grass along it.
class Banner final : public Engine::Component {
public:
    Engine::Ref<Engine::RectTransform> strip;
    Engine::Ref<Engine::RectTransform> saw;
    Engine::Ref<Engine::SceneObject> blade; // the first of the row

    void Created() override;
    void Update(float deltaTime) override;
    void LateUpdate(float deltaTime) override;
    void Disabled() override;

private:
    void PlantRow(float width);

    std::vector<Engine::SceneObject*> blades;
    float time = 0;
    BOOST_DESCRIBE_CLASS(Banner, (), (strip, saw, blade), (), ())
};

} // namespace NuviKitInternal

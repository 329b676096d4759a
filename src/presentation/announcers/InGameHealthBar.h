#pragma once

#include "engine/scene/Template.h"
#include "presentation/announcers/HealthInGameView.h"

namespace View::Level {

/// A row of hearts in the world, around the middle of its parent.
class InGameHealthBar final : public Component {
public:
    using Callback = HealthInGameView::Callback;

    TemplateAsset healthPrefab; // a HealthInGameView
    Ref<SceneObject> parent;
    float distanceBetween = 1;

    /// Those that are there go at once. Calls back when the first one is seen.
    void Show(int healthCount, Callback callback = nullptr);
    /// Calls back when the last one has gone; never without any.
    void Hide(Callback callback = nullptr);
    void DespawnAll();
    const std::vector<Ref<HealthInGameView>>& HealthViews() const { return healthViews; }

private:
    std::vector<Ref<HealthInGameView>> healthViews;
    BOOST_DESCRIBE_CLASS(InGameHealthBar, (), (healthPrefab, parent, distanceBetween), (), ())
};

} // namespace View::Level

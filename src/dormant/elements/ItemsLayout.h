/*
 * Shows a list of icons with amounts as pooled objects. AddItemInfo() spawns, fills and lays out
 * one element, and DespawnAll() returns them to the pool.
 */
#pragma once

#include "engine/scene/Pools.h"
#include "engine/scene/World.h"
#include "ui/elements/CountedElement.h"

namespace View {

/// Pooled counted elements, made from one template.
template <class T = CountedElement> class ItemsLayout : public Component {
public:
    TemplateAsset itemPrefab;
    Ref<SceneObject> parent; // left out: its object
    Ref<CustomLayout> layout;

    T& AddItemInfo(const Asset<Texture>& icon, float amount) {
        SceneObject& item = GetWorld().pools.Spawn(*itemPrefab, parent ? parent.Get() : &GetObject());
        // The template must carry a T, since the result is used without a check.
        T& view = *item.template Get<T>();
        view.UpdateInfo(icon, amount);
        itemViews.emplace_back(view);
        if (layout) layout->AddItemToLayout(view.GetRectTransform(), false);
        return view;
    }
    void DespawnAll() {
        // The layout lets go of the elements before they return to the pool.
        if (layout) layout->ClearLayout(false);
        // The list is emptied before the first despawn, and elements that were destroyed in the
        // meantime are skipped.
        for (const auto& view : std::exchange(itemViews, {}))
            if (view) GetWorld().pools.Despawn(view->GetObject());
    }
    const std::vector<Ref<T>>& GetItemViews() const { return itemViews; }
    void ForceUpdate() {
        if (layout) layout->UpdateCurrentLayout();
    }

private:
    std::vector<Ref<T>> itemViews;
    BOOST_DESCRIBE_CLASS(ItemsLayout, (), (itemPrefab, parent, layout), (), ())
};

} // namespace View

#pragma once

#include "engine/math/Math.h"
#include "units/core/IUnitComponentCreator.h"

namespace View::Level::Presets {

/// The colours in which the pieces of a unit are painted, such as the blades of a field.
class ImageColorsComponent final : public Core::Units::UnitComponent {
public:
    using Colors = std::shared_ptr<const std::vector<Color>>;

    explicit ImageColorsComponent(Colors colors) : colors(std::move(colors)) {}
    /// One for each piece, in their order.
    const Colors colors;
};

class ImageColorsComponentCreator final : public Core::Units::IUnitComponentCreator {
public:
    explicit ImageColorsComponentCreator(std::vector<Color> colors)
        : colors(std::make_shared<const std::vector<Color>>(std::move(colors))) {}

    void CreateComponents(const Core::Units::UnitContainer&, const Core::Units::ComponentsOverrides&,
                          Core::Units::UnitComponentList& components) const override {
        components.push_back(std::make_unique<ImageColorsComponent>(colors));
    }
    const std::vector<Color>& Colors() const { return *colors; }

private:
    const ImageColorsComponent::Colors colors;
};

} // namespace View::Level::Presets

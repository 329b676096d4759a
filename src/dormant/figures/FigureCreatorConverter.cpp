/*
 * Turns one kind of figure creator into another by a table of rules, each for one exact pair of
 * types. TryConvert() looks up the pair and lets the rule fill a new creator from the source.
 * Rules aren't chained, so a pair without its own entry gives null, even if a detour through a
 * third kind exists.
 */
#include "dormant/figures/FigureCreatorConverter.h"

#include "level-content/figures/AnnulusCreators.h"

#include <functional>

namespace QorCommon::CustomTypes::Figures::FigureCreatorConverter {

using namespace Annulus;

namespace {

// One way from a kind to another. The references to type_info may be kept, because those objects
// live until the program ends.
struct Rule {
    const std::type_info& from;
    const std::type_info& to;
    std::function<std::shared_ptr<IFigureCreator>(const IFigureCreator&)> convert;
};

// Wraps a typed fill function so that rules for different kinds fit in one table. The static_cast
// is valid only because TryConvert() compares the source's type with the rule's before it calls
// convert.
template <class From, class To> Rule Make(void (*fill)(const From&, To&)) {
    return {typeid(From), typeid(To), [fill](const IFigureCreator& source) {
                auto result = std::make_shared<To>();
                fill(static_cast<const From&>(source), *result);
                return result;
            }};
}

/// A hole that leaves a ring around it.
Vec2 HoleIn(Vec2 size) { return glm::max(size - 2.0f, Vec2(0.5f)); }

const std::vector<Rule>& Rules() {
    static const std::vector<Rule> rules{
        Make<CircleFigureCreator, CircleAnnulusFigureCreator>([](auto& from, auto& to) {
            // The ring is 1 wide, but the hole doesn't shrink below 0.5: radius 3 gives 2, and
            // radius 1.2 gives 0.5, not 0.2.
            to.innerRadius = std::max(from.radius - 1, 0.5f);
            to.outerRadius = from.radius;
        }),
        Make<CircleAnnulusFigureCreator, CircleFigureCreator>(
            [](auto& from, auto& to) { to.radius = from.outerRadius; }),

        Make<EllipseFigureCreator, EllipseAnnulusFigureCreator>([](auto& from, auto& to) {
            to.outerSize = {from.radiusX, from.radiusY};
            // Each side of the hole is 2 less than outside, and at least 0.5: 6 by 4 gets a hole
            // of 4 by 2.
            to.innerSize = HoleIn(to.outerSize);
        }),
        Make<EllipseFigureCreator, SquareFigureCreator>([](auto& from, auto& to) {
            // The radii become the size without doubling. The rule from square to ellipse copies
            // them back the same way, so going there and back keeps the numbers.
            to.size = {from.radiusX, from.radiusY};
        }),
        Make<EllipseAnnulusFigureCreator, EllipseFigureCreator>([](auto& from, auto& to) {
            to.radiusX = from.outerSize.x;
            to.radiusY = from.outerSize.y;
        }),
        Make<EllipseAnnulusFigureCreator, SquareAnnulusFigureCreator>([](auto& from, auto& to) {
            to.innerSize = from.innerSize;
            to.outerSize = from.outerSize;
        }),

        Make<RoundSquareAnnulusFigureCreator, RoundSquareFigureCreator>([](auto& from, auto& to) {
            to.width = from.outerSize.x;
            to.height = from.outerSize.y;
            // Only the outline is kept; the hole has no place in the target.
            to.radius = from.outerRadius;
        }),
        Make<RoundSquareAnnulusFigureCreator, SquareAnnulusFigureCreator>([](auto& from, auto& to) {
            to.innerSize = from.innerSize;
            to.outerSize = from.outerSize;
        }),

        Make<SquareFigureCreator, SquareAnnulusFigureCreator>([](auto& from, auto& to) {
            to.outerSize = from.size;
            to.innerSize = HoleIn(from.size);
        }),
        Make<SquareFigureCreator, RoundSquareFigureCreator>([](auto& from, auto& to) {
            to.width = from.size.x;
            to.height = from.size.y;
            // A quarter of the shorter side: 8 by 4 gets corners of radius 1.
            to.radius = 0.25f * std::min(from.size.x, from.size.y);
        }),
        Make<SquareFigureCreator, EllipseFigureCreator>([](auto& from, auto& to) {
            to.radiusX = from.size.x;
            to.radiusY = from.size.y;
        }),
        Make<SquareAnnulusFigureCreator, SquareFigureCreator>(
            [](auto& from, auto& to) { to.size = from.outerSize; }),
        Make<SquareAnnulusFigureCreator, EllipseFigureCreator>([](auto& from, auto& to) {
            to.radiusX = from.outerSize.x;
            to.radiusY = from.outerSize.y;
        }),
        Make<SquareAnnulusFigureCreator, EllipseAnnulusFigureCreator>([](auto& from, auto& to) {
            to.outerSize = from.outerSize;
            to.innerSize = HoleIn(from.outerSize);
        }),
    };
    return rules;
}

} // namespace

std::shared_ptr<IFigureCreator> TryConvert(const std::shared_ptr<IFigureCreator>& source,
                                           const std::type_info& targetType) {
    // Must come before the typeid below, which needs an object to look at.
    if (!source) return nullptr;
    const IFigureCreator& creator = *source;
    // Applied to a reference, typeid gives the type of the object itself, not IFigureCreator. A
    // class derived from a listed kind doesn't match that kind's rules.
    if (typeid(creator) == targetType) return source;
    for (const Rule& rule : Rules())
        if (rule.from == typeid(creator) && rule.to == targetType) return rule.convert(creator);
    return nullptr;
}

} // namespace QorCommon::CustomTypes::Figures::FigureCreatorConverter

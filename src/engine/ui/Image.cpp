/*
 * Turns a picture or a plain rectangle into triangles and quads. Build settles the rectangle,
 * works out which part the fill leaves visible, and picks a radial fan, nine slices or a single
 * quad. The last two lay out the whole shape and let AddCut trim it, so a changing fill uncovers
 * the picture without stretching it.
 */
#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"

#include <algorithm>
#include <cmath>

COMPONENT(Engine::Image)

namespace Engine {

namespace {

constexpr Rect WholePicture{{0, 0}, {1, 1}};

/// The largest rectangle of the picture's shape in the middle of another one.
Rect FitAspect(const Rect& rect, Vec2 picture) {
    // A 50 × 50 picture in 200 × 100 has shares 4 and 2; the smaller gives 100 × 100.
    const Vec2 share = rect.Size() / picture;
    const Vec2 half = picture * (std::min(share.x, share.y) * 0.5f);
    return {rect.Center() - half, rect.Center() + half};
}

/// The part of a quad that lies within `shown`.
void AddCut(UiMesh& mesh, Rect place, Rect uv, const Rect& shown, const Color& color) {
    const Rect cut{glm::max(place.min, shown.min), glm::min(place.max, shown.max)};
    // Empty quads, such as slices without a border, leave here, before the division by their size.
    if (!(cut.min.x < cut.max.x && cut.min.y < cut.max.y)) return;
    const Vec2 unit = uv.Size() / place.Size();
    mesh.AddQuad(cut, {uv.min + (cut.min - place.min) * unit, uv.min + (cut.max - place.min) * unit}, color);
}

void BuildSliced(UiMesh& mesh, const Rect& rect, const Rect& shown, const Texture& texture, float borderScale,
                 const Color& color) {
    const Vec2 size = rect.Size(), picture(texture.GetWidth(), texture.GetHeight());
    const Vec2 low(texture.border.x, texture.border.y), high(texture.border.z, texture.border.w);
    // Where the rectangle is too small for its borders they shrink together.
    const Vec2 room = size / glm::max((low + high) * borderScale, Vec2(1e-6f));
    // Borders of 30 and 30 in a width of 40 have room 0.67, so each becomes 20 and the middle
    // vanishes. One scale for both axes keeps the corners in shape.
    const float scale = borderScale * std::min({1.0f, room.x, room.y});
    const Vec2 place[] = {rect.min, rect.min + low * scale, rect.max - high * scale, rect.max};
    const Vec2 uv[] = {Vec2(0), low / picture, Vec2(1) - high / picture, Vec2(1)};
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x)
            AddCut(mesh, {{place[x].x, place[y].y}, {place[x + 1].x, place[y + 1].y}},
                   {{uv[x].x, uv[y].y}, {uv[x + 1].x, uv[y + 1].y}}, shown, color);
}

/// Where the ray from the middle of the unit square leaves it; the turn goes clockwise from the top, 0 to 1.
Vec2 EdgePoint(float turn) {
    const float angle = turn * 2 * Pi;
    const Vec2 direction(std::sin(angle), std::cos(angle));
    // Dividing by the larger part puts the point on the edge: a turn of 0.125 gives (1, 1), the
    // top right corner.
    return Vec2(0.5f) + direction * (0.5f / std::max(std::abs(direction.x), std::abs(direction.y)));
}

void BuildRadial(UiMesh& mesh, const Rect& rect, float fill, const Color& color) {
    const auto corner = [&](Vec2 share) { return UiVertex{rect.min + rect.Size() * share, share, color}; };
    float from = 0;
    // The square's corners, and the top again.
    for (const float stop : {0.125f, 0.375f, 0.625f, 0.875f, 1.0f}) {
        // A fill of 0.5 makes three triangles, ending at 0.125, 0.375 and 0.5; a fill of 0 makes
        // none. Stopping at the corners keeps the outline a rectangle.
        if (from >= fill) break;
        const float to = std::min(stop, fill);
        mesh.AddTriangle(corner(Vec2(0.5f)), corner(EdgePoint(from)), corner(EdgePoint(to)));
        from = to;
    }
}

} // namespace

void Image::SetNativeSize() {
    if (sprite) GetRectTransform().SetSize({sprite->GetWidth(), sprite->GetHeight()});
}

std::size_t Image::GetLook() const {
    // With the version in it, a texture that changes behind the same pointer counts as new.
    // Graphic::Watch adds rectangle and colour.
    const Texture* texture = sprite.Get();
    return LookOf(texture, texture ? texture->GetVersion() : 0, int(kind), fill, keepsAspect, borderScale);
}

void Image::Build(UiMesh& mesh) const {
    const Texture* texture = sprite.Get();
    const bool hasPicture = texture && texture->GetWidth() > 0 && texture->GetHeight() > 0;
    mesh.SetTexture(sprite.Share());
    Rect rect = GetRectTransform().GetRect();
    if (keepsAspect && hasPicture) rect = FitAspect(rect, {texture->GetWidth(), texture->GetHeight()});
    const float share = Clamp01(fill);
    if (kind == Kind::Radial) return BuildRadial(mesh, rect, share, color);
    Rect shown = rect;
    if (kind == Kind::Horizontal) shown.max.x = Lerp(rect.min.x, rect.max.x, share);
    if (kind == Kind::Vertical) shown.max.y = Lerp(rect.min.y, rect.max.y, share);
    // Without a picture there are no borders to keep, so the filled kinds become one cut
    // rectangle.
    if (kind != Kind::Simple && hasPicture)
        BuildSliced(mesh, rect, shown, *texture, borderScale, color);
    else
        AddCut(mesh, rect, WholePicture, shown, color);
}

} // namespace Engine

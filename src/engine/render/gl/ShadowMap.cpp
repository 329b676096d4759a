/*
 * Draws the depth of shadow casters into a square texture that the other shaders look up. Aim
 * works out the matrix from world to map; the caller puts it into the frame block and then hands
 * it to Draw, whose vertex shader reads it from there. Draw keeps the matrix and the casters'
 * versions of its last run and returns early while both are unchanged. Bind then offers the
 * texture to the shaders that need it.
 */
#include "engine/render/gl/ShadowMap.h"

#include "engine/render/gl/Shaders.h"
#include "engine/render/shaders/Shadow.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {

namespace {

/// The ground that a camera sees; of a far horizon only the nearer part, where shadows can be made out.
Bounds GetGroundInView(const Camera& camera, float ground) {
    // Takes the same viewport point at the near and the far end of the view; the line between them
    // is the ray.
    const auto getRay = [&](Vec2 viewport) {
        const Vec3 near = camera.ViewportToWorld({viewport, 0}), far = camera.ViewportToWorld({viewport, 1});
        return std::pair(near, glm::normalize(far - near));
    };
    // Distance along the ray to the ground's height: from 10 above it with ray.y at -0.5, that is
    // -10 / -0.5 = 20. A level or rising ray never gets there and counts as very far, which also
    // avoids a division by zero.
    const auto getWay = [&](Vec3 from, Vec3 ray) {
        return ray.y < -0.01f ? (ground - from.y) / ray.y : 1e6f;
    };
    const auto [eye, ahead] = getRay(Vec2(0.5f));
    // The middle ray sets the limit for the corners: if it meets the ground after 20, they may
    // reach 36. The clamp keeps this useful when the camera looks at the horizon or stands close
    // to the ground.
    const float longest = std::clamp(getWay(eye, ahead) * 1.8f, 10.0f, 80.0f);
    // Starts as a single point halfway along the middle ray, and grows with each corner.
    Bounds area{eye + ahead * longest / 2.0f, Vec3(0)};
    for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
        const auto [from, ray] = getRay(corner);
        // The lower limit of 0 matters when the camera is below the ground: the distance is
        // negative then, and the point would land behind it.
        area.Include(from + ray * std::clamp(getWay(from, ray), 0.0f, longest));
    }
    return area;
}

} // namespace

ShadowMap::ShadowMap() : program("Shadow", Shaders::ShadowVertex(), ShaderText::ShadowFragment) {
    glBindTexture(GL_TEXTURE_2D, depth);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT24, Size, Size, 0, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT,
                 nullptr);
    // Comparison has to be on, because the shaders read this texture through sampler2DShadow and
    // get a share of light instead of a depth. There is only one level, so the smaller filter must
    // not ask for mipmaps.
    const std::pair<GLenum, GLint> settings[] = {
        {GL_TEXTURE_MIN_FILTER, GL_LINEAR},    {GL_TEXTURE_MAG_FILTER, GL_LINEAR},
        {GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE}, {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE},
        {GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL},  {GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE},
    };
    for (const auto& [name, value] : settings) glTexParameteri(GL_TEXTURE_2D, name, value);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, depth, 0);
    const GLenum none = GL_NONE;
    // The framebuffer has depth alone, so no colour may be written or read.
    glDrawBuffers(1, &none);
    glReadBuffer(GL_NONE);
}

Mat4 ShadowMap::Aim(const Camera& camera, Vec3 towardsSun, const Bounds& casters) {
    Bounds area = GetGroundInView(camera, casters.Min().y);
    // Nothing casts a shadow from, or far from, where no caster is.
    const Vec3 reach = casters.extents + Vec3(casters.Size().y * 1.5f, 0, casters.Size().y * 1.5f);
    // Shadows are followed for one and a half times the casters' height. Casters 4 high and 20
    // wide reach 10 + 6 = 16 to each side of their centre.
    const Vec3 from = glm::max(area.Min(), casters.center - reach),
               to = glm::min(area.Max(), casters.center + reach);
    // Without any overlap the box would be inside out, so the camera's whole area stays.
    if (from.x < to.x && from.z < to.z) area = Bounds::FromMinMax(from, to);

    // Its size and place change in steps, or the shadows' edges would crawl as the camera moves.
    const float radius = std::ceil(glm::length(Vec2(area.extents.x, area.extents.z)) + 0.5f);
    // With the sun almost overhead, Up would be parallel to the line of sight and the matrix would
    // break down, so Forward takes its place. The test expects towardsSun to have length 1.
    const Mat4 turn = glm::lookAt(towardsSun, Vec3(0), std::abs(towardsSun.y) > 0.99f ? Forward : Up);
    Vec3 middle = TransformPoint(turn, area.center);
    // The width of one dot in the world: 22 / 1024, about 0.02, for a radius of 11. The middle
    // moves by whole dots only, so things that stand still fall on the same dots again.
    const float step = 2 * radius / Size;
    middle.x = std::round(middle.x / step) * step;
    middle.y = std::round(middle.y / step) * step;
    const float depth = radius + glm::length(casters.extents) + glm::distance(casters.center, area.center);
    const Mat4 toClip = glm::ortho(middle.x - radius, middle.x + radius, middle.y - radius, middle.y + radius,
                                   middle.z - depth, middle.z + depth) *
                        turn;
    // Turns -1 to 1 into 0 to 1, scaling before moving: -1 becomes -0.5, then 0. The shadow vertex
    // shader undoes this with * 2 - 1.
    return glm::translate(Mat4(1), Vec3(0.5f)) * glm::scale(Mat4(1), Vec3(0.5f)) * toClip;
}

void ShadowMap::Draw(GlStore& store, const std::vector<InstanceBatch*>& casters, const Mat4& toMap) {
    std::vector<std::uint64_t> versions;
    for (InstanceBatch* batch : casters) versions.push_back(batch->GetInstances().GetVersion());
    // The stored matrix starts out as all zeros, so the first real one differs and the map is
    // cleared and drawn even without casters.
    if (versions == drawnVersions && toMap == drawnToMap) return;
    drawnVersions = std::move(versions);
    drawnToMap = toMap;

    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, Size, Size);
    // Has to come before the scissor test is on, since clearing obeys it too and the border would
    // keep what it held.
    glClear(GL_DEPTH_BUFFER_BIT);
    // The outermost dots stay empty: whatever lies beyond the map finds them, and is in the sun.
    glEnable(GL_SCISSOR_TEST);
    // Leaves one dot free on each side, 1022 by 1022 in use. Clamping to the edge carries the
    // border's value outwards.
    glScissor(1, 1, Size - 2, Size - 2);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(2, 4); // shadow bias: nothing darkens itself
    program.Use();
    for (InstanceBatch* batch : casters) {
        if (!store.Use(*batch)) continue;
        for (std::size_t part = 0; part < store.CountParts(); ++part) {
            // What faces away from the sun lies behind what faces it.
            (batch->GetMaterial(part).isTwoSided ? glDisable : glEnable)(GL_CULL_FACE);
            store.DrawPart(part);
        }
    }
    // Framebuffer, viewport and culling stay as they were set here; whoever draws next must set
    // their own.
    glDisable(GL_POLYGON_OFFSET_FILL);
    glDisable(GL_SCISSOR_TEST);
}

void ShadowMap::Bind() const {
    glActiveTexture(GL_TEXTURE0 + GLenum(GlUnit::ShadowMap));
    glBindTexture(GL_TEXTURE_2D, depth);
}

} // namespace Engine

#include "engine/render/gl/ShadowMap.h"

#include "engine/render/gl/Shaders.h"
#include "engine/render/shaders/Shadow.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

/// Where the rays through the view's corners and middle meet the ground, but no further than `reach` away.
Bounds GetGroundInView(const Camera& camera, float ground, float reach) {
    const Vec3 eye = camera.GetTransform().GetPosition();
    Bounds area;
    bool isFirst = true;
    for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
        const Vec3 from = camera.isOrthographic ? camera.ViewportToWorld({corner, 0}) : eye;
        const Vec3 ray = Normalized(camera.ViewportToWorld({corner, 1}) - from);
        const float way = ray.y < -0.01f ? (ground - from.y) / ray.y : reach;
        const Vec3 place = from + ray * std::clamp(way, 0.0f, reach);
        if (isFirst)
            area = {place, Vec3(0)};
        else
            area.Include(place);
        isFirst = false;
    }
    return area;
}

} // namespace

ShadowMap::ShadowMap() : program(Shaders::ShadowVertex(), ShaderText::ShadowFragment) {
    glBindTexture(GL_TEXTURE_2D, depth);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT24, Size, Size, 0, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT,
                 nullptr);
    const std::pair<GLenum, GLint> settings[] = {
        {GL_TEXTURE_MIN_FILTER, GL_LINEAR},    {GL_TEXTURE_MAG_FILTER, GL_LINEAR},
        {GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE}, {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE},
        {GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL},  {GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE},
    };
    for (const auto& [name, value] : settings) glTexParameteri(GL_TEXTURE_2D, name, value);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, depth, 0);
    const GLenum none = GL_NONE;
    glDrawBuffers(1, &none);
    glReadBuffer(GL_NONE);
}

Mat4 ShadowMap::Aim(const Camera& camera, Vec3 towardsSun, const Bounds& casters) {
    Bounds area = GetGroundInView(camera, casters.Min().y, 60);
    // Nothing casts a shadow from, or far from, where no caster is.
    const Vec3 reach = casters.extents + Vec3(casters.Size().y * 1.5f, 0, casters.Size().y * 1.5f);
    const Vec3 from = glm::max(area.Min(), casters.center - reach),
               to = glm::min(area.Max(), casters.center + reach);
    if (from.x < to.x && from.z < to.z) area = Bounds::FromMinMax(from, to);

    // Its size and place change in steps, or the shadows' edges would crawl as the camera moves.
    const float radius = std::ceil(glm::length(Vec2(area.extents.x, area.extents.z)) + 0.5f);
    const Mat4 turn = glm::lookAt(towardsSun, Vec3(0), std::abs(towardsSun.y) > 0.99f ? Forward : Up);
    Vec3 middle = TransformPoint(turn, area.center);
    const float step = 2 * radius / Size;
    middle.x = std::round(middle.x / step) * step;
    middle.y = std::round(middle.y / step) * step;
    const float depth = radius + glm::length(casters.extents) + glm::distance(casters.center, area.center);
    const Mat4 toClip = glm::ortho(middle.x - radius, middle.x + radius, middle.y - radius, middle.y + radius,
                                   middle.z - depth, middle.z + depth) *
                        turn;
    return glm::translate(Mat4(1), Vec3(0.5f)) * glm::scale(Mat4(1), Vec3(0.5f)) * toClip;
}

void ShadowMap::Draw(GlStore& store, const std::vector<InstanceBatch*>& casters) {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, Size, Size);
    glClear(GL_DEPTH_BUFFER_BIT);
    program.Use();
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(2, 4);
    for (InstanceBatch* batch : casters) {
        if (!store.Use(*batch)) continue;
        for (std::size_t part = 0; part < store.CountParts(); ++part) store.DrawPart(part);
    }
    glDisable(GL_POLYGON_OFFSET_FILL);
}

void ShadowMap::Bind() const {
    glActiveTexture(GL_TEXTURE0 + GLenum(GlUnit::ShadowMap));
    glBindTexture(GL_TEXTURE_2D, depth);
}

} // namespace Engine

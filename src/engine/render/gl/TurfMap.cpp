/*
 * Draws every blade as a point into a small one-channel texture, where overlapping points add up
 * to deeper shade. Update measures the fields, writes their place and height into the frame block
 * for the solid shader, and redraws the texture only if the fields' versions have changed, and
 * then not too often. Bind offers the result for drawing.
 */
#include "engine/render/gl/TurfMap.h"

#include "engine/render/shaders/Turf.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {

TurfMap::TurfMap() : program("Turf", ShaderText::TurfVertex, ShaderText::TurfFragment) {
    glBindTexture(GL_TEXTURE_2D, shade);
    // One byte per dot stops at 1, so dense grass saturates instead of overflowing.
    glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, Size, Size, 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, shade, 0);
    // Desktop GL ignores the size a vertex shader gives its points unless this is on; GL ES has no
    // such switch.
    if (epoxy_is_desktop_gl()) glEnable(GL_PROGRAM_POINT_SIZE);
}

void TurfMap::Update(GlStore& store, const std::vector<InstanceBatch*>& fields, FrameBlock& frame) {
    if (fields.empty()) return;
    std::size_t blades = 0;
    std::vector<std::uint64_t> versions;
    // Starts from a real field, as an empty box would pull the world's origin into the area.
    Bounds area = fields.front()->bounds;
    for (InstanceBatch* field : fields) {
        area.Include(field->bounds);
        blades += field->GetCount();
        versions.push_back(field->GetInstances().GetVersion());
    }
    const Vec3 margin(1, 0, 1), size = area.Size() + 2.0f * margin;
    // A field 30 wide becomes 32 with its margin, so the shader gets (x - least x) / 32, from 0 to
    // 1. The margin also keeps the divisor above zero.
    const Vec4 place{area.Min().x - margin.x, area.Min().z - margin.z, 1 / size.x, 1 / size.z};
    frame.turf = place;
    // The shade fades out at 0.7 of the area's height: for a height of 1 the factor is 1 / 0.7,
    // about 1.43. The lower limit of 0.1 guards flat fields against a division by zero.
    frame.turfHeight = {area.Min().y, 1 / std::max(size.y * 0.7f, 0.1f), 0.8f, 0};
    // Blades that only lean have changed, too, and fresh stubble lies below the saw for a while.
    constexpr float Pause = 1 / 12.0f;
    const float time = frame.eye.w;
    const bool isSameField = versions.size() == drawnVersions.size() && place == drawnPlace;
    // While the pause lasts the new versions are not stored, so the change is still noticed later.
    // Another place or number of fields does not wait, and the absolute difference lets a clock
    // that was set back redraw, too.
    if (versions == drawnVersions || (isSameField && std::abs(time - drawnTime) < Pause)) return;
    drawnVersions = std::move(versions);
    drawnPlace = place;
    drawnTime = time;

    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, Size, Size);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    glDisable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE);
    program.Use();
    glUniform4fv(program.Find("area"), 1, &place.x);
    // A blade shades a little more than its own share of the ground.
    const float share = 2.9f * float(Size) / std::max(std::sqrt(float(blades)), 1.0f);
    glUniform1f(program.Find("pointSize"), std::clamp(share, 3.0f, 16.0f));
    for (InstanceBatch* field : fields) store.DrawAsPoints(*field);
    glDisable(GL_BLEND);
    glEnable(GL_DEPTH_TEST);
}

void TurfMap::Bind() const {
    glActiveTexture(GL_TEXTURE0 + GLenum(GlUnit::TurfMap));
    glBindTexture(GL_TEXTURE_2D, shade);
}

} // namespace Engine

/*
 * Measures what the engine's renderer costs beside the least OpenGL that draws the same grass.
 * CompareWithBareLoop starts a sample, lets the renderer show it once, and copies its first batch
 * and its frame data into a BareLoop. From then on the two draw in turns, each timed up to a
 * glFinish, and the medians become counters. The display is opened before any BareLoop is made,
 * since its GL objects need a current context.
 */
#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Display.h"
#include "engine/render/InstanceBatch.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/gl/FrameBlock.h"
#include "engine/render/gl/GlObjects.h"
#include "engine/render/gl/Shaders.h"
#include "engine/run/Sample.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <functional>

using namespace Engine;

inline constexpr int Width = 1080, Height = 1920, Frames = 25;

/// What is needed to draw some batches of grass over and over, and nothing else. With shadows, it uses the
/// map that the renderer has left behind.
class BareLoop {
public:
    // The frame data is uploaded once, so camera and wind time stay as they were at this moment,
    // however far the world moves on.
    BareLoop(const std::vector<const InstanceBatch*>& batches, const FrameBlock& frame, int width, int height,
             Shaders::Options options = {.sways = true})
        : program("Grass", Shaders::Vertex(Shading::Grass, options),
                  Shaders::Fragment(Shading::Grass, options)),
          picture(width, height), windTime(frame.eye.w) {
        glBindBuffer(GL_UNIFORM_BUFFER, block);
        glBufferData(GL_UNIFORM_BUFFER, sizeof frame, &frame, GL_STATIC_DRAW);
        for (const InstanceBatch* batch : batches) fields.emplace_back(*batch);
    }

    void Draw() const {
        // The renderer uses the same context between two calls, so the state needed here is set
        // anew each time.
        glBindBufferBase(GL_UNIFORM_BUFFER, 0, block);
        picture.Bind();
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
        program.Use();
        glUniform1f(program.Find("windTime"), windTime);
        glDisable(GL_CULL_FACE);
        for (const Field& field : fields) field.Draw(program);
        // Waits for the GPU; otherwise Time would measure little more than the handing over of
        // commands.
        glFinish();
    }

private:
    struct Field {
        GlVertexArray array;
        GlBuffer positions, normals, colors, indices, instances;
        GLsizei corners, count;
        Vec4 color, rootColor;
        float wind, height;

        // Copies mesh and instances into GL buffers, so later changes to the batch aren't drawn.
        // Just the first material and the first part of the mesh are taken.
        explicit Field(const InstanceBatch& batch)
            : count(GLsizei(batch.GetCount())), color(ToLinear(batch.GetMaterials()[0]->color)),
              rootColor(ToLinear(batch.GetMaterials()[0]->rootColor)), wind(batch.GetMaterials()[0]->wind),
              height(batch.GetMesh()->GetBounds().Max().y) {
            const MeshData& mesh = batch.GetMesh()->GetData();
            corners = GLsizei(mesh.parts[0].size());
            // The vertex array records the attributes and the index buffer set from here on, so it
            // has to be bound before them. In return, Draw binds nothing but the array.
            glBindVertexArray(array);
            Attribute(Shaders::Position, 3, positions, mesh.positions);
            Attribute(Shaders::Normal, 3, normals, mesh.normals);
            Attribute(Shaders::VertexColor, 4, colors, mesh.colors);
            glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
            glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(mesh.parts[0].size() * 4), mesh.parts[0].data(),
                         GL_STATIC_DRAW);

            // glVertexAttribPointer takes the buffer bound at the time of its call, so this one
            // has to replace the colors before the attributes below are set.
            glBindBuffer(GL_ARRAY_BUFFER, instances);
            glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(batch.GetCount() * sizeof(Instance)), &batch.Get(0),
                         GL_STATIC_DRAW);
            const auto instance = [](GLuint place, GLint size, GLenum type, std::size_t offset) {
                glEnableVertexAttribArray(place);
                // Bytes are normalized, so 255 reaches the shader as 1.0.
                glVertexAttribPointer(place, size, type, type == GL_UNSIGNED_BYTE, sizeof(Instance),
                                      reinterpret_cast<void*>(offset));
                // Moves on once for each instance, not for each vertex.
                glVertexAttribDivisor(place, 1);
            };
            instance(Shaders::Row0, 4, GL_FLOAT, offsetof(Instance, row0));
            instance(Shaders::Row1, 4, GL_FLOAT, offsetof(Instance, row1));
            instance(Shaders::Row2, 4, GL_FLOAT, offsetof(Instance, row2));
            instance(Shaders::Bend, 4, GL_FLOAT, offsetof(Instance, bend));
            instance(Shaders::Tint, 4, GL_UNSIGNED_BYTE, offsetof(Instance, tint));
            instance(Shaders::RootTint, 4, GL_UNSIGNED_BYTE, offsetof(Instance, rootTint));
            instance(Shaders::Wind, 1, GL_FLOAT, offsetof(Instance, wind));
            instance(Shaders::Emission, 4, GL_UNSIGNED_BYTE, offsetof(Instance, emission));
        }

        void Draw(const GlProgram& program) const {
            glUniform4fv(program.Find("color"), 1, &color.x);
            glUniform4fv(program.Find("rootColor"), 1, &rootColor.x);
            glUniform1f(program.Find("windScale"), wind);
            // The uniform gets the reciprocal: a mesh whose top is at 0.5 gives 2.
            glUniform1f(program.Find("meshHeight"), 1 / height);
            glBindVertexArray(array);
            glDrawElementsInstanced(GL_TRIANGLES, corners, GL_UNSIGNED_INT, nullptr, count);
        }

        template <class Value>
        static void Attribute(GLuint place, GLint size, GLuint buffer, const std::vector<Value>& values) {
            glBindBuffer(GL_ARRAY_BUFFER, buffer);
            glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(values.size() * sizeof(Value)), values.data(),
                         GL_STATIC_DRAW);
            glEnableVertexAttribArray(place);
            glVertexAttribPointer(place, size, GL_FLOAT, GL_FALSE, 0, nullptr);
        }
    };

    GlProgram program;
    GlTarget picture;
    GlBuffer block;
    std::vector<Field> fields;
    float windTime;
};

// Takes a copy, because nth_element reorders it. There must be at least one value; of an even
// number it gives the upper of the two middle ones, so 1, 2, 3, 4 give 3.
inline double Median(std::vector<double> values) {
    std::ranges::nth_element(values, values.begin() + std::ptrdiff_t(values.size() / 2));
    return values[values.size() / 2];
}

/// In milliseconds.
inline double Now() {
    using namespace std::chrono;
    // The steady clock never goes back, but its start is arbitrary: only differences between two
    // calls mean something.
    return duration<double, std::milli>(steady_clock::now().time_since_epoch()).count();
}

inline double Time(const std::function<void()>& work) {
    const double start = Now();
    work();
    return Now() - start;
}

/// Draws the blades of a sample by the renderer, and by a bare OpenGL loop with the same mesh, shader and
/// size. Both take turns, so that a busy machine slows them alike.
inline void CompareWithBareLoop(benchmark::State& state, const char* sample) {
    World world;
    world.graphics.screenSize = {Width, Height};
    std::string reason;
    const auto display = Display::Open({"", Width, Height, true}, reason);
    if (!display) return state.SkipWithError(reason.c_str());
    Sample::Find(sample)->start(world);
    // Walks a copy of the list, so that a change to the list while renderers are disabled can't
    // upset the loop.
    for (MeshRenderer* scenery : std::vector(world.graphics.meshes)) scenery->SetEnabled(false);
    world.Step(0.5f);
    display->Show(world);
    const BareLoop bare({world.graphics.batches.front()}, FrameBlock::Of(world, *Camera::Main(world)), Width,
                        Height);
    // One draw that isn't timed, so that work the driver puts off until the first use isn't
    // counted.
    bare.Draw();

    std::vector<double> ours, bares;
    for (auto _ : state) {
        for (int i = 0; i < Frames; ++i) {
            // The step stays outside both times: only drawing is compared.
            world.Step(1 / 60.0f);
            bares.push_back(Time([&] { bare.Draw(); }));
            ours.push_back(Time([&] {
                display->Show(world);
                glFinish();
            }));
        }
    }
    state.counters["bare_ms"] = Median(bares);
    state.counters["ours_ms"] = Median(ours);
    // Above 1 the renderer is slower: 3 ms against 2 ms give 1.5.
    state.counters["ours_to_bare"] = Median(ours) / Median(bares);
}

#pragma once

#include <epoxy/gl.h>

#include <cstdint>
#include <string>
#include <utility>

namespace Engine {

/// Owns one OpenGL object and deletes it.
template <class Kind> class GlObject final {
public:
    GlObject() { Kind::Create(name); }
    GlObject(GlObject&& other) noexcept : name(std::exchange(other.name, 0)) {}
    GlObject& operator=(GlObject&& other) noexcept {
        std::swap(name, other.name);
        return *this;
    }
    ~GlObject() {
        if (name) Kind::Delete(name);
    }
    operator GLuint() const { return name; }

private:
    GLuint name = 0;
};

struct GlBufferKind {
    static void Create(GLuint& name) { glGenBuffers(1, &name); }
    static void Delete(GLuint name) { glDeleteBuffers(1, &name); }
};
struct GlTextureKind {
    static void Create(GLuint& name) { glGenTextures(1, &name); }
    static void Delete(GLuint name) { glDeleteTextures(1, &name); }
};
struct GlSamplerKind {
    static void Create(GLuint& name) { glGenSamplers(1, &name); }
    static void Delete(GLuint name) { glDeleteSamplers(1, &name); }
};
struct GlVertexArrayKind {
    static void Create(GLuint& name) { glGenVertexArrays(1, &name); }
    static void Delete(GLuint name) { glDeleteVertexArrays(1, &name); }
};
struct GlFramebufferKind {
    static void Create(GLuint& name) { glGenFramebuffers(1, &name); }
    static void Delete(GLuint name) { glDeleteFramebuffers(1, &name); }
};
struct GlRenderbufferKind {
    static void Create(GLuint& name) { glGenRenderbuffers(1, &name); }
    static void Delete(GLuint name) { glDeleteRenderbuffers(1, &name); }
};
using GlBuffer = GlObject<GlBufferKind>;
using GlTexture = GlObject<GlTextureKind>;
using GlSampler = GlObject<GlSamplerKind>;
using GlVertexArray = GlObject<GlVertexArrayKind>;
using GlFramebuffer = GlObject<GlFramebufferKind>;
using GlRenderbuffer = GlObject<GlRenderbufferKind>;

/// Where the shaders find their pictures.
enum class GlUnit { ShadowMap, TurfMap, Picture, Dots, FirstClip };

/// A linked pair of shaders.
class GlProgram final {
public:
    /// Samplers are given the units of GlUnit. A fault in a text is reported under the name; nothing is drawn
    /// then.
    GlProgram(const std::string& name, const std::string& vertexText, const std::string& fragmentText);
    GlProgram(const GlProgram&) = delete;
    ~GlProgram() { glDeleteProgram(program); }

    void Use() const { glUseProgram(program); }
    /// −1 for one that the shaders don't use, which the glUniform calls ignore.
    GLint Find(const char* uniform) const { return glGetUniformLocation(program, uniform); }

private:
    GLuint program;
};

/// A picture to draw on (a render target).
class GlTarget final {
public:
    /// The world's has depth, and is drawn on with linear colours; the screen's takes them as they are shown.
    enum class Kind { World, Screen };
    /// With samples it can only be drawn on and resolved.
    GlTarget(int width, int height, Kind kind = Kind::World, int samples = 0);

    void Bind() const;
    /// Copies the colours to one of the same size, averaging samples.
    void CopyTo(GLuint otherFramebuffer) const;
    GLuint GetFramebuffer() const { return framebuffer; }
    /// The bytes as they are: row 0 at the bottom, colours times alpha. Not for one with samples.
    void Read(std::uint8_t* pixels) const;
    /// Of no use for one with samples.
    GLuint GetTexture() const { return texture; }

    const int width, height;

private:
    GlTexture texture;
    GlRenderbuffer sampled, depth;
    GlFramebuffer framebuffer;
};

} // namespace Engine

/*
 * Compiles and links shader pairs, and builds the framebuffers that pictures are drawn on.
 * Everything here needs a current OpenGL context and changes its bindings without restoring them.
 */
#include "engine/render/gl/GlObjects.h"

#include "engine/scene/Content.h"

namespace Engine {

namespace {

/// What the driver has to say, where that is a fault.
std::string Compile(GLuint program, GLenum kind, const std::string& text) {
    const bool isDesktop = epoxy_is_desktop_gl();
    // GLSL wants the version before all else, so the texts must not bring their own. ES has no
    // default precision for floats in fragment shaders, nor for shadow samplers.
    const std::string whole = (isDesktop ? "#version 330 core\n"
                                         : "#version 300 es\nprecision highp float;\n"
                                           "precision highp sampler2DShadow;\n") +
                              text;
    const GLuint shader = glCreateShader(kind);
    const char* const source = whole.c_str();
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint isFine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isFine);
    char fault[2000] = "";
    if (!isFine) glGetShaderInfoLog(shader, sizeof fault, nullptr, fault);
    glAttachShader(program, shader);
    glDeleteShader(shader); // as soon as the program lets go of it
    return fault;
}

} // namespace

GlProgram::GlProgram(const std::string& name, const std::string& vertexText, const std::string& fragmentText)
    : program(glCreateProgram()) {
    std::string faults = Compile(program, GL_VERTEX_SHADER, vertexText);
    faults += Compile(program, GL_FRAGMENT_SHADER, fragmentText);
    glLinkProgram(program);
    GLint isFine = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isFine);
    // Linking also fails when either shader didn't compile, so this one check covers all three
    // steps. The compilers' messages are preferred, as they lie nearer to the cause.
    if (!isFine) {
        char fault[2000] = "";
        glGetProgramInfoLog(program, sizeof fault, nullptr, fault);
        Content::ReportFault("the shader " + name + " doesn't compile: " + (faults.empty() ? fault : faults));
        return;
    }
    // glUniform1i writes to the program in use, so this must come first.
    Use();
    const std::pair<const char*, GlUnit> samplers[] = {{"shadowMap", GlUnit::ShadowMap},
                                                       {"turfMap", GlUnit::TurfMap},
                                                       {"picture", GlUnit::Picture},
                                                       {"dots", GlUnit::Dots}};
    for (const auto& [name, unit] : samplers) glUniform1i(Find(name), GLint(unit));
    // Programs without the block are left as they are; for the others the frame's uniform buffer
    // belongs at binding point 0.
    if (const GLuint frame = glGetUniformBlockIndex(program, "Frame"); frame != GL_INVALID_INDEX)
        glUniformBlockBinding(program, frame, 0);
}

GlTarget::GlTarget(int width, int height, Kind kind, int samples) : width(width), height(height) {
    // With sRGB storage, OpenGL can encode linear colours as they are written and blend them as
    // light.
    const GLint format = kind == Kind::World ? GL_SRGB8_ALPHA8 : GL_RGBA8;
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    if (samples) {
        glBindRenderbuffer(GL_RENDERBUFFER, sampled);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GLenum(format), width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, sampled);
    } else {
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexImage2D(GL_TEXTURE_2D, 0, format, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
        // The default filter expects mipmaps; with only one level the texture would be incomplete
        // and couldn't be sampled properly.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    }
    if (kind == Kind::Screen) return;
    glBindRenderbuffer(GL_RENDERBUFFER, depth);
    // Zero samples give plain storage. The count must match that of the colours, or the
    // framebuffer is incomplete.
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH_COMPONENT24, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth);
}

void GlTarget::Bind() const {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    // The viewport doesn't belong to the framebuffer, so it has to be set with each change of
    // target.
    glViewport(0, 0, width, height);
}

void GlTarget::CopyTo(GLuint otherFramebuffer) const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, otherFramebuffer);
    // Resolving samples requires rectangles of equal size.
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

// The caller provides width × height × 4 bytes. At four bytes a dot, rows need no padding under
// the default alignment.
void GlTarget::Read(std::uint8_t* pixels) const {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

} // namespace Engine

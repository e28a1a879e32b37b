#pragma once

#include "engine/Math.h"

#include <GLES3/gl3.h>

#include <cstddef>
#include <cstdint>
#include <span>
#include <string_view>
#include <utility>

// OpenGL's objects with C++ lifetimes, for the files that draw. Their context must be current whenever they are made,
// used or ended. All colours in textures and targets have their alpha multiplied in.

namespace engine {

template <auto Generate, auto Delete>
class GlName
{
public:
    GlName() { Generate(1, &m_name); }
    GlName(GlName&& other) noexcept : m_name(std::exchange(other.m_name, 0)) {}
    ~GlName() { Delete(1, &m_name); }

    operator GLuint() const { return m_name; } // NOLINT(google-explicit-constructor)

private:
    GLuint m_name = 0;
};

using GlBuffer = GlName<glGenBuffers, glDeleteBuffers>;
using GlSampler = GlName<glGenSamplers, glDeleteSamplers>;
using GlVertexArray = GlName<glGenVertexArrays, glDeleteVertexArrays>;

// Binds the buffer and replaces what is in it.
void Upload(const GlBuffer& buffer, std::span<const std::byte> bytes, GLenum usage = GL_STREAM_DRAW,
            GLenum role = GL_ARRAY_BUFFER);
// Tells the bound vertex array that the bound buffer holds records of floats: attributes of these lengths, numbered on
// from the first. With a divisor of 1 there is one record for each instance.
void DescribeAttributes(GLuint first, std::initializer_list<GLint> lengths, GLuint divisor = 0);

class GlProgram
{
public:
    // The sources are constants, without version and precision.
    GlProgram(std::string_view vertexSource, std::string_view fragmentSource)
        : m_vertexSource(vertexSource), m_fragmentSource(fragmentSource)
    {
    }
    GlProgram(const GlProgram&) = delete;
    ~GlProgram() { glDeleteProgram(m_name); }

    // Compiles it the first time, which takes a while. Throws Error.
    void Use();
    // While it is in use.
    void Set(const char* uniform, Vector3 value) const;
    void SetVector(const char* uniform, float x, float y, float z, float w) const;
    void SetMatrix(const char* uniform, std::span<const float, 16> rows) const;

private:
    std::string_view m_vertexSource;
    std::string_view m_fragmentSource;
    GLuint m_name = 0;
};

class GlTexture
{
public:
    // Each further level has half the size of the one before, and is what shows in small. Throws Error when the driver
    // has none so large.
    explicit GlTexture(Vector2Int size, GLsizei levels = 1);

    GLuint Name() const { return m_name; }
    // Four bytes for each pixel.
    void Write(Vector2Int corner, Vector2Int size, const std::uint8_t* pixels, GLint level = 0) const;

private:
    GlName<glGenTextures, glDeleteTextures> m_name;
};

// A texture to draw into, with depth. Its first row is the bottom one.
class GlTarget
{
public:
    // A smooth one has four samples for each pixel.
    GlTarget(Vector2Int size, bool isSmooth);

    Vector2Int Size() const { return m_size; }
    bool Fits(Vector2Int size, bool isSmooth) const { return size == m_size && isSmooth == m_isSmooth; }
    GLuint Framebuffer() const { return m_isSmooth ? m_sampled : m_plain; }
    // After drawing: brings the picture, or this part of it, into the texture, and binds that for reading.
    void Resolve() const { Resolve({}, m_size); }
    void Resolve(Vector2Int corner, Vector2Int size) const;
    const GlTexture& Texture() const { return m_texture; }

private:
    using FramebufferName = GlName<glGenFramebuffers, glDeleteFramebuffers>;
    using RenderbufferName = GlName<glGenRenderbuffers, glDeleteRenderbuffers>;

    void Attach(GLuint renderbuffer, GLenum attachment, GLenum format) const;

    Vector2Int m_size;
    bool m_isSmooth;
    GlTexture m_texture;
    FramebufferName m_plain;
    FramebufferName m_sampled;
    RenderbufferName m_samples;
    RenderbufferName m_depth;
};

}

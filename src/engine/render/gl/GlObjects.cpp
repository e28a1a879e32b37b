/*
 * Wraps buffers, programs, textures and framebuffers, and turns the driver's failures into thrown
 * errors. Programs are compiled at their first use; textures get their storage once and are then
 * filled in parts. A target joins a texture to one or two framebuffers, and Resolve brings
 * multisampled drawing into that texture. What these functions bind stays bound, so callers have
 * to bind anew whatever they need next.
 */
#include "engine/render/gl/GlObjects.h"

#include "engine/Error.h"
#include "engine/render/gl/GlContext.h"

#include <numeric>
#include <string>

namespace engine {

namespace {

constexpr GLsizei SmoothSamples = 4;
// Includes the closing zero; a longer log is cut off.
constexpr GLsizei LongestLog = 1000;

void AttachShader(GLuint program, GLenum kind, std::string_view source)
{
    // The version has to stand first in a shader. The two added lines make the numbers in the
    // driver's log 2 higher than in the source.
    const std::string text = "#version 300 es\nprecision highp float;\n" + std::string(source);
    const char* characters = text.c_str();
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &characters, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    glDeleteShader(shader); // it stays as long as the program
    GLint isCompiled = GL_FALSE;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (isCompiled == GL_FALSE) {
        char log[LongestLog] = "";
        glGetShaderInfoLog(shader, LongestLog, nullptr, log);
        GlContext::Fail(log);
    }
}

}

void Upload(const GlBuffer& buffer, std::span<const std::byte> bytes, GLenum usage, GLenum role)
{
    glBindBuffer(role, buffer);
    // Replaces the whole storage, so the driver need not wait for earlier drawing that still reads
    // the old contents.
    glBufferData(role, static_cast<GLsizeiptr>(bytes.size()), bytes.data(), usage);
}

void DescribeAttributes(GLuint first, std::initializer_list<GLint> lengths, GLuint divisor)
{
    // The records must be packed. Lengths of 2, 2, 4 and 1 make 9 floats: a stride of 36 bytes,
    // with offsets 0, 8, 16 and 32.
    const auto stride = static_cast<GLsizei>(std::reduce(lengths.begin(), lengths.end()) * sizeof(float));
    std::size_t offset = 0;
    GLuint number = first;
    for (const GLint length : lengths) {
        glEnableVertexAttribArray(number);
        // While a buffer is bound, the pointer means an offset in bytes into it.
        glVertexAttribPointer(number, length, GL_FLOAT, GL_FALSE, stride, reinterpret_cast<const void*>(offset));
        glVertexAttribDivisor(number++, divisor);
        offset += length * sizeof(float);
    }
}

void GlProgram::Use()
{
    if (m_name != 0)
        return glUseProgram(m_name);
    m_name = glCreateProgram();
    AttachShader(m_name, GL_VERTEX_SHADER, m_vertexSource);
    AttachShader(m_name, GL_FRAGMENT_SHADER, m_fragmentSource);
    glLinkProgram(m_name);
    GLint isLinked = GL_FALSE;
    glGetProgramiv(m_name, GL_LINK_STATUS, &isLinked);
    if (isLinked == GL_FALSE) {
        char log[LongestLog] = "";
        glGetProgramInfoLog(m_name, LongestLog, nullptr, log);
        GlContext::Fail(log);
    }
    glUseProgram(m_name);
}

void GlProgram::Set(const char* uniform, Vector3 value) const
{
    // A name that the shader does not use has the location -1, for which OpenGL ignores the value
    // without an error.
    glUniform3f(glGetUniformLocation(m_name, uniform), value.x, value.y, value.z);
}

void GlProgram::SetVector(const char* uniform, float x, float y, float z, float w) const
{
    glUniform4f(glGetUniformLocation(m_name, uniform), x, y, z, w);
}

void GlProgram::SetMatrix(const char* uniform, std::span<const float, 16> rows) const
{
    // GL_TRUE transposes: the values come row by row, but GLSL keeps matrices by columns.
    glUniformMatrix4fv(glGetUniformLocation(m_name, uniform), 1, GL_TRUE, rows.data());
}

GlTexture::GlTexture(Vector2Int size, GLsizei levels)
{
    // Asked beforehand, because the driver would merely set an error flag and leave the texture
    // without storage.
    GLint largest = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &largest);
    if (size.x > largest || size.y > largest)
        throw Error("Cannot make a texture of " + std::to_string(size.x) + " x " + std::to_string(size.y));
    glBindTexture(GL_TEXTURE_2D, m_name);
    // Fixes the size and the number of levels for good. The contents are undefined until they are
    // written.
    glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, size.x, size.y);
    // Without a card, a mixture of two levels would double the time that a pixel takes.
    const GLint smallFilter = GlContext::IsSoftware() ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels > 1 ? smallFilter : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

void GlTexture::Write(Vector2Int corner, Vector2Int size, const std::uint8_t* pixels, GLint level) const
{
    glBindTexture(GL_TEXTURE_2D, m_name);
    // Rows follow without gaps; at four bytes a pixel they fit OpenGL's default alignment for
    // every width.
    glTexSubImage2D(GL_TEXTURE_2D, level, corner.x, corner.y, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

GlTarget::GlTarget(Vector2Int size, bool isSmooth) : m_size(size), m_isSmooth(isSmooth), m_texture(size)
{
    glBindFramebuffer(GL_FRAMEBUFFER, m_plain);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_texture.Name(), 0);
    if (isSmooth) {
        // OpenGL ES 3.0 has no multisampled textures, so the samples live in a renderbuffer with a
        // framebuffer of its own.
        glBindFramebuffer(GL_FRAMEBUFFER, m_sampled);
        Attach(m_samples, GL_COLOR_ATTACHMENT0, GL_RGBA8);
    }
    // Goes to the framebuffer bound last, which is the one drawn into. Its number of samples has
    // to equal that of the colours.
    Attach(m_depth, GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        GlContext::Fail("no target of " + std::to_string(size.x) + " x " + std::to_string(size.y));
}

void GlTarget::Attach(GLuint renderbuffer, GLenum attachment, GLenum format) const
{
    glBindRenderbuffer(GL_RENDERBUFFER, renderbuffer);
    // With 0 samples this makes plain storage, so one call serves both kinds.
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, m_isSmooth ? SmoothSamples : 0, format, m_size.x, m_size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, renderbuffer);
}

void GlTarget::Resolve(Vector2Int corner, Vector2Int size) const
{
    const Vector2Int end{corner.x + size.x, corner.y + size.y};
    // The scissor would cut the copy too. It stays off afterwards.
    glDisable(GL_SCISSOR_TEST);
    // Without samples the drawing is in the texture already, and only the binding for reading
    // remains.
    if (m_isSmooth) {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, m_sampled);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, m_plain);
        // OpenGL ES demands the same rectangle on both sides when samples are resolved.
        glBlitFramebuffer(corner.x, corner.y, end.x, end.y, corner.x, corner.y, end.x, end.y, GL_COLOR_BUFFER_BIT,
                          GL_NEAREST);
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, m_plain);
}

}

/*
 * Makes the OpenGL ES 3 context, through SDL for a window or through EGL without any surface.
 * Create chooses by whether it is given a window, and both kinds throw by way of Fail when they
 * get no context. ChooseWindowFormat has to run before SDL makes the window, while ReadDriver may
 * run ahead on a thread to initialise EGL early.
 */
#include "engine/render/gl/GlContext.h"

#include "engine/Error.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES3/gl3.h>
#include <SDL.h>

#include <cstdlib>
#include <string_view>

namespace engine {

namespace {

#if __has_feature(address_sanitizer)
// Mesa 25 keeps its shaders in one file, which looks like a leak whenever a shader is new.
[[maybe_unused]] const int s_cacheKind = ::setenv("MESA_DISK_CACHE_MULTI_FILE", "1", 0);
#endif

class WindowContext final : public GlContext
{
public:
    // SDL makes a new context current by itself, so no call to MakeCurrent is needed.
    explicit WindowContext(SDL_Window* window) : m_window(window), m_context(SDL_GL_CreateContext(window))
    {
        if (m_context == nullptr)
            Fail(SDL_GetError());
    }
    ~WindowContext() override { SDL_GL_DeleteContext(m_context); }

    void MakeCurrent() override { SDL_GL_MakeCurrent(m_window, m_context); }

private:
    // Borrowed: the window has to outlast the context.
    SDL_Window* m_window;
    SDL_GLContext m_context;
};

// Never terminated: Mesa leaks when it is unloaded.
EGLDisplay SurfacelessDisplay()
{
    return eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, nullptr, nullptr);
}

class SurfacelessContext final : public GlContext
{
public:
    SurfacelessContext() : m_display(SurfacelessDisplay())
    {
        constexpr EGLint Version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
        // If either step fails, the context stays at EGL_NO_CONTEXT, so one check covers all
        // three. Initialising again after ReadDriver is allowed and changes nothing.
        if (eglInitialize(m_display, nullptr, nullptr) && eglBindAPI(EGL_OPENGL_ES_API))
            m_context = eglCreateContext(m_display, EGL_NO_CONFIG_KHR, EGL_NO_CONTEXT, Version);
        if (m_context == EGL_NO_CONTEXT)
            Fail("EGL error " + std::to_string(eglGetError()));
        MakeCurrent();
    }
    ~SurfacelessContext() override
    {
        // EGL only marks a current context for deletion; once released, it can end at once.
        eglMakeCurrent(m_display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
        eglDestroyContext(m_display, m_context);
    }

    void MakeCurrent() override { eglMakeCurrent(m_display, EGL_NO_SURFACE, EGL_NO_SURFACE, m_context); }

private:
    EGLDisplay m_display;
    EGLContext m_context = EGL_NO_CONTEXT;
};

}

std::jthread GlContext::ReadDriver()
{
    // The result is not looked at: a failure shows when a context is made.
    return std::jthread([] { eglInitialize(SurfacelessDisplay(), nullptr, nullptr); });
}

void GlContext::ChooseWindowFormat()
{
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // These are least sizes; the driver may choose more.
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
}

std::unique_ptr<GlContext> GlContext::Create(SDL_Window* window)
{
    if (window != nullptr)
        return std::make_unique<WindowContext>(window);
    return std::make_unique<SurfacelessContext>();
}

void GlContext::Fail(const std::string& reason)
{
    throw Error("Cannot draw with OpenGL ES 3 (" + reason +
                "). It needs the packages libgles-dev, libegl-dev and libgl1-mesa-dri.");
}

bool GlContext::IsSoftware()
{
    // Needs a current context, without which there is no name. Only its start is compared, since
    // details of the processor and the version follow.
    const std::string_view name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return name.starts_with("llvmpipe") || name.starts_with("softpipe");
}

}

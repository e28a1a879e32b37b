#pragma once

#include <memory>
#include <string>
#include <thread>

struct SDL_Window;

namespace engine {

// OpenGL ES 3.0, on the graphics card or on Mesa's stand-in for one. All that was made with it ends before it.
class GlContext
{
public:
    // Reads the driver, which is large, on a thread that the caller may wait for: the window's context then has it at
    // hand.
    static std::jthread ReadDriver();
    // Before the window is made, which needs the flag SDL_WINDOW_OPENGL.
    static void ChooseWindowFormat();
    // Current when it is returned. Without a window it draws into targets only. Throws Error.
    static std::unique_ptr<GlContext> Create(SDL_Window* window);
    // Throws the Error that says what to install.
    [[noreturn]] static void Fail(const std::string& reason);
    virtual ~GlContext() = default;

    virtual void MakeCurrent() = 0;
    // Of the current one: whether the processor draws.
    static bool IsSoftware();
};

}

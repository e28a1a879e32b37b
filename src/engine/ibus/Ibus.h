#pragma once

struct SDL_Rect;
struct SDL_SysWMmsg;

namespace engine {

// The input method of most Linux desktops, for a window on X11. The window's library speaks with it too, but loses the
// keys that it hands back: while writing Korean one could type no blanks, and erase nothing. So this takes its place.
class Ibus
{
public:
    // Keeps the library from finding ibus while it starts. To be called while no other thread reads the environment.
    static void Hide();
    static void Unhide();

    // Where the player writes, in the window; null: nowhere, and what he composed is given up.
    static void SetCaret(const SDL_Rect* place);
    // Whether it used the key. It may have sent texts before that.
    static bool Take(const SDL_SysWMmsg& message);
    // Brings to the keyboard what it sent since.
    static void Poll();
};

}

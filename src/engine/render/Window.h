#pragma once

#include "engine/Math.h"
#include "engine/render/Picture.h"

#include <string>

namespace engine {

// The program's window: shows the frames, brings input, size, focus and the wish to quit, and carries out what the
// program asks of the device. Minimised, it pauses the application.
class Window
{
public:
    // Tells the desktop the program's name, by which it groups the windows, and begins on another thread with what
    // takes longest in Open, if that will have a display.
    static void Prepare(const std::string& name);
    // Sizes in the desktop's units; a size of 0 takes one that fits the display. False, and nothing changed, when there
    // is no display.
    static bool Open(const std::string& title, Vector2Int size = {});
    // What the desktop shows for it.
    static void SetIcon(Picture icon);
};

}

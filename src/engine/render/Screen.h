#pragma once

#include "engine/Math.h"

namespace engine {

// The logical screen: of a fixed width, its height following the window's shape. World space, pointer positions and
// drawing are in its pixels, with the origin bottom left and y up, whatever the window's real resolution is.
class Screen
{
public:
    // Whole pixels. 720 x 1280 until somebody says otherwise.
    static Vector2 Size();
    // Free of notches and rounded corners.
    static Rect SafeArea();

    static void SetLogicalWidth(float width);
    // What the window reports and tests choose, in the window's own pixels with the origin top left.
    static void SetWindow(Vector2 size);
    static void SetWindow(Vector2 size, Rect safeArea);
    // Where a point of the window lies on the logical screen.
    static Vector2 FromWindow(Vector2 point);
    static Vector2 ToWindow(Vector2 point);
};

}

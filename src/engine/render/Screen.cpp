/*
 * Converts between the window's pixels, with y down, and the logical screen, with y up. The
 * logical height is not stored but follows from the width and the window's shape on each call, so
 * a change of either counts at once.
 */
#include "engine/render/Screen.h"

#include "engine/Global.h"

#include <algorithm>

namespace engine {

namespace {

struct ScreenState
{
    float logicalWidth = 720;
    Vector2 window{720, 1280};
    Rect safeArea{0, 0, 720, 1280}; // of the window
};

Global<ScreenState> s_screen;

}

Vector2 Screen::Size()
{
    const ScreenState& state = *s_screen;
    // A window of 1080 x 2400 gives 720 * 2400 / 1080 = 1600.
    const float height = RoundHalfAwayFromZero(state.logicalWidth * state.window.y / state.window.x);
    return {state.logicalWidth, std::max(height, 1.0f)};
}

Rect Screen::SafeArea()
{
    const Rect& area = s_screen->safeArea;
    // The lower edge is YMax in the window, but the smaller y on the logical screen.
    const Vector2 bottomLeft = FromWindow({area.x, area.YMax()});
    const Vector2 topRight = FromWindow({area.XMax(), area.y});
    return {bottomLeft.x, bottomLeft.y, topRight.x - bottomLeft.x, topRight.y - bottomLeft.y};
}

void Screen::SetLogicalWidth(float width)
{
    s_screen->logicalWidth = std::max(width, 1.0f);
}

void Screen::SetWindow(Vector2 size)
{
    SetWindow(size, {0, 0, size.x, size.y});
}

void Screen::SetWindow(Vector2 size, Rect safeArea)
{
    // At least 1, since sizes and points are divided by it.
    s_screen->window = {std::max(size.x, 1.0f), std::max(size.y, 1.0f)};
    s_screen->safeArea = safeArea;
}

Vector2 Screen::FromWindow(Vector2 point)
{
    const Vector2 window = s_screen->window;
    const Vector2 size = Size();
    return {point.x * size.x / window.x, size.y - point.y * size.y / window.y};
}

Vector2 Screen::ToWindow(Vector2 point)
{
    const Vector2 window = s_screen->window;
    const Vector2 size = Size();
    return {point.x * window.x / size.x, (size.y - point.y) * window.y / size.y};
}

}

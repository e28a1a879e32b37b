#pragma once

#include "engine/Math.h"
#include "engine/render/Input.h"

#include <cstdint>
#include <string>
#include <vector>

// Plays the window system: what these report reaches the program as if a person had done it. The window opens without
// a display.
class WindowSystem
{
public:
    enum class EWindowChange : std::uint8_t
    {
        Minimised,
        Restored,
        FocusLost,
        FocusGained,
        Uncovered,
    };

    WindowSystem();

    static void Mouse(engine::EPointerAction action, std::int32_t x, std::int32_t y);
    // The finger's number is the system's own, its place a share of the window from the top left.
    static void Finger(engine::EPointerAction action, std::int64_t finger, engine::Vector2 place);
    static void Wheel(std::int32_t steps);
    // A letter, and the one that a Latin keyboard has in its place, if that is another.
    static void Key(char32_t letter, bool isDown, bool withControl = false, char place = 0);
    static void Type(const std::string& text);
    // What an input method has made of the keys so far.
    static void Compose(const std::string& text);
    // Whether input methods hear of the keys.
    static bool TakesTexts();
    static void Change(EWindowChange change);
    static void Resize(std::int32_t width, std::int32_t height);
    // What a desktop lets the player choose.
    static void SetFullScreen(bool on);
    static bool IsFullScreen();
    static void Close();
    // The window's pixels, four bytes each, from the bottom up.
    static std::vector<std::uint8_t> Pixels();
    static void UnplugAudioOutput();
};

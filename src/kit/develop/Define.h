#pragma once

#include "engine/Global.h"

#include <string_view>

namespace CorvexSDK {

// What the program was built for.
struct Define
{
    static constexpr bool IsEditor = false;
    static constexpr bool IsStandalone = true;
    static constexpr bool IsIOS = false;
    static constexpr bool IsAndroid = false;
    static constexpr bool IsEditorSimulator = false;
};

// The switches of the tool in which actions are authored.
struct DevOption
{
    static inline engine::Global<bool> ActionToolPlaying;
    static inline engine::Global<bool> IsActionToolShowModel;

    static bool IsActionToolPlaying() { return Define::IsEditor && *ActionToolPlaying; }
};

namespace Legacy {

struct Define : CorvexSDK::Define, DevOption
{
    static constexpr std::string_view PREF_KEY_LANG = "SELECTED_LANGUAGE";
};

}

}

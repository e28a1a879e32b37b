#pragma once

#include <string_view>

// Names of object templates.
namespace Tarnwick::TemplateKey::UI {

inline constexpr std::string_view ItemSlotUI = "ItemSlotUI";

}

#pragma once

#include "engine/Enumeration.h"

#include <concepts>
#include <cstdint>

// The layers of scene objects that physics tells apart, numbered as in content/builtin/Layers.json.
ENGINE_ENUM(ELayer, std::int32_t, "ELayer", Default, Player, Monster, PlayerHit, MonsterHit, PlayerArea, MonsterArea,
            Obstacle, Portal, XWall, ZWall, MonsterWall, PortalWall, PinBallWall, FieldDropItem);

// One bit for each layer.
template <std::same_as<ELayer>... Layers>
constexpr std::uint32_t LayerMask(Layers... layers)
{
    return ((std::uint32_t{1} << static_cast<int>(layers)) | ... | 0u);
}

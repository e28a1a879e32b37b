#pragma once

#include "engine/Math.h"
#include "gamedesign/tuning/ActorConstants.h"

// The tuning of one character.
struct PlayerConstants : ActorConstants
{
    // Where its figure stands on the screens.
    engine::Vector3 LobbyProfilePosition;
    engine::Vector3 InventoryProfilePosition;
    engine::Vector3 CharacterProfilePosition;
};
ENGINE_RECORD(PlayerConstants);

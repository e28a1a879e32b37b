#pragma once

#include "engine/Math.h"
#include "gamedesign/tuning/ActorConstants.h"

// The tuning of one character.
struct PlayerConstants : ActorConstants
{
    engine::Vector3 LobbyProfilePosition; // of its figure on all screens; no other position counts
    engine::Vector3 InventoryProfilePosition;
    engine::Vector3 CharacterProfilePosition;
};
ENGINE_RECORD(PlayerConstants);

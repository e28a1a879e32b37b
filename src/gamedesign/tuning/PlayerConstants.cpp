/*
 * Registers the shared ActorConstants part, then the character's three profile positions.
 */
#include "gamedesign/tuning/PlayerConstants.h"

ENGINE_DESCRIBE(PlayerConstants, "PlayerConstants")
{
    record.Base<ActorConstants>();
    ENGINE_MEMBERS(LobbyProfilePosition, InventoryProfilePosition, CharacterProfilePosition);
}

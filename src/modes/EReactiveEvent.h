/*
 * Lists the changes that the lobby is told of through IGameMasterSlaveOutGame::EventReactive.
 */
#pragma once

#include <cstdint>

namespace Tarnwick {

enum class EReactiveEvent : std::int32_t
{
    ChangeStamina,
    ChangeGold,
    ChangeGem,
    ChangeEquipment
};

}

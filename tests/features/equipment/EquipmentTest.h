#pragma once

#include "lobby/core/controller/LobbyTest.h"
#include "support/game/Belongings.h"

class EquipmentTest : public LobbyTest
{
protected:
    static constexpr std::int32_t Sword = 100; // merges with two weapons of its grade

    void Own(Tarnwick::EquipmentUid uid, std::int32_t equipID, std::int32_t grade = 1, std::int32_t level = 1,
             bool isLocked = false)
    {
        lobby.notices.equips[uid] = Equip(uid, equipID, grade, level, isLocked);
    }
};

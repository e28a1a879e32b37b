#pragma once

#include "gamedesign/tables/ItemProfileTable.h"
#include "net/packets/AccountRecords.h"
#include "user/records/UserQuests.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Tarnwick {

struct UserProfileData
{
    std::string nickName;
    bool isFreeChange = true; // the next change of the nickname costs nothing
    std::optional<Shared::CUserRecordInfo> recordInfo;
};

ENGINE_ENUM(EProfileItemStateType, std::int32_t, "Tarnwick.EProfileItemStateType", None, Lock,
            UnLockAble, // not owned yet, but the reward of its quest can be taken
            Own);

// One decoration as a profile screen shows it.
struct UserProfileItemData
{
    std::int32_t ItemTableID = 0;
    EProfileItemSlotType SlotType{};
    EProfileItemStateType StateType{};
    bool IsEquipped = false;
    std::optional<UserEachQuestData> QuestData; // for the screen to fill
};

}

#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "net/packets/AccountRecords.h"
#include "net/packets/GuildRecords.h"
#include "user/records/UserAccount.h"

#include <optional>
#include <string>

namespace Tarnwick::UI {

// What everybody may see of a player.
struct ShownProfile
{
    Tarnwick::UserProfileState UserProfileState;
    std::string NickName; // may be empty
    std::optional<Shared::CUserRecordInfo> UserRecordInfo;
    engine::OrderedMap<EProfileItemSlotType, std::int32_t> ProfileItemAttachDictionary;
    std::optional<Shared::CGuildInfo> GuildInfo; // none: he belongs to no guild

    // 0 for an empty place.
    std::int32_t AttachedItem(EProfileItemSlotType slot) const
    {
        const auto attached = ProfileItemAttachDictionary.find(slot);
        return attached != ProfileItemAttachDictionary.end() ? attached->second : 0;
    }
};

}

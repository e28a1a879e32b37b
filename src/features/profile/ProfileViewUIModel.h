#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "lobby/core/ScreenModel.h"
#include "net/packets/AccountRecords.h"
#include "net/packets/GuildRecords.h"
#include "user/records/UserAccount.h"

#include <optional>
#include <string>

namespace Tarnwick::UI {

// Another player's profile.
struct ProfileViewUIModel : ScreenModel<UIManager::EUIType::ProfileViewUI>
{
    using ScreenModel::ScreenModel;

    Tarnwick::UserProfileState UserProfileState;
    std::string NickName;
    std::optional<Shared::CUserRecordInfo> UserRecordInfo;
    engine::OrderedMap<EProfileItemSlotType, std::int32_t> ProfileItemAttachDictionary;
    std::optional<Shared::CGuildInfo> GuildInfo; // none: he belongs to no guild
};

}

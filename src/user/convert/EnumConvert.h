#pragma once

#include "engine/Device.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/EShortCutEx.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "net/client/EStoreType.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/OrderActions.h"
#include "net/packets/AccountRecords.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/GuildRecords.h"
#include "net/packets/ItemRecords.h"
#include "net/packets/QuestRecords.h"
#include "net/packets/StageRecords.h"
#include "resources/ELaunguageType.h"
#include "services/ELoginAuth.h"
#include "user/records/EEquipFilter.h"
#include "user/records/UserQuests.h"

#include <cstdint>
#include <string_view>

namespace Tarnwick {

ENGINE_ENUM(ECalendarPeriodType, std::int32_t, "Tarnwick.ECalendarPeriodType", None, Daily, Weekly, Monthly);

// From one enumeration to another, mostly between the game's and the server's. What a table lacks becomes None, or what
// the function says.
namespace EnumConvert {

Ostrafell::Wirestead::NetworkCommon::EStoreType GetStoreType();

// As requests to the server and web pages carry it; "en" for every other language.
std::string_view GetLanguageCode(ELaunguageType language);
std::string_view GetLanguageCode(engine::ESystemLanguage language);

Shared::EAuthType LoginAuth2EAuth(ELoginAuth login);
// Whether the account is linked with that sign-in; true for what is no sign-in.
bool CheckExistLogin(Shared::EAuthType linked, ELoginAuth login);
// The kinds of sign-in that this client can link.
Shared::EAuthType GetAuthAble();
Shared::EAuthType GetOneStoreAuthAble();

EQuestEachState QuestState(Shared::EQuestState state);

EEquipFilter EquipSlot2EquipFilter(Shared::EEquipSlot slot);
EEquipFilter UpCost2EquipFilter(EUpCostType type);
EEquipFilter Equip2EquipFilter(EEquipType type);
EUpCostType Equip2UpCost(EEquipType type);

// Shop and purchase failures; UNDEFINED for any other code.
EOrderResponse NetErrorS2N(Shared::EErrorCode code);
Shared::ECostType LogCost(EStaminaCharge charge);

// Where a quest leads: by the value of a ContentsJoin condition, by any other condition.
EShortCut ContentsJoin2ShortCut(std::int32_t value);
EShortCut Condition2Shortcut(EConditionType condition);
EShortCutEx ShortCut2ShortCutEx(EShortCut shortCut);
ECalendarPeriodType ShortCutExValue2Calendar(std::int32_t value);

// English for what the other side lacks.
Shared::EGuildLanguageType ChangeGuildLanguage(ELaunguageType language);
ELaunguageType ChangeGuildLanguage(Shared::EGuildLanguageType language);

}
}

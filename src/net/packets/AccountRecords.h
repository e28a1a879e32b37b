/*
 * Holds the enums and small records that the account packets embed, kept apart from the packets so
 * that several can share one record. The structs are plain data with defaults, described in the
 * matching source file.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "net/client/EStoreType.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Tarnwick::Shared {

/* Counting from zero as C++ does, Google is 1 and Apple 2, so ALL = 3 is exactly those two bits
   together; it does not include ID_PASSWORD (4) or GUEST (8). */
ENGINE_ENUM(EAuthType, std::int16_t, "Tarnwick.Shared.EAuthType", None, Google, Apple, ID_PASSWORD = 4, GUEST = 8,
            ALL = 3);
ENGINE_ENUM(EBanReasonType, std::int32_t, "Tarnwick.Shared.EBanReasonType", None, Abuse, UseHack);
ENGINE_ENUM(EUserState, std::int32_t, "Tarnwick.Shared.EUserState", None, All, Newbie, Return);
ENGINE_ENUM(ETutorialClearState, std::int32_t, "Tarnwick.Shared.ETutorialClearState", None, Uncleared, Cleared);
ENGINE_ENUM(EAdminNoticeType, std::uint8_t, "Tarnwick.Shared.EAdminNoticeType", None, Common, Patch);

struct CLoginInfo
{
    std::string LinkID;
    EAuthType AuthType{};
    Ostrafell::Wirestead::NetworkCommon::EStoreType StoreType{};
    std::string BuildVersion;
    std::int64_t DeviceSyncID = 0;
    std::string LanguageCode;
    std::string OSVersion;
    std::string DeviceModel;
    std::string DeviceID;
    std::string PushToken;
    bool IsPushOn = false;
    bool IsNightPushOn = false;
};
ENGINE_RECORD(CLoginInfo);

struct CBanInfo
{
    EBanReasonType ReasonType{};
    /* Empty means no end time was given; test it before comparing dates. */
    std::optional<engine::DateTime> ExpireTime;
};
ENGINE_RECORD(CBanInfo);

struct CUserRecordInfo
{
    std::int32_t MaxMainStage = 0;
    std::int32_t MaxHardStage = 0;
    std::int32_t MaxCombo = 0;
    std::int32_t MaxGoldPunchKill = 0;
    std::int32_t MaxDefenseWaveCount = 0;
};
ENGINE_RECORD(CUserRecordInfo);

struct CItemProfileInfo
{
    std::int32_t ItemTableID = 0;
    EProfileItemSlotType SlotType{};
};
ENGINE_RECORD(CItemProfileInfo);

}

/*
 * Declares the plain data carried when a core is levelled up or reset and when a character is
 * selected, levelled up or bought. A request leads to the response of the same stem, which starts
 * with an ErrorCode, while the CNotify structs have no ErrorCode and carry whole lists. Each
 * struct is followed by ENGINE_RECORD and needs a matching ENGINE_DESCRIBE in the source file.
 */
#pragma once

#include "engine/Record.h"
#include "net/packets/CharacterRecords.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/ItemRecords.h"
#include "net/packets/ShopRecords.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct CCoreLevelUpRequest
{
    std::int32_t CoreTableID = 0;
    std::int16_t LevelUpCount = 0;
};
ENGINE_RECORD(CCoreLevelUpRequest);

struct CCoreResetRequest
{
    std::int32_t CoreTableID = 0;
};
ENGINE_RECORD(CCoreResetRequest);

struct CSelectCharacterRequest
{
    std::int32_t CharacterID = 0;
};
ENGINE_RECORD(CSelectCharacterRequest);

struct CLevelUpCharacterRequest
{
    std::int32_t CharacterID = 0;
};
ENGINE_RECORD(CLevelUpCharacterRequest);

struct CCheckPurchaseCharacterRequest
{
    std::int32_t CharacterID = 0;
};
ENGINE_RECORD(CCheckPurchaseCharacterRequest);

struct CPurchaseCharacterRequest
{
    std::int32_t CharacterID = 0;
    /* Empty until set, so a reader must test it before use. std::optional stores its value in
       place and therefore needs the full type, not a forward declaration. */
    std::optional<Shared::CInAppPurchaseInfo> InAppPurchaseInfo;
};
ENGINE_RECORD(CPurchaseCharacterRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CNotifyCoreListInfo
{
    std::vector<Shared::CCoreInfo> CoreList;
};
ENGINE_RECORD(CNotifyCoreListInfo);

struct CCoreLevelUpResponse
{
    Shared::EErrorCode ErrorCode{};
    std::optional<Shared::CCoreInfo> CoreInfo;
};
ENGINE_RECORD(CCoreLevelUpResponse);

struct CCoreResetResponse
{
    Shared::EErrorCode ErrorCode{};
    std::optional<Shared::CCoreInfo> CoreInfo;
    std::vector<Shared::CNotifyItemInfo> ReturnItemList;
};
ENGINE_RECORD(CCoreResetResponse);

struct CSelectCharacterResponse
{
    Shared::EErrorCode ErrorCode{};
    /* Holds 64 bits, though CSelectCharacterRequest sends CharacterID as 32; storing this in a
       32-bit variable narrows it. */
    std::int64_t CharacterID = 0;
};
ENGINE_RECORD(CSelectCharacterResponse);

struct CLevelUpCharacterResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t CharacterID = 0;
    /* Wider than the 16-bit CCharacterInfo::Level, which holds at most 32767. */
    std::int32_t Level = 0;
};
ENGINE_RECORD(CLevelUpCharacterResponse);

struct CNotifyCharacterInfo
{
    std::vector<Shared::CCharacterInfo> CharacterList;
};
ENGINE_RECORD(CNotifyCharacterInfo);

struct CCheckPurchaseCharacterResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t CharacterID = 0;
};
ENGINE_RECORD(CCheckPurchaseCharacterResponse);

struct CPurchaseCharacterResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t CharacterID = 0;
};
ENGINE_RECORD(CPurchaseCharacterResponse);

}

/*
 * Handles choosing, levelling and buying characters, and raising and resetting cores. The handlers
 * hold the design rows against the player's own entries, refuse with an error code, take the price
 * through turn.Pay and count the deed for the quests. CheckPurchase and PurchaseCharacter share
 * FindNewCharacter, so both give the same reasons for a character that can't be had.
 */
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerUpgradeLevelTable.h"
#include "server/Lists.h"
#include "server/Operation.h"

#include <algorithm>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;

namespace {

EErrorCode SelectCharacter(Turn& turn, const Request::CSelectCharacterRequest& request,
                           Answer::CSelectCharacterResponse& answer)
{
    auto& characters = turn.player.characters.CharacterList;
    // Must come before the loop, which for an ID the player doesn't own would detach all
    // characters and attach none.
    if (FindIn(characters, &Shared::CCharacterInfo::CharacterID, request.CharacterID) == nullptr)
        return EErrorCode::CHARACTER_NOT_EXIST_CHARACTER;
    for (Shared::CCharacterInfo& character : characters)
        character.IsAttach = character.CharacterID == request.CharacterID;
    // The choice is kept in two places, here and as IsAttach in the list, and both have to change
    // together.
    turn.player.eternal.CharacterID = request.CharacterID;
    turn.Count(EConditionType::PlayerChange, request.CharacterID);
    answer.CharacterID = request.CharacterID;
    return EErrorCode::SUCCESS;
}

EErrorCode LevelUpCharacter(Turn& turn, const Request::CLevelUpCharacterRequest& request,
                            Answer::CLevelUpCharacterResponse& answer)
{
    // Searches anew at each call, so that no pointer into the list has to outlive turn.Pay, which
    // works on the same player.
    const auto find = [&] {
        return FindIn(turn.player.characters.CharacterList, &Shared::CCharacterInfo::CharacterID, request.CharacterID);
    };
    const Shared::CCharacterInfo* character = find();
    if (character == nullptr)
        return EErrorCode::CHARACTER_NOT_EXIST_CHARACTER;
    const auto levels = turn.rows.FindGroup<PlayerUpgradeLevelTable>(request.CharacterID);
    // The row of the present level holds the price of the next one: going from 2 to 3 pays the
    // upgradeConsumeID of row 2.
    const auto level = std::ranges::find_if(
        levels, [character](const PlayerUpgradeLevelTable* row) { return row->level == character->Level; });
    // The last row has no level after it, so with rows 1 to 3 a character at 3 is refused. This
    // needs the group in rising order. When nothing is found, the first half ends the test, and
    // back() is not called on an empty group.
    if (level == levels.end() || *level == levels.back())
        return EErrorCode::CHARACTER_ALREADY_MAX_LEVEL;
    if (const EErrorCode code = turn.Pay((*level)->upgradeConsumeID); code != EErrorCode::SUCCESS)
        return code;
    answer.CharacterID = request.CharacterID;
    answer.Level = ++find()->Level;
    turn.Count(EConditionType::PlayerStarUpgrade, request.CharacterID);
    return EErrorCode::SUCCESS;
}

// Null unless the player can still get him.
const PlayerActorTable* FindNewCharacter(const Turn& turn, std::int32_t characterID, EErrorCode& refusal)
{
    const auto* character = turn.rows.Find<PlayerActorTable>(characterID);
    const bool isOwned =
        FindIn(turn.player.characters.CharacterList, &Shared::CCharacterInfo::CharacterID, characterID) != nullptr;
    // Sets the refusal in each case, SUCCESS included, so that callers can return it as it is. An
    // unknown character is reported before an owned one.
    refusal = character == nullptr ? EErrorCode::CHARACTER_NOT_EXIST_CHARACTER
              : isOwned            ? EErrorCode::CHARACTER_ALREADY_HAS_CHARACTER
                                   : EErrorCode::SUCCESS;
    return refusal == EErrorCode::SUCCESS ? character : nullptr;
}

// Before the store is asked for the money.
EErrorCode CheckPurchase(Turn& turn, const Request::CCheckPurchaseCharacterRequest& request,
                         Answer::CCheckPurchaseCharacterResponse& answer)
{
    answer.CharacterID = request.CharacterID;
    EErrorCode refusal{};
    const PlayerActorTable* character = FindNewCharacter(turn, request.CharacterID, refusal);
    return character != nullptr && character->unlockStoreProduckID.empty() ? EErrorCode::SHOP_NOT_FOR_SALES : refusal;
}

// Sells a character in one of two ways: with a receipt from the store, whose product must be the
// character's own, or without one for the price in unlockConsumeID. Both ways then go through the
// same check for a new character and the same entry in the list.
EErrorCode PurchaseCharacter(Turn& turn, const Request::CPurchaseCharacterRequest& request,
                             Answer::CPurchaseCharacterResponse& answer)
{
    answer.CharacterID = request.CharacterID;
    if (const auto& receipt = request.InAppPurchaseInfo) {
        const auto* character = turn.rows.Find<PlayerActorTable>(request.CharacterID);
        if (character == nullptr || receipt->PurchaseToken.empty() ||
            character->unlockStoreProduckID != receipt->MarketProductID)
            return EErrorCode::SHOP_NOT_EXIST_INAPP_RECEIPT_INFO;
        // Looks up and records the token in one step: emplace leaves a token that is already there
        // as it was and says false, so a receipt counts once.
        if (!turn.player.productOfToken.emplace(receipt->PurchaseToken, request.CharacterID).second)
            return EErrorCode::SHOP_RECEIPT_DUPLICATED;
        turn.player.firstPurchase.IsPU = true;
        turn.Count(EConditionType::BuyInApp);
    }
    EErrorCode refusal{};
    const PlayerActorTable* character = FindNewCharacter(turn, request.CharacterID, refusal);
    // Comes before turn.Pay, so that a character who is already owned costs nothing.
    if (character == nullptr)
        return refusal;
    if (!request.InAppPurchaseInfo) {
        // An ID below 1 means that there is no such price, so the character is refused here and
        // not given away.
        if (character->unlockConsumeID < 1)
            return EErrorCode::SHOP_NOT_FOR_SALES;
        if (const EErrorCode code = turn.Pay(character->unlockConsumeID); code != EErrorCode::SUCCESS)
            return code;
    }
    turn.player.characters.CharacterList.push_back({.CharacterID = character->ID, .Level = 1});
    turn.Count(EConditionType::PlayerUnlock, character->ID);
    return EErrorCode::SUCCESS;
}

EErrorCode CoreLevelUp(Turn& turn, const Request::CCoreLevelUpRequest& request, Answer::CCoreLevelUpResponse& answer)
{
    const auto* row = turn.rows.Find<CoreTable>(request.CoreTableID);
    const auto find = [&] {
        return FindIn(turn.player.cores.CoreList, &Shared::CCoreInfo::CoreTableID, request.CoreTableID);
    };
    if (row == nullptr || find() == nullptr)
        return EErrorCode::CORE_NOT_EXIST_CORE;
    if (turn.AccountLevel() < row->unlockAccountLevel)
        return EErrorCode::CORE_NOT_ENOUGH_UNLOCK_LEVEL;
    if (request.LevelUpCount < 1)
        return EErrorCode::REQUEST_PARAMETER_ERROR;
    // Fixed before the loop, which counts from it: the core's own level is written only after the
    // last payment.
    const int first = find()->CoreLevel;
    int gained = 0;
    for (const CoreLevelTable* level : turn.rows.FindGroup<CoreLevelTable>(row->coreLevelID)) {
        // Here the row of a level holds the price of reaching it, unlike the rows of characters.
        // From level 3 with LevelUpCount 2, row 4 is paid and then row 5, and the rest are passed
        // over. The rows have to rise by one, as a gap ends the climb.
        if (gained == request.LevelUpCount || level->level != first + gained + 1)
            continue;
        if (const EErrorCode code = turn.Pay(level->consumeID); code != EErrorCode::SUCCESS)
            return code;
        ++gained;
    }
    // Fewer levels than asked for is a success: a request for 5 with 2 left gains 2. Only a gain
    // of none is refused.
    if (gained == 0)
        return EErrorCode::CORE_ALREADY_MAX_CORE_LEVEL;
    Shared::CCoreInfo& core = *find();
    core.CoreLevel = static_cast<std::int16_t>(first + gained);
    answer.CoreInfo = core;
    // Counts each level gained, not the request. With a value of 0 it moves only those steps whose
    // conditionValue is 0 too.
    turn.Count(EConditionType::CoreEvolve, 0, gained);
    return EErrorCode::SUCCESS;
}

EErrorCode ResetCore(Turn& turn, const Request::CCoreResetRequest& request, Answer::CCoreResetResponse& answer)
{
    const auto* row = turn.rows.Find<CoreTable>(request.CoreTableID);
    auto* core = FindIn(turn.player.cores.CoreList, &Shared::CCoreInfo::CoreTableID, request.CoreTableID);
    if (row == nullptr || core == nullptr)
        return EErrorCode::CORE_NOT_EXIST_CORE;
    if (core->CoreLevel <= 0)
        return EErrorCode::CORE_ALREADY_MIN_CORE_LEVEL;
    // Gathers the price of each level the core has climbed, so that level 3 gives back rows 1, 2
    // and 3. CoreLevel bounds the loop and so may be set to 0 only after it.
    std::vector<std::int32_t> paid;
    for (const CoreLevelTable* level : turn.rows.FindGroup<CoreLevelTable>(row->coreLevelID)) {
        if (level->level > 0 && level->level <= core->CoreLevel)
            paid.push_back(level->consumeID);
    }
    core->CoreLevel = 0;
    answer.CoreInfo = *core;
    answer.ReturnItemList = turn.Refund(paid);
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> CharacterOperations()
{
    // One list for both operations, as a reset gives back the same kinds of things that levelling
    // up takes.
    static constexpr std::array cores{GS2CPacket::NotifyMoneyInfo, GS2CPacket::NotifyItemEquipListInfo,
                                      GS2CPacket::NotifyItemMaterialListInfo};
    static constexpr Operation operations[] = {
        On<&SelectCharacter>({GS2CPacket::NotifyCharacterInfo}),
        On<&LevelUpCharacter>({GS2CPacket::NotifyMoneyInfo, GS2CPacket::NotifyCharacterInfo}),
        On<&CheckPurchase>(),
        On<&PurchaseCharacter>({GS2CPacket::NotifyCharacterInfo}),
        On<&CoreLevelUp>(cores),
        On<&ResetCore>(cores),
    };
    return operations;
}

}

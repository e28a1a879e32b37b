/*
 * Sends the player's orders about heroes to the server and carries the answers back to the lobby.
 * Each sending method fills one order and hands it to ShotByPlayer; each response method sorts the
 * answer by its code and, unless it ends there, passes it to HeroLobby if there is one. A stage to
 * be entered afterwards travels inside the select order, so no field is kept here between order
 * and answer.
 */
#include "features/heroes/HeroMaster.h"

#include "features/heroes/HeroLobby.h"
#include "gamedesign/tables/EContentsType.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/CharacterOrders.h"
#include "net/orders/CharacterResults.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

using Network::OrderSend::CCharacterSelectRequest;

void HeroMaster::CharacterSelect(std::int32_t characterID)
{
    // Group 0 means that no stage waits: the answer goes on to a stage only for a group above 0.
    CharacterSelectForStage(characterID, 0, 0);
}

void HeroMaster::CharacterSelectForStage(std::int32_t characterID, std::int32_t groupLv, std::int32_t stepLv)
{
    auto order = std::make_shared<CCharacterSelectRequest>();
    order->SelectPlayerActorID = characterID;
    order->ReservedStageGroupLv = groupLv;
    order->ReservedStageStepLv = stepLv;
    ShotByPlayer(std::move(order));
}

void HeroMaster::CharacterLevelUp(std::int32_t characterID)
{
    auto order = std::make_shared<Network::OrderSend::CCharacterLevelUpRequest>();
    order->CharacterID = characterID;
    ShotByPlayer(std::move(order));
}

void HeroMaster::CharacterBuyConsume(std::int32_t characterID)
{
    auto order = std::make_shared<Network::OrderSend::CCharacterBuyRequest>();
    order->CharacterID = characterID;
    ShotByPlayer(std::move(order));
}

void HeroMaster::CharacterSelectResponse(const Result<Listen::CCharacterSelectResponse>& result)
{
    using enum EOrderResponse;
    const bool isSelected =
        result->ResponseCode == CHARACTER_FIRSTSELECT || result->ResponseCode == CHARACTER_STAGESELECT;
    // CHARACTER_NOT_EXIST gets no toast: the lobby still hears the result, but the user's state
    // stays as it was.
    if (!isSelected && result->ResponseCode != CHARACTER_NOT_EXIST)
        return ToastRefusal(result->ResponseCode);
    if (isSelected) {
        // Copied, changed in one field and written back before the lobby is told, so that the
        // other fields keep their values.
        EternalState state = User().GetEternalState();
        state.CharacterID = result->CharacterID;
        UserWriter().UpdateEternalState(state);
    }
    auto* lobby = Lobby<HeroLobby>();
    if (lobby == nullptr)
        return;
    lobby->ResultCharacterSelect(result->CharacterID);
    if (!isSelected)
        return;
    // The stage is read from the ended order. The cast gives null for another kind of order or for
    // none, and then the late change is shown instead. Group 3 and step 5 go on to SelectForStage
    // with the hero of the answer.
    const auto* order = dynamic_cast<const CCharacterSelectRequest*>(Master().EndedOrder());
    if (order != nullptr && order->ReservedStageGroupLv > 0)
        lobby->SelectForStage(order->ReservedStageGroupLv, order->ReservedStageStepLv, result->CharacterID);
    else
        lobby->ShowLateChange();
}

void HeroMaster::CharacterLevelUpResponse(const Result<Listen::CCharacterLevelUpResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    // Only this call needs a lobby; the guide contents below are completed without one, too.
    if (auto* lobby = Lobby<HeroLobby>())
        lobby->ResultCharacterLevelUp(result->ResultCharacterID, result->ResultLevel);
    Master().CompleteTutoGuideContents(EContentsType::TryCharacterEnhance);
    Master().CompleteTutoGuideContents(EContentsType::TryIntoCharacterEnhance);
}

void HeroMaster::CharacterBuyResponse(const Result<Listen::CCharacterBuyResponse>& result)
{
    if (result->ResponseCode == EOrderResponse::SHOP_RECEIPT_DUPLICATED) // he was granted before, so nothing is amiss
        return;
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    if (auto* lobby = Lobby<HeroLobby>())
        lobby->ResultCharacterBuy(result->CharacterID);
}

}

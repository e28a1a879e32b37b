#include "features/heroes/HeroMaster.h"

#include "features/heroes/HeroLobby.h"
#include "gamedesign/tables/EContentsType.h"
#include "master/IGameMasterHandler.h"
#include "net/orders/CharacterOrders.h"
#include "net/orders/CharacterResults.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

void HeroMaster::CharacterSelect(std::int32_t characterID)
{
    auto order = std::make_shared<Network::OrderSend::CCharacterSelectRequest>();
    order->SelectPlayerActorID = characterID;
    ShotByPlayer(std::move(order));
}

void HeroMaster::CharacterLevelUp(std::int32_t characterID)
{
    auto order = std::make_shared<Network::OrderSend::CCharacterLevelUpRequest>();
    order->CharacterID = characterID;
    ShotByPlayer(std::move(order));
}

void HeroMaster::CharacterSelectResponse(const Result<Listen::CCharacterSelectResponse>& result)
{
    using enum EOrderResponse;
    const bool isSelected =
        result->ResponseCode == CHARACTER_FIRSTSELECT || result->ResponseCode == CHARACTER_STAGESELECT;
    if (isSelected) {
        EternalState state = User().GetEternalState();
        state.CharacterID = result->CharacterID;
        UserWriter().UpdateEternalState(state);
    }
    auto* lobby = Lobby<HeroLobby>();
    if (lobby != nullptr && (isSelected || result->ResponseCode == CHARACTER_NOT_EXIST))
        lobby->ResultCharacterSelect(result->CharacterID);
}

void HeroMaster::CharacterLevelUpResponse(const Result<Listen::CCharacterLevelUpResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    if (auto* lobby = Lobby<HeroLobby>())
        lobby->ResultCharacterLevelUp(result->ResultCharacterID, result->ResultLevel);
    Master().CompleteTutoGuideContents(EContentsType::TryCharacterEnhance);
    Master().CompleteTutoGuideContents(EContentsType::TryIntoCharacterEnhance);
}

}

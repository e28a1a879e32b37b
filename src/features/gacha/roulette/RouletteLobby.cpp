#include "features/gacha/roulette/RouletteLobby.h"

#include "features/events/core/EventLobby.h"
#include "features/gacha/probability/ProbabilityLobby.h"
#include "features/gacha/roulette/NextSpin.h"
#include "features/gacha/roulette/RouletteMaster.h"
#include "features/gacha/roulette/RoulettePopupUIModel.h"
#include "gamedesign/tables/RouletteTable.h"
#include "lobby/core/OutGameManager.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using Shared::ERouletteSpinType;

RouletteLobby::RouletteLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::NormalRoulettePopupUIModel>();
    lobby.AddScreen<UI::EventRoulettePopupUIModel>();
}

bool RouletteLobby::CheckAbleNormalRoulette() const
{
    const auto event = Lobby().Get<EventLobby>().FindProcessedEventInfo(EEventType::NormalRoulette);
    return event != nullptr &&
           NextSpin::Of(RouletteTable::Find(event->EventValue()), RouletteStateOf(*event, User())).IsReady();
}

bool RouletteLobby::CheckNormalRouletteRunning() const
{
    return Lobby().Get<EventLobby>().CheckProcessedEvent(EEventType::NormalRoulette);
}

void RouletteLobby::SpinRouletteRequest(std::int32_t eventID, ERouletteSpinType type)
{
    if (type == ERouletteSpinType::Ad)
        Master<RouletteMaster>().SpinRouletteAdsRequest(eventID);
    else
        Master<RouletteMaster>().SpinRouletteRequest(eventID, type);
}

void RouletteLobby::ResultRoulette(const std::shared_ptr<const Network::OrderListen::CSpinRouletteResponse>& result)
{
    const auto model = Lobby().OpenModel<UI::NormalRoulettePopupUIModel>();
    if (model == nullptr || !model->SpinRouletteResponse)
        return;
    model->Read(Lobby().UserHandler());
    model->SpinRouletteResponse(result);
}

void RouletteLobby::ResultRouletteReward(const PureItemList& rewards, std::function<void()> close)
{
    Lobby().ResultRewardList(rewards, std::move(close));
}

void RouletteLobby::TryViewRouletteProbability(std::int32_t rouletteID)
{
    auto source = std::make_shared<UI::Probability::RouletteSlotParam>();
    source->RouletteTableID = rouletteID;
    Lobby().Get<ProbabilityLobby>().ShowChances(std::move(source));
}

}

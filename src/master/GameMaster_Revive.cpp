/*
 * Revives the dead player in exchange for a watched ad. The offer closes, the ad runs, an order
 * goes to the server, and its answer either revives the player or opens the offer again.
 */
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/hud/IMainUI.h"
#include "master/GameMaster.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick {

void GameMaster::Resurrect(std::int32_t dungeonID)
{
    m_gameLogic->IMainUI().OpenReusrrectionUI(false);
    m_gameLogic->isOpendPopup = true; // the pause screen would let the battle run on around the dead player
    // The battle's number is bound now, so an ad that ends after this battle has been left changes
    // nothing in the next.
    const auto afterAd = std::bind_front(&GameMaster::AfterResurrectADSuccess, this, m_runningBattle, dungeonID);
    ProcessRunAd([afterAd] { afterAd(true); }, [afterAd] { afterAd(false); });
}

void GameMaster::AfterResurrectADSuccess(std::int32_t battleNumber, std::int32_t dungeonID, bool wasWatched)
{
    if (MaybeBattle(battleNumber) == nullptr)
        return;
    if (!wasWatched)
        return m_gameLogic->IMainUI().OpenReusrrectionUI(true);
    auto order = std::make_shared<Network::OrderSend::CResurrectionRequest>();
    order->DungeonID = dungeonID;
    m_revivingBattle = battleNumber;
    // If the player gives up waiting, ClearOrder delivers this failure, and the offer opens again.
    ShotOrder(std::move(order), Listen::CResurrectionResponse::Fail(EOrderResponse::UNDEFINED));
}

void GameMaster::ResurrectionResponse(const Result<Listen::CResurrectionResponse>& result)
{
    // The number is used up by the first answer; with 0, MaybeBattle returns null and a second
    // answer is ignored.
    if (MaybeBattle(std::exchange(m_revivingBattle, 0)) == nullptr)
        return;
    if (result->ResponseCode != EOrderResponse::Success) {
        ToastPopup(UI::Translated("[CODE_SYSTEM_ERROR_NOTI_TEXT]"));
        return m_gameLogic->IMainUI().OpenReusrrectionUI(true);
    }
    m_gameLogic->isOpendPopup = false;
    m_gameLogic->OnResrrectionSuccess(UI::EResurrectionType::AD);
}

}

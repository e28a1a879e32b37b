/*
 * Sends the orders for draws and point rewards, and takes the answers into the stored board and
 * the user's counters. A draw first stores its count and the places it will open as
 * ReservedLocation, and then goes out; NowLocation changes only with a successful answer. When the
 * server reports draws left over, TakeResult sends them as a further order by itself, so one press
 * can run through several orders. A draw that is refused ends in ShowFailure, as does a first
 * order that cannot be sent.
 */
#include "features/events/luckydraw/LuckyDrawMaster.h"

#include "engine/Log.h"
#include "features/events/luckydraw/LuckyDrawLobby.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/EventTable.h"
#include "modes/IGameMasterHandler.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/EventOrders.h"
#include "net/orders/EventResults.h"
#include "services/store/ILocalDB.h"
#include "user/records/UserEvents.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

namespace {

using Network::OrderSend::CPlayLuckyDrawRequest;

// The free places from the first on.
void ReservePlaces(EventLuckyDrawLocalData& board, std::int32_t drawCount)
{
    // Works on a copy, so the open places stay as they are until the answer. With 0 and 2 open and
    // 3 draws, those two are passed over and 1, 3 and 4 are added: the reservation is 0 to 4, old
    // places included.
    auto places = board.NowLocation;
    for (std::int32_t place = 0; drawCount > 0; ++place) {
        if (places.insert(place).second)
            --drawCount;
    }
    board.ReservedLocation = std::move(places);
}

// The reserved places are open now; on another board, or when the counts differ, the first ones are.
void TakeCounters(EventLuckyDrawLocalData& board, std::int32_t gameCount, std::int32_t drawCount)
{
    if (gameCount != board.LastGameCount)
        return board.BeginAnew(gameCount, drawCount);
    // The drawCount is the total for this board, as the reservation is. With 5 places open and 3
    // more drawn, 8 are reserved and the answer has to say 8. On a mismatch the reservation is not
    // used and the server's counts win.
    std::string_view fault;
    if (board.DrawCountWhenRequest < 1)
        fault = "Last Draw Count 는 1 이상이어야 합니다.";
    else if (!board.ReservedLocation)
        fault = "예약된 LuckyDraw 리스트가 없습니다.";
    else if (std::ssize(*board.ReservedLocation) != drawCount)
        fault = "예약된 LuckyDraw 리스트와 결과 값의 갯수가 다릅니다.";
    if (!fault.empty()) {
        engine::Log::Warning(fault);
        return board.BeginAnew(gameCount, drawCount);
    }
    // The exchange leaves the optional empty, so that one reservation opens its places only once.
    board.NowLocation = *std::exchange(board.ReservedLocation, {});
}

}

bool LuckyDrawMaster::IsDrawing() const
{
    return Master().HasOrder(Network::EOrderID::PlayLuckyDrawRequest);
}

void LuckyDrawMaster::TryPlayLuckyDrawOnce(std::int32_t eventID, std::int32_t selectedIndex)
{
    if (IsDrawing())
        return;
    EventLuckyDrawLocalData board = Local().GetEventLuckyDrawLocalData(eventID);
    board.DrawCountWhenRequest = 1;
    board.ReservedLocation = board.NowLocation;
    const bool isFree = board.ReservedLocation->insert(selectedIndex).second;
    // Stored before the order goes out, and for a taken tile as well: the lobby reads
    // DrawCountWhenRequest from here to tell a single draw from a long one, also when it shows a
    // failure.
    Local().RegisterEventLuckyDrawLocalData(eventID, board);
    if (!isFree)
        engine::Log::Warning("이미 뽑은 자리입니다.");
    if (!isFree || !TryPlayLuckyDraw(eventID, 1))
        ShowFailure(eventID);
}

void LuckyDrawMaster::TryPlayLuckyDrawMultiple(std::int32_t eventID, std::int32_t drawCount)
{
    if (IsDrawing())
        return;
    EventLuckyDrawLocalData board = Local().GetEventLuckyDrawLocalData(eventID);
    board.DrawCountWhenRequest = drawCount;
    ReservePlaces(board, drawCount);
    Local().RegisterEventLuckyDrawLocalData(eventID, board);
    // Unlike a single draw, this one cannot hit a taken place, because ReservePlaces passes over
    // those.
    if (!TryPlayLuckyDraw(eventID, drawCount))
        ShowFailure(eventID);
}

bool LuckyDrawMaster::TryPlayLuckyDraw(std::int32_t eventID, std::int32_t drawCount) const
{
    const EventTable* event = EventTable::Find(eventID);
    const EventLuckyDrawTable* row = event != nullptr ? EventLuckyDrawTable::Find(event->eventValue) : nullptr;
    std::shared_ptr<ItemInfo> price;
    std::string_view fault;
    if (event == nullptr)
        fault = "존재하지 않는 이벤트입니다";
    else if (row == nullptr)
        fault = "존재하지 않는 LuckyDraw 이벤트입니다";
    else if (!Design().TryBuildConsumeFirstItemInfo(row->consumeID, price))
        fault = "존재하지 않는 Consume ID입니다";
    if (!fault.empty()) {
        engine::Log::Error(fault);
        return false;
    }
    if (!User().GetCheckerItemEnough()->CheckHaveItemInfo(*price).isEnough) {
        ToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
        return false;
    }
    auto order = std::make_shared<CPlayLuckyDrawRequest>();
    order->EventID = eventID;
    order->DrawCount = drawCount;
    Master().ShotOrder(std::move(order), Network::NewResult<Listen::CPlayLuckyDrawResponse>(EOrderResponse::UNDEFINED));
    return true;
}

void LuckyDrawMaster::ShowFailure(std::int32_t eventID) const
{
    if (auto* lobby = Lobby<LuckyDrawLobby>())
        lobby->ResultLuckyDrawFailure(eventID);
}

// A refusal does not say which event it is about; the order does.
void LuckyDrawMaster::PlayLuckyDrawResponse(const Result<Listen::CPlayLuckyDrawResponse>& result)
{
    // The cast gives null if the ended order is of another type, and the ID in the answer is used
    // then.
    const auto* order = dynamic_cast<const CPlayLuckyDrawRequest*>(Master().EndedOrder());
    const std::int32_t eventID = order != nullptr ? order->EventID : result->EventID;
    if (result->ResponseCode == EOrderResponse::Success)
        return TakeResult(eventID, *result);
    if (result->ResponseCode == EOrderResponse::CONSUME_NOT_ENOUGH)
        ToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    else
        ToastRefusal(result->ResponseCode);
    ShowFailure(eventID);
}

void LuckyDrawMaster::TakeResult(std::int32_t eventID, const Listen::CPlayLuckyDrawResponse& result) const
{
    // Of the player's first draw, no notice may have come yet.
    UserWriter().UpdateEventLuckyDraw(
        {{eventID, {.eventID = eventID, .drawCount = result.GamePerDrawCount, .gameCount = result.GameCount}}});
    EventLuckyDrawLocalData board = Local().GetEventLuckyDrawLocalData(eventID);
    std::int32_t remainCount = result.RemainDrawCount;
    if (remainCount > 0) {
        // The board has ended before the draws have. The order goes first: its overlay is one that the popup can hide.
        ReservePlaces(board, remainCount);
        // These places still build on those of the ended board. If the next answer brings another
        // gameCount, TakeCounters drops them and begins the board anew.
        Local().RegisterEventLuckyDrawLocalData(eventID, board);
        // If the rest cannot be sent, the run ends here. The 0 makes the lobby's ShowAll fit the
        // board to the server's count, which TakeCounters has not done on this path.
        if (!TryPlayLuckyDraw(eventID, remainCount))
            remainCount = 0;
    } else {
        TakeCounters(board, result.GameCount, result.GamePerDrawCount);
        Local().RegisterEventLuckyDrawLocalData(eventID, board);
    }
    // ShowAll reads this count back from the user's data, so it has to be written before the lobby
    // is told.
    UserWriter().UpdateEventLuckyDrawRemainCount(eventID, remainCount);
    if (auto* lobby = Lobby<LuckyDrawLobby>())
        lobby->ResultLuckyDrawReward(eventID, result.RewardItemInfoList);
}

void LuckyDrawMaster::TryRewardEventGameProgress(std::int32_t pointID)
{
    auto order = std::make_shared<Network::OrderSend::CEventGameProgressRewardRequest>();
    order->PointID = pointID;
    ShotByPlayer(std::move(order));
}

void LuckyDrawMaster::EventGameProgressRewardResponse(const Result<Listen::CEventGameProgressRewardResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (auto* lobby = Lobby<LuckyDrawLobby>())
        lobby->ResultEventGameProgressReward(result->PointID, result->ResultItems);
}

}

/*
 * Carries presses on a lucky draw page to LuckyDrawMaster, which sends the orders, and turns the
 * answers it hands back into what the player sees. A single draw plays on its tile of the board,
 * while a longer run is listed in one popup. The stored DrawCountWhenRequest chooses between the
 * two, so it must be written before an answer or a failure is told. The windows that show rewards
 * get RefreshLuckyDrawUIAfterReward as their callback; a failure calls it directly.
 */
#include "features/events/luckydraw/LuckyDrawLobby.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/events/luckydraw/EventLuckyDrawUIModel.h"
#include "features/events/luckydraw/LuckyDrawMaster.h"
#include "features/events/luckydraw/UseMultipleItemParam.h"
#include "features/gacha/probability/ProbabilityLobby.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/PointTable.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/rewards/MultipleOpenResultUIModel.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/convert/ItemConvert.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

using EUIType = UIManager::EUIType;

namespace {

// Null, with a line in the log, without the event or its row.
const EventLuckyDrawTable* FindRow(std::int32_t eventID)
{
    // The row is keyed by the event's eventValue and not by eventID, so both tables have to be
    // asked.
    const EventTable* event = EventTable::Find(eventID);
    const EventLuckyDrawTable* row = event != nullptr ? EventLuckyDrawTable::Find(event->eventValue) : nullptr;
    if (row == nullptr)
        engine::Log::Error("이벤트 테이블을 찾을 수 없습니다");
    return row;
}

// The isLucky flag alone picks atlas, icon, name and colour. The rewards are listed either way, so
// a miss can show items too.
UI::OpenResultInfo EntryOf(const EventLuckyDrawTable& row, const CDrawResult& result)
{
    return {.AtlasTarget = result.isLucky ? std::optional(AtlasTarget::StackItemIcon) : std::nullopt,
            .IconName = result.isLucky ? row.luckyDrawSuccessIcon : row.luckyDrawFailIcon,
            .DisplayName = UI::Translated(result.isLucky ? row.luckyDrawSuccessName : row.luckyDrawFailName),
            .UseSpecialColor = result.isLucky,
            .ResultItemList = ItemConvert::BuildItemInfos(result.rewards)};
}

}

void LuckyDrawLobby::TryPlayLuckyDrawOnce(std::int32_t eventID, std::int32_t selectedIndex)
{
    Master<LuckyDrawMaster>().TryPlayLuckyDrawOnce(eventID, selectedIndex);
}

void LuckyDrawLobby::TryPlayLuckyDrawMultiple(std::int32_t eventID, std::int32_t drawCount)
{
    // The popup that asks for the count does not close on its use button, so a second press can
    // come while the lobby is busy; it is dropped here.
    if (!IsBusy())
        Master<LuckyDrawMaster>().TryPlayLuckyDrawMultiple(eventID, drawCount);
}

void LuckyDrawLobby::OnMultipleUseItemWhenLuckyDraw(std::int32_t eventID)
{
    const EventLuckyDrawTable* row = FindRow(eventID);
    std::shared_ptr<ItemInfo> price;
    if (IsBusy() || row == nullptr)
        return;
    if (!Design().TryBuildConsumeFirstItemInfo(row->consumeID, price))
        return engine::Log::Error("Consume Table을 찾을 수 없습니다.");
    const ItemPossession held = User().GetCheckerItemEnough()->CheckHaveItemInfo(*price);
    if (!held.isEnough)
        return Lobby().PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    // A price of 0 counts as 1, which keeps the division below valid. With 17 owned and a cost of
    // 5, 17 / 5 gives a maximum of 3; the outer max keeps the result at 1 or more, so it cannot
    // fall below MinimumCount.
    const std::int32_t costOfOne = std::max(price->Count(), 1);
    Lobby().OnUseMultipleItemUI({.MinimumCount = 1,
                                 .MaximumCount = std::max<std::int64_t>(held.owned / costOfOne, 1),
                                 .ItemOwnCount = held.owned,
                                 .DescImageName = row->luckyDrawIcon,
                                 .UseCountPerSelectedCount = costOfOne,
                                 .UseItemInfo = price,
                                 .OnUseItem = Lobby().Bind(&LuckyDrawLobby::TryPlayLuckyDrawMultiple, eventID)});
}

void LuckyDrawLobby::OnEventLuckyDrawProbabilityNoticeUI(std::int32_t eventID)
{
    if (const EventLuckyDrawTable* row = FindRow(eventID)) {
        auto source = std::make_shared<UI::Probability::EventLuckyDrawParam>();
        source->EventLuckyDraw = row;
        Lobby().Get<ProbabilityLobby>().ShowChances(std::move(source));
    }
}

void LuckyDrawLobby::TryRewardEventGameProgress(std::int32_t pointID)
{
    Master<LuckyDrawMaster>().TryRewardEventGameProgress(pointID);
}

// During a draw the notices are ahead of the board, which waits for the answer.
void LuckyDrawLobby::FitBoard(std::int32_t eventID)
{
    if (Master<LuckyDrawMaster>().IsDrawing())
        return;
    const auto counters = User().GetEventLuckyDrawList();
    const auto known = counters.find(eventID);
    Local().FitBoard(known != counters.end() ? known->second : UserEventLuckyDrawData{.eventID = eventID});
}

// Null when the hub is on another page or on the page of another event, so callers have to check.
std::shared_ptr<UI::EventLuckyDrawUIModel> LuckyDrawLobby::PageOf(std::int32_t eventID) const
{
    auto page = Lobby().Get<EventHubLobby>().FocusedPage<UI::EventLuckyDrawUIModel>();
    return page != nullptr && page->Event().EventID() == eventID ? page : nullptr;
}

// This is the count asked for when the run began, not the number of results in an answer.
// TakeResult leaves it alone when it sends the rest of a run: 10 draws with 1 left are still a
// long draw while that order is out.
bool LuckyDrawLobby::IsLongDraw(std::int32_t eventID) const
{
    return Local().GetEventLuckyDrawLocalData(eventID).DrawCountWhenRequest > 1;
}

void LuckyDrawLobby::ResultLuckyDrawReward(std::int32_t eventID, const std::vector<CDrawResult>& results)
{
    if (Lobby().CheckOpenModel(EUIType::UseMultipleItemPopupUI))
        Lobby().CloseUI(EUIType::UseMultipleItemPopupUI);
    const EventLuckyDrawTable* row = FindRow(eventID);
    if (IsLongDraw(eventID) && row != nullptr)
        ShowAll(*row, eventID, results);
    else
        Lobby().StartRoutine([&] { return ShowTile(eventID, results.empty() ? CDrawResult() : results.front()); });
}

// The reward is told when its tile has finished its show, or at once when the player has left that.
engine::Task<> LuckyDrawLobby::ShowTile(std::int32_t eventID, CDrawResult result)
{
    constexpr std::int32_t AboveEverything = 30'000;
    if (const auto page = PageOf(eventID)) {
        // Without an installed reaction the time is 0 and nothing is waited for. A show of 1
        // second at 0.25 seconds a frame waits for 4 frames.
        double seconds = page->ResponseReaction ? page->ResponseReaction(&result) : 0;
        // Lives only inside this if, so it is destroyed before the reward list opens.
        const auto block = Lobby().BlockTouches(AboveEverything);
        for (; seconds > 0 && PageOf(eventID) != nullptr; seconds -= engine::Time::Delta())
            co_await engine::NextFrame();
    }
    Lobby().ResultRewardList(result.rewards, Lobby().Bind(&LuckyDrawLobby::RefreshLuckyDrawUIAfterReward));
}

void LuckyDrawLobby::ShowAll(const EventLuckyDrawTable& row, std::int32_t eventID,
                             const std::vector<CDrawResult>& results)
{
    std::vector<UI::OpenResultInfo> entries;
    ItemConvert::ItemInfoList items;
    for (const CDrawResult& result : results) {
        // The reference points into entries and is used up before the next emplace_back, which may
        // move the elements.
        const UI::OpenResultInfo& entry = entries.emplace_back(EntryOf(row, result));
        items.insert(items.end(), entry.ResultItemList.begin(), entry.ResultItemList.end());
    }
    // Throws for an event without counters. LuckyDrawMaster writes the counters and the remaining
    // count before it calls the lobby, and that order must stay.
    const std::int32_t remainCount = User().GetEventLuckyDrawList().at(eventID).remainCount;
    Lobby().PopupMultipleItemResult(entries, ItemConvert::Merge(items), remainCount,
                                    Lobby().Bind(&LuckyDrawLobby::RefreshLuckyDrawUIAfterReward));
    // Above 0 the next order of the run is already out, and the board waits for its answer. At 0
    // the run is over, because it is finished or because its rest could not be sent.
    if (remainCount == 0)
        FitBoard(eventID);
}

void LuckyDrawLobby::ResultLuckyDrawFailure(std::int32_t eventID)
{
    if (IsLongDraw(eventID)) {
        if (Lobby().CheckOpenModel(EUIType::UseMultipleItemPopupUI))
            Lobby().CloseUI(EUIType::UseMultipleItemPopupUI);
        // What the draws before have given is shown, and can be closed.
        std::shared_ptr<UI::MultipleOpenResultUIModel> shown;
        // The empty lists go out only if a result popup is open or waiting, so a run that fails on
        // its first order opens none.
        if (Lobby().TryGetOpenOrWaitingModel(EUIType::MultipleOpenResultUI, shown))
            Lobby().PopupMultipleItemResult({}, {}, 0, {});
    } else if (const auto page = PageOf(eventID); page != nullptr && page->ResponseReaction) {
        page->ResponseReaction(nullptr);
    }
    FitBoard(eventID);
    RefreshLuckyDrawUIAfterReward();
}

void LuckyDrawLobby::ResultEventGameProgressReward(std::int32_t pointID, const PureItemList& rewards)
{
    const PointTable* point = nullptr;
    if (!Design().TryFindPoint(pointID, point))
        return engine::Log::Error(engine::Format("{0}에 대한 포인트 테이블을 찾을 수 없습니다", pointID));
    if (point->type != EPointType::EventGamePoint)
        return engine::Log::Error(
            engine::Format("{0} 해당 Response는 EventGamePoint 여야 합니다.", engine::EnumerationText(point->type)));
    // The answer names a point and no event, so the player's events are searched for a lucky draw
    // that earns it. The type is checked before eventValue is used as a key, since an event of
    // another type may hold a number that matches a lucky draw row by chance.
    const auto earnsThem = [pointID](const auto& event) {
        const EventTable* row = EventTable::Find(event.first);
        const EventLuckyDrawTable* draw = row != nullptr && row->eventType == EEventType::LuckyDraw
                                              ? EventLuckyDrawTable::Find(row->eventValue)
                                              : nullptr;
        return draw != nullptr && draw->pointID == pointID;
    };
    if (!std::ranges::any_of(User().GetEventList(), earnsThem))
        return engine::Log::Error(engine::Format("{0} 지원되지 않는 타입입니다.", pointID));
    Lobby().ResultRewardList(rewards, Lobby().Bind(&LuckyDrawLobby::RefreshLuckyDrawUIAfterReward));
}

void LuckyDrawLobby::RefreshLuckyDrawUIAfterReward()
{
    Lobby().Get<EventHubLobby>().Refresh(EEventType::LuckyDraw);
}

}

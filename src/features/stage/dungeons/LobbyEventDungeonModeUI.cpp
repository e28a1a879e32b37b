/*
 * Drives the list screen of the running event dungeons, from the wiring of its buttons to the
 * clocks that keep it current. InitOpenState does the one-time checks, draws everything through
 * RefereshView and then starts the waiting routines, which all take the token of this opening.
 * RefereshView is the common path for a redraw: a subscription reward, a reset and the end of a
 * season all lead to it. The data comes from the model, and each card gets its own copy of what
 * the cards share.
 */
#include "features/stage/dungeons/LobbyEventDungeonModeUI.h"

#include "engine/text/Format.h"
#include "features/stage/dungeons/EventDungeonParts.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

#include <set>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LobbyEventDungeonModeUI::WarningBubble, "Tarnwick.UI.LobbyEventDungeonModeUI+WarningBubble")
{
    ENGINE_MEMBERS(go, text);
}

ENGINE_DESCRIBE(LobbyEventDungeonModeUI, "Tarnwick.UI.LobbyEventDungeonModeUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnShop, m_btnSubscription, m_btnHelp, m_goShopRedDot, m_goCoinBuff, m_sliderCoin,
                   m_textCoin, m_textResetTime, m_textConsume, m_warningBubble, m_slotList);
}

using namespace EventDungeonParts;
using namespace EventDungeonRules;

void LobbyEventDungeonModeUI::Bind()
{
    On(m_btnClose->Clicked(), &LobbyEventDungeonModeUIModel::TryClose);
    On(m_btnShop->Clicked(), [this] { m_model->TryEnterSubUI(LobbySubUI::EventDungeonShop); });
    On(m_btnSubscription->Clicked(),
       [this] { m_model->TryShortCut(EShortCut::Subscription, UIManager::EUIType::NON); });
    On(m_btnHelp->Clicked(), [this] { m_model->TryHelpCenterOpen(EHelpCenter::EventDungeon); });
}

// The checks and registrations run once for each opening, while RefereshView may run many times
// afterwards, so work that must not repeat belongs here. The routines start last, after the first
// drawing.
void LobbyEventDungeonModeUI::InitOpenState()
{
    m_model->OnOpen();
    // Puts the view's redraw into the model, where this callback has no default, so that a reward
    // from the subscription updates the buffed coin limit on the screen.
    m_model->OnResultSubscriptionReward = [this] { RefereshView(); };
    CheckAfterResetTime();
    CheckEventDungeonShop();
    RegisterUnlockDungeon();
    RegisterExperience();
    RefereshView();
    StartRoutine([this] { return UpdateResetTimeAsync(OpeningToken()); });
    StartRoutine([this] {
        return CallAtResets(
            [this] {
                m_model->NoticeAfterResetTime();
                RefereshView();
            },
            OpeningToken());
    });
    // Only the first mode that ends takes itself off the list.
    StartRoutine([this] {
        // The end is worked out once, when the routine starts. The added second puts the redraw
        // past the end, so that RunningSeasons no longer counts that season; for an end at
        // 10:00:00 the list is rebuilt after 10:00:01.
        return CallWhenPast(EarliestEnd(RunningSeasons()).AddSeconds(1), [this] { RefereshView(); }, OpeningToken());
    });
    StartRoutine([this] { return UpdateWarningBalloonAsync(OpeningToken()); });
}

void LobbyEventDungeonModeUI::CheckAfterResetTime() const
{
    // Covers a day that changed between the login and this opening. Resets that come while the
    // screen is open are left to CallAtResets.
    if (!DateTimeHelper::CheckSameDay(m_model->loginCookie.LoginTime))
        m_model->NoticeAfterResetTime();
}

void LobbyEventDungeonModeUI::CheckEventDungeonShop() const
{
    // The dot shows until the shop has been opened in the current month. The shop stores the time
    // when it opens, and this reads it back; RefereshView does not check it again.
    SetShown(m_goShopRedDot, !DateTimeHelper::CheckSameMonthFromResetHour(m_model->GetEventDungeonShopResetPrevTime()));
}

// A mode's first season decides, whether it runs or not.
void LobbyEventDungeonModeUI::RegisterUnlockDungeon() const
{
    std::set<std::int32_t> seen;
    for (const auto seasons : EventDungeonModeTable::FindGroupAll()) {
        for (const EventDungeonModeTable* season : seasons) {
            // The insert comes before the condition, so an ID is used up even if its first season
            // fails. If two seasons have ID 7 and only the second one's condition is met, nothing
            // is registered for 7.
            if (seen.insert(season->ID).second &&
                m_model->CheckSatisfyCondition(season->conditionType, season->conditionValue))
                m_model->RegisterUnlockEventDungeon(season->ID);
        }
    }
}

void LobbyEventDungeonModeUI::RegisterExperience() const
{
    // The guide points at the coin slider, and only for a player who has unlocked the event
    // dungeons. ReleaseModel takes the registration back.
    if (m_model->CheckContentsUnlock(EContentsType::EventDungeon))
        m_model->RegisterItemExperienceCellGuide(EItemExperienceGuide::EventCoin, GuideCellAt(m_sliderCoin->Object()));
}

void LobbyEventDungeonModeUI::RefereshView()
{
    m_model->SwitchingLobbySide(ELobbySideSwitchingType::TopOn);
    UpdateCoin();
    UpdateConsume();
    UpdateEventDungeonSlotList();
}

void LobbyEventDungeonModeUI::UpdateCoin() const
{
    // The limit depends on the entry buffs, and the same result decides the buff mark, the
    // slider's range and the colour of the text, so the three agree. With 1200 coins of 3000 the
    // label reads 1,200 / 3,000, with the 3,000 in green when buffed.
    const CoinLimit limit = DailyCoinLimit(m_model->entryBuffState);
    const std::int32_t harvest = TodayHarvest(m_model->userEventDungeonModeData);
    SetShown(m_goCoinBuff, limit.isBuffed);
    m_sliderCoin->SetRange(0, static_cast<float>(limit.amount));
    m_sliderCoin->SetValue(static_cast<float>(harvest));
    m_textCoin->SetText(engine::Format(limit.isBuffed ? "{0:N0} / <color=#00A421>{1:N0}</color>" : "{0:N0} / {1:N0}",
                                       harvest, limit.amount));
}

void LobbyEventDungeonModeUI::UpdateConsume() const
{
    m_textConsume->SetText(engine::Format("{0:N0}", m_model->userEventDungeonModeData.coinAmount));
}

void LobbyEventDungeonModeUI::UpdateEventDungeonSlotList()
{
    const auto scroll = [this](std::int32_t index) {
        StartRoutine([&] { return SmoothScrollToCenter(index, OpeningToken()); });
    };
    std::vector<EventDungeonSlotUIModel> slots;
    // The size before each push is the card's index, so the cards count 0, 1, 2 without gaps,
    // whatever their mode IDs are. The braces fill the fields in order of declaration, with the
    // shared base first; a new field in the slot model must keep to that order.
    for (const EventDungeonModeTable* season : RunningSeasons())
        slots.push_back({*m_model, static_cast<std::int32_t>(slots.size()), season->ID, scroll});
    m_slotList->UpdateModel(std::move(slots));
    // Each redraw goes back to the first card, also one that a reset or a reward sets off while
    // the player is scrolling.
    m_slotList->View().ScrollTo(0);
}

engine::Task<> LobbyEventDungeonModeUI::SmoothScrollToCenter(std::int32_t index, engine::CancellationToken token)
{
    constexpr float ScrollSeconds = 0.15f;
    co_await engine::NextFrame(token);
    // The two halves bring the middle of the card to the middle of the view.
    m_slotList->View().SmoothScrollTo(index, ScrollSeconds, {.viewport = 0.5f, .point = 0.5f});
}

engine::Task<> LobbyEventDungeonModeUI::UpdateResetTimeAsync(engine::CancellationToken token)
{
    const auto show = [this](engine::TimeSpan left) { m_textResetTime->SetText(TimeLeftText(left)); };
    // The next reset is looked up anew for each round, so when one countdown ends the label goes
    // on with the following reset.
    for (;;)
        co_await CountDown(DateTimeHelper::NextResetTime(), show, token);
}

engine::Task<> LobbyEventDungeonModeUI::UpdateWarningBalloonAsync(engine::CancellationToken token)
{
    const auto warningTime =
        engine::TimeSpan::FromHours(Design().GetGlobalRuleValue(EGlobalRuleID::EVENTDUNGEON_SHOP_RESET_WARNING_HOUR));
    const auto show = [this, warningTime](engine::TimeSpan left) {
        // The bubble shows only when strictly less than the warning time is left. With a rule of
        // 48 hours it is hidden at exactly 48:00:00 and shows from just below that. After the
        // monthly reset the next round starts with a far larger remainder, which hides it again.
        m_warningBubble.SetActive(left < warningTime);
        if (left < warningTime)
            m_warningBubble.SetText(TimeLeftText(left));
    };
    for (;;)
        co_await CountDown(DateTimeHelper::NextMonthlyResetTime(), show, token);
}

}

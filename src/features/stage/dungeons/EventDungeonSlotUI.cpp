/*
 * Draws one event dungeon as a card and answers its three buttons. UpdateViews takes a new model,
 * cancels the earlier countdown and redraws lock, highlight, keys and buttons. Without a running
 * season the card hides itself. A held key gives plain entry; otherwise the ad's ready time
 * decides between a countdown, the ad button and no entry. The click handlers check season and
 * lock again and hand the actual entry to the select popup.
 */
#include "features/stage/dungeons/EventDungeonSlotUI.h"

#include "features/stage/dungeons/EventDungeonParts.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/records/UserStages.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventDungeonSlotUI::FocusGroup, "Tarnwick.UI.EventDungeonSlotUI+FocusGroup")
{
    ENGINE_MEMBERS(goBorder, goNew);
}

ENGINE_DESCRIBE(EventDungeonSlotUI, "Tarnwick.UI.EventDungeonSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_btnHelp, m_textName, m_imgThumbnail, m_goLock, m_goDimmed, m_textCondition, m_focusGroup);
    ENGINE_MEMBERS(m_imgKey, m_textKey, m_textAdsCount, m_btnEnter, m_goEnterRedDot, m_btnEnterAds, m_textEnterAds,
                   m_goAdsRedDot);
}

ENGINE_DESCRIBE(EventDungeonSlotUIList, "Tarnwick.UI.EventDungeonSlotUIList")
{
    record.Base<ListAdapter>();
}

using namespace EventDungeonParts;
using namespace EventDungeonRules;

void EventDungeonSlotUI::FocusGroup::SetActive(bool on) const
{
    SetShown(goBorder, on);
    SetShown(goNew, on);
}

void EventDungeonSlotUI::OnCreated()
{
    // Subscribed once, when the slot is created. The handlers read m_model at the time of the
    // click, so a slot that gets another model needs no new subscriptions.
    m_clicks.push_back(m_btnHelp->Clicked().Subscribe([this] { OnHelp(); }));
    m_clicks.push_back(m_btnEnter->Clicked().Subscribe([this] { OnEnter(); }));
    m_clicks.push_back(m_btnEnterAds->Clicked().Subscribe([this] { OnEnterAds(); }));
}

// More than a lookup: if the season is over, the card is switched off on the spot. Callers must
// return on null.
const EventDungeonModeTable* EventDungeonSlotUI::SeasonOrHide()
{
    const EventDungeonModeTable* season = m_model.GetValidEventDungeonModeTable();
    if (season == nullptr)
        SetOff();
    return season;
}

bool EventDungeonSlotUI::IsUnlocked(const EventDungeonModeTable& season) const
{
    return m_model.CheckSatisfyCondition(season.conditionType, season.conditionValue);
}

UserEventDungeonAdsData EventDungeonSlotUI::Ads() const
{
    return AdsOf(m_model.eventDungeonModeID, m_model.userEventDungeonAdsDatas);
}

// Compares the count alone: with a maximum of 3, two views today still allow one and three do not.
// The waiting time is a separate question, answered by AdReadyTime.
bool EventDungeonSlotUI::CanTryAds(const EventDungeonModeTable& season) const
{
    return Ads().GetTodayViewCount() < season.adMaxCount;
}

std::optional<KeyState> EventDungeonSlotUI::Keys() const
{
    return FindKeyState(m_model.eventDungeonModeID, *m_model.userItemKeyData);
}

std::optional<engine::DateTime> EventDungeonSlotUI::AdReadyTime(const EventDungeonModeTable& season) const
{
    // A cool time of -1 is reported as wrong data and gives no time. ShowButtons then leaves the
    // buttons as they are, and OnEnterAds does nothing.
    if (season.adCoolTime != -1)
        return EventDungeonRules::AdReadyTime(season, Ads());
    ReportWrong(std::to_string(season.adCoolTime));
    return std::nullopt;
}

void EventDungeonSlotUI::UpdateViews(const EventDungeonSlotUIModel& model)
{
    m_model = model;
    // Ends a countdown that was started for the previous model. Otherwise it would go on writing
    // its time over the new card.
    m_adsToken.Replace();
    // Comes before the season check because an earlier model may have switched this slot off, and
    // SeasonOrHide may do so again.
    Object().SetActive(true);
    const EventDungeonModeTable* season = SeasonOrHide();
    if (season == nullptr)
        return;

    const DungeonTable* dungeon = FindDungeon(season->ID);
    m_textName->SetText(dungeon != nullptr ? Translated(dungeon->stageName) : "");
    SetIcon(m_imgThumbnail, AtlasTarget::OutGameEventDungeonMode, season->dungeonModeImageName);
    // Must come before ShowButtons: the red dots there depend on whether m_goLock is active.
    ShowLock(*season);
    ShowHighlight(*season);
    // Without a key state the key texts and the buttons keep what they showed before.
    if (const std::optional<KeyState> keys = Keys()) {
        ShowKeys(*season, *keys);
        ShowButtons(*season, *keys);
    }
}

void EventDungeonSlotUI::ShowLock(const EventDungeonModeTable& season) const
{
    const bool isLocked = !IsUnlocked(season);
    SetShown(m_goDimmed, isLocked);
    SetShown(m_goLock, isLocked);
    if (isLocked)
        m_textCondition->SetText(
            StringConvert::BuildEventDungeonConditionText(season.conditionType, season.conditionValue));
}

void EventDungeonSlotUI::ShowKeys(const EventDungeonModeTable& season, const KeyState& keys) const
{
    SetIcon(m_imgKey, AtlasTarget::CurrencyIcon, keys.key->icon);
    m_textKey->SetText(KeysText(keys));
    m_textAdsCount->SetText(AdsLeftText(season, Ads()));
}

void EventDungeonSlotUI::ShowHighlight(const EventDungeonModeTable& season) const
{
    const DungeonScheduleData schedule = DungeonScheduleData::New(season);
    const engine::DateTime seen = m_model.GetHighlightViewTime(season.ID);
    // The highlight is due when the last view lies outside this season. For a season from the 1st
    // to the 10th, a view on the 3rd keeps it off, while one from before the 1st lets it appear.
    const bool isNew = season.newHighlight && (seen < schedule.openTime || seen > schedule.closeTime);
    m_focusGroup.SetActive(isNew);
    if (!isNew)
        return;
    // Being drawn already counts as seen. The mark stays on until the next UpdateViews, which then
    // finds a view time within the season.
    m_model.RegisterHighlightViewTime(season.ID, DateTimeHelper::Now());
    // Brings the new dungeon into sight; model.index is its place in the list.
    m_model.SmoothScrollToCenter(m_model.index);
}

// The order matters: a held key wins over the ad, so the ad's waiting time is not even asked for
// while there is one.
void EventDungeonSlotUI::ShowButtons(const EventDungeonModeTable& season, const KeyState& keys)
{
    if (keys.held >= 1)
        return ProcessEnableOnlyEnter();
    const std::optional<engine::DateTime> readyTime = AdReadyTime(season);
    if (!readyTime)
        return;
    // canTryAds is evaluated here, at the start of the countdown, and passed along as a value. A
    // time equal to now still counts as waiting.
    if (*readyTime >= DateTimeHelper::Now())
        StartRoutine([&] { return CountDownAds(*readyTime, CanTryAds(season), m_adsToken.Token()); });
    else if (CanTryAds(season))
        ProcessEanbleOnlyAds(*readyTime);
    else
        ProcessAllDisableEnter();
}

// Afterwards the card offers plain entry, and the popup behind it the ad.
engine::Task<> EventDungeonSlotUI::CountDownAds(engine::DateTime readyTime, bool canTryAds,
                                                engine::CancellationToken token)
{
    // The callback ignores the time it is given, because ProcessEanbleOnlyAds works out the time
    // left from readyTime itself.
    co_await CountDown(readyTime, [this, readyTime](engine::TimeSpan) { ProcessEanbleOnlyAds(readyTime); }, token);
    ShowEnterButton(canTryAds);
}

void EventDungeonSlotUI::ShowEnterButton(bool isEnabled) const
{
    SetShown(m_btnEnterAds, false);
    SetShown(m_btnEnter, true);
    // A locked card shows no red dot, even if a key or an ad would allow entry.
    SetShown(m_goEnterRedDot, isEnabled && !m_goLock->IsActive());
    m_btnEnter->SetMode(isEnabled ? EUIDisplayState::Normal : EUIDisplayState::Disable);
}

void EventDungeonSlotUI::ProcessEanbleOnlyAds(engine::DateTime readyTime) const
{
    const engine::TimeSpan left = readyTime - DateTimeHelper::Now();
    // The time left must be below zero. At exactly zero the button still shows the waiting text,
    // which agrees with OnEnterAds, where now must be later than readyTime.
    const bool isReady = left < engine::TimeSpan();
    SetShown(m_btnEnter, false);
    SetShown(m_btnEnterAds, true);
    SetShown(m_goAdsRedDot, isReady && !m_goLock->IsActive());
    m_textEnterAds->SetText(isReady ? Translated("[UI_EVENTMODEDUNGEON_CHALLENGE_TEXT]") : TimeLeftText(left));
    m_btnEnterAds->SetMode(isReady ? EUIDisplayState::Normal : EUIDisplayState::Disable);
}

void EventDungeonSlotUI::OnHelp()
{
    const EventDungeonModeTable* season = SeasonOrHide();
    const DungeonTable* dungeon = season != nullptr ? FindDungeon(season->ID) : nullptr;
    // A press without a season or a dungeon does nothing. A dungeon of an unknown kind does
    // nothing either, but KindOf leaves a report.
    if (const Kind* kind = dungeon != nullptr ? KindOf(*dungeon) : nullptr)
        CallIfSet(m_model.TryHelpCenterOpen, kind->help);
}

void EventDungeonSlotUI::OnEnter()
{
    const EventDungeonModeTable* season = SeasonOrHide();
    // The card may have been drawn some time ago, so season and lock are checked again. A press on
    // a locked card has no effect.
    if (season == nullptr || !IsUnlocked(*season))
        return;
    const std::optional<KeyState> keys = Keys();
    if (!keys)
        return;
    // Either way in is enough: with no key but one ad left, the popup opens and offers the ad.
    // With neither, the player is told that the day's entries are used up.
    if (keys->IsEnough() || CanTryAds(*season))
        CallIfSet(m_model.OpenEventDungeonModeSelect, season->ID);
    else
        CallIfSet(m_model.PopupToast, Translated("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]"));
}

void EventDungeonSlotUI::OnEnterAds()
{
    const EventDungeonModeTable* season = SeasonOrHide();
    if (season == nullptr || !IsUnlocked(*season))
        return;
    const std::optional<engine::DateTime> readyTime = AdReadyTime(*season);
    if (!readyTime)
        return;
    // Opens the same popup as plain entry; the ad itself is not started here. Before the ready
    // time a toast tells the player to wait.
    if (DateTimeHelper::Now() > *readyTime)
        CallIfSet(m_model.OpenEventDungeonModeSelect, season->ID);
    else
        CallIfSet(m_model.PopupToast, Translated("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]"));
}

}

/*
 * Shows the calendar of daily rewards and keeps it in step with the player's attendance record.
 * Opening fills the board from the design tables and the model's copy of the record, and only then
 * asks for today's claim. The answer comes back through the model's RefreshReward, which redraws
 * the states, plays the stamp and ends with the reward display. Which day counts as today's is
 * worked out in FocusStep alone, so the slot states and the ad's rewards agree. A countdown runs
 * beside this and claims again at the daily reset.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/attendance/AttendanceRewardSlotUI.h"
#include "features/attendance/DailyAttendanceUIModel.h"
#include "gamedesign/tables/AttendanceGroupTable.h"
#include "gamedesign/tables/AttendanceGroupTableExtension.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "kit/core/AuthoredDictionary.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/AdsButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "screens/widgets/items/ItemSlotRow.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using namespace Script::GameDesign::Data;

// Without a record the model holds a default one, so the view needs no test for a missing record.
// It is a copy: a later change shows only after another Read.
void DailyAttendanceUIModel::Read(const IUserHandler& player)
{
    DailyAttendanceData = player.User()->GetDailyAttendance().value_or(UserAttendanceData());
}

// The board of daily rewards. It claims the one of today by itself, stamps its day, and offers it once more for an ad.
class DailyAttendanceUI : public ScreenView<DailyAttendanceUIModel>
{
    using AttendanceRewardSlotDictionary =
        CorvexSDK::AuthoredDictionary<std::int32_t, engine::Ref<AttendanceRewardSlotUI>>;
    using EReceiveState = AttendanceRewardSlotUI::EReceiveState;
    using DayRows = CorvexSDK::RowList<AttendanceGroupTable>;

private:
    ENGINE_DESCRIBES_PRIVATE(DailyAttendanceUI);

    void Bind() override
    {
        for (const auto& button : btnCloseList)
            On(button->Clicked(), &DailyAttendanceUIModel::TryClose);
        On(btnAds.btn->Clicked(), &DailyAttendanceUIModel::TryAttendanceRewardByAds);
        for (const auto& [step, slot] : attendanceRewardSlots)
            slot->SetMethod(ItemClicksOf(*this, m_model));
        for (const auto& slot : adsRewards)
            slot->SetMethod(ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        // Without the calendar nothing further is set up: no days, no countdown and no claim.
        if (!Design().TryFindAttendanceTable(AttendanceLobby::DailyID, m_calendar))
            return engine::Log::Error(
                engine::Format("{0}에 대한 {1}을 찾을 수 없습니다.", AttendanceLobby::DailyID, "AttendanceTable"));
        m_days = AttendanceGroupTable::FindGroup(m_calendar->attendanceGroupID);
        // Installed before the claim below, since its answer is delivered through this function.
        m_model->RefreshReward = [this](std::function<void()> showRewards) { RefreshReward(std::move(showRewards)); };
        m_model->OnRunExperienceContents();
        m_model->OnRunContentsJoin();
        textTitle->SetText(Translated(m_calendar->name));
        for (const auto& [step, slot] : attendanceRewardSlots)
            slot->Init(step);
        for (const AttendanceGroupTable* day : m_days)
            ShowDay(*day);
        ShowReceiveStates();
        ShowAdsRewards();
        UpdateAdsButton(AttendanceLobby::IsFinished(*m_calendar, m_model->DailyAttendanceData));
        StartRoutine([this] { return UpdateTimeText(OpeningToken()); });
        // The local share keeps the model alive through both calls, even if the first should lead
        // to this view giving up m_model.
        const std::shared_ptr<DailyAttendanceUIModel> model = m_model;
        model->ClaimToday();
        model->OnContentsJoin();
    }

    void ReleaseModel() override
    {
        // RefreshReward hands a slot a handler that captures this view. Empty ones are set here so
        // that it is not left behind when the model goes.
        for (const auto& [step, slot] : attendanceRewardSlots)
            slot->SubscribeEvent({});
    }

    engine::Task<> UpdateTimeText(engine::CancellationToken token)
    {
        const auto show = [this](engine::TimeSpan left) {
            textTime->SetText(StringConvert::SafeStringFormat(Translated("[UI_ATTENDANCE_DAILYRESET_TIME_TEXT]"),
                                                              StringConvert::BuildTimeText(left)));
        };
        // Each round waits for the next daily reset, then claims for the new day. The loop has no
        // exit of its own and relies on the token of this opening, which it hands to the
        // countdown.
        for (;;) {
            co_await CountDown(DateTimeHelper::NextResetTime(), show, token);
            m_model->ClaimToday();
        }
    }

    EAttendanceState StateToday() const { return AttendanceLobby::StateToday(m_model->DailyAttendanceData); }

    // The day whose reward is that of today. Beyond the last one when there is none any more.
    std::int32_t FocusStep() const
    {
        // With a calendar of days 1 to 7: day 3 taken today gives 3, day 3 taken yesterday gives
        // 4. After day 7, a calendar that begins again gives 1 and a finished one gives 8, which
        // puts all days below the focus.
        const UserAttendanceData& record = m_model->DailyAttendanceData;
        if (StateToday() != EAttendanceState::NotYetAttended)
            return record.step;
        const std::int32_t last = m_days.empty() ? 0 : AttendanceGroupTableExtension::GetMaxStep(m_days);
        if (record.step < last)
            return record.step + 1;
        // The test for days comes first because m_calendar may be null when there are none.
        const bool beginsAnew = !m_days.empty() && !AttendanceLobby::IsFinished(*m_calendar, record);
        return beginsAnew ? AttendanceGroupTableExtension::GetMinStep(m_days) : last + 1;
    }

    static std::vector<std::shared_ptr<ItemInfo>> RewardsOf(const AttendanceGroupTable& day)
    {
        std::vector<std::shared_ptr<ItemInfo>> items;
        // Only the first row of each reward group is used, and a reward without a row or an item
        // is left out. The error is logged only if nothing at all remains.
        for (const RewardTable* reward : RewardTable::FindGroup(day.rewardID)) {
            const auto group = RewardGroupTable::FindGroup(reward->rewardGroupID);
            std::shared_ptr<ItemInfo> item;
            if (!group.empty() && Design().TryBuildItemInfo(*group.front(), item))
                items.push_back(std::move(item));
        }
        if (items.empty())
            engine::Log::Error(engine::Format("{0}에 대한 테이블을 찾을 수 없습니다.", day.rewardID));
        return items;
    }

    void ShowDay(const AttendanceGroupTable& day) const
    {
        // A day of the table without a slot on the screen is logged and skipped, so the other days
        // still show.
        if (const auto slot = attendanceRewardSlots.find(day.step); slot != attendanceRewardSlots.end())
            slot->second->UpdateView(RewardsOf(day));
        else
            engine::Log::Error(engine::Format("{0}번째 스텝에 대한 슬롯 오류 발생", day.step));
    }

    void ShowReceiveStates() const
    {
        const std::int32_t focus = FocusStep();
        const bool isReceived = StateToday() != EAttendanceState::NotYetAttended;
        // If today's day is 4 and still unclaimed, days 1 to 3 are Received and those from 4 on
        // are NotYet. Once it is claimed, day 4 becomes TodayReceive, and it stays so after the
        // ad.
        for (const auto& [step, slot] : attendanceRewardSlots)
            slot->DisplayReceiveState(step < focus                  ? EReceiveState::Received
                                      : step == focus && isReceived ? EReceiveState::TodayReceive
                                                                    : EReceiveState::NotYet);
    }

    // What the ad pays.
    void ShowAdsRewards() const
    {
        // The ad repeats the reward of the focus day. When the focus lies beyond the last day no
        // row matches, and the slots keep what they show.
        const std::int32_t focus = FocusStep();
        for (const AttendanceGroupTable* day : m_days) {
            if (day->step == focus)
                ShowItems(adsRewards, RewardsOf(*day));
        }
    }

    // A record of an earlier day stands for a claim that was refused: the button then asks for that again. A finished
    // calendar offers no ad, except right after its last reward.
    void UpdateAdsButton(bool isFinished) const
    {
        const UserAttendanceData& record = m_model->DailyAttendanceData;
        // After today's claim the button is usable and has its balloon. Once the ad is used up,
        // the button stays visible but disabled, and the balloon goes.
        const bool isLeft = StateToday() != EAttendanceState::Ads;
        const EUIDisplayState look = isLeft ? EUIDisplayState::Normal : EUIDisplayState::Disable;
        // The record's own state is asked here, not that of today, so a record of an earlier day
        // still shows the button.
        SetShown(btnAds.btn, !isFinished && record.attendanceState() != EAttendanceState::NotYetAttended);
        SetShown(adsRewardBalloon, !isFinished && isLeft);
        btnAds.btn->SetMode(look);
        btnAds.imageHolder->SetMode(look);
    }

    void RefreshReward(std::function<void()> showRewards)
    {
        // One function, because it runs either at once or after the stamp. The ad button and its
        // rewards change only then, and showRewards comes last.
        const auto complete = [this, showRewards = std::move(showRewards)] {
            UpdateAdsButton(false);
            ShowAdsRewards();
            showRewards();
        };
        ShowReceiveStates();
        const auto today = attendanceRewardSlots.find(m_model->DailyAttendanceData.step);
        // Only the plain claim of the day is stamped. After an ad, or for a step without a slot,
        // there is no stamp to wait for, so the rewards must be shown at once.
        if (StateToday() != EAttendanceState::Attended || today == attendanceRewardSlots.end())
            return complete();
        // Subscribed before the stamp starts, so that its end cannot come while there is no
        // handler.
        today->second->SubscribeEvent(complete);
        today->second->PlayStamp();
    }

    engine::Ref<engine::Label> textTitle;
    engine::Ref<engine::Label> textTime;
    std::vector<engine::Ref<OxButton>> btnCloseList;
    AttendanceRewardSlotDictionary attendanceRewardSlots; // by the day
    AdsButton btnAds;
    std::vector<engine::Ref<ItemSlotUI>> adsRewards;
    engine::Ref<engine::SceneObject> adsRewardBalloon;

    const AttendanceTable* m_calendar = nullptr;
    DayRows m_days;
};
ENGINE_RECORD(DailyAttendanceUI);

ENGINE_DESCRIBE(DailyAttendanceUI, "Tarnwick.UI.DailyAttendanceUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(textTitle, textTime, btnCloseList, attendanceRewardSlots, btnAds, adsRewards, adsRewardBalloon);
}

}

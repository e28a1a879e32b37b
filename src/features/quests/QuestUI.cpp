#include "engine/scene/ComponentRegister.h"
#include "features/quests/QuestScreen.h"
#include "features/quests/QuestUIModel.h"
#include "gamedesign/tables/PointStepTable.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserHandler.h"

#include <utility>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void QuestUIModel::Read(const IUserHandler& player)
{
    QuestScreenModelBase::Read(player);
    const auto& user = player.User();
    CheckAnyDailyQuestRewardable = std::bind_front(&IUserCacheReader::CheckAnyDailyQuestRewardable, user);
    CheckAnyWeeklyQuestRewardable = std::bind_front(&IUserCacheReader::CheckAnyWeeklyQuestRewardable, user);
    CheckAnyAchievementRewardable = std::bind_front(&IUserCacheReader::CheckAnyAchievementRewardable, user);
}

namespace {

// The bar's picture has its first mark near its beginning, and its last just before its end.
float QuestBarShare(const PointTrackUI::Steps& steps, std::int32_t points)
{
    const std::int32_t first = steps.front()->needPoint;
    const auto place = [](std::int64_t value) { return static_cast<float>(value + value / 20 - 7); };
    const float value = points > first ? place(points)
                        : first > 0    ? place(first) * static_cast<float>(points) / static_cast<float>(first)
                                       : 0;
    return std::clamp(value / static_cast<float>(std::max(steps.back()->needPoint, 1)), 0.0f, 1.0f);
}

}

// The player's quests on three tabs. Those of the day and of the week also earn points for chests.
class QuestUI : public QuestScreenView<QuestUIModel>
{
public:
    ENGINE_NESTED_ENUM(ETapType, std::int32_t, "Tarnwick.UI.QuestUI+ETapType", None, Daily, Weekly, Achievement);

    struct TapButton
    {
        engine::Ref<OxButton> btn;
        engine::Ref<engine::SceneObject> redDot;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(QuestUI);

    void Bind() override
    {
        QuestScreenView::Bind();
        On(m_btnDimmed->Clicked(), &QuestUIModel::TryClose);
        On(m_tapDaily.btn->Clicked(), [this] { SetTab(ETapType::Daily); });
        On(m_tapWeekly.btn->Clicked(), [this] { SetTab(ETapType::Weekly); });
        On(m_tapAchievement.btn->Clicked(), [this] { SetTab(ETapType::Achievement); });
    }

    void InitClear() override
    {
        QuestScreenView::InitClear();
        m_time.Replace();
        m_nowTab = ETapType::None;
    }

    void InitOpenState() override
    {
        QuestScreenView::InitOpenState();
        m_model->OnRunExperienceContents(EContentsType::Quest);
        SetTab(ETapType::Daily);
    }

    void ReleaseModel() override
    {
        QuestScreenView::ReleaseModel();
        m_time.Replace();
    }

    void SetTab(ETapType tab)
    {
        if (std::exchange(m_nowTab, tab) == tab)
            return;
        for (const auto& [button, type] : {std::pair(&m_tapDaily, ETapType::Daily),
                                           {&m_tapWeekly, ETapType::Weekly},
                                           {&m_tapAchievement, ETapType::Achievement}})
            button->btn->SetMode(type == tab ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        m_pointTrack->Clear();
        SetShown(m_rewardView, tab != ETapType::Achievement);
        UpdateView();

        m_time.Replace();
        m_model->UnRegisterItemExperienceCellGuide(EItemExperienceGuide::QuestProgress);
        if (tab == ETapType::Achievement)
            return;
        RegisterPointIcon();
        StartRoutine([this, tab] {
            return UpdateRemainTime(tab == ETapType::Weekly, [this] { UpdateView(); }, m_time.Token());
        });
    }

    void UpdateView() override
    {
        m_questSlotUIList->UpdateModel(GetUserEachQuestDatas());
        if (m_nowTab == ETapType::Daily)
            m_pointTrack->UpdateView(EPointType::DailyQuest, GetProgress(EPointType::DailyQuest), QuestBarShare);
        else if (m_nowTab == ETapType::Weekly)
            m_pointTrack->UpdateView(EPointType::WeeklyQuest, GetProgress(EPointType::WeeklyQuest), QuestBarShare);
        SetShown(m_tapDaily.redDot, m_model->CheckAnyDailyQuestRewardable());
        SetShown(m_tapWeekly.redDot, m_model->CheckAnyWeeklyQuestRewardable());
        SetShown(m_tapAchievement.redDot, m_model->CheckAnyAchievementRewardable());
    }

    std::vector<UserEachQuestData> GetUserEachQuestDatas() const
    {
        const UserQuestState& state = *m_model->userQeustState;
        if (m_nowTab == ETapType::Achievement)
            return QuestsOf(EQuestType::Achievement, state.achivement.eachList, true);
        const bool isWeekly = m_nowTab == ETapType::Weekly;
        const UserRepeatQuestData& quests = isWeekly ? state.weeklyQuest : state.dailyQuest;
        return QuestsOf(isWeekly ? EQuestType::Weekly : EQuestType::Daily, quests.eachList, IsOfNow(quests.setTime));
    }

    PointProgress GetProgress(EPointType type) const
    {
        const PointTable* point = nullptr;
        if (!Design().TryFindPoint(type, point))
            return {};
        const auto held = m_model->userPointState->find(point->ID);
        if (held == m_model->userPointState->end() || !IsOfNow(held->second->UpdateTime))
            return {};
        return {held->second->NowValue, held->second->RewardedStep};
    }

    bool IsOfNow(engine::DateTime time) const
    {
        return m_nowTab == ETapType::Weekly ? DateTimeHelper::CheckSameWeekFromResetHour(time)
                                            : DateTimeHelper::CheckSameDayFromResetHour(time);
    }

    EQuestType Track() const override
    {
        return m_nowTab == ETapType::Weekly ? EQuestType::WeeklyProgress : EQuestType::DailyProgress;
    }

    engine::Ref<OxButton> m_btnDimmed;
    TapButton m_tapDaily;
    TapButton m_tapWeekly;
    TapButton m_tapAchievement;
    engine::Ref<engine::SceneObject> m_rewardView; // the points, and the time that is left

    ETapType m_nowTab = ETapType::None;
    engine::CancellationSource m_time;
};
ENGINE_RECORD(QuestUI);
ENGINE_RECORD(QuestUI::TapButton);

ENGINE_DESCRIBE(QuestUI::TapButton, "Tarnwick.UI.QuestUI+TapButton")
{
    ENGINE_MEMBERS(btn, redDot);
}

ENGINE_DESCRIBE(QuestUI, "Tarnwick.UI.QuestUI")
{
    record.Base<QuestScreen>();
    ENGINE_MEMBERS(m_btnDimmed, m_tapDaily, m_tapWeekly, m_tapAchievement, m_rewardView);
}

}

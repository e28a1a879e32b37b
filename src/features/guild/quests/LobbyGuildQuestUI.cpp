/*
 * Shows the guild's daily quests and a bar of the points its members have earned this week. The
 * model's Read takes the guild's points next to what the base model reads; the view then joins the
 * shared points with the player's own claimed steps. Opening the screen draws it once and starts a
 * routine that can draw it again through UpdateView.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/guild/quests/LobbyGuildQuestUIModel.h"
#include "features/quests/QuestScreen.h"
#include "gamedesign/tables/PointStepTable.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void LobbyGuildQuestUIModel::Read(const IUserHandler& player)
{
    QuestScreenModelBase::Read(player);
    userGuildPointState = player.User()->GetGuildPointInfo();
}

namespace {

// Every step takes an equal share of the bar, however many points it needs.
float GuildBarShare(const PointTrackUI::Steps& steps, std::int32_t points)
{
    // Passed steps count 1 each and the step in progress counts its fraction. With steps at 100
    // and 300 and 200 points, the first gives 1, the second (200 - 100) / (300 - 100) = 0.5, and
    // the bar stands at 1.5 / 2 = 0.75.
    float share = 0;
    std::int32_t from = 0;
    for (const PointStepTable* step : steps) {
        if (points < step->needPoint) {
            share += std::max(static_cast<float>(points - from), 0.0f) / static_cast<float>(step->needPoint - from);
            break;
        }
        from = step->needPoint;
        ++share;
    }
    return share / static_cast<float>(steps.size());
}

// The value that an entry of this week has.
template <class Entries, class Value, class Owner>
std::int32_t OfThisWeek(const Entries& entries, std::int32_t pointID, Value Owner::* value)
{
    // A missing entry and one last updated in an earlier week both read as 0, so old points and
    // old claims lapse without being cleared.
    const auto held = entries.find(pointID);
    const bool counts = held != entries.end() && DateTimeHelper::CheckSameWeekFromResetHour(held->second->UpdateTime);
    return counts ? (*held->second).*value : 0;
}

}

// The guild's quests of the day. What all members do fills one bar; each claims its chests for himself.
class LobbyGuildQuestUI : public QuestScreenView<LobbyGuildQuestUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildQuestUI);

    void InitOpenState() override
    {
        QuestScreenView::InitOpenState();
        UpdateView();
        m_model->SwitchingLobbySide(ELobbySideSwitchingType::TopOn);
        m_model->UnRegisterContentsCellGuide(EContentsType::TryOpenGuildShop);
        RegisterPointIcon();
        // The opening's token is handed to the routine, which ties its redraws to this opening.
        StartRoutine([this] { return UpdateRemainTime(false, [this] { UpdateView(); }, OpeningToken()); });
    }

    void UpdateView() override
    {
        const UserRepeatQuestData& quests = m_model->userQeustState->guildQuest;
        const bool isOfToday = DateTimeHelper::CheckSameDayFromResetHour(quests.setTime);
        m_questSlotUIList->UpdateModel(QuestsOf(EQuestType::GuildQuest, quests.eachList, isOfToday));

        PointProgress progress;
        // Without a row for guild points the progress keeps its default values, and the track is
        // still updated.
        if (const PointTable* point = nullptr; Design().TryFindPoint(EPointType::GuildPoint, point)) {
            progress.points =
                OfThisWeek(*m_model->userGuildPointState, point->ID, &Shared::CGuildPointInfo::PointValue);
            // The points come from the guild's state, the claimed step from the player's own.
            progress.rewardedStep = OfThisWeek(*m_model->userPointState, point->ID, &UserPointStepData::RewardedStep);
        }
        m_pointTrack->UpdateView(EPointType::GuildPoint, progress, GuildBarShare);
    }

    EQuestType Track() const override { return EQuestType::GuildProgress; }
};
ENGINE_RECORD(LobbyGuildQuestUI);

ENGINE_DESCRIBE(LobbyGuildQuestUI, "Tarnwick.UI.LobbyGuildQuestUI")
{
    record.Base<QuestScreen>();
}

}

/*
 * Fills the boss challenge ranking screen from its model and keeps it current while it is open.
 * Read takes the player's league, standing and pages from the user cache into the model, and the
 * view draws from there. Opening installs two callbacks, draws what is already known, then starts
 * one routine that searches every minute and another that leaves at the end of the round or the
 * start of the next season. Search results come back through the callbacks: the own row is redrawn
 * while pages are missing, the whole screen once they are all in.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/league/ranking/BossChallengeRankingSlotUI.h"
#include "features/league/ranking/BossChallengeRankingUIModel.h"
#include "features/league/ranking/BossChallengeTopRankingSlotUI.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/convert/TierConverter.h"
#include "user/rules/BossChallengeHelper.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;

// The hero models are made once and handed to the podium slots at each redraw; a slot changes the
// actorID in its model and does not replace the object.
BossChallengeRankingUIModel::BossChallengeRankingUIModel(IOutGameManager& lobby) : ScreenModel(lobby)
{
    for (std::shared_ptr<ActorProfileUIModel>& hero : topModels)
        hero = std::make_shared<ActorProfileUIModel>(lobby);
}

void BossChallengeRankingUIModel::Read(const IUserHandler& player)
{
    using enum EProfileItemSlotType;
    const IUserCacheReader& user = *player.User();
    userBossChallengeLeagueData = user.GetBossChallengeLeague();
    userBossChallengeParticipationData = user.GetBossChallengeParticipation();
    // A cache without pages becomes an empty list, so the view can tell that there is no ranking
    // by empty() alone. The order by rank matters later: DivideRanking relies on it to end each
    // zone once.
    userBossChallengeRankingDatas =
        SortRanking(user.GetBossChallengeRankings().value_or(std::vector<UserBossChallengeRankingData>()));
    userMyBossChallengeRankingData = user.GetBossChallengeMyRanking();
    // Rank and score are left at their defaults. The own row shows this record with hasRecord
    // false, so they are not meant as a result.
    myself = {.Nickname = user.GetNickNameData().first,
              .PortraitID = user.GetEquippedItemProfile(Portrait),
              .PortraitFrameID = user.GetEquippedItemProfile(PortraitEdge),
              .TitleID = user.GetEquippedItemProfile(Title),
              .TitleFrameID = user.GetEquippedItemProfile(TitleEdge),
              .TitleBGID = user.GetEquippedItemProfile(TitleBackground)};
    // What is kept is the call and not the time, so each use asks the local store again and sees a
    // join or search made since Read.
    GetBossChallengeLastJoinTime = std::bind_front(&ILocalDB::GetBossChallengeLastJoinTime, player.Local());
    GetBossChallengeLastSearchTime = std::bind_front(&ILocalDB::GetBossChallengeLastSearchTime, player.Local());
}

// The close button comes through here and has to wait for a running search. The timed departure in
// ReserveClose calls OpenBossChallenge directly and is not held up by one.
void BossChallengeRankingUIModel::TryClose()
{
    if (IsSearchingRanking())
        PopupToastLocal("[UI_BOSSCHALLANGE_TOASTPOPUP_LOADING_WAIT_TEXT]");
    else
        OpenBossChallenge();
}

// The best three with their heroes, the whole league by what becomes of its players, and the player's own place. It
// asks for all of it again every minute, and leaves when the round ends.
class BossChallengeRankingUI : public ScreenView<BossChallengeRankingUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeRankingUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &BossChallengeRankingUIModel::TryClose);
        On(m_btnRoundReward->Clicked(), [this] { m_model->OpenBossChallengeRoundRewardPreview(); });
        On(m_guide->Clicked(), [this] {
            m_model->PopupOnlyOk(Translated("[UI_BOSSCHALLANGE_RANKING_GUIDE_POPUP_TITLE_TEXT]"),
                                 Translated("[UI_BOSSCHALLANGE_RANKING_GUIDE_POPUP_DESC_TEXT]"), {}, {},
                                 ETextViewType::ScrollView);
        });
    }

    // The order matters: the callbacks and the row handlers are in place before anything is drawn
    // or searched, so that an answer finds the view ready and a row can be clicked as soon as it
    // is shown.
    void InitOpenState() override
    {
        m_model->ShowOwnRank = [this] { UpdateMyRankingSlot(); };
        m_model->ResultSearchBossChallengeRanking = [this] { UpdateViews(); };
        m_rankingSlotList->OpenRankingUserInfo = m_myRankingSlot->OpenRankingUserInfo = m_model->OpenRankingUserInfo;
        UpdateViews();
        // After the rows are filled, so that each opening begins at the best players.
        m_rankingSlotList->View().ScrollTo(0);
        StartRoutine([this] { return SearchAsync(OpeningToken()); });
        ReserveClose();
    }

    // Clearing a slot closes its hero and drops its share of the hero model and its copy of the
    // click handler, so the podium holds nothing of a released model.
    void ReleaseModel() override
    {
        for (const auto& place : m_topRankingSlots)
            place->Clear();
    }

    // The pages that are there will do for a minute, unless the player's standing is newer.
    engine::Task<> SearchAsync(engine::CancellationToken token)
    {
        constexpr double Minutes = 1;
        // With a whole ranking searched at 12:00:00 and the screen opened at 12:00:20, the first
        // new search waits until 12:01:00. Had the player joined at 12:00:10, the pages would be
        // older than his standing and the search would start at once.
        const engine::DateTime searched = m_model->GetBossChallengeLastSearchTime();
        if (m_model->IsRankingWhole() && searched >= m_model->GetBossChallengeLastJoinTime())
            co_await UntilPast(searched.AddMinutes(Minutes), token);
        // The loop has no exit of its own; the token has to end it. A turn that meets a search
        // still under way asks for nothing, so slow answers do not pile up requests.
        for (;;) {
            m_model->SearchBossChallengeRanking();
            co_await UntilPast(DateTimeHelper::Now().AddMinutes(Minutes), token);
        }
    }

    // When the round ends, or the next season begins.
    void ReserveClose()
    {
        const BossChallengeModeTable* round = nullptr;
        const bool isOver = BossChallengeHelper::CheckEndedSeason();
        // After the season the time to wait for is the start of the next season's round, otherwise
        // the end of the current one. If the tables hold no such round, nothing is scheduled and
        // the screen stays until the player closes it.
        if (isOver ? !Design().TryFindBossChallengeNextSeasonRound(round)
                   : !Design().TryFindBossChallengeNowSeasonRound(round))
            return;
        StartRoutine([&] {
            return CallWhenPast(
                isOver ? round->startTime : round->endTime, [this] { m_model->OpenBossChallenge(); }, OpeningToken());
        });
    }

    void UpdateViews()
    {
        const auto& standing = m_model->userBossChallengeParticipationData;
        // A player without a standing, or anyone while the next season is pending, sees the top
        // tier, because the ranking shown between seasons is that of the best.
        const std::int32_t tier =
            standing && !BossChallengeHelper::CheckNextSeasonPedning() ? standing->TierID : TierConverter::TopTier;
        SetIcon(m_imgTier, AtlasTarget::OutGameBossChallenge, TierConverter::ConvertTierIcon(tier));
        m_textTier->SetText(Translated(TierConverter::ConvertTierNameKeyword(tier)));
        // Needed as the place for the lookup's result; just the answer whether a season is running
        // decides if the reward button is shown.
        IUtilFunction::RowList<BossChallengeModeTable> season;
        SetShown(m_btnRoundReward, Design().TryFindBossChallengeNowSeason(season));
        UpdateTopRankingSlots();
        UpdateRankingSlotList();
        UpdateMyRankingSlot();
    }

    void UpdateTopRankingSlots() const
    {
        const auto& ranking = m_model->userBossChallengeRankingDatas;
        // Places count from 0 and ranks from 1. Each place looks for its own rank and does not
        // take the next entry, so if ranks 1 and 3 are known but 2 is not, the second place stays
        // empty and the third keeps its hero. The loop stops at the shorter of the two
        // collections.
        for (std::size_t place = 0; place < m_topRankingSlots.size() && place < m_model->topModels.size(); ++place) {
            const auto found =
                std::ranges::find(ranking, static_cast<std::int32_t>(place + 1), &UserBossChallengeRankingData::Rank);
            m_topRankingSlots[place]->UpdateViews(
                {.actorProfileUIModel = m_model->topModels[place],
                 .rankingData = found != ranking.end() ? std::optional(*found) : std::nullopt,
                 .OpenRankingUserInfo = m_model->OpenRankingUserInfo});
        }
    }

    void UpdateRankingSlotList() const
    {
        const auto& ranking = m_model->userBossChallengeRankingDatas;
        // The list and the empty notice take turns, so exactly one of them is shown.
        SetShown(m_rankingSlotList, !ranking.empty());
        SetShown(m_goEmptyRanking, ranking.empty());
        const auto& league = m_model->userBossChallengeLeagueData;
        // The zones cannot be worked out without the number of players in the league, so the rows
        // are left as they are until the league data is there.
        if (ranking.empty() || !league)
            return;
        if (const BossChallengeTierTable* tier = TierOfRanking())
            m_rankingSlotList->UpdateModel(DivideRanking(ranking, *tier, league->LeagueUserCount));
    }

    // Chooses whose borders divide the list. After the season they are those of the previous
    // season's round at the top tier, during it those of the player's own season and tier. Null
    // means there is no tier to divide by, and the caller then leaves the rows alone.
    const BossChallengeTierTable* TierOfRanking() const
    {
        if (BossChallengeHelper::CheckEndedSeason()) {
            const BossChallengeModeTable* last = nullptr;
            if (Design().TryFindBossChallengePrevSeasonRound(last))
                return FindTier(last->ID, TierConverter::TopTier);
            engine::Log::Error(
                engine::Format("{0} 기준으로 이전 시즌 정보를 찾을 수 없습니다.", DateTimeHelper::Now()));
            return nullptr;
        }
        const auto& standing = m_model->userBossChallengeParticipationData;
        if (standing)
            return FindTier(standing->SeasonID, standing->TierID);
        engine::Log::Information("참가 정보가 없습니다.");
        return nullptr;
    }

    // Logs a pair of season and tier that the tables do not know. Callers must check the result
    // for null.
    static const BossChallengeTierTable* FindTier(std::int32_t season, std::int32_t tier)
    {
        const BossChallengeTierTable* row = nullptr;
        if (!Design().TryFindBossChallengeTier(season, tier, row))
            engine::Log::Error(engine::Format("{0}, {1}가 유효하지 않습니다.", season, tier));
        return row;
    }

    // Draws one of three states: no round running, where the row is switched off; a round without
    // an own entry, where the name and decorations stand alone; and a ranked player, whose zone is
    // shown as well. It also runs alone after each page of an unfinished search, so it must not
    // depend on the list having been redrawn.
    void UpdateMyRankingSlot() const
    {
        const BossChallengeModeTable* round = nullptr;
        const bool isRunning = Design().TryFindBossChallengeNowSeasonRound(round);
        const auto& own = m_model->userMyBossChallengeRankingData;
        SetShown(m_goGradation, isRunning);
        // The promotion text needs a rank, so a player without an entry does not see it even while
        // the round runs.
        SetShown(m_goMyPromotion, isRunning && own);
        if (!isRunning)
            return m_myRankingSlot->SetOff();
        if (!own)
            return m_myRankingSlot->UpdateViews({.userBossChallengeRankingData = m_model->myself, .hasRecord = false});

        const auto& league = m_model->userBossChallengeLeagueData;
        const auto& standing = m_model->userBossChallengeParticipationData;
        const BossChallengeTierTable* tier =
            league && standing ? FindTier(league->SeasonID, standing->TierID) : nullptr;
        if (tier == nullptr)
            return;
        // The borders come from the size of the league and not from the number of entries loaded,
        // so the zone is right even while pages are missing.
        const EPromotionType zone = LeagueZones(*tier, league->LeagueUserCount).Of(own->Rank);
        m_textMyPromotion->SetText(Translated(zone == EPromotionType::Up ? "[UI_BOSSCHALLANGE_TIER_UP_DESC_TEXT]"
                                              : zone == EPromotionType::Keep
                                                  ? "[UI_BOSSCHALLANGE_TIER_KEEP_DESC_TEXT]"
                                                  : "[UI_BOSSCHALLANGE_TIER_DOWN_DESC_TEXT]"));
        // Text and look both follow the same zone; a new zone would need a branch above, or it
        // would read as going down.
        m_textMyPromotion->SetMode(LookOf(zone));
        m_myRankingSlot->UpdateViews({.promotionType = zone, .userBossChallengeRankingData = own});
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_guide;
    engine::Ref<OxButton> m_btnRoundReward;
    engine::Ref<engine::Image> m_imgTier;
    engine::Ref<engine::Label> m_textTier;
    // Index 0 is filled with rank 1, so the order in the scene has to follow the podium.
    std::vector<engine::Ref<BossChallengeTopRankingSlotUI>> m_topRankingSlots; // from the first place on
    engine::Ref<BossChallengeRankingSlotUIList> m_rankingSlotList;
    engine::Ref<engine::SceneObject> m_goEmptyRanking;
    engine::Ref<BossChallengeRankingSlotUI> m_myRankingSlot;
    engine::Ref<engine::SceneObject> m_goMyPromotion; // what becomes of him
    engine::Ref<TextHolder> m_textMyPromotion;
    engine::Ref<engine::SceneObject> m_goGradation; // holds the player's own row
};
ENGINE_RECORD(BossChallengeRankingUI);

ENGINE_DESCRIBE(BossChallengeRankingUI, "Tarnwick.UI.BossChallengeRankingUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_guide, m_btnRoundReward, m_imgTier, m_textTier, m_topRankingSlots, m_rankingSlotList,
                   m_goEmptyRanking, m_myRankingSlot, m_goMyPromotion, m_textMyPromotion, m_goGradation);
}

}

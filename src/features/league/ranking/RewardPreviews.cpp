/*
 * Fills two popups with lists of what the league pays, one by rank within the player's tier and
 * one by tier. Read copies the player's participation into the model; at opening each view finds
 * the running round, fetches its table rows and turns them into list rows with reward items. The
 * shared base view closes the popup, builds a single row and scrolls, while the derived views
 * choose the table rows and say which one is the player's own. Rows reach the list only after all
 * of them have been built.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/league/ranking/RewardPreviewModels.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/BossChallengeRoundRankingTable.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "screens/widgets/ranks/BossChallengeRewardSlotUI.h"
#include "user/convert/RewardItems.h"
#include "user/convert/TierConverter.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using Script::UI::Slot::BossChallengeRewardSlotUI;

void RewardPreviewModel::Read(const IUserHandler& player)
{
    // The field is optional, so both views test it before they use its TierID.
    userBossChallengeParticipationData = player.User()->GetBossChallengeParticipation();
}

// A list of rewards that begins at the player's own row. When a row of the tables is missing, it keeps its former look.
template <class Model>
class RewardPreviewView : public ScreenView<Model>
{
protected:
    using Row = BossChallengeRewardSlotUI::BossChallengeRewardSlotUIModel;

    void Bind() override
    {
        // The base class depends on the template parameter, so its members are found only through
        // this->. The plain names in the derived views work because their base is a concrete type.
        this->On(m_btnClose->Clicked(), &Model::TryClose);
        this->On(m_btnDimmed->Clicked(), &Model::TryClose);
    }

    // False, with a line in the log, when a reward is missing.
    bool TryAddRow(Row row, std::int32_t rewardID, std::vector<Row>& rows) const
    {
        // Fails before anything is added, so rows is unchanged when false comes back.
        if (!ItemConvert::TryAddReward(rewardID, row.items))
            return false;
        // Each row keeps its own copy of the click handler. The second argument, the sorting
        // order, is dropped because that handler takes the cell alone.
        row.OnClickItemCell = [click = ItemClicksOf(*this, this->m_model)](const CellClickData& cell, std::int32_t) {
            click(cell);
        };
        rows.push_back(std::move(row));
        return true;
    }
    template <class Predicate>
    void ShowRows(std::vector<Row> rows, Predicate isOwn) const
    {
        // The rows move into the list first, and the search then runs on the list, as the vector
        // has been given away. A negative index means that no row is the player's own, and then
        // nothing scrolls.
        m_slotList->UpdateModel(std::move(rows));
        if (const std::int32_t own = m_slotList->IndexOf(isOwn); own >= 0)
            m_slotList->View().ScrollTo(own);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<BossChallengeRewardSlotUIList> m_slotList;
};

// What each rank of the player's tier earns.
class BossChallengeRoundRewardPreviewUI : public RewardPreviewView<BossChallengeRoundRewardPreviewUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeRoundRewardPreviewUI);

    void InitOpenState() override
    {
        const auto& standing = m_model->userBossChallengeParticipationData;
        if (!standing)
            return engine::Log::Information("참가 정보가 유효하지 않습니다.");
        // The tier is written before the round is looked up, so it is also shown while no season
        // is running.
        SetIcon(m_imgTier, AtlasTarget::OutGameBossChallenge, TierConverter::ConvertTierIcon(standing->TierID));
        m_textTier->SetText(Translated(TierConverter::ConvertTierNameKeyword(standing->TierID)));

        const BossChallengeModeTable* round = nullptr;
        if (!Design().TryFindBossChallengeNowSeasonRound(round))
            return engine::Log::Information("시즌 운영 중이 아닙니다.");
        IUtilFunction::Rows<BossChallengeRoundRankingTable> brackets;
        if (!Design().TryFindBossChallengeRoundRanking(round->ID, standing->TierID, brackets))
            return engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", round->ID));
        std::vector<Row> rows;
        for (const BossChallengeRoundRankingTable* bracket : brackets) {
            // Each row carries the player's rank beside its bracket, so the predicate given to
            // ShowRows can judge a row by itself.
            const BossChallengeRewardSlotUI::RoundRewardData ranks{bracket->startRank, bracket->endRank,
                                                                   standing->UserRank};
            // One missing reward gives up the whole list: the rows built so far are dropped, and
            // the list is not touched.
            if (!TryAddRow({.mode = BossChallengeRewardSlotUI::ERewardType::Round, .roundRewardData = ranks},
                           bracket->roundRewardID, rows))
                return;
        }
        ShowRows(std::move(rows), [](const Row& row) {
            // Both ends belong to the bracket. With a bracket of 4 to 10, rank 10 passes both
            // tests and the list scrolls there; rank 11 fails the second one.
            const auto [first, last, own] = row.roundRewardData;
            return first <= own && own <= last;
        });
    }

    engine::Ref<engine::Image> m_imgTier;
    engine::Ref<engine::Label> m_textTier;
};
ENGINE_RECORD(BossChallengeRoundRewardPreviewUI);

ENGINE_DESCRIBE(BossChallengeRoundRewardPreviewUI, "Tarnwick.UI.BossChallengeRoundRewardPreviewUI")
{
    record.Base<UIBase>();
    // The two buttons and the list belong to RewardPreviewView. That template has no description
    // of its own, so each derived view names them in its own.
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_slotList, m_imgTier, m_textTier);
}

// What each tier earns, from the highest one down.
class BossChallengeSeasonRewardPreviewUI : public RewardPreviewView<BossChallengeSeasonRewardPreviewUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeSeasonRewardPreviewUI);

    void InitOpenState() override
    {
        const BossChallengeModeTable* round = nullptr;
        const bool isRunning = Design().TryFindBossChallengeNowSeasonRound(round);
        // Set in both directions, since an earlier opening without a running round may have hidden
        // the list.
        SetShown(m_slotList, isRunning);
        if (!isRunning)
            return;
        IUtilFunction::RowList<BossChallengeTierTable> tiers;
        if (!Design().TryFindBossChallengeTier(round->ID, tiers))
            return engine::Log::Error(engine::Format("{0}이 유효하지 않습니다.", round->ID));
        const auto& standing = m_model->userBossChallengeParticipationData;
        if (!standing)
            return engine::Log::Information("참가 정보가 유효하지 않습니다.");
        std::vector<Row> rows;
        for (const BossChallengeTierTable* tier : tiers) {
            // nowTier is the tier that the row stands for, and myTier is the player's. The latter
            // is the same in all rows.
            if (!TryAddRow({.mode = BossChallengeRewardSlotUI::ERewardType::Season,
                            .seasonRewardData = {tier->tier, standing->TierID}},
                           tier->seasonRewardID, rows))
                return;
        }
        // Tiers 1, 2, 3 come out as 3, 2, 1; rows of equal tier keep the order of the table. The
        // sort has to precede ShowRows, which scrolls by the position in the final list.
        std::ranges::stable_sort(rows, std::ranges::greater(),
                                 [](const Row& row) { return row.seasonRewardData.nowTier; });
        ShowRows(std::move(rows),
                 [](const Row& row) { return row.seasonRewardData.nowTier == row.seasonRewardData.myTier; });
    }
};
ENGINE_RECORD(BossChallengeSeasonRewardPreviewUI);

ENGINE_DESCRIBE(BossChallengeSeasonRewardPreviewUI, "Tarnwick.UI.BossChallengeSeasonRewardPreviewUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_slotList);
}

}

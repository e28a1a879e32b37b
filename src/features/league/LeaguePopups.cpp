/*
 * Shows the two popups that tell the player about a new standing: one for the start of a season,
 * one for the change of tier after a round. Both models take the standing from the user's records
 * in the shared Read, and the views fill themselves from that copy when they open. The standing
 * can be missing, and then the views leave their widgets as they are. A press on the dimmed button
 * runs TryClose, which closes the popup and then calls the action given by the opener.
 */
#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/league/LeaguePopupModels.h"
#include "features/league/TierGroup.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/items/ItemClicks.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "user/convert/RewardItems.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Takes the standing at the time of reading. It stays empty if the server has not sent one.
void LeagueNewsModel::Read(const IUserHandler& player)
{
    userBossChallengeParticipationData = player.User()->GetBossChallengeParticipation();
}

// The tier in which the player begins the season.
class BossChallengeSeasonAlertUI : public ScreenView<BossChallengeSeasonAlertUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeSeasonAlertUI);

    void Bind() override { On(m_btnDimmed->Clicked(), &BossChallengeSeasonAlertUIModel::TryClose); }

    void InitOpenState() override
    {
        // Without a standing the tier group is not touched.
        if (const auto& standing = m_model->userBossChallengeParticipationData)
            m_tierGroup.SetTier(standing->TierID);
    }

    engine::Ref<OxButton> m_btnDimmed;
    TierGroup m_tierGroup;
};
ENGINE_RECORD(BossChallengeSeasonAlertUI);

ENGINE_DESCRIBE(BossChallengeSeasonAlertUI, "Tarnwick.UI.BossChallengeSeasonAlertUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnDimmed, m_tierGroup);
}

// How the last round has changed the player's tier, and what the new one pays at the season's end.
class BossChallengeTierPromotionUI : public ScreenView<BossChallengeTierPromotionUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeTierPromotionUI);

    void Bind() override
    {
        On(m_btnDimmed->Clicked(), &BossChallengeTierPromotionUIModel::TryClose);
        m_rewards->InitList(ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        const auto& standing = m_model->userBossChallengeParticipationData;
        // Leaves before the clip is played, since neither tier is known.
        if (!standing)
            return;
        m_prevTier.SetTier(standing->PrevTierID);
        m_newTier.SetTier(standing->TierID);
        // Clip and text are chosen together, so the movement and the words cannot disagree.
        const auto [clip, summary] = NewsOf(*standing);
        m_textSummary->SetText(Translated(summary));
        m_animator->Play(clip);
        // Comes last because it can stop early on a missing row. Tiers, text and clip are then
        // already in place.
        ShowRewards(*standing);
    }

    // Compares the tier numbers, where a higher number is a better tier. From 3 to 4 gives the
    // clip for up, from 4 to 3 the one for down, and from 3 to 3 the one for no change. An
    // unplayed round changes only the text, not the clip.
    static std::pair<std::string_view, std::string_view> NewsOf(const UserBossChallengeParticipationData& standing)
    {
        constexpr std::string_view Up = "UI_ANIM_BossChallenge_Tier_Popup_Up";
        constexpr std::string_view Same = "UI_ANIM_BossChallenge_Tier_Popup_NoChange";
        constexpr std::string_view Down = "UI_ANIM_BossChallenge_Tier_Popup_Down";
        if (standing.PrevTierID < standing.TierID)
            return {Up, "[UI_BOSSCHALLANGE_TIER_CHANGE_UP_TEXT]"};
        if (standing.PrevTierID > standing.TierID)
            return {Down, standing.IsPrevRoundNoPlay ? "[UI_BOSSCHALLANGE_TIER_CHANGE_DOWN_NOT_PLAY_TEXT]"
                                                     : "[UI_BOSSCHALLANGE_TIER_CHANGE_DOWN_TEXT]"};
        // A player who skipped the round and is still in tier 1 gets a text of his own. In tier 2
        // or above, an unchanged tier gets the usual one even if the round was not played.
        return {Same, standing.IsPrevRoundNoPlay && standing.TierID == 1
                          ? "[UI_BOSSCHALLANGE_TIER_CHANGE_DOWN_NOT_PLAY_BEGINNER_TEXT]"
                          : "[UI_BOSSCHALLANGE_TIER_CHANGE_KEEP_TEXT]"};
    }

    // Shows the season reward of the new tier, not of the previous one.
    void ShowRewards(const UserBossChallengeParticipationData& standing) const
    {
        const BossChallengeTierTable* tier = nullptr;
        // The row depends on season and tier together. If there is none, the pair is logged and
        // the list is not updated.
        if (!Design().TryFindBossChallengeTier(standing.SeasonID, standing.TierID, tier))
            return engine::Log::Error(
                engine::Format("{0}, {1}가 유효하지 않습니다.", standing.SeasonID, standing.TierID));
        ItemConvert::ItemInfoList rewards;
        // The list is updated only if the reward could be resolved.
        if (ItemConvert::TryAddReward(tier->seasonRewardID, rewards))
            m_rewards->UpdateModel(std::move(rewards));
    }

    engine::Ref<engine::Animator> m_animator;
    engine::Ref<OxButton> m_btnDimmed;
    TierGroup m_prevTier;
    TierGroup m_newTier;
    engine::Ref<engine::Label> m_textSummary;
    engine::Ref<ItemSlotUIListBase> m_rewards;
};
ENGINE_RECORD(BossChallengeTierPromotionUI);

ENGINE_DESCRIBE(BossChallengeTierPromotionUI, "Tarnwick.UI.BossChallengeTierPromotionUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_animator, m_btnDimmed, m_prevTier, m_newTier, m_textSummary, m_rewards);
}

}

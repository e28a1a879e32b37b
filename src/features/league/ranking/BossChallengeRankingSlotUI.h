/*
 * Declares a row of the league's ranking and the list that makes and fills such rows. A row is
 * either a player or the end of a zone, depending on whether its model has a ranking entry. A
 * press on a player's row goes through the row's callback to the one of the list, which the owner
 * of the list sets.
 */
#pragma once

#include "engine/ui/Label.h"
#include "features/league/ranking/LeagueZones.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "screens/widgets/profile/ProfileTitleIconUI.h"

#include <functional>

namespace Tarnwick::UI {

// One row of the league's ranking: a player, or the line that ends a zone.
class BossChallengeRankingSlotUI : public engine::Component
{
public:
    // Set by the list in SetUp. It may be empty, and then a press does nothing.
    std::function<void(const UserBossChallengeRankingData&)> OpenRankingUserInfo;

    void UpdateViews(const BossChallengeRankingSlotUIModel& model);
    void SetOff() { Object().SetActive(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeRankingSlotUI);

    void OnCreated() override;
    void ShowPlayer() const;
    void ShowZoneEnd() const;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDetail;
    engine::Ref<engine::SceneObject> m_rootPromotion;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgHolderBG; // of the line, as the next
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgHolderIcon;
    engine::Ref<engine::Label> m_textPromotion;
    engine::Ref<engine::SceneObject> m_rootRank;
    engine::Ref<ProfilePortraitIconUI> m_profilePortrait;
    engine::Ref<ProfileTitleIconUI> m_profileTitle;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgHolderRank;
    engine::Ref<engine::Label> m_textRank;
    engine::Ref<engine::Label> m_textNickname;
    engine::Ref<engine::Label> m_textRecord;

    // A copy of what was shown last. The click handler reads it long after UpdateViews has
    // returned.
    BossChallengeRankingSlotUIModel m_model;
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(BossChallengeRankingSlotUI);

// Mixes players and zone lines in one list, with one widget class for both.
class BossChallengeRankingSlotUIList : public SlotList<BossChallengeRankingSlotUIModel, BossChallengeRankingSlotUI>
{
public:
    std::function<void(const UserBossChallengeRankingData&)> OpenRankingUserInfo;

private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeRankingSlotUIList);

    // Each row gets a relay to the list's own callback, so the owner sets the action in one place.
    void SetUp(Widget& row) override { row.OpenRankingUserInfo = Relay(OpenRankingUserInfo); }
    void Show(Widget& row, const Entry& model, std::int32_t) override { row.UpdateViews(model); }
    // Only the end of a zone has a height of its own here. A player's row reports 0.
    float SizeOf(std::int32_t line) const override { return At(line).userBossChallengeRankingData ? 0 : m_lineHeight; }

    float m_lineHeight = 0; // of the end of a zone
};
ENGINE_RECORD(BossChallengeRankingSlotUIList);

// The look of something that stands for a zone.
EUIDisplayState LookOf(EPromotionType zone);

}

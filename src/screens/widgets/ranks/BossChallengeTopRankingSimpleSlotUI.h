/*
 * Describes a ranking place and its model, which joins the player's data with the action for a
 * tap. UpdateViews stores the model, and OnDetail reads it at the tap.
 */
#pragma once

#include "engine/ui/Label.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "user/records/UserBossChallenge.h"

#include <optional>

namespace Script::UI::Slot {

// One of the boss challenge's best players, or a place that nobody holds. A tap asks for his details.
class BossChallengeTopRankingSimpleSlotUI : public engine::Component
{
public:
    struct BossChallengeTopRankingSimpleSlotUIModel
    {
        // Its presence alone decides how the place looks and whether a tap is reported.
        std::optional<Tarnwick::UserBossChallengeRankingData> RankingData;
        // The reference is valid only during the call.
        std::function<void(const Tarnwick::UserBossChallengeRankingData&)> OpenRankingUserInfo;
    };

    void UpdateViews(BossChallengeTopRankingSimpleSlotUIModel model);
    void OnDetail();

private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeTopRankingSimpleSlotUI);

    void OnCreated() override;

    engine::Ref<engine::Label> m_textNickname;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDetail;
    engine::Ref<Tarnwick::UI::ProfilePortraitIconUI> m_profile;

    BossChallengeTopRankingSimpleSlotUIModel m_model;
};
ENGINE_RECORD(BossChallengeTopRankingSimpleSlotUI);

}

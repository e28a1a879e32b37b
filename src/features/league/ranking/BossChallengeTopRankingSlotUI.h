/*
 * Declares a podium place that is filled from outside through UpdateViews and emptied through
 * Clear. It keeps the model it was given, since a click may need the entry long after the drawing
 * is done.
 */
#pragma once

#include "engine/ui/Label.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "screens/core/GuildEmblemUI.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/profile/ProfileTitleIconUI.h"
#include "user/records/UserBossChallenge.h"

#include <functional>
#include <optional>

namespace Tarnwick::UI {

// A place on the podium: one of the three best with his hero, or nobody yet.
class BossChallengeTopRankingSlotUI : public engine::Component
{
public:
    struct BossChallengeTopRankingSlotUIModel
    {
        // Shared with the screen's model, which makes it and keeps it between redraws.
        std::shared_ptr<ActorProfileUIModel> actorProfileUIModel;
        // None leaves the place empty: no hero, title or guild.
        std::optional<UserBossChallengeRankingData> rankingData;
        std::function<void(const UserBossChallengeRankingData&)> OpenRankingUserInfo;
    };

    // The hero steps up anew.
    void UpdateViews(BossChallengeTopRankingSlotUIModel model);
    // Call it when the screen lets go of its model; the slot would otherwise keep sharing the
    // hero.
    void Clear();

private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeTopRankingSlotUI);

    void OnCreated() override;
    void ShowHero() const;
    void ShowGuild() const;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDetail;
    engine::Ref<ActorProfileUI> m_actorProfileUI;
    engine::Ref<engine::SceneObject> m_goEmptyPlayer;
    engine::Ref<ProfileTitleIconUI> m_profileTitle;
    engine::Ref<engine::Label> m_textRecord;
    engine::Ref<engine::Label> m_textNickname;
    engine::Ref<engine::SceneObject> m_goGuildBG;
    engine::Ref<GuildEmblemUI> m_guildEmblem;
    engine::Ref<engine::Label> m_textGuildName;

    BossChallengeTopRankingSlotUIModel m_model;
    // Kept with the component because the handlers capture this.
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(BossChallengeTopRankingSlotUI);

}

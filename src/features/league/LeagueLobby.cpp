/*
 * Connects the league's screens with LeagueMaster, which talks to the server. Requests from the
 * screens pass through here to the master, and the master calls back when a notice or an answer
 * has arrived. Those calls are turned into refreshes, each naming the model's callback that the
 * view has installed. The screens have to be added first, which the constructor does.
 */
#include "features/league/LeagueLobby.h"

#include "features/league/BossChallengeUIModel.h"
#include "features/league/LeagueMaster.h"
#include "features/league/LeaguePopupModels.h"
#include "features/league/shop/BossChallengeShopUIModel.h"
#include "lobby/core/OutGameManager.h"

namespace Tarnwick {

using UI::BossChallengeQuickRaidUIModel;
using UI::BossChallengeSeasonAlertUIModel;
using UI::BossChallengeTierPromotionUIModel;
using UI::BossChallengeUIModel;

// Adds the league's main screen and the ones opened from it. The ranking screens are not among
// them.
LeagueLobby::LeagueLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<BossChallengeUIModel>();
    lobby.AddScreen<BossChallengeQuickRaidUIModel>();
    lobby.AddScreen<UI::BossChallengeShopUIModel>();
    lobby.AddScreen<BossChallengeSeasonAlertUIModel>();
    lobby.AddScreen<BossChallengeTierPromotionUIModel>();
}

void LeagueLobby::TryJoinBossChallenge()
{
    Master<LeagueMaster>().TryJoinBossChallenge();
}

void LeagueLobby::OpenBossChallengeQuickRaid()
{
    // Opened by its screen type alone, because the caller has nothing to hand over. The two news
    // popups below need a model made beforehand.
    Lobby().OpenUI(BossChallengeQuickRaidUIModel::Screen);
}

void LeagueLobby::TryBossChallengeQuickRaid(std::int32_t dungeonID)
{
    Master<LeagueMaster>().TryBossChallengeQuickRaid(dungeonID);
}

void LeagueLobby::OpenBossChallengeSeasonAlert(const std::function<void()>& closeCallback)
{
    // The callback has to be in the model before the popup opens, since TryClose calls it from
    // there. An empty one is allowed.
    const auto model = Lobby().NewModel<BossChallengeSeasonAlertUIModel>();
    model->OnCloseCallback = closeCallback;
    Lobby().OpenUI(model->UIType(), model);
}

void LeagueLobby::OpenBossChallengeTierPromotion(const std::function<void()>& closeCallback)
{
    const auto model = Lobby().NewModel<BossChallengeTierPromotionUIModel>();
    model->OnCloseCallback = closeCallback;
    Lobby().OpenUI(model->UIType(), model);
}

void LeagueLobby::UpdateBossChallengeParticipation()
{
    // Passes no data. The callback only tells the view that the standing has changed.
    Lobby().Refresh(&BossChallengeUIModel::OnOftenBossChallengeparticipation);
}

void LeagueLobby::UpdateBossChallengeRoundRecord()
{
    Lobby().Refresh(&BossChallengeUIModel::OnOftenBossChallengeRoundRecord);
}

// Hands the rewards to the lobby first, then refreshes the quick raid popup and the main screen,
// as both depend on what the raid has used up.
void LeagueLobby::ResultSweepBossChallenge(const PureItemList& rewards)
{
    Lobby().ResultRewardList(rewards);
    Lobby().Refresh(&BossChallengeQuickRaidUIModel::ResultSweepBossChallenge);
    Lobby().Refresh(&BossChallengeUIModel::ResultSweepBossChallenge);
}

}

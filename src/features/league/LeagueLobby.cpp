#include "features/league/LeagueLobby.h"

#include "features/league/RankingUserInfoUIModel.h"
#include "lobby/core/OutGameManager.h"

namespace Tarnwick {

LeagueLobby::LeagueLobby(OutGameManager& lobby) : LobbyFeature(lobby) {}

void LeagueLobby::OpenRankingUserInfo(const UserBossChallengeRankingData& entry)
{
    const auto model = Lobby().NewModel<UI::RankingUserInfoUIModel>();
    model->userBossChallengeRankingData = entry;
    Lobby().OpenUI(model->UIType(), model);
}

}

#include "features/LobbyFeatures.h"

#include "features/quests/QuestLobby.h"
#include "features/stage/idle/IdleLobby.h"
#include "features/stage/stamina/StaminaLobby.h"

namespace Tarnwick {

void AddLobbyFeatures(FeatureSet<LobbyFeature>& features, OutGameManager& lobby)
{
    features.Add<IdleLobby>(lobby);
    features.Add<QuestLobby>(lobby);
    features.Add<StaminaLobby>(lobby);
}

}

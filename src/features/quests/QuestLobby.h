#pragma once

#include "gamedesign/tables/QuestTable.h"
#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

namespace Network::OrderListen {
struct CQuestRewardResponse;
}

// The claims of all kinds of quests, the chain of guide quests, and the visits that these ask for.
class QuestLobby final : public LobbyFeature
{
public:
    explicit QuestLobby(OutGameManager& lobby);

    void OnQuest();
    void TryQuestReward(EQuestType type, std::int32_t questID);
    // The boxes of a point track.
    void TryPointReward(EQuestType type);
    void ResultQuestReward(const Network::OrderListen::CQuestRewardResponse& result);

    void TryOpenGuideQuestUI();
    // The player has visited it: the first tells the server if the guide quest asks for that, the second ends its mark.
    void TryContentsJoin(EContentJoinType contents);
    void RunContentsJoin(EContentJoinType contents);
};

}

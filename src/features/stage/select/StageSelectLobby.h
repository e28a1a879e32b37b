#pragma once

#include "lobby/core/LobbyFeature.h"
#include "user/records/UserStages.h"

namespace Tarnwick {

// The selection of a main stage, which takes the place of the home screen and its bars, and gives it back.
class StageSelectLobby final : public LobbyFeature
{
public:
    explicit StageSelectLobby(OutGameManager& lobby);

    void EnterSelectMainStage();
    void ExitSelectlessMainStage();
    // With that stage in focus. Nothing for one that is not open.
    void ExitSelectMainStage(std::int32_t groupLv, std::int32_t stepLv);
    // The same, and over the home screen the question who plays it.
    void EnterWithChosenHero(std::int32_t groupLv, std::int32_t stepLv);
    // The entry popup of the boss challenge.
    void OpenStageInfoUI(const UserDungeonInfo& dungeonInfo);
};

}

#pragma once

#include "gamedesign/tables/DungeonTable.h"
#include "lobby/core/LobbyFeature.h"
#include "user/records/UserStages.h"

#include <optional>

namespace Tarnwick {

// Every way from the lobby into a battle. Each tests the cost and, after a slow battle, offers a lower graphics
// quality.
class StageEntryLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    // Lacking the cost, a main or event stage offers stamina.
    void EnterMainStage(std::int32_t groupLv, std::int32_t stepLv);
    void EnterEventStage(std::int32_t groupLv, std::int32_t stepLv, const DungeonScheduleData& schedule);
    // Only the server tests the cost.
    void EnterHardStage(std::int32_t groupLv, std::int32_t stepLv);
    // At once: the league's screen has counted the keys.
    void EnterBossChallenge(std::int32_t groupLv, std::int32_t stepLv, const DungeonScheduleData& schedule);
    // With isAds a rewarded ad pays for it.
    void EnterEventDungeonStage(DungeonTable::DungeonType dungeonType, std::int32_t groupLv, std::int32_t stepLv,
                                bool isAds, const DungeonScheduleData& schedule);

private:
    using Schedule = std::optional<DungeonScheduleData>;

    void EnterStageForStamina(DungeonTable::DungeonType type, DungeonKey level, const Schedule& schedule);
    // True when the last battle ran so slowly that a popup now offers a lower quality; each answer enters the stage.
    bool CheckQualityDownNeeded(DungeonTable::DungeonType type, DungeonKey level, bool isAds, const Schedule& schedule);
    void EnterAfterQualityTest(DungeonTable::DungeonType type, DungeonKey level, bool isAds, const Schedule& schedule);
    void EnterStage(DungeonTable::DungeonType type, DungeonKey level, bool isAds, const Schedule& schedule);
};

}

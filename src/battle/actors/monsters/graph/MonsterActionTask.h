#pragma once

#include "battle/actors/graph/ActorActionTask.h"

#include <string>
#include <string_view>

class MonsterActor;

namespace GraphTasks::Monster {

// An action of a monster's graph.
class MonsterActionTask : public CorvexSDK::Legacy::Game::BT::ActorActionTask
{
protected:
    void OnInit() override;

    // One of the monster's actions by its key, at speed 1; a transition below 0 is the usual one. Answers its length.
    float Play(std::string_view key, float transition, bool loop) const;
    bool IsPlaying(std::string_view key) const;

    MonsterActor* m_actor = nullptr;
};
ENGINE_RECORD(MonsterActionTask);

// A task's summary in the monsters' colour.
std::string Colored(std::string_view info);

// Each lets graphs name the tasks of one file.
void RegisterProcessorActions();
void RegisterFigureActions();
void RegisterPodActions();
void RegisterConditions();

}

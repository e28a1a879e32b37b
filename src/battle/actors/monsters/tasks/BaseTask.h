#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"

#include <cstdint>
#include <memory>

namespace Tarnwick::Task {

// What tells the tasks of the built-in lists apart.
struct TaskKind
{
    bool (*condition)(const MonsterActor& monster);
    BTProcessor::ProcessorMaker makeProcessor;
    std::uint8_t AccessedMaxCount = 0; // starts in a life; 0: any number
    bool Optional = false;             // its list goes on after it, however it ends
};

// A place in a built-in list: starts its processor when its condition holds, and steps it until it ends.
class BaseTask
{
public:
    enum class TaskState : std::uint8_t
    {
        Wait,
        Running,
        Success,
        Fail,
        Optional
    };

    explicit BaseTask(const TaskKind& kind) : m_kind(&kind) {}

    // For a new life, with a new processor. From now on the task must stay where it is.
    void Init(MonsterActor& monster);
    // A processor that goes on after its start is first updated at the next call.
    TaskState Excute();
    void Abandon();

private:
    bool CheckCondition() const;
    void EndAction(bool success);

    const TaskKind* m_kind;
    MonsterActor* m_actor = nullptr;
    std::unique_ptr<BTProcessor::BaseBTProcessor> m_btProcessor;
    TaskState m_state = TaskState::Wait;
    std::uint8_t m_accessedCount = 0;
};

}

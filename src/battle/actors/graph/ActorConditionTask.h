#pragma once

#include "engine/graph/GraphTask.h"

#include <string_view>

namespace CorvexSDK::Legacy::Game::BT {

// A question of an actor's graph about that actor, who must be of the class.
template <class Subject>
class ActorConditionTask : public engine::ConditionTask
{
protected:
    virtual bool Holds(const Subject& actor) = 0;

private:
    void OnInit() final { m_actor = &Agent<Subject>(); }
    bool OnCheck() final { return Holds(*m_actor); }

    const Subject* m_actor = nullptr;
};

// One that has nothing to author, as a row for AddListedTasks.
template <class Subject>
struct ListedCondition
{
    class Task : public ActorConditionTask<Subject>
    {
    public:
        using Described = engine::ConditionTask;

        explicit Task(const ListedCondition& row) : m_row(row) {}
        std::string Info() const final { return std::string(m_row.info); }

    private:
        bool Holds(const Subject& actor) final { return m_row.holds(actor); }

        const ListedCondition& m_row;
    };

    std::string_view name;
    std::string_view info;
    bool (*holds)(const Subject& actor);
};

}

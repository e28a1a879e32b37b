#pragma once

#include "battle/actors/core/Actor.h"
#include "engine/OrderedMap.h"

namespace Tarnwick::UI {

// Actors in the order in which they were added. One that returns to its pool drops out.
class ActorSet
{
public:
    void Add(Actor& actor) { m_actors.insert_or_assign(&actor, engine::Ref<Actor>(actor)); }
    void Clear() { m_actors.clear(); }

    bool Contains(const Actor& actor) const
    {
        const auto found = m_actors.find(&actor);
        return found != m_actors.end() && found->second;
    }

    // Visits each and empties the set; the visitor may add to it.
    template <class Visit>
    void Flush(Visit visit)
    {
        for (std::size_t index = 0; index < m_actors.size(); ++index) {
            if (Actor* actor = m_actors.nth(index)->second.Get())
                visit(*actor);
        }
        Clear();
    }

private:
    engine::OrderedMap<const Actor*, engine::Ref<Actor>> m_actors;
};

}

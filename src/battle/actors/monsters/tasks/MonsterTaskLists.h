#pragma once

#include <memory>
#include <string_view>

class Actor;
class IAIGraph;

namespace Tarnwick::Task {

// The built-in list that the graph name asks for, with a task for each kind of skill in the monster's tuning. The actor
// is a MonsterActor.
std::unique_ptr<IAIGraph> CreateSimpleBT(Actor& actor, std::string_view graphName);

}

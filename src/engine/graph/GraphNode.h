#pragma once

#include "engine/graph/GraphTask.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

// One node of a copy of a graph, with all below it. Graph makes it, GraphRun walks it.
struct GraphNode
{
    enum class EKind : std::uint8_t
    {
        Action,
        Condition,
        Sequence,
        Selector,
        Repeat,
        If,
        While,
        Always,
    };

    EKind kind = EKind::Action;
    std::unique_ptr<GraphTask> task;      // Action, Condition
    const RecordType* taskType = nullptr; // Action, Condition
    std::vector<GraphNode> conditions;    // If, While
    std::vector<GraphNode> children;      // Repeat, If, While and Always have exactly one
    bool untilSuccess = false;            // Repeat

    std::size_t current = 0;  // Sequence, Selector: the child that runs
    bool startsAgain = false; // Repeat: its child has ended
};

}

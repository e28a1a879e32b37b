#pragma once

#include "engine/assets/AssetKind.h"

#include <string>

namespace engine {

struct GraphNode;

// A behaviour graph as it was authored (docs/graphs.md), shared by all that run a copy of it; see GraphOwner. The
// classes of its tasks must be in the GraphRegister.
class Graph
{
public:
    // Throws Error, which names the line.
    Graph(std::string text, std::string name);

    // Of an asset: the last part of its address without the ending, "PlayerAI".
    const std::string& Name() const { return m_name; }

    // With new tasks that have their authored members.
    GraphNode MakeNodes() const;

private:
    std::string m_text;
    std::string m_name;
};
ENGINE_ASSET(Graph);

}

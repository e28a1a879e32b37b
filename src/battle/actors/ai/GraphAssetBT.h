#pragma once

#include "battle/actors/ai/IAIGraph.h"
#include "engine/Ref.h"

namespace engine {
class GraphOwner;
}

// Drives an actor by an authored graph, which a GraphOwner on the actor's object runs. While the graph cannot be loaded
// nothing runs.
class GraphAssetBT final : public IAIGraph
{
public:
    // The first loads the graph and makes new tasks; later ones start those over.
    void Init(Actor& actor, std::string_view graph) override;
    void CustomUpdate(float dt) override;
    void Stop() override;
    void SetVariableValue(std::string_view name, std::any value) override;

private:
    const std::any* FindVariable(std::string_view name) const override;

    engine::Ref<engine::GraphOwner> m_aiOwner; // none without a graph
};

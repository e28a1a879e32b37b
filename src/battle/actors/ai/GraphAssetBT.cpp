/*
 * Finds an authored graph by name, hands it to a GraphOwner on the actor's object and starts it.
 * Stepping, stopping and the variables are passed on to that owner, and do nothing while there is
 * none. When the owner already has the named graph, the load is skipped.
 */
#include "battle/actors/ai/GraphAssetBT.h"

#include "battle/actors/core/Actor.h"
#include "engine/graph/Graph.h"
#include "engine/graph/GraphOwner.h"
#include "engine/scene/SceneObject.h"
#include "kit/util/AssetHelper.h"
#include "kit/util/AssetLoader.h"

void GraphAssetBT::Init(Actor& actor, std::string_view graph)
{
    Stop();
    if (!m_aiOwner || m_aiOwner->GraphName() != graph) {
        // Cleared before the load, so that a failed one leaves no owner with the previous graph to
        // step.
        m_aiOwner = nullptr;
        const auto asset =
            CorvexSDK::AssetLoader::LoadAsset<engine::Graph>(AssetHelper::MakeAssetAddress("Graph", graph));
        if (asset == nullptr)
            return;
        m_aiOwner = actor.Object().GetOrAddComponent<engine::GraphOwner>();
        m_aiOwner->SetGraph(*asset);
    }
    m_aiOwner->Start();
}

void GraphAssetBT::CustomUpdate(float)
{
    if (m_aiOwner)
        m_aiOwner->Update();
}

void GraphAssetBT::Stop()
{
    if (m_aiOwner)
        m_aiOwner->Abandon();
}

void GraphAssetBT::SetVariableValue(std::string_view name, std::any value)
{
    if (m_aiOwner)
        m_aiOwner->GetBlackboard().Set(name, std::move(value));
}

const std::any* GraphAssetBT::FindVariable(std::string_view name) const
{
    return m_aiOwner ? m_aiOwner->GetBlackboard().Find(name) : nullptr;
}

/*
 * Gives an actor's mesh renderers their own copies of the materials that suit its row and mode,
 * then colours, dissolves or petrifies them. Init collects the renderers once, ends a
 * petrification left from earlier use, and makes new copies when the row or mode differs.
 * SetProperty writes changed values to those copies, and on a change of petrification calls
 * SetPetrified, which swaps materials, handles the emitters and tells the actor.
 */
#include "battle/actors/body/MaterialHandler.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/ParticleRenderer.h"
#include "engine/world/ParticleSystem.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "kit/util/AssetLoader.h"

#include <algorithm>

namespace {

constexpr std::string_view OUTGAME = "Outgame";
constexpr std::string_view RIM_COLOR_PROPERTY = "_RimColor";
constexpr std::string_view RIM_MIN_PROPERTY = "_RimMin";
constexpr std::string_view RIM_MAX_PROPERTY = "_RimMax";

// An empty address gives null, on which SetPetrified and SetEmittersPetrified fall back to the
// normal material.
std::shared_ptr<const engine::Material> LoadStone(const std::string& address)
{
    return address.empty() ? nullptr : CorvexSDK::AssetLoader::LoadAsset<engine::Material>(address);
}

}

std::shared_ptr<const engine::Material> MaterialHandler::PetrificationMaterial()
{
    return LoadStone(GameLogicHandler::Logic().InGameConstants().PetrificationMatAddress);
}

void MaterialHandler::Init(Actor& actor, std::span<const engine::Ref<engine::Renderer>> renderers, EGameLogicMode mode)
{
    // Only the first Init reads the renderers. Later they show the copies, which would then be
    // taken for the authored materials.
    if (std::exchange(m_ownerActor, &actor) == nullptr)
        Collect(renderers);
    // Has to precede the reset below, which forgets that the actor was petrified.
    if (m_currentProperty && m_currentProperty->isPetrified)
        SetPetrified(false);
    // With no last property to compare with, the next SetProperty writes every colour and float,
    // which new copies need.
    m_currentProperty.reset();
    if (m_row != &actor.BaseData() || m_mode != mode) {
        m_row = &actor.BaseData();
        m_mode = mode;
        MakeCopies();
    }
}

void MaterialHandler::Collect(std::span<const engine::Ref<engine::Renderer>> renderers)
{
    for (const engine::Ref<engine::Renderer>& renderer : renderers) {
        // Null and other renderers fail both casts and are left out.
        if (dynamic_cast<engine::MeshRenderer*>(renderer.Get()) != nullptr)
            m_parts.push_back({renderer, renderer->SharedMaterials(), {}});
        else if (auto* particles = dynamic_cast<engine::ParticleRenderer*>(renderer.Get()))
            m_emitters.push_back({particles, particles->SharedMaterial()});
    }
}

MaterialHandler::Materials MaterialHandler::Choose(const Part& part) const
{
    Materials chosen = part.authored;
    const auto* monster = dynamic_cast<const MonsterActorTable*>(m_row);
    // A part without materials is passed over, because the fallback to slot 0 below needs at least
    // one.
    if (monster != nullptr && !monster->materialType.empty() && !chosen.empty()) {
        chosen.clear();
        for (const MonsterActorTable::EMaterialType type : monster->materialType) {
            // A part without variants looks the same in all of them.
            const auto slot = static_cast<std::size_t>(type);
            // Types of value 2 and 0 pick the third and first of three materials, but the same one
            // twice when the part has just one.
            chosen.push_back(part.authored[slot < part.authored.size() ? slot : 0]);
        }
    }
    // Nulls have to go before the names are read, both below and in MakeCopies.
    std::erase(chosen, nullptr);
    if (m_ownerActor->IsPlayerTeam()) {
        // Of Hero and Hero_Outgame, OutGame mode keeps the second and other modes the first. A
        // part may end up with none.
        std::erase_if(chosen, [isLobby = m_mode == EGameLogicMode::OutGame](const auto& material) {
            return (material->Name().find(OUTGAME) != std::string::npos) != isLobby;
        });
    }
    return chosen;
}

void MaterialHandler::MakeCopies()
{
    m_materials.clear();
    for (Part& part : m_parts) {
        part.own = Choose(part);
        for (std::shared_ptr<const engine::Material>& material : part.own) {
            // Names alone tell materials apart: parts whose materials have the same name share one
            // copy, so SetProperty writes to it once.
            auto copy = std::ranges::find(m_materials, material->Name(), &engine::Material::Name);
            if (copy == m_materials.end())
                copy = m_materials.insert(copy, material->Copy());
            // Only the part's own list changes. The authored one stays as it was, for Choose to
            // start from when the row or mode changes.
            material = *copy;
        }
        if (part.renderer)
            part.renderer->SetSharedMaterials(part.own);
    }
}

void MaterialHandler::SetProperty(const MaterialProperty& property)
{
    const std::optional<MaterialProperty> last = std::exchange(m_currentProperty, property);
    const auto write = [&](std::string_view name, float MaterialProperty::* member) {
        if (last && engine::Approximately(*last.*member, property.*member))
            return;
        for (const std::shared_ptr<engine::Material>& material : m_materials)
            material->SetFloat(name, property.*member);
    };
    if (!last || last->RimColor != property.RimColor) {
        for (const std::shared_ptr<engine::Material>& material : m_materials)
            material->SetColor(RIM_COLOR_PROPERTY, property.RimColor);
    }
    write(RIM_MIN_PROPERTY, &MaterialProperty::RimMin);
    write(RIM_MAX_PROPERTY, &MaterialProperty::RimMax);
    write(DISSOLVE_VALUE_PROPERTY, &MaterialProperty::DissovleValue);
    if (last && last->isPetrified != property.isPetrified)
        SetPetrified(property.isPetrified);
}

void MaterialHandler::SetPetrified(bool isPetrified)
{
    // The stone is the loaded asset, not one of the copies. Values that SetProperty writes
    // meanwhile go to the copies, and show once those are back.
    const auto stone = isPetrified ? PetrificationMaterial() : nullptr;
    for (const Part& part : m_parts) {
        // Without a stone material the part gets its own first one, while the emitters and the
        // actor still change state. The check for an empty list guards front().
        if (part.renderer && !part.own.empty())
            part.renderer->SetSharedMaterial(stone != nullptr ? stone : part.own.front());
    }
    if (!m_emitters.empty())
        SetEmittersPetrified(isPetrified);
    m_ownerActor->OnPetrified(isPetrified);
}

void MaterialHandler::SetEmittersPetrified(bool isPetrified) const
{
    const auto stone =
        isPetrified ? LoadStone(GameLogicHandler::Logic().InGameConstants().ParticlePetrificationMatAddress) : nullptr;
    for (const Emitter& emitter : m_emitters) {
        // The renderer may be gone by now, or have no system.
        engine::ParticleSystem* system = emitter.renderer ? emitter.renderer->GetSystem() : nullptr;
        if (system == nullptr)
            continue;
        // Emitters go back to the authored material itself, for MakeCopies copies only those of
        // the mesh parts.
        emitter.renderer->SetSharedMaterial(stone != nullptr ? stone : emitter.authored);
        if (isPetrified)
            system->Pause();
        else
            system->Play();
    }
}

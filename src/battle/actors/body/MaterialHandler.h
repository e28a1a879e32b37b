#pragma once

#include "battle/flow/hub/EGameLogicMode.h"
#include "engine/Math.h"
#include "engine/Ref.h"

#include <memory>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

class Actor;
struct ActorTable;
namespace engine {
class Material;
class ParticleRenderer;
class Renderer;
}

// What the states of an actor make of its materials.
struct MaterialProperty
{
    engine::Color RimColor = engine::Color::Black();
    float RimMin = 2;
    float RimMax = 2;
    float DissovleValue = 0;
    bool isPetrified = false;
};

// Gives an actor its own copies of its materials, and writes to them what has changed. Its RendererController drives
// it.
class MaterialHandler
{
public:
    static constexpr std::string_view DISSOLVE_VALUE_PROPERTY = "_DissolveValue";

    // Null when the tuning names none that can be loaded.
    static std::shared_ptr<const engine::Material> PetrificationMaterial();

    // The renderers are the same in every life.
    void Init(Actor& actor, std::span<const engine::Ref<engine::Renderer>> renderers, EGameLogicMode mode);
    void SetProperty(const MaterialProperty& property);

private:
    using Materials = std::vector<std::shared_ptr<const engine::Material>>;

    struct Part
    {
        engine::Ref<engine::Renderer> renderer;
        Materials authored;
        Materials own;
    };
    struct Emitter
    {
        engine::Ref<engine::ParticleRenderer> renderer;
        std::shared_ptr<const engine::Material> authored;
    };

    void Collect(std::span<const engine::Ref<engine::Renderer>> renderers);
    Materials Choose(const Part& part) const;
    void MakeCopies();
    void SetPetrified(bool isPetrified);
    void SetEmittersPetrified(bool isPetrified) const;

    Actor* m_ownerActor = nullptr;
    const ActorTable* m_row = nullptr;              // for which the copies were made
    EGameLogicMode m_mode = EGameLogicMode::InGame; // for which the copies were made
    std::vector<Part> m_parts;
    std::vector<Emitter> m_emitters;
    std::vector<std::shared_ptr<engine::Material>> m_materials; // the copies, each once
    std::optional<MaterialProperty> m_currentProperty;          // as written last
};

#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <optional>
#include <vector>

namespace engine {
class Animator;
class Material;
class Renderer;
}

// The root of a weapon's model, which the player takes from the pool, hangs on a bone and steps. Its parts are lifted
// up to that bone, where the hero's animations find them.
class Weapon final : public engine::Component
{
public:
    void Init();
    // Back to the pool, with its parts.
    void CleanUp();
    void DestoryAll();
    // Unscaled: a fade runs on the player's clock.
    void CustomUpdate(float frameTime);

    // A fade in the direction of the last one is not started again.
    void SetActive(bool flag, bool useTakeChild, bool useDissolve);
    void SetActiveImmediately(bool flag);
    bool CompleteDissolve() const { return m_completeDissolve; }

    void SetEnableRim(bool active);
    void SetPetrification();
    void ResetPetrification();
    // Null when it has none. Only the player's actions move it.
    engine::Animator* Anim() const;

private:
    ENGINE_DESCRIBES_PRIVATE(Weapon);

    struct Part
    {
        engine::Ref<engine::Renderer> renderer;
        std::shared_ptr<engine::Material> material; // its own; null when it has none
    };

    void LiftParts();
    void PutPartsBack() const;
    void ShowParts(bool flag) const;
    void StartFade(bool show);
    void EndFade();
    void SetDissolveValue(float value) const;
    // Null brings their own back.
    void ReplaceMaterials(const std::shared_ptr<const engine::Material>& replacement) const;

    engine::Ref<engine::Animator> m_anim;
    std::vector<engine::Ref<engine::SceneObject>> m_takeChilds;
    std::vector<Part> m_parts;
    std::optional<bool> m_fadesIn; // of the last fade
    bool m_dissolving = false;
    bool m_completeDissolve = false;
    float m_dissolveAccTime = 0; // from 0 to just past 1
};
ENGINE_RECORD(Weapon);

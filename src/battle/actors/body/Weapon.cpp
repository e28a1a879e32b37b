/*
 * Shows, hides and dissolves a weapon whose parts hang beside its root while in use. Init lifts
 * the parts to the root's parent and lists their renderers, each with its own material; the later
 * methods work on those two lists. StartFade only sets up a fade, and CustomUpdate has to be
 * called to move and finish it. CleanUp brings materials, visibility and parts back before the
 * weapon goes to the pool.
 */
#include "battle/actors/body/Weapon.h"

#include "battle/actors/body/MaterialHandler.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/MeshRenderer.h"
#include "gamedesign/tuning/InGameConstants.h"

#include <algorithm>

namespace {

constexpr std::string_view UseRim = "_UseRim";
constexpr std::string_view RIM_ENABLE_KEYWARD = "RIM";

}

ENGINE_DESCRIBE(Weapon, "Weapon")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_anim);
}

void Weapon::Init()
{
    // Comes first, because it fills the list that the loop below walks and drops entries that are
    // gone.
    LiftParts();
    m_parts.clear();
    for (const engine::Ref<engine::SceneObject>& part : m_takeChilds) {
        for (engine::Renderer* renderer : part->GetComponentsInChildren<engine::Renderer>())
            m_parts.push_back({renderer, renderer->OwnMaterial()});
    }
}

void Weapon::CleanUp()
{
    ResetPetrification();
    SetActiveImmediately(true);
    m_fadesIn.reset();
    // Lifted parts hang outside the root, so they must return under it before it is despawned;
    // otherwise they would stay on the bone.
    PutPartsBack();
    GameLogicHandler::ObjectPool().Despawn(*this);
}

void Weapon::DestoryAll()
{
    PutPartsBack();
    Object().DestroyNow();
}

void Weapon::LiftParts()
{
    std::erase(m_takeChilds, nullptr);
    if (Object().Parent() == nullptr)
        return;
    for (engine::SceneObject* part : Object().Children()) {
        part->SetParent(Object().Parent());
        // Parts stay listed after PutPartsBack, so one that is lifted again must not be listed
        // twice.
        if (std::ranges::find(m_takeChilds, part, &engine::Ref<engine::SceneObject>::Get) == m_takeChilds.end())
            m_takeChilds.emplace_back(part);
    }
}

void Weapon::PutPartsBack() const
{
    for (const engine::Ref<engine::SceneObject>& part : m_takeChilds) {
        if (part)
            part->SetParent(&Object());
    }
}

void Weapon::SetActive(bool flag, bool useTakeChild, bool useDissolve)
{
    if (useDissolve)
        StartFade(flag);
    else
        ShowParts(flag);
    if (useTakeChild && flag)
        LiftParts();
    else if (useTakeChild)
        PutPartsBack();
}

void Weapon::SetActiveImmediately(bool flag)
{
    EndFade();
    SetDissolveValue(0);
    ShowParts(flag);
}

void Weapon::ShowParts(bool flag) const
{
    for (const Part& part : m_parts) {
        if (part.renderer)
            part.renderer->SetEnabled(flag);
    }
}

void Weapon::StartFade(bool show)
{
    // With no earlier fade the optional is empty and equals neither value, so the first fade
    // starts.
    if (std::exchange(m_fadesIn, show) == show)
        return;
    // A fade in needs its parts visible from the start; a fade out hides them only when
    // CustomUpdate ends it.
    if (show)
        ShowParts(true);
    m_dissolveAccTime = 0;
    m_completeDissolve = false;
    m_dissolving = true;
}

void Weapon::EndFade()
{
    m_dissolveAccTime = 0;
    m_dissolving = false;
    m_completeDissolve = true;
}

void Weapon::CustomUpdate(float frameTime)
{
    if (!m_dissolving)
        return;
    const bool show = m_fadesIn == true;
    // Checked a step after the total has passed 1, so the last value is written before the fade
    // ends.
    if (m_dissolveAccTime > 1) {
        EndFade();
        if (!show)
            ShowParts(false);
        return;
    }
    const GameLogicManager& logic = GameLogicHandler::Logic();
    const InGameConstants& tuning = logic.InGameConstants();
    const float duration = show ? tuning.PlayerWeaponFadeInDissolveTime : tuning.PlayerWeaponFadeOutDissolveTime;
    const float scale = logic.FindPlayer() != nullptr ? logic.Player().Clock().TimeScale() : 1;
    // A frame of 0.02 s at scale 0.5 over 0.5 s adds 0.02. A duration of 0 adds 2, so the next
    // step ends the fade.
    m_dissolveAccTime += duration > 0 ? scale * frameTime / duration : 2;
    SetDissolveValue(show ? 1 - m_dissolveAccTime : m_dissolveAccTime);
}

void Weapon::SetDissolveValue(float value) const
{
    for (const Part& part : m_parts) {
        if (part.material != nullptr)
            part.material->SetFloat(MaterialHandler::DISSOLVE_VALUE_PROPERTY, value);
    }
}

void Weapon::SetEnableRim(bool active)
{
    for (const Part& part : m_parts) {
        if (part.material == nullptr)
            continue;
        part.material->SetKeyword(RIM_ENABLE_KEYWARD, active);
        part.material->SetFloat(UseRim, active ? 1 : 0);
    }
}

void Weapon::SetPetrification()
{
    if (!m_parts.empty())
        ReplaceMaterials(MaterialHandler::PetrificationMaterial());
}

void Weapon::ResetPetrification()
{
    ReplaceMaterials(nullptr);
}

void Weapon::ReplaceMaterials(const std::shared_ptr<const engine::Material>& replacement) const
{
    for (const Part& part : m_parts) {
        // Other kinds of renderer keep the material they have. The part holds on to its own
        // material meanwhile, which is how a null replacement can bring it back.
        if (part.material != nullptr && dynamic_cast<engine::MeshRenderer*>(part.renderer.Get()) != nullptr)
            part.renderer->SetSharedMaterial(replacement != nullptr ? replacement : part.material);
    }
}

engine::Animator* Weapon::Anim() const
{
    // Asking for the animator also switches it off, each time.
    if (m_anim)
        m_anim->SetEnabled(false);
    return m_anim.Get();
}

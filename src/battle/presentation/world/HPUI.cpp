/*
 * Shows the health, shield and endurance of one actor at its HP bone. TrySetOwner takes the bar
 * into use, Set reads new values, and CustomUpdate follows the actor and draws them. ReadFills
 * only stores fractions; SetGauge and ShowPlainBars bring them to the sliders. The bar ends itself
 * through CleanUp, after which IsUsing tells its holder that it is free.
 */
#include "battle/presentation/world/HPUI.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/world/DuplicatedSliderUI.h"
#include "battle/presentation/world/ScreenPoints.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Slider.h"
#include "gamedesign/tuning/InGameConstants.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HPUI, "Tarnwick.UI.HPUI")
{
    record.Base<UIObject>();
    ENGINE_MEMBERS(m_useDuplicatedSlider, m_duplicatedSliderUI, m_hpSlider, m_shieldSlider, m_groggySlider,
                   m_releaseTime, m_invalidAnims);
}

namespace {

template <class Number>
float Fill(Number current, std::int32_t max)
{
    // The casts keep the division from being an integer one: 30 of 120 gives 0.25, and 150 of 120
    // is held at 1. A max of 0 gives an empty bar instead of a division by zero.
    return max != 0 ? engine::Clamp01(static_cast<float>(current) / static_cast<float>(max)) : 0;
}

// A crowd has hundreds of bars, of which few change in a step.
void Show(engine::Slider* slider, float fill)
{
    if (slider != nullptr && slider->Value() != fill)
        slider->SetValue(fill);
}

}

void HPUI::Init()
{
    UIObject::Init();
    m_owner = nullptr;
    m_isUsing = false;
    SetVisible(false);
}

void HPUI::CustomUpdate(float dt)
{
    if (!m_isUsing)
        return;
    // Once release is scheduled, the owner is no longer read, so it may vanish while the bar stays
    // for its last moments.
    if (m_hasRelease) {
        m_releaseTimer += dt;
        if (m_releaseTimer > m_releaseTime)
            CleanUp();
        return;
    }
    Actor* owner = m_owner.Get();
    // The distance is judged by the point of the last UpdatePosition, before the bar moves in this
    // step.
    if (owner == nullptr || CheckInvalidAnim(*owner) || CheckDistance(*owner))
        return CleanUp();
    UpdatePosition(*owner);
    SetGauge(dt);
}

void HPUI::CleanUp()
{
    // The release state is reset even for a bar not in use, so that its next owner doesn't inherit
    // a countdown.
    m_hasRelease = false;
    m_releaseTimer = 0;
    if (!std::exchange(m_isUsing, false))
        return;
    m_owner = nullptr;
    SetVisible(false);
}

bool HPUI::TrySetOwner(Actor& owner)
{
    if (owner.IsDead() || owner.IsDelete())
        return false;
    m_owner = owner;
    m_isUsing = true;
    SetVisible(true);
    if (m_useDuplicatedSlider)
        m_duplicatedSliderUI->Init();
    // The fills have to be read before they are shown, or the bar would appear with those of its
    // last owner.
    ReadFills(owner);
    ShowPlainBars();
    GetTransform().SetLocalScale(ScreenPoints::ScaleOfBone(owner, EBonePositionType::HPBar));
    // This also stores the screen point that CheckDistance reads. EntityUI calls Set straight
    // after, which would otherwise judge the previous owner's place.
    UpdatePosition(owner);
    return true;
}

void HPUI::Set(Actor& owner)
{
    if (!m_isUsing)
        return engine::Log::Warning("Owner가 null입니다.");
    if (owner.IsDelete())
        return;
    m_owner = owner;
    if (CheckInvalidAnim(owner) || CheckDistance(owner))
        CleanUp();
    else
        ReadFills(owner);
}

void HPUI::ScheduleRelease()
{
    if (!m_isUsing)
        return;
    m_hasRelease = true;
    // CustomUpdate no longer draws during the release, so the last fills are shown now, with no
    // time passing.
    SetGauge(0);
}

bool HPUI::CheckInvalidAnim(const Actor& owner) const
{
    const auto& player = owner.ActionPlayer();
    // An actor whose action player is empty counts as invalid too.
    return player.IsEmpty() || std::ranges::any_of(m_invalidAnims, [&player](const std::string& name) {
               return player.IsPlaying(name, true);
           });
}

bool HPUI::CheckDistance(const Actor& owner) const
{
    // The player's team keeps its bar wherever it stands.
    if (owner.IsPlayerTeam())
        return false;
    const InGameConstants& bounds = GameLogicHandler::Logic().InGameConstants();
    const engine::Vector2 point = ScreenPoints::ToViewport(m_screenPoint);
    // A point on a bound is still inside: with a left bound of -0.1, an x of -0.1 stays and -0.11
    // ends the bar.
    return point.x < bounds.HPUIAAppearDistanceLeft || point.x > bounds.HPUIAAppearDistanceRight ||
           point.y < bounds.HPUIAAppearDistanceBottom || point.y > bounds.HPUIAppearDistanceTop;
}

void HPUI::UpdatePosition(Actor& owner)
{
    m_screenPoint = ScreenPoints::FromWorld(ScreenPoints::OfBone(owner, EBonePositionType::HPBar));
    GetTransform().SetPosition(m_screenPoint);
}

void HPUI::ReadFills(const Actor& owner)
{
    const ActorStatus& status = owner.Status();
    m_hpFill = Fill(status.HP(), status.MaxHP());
    if (m_shieldSlider) {
        m_shieldFill = Fill(status.Shield(), status.GetValue(EActorStatusType::MaxShield));
        // An empty shield hides its slider altogether. The shield and endurance sliders are
        // optional and are skipped when absent.
        m_shieldSlider->Object().SetActive(m_shieldFill > 0);
    }
    if (m_groggySlider)
        m_groggyFill = Fill(owner.CurrentEndurability(), status.GetValue(EActorStatusType::Endurability));
}

void HPUI::SetGauge(float dt)
{
    // With a duplicated slider, health goes through it and needs the time step; ShowPlainBars then
    // leaves the HP slider alone.
    if (m_useDuplicatedSlider) {
        m_duplicatedSliderUI->SetOriginValue(m_hpFill);
        m_duplicatedSliderUI->CustomUpdate(dt);
    }
    ShowPlainBars();
}

void HPUI::ShowPlainBars() const
{
    if (!m_useDuplicatedSlider)
        Show(m_hpSlider.Get(), m_hpFill);
    Show(m_shieldSlider.Get(), m_shieldFill);
    Show(m_groggySlider.Get(), m_groggyFill);
}

}

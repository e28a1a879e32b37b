/*
 * Keeps the hero's weapons: loads them onto bones, swaps them, shows and hides them and steps them
 * each frame. Loaded weapons stay in m_weaponDict by address until CleanUpWeapons, while two lists
 * point into it: the weapons in hand and those still fading out after a swap. AttachWeapon moves
 * weapons between these lists, and StepWeapons drives both, so that a weapon put away can finish
 * its dissolve.
 */
#include "battle/action/ActionPlayer.h"
#include "battle/actors/body/Weapon.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "kit/util/Extension.h"

#include <algorithm>
#include <array>

Weapon* PlayerActor::LoadWeapon(const std::string& address, std::string_view boneName, bool startsHidden)
{
    if (address.empty() || boneName.empty())
        return nullptr;
    // The address alone is the key. The bone and startsHidden therefore count only when a weapon
    // is first loaded; later calls get it as it is.
    if (const auto loaded = m_weaponDict.find(address); loaded != m_weaponDict.end())
        return loaded->second;
    const engine::SceneObject* bone = Extension::SearchHierarchyForBone(Object(), boneName);
    if (bone == nullptr) {
        // A failure is not remembered in the dictionary, so the next call tries again, while the
        // warning is given once.
        engine::Log::WarningOnce(m_data->templateName + " has no bone " + std::string(boneName));
        return nullptr;
    }
    auto* weapon = GameLogicHandler::ObjectPool().Spawn<Weapon>(address, {}, {}, &bone->GetTransform());
    if (weapon == nullptr)
        return nullptr;
    weapon->Init();
    if (startsHidden)
        weapon->SetActiveImmediately(false);
    m_weaponDict.emplace(address, weapon);
    return weapon;
}

void PlayerActor::PreloadWeapon(const ItemEquipTable& row)
{
    // The results are not needed here: AttachWeapon finds the weapons by address later and makes
    // them visible.
    LoadWeapon(row.templateNameL, row.boneNameL, true);
    LoadWeapon(row.templateNameR, row.boneNameR, true);
}

void PlayerActor::AttachWeapon(const ItemEquipTable* row, bool useTakeChild, bool useDissolve)
{
    if (row == nullptr)
        return;
    // Both are loaded before the old ones are put away, so that a weapon found in both sets is
    // recognised and does not fade. Either entry may be null.
    const std::array taken{LoadWeapon(row->templateNameL, row->boneNameL, false),
                           LoadWeapon(row->templateNameR, row->boneNameR, false)};
    for (Weapon* weapon : m_currentWeaponList) {
        if (std::ranges::count(taken, weapon) == 0) {
            m_detachWaitWeapons.push_back(weapon);
            weapon->SetActive(false, useTakeChild, useDissolve);
        }
    }
    m_currentWeaponList.clear();
    const bool isAnyAnimated =
        std::ranges::any_of(taken, [](const Weapon* weapon) { return weapon != nullptr && weapon->Anim() != nullptr; });
    for (Weapon* weapon : taken) {
        if (weapon == nullptr)
            continue;
        weapon->SetActive(true, useTakeChild, useDissolve);
        weapon->SetEnableRim(m_currentMode == EGameLogicMode::InGame);
        // A plain weapon must not replace its partner's animator with null. Null is passed on only
        // if neither weapon has an animator; if both have one, the right one is set last.
        if (weapon->Anim() != nullptr || !isAnyAnimated)
            ActionPlayer().SetSubAnimator(weapon->Anim());
        // In both lists it would be stepped twice a frame.
        std::erase(m_detachWaitWeapons, weapon); // taken up again while it faded
        m_currentWeaponList.push_back(weapon);
    }
}

void PlayerActor::ShowWeaponAll(bool isShow, bool useTakeChild, bool useDissolve)
{
    for (Weapon* weapon : m_currentWeaponList)
        weapon->SetActive(isShow, useTakeChild, useDissolve);
}

void PlayerActor::ShowAllWeaponImmediately(bool isShow)
{
    for (Weapon* weapon : m_currentWeaponList)
        weapon->SetActiveImmediately(isShow);
}

void PlayerActor::SetVisibleAllAndLock(bool visible, bool useTakeChild, bool useDissolveWeapon)
{
    Actor::SetVisibleAllAndLock(visible, useTakeChild, useDissolveWeapon);
    // Hiding sets the lock and showing lifts it. The weapons are then switched directly, past the
    // lock that SetVisibleAll obeys.
    m_lockedWeaponVisible = !visible;
    ShowWeaponAll(visible, useTakeChild, useDissolveWeapon);
}

void PlayerActor::SetVisibleAll(bool visible, bool useTakeChild, bool useDissolveWeapon)
{
    Actor::SetVisibleAll(visible, useTakeChild, useDissolveWeapon);
    if (!m_lockedWeaponVisible)
        ShowWeaponAll(visible, useTakeChild, useDissolveWeapon);
}

void PlayerActor::OnPetrified(bool isPetrified)
{
    // Goes through the loaded weapons, not just those in hand, so one that is fading or taken up
    // later has the right look too.
    for (const auto& [address, weapon] : m_weaponDict) {
        if (isPetrified)
            weapon->SetPetrification();
        else
            weapon->ResetPetrification();
    }
}

void PlayerActor::StepWeapons(float frameTime)
{
    for (Weapon* weapon : m_currentWeaponList)
        weapon->CustomUpdate(frameTime);
    for (Weapon* weapon : m_detachWaitWeapons)
        weapon->CustomUpdate(frameTime);
    // The list is emptied in one go, once the slowest has finished; until then the finished ones
    // are stepped along.
    if (std::ranges::all_of(m_detachWaitWeapons, &Weapon::CompleteDissolve))
        m_detachWaitWeapons.clear();
}

void PlayerActor::CleanUpWeapons()
{
    m_currentWeaponList.clear();
    m_detachWaitWeapons.clear();
    // The lists go first because they point to the same weapons. The dictionary is already empty
    // while the weapons clean up, and the exchanged copy lives until the loop ends.
    for (const auto& [address, weapon] : std::exchange(m_weaponDict, {}))
        weapon->CleanUp();
}

/*
 * Decides by priority whether a request to switch something on an actor is carried out. Each
 * switch type has a BaseSwitcher with one slot per priority, a lower index being stronger.
 * TrySetSwitch takes the slot, applies the state to the actor when granted, and frees the slot
 * again for an undo. Other slots stay held until an undo, ReleasePriority or CleanUp frees them.
 */
#include "battle/actors/body/SwitcherController.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "engine/Log.h"
#include "gamedesign/tuning/ActorConstants.h"

#include <algorithm>

namespace {

template <class Enumeration>
constexpr std::size_t Index(Enumeration value)
{
    return static_cast<std::size_t>(value);
}

}

bool BaseSwitcher::TryTake(EPrioirty priority)
{
    // Slot 1 is refused while slot 0 is held, but granted while slot 2 is, which then stays held
    // too. Takes are not counted: after two of the same priority, one Free empties the slot.
    for (std::size_t stronger = 0; stronger < Index(priority); ++stronger) {
        if (m_isHeld[stronger])
            return false;
    }
    m_isHeld[Index(priority)] = true;
    return true;
}

void BaseSwitcher::Free(EPrioirty priority)
{
    m_isHeld[Index(priority)] = false;
}

EPrioirty BaseSwitcher::TopPriority() const
{
    const auto held = std::ranges::find(m_isHeld, true);
    return held != m_isHeld.end() ? static_cast<EPrioirty>(held - m_isHeld.begin()) : EPrioirty::Logic;
}

bool SwitcherController::TrySetSwitch(const SwitcherDesc& desc)
{
    if (Index(desc.Type) >= m_switchers.size()) {
        engine::Log::Error("Invalid type");
        return false;
    }
    if (Index(desc.Priority) >= Index(EPrioirty::EOE)) {
        engine::Log::Error("Invalid priority");
        return false;
    }
    BaseSwitcher& switcher = m_switchers[Index(desc.Type)];
    const bool isGranted = switcher.TryTake(desc.Priority);
    if (isGranted)
        OnSetSwitch(desc);
    // An undo frees its slot even when refused, so a weaker holder does not linger once the
    // stronger one is gone.
    if (desc.IsUndo)
        switcher.Free(desc.Priority);
    return isGranted;
}

void SwitcherController::OnSetSwitch(const SwitcherDesc& desc) const
{
    switch (desc.Type) {
    case ESwitcherType::EnableCollider:
        // The actor's constants can keep the collider off although it was asked on; the request
        // still counts as granted.
        m_actor->MC().Collider().SetEnabled(desc.State && !m_actor->ActorConstants().DisableCollider);
        break;
    case ESwitcherType::IgnoreTarget:
        m_actor->SetIgnoreFindTarget(desc.State);
        break;
    case ESwitcherType::Visible:
        m_actor->SetVisibleAll(desc.State, false, true);
        break;
    case ESwitcherType::ObjectHide:
        m_actor->SetVisibleAndLock(desc.ObjectName, desc.State);
        break;
    case ESwitcherType::EOE:
        break;
    }
}

void SwitcherController::ReleasePriority(ESwitcherType type, EPrioirty priority)
{
    for (const EPrioirty each : {EPrioirty::Logic, EPrioirty::Function, EPrioirty::ActionEvent}) {
        if (each <= priority)
            m_switchers.at(Index(type)).Free(each);
    }
}

EPrioirty SwitcherController::GetTopPriority(ESwitcherType type) const
{
    return m_switchers.at(Index(type)).TopPriority();
}

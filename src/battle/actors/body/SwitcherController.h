#pragma once

#include "gamedesign/battle/actors/EPrioirty.h"

#include <array>
#include <cstdint>
#include <string_view>

class Actor;

enum class ESwitcherType : std::int32_t
{
    EnableCollider,
    IgnoreTarget,
    Visible,
    ObjectHide, // one named part of the model; on shows it
    EOE,
};

struct SwitcherDesc
{
    ESwitcherType Type = ESwitcherType::EOE;
    bool State = false;
    EPrioirty Priority = EPrioirty::EOE;
    bool IsUndo = false; // it frees its slot instead of holding it
    std::string_view ObjectName = {};
};

// Who holds one switch: a slot for each priority.
class BaseSwitcher
{
public:
    using ESwitcherType = ::ESwitcherType;
    using EPrioirty = ::EPrioirty;

    // False while a stronger one holds it.
    bool TryTake(EPrioirty priority);
    void Free(EPrioirty priority);
    // Logic when none holds it.
    EPrioirty TopPriority() const;

private:
    std::array<bool, static_cast<std::size_t>(EPrioirty::EOE)> m_isHeld{};
};

// Settles who may turn an actor's collider, model and being a target on and off: its life before skill functions, and
// those before the events of its actions. Freeing a slot changes nothing by itself.
class SwitcherController
{
public:
    using SwitcherDesc = ::SwitcherDesc;

    void Init(Actor& actor) { m_actor = &actor; }
    void CleanUp() { m_switchers = {}; }

    // Whether it was carried out.
    bool TrySetSwitch(const SwitcherDesc& desc);
    void ClearPriority(ESwitcherType type) { ReleasePriority(type, EPrioirty::Logic); }
    // With all stronger ones.
    void ReleasePriority(ESwitcherType type, EPrioirty priority);
    EPrioirty GetTopPriority(ESwitcherType type) const;

private:
    void OnSetSwitch(const SwitcherDesc& desc) const;

    Actor* m_actor = nullptr;
    std::array<BaseSwitcher, static_cast<std::size_t>(ESwitcherType::EOE)> m_switchers;
};

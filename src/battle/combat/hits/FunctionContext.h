#pragma once

#include <cstdint>
#include <string_view>

struct ComboDamageTable;
struct SkillInfo;

// What one hit or heal amounts to. It lives on the stack of whoever deals it, and travels through the actors' handlers
// to the listeners of their events.
struct FunctionContext
{
    bool success = false;   // false: refused or dodged
    std::int32_t value = 0; // HP lost or healed
    std::int32_t shieldDamage = 0;
    std::int32_t groggyPoint = 0;                // taken from the target's endurance
    std::int32_t vamp = 0;                       // HP that the attacker steals
    const ComboDamageTable* comboData = nullptr; // only on a groggy target
    bool critical = false;
    bool dodge = false;
    bool block = false;
    bool showDamageUI = false;
    bool onEvent = false; // the actors raise their events for it
    bool playHitEffect = false;
    bool fixDamageValue = false;          // the target takes exactly 1
    const SkillInfo* skillInfo = nullptr; // null: it comes from no skill
    std::string_view attackEventUID;      // the text is the reaction record's
    std::uint32_t skillActionUID = 0;

    // One that counts, so far without amounts or a skill.
    static FunctionContext Begin(bool showDamageUI, bool onEvent)
    {
        return {.success = true, .showDamageUI = showDamageUI, .onEvent = onEvent, .playHitEffect = true};
    }

    // The number to display.
    std::int32_t showDamage() const { return shieldDamage >= 1 ? shieldDamage : value; }
};

#pragma once

// The modules that change their owner's numbers, and take the change back at their end.

#include "battle/combat/passives/modules/SubTypeBase.h"
#include "gamedesign/tables/ItemEquipTable.h"

// One layer of statistics, times the stack. Amounts that follow a total are worked out anew when that changes.
template <class Record, int Sign>
class StatusLayerModule final : public ModuleOf<Record>
{
private:
    void Start() override;
    void OnStackUp(std::uint8_t stack) override;
    void CleanUpInternal() override;

    void ReplaceLayer(bool invokeEvent);

    std::uint32_t m_statusKey = 0; // of its layer; 0: none
    std::uint8_t m_stack = 0;
    bool m_isChanging = false; // the changes that it hears of are its own
};

// Raising Cooldown shortens cool-downs.
using StatusUpModule = StatusLayerModule<SubTypeModuleData::StatusUpData, 1>;
using ReduceStatusModule = StatusLayerModule<SubTypeModuleData::ReduceStatusData, -1>;
extern template class StatusLayerModule<SubTypeModuleData::StatusUpData, 1>;
extern template class StatusLayerModule<SubTypeModuleData::ReduceStatusData, -1>;

// A bonus to the value of one skill, or of whichever is in one slot.
class SkillValueUpModule final : public ModuleOf<SubTypeModuleData::SkillValueUpData>
{
private:
    void Start() override;
    void OnStackUp(std::uint8_t stack) override;
    void CleanUpInternal() override;

    // Empty when the record names neither.
    std::string_view Key() const;

    std::int32_t m_bonus = 0; // thousandths, as added
};

// A bonus to all skills for each kind of weapon that the player's slots have held since its start.
class SkillValueUpPerWeaponTypeModule final : public ModuleOf<SubTypeModuleData::SkillValueUpPerWeaponTypeData>
{
private:
    void Start() override;
    void CleanUpInternal() override;

    void Apply();
    float Bonus() const;

    std::vector<std::uint32_t> m_statusKeyList;
    std::vector<Tarnwick::EEquipType> m_currentEquipments;
};

// Makes the hits of the passive's caster critical, not those of its owner.
class ForceCriticalModule final : public ModuleOf<SubTypeModuleData::ForceCriticalData>
{
private:
    void Start() override;
    void CleanUpInternal() override;
};

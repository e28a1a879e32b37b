#pragma once

// The modules that hold a state, of their owner or of the battle, from their start to their end.

#include "battle/combat/passives/EventCounter.h"
#include "battle/combat/passives/modules/SubTypeBase.h"

struct FunctionContext;

class DamageImmuneModule final : public ModuleOf<SubTypeModuleData::DamageImmuneData>
{
private:
    void Start() override;
    void CleanUpInternal() override;
};

class InvincibleModule final : public ModuleOf<SubTypeModuleData::InvincibleData>
{
private:
    void Start() override;
    void CleanUpInternal() override;
};

// Of several, the first to end takes it away.
class NarrowEscapeModule final : public ModuleOf<SubTypeModuleData::NarrowEscapeData>
{
private:
    void Start() override;
    void CleanUpInternal() override;
};

// Its owner dies when it ends.
class DeathModule final : public ModuleOf<SubTypeModuleData::DeathData>
{
private:
    void CleanUpInternal() override;
};

// The player's hits on groggy monsters raise the combo further.
class ComboUpModule final : public ModuleOf<SubTypeModuleData::ComboUpData>
{
private:
    void Start() override;

    bool Qualifies(const FunctionContext& context) const;

    EventCounter m_hits; // by victim
};

// One more entry in a group of drops.
class AddInGameItemDropModule final : public ModuleOf<SubTypeModuleData::AddInGameItemDropData>
{
private:
    void Start() override;
    void CleanUpInternal() override;

    std::uint32_t m_key = 0;
};

// One group of drops in place of another. Of several for a group, the first to end takes it away.
class ChangeIngameItemDropGroupModule final : public ModuleOf<SubTypeModuleData::ChangeIngameItemDropGroupData>
{
private:
    void Start() override;
    void CleanUpInternal() override;
};

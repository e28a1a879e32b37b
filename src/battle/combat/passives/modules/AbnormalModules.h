#pragma once

// The lesser afflictions. They have no subtype and so no pool: no passive can attach one.

#include "battle/combat/passives/modules/SubTypeBase.h"

class BlindModule final : public ModuleOf<SubTypeModuleData::Base>
{
private:
    void Start() override;
    void CleanUpInternal() override;
};

// An actor has no state for being disarmed or silenced.
using DisarmedModule = ModuleOf<SubTypeModuleData::Base>;
using SilenceModule = ModuleOf<SubTypeModuleData::Base>;

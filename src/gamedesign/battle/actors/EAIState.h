#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

// Flags that an actor's AI and the tasks of its graph share: BaseAI::EAIState.
ENGINE_ENUM(EAIState, std::int32_t, "BaseAI+EAIState", None = 0, MoveInput = 2, HitReaction = 4, ManualSkill = 8,
            AutoSkill = 16, ForceSkill = 64, SkillCombo = 128, Victory = 256, LevelUp = 512, Resurrect = 1024,
            Appear = 2048, EquipWeapon = 4096, LobbyAppear = 8192, LobbyIdle = 16384, LobbyPlayerIdle = 32768,
            AttackCombo = 65536, ImmediatelyLevelUp = 131072);

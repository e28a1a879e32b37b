/*
 * Describes the numbers that lobby and battle share. InGameLightRoation is spelled as its field
 * is, and the two must change together.
 */
#include "gamedesign/tuning/GameConstants.h"

ENGINE_DESCRIBE(GameConstants, "GameConstants")
{
    ENGINE_MEMBERS(StatusCorrectionValue_1, StatusCorrectionValue_2, HitTransition, KnockOutTransition,
                   DashAttackTransition, LevelUpDelayUITime, ModuleResetCountMax, NotEnoughTextColor, EnoughTextColor,
                   IconPunchScale, InGameLightIntensity, InGameLightRoation, OutGameLightIntensity,
                   OutGameLightRotation, LobbyIdleCooltime);
}

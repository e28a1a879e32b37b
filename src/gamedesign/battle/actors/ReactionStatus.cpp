/*
 * Describes how an actor reacts to hits as one flat record: hit actions and multipliers first,
 * then knock-out, wall impact and shake.
 */
#include "gamedesign/battle/actors/ReactionStatus.h"

ENGINE_DESCRIBE(ReactionStatus, "Actor+ReactionStatus")
{
    ENGINE_MEMBERS(hitActions, overrideHitAction, pushMultiplier, decelerationMultiplier, aerialMultiplier,
                   gravityMultiplier, spinMultiplier, spinDecelerationMultiplier, useKnockOut, knockOutOption,
                   supersedKnockOutActions, useWallImpact, wallImpactOption, supersedWallImpactActions, useShake,
                   posInfluence, rotInfluence, magnitute, rough, fadeIn, fadeOut);
}

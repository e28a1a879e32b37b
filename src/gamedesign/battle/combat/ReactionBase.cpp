/*
 * Describes the enabling flag that reactions such as DealDamage inherit.
 */
#include "gamedesign/battle/combat/ReactionBase.h"

ENGINE_DESCRIBE(ReactionBase, "ReactionBase")
{
    ENGINE_MEMBERS(IsEnabled);
}

/*
 * Describes the area effect tuning, a single map from keys to shared read-only effects.
 */
#include "gamedesign/tuning/AreaEffectConstants.h"

ENGINE_DESCRIBE(AreaEffectConstants, "AreaEffectConstants")
{
    ENGINE_MEMBERS(areaEffectDatas);
}

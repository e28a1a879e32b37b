/*
 * Describes the seven fields of a camera shake preset to the engine.
 */
#include "gamedesign/tuning/ShakeCameraData.h"

namespace CorvexSDK::Legacy::Game {

ENGINE_DESCRIBE(ShakeCameraData, "CorvexSDK.Legacy.Game.ShakeCameraData")
{
    ENGINE_MEMBERS(key, positionInfluence, rotationInfluence, magnitute, rough, fadeIn, fadeOut);
}

}

#pragma once

#include "engine/tween/Tween.h"

namespace engine {

class Transform;

}

namespace CorvexSDK::Legacy::UI {

// The short swelling of a pressed button. One that still runs is completed first, so that no button stays enlarged.
void PressPunch(engine::Tween& punch, engine::Transform& button, float addedScale);

}

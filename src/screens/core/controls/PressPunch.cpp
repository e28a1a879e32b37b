#include "screens/core/controls/PressPunch.h"

#include "engine/Math.h"
#include "engine/tween/Tweens.h"

namespace CorvexSDK::Legacy::UI {

void PressPunch(engine::Tween& punch, engine::Transform& button, float addedScale)
{
    punch.Complete();
    punch = engine::Tweens::Punch(button, engine::Vector3::One() * addedScale, 0.1f, 0, 0).Start();
}

}

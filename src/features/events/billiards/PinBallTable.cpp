/*
 * Gives the parts of the billiards table their shared scale, read from the parent's x alone, and
 * plays their sounds when a sound handler exists.
 */
#include "features/events/billiards/PinBallTable.h"

#include "engine/scene/SceneObject.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"

namespace Tarnwick {

float TableScale(const engine::Component& part)
{
    const engine::Transform* table = part.GetTransform().Parent();
    return table != nullptr ? table->Scale().x : 1;
}

void PlayTableSound(std::string_view clipName)
{
    if (ISoundHandler* sound = ManagerHandler::Sound())
        sound->PlayUISound(clipName, 0);
}

}

/*
 * Adds Animator, ClipPlayer and TimelinePlayer to the ComponentRegister in one call, and keeps no
 * state itself.
 */
#include "engine/animation/AnimationComponents.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/scene/ComponentRegister.h"

namespace engine {

void RegisterAnimationComponents()
{
    ComponentRegister::Add<Animator, ClipPlayer, TimelinePlayer>();
}

}

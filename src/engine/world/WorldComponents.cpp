/*
 * Enters the world's component classes in the ComponentRegister, through which templates name
 * them. A new class of this sort needs its header above and a place in one of the two calls below.
 */
#include "engine/world/WorldComponents.h"

#include "engine/scene/ComponentRegister.h"
#include "engine/world/Camera.h"
#include "engine/world/FeedbackPlayer.h"
#include "engine/world/Light.h"
#include "engine/world/LineRenderer.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/ParticleRenderer.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/SpriteRenderer.h"

namespace engine {

void RegisterWorldComponents()
{
    ComponentRegister::Add<Camera, Light, ParticleSystem, FeedbackPlayer>();
    ComponentRegister::Add<MeshRenderer, SkinnedMeshRenderer, SpriteRenderer, ParticleRenderer, LineRenderer>();
}

}

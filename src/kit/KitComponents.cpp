/*
 * Registers twelve component types with the engine, in two calls. A new component needs its header
 * included above and its type added to one of the two lists.
 */
#include "kit/KitComponents.h"

#include "engine/scene/ComponentRegister.h"
#include "kit/develop/AuthoringMarkers.h"
#include "kit/develop/GameOptionUI.h"
#include "kit/develop/RenderTest.h"
#include "kit/scene/AnimationEventHandler.h"
#include "kit/scene/AutoEdgeCollider.h"
#include "kit/scene/LineGrid.h"
#include "kit/timeline/GotoEventClip.h"
#include "kit/ui/ClampedSizeFitter.h"
#include "kit/ui/UIMaterialProperty.h"

void RegisterKitComponents()
{
    engine::ComponentRegister::Add<LineGrid, AutoEdgeCollider, AnimationEventHandler, UIMaterialProperty,
                                   Velmora::ClampedSizeFitter, CorvexSDK::GotoEventClip, CorvexSDK::TimeMachineTrack>();
    // The developers' helpers have a call of their own, but are registered as unconditionally as
    // the rest.
    engine::ComponentRegister::Add<GameOptionUI, RenderTest, ColliderDrawer, ResizeColliderToMesh,
                                   VisualSceneToolDummyObject>();
}

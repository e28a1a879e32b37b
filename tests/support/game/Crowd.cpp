/*
 * Sets up a battle scene and fills it with monsters and shots that can be turned frame by frame.
 * The constructor names the content folder and registers the components before it places the first
 * template. Fill remembers in m_moving what it has made, and Stir turns just that, so the scenery
 * and the first hero stay still.
 */
#include "support/game/Crowd.h"

#include "engine/Device.h"
#include "engine/assets/Assets.h"
#include "engine/world/Camera.h"
#include "engine/world/WorldComponents.h"
#include "support/Folders.h"

#include <cmath>

using namespace engine;

namespace {

// The shares step by a fixed fraction and wrap at 1, so the places look scattered but are the same
// in each run. Number 0 has both shares at 0.3: z = -8 + 19 * 0.3 = -2.3 and x = -0.4 * (5.5 -
// 0.322) = -2.07. The strip widens with z, away from the camera.
Vector3 SpreadInView(int number, float height)
{
    const auto share = [number](float step) { return std::fmod(0.3f + static_cast<float>(number) * step, 1.0f); };
    const float z = Lerp(-8, 11, share(0.7548777f));
    return {Lerp(-1, 1, share(0.5698403f)) * (5.5f + z * 0.14f), height, z};
}

}

Crowd::Crowd()
{
    DeviceFacts facts;
    facts.contentFolder = ContentFolder();
    Device::SetFacts(std::move(facts));
    RegisterWorldComponents();

    Transform& camera = SceneObject::Create("Camera").AddComponent<Camera>().GetTransform();
    camera.SetPosition({0, 20, -20});
    camera.SetEulerAngles({45, 0, 0});
    Place("Scenery/Clearing", {});
    PlaceHero({}, 160, 1.2f);
}

SceneObject& Crowd::Place(std::string_view address, Vector3 position, float yaw, float scale)
{
    SceneObject& object = Assets::Instantiate(address);
    object.GetTransform().SetPosition(position);
    object.GetTransform().SetEulerAngles({0, yaw, 0});
    object.GetTransform().SetLocalScale(Vector3::One() * scale);
    return object;
}

SceneObject& Crowd::PlaceMonster(std::string_view address, Vector3 position, float scale)
{
    // The hero is at the origin, so the negated position points to it: from {5, 0, 0} the yaw is
    // -90 degrees.
    return Place(address, position, std::atan2(-position.x, -position.z) * RadiansToDegrees, scale);
}

SceneObject& Crowd::PlaceHero(Vector3 position, float yaw, float scale)
{
    SceneObject& hero = Place("Figures/Hero", position, yaw, scale);
    Assets::Instantiate("Figures/Sword", hero.FindBelow("Root/Body/Hand"));
    return hero;
}

void Crowd::Fill(int monsters, int shots)
{
    for (int number = 0; number < monsters; ++number)
        m_moving.push_back(
            &PlaceMonster(number % 3 == 0 ? "Figures/Mushroom" : "Figures/Imp", SpreadInView(number, 0)));
    // Shots count on from the monsters, so that they do not get the same places.
    for (int number = 0; number < shots; ++number)
        m_moving.push_back(&Place(number % 4 == 0 ? "Shots/Enemy" : "Shots/Own", SpreadInView(monsters + number, 0.8f),
                                  static_cast<float>(number) * 47));
}

void Crowd::Stir()
{
    for (SceneObject* object : m_moving)
        object->GetTransform().Turn(Vector3::Up(), 1);
}

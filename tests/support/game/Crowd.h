#pragma once

#include "engine/Math.h"
#include "engine/scene/SceneObject.h"

#include <string_view>
#include <vector>

// The content's clearing as the battle camera sees it, with the hero in its middle, for pictures and measurements. No
// rules run in it. Make it after a ManualClock.
class Crowd
{
public:
    Crowd();

    // A template, looking that many degrees away from +z.
    static engine::SceneObject& Place(std::string_view address, engine::Vector3 position, float yaw = 0,
                                      float scale = 1);
    // The same, looking at the hero.
    static engine::SceneObject& PlaceMonster(std::string_view address, engine::Vector3 position, float scale = 1);
    // With its sword.
    static engine::SceneObject& PlaceHero(engine::Vector3 position, float yaw, float scale);

    // Imps and mushrooms, and shots of both sides, spread evenly over what the camera sees.
    void Fill(int monsters, int shots);
    // Turns all of these a little, so that no frame is like the last.
    void Stir();

private:
    std::vector<engine::SceneObject*> m_moving;
};

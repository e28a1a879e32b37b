#pragma once

class LevelDesign;
class PlayerActor;
namespace Tarnwick::UI {
class IMainUI;
struct MainUIModel;
}

// What the files of the run state and the stage all reach through the battle's locator.
namespace run_state {

Tarnwick::UI::IMainUI& Hud();
Tarnwick::UI::MainUIModel& HudModel();
// False outside a battle, and once its clean-up has begun.
bool HasDirector();
LevelDesign& Director();
// Throws while there is none.
PlayerActor& Player();
bool IsWonOrLost();

}

#pragma once

class LevelDesign;
class PlayerActor;
namespace Tarnwick::UI {
class IMainUI;
struct MainUIModel;
}

// What the run state's files all reach through the battle's locator.
namespace run_state {

Tarnwick::UI::IMainUI& Hud();
Tarnwick::UI::MainUIModel& HudModel();
LevelDesign& Director();
// Throws while there is none.
PlayerActor& Player();
bool IsWonOrLost();

}

#pragma once

#include "battle/effects/EffectManager.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/ObjectPool.h"
#include "battle/flow/sound/SoundManager.h"
#include "modes/records/GameManagerSlaveParam.h"
#include "support/ManualClock.h"
#include "support/game/battle/StandInScreens.h"

// What the game master would own, for the fixtures of its modes. It assembles the resources, and must outlive the
// ManualClock, whose end ends the scene.
struct ModeServices
{
    // Before it is made, on published content.
    static void LoadFirstScene(ManualClock& clock);

    // With any real screen the texts and fonts are the program's too.
    static std::shared_ptr<StandInScreens> AssembleResources(const std::set<Tarnwick::UIManager::EUIType>& realScreens);
    explicit ModeServices(const std::set<Tarnwick::UIManager::EUIType>& realScreens);

    Tarnwick::GameManagerSlaveParam Param(Tarnwick::IGameMasterHandler& master, Tarnwick::IUserHandler& user)
    {
        return {&master, &user, &logic, &sound, &effects, &pool, &clocks};
    }

    std::shared_ptr<StandInScreens> screens;
    Tarnwick::ClockManager clocks;
    Tarnwick::SoundManager sound;
    Tarnwick::ObjectPool pool;
    Tarnwick::EffectManager effects{pool};
    GameLogicManager logic;
};

// Frames until the task is done; throws Error when it fails or has not ended after a hundred.
void Await(ManualClock& clock, engine::Task<> task, double frameSeconds = Tarnwick::ClockManager::FrameTime);

// Draws a frame without a step, in the logical screen's size, and keeps it as the picture "SCREEN/STATE".
void TakePicture(ManualClock& clock, std::string_view name);

#pragma once

#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Light.h"

// A hub that is registered and runs nothing: for its dice and its continue-game record. Make it after a
// TemporaryDevice.
inline std::unique_ptr<GameLogicManager> MakeBareLogic(std::int32_t seed)
{
    engine::SceneObject& light = engine::SceneObject::Create("Light");
    light.SetTag("Main Light");
    light.AddComponent<engine::Light>();
    auto logic = std::make_unique<GameLogicManager>();
    logic->Randomizer().SetSeed(seed);
    GameLogicHandler::Register(*logic, {}, nullptr, logic->SituationSignReceiver(), nullptr);
    return logic;
}

#pragma once

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/presentation/core/UIObject.h"
#include "battle/presentation/world/EntityUI.h"
#include "battle/presentation/world/ScreenPoints.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

// The quiet sample stage, on which nobody falls, with the real world UI. Pass steps that alone: the actors stand still.
class WorldBattle : public testing::Test
{
protected:
    using EntityUI = Tarnwick::UI::EntityUI;
    static constexpr float Step = Tarnwick::ClockManager::FrameTime;

    WorldBattle()
    {
        FailOnWarnings();
        battle.UseRealScreens({Tarnwick::UIManager::EUIType::EntityUI});
        for (const std::size_t row : {0, 1})
            battle.stage.SetCells("DefaultStatusTable", row, {{"maxHP", "100000"}});
    }

    EntityUI& UI() const { return battle.Screen<EntityUI>(Tarnwick::UIManager::EUIType::EntityUI); }

    void Pass(int count = 1) const
    {
        for (int step = 0; step < count; ++step)
            UI().CustomUpdate(Step);
    }

    // Past its entrance, at that place from the hero, with nothing over anybody.
    MonsterActor& Enter(std::int32_t monsterID = SampleBattle::Grunt, engine::Vector3 offset = {0, 0, 3})
    {
        MonsterActor& monster = battle.Spawn(monsterID, battle.Player().MC().Position() + offset);
        battle.RunUntil([&monster] { return monster.CanTarget(); });
        battle.Step(2);
        monster.MC().SetPosition(battle.Player().MC().Position() + offset);
        UI().CleanUp();
        UI().Init();
        return monster;
    }

    // It leaves without dying, and the next of its kind is the same object.
    void Recycle(MonsterActor& monster)
    {
        monster.SetDelete(true);
        battle.Step();
    }

    template <class Element>
    std::vector<Element*> InUse() const
    {
        std::vector<Element*> elements = UI().Object().GetComponentsInChildren<Element>();
        std::erase_if(elements, [](const Element* element) { return !element->IsUsing(); });
        return elements;
    }

    static engine::Vector3 ScreenPointOf(const Actor& actor)
    {
        return Tarnwick::UI::ScreenPoints::FromWorld(actor.GetTransform().Position());
    }

    SampleBattle battle;
};

MATCHER_P2(IsAt, x, y, "")
{
    *result_listener << "which is at " << arg.x << ", " << arg.y;
    return std::abs(arg.x - static_cast<float>(x)) < 0.1f && std::abs(arg.y - static_cast<float>(y)) < 0.1f;
}

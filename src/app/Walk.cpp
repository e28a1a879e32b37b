/*
 * Picks a direction for the hero and steers him there with queued pointer events. Walk makes one
 * touch of press, drag and release, so a longer way takes several rounds of both functions.
 */
#include "app/Walk.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Clock.h"
#include "engine/render/Input.h"
#include "engine/render/Screen.h"

namespace app {

namespace {

constexpr float SeenDistance = 8; // he attacks what is nearer when he stands
constexpr double WalkSeconds = 0.5;
constexpr std::int32_t Thumb = 2;

}

std::optional<engine::Vector2> WayForHero()
{
    const GameLogicManager* logic = GameLogicHandler::HasLogic() ? &GameLogicHandler::Logic() : nullptr;
    const PlayerActor* hero = logic != nullptr ? logic->FindPlayer() : nullptr;
    if (hero == nullptr || hero->PlayerAI().IsAuto())
        return std::nullopt;

    const auto wayTo = [hero](const MonsterActor& goal) { return (goal.MC().Position() - hero->MC().Position()).XZ(); };
    const MonsterActor* nearest = nullptr;
    for (const MonsterActor* monster : logic->ActiveMonsterList) {
        // The first of these in the list wins, however far it is and whatever monsters are nearer.
        if (monster->MonsterType() == MonsterActor::EMonsterType::Product)
            return wayTo(*monster).Normalized();
        if (nearest == nullptr || wayTo(*monster).Length() < wayTo(*nearest).Length())
            nearest = monster;
    }
    // At a distance of 6 he is left to stand and attack; at 12 he is led there.
    if (nearest == nullptr || wayTo(*nearest).Length() <= SeenDistance)
        return std::nullopt;
    return wayTo(*nearest).Normalized();
}

engine::Task<> Walk(engine::Vector2 way)
{
    using enum engine::EPointerAction;
    // On a screen of 1080 by 1920 this is (540, 480).
    const engine::Vector2 pad{engine::Screen::Size().x / 2, engine::Screen::Size().y / 4};
    // The way should have length 1, as WayForHero gives it: (1, 0) then drags the thumb 90 to the
    // right. Each event gets a frame of its own.
    for (const auto& [action, place] : {std::pair(Down, pad), {Move, pad + way * 90}}) {
        engine::Input::Queue(engine::PointerEvent{action, Thumb, place});
        co_await engine::NextFrame();
    }
    co_await engine::Seconds(WalkSeconds);
    // Lifted where the drag ended, with the same pointer number.
    engine::Input::Queue(engine::PointerEvent{Up, Thumb, pad + way * 90});
    co_await engine::NextFrame();
}

}

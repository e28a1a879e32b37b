/*
 * Gives tests a battle with one grunt whose actions they write as JSON and step by hand. Author
 * adds actions to the stage's files, Start then runs the battle up to a known position, and Play
 * and Tick drive the grunt's action player without moving the rest of the battle. Whatever is
 * written to the stage has to be there before Start.
 */
#pragma once

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/clocks/ClockManager.h"
#include "engine/text/Format.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

// A grunt that stands three units behind the hero and faces it, and whose actions the test authors and steps by hand.
class Timelines : public testing::Test
{
protected:
    static constexpr float Step = Tarnwick::ClockManager::FrameTime;
    static constexpr std::string_view Blow =
        R"("collision": {"range": 5, "angle": 360, "height": 2}, "reactionInfo": {"dealDamage": {"IsEnabled": true}})";

    struct Event
    {
        std::string kind; // "Art.Sound", "GameDesign.Attack"
        std::string members;
    };

    // The action "Grunt_" + key. Before Start.
    void Author(std::string_view key, float duration, const std::vector<Event>& events) const
    {
        // An action has an entry under the same ID in both files, and the entry is written even if
        // no event falls to that half; the prefix of an event's kind decides where it goes.
        for (const std::string half : {"Art", "GameDesign"}) {
            std::string list;
            for (const Event& event : events) {
                if (event.kind.starts_with(half))
                    list += engine::Format(
                        R"({0}{{"__type__": "CorvexSDK.Legacy.Action.{1}EventData", "__value__": {{{2}}}}})",
                        list.empty() ? "" : ",", event.kind, event.members);
            }
            // The new entry goes in at the head of the list and ends in a comma, because the
            // entries already there follow it.
            battle.stage.Replace("actions/" + half + "/Grunt.json", "[",
                                 engine::Format(R"([{{"ID": "Grunt_{0}", "duration": {1}, "eventDataArray": [{2}]}},)",
                                                key, duration, list));
        }
    }
    void Start()
    {
        battle.StartQuiet();
        // It enters far from the hero and is moved into place only when it can be targeted, that
        // is, after its entrance.
        grunt = &battle.Spawn(SampleBattle::Grunt, {15, 0, 15});
        battle.RunUntil([this] { return grunt->CanTarget(); });
        battle.Player().MC().SetPosition({});
        grunt->MC().SetPosition({0, 0, -3});
        grunt->MC().SetRotation({});
        grunt->MC().RotateStop();
        grunt->SetTarget(&battle.Player());
        // Ends whatever the grunt began by itself while the battle ran, so that a test starts with
        // no action.
        Actions().Stop();
    }
    CorvexSDK::Legacy::Action::ActionPlayer& Actions() const { return grunt->ActionPlayer(); }
    // With its first tick.
    void Play(std::string_view key, float speed = 1) const
    {
        Actions().PlayAction("Grunt_" + std::string(key), -1, speed, 0, false, nullptr);
        Tick();
    }
    // A larger step lets a test land on exact times; the count and the length are independent.
    void Tick(int count = 1, float seconds = Step) const
    {
        for (int tick = 0; tick < count; ++tick)
            Actions().CustomUpdate(seconds);
    }

    SampleBattle battle;
    // Null until Start has run; the battle owns the monster.
    MonsterActor* grunt = nullptr;
};

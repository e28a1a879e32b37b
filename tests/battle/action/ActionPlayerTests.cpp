/*
 * Plays short authored actions on a grunt and checks which of their events start, when they end
 * and what happens if an action loops or is replaced. Author has to come before Start; PlayAction
 * then begins an action and Tick moves it on. Events that leave no other trace are authored as
 * marks, which TakeMarks reads and clears.
 */
#include "battle/action/Timelines.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/state/SkillInfo.h"
#include "support/AllocationCounter.h"

namespace {

using testing::ElementsAre;

class ActionPlayer : public Timelines
{
protected:
    // A time scale of that name shows that the event has started.
    static Event Mark(std::string_view name, std::string_view members)
    {
        // The duration of 9 keeps a mark alive until it is read. The members follow a comma, so
        // they must not be empty.
        return {"GameDesign.InstantTimeScale",
                engine::Format(R"("clockType": 5, "name": "{0}", "scaleDuration": 9, {1})", name, members)};
    }
    // Those of the one-letter marks, which are forgotten.
    std::string TakeMarks() const
    {
        // The letters come in alphabetical order, whatever the order in which the events started.
        std::string marks;
        for (const char letter : std::string("abcde")) {
            if (grunt->Clock().HasInstantTimeScale(std::string(1, letter)))
                marks += letter;
        }
        grunt->Clock().ClearInstanceTimeScale();
        return marks;
    }
};

TEST_F(ActionPlayer, EventsComeAtTheirTicks)
{
    Author("Test", 0.5f,
           {{"GameDesign.Invincible", R"("duration": 0.1)"},
            {"GameDesign.Attack", R"("time": 0.2, "repeatCount": 3, "tick": 0.1, )" + std::string(Blow)}});
    Start();
    std::vector<std::string> seen;
    int tick = 0;
    const auto note = [&](std::string_view what) { seen.push_back(engine::Format("{0} {1}", tick, what)); };
    const auto hits = GlobalSkillEventManager::Instance().HitEvent.Subscribe([&](auto&&...) { note("hit"); });

    EXPECT_EQ(Actions().PlayAction("Grunt_Test", -1, 1, 0, false, nullptr), 0.5f);
    // The limit of 100 keeps an action that never finishes from hanging the test.
    for (tick = 1; !Actions().CurrentActionInfo().finished && tick < 100; ++tick) {
        // Invincibility is compared before and after each tick to find the tick at which it
        // changes.
        const bool wasInvincible = grunt->Invincible();
        Tick();
        if (grunt->Invincible() != wasInvincible)
            note(wasInvincible ? "off" : "on");
        if (Actions().CurrentActionInfo().finished)
            note("end");
    }
    // The attack at 0.2 hits at tick 14, and its repeats, 0.1 apart, follow every 7 ticks, at 21
    // and 28. Invincibility of 0.1 also lasts 7 ticks, from 1 to 8.
    EXPECT_THAT(seen, ElementsAre("1 on", "8 off", "14 hit", "21 hit", "28 hit", "32 end"));
    EXPECT_TRUE(Actions().IsPlaying("Test", true)) << "it was the last to start";
}

TEST_F(ActionPlayer, OffsetSkillAndSwitchChooseTheEvents)
{
    Author("Test", 1,
           {Mark("a", R"("time": 0.2)"), Mark("b", R"("time": 0.5, "disable": true)"),
            Mark("c", R"("time": 0.5, "skillKey": "Fire")"), Mark("d", R"("time": 0.5, "levelMin": 3, "levelMax": 1)"),
            Mark("e", R"("time": 0.7)")});
    Start();
    const auto firstTick = [this](const char* key, std::int32_t level) {
        SkillInfo skill;
        skill.skillKey = key != nullptr ? key : "";
        skill.skillLevel = level;
        // Starting at 0.5 leaves 0.5 of the action's length of 1, and skips "a" at 0.2 for good.
        EXPECT_EQ(Actions().PlayAction("Grunt_Test", -1, 1, 0.5f, false, key != nullptr ? &skill : nullptr), 0.5f);
        // The first tick only starts what is due at the offset, however long it is: despite the
        // 10, "e" at 0.7 does not start yet.
        Tick(1, 10);
        return TakeMarks();
    };
    // "c" asks for the skill Fire and "d" for level 3 or more; its levelMax of 1, below the
    // minimum, sets no limit. Level 2 therefore gets "c" alone, and Ice at level 3 gets "d".
    // Without a skill neither condition applies, and the disabled "b" never starts.
    EXPECT_EQ(firstTick("Fire", 2), "c");
    EXPECT_EQ(firstTick("Ice", 3), "d");
    EXPECT_EQ(firstTick(nullptr, 0), "cd");
    Tick(1, 0.25f);
    EXPECT_EQ(TakeMarks(), "e");

    EXPECT_EQ(Actions().PlayAction("Grunt_Unknown", -1, 1, 0, true, nullptr), 0);
    EXPECT_TRUE(Actions().CurrentActionInfo().finished);
}

TEST_F(ActionPlayer, ALoopStartsAnewAtItsSpeedsAndAllocatesNothing)
{
    Author("Test", 1, {{"GameDesign.DamageImmune", R"("time": 0.5, "duration": 9)"}});
    Start();
    Actions().PlayAction("Grunt_Test", -1, 2, 0, true, nullptr);
    Actions().SetActionSpeed(2);
    const std::uint32_t key = Actions().CurrentActionInfo().key;
    // Both speeds multiply, so a tick of 0.125 moves the action by 0.125 × 2 × 2 = 0.5. The first
    // tick stands at 0, the second reaches the event at 0.5, and the third ends the round, and the
    // immunity with it.
    Tick(2, 0.125f);
    EXPECT_TRUE(grunt->DamageImmune());
    Tick(1, 0.125f);
    EXPECT_FALSE(grunt->DamageImmune());
    EXPECT_NE(Actions().CurrentActionInfo().key, key);

    // Counting starts after one full round, so what the first round had to allocate is left out.
    const AllocationCounter allocations;
    // Two ticks make a round, so 21 are ten rounds and a half, and end with the immunity on again.
    Tick(21, 0.125f);
    EXPECT_EQ(allocations.Count(), 0u);
    EXPECT_TRUE(grunt->DamageImmune());
}

TEST_F(ActionPlayer, AHitMayReplaceTheActionThatDealsIt)
{
    Author("Test", 1,
           {{"GameDesign.Invincible", R"("duration": 9)"},
            {"GameDesign.Attack", R"("repeatCount": 9, )" + std::string(Blow)},
            Mark("a", R"("time": 0)")});
    Author("Next", 1, {Mark("b", R"("time": 0)")});
    Start();
    // The first hit falls while the events are still being started, so "a", authored after the
    // attack, never starts. By the second hit it has. In both cases the old action's remaining
    // hits and its long invincibility must end with it.
    for (const int fatalHit : {1, 2}) { // within the event's start, within its update
        int count = 0;
        const auto hits = GlobalSkillEventManager::Instance().HitEvent.Subscribe([&](auto&&...) {
            if (++count == fatalHit)
                Actions().PlayAction("Grunt_Next", -1, 1, 0, false, nullptr);
        });
        Play("Test");
        Tick(5);
        EXPECT_EQ(count, fatalHit);
        EXPECT_EQ(TakeMarks(), fatalHit == 1 ? "b" : "ab");
        EXPECT_FALSE(grunt->Invincible());
    }
}

}

/*
 * Numbers and words shown over a hit actor are requested through the world UI and then found again
 * by their text. The fixture writes its own font constants before the battle starts, with flat
 * curves, so that places and times follow from figures given here. Hit asks for a number over the
 * one grunt, OffsetOf measures it from the grunt's point on the screen, and Pass lets time go by.
 * Numbers asked for within one step influence each other's places, so tests that need an
 * undisturbed place put a Pass between their hits.
 */
#include "battle/combat/hits/FunctionContext.h"
#include "battle/presentation/numbers/DamageFontUI.h"
#include "battle/presentation/numbers/DamageImageUI.h"
#include "battle/presentation/world/WorldBattle.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "services/store/SettingData.h"

namespace {

using namespace Tarnwick::UI;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using testing::UnorderedElementsAre;

class DamageNumbers : public WorldBattle
{
protected:
    DamageNumbers()
    {
        // Still leaves a number in place and Aside shifts it by 50 to the right. Broken has two
        // faults that a test relies on: its message asks for argument {7}, and its curve Lost is
        // not defined.
        battle.stage.Write("tuning/DamageFontInfoConstants.json", R"({
          "normaldamageFontInfo": {
            "Normal": {"Monster": {"fontMessage": "{0}", "duration": 0.5, "animationCurveKeys": ["Still"]},
                       "Player": {"fontMessage": "-{0}", "duration": 0.5, "animationCurveKeys": ["Still"]}},
            "Critical": {"Monster": {"fontMessage": "{0}!", "animationCurveKeys": ["Still", "Aside"],
              "useLeftImage": true, "LeftSprite": "Gold", "LeftSize": {"x": 20, "y": 20}, "leftOffset": {"x": -3, "y": 1},
              "useUpImage": true, "upSprite": "Gold", "upSize": {"x": 10, "y": 10}}},
            "Block": {"Monster": {"fontMessage": "[DAMAGE_BLOCK_TEXT]", "useAnimationClip": true, "animationClip": "DamageWord"}},
            "Broken": {"Monster": {"fontMessage": "{7}", "duration": 0.1, "animationCurveKeys": ["Lost"]}}},
          "passiveDamageFontInfo": {"Rage": {"Monster": {"fontMessage": "Rage", "animationCurveKeys": ["Still"]}}},
          "damageFontAnimationCurveInfos": {
            "Still": {"alphaCurve": {"keys": [{"time": 0, "value": 1}]}},
            "Aside": {"alphaCurve": {"keys": [{"time": 0, "value": 1}]}, "positionCurveX": {"keys": [{"time": 0, "value": 50}]}}},
          "followTime": 1, "maxDistance": 0.1, "distanceInterval": 0, "clearTime": 0, "offset": {"x": 30, "y": 20}})");
        battle.StartQuiet();
        grunt = &Enter();
    }

    void Hit(std::int32_t damage, bool isCritical = false) const
    {
        UI().SetDamageUI(*grunt, FunctionContext{.value = damage, .critical = isCritical});
    }

    std::vector<std::string> Texts() const
    {
        std::vector<std::string> texts;
        for (const DamageFontUI* number : InUse<DamageFontUI>())
            texts.push_back(number->GetComponentInChildren<engine::Label>()->Text());
        return texts;
    }

    DamageFontUI& Number(std::string_view text) const
    {
        const std::vector<std::string> texts = Texts();
        // Texts lists the numbers in the order of InUse, so the index found there fits here. Among
        // equal texts the first wins, and an unknown text gives the index past the end, at which
        // at() throws.
        return *InUse<DamageFontUI>().at(static_cast<std::size_t>(std::ranges::find(texts, text) - texts.begin()));
    }

    engine::Vector3 OffsetOf(std::string_view text) const
    {
        return Number(text).GetTransform().Position() - ScreenPointOf(*grunt);
    }

    int StepsUntilNoneIsLeft() const
    {
        int steps = 0;
        // The cap turns a number that never ends into a failed comparison instead of an endless
        // loop.
        for (; !Texts().empty() && steps < 100; ++steps)
            Pass();
        return steps;
    }

    MonsterActor* grunt = nullptr;
};

TEST_F(DamageNumbers, OneAfterAnotherEachLastsItsWholeTime)
{
    for (int number = 1; number <= 3; ++number) {
        Hit(number);
        // Half a second is 30 passes, and the number is gone on the one after. Three rounds show
        // that no number inherits used time from the one before.
        EXPECT_EQ(StepsUntilNoneIsLeft(), 31);
    }
}

TEST_F(DamageNumbers, ThoseOfOneStepAreSetOffByTheBattlesDice)
{
    // The fixed seed makes the places below repeatable. They are built from the offset in the
    // constants, 30 across and 20 up, each taken as minus, zero or plus.
    battle.Logic().Randomizer().SetSeed(1);
    for (int number = 1; number <= 5; ++number)
        Hit(number);
    Pass();
    EXPECT_THAT((std::vector{OffsetOf("1"), OffsetOf("2"), OffsetOf("3"), OffsetOf("4"), OffsetOf("5")}),
                ElementsAre(IsAt(0, 0), IsAt(0, 0), IsAt(0, 20), IsAt(30, -20), IsAt(-30, 0)));

    // A second generator with the same seed is moved on by four draws, one for each number after
    // the first. If both then give the same value, the five numbers took exactly four draws from
    // the battle's dice; one more or less would change everything random that follows in the
    // battle.
    CorvexSDK::Well512 afterFourDraws(1);
    for (int draw = 0; draw < 4; ++draw)
        afterFourDraws.Next(0, 9);
    EXPECT_EQ(battle.Logic().Randomizer().NextDouble(), afterFourDraws.NextDouble());
}

TEST_F(DamageNumbers, OneMoreThanTheLimitIsAdmittedAndThoseThatEndedCountUntilTheNextPass)
{
    for (int number = 0; number < 20; ++number)
        Hit(1);
    // Of 20 requests 11 come through, since the limit of ten only refuses once it has been
    // exceeded.
    EXPECT_THAT(Texts(), SizeIs(11));
    StepsUntilNoneIsLeft();
    // The ended numbers are out of sight but still counted, so this request is refused; the pass
    // below clears the count and the 3 is admitted.
    Hit(2);
    EXPECT_THAT(Texts(), IsEmpty());
    Pass();
    Hit(3);
    EXPECT_THAT(Texts(), ElementsAre("3"));
}

TEST_F(DamageNumbers, SwitchedOffTheyFinishAndOnlyPassivesStillShow)
{
    const auto switchTo = [this](bool isOn) {
        GameLogicHandler::SettingData().IsActiveDamageUI = isOn;
        UI().OnChangeSetting();
    };
    Hit(1);
    switchTo(false);
    Hit(2);
    UI().SetDamageUI(*grunt, "Block");
    PassiveData rage;
    rage.textID = "Rage";
    UI().SetDamageUI(*grunt, rage);
    // Number 1 was there before the switch and may finish. The 2 and the word Block are refused,
    // while the passive ignores the setting. Switching on again then clears whatever is left.
    EXPECT_THAT(Texts(), UnorderedElementsAre("1", "Rage"));
    switchTo(true);
    EXPECT_THAT(Texts(), IsEmpty());
}

TEST_F(DamageNumbers, CurvesTakeTurnsAndImagesFrameTheText)
{
    for (int number = 1; number <= 3; ++number) {
        Hit(number, true);
        // Keeps the hits in different steps; within one step the dice would shift them and hide
        // the effect of the curves.
        Pass();
    }
    // The entry lists Still and Aside, which are used in turn, so the third number is back at the
    // first curve.
    EXPECT_THAT((std::vector{OffsetOf("1!"), OffsetOf("2!"), OffsetOf("3!")}),
                ElementsAre(IsAt(0, 0), IsAt(50, 0), IsAt(0, 0)));

    engine::Label& text = *Number("1!").GetComponentInChildren<engine::Label>();
    std::vector<engine::Vector2> places;
    for (const engine::Image* image : InUse<DamageImageUI>().at(0)->Object().GetComponentsInChildren<engine::Image>()) {
        if (image->IsEnabled())
            places.push_back(image->GetRect().AnchoredPosition());
    }
    // Half the image and half the text lie between the two centres. With a text 40 wide the left
    // image stands at -(20 + 40) / 2 - 3 = -33; with one 30 high the upper image stands at (10 +
    // 30) / 2 = 20.
    EXPECT_THAT(places, ElementsAre(IsAt(0, (10 + text.PreferredSize(engine::EAxis::Vertical)) / 2),
                                    IsAt(-(20 + text.PreferredSize(engine::EAxis::Horizontal)) / 2 - 3, 1)));
}

TEST_F(DamageNumbers, AWordStandsOnceOverItsActorPlaysItsClipAndWaitsInAPause)
{
    for (int time = 0; time < 3; ++time)
        UI().SetDamageUI(*grunt, "Block");
    EXPECT_THAT(Texts(), ElementsAre("Block"));
    EXPECT_FALSE(Number("Block").Visible());
    // The pause holds the word's time but not its appearance: it becomes visible during these
    // steps, and afterwards one step and 60 passes are still needed to end it.
    battle.Logic().Pause(true);
    battle.Step(100);
    EXPECT_TRUE(Number("Block").Visible());
    battle.Logic().Pause(false);
    battle.Step();
    EXPECT_EQ(StepsUntilNoneIsLeft(), 60);
}

TEST_F(DamageNumbers, FollowTheirActorUntilItJumpsOrIsRecycled)
{
    Hit(1);
    // A move of 0.1 equals maxDistance in the constants and is still followed.
    grunt->MC().SetPosition(grunt->MC().Position() + engine::Vector3{0.1f, 0, 0});
    Pass(2);
    EXPECT_THAT(OffsetOf("1"), IsAt(0, 0));

    // A jump of 6 is far beyond maxDistance and cuts the number loose. The step to the right after
    // it then leaves the number behind, on the left of its actor.
    grunt->MC().SetPosition(grunt->MC().Position() + engine::Vector3{0, 0, -6});
    Pass(2);
    grunt->MC().SetPosition(grunt->MC().Position() + engine::Vector3{1, 0, 0});
    Pass(2);
    EXPECT_LT(OffsetOf("1").x, -10);

    Hit(2);
    Pass();
    const engine::Vector3 place = grunt->GetTransform().Position();
    Recycle(*grunt);
    // The spawn has to hand out the very same object, or the test would prove nothing: the number
    // must stay at the old place although its former actor is alive again half a unit away.
    ASSERT_EQ(&battle.Spawn(SampleBattle::Grunt, place + engine::Vector3{0.5f, 0, 0}), grunt);
    Pass(2);
    EXPECT_THAT(Number("2").GetTransform().Position() - ScreenPoints::FromWorld(place), IsAt(0, 0));
}

TEST_F(DamageNumbers, FaultyContentIsToldOnceAndTheRestGoesOn)
{
    for (int time = 0; time < 2; ++time) {
        UI().SetDamageUI(*grunt, "Unknown");
        UI().SetDamageUI(*grunt, 5, "Broken");
        Pass();
        // The broken format falls back to the bare value, so the number is still shown. Its 0.1
        // seconds end after this pass and six more.
        EXPECT_TRUE(Number("5").Visible());
        EXPECT_EQ(StepsUntilNoneIsLeft(), 6);
    }
    Hit(-1);
    // The first three faults were provoked in both rounds, yet each is listed once; the fourth
    // belongs to the negative damage.
    EXPECT_FAULTS("InfoKey: Unknown, ActorType: Monster", "커브 키", "{7}", "올바른 데미지 폰트 타입");
}

}

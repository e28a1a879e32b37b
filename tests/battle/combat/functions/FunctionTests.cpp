/*
 * Runs single function records on a giver and a taker and checks what they change: health,
 * cooldowns, switches, passives, monsters, the run's totals, effects and the camera. Give turns a
 * kind and its JSON members into a record and hands it straight to FunctionProcessor, so no attack
 * or passive is involved; the last test instead hangs a record on the reaction of a normal attack.
 * Stage data is written before Start, and functions that work over time are followed by Step or
 * RunUntil before the result is read.
 */
#include "battle/actors/body/SwitcherController.h"
#include "battle/combat/SparringGround.h"
#include "battle/combat/drops/FieldDropItem.h"
#include "battle/combat/functions/FunctionProcessor.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Camera.h"

namespace {

class FunctionTest : public SparringGround
{
protected:
    void Give(Actor& giver, Actor& taker, const std::string& kind, const std::string& members = "")
    {
        // Make returns a reference, so the record is owned outside this call and outlives it. A
        // local pointer would let it go as soon as Give returns.
        auto& function = Make<std::shared_ptr<FunctionData::Base>>();
        function = Read<std::shared_ptr<FunctionData::Base>>(Function(kind, members));
        FunctionProcessor::DoFunction({.functionGiver = &giver, .functionTaker = &taker}, *function);
    }
    // From the hero.
    void Give(Actor& taker, const std::string& kind, const std::string& members = "")
    {
        Give(Hero(), taker, kind, members);
    }
};

TEST_F(FunctionTest, DamageGoesToHPOrShieldAsAsked)
{
    Start();
    struct Case
    {
        const char* members;
        std::int32_t shield, lostHP, shieldLeft;
    };
    // Fractions round up: 9.1 costs 10. By default a shield takes the damage before HP; dealTo 1
    // passes it by, 2 touches nothing but the shield, and 3 takes the full 10 from both.
    // Calculated values follow: 2 × 50 attack power = 100, and 0.5 × the shield of 50 = 25. A
    // negative value does nothing, and a huge one stops at zero HP.
    for (const auto& [members, shield, lostHP, shieldLeft] : std::initializer_list<Case>{
             {R"("value": 9.1)", 0, 10, 0},
             {R"("value": 10)", 50, 0, 40},
             {R"("value": 10, "dealTo": 1)", 50, 10, 50},
             {R"("value": 10, "dealTo": 2)", 50, 0, 40},
             {R"("value": 10, "dealTo": 2)", 0, 0, 0},
             {R"("value": 10, "dealTo": 3)", 50, 10, 40},
             {R"("value": -10)", 0, 0, 0},
             {R"("value": 2, "calculationType": 1, "calculateStatus": 1)", 0, 100, 0},
             {R"("value": 0.5, "calculationType": 4)", 0, 500, 0},
             {R"("value": 0.5, "calculationType": 5, "calculationTarget": 1, "dealTo": 1)", 50, 25, 50},
             {R"("value": 3e38, "calculationType": 4, "calculationTarget": 2)", 0, GruntHP, 0}}) {
        // The same grunt serves all cases, so its HP and shield are set anew each time. The case
        // that empties its HP comes last, so none starts from there.
        grunt->Status().ResetHP();
        grunt->Status().SetShield(shield);
        Give(*grunt, "DamageProcess", members);
        EXPECT_EQ(GruntHP - grunt->Status().HP(), lostHP) << members;
        EXPECT_EQ(grunt->Status().Shield(), shieldLeft) << members;
    }
    EXPECT_THAT(strikes, IsEmpty()) << "none asked for events";
}

TEST_F(FunctionTest, HealsAndStatisticsAreCalculated)
{
    Start();
    Hero().Status().SetHP(100);
    // With this recovery bonus the heal is worth 500, which takes HP from 100 to 600.
    Add(Hero(), EStatus::RecoverPower, 1000);
    Give(Hero(), "Heal", R"("value": 0.25, "calculationType": 1)");
    EXPECT_EQ(Hero().Status().HP(), 600);

    // A half of the attack power of 50 is added on top of it, giving 75.
    Give(Hero(), "AppendStatus", R"("status": [1], "calculationType": 1, "value": 0.5)");
    EXPECT_EQ(Hero().Status().CalcAtkPower(), 75);
    // Both listed statistics gain 2 × 50 from base status 1. The hero's raised power is not what
    // counts here, as 2 × 75 would give 150.
    Give(*grunt, "AppendStatus", R"("status": [2, 15], "calculationType": 2, "baseStatus": 1, "value": 2)");
    EXPECT_EQ(grunt->Status().GetValue(EStatus::Defence), 100);
    EXPECT_EQ(grunt->Status().GetValue(EStatus::CriticalRate), 100);
}

TEST_F(FunctionTest, CoolDownsShortenButNeverBelowNothing)
{
    Start();
    Learn("Slash");
    Learn("Stab");
    PlayerAI& player = Hero().PlayerAI();
    BaseAI::Cooltime& first = *player.GetCooltime(ESkillSlot::Skill1);
    BaseAI::Cooltime& second = *player.GetCooltime(ESkillSlot::Skill2);
    struct Case
    {
        const char* members;
        BaseAI::Cooltime before, first, second;
    };
    // By default the remaining time shrinks and the maximum stays: 8 × 0.5 - 1 = 3. With
    // reductionType 1 the maximum shrinks and the remaining time keeps its share of it: 10 becomes
    // 5, so 8 becomes 4. The last case has a maximum of zero, where no share can be computed, and
    // both must end at zero. A randomCount of 1 limits the change to one of the slots.
    for (const Case& test :
         std::initializer_list<Case>{{R"("rate": 0.5, "value": 1)", {8, 10}, {3, 10}, {3, 10}},
                                     {R"("value": 99, "randomCount": 1)", {8, 10}, {0, 10}, {8, 10}},
                                     {R"("reductionType": 1, "rate": 0.5)", {8, 10}, {4, 5}, {4, 5}},
                                     {R"("reductionType": 1, "value": 99)", {8, 10}, {0, 0}, {0, 0}},
                                     {R"("reductionType": 1, "value": 1)", {8, 0}, {0, 0}, {0, 0}}}) {
        // Both names are references into the player's AI, so this assignment resets the live
        // cooldowns between cases.
        first = second = test.before;
        // Four slots are listed while two skills are learned, so entries without a matching skill,
        // such as 9, must be passed over without stopping the rest.
        Give(Hero(), "SkillCooltimeReduction", test.members + std::string(R"(, "targetSkillSlot": [3, 9, 0, 1])"));
        EXPECT_THAT(first, testing::FieldsAre(test.first.value, test.first.maxValue)) << test.members;
        EXPECT_THAT(second, testing::FieldsAre(test.second.value, test.second.maxValue)) << test.members;
        EXPECT_EQ(battle.Hud().mainUIModel->SkillSlotModels[0].cooltime, first.value);
    }
}

TEST_F(FunctionTest, ReactionsMoveAndSkillsAreForced)
{
    battle.stage.Write("tuning/ReactionConstants.json",
                       R"({"m_pushList": [{"key": "Away", "pushType": 2, "pushForce": 10}]})");
    Start();
    const std::string push = R"("hitInfo": {"IsEnabled": true, "pushKey": "Away"})";
    Give(*grunt, "Reaction", push);
    Step(2);
    Give(*grunt, "ReflectWhilePushing");
    Step(2);
    EXPECT_TRUE(grunt->MC().IsPush());
    EXPECT_THAT(grunt->MC().Velocity(), IsAt({0, 0, 1})) << "it is mirrored about the vertical";

    // A monster can be told to play a skill as well, without any effect on the hero. Once the hero
    // is being pushed, a further PlaySkill does not replace the skill already forced, and the
    // whole sequence sends PlayRevenge to the HUD once.
    Give(*grunt, "PlaySkill", R"("skillID": "Sword01_Slash")");
    Give(Hero(), "PlaySkill", R"("skillID": "Sword01_Slash")");
    Give(*grunt, Hero(), "Reaction", push);
    Give(Hero(), "PlaySkill", R"("skillID": "Sword01_Stab")");
    EXPECT_EQ(Hero().PlayerAI().ForceSkillID(), "Sword01_Slash");
    EXPECT_EQ(battle.Hud().Count("PlayRevenge"), 1);
}

TEST_F(FunctionTest, SwitchesAreTakenAndGivenBack)
{
    Start();
    Hero().SetTarget(grunt);
    // Turning the switch on also makes the hero let go of the grunt it had already targeted.
    Give(*grunt, "IgnoreTarget");
    EXPECT_TRUE(grunt->IgnoreFindTarget());
    EXPECT_EQ(Hero().TargetActor(), nullptr);
    Give(*grunt, "IgnoreTarget", R"("switchType": 1)");
    EXPECT_FALSE(grunt->IgnoreFindTarget());
    // Another priority can take the switch now, which shows that the function gave up its hold and
    // did not merely set the value to false.
    EXPECT_TRUE(grunt->SC().TrySetSwitch({ESwitcherType::IgnoreTarget, true, EPrioirty::ActionEvent}));

    Give(*grunt, "ObjectHide", R"("objectName": "Root")");
    EXPECT_EQ(grunt->SC().GetTopPriority(ESwitcherType::ObjectHide), EPrioirty::Function);
}

TEST_F(FunctionTest, PassivesComeFromModulesAndGoByName)
{
    battle.stage.AddRow("ModuleRandomTable", {{"ID", "2"}, {"moduleID", "999"}, {"weight", "1"}});
    Start();
    const PassiveID power("Buff/StatusUp/Power");
    // Three ways of removing are tried on the same passive. It is given with the grunt as taker
    // and still lands on the hero, so the taker does not decide who receives a module's passive.
    for (const char* members : {R"("removeType": 0)", R"("removeType": 1)",
                                R"("removeType": 2, "passiveIDs": [{"Path": "Buff/StatusUp/Power"}])"}) {
        Give(*grunt, "ApplyPlayerModulePassive", R"("moduleRandomID": 1)");
        EXPECT_TRUE(Hero().HasPassive(power));
        Give(Hero(), "RemovePassive", members);
        EXPECT_FALSE(Hero().HasPassive(power)) << members;
        Step();
    }
    // Pool 2 leads to module 999 and pool 3 has no rows. Neither adds a slot, so the count stays
    // at the three from the loop, and just the empty pool is reported.
    Give(Hero(), "ApplyPlayerModulePassive", R"("moduleRandomID": 2)");
    Give(Hero(), "ApplyPlayerModulePassive", R"("moduleRandomID": 3)");
    EXPECT_EQ(battle.Hud().Count("AddPassiveSlot"), 3);
    EXPECT_FAULTS("empty module pool 3");
}

TEST_F(FunctionTest, ShotsAndMonstersComeAndAllFall)
{
    // The interval of 9 is longer than the duration of 1, so a shot can hit once at most. HP is
    // read without a step in between, so the hit has to land within Give itself.
    battle.stage.Write("tuning/ProjectileConstants.json",
                       R"({"projectileDatas": {"Bolt": {"reactionInfo": {"dealDamage": {"IsEnabled": true}},
                           "projectileData": )" +
                           Hinted("NormalProjectileData", R"("duration": 1, "interval": 9, "radius": 5)") + "}}}");
    Start();
    Give(Hero(), "NormalProjectile", R"("projectileKey": "Bolt")");
    Give(Hero(), "NormalProjectile", R"("projectileKey": "Lost")");
    EXPECT_FAULTS("Lost");
    EXPECT_EQ(grunt->Status().HP(), GruntHP - 50) << "without a skill it is a plain attack";

    MonsterActor& boss = battle.Spawn(SampleBattle::Boss, {0, 0, -4});
    MonsterActor& outOfView = Grunt({19, 0, -19});
    // The view is the middle half of the screen's width and its full height. The grunt and the
    // boss stand inside it, the monster in the corner does not.
    const std::string view = R"("viewXRange": {"x": 0.25, "y": 0.75}, "viewYRange": {"x": 0, "y": 1})";
    Give(Hero(), "KillAllEnemy", R"("monsterType": 8, )" + view);
    EXPECT_FALSE(boss.IsDead()) << "within the view nobody falls without the flag of normal monsters";
    Give(Hero(), "KillAllEnemy", R"("monsterType": 2, )" + view);
    EXPECT_THAT((std::array{grunt->IsDead(), outOfView.IsDead(), boss.IsDead()}), ElementsAre(true, false, false));
    // 62 is 2 + 4 + 8 + 16 + 32, so it holds both the grunts' flag and the 8 used above. Ignoring
    // the view also reaches the corner.
    Give(Hero(), "KillAllEnemy", R"("monsterType": 62, "ignoreViewRange": true)");
    EXPECT_TRUE(boss.IsDead() && outOfView.IsDead());

    // The fallen stay listed for a while. Waiting until they are gone lets the size of 2 below
    // count nothing but the new spawns.
    battle.RunUntil([this] { return Logic().ActiveMonsterList.empty(); });
    Give(Hero(), "SpawnMonster",
         R"("monsterID": 101, "spawnCount": 2, "spawnAreaMethod": 1, "spawnType": )" +
             std::to_string(static_cast<int>(SpawnTable::ESpawnType::CircleArea)) +
             R"(, "spawnAreaKeys": ["Ring"], "circleAreaNumber": [0])");
    Step(2);
    EXPECT_EQ(Logic().ActiveMonsterList.size(), 2u);
}

TEST_F(FunctionTest, TheRunGainsGoldExperienceTimeAndOffers)
{
    Start();
    const BattleCache& cache = Logic().Cache();
    // Gold for a monster is dropped, so the total is 7 and not 107. Experience goes to the player
    // whoever the taker is.
    Give(*grunt, "AddGold", R"("gold": 100)");
    Give(Hero(), "AddGold", R"("gold": 7)");
    EXPECT_EQ(cache.Gold(), 7);
    Give(*grunt, "PlayerAddExp", R"("exp": 3)");
    EXPECT_EQ(cache.Exp(), 3);

    battle.Director().TimeLimit = 10;
    Give(Hero(), "AddTimeLimit", R"("time": 5)");
    EXPECT_EQ(battle.Director().TimeLimit, 15);
    // An addition beyond the wave step's own limit is cut to that limit, unlike the plain 10 + 5 =
    // 15 above.
    Give(Hero(), "AddTimeLimit", R"("time": 1e9)");
    EXPECT_EQ(battle.Director().TimeLimit, battle.Director().GetWaveStepData(1).timeLimit);

    Give(Hero(), "PowerUp", R"("randomModuleTableID": 1)");
    battle.RunUntil([this] { return Hero().HasPassive(PassiveID("Buff/StatusUp/Power")); }, 5);

    Logic().CreateFieldDropItem(1, {15, 0, 15}, {});
    Step(120);
    // The item must still be lying there after 120 steps. If it had been picked up already, the
    // wait below would pass without the pull having done anything.
    ASSERT_EQ(Logic().FieldDropItemList.size(), 1u);
    Give(Hero(), "PlayerPullItem");
    battle.RunUntil([this] { return Logic().FieldDropItemList.empty(); }, 5);
}

TEST_F(FunctionTest, EffectsBubblesAndTheCameraShow)
{
    battle.stage.Write("tuning/SpeechBubbleConstants.json", R"({"m_speechBubbleDict": {"Hello": {}}})");
    Start();
    Tarnwick::IEffectHandler& effects = GameLogicHandler::Effect();
    // Each effect played takes the next key, and asking for a key plays one too. The two functions
    // use before + 1 and before + 2, so the next request returns before + 3. No step may come in
    // between, as other effects could take keys.
    const auto nextKey = [&] { return effects.PlayEffectFromInGame(AnyEffect, nullptr, {}, {}, 1, nullptr, true); };
    const std::uint32_t before = nextKey();
    Give(*grunt, "Effect", R"("effectSetting": {"effect": "FX_Common_SpawnAlert"})");
    Give(*grunt, "CameraEffect", R"("cameraEffectData": {"templateName": "FX_Common_SpawnAlert"})");
    EXPECT_EQ(nextKey(), before + 3);

    Give(*grunt, "ShowSpeechBubble", R"("speechBubbleKey": "Hello", "target": 1)");
    Step();
    EXPECT_EQ(battle.EntityUI().speechBubbles, 1);

    // The centre of the viewport lies at x = 0.5, so the result is the distance from it as a share
    // of the screen's width.
    const auto offCentre = [this](const Actor& actor) {
        return std::abs(Logic().CameraController().MainCamera().WorldToViewport(actor.MC().Position()).x - 0.5f);
    };
    // Ten units to the side, the grunt is off centre for as long as the camera follows the hero.
    // The 60 steps leave time for the move of 0.2 s to end, and eventType 1 sends the camera back.
    grunt->MC().SetPosition({10, 0, 0});
    Give(*grunt, *grunt, "CameraTarget", R"("lerpTime": 0.2)");
    Step(60);
    EXPECT_LT(offCentre(*grunt), 0.02f);
    Give(*grunt, *grunt, "CameraTarget", R"("eventType": 1, "lerpTime": 0.2)");
    Step(60);
    EXPECT_LT(offCentre(Hero()), 0.02f);
}

TEST_F(FunctionTest, ARecordWithoutItsClassDoesNothing)
{
    Start();
    // The record names no class, so its value of 500 must not be dealt. Both attacks still do
    // their own 50.
    reaction.function = {Read<std::shared_ptr<FunctionData::Base>>(R"({"value": 500})")};
    EXPECT_EQ(Attack(Hero(), *grunt) + Attack(Hero(), *grunt), 100);
    EXPECT_FAULTS("DamageProcess");
}

}

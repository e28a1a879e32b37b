/*
 * Checks what a shot's data can set off besides its own hits: explosions, further shots, summoned
 * monsters and snowballs that carry actors along. A test adjusts the data it gets from Ball or
 * Bullet, calls Fire, moves the battle on with Step and reads the result from strikes, the lists
 * in Logic or HitsOn, which gives the step numbers at which an actor was hit. Tests call Start
 * themselves, because tuning files and table cells are written before it.
 */
#include "battle/combat/ShootingRange.h"
#include "battle/combat/telegraphs/IndicatorBase.h"
#include "engine/scene/SceneManager.h"

namespace {

using Explosion = ProjectileData::ExplosionOptionData;
using Create = ProjectileData::CreateProjectileOptionData;

class ShotOptions : public ShootingRange
{
protected:
    static Explosion& AddExplosion(ProjectileData& data, ECondition condition, float range)
    {
        auto& explosion = AddOption<Explosion>(data, condition);
        explosion.explosionEffect = AnyEffect;
        explosion.explosionCollision = Blast(range);
        return explosion;
    }

    // Under the key "Child".
    void WriteShot(const std::string& members)
    {
        // The members are pasted into the JSON object as they stand, so pass a comma-separated
        // list without outer braces. Create options find the entry by the projectileID "Child".
        battle.stage.Write("tuning/ProjectileConstants.json",
                           R"({"projectileDatas": {"Child": {"reactionInfo": {"UID": "Child"}, "projectileData":
                               {"__type__": "NormalProjectileData", "__value__": {)" +
                               members + "}}}}}");
    }
};

TEST_F(ShotOptions, ExplodeAtTheMomentThatTheirEntryNames)
{
    Start();
    const MonsterActor& grunt = Grunt({0, 0, 3});
    // A step lasts 0.0166 s and the first after Fire adds no time. One second takes 61 more (60
    // give 0.996), hence 62; 0.4 s takes 25, hence 26 and 51, while 76 would come after the end. A
    // delay of 5 outlasts the shot, and that explosion goes off as the shot ends. The ball itself
    // does not reach z 3, so HitImpact has nothing to react to.
    const std::pair<ECondition, std::vector<int>> cases[] = {{ECondition::EndDuration, {62}},
                                                             {ECondition::Delay, {62}},
                                                             {ECondition::Interval, {26, 51}},
                                                             {ECondition::HitImpact, {}},
                                                             {ECondition::RepeatAfterDelay, {}}};
    for (const auto& [condition, expected] : cases) {
        NormalProjectileData& data = Ball();
        data.duration = 1;
        data.interval = 0.4f;
        Explosion& explosion = AddExplosion(data, condition, 4);
        explosion.delay = 5;
        explosion.useIndicator = true;
        explosion.castingTime = 0.2f;
        // HitsOn reports step numbers, so without this the second round would see 132 instead of
        // 62.
        steps = 0;
        strikes.clear();
        Fire(data);
        // Stops 8 steps after the shot's end. An indicator that started only with the explosion
        // would last 0.2 s, or 13 steps, and still be found below.
        Step(70);
        EXPECT_EQ(HitsOn(grunt), expected) << static_cast<int>(condition);
        EXPECT_THAT(engine::SceneManager::FindComponents<IndicatorBase>(), IsEmpty());
    }
}

TEST_F(ShotOptions, AnExplosionForEachActorOfABatchSparesNobodyTheHitItself)
{
    Start();
    const MonsterActor* grunts[] = {&Grunt({-2, 0, 0}), &Grunt({2, 0, 0}), &Grunt({0, 0, 2})};
    const MonsterActor& bystander = Grunt({0, 0, -5});
    NormalProjectileData& data = Ball();
    data.radius = 2;
    AddExplosion(data, ECondition::HitImpact, 6);
    Fire(data);
    // No step is taken: the ball hits and its explosions go off within Fire. Three actors hit make
    // three explosions, and each reaches all three grunts, including the one it goes off for; the
    // ball's own hit is the fourth.
    for (const MonsterActor* grunt : grunts)
        EXPECT_EQ(HitsOn(*grunt).size(), 3u + 1);
    EXPECT_EQ(HitsOn(bystander).size(), 3u);
}

TEST_F(ShotOptions, HitsOnTheCasterShrinkAnExplosionButNotTheNextOne)
{
    Start();
    MonsterActor& caster = Grunt({0, 0, 4});
    NormalProjectileData& bomb = Ball();
    bomb.duration = 0.1f;
    // Two hits on the caster take the range from 5 to 2, and the hero stands 4 away from it.
    AddExplosion(bomb, ECondition::EndDuration, 5).subOption = {
        .checkConditions = Explosion::SubOption::ECheckConditionType::HitCount, .hitCount = 2, .decreaseRange = 3};
    NormalProjectileData& jab = Ball();
    jab.positionOffset.z = 4;
    jab.hitCount = 1;

    // The order matters. One jab comes twice, because a count kept from the first bomb would reach
    // two in the second round. No jab comes last, because a range shrunk in the shared data would
    // show there.
    for (const auto& [jabs, reachesHero] : {std::pair(1, true), {1, true}, {2, false}, {0, true}}) {
        strikes.clear();
        Fire(bomb, &caster);
        for (int i = 0; i < jabs; ++i)
            Fire(jab);
        Step(10);
        EXPECT_EQ(!HitsOn(Hero()).empty(), reachesHero) << jabs;
    }
}

TEST_F(ShotOptions, DamageToTheCasterShrinksAnExplosionEachTimeItAddsUp)
{
    Start();
    MonsterActor& caster = Grunt({0, 0, 4});
    Grunt({0, 0, 8});
    NormalProjectileData& bomb = Ball();
    bomb.duration = 0.1f;
    // The hero is within reach until it has shrunk twice. A jab does 50 to the caster, and as much to its neighbour.
    AddExplosion(bomb, ECondition::EndDuration, 6).subOption = {
        .checkConditions = Explosion::SubOption::ECheckConditionType::Damage, .damage = 60, .decreaseRange = 1.5f};
    NormalProjectileData& jab = Ball();
    jab.positionOffset.z = 6;
    jab.radius = 2;
    jab.hitCount = 1;

    // The sum restarts at zero after a shrink. Three jabs give 50, 100 (over 60, so the range is
    // 4.5) and 50, and the hero at 4 is still reached; carrying over the excess of 40 would make
    // 90 and shrink it again. The fourth jab brings 100 and a range of 3. Damage kept from the
    // first round would fail the second.
    for (const auto& [jabs, reachesHero] : {std::pair(3, true), {3, true}, {4, false}}) {
        strikes.clear();
        Fire(bomb, &caster);
        for (int i = 0; i < jabs; ++i)
            Fire(jab);
        ASSERT_EQ(strikes.front().damage, 50);
        Step(10);
        EXPECT_EQ(!HitsOn(Hero()).empty(), reachesHero) << jabs;
    }
}

TEST_F(ShotOptions, FireFurtherShotsThatStayWhenTheirParentHasGone)
{
    WriteShot(R"("duration": 9, "attachTargetType": 2, "attachType": 1)");
    Start();
    NormalProjectileData& data = Bullet(5);
    data.duration = 2.5f;
    Create& create = AddOption<Create>(data, ECondition::RepeatAfterDelay);
    create.projectileID = "Child";
    create.delay = 1;
    create.repeatSpan = 0.5f;
    create.repeatCount = 3;
    Fire(data);
    // The delay of 1 s ends at step 62 and each 0.5 s takes 31 steps, so the children come at 62,
    // 93 and 124. The parent's 2.5 s run out at 152, which leaves three at step 164.
    for (const auto& [wait, listed] : {std::pair(61, 1u), {1, 2u}, {31, 3u}, {31, 4u}, {40, 3u}}) {
        Step(wait);
        EXPECT_EQ(Logic().ProjectileList.size(), listed) << steps;
    }
    // The parent ended after 150 moves of 0.083, at z 12.45. Its object now flies again from the
    // start, and a child still tied to it would be drawn back there.
    Fire(Bullet(5)); // the parent's object
    Step(5);
    EXPECT_THAT(Logic().ProjectileList.front()->Position(), IsAt({0, 1, 12.45f}, 0.01f));
}

TEST_F(ShotOptions, AShotThatFiresItselfOnEveryHitComesToAnEnd)
{
    // The entry names itself as the shot to create, so nothing in the data ends the chain. The
    // test expects it to be cut short, with a fault that mentions the key.
    WriteShot(R"("radius": 5, "ProjectileOptions": [
        {"__type__": "ProjectileData+CreateProjectileOptionData",
         "__value__": {"optionCondition": 2, "projectileID": "Child"}}])");
    Start();
    Grunt({0, 0, 2});
    Grunt({0, 0, -2});
    NormalProjectileData& data = Ball();
    data.duration = 0;
    AddOption<Create>(data, ECondition::EndDuration).projectileID = "Child";
    Fire(data);
    Step(5);
    EXPECT_THAT(Logic().ProjectileList, IsEmpty());
    EXPECT_FAULTS("Child");
}

TEST_F(ShotOptions, SummonWhereTheShotIs)
{
    Start();
    NormalProjectileData& data = Ball();
    data.positionOffset.x = -8;
    auto& order = AddOption<ProjectileData::SummonOptionData>(data, ECondition::Delay).spawnMonster;
    order.monsterID = SampleBattle::Grunt;
    order.spawnCount = 2;
    order.spawnType = SpawnTable::ESpawnType::CircleArea;
    order.spawnAreaKeys = {"Ring"};
    order.circleAreaNumber = {0};
    Fire(data);
    Step(4);
    ASSERT_EQ(Logic().ActiveMonsterList.size(), 2u);
    for (const MonsterActor* monster : Logic().ActiveMonsterList)
        EXPECT_NEAR(Distance(monster->MC().Position(), {-8, 0, 0}), 6, 0.1f);

    // Still a finite float, as the largest is about 3.4e38, but its square overflows to infinity.
    data.positionOffset.x = 3e38f;
    Fire(data);
    Step(4);
    EXPECT_EQ(Logic().ActiveMonsterList.size(), 2u) << "but not beyond the world";
}

TEST_F(ShotOptions, ASnowballCarriesActorsAlongAndLeavesThemBeforeTheWall)
{
    battle.stage.Write("tuning/Monster/GruntConstants.json",
                       R"({"UseSimpleBT": true, "GraphName": "MonsterAI", "allowImmobilizeState": 8})");
    Start();
    const MonsterActor* grunts[] = {&Grunt({0, 0, 3}), &Grunt({0, 0, 6})};
    NormalProjectileData& data = Bullet(20);
    data.radius = 1;
    data.useActorImpact = false;
    data.useSnowBall = data.useWallImpact = true;
    // The ratio applies to the ball's radius: 1 times 1 holds the grunts about 1 from its centre,
    // as checked below.
    data.snowBallAttachRadiusRatio = 1;
    const engine::Ref<ProjectileBase> ball = Fire(data);

    Step(40);
    for (const MonsterActor* grunt : grunts) {
        EXPECT_TRUE(grunt->IsImmobilized());
        EXPECT_NEAR(Distance(grunt->MC().Position(), ball->Position()), 1, 0.4f);
    }
    Step(140);
    EXPECT_FALSE(ball);
    for (const MonsterActor* grunt : grunts) {
        EXPECT_FALSE(grunt->IsImmobilized());
        EXPECT_NEAR(grunt->MC().Position().z, 19.5f - 2, 0.1f);
    }
}

TEST_F(ShotOptions, ASnowballInTheWallLetsGoInsideIt)
{
    battle.stage.Write("tuning/Monster/GruntConstants.json",
                       R"({"UseSimpleBT": true, "GraphName": "MonsterAI", "allowImmobilizeState": 8})");
    Start();
    NormalProjectileData& data = Ball();
    data.useActorImpact = false;
    data.useSnowBall = data.attachOnlyCenterPos = true;
    data.snowBallAttachRadiusRatio = 4;
    data.positionOffset.z = 20.3f; // the wall's far side is the nearer one
    MonsterActor& grunt = Grunt({0, 0, 19});
    const engine::Ref<ProjectileBase> ball = Fire(data);
    Step(2);
    grunt.MC().SetPosition3D(ball->Position()); // physics has pushed it out of the wall
    ball->Done();
    // Leaving by the nearest face would put the grunt behind the wall, so it has to come back to
    // the side it was caught on.
    EXPECT_THAT(grunt.MC().Position(), IsAt({0, 0, 19}));
}

TEST_F(ShotOptions, ASnowballKnocksOutThoseItLetsGoWithoutHurtingThem)
{
    battle.stage.Write("tuning/Monster/GruntConstants.json",
                       R"({"UseSimpleBT": true, "GraphName": "MonsterAI", "allowImmobilizeState": 8,
                           "ReactionStatus": {"useKnockOut": true}})");
    battle.stage.Write("tuning/ReactionConstants.json",
                       R"({"m_knockOutList": [{"key": "Tumble", "actionID": "Roll", "pushKey": "Up"}], "m_pushList": [
                           {"key": "Up", "pushType": "Direction", "aerialForce": 1, "gravity": 9}]})");
    battle.stage.SetCells("DefaultStatusTable", 1, {{"knockOutMax", "30"}});
    Start();
    NormalProjectileData& data = Ball();
    data.useActorImpact = false;
    data.useSnowBall = data.attachOnlyCenterPos = true;
    data.snowBallAttachRadiusRatio = 2;
    data.snowBallEndKnockOutKey = "Tumble";

    for (const auto& [points, isKnockedOut] : {std::pair(29, false), {30, true}}) {
        data.snowBallKnockOutPoint = points;
        // Moves each round's ball and grunt away from the grunt that the last round left behind.
        data.positionOffset.x -= 5;
        const MonsterActor& grunt = Grunt({data.positionOffset.x, 0, 1});
        const engine::Ref<ProjectileBase> ball = Fire(data);
        Step(2);
        EXPECT_THAT(grunt.MC().Position(), IsAt(ball->Position()));
        ball->Done();
        EXPECT_EQ(grunt.CurrentHitReaction().state == EHitState::KnockOut, isKnockedOut);
        EXPECT_EQ(grunt.CurrentHitReaction().actionID == "Roll", isKnockedOut);
        EXPECT_NEAR(grunt.MC().Position().y, isKnockedOut ? 2.1f : 0, 0.001f) << "only one who falls is left up there";
        EXPECT_THAT(HitsOn(grunt), IsEmpty());
    }
}

}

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
        steps = 0;
        strikes.clear();
        Fire(data);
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
    AddExplosion(bomb, ECondition::EndDuration, 5).subOption = {
        .checkConditions = Explosion::SubOption::ECheckConditionType::HitCount, .hitCount = 2, .decreaseRange = 3};
    NormalProjectileData& jab = Ball();
    jab.positionOffset.z = 4;
    jab.hitCount = 1;

    for (const auto& [jabs, reachesHero] : {std::pair(1, true), {1, true}, {2, false}, {0, true}}) {
        strikes.clear();
        Fire(bomb, &caster);
        for (int i = 0; i < jabs; ++i)
            Fire(jab);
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
    for (const auto& [wait, listed] : {std::pair(61, 1u), {1, 2u}, {31, 3u}, {31, 4u}, {40, 3u}}) {
        Step(wait);
        EXPECT_EQ(Logic().ProjectileList.size(), listed) << steps;
    }
    Fire(Bullet(5)); // the parent's object
    Step(5);
    EXPECT_THAT(Logic().ProjectileList.front()->Position(), IsAt({0, 1, 12.45f}, 0.01f));
}

TEST_F(ShotOptions, AShotThatFiresItselfOnEveryHitComesToAnEnd)
{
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

}

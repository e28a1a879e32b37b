/*
 * Puts area effects into a stepped battle and checks what they do to the actors and shots within
 * them. A test takes its data from Circle, sets the fields it needs and passes it to Open, which
 * creates the zone around the hero; steps then let it act, and Done or its duration ends it. The
 * expected distances rest on a step of 0.0166 s and on shots moving before zones act within a
 * step.
 */
#include "battle/combat/ShootingRange.h"
#include "battle/combat/zones/AreaEffectBase.h"

namespace {

using Anti = AntiProjectileAreaEffectData;

class Zones : public ShootingRange
{
protected:
    // The 60 s outlast the steps of these tests, so a zone ends by Done unless the test shortens
    // its duration. Open passes on this data's address, so set the fields first.
    template <class Data>
    Data& Circle(float range)
    {
        Data& data = Make<Data>();
        data.duration = 60;
        data.areaEffectCollision.range = range;
        return data;
    }

    // Around the hero.
    engine::Ref<AreaEffectBase> Open(const AreaEffectData& data)
    {
        // The zone is created from a fired ball. Without an offset that starts at the hero, and
        // with actor impact off it strikes nobody there.
        NormalProjectileData& carrier = Ball();
        carrier.positionOffset = {};
        carrier.useActorImpact = false;
        return Logic().CreateAreaEffect({&Hero(), Fire(carrier).Get(), &data});
    }
};

TEST_F(Zones, ComeAndGoWithTheirShotUnlessItsFirstHitsUseItUp)
{
    battle.stage.Write("tuning/AreaEffectConstants.json", R"({"areaEffectDatas": {
        "Vortex": {"__type__": "PullingAreaEffectData", "__value__": {"duration": 60}}, "Bare": {"key": "Bare"}}})");
    Start();
    NormalProjectileData& data = Bullet(10);
    data.useAreaEffect = true;
    data.areaEffectKey = "Vortex";
    data.hitCount = 1;
    const engine::Ref<ProjectileBase> shot = Fire(data);
    Step(10);
    ASSERT_EQ(Logic().AreaEffectList.size(), 1u);
    EXPECT_THAT(Logic().AreaEffectList[0]->GetTransform().Position(), IsAt(shot->Position()));
    shot->Done();
    Step();
    EXPECT_THAT(Logic().AreaEffectList, IsEmpty());

    // The faults come in the order of the keys. Bare is in the table, but its entry names no type.
    for (const char* key : {"", "Lost", "Bare"}) {
        data.areaEffectKey = key;
        Fire(data)->Done();
    }
    Step();
    EXPECT_FAULTS("키가 유효하지 않습니다.", "Lost는 존재하지 않는 키 값입니다.", "Bare를 PullingAreaEffectData로");

    data.areaEffectKey = "Vortex";
    // At 0.9 the grunt is struck within Fire, before any step. That uses up the one hit of
    // hitCount, so no zone appears.
    Grunt({0, 0, 0.9f});
    Fire(data);
    EXPECT_THAT(Logic().AreaEffectList, IsEmpty());
}

TEST_F(Zones, PullAndPushWithinTheirBandAndLetGoAtTheirEnd)
{
    Start();
    const MonsterActor& grunt = Grunt({-6, 0, 0});
    const MonsterActor& outside = Grunt({0, 0, -9});
    auto& pull = Circle<PullingAreaEffectData>(8);
    pull.minRange = 3;
    pull.maxRange = 100;
    pull.startSpeed = 4;
    pull.duration = 2;
    Open(pull);
    // 30 steps are about 0.5 s, so a speed of 4 pulls the grunt from -6 to -4. It then stops at
    // minRange 3, though the 2 s would allow more.
    Step(30);
    EXPECT_THAT(grunt.MC().Position(), IsAt({-4, 0, 0}, 0.15f));
    Step(100);
    EXPECT_THAT(grunt.MC().Position(), IsAt({-3, 0, 0}, 0.15f));
    EXPECT_THAT(outside.MC().Position(), IsAt({0, 0, -9}));
    const engine::Ref<AreaEffectBase> next = Open(pull);
    Step(2);
    ASSERT_TRUE(next) << "one from the pool has all its time";
    next->Done();

    auto& push = Circle<PushingAreaEffectData>(8);
    push.pushingType = PushingAreaEffectData::EPushingType::Directional;
    push.maxRange = 100;
    // With TargetRate, startSpeed is a factor: 2 times the grunt's 3 is 6, which moves it 3 along
    // z in 0.5 s.
    push.speedType = MovingAreaEffectData::ESpeedType::TargetRate;
    push.startSpeed = 2; // of the grunt's 3
    push.duration = 0.5f;
    Open(push);
    Step(100);
    EXPECT_THAT(grunt.MC().Position(), IsAt({-3, 0, 3}, 0.25f));
}

TEST_F(Zones, APassiveLastsAsLongAsItsOwnerStaysInside)
{
    battle.stage.Write("passives/DeBuff/DealOverTime.json", R"([{"ID": "Burn", "type": 1, "subType": 101,
        "duration": 0.1, "subTypeModule": {"__type__": "SubTypeModuleData+DealOverTimeData",
                                           "__value__": {"tick": 0.5, "value": 7}}}])");
    Start();
    MonsterActor& grunt = Grunt({0, 0, 4});
    const std::int32_t life = grunt.Status().HP();
    auto& data = Circle<PassiveAreaEffectData>(4);
    // By itself the passive lasts 0.1 s, less than one tick, so any damage shows that the zone
    // keeps it alive. 100 steps are 1.66 s, with ticks at 0.5, 1 and 1.5.
    data.passiveId = "DeBuff/DealOverTime/Burn";
    data.interval = 60;
    Open(data);
    Step(100);
    EXPECT_EQ(life - grunt.Status().HP(), 3 * 7);
    grunt.MC().SetPosition({0, 0, 4.1f});
    Step(100);
    EXPECT_EQ(life - grunt.Status().HP(), 3 * 7);
}

TEST_F(Zones, ASlowedShotGetsItsSpeedBack)
{
    Start();
    NormalProjectileData& data = Bullet(10);
    data.useActorImpact = false;
    const engine::Ref<ProjectileBase> hostile = Fire(data, &Grunt({-3, 0, 0}));
    const engine::Ref<ProjectileBase> own = Fire(data);
    auto& slow = Circle<Anti>(50);
    slow.effectType = Anti::EEffectType::Slow;
    slow.slowEffectData.changeSpeedScale = 0.5f;

    // Of the 91 steps the first moves nothing, which leaves 90 moves of 0.166. The hostile shot
    // makes 60 of them at full and 30 at half speed, worth 75 full ones: 12.45. The hero's own
    // makes 90 full ones: 14.94.
    Step(1 + 29);
    const engine::Ref<AreaEffectBase> zone = Open(slow); // zones act after shots have moved
    Step(1 + 29);
    zone->Done();
    Step(1 + 30);
    EXPECT_NEAR(hostile->Position().z, 12.45f, 0.001f);
    EXPECT_NEAR(own->Position().z, 14.94f, 0.001f);
}

TEST_F(Zones, DestroyShotsThatStayTooLong)
{
    Start();
    MonsterActor& caster = Grunt({-3, 0, 0});
    auto& slow = Circle<Anti>(5);
    slow.effectType = Anti::EEffectType::Slow;
    slow.slowEffectData = {.changeSpeedScale = 0.5f, .deleteProjectile = true, .deleteDelay = 1};
    const engine::Ref<AreaEffectBase> zone = Open(slow);
    // Slowed to 1, it is still inside when the delay of 1 s ends, between step 60 (0.996 s) and
    // step 62. The faster one, slowed to 6, is out after about 0.67 s.
    const engine::Ref<ProjectileBase> staying = Fire(Bullet(2), &caster);
    const engine::Ref<ProjectileBase> leaving = Fire(Bullet(12), &caster);
    Step(60);
    EXPECT_TRUE(staying);
    Step(2);
    EXPECT_FALSE(staying);
    EXPECT_TRUE(leaving);

    zone->Done();
    Step();
    const engine::Ref<ProjectileBase> next = Fire(Bullet(12), &caster);
    const Vector3 start = next->Position();
    Step(1 + 10);
    EXPECT_NEAR(Distance(start, next->Position()), 12 * 10 * 0.0166f, 0.001f) << "one from the pool is not slowed";
}

TEST_F(Zones, ReflectShotsAtTheirCasterAndProtectThoseInside)
{
    Start();
    MonsterActor& caster = Grunt({0, 0, -8});
    auto& mirror = Circle<Anti>(3);
    mirror.reflectEffectData = {.reflectSpeedScale = 1, .changeActorType = Anti::EChangeActorType::Monster};
    const engine::Ref<AreaEffectBase> zone = Open(mirror);
    Fire(Bullet(10), &caster);
    Step(70);
    EXPECT_EQ(HitsOn(caster).size(), 1u);

    NormalProjectileData& pointBlank = Bullet(10);
    // From z = -8 this starts the shot on the hero, inside the zone. It hits within Fire, so the
    // zone has to protect without a step in between.
    pointBlank.positionOffset.z = 8;
    pointBlank.hitCount = 1;
    Fire(pointBlank, &caster);
    EXPECT_EQ(Hero().Status().HP(), 1000);
    zone->Done();
    Step();
    Fire(pointBlank, &caster);
    EXPECT_EQ(Hero().Status().HP(), 980);
}

TEST_F(Zones, ReflectRadiallyAboutANormalAsLongAsTheWayFromTheirCentre)
{
    Start();
    auto& mirror = Circle<Anti>(3);
    mirror.reflectEffectData = {.reflectType = Anti::EReflectType::Radial, .reflectSpeedScale = 2};
    Open(mirror);
    NormalProjectileData& data = Bullet(1);
    // The shot waits at (1, 1, -1), so the normal, without height, is n = (1, 0, -1). Reflecting d
    // = (0, 0, 1) by d - 2(d.n)n gives (2, 0, -1); a normal of length 1 would give (1, 0, 0).
    data.positionOffset = {1, 1, 9};
    data.flyDelay = 0.1f;
    MonsterActor& caster = Grunt({0, 0, -10});
    caster.MC().SetRotation({});
    const engine::Ref<ProjectileBase> shot = Fire(data, &caster);
    Step(4);
    EXPECT_THAT(shot->MoveDirection(), IsAt(Vector3{2, 0, -1}.Normalized()));
    Step(20);
    // From 1 it takes eight doublings to pass 250, so the scale is applied repeatedly and not just
    // once.
    const Vector3 before = shot->Position();
    Step();
    EXPECT_NEAR(Distance(before, shot->Position()), 250 * 0.0166f, 0.001f) << "its speed doubles up to the limit";
}

}

/*
 * Checks how shots of the different data types aim, fly, hit, bounce and end. Fire creates a shot,
 * which can already hit at that moment, and Step or CustomUpdate then moves it on. The Ref that
 * Fire returns turns false once the shot has ended, so tests use it to pin the exact step. Several
 * tests fire the same data twice, because shots come from a pool and must not keep counts or
 * timers from their last life.
 */
#include "battle/combat/ShootingRange.h"
#include "support/AllocationCounter.h"

namespace {

using ERule = ProjectileData::TargetRule::ERule;

// The length of one step, slightly under a sixtieth of a second. Half a second therefore takes 31
// steps (30 give 0.498) and a second takes 61 (60 give 0.996). A shot's first step adds no time or
// movement, which is why expected values are written as 1 + 31 or 99 moves for 100 steps.
constexpr float Frame = 0.0166f;

// The battle is already running when a test body begins, so a test that has to write tuning files
// first needs a fixture that leaves Start to it.
class Shots : public ShootingRange
{
    void SetUp() override { Start(); }
};

TEST_F(Shots, YawTurnsRightAndPitchLooksDownButUpUnderATargetRule)
{
    const float half = std::sqrt(0.5f);
    const struct
    {
        bool byRule;
        float pitch, yaw;
        Vector3 direction;
    } cases[] = {
        {false, 0, 90, {1, 0, 0}}, {true, 0, 90, {1, 0, 0}},          {false, 90, 0, {0, -1, 0}},
        {true, 90, 0, {0, 1, 0}},  {false, 45, 90, {half, -half, 0}}, {true, 45, 90, {half, half, 0}},
    };
    for (const auto& [byRule, pitch, yaw, direction] : cases) {
        NormalProjectileData& data = Bullet(1);
        // The flag decides which pair of angles counts, so the values go into targetRule or into
        // the data itself. The same pitch of 90 then looks straight up under a rule and straight
        // down without one.
        data.useTargetRule = byRule;
        (byRule ? data.targetRule.rotationXAngle : data.rotationXAngle) = pitch;
        (byRule ? data.targetRule.rotationYAngle : data.rotationYAngle) = yaw;
        EXPECT_THAT(Fire(data)->MoveDirection(), IsAt(direction)) << byRule << " " << pitch << " " << yaw;
    }
}

TEST_F(Shots, TargetRulesAimAtTargetCasterAndParent)
{
    MonsterActor& target = Grunt({7, 0, 0});
    Hero().SetTarget(&target);
    NormalProjectileData& sideways = Bullet(1);
    sideways.rotationYAngle = -90;
    sideways.positionOffset = {3, 1, 4};
    const engine::Ref<ProjectileBase> parent = Fire(sideways);

    // From {3, 1, 0} the target lies towards +x, the caster at the origin towards -x and the
    // parent at {3, 1, 4} towards +z. The last rule ignores where the parent is and takes its
    // heading, -x after a yaw of -90. No step is taken, so the parent is still where it was fired.
    const std::pair<ERule, Vector3> cases[] = {{ERule::AimTarget, {1, 0, 0}},
                                               {ERule::Caster, {-1, 0, 0}},
                                               {ERule::ParentProjectile, {0, 0, 1}},
                                               {ERule::ParentProjectileDirection, {-1, 0, 0}}};
    for (const auto& [rule, direction] : cases) {
        NormalProjectileData& data = Bullet(1);
        data.positionOffset = {3, 1, 0};
        data.useTargetRule = true;
        data.targetRule.ruleType = rule;
        const ProjectileBase* shot = Logic().CreateProjectile(
            {.caster = &Hero(), .parentProjectile = parent.Get(), .projectileData = &data, .reactionInfo = &reaction});
        EXPECT_THAT(shot->MoveDirection(), IsAt(direction)) << static_cast<int>(rule);
    }
}

TEST_F(Shots, OnlyThrownOnesAimAtATargetThatCannotBeHit)
{
    MonsterActor& arriving = battle.Spawn(SampleBattle::Grunt, {4, 0, 0});
    Hero().SetTarget(&arriving);
    ASSERT_FALSE(arriving.CanTarget());
    // The first two keep flying straight ahead. The last direction is not normalized: it is the
    // whole way from the shot at height 1 to the target's feet at {4, 0, 0}.
    const std::pair<ProjectileData*, Vector3> cases[] = {{&Bullet(1), {0, 0, 1}},
                                                         {&Ball<HomingProjectileData>(), {0, 0, 1}},
                                                         {&Ball<HowitzerProjectileData>(), {1, 0, 0}},
                                                         {&Ball<PhysicsProjectileData>(), {4, -1, 0}}};
    for (const auto& [data, direction] : cases) {
        data->aimTarget = true;
        EXPECT_THAT(Fire(*data)->MoveDirection(), IsAt(direction)) << static_cast<int>(data->Type());
    }
}

TEST_F(Shots, FollowABoneAndAimAlongIt)
{
    MonsterActor& caster = Grunt({5, 0, 0});
    caster.MC().SetRotation({});
    engine::Transform& bone = *caster.FindBone("Root");
    NormalProjectileData& beam = Ball();
    beam.attachType = NormalProjectileData::EAttachType::FollowPositionAndRotation;
    beam.boneName = "Root";
    beam.positionOffset = {0, 0, 2};
    beam.rotationYAngle = 180;
    bone.SetPosition({6, 1, 0});
    bone.SetRotation(engine::Quaternion::FromEuler(0, 90, 0));

    // The offset turns with the caster at first, and with the bone from then on.
    const engine::Ref<ProjectileBase> parent = Fire(beam, &caster);
    // The caster is not turned, so the offset of 2 is added along z to the bone's {6, 1, 0}. Once
    // the bone's yaw of 90 turns it, it points along x and gives {8, 1, 0}.
    EXPECT_THAT(parent->Position(), IsAt({6, 1, 2}));
    parent->CustomUpdate(Frame);
    parent->CustomUpdate(Frame);
    EXPECT_THAT(parent->Position(), IsAt({8, 1, 0}));
    EXPECT_THAT(parent->GetTransform().Forward(), IsAt({0, 0, -1}));

    NormalProjectileData& spark = Bullet(1);
    spark.useTargetRule = true;
    spark.targetRule = {.ruleType = ERule::ParentBoneDirection, .rotationYAngle = 90};
    const ProjectileBase* child = Logic().CreateProjectile(
        {.caster = &caster, .parentProjectile = parent.Get(), .projectileData = &spark, .reactionInfo = &reaction});
    // The bone's yaw of 90 plus the rule's 90 makes 180. The parent's own heading plus 90 would
    // give -x instead. Without a parent the rule's 90 is counted from the caster's heading.
    EXPECT_THAT(child->MoveDirection(), IsAt({0, 0, -1}));
    EXPECT_THAT(Fire(spark, &caster)->MoveDirection(), IsAt({1, 0, 0})) << "without a parent";
}

TEST_F(Shots, HitTheSameActorOncePerIntervalUntilUsedUp)
{
    const MonsterActor& inside = Grunt({0, 0, 3});
    NormalProjectileData& data = Ball();
    data.positionOffset.z = 3;
    data.interval = 0.5f;
    data.hitCount = 3;
    for (int life = 0; life < 2; ++life) { // the second from the pool
        const engine::Ref<ProjectileBase> shot = Fire(data);
        Step(62);
        EXPECT_TRUE(shot) << life;
        Step();
        EXPECT_FALSE(shot);
    }
    // Each life hits on firing, after 1 + 31 steps and after 1 + 62, and the third hit uses it up.
    // The second life begins at step 63 and has to repeat the pattern; a timer or hit count left
    // in the pooled shot would shift it.
    EXPECT_THAT(HitsOn(inside), ElementsAre(0, 1 + 31, 1 + 62, 63, 63 + 1 + 31, 63 + 1 + 62));
}

TEST_F(Shots, ARingHitsWhatTouchesIt)
{
    NormalProjectileData& data = Ball();
    data.shape = ProjectileData::EShape::Tube;
    data.innerRadius = 3;
    data.radius = 5;
    data.height = 2;
    // The places bracket both edges: the results fit a body radius from 0.4 up to just under 0.6.
    // The grunt in the corner has both coordinates below 5 but is about 6.4 from the centre, so a
    // square test would wrongly hit it.
    const MonsterActor& inHole = Grunt({2.4f, 0, 0});
    const MonsterActor& onInnerEdge = Grunt({0, 0, 2.8f});
    const MonsterActor& onOuterEdge = Grunt({-5.4f, 0, 0});
    const MonsterActor& outside = Grunt({0, 0, -5.6f});
    const MonsterActor& inCorner = Grunt({4.5f, 0, -4.5f});
    const engine::Ref<ProjectileBase> ring = Fire(data);

    EXPECT_THAT(HitsOn(inHole), IsEmpty());
    EXPECT_THAT(HitsOn(onInnerEdge), ElementsAre(0));
    EXPECT_THAT(HitsOn(onOuterEdge), ElementsAre(0));
    EXPECT_THAT(HitsOn(outside), IsEmpty());
    EXPECT_THAT(HitsOn(inCorner), IsEmpty());
    // Whoever touches the inner edge is pushed into the hole, and whoever touches the outer edge
    // away from the ring.
    EXPECT_LT(ring->GetPushDirection(onInnerEdge).z, 0);
    EXPECT_LT(ring->GetPushDirection(onOuterEdge).x, 0);
}

TEST_F(Shots, FastOnesHitWhatLiesBetweenTwoStepsAndStillOnesNothingAhead)
{
    const MonsterActor& between = Grunt({0, 0, 6});
    // A step covers 240 * 0.0166, nearly 4, so the shots stand at about z 4 and then z 8 with the
    // grunt in between. Only a check of the path finds it, at step 3.
    NormalProjectileData& ball = Bullet(240);
    NormalProjectileData& box = Bullet(240);
    box.shape = ProjectileData::EShape::Box;
    box.size = Vector3::One();
    Fire(ball);
    Fire(box);
    Step(3);
    EXPECT_THAT(HitsOn(between), ElementsAre(3, 3));

    MonsterActor& ahead = Grunt({});
    // Takes 52 headings round the circle. The shot has not moved when Done is called, so the space
    // before it must not count as path, whichever way it points.
    for (float yaw = 0; yaw < 360; yaw += 7) {
        ahead.MC().SetPosition(engine::Quaternion::FromEuler(0, yaw, 0) * Vector3{0, 0, 1.6f});
        NormalProjectileData& waiting = Bullet(10);
        waiting.rotationYAngle = yaw;
        Fire(waiting)->Done();
    }
    EXPECT_THAT(HitsOn(ahead), IsEmpty());
}

TEST_F(Shots, BounceOffWallsAsOftenAsTheirDataSays)
{
    NormalProjectileData& data = Bullet(60);
    data.useWallImpact = data.useWallReflect = true;
    data.wallReflectCount = 2;
    NormalProjectileData& brittle = Bullet(60);
    brittle.useWallImpact = true;
    const engine::Ref<ProjectileBase> breaking = Fire(brittle);
    for (int life = 0; life < 2; ++life) { // the second from the pool
        const engine::Ref<ProjectileBase> bouncing = Fire(data);
        // At 0.996 a step the shot has met one wall and turned back by step 30. It is still there
        // at step 56, and its count of 2 is used up by step 62.
        Step(30);
        EXPECT_FALSE(breaking);
        ASSERT_TRUE(bouncing) << life;
        EXPECT_THAT(bouncing->MoveDirection(), IsAt({0, 0, -1}));
        Step(26);
        EXPECT_TRUE(bouncing);
        Step(6);
        EXPECT_FALSE(bouncing);
    }
}

TEST_F(Shots, GlanceOffObstaclesAndActorsAsOffBalls)
{
    // Each sees the centre of what it touches 45 degrees aside. The rock spans 7 to 9.
    NormalProjectileData& atRock = Bullet(0);
    atRock.radius = 0.25f;
    atRock.positionOffset = {7.01f, 0, 6.99f};
    atRock.useWallImpact = atRock.useWallReflect = true;
    const engine::Ref<ProjectileBase> shot = Fire(atRock);
    Step(2);
    // Reflected at a 45 degree normal, a heading of +z becomes -x; a flat face of the rock would
    // send it back or leave it as it was. The shot sees the centre 0.99 and 1.01 away along x and
    // z, which turns the result by about 0.02, hence the wider tolerance.
    EXPECT_THAT(shot->MoveDirection(), IsAt({-1, 0, 0}, 0.03f));

    Grunt({-4, 0, 4});
    NormalProjectileData& atGrunt = Bullet(0);
    atGrunt.positionOffset = {-3.5f, 0, 3.5f};
    atGrunt.useActorRefelct = true;
    EXPECT_THAT(Fire(atGrunt)->MoveDirection(), IsAt({1, 0, 0}));
}

TEST_F(Shots, EndWhereTheTargetStoodEvenAtTheOrigin)
{
    MonsterActor& caster = Grunt({0, 0, -5});
    caster.SetTarget(&Hero());
    NormalProjectileData& data = Bullet(10);
    data.positionOffset = {};
    data.useActorImpact = false;
    data.useTargetDistanceImpact = true;
    const engine::Ref<ProjectileBase> shot = Fire(data, &caster);
    // The target is 5 away at 0.166 a step: 30 moves give 4.98, and the 31st, at step 32, passes
    // it. A target at the origin must not be taken for having none.
    Step(31);
    EXPECT_TRUE(shot);
    Step();
    EXPECT_FALSE(shot);
}

TEST_F(Shots, GrowIntoActorsThatStoodOutside)
{
    const MonsterActor& grunt = Grunt({0, 0, 3.5f});
    NormalProjectileData& data = Ball();
    data.radius = 1;
    data.sizeChangeData = {.useSizeChange = true, .sizeChangeDuration = 1, .arrivalRadius = 5};
    Fire(data);
    // A copy that differs only in its duration of 0, which has to mean full size at once and not a
    // division by zero.
    NormalProjectileData& atOnce = Make<NormalProjectileData>() = data;
    atOnce.sizeChangeData.sizeChangeDuration = 0;
    Fire(atOnce);
    Step(60);
    // The copy hits at step 2. The other has to grow from 1 to about 3 to touch the grunt, half of
    // the way to 5, which takes half a second or 31 steps after the first.
    EXPECT_THAT(HitsOn(grunt), ElementsAre(2, 1 + 31));
}

TEST_F(Shots, OutliveTheirCasterAndDoNotFollowTheNextMonster)
{
    MonsterActor& caster = Grunt({5, 0, 0});
    NormalProjectileData& aura = Ball();
    aura.attachType = NormalProjectileData::EAttachType::FollowOnlyPosition;
    aura.useCasterClock = true;
    aura.duration = 1;
    const engine::Ref<ProjectileBase> shots[] = {Fire(aura, &caster), Fire(Ball<ActorImpactProjectileData>(), &caster)};
    caster.MC().SetPosition({6, 0, 0});
    Step(2);
    caster.SetDelete(true);
    Step();
    EXPECT_NE(&Grunt({-5, 0, 0}), &caster);
    Step(10);
    // Both stay where the caster last was, at x 6, and do not jump to the grunt that has just
    // arrived at x -5.
    EXPECT_THAT(shots[0]->Position(), IsAt({6, 1, 0}));
    EXPECT_THAT(shots[1]->Position(), IsAt({6, 0, 0}));
    Step(50);
    EXPECT_FALSE(shots[0]) << "its time goes on with the stage's";
}

TEST_F(Shots, HomingOnesTurnToTheClosestAndBreakOnWalls)
{
    const MonsterActor& far = Grunt({-12, 0, 0});
    const MonsterActor& close = Grunt({6, 0, -2});
    auto& data = Ball<HomingProjectileData>();
    data.speed = data.rotateSpeed = 10;
    data.homingRange = 50;
    data.hitCount = 1;
    data.retargetType = HomingProjectileData::ERetargetType::Closest;
    data.forceRetargetOnCreation = true;
    // With no sections given, the shot has to fall back on the speed and rotateSpeed of the data
    // itself.
    data.homingDataType = HomingProjectileData::EHomingDataType::HomingPerSection; // without any
    data.useWallImpact = true;
    Fire(data);
    auto& narrow = Make<HomingProjectileData>() = data;
    // The close grunt is behind the shot and the far one square to its side, both outside the
    // angle, so this shot flies straight on into the wall.
    narrow.homingAngle = 30;
    const engine::Ref<ProjectileBase> straight = Fire(narrow);

    Step(100);
    EXPECT_THAT(HitsOn(close), testing::SizeIs(1));
    EXPECT_THAT(HitsOn(far), IsEmpty());
    EXPECT_THAT(straight->Position(), IsAt({0, 1, 99 * 10 * Frame}, 0.01f));
    Step(20);
    EXPECT_FALSE(straight);
}

TEST_F(Shots, HomingOnesTakeTheSectionOfTheirDistance)
{
    auto& data = Ball<HomingProjectileData>();
    data.homingDataType = HomingProjectileData::EHomingDataType::HomingPerSection;
    // The sections are out of order and leave gaps on purpose. A distance of 7 lies between them
    // and takes the near one's speed, and 16 lies beyond both and takes the far one's. Two steps
    // make one move, so z is speed * Frame.
    data.sectionHomingDatas = {{{.speed = 20}, 10, 14}, {{.speed = 10}, 0, 5}};
    data.retargetType = HomingProjectileData::ERetargetType::Closest;
    MonsterActor& target = Grunt({});
    for (const auto& [distance, speed] : {std::pair(3.f, 10.f), {7.f, 10.f}, {12.f, 20.f}, {16.f, 20.f}}) {
        target.MC().SetPosition({-distance, 0, 0});
        const engine::Ref<ProjectileBase> shot = Fire(data);
        Step(2);
        EXPECT_NEAR(shot->Position().z, speed * Frame, 0.001f) << distance;
    }
}

TEST_F(Shots, AShellFliesItsArcAndExplodesOnce)
{
    const MonsterActor& beside = Grunt({1.5f, 0, 6});
    auto& data = Ball<HowitzerProjectileData>();
    data.positionOffset = {};
    data.useActorImpact = false;
    data.useFloorImpact = data.ignoreColliderSizeFromFloorImpact = data.useDuration = data.useIndicator = true;
    data.moveDuration = 1;
    data.peakHeight = 4;
    data.distance = {6, 6};
    data.explosionCollision = Blast(2);
    const engine::Ref<ProjectileBase> shell = Fire(data);
    Step(31);
    // Thirty moves are 0.498 s of the 1 s flight, so the shell is at its peak of 4, halfway to 6.
    EXPECT_THAT(shell->Position(), IsAt({0, 4, 3}, 0.02f));
    Step(35);
    EXPECT_FALSE(shell);
    EXPECT_THAT(HitsOn(beside), ElementsAre(63));

    data.useDuration = false; // and no speed
    // With neither a duration nor a speed there is nothing to divide the distance by, and the
    // shell has to be at its goal right away. The second Done must not add another explosion.
    const engine::Ref<ProjectileBase> instant = Fire(data);
    Step(2);
    EXPECT_THAT(instant->Position(), IsAt({0, 0, 6}));
    instant->Done();
    instant->Done();
    EXPECT_THAT(HitsOn(beside), ElementsAre(63, 68));
}

TEST_F(Shots, AThrownThingComesToRestAndDriftsAtOneSpeed)
{
    auto& data = Ball<PhysicsProjectileData>();
    data.direction = {1, 0, 0};
    data.usePush = data.useAerial = true;
    data.pushForce = data.aerialForce = 10;
    data.pushFactor = 0.5f;
    data.gravity = data.fallAcceleration = 50;
    data.speed = 2;
    const engine::Ref<ProjectileBase> shot = Fire(data);
    Step(13);
    // Twelve moves from height 1: 12 * 0.166 up, less 50 * 0.0166 * 0.0166 * 78 (the sum of 1 to
    // 12) for gravity, gives 1.92. That is about the top, since 10 / 50 is 0.2 s.
    EXPECT_NEAR(shot->Position().y, 1.92f, 0.01f);
    Step(88);
    EXPECT_THAT(shot->Position(), IsAt({10 * Frame, 0, 100 * 2 * Frame}));

    data.usePush = data.useAerial = false;
    data.useTargetRule = true;
    data.targetRule.ruleType = ERule::Caster;
    // Starts at the very point it aims at, so the direction has no length and cannot be
    // normalized.
    data.positionOffset = Hero().MC().CenterPosition();
    const engine::Ref<ProjectileBase> aimless = Fire(data);
    Step(5);
    EXPECT_THAT(aimless->Position(), IsAt(data.positionOffset)) << "without a direction it is not put on the ground";
}

TEST_F(Shots, FlyAndHitWithoutAllocating)
{
    for (int i = 0; i < 5; ++i)
        Grunt({0, 0, 3.0f + 2 * i});
    NormalProjectileData& data = Bullet(30);
    data.duration = 0.5f;
    Fire(data);
    // The first flight warms up the pool and buffers, and the reserve keeps the recording of
    // strikes from allocating. The second shot is fired before the counter starts, so only its
    // updates are measured.
    Step(40);
    strikes.reserve(100);

    const engine::Ref<ProjectileBase> shot = Fire(data);
    const AllocationCounter allocations;
    while (!shot->IsDone())
        shot->CustomUpdate(Frame);
    EXPECT_EQ(allocations.Count(), 0u);
    // Two flights past five grunts, as strikes is not cleared in between.
    EXPECT_EQ(strikes.size(), 10u);
}

TEST_F(Shots, DataOfNoKindIsLoggedAndDropped)
{
    const engine::Ref<ProjectileBase> bare = Fire(Ball<ProjectileData>());
    NormalProjectileData& data = Ball();
    // Neither a null option nor one of the bare base type may end the shot that carries it, unlike
    // data of the bare base type.
    data.ProjectileOptions = {nullptr, std::make_shared<ProjectileData::ProjectileOptionData>()};
    const engine::Ref<ProjectileBase> withBareOption = Fire(data);
    Step(2);
    EXPECT_FALSE(bare);
    EXPECT_TRUE(withBareOption);
    EXPECT_FAULTS("가 올바르지 않습니다.", "ExplosionOptionData로 변환할 수 없습니다.");
}

}

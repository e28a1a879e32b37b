/*
 * Checks chains, which jump from a struck actor to further ones. Most tests build a ball that hits
 * the grunt at z = 3 and carries a chain as an option on impact; one hands an order directly to
 * the battle. Arrival follows from distance and speed: at 20 a second and 60 steps a second, a
 * link covers a third of a unit per step. The expected hits are step numbers derived from that,
 * read from the log of the shooting range.
 */
#include "battle/combat/ShootingRange.h"
#include "battle/combat/chains/ChainDispatcher.h"
#include "battle/combat/zones/AreaEffectBase.h"

namespace {

using Entry = ProjectileData::ChainDispatchOptionData;

class Chains : public ShootingRange
{
protected:
    // Of `trigger`: one link of speed 20 to the closest.
    Entry& Chain()
    {
        // Each call makes new data, so a test can change the returned entry for one case without
        // touching an earlier one. `trigger` points to the latest.
        trigger = &Ball();
        trigger->positionOffset.z = 3;
        trigger->hitCount = 1;
        Entry& entry = AddOption<Entry>(*trigger, ECondition::HitImpact);
        entry.speed = 20;
        entry.spreadCount = entry.dispatchCount = 1;
        entry.effect = entry.explosionEffect = AnyEffect;
        entry.explosionCollisionInfo = Blast(0.1f);
        return entry;
    }

    // Starts a chain without a shot. The order holds the addresses of the start, the caster and
    // `reaction`, not copies.
    ChainDispatcherDesc Order(Actor& start)
    {
        return {.data = {.maxRange = 100, .speed = 20, .spreadCount = 1, .dispatchCount = 1},
                .startActor = &start,
                .hitActorType = CollisionInfo::EHitActorType::Monster,
                .reactionInfo = &reaction,
                .caster = &Hero()};
    }

    NormalProjectileData* trigger = nullptr; // hits what stands at z = 3
};

TEST_F(Chains, JumpOnToFreshActorsAtTheirSpeed)
{
    Start();
    const MonsterActor& first = Grunt({0, 0, 3});
    const MonsterActor& second = Grunt({0, 0, 6});
    const MonsterActor& third = Grunt({0, 0, 11});
    const MonsterActor& fourth = Grunt({0, 0, 17});
    for (const EChainEffectType look : {EChainEffectType::Fly, EChainEffectType::Line}) {
        Entry& entry = Chain();
        entry.dispatchCount = 2;
        entry.effectType = look;
        entry.effectAfterDelay = 0.2f;
        // Counting starts again for each look, so both must give the same step numbers.
        steps = 0;
        strikes.clear();
        Fire(*trigger);
        Step(30);
        // The last link lands in step 26, and the delay of 0.2 s keeps the dispatcher for about 12
        // more: still listed at step 30, gone by 40.
        EXPECT_EQ(Logic().ChainDispatcherList.size(), 1u);
        Step(10);
        EXPECT_THAT(Logic().ChainDispatcherList, IsEmpty());
        EXPECT_THAT(HitsOn(first), ElementsAre(0, 0)); // the chain and the shot
        // A distance of 3 takes 9 steps and is struck in the next, 10. The following 5 take 15 and
        // one more, hence 26. The first grunt is nearer to the second than the third is, but it
        // has been struck already.
        EXPECT_THAT(HitsOn(second), ElementsAre(10));
        EXPECT_THAT(HitsOn(third), ElementsAre(26));
        EXPECT_THAT(HitsOn(fourth), IsEmpty());
    }
}

TEST_F(Chains, RankThoseWithinTheirBandAndGoRoundWhenTooFew)
{
    Start();
    Grunt({0, 0, 3});
    // They stand 2, 4, 6, 8 and 10 from the start, so the band from 4 to 8, ends included, admits
    // the middle three.
    MonsterActor* grunts[] = {&Grunt({-2, 0, 3}), &Grunt({-4, 0, 3}), &Grunt({-6, 0, 3}), &Grunt({-8, 0, 3}),
                              &Grunt({-10, 0, 3})};
    const struct
    {
        EChainPriorityType rule;
        std::int32_t spread;
        std::vector<std::size_t> hits;
    } cases[] = {
        {EChainPriorityType::Closest, 1, {0, 1, 0, 0, 0}},   {EChainPriorityType::LowestHP, 1, {0, 0, 1, 0, 0}},
        {EChainPriorityType::HighestHP, 1, {0, 0, 0, 1, 0}}, {EChainPriorityType::Closest, 5, {0, 2, 2, 1, 0}},
        {EChainPriorityType::Random, 3, {0, 1, 1, 1, 0}},    {EChainPriorityType::Closest, 0, {0, 0, 0, 0, 0}}};
    grunts[1]->Status().SetHP(20000);
    grunts[2]->Status().SetHP(10000);
    for (const auto& [rule, spread, expected] : cases) {
        Entry& entry = Chain();
        entry.minRange = 4;
        entry.maxRange = 8;
        // Without a speed the links land within the single step below.
        entry.speed = 0;
        entry.targetRule = rule;
        entry.spreadCount = spread;
        strikes.clear();
        Fire(*trigger);
        Step();
        std::vector<std::size_t> hits;
        for (const MonsterActor* grunt : grunts)
            hits.push_back(HitsOn(*grunt).size());
        EXPECT_EQ(hits, expected) << static_cast<int>(rule) << " " << spread;
    }
}

TEST_F(Chains, FlyOnToWhereTheirTargetWasLastSeen)
{
    Start();
    Grunt({0, 0, 3});
    MonsterActor& leaving = Grunt({0, 0, 13});
    Chain();
    Fire(*trigger);
    Step(5);
    // The link has 10 to fly, 30 steps, and loses its target on the way. It must neither turn to
    // the newcomer at the side nor vanish, but strike in step 31 whoever stands at the old place.
    leaving.SetDelete(true);
    Step();
    const MonsterActor& successor = Grunt({-10, 0, 0});
    const MonsterActor& inItsPlace = Grunt({0, 0, 13});
    Step(30);
    EXPECT_THAT(HitsOn(successor), IsEmpty());
    EXPECT_THAT(HitsOn(inItsPlace), ElementsAre(31));
}

TEST_F(Chains, CanStrikeWithShots)
{
    battle.stage.Write("tuning/ProjectileConstants.json", R"({"projectileDatas": {"Spark": {"projectileData":
        {"__type__": "NormalProjectileData", "__value__": {"duration": 9, "moveType": 1}}}}})");
    Start();
    ChainDispatcherDesc order = Order(Grunt({0, 0, 3}));
    Grunt({0, 0, 6});
    order.data.projectileId = "Spark";
    Logic().CreateChainDispatcher(order);
    Step(10);
    ASSERT_EQ(Logic().ProjectileList.size(), 2u);
    // The chain strikes its start as well, so the shot at the second grunt comes second in the
    // list. Both last 9 s and are still there after 10 steps.
    EXPECT_THAT(Logic().ProjectileList[1]->Position(), IsAt({0, 0, 6}));
}

TEST_F(Chains, APauseChangesNothingOfChainsZonesShotsAndDamageOverTime)
{
    battle.stage.Write("passives/DeBuff/DealOverTime.json", R"([{"ID": "Burn", "type": 1, "subType": 101, "overlap": 1,
        "duration": 1, "subTypeModule": {"__type__": "SubTypeModuleData+DealOverTimeData",
                                         "__value__": {"tick": 0.3, "value": 7, "onEvent": true}}}])");
    battle.stage.SetCells("DefaultStatusTable", 0, {{"dmgMax", "2000"}});
    // Plays the same battle from the start and returns its log, with a pause of the given length
    // after step 20.
    const auto play = [this](int pausedSteps) {
        Start();
        for (const float z : {3.0f, 7.0f, 12.0f, 16.0f})
            Grunt({0, 0, z});
        Entry& entry = Chain();
        entry.maxRange = 20;
        entry.dispatchCount = 4;
        entry.spreadCount = 2;
        Fire(*trigger);
        NormalProjectileData& carrier = Bullet(2);
        carrier.flyFactor = 0.02f;
        auto& zone = Make<PassiveAreaEffectData>();
        zone.duration = 2;
        zone.areaEffectCollision.range = 5;
        zone.passiveId = "DeBuff/DealOverTime/Burn";
        zone.interval = 0.4f;
        zone.usePassiveDuration = true;
        Logic().CreateAreaEffect({&Hero(), Fire(carrier).Get(), &zone});

        Step(20);
        // Makes sure that the pause falls while the chain is still under way; otherwise the
        // comparison would say nothing about chains.
        EXPECT_EQ(Logic().ChainDispatcherList.size(), 1u);
        Logic().Pause(pausedSteps > 0);
        // Calls the battle directly, so paused steps are left out of `steps` and the logs of both
        // runs can be compared.
        battle.Step(pausedSteps);
        Logic().Pause(false);
        Step(200);

        std::vector<std::tuple<int, float, std::int32_t>> log;
        for (const Strike& strike : strikes)
            log.emplace_back(strike.step, strike.victim->MC().Position().z, strike.damage);
        // One more roll belongs to the log: it differs if the pause used up random numbers, even
        // when no hit changed.
        log.emplace_back(0, Logic().RollDice(0.0f, 1.0f), 0);
        battle.Leave();
        return log;
    };
    const auto unpaused = play(0);
    // A hit of 7 after step 20 proves that damage over time was at work after the pause, so equal
    // logs cover it too.
    EXPECT_THAT(unpaused, testing::Contains(testing::FieldsAre(testing::Gt(20), testing::_, 7)));
    EXPECT_EQ(play(1000), unpaused);
}

}

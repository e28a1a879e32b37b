#include "battle/combat/ShootingRange.h"
#include "battle/combat/zones/AreaEffectBase.h"

#include <random>

namespace {

using engine::EValueKind;

class BadData : public ShootingRange
{
protected:
    template <class T>
    T OneOf(std::initializer_list<T> values)
    {
        return values.begin()[m_random() % values.size()];
    }

    void Scramble(const engine::ValueType& type, void* value)
    {
        if (type.kind == EValueKind::Bool)
            *static_cast<bool*>(value) = OneOf({false, true});
        else if (type.kind == EValueKind::Float)
            *static_cast<float*>(value) =
                OneOf({0.f, 0.f, 0.f, 0.1f, 0.5f, 1.f, 1.f, 3.f, 10.f, -1.f, 1e-30f, 1e6f, 3e38f});
        else if (type.kind == EValueKind::Int32)
            *static_cast<std::int32_t*>(value) = OneOf({0, 1, 2, 3, -1, INT32_MAX, INT32_MIN});
        else if (type.kind == EValueKind::Enumeration && type.size == sizeof(std::int32_t))
            *static_cast<std::int32_t*>(value) = OneOf({0, 0, 1, 1, 2, 2, 3, 4, 5, 99, -1});
        else if (type.kind == EValueKind::Text)
            *static_cast<std::string*>(value) = OneOf<std::string_view>({"", AnyEffect});
        else if (type.kind == EValueKind::Record)
            for (const engine::Member& member : type.record().Members())
                Scramble(*member.type, member.In(value));
        else if (type.kind == EValueKind::List)
            Scramble(*type.element, type.list->append(value)); // a pointer stays null
    }

    template <class Base, class Kind>
    std::shared_ptr<Base> ScrambledAs()
    {
        const auto data = std::make_shared<Kind>();
        Scramble(engine::ValueTypeOf<Kind>(), data.get());
        return Make<std::shared_ptr<Kind>>() = data;
    }

    template <class Base, class... Kinds>
    std::shared_ptr<Base> ScrambledOneOf()
    {
        return (this->*OneOf({&BadData::ScrambledAs<Base, Kinds>...}))();
    }

    void FireNonsense(Actor& caster)
    {
        using P = ProjectileData;
        const auto shot = ScrambledOneOf<P, NormalProjectileData, HomingProjectileData, HowitzerProjectileData,
                                         ActorImpactProjectileData, PhysicsProjectileData>();
        shot->duration = OneOf({0.f, 0.3f, 1.f});
        shot->ProjectileOptions.push_back(
            ScrambledOneOf<P::ProjectileOptionData, P::ExplosionOptionData, P::SummonOptionData,
                           P::CreateProjectileOptionData, P::ChainDispatchOptionData>());
        const auto zone = ScrambledOneOf<AreaEffectData, AreaEffectData, PullingAreaEffectData, PushingAreaEffectData,
                                         PassiveAreaEffectData, AntiProjectileAreaEffectData>();
        Logic().CreateAreaEffect({&caster, Fire(*shot, &caster).Get(), zone.get()});
    }

private:
    // --gtest_random_seed=N plays other values.
    std::mt19937 m_random{static_cast<std::uint32_t>(testing::GTEST_FLAG(random_seed))};
};

TEST_F(BadData, NoValuesInShotsAndZonesCrashHangOrPoisonABattle)
{
    reaction.dealDamage.IsEnabled = false;
    battle.stage.Write("tuning/Monster/GruntConstants.json",
                       R"({"UseSimpleBT": true, "GraphName": "MonsterAI", "allowImmobilizeState": 8})");
    Start();
    Actor* actors[] = {&Hero(), &Grunt({0, 0, 2}), &Grunt({3, 0, 0}), &Grunt({-1, 0, 18})};
    Hero().SetTarget(actors[1]);
    for (int step = 0; step < 300; ++step) {
        for (Actor* actor : actors)
            FireNonsense(*actor);
        Step();
        for (const Actor* actor : actors)
            ASSERT_TRUE(std::isfinite(actor->MC().Position().SquaredLength())) << "in step " << step;
    }
    Step(70);
    EXPECT_THAT(Logic().ProjectileList, IsEmpty());
    TakeFaults();
}

}

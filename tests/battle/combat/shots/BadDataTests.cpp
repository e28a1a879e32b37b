#include "battle/combat/ShootingRange.h"
#include "battle/combat/zones/AreaEffectBase.h"
#include "engine/Log.h"
#include "gamedesign/json/SubTypeModuleData.h"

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
            Scramble(*type.element, type.list->append(value));
        else if (type.kind == EValueKind::Owned)
            ScramblePointer(type, value);
    }

    // None, the bare base, or one of the kinds that passives have.
    void ScramblePointer(const engine::ValueType& type, void* pointer)
    {
        type.owned->reset(pointer);
        const int form = OneOf({0, 1, 2, 2, 2, 2});
        const engine::RecordType* kind = form == 0 ? nullptr : &type.record();
        for (int attempt = 0; form == 2 && attempt < 50; ++attempt) {
            const auto number = static_cast<std::int32_t>(m_random() % 23);
            const auto module = static_cast<PassiveData::ESubType>(number + OneOf({0, 100, 150}));
            const std::string name =
                OneOf({"FunctionData+" + engine::EnumerationText(static_cast<FunctionData::EType>(number)),
                       "PassiveData+" + engine::EnumerationText(static_cast<PassiveData::EConditionType>(number)),
                       "SubTypeModuleData+" + engine::EnumerationText(module) + "Data"});
            if (const engine::RecordType* found = type.record().FindConcrete(name)) {
                kind = found;
                break;
            }
        }
        if (kind == nullptr || kind->IsAbstract())
            return;
        void* record = type.owned->create(pointer, *kind);
        for (const engine::Member& member : kind->Members())
            Scramble(*member.type, member.In(record));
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

    void CurseWithNonsense(Actor& owner, Actor& caster)
    {
        const auto passive = ScrambledAs<PassiveData, PassiveData>();
        passive->ID = OneOf({"A", "B", "C", "D", "E", "F"});
        passive->duration = OneOf({0.f, 0.3f, 1.f});
        passive->activeDelay = OneOf({0.f, 0.f, 0.1f});
        if (passive->subTypeModule && OneOf({true, true, false}))
            passive->subType = passive->subTypeModule->Type();
        owner.AppendPassiveData(&caster, *passive);
    }

private:
    // Errors and warnings are in order.
    engine::Subscription m_noExceptions = engine::Log::Written().Subscribe(
        [](const engine::LogLine& line) { EXPECT_NE(line.level, engine::ELogLevel::Exception) << line.text; });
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

TEST_F(BadData, NoValuesInPassivesCrashHangOrPoisonABattle)
{
    Start();
    Hero().SetInvincible(true, false);
    NormalProjectileData& jab = Ball();
    jab.radius = 5;
    jab.duration = 0;
    jab.overrideHitActorType = CollisionInfo::EHitActorType::All;
    engine::Ref<Actor> grunt;
    for (int step = 0; step < 300; ++step) {
        if (!grunt || !grunt->CanTarget())
            grunt = Grunt({0, 0, 2});
        // The hero's turn comes late, since it seldom survives it for long.
        Actor* other = step < 200 ? grunt.Get() : &Hero();
        CurseWithNonsense(*grunt, *other);
        CurseWithNonsense(*other, *grunt);
        Fire(jab, grunt.Get());
        Fire(jab);
        Step();
        ASSERT_TRUE(std::isfinite(Hero().MC().Position().SquaredLength())) << "in step " << step;
    }
    EXPECT_GT(strikes.size(), 100u) << "the battle stood still";
    TakeFaults();
}

}

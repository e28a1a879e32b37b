/*
 * Feeds random and extreme values into shots, zones and passives and checks that battles go on,
 * end what they began and keep finite positions. Nonsense walks a record by its type description:
 * Scramble fills a value anew, while Spoil alters an authored one here and there. BadData builds
 * records from nothing and throws them at a few actors. BadShippedData spoils the shipped content,
 * writes it to the stage and then plays a battle with it, so the spoiling has to come before
 * Begin.
 */
#include "battle/combat/ShootingRange.h"
#include "battle/combat/zones/AreaEffectBase.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/formats/Json.h"
#include "gamedesign/actions/GameDesignActionData.h"
#include "gamedesign/json/SubTypeModuleData.h"
#include "gamedesign/tuning/AreaEffectConstants.h"
#include "gamedesign/tuning/ProjectileConstants.h"
#include "support/Folders.h"
#include "support/game/battle/ShippedBattle.h"

#include <random>

namespace {

using engine::EValueKind;

// Puts seeded values into any record, by its description.
class Nonsense
{
protected:
    // A value listed more than once is drawn that much more often, which the lists below use as
    // weights. The list must not be empty, as its size is the divisor.
    template <class T>
    T OneOf(std::initializer_list<T> values)
    {
        return values.begin()[m_random() % values.size()];
    }

    // Goes down through records by their members until it meets plain values. A list gains one
    // scrambled element and keeps those it has. Maps, and enumerations that are not the size of an
    // int32, match no branch and stay as they are.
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
            *static_cast<std::string*>(value) = OneOf<std::string_view>({"", "FX_Common_SpawnAlert"});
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
        // Clearing comes first, so each early return below leaves a null pointer and not the
        // former record.
        type.owned->reset(pointer);
        // One draw in six gives null, one the bare base and four a derived kind.
        const int form = OneOf({0, 1, 2, 2, 2, 2});
        const engine::RecordType* kind = form == 0 ? nullptr : &type.record();
        // The name drawn may belong to a family that does not fit this pointer, and then
        // FindConcrete finds nothing and another is drawn. If all 50 attempts fail, the bare base
        // remains.
        for (int attempt = 0; form == 2 && attempt < 50; ++attempt) {
            const auto number = static_cast<std::int32_t>(m_random() % 23);
            // Modules are numbered in several ranges, so the same small number is moved into one
            // of three.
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
        // An abstract base can't be created, so that case ends as null as well.
        if (kind == nullptr || kind->IsAbstract())
            return;
        // The members are those of the kind chosen, not of the base, so derived fields are
        // scrambled too.
        void* record = type.owned->create(pointer, *kind);
        for (const engine::Member& member : kind->Members())
            Scramble(*member.type, member.In(record));
    }

    // Scrambles one value in eight and drops a part now and then. The names by which records are found stay.
    void Spoil(const engine::ValueType& type, const void* authored)
    {
        // The containers hand out their contents as const; the value is changed in place all the
        // same, so the caller sees the result in its own object.
        void* value = const_cast<void*>(authored);
        if (type.kind == EValueKind::Record) {
            SpoilMembers(type.record(), value);
        } else if (type.kind == EValueKind::List) {
            for (std::size_t index = 0; index < type.list->size(value); ++index)
                Spoil(*type.element, type.list->at(value, index));
        } else if (type.kind == EValueKind::Map) {
            // Only the entries are spoiled. The keys stay, so lookups still find them.
            type.map->forEach(value, [&](const void*, const void* entry) { Spoil(*type.element, entry); });
        } else if (type.kind == EValueKind::Owned) {
            const engine::RecordType* kind = nullptr;
            // One pointer in sixteen is replaced as a whole, possibly by null. The others keep
            // their record, which is entered by its actual kind; an empty one is left alone.
            if (m_random() % 16 == 0)
                ScramblePointer(type, value);
            else if (const void* record = type.owned->get(value, kind))
                SpoilMembers(*kind, record);
        } else if (m_random() % 8 == 0) {
            Scramble(type, value);
        }
    }

    // Leaves out the two members by which other data refers to a record; spoiling them would make
    // it unreachable rather than strange.
    void SpoilMembers(const engine::RecordType& kind, const void* record)
    {
        for (const engine::Member& member : kind.Members()) {
            if (member.name != "ID" && member.name != "key")
                Spoil(*member.type, member.In(record));
        }
    }

private:
    // Errors and warnings are in order.
    engine::Subscription m_noExceptions = engine::Log::Written().Subscribe(
        [](const engine::LogLine& line) { EXPECT_NE(line.level, engine::ELogLevel::Exception) << line.text; });
    // --gtest_random_seed=N plays other values.
    std::mt19937 m_random{static_cast<std::uint32_t>(testing::GTEST_FLAG(random_seed))};
};

class BadData : public ShootingRange, public Nonsense
{
protected:
    // Fills a new Kind and hands it back as its Base, so Kind has to derive from Base.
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
        // The pack becomes a list of member functions, one per kind, of which one is drawn and
        // called. A kind named twice is twice as likely.
        return (this->*OneOf({&BadData::ScrambledAs<Base, Kinds>...}))();
    }

    void FireNonsense(Actor& caster)
    {
        using P = ProjectileData;
        const auto shot = ScrambledOneOf<P, NormalProjectileData, HomingProjectileData, HowitzerProjectileData,
                                         ActorImpactProjectileData, PhysicsProjectileData>();
        // Replaces the scrambled duration, which might be 3e38. With one second at most, every
        // shot is over within the 70 steps that close the test.
        shot->duration = OneOf({0.f, 0.3f, 1.f});
        // Added to whatever options the scrambling made, so at least one entry comes from these
        // five kinds.
        shot->ProjectileOptions.push_back(
            ScrambledOneOf<P::ProjectileOptionData, P::ExplosionOptionData, P::SummonOptionData,
                           P::CreateProjectileOptionData, P::ChainDispatchOptionData>());
        const auto zone = ScrambledOneOf<AreaEffectData, AreaEffectData, PullingAreaEffectData, PushingAreaEffectData,
                                         PassiveAreaEffectData, AntiProjectileAreaEffectData>();
        // The zone is given the shot just fired, so the two meet with unrelated nonsense in both.
        Logic().CreateAreaEffect({&caster, Fire(*shot, &caster).Get(), zone.get()});
    }

    void CurseWithNonsense(Actor& owner, Actor& caster)
    {
        const auto passive = ScrambledAs<PassiveData, PassiveData>();
        // Six IDs for hundreds of passives make them collide, so stacking and replacing are tried
        // with data that differs under the same ID.
        passive->ID = OneOf({"A", "B", "C", "D", "E", "F"});
        passive->duration = OneOf({0.f, 0.3f, 1.f});
        passive->activeDelay = OneOf({0.f, 0.f, 0.1f});
        // Two times in three the type is made to fit the module, so that the module gets to run.
        // Otherwise the mismatch drawn by chance is left in.
        if (passive->subTypeModule && OneOf({true, true, false}))
            passive->subType = passive->subTypeModule->Type();
        owner.AppendPassiveData(&caster, *passive);
    }
};

TEST_F(BadData, NoValuesInShotsAndZonesCrashHangOrPoisonABattle)
{
    // The same four actors are used through all 300 steps by bare pointer, so the shots' own
    // reaction deals no damage.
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
        // The squared length is finite only if all three coordinates are, so one check catches
        // both infinity and NaN.
        for (const Actor* actor : actors)
            ASSERT_TRUE(std::isfinite(actor->MC().Position().SquaredLength())) << "in step " << step;
    }
    // The longest duration is 60 steps, so by now no shot may be left.
    Step(70);
    EXPECT_THAT(Logic().ProjectileList, IsEmpty());
    TakeFaults();
}

TEST_F(BadData, NoValuesInPassivesCrashHangOrPoisonABattle)
{
    Start();
    Hero().SetInvincible(true, false);
    NormalProjectileData& jab = Ball();
    // A wide jab without duration that hits all kinds of actors. Fired from both sides in each
    // step, it gives the passives attacks and hits to react to.
    jab.radius = 5;
    jab.duration = 0;
    jab.overrideHitActorType = CollisionInfo::EHitActorType::All;
    engine::Ref<Actor> grunt;
    for (int step = 0; step < 300; ++step) {
        // A grunt that is gone or can no longer be targeted is replaced, so the curses go on
        // having an owner.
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
    // Without this the test could pass with nothing happening at all.
    EXPECT_GT(strikes.size(), 100u) << "the battle stood still";
    TakeFaults();
}

// Nonsense is a base while the battle is a member, so the watch on the log begins before the
// battle is built and lasts until it has been torn down.
class BadShippedData : public testing::Test, public Nonsense
{
    using Path = std::filesystem::path;
    using Action = CorvexSDK::Legacy::Action::GameDesign::GameDesignActionData;
    using ShotEvent = CorvexSDK::Legacy::Action::GameDesign::ProjectileEventData;

protected:
    void SpoilShotsAndZones()
    {
        for (const std::string owner : {"", "Player", "Monster"}) {
            const auto file = SpoilFile<ProjectileConstants>("tuning/" + owner + "ProjectileConstants.json");
            // These copies share the spoiled data, so the shots fired by hand are those that the
            // written file describes.
            for (const auto& [key, shot] : file.projectileDatas)
                shots.push_back(shot);
            shots.insert(shots.end(), file.ProjectileList().begin(), file.ProjectileList().end());
        }
        SpoilFile<AreaEffectConstants>("tuning/AreaEffectConstants.json");
    }

    void SpoilShotsOfTimelines()
    {
        for (const Path& name : FilesIn("actions/GameDesign")) {
            const auto actions = Read<std::vector<Action>>(name);
            for (const Action& action : actions) {
                // The events are changed through their pointers, so the same actions, now spoiled,
                // are what is written afterwards.
                for (const auto& event : action.eventDataArray)
                    SpoilIfShot(event);
            }
            Write(name, actions);
        }
    }

    void SpoilPassives()
    {
        for (const Path& name : FilesIn("passives")) {
            // The path is made of folder, file and ID: "passives/Buff/Test.json" with the ID
            // "Again" gives "Buff/Test/Again". It stays valid because spoiling skips the ID.
            for (const PassiveData& passive : SpoilFile<std::vector<PassiveData>>(name))
                passives.emplace_back((name.parent_path().filename() / name.stem() / passive.ID).string());
        }
    }

    std::vector<ProjectileDataGroup> shots; // they outlive the battle
    std::vector<PassiveID> passives;
    ShippedBattle battle;

private:
    static std::set<Path> FilesIn(const Path& folder)
    {
        // A directory is listed in no set order. Sorting the names gives the same file the same
        // random values whenever the seed is the same.
        std::set<Path> names;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder() / folder)) {
            // The name relative to the content folder serves both to read the shipped file and to
            // write its copy to the stage.
            if (entry.is_regular_file())
                names.insert(entry.path().lexically_relative(ContentFolder()));
        }
        return names;
    }

    template <class Data>
    static Data Read(const Path& name)
    {
        Data data;
        engine::ReadJson(engine::ReadTextFile(ContentFolder() / name), engine::ValueTypeOf<Data>(), &data,
                         {.hints = engine::ETypeHints::On, .takesShortForms = true});
        return data;
    }

    template <class Data>
    void Write(const Path& name, const Data& data) const
    {
        // Goes to the stage of the battle and not to the content folder, which is only read. The
        // type hints match those used in Read.
        battle.stage.Write(name.string(), engine::WriteJson(data, engine::ETypeHints::On));
    }

    template <class Data>
    Data SpoilFile(const Path& name)
    {
        Data data = Read<Data>(name);
        Spoil(engine::ValueTypeOf<Data>(), &data);
        Write(name, data);
        return data;
    }

    template <class Event>
    void SpoilIfShot(const std::shared_ptr<const Event>& event)
    {
        // Timelines hold many kinds of events; those that fire no shot are left untouched.
        const auto* firing = dynamic_cast<const ShotEvent*>(event.get());
        if (firing == nullptr)
            return;
        // Shares ownership with the event but points at the projectile inside it, so keeping the
        // shot keeps the whole event alive.
        const std::shared_ptr<const ProjectileData> data(event, &firing->Projectile());
        const engine::RecordType* kind = nullptr;
        const void* record = engine::ValueTypeOf<std::shared_ptr<const ProjectileData>>().owned->get(&data, kind);
        // The members are spoiled directly and not through the pointer: replacing the pointer
        // would change this local one and leave the event as it was.
        SpoilMembers(*kind, record);
        Spoil(engine::ValueTypeOf<ReactionInfo>(), &firing->reactionInfo);
        // Taken after the spoiling, since the reaction is copied.
        shots.push_back({.projectileData = data, .reactionInfo = firing->reactionInfo});
    }
};

TEST_F(BadShippedData, NoValuesCrashHangOrPoisonABattle)
{
    SpoilShotsAndZones();
    SpoilShotsOfTimelines();
    SpoilPassives();
    battle.Begin({.weaponID = OneOf({ShippedBattle::Sword, ShippedBattle::Bow})});
    // A reference to the live list, so later spawns and deaths show in it.
    const auto& monsters = battle.Logic().ActiveMonsterList;
    // Waits for the first monster, but gives up after 1000 steps.
    for (int step = 0; step < 1000 && monsters.empty(); ++step)
        battle.PlayStep();

    // A short battle would come to few of them by itself, so they take turns, on either side.
    std::size_t step = 0;
    // Stops early once the battle has reported its end. The counter is declared outside because
    // the last check needs it.
    for (; step < 600 && battle.master.reports.empty(); ++step) {
        Actor* const hero = &battle.Player();
        hero->SetInvincible(true, false);
        // The hero acts when there is no monster, and otherwise about half the time.
        Actor* const actor = monsters.empty() || OneOf({true, false}) ? hero : monsters.front();
        if (!battle.Logic().IsPause()) {
            // The remainder leads through both lists in order and back to the start, whatever
            // their lengths.
            const ProjectileDataGroup& shot = shots[step % shots.size()];
            battle.Logic().CreateProjectile(
                {.caster = actor, .projectileData = shot.projectileData.get(), .reactionInfo = &shot.reactionInfo});
            actor->AppendPassive(hero, passives[step % passives.size()], false);
        }
        battle.PlayStep();
        ASSERT_TRUE(std::isfinite(hero->MC().Position().SquaredLength())) << "in step " << step;
        for (const MonsterActor* monster : monsters)
            ASSERT_TRUE(std::isfinite(monster->MC().Position().SquaredLength())) << "in step " << step;
    }
    // Holds only if the counter has passed the length of the longer list, so a battle that ends
    // too soon fails here.
    EXPECT_GT(step, std::max(shots.size(), passives.size())) << "not all had their turn";
    TakeFaults();
}

}

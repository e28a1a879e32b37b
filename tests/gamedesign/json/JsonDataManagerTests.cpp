/*
 * Checks how JSON files of actions, passives and projectiles become typed records. The fixture's
 * cases write and publish files, let the manager load them, look the records up and compare the
 * faults left in the log. The later cases go without the manager: they build objects from a type
 * hint alone and compare the kind that each object reports with the one expected. Together they
 * fix the rules for damaged files, repeated loading, missing members and repeated IDs.
 */
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Json.h"
#include "gamedesign/battle/actors/MonsterSkillData.h"
#include "gamedesign/battle/combat/FunctionData.h"
#include "gamedesign/json/JsonDataManager.h"
#include "gamedesign/json/SubTypeModuleData.h"
#include "support/AllocationCounter.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/DesignContent.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <limits>

namespace {

namespace Art = CorvexSDK::Legacy::Action::Art;
namespace GameDesign = CorvexSDK::Legacy::Action::GameDesign;
using testing::ElementsAre;
using testing::HasSubstr;

std::string TestFile(std::string_view name)
{
    return engine::ReadTextFile(TestDataFolder() / name);
}

// The members are built in this order and destroyed in reverse, so the manager goes first, while
// the content and the clock still exist.
class JsonDataManagerTest : public testing::Test
{
protected:
    ManualClock clock;
    DesignContent content;
    JsonDataManager manager;
};

template <class Action>
std::vector<std::int32_t> HashesOf(const Action& action)
{
    std::vector<std::int32_t> hashes;
    for (const auto& event : action.eventDataArray)
        hashes.push_back(event->Hash());
    // Sorting makes the comparison independent of the order of events in the file. Duplicates are
    // kept, so an event that occurs twice still shows.
    std::ranges::sort(hashes);
    return hashes;
}

// Both ends are included: Range(0, 7) gives eight numbers. A last number below the first gives an
// empty list.
std::vector<std::int32_t> Range(std::int32_t first, std::int32_t last)
{
    std::vector<std::int32_t> numbers;
    for (std::int32_t number = first; number <= last; ++number)
        numbers.push_back(number);
    return numbers;
}

TEST_F(JsonDataManagerTest, TimelineWithEveryKindOfEvent)
{
    // With the shipped rules the case writes below "actions/", while cases without them write
    // straight to "ActionData/".
    content.UseShippedRules();
    content.Write("actions/Art/Bow.json", TestFile("actions/Art.json"));
    content.Write("actions/GameDesign/Bow.json", TestFile("actions/GameDesign.json"));
    content.Publish();
    EXPECT_EQ(manager.FindArtActionData("Everything_All"), nullptr) << "not loaded yet";
    manager.LoadArtActionData("Bow");
    manager.LoadGameDesignActionData("Bow");
    EXPECT_NO_FAULTS();

    const auto* art = manager.FindArtActionData("Everything_All");
    const auto* gameDesign = manager.FindGameDesignActionData("Everything_All");
    ASSERT_TRUE(art != nullptr && gameDesign != nullptr);
    // The match has to be exact, so the test data must hold one event of each hash: 8 for art and
    // 27 for game design, from 1000 to 1026. A new kind of event needs an entry in the data and a
    // wider range here.
    EXPECT_EQ(HashesOf(*art), Range(0, 7));
    EXPECT_EQ(HashesOf(*gameDesign), Range(1000, 1026));

    const auto* attack = manager.FindGameDesignEventData<GameDesign::AttackEventData>("Everything_All");
    ASSERT_NE(attack, nullptr);
    EXPECT_EQ(attack->reactionInfo.hit->pushKey, "Small");
    EXPECT_EQ(attack->reactionInfo.hit->hitEffectKey, "Slash");
    EXPECT_EQ(attack->collision.offset, (engine::Vector3{0, -0.3f, 0}));
    const auto functions = manager.FindAllGameDesignEventDatas<GameDesign::ApplyFunctionEventData>();
    ASSERT_EQ(functions.size(), 1u);
    // A cast to a reference throws std::bad_cast when the hint has produced another class, so the
    // case fails instead of reading a foreign object.
    EXPECT_EQ(dynamic_cast<const FunctionData::AddGold&>(*functions[0]->functionData.at(0)).gold, 5);
    // Asking for the base class also finds the derived events, so the count equals that of the
    // hashes 0 to 7 above.
    EXPECT_EQ(manager.FindAllArtEventData<Art::ArtEventData>().size(), 8u);
}

// A misspelt member would keep its default without a word.
TEST_F(JsonDataManagerTest, TimelineMembersAreAllKnown)
{
    // Reads the text without the manager, so that a hook can be called for each member that the
    // record type does not know. All elements go into the same action, one over the other, which
    // is enough because only the names of the members matter here.
    const auto readWhole = [](const std::string& text, const engine::RecordType& type, void* action) {
        engine::JsonReading reading{engine::ETypeHints::On};
        reading.unknownMember = [](const engine::RecordType& record, std::string_view member) {
            ADD_FAILURE() << record.Name() << " has no " << member;
        };
        engine::JsonValue(text).ForEachElement(
            [&](engine::JsonValue element) { engine::ReadJson(element.Text(), type, action, reading); });
    };
    Art::ArtActionData art;
    readWhole(TestFile("actions/Art.json"), engine::RecordOf<Art::ArtActionData>(), &art);
    GameDesign::GameDesignActionData gameDesign;
    readWhole(TestFile("actions/GameDesign.json"), engine::RecordOf<GameDesign::GameDesignActionData>(), &gameDesign);
}

TEST_F(JsonDataManagerTest, DamagedTimelineAddsNothingAndIsReadAgain)
{
    constexpr std::string_view file = "ActionData/GameDesign/Bow.json";
    // The end lands behind the closed "__value__" but still inside the object that carries the
    // type hint. With an extra member there the file is refused; with an empty end the same text
    // is a valid file.
    const auto withEnd = [](std::string_view end) {
        return R"([{"ID":"A"},{"ID":"Bow_Shot","eventDataArray":[{"__type__":
            "CorvexSDK.Legacy.Action.GameDesign.GroupProjectileEventData","__value__":{"time":1})" +
               std::string(end) + "}]}]";
    };
    content.Write(file, withEnd(R"(,"extra":1)"));
    content.Publish();
    manager.LoadGameDesignActionData("Bow");
    EXPECT_FAULTS(file);
    // "A" is complete and stands before the damage, yet it is not added: records of a file are
    // taken over together or not at all.
    EXPECT_EQ(manager.FindGameDesignActionData("A"), nullptr);

    // The failed file does not count as loaded, so the same call reads it again and now succeeds.
    content.Write(file, withEnd(""));
    manager.LoadGameDesignActionData("Bow");
    const auto* event = manager.FindGameDesignEventData<GameDesign::GroupProjectileEventData>("Bow_Shot");
    ASSERT_NE(event, nullptr);
    EXPECT_EQ(event->Hash(), 1005);
    // The file gives only the time, so these three values are the defaults of the class.
    EXPECT_EQ(event->rotationNoiseRange, 360);
    EXPECT_EQ(event->levelMax, 5);
    EXPECT_EQ(event->sortIndex, -1);

    // After a successful load the name is settled: the new text is not read, and no fault is left
    // either.
    content.Write(file, R"([{"ID":"B"}])");
    manager.LoadGameDesignActionData("Bow");
    EXPECT_EQ(manager.FindGameDesignActionData("B"), nullptr) << "read once";
    EXPECT_NO_FAULTS();
    // A missing file is not remembered, so each of the two requests leaves its own fault.
    manager.LoadGameDesignActionData("Sword");
    manager.LoadGameDesignActionData("Sword");
    constexpr std::string_view missing = "not found gamedesign action data - Sword";
    EXPECT_THAT(TakeFaults(), ElementsAre(missing, missing));
}

TEST_F(JsonDataManagerTest, EventsWithoutClassAndSecondRecordsAreDropped)
{
    // The first event has no type hint and the second is null, so only the third, with time 2,
    // remains. Of the two records the first stays, with duration 1, unlike in ActionDataManager,
    // where a later file replaces an earlier record.
    content.Write("ActionData/Art/Bow.json", R"([
        {"ID":"Bow_Idle","duration":1,"eventDataArray":[{"time":1},null,
            {"__type__":"CorvexSDK.Legacy.Action.Art.EffectEventData","__value__":{"time":2}}]},
        {"ID":"Bow_Idle","duration":2}])");
    content.Publish();
    manager.LoadArtActionData("Bow");
    EXPECT_THAT(TakeFaults(),
                ElementsAre(testing::AllOf(HasSubstr("Art/Bow.json"), HasSubstr("Bow_Idle")), HasSubstr("Bow_Idle")));
    const auto* action = manager.FindArtActionData("Bow_Idle");
    ASSERT_NE(action, nullptr);
    EXPECT_EQ(action->duration, 1);
    ASSERT_EQ(action->eventDataArray.size(), 1u);
    EXPECT_EQ(action->eventDataArray[0]->time, 2);
}

// Every spawn asks for its actor's actions.
TEST_F(JsonDataManagerTest, LoadingActionsAgainAllocatesNothing)
{
    content.UseShippedRules();
    content.Write("actions/Art/Bow.json", "[]");
    content.Write("actions/GameDesign/Bow.json", "[]");
    content.Publish();
    // The counter is created before both loads and read after them, so it covers exactly these two
    // calls. The names are short literals, and nothing else in the lambda builds a container.
    const auto countOfLoading = [this] {
        const AllocationCounter allocations;
        manager.LoadArtActionData("Bow");
        manager.LoadGameDesignActionData("Bow");
        return allocations.Count();
    };
    // The first count has to be above zero, which also shows that the counter works; otherwise the
    // zero below would prove nothing.
    EXPECT_GT(countOfLoading(), 0);
    EXPECT_EQ(countOfLoading(), 0);
}

TEST_F(JsonDataManagerTest, PassivesAreReadAtTheStartAndOnAMiss)
{
    content.UseShippedRules();
    content.Write("passives/Buff/StatusUp.json", TestFile("passives/StatusUp.json"));
    content.Write("passives/Buff/Broken.json", "[]");
    content.Publish();
    // The file is published as a valid empty list and damaged only afterwards, so the damage is
    // first met when the manager reads it in Init().
    content.Write("passives/Buff/Broken.json", R"([{"ID":"Half"},{"ID":)");
    manager.Init();
    EXPECT_FAULTS("PassiveData/Buff/Broken.json");
    EXPECT_EQ(manager.FindPassiveData(PassiveID("Buff/Broken/Half")), nullptr);
    // Drops whatever the missed lookup has reported, so that the check for no faults further down
    // covers only the lines in between.
    TakeFaults();

    const PassiveData* passive = manager.FindPassiveData(PassiveID("Buff/StatusUp/Player_Rage"));
    ASSERT_NE(passive, nullptr);
    EXPECT_EQ(passive->stackCount, 2);
    const auto& condition = dynamic_cast<const PassiveData::CheckSkill&>(*passive->conditions.at(0).condition);
    EXPECT_EQ(condition.skilllSlot, PassiveData::ESkillSlot::Slot_2);
    EXPECT_EQ(condition.probabilityValue, 250);
    // The ID alone is compared here: it is the last of the three parts of a PassiveID.
    EXPECT_EQ(passive->conditions[0].satisfied.passiveIDs.at(0).ID(), "Player_Focus");
    const auto& module = dynamic_cast<const SubTypeModuleData::StatusUpData&>(*passive->subTypeModule);
    EXPECT_EQ(module.status.at(0).status, std::vector{EActorStatusDataType::CriticalRate});
    EXPECT_EQ(module.effectSetting.at(0).effectPoint, EBonePositionType::Chest);
    // A condition without a type hint becomes the plain base class, whose kind is None, and leaves
    // no fault.
    EXPECT_EQ(passive->terminateConditions.at(0)->Type(), PassiveData::EConditionType::None) << "no hint";
    EXPECT_NO_FAULTS();

    // Half was not found before, so this lookup reads the repaired file and finds it without
    // another Init().
    content.Write("passives/Buff/Broken.json", R"([{"ID":"Half"}])");
    EXPECT_NE(manager.FindPassiveData(PassiveID("Buff/Broken/Half")), nullptr);
    // StatusUp has been read already, so an unknown ID in it is no reason to read it again. The
    // lookup and the load leave a single fault between them, which names only the ID.
    EXPECT_EQ(manager.FindPassiveData(PassiveID("Buff/StatusUp/Unknown")), nullptr);
    manager.LoadPassiveData("Buff/StatusUp/Unknown", false);
    EXPECT_THAT(TakeFaults(), ElementsAre("not found passive data - Unknown")) << "its file was read";
}

TEST_F(JsonDataManagerTest, ProjectilesAsExportedByTools)
{
    // Arrow takes its class from the hint and nests an option with a hint of its own, while Plain
    // has no projectile data at all.
    content.Write("ProjectileData/PlayerProjectile.json", R"([{"key":"Arrow","projectileData":
        {"__type__":"HomingProjectileData","__value__":{"speed":3,"ProjectileOptions":[
            {"__type__":"ProjectileData+SummonOptionData","__value__":{"spawnMonster":{"monsterID":7}}}]}}},
        {"key":"Plain"}])");
    content.Write("ProjectileData/MonsterProjectile.json", "[]");
    content.Write("ProjectileData/GroupProjectile.json", R"([{"key":"Rain","data":[{"projectileKey":"Arrow"}]}])");
    content.Write("ProjectileData/areaEffect.json",
                  R"([{"__type__":"PullingAreaEffectData","__value__":{"key":"Vortex","maxRange":4}}])");
    content.Publish();
    manager.LoadAllProjectileData();
    EXPECT_NO_FAULTS();

    const ProjectileDataGroup* projectile = nullptr;
    ASSERT_TRUE(manager.TryGetProjectileData("Arrow", projectile));
    EXPECT_EQ(projectile->projectileData->Type(), ProjectileData::EType::Homing);
    const auto& option = *projectile->projectileData->ProjectileOptions.at(0);
    EXPECT_EQ(dynamic_cast<const ProjectileData::SummonOptionData&>(option).spawnMonster.monsterID, 7);
    ASSERT_TRUE(manager.TryGetProjectileData("Plain", projectile));
    // A group without projectile data still has an object, of the Normal kind, so the pointer can
    // be followed.
    EXPECT_EQ(projectile->projectileData->Type(), ProjectileData::EType::Normal);
    const GroupProjectileDataGroup* group = nullptr;
    ASSERT_TRUE(manager.TryGetGroupProjectileData("Rain", group));
    // The file gives no rotation, and the default is the identity rather than four zeros, which
    // would not be a rotation.
    EXPECT_EQ(group->data.at(0).rotation, engine::Quaternion::Identity());
    const AreaEffectData* areaEffect = nullptr;
    ASSERT_TRUE(manager.TryGetAreaEffectData("Vortex", areaEffect));
    EXPECT_EQ(dynamic_cast<const PullingAreaEffectData&>(*areaEffect).maxRange, 4);
    // Arrow is the key of a projectile, not of an area effect. A miss also sets the pointer to
    // null, so the Vortex from the previous lookup does not linger in it.
    EXPECT_FALSE(manager.TryGetAreaEffectData("Arrow", areaEffect));
    EXPECT_EQ(areaEffect, nullptr);
}

// Wraps the name into a hinted object with an empty value, so the class is chosen by the name
// alone and the members keep their defaults.
template <class Base>
std::shared_ptr<Base> ReadHinted(std::string_view name)
{
    const std::string hinted = std::string(R"({"__type__":")").append(name).append(R"(","__value__":{}})");
    return engine::ReadJson<std::shared_ptr<Base>>(hinted, engine::ETypeHints::On);
}

// The names stand in the order of their kinds' numbers.
template <class Base, class Kind>
void ExpectKinds(Kind (Base::*kindOf)() const, std::initializer_list<std::string_view> names)
{
    // The place in the list is the expected number: the third name has to report 2. The kinds
    // therefore start at 0 and have no gaps, and inserting a name shifts those behind it.
    int kind = 0;
    for (const std::string_view name : names)
        EXPECT_EQ(static_cast<int>((*ReadHinted<Base>(name).*kindOf)()), kind++) << name;
}

// Classes that data may name, each after the enumerator of its kind.
template <class Base, class Kind>
void ExpectClassPerKind(std::string_view container, std::string_view ending, Kind without)
{
    // Walks the enumeration itself, so a new enumerator without a class fails here without a
    // change to the test. The name is put together from container, enumerator and ending:
    // "FunctionData", Heal and "" give "FunctionData+Heal".
    for (const engine::Enumerator& kind : engine::EnumerationOf<Kind>().Enumerators()) {
        if (kind.value == static_cast<std::int64_t>(without))
            continue;
        const std::string name = std::string(container).append("+").append(kind.name).append(ending);
        EXPECT_EQ(static_cast<std::int64_t>(ReadHinted<Base>(name)->Type()), kind.value) << name;
    }
}

TEST(AuthoredRecords, EveryKindHasItsClass)
{
    // -1 excludes no function kind unless an enumerator has that value. The other two calls each
    // leave out one kind.
    ExpectClassPerKind<FunctionData::Base>("FunctionData", "", static_cast<FunctionData::EType>(-1));
    ExpectClassPerKind<PassiveData::ConditionBase>("PassiveData", "", PassiveData::EConditionType::None);
    ExpectClassPerKind<SubTypeModuleData::Base>("SubTypeModuleData", "Data", PassiveData::ESubType::PassiveSkill);
    ExpectKinds(&ProjectileData::Type, {"NormalProjectileData", "HomingProjectileData", "HowitzerProjectileData",
                                        "ActorImpactProjectileData", "PhysicsProjectileData"});
    ExpectKinds(&ProjectileData::ProjectileOptionData::optionType,
                {"ProjectileData+ExplosionOptionData", "ProjectileData+SummonOptionData",
                 "ProjectileData+CreateProjectileOptionData", "ProjectileData+ChainDispatchOptionData"});
    ExpectKinds(&AreaEffectData::Type, {"PullingAreaEffectData", "PassiveAreaEffectData",
                                        "AntiProjectileAreaEffectData", "PushingAreaEffectData"});
    ExpectKinds(&PlayerSkillData::Type,
                {"PlayerAI+SkillData", "PlayerAI+AttackSkillData", "PlayerAI+DashAttackSkillData",
                 "PlayerAI+NormalSkillData", "PlayerAI+MovingSkillData"});
    ExpectKinds(&MonsterSkillData::Type,
                {"MonsterAI+NormalSkillData", "MonsterAI+ChargeSkillData", "MonsterAI+CastingSkillData",
                 "MonsterAI+ChargeHomingSkillData", "MonsterAI+SimpleSkillData", "MonsterAI+JumpSkillData"});
    ExpectKinds(&SkillComboCondition::Type, {"AttackCondition", "UseSkillCondition"});
}

TEST(AuthoredRecords, ALibraryBehindTheClassIsPassedOver)
{
    // The hint has the form "class, library"; what follows the comma does not take part in finding
    // the class.
    EXPECT_EQ(ReadHinted<FunctionData::Base>("FunctionData+Heal, GameData")->Type(), FunctionData::EType::Heal);
}

TEST(AuthoredRecords, SkillValuesArePerMille)
{
    SubTypeModuleData::SkillValueUpData data;
    // 0.0015 * 1000 = 1.5 becomes 1 and -1.5 becomes -1, so the fraction is cut towards zero. 3e38
    // * 1000 is beyond the range of an integer and ends at its maximum instead of overflowing.
    for (const auto& [value, perMille] :
         {std::pair(0.0015f, 1), {-0.0015f, -1}, {3e38f, std::numeric_limits<std::int32_t>::max()}}) {
        data.value = value;
        EXPECT_EQ(data.IntValue(), perMille);
    }
}

TEST(PassiveID, HasThreeParts)
{
    // Only the first three parts count, and "more" is cut from the path too. Parts that are not
    // there read as empty text, as "Buff" shows below.
    const PassiveID whole("PassiveSkill/Player/Player_Levelup_Effect/more");
    EXPECT_EQ(whole.Path, "PassiveSkill/Player/Player_Levelup_Effect");
    EXPECT_EQ(whole.Type(), "PassiveSkill");
    EXPECT_EQ(whole.SubType(), "Player");
    EXPECT_EQ(whole.ID(), "Player_Levelup_Effect");
    EXPECT_EQ(PassiveID("Buff").Type(), "Buff");
    EXPECT_EQ(PassiveID("Buff").ID(), "");
    EXPECT_EQ(PassiveID::Null.ID(), "");
}

}

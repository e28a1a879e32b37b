/*
 * Checks the hero's figures and choices without playing out fights: the life that level, equipment
 * and cores add up to, the target it picks, and the cool-downs and turns of its skills. The first
 * fixture fills the tables and leaves the start to each test, which sets up the account
 * beforehand. The second starts the battle at once, and its tests call the player and its AI
 * directly, passing the elapsed time by hand instead of stepping.
 */
#include "battle/action/ActionInfo.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/scene/Transform.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

namespace {

using engine::Vector3;
using Tarnwick::EActorStatusType;

Tarnwick::PureItemEquipData Equipment(std::int32_t id, std::int32_t grade, std::int32_t level)
{
    Tarnwick::PureItemEquipData item;
    item.ItemEquipID = id;
    item.Grade = grade;
    item.Level = level;
    return item;
}

class HeroProgress : public testing::Test
{
protected:
    HeroProgress()
    {
        SampleStage& stage = battle.stage;
        stage.AddRow("ItemTable/ItemEquipTable", {{"ID", "5"}, {"equipType", "Armor"}, {"equipLevelID", "1"}});
        for (const std::string level : {"1", "2"}) {
            // Gives 100 at level 1 and 200 at level 2, for items and cores alike. A level 3 has no
            // row.
            const SampleStage::Cells row{{"ID", "1"}, {"level", level}, {"status", "MaxHP"}, {"value", level + "00"}};
            stage.AddRow("ItemEquipLevelTable", row);
            stage.AddRow("CoreLevelTable", row);
        }
        // Each grade has a life bonus equal to its number, the same rate of 500 and module 201 at
        // the level of that number.
        for (const std::string grade : {"1", "2", "3"})
            stage.AddRow("ItemEquipGradeTable", {{"ID", "5"},
                                                 {"grade", grade},
                                                 {"enhanceStatusRate", "500"},
                                                 {"statusType", "MaxHP"},
                                                 {"statusValue", grade},
                                                 {"modules", "[201," + grade + "]"}});
        stage.AddRow("CoreTable", {{"ID", "1"}, {"coreLevelID", "1"}});
        stage.SetCells("PlayerStatusLevelTable/Sample", 0, {{"maxHP", "40"}});
    }

    SampleBattle battle;
};

TEST_F(HeroProgress, LevelEquipmentAndCoresAddUp)
{
    battle.desc.equipItems = {Equipment(5, 2, 2)};
    battle.desc.coreDatas = {{.coreID = 1, .coreLevel = 2}};
    for (const std::string level : {"1", "2", "3"}) {
        const std::string module = "60" + level;
        battle.stage.AddRowLike("ModuleTable", 1, {{"ID", module}});
        battle.stage.AddRow("GuildLevelTable", {{"ID", level}, {"playerModuleID", module}});
    }
    battle.desc.guildLevel = 2;
    battle.StartQuiet();
    // 1643 in all. The item counts only its level 2 row, 200, raised by half through the rate of
    // 500, and the bonuses 1 and 2 of both its grades. The core counts both its levels, 100 and
    // 200.
    EXPECT_EQ(battle.Player().Status().MaxHP(), 1000 + 40 + (200 * 1.5 + 1 + 2) + (100 + 200));
    EXPECT_EQ(battle.Player().GetWeaponKeyFromEquipData(), "Sword01") << "a new player's";
    const Tarnwick::UserOwnedModuleData* module = nullptr;
    // An ASSERT, because the pointer that it fills is read on the next line.
    ASSERT_TRUE(battle.Logic().Cache().TryGetOwnedModuleData(201, module));
    EXPECT_EQ(module->moduleLevel, 2);
    // Guild level 2 owns the modules of levels 1 and 2, 601 and 602, but not 603.
    for (const int guildLevel : {1, 2, 3})
        EXPECT_EQ(battle.Logic().Cache().TryGetOwnedModuleData(600 + guildLevel, module), guildLevel <= 2);
}

TEST_F(HeroProgress, LevelsBeyondTheTablesCostOnlyTheirOwnShare)
{
    battle.desc.equipItems = {Equipment(5, 1, 3)};
    battle.desc.coreDatas = {{.coreID = 1, .coreLevel = 3}};
    battle.StartQuiet();
    EXPECT_FAULTS("1, 3로 CoreLevelTable", "ItemEquipLevelTable 1 has no row");
    // 1041 in all: the item still gives the 1 of its grade, while the core gives nothing, not even
    // for the two levels that have rows.
    EXPECT_EQ(battle.Player().Status().MaxHP(), 1000 + 40 + 1);
}

// The hero stands at the origin and looks along z.
class Hero : public testing::Test
{
protected:
    Hero()
    {
        battle.StartQuiet();
        battle.Player().MC().SetPosition({});
        battle.Player().GetTransform().SetRotation({});
        // The range is chosen for a monster at 17, -17, whose distance of about 24.04 just fits
        // in.
        data.targetRule = {.sightRange = 24.1f, .sightHeight = 3, .threshold = 1, .angle = 90};
        data.cooltime = 2;
    }
    // No battle steps run in these tests, so the monster gets its initial state and its target by
    // hand.
    Actor* Place(Vector3 position)
    {
        MonsterActor& monster = battle.Spawn(SampleBattle::Grunt, position);
        monster.InitState();
        monster.SetTarget(&battle.Player());
        return &monster;
    }
    Actor* Find(PlayerTargetRule rule = PlayerTargetRule::ClosestTarget)
    {
        data.targetRule.rule = rule;
        const PlayerSkillInfo skill = Skill("");
        return battle.Player().FindTarget(&skill);
    }
    // The skill points at the fixture's data rather than copying it, so a change to the data also
    // reaches skills made earlier.
    PlayerSkillInfo Skill(std::string id) const
    {
        PlayerSkillInfo skill;
        skill.ID = std::move(id);
        skill.Type = SkillInfo::EType::Skill;
        skill.skillData = &data;
        return skill;
    }

    SampleBattle battle;
    PlayerNormalSkillData data;
};

TEST_F(Hero, PrefersATargetAheadUnlessAnotherIsMuchCloser)
{
    EXPECT_EQ(Find(), nullptr);
    Actor* const outermost = Place({17, 0, -17});
    EXPECT_EQ(Find(), outermost);
    Actor* const ahead = Place({0, 0, 5});
    // Behind the hero and only 0.8 closer than the one ahead, less than the threshold of 1, so it
    // loses. The one at 3.8 to the side is 1.2 closer and wins.
    Place({0, 0, -4.2f});
    EXPECT_EQ(Find(), ahead);
    Actor* const close = Place({3.8f, 0, 0});
    EXPECT_EQ(Find(), close);

    // Setting and then clearing the target leaves it remembered as the one attacked before.
    battle.Player().SetTarget(ahead);
    battle.Player().SetTarget(nullptr);
    EXPECT_EQ(Find(PlayerTargetRule::AttackedBefore), ahead);
    close->SetIgnoreFindTarget(true);
    EXPECT_EQ(Find(), ahead);
}

TEST_F(Hero, AimsAtTheNearestInTheMostCrowdedSector)
{
    // Two monsters stand behind the hero and three ahead, about 18, 41 and 45 degrees off z, so
    // one sector of 90 degrees holds all three. Their nearest, some 7.1 away, is chosen over this
    // one at 2.2.
    Actor* const nearest = Place({-1, 0, -2});
    Place({-2, 0, -3});
    Place({6, 0, 7});
    Actor* const inCrowd = Place({5, 0, 5});
    Place({3, 0, 9});
    EXPECT_EQ(Find(PlayerTargetRule::ClosestTargetInArea), inCrowd);
    // Without an angle there is no crowd to compare, and plain distance decides.
    data.targetRule.angle = 0;
    EXPECT_EQ(Find(PlayerTargetRule::ClosestTargetInArea), nearest);
}

TEST_F(Hero, ACoolDownStartsWithTheFirstHitAndRunsOnTheStagesTime)
{
    PlayerAI& ai = battle.Player().PlayerAI();
    // These four take all the slots, so a fifth skill gets -1, while an ID that already has a slot
    // is given the same one again.
    for (const char* id : {"A", "B", "C", "D"})
        ai.SetSkillSlot(Skill(id));
    EXPECT_EQ(ai.SetSkillSlot(Skill("E")), -1);
    EXPECT_EQ(ai.SetSkillSlot(Skill("C")), 2);

    PlayerSkillInfo followUp = Skill("B");
    // A strike of the follow-up sets both its own slot and that of its base skill cooling, but
    // leaves the others alone.
    followUp.baseSkillID = "A";
    CorvexSDK::Legacy::Action::ActionInfo action;
    action.skillInfo = &followUp;
    ai.OnFirstAttackEvent(action);
    ai.CustomUpdateUseLevelClock(1.5f);
    EXPECT_FALSE(ai.CheckSkillCooltime(ESkillSlot::Skill1) || ai.CheckSkillCooltime(ESkillSlot::Skill2));
    EXPECT_TRUE(ai.CheckSkillCooltime(ESkillSlot::Skill3));
    // 1.5 s of the 2 s have passed. The 0.6 s after this make 2.1 s, and the skill is ready.
    EXPECT_EQ(battle.Hud().mainUIModel->SkillSlotModels[1].cooltime, 0.5f);
    ai.CustomUpdateUseLevelClock(0.6f);
    EXPECT_TRUE(ai.CheckSkillCooltime(ESkillSlot::Skill2));
}

TEST_F(Hero, AutoPlayTakesTurnsAndReservesWhileItCasts)
{
    PlayerAI& ai = battle.Player().PlayerAI();
    ai.SetSkillSlot(Skill("A"));
    ai.SetSkillSlot(Skill("B"));
    ai.SetAuto(true);
    // With Skill1 marked as used last, the next turn falls to Skill2.
    ai.SetPrevUseSkill(ESkillSlot::Skill1);
    ai.CustomUpdateUseLevelClock(0.1f);
    EXPECT_EQ(ai.CurrentSkill(), ESkillSlot::Skill2);
    EXPECT_FALSE(ai.CheckAIState(EAIState::ManualSkill));
    // After 0.4 s of the cast it is too early to reserve a skill; after 0.6 s one is reserved.
    ai.CustomUpdateUseLevelClock(0.4f);
    EXPECT_EQ(ai.ReservedSkill(), ESkillSlot::EOE);
    ai.CustomUpdateUseLevelClock(0.2f);
    EXPECT_EQ(ai.ReservedSkill(), ESkillSlot::Skill1) << "the only one, though it was cast last";
    // Input from the pad drops what auto play had reserved.
    ai.OnMove({0, 1}, 1);
    EXPECT_EQ(ai.ReservedSkill(), ESkillSlot::EOE);
}

}

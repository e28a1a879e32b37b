/*
 * Checks that the powers do in battle what their texts tell the player. A text is matched with a
 * known sentence, which names the figures that the power may change. Begin sets up a hero with
 * that power and two monsters, and Measure turns his strength into named figures by reading values
 * and by dealing single blows. ExpectPromise then compares the figures with and without the power,
 * against the percentage in the text. Two further tests compare texts with the base values of
 * skills, and passing effects with fixed sizes.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/HitProcessor.h"
#include "battle/combat/hits/SubStatusKeys.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/scene/Transform.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "support/TestLog.h"
#include "support/game/battle/ShippedBattle.h"

#include <regex>

namespace {

using EStatus = ActorStatus::EType;

// What a battle shows of a hero's strength, by name. Damage is dealt with the same dice each time.
using Figures = std::map<std::string, double>;

// The sentences that powers are told in. Each changes these figures by its number of percent, and no others.
struct Promise
{
    // The whole description, with # in place of the number before the percent sign. It has to
    // match to the letter.
    std::string_view text;
    std::vector<std::string> figures;
    // More and Less are relative, Points is a plain difference: a chance that goes from 5 to 8 has
    // risen by 3 points, though by 60 percent.
    enum
    {
        More,
        Less,
        Points, // of a hundred
    } change = More;
};

const std::vector<std::string> AllBlows{"basic attack", "skill", "critical hit", "blow to a boss"};
const std::vector<std::string> AllWounds{"wound", "wound by a boss"};

// The critical blow and the blow to a boss are struck without a skill, so what strengthens basic
// attacks has to show in these two as well, and what strengthens skills must not.
const Promise Promises[] = {
    {"Hero and equipment give #% more attack.", {"attack", "basic attack", "skill", "critical hit", "blow to a boss"}},
    {"Hero and equipment give #% more health.", {"health"}},
    {"You walk #% faster.", {"speed"}},
    {"You deal #% more damage.", AllBlows},
    {"You deal #% more damage to ordinary monsters.", {"basic attack", "skill", "critical hit"}},
    {"You deal #% more damage to elites and bosses.", {"blow to a boss"}},
    {"You take #% less damage.", AllWounds, Promise::Less},
    {"You take #% less damage from ordinary monsters.", {"wound"}, Promise::Less},
    {"You take #% less damage from elites and bosses.", {"wound by a boss"}, Promise::Less},
    {"Your basic attacks hit #% harder.", {"basic attack", "critical hit", "blow to a boss"}},
    {"Your skills hit #% harder.", {"skill"}},
    {"You attack #% faster.", {"attack speed"}},
    {"Your critical hits deal #% more damage.", {"critical hit"}},
    {"Your critical chance is #% higher.", {"critical chance"}, Promise::Points},
    {"You dodge #% of all hits.", {"dodge"}, Promise::Points},
    {"All healing gives you #% more.", {"healing"}},
    {"You recover #% less.", {"healing"}, Promise::Less},
    {"Your skills are ready #% sooner.", {"cool-down"}, Promise::Less},
};

// These do what no such sentence says.
const std::set<std::int32_t> OthersThanPromises{100, 101, 110, 111, 120, 201, 202, 203, 211, 212, 213, 301, 302,
                                                303, 311, 312, 313, 504, 505, 506, 507, 508, 509, 601, 701, 901};

class ShippedPowers : public testing::Test
{
protected:
    ShippedPowers()
    {
        FailOnWarnings();
        battle.UseRealScreens({Tarnwick::UIManager::EUIType::TooltipPopupUI}); // and with it the texts
    }

    // A hero with equipment whose only skill is the power, as his level gives it, and who has grown in battle since;
    // and one monster of each kind.
    void Begin(const ModuleTable& power)
    {
        // Design rows are shared and constant; here the table is what the test varies.
        for (const PlayerStatusLevelTable* row : PlayerStatusLevelTable::FindGroup("PLAYER_1")) {
            // The row of every level is written, so the power is there whichever of them the
            // hero's level leads to. The next Begin writes the same rows again, which replaces the
            // power of the battle before.
            auto& level = const_cast<PlayerStatusLevelTable&>(*row);
            level.module1ID = power.ID;
            level.module1Lv = power.level;
            level.module2Lv = level.module3Lv = level.module4Lv = -1;
        }
        battle.Begin({.usesPad = false,
                      .picksWithAim = true,
                      .heroLevel = HeroLevel,
                      .weapon = {2, 10},
                      .otherPieces = ShippedBattle::Gear{2, 10}});
        const auto wait = [this](engine::FunctionRef<bool()> condition) {
            // Waits for at most 1200 steps, or 20 seconds, and fails if the condition still does
            // not hold.
            for (int step = 0; step < 1200 && !condition(); ++step)
                battle.PlayStep();
            ASSERT_TRUE(condition());
        };
        wait([this] { return battle.Director().State() == LevelDesign::EState::Battle; });
        const engine::Vector3 place = battle.Player().GetTransform().Position();
        grunt = &battle.Spawn(101, place + engine::Vector3{-3, 0, 0});
        boss = &battle.Spawn(102, place + engine::Vector3{3, 0, 0});
        wait([this] { return grunt->CanTarget() && boss->CanTarget(); });
        for (const MonsterActor* monster : {grunt, boss}) // so strong that no rounding shows
            monster->Status().AppendAdditionalValue(ActorStatus::GenerateAttributeKey(), EStatus::AtkPower, 1e5f, false,
                                                    false);
        battle.Player().Status().ReCalcStatus("PLAYER_1", 5, true);
        // Measure needs this skill in a slot, both for the skill blow and for the cool-down.
        battle.Logic().Cache().BuildPlayerSkill(Quake, 1, {}, {}, ModuleTable::EModuleType::Active, false);
        PlayerAI& skills = battle.Player().PlayerAI();
        for (const ESkillSlot slot : {ESkillSlot::Skill1, ESkillSlot::Skill2}) { // one is picked at the start
            if (const std::string picked(skills.GetSlotSkillID(slot)); picked != Quake)
                skills.ClearSkillSlot(picked);
        }
    }

    // Deals one blow and returns the health it took. The victim first gets a hundred million more
    // health and is filled up, so the blow cannot kill and its damage is not cut off at zero.
    double Strike(Actor& attacker, Actor& victim, const SkillInfo* skill = nullptr) const
    {
        ActorStatus& status = victim.Status();
        const std::uint32_t vast = ActorStatus::GenerateAttributeKey();
        status.AppendAdditionalValue(vast, EStatus::MaxHP, 1e8f, false, false);
        status.ResetHP();
        // The same seed before each blow gives the same draws, so two measurements differ by the
        // power and not by luck.
        battle.Logic().Randomizer() = CorvexSDK::Well512(PlainDice);
        ReactionInfo reaction;
        reaction.dealDamage.IsEnabled = true;
        HitProcessor::Desc hit{.caster = &attacker, .target = &victim, .reactionInfo = &reaction, .skillInfo = skill};
        HitProcessor::Do(hit);
        const double damage = status.MaxHP() - status.HP();
        status.ResetHP();
        // Only the hero loses the extra health again, because his maximum is itself a figure and
        // the measure for healing. The monsters may keep theirs, as nothing is read from it.
        if (&victim == &battle.Player())
            status.RemoveAdditionalValue(vast, false);
        return damage;
    }

    // Can be called repeatedly in one battle, because it takes back what it does to the hero: the
    // extra health, the forced critical hit, the wounds and the cool-down. A new figure has to do
    // the same, or the next measurement starts from another hero.
    Figures Measure()
    {
        battle.Step(7); // the walking speed follows each sixth
        PlayerActor& hero = battle.Player();
        ActorStatus& status = hero.Status();
        Figures figures{{"attack", status.CalcAtkPower()},
                        {"health", status.MaxHP()},
                        {"speed", hero.DefaultMoveSpeed()},
                        {"attack speed", status.GetValueFloat(EStatus::BaseAtkSpeed)},
                        {"critical chance", status.GetValue(EStatus::CriticalRate) / 10.0},
                        {"dodge", status.GetValue(EStatus::Dodge) / 10.0}};
        figures["basic attack"] = Strike(hero, *grunt);
        figures["blow to a boss"] = Strike(hero, *boss);
        figures["skill"] = Strike(hero, *grunt, battle.Logic().Cache().GetPlayerSkillInfo(Quake));
        // The chosen dice give no critical hit, so this one is forced. The removal after the blow
        // has to use the same key and amount.
        status.AppendSubStatusValue(SubStatusKeys::ForceCritical(PassiveData::ESkillType::None), 1);
        figures["critical hit"] = Strike(hero, *grunt);
        status.RemoveSubStatusValue(SubStatusKeys::ForceCritical(PassiveData::ESkillType::None), 1);
        figures["wound"] = Strike(*grunt, hero);
        figures["wound by a boss"] = Strike(*boss, hero);

        // Starting from 1 HP leaves room for the heal. The result is a share of the maximum, so a
        // heal that grows with the maximum gives the same figure when a power only raises health.
        status.SetHP(1);
        hero.AppendPassive(&hero, "InstantEffect/Item/Heal", true);
        figures["healing"] = (status.HP() - 1.0) / status.MaxHP();
        status.ResetHP();

        const auto slot = static_cast<ESkillSlot>(hero.PlayerAI().GetSkillSlot(Quake));
        // Asks for a cool-down of 10 and reads back what it became: a power that makes skills
        // ready 20 percent sooner leaves 8.
        hero.PlayerAI().AppendSkillCooltime(slot, 10);
        figures["cool-down"] = hero.PlayerAI().GetCooltime(slot)->value;
        hero.PlayerAI().RemoveSkillCooltime(slot);
        return figures;
    }

    // The locale is set on the shared text handler and stays set afterwards, so each lookup names
    // its language.
    static std::string TextOf(const ModuleTable& power, Tarnwick::ELaunguageType language)
    {
        Tarnwick::ITextHandler& texts = Tarnwick::ResourceHandler::Instance()->Text();
        texts.SetLocale(language);
        return texts.GetText(power.description);
    }

    // Goes through every figure, not only the promised ones: those that the sentence does not name
    // have to stay as they were. With 15 percent more attack, 200 must become 230, as (230 / 200 -
    // 1) * 100 = 15, give or take 0.15.
    static void ExpectPromise(const Promise& promise, double percent, const Figures& without, const Figures& with)
    {
        for (const auto& [name, before] : without) {
            const double after = with.at(name);
            const bool isMeant = std::ranges::find(promise.figures, name) != promise.figures.end();
            // Equal values take the plain difference too, which gives 0 even where both are zero,
            // such as a dodge chance, and a division would give no number.
            const double change =
                promise.change == Promise::Points || after == before ? after - before : (after / before - 1) * 100;
            EXPECT_NEAR(change,
                        !isMeant                          ? 0
                        : promise.change == Promise::Less ? -percent
                                                          : percent,
                        0.15)
                << name << ": " << before << ", then " << after;
        }
    }

    static constexpr std::int32_t HeroLevel = 60;
    static constexpr const char* Quake = "Sword01_Skill2Quake";
    static constexpr std::int32_t PlainDice = 5; // neither a critical hit nor a dodge

    ShippedBattle battle;
    // Null until Begin, which points both at the monsters of the newest battle.
    MonsterActor* grunt = nullptr;
    MonsterActor* boss = nullptr;
};

TEST_F(ShippedPowers, EachDoesWhatItSaysWhoeverGivesIt)
{
    battle.StageIDs(); // loads the tables
    for (const auto group : ModuleTable::FindGroupAll()) {
        for (const ModuleTable* power : group) {
            const std::string text = TextOf(*power, Tarnwick::ELaunguageType::EN);
            SCOPED_TRACE(std::to_string(power->ID) + ": " + text);
            std::smatch number;
            // The percent sign is only looked ahead at, so it stays in the suffix: "You walk 12%
            // faster." gives the number 12 and the sentence "You walk #% faster."
            std::regex_search(text, number, std::regex("[0-9]+(?=%)"));
            const auto promise =
                std::ranges::find(Promises, number.prefix().str() + "#" + number.suffix().str(), &Promise::text);
            // Holds in both directions: a power without a known sentence must be on the list of
            // exceptions, and one on the list must not have such a sentence.
            EXPECT_EQ(promise == std::end(Promises), OthersThanPromises.contains(power->ID));
            if (promise == std::end(Promises))
                continue;
            // The other language has to tell the same number.
            EXPECT_THAT(TextOf(*power, Tarnwick::ELaunguageType::KR), testing::HasSubstr(number.str() + "%"));

            Begin(*power);
            // The power is measured as the hero's level gives it, then without its passives, then
            // as picked during the battle. All three happen in one battle with the same hero and
            // monsters, so a single measurement without the power serves both comparisons.
            const Figures given = Measure();
            for (const std::string& passive : power->addPassiveID)
                battle.Player().RemovePassive(PassiveID(passive).ID());
            const Figures without = Measure();
            battle.Logic().Cache().CompleteUpRequestModule(*power, false, false);
            const Figures picked = Measure();
            ExpectPromise(*promise, std::stod(number.str()), without, given);
            ExpectPromise(*promise, std::stod(number.str()), without, picked);
            battle.Leave();
        }
    }
    EXPECT_NO_FAULTS();
}

TEST_F(ShippedPowers, SkillsHitForTheShareThatTheyTell)
{
    battle.StageIDs();
    // The power given here does not matter for the check. The battle is needed for its cache, in
    // which the skills are built.
    Begin(*ModuleTable::FindGroup(801).front());
    for (const auto group : ModuleTable::FindGroupAll()) {
        for (const ModuleTable* power : group) {
            if (power->moduleType != ModuleTable::EModuleType::Active &&
                power->moduleType != ModuleTable::EModuleType::Evolve)
                continue;
            battle.Logic().Cache().BuildPlayerSkill(power->skillId, power->level, {}, {}, power->moduleType, true);
            const float share = battle.Logic().Cache().GetPlayerSkillInfo(power->skillId)->baseValue;
            // A base value of 1.25 has to be told as 125%. Rounding matters, as a share held in a
            // float can come out slightly below the whole number after the multiplication.
            EXPECT_THAT(TextOf(*power, Tarnwick::ELaunguageType::EN),
                        testing::HasSubstr(std::to_string(std::lround(share * 100)) + "% of your attack power"));
        }
    }
    EXPECT_NO_FAULTS();
}

TEST_F(ShippedPowers, PassingOnesHaveTheSizesThatTextsTell)
{
    battle.StageIDs();
    Begin(*ModuleTable::FindGroup(804).front());
    PlayerActor& hero = battle.Player();
    // These promises have no text, since the effects are named by their passives. Just the figures
    // count, and the percentage is given here.
    for (const auto& [passive, promise, percent] : {std::tuple("Buff/Hero/Spirited", Promise{{}, AllBlows}, 10),
                                                    {"Buff/Hero/Stride", Promise{{}, {"speed"}}, 10},
                                                    {"Buff/Modules/Focus3", Promise{{}, {"skill"}}, 10}}) {
        SCOPED_TRACE(passive);
        // Measured anew in each round, after the passive of the round before was removed, so that
        // the effects do not add up.
        const Figures without = Measure();
        hero.AppendPassive(&hero, passive, true);
        ExpectPromise(promise, percent, without, Measure());
        hero.RemovePassive(PassiveID(passive).ID());
    }
    EXPECT_NO_FAULTS();
}

}

#pragma once

#include "battle/flow/hub/KindUsage.h"
#include "kit/core/Well512.h"
#include "support/game/battle/SampleBattle.h"

#include <map>
#include <set>
#include <string>
#include <typeindex>

// Plays the program's own stages as a careless player would: on auto play, with a push of the pad now and then and
// picks at random, all drawn from the seed. It declines revivals unless told otherwise. One battle may follow another.
// Who can be hit and stays outside the walls for more than a second is logged as an error; so is a push without an end.
//
//     ShippedBattle battle;
//     const ShippedBattle::Outcome outcome = battle.Play({.stageID = 10102, .seed = 3});
class ShippedBattle : public SampleBattle
{
public:
    static constexpr std::int32_t Sword = 100;
    static constexpr std::int32_t Bow = 1002;

    struct Gear
    {
        std::int32_t grade = 1;
        std::int32_t level = 1;
    };

    struct Match
    {
        std::int32_t stageID = 10101; // of DungeonTable
        std::int32_t heroID = 1;
        std::int32_t weaponID = Sword;
        std::int32_t seed = 7;
        bool usesPad = true;
        bool isTutorial = false;
        bool revivesOnce = false;
        bool picksWithAim = false; // what leads soonest to an evolution
        Tarnwick::EQualityType quality = Tarnwick::EQualityType::High;
        std::int32_t heroLevel = 1;
        Gear weapon = {};
        std::optional<Gear> otherPieces = {}; // all five of them, or none
    };

    struct Outcome
    {
        Tarnwick::CompleteDungeonDesc report;
        std::uint64_t hash = 0; // of every step's actors, objects and dice
        std::int32_t level = 0; // that the hero reached
        double seconds = 0;     // of play time
    };

    ShippedBattle();

    // Begin, steps until the report, and Leave. Throws Error when there is no report, or more than one.
    Outcome Play(const Match& match);
    // For a test that looks at the battle while it runs.
    void Begin(const Match& match);
    void PlayStep();

    // In the order of DungeonTable.
    std::vector<std::int32_t> StageIDs();
    // The monsters, shots, zones, chains and telegraphs that no battle has shown so far, and the kinds of events,
    // functions, passive modules and conditions that have not taken effect in any.
    std::vector<std::string> KindsNeverMet();

private:
    // Seconds that an actor has been in it.
    struct Trouble
    {
        double outsideWalls = 0;
        double pushed = 0;
    };

    void UsePad();
    void Pick();
    void AnswerRevival();
    void HashStep();
    void WatchActors();
    void NoteKinds();

    Match m_match;
    CorvexSDK::Well512 m_dice;   // the player's, not the battle's
    std::int32_t m_padSteps = 0; // until the thumb changes its mind
    int m_answeredOpenings = 0;  // of the pick screen
    std::int32_t m_stepsAloft = 0;
    std::map<const Actor*, Trouble> m_troubles;
    std::uint64_t m_hash = 0;
    std::set<std::int32_t> m_metMonsters;
    std::set<std::type_index> m_metClasses;
    std::set<std::pair<KindUsage::EFamily, std::int64_t>> m_usedKinds;
    engine::Subscription m_usage;
    engine::Subscription m_autoPlay;
};

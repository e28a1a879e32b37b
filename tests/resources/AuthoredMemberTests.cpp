/*
 * Checks the authored content against the classes that read it: that the JSON files name known
 * members, that every number is set somewhere or listed as meant to stay at its default, and that
 * counted rows have no gaps. One walk over the files pairs each with its class and serves the
 * first two tests. For the second, numbers are first registered as unset and then marked when a
 * file or table gives them; what remains is compared with the list of exceptions. The tables are
 * read as CSV, apart from that walk.
 */
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Csv.h"
#include "engine/formats/Json.h"
#include "engine/ui/TextMaterial.h"
#include "gamedesign/actions/ArtActionData.h"
#include "gamedesign/actions/GameDesignActionData.h"
#include "gamedesign/battle/combat/PassiveData.h"
#include "gamedesign/manager/TableNames.h"
#include "gamedesign/tables/GameDesignData.h"
#include "gamedesign/tuning/ActorFigureConstants.h"
#include "gamedesign/tuning/AdjustConstants.h"
#include "gamedesign/tuning/AreaEffectConstants.h"
#include "gamedesign/tuning/CameraConstants.h"
#include "gamedesign/tuning/DamageFontInfoConstants.h"
#include "gamedesign/tuning/EventBilliardsConstants.h"
#include "gamedesign/tuning/EventWaveTriggerConstants.h"
#include "gamedesign/tuning/GameConstants.h"
#include "gamedesign/tuning/HitEffectConstants.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/ItemMoveConstants.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "gamedesign/tuning/PlayerConstants.h"
#include "gamedesign/tuning/PreloadConstants.h"
#include "gamedesign/tuning/ProjectileConstants.h"
#include "gamedesign/tuning/ReactionConstants.h"
#include "gamedesign/tuning/SettingConstants.h"
#include "gamedesign/tuning/SpawnerAreaConstants.h"
#include "gamedesign/tuning/SpeechBubbleConstants.h"
#include "gamedesign/tuning/TimeOfDayConstants.h"
#include "gamedesign/tuning/VibrationConstants.h"
#include "gamedesign/tuning/WallConstants.h"
#include "gamedesign/tuning/WeaponSkillConstants.h"
#include "support/Folders.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <map>
#include <set>
#include <span>
#include <sstream>

// The program skips a member that a record does not have, so a misspelt one would keep its default without a word.

namespace {

using engine::RecordOf;
using engine::RecordType;

const std::filesystem::path Content = ContentFolder();

// Folders whose files all hold one class, or a list of it.
const std::pair<std::string_view, const RecordType*> FolderClasses[] = {
    {"actions/Art", &RecordOf<CorvexSDK::Legacy::Action::Art::ArtActionData>()},
    {"actions/GameDesign", &RecordOf<CorvexSDK::Legacy::Action::GameDesign::GameDesignActionData>()},
    {"passives", &RecordOf<PassiveData>()},
    {"fonts/outlines", &RecordOf<engine::TextMaterial>()},
    {"tuning/Monster", &RecordOf<MonsterConstants>()},
    {"tuning/Player", &RecordOf<PlayerConstants>()},
    {"tuning/Weapon", &RecordOf<WeaponSkillConstants>()},
};

template <class... Types>
std::vector<const RecordType*> RecordsOf()
{
    // Keeps the order of the types, which matters to the search by name: InGameConstants also ends
    // in GameConstants, so it has to be listed before it, and GroupProjectileConstants before
    // ProjectileConstants.
    return {&RecordOf<Types>()...};
}

// The name of a file in the tuning folder itself ends in that of its class; the first that fits counts.
const auto TuningClasses =
    RecordsOf<Script::TuningAsset::ActorFigureConstants, AdjustConstants, AdjustShopConstants, AdjustStageConstants,
              AreaEffectConstants, CameraConstants, DamageFontInfoConstants, EventBilliardsConstants,
              EventWaveTriggerConstants, InGameConstants, GameConstants, HitEffectConstants,
              Script::TuningAsset::ItemMoveConstants, PreloadConstants, GroupProjectileConstants, ProjectileConstants,
              ReactionConstants, SettingConstants, SpawnerAreaConstants, SpeechBubbleConstants, TimeOfDayConstants,
              VibrationConstants, WallConstants>();

// Every file of these classes. A list at its root holds records of the class.
void ForEachAuthoredFile(engine::FunctionRef<void(const std::filesystem::path&, const RecordType&)> visit)
{
    for (const auto& [folder, type] : FolderClasses) {
        // A folder that is missing counts as empty and fails nothing.
        if (!std::filesystem::exists(Content / folder))
            continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Content / folder)) {
            if (entry.is_regular_file())
                visit(entry.path(), *type);
        }
    }
    // Not recursive, unlike the walk above, so the files in tuning/Monster, tuning/Player and
    // tuning/Weapon are not visited a second time.
    for (const auto& entry : std::filesystem::directory_iterator(Content / "tuning")) {
        const std::string name = entry.path().stem().string();
        if (!entry.is_regular_file() || !name.ends_with("Constants"))
            continue;
        const auto type = std::ranges::find_if(TuningClasses, [&](const RecordType* candidate) {
            // Compares with the last part of the class name: Script.TuningAsset.ItemMoveConstants
            // becomes ItemMoveConstants. For a name without a dot, rfind gives npos, and npos + 1
            // wraps to 0, which keeps the whole name.
            return name.ends_with(candidate->Name().substr(candidate->Name().rfind('.') + 1));
        });
        // A file that fits no class is a failure, so a new tuning class has to be added to the
        // list before its file is checked.
        if (type != TuningClasses.end())
            visit(entry.path(), **type);
        else
            ADD_FAILURE() << entry.path() << " is named after none of the classes that this test lists";
    }
}

// Reads each record of the file into a real object of its class and fails for every member that
// the class does not have. The object itself is thrown away; what counts is what the reader
// reports on its way.
void ExpectKnownMembers(const std::filesystem::path& file, const RecordType& type)
{
    engine::JsonReading reading{engine::ETypeHints::On};
    // Reports and lets the reading go on, so one run names all the unknown members of a file that
    // can be read.
    reading.unknownMember = [&](const RecordType& record, std::string_view member) {
        ADD_FAILURE() << file << ": " << record.Name() << " has no member " << member;
    };
    const auto read = [&](engine::JsonValue value) {
        // Raw room for a class known only at run time, aligned for ordinary types. The division
        // rounds down and the 1 makes up for it: with units of 16 bytes, a record of 40 gets 40 /
        // 16 + 1 = 3 units, or 48 bytes.
        std::vector<std::max_align_t> memory(type.Size() / sizeof(std::max_align_t) + 1);
        // The vector knows nothing of the record in it, so Construct has to come before the
        // reading and Destroy after it.
        type.Construct(memory.data());
        // Catches what the reader throws, so Destroy is reached for a broken record too.
        EXPECT_NO_THROW(engine::ReadJson(value.Text(), type, memory.data(), reading)) << file;
        type.Destroy(memory.data());
    };
    const std::string text = engine::ReadTextFile(file);
    // Errors outside the reading of one record, such as in the root, end up here and fail with the
    // file's name; the walk then goes on with the next file.
    try {
        const engine::JsonValue root(text);
        root.IsList() ? root.ForEachElement(read) : read(root);
    } catch (const engine::Error& error) {
        ADD_FAILURE() << file << ": " << error.what();
    }
}

TEST(Content, AuthoredMembersAreAllKnown)
{
    ForEachAuthoredFile(&ExpectKnownMembers);
}

// Decides which members the search for unset numbers covers. Flags, texts and nested records are
// not among these kinds.
bool IsFigure(engine::EValueKind kind)
{
    using enum engine::EValueKind;
    return kind == Int8 || kind == Int16 || kind == Int32 || kind == Int64 || kind == UInt8 || kind == UInt16 ||
           kind == UInt32 || kind == Float || kind == Double;
}

// Which numbers the content gives, by the class that declares them.
class Figures
{
public:
    // Registers the numbers of the class, marks those that this object gives, and then goes down
    // into its values. Called once for every object, so a number counts as given as soon as one
    // object anywhere has it.
    void NoteRecord(engine::JsonValue object, const RecordType& type)
    {
        // Comes first, because the loop below marks entries that exist already and creates none.
        NoteMembers(type);
        object.ForEachMember([&](std::string_view name, engine::JsonValue value) {
            const engine::Member* member = type.Find(name);
            // Unknown members are passed over here; the test of the member names reports them.
            if (member == nullptr)
                return;
            // Entries are named after the class that declares the member, which may be a base. If
            // D inherits x from B, there is no entry D.x, and the walk goes on to B.x.
            for (const RecordType* part = &type; part != nullptr; part = part->Base()) {
                // A written 0 is treated like a missing value. Members that are no numbers have no
                // entry, so they are not found here.
                if (const auto figure = m_isSet.find(std::string(part->Name()) + "." + std::string(name));
                    figure != m_isSet.end() && value.Text() != "0")
                    figure->second = true;
            }
            NoteValue(value, *member->type);
        });
    }

    void NoteTable(const std::filesystem::path& file)
    {
        // The path below the tables folder, without its extension, is the key to the row's class.
        const RecordType& type =
            CorvexSDK::TableNames().RowTypeOf(file.lexically_relative(Content / "tables").replace_extension());
        const std::vector<engine::CsvRow> rows = engine::SplitCsv(engine::ReadTextFile(file));
        // A table with a header and no rows registers nothing, so its columns are not expected in
        // the list of defaults.
        if (rows.size() < 2)
            return;
        for (const engine::Member& column : type.Members()) {
            // Covers the members that have no column in the file as well; these stay unset unless
            // another table of the same class gives them.
            if (IsFigure(column.type->kind))
                m_isSet.try_emplace(std::string(type.Name()) + "." + std::string(column.name), false);
        }
        for (std::size_t column = 0; column < rows[0].size(); ++column) {
            // One row with a value is enough for the whole column. The first row is left out, as
            // it holds the names.
            const bool isSet = std::ranges::any_of(rows.begin() + 1, rows.end(), [column](const engine::CsvRow& row) {
                // A row may be shorter than the header, and its missing cells count as empty.
                return column < row.size() && row[column] != "" && row[column] != "0" && row[column] != "False";
            });
            // Also creates entries for columns that are no numbers. That does no harm, as they are
            // true and NeverSet lists the false ones.
            if (isSet)
                m_isSet[std::string(type.Name()) + "." + engine::CsvMemberName(rows[0][column])] = true;
        }
    }

    std::vector<std::string> NeverSet() const
    {
        std::vector<std::string> names;
        for (const auto& [name, isSet] : m_isSet) {
            if (!isSet)
                names.push_back(name);
        }
        return names;
    }

private:
    // Also those of the records within it, which the text may leave out.
    void NoteMembers(const RecordType& type)
    {
        for (const RecordType* part = &type; part != nullptr; part = part->Base()) {
            for (const engine::Member& member : part->OwnMembers()) {
                // The entry is added if it is new and otherwise left alone, so a number that an
                // earlier file has given is not set back to false.
                if (IsFigure(member.type->kind))
                    m_isSet.try_emplace(std::string(part->Name()) + "." + std::string(member.name), false);
                else if (member.type->kind == engine::EValueKind::Record)
                    NoteMembers(member.type->record());
            }
        }
    }
    // Finds the records inside a value, whatever it is nested in: a list of maps of records is
    // taken apart one level per call. Plain values end here, as NoteRecord has judged them
    // already.
    void NoteValue(engine::JsonValue value, const engine::ValueType& type)
    {
        switch (type.kind) {
        case engine::EValueKind::Record:
        case engine::EValueKind::Owned:
            NoteObject(value, type.record());
            break;
        case engine::EValueKind::List:
            value.ForEachElement([&](engine::JsonValue element) { NoteValue(element, *type.element); });
            break;
        case engine::EValueKind::Map:
            value.ForEachMember(
                [&](std::string_view, engine::JsonValue element) { NoteValue(element, *type.element); });
            break;
        default:
            break;
        }
    }

    // An object is either the record itself or a wrapper that names a derived class and then holds
    // the record. In a wrapper, the numbers are noted for the derived class, whose base classes
    // NoteRecord covers too.
    void NoteObject(engine::JsonValue object, const RecordType& declared)
    {
        const RecordType* concrete = nullptr;
        object.ForEachMember([&](std::string_view name, engine::JsonValue value) {
            // The text still has its quotes, so the first and the last character are cut off:
            // "Abc" has five characters, and the three from index 1 are the name. The name has to
            // stand before the record, because members met without a class are skipped.
            if (name == "__type__")
                concrete = declared.FindConcrete(value.Text().substr(1, value.Text().size() - 2));
            else if (concrete != nullptr)
                NoteRecord(value, *concrete);
        });
        // Without a class name, or with one that is not found, the object is read as the declared
        // class.
        if (concrete == nullptr)
            NoteRecord(object, declared);
    }

    // Keyed by class and member, as in "QuestTable.conditionValue2". False means known but not
    // given so far, and an entry never goes back from true to false.
    std::map<std::string, bool> m_isSet;
};

// Figures that stay at their default in all content, by their class, each group with its reason.
constexpr std::string_view MeantDefaults = R"(
# A level brings health and attack, nothing else
StatusTable: HPRegenTime HPRegenValue attackCount baseAtkSpeed damageIncrease damageReduction defence endurability
    endurabilityRecoveryCooltime endurabilityRecoveryTerm endurabilityRecoveryValue groggyTime knockOutMax
    knockOutRegenDelay maxShield moveActionSpeed moveSpeed skillAtkSpeed
# Comes with equipment, cores and powers alone
DefaultStatusTable: HPRegenTime HPRegenValue addComboDmg baseAtkDmg baseAtkVamp damageReduction dmgIncreaseToBosses
    dmgIncreaseToNors dmgReductionToBosses dmgReductionToNors lvAtkPower lvDefence lvDefenceRate lvMaxHP penetration
    skillDmg skillVamp vamp weaponAtk weaponExpertise addGroggyPoint goldGrowth reroll resurrection stageIdleExp
    stageIdleGold wit
# dmgMin, criticalRate and dodge say it all
DefaultStatusTable: accuracy criticalDefence dodgeReductionRate
# Who was knocked out can be so again at once
DefaultStatusTable: knockOutRegenDelay
# A rate grows with the hero, a sum does not
ComboDamageTable: baseAddComboDmg
# Skills cost time, not energy
MonsterActorTable: deadSkillPoint
PlayerLevelTable: gainEnergy
# Figures stand upon their middle, heroes never turn to who hits them, and all monsters mix
MonsterActorTable: colliderCenter_x colliderCenter_z monsterAreaRadius
PlayerActorTable: colliderCenter_x colliderCenter_z pushRotateSpeed
# What a wave says stands in its step's name
WaveTable: waveDescDuration
# Who is spawned looks at the player already
InGameConstants: ChaseRotateXRange ChaseRotateYRange
# A level-up interrupts no fight
InGameConstants: disableApproachTargetTImeWhenLevelup disableAttackTimeWhenLevelup disableDashAttackTimeWhenLevelup
# That edge of the view is at 0
InGameConstants: ActorIndicatorAppearDistanceBottom ActorIndicatorAppearDistanceLeft HPUIAAppearDistanceBottom
    HPUIAAppearDistanceLeft
# The flash fades to the plain colour
InGameConstants: HitMaxValue InvincibleMaxValue
# Without effect
ActorConstants: AccumulationDuration AccumulationTriggerTargetCount
GameConstants: InGameLightIntensity LevelUpDelayUITime
# Weapons have a table, and rays the actor's size
ActorConstants: EquipWeaponDamage rayCastRadiusRate
# Pushes have one force, and no air stops them
Actor+ReactionStatus: aerialMultiplier decelerationMultiplier gravityMultiplier magnitute pushMultiplier
    spinDecelerationMultiplier spinMultiplier
Hit+KnockOutInfo: downActionSpeed upActionSpeed
Hit+PullInfo: aerialDownFactor aerialForce aerialForceMax aerialForceMin aerialUpFactor customAngle fallAcceleration
    gravity pullFactor pullForceMax pullForceMin
Hit+PushInfo: aerialDownFactor aerialForceMax aerialForceMin aerialUpFactor customAngle pushFactor pushForceMax
    pushForceMin
Hit+SpinInfo: spinFactor spinSpeedMax spinSpeedMin xAxis xAxisMax xAxisMin yAxisMax yAxisMin zAxis zAxisMax zAxisMin
Script.TuningAsset.ItemMoveConstants+ItemMoveData: m_aerialForceMax m_aerialForceMin m_pushForceMin
# A hit in the air is one like others, a follow-up whole
Hit: duringKnockHitStopDuration duringKnockHitStopTimeScale
SkillComboData: comboSkillStartOffset
# A skill is used once, with the force and speed of its owner
MonsterAI+ChargeSkillBase: factor reflectFactor
MonsterAI+SkillData: actionSpeed baseDamage baseValue
MonsterAI+SkillGroup: probability
MonsterAI+SkillUseInfo: numberOfUse
PlayerAI+SkillData: actionSpeed baseDamage maxSkillPoint
# An event happens once, straight ahead and at its place
CameraEffectData: scale
CorvexSDK.Legacy.Action.Art.ArtEventData: sortIndex
CorvexSDK.Legacy.Action.Art.CameraEventData: directionOffset inFollowSpeed outFollowSpeed
CorvexSDK.Legacy.Action.Art.EffectEventData: duration
CorvexSDK.Legacy.Action.Art.SoundEventData: duration repeatCount
CorvexSDK.Legacy.Action.GameDesign.AttackEventData: repeatCount tick
CorvexSDK.Legacy.Action.GameDesign.CollisionInfo: rotationAngle
CorvexSDK.Legacy.Action.GameDesign.EnableAttackEventData: nextAttackStartOffset
CorvexSDK.Legacy.Action.GameDesign.GameDesignEventData: sortIndex
CorvexSDK.Legacy.Action.GameDesign.GroupProjectileEventData: rotationNoiseRange
CorvexSDK.Legacy.Action.GameDesign.IndicatorEventData: rotationAngle
CorvexSDK.Legacy.Action.GameDesign.TeleportEventData: rotationAngle
# Shots fly straight and evenly, and do all they do once
AntiProjectileAreaEffectData+ReflectEffectData: reflectAccelerationScale reflectFactorScale reflectYAngleNoise
AreaEffectCollision: rotationAngle
HomingProjectileData+SectionHomingData: acceleration homingAngle homingDelay homingRange moveFactor rangeMax rangeMin
    rotateSpeed speed
HomingProjectileData: acceleration moveFactor
HowitzerProjectileData: speed startDelay
NormalProjectileData: flyAcceleration flyDelay flyFactor
PhysicsProjectileData: aerialDownFactor aerialForceMax aerialForceMin aerialUpFactor pushDecceleration pushFactor
    pushForce pushForceMax pushForceMin
ProjectileData+ChainDispatchOptionData: minRange
ProjectileData+ExplosionOptionData+SubOption: damage decreaseRange hitCount
ProjectileData+ExplosionOptionData: castingTime
ProjectileData+ProjectileOptionData: delay repeatCount repeatSpan
ProjectileData+TargetRule: rotationXAngle rotationYAngle
ProjectileData: rotationXAngle
SizeChangeData: effectArrivalRadius effectStartRadius
# Powers begin at once, and work each time and on whom they name
PassiveData+CheckAttack: attackCount hitUpCount
PassiveData+CheckHeal: healCount value
PassiveData+CheckReactionAttack: attackCount
PassiveData+CheckReactionHit: hitCount
PassiveData+CheckSkill: checkDelay skillCount
PassiveData+CheckSkillFinish: checkDelay skillCount
PassiveData+ConditionBase: activeCount
PassiveData+Satisfied: maxCount range
PassiveData+StrikeCondition: checkHPRate
PassiveData: casterDistanceValue overTimeActiveCount overTimeTick stackCount
# As long as the power lasts, by its value
SubTypeModuleData+AddInGameItemDropData: gold
SubTypeModuleData+DealOverTimeData: activeCount valueMultiplier
SubTypeModuleData+HealOverTimeData: activeCount
# One pick; whoever is called falls at once; all skills
FunctionData+PowerUp: additionalOpenCount
FunctionData+SkillCooltimeReduction: randomCount rate
FunctionData+SpawnMonster: baseLevel
# No turn or offset
GridPointGroupInfo: gridPointOffset
engine.CurveKey: inTangent
engine.Quaternion: x z
# The program's own measure
HitEffectConstants: maxHitEffectCount
PreloadConstants+CommonPreloadData: PreloadCount
# Each stage is played with what one has
DungeonTable: overrideEquipItemGrade overrideEquipItemLevel overrideOutGameHeroLevel validationCandyMultiplier
# Heroes bring two powers
PlayerStatusLevelTable: module3ID module3Lv module4ID module4Lv
# Pieces buy heroes; nothing leads to a certain product
PlayerActorTable: buyRecoverRewardID unlockShortCutExValue
# Further forms of prices, rewards and aims
BossChallengeRewardRuleTable: rateGroggyPerCount rateMaxHitPerCount
BossChallengeTierTable: tierUp_Special_EndRank tierUp_Special_StartRank tierUp_Special_Tier
ConsumeTable: value_2 value_3
CurrencyTable: resetCurrencyID resetRate
EventBilliardsTable: nomalPointRewardID normalRewardRoutineCount pointID
EventDungeonModeRewardRuleTable: countPerHP1Percent
EventLuckyDrawTable: firstTimeRewardID
QuestTable: conditionValue2 conditionValue3
RouletteSlotTable: rewardLimit
RouletteTable: consumeID pointID
ShopProductTable: selectSlot1RewardID selectSlot2RewardID selectSlot3RewardID
TutorialTable: speechBubbleTime
# Marbles roll freely; each boss has his own place
EventBilliardsConstants: BulletDrag BulletFriction
Script.TuningAsset.ActorFigureConstants: monsterID
)";

// Turns the list above into names of the form that Figures uses. "ComboDamageTable:
// baseAddComboDmg" becomes "ComboDamageTable.baseAddComboDmg".
std::vector<std::string> ReadMeantDefaults()
{
    std::vector<std::string> figures;
    std::istringstream lines{std::string(MeantDefaults)};
    // Lives outside the loop, so an indented line goes on with the class of the line before it,
    // even across a line with a reason.
    std::string type;
    for (std::string line; std::getline(lines, line);) {
        // Holds for the first character of the line alone; a mark after spaces would be read as a
        // name.
        if (line.starts_with('#'))
            continue;
        std::istringstream words(line);
        for (std::string word; words >> word;) {
            // Just the colon at the end makes a word a class. Dots and plus signs stay in its
            // name, as in "Hit+PullInfo:".
            if (word.ends_with(':'))
                type = word.substr(0, word.size() - 1);
            else
                figures.push_back(type + "." + word);
        }
    }
    return figures;
}

// Collects from the authored files and from the tables, and compares once both are done, since a
// class may have its numbers spread over many files.
TEST(Content, FiguresThatNoFileSetsAreMeant)
{
    Figures figures;
    ForEachAuthoredFile([&](const std::filesystem::path& file, const RecordType& type) {
        const std::string text = engine::ReadTextFile(file);
        const engine::JsonValue root(text);
        const auto note = [&](engine::JsonValue value) { figures.NoteRecord(value, type); };
        root.IsList() ? root.ForEachElement(note) : note(root);
    });
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Content / "tables")) {
        if (entry.is_regular_file())
            figures.NoteTable(entry.path());
    }

    // The order is free, but the match is exact both ways. An unset number missing from the list
    // fails, and so does a listed one that some file now gives, that no longer exists, or that is
    // listed twice.
    EXPECT_THAT(figures.NeverSet(), testing::UnorderedElementsAreArray(ReadMeantDefaults()))
        << "A rule whose figure nobody gives does nothing. Give it, or say here why not; what is given can go from "
           "here.";
}

// The rows of one ID that count levels, steps and the like are all there.
TEST(Content, LevelsAndStepsHaveNoGaps)
{
    // The header of a column has to be exactly one of these for its numbers to be checked.
    const std::set<std::string_view> counters{"level", "step", "waveStep", "tier", "grade", "round"};
    int sequences = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Content / "tables")) {
        if (!entry.is_regular_file())
            continue;
        const std::vector<engine::CsvRow> rows = engine::SplitCsv(engine::ReadTextFile(entry.path()));
        // Starts at 1, because column 0 holds the ID by which the rows are grouped.
        for (std::size_t column = 1; column < rows[0].size(); ++column) {
            if (!counters.contains(rows[0][column]))
                continue;
            // A set for each ID, so a number that occurs in several rows counts once and the order
            // of the rows does not matter.
            std::map<std::string, std::set<std::int32_t>> numbers;
            for (const engine::CsvRow& row : std::span(rows).subspan(1)) {
                // Empty cells add nothing, and an ID without a number gets no set; each set below
                // therefore has a first and a last element.
                if (column < row.size() && !row[column].empty())
                    numbers[row[0]].insert(std::stoi(row[column]));
            }
            for (const auto& [id, sequence] : numbers) {
                ++sequences;
                // Distinct numbers without a gap are as many as last - first + 1. The numbers 3,
                // 4, 5 give 5 - 3 + 1 = 3 and pass, so a sequence need not begin at 1; 1, 2, 4
                // give 4 for three numbers and fail.
                EXPECT_EQ(*sequence.rbegin() - *sequence.begin() + 1, std::ssize(sequence))
                    << entry.path() << " leaves out a " << rows[0][column] << " of " << id;
            }
        }
    }
    // Keeps the test from passing with next to nothing checked, for instance if the columns had
    // other names.
    EXPECT_GT(sequences, 100);
}

}

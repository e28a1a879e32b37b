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
#include <regex>
#include <set>
#include <span>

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
        if (!std::filesystem::exists(Content / folder))
            continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Content / folder)) {
            if (entry.is_regular_file())
                visit(entry.path(), *type);
        }
    }
    for (const auto& entry : std::filesystem::directory_iterator(Content / "tuning")) {
        const std::string name = entry.path().stem().string();
        if (!entry.is_regular_file() || !name.ends_with("Constants"))
            continue;
        const auto type = std::ranges::find_if(TuningClasses, [&](const RecordType* candidate) {
            return name.ends_with(candidate->Name().substr(candidate->Name().rfind('.') + 1));
        });
        if (type != TuningClasses.end())
            visit(entry.path(), **type);
        else
            ADD_FAILURE() << entry.path() << " is named after none of the classes that this test lists";
    }
}

void ExpectKnownMembers(const std::filesystem::path& file, const RecordType& type)
{
    engine::JsonReading reading{engine::ETypeHints::On};
    reading.unknownMember = [&](const RecordType& record, std::string_view member) {
        ADD_FAILURE() << file << ": " << record.Name() << " has no member " << member;
    };
    const auto read = [&](engine::JsonValue value) {
        std::vector<std::max_align_t> memory(type.Size() / sizeof(std::max_align_t) + 1);
        type.Construct(memory.data());
        EXPECT_NO_THROW(engine::ReadJson(value.Text(), type, memory.data(), reading)) << file;
        type.Destroy(memory.data());
    };
    const std::string text = engine::ReadTextFile(file);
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
    void NoteRecord(engine::JsonValue object, const RecordType& type)
    {
        NoteMembers(type);
        object.ForEachMember([&](std::string_view name, engine::JsonValue value) {
            const engine::Member* member = type.Find(name);
            if (member == nullptr)
                return;
            for (const RecordType* part = &type; part != nullptr; part = part->Base()) {
                if (const auto figure = m_isSet.find(std::string(part->Name()) + "." + std::string(name));
                    figure != m_isSet.end() && value.Text() != "0")
                    figure->second = true;
            }
            NoteValue(value, *member->type);
        });
    }

    void NoteTable(const std::filesystem::path& file)
    {
        const RecordType& type =
            CorvexSDK::TableNames().RowTypeOf(file.lexically_relative(Content / "tables").replace_extension());
        const std::vector<engine::CsvRow> rows = engine::SplitCsv(engine::ReadTextFile(file));
        if (rows.size() < 2)
            return;
        for (const engine::Member& column : type.Members()) {
            if (IsFigure(column.type->kind))
                m_isSet.try_emplace(std::string(type.Name()) + "." + std::string(column.name), false);
        }
        for (std::size_t column = 0; column < rows[0].size(); ++column) {
            const bool isSet = std::ranges::any_of(rows.begin() + 1, rows.end(), [column](const engine::CsvRow& row) {
                return column < row.size() && row[column] != "" && row[column] != "0" && row[column] != "False";
            });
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
                if (IsFigure(member.type->kind))
                    m_isSet.try_emplace(std::string(part->Name()) + "." + std::string(member.name), false);
                else if (member.type->kind == engine::EValueKind::Record)
                    NoteMembers(member.type->record());
            }
        }
    }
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

    void NoteObject(engine::JsonValue object, const RecordType& declared)
    {
        const RecordType* concrete = nullptr;
        object.ForEachMember([&](std::string_view name, engine::JsonValue value) {
            if (name == "__type__")
                concrete = declared.FindConcrete(value.Text().substr(1, value.Text().size() - 2));
            else if (concrete != nullptr)
                NoteRecord(value, *concrete);
        });
        if (concrete == nullptr)
            NoteRecord(object, declared);
    }

    std::map<std::string, bool> m_isSet;
};

// Figures that stay at their default in all content, each group with its reason.
const std::pair<std::string_view, std::string_view> MeantDefaults[] = {
    // Battles
    {R"(StatusTable\..*)", "a level brings health and attack, nothing else"},
    {R"(DefaultStatusTable\.(lv\w+|\w+Dmg|\w*[vV]amp|dmg\w+|HPRegen\w+|penetration|damageReduction|weapon\w+))",
     "comes with equipment, cores and powers alone"},
    {R"(DefaultStatusTable\.(addGroggyPoint|wit|reroll|resurrection|goldGrowth|stageIdle\w+))", "so do these"},
    {R"(DefaultStatusTable\.(accuracy|criticalDefence|dodgeReductionRate))",
     "dmgMin, criticalRate and dodge say it all"},
    {R"(DefaultStatusTable\.knockOutRegenDelay)", "who was knocked out can be so again at once"},
    {R"(ComboDamageTable\.baseAddComboDmg)", "a rate grows with the hero, a sum does not"},
    {R"(PlayerLevelTable\.gainEnergy|MonsterActorTable\.deadSkillPoint)", "skills cost time, not energy"},
    {R"(\w+ActorTable\.(colliderCenter_[xz]|pushRotateSpeed|monsterAreaRadius))",
     "figures stand upon their middle, heroes never turn to who hits them, and all monsters mix"},
    {R"(WaveTable\.waveDescDuration)", "what a wave says stands in its step's name"},
    {R"(InGameConstants\.ChaseRotate\w+)", "who is spawned looks at the player already"},
    {R"(InGameConstants\.disable\w+Levelup)", "a level-up interrupts no fight"},
    {R"(InGameConstants\.\w+(Bottom|Left))", "that edge of the view is at 0"},
    {R"(InGameConstants\.(Hit|Invincible)MaxValue)", "the flash fades to the plain colour"},
    {R"(GameConstants\.(InGameLightIntensity|LevelUpDelayUITime)|ActorConstants\.Accumulation\w+)", "without effect"},
    {R"(ActorConstants\.(EquipWeaponDamage|rayCastRadiusRate))", "weapons have a table, and rays the actor's size"},
    {R"(Actor\+ReactionStatus\.\w+|Hit\+\w+\.\w+|.*ItemMoveData\.\w+)", "pushes have one force, and no air stops them"},
    {R"(Hit\.duringKnock\w+|SkillComboData\.comboSkillStartOffset)",
     "a hit in the air is one like others, a follow-up whole"},
    {R"((MonsterAI\+|PlayerAI\+)\w+\.(action|base|factor|reflectFactor|maxSkillPoint|probability|numberOfUse)\w*)",
     "a skill is used once, with the force and speed of its owner"},
    {R"(CorvexSDK\..*|CameraEffectData\.scale)", "an event happens once, straight ahead and at its place"},
    {R"(\w*Projectile\w*(\+\w+)*\.\w+|SizeChangeData\.\w+|AreaEffectCollision\.\w+|AntiProjectile.*)",
     "shots fly straight and evenly, and do all they do once"},
    {R"(PassiveData(\+\w+)?\.(active|overTime|stack|caster|max|range|check|\w*[cC]ount|value)\w*)",
     "powers begin at once, and work each time and on whom they name"},
    {R"(SubTypeModuleData\+\w+\.(activeCount|gold|valueMultiplier))", "as long as the power lasts, by its value"},
    {R"(FunctionData\+\w+\.(additionalOpenCount|baseLevel|randomCount|rate))",
     "one pick, the stage's level, all skills"},
    {R"(engine\..*|GridPointGroupInfo\.gridPointOffset)", "no turn or offset"},
    {R"(HitEffectConstants\.maxHitEffectCount|PreloadConstants.*\.PreloadCount)", "the program's own measure"},
    // The lobby
    {R"(DungeonTable\.(override\w+|validationCandyMultiplier))", "each stage is played with what one has"},
    {R"(PlayerStatusLevelTable\.module[34]\w+)", "heroes bring two powers"},
    {R"((PlayerActor|NoticeEvent)Table\.\w+)", "pieces buy heroes; nothing leads to a certain product"},
    {R"((Event|BossChallenge|BattlePass|Quest|Roulette|Shop|Consume|Currency|Tutorial)\w*Table\.\w+)",
     "further forms of prices, rewards and aims"},
    {R"(EventBilliardsConstants\.\w+|.*ActorFigureConstants\.monsterID)",
     "marbles roll freely; each boss has his own place"},
};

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

    std::vector<std::string> names = figures.NeverSet();
    for (const auto& [pattern, reason] : MeantDefaults) {
        const std::regex form{std::string(pattern)};
        EXPECT_GT(std::erase_if(names, [&](const std::string& name) { return std::regex_match(name, form); }), 0u)
            << pattern << " can go: content sets it all";
    }
    EXPECT_THAT(names, testing::IsEmpty())
        << "A rule whose figure nobody gives does nothing. Give it, or say here why not.";
}

// The rows of one ID that count levels, steps and the like are all there.
TEST(Content, LevelsAndStepsHaveNoGaps)
{
    const std::set<std::string_view> counters{"level", "step", "waveStep", "tier", "grade", "round"};
    int sequences = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Content / "tables")) {
        if (!entry.is_regular_file())
            continue;
        const std::vector<engine::CsvRow> rows = engine::SplitCsv(engine::ReadTextFile(entry.path()));
        for (std::size_t column = 1; column < rows[0].size(); ++column) {
            if (!counters.contains(rows[0][column]))
                continue;
            std::map<std::string, std::set<std::int32_t>> numbers;
            for (const engine::CsvRow& row : std::span(rows).subspan(1)) {
                if (column < row.size() && !row[column].empty())
                    numbers[row[0]].insert(std::stoi(row[column]));
            }
            for (const auto& [id, sequence] : numbers) {
                ++sequences;
                EXPECT_EQ(*sequence.rbegin() - *sequence.begin() + 1, std::ssize(sequence))
                    << entry.path() << " leaves out a " << rows[0][column] << " of " << id;
            }
        }
    }
    EXPECT_GT(sequences, 100);
}

}

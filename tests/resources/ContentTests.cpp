/*
 * Checks the shipped content for gaps that the game would not report by itself: translations
 * against English, text keys named by code and tables, sprites, prices and rewards, equipment,
 * powers, shots, the order of events and layer numbers. Some tests read the files directly, while
 * those on prices, rewards and equipment first write tables into the game's resources and assemble
 * them, then ask the static finders and the lookup that Assemble returns. Prices and goods are
 * both turned into minutes of play so that unlike items can be compared. Several scans end by
 * demanding a minimum number of finds, so that a pattern that no longer matches cannot pass
 * unnoticed.
 */
#include "engine/Files.h"
#include "engine/formats/Csv.h"
#include "engine/formats/Json.h"
#include "engine/physics/Layers.h"
#include "gamedesign/actions/ArtActionData.h"
#include "gamedesign/actions/GameDesignActionData.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ModuleRandomTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "gamedesign/tuning/ProjectileConstants.h"
#include "kit/util/ELayer.h"
#include "resources/items/ItemInfo.h"
#include "resources/lookups/IUtilFunction.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"
#include "support/game/GameScreen.h"
#include "user/convert/EnumConvert.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <map>
#include <regex>
#include <set>
#include <sstream>

namespace {

using PhrasesByKey = std::map<std::string, std::string>;

// All files of a language, by their names.
std::map<std::string, PhrasesByKey> TextsIn(std::string_view language)
{
    std::map<std::string, PhrasesByKey> files;
    for (const auto& file : std::filesystem::directory_iterator(ContentFolder() / "texts" / language)) {
        if (file.path().extension() != ".json")
            continue;
        // The name without its extension is the key, so the same file can be looked up in another
        // language.
        files[file.path().stem()] = engine::ReadJson<PhrasesByKey>(engine::ReadTextFile(file));
    }
    return files;
}

std::set<std::string> GameTextKeys()
{
    std::set<std::string> keys;
    for (const auto& [file, phrases] : TextsIn("English")) {
        // A table cell that names a key found only in these two files therefore counts as missing.
        // The test of keys named in code does accept them.
        if (file == "PreGame" || file == "TestService")
            continue;
        for (const auto& [key, text] : phrases)
            keys.insert(key);
    }
    return keys;
}

// Each language breaks its lines where it likes.
std::multiset<std::string> PlaceholdersAndTags(const std::string& text)
{
    // Finds placeholders, a brace followed by a digit as in {0} or {0:N0}, and tags other than
    // <br>. As a multiset the result ignores order but not number: "{0} of {1}" agrees with "{1}:
    // {0}", while a text that uses {0} twice does not agree with one that uses it once. The
    // pattern is static because building a regex is slow and this runs for each phrase.
    static const std::regex form(R"(\{\d[^}]*\}|<(?!br>)[^>]+>)");
    return {std::sregex_token_iterator(text.begin(), text.end(), form), std::sregex_token_iterator()};
}

TEST(Content, EveryLanguageSaysAllThatEnglishSays)
{
    const auto english = TextsIn("English");
    for (const char* language : {"Chinese1", "Chinese2", "Hindi", "Japanese", "Korean", "Spanish"}) {
        // A copy that may be changed, since the loop takes out each phrase it has matched.
        auto texts = TextsIn(language);
        for (const auto& [file, phrases] : english) {
            // These two files may be absent in a translation, but one that is there is checked in
            // full.
            if ((file == "Cheat" || file == "TestService") && !texts.contains(file))
                continue; // English serves
            for (const auto& [key, text] : phrases) {
                // Extracting removes the phrase, so whatever remains after the loop is unknown to
                // English. For a missing file the index creates an empty map, and each of its
                // English keys is then reported as lacking.
                const auto translation = texts[file].extract(key);
                // An empty text must be empty in both languages; a translation of nothing fails as
                // much as a missing one.
                if (!translation || translation.mapped().empty() != text.empty())
                    ADD_FAILURE() << language << " lacks " << key << " in " << file;
                else
                    EXPECT_EQ(PlaceholdersAndTags(translation.mapped()), PlaceholdersAndTags(text))
                        << language << ", " << file << ": " << key;
            }
            EXPECT_THAT(texts[file], testing::IsEmpty()) << language << ", " << file << ": English lacks these";
        }
    }
}

TEST(Content, EveryTextThatTheCodeNamesIsThere)
{
    // Unlike GameTextKeys this takes in every English file, since code may also name texts from
    // outside the game proper.
    std::set<std::string> keys;
    for (const auto& [file, phrases] : TextsIn("English")) {
        for (const auto& [key, text] : phrases)
            keys.insert(key);
    }
    // Must match the whole literal, for example [Shop_Buy_TEXT]; other bracketed strings in the
    // code are skipped.
    const std::regex keyForm(R"(\[\w+_(TEXT|NAME|DESC)\])");
    int named = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder() / "../src")) {
        // A folder yields an empty string, so the inner loop ends at once.
        const std::string code = entry.is_regular_file() ? engine::ReadTextFile(entry.path()) : "";
        for (std::size_t quote = code.find("\"["); quote != std::string::npos; quote = code.find("\"[", quote + 1)) {
            // Cuts out what stands between the quotation marks. With the opening one at 10 and the
            // closing one at 19, it takes 19 - 10 - 1 = 8 characters from position 11. Without a
            // closing one the length is huge and substr stops at the end of the file.
            const std::string text = code.substr(quote + 1, code.find('"', quote + 1) - quote - 1);
            if (!std::regex_match(text, keyForm))
                continue;
            ++named;
            EXPECT_TRUE(keys.contains(text)) << entry.path().filename() << ": " << text;
        }
    }
    EXPECT_GT(named, 100);
}

// Each line of an atlas's source is a sprite: its name, then what is drawn.
TEST(Content, NoTwoGoodsLookAlike)
{
    // The first group is the sprite's name, the second everything after it up to the last closing
    // brace of the line. Lines of another form are passed over.
    const std::regex sprite(R"re(\{"name": "(\w+)", (.*)\},?)re");
    std::map<std::string, std::string> names;
    for (const char* atlas : {"OnGameCurrencyIcon", "OnGameStackItemIcon"}) {
        std::istringstream lines(engine::ReadTextFile(ContentFolder() / "atlases" / (std::string(atlas) + ".json")));
        for (std::string line; std::getline(lines, line);) {
            if (std::smatch match; std::regex_search(line, match, sprite)) {
                // The map is keyed by the drawing, with the name as its value. On a repeat,
                // emplace keeps the old entry and returns it, so the message can name both
                // sprites. One map serves both atlases, which catches a likeness across them.
                const auto [other, isNew] = names.emplace(match[2], match[1]);
                EXPECT_TRUE(isNew) << match[1] << " looks like " << other->second;
            }
        }
    }
    EXPECT_GT(names.size(), 30);
}

// What the item is worth in minutes of play, as docs/content.md has it; 0 for a kind without a rate.
double MinutesOf(const ItemReference& item)
{
    using enum Tarnwick::EItemType;
    // Minutes for a single unit, multiplied by the count below: 30 of currency 1 come to 10
    // minutes, two of ticket 3001 to 30. A rate applies only if both kind and ID agree.
    constexpr struct
    {
        Tarnwick::EItemType kind;
        std::int32_t id;
        double minutes;
    } Rates[] = {{Currency, 1, 1.0 / 3},   {Currency, 2, 0.001},  {Currency, 3, 0.05},   {Currency, 5, 0.04},
                 {Currency, 11, 1.0 / 30}, {Currency, 12, 0.1},   {Material, 2001, 0.5}, {Material, 2002, 0.5},
                 {Material, 2003, 4},      {Material, 2004, 0.5}, {Ticket, 3001, 15}};
    for (const auto& rate : Rates) {
        if (rate.kind == item.itemType && rate.id == item.value_1)
            return rate.minutes * item.count;
    }
    return 0;
}

void ExpectFairPrice(const ShopProductTable& product)
{
    double price = 0;
    double goods = 0;
    // Other kinds of cost leave the price at 0, which skips the comparison at the end.
    if (product.costType == Tarnwick::EShopCostType::ConsumeID) {
        for (const ConsumeTable* part : ConsumeTable::FindGroup(product.costValue))
            price += MinutesOf(*part);
    }
    // Adds up everything in the reward's groups at full count, without regard to chance. That
    // holds because the test below demands that a product give all it shows.
    for (const RewardTable* reward : RewardTable::FindGroup(product.rewardID)) {
        for (const RewardGroupTable* item : RewardGroupTable::FindGroup(reward->rewardGroupID))
            goods += MinutesOf(*item);
    }
    // Both sides need a rated item, or there is nothing to compare. A price worth 100 minutes must
    // buy more than 75 and less than 350. Items without a rate add nothing to the sums.
    if (price > 0 && goods > 0)
        EXPECT_TRUE(goods > 0.75 * price && goods < 3.5 * price)
            << "product " << product.ID << " sells " << goods << " minutes of play for " << price;
}

// The tables that the game is given fit each other and its texts.
TEST(Content, PricesRewardsAndTextsExist)
{
    const ManualClock clock;
    GameResources resources;
    const std::set<std::string> textKeys = GameTextKeys();
    const std::filesystem::path tables = ContentFolder() / "tables";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(tables)) {
        if (!entry.is_regular_file())
            continue;
        // Works on the raw cells, so it covers every file in the folder whether or not a lookup
        // uses it. An opening bracket together with an underscore marks a cell as a text key.
        for (const engine::CsvRow& row : engine::SplitCsv(engine::ReadTextFile(entry.path()))) {
            for (const std::string& cell : row) {
                if (cell.starts_with('[') && cell.find('_') != std::string::npos)
                    EXPECT_TRUE(textKeys.contains(cell)) << entry.path() << ": " << cell;
            }
        }
    }
    resources.WriteShippedTables();
    const Tarnwick::IUtilFunction& look = resources.Assemble();
    std::vector<std::shared_ptr<Tarnwick::ItemInfo>> items;
    // Rows of a group share their ID, so one lookup through the first row covers the group.
    for (const auto group : ConsumeTable::FindGroupAll())
        EXPECT_TRUE(look.TryBuildConsumeItemInfoList(group.front()->ID, items)) << "price " << group.front()->ID;
    for (const auto group : RewardTable::FindGroupAll())
        EXPECT_TRUE(look.TryBuildRewardItemInfoList(group.front()->ID, items)) << "reward " << group.front()->ID;
    for (const ShopProductTable* product : ShopProductTable::FindAll()) {
        for (const RewardTable* reward : RewardTable::FindGroup(product->rewardID)) {
            // A group of several items with checkDuplication set counts as giving 0 and so always
            // fails. Otherwise count_Prob must equal the number of items: three items need 3.
            // Exact comparison of floats is fine here, as small whole numbers have no rounding.
            const auto shown = static_cast<float>(RewardGroupTable::FindGroup(reward->rewardGroupID).size());
            const float given = shown > 1 && reward->checkDuplication ? 0 : reward->count_Prob;
            EXPECT_EQ(given, shown) << "product " << product->ID << " does not give all that it shows";
        }
    }
    for (const ShopTable* offer : ShopTable::FindAll()) {
        if (offer->shopType == Tarnwick::EShopType::BattlePass) // it opens further rewards
            continue;
        for (const std::int32_t product : offer->groupShopProductID)
            ExpectFairPrice(*ShopProductTable::Find(product));
    }
    // Products that a shop draws at random are held to the same prices as the fixed offers.
    for (const auto stall : ShopRandomProductTable::FindGroupAll()) {
        for (const ShopRandomProductTable* drawn : stall)
            ExpectFairPrice(*ShopProductTable::Find(drawn->shopProductID));
    }
    // Also catches faults noted along the way by lookups that still returned true.
    EXPECT_NO_FAULTS();
}

// The tables of equipment, and of all that gives a hero powers.
class StrengthTables : public testing::Test
{
protected:
    StrengthTables()
    {
        // Only what the two tests below ask for is written, and all of it before Assemble. A test
        // that needs a further table must add it here. The names include the subfolder, as they
        // serve both for reading and for writing.
        for (const std::string name :
             {"CoreLevelTable", "GuildLevelTable", "ItemEquipGradeTable", "ItemEquipLevelTable",
              "ItemTable/ItemEquipTable", "ModuleRandomTable", "PlayerStatusLevelTable/PlayerStatusLevels"})
            resources.WriteTable(name, engine::ReadTextFile(ContentFolder() / "tables" / (name + ".csv")));
        look = &resources.Assemble();
    }

    // The piece must exist, as its row is read without a check.
    static Tarnwick::EEquipFilter SlotOf(std::int32_t pieceID)
    {
        return Tarnwick::EnumConvert::Equip2EquipFilter(ItemEquipTable::Find(pieceID)->equipType);
    }

    const ManualClock clock;
    GameResources resources;
    // Set by the constructor to what Assemble returned, so it must not outlive the resources
    // beside it.
    const Tarnwick::IUtilFunction* look = nullptr;
};

// "Wear the best" goes by grades, and shall make nobody weaker.
TEST_F(StrengthTables, ABetterFindIsBetterAtOnce)
{
    int compared = 0;
    for (const ItemEquipTable* found : ItemEquipTable::FindAll()) {
        for (const auto grades : ItemEquipGradeTable::FindGroupAll()) {
            for (const ItemEquipGradeTable* worn : grades) {
                const ItemEquipGradeTable* better = nullptr;
                // Only pieces for the same slot compete, and only the found piece's grade just
                // above the worn one matters. The slots are compared first; the lookup fills
                // better when it succeeds, and a piece without that grade is skipped.
                if (SlotOf(found->ID) != SlotOf(worn->ID) ||
                    !look->TryFindEquipGradeTable(found->ID, worn->grade + 1, better))
                    continue;
                ++compared;
                // The new piece counts at level 1 and the worn one at its highest level, the
                // hardest case for the newcomer. Attack and health are added into one figure, so a
                // loss in one may be made up by the other: +30 and -20 leave 10 and pass.
                std::int32_t gain = 0;
                for (const auto type : {Tarnwick::EActorStatusType::AtkPower, Tarnwick::EActorStatusType::MaxHP})
                    gain += look->CalculateStatusValue(type, found->ID, better->grade, 1).second -
                            look->CalculateStatusValue(type, worn->ID, worn->grade, worn->equipLevelLimit).second;
                EXPECT_GT(gain, 0) << found->ID << " of grade " << better->grade << " in place of " << worn->ID;
            }
        }
    }
    EXPECT_GT(compared, 20);
}

// A hero has each power once: a second copy, or one more to pick, would add nothing.
TEST_F(StrengthTables, EachGiverHasPowersOfItsOwn)
{
    // The names are sets, so a giver that appears many times counts once. How a name is formed
    // thus decides what may share a power: two levels under one core ID may, a core and a pick may
    // not.
    std::map<std::int32_t, std::set<std::string>> givers; // by power
    for (const auto levels : CoreLevelTable::FindGroupAll()) {
        for (const CoreLevelTable* level : levels)
            givers[level->moduleID].insert("core " + std::to_string(level->ID));
    }
    for (const GuildLevelTable* level : GuildLevelTable::FindAll())
        givers[level->playerModuleID].insert("guild level " + std::to_string(level->ID));
    for (const auto grades : ItemEquipGradeTable::FindGroupAll()) {
        for (const ItemEquipGradeTable* grade : grades) {
            // Named by slot, not by piece, so different pieces for the same slot may carry the
            // same power.
            for (const auto& power : grade->modules)
                givers[power.ID].insert("equipment " + std::to_string(static_cast<int>(SlotOf(grade->ID))));
        }
    }
    for (const auto levels : PlayerStatusLevelTable::FindGroupAll()) {
        // Reads the powers from the first row of each group only. All heroes go by one name, so
        // they may share powers with each other.
        for (const std::int32_t power : levels.front()->moduleIDs())
            givers[power].insert("a hero");
    }
    for (const auto pool : ModuleRandomTable::FindGroupAll()) {
        for (const ModuleRandomTable* offer : pool)
            givers[offer->moduleID].insert("a pick");
    }
    givers.erase(0); // none
    // A power listed under "core 3" and "a pick" has two givers and fails.
    for (const auto& [power, names] : givers)
        EXPECT_THAT(names, testing::SizeIs(1)) << power;
}

// For files as they are written by hand: beyond type hints it accepts their short forms.
template <class Data>
Data ReadAuthored(const std::filesystem::path& file)
{
    Data data;
    engine::ReadJson(engine::ReadTextFile(file), engine::ValueTypeOf<Data>(), &data,
                     {.hints = engine::ETypeHints::On, .takesShortForms = true});
    return data;
}

// One that touches nobody does so only where it explodes.
void ExpectToHurtIfItShall(const ProjectileData& shot, const ReactionInfo& reaction, std::string_view name)
{
    const auto explodes = [](const auto& option) {
        return dynamic_cast<const ProjectileData::ExplosionOptionData*>(option.get()) != nullptr;
    };
    // Passes if the reaction deals no damage, or if the shot strikes actors itself, is a
    // howitzer's, or has an explosion among its options. A new kind of shot that hurts in another
    // way must be added here.
    EXPECT_TRUE(!reaction.dealDamage.IsEnabled || shot.useActorImpact ||
                dynamic_cast<const HowitzerProjectileData*>(&shot) != nullptr ||
                std::ranges::any_of(shot.ProjectileOptions, explodes))
        << name << " has a shot that shall hurt but strikes nobody";
}

TEST(Content, ShotsThatShallHurtStrikeSomebody)
{
    using namespace CorvexSDK::Legacy::Action::GameDesign;
    for (const auto& entry : std::filesystem::directory_iterator(ContentFolder() / "actions/GameDesign")) {
        for (const GameDesignActionData& action : ReadAuthored<std::vector<GameDesignActionData>>(entry.path())) {
            for (const auto& event : action.eventDataArray) {
                // Events of other kinds give null and are passed over.
                if (const auto* firing = dynamic_cast<const ProjectileEventData*>(event.get()))
                    ExpectToHurtIfItShall(firing->Projectile(), firing->reactionInfo, action.ID);
            }
        }
    }
    // Shots also stand in these two lists, apart from any action, each with its own reaction.
    for (const std::string owner : {"Player", "Monster"}) {
        const auto tuning =
            ReadAuthored<ProjectileConstants>(ContentFolder() / "tuning" / (owner + "ProjectileConstants.json"));
        for (const ProjectileDataGroup& shot : tuning.ProjectileList())
            ExpectToHurtIfItShall(*shot.projectileData, shot.reactionInfo, shot.key);
    }
}

// A template because art and game design have action types of their own; it needs just an ID and
// events with a time.
template <class Action>
void ExpectEventsInOrder(std::string_view half)
{
    for (const auto& entry : std::filesystem::directory_iterator(ContentFolder() / "actions" / half)) {
        for (const Action& action : ReadAuthored<std::vector<Action>>(entry.path()))
            EXPECT_TRUE(
                std::ranges::is_sorted(action.eventDataArray, {}, [](const auto& event) { return event->time; }))
                << half << " events of " << action.ID;
    }
}

// An event that stands before an earlier one holds it back.
TEST(Content, TheEventsOfAnActionStandInTheOrderOfTheirTimes)
{
    ExpectEventsInOrder<CorvexSDK::Legacy::Action::Art::ArtActionData>("Art");
    ExpectEventsInOrder<CorvexSDK::Legacy::Action::GameDesign::GameDesignActionData>("GameDesign");
}

TEST(Content, TheLayersHaveTheNumbersOfTheKit)
{
    // None of these is used again by the loop, which asks the static Layers; they must stay alive
    // around it. The device comes first, as the screen is built on it.
    const ManualClock clock;
    const TemporaryDevice device;
    const GameScreen screen(device);
    // Goes from the enumeration to the engine: each ELayer number must bear the enumerator's exact
    // name there. Layers the engine has beyond these are not looked at.
    for (const auto& [name, number] : engine::EnumerationOf<ELayer>().Enumerators())
        EXPECT_EQ(engine::Layers::Name(static_cast<std::int32_t>(number)), name);
}

}

/*
 * Checks when the manager reads its tables, which files belong to a table and what happens to
 * results when tables are read anew or unloaded. The cases write CSV files, call Init() and then
 * use the static lookups of the row classes, which reach the manager through the current handler.
 * Several cases change a file between two steps: whether the change shows tells whether the file
 * was read at that point.
 */
#include "gamedesign/manager/GDDMLoadInfoRegister.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ItemMatTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/RandomGroupTable.h"
#include "gamedesign/tables/SkillTable.h"
#include "gamedesign/tables/StatusTable.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/DesignContent.h"

#include <gmock/gmock.h>

#include <vector>

namespace {

using testing::ElementsAre;

class DesignTables : public testing::Test
{
protected:
    ManualClock clock;
    DesignContent content;
    CorvexSDK::GameDesignDataManager manager;
    CorvexSDK::GDDMLoadInfoRegister tables;

    void Init()
    {
        // Files have to be written before this to be published. The current handler is set as
        // well, because lookups such as ItemEquipTable::Find() are not given a manager.
        content.Publish();
        CorvexSDK::IGameDesignHandler::Current() = &manager;
        manager.Init(tables);
    }
};

template <class Rows>
auto Ids(const Rows& rows)
{
    // The type of the ID comes from the row, a number or a text. decltype does not evaluate
    // front(), so an empty result is fine.
    std::vector<decltype(rows.front()->ID)> ids;
    for (const auto* row : rows)
        ids.push_back(row->ID);
    return ids;
}

TEST_F(DesignTables, AreReadAtTheirFirstLookup)
{
    content.WriteTable("ItemTable/ItemEquipTable", "ID,name\n0,before\n");
    content.WriteTable("ItemTable/ItemMatTable", "ID\n1\n");
    Init();
    // The text changes after Init() but before the first lookup, and the new rows are found, so
    // Init() has not read them. Of the two rows with ID 7 the first stays.
    content.WriteTable("ItemTable/ItemEquipTable", "ID,name\n7,bow\n3,sword\n7,again\n");
    const ItemEquipTable* bow = ItemEquipTable::Find(7);
    ASSERT_NE(bow, nullptr);
    EXPECT_EQ(bow->name, "bow");
    EXPECT_THAT(TakeFaults(), ElementsAre("duplicated data ID - 7 at ItemTable/ItemEquipTable"));

    // The table is loaded by now, so this text stays unseen until the next Init().
    content.WriteTable("ItemTable/ItemEquipTable", "ID\n5\n");
    EXPECT_EQ(ItemEquipTable::Find(5), nullptr);
    const auto all = ItemEquipTable::FindAll();
    EXPECT_THAT(Ids(all), ElementsAre(7, 3));
    EXPECT_FALSE(ItemEquipTable::FindGroup(7));
    EXPECT_FALSE(ItemEquipTable::FindGroupAll());
    EXPECT_FALSE(ItemTable::FindAll());
    EXPECT_FALSE(SkillTable::FindAll());

    Init();
    // A second Init() empties the results handed out earlier, but a row already found can still be
    // read through its pointer.
    EXPECT_TRUE(all.empty());
    EXPECT_EQ(bow->name, "bow");
    EXPECT_THAT(Ids(ItemEquipTable::FindAll()), ElementsAre(5));
}

TEST_F(DesignTables, AFolderHasTheFilesThatTheListNames)
{
    // The list tolerates a carriage return, an empty line, an entry without a file and a surplus
    // column. "sub/" is dropped, so the last entry means StatusTable/Player. The list does not
    // name PlayerActorTable/Hero, so that table has no rows to find.
    content.Write("builtin/CSV/CsvList.txt",
                  "StatusTable/,Monster.csv\r\n\nStatusTable/\nStatusTable/,sub/Player.csv,more\n");
    content.WriteTable("StatusTable/Monster", "ID,maxHP\nM1,1\nP1,7\nM1,2\n");
    content.WriteTable("StatusTable/Player", "ID,maxHP\nP1,8\n");
    content.WriteTable("PlayerActorTable/Hero", "ID\n1\n");
    Init();
    EXPECT_FALSE(PlayerActorTable::FindAll());

    // A named file is read alone; later look-ups read the others and not that one again.
    EXPECT_FALSE(StatusTable::FindGroup("M1", "StatusTable/Player"));
    // A name that is no file adds nothing, so the one P1 row read from Player is all there is.
    EXPECT_EQ(StatusTable::FindGroup("P1", "No such file").size(), 1u);
    const auto player = StatusTable::FindGroup("P1");
    ASSERT_EQ(player.size(), 2u);
    // Player was read first, so its 8 comes before the 7 from Monster, and the IDs below follow
    // the same order.
    EXPECT_EQ(player[0]->maxHP, 8);
    EXPECT_EQ(player[1]->maxHP, 7);
    EXPECT_THAT(manager.FindGroupStringIDAll<StatusTable>(), ElementsAre("P1", "M1"));
    EXPECT_FALSE(StatusTable::FindAll());
    EXPECT_EQ(StatusTable::Find("P1"), nullptr);
    EXPECT_NO_FAULTS();

    manager.Unload<StatusTable>();
    EXPECT_FALSE(StatusTable::FindGroup("P1"));
    // The group obtained before unloading keeps its rows, unlike a result held across a second
    // Init().
    EXPECT_EQ(player.size(), 2u);
    manager.Unload<GuildLevelTable>(); // before its first look-up
    EXPECT_FALSE(GuildLevelTable::FindAll());
}

TEST_F(DesignTables, KnowHowTheyAreLoaded)
{
    using EAttribute = CorvexSDK::GameDesignDataManager::EAttribute;
    EXPECT_FALSE(manager.IsLoaded());
    EXPECT_EQ(manager.GetAttribute<RandomGroupTable>(), EAttribute::None);
    content.Write("builtin/CSV/CsvList.txt", "StatusTable/,Monster.csv\n");
    content.WriteTable("GuildLevelTable", "ID\n1\n");
    struct : CorvexSDK::IGDDMLoadInfoRegister
    {
        void Register(CorvexSDK::IGameDesignHandler& handler) override
        {
            // The list is loaded before the group is added, whose folder takes its files from that
            // list.
            handler.LoadCsvList();
            handler.AddGroup<StatusTable>({"StatusTable/"});
            handler.Add<GuildLevelTable>({"GuildLevelTable"}, EAttribute::NotDelayLoad);
        }
    } some;
    content.Publish();
    manager.Init(some);
    EXPECT_TRUE(manager.IsLoaded());
    // Group and String were not passed in: they follow from AddGroup() and from the IDs being
    // text.
    EXPECT_EQ(manager.GetAttribute<StatusTable>(), EAttribute::Group | EAttribute::String);
    EXPECT_EQ(manager.GetAttribute<GuildLevelTable>(), EAttribute::NotDelayLoad);
    // The file exists, but a lookup does not read a table registered with NotDelayLoad.
    EXPECT_FALSE(manager.FindAll<GuildLevelTable>());
}

TEST_F(DesignTables, AMissingOrDamagedFileIsReadOnce)
{
    content.WriteTable("GuildLevelTable", "ID\n1\n");
    // The length is given because the text contains zeros and would otherwise end at the first
    // one. It has two numbers of four bytes, 2 and 1, and a single byte behind them.
    content.Write("generated/tables/GuildLevelTableBin.bytes", std::string("\2\0\0\0\1\0\0\0x", 9));
    Init();
    // The second pass must add no fault: a failed read is remembered, so there is one fault per
    // table.
    for (int lookup = 0; lookup < 2; ++lookup) {
        // The result counts as true although it is empty: the table is known and merely has no
        // rows.
        EXPECT_TRUE(GuildLevelTable::FindAll());
        EXPECT_TRUE(GuildLevelTable::FindAll().empty());
        EXPECT_TRUE(RandomGroupTable::FindGroupAll());
        EXPECT_FALSE(RandomGroupTable::FindGroup(1));
    }
    EXPECT_THAT(TakeFaults(), ElementsAre(testing::StartsWith("damaged bin file - GuildLevelTable: "),
                                          "fail to load bin file - RandomGroupTable"));
}

}

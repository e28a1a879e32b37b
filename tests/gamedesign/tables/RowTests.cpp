/*
 * Tests how rows are looked up, built and grouped, without loading files. A small handler holds
 * pointers to rows by class and registers itself as the current one, so the static look-ups of the
 * row classes end in its overrides. The fixture resets the globals after each test that uses it.
 * The remaining tests need no handler: they build rows from values, read numbered columns as lists
 * and compute the levels of a module.
 */
#include "engine/Global.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "gamedesign/tables/InGameItemTable.h"
#include "gamedesign/tables/ItemMatTable.h"
#include "gamedesign/tables/ModuleTableExtension.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"

#include <gtest/gtest.h>

#include <map>

namespace {

using CorvexSDK::RowClass;
using CorvexSDK::RowKey;
using CorvexSDK::StoredGroups;
using CorvexSDK::StoredRows;

// Holds one list of rows for each class; it serves as the table and as its only group.
class Tables final : public CorvexSDK::IGameDesignHandler
{
public:
    // Registering here is what lets calls such as ItemMatTable::Find reach this object. It must
    // stay alive while look-ups are made.
    Tables() { Current() = this; }

    template <class T>
    void Put(const T& row)
    {
        // Only the address is stored, so the row must outlive this object; a temporary must not be
        // passed.
        m_tables[CorvexSDK::RowClassOf<T>().index].rows.push_back(&row);
    }

    void Init(CorvexSDK::IGDDMLoadInfoRegister&) override { m_tables.clear(); }
    void LoadCsvList() override {}

private:
    // The only group points at the rows beside it, so a Table must stay where it was built. A copy
    // would still point at the rows of the original.
    struct Table
    {
        StoredRows rows;
        StoredGroups groups{&rows};
    };
    // Map nodes do not move when others are added, which keeps the pointers inside each Table
    // valid.
    std::map<std::size_t, Table> m_tables;

    const StoredRows* Rows(const RowClass& rowClass)
    {
        // Searching with find adds no entry, so a class without rows answers with null.
        const auto table = m_tables.find(rowClass.index);
        return table != m_tables.end() ? &table->second.rows : nullptr;
    }
    void AddTable(const RowClass&, EAttribute, std::vector<std::string>) override {}
    // Goes through the rows one by one and compares the first member, which is the key. Whether it
    // is read as a text or as a number depends on hasTextKey; reading it as the wrong type would
    // be undefined.
    const void* FindRow(const RowClass& rowClass, const RowKey& id, std::string_view) override
    {
        const engine::Member& key = rowClass.record.Members()[0];
        // A class without rows gets an empty list here, so the loop ends at once and the answer is
        // null.
        for (const void* row : Rows(rowClass) != nullptr ? *Rows(rowClass) : StoredRows()) {
            if (rowClass.hasTextKey ? *static_cast<const std::string*>(key.In(row)) == id.text
                                    : *static_cast<const std::int32_t*>(key.In(row)) == id.number)
                return row;
        }
        return nullptr;
    }
    // The key is ignored, as all rows of a class form one group.
    const StoredRows* FindRows(const RowClass& rowClass, const RowKey&, std::string_view) override
    {
        return Rows(rowClass);
    }
    const StoredRows* FindAllRows(const RowClass& rowClass) override { return Rows(rowClass); }
    // Unlike Rows, this creates the entry if there is none, so an unknown class gets one group
    // without rows and not null.
    const StoredGroups* FindAllGroups(const RowClass& rowClass) override { return &m_tables[rowClass.index].groups; }
};

class RowLookups : public testing::Test
{
protected:
    // A Tables object in a test body is destroyed before the fixture, so the globals must not go
    // on pointing at it in the next test.
    ~RowLookups() override { engine::ResetGlobals(); }
};

TEST_F(RowLookups, NothingIsFoundWithoutTables)
{
    // No handler was registered in this test. The look-ups must answer with null or an empty list
    // and not fail.
    EXPECT_EQ(GlobalRuleTable::Find("STAMINA_MAX"), nullptr);
    EXPECT_FALSE(ItemMatTable::FindAll());
    EXPECT_FALSE(ItemMatTable::FindGroup(1));
    for (const auto group : ItemMatTable::FindGroupAll())
        FAIL() << group.size();
}

TEST_F(RowLookups, EachClassAnswersWithItsOwnRows)
{
    Tables tables;
    const auto iron = CorvexSDK::MakeRow<ItemMatTable>(7, "iron", Tarnwick::EItemType::Material,
                                                       Tarnwick::EMaterialType::CoreMaterial, "icon", "text", 3);
    const auto wood = CorvexSDK::MakeRow<ItemMatTable>(9, "wood", Tarnwick::EItemType::Material,
                                                       Tarnwick::EMaterialType::PlayerPiece, "icon", "text", 1);
    const auto rule = CorvexSDK::MakeRow<GlobalRuleTable>("STAMINA_MAX", 30);
    tables.Put(iron);
    tables.Put(wood);
    tables.Put(rule);

    // Comparing addresses shows that a look-up returns the stored row itself and not a copy.
    EXPECT_EQ(ItemMatTable::Find(9), &wood);
    EXPECT_EQ(ItemMatTable::Find(8), nullptr);
    // The row with ID 9 is stored under ItemMatTable, and asking through ItemTable does not find
    // it: each class has its own index.
    EXPECT_EQ(ItemTable::Find(9), nullptr);
    EXPECT_FALSE(ItemTable::FindAll());
    EXPECT_EQ(GlobalRuleTable::Find("STAMINA_MAX")->value, 30);

    const CorvexSDK::RowList<ItemMatTable> all = ItemMatTable::FindAll();
    EXPECT_EQ(std::vector(all.begin(), all.end()), (std::vector{&iron, &wood}));
    // The last value given to MakeRow is the grade, so this matches the wood with 1 and not the
    // iron with 3.
    const auto isCommon = [](const ItemMatTable& row) { return row.grade == 1; };
    EXPECT_EQ(tables.Find<ItemMatTable>(isCommon), &wood);
    EXPECT_EQ(tables.FindAll<ItemMatTable>(isCommon), std::vector{&wood});
    EXPECT_FALSE(tables.FindAll<ItemTable>([](const ItemTable&) { return true; }));
    // A group is known by the key of its first row. Iron and wood share one group, so only 7
    // appears and not 9.
    EXPECT_EQ(tables.FindGroupIntIDAll<ItemMatTable>(), std::vector{7});
    EXPECT_EQ(tables.FindGroupStringIDAll<GlobalRuleTable>(), std::vector<std::string>{"STAMINA_MAX"});
}

TEST(Rows, AreMadeFromAllValuesInTheOrderOfConstruction)
{
    const auto item = CorvexSDK::MakeRow<InGameItemTable>(3, "name", "text", "passive", "template",
                                                          InGameItemTable::EItemType::InstantEffect, "push", true, 5);
    EXPECT_EQ(item.ID, 3);
    EXPECT_EQ(item.template_, "template");
    EXPECT_TRUE(item.optimization);
    EXPECT_EQ(item.currencyID, 5);
    // One value is missing here, and in the next line a float is given for a whole number. Both
    // are refused; nothing is filled in or converted.
    EXPECT_THROW(CorvexSDK::MakeRow<GlobalRuleTable>("STAMINA_MAX"), engine::Error);
    EXPECT_THROW(CorvexSDK::MakeRow<GlobalRuleTable>("STAMINA_MAX", 1.5f), engine::Error);
}

TEST(Rows, ColumnsNumberedInTheirNamesAreAlsoLists)
{
    ShopRandomBoxTable box;
    box.bonus1Desc = "first";
    box.bonus2Desc = "second";
    box.bonus2UseType = Tarnwick::ERandomBoxSubType::PickUp;
    EXPECT_EQ(box.bonusDescs(), (std::array<std::string_view, 2>{"first", "second"}));
    // Only the second bonus has a use type, so the list has one element, and index 0 stands for
    // the column numbered 2.
    EXPECT_EQ(box.bonusUseTypes(), std::array{Tarnwick::ERandomBoxSubType::PickUp});
}

TEST(ModuleTableExtension, LevelsOfAModule)
{
    namespace Extension = Script::GameDesign::Data::ModuleTableExtension;
    struct Case
    {
        std::vector<std::pair<std::int32_t, bool>> levels; // level, takes no slot
        bool startsAtZero;
        std::int32_t lowest;
        std::int32_t lowestWithSlot;
        std::int32_t highest;
    };
    // In the first case level 1 takes no slot, so the lowest level with a slot is 2. In the second
    // no level takes one, and the answer falls back to the lowest of all, 1. The third starts at
    // zero.
    const Case cases[] = {
        {{{1, true}, {2, false}, {3, false}}, false, 1, 2, 3},
        {{{1, true}, {2, true}}, false, 1, 1, 2},
        {{{0, false}, {1, false}}, true, 0, 0, 1},
    };
    for (const Case& test : cases) {
        // The vector gets its full size at once, because the pointers collected below would dangle
        // if it grew.
        std::vector<ModuleTable> rows(test.levels.size());
        StoredRows stored;
        for (std::size_t index = 0; index < rows.size(); ++index) {
            std::tie(rows[index].level, rows[index].freeSlot) = test.levels[index];
            stored.push_back(&rows[index]);
        }
        const CorvexSDK::RowList<ModuleTable> module(&stored);
        EXPECT_EQ(Extension::IsStartZeroLevel(module), test.startsAtZero);
        EXPECT_EQ(Extension::MinLevel(module, false), test.lowest);
        EXPECT_EQ(Extension::MinLevel(module, true), test.lowestWithSlot);
        EXPECT_EQ(Extension::Maxlevel(module), test.highest);
    }
}

}

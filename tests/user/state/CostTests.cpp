/*
 * Checks what a player can pay for, own, merge, level and equip, judged by the user cache against
 * the price and equipment tables. The fixtures write tables and the tests put possessions into the
 * notices; Login turns these into the user, and later changes go through the user's update
 * methods. Upgrades builds on the prices and items of Costs, so an upgrade check runs from an
 * equipment or core row to a price and on to what is held. Most tests step a value across a limit
 * to show on which side the limit itself falls.
 */
#include "resources/items/ItemInfo.h"
#include "support/game/UserStateTest.h"

#include <gmock/gmock.h>

#include <limits>

using namespace Tarnwick;
using engine::DateTime;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Costs : public UserStateTest
{
protected:
    Costs()
    {
        resources.WriteTable("CurrencyTable/Currencies", "ID,type\n1,Gold\n2,Ads\n3,HalloweenCandy\n");
        resources.WriteTable("ItemTable/ItemMatTable", "ID,itemType\n11,Material\n");
        resources.WriteTable("ItemTable/ItemKeyTable",
                             "ID,keyResetType,resetKeyCount\n21,Daily,3\n22,None,3\n23,Daily,2\n");
    }

    // Both overloads edit the notices and not the user, so they must run before Login.
    void Hold(std::int32_t itemID, std::int32_t count) { notices.stackItems[itemID] = Stack(itemID, count); }
    // The UID is the key: a second piece with the same UID replaces the first.
    void Hold(const UserItemEquipData& equip) { notices.equips[equip.UID] = equip; }

    // Returns one count per cost row, and nothing when the price cannot be paid. The cast is
    // unchecked, so it may be used just for prices whose rows are all of type Currency.
    std::vector<std::int32_t> GoldFor(std::int32_t consumeID, std::int32_t multiple = 1) const
    {
        std::vector<std::int32_t> counts;
        for (const auto& cost : user->CheckCanConsume(consumeID, multiple).costs)
            counts.push_back(static_cast<const PureItemCurrencyData&>(*cost).Count);
        return counts;
    }
};

TEST_F(Costs, RowsOfOnePriceArePaidTogether)
{
    resources.WriteTable("ConsumeTable/Prices", "ID,itemType,value_1,count\n"
                                                "1,Currency,1,100\n1,Currency,1,100\n"
                                                "2,Currency,1,2000000000\n"
                                                "3,Currency,1,1\n3,Material,404,1\n");
    // 150 gold covers either row of price 1 by itself, but the two together ask for 200.
    notices.gold = 150;
    Login();
    EXPECT_FALSE(user->CheckCanConsume(1).canConsume);
    EXPECT_THAT(GoldFor(1), IsEmpty());
    user->UpdateGold(200);
    EXPECT_TRUE(user->CheckCanConsume(1).canConsume);
    EXPECT_THAT(GoldFor(1), ElementsAre(100, 100));
    // The gold row could be paid; the material row names an item that has no table row, and that
    // fails the whole price.
    EXPECT_FALSE(user->CheckCanConsume(3).canConsume);
    EXPECT_FALSE(user->CheckCanConsume(404).canConsume);

    // Costs end at the largest count, needs do not.
    user->UpdateGold(5'999'999'999);
    // Three times 2,000,000,000 is 6,000,000,000, more than 32 bits hold. One gold short must
    // still fail, so the need may not be cut down before it is compared.
    EXPECT_FALSE(user->CheckCanConsume(2, 3).canConsume);
    user->UpdateGold(6'000'000'000);
    EXPECT_THAT(GoldFor(2, 3), ElementsAre(std::numeric_limits<std::int32_t>::max()));
}

TEST_F(Costs, PossessionsAreComparedWithTheNeed)
{
    Hold(11, 14);
    Hold(Equip(1, 10, 2, 5));
    Hold(Equip(2, 10, 3, 9));
    UserItemKeyData keys;
    keys.Count = 1;
    // The keys were last counted at 23:00, before the game day turns at 05:00.
    keys.UpdateTime = DateTime(2024, 1, 1, 23);
    notices.keyItems = {{21, keys}, {22, keys}, {404, keys}};
    Login();
    // The member pointer decides the item type, so one helper serves materials, currencies and
    // keys, which name their ID fields differently.
    const auto check = [this]<class Item>(std::int32_t Item::* idField, std::int32_t id, std::int32_t count,
                                          std::int32_t multiple = 1) {
        Item item;
        item.*idField = id;
        item.Count = count;
        const ItemPossession possession = user->CheckHaveItemData(item, multiple);
        return std::pair(possession.isEnough, possession.owned);
    };
    // 5 times 3 is 15, one more than the 14 held; 7 times 2 is exactly 14 and passes.
    EXPECT_EQ(check(&PureItemMatData::ItemMatID, 11, 5, 3), std::pair(false, std::int64_t(14)));
    EXPECT_EQ(check(&PureItemMatData::ItemMatID, 11, 7, 2), std::pair(true, std::int64_t(14)));
    // Needing zero of something not held is still not enough, for a material as for a currency.
    EXPECT_EQ(check(&PureItemMatData::ItemMatID, 12, 0), std::pair(false, std::int64_t(0)));
    EXPECT_EQ(check(&PureItemCurrencyData::CurrencyID, 3, 0), std::pair(false, std::int64_t(0)));

    // Daily keys refill with the game day; others stay.
    clock.SetUtcNow({2024, 1, 2, 4, 59});
    EXPECT_EQ(check(&PureItemKeyData::KeyID, 21, 2), std::pair(false, std::int64_t(1)));
    clock.SetUtcNow({2024, 1, 2, 5, 0});
    // The refill sets the amount to the table's 3; it is not added to the 1 left over.
    EXPECT_EQ(check(&PureItemKeyData::KeyID, 21, 2), std::pair(true, std::int64_t(3)));
    EXPECT_EQ(check(&PureItemKeyData::KeyID, 22, 2), std::pair(false, std::int64_t(1)));
    // Key 404 has no table row and so no reset rule: its stored count stands.
    EXPECT_EQ(check(&PureItemKeyData::KeyID, 404, 1), std::pair(true, std::int64_t(1)));
    // Who was never told of a key has the daily amount.
    EXPECT_EQ(check(&PureItemKeyData::KeyID, 23, 2), std::pair(true, std::int64_t(2)));

    PureItemEquipData equip;
    equip.ItemEquipID = 10;
    equip.Grade = 2;
    equip.Level = 5;
    // Piece 1 matches in grade and level. The multiple of 9 does not matter for equipment, where
    // one match is enough.
    EXPECT_TRUE(user->CheckHaveItemData(equip, 9).isEnough);
    equip.Level = 6;
    // Piece 2 has level 9 but grade 3, and a higher grade does not stand in for the grade asked
    // for.
    EXPECT_FALSE(user->CheckHaveItemData(equip).isEnough);

    // Shown, a price of nothing is paid even in what is not counted.
    ItemCurrencyInfo adverts;
    adverts.currencyTable = CurrencyTable::Find(2);
    EXPECT_TRUE(user->CheckHaveItemInfo(adverts).isEnough);
    EXPECT_FALSE(user->CheckHaveItemData(*adverts.PureData()).isEnough);
}

TEST_F(Costs, PackagesToOpenByHand)
{
    resources.WriteTable("ItemTable/ItemPackageTable",
                         "ID,subType\n31,RandomPackage\n32,AllPackage\n33,SelectPackage\n");
    Hold(31, 1);
    Hold(32, 0);
    Login();
    // The random package is held but does not count as one to open by hand, and of package 32
    // there are zero.
    EXPECT_FALSE(user->CheckAnyUseablePackage());
    UserItemStackData package;
    package.Count = 1;
    // The package carries no ItemID of its own; the update takes it from the map key, as the last
    // check shows.
    user->UpdateStackItems({{33, package}});
    EXPECT_TRUE(user->CheckAnyUseablePackage());
    EXPECT_EQ(user->GetStackItemList()->at(33)->ItemID, 33);
}

// Swords 10 and 12 and gloves 20; 12 was made at grade 2. Grade 1 merges with two weapons of grade 1, grade 2 is paid.
class Upgrades : public Costs
{
protected:
    Upgrades()
    {
        // Sword and Bow both count as weapons when a merge asks for one, so 10 and 12 can feed
        // each other.
        resources.WriteTable("ItemTable/ItemEquipTable", "ID,equipType,equipLevelID,originGrade\n"
                                                         "10,Sword,5,1\n12,Bow,5,2\n20,Glove,5,1\n");
        resources.WriteTable("ItemEquipGradeTable", "ID,grade,upCostType,upCostValue,upCostAmount,equipLevelLimit\n"
                                                    "10,1,Weapon,1,2,2\n10,2,ConsumeID,51,0,3\n10,3,None,0,0,9\n"
                                                    "12,1,Weapon,1,4,2\n20,1,None,0,0,9\n20,2,UniqueItem,20,1,9\n");
        // A row holds the price of reaching its level: going from 1 to 2 costs price 52, which is
        // 60 and 60 gold. Level 4 points to a price without rows.
        resources.WriteTable("ItemEquipLevelTable", "ID,level,consumeID\n5,1,0\n5,2,52\n5,3,53\n5,4,404\n5,5,54\n");
        resources.WriteTable("ConsumeTable/Prices", "ID,itemType,value_1,count\n51,Material,11,3\n"
                                                    "52,Currency,1,60\n52,Currency,1,60\n53,Currency,1,100\n"
                                                    "54,Currency,1,500\n54,Material,404,1\n");
    }
};

TEST_F(Upgrades, MergesNeedEnoughFreePieces)
{
    const UserItemEquipData target = Equip(1, 10, 1);
    // Of these just piece 2 can be used up: 3 is locked, 4 is equipped below, 5 has another grade
    // and 6 is a glove. The target does not count towards its own two.
    for (const UserItemEquipData& equip :
         {target, Equip(2, 10, 1), Equip(3, 10, 1, 1, true), Equip(4, 12, 1), Equip(5, 10, 2), Equip(6, 20, 1)})
        Hold(equip);
    notices.equipInstalledState.WeaponUID = 4;
    Login();
    EXPECT_FALSE(user->CheckGradeUpByMerge(target));
    EXPECT_FALSE(user->CheckAnyGradeUpByMerge());

    // Bow 7 joins sword 2 and makes the two pieces needed.
    user->AddEquips({Equip(7, 12, 1)});
    EXPECT_TRUE(user->CheckGradeUpByMerge(target));
    EXPECT_FALSE(user->CheckAnyGradeUpByMerge()); // the bow was made too well to be offered up unasked
    user->UpdateEquipLock(3, false);
    EXPECT_TRUE(user->CheckAnyGradeUpByMerge());
    EXPECT_TRUE(user->CheckAutoGradeUpByMerge());
    EXPECT_FALSE(user->CheckGradeUpByMerge(Equip(7, 12, 1))); // no merge takes four

    // A UniqueItem merge needs another piece of item 20 at the same grade. Glove 6 is of grade 1,
    // so the check fails until piece 9 arrives.
    const UserItemEquipData glove = Equip(8, 20, 2);
    user->AddEquips({glove});
    EXPECT_FALSE(user->CheckGradeUpByMerge(glove));
    user->AddEquips({Equip(9, 20, 2)});
    EXPECT_TRUE(user->CheckGradeUpByMerge(glove));
}

TEST_F(Upgrades, PaidGradesNeedTheHighestLevel)
{
    Hold(11, 3);
    Hold(Equip(1, 10, 2, 2));
    Login();
    // The three materials are there, but the piece is at level 2 and grade 2 ends at level 3.
    EXPECT_FALSE(user->CheckAnyGradeUpByUpgrade());
    user->UpdateEquip(Equip(1, 10, 2, 3));
    EXPECT_TRUE(user->CheckAnyGradeUpByUpgrade());
    EXPECT_FALSE(user->CheckGradeUpByMerge(Equip(1, 10, 2, 3)));
    // A locked piece is not suggested, even when its upgrade could be paid.
    user->UpdateEquipLock(1, true);
    EXPECT_FALSE(user->CheckAnyGradeUpByUpgrade());
    EXPECT_FALSE(user->CheckGradeUpByUpgrade(Equip(1, 10, 3, 9)));
}

TEST_F(Upgrades, LevelsSayWhatStopsThem)
{
    notices.gold = 119;
    Login();
    using enum ECheckCanEquipLevelUp;
    // The cases follow the checks in turn: the item, its grade, a next level, the grade's level
    // limit, then the price. Gold is 119 throughout, one short of price 52.
    EXPECT_EQ(user->CheckCanLevelUp(Equip(1, 404, 1, 1)), ErrorEquipNotExist);
    EXPECT_EQ(user->CheckCanLevelUp(Equip(1, 10, 9, 1)), ErrorEquipGradeNotExist);
    EXPECT_EQ(user->CheckCanLevelUp(Equip(1, 10, 3, 5)), CantNotExistNextLevel);
    EXPECT_EQ(user->CheckCanLevelUp(Equip(1, 10, 1, 2)), CantGradeLevelLimit);
    EXPECT_EQ(user->CheckCanLevelUp(Equip(1, 10, 3, 3)), ErrorConsumeNotExist);
    EXPECT_EQ(user->CheckCanLevelUp(Equip(1, 10, 3, 4)), CantNotEnoughConsume); // the first row that fails tells
    EXPECT_EQ(user->CheckCanLevelUp(Equip(1, 10, 1, 1)), CantNotEnoughConsume);
    user->UpdateGold(120);
    EXPECT_EQ(user->CheckCanLevelUp(Equip(1, 10, 1, 1)), CanLevelUp);
}

TEST_F(Upgrades, CoreLevelsArePaidTogether)
{
    resources.WriteTable("CoreTable", "ID,coreLevelID\n1,6\n2,7\n");
    resources.WriteTable("CoreLevelTable", "ID,level,consumeID\n6,1,0\n6,2,52\n6,3,53\n7,1,0\n7,2,404\n");
    notices.gold = 219;
    Login();
    using enum ECheckCanCoreLevelUp;
    EXPECT_EQ(user->CheckCanCoreLevelUp({404, 1}, 1), ErrorCoreNotExist);
    EXPECT_EQ(user->CheckCanCoreLevelUp({2, 1}, 1), ErrorCanConsumeNotExist);
    EXPECT_EQ(user->CheckCanCoreLevelUp({1, 1}, 1), CanLevelUp);
    // Ten levels are asked for but two remain, so the price is 120 plus 100, and 219 gold is one
    // short.
    EXPECT_EQ(user->CheckCanCoreLevelUp({1, 1}, 10), CantNotEnoughConsume);
    user->UpdateGold(220);
    EXPECT_EQ(user->CheckCanCoreLevelUp({1, 1}, 10), CanLevelUp);
    // At the top level nothing is left to pay, and that counts as possible.
    EXPECT_EQ(user->CheckCanCoreLevelUp({1, 3}, 1), CanLevelUp);
}

TEST_F(Upgrades, StrongerPiecesAreFoundForEachSlot)
{
    Hold(Equip(1, 10, 2, 3));
    Hold(Equip(2, 10, 2, 3));
    // Grade goes before level: this piece at level 9 does not beat grade 2 at level 3.
    Hold(Equip(3, 10, 1, 9));
    notices.equipInstalledState = RawEquipInstalledState::DefaultData();
    Login();
    EXPECT_FALSE(user->CheckAnyMorePowerEquip());
    // The default state has piece 1 equipped, so raising piece 2 above it is what makes a stronger
    // piece.
    user->UpdateEquip(Equip(2, 10, 2, 4));
    EXPECT_TRUE(user->CheckAnyMorePowerEquip());
    user->RemoveEquips({2});
    // Original grade goes before level too: the bow at level 1 beats the sword at level 3.
    user->AddEquips({Equip(4, 12, 2, 1)}); // as good, but made better
    EXPECT_TRUE(user->CheckAnyMorePowerEquip());
    user->UpdateEquipInstallState(EEquipFilter::Weapon, 4);
    EXPECT_FALSE(user->CheckAnyMorePowerEquip());
    user->AddEquips({Equip(5, 20, 1, 1)}); // anything is better than an empty slot
    EXPECT_TRUE(user->CheckAnyMorePowerEquip());
}

}

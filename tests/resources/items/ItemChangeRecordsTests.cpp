/*
 * Checks two records of materials spent on upgrades: how many pieces each one keeps, and what it
 * answers for positions outside its range.
 */
#include "resources/items/ItemChangeRecords.h"

#include <gtest/gtest.h>

using namespace Tarnwick;

namespace {

TEST(ItemChangeRecords, GradeUpKeepsTheExpectedPieces)
{
    CGradeUpDeleteMatResult result(2);
    for (const EquipmentUid uid : {5, 6, 7})
        result.Insert({.UID = uid});
    EXPECT_EQ(result.GetUIDList(), (std::vector<EquipmentUid>{5, 6}));
    EXPECT_EQ(result.Get(3), nullptr);
    EXPECT_EQ(result.Get(0), nullptr);
}

TEST(ItemChangeRecords, MergeMaterials)
{
    EquipMergeMats mats;
    mats.Clear();
    EXPECT_FALSE(mats.CheckExist(-1));
    // The UID is 2^32 + 5, so a slot of 32 bits would keep only 5 and CheckExist below would miss
    // it.
    mats.SetMatUID(1, 4'294'967'301);
    mats.SetMatUID(2, 2);
    mats.SetMatUID(4, 4);
    EXPECT_EQ(mats.ValidCnt(), 2);
    EXPECT_TRUE(mats.CheckExist(4'294'967'301));
    EXPECT_TRUE(mats.CheckFullMat(2));
    EXPECT_FALSE(mats.CheckFullMat(3));
    mats.SetMatUID(3, 3);
    EXPECT_TRUE(mats.CheckFullMat(3));
    EXPECT_FALSE(mats.CheckFullMat(0));
    EXPECT_FALSE(mats.CheckFullMat(4));
    EXPECT_EQ(mats.GetMatUID(4), -1);
}

}

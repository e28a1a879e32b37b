/*
 * Stores a map of mixed items through OxPrefs, forces a fresh read and checks that each item comes
 * back as its own type.
 */
#include "engine/OrderedMap.h"
#include "engine/scene/SceneManager.h"
#include "resources/items/PureItemData.h"
#include "services/store/OxPrefs.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"

#include <gtest/gtest.h>

namespace {

using namespace Tarnwick;

TEST(PureItemData, TheDeviceKeepsItemsOfEveryKind)
{
    const ManualClock clock;
    const TemporaryDevice device;
    auto piece = std::make_shared<PureItemEquipData>();
    piece->ItemEquipID = 1001;
    piece->Grade = 3;
    piece->Level = 12;
    auto key = std::make_shared<PureItemKeyData>();
    key->KeyType = EKeyType::DungeonKey;
    key->Count = 2;
    using Rewards = engine::OrderedMap<std::int32_t, PureItemList>;
    OxPrefs::SetObject("rewards", Rewards{{7, {piece, key}}});

    engine::SceneManager::SceneLoaded().Raise("Lobby"); // from now on it is read anew
    const PureItemList items = OxPrefs::GetObject("rewards", Rewards()).at(7);
    ASSERT_EQ(items.size(), 2U);
    // Both sides are pointers, so a different address shows that the item was rebuilt and not
    // handed back from memory.
    EXPECT_NE(items.front(), piece);
    // A cast to a reference throws std::bad_cast if the item came back as another kind.
    const auto& readPiece = dynamic_cast<const PureItemEquipData&>(*items.front());
    EXPECT_EQ(readPiece.ItemEquipID, 1001);
    EXPECT_EQ(readPiece.Grade, 3);
    EXPECT_EQ(readPiece.Level, 12);
    EXPECT_EQ(dynamic_cast<const PureItemKeyData&>(*items.back()).KeyType, EKeyType::DungeonKey);
}

}

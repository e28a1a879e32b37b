/*
 * Pins down how OxPrefs keeps objects and plain values. An object remains the very instance that
 * was stored until a scene loads, and is then read anew from its text. The second test replaces
 * the clock, and with it the global state, while the device stays, to show that a write needs no
 * separate saving step.
 */
#include "engine/Preferences.h"
#include "engine/scene/SceneManager.h"
#include "resources/ELaunguageType.h"
#include "services/store/OxPrefs.h"
#include "support/ManualClock.h"
#include "support/StoredRecord.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gtest/gtest.h>

namespace {

using Tarnwick::ELaunguageType;
using Tarnwick::OxPrefs;
using Record = std::shared_ptr<samples::GoldTicket>;

TEST(OxPrefs, ObjectsStayTheSameUntilASceneLoads)
{
    const ManualClock clock;
    const TemporaryDevice device;
    // Asking is also a write: the default is stored under the key, even a null one, so HasKey is
    // true afterwards.
    EXPECT_EQ(OxPrefs::GetObject("absent", Record()), nullptr);
    EXPECT_TRUE(OxPrefs::HasKey("absent"));

    const auto ticket = std::make_shared<samples::GoldTicket>();
    ticket->count = 3;
    const Record stored = OxPrefs::GetObject("ticket", ticket);
    EXPECT_EQ(stored, ticket);
    OxPrefs::SetObject("language", ELaunguageType::JP);
    engine::SceneManager::SceneLoaded().Raise("Lobby");
    const Record loaded = OxPrefs::GetObject("ticket", Record());
    EXPECT_NE(loaded, ticket);
    EXPECT_EQ(loaded->count, 3);
    EXPECT_EQ(OxPrefs::GetObject("language", ELaunguageType::None), ELaunguageType::JP);
    // A value read as another type than its own throws and is not converted.
    EXPECT_THROW(OxPrefs::GetObject("ticket", 5), std::bad_any_cast);

    // What cannot be read is empty, not the default.
    OxPrefs::SetString("ticket", "no object");
    OxPrefs::SetString("language", "");
    engine::SceneManager::SceneLoaded().Raise("Lobby");
    EXPECT_EQ(OxPrefs::GetObject("ticket", ticket), nullptr);
    EXPECT_EQ(OxPrefs::GetObject("language", ELaunguageType::KR), ELaunguageType::None);
    EXPECT_THAT(TakeFaults("cannot be read"), testing::SizeIs(2));
}

TEST(OxPrefs, EveryWriteIsOnTheDeviceAtOnce)
{
    const TemporaryDevice device;
    {
        // The clock ends with this block and resets the global state, so what the second half
        // reads must come from the device.
        const ManualClock clock;
        device.Use();
        OxPrefs::SetBool("auto", true);
        OxPrefs::SetLong("score", 5'000'000'000);
        // The inner call already stores JP as its default. The later read offers KR and must still
        // get JP.
        OxPrefs::SetObject("language", OxPrefs::GetObject("language", ELaunguageType::JP));
    }
    const ManualClock clock;
    device.Use();
    EXPECT_TRUE(OxPrefs::GetBool("auto", false));
    EXPECT_EQ(OxPrefs::GetLong("score", 0), 5'000'000'000);
    // The stored number is too large for an int, and the default comes back instead of a shortened
    // number.
    EXPECT_EQ(OxPrefs::GetInt("score", 7), 7);
    EXPECT_EQ(OxPrefs::GetObject("language", ELaunguageType::KR), ELaunguageType::JP) << "a default that was chosen";
    OxPrefs::DeleteAll();
    EXPECT_FALSE(OxPrefs::HasKey("auto"));
}

}

/*
 * Checks typed preferences that are held in memory and backed by the device's plain preferences.
 * The temporary device gives the tests their own storage.
 */
#include "engine/Error.h"
#include "engine/Math.h"
#include "engine/Preferences.h"
#include "engine/scene/SceneManager.h"
#include "kit/core/SavedPrefsEx.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"

#include <gtest/gtest.h>

namespace {

using CorvexSDK::SavedPrefsEx;

class SavedPrefs : public testing::Test
{
protected:
    ManualClock clock;
    TemporaryDevice device;
};

TEST_F(SavedPrefs, ValuesSurviveSceneLoads)
{
    // Asking for a missing key also stores the fallback, which is why the later read with fallback
    // 0 still gives 5.
    EXPECT_EQ(SavedPrefsEx::GetInt("level", 5), 5);
    SavedPrefsEx::SetFloat("volume", 0.5f);
    SavedPrefsEx::SetString("name", "Müller");
    SavedPrefsEx::Save("place", engine::Vector2Int{3, 4});
    engine::SceneManager::SceneLoaded().Raise("Lobby");
    EXPECT_EQ(SavedPrefsEx::GetInt("level", 0), 5);
    EXPECT_EQ(SavedPrefsEx::GetFloat("volume", 0), 0.5f);
    EXPECT_EQ(SavedPrefsEx::GetString("name", ""), "Müller");
    EXPECT_EQ(SavedPrefsEx::Load("place", engine::Vector2Int()), (engine::Vector2Int{3, 4}));

    SavedPrefsEx::DeleteKey("level");
    EXPECT_EQ(SavedPrefsEx::GetInt("level", 7), 7);
    engine::Preferences::Plain().Set("other", true);
    // Also removes keys that were written directly to the plain preferences.
    SavedPrefsEx::DeleteAll();
    EXPECT_FALSE(SavedPrefsEx::HasKey("name"));
    EXPECT_FALSE(SavedPrefsEx::HasKey("other"));
}

TEST_F(SavedPrefs, AnotherTypeThanSavedIsAnError)
{
    SavedPrefsEx::SetInt("level", 5);
    EXPECT_THROW(SavedPrefsEx::GetFloat("level", 0), std::bad_any_cast);
    // Drops the values in memory but not the saved ones. The wrong type is now noticed while
    // reading the store, hence the other exception; neither path converts or falls back to the
    // default.
    SavedPrefsEx::Release();
    EXPECT_THROW(SavedPrefsEx::GetFloat("level", 0), engine::Error);
    EXPECT_THROW(SavedPrefsEx::GetString("level", ""), engine::Error);
    engine::Preferences::Plain().SetText("level", "?");
    EXPECT_THROW(SavedPrefsEx::GetInt("level", 0), engine::Error);
}

}

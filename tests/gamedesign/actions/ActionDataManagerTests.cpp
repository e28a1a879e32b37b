/*
 * Checks how actions from several files share one lookup by ID, what a reload forgets, and which
 * faults a failed load leaves.
 */
#include "gamedesign/actions/ActionDataManager.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/DesignContent.h"

namespace {

using CorvexSDK::ActionDataManager;

TEST(ActionDataManager, KeepsTheLastOfEachIdAndForgetsByPartsOfIt)
{
    const ManualClock clock;
    const DesignContent content;
    content.Write("ActionData/Art/Bow.json", R"([{"ID": "Bow_Shot", "duration": 1}, {"ID": "Idle", "duration": 1}])");
    content.Write("ActionData/Art/Sling.json", R"([{"ID": "CrossBow"}, {"ID": "Idle", "duration": 2}])");
    content.Write("ActionData/GameDesign/Bow.json", R"([{"ID": "Bow_Shot"}, {"ID": "Played", "eventDataArray": [
        {"__type__": "CorvexSDK.Legacy.Action.GameDesign.InvincibleEventData", "__value__": {}}]}])");
    content.Publish();

    ActionDataManager manager;
    manager.InitArtActionData("Bow", false);
    manager.InitArtActionData("Sling", false);
    // Idle stands in both files; Sling is initialised later, so its duration of 2 replaces the 1
    // from Bow.
    EXPECT_EQ(manager.FindArtActionData("Bow_Shot")->duration, 1);
    EXPECT_EQ(manager.FindArtActionData("Idle")->duration, 2);
    // IDs are matched by a part: CrossBow contains "Bow" and goes although Sling brought it, while
    // Idle stays.
    manager.ReloadActionData("Bow");
    EXPECT_EQ(manager.FindArtActionData("CrossBow"), nullptr);
    EXPECT_NE(manager.FindArtActionData("Idle"), nullptr);

    // With true the earlier actions are gone, even though Axe itself has no file.
    manager.InitArtActionData("Axe", true);
    EXPECT_EQ(manager.FindArtActionData("Idle"), nullptr);
    EXPECT_FAULTS("Not found art action data - Assets/", "Failed to init art action data - Axe");

    // Bow_Shot stands before the action with the event, yet it is not found either, as the file
    // fails as a whole.
    manager.InitGameDesignActionData("Bow", false);
    EXPECT_EQ(manager.FindGameDesignActionData("Bow_Shot"), nullptr) << "a file of the game's own events";
    EXPECT_FAULTS("GameDesign/Bow.json", "Failed to init GameDesign action data - Bow");

    EXPECT_EQ(ActionDataManager(ActionDataManager::EActionDataFormat::AuthoredAsset).LoadArtActionData("Bow"), nullptr);
    EXPECT_FAULTS("ScriptableObjects/ActionData/Art/Bow.asset");
}

}

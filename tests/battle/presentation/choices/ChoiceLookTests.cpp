/*
 * Walks the pick, revive, result and tutorial screens through their states in two window sizes,
 * and hands each state to the picture and the layout check of the shared fixture. Each test starts
 * its battle first and calls Prepare after it, then forces the screens open through the battle's
 * own handlers instead of playing up to them.
 */
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/presentation/choices/ChoiceTest.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/tutorial/TutorialStartingOrder.h"
#include "engine/render/Screen.h"
#include "engine/text/Format.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "support/game/LongestTexts.h"
#include "user/records/UserCacheInitData.h"

using namespace Tarnwick;
using DungeonType = DungeonTable::DungeonType;

namespace {

// With the longest texts of all languages, in a window of that size. The other tests look at these screens in English
// and tall.
struct ChoiceLook : ChoiceTest, testing::WithParamInterface<std::pair<float, float>>
{
    void Prepare()
    {
        ResourceHandler::Instance()->Text().SetLocale(ELaunguageType::JP);
        // Held in an optional so that it is built here, once the locale is set, and not together
        // with the fixture.
        m_longest.emplace();
        engine::Screen::SetWindow({GetParam().first, GetParam().second});
    }
    void LookAt(const engine::SceneObject& screen, std::string_view state)
    {
        // Whatever opens or animates within these 70 steps is over before the picture is taken.
        battle.Step(70);
        Look(screen, state);
    }

private:
    std::optional<LongestTexts> m_longest;
};

TEST_P(ChoiceLook, PickReviveAndResultsAreFaultless)
{
    Begin(40101);
    Prepare();
    battle.Logic().ModuleHandler().TryOpenModuleRequestUI(0, true, -1, false, 1);
    LookAt(Root(EUIType::ModuleRequestUI), "offers");
    battle.Logic().ModuleHandler().CleanUp();

    battle.Logic().Cache().SetResurrectionData({.adsCount = 1, .adsMaxCount = 1});
    battle.Logic().IMainUI().OpenReusrrectionUI(true);
    LookAt(Part(EUIType::MainUI, "m_resurrectionUI"), "revive");
    battle.Logic().IMainUI().OpenReusrrectionUI(false);

    battle.LogIn({});
    // The exit at the end of the first round closes the victory, so the defeat opens on a screen
    // that is shut.
    for (const bool isVictory : {true, false}) {
        battle.Mode().ShowResult({.stageName = "[STAGE_10101_NAME]",
                                  .groupLevel = 1,
                                  .stepLevel = 1,
                                  .clearGrade = isVictory ? 3 : 1,
                                  .isVictory = isVictory,
                                  .isBest = isVictory});
        LookAt(Root(EUIType::InGameResultUI), isVictory ? "victory" : "defeat");
        Tap(EUIType::InGameResultUI, "m_btnExit");
    }
    battle.Mode().ShowFinishResult({.dungeonType = DungeonType::Defence, .waveStep = 7});
    LookAt(Root(EUIType::InGameEndResult), "finish");
}

TEST_P(ChoiceLook, TheTutorialsTextsStayOnTheScreen)
{
    Launch({.isTutorial = true});
    Prepare();
    battle.RunUntil([this] { return Root(EUIType::TutorialUI).IsActive(); });
    // The data count steps from zero and the pictures from one: step 0 is looked at as "step-01"
    // and step 10 as "step-11".
    for (std::int32_t step = 0; step < 11; ++step) {
        battle.Mode().OnOpenTutorialUI({.TutorialGroupId = 1, .LatestTutorialStep = step});
        LookAt(Root(EUIType::TutorialUI), engine::Format("step-{0:D2}", step + 1));
    }
}

// The empty first argument leaves the suite without a prefix. Each test runs twice, once for each
// size.
INSTANTIATE_TEST_SUITE_P(, ChoiceLook, testing::Values(std::pair(720.0f, 960.0f), std::pair(1280.0f, 720.0f)));

}

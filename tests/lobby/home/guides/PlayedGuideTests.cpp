/*
 * Plays the guides in the whole game, from the first stage to claimed quests, pointers and a
 * change of language. Tests press buttons by name, let the game settle and read the open screens.
 * Each starts in the lobby on a device of its own, and those that need a won stage play it first.
 */
#include "engine/scene/SceneManager.h"
#include "lobby/home/guides/TutorialGuideUI.h"
#include "screens/core/UIBase.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

using namespace Tarnwick;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

using EUIType = UIManager::EUIType;

struct PlayedGuides : testing::Test
{
    PlayedGuides()
    {
        // Comes before the start, so a warning logged while the lobby opens fails the test too.
        FailOnWarnings();
        game.StartInLobby();
    }

    static engine::SceneObject& View(EUIType type) { return PlayedGame::Screen<UI::UIBase>(type).Object(); }
    static std::string BoxText() { return TextOf(View(EUIType::LobbyStageUI), "m_guideQuest/textDesc"); }

    void WinFirstStage()
    {
        // Leaves the battle and clears the rewards away, so the lobby's buttons can be pressed
        // right after it.
        game.EnterBattle({1, 1});
        game.EndBattle(true);
        game.LeaveBattle();
        game.DismissRewards();
    }

    // Must stay above the game, which is built on it: members are made in this order and destroyed
    // in reverse.
    TemporaryDevice device;
    PlayedGame game{device};
};

TEST_F(PlayedGuides, AClaimPaysAndLeadsToTheNextQuest)
{
    EXPECT_THAT(BoxText(), HasSubstr("Clear stage 1-1"));
    game.Press("btnOpenUI");
    game.Press("m_btnReward"); // leads back to the stage
    EXPECT_FALSE(game.IsOpen(EUIType::GuideQuestUI));

    WinFirstStage();
    // Read after the stage has paid its rewards, so the difference of 50 below comes from the
    // claim alone.
    const auto gems = PlayedGame::User().GetCommonCostState().Gem;
    game.Press("btnOpenUI");
    game.TakePicture("GuideQuestUI/claimable");
    game.Press("m_btnReward");
    game.Settle();
    EXPECT_TRUE(game.IsOpen(EUIType::ItemResultGridUI));
    game.DismissRewards();

    // The screen of the guide quest is still open under the rewards and has already moved on to
    // the next quest.
    EXPECT_EQ(PlayedGame::User().GetCommonCostState().Gem, gems + 50);
    EXPECT_EQ(TextOf(View(EUIType::GuideQuestUI), "m_textGuideQuest"), "Guide 2");
    EXPECT_THAT(BoxText(), HasSubstr("Claim a star reward"));
    game.TakePicture("GuideQuestUI/next");
}

TEST_F(PlayedGuides, PointersLeadThroughTheFirstQuickPatrol)
{
    // Runs another half second after settling, then lists the step of each pointer found.
    // Comparing whole lists also shows that the pointer before is gone.
    const auto guided = [this] {
        game.Settle();
        game.clock.RunFrames(5, 0.1);
        std::vector<EContentsType> steps;
        for (const auto* pointer : engine::SceneManager::FindComponents<Script::UI::Object::TutorialGuideUI>())
            steps.push_back(pointer->ContentsType);
        return steps;
    };
    WinFirstStage();
    // Each press follows the pointer just checked and brings up the next; the last one uses the
    // patrol and leaves none.
    game.Press("m_btnStageIdle");
    EXPECT_THAT(guided(), ElementsAre(EContentsType::IntoQuickPatrol));
    game.TakePicture("StageIdleSimplePopupUI/pointer");
    game.Press("m_btnRapid");
    EXPECT_THAT(guided(), ElementsAre(EContentsType::TryToQuickPatrolEnergy));
    game.TakePicture("StageIdleRapidPopupUI/pointer");
    game.Press("m_btnConsume");
    EXPECT_THAT(guided(), testing::IsEmpty());
}

TEST_F(PlayedGuides, ALanguageReachesEveryOpenScreen)
{
    // Reads five screens in a fixed order, so all of them have to be open. The three presses below
    // open the settings and the languages on top of the lobby.
    const auto shownTexts = [] {
        std::vector<std::string> texts;
        for (const EUIType type : {EUIType::LobbyBaseTopUI, EUIType::LobbyBaseBottomUI, EUIType::LobbyStageUI,
                                   EUIType::SettingPopupUI, EUIType::LanguageUI})
            std::ranges::copy(ShownTexts(View(type)), std::back_inserter(texts));
        return texts;
    };
    game.Press("m_btnSideMenu");
    game.Press("m_btnSetting");
    game.Press("m_btnLanguage");
    game.clock.RunFrame();
    const std::vector<std::string> english = shownTexts();

    game.Press("KR");
    game.TakePicture("LanguageUI/chosen");
    EXPECT_THAT(shownTexts(), Contains("언어"));
    for (const std::string& text : shownTexts()) {
        // This language is written in its own tongue, whichever is chosen, so it is left out.
        if (text != "English") {
            // Looks for a capital with at least two small letters, followed by a space or the end.
            // "Clear stage" would be caught as text left in English, while "Lv.1" passes.
            EXPECT_THAT(text, testing::Not(testing::ContainsRegex("[A-Z][a-z][a-z]+( |$)")));
        }
    }
    game.Press("JP");
    game.clock.RunFrames(2);
    EXPECT_EQ(TextOf(View(EUIType::LobbyBaseTopUI), "m_textUserLevel"), "Lv.1");
    game.Press("EN");
    game.clock.RunFrames(2);
    // Back in English there must be as many texts as at the beginning, so no label was lost or
    // left over on the way.
    EXPECT_THAT(shownTexts(), testing::SizeIs(english.size()));
    EXPECT_THAT(BoxText(), HasSubstr("Clear stage 1-1"));
}

}

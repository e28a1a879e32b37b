#include "lobby/core/UIBase.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

using namespace Tarnwick;
using testing::Contains;
using testing::HasSubstr;

namespace {

using EUIType = UIManager::EUIType;

struct PlayedGuides : testing::Test
{
    PlayedGuides()
    {
        FailOnWarnings();
        game.StartInLobby();
    }

    static engine::SceneObject& View(EUIType type) { return PlayedGame::Screen<UI::UIBase>(type).Object(); }
    static std::string BoxText() { return TextOf(View(EUIType::LobbyStageUI), "m_guideQuest/textDesc"); }

    void DismissRewards()
    {
        constexpr EUIType Rewards[] = {EUIType::AccountLevelUpUI, EUIType::ContentsUnlockUI, EUIType::ItemResultGridUI,
                                       EUIType::ItemExperienceGuideUI, EUIType::ReviewNoticeUI};
        for (int popup = 0; popup < 20; ++popup) {
            game.clock.RunFrames(30, 0.1);
            if (std::ranges::none_of(Rewards, &PlayedGame::IsOpen))
                return;
            game.player.Press(engine::EKey::Escape);
        }
    }

    TemporaryDevice device;
    PlayedGame game{device};
};

TEST_F(PlayedGuides, AClaimPaysAndLeadsToTheNextQuest)
{
    EXPECT_THAT(BoxText(), HasSubstr("Clear stage 1-1"));
    game.Press("btnOpenUI");
    game.TakePicture("guide-first");
    game.Press("m_btnReward"); // leads back to the stage
    EXPECT_FALSE(PlayedGame::IsOpen(EUIType::GuideQuestUI));

    game.EnterBattle({1, 1});
    game.EndBattle(true);
    game.LeaveBattle();
    DismissRewards();
    game.TakePicture("dbg");
    const auto gems = PlayedGame::User().GetCommonCostState().Gem;
    game.Press("btnOpenUI");
    game.TakePicture("guide-claimable");
    game.Press("m_btnReward");
    game.Settle();
    EXPECT_TRUE(PlayedGame::IsOpen(EUIType::ItemResultGridUI));
    DismissRewards();

    EXPECT_EQ(PlayedGame::User().GetCommonCostState().Gem, gems + 50);
    EXPECT_EQ(TextOf(View(EUIType::GuideQuestUI), "m_textGuideQuest"), "Guide 2");
    EXPECT_THAT(BoxText(), HasSubstr("Claim a star reward"));
    game.TakePicture("guide-next");
}

TEST_F(PlayedGuides, ALanguageReachesEveryOpenScreen)
{
    const auto shownTexts = [] {
        std::vector<std::string> texts;
        for (const EUIType type :
             {EUIType::LobbyBaseTopUI, EUIType::LobbyBaseBottomUI, EUIType::LobbyStageUI, EUIType::LanguageUI})
            std::ranges::copy(ShownTexts(View(type)), std::back_inserter(texts));
        return texts;
    };
    game.Press("m_btnSideMenu");
    game.Press("m_btnSetting");
    game.TakePicture("language-en");
    const std::vector<std::string> english = shownTexts();

    game.Press("KR");
    game.TakePicture("language-kr");
    EXPECT_THAT(shownTexts(), Contains("언어"));
    for (const std::string& text : shownTexts()) {
        if (text != "English") {
            EXPECT_THAT(text, testing::Not(testing::ContainsRegex("[A-Z][a-z][a-z]+( |$)")));
        }
    }
    game.Press("EN");
    game.clock.RunFrame();
    EXPECT_THAT(shownTexts(), testing::SizeIs(english.size()));
    EXPECT_THAT(BoxText(), HasSubstr("Clear stage 1-1"));
}

}

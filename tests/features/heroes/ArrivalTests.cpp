#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/render/Screen.h"
#include "engine/world/Light.h"
#include "features/heroes/HeroLobby.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "features/shop/PurchaseLobby.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace {

using namespace Tarnwick;
using testing::ElementsAre;

class Arrivals : public LobbyTest
{
protected:
    static constexpr EUIType Introduction = EUIType::CharacterIntroduceUI;
    static constexpr EUIType Reward = EUIType::CharacterRewardPopupUI;
    static constexpr EUIType Duplicate = EUIType::CharacterDuplicationUI;
    static constexpr int Kael = 1;
    static constexpr int Mira = 2;

    Arrivals()
    {
        screen = Introduction;
        UnlockAllBut();
    }

    static std::shared_ptr<IPureItemData> Hero(int characterID, int count)
    {
        auto item = std::make_shared<PureItemPlayerData>();
        item->ItemPlayerID = 6000 + characterID;
        item->Count = count;
        return item;
    }

    static bool IsLit() { return GameLogicHandler::Logic().MainLight()->Object().IsActive(); }
    Actor* Figure() const
    {
        return lobby.Screen(Introduction)
            .Object()
            .GetComponentInChildren<UI::ActorProfileUI>(engine::ESearch::All)
            ->ShownActor();
    }
    // The texts of the popups as they follow each other.
    std::vector<std::string> CloseAll(std::string_view text)
    {
        std::vector<std::string> shown;
        for (lobby.RunSeconds(2.1); lobby.IsOpen(Reward) || lobby.IsOpen(Duplicate); lobby.RunSeconds(2.1)) {
            screen = lobby.IsOpen(Reward) ? Reward : Duplicate;
            shown.push_back(Shown(screen == Reward ? text : "m_textCount"));
            Look(screen, "received");
            lobby.PressBackKey();
        }
        return shown;
    }
};

TEST_F(Arrivals, AHeroEntersTheDarkStageAndTriesOnEquipment)
{
    lobby.Start();
    lobby->OpenSubUI(LobbySubUI::Shop);
    EXPECT_FALSE(IsLit());
    lobby->Get<ArrivalLobby>().OpenIntroduce(16002);
    EXPECT_EQ(Figure(), nullptr) << "the curtain is down";
    for (const char* moment : {"curtain", "rising", "entering", "named"}) {
        lobby.RunSeconds(0.65);
        lobby.TakePicture(PictureOf(Introduction, moment));
    }
    EXPECT_NE(Figure(), nullptr);
    lobby.RunSeconds(1.5);
    EXPECT_EQ(Shown("m_textName"), "Mira");
    Look(Introduction, "presented");

    const auto slots = lobby.Screen(screen).Object().GetComponentsInChildren<UI::ItemSlotUI>();
    ASSERT_EQ(slots.size(), 2);
    lobby.player.Tap(*slots.back());
    lobby.RunSeconds(1);
    Look(Introduction, "trying-on");

    Press("m_btnDetail");
    lobby.RunSeconds(0.5);
    Look(EUIType::CharacterIntroduceDetailUI, "highest-level");
    lobby.Tap(EUIType::CharacterIntroduceDetailUI, "m_btnDetailStatus");
    EXPECT_TRUE(lobby.IsOpen(EUIType::CharacterDetailStatusUI));
    lobby.PressBackKey();
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(Introduction));

    lobby->CloseUI(Introduction);
    EXPECT_FALSE(IsLit()) << "the shop is still open";
    lobby->OpenSubUI(LobbySubUI::Stage);
    EXPECT_TRUE(IsLit());
}

TEST_F(Arrivals, AnIntroductionComesOnceAndLeadsToTheHeroWhileItsTimeLasts)
{
    lobby.hasSeenIntroductions = false;
    lobby.content.TakeShippedTable("IntroduceTable");
    lobby.content.SetCells("IntroduceTable", 1, {{"popupEndTime", "2034-01-01 00:00"}});
    lobby.Start();
    lobby.RunSeconds(3.5);
    EXPECT_EQ(Shown("m_textClose"), "Go there");
    Press("m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(Introduction));
    screen = EUIType::LobbyCharacterSelectUI;
    EXPECT_EQ(Shown("TextName"), "Mira");

    lobby->Get<ArrivalLobby>().CheckPopupIntroduce();
    EXPECT_FALSE(lobby.IsOpen(Introduction));
    Press("m_btnNext");
    Press("m_btnCutScene");
    lobby.RunSeconds(3.5);
    screen = Introduction;
    EXPECT_EQ(Shown("m_textName"), "Kael");
    EXPECT_EQ(Shown("m_textClose"), "Close");
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(Introduction));
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyCharacterSelectUI));
}

TEST_F(Arrivals, ABoughtHeroIsAnnouncedOnce)
{
    lobby.Start();
    auto& purchases = lobby->Get<PurchaseLobby>();
    purchases.ResultShopProduct(16801, {Hero(Mira, 1)});
    lobby.RunSeconds(0.5);
    lobby.TakePicture(PictureOf(Reward, "entering"));
    EXPECT_THAT(CloseAll("m_textName"), ElementsAre("Mira"));
    EXPECT_THAT(lobby.Local().GetNewCharacters(), ElementsAre(Mira));

    purchases.ResultShopProduct(16801, {Hero(Mira, 2)});
    EXPECT_THAT(CloseAll("m_textName"), ElementsAre("X10"));

    lobby->Get<HeroLobby>().ResultCharacterBuy(Kael); // for materials: nothing else tells of him
    EXPECT_THAT(CloseAll("m_textName"), ElementsAre("Kael"));
}

TEST_F(Arrivals, KoreanTextsFitOnASquatScreen)
{
    lobby.Start();
    ResourceHandler::Instance()->Text().SetLocale(ELaunguageType::KR);
    engine::Screen::SetWindow({720, 960});
    lobby->Get<ArrivalLobby>().OpenIntroduce(16002);
    lobby.RunSeconds(3.5);
    Look(Introduction, "squat");
    lobby->Get<ArrivalLobby>().OpenCharacterIntroduceDetailUI(Mira);
    lobby.RunSeconds(0.5);
    Look(EUIType::CharacterIntroduceDetailUI, "squat");
    lobby->Get<HeroLobby>().ResultCharacterBuy(Mira);
    lobby.RunSeconds(2.1);
    Look(Reward, "squat");
}

}

#include "engine/Clock.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "features/gacha/boxes/BoxLobby.h"
#include "features/gacha/probability/ProbabilityLobby.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/guides/TutorialGuideUI.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/RecordedSounds.h"
#include "support/game/Belongings.h"
#include "user/convert/ItemConvert.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CShopBoxResponse;
using Network::OrderSend::CShopBoxRequest;
using testing::Contains;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

constexpr std::int32_t PlainBox = 100000;
constexpr std::int32_t PickUpBox = 20001;

class RandomBoxes : public LobbyTest
{
protected:
    RandomBoxes()
    {
        screen = EUIType::LobbyShopUI;
        UnlockAllBut();
        lobby.notices.gem = 500;
        lobby.notices.stackItems[3001] = Stack(3001, 12);
    }

    void OpenShop()
    {
        lobby.Start();
        lobby->OpenSubUI(LobbySubUI::Shop);
        lobby.RunSeconds(1);
    }

    // Equipment of these grades, as the server sends it.
    static PureItemList Pieces(std::initializer_list<int> grades)
    {
        constexpr std::int32_t Kinds[] = {100, 1101, 1201, 1301, 1401, 1501};
        PureItemList items;
        for (const int grade : grades) {
            auto piece = std::make_shared<PureItemEquipData>();
            piece->ItemEquipID = Kinds[items.size() % std::size(Kinds)];
            piece->Grade = grade;
            piece->Level = 1;
            items.push_back(std::move(piece));
        }
        return items;
    }
    void Answer(const PureItemList& items, std::int32_t boxID = PlainBox)
    {
        lobby.master.Answer(CShopBoxResponse::Success(
            {.ShopRandomBoxID = boxID, .TotalCount = 1, .Bonus1ChargeCount = 3}, items, boxID));
    }
    EBoxAction Ordered() { return lobby.master.Sent<CShopBoxRequest>().BoxAction; }
};

TEST_F(RandomBoxes, TenOpeningsAreShownAndTheBoxOpensAgainFromThere)
{
    OpenShop();
    Look(screen, "boxes");
    Press("m_btnUI10Times");
    EXPECT_EQ(Ordered(), EBoxAction::Buy10Times);
    Answer(Pieces({1, 1, 2, 1, 3, 1, 1, 5, 1, 4, 2}));
    EXPECT_TRUE(lobby.IsOpen(EUIType::GachaEffectUI));
    EXPECT_FALSE(lobby.IsOpen(EUIType::GachaResultMultipleUI));
    lobby.RunSeconds(1.8);
    Look(EUIType::GachaEffectUI, "shaking");
    lobby.RunSeconds(1.2);
    lobby.TakePicture("GachaEffectUI/breaking");
    lobby.RunSeconds(1);
    EXPECT_FALSE(lobby.IsOpen(EUIType::GachaEffectUI));
    lobby.RunSeconds(1);
    lobby.TakePicture("GachaResultMultipleUI/opening");
    lobby.RunSeconds(3);
    Look(EUIType::GachaResultMultipleUI, "eleven");

    lobby.Tap(EUIType::GachaResultMultipleUI, "m_btnUIOnce");
    EXPECT_EQ(Ordered(), EBoxAction::BuyOnce);
    Answer(Pieces({5}));
    EXPECT_FALSE(lobby.IsOpen(EUIType::GachaResultMultipleUI));
    lobby.RunSeconds(1.5);
    lobby.TakePicture("GachaEffectUI/solo");
    const engine::Vector2 skip =
        lobby.player.MiddleOf(PartOf(lobby.Screen(EUIType::GachaEffectUI).Object(), "m_btnSkip"));
    const std::size_t orders = lobby.master.sent.size();
    lobby.player.Tap(skip); // cuts the show short, but not the result
    lobby.RunFrames(2);
    lobby.player.Tap(skip); // where the price of ten will be
    EXPECT_EQ(lobby.master.sent.size(), orders);
    lobby.RunSeconds(3);
    EXPECT_FALSE(lobby.IsOpen(EUIType::GachaEffectUI));
    Look(EUIType::GachaResultSoloUI, "best");
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(EUIType::GachaResultSoloUI));
}

TEST_F(RandomBoxes, AnOpeningIsHeardUntilItIsSkipped)
{
    OpenShop();
    RecordedSounds sounds;
    Press("m_btnUIOnce");
    Answer(Pieces({1}));
    lobby.RunSeconds(4);
    EXPECT_THAT(std::exchange(sounds.played, {}),
                ElementsAre("ButtonClick", "Stamp", "Rattle", "Rattle", "BoxOpen", "Reward"));

    sounds.stopped.clear();
    lobby.Tap(EUIType::GachaResultSoloUI, "m_btnUI10Times");
    Answer(Pieces({1, 1, 2, 3, 5, 1}));
    lobby.RunSeconds(0.8);
    lobby.Tap(EUIType::GachaEffectUI, "m_btnSkip");
    EXPECT_THAT(std::exchange(sounds.played, {}), ElementsAre("ButtonClick", "Stamp", "Rattle", "ButtonClick"));
    EXPECT_THAT(sounds.stopped, Contains(3)) << "the rattling";
    lobby.RunSeconds(4);
    EXPECT_THAT(sounds.played,
                UnorderedElementsAre("ItemAppear", "ItemAppear", "ItemAppear", "ItemAppear", "ItemAppear", "Reward"));
}

TEST_F(RandomBoxes, APointerLeadsToTheFirstOpeningThatCanBePaid)
{
    lobby.notices.stackItems[3001].Count = 1;
    lobby.LogIn();
    lobby.Local().RegisterTutoGuide(EContentsType::TouchCommonCubeOpen);
    OpenShop();
    Look(screen, "pointer");
    const auto* pointer = engine::SceneManager::FindComponent<Script::UI::Object::TutorialGuideUI>();
    ASSERT_NE(pointer, nullptr);
    const auto placeOf = [](const engine::SceneObject& object) { return engine::LayoutRect::Of(object)->Position().x; };
    EXPECT_NEAR(placeOf(PartOf(pointer->Object(), "m_goArrowDown")),
                placeOf(PartOf(lobby.Screen(screen).Object(), "m_btnUIOnce")), 1);
}

TEST_F(RandomBoxes, WhatIsNoEquipmentIsNamedToo)
{
    lobby.Start();
    lobby->Get<BoxLobby>().OpenGachaResult(PlainBox, ItemConvert::BuildItemInfos({Currency(Gold, 500)}));
    lobby.RunSeconds(3);
    Look(EUIType::GachaResultSoloUI, "gold");
    EXPECT_EQ(TextOf(lobby.Screen(EUIType::GachaResultSoloUI).Object(), "m_textName"),
              SampleLobby::Text("[ITEM_CURRENCY_GOLD_NAME]"));
    // A box whose row is gone shows what it gave.
    lobby->Get<BoxLobby>().OpenGachaResult(7, ItemConvert::BuildItemInfos(Pieces({6})));
    lobby.RunSeconds(3);
}

TEST_F(RandomBoxes, AnAdvertOpensOneADayAndWaitsForTheNext)
{
    constexpr std::string_view ads = "ShopBox_PickUp(Clone)/m_btnUIAds";
    OpenShop();
    EXPECT_EQ(Shown(ads), "1/1");
    Press(ads);
    lobby.Tap(EUIType::SelectPopupUI, "m_buttonNo"); // to wish first
    lobby.master.EndAd(true);
    EXPECT_EQ(Ordered(), EBoxAction::BuyAdSuccess);
    lobby.master.Answer(CShopBoxResponse::Success(
        {.ShopRandomBoxID = PickUpBox, .LastAdsTime = engine::Clock::UtcNow(), .LastAdsDayCount = 1}, Pieces({1}),
        PickUpBox));
    lobby.PressBackKey(); // the show
    lobby.PressBackKey(); // the result
    EXPECT_EQ(Shown(ads), "0/1");
    Press(ads);
    EXPECT_EQ(lobby.TakeToast(), SampleLobby::Text("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]"));
}

TEST_F(RandomBoxes, OneThatIsSoldForAWhileCountsDownAndGoes)
{
    constexpr std::string_view Box = "ShopBox_PickUp(Clone)";
    constexpr std::string_view Ads = "ShopBox_PickUp(Clone)/m_btnUIAds";
    const engine::DateTime now{2030, 6, 15, 12, 0, 0};
    lobby.Clock().SetUtcNow(now);
    lobby.content.TakeShippedTable("ShopRandomBoxTable");
    lobby.content.SetCells("ShopRandomBoxTable", 1,
                           {{"endTime", "2030-06-15 14:00"}, {"ADMaxCount_Open1", "3"}, {"ADCoolTime_Open1", "3600"}});
    lobby.notices.boxStateData[PickUpBox] = {
        .ShopRandomBoxID = PickUpBox, .LastAdsTime = now.AddSeconds(-600), .LastAdsDayCount = 1};
    OpenShop();
    Look(screen, "period");
    lobby.Clock().Advance(3000);
    lobby.RunFrames(3);
    EXPECT_EQ(Shown(Ads), "2/3");
    lobby.Clock().Advance(4300);
    lobby.RunFrames(3);
    EXPECT_FALSE(PartOf(lobby.Screen(screen).Object(), Box).IsActive());
}

TEST_F(RandomBoxes, WhoCannotPayIsToldSo)
{
    lobby.notices.stackItems.clear();
    lobby.notices.gem = 10;
    OpenShop();
    Press("m_btnUI10Times");
    EXPECT_EQ(lobby.TakeToast(), SampleLobby::Text("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]"));
}

TEST_F(RandomBoxes, WhoHasWishedForNothingIsRemindedOnceADay)
{
    lobby.Start();
    auto& boxes = lobby->Get<BoxLobby>();
    boxes.TryBoxOpen(PickUpBox, EBoxAction::BuyOnce);
    lobby.RunFrames(3);
    Look(EUIType::SelectPopupUI, "no-wish");
    EXPECT_TRUE(lobby.master.sent.empty());
    lobby.Tap(EUIType::SelectPopupUI, "m_buttonNo");
    EXPECT_EQ(Ordered(), EBoxAction::BuyOnce);
    lobby.master.DropOrders();
    boxes.TryBoxOpen(PickUpBox, EBoxAction::Buy10Times);
    EXPECT_EQ(Ordered(), EBoxAction::Buy10Times);
    lobby.master.DropOrders();
}

TEST_F(RandomBoxes, KoreanTextsFitOnASquatScreen)
{
    engine::Screen::SetWindow({720, 960});
    lobby.notices.stackItems.clear();
    lobby.Start();
    ResourceHandler::Instance()->Text().SetLocale(ELaunguageType::KR);
    lobby->OpenSubUI(LobbySubUI::Shop);
    lobby.RunSeconds(1);
    Look(screen, "squat");
    lobby->Get<ProbabilityLobby>().TryViewBoxProbability(PickUpBox);
    lobby.RunFrames(3);
    Look(EUIType::BoxProbabilityNewUI, "squat");
    lobby.PressBackKey();
    lobby->Get<BoxLobby>().ResultGacha(ItemConvert::BuildItemInfos(Pieces({1, 1, 4, 1, 3, 1, 1, 2, 1, 4, 2, 1})),
                                       PickUpBox);
    lobby.RunSeconds(2.2);
    Look(EUIType::GachaEffectUI, "squat");
    lobby.RunSeconds(4);
    Look(EUIType::GachaResultMultipleUI, "squat");
    lobby->Get<BoxLobby>().OpenGachaResult(PickUpBox, ItemConvert::BuildItemInfos(Pieces({4})));
    lobby.RunSeconds(3);
    Look(EUIType::GachaResultSoloUI, "squat");
    lobby.PressBackKey();
    lobby.PressBackKey();
    lobby->Get<ProbabilityLobby>().TryEnterWishUI(PickUpBox);
    lobby.RunFrames(3);
    Look(EUIType::LobbyWishListUI, "squat");
}

}

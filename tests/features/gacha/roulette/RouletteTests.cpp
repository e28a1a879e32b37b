#include "engine/Clock.h"
#include "engine/assets/Theme.h"
#include "engine/scene/Template.h"
#include "engine/ui/Toggle.h"
#include "features/events/core/EventUserInfos.h"
#include "features/gacha/roulette/Roulette.h"
#include "features/gacha/roulette/RouletteBonusSlot.h"
#include "features/gacha/roulette/RoulettePopupUIModel.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/EventOrders.h"
#include "net/orders/EventResults.h"
#include "support/game/Belongings.h"

#include <cmath>

namespace {

using namespace Tarnwick;
using engine::DateTime;
using Network::OrderListen::CSpinRouletteResponse;
using Network::OrderSend::CSpinRouletteRequest;
using Shared::ERouletteSpinType;
using testing::IsEmpty;

constexpr std::int32_t Wheel = 20011;
constexpr std::int32_t Clover = 9001; // the jackpot takes two, and one horseshoe
constexpr std::int32_t Horseshoe = 20901;

class RouletteTest : public LobbyTest
{
protected:
    RouletteTest()
    {
        screen = EUIType::NormalRoulettePopupUI;
        UnlockAllBut();
        lobby.Clock().SetUtcNow(Start);
        lobby.notices.eventData[Wheel] = RunningEvent(Wheel, Start, Start.AddDays(28), Start.AddDays(30));
        lobby.notices.ItemETCInfoData = {{Clover, 1}, {Horseshoe, 1}};
    }

    void OpenWheel()
    {
        lobby.Start();
        lobby.Tap(EUIType::LobbyStageUI, "m_btnNormalRoulette");
        lobby.RunSeconds(0.5);
    }
    // As the server does: what has changed first.
    void Answer(std::int32_t slot, const PureItemList& rewards, const PureItemList& jackpot = {})
    {
        lobby.User().UpdateRouletteInfoData({{EEventType::NormalRoulette,
                                              {.EventID = Wheel,
                                               .FreeSpinCount = 1,
                                               .AdSpinCount = ++m_adSpins,
                                               .AdViewTime = engine::Clock::UtcNow().AddSeconds(600),
                                               .UpdateTime = Start.Date().AddDays(1)}}});
        auto answer = std::make_shared<CSpinRouletteResponse>();
        answer->ResponseCode = EOrderResponse::Success;
        answer->RewardSlot = slot;
        answer->SpinRewardList = rewards;
        answer->BonusRewardList = jackpot;
        lobby.master.Answer(answer);
    }
    static std::shared_ptr<IPureItemData> Piece(std::int32_t itemID)
    {
        auto piece = std::make_shared<PureItemEtcData>();
        piece->ID = itemID;
        piece->Count = 1;
        return piece;
    }
    std::size_t Orders() const { return lobby.master.sent.size(); }
    std::size_t LitPieces()
    {
        return std::ranges::count_if(lobby.Screen(screen).Object().GetComponentsInChildren<UI::RouletteBonusSlot>(),
                                     [](const auto* piece) { return IsShown(piece->Object(), "goActiveEffect"); });
    }

    const DateTime Start{2026, 3, 10, 12, 0, 0};

private:
    std::int32_t m_adSpins = 0;
};

TEST_F(RouletteTest, APieceFliesToItsPlaceAndTheLastOneSetsOffTheJackpot)
{
    OpenWheel();
    EXPECT_EQ(Shown("btnStart/m_TextCount"), "1/1");
    EXPECT_EQ(LitPieces(), 2);
    Look(screen, "rest");
    Press("btnStart");
    EXPECT_EQ(lobby.master.Sent<CSpinRouletteRequest>().EventID, Wheel);
    EXPECT_EQ(lobby.master.Sent<CSpinRouletteRequest>().RouletteSpinType, ERouletteSpinType::Free);

    lobby.User().UpdateItemETCInfoData({{Clover, 0}, {Horseshoe, 0}});
    Answer(3, {Piece(Clover)}, {Currency(Gold, 5000)});
    lobby.RunSeconds(3);
    lobby.TakePicture("RoulettePopupUI/turning");
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(screen));
    lobby.RunSeconds(2.4);
    lobby.TakePicture("RoulettePopupUI/flying");
    lobby.RunSeconds(1.5);
    EXPECT_EQ(LitPieces(), 3);
    lobby.TakePicture("RoulettePopupUI/lights");
    const std::size_t orders = Orders();
    Press("m_btnClose");
    Press("btnStartAds");
    EXPECT_EQ(Orders(), orders);
    EXPECT_TRUE(lobby.IsOpen(screen));
    lobby.RunSeconds(1.3);
    lobby.TakePicture("RoulettePopupUI/dancing");
    lobby.RunSeconds(1.2);
    lobby.TakePicture("RoulettePopupUI/jackpot");
    lobby.RunSeconds(2);
    ASSERT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.RunSeconds(2);
    lobby.PressBackKey();
    lobby.RunSeconds(3);
    EXPECT_EQ(LitPieces(), 0);
    EXPECT_FALSE(lobby.IsOpen(EUIType::BlockUI));
    Look(screen, "cooling");

    lobby.RunSeconds(600);
    Press("btnStartAds");
    lobby.master.EndAd(true);
    EXPECT_EQ(lobby.master.Sent<CSpinRouletteRequest>().RouletteSpinType, ERouletteSpinType::Ad);
    Answer(1, {Currency(Gold, 2000)});
    lobby.RunSeconds(6);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
}

TEST_F(RouletteTest, OneThatSkipsShowsItsRewardAtOnceAndARefusedOneIsTold)
{
    lobby.LogIn();
    lobby.Local().RegisterTutoGuide(EContentsType::TryToSpin);
    OpenWheel();
    Look(screen, "guide");
    Press("m_btnHelpCenter");
    lobby.RunSeconds(0.5);
    Look(EUIType::HelpCenterPopupUI, "roulette");
    lobby.PressBackKey();
    Press("m_btnBonusProbInfo");
    lobby.RunSeconds(0.5);
    Look(EUIType::BoxProbabilityNewUI, "roulette");
    lobby.PressBackKey();
    lobby.player.Tap(*PartOf(lobby.Screen(screen).Object(), "m_btnSkip").GetComponent<engine::Toggle>());
    Press("btnStart");
    lobby.master.Answer(Network::NewResult<CSpinRouletteResponse>(EOrderResponse::UNDEFINED));
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_ORDER_REFUSED_TEXT]"));
    Press("btnStart");
    Answer(8, {Currency(Gold, 2000)});
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.RunSeconds(2);
    lobby.PressBackKey();
    lobby.RunSeconds(2);
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(screen));
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyStageUI));
}

TEST_F(RouletteTest, WithoutARunningEventItsScreenLeadsHome)
{
    lobby.notices.eventData.clear();
    lobby.Start();
    lobby->OpenSubUI(LobbySubUI::NormalRoulette);
    lobby.RunFrames(2);
    EXPECT_FALSE(lobby.IsOpen(screen));
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyStageUI));
}

TEST_F(RouletteTest, OneThatEndsWhileItTurnsStillPays)
{
    lobby.notices.eventData[Wheel].endTime = Start.AddMinutes(1);
    OpenWheel();
    Press("btnStart");
    lobby.Clock().SetUtcNow(Start.AddMinutes(2));
    Answer(1, {Currency(Gold, 2000)});
    lobby.RunSeconds(6);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.RunSeconds(2);
    lobby.PressBackKey();
    lobby.RunSeconds(2);
    Press("m_btnBonusProbInfo");
    lobby.RunSeconds(0.5);
    EXPECT_TRUE(lobby.IsOpen(EUIType::BoxProbabilityNewUI));
}

// The answer to the last one was lost; what it has changed comes with the refusal.
TEST_F(RouletteTest, ARefusalShowsWhatIsLeftAndTheNextDayBringsNewSpins)
{
    const DateTime midnight = Start.Date().AddDays(1);
    OpenWheel();
    lobby.User().UpdateItemETCInfoData({{Clover, 2}});
    lobby.User().UpdateRouletteInfoData(
        {{EEventType::NormalRoulette,
          {.EventID = Wheel, .FreeSpinCount = 1, .AdSpinCount = 3, .UpdateTime = midnight}}});
    Press("btnStart");
    lobby.master.Answer(Network::NewResult<CSpinRouletteResponse>(EOrderResponse::UNDEFINED));
    EXPECT_EQ(Shown("btnStartAds/m_TextCount"), "0/3");
    EXPECT_EQ(LitPieces(), 3);
    lobby.Clock().SetUtcNow(midnight.AddSeconds(1));
    lobby.RunSeconds(1);
    EXPECT_TRUE(IsShown(lobby.Screen(screen).Object(), "btnStart"));
    EXPECT_EQ(Shown("btnStart/m_TextCount"), "1/1");
}

TEST_F(RouletteTest, ItsDotTellsWhetherASpinIsReady)
{
    constexpr std::int32_t Former = 7;
    const DateTime past = Start.AddMinutes(-1);
    const DateTime future = Start.AddMinutes(1);
    lobby.content.TakeShippedTable("RouletteTable");
    lobby.content.SetCells("RouletteTable", 0, {{"freeCount", "2"}, {"ADCount", "1"}});
    lobby.Start();
    const auto isReady = [this](const UserRouletteInfoData& state) {
        lobby.User().UpdateRouletteInfoData({{EEventType::NormalRoulette, state}});
        return lobby->Get<RouletteLobby>().CheckAbleNormalRoulette();
    };
    EXPECT_TRUE(lobby->Get<RouletteLobby>().CheckAbleNormalRoulette());
    EXPECT_TRUE(isReady({.EventID = Wheel, .FreeSpinCount = 1, .FreeCoolTime = past, .UpdateTime = future}));
    EXPECT_FALSE(isReady({.EventID = Wheel, .FreeSpinCount = 1, .FreeCoolTime = future, .UpdateTime = future}));
    EXPECT_TRUE(isReady({.EventID = Wheel, .FreeSpinCount = 2, .UpdateTime = future}));
    const UserRouletteInfoData usedUp{.EventID = Wheel, .FreeSpinCount = 2, .AdSpinCount = 1};
    EXPECT_FALSE(isReady(usedUp)); // nothing gives them back
    EXPECT_FALSE(isReady({.EventID = Wheel, .FreeSpinCount = 2, .AdSpinCount = 1, .UpdateTime = future}));
    EXPECT_TRUE(isReady({.EventID = Wheel, .FreeSpinCount = 2, .AdSpinCount = 1, .UpdateTime = past}));
    EXPECT_TRUE(isReady({.EventID = Former, .FreeSpinCount = 2, .AdSpinCount = 1, .UpdateTime = future}));
}

TEST_F(RouletteTest, AnEventsWheelCountsItsPrizesAndClosesWithIt)
{
    screen = EUIType::EventRoulettePopupUI;
    lobby.content.TakeShippedTable("RouletteSlotTable");
    lobby.content.SetCells("RouletteSlotTable", 1, {{"rewardLimit", "5"}});
    lobby.content.TakeShippedTable("RouletteTable");
    lobby.content.SetCells("RouletteTable", 0, {{"consumeID", "20001"}, {"pointID", "2"}});
    lobby.Start();
    const auto model = lobby->NewModel<UI::EventRoulettePopupUIModel>();
    model->FindEvent = [this](EEventType) {
        return std::make_shared<EventRouletteInfo>(*EventTable::Find(Wheel),
                                                   UserEventData{.eventID = Wheel, .endTime = Start.AddMinutes(5)});
    };
    model->Read(lobby->UserHandler());
    lobby->OpenUI(screen, model);
    lobby.RunSeconds(1);
    Look(screen, "event");
    EXPECT_EQ(Shown("1/txtLimitReward"), "0/5");
    Press("btnStartTicket");
    EXPECT_EQ(lobby.master.Sent<CSpinRouletteRequest>().RouletteSpinType, ERouletteSpinType::Consume);
    lobby.Clock().SetUtcNow(Start.AddMinutes(6));
    lobby.RunSeconds(2);
    EXPECT_FALSE(lobby.IsOpen(screen));
}

TEST_F(RouletteTest, TheWheelStopsWithinTheMiddleOfWhatWasWon)
{
    lobby.Start();
    engine::SceneObject& scene = engine::Template(R"({"Screen": "", "order": 30, "over": [{"Roulette": "Wheel"}]})",
                                                  "Test", engine::LoadPartOrTemplate)
                                     .Instantiate();
    UI::Roulette& wheel = *PartOf(scene, "Wheel").GetComponent<UI::Roulette>();
    auto config = std::make_shared<RouletteConfig>();
    config->SpinDuration = 5;
    config->SpinRotateSpeed = 3;
    config->AnglePadding = 0.5f;
    config->SpinCurve.keys = {{0, 0, 2, 2}, {1, 1, 0, 0}};
    std::vector<const RouletteSlotTable*> rows;
    for (const RouletteSlotTable* row : RouletteSlotTable::FindGroup(Wheel)) {
        if (row->slotNumber > 0)
            rows.push_back(row);
    }
    ASSERT_EQ(rows.size(), 8);
    wheel.Init(config, rows, {});
    const auto angle = [&scene] { return PartOf(scene, "RouletteBoard").GetTransform().LocalEulerAngles().z; };
    for (const auto& [slot, low, high] : {std::tuple(3, 5523.75f, 5546.25f), {8, 5388.75f, 5411.25f}}) {
        const engine::Task<> spin = wheel.Spin(slot, false, {});
        float turned = std::remainder(angle(), 360.0f);
        for (float last = angle(); !spin.IsDone(); last = angle()) {
            lobby.RunFrames();
            turned += std::remainder(angle() - last, 360.0f);
        }
        EXPECT_GE(turned, low - 0.1f);
        EXPECT_LE(turned, high + 0.1f);
    }
}

}

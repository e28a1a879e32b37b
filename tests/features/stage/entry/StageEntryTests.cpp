/*
 * Tests what happens between the press on a stage and the order to enter it. Each test sets the
 * stamina and starts the lobby, calls StageEntryLobby and then reads the recorded EnterStage
 * calls, toasts and popups. The first test covers the costs, an unknown stage and a pending order;
 * the second covers the offer to lower the graphics quality after a slow battle, which holds the
 * entry back until it is answered.
 */
#include "engine/text/Format.h"
#include "engine/ui/CheckScreen.h"
#include "features/stage/entry/StageEntryLobby.h"
#include "lobby/core/controller/LobbyTest.h"

using namespace Tarnwick;
using namespace testing;
using DungeonType = DungeonTable::DungeonType;

namespace {

constexpr std::string_view CostLacking = "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]";

// A stage costs 5 stamina.
class StageEntry : public LobbyTest
{
protected:
    // The clock and the stamina are set before lobby.Start, with the stamina dated to the same
    // moment, so that no time has passed in which it could have grown.
    void Start(std::int32_t stamina)
    {
        lobby.Clock().SetUtcNow(noon);
        lobby.notices.staminaState = RawStaminaState{.LastValue = stamina, .LastTime = noon};
        lobby.Start();
    }
    StageEntryLobby& Entry() const { return lobby->Get<StageEntryLobby>(); }
    void MakeSlow(EQualityType quality, std::int32_t frameRate)
    {
        lobby.Local().RegisterSettingData({.QualityType = quality});
        lobby.Local().RegisterAverageFPS(frameRate);
    }
    // The text recorded for an entry into stage 1-1. The plus signs turn the flags into numbers,
    // so an ad entry with a schedule ends in "1 1".
    static std::string Call(DungeonType type, bool isAds, bool hasSchedule)
    {
        return engine::Format("EnterStage {0} 1 1 {1} {2}", static_cast<int>(type), +isAds, +hasSchedule);
    }

    const engine::DateTime noon{2026, 3, 2, 12, 0, 0};
    // Built from noon, so it must stay declared after it. The dungeon is open for one hour from
    // that moment.
    const DungeonScheduleData schedule{false, noon, noon.AddSeconds(3600)};
};

TEST_F(StageEntry, EachKindOfStageTestsItsCostInItsOwnWay)
{
    UserItemKeyData& keys = lobby.notices.keyItems[7001]; // today's are spent
    keys.ItemID = 7001;
    keys.UpdateTime = noon;
    Start(5);
    Entry().EnterMainStage(1, 1);
    Entry().EnterHardStage(1, 1);                                                 // costs 10, but only the server knows
    Entry().EnterEventDungeonStage(DungeonType::GoldRush, 1, 1, false, schedule); // without a key
    EXPECT_EQ(lobby.TakeToast(), lobby.Text(CostLacking));
    EXPECT_FALSE(lobby.IsOpen(EUIType::StaminaChargePopupUI));
    lobby.User().UpdateEventDungeonMode({.harvestAmount = 70});
    // The fourth argument stands for an ad, which lets the player in without the key that was
    // lacking above. Entering also stores the harvest amount of 70 locally.
    Entry().EnterEventDungeonStage(DungeonType::GoldRush, 1, 1, true, schedule);
    EXPECT_EQ(lobby.Local().GetLatestHarvestCoint(), 70);
    // One less than the 5 that a stage costs.
    lobby.User().UpdateStamina(RawStaminaState::DefaultData(4));
    Entry().EnterEventStage(1, 1, schedule); // whatever is lacking, stamina is offered
    EXPECT_TRUE(lobby.IsOpen(EUIType::StaminaChargePopupUI));

    lobby.User().UpdateStamina(RawStaminaState::DefaultData(5));
    Entry().EnterMainStage(9, 9);
    EXPECT_FAULTS("던전 테이블을 찾을 수 없습니다.");
    // While another order is pending, even a stage that the player can pay for is not entered.
    lobby.master.hasOrder = true;
    Entry().EnterMainStage(1, 1);
    // The calls were never taken before, so this covers the whole test: of all the attempts above,
    // just these three reached the server.
    EXPECT_THAT(lobby.master.TakeCalls(),
                ElementsAre(Call(DungeonType::MainStage, false, false), Call(DungeonType::HardStage, false, false),
                            Call(DungeonType::GoldRush, true, true)));
}

TEST_F(StageEntry, AfterASlowBattleBothAnswersOfTheQualityOfferEnterTheStage)
{
    Start(30);
    using enum EQualityType;
    // No offer is made in these cases: Low has no step below it, a rate of 0 does not count as
    // slow, and 30 is just fast enough.
    for (const auto& [quality, frameRate] : {std::pair(Low, 20), std::pair(High, 0), std::pair(High, 30)}) {
        MakeSlow(quality, frameRate);
        Entry().EnterHardStage(1, 1);
        EXPECT_THAT(lobby.master.TakeCalls(), SizeIs(1)) << frameRate;
    }
    for (const auto& [quality, button, after] :
         {std::tuple(High, "m_buttonOk", Medium), std::tuple(Medium, "m_buttonOk", Low),
          std::tuple(High, "m_buttonNo", High)}) {
        MakeSlow(quality, 29);
        Entry().EnterEventDungeonStage(DungeonType::GoldRush, 1, 1, true, schedule);
        EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());
        lobby.RunFrames();
        EXPECT_THAT(engine::CheckScreen(lobby.Screen(EUIType::SelectPopupUI).Object()), IsEmpty());
        lobby.Tap(EUIType::SelectPopupUI, button);
        // Both answers lead to the same call, so the ad and the schedule survive the wait for the
        // popup. Yes lowers the quality by one step, No keeps it.
        EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre(Call(DungeonType::GoldRush, true, true)));
        EXPECT_EQ(lobby.Local().GetSettingData().QualityType, after);
    }
}

}

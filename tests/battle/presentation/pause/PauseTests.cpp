/*
 * Taps and key presses on a HUD test bench open, use and close the pause screen, and the results
 * are read back from the battle logic, the settings and the HUD's widgets. The Pause fixture
 * starts a quiet sample battle and moves it on by one step, so its tests begin in a battle that
 * runs and is not paused. Two more benches are plain aliases: one leaves the start to the test and
 * asks for a pause right away, the other runs a ShippedBattle that its tests begin with options of
 * their own. Opening and closing must keep the logic's pause flag, its popup flag and the visible
 * screen in agreement.
 */
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/mode/InGameManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/HudBench.h"
#include "battle/presentation/meter/DamageMeterUISlot.h"
#include "battle/presentation/pause/PauseUI.h"
#include "engine/ui/LayoutOptions.h"
#include "engine/ui/Toggle.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/modules/ModuleSlotLists.h"
#include "services/store/OxPrefs.h"

namespace {

using namespace Tarnwick;
using engine::EKey;

class Pause : public HudBench<SampleBattle>
{
protected:
    Pause()
    {
        battle.StartQuiet();
        battle.Step();
    }

    bool IsOpen(EUIType screen) const { return Find(".", screen).IsActive(); }
    void Press(EKey key)
    {
        // Both halves are needed: without the release the key would stay held for the rest of the
        // test.
        Hold(key, true);
        Hold(key, false);
    }
};

using BattleUnderItsCurtain = HudBench<SampleBattle>;

TEST_F(BattleUnderItsCurtain, CannotBePaused)
{
    // No step follows the start here, unlike in Pause, so the key comes at the very beginning of
    // the battle and must be refused.
    battle.Start();
    Hold(EKey::Escape, true);
    EXPECT_FALSE(battle.Logic().IsPause());
}

TEST_F(Pause, StopsTheBattleUntilAnyWayBackIsTaken)
{
    // The second way back is written as a path, because the settings screen has an m_btnClose too.
    for (const char* wayBack : {"m_btnContinue", "m_pauseUI/m_btnClose"}) {
        Tap("m_pauseButton");
        // Read after the tap, so the ten steps below lie wholly within the pause. The exact
        // comparison is meant: a paused battle may not take even one step's time off the limit.
        const float time = battle.Director().TimeLimit;
        battle.Step(10);
        EXPECT_EQ(battle.Director().TimeLimit, time);
        EXPECT_TRUE(battle.Logic().isOpendPopup);
        Tap(wayBack);
        // One flag left standing is enough to fail, since a pause that ends only in the HUD or
        // only in the logic would leave the two in disagreement.
        EXPECT_FALSE(Hud().IsOpenPauseUI() || battle.Logic().IsPause() || battle.Logic().isOpendPopup);
    }
    Hud().SetVisible(false); // as in a cut scene
    Press(EKey::Escape);
    ASSERT_TRUE(battle.Logic().IsPause());
    battle.Step(20); // before that it would be the second of a double tap
    // A bare point near the corner, not a button: while the HUD is hidden a touch there has to be
    // enough to go on.
    player.Tap({5, 5});
    EXPECT_FALSE(battle.Logic().IsPause());
}

TEST_F(Pause, EscapeTakesAlongWhatItHasOpenedButChangesNothingUnderAnotherMessage)
{
    for (const auto& [button, screen] :
         {std::pair{"m_btnSetting", EUIType::PauseSettingUI}, {"m_btnHome", EUIType::SelectPopupUI}}) {
        Press(EKey::Escape);
        Tap(button);
        ASSERT_TRUE(IsOpen(screen));
        // A single press has to close the child screen and the pause below it; if it closed only
        // the child, IsPause would still be true two lines down.
        Press(EKey::Escape);
        EXPECT_FALSE(IsOpen(screen));
        EXPECT_FALSE(battle.Logic().IsPause());
    }
    // Leaves the battle paused with the question about going home open, which is the state the
    // first round of the loop starts from.
    Press(EKey::Escape);
    Tap("m_btnHome");
    // Round one starts paused: Escape under the message changes nothing, and after the OK it ends
    // the pause. Round two therefore starts unpaused, and there the last Escape opens the pause
    // again. The rounds depend on this order.
    for (const bool isPaused : {true, false}) {
        battle.Mode().OpenCommonPopup("Notice", "You will be signed in again", "", "", [] {}, {}, 1000);
        Press(EKey::Escape);
        EXPECT_TRUE(IsOpen(EUIType::SelectPopupUI));
        EXPECT_EQ(battle.Logic().IsPause(), isPaused);
        Tap("m_buttonOk", EUIType::SelectPopupUI);
        Press(EKey::Escape);
        EXPECT_EQ(battle.Logic().IsPause(), !isPaused) << "it has been answered";
    }
}

TEST_F(Pause, GivingUpNeedsAYesAndTheNextBattleRuns)
{
    Tap("m_pauseButton");
    Tap("m_btnHome");
    Look("leave-battle", EUIType::SelectPopupUI);
    // A "no" leads back to the pause, not to the battle, and must not reach the master as a
    // give-up.
    Tap("m_buttonNo", EUIType::SelectPopupUI);
    EXPECT_TRUE(battle.Logic().IsPause());
    EXPECT_THAT(battle.master.giveUps, testing::IsEmpty());
    Tap("m_btnHome");
    Tap("m_buttonOk", EUIType::SelectPopupUI);
    EXPECT_THAT(battle.master.giveUps, testing::SizeIs(1));

    // The same bench goes straight on to another battle, so a pause screen left over from the one
    // given up would show here.
    battle.Leave();
    battle.StartQuiet();
    EXPECT_FALSE(Hud().IsOpenPauseUI());
}

TEST_F(Pause, AQualityCountsAndIsStoredOnlyWithOK)
{
    // Looks the toggles up anew at each call, so that no pointer is carried over from one opening
    // of the settings to the next.
    const auto toggles = [this] {
        return Find(".", EUIType::PauseSettingUI).GetComponentsInChildren<engine::Toggle>();
    };
    Tap("m_pauseButton");
    for (const auto& [button, quality] :
         {std::pair{"m_btnClose", EQualityType::High}, {"m_btnOK", EQualityType::Low}}) {
        Tap("m_btnSetting");
        // In the second round this also proves that the choice made before m_btnClose was dropped,
        // as the first toggle is on again.
        EXPECT_TRUE(toggles()[0]->IsOn());
        player.Tap(*toggles()[2]);
        // The second tap on the same toggle must not switch it off. The count below would be 0 if
        // it did, and 2 if the first toggle had stayed on.
        player.Tap(*toggles()[2]);
        EXPECT_EQ(std::ranges::count_if(toggles(), &engine::Toggle::IsOn), 1);
        Look("chosen", EUIType::PauseSettingUI);
        Tap(button, EUIType::PauseSettingUI);
        EXPECT_EQ(GameLogicHandler::SettingData().QualityType, quality);
        EXPECT_TRUE(Hud().IsOpenPauseUI());
    }
    // The loop only proves the settings in memory; this reads the stored copy.
    EXPECT_EQ(OxPrefs::GetObject(SettingData::StoreKey, std::make_shared<SettingData>())->QualityType,
              EQualityType::Low);
}

using ShippedPause = HudBench<ShippedBattle>;

TEST_F(ShippedPause, PlacesModulesByTheirKindAndGrowsWithTheCores)
{
    battle.Begin({});
    const auto owned = [](std::int32_t moduleID, bool freeSlot) {
        return OwnedModuleInfo{{moduleID, 1, freeSlot}, ModuleTable::FindGroup(moduleID).front()};
    };
    std::vector<UI::TooltipPopupOrder> tooltips;
    // The area grows by 130 for a further row, which fits rows of four: 8 slots need 325, 9 to 12
    // need 455, and the 13th core opens another row at 585.
    for (const auto& [cores, height] : {std::pair{0, 325}, {9, 455}, {12, 455}, {13, 585}}) {
        auto model = std::make_shared<UI::PauseUIModel>();
        model->OwnedModuleListData = {.Actives = {owned(201, true), owned(301, false)},
                                      .Passives = std::vector(9, owned(501, false)),
                                      .Cores = std::vector(cores, owned(100, false))};
        // The list is captured by reference and declared before the loop, so it outlives the
        // models that write to it.
        model->OnOpenTooltipPopup = [&tooltips](const UI::TooltipPopupOrder& order) { tooltips.push_back(order); };
        Get<UI::PauseUI>("m_pauseUI").Open(model);
        EXPECT_EQ(Get<engine::LayoutOptions>("m_coreArea").Preferred().y, height);
        // Eight slots are the least, filled or not: 0 cores still give 8, while 13 give 13.
        EXPECT_EQ(Get<UI::ModuleDetailSlotUIList>("m_coreList").Count(), std::max(cores, 8));
    }
    battle.Step(2);
    Look("paused-with-cores", EUIType::MainUI);
    // The model holds two active modules, 201 with the free flag and 301 without it, and just one
    // of them may stand in this area.
    EXPECT_EQ(Find("m_activeSlots").Parent()->GetComponentsInChildren<UI::ModuleDetailSlotUI>().size(), 1u);
    Tap("m_activeSlots");
    ASSERT_EQ(tooltips.size(), 1u);
    // A cast to a reference throws when the order carries another kind of parameter, so the checks
    // below cannot read a wrong type.
    const auto& tooltip = dynamic_cast<const UI::Param_Skill&>(*tooltips[0].TooltipParam);
    EXPECT_TRUE(tooltip.IsShowEvolve && !tooltip.IsShowCombination);
    EXPECT_EQ(tooltip.RequesterSortingOrder, 55);
}

TEST_F(ShippedPause, ShowsTheDamageAsItStandsAtEveryOpening)
{
    battle.Begin({.usesPad = false});
    std::string former;
    for (const auto& [height, language] : {std::pair{960, ELaunguageType::KR}, {1280, ELaunguageType::EN}}) {
        Play(900);
        ResourceHandler::Instance()->Text().SetLocale(language);
        engine::Screen::SetWindow({720, static_cast<float>(height)});
        battle.Step();
        Hud().OpenPauseUI();
        battle.Step();
        // An empty text marks the first round. The tab is tapped only then, so the second opening
        // has to come up with the damage panel by itself.
        if (former.empty()) {
            Look("paused");
            Tap("m_damageMeterTab");
        }
        Look("paused-damage");
        // The exchange stores the present total and hands back the one before. In round one that
        // is the empty string, so the total must not be blank; in round two it must have changed
        // during the 900 steps played in between.
        EXPECT_NE(std::exchange(former, Text("m_damageMeterPanel/Total")), Text("m_damageMeterPanel/Total"));
        Hud().ClosePauseUI();
    }
    // The separate damage screen is opened without a model and has to arrive at the total last
    // seen in the pause.
    battle.Screen<UI::UIBase>(EUIType::DamageMeterUI).Open(nullptr);
    Look("open", EUIType::DamageMeterUI);
    EXPECT_EQ(Find("Total", EUIType::DamageMeterUI).GetComponent<engine::Label>()->Text(), former);

    // Only skills that are numbered in their names have a row.
    std::int64_t listed = 0;
    for (const auto* row : Find("Ranks", EUIType::DamageMeterUI).GetComponentsInChildren<UI::DamageMeterUISlot>())
        listed += row->RecordDamage();
    // The sum of the rows is held against the logic's own record, so damage that found no row
    // would show up as a difference.
    EXPECT_EQ(listed, battle.Logic().Cache().PlayerDamageRecord.TotalDamage);
}

}

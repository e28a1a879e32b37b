/*
 * Opens no screen by a player's action but asks the started lobby for each listed one, and checks
 * that it has its real view. LobbyTest serves as the fixture unchanged.
 */
#include "lobby/core/controller/LobbyTest.h"
#include "screens/core/UIBase.h"

namespace {

using HomeScreens = LobbyTest;

// Other tests would go on with a stand-in for one that has lost its template.
TEST_F(HomeScreens, EachHasATemplateWithItsOwnView)
{
    using enum Tarnwick::UIManager::EUIType;
    lobby.Start();
    for (const EUIType type : {LobbyStageUI,
                               LobbyBaseTopUI,
                               LobbyBaseBottomUI,
                               LobbyEventDungeonModeUI,
                               LobbyEventDungeonShopUI,
                               StaminaChargePopupUI,
                               StageSelectUI,
                               LanguageUI,
                               CharacterUnlockPopupUI,
                               CharacterUpgradeResultPopupUI,
                               HelpCenterPopupUI,
                               StageIdlePopupUI,
                               StageIdleSimplePopupUI,
                               StageIdleRapidPopupUI,
                               CoreDetailUI,
                               MainStageStarRewardPopupUI,
                               EventDungeonModeSelectUI,
                               HardModeStageSelectUI,
                               HardModeStageInfoUI,
                               HardModeMissionToolTipPopupUI,
                               GuideQuestUI,
                               StageInfoUI}) {
        // A failed expectation does not end the loop, so the trace tells which screen it belongs
        // to.
        SCOPED_TRACE(engine::EnumerationText(type));
        EXPECT_EQ(dynamic_cast<StandInView*>(&lobby.Screen(type)), nullptr);
        // This catches a template that carries the view of another screen, which the check above
        // would let pass.
        EXPECT_EQ(lobby.Screen(type).UIType(), type);
    }
}

}

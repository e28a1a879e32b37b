/*
 * Plays through a change of accounts on one device. A guest takes a new name, links Google and
 * logs out; a second guest must then be somebody else, and signing in by Google must lead back to
 * the first user with the name.
 */
#include "engine/ui/InputField.h"
#include "master/GameMaster.h"
#include "net/packets/AccountRecords.h"
#include "services/store/ILocalDB.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gtest/gtest.h>

using namespace Tarnwick;
using EUIType = UIManager::EUIType;

namespace {

TEST(PlayedAccount, IsFoundAgainByItsSignInWithItsName)
{
    FailOnWarnings();
    TemporaryDevice device;
    PlayedGame game(device);
    // Returns the id of the user who is signed in afterwards. Either focus counts as having
    // arrived, so it does not matter whether the account starts in a battle or outside one.
    const auto signIn = [&game](std::string_view button) {
        game.WaitFor(button);
        game.Press(button);
        game.clock.RunUntil([&] {
            return game.Master().MaybeInGameFocus() != nullptr || game.Master().MaybeOutGameFocus() != nullptr;
        });
        game.Settle();
        return game.Local().GetLoginCookie().UserID;
    };
    game.StartInLobby();
    const std::int64_t user = game.Local().GetLoginCookie().UserID;
    game.Go({"m_buttonProfile", "m_btnNickname"});
    // The blank and the exclamation mark are dropped, so "An n!" becomes "Ann".
    game.Screen<UI::UIBase>(EUIType::NickNameChangeUI)
        .Object()
        .GetComponentInChildren<engine::InputField>()
        ->SetText("An n!");
    game.Go({"m_btnChange"});
    EXPECT_EQ(game.TextOf("m_textUserName"), "Ann");
    game.Go({"m_btnClose"});

    game.Go({"m_btnSideMenu", "m_btnSetting", "m_btnQuality", "AccountTab", "m_google"});
    EXPECT_TRUE(game.Shows("m_google"));
    EXPECT_EQ(game.Master().GetLinkedState(), Shared::EAuthType::Google);
    game.Go({"m_btnLogOut"});
    game.Press("m_buttonOk");

    EXPECT_NE(signIn("Guest"), user);
    EXPECT_NE(game.User().GetNickNameData().first, "Ann");
    game.Master().LogOut(ELoginAuth::None);
    EXPECT_EQ(signIn("google"), user);
    EXPECT_EQ(game.User().GetNickNameData().first, "Ann");
    // This setting comes from the device's local data and outlasts both changes of account.
    EXPECT_EQ(game.Local().GetSettingData().QualityType, EQualityType::Low);
}

}

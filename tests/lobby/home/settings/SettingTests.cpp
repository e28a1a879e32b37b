#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/settings/SettingLobby.h"
#include "screens/core/controls/OxToggle.h"
#include "services/DeploymentSettings.h"
#include "services/local/LocalProviders.h"
#include "services/notifications/PushNotificationManager.h"

namespace {

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;

class Settings : public LobbyTest
{
protected:
    // In the order of the screen.
    enum ESwitch
    {
        Damage,
        SkillEffect = 3,
        NormalMonster,
        Push = 6,
        NightPush
    };

    Settings() { screen = EUIType::SettingPopupUI; }

    void Open()
    {
        lobby->Get<SettingLobby>().OnSetting();
        lobby.RunFrames(2);
    }
    void Close()
    {
        Press("m_btnClose");
        lobby.RunFrames(2);
    }

    std::vector<CorvexSDK::Legacy::UI::OxToggle*> Switches() const
    {
        return lobby.Screen(screen).Object().GetComponentsInChildren<CorvexSDK::Legacy::UI::OxToggle>(
            engine::ESearch::All);
    }
    void Touch(ESwitch which)
    {
        lobby.player.Tap(*Switches().at(which));
        lobby.RunFrames(2);
    }
    std::vector<bool> ThoseOfQuality() const
    {
        std::vector<bool> on;
        for (const ESwitch which : {Damage, SkillEffect, NormalMonster})
            on.push_back(Switches().at(which)->IsOn());
        return on;
    }
};

TEST_F(Settings, TheLowestQualityTakesThreeSwitchesOverAndGivesThemBack)
{
    lobby.Start();
    lobby.Local().RegisterSettingData({.QualityType = EQualityType::High});
    Open();
    Look(screen, "game");
    EXPECT_THAT(ThoseOfQuality(), ElementsAre(true, false, false));
    Press("m_btnQuality");
    Press("m_btnQuality");
    EXPECT_EQ(Shown("m_textQuality"), "Low");
    EXPECT_THAT(ThoseOfQuality(), ElementsAre(false, true, true));
    Press("GameTab");
    EXPECT_THAT(ThoseOfQuality(), ElementsAre(false, true, true)) << "the open tab's button takes nothing back";
    Touch(Damage);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_SETTING_TOASTPOPUP_PERFORMANCE_LIMIT_TEXT]"));
    lobby.RunSeconds(3);
    Look(screen, "low");
    Press("m_btnQuality");
    EXPECT_THAT(ThoseOfQuality(), ElementsAre(true, false, false));
    Close();
    EXPECT_EQ(lobby.Local().GetSettingData(), SettingData{.QualityType = EQualityType::High});

    // As the question before a stage leaves it.
    lobby.Local().RegisterSettingData({.QualityType = EQualityType::Low});
    lobby.LogInAnew();
    Open();
    EXPECT_THAT(ThoseOfQuality(), ElementsAre(false, true, true));
    EXPECT_FALSE(lobby.Local().GetSettingData().IsActiveDamageUI);
    Press("m_btnQuality");
    EXPECT_THAT(ThoseOfQuality(), ElementsAre(true, false, false));
}

TEST_F(Settings, NotificationsAtNightNeedTheOthersAndTheServerHearsOnlyOfChanges)
{
    lobby.Start();
    lobby.master.TakeCalls();
    Open();
    Touch(NightPush);
    EXPECT_TRUE(Switches().at(Push)->IsOn());
    EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());
    Close();
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("ChangePushConfig 1 1"));
    Open();
    Close();
    EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());
    Open();
    Touch(Push);
    EXPECT_FALSE(Switches().at(NightPush)->IsOn());
    Press("AccountTab");
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("ChangePushConfig 0 0")) << "turning to the account stores them";
}

TEST_F(Settings, WhoHasRefusedNotificationsIsAskedAgainWhenHeWantsThem)
{
    lobby.Start();
    InstallLocalProviders(EAttendance::Nobody);
    ETestAnswer& answer = DeploymentSettings::Current().StandIns.Notifications;
    answer = ETestAnswer::Refuse;
    PushNotificationManager::RequestPermissionAsync(PushNotificationManager::EStoredOutcome::Both);
    lobby.RunFrames(5);
    Open();
    for (const bool allows : {false, true}) {
        answer = allows ? ETestAnswer::Accept : ETestAnswer::Refuse;
        Touch(Push);
        lobby.RunFrames(5);
        EXPECT_EQ(Switches().at(Push)->IsOn(), allows);
    }
}

TEST_F(Settings, MuteReturnsToTheFullVolume)
{
    lobby.Start();
    lobby.Local().RegisterSettingData({.VolumeSFX = 0.4f});
    Open();
    auto& volume = *PartOf(lobby.Screen(screen).Object(), "m_sfx").GetComponentInChildren<engine::Slider>();
    Press("m_sfx/btnMute");
    EXPECT_EQ(volume.Value(), 0);
    Press("m_sfx/btnMute");
    EXPECT_EQ(volume.Value(), 1);
    Close();
    EXPECT_EQ(lobby.Local().GetSettingData().VolumeSFX, 1);
}

TEST_F(Settings, ATapAsksForTheLanguageAndMovesTheMark)
{
    lobby.Start();
    Open();
    Press("m_btnLanguage");
    engine::SceneObject& view = lobby.Screen(EUIType::LanguageUI).Object();
    const auto isMarked = [&view](const std::string& language) { // yellow, not blue
        const engine::Color color = PartOf(view, language + "/m_imageHolder").GetComponent<engine::Image>()->GetColor();
        return color.r > color.b;
    };
    EXPECT_TRUE(isMarked("EN") && !isMarked("KR"));
    EXPECT_THAT(ShownTexts(PartOf(view, "m_buttonGroups")),
                ElementsAre("English", "한국어", "日本語", "Español", "简体中文", "繁體中文", "हिन्दी"));

    lobby.Tap(EUIType::LanguageUI, "KR");
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("ChangeLocale 2"));
    EXPECT_TRUE(isMarked("KR") && !isMarked("EN"));
    EXPECT_THAT(engine::CheckScreen(view), IsEmpty());
    lobby.Tap(EUIType::LanguageUI, "m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(EUIType::LanguageUI));
}

}

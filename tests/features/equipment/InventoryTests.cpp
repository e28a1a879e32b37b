#include "engine/scene/SceneManager.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/Toggle.h"
#include "features/equipment/EquipmentTest.h"
#include "lobby/home/guides/TutorialGuideUI.h"
#include "net/orders/ItemOrders.h"
#include "net/orders/ItemResults.h"
#include "screens/core/RecordedSounds.h"
#include "support/Pictures.h"
#include "user/records/ItemCellData.h"

namespace {

using namespace Tarnwick;

using Network::OrderListen::CEquipInstallResponse;
using Network::OrderListen::CEquipLevelUpResponse;
using Network::OrderListen::CEquipLockResponse;
using Network::OrderSend::CEquipInstallRequest;
using Network::OrderSend::CEquipLevelUpRequest;
using Network::OrderSend::CEquipLockRequest;

class Inventory : public EquipmentTest
{
protected:
    Inventory() { screen = EUIType::LobbyInvenUI; }

    void Open()
    {
        lobby.Start();
        lobby->OpenSubUI(LobbySubUI::Inven);
        lobby.RunSeconds(2);
    }
};

TEST_F(Inventory, APieceIsWornAndRaised)
{
    Own(1, 100, 1, 3);
    Own(2, 1101, 2, 4);
    Own(3, 1301);
    Own(4, 1301, 3, 2);
    Own(5, 1002, 2);
    Own(6, 1401);
    Own(7, 1501, 4, 20);
    lobby.notices.equipInstalledState = {1, 2, 3, -1, -1, -1};
    lobby.notices.gold = 50000;
    lobby.notices.stackItems[2001] = Stack(2001, 500);
    UnlockAllBut();
    Open();
    Look(screen, "profile");
    Press("m_slotWeapon");
    lobby.RunSeconds(1);
    Look(EUIType::LobbyEquipPopupUI, "own");

    const RecordedSounds sounds;
    lobby.Tap(EUIType::LobbyEquipPopupUI, "m_btnLevelUp");
    EXPECT_EQ(lobby.master.Sent<CEquipLevelUpRequest>().EquipUID, 1);
    lobby.master.Answer(
        CEquipLevelUpResponse::Success({.UID = 1, .equipId = 100, .deltaLevel = 1, .afterLevel = 4, .afterGrade = 1}));
    lobby.RunSeconds(1);
    EXPECT_EQ(TextOf(lobby.Screen(EUIType::LobbyEquipPopupUI).Object(), "m_textLevel"), "4");
    EXPECT_THAT(sounds.played, testing::ElementsAre("ButtonClick", "Reward"));

    // The lock shows what the server has said, not the tap.
    lobby.Tap(EUIType::LobbyEquipPopupUI, "m_toggleLock");
    const auto isLocked = [this] {
        return PartOf(lobby.Screen(EUIType::LobbyEquipPopupUI).Object(), "m_toggleLock")
            .GetComponent<engine::Toggle>()
            ->IsOn();
    };
    EXPECT_FALSE(isLocked());
    EXPECT_TRUE(lobby.master.Sent<CEquipLockRequest>().TargetLockState);
    auto locked = std::make_shared<CEquipLockResponse>();
    locked->ResponseCode = EOrderResponse::Success;
    locked->EquipUID = 1;
    locked->ResultLockState = true;
    lobby.master.Answer(locked);
    lobby.RunSeconds(1);
    EXPECT_TRUE(isLocked());

    lobby.Tap(EUIType::LobbyEquipPopupUI, "m_btnInstall");
    EXPECT_FALSE(lobby.master.Sent<CEquipInstallRequest>().InstallIsTrue);
    lobby.master.Answer(CEquipInstallResponse::Success(EEquipFilter::Weapon, 1, -1));
    EXPECT_FALSE(lobby.IsOpen(EUIType::LobbyEquipPopupUI));
    lobby.RunSeconds(1);
    Look(screen, "no-weapon");
}

TEST_F(Inventory, ShowsWhatAPieceStillLacksAndAnyPieceToLookAt)
{
    Own(1, 100, 1, 5);
    UnlockAllBut();
    Open();
    Press("btnOpenFilter");
    lobby.RunSeconds(0.5);
    Look(screen, "filter");
    lobby.PressBackKey();
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "goSelectList"));
    Press("btnOpenFilter");
    Press("filterWeapon");
    Press("m_slotWeapon");
    lobby.RunSeconds(1);
    Look(EUIType::LobbyEquipPopupUI, "at-its-limit");
    lobby.Tap(EUIType::LobbyEquipPopupUI, "m_btnLevelUp");
    EXPECT_EQ(lobby.TakeToast(), "This piece is at the highest level of its grade.");
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(EUIType::LobbyEquipPopupUI));

    const auto boots = std::make_shared<ItemCellPureEquip>();
    boots->EquipID = 1501;
    boots->Grade = 3;
    boots->Level = 1;
    lobby->OnClickItemCell({boots}, 0);
    lobby.RunSeconds(1);
    Look(EUIType::LobbyEquipDisplayPopupUI, "any");
}

TEST_F(Inventory, PointersLeadToTheFirstLevel)
{
    UnlockAllBut();
    lobby.notices.gold = 5000;
    lobby.notices.stackItems[2001] = Stack(2001, 5);
    lobby.LogIn();
    lobby.Local().RegisterTutoGuide(EContentsType::TouchWeaponSlot);
    lobby.Local().RegisterTutoGuide(EContentsType::TryToEquipEnhance);
    lobby.Local().RegisterTutoGuide(EContentsType::IntoMerge);
    Open();
    EXPECT_THAT(engine::SceneManager::FindComponents<Script::UI::Object::TutorialGuideUI>(engine::ESearch::All),
                testing::SizeIs(1));
    Look(screen, "touch-the-weapon");
    Press("m_slotWeapon");
    lobby.RunSeconds(1);
    Look(EUIType::LobbyEquipPopupUI, "raise-it");
    EXPECT_THAT(lobby.master.TakeCalls(), testing::Contains("CompleteTutoGuideContents 101"));
    lobby.Tap(EUIType::LobbyEquipPopupUI, "m_btnLevelUp");
    lobby.master.Answer(
        CEquipLevelUpResponse::Success({.UID = 1, .equipId = 100, .deltaLevel = 1, .afterLevel = 2, .afterGrade = 1}));
    EXPECT_THAT(lobby.master.TakeCalls(), testing::Contains("CompleteTutoGuideContents 102"));
}

}

/*
 * Drives the lobby's merge and upgrade screens from the taps to the order that goes out, and on to
 * the result screens that the answer opens. The fixture puts swords into lobby.notices, starts the
 * lobby and then finds pieces by their uid, not by their place on the screen. A test taps a target
 * and its materials, reads the order back from lobby.master and hands in an answer of its own
 * making. The belongings and any changed table cells have to be set before the lobby starts. The
 * pauses between the steps matter as well, because the result screens ignore the back key while
 * they are still playing.
 */
#include "engine/ui/CheckScreen.h"
#include "features/equipment/EquipmentTest.h"
#include "net/orders/ItemOrders.h"
#include "net/orders/ItemResults.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "support/Pictures.h"
#include "user/records/ItemCellData.h"
#include "user/rules/Design.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CEquipGradeUpByMergeResponse;
using Network::OrderListen::CEquipGradeUpByUpgradeResponse;
using Network::OrderSend::CEquiGradeUpByMergeAutoRequest;
using Network::OrderSend::CEquipGradeUpByMergeRequest;
using Network::OrderSend::CEquipGradeUpByUpgradeRequest;
using testing::ElementsAre;

class Merge : public EquipmentTest
{
protected:
    // PieceIn and TapPiece search below this screen, so a test that changes it changes what they
    // see.
    Merge() { screen = EUIType::LobbyInvenUI; }

    // With the first sword worn.
    void Open(int swords, int grade = 1)
    {
        // The uids run from 1, so the tests can name a piece by its number; Open(5) gives pieces 1
        // to 5, all alike but for the uid.
        for (int uid = 1; uid <= swords; ++uid)
            Own(uid, Sword, grade);
        // Piece 1 lies in the first place and -1 marks the other five as empty. It has to be in
        // the notices before Start.
        lobby.notices.equipInstalledState = {1, -1, -1, -1, -1, -1};
        UnlockAllBut();
        lobby.Start();
        lobby->OpenSubUI(LobbySubUI::InvenMerge);
        lobby.RunSeconds(1);
    }

    // The piece in a slot, or -1.
    EquipmentUid PieceIn(std::string_view path) const
    {
        const engine::SceneObject& slot = PartOf(lobby.Screen(screen).Object(), path);
        const auto& shown = slot.GetComponentInChildren<UI::ItemSlotUI>()->ItemCellData;
        // The cast gives null both for a slot without data and for one that holds another kind of
        // item, so both come out as -1.
        const auto* equip = dynamic_cast<const ItemCellUserEquip*>(shown.get());
        // A hidden slot counts as empty even if it still holds the data of a piece. The -1 is also
        // what an order carries for a material that it lacks.
        return slot.IsActiveInHierarchy() && equip != nullptr ? equip->EquipUID : -1;
    }
    void TapPiece(EquipmentUid uid)
    {
        // Goes by uid because the place of a piece in the list is not fixed by these tests. Hidden
        // slots are passed over, as they can still carry the data of a piece.
        for (UI::ItemSlotUI* slot :
             PartOf(lobby.Screen(screen).Object(), "m_list").GetComponentsInChildren<UI::ItemSlotUI>()) {
            const auto* equip = dynamic_cast<const ItemCellUserEquip*>(slot->ItemCellData.get());
            if (slot->Object().IsActiveInHierarchy() && equip != nullptr && equip->EquipUID == uid) {
                lobby.player.Tap(*slot);
                // Leaves the loop at once, since the tap may redraw the list whose slots were
                // gathered above.
                return lobby.RunFrames();
            }
        }
        // This fails the test without stopping it, so the expectations after a missed tap may fail
        // as well; the first message is the one to look at.
        ADD_FAILURE() << "The list lacks piece " << uid;
    }
};

TEST_F(Merge, TakesTheMaterialsThatTheGradeAsksFor)
{
    Open(5, 2);
    Look(screen, "merge-choose");
    // The first piece tapped becomes the target, and the ones after it are materials.
    TapPiece(1);
    TapPiece(3);
    Look(screen, "merge-one-material");
    // One of the two materials is still lacking, so the press brings a toast in place of the
    // merge.
    Press("m_btnGradeUp");
    EXPECT_EQ(lobby.TakeToast(), "Choose all the pieces that the merge needs.");
    // Piece 3 has the first material place and 2 takes the second, which makes 4 the one that
    // finds no room.
    TapPiece(2);
    TapPiece(4); // one too many
    Look(screen, "merge-ready");
    TapPiece(3); // taken back, so its place is the next one filled
    TapPiece(5);
    Press("m_btnGradeUp");
    const auto& order = lobby.master.Sent<CEquipGradeUpByMergeRequest>();
    // Piece 5 stands before 2 because it took the place that 3 had left: 3, 2 became empty, 2 and
    // then 5, 2. The third material is -1, as this grade asks for two.
    EXPECT_THAT((std::vector{order.TargetEquipUID, order.Mat01UID, order.Mat02UID, order.Mat03UID}),
                ElementsAre(1, 5, 2, -1));

    CGradeUpDeleteMatResult used(2);
    for (const EquipmentUid uid : {5, 2})
        used.Insert({.UID = uid, .equipId = 100, .afterLevel = 1, .afterGrade = 2});
    // The answer has to fit the order: the target rises by one from grade 2 to 3, and the two
    // materials listed as used are the ones that were sent.
    lobby.master.Answer(CEquipGradeUpByMergeResponse::Success(
        {.UID = 1, .equipId = 100, .deltaGrade = 1, .afterLevel = 1, .afterGrade = 3}, used, {}));
    EXPECT_TRUE(lobby.IsOpen(EUIType::EquipGradeUpResultDirectionUI));
    // The pauses add up from the answer: the gathering is pictured at 0.35 s, the rush at 0.6, the
    // silence at 1.05, the flash at 1.3, and at 1.8 the result screen is opening. A change in the
    // length of one stage shifts all the pictures after it.
    lobby.RunSeconds(0.35);
    Look(EUIType::EquipGradeUpResultDirectionUI, "1-gather");
    lobby.RunSeconds(0.25);
    Look(EUIType::EquipGradeUpResultDirectionUI, "2-rush");
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(EUIType::EquipGradeUpResultDirectionUI)) << "nobody misses it by a hasty tap";
    lobby.RunSeconds(0.45);
    Look(EUIType::EquipGradeUpResultDirectionUI, "3-silence");
    lobby.RunSeconds(0.25);
    lobby.TakePicture(PictureOf(EUIType::EquipGradeUpResultDirectionUI, "4-flash"));
    lobby.RunSeconds(0.5);
    lobby.TakePicture(PictureOf(EUIType::EquipGradeUpResultUI, "opening"));
    // The result screen too holds out against the back key while it opens, and yields to it a
    // second later.
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(EUIType::EquipGradeUpResultUI));
    lobby.RunSeconds(1);
    Look(EUIType::EquipGradeUpResultUI, "merged");
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(EUIType::EquipGradeUpResultUI));
    lobby.RunSeconds(1);
    Look(screen, "merge-after");
}

TEST_F(Merge, ThreeMaterialsLieInTheirOrder)
{
    lobby.content.TakeShippedTable("ItemEquipGradeTable");
    // Row 0 serves the grade 1 swords that Open gives by default. With a cost of 3 it fills all
    // three material places, and it must be changed before Open starts the lobby.
    lobby.content.SetCells("ItemEquipGradeTable", 0, {{"upCostAmount", "3"}});
    Open(5);
    for (const EquipmentUid piece : {1, 2, 3, 4})
        TapPiece(piece);
    // The places on the screen do not follow the order of the taps: the first material, 2, lies in
    // the second slot, and 3 goes to the first.
    EXPECT_THAT((std::vector{PieceIn("m_matSlot1"), PieceIn("m_matSlot2"), PieceIn("m_matSlot3")}),
                ElementsAre(3, 2, 4));
    Look(screen, "merge-three");
    Press("m_btnGradeUp");
    const auto& order = lobby.master.Sent<CEquipGradeUpByMergeRequest>();
    // The order keeps the sequence of the taps, 2, 3, 4, whatever slots the pieces are shown in.
    EXPECT_THAT((std::vector{order.Mat01UID, order.Mat02UID, order.Mat03UID}), ElementsAre(2, 3, 4));
}

TEST_F(Merge, APieceAtItsLimitIsUpgradedForMaterials)
{
    lobby.content.TakeShippedTable("ItemEquipGradeTable");
    // Changes how the first grade is paid for, from pieces to a consumed item, which leads the
    // sword to the upgrade popup and not to the merge.
    lobby.content.SetCells("ItemEquipGradeTable", 0, {{"upCostType", "ConsumeID"}, {"upCostValue", "201"}});
    // The last 5 is the level. The answer below repeats it as afterLevel, and the expected attack
    // is worked out at the same level.
    Own(1, Sword, 1, 5);
    lobby.notices.equipInstalledState = {1, -1, -1, -1, -1, -1};
    // Gold and the stack of materials are both given before the start, so that the popup finds the
    // price payable.
    lobby.notices.gold = 5000;
    lobby.notices.stackItems[2001] = Stack(2001, 3);
    UnlockAllBut();
    lobby.Start();
    lobby->OpenSubUI(LobbySubUI::Inven);
    lobby.RunSeconds(1);
    Press("m_slotWeapon");
    lobby.RunSeconds(1);
    lobby.Tap(EUIType::LobbyEquipPopupUI, "m_btnUpgrade");
    lobby.RunSeconds(1);
    Look(EUIType::LobbyEquipUpgradePopupUI, "payable");
    lobby.Tap(EUIType::LobbyEquipUpgradePopupUI, "m_btnUpgrade");
    lobby.master.Sent<CEquipGradeUpByUpgradeRequest>();
    const auto upgraded = std::make_shared<CEquipGradeUpByUpgradeResponse>();
    upgraded->ResponseCode = EOrderResponse::Success;
    // The grade goes up from 1 to 2 while the level stays at 5.
    upgraded->TargetResult = {.UID = 1, .equipId = 100, .deltaGrade = 1, .afterLevel = 5, .afterGrade = 2};
    lobby.master.Answer(upgraded);
    EXPECT_FALSE(lobby.IsOpen(EUIType::LobbyEquipUpgradePopupUI));
    // After 0.3 s the result is still playing and the back key must not close it; the same key
    // does so once a further second has passed.
    lobby.RunSeconds(0.3);
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyEquipUpgradeResultPopupUI));
    lobby.RunSeconds(1);
    Look(EUIType::LobbyEquipUpgradeResultPopupUI, "upgraded");
    engine::SceneObject& result = lobby.Screen(EUIType::LobbyEquipUpgradeResultPopupUI).Object();
    // The expected numbers come from the same rules that the game uses, so new values in the
    // tables do not break the test. Item and level are held fixed at 100 and 5, which leaves the
    // grade as the one difference between the two texts.
    const auto attackOfGrade = [](std::int32_t grade) {
        return std::to_string(Design().CalculateStatusValue(EActorStatusType::AtkPower, 100, grade, 5).second);
    };
    EXPECT_EQ(TextOf(result, "m_mainStat/textBeforeEffect"), attackOfGrade(1));
    EXPECT_EQ(TextOf(result, "m_mainStat/textAfterEffect"), attackOfGrade(2));
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(EUIType::LobbyEquipUpgradeResultPopupUI));
}

TEST_F(Merge, PointersLeadToTheFirstMergeOfAll)
{
    for (int uid = 1; uid <= 4; ++uid)
        Own(uid, Sword);
    lobby.notices.equipInstalledState = {1, -1, -1, -1, -1, -1};
    UnlockAllBut();
    // Login is done apart from Start here, because the guides must be registered in the local
    // record before the lobby starts and looks for them.
    lobby.LogIn();
    lobby.Local().RegisterTutoGuide(EContentsType::IntoMerge);
    lobby.Local().RegisterTutoGuide(EContentsType::TryToMergeAll);
    lobby.Start();
    lobby->OpenSubUI(LobbySubUI::Inven);
    lobby.RunSeconds(2);
    Look(screen, "into-merge");
    Press("m_btnMerge");
    EXPECT_THAT(lobby.master.TakeCalls(), testing::Contains("CompleteTutoGuideContents 104"));
    // Nothing answers the call above, so the test itself gives notice that the first guide is
    // done; the pointer to merging all is pictured after it.
    lobby->NoticeUnRegisterTutoGuide(EContentsType::IntoMerge);
    lobby.RunSeconds(1);
    Look(screen, "merge-all");
    Press("m_btnHelp");
    lobby.RunSeconds(1);
    Look(EUIType::HelpCenterPopupUI, "merge");
    lobby.PressBackKey();

    Press("m_btnMergeAuto");
    lobby.master.Sent<CEquiGradeUpByMergeAutoRequest>();
    // Drops the unanswered order, so that the back key meets a screen that waits for nothing.
    lobby.master.DropOrders();
    lobby.PressBackKey();
    lobby.RunSeconds(1);
    EXPECT_TRUE(IsShown(lobby.Screen(screen).Object(), "m_profileUI")) << "the back key leaves the merge alone";
}

}

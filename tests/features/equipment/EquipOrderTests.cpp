#include "features/equipment/EquipLobby.h"
#include "features/equipment/EquipmentTest.h"
#include "net/orders/ItemOrders.h"
#include "net/orders/ItemResults.h"
#include "resources/items/EquipMainStat.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CEquipAutoInstallResponse;
using Network::OrderListen::CEquipLevelUpResponse;
using Network::OrderSend::CEquipGradeUpByMergeRequest;
using Network::OrderSend::CEquipLevelUpRequest;

class EquipOrders : public EquipmentTest
{
protected:
    EquipLobby& Equipment() const { return lobby->Get<EquipLobby>(); }
};

TEST_F(EquipOrders, TheBestPiecesComeOnAndTheOtherSlotsStay)
{
    lobby.Start();
    RawEquipInstalledState worn{10, 20, 30, -1, 50, 60};
    lobby.User().UpdateEquipInstallState(worn);
    Equipment().TryEquipAutoInstall();
    // Only what has changed is named: the glove is empty on both sides.
    lobby.master.Answer(CEquipAutoInstallResponse::Success({10, -1, 30, -1, 50, -1}, {11, -1, 31, 40, -1, -1}));
    const EquipInstalledState now = lobby.User().GetEquipInstalledState();
    EXPECT_EQ(std::tie(now.WeaponUID, now.GloveUID, now.ArmorUID, now.PantsUID, now.AmuletUID, now.BootsUID),
              std::tuple(11, 20, 31, 40, -1, 60));
}

TEST_F(EquipOrders, TheMarkOfABetterPieceGoesWhenItIsOn)
{
    constexpr EquipmentUid Gloves = 2;
    UnlockAllBut({EContentsType::EquipEnhance, EContentsType::EquipMerge});
    Own(Gloves, 1101);
    lobby.Start();
    std::vector<ERedDotType> looks;
    lobby->UnRegisterRedDotCellData(ERedDotCase::BottomEquip);
    lobby->RegisterRedDotCellData(ERedDotCase::BottomEquip, {[&looks](ERedDotType look) { looks.push_back(look); }});
    Equipment().TryEquipAutoInstall();
    lobby.master.Answer(CEquipAutoInstallResponse::Success({1, -1, -1, -1, -1, -1}, {1, Gloves, -1, -1, -1, -1}));
    EXPECT_THAT(looks, testing::ElementsAre(ERedDotType::EquipRecommend, ERedDotType::Off));
}

TEST(EquipMainStat, IsCountedInSinglePrecision)
{
    const auto stat = [](std::int32_t rate, std::int32_t value) {
        ItemEquipGradeTable grade;
        grade.enhanceStatusRate = rate;
        ItemEquipLevelTable level;
        level.value = value;
        return EquipMainStat(grade, level);
    };
    EXPECT_EQ(stat(400, 90), 126); // not 125
    EXPECT_EQ(stat(50, 60), 62);   // not 63
}

TEST_F(EquipOrders, AMergeNeedsAllItsMaterials)
{
    Own(1, 100);
    Own(2, 100);
    Own(3, 100);
    lobby.Start();
    Equipment().TryEquipGradeUpByMerge(1, {2, -1, -1});
    EXPECT_FALSE(lobby.master.IsBusy());
    EXPECT_NE(lobby.TakeToast(), "");
    Equipment().TryEquipGradeUpByMerge(1, {2, 3, -1});
    EXPECT_EQ(lobby.master.Sent<CEquipGradeUpByMergeRequest>().Mat03UID, -1);
}

}

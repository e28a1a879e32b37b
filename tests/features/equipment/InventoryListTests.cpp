#include "features/equipment/EquipmentTest.h"
#include "features/equipment/LobbyEquipInvenUIHelper.h"
#include "features/equipment/LobbyInvenUIModel.h"

namespace {

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

constexpr std::int32_t Gloves = 1101;
constexpr std::int32_t Stone = 2001;

class InventoryList : public EquipmentTest
{
protected:
    void Collect()
    {
        lobby.LogIn();
        helper.Collect(*lobby->NewModel<UI::LobbyInvenUIModel>());
    }

    // Equipment by its UID, anything else as 0; and whether it has a red dot.
    static std::vector<std::pair<EquipmentUid, bool>> Shown(const UI::LobbyEquipInvenUIHelper::Categories& categories)
    {
        std::vector<std::pair<EquipmentUid, bool>> shown;
        for (const UI::ItemSlotCategoryModel& category : categories) {
            for (const UI::ItemSlotCellModel& cell : category.items) {
                const auto* piece = dynamic_cast<const UserEquipInfo*>(cell.data.get());
                shown.emplace_back(piece != nullptr ? piece->user->UID : 0, cell.redDot);
            }
        }
        return shown;
    }

    UI::LobbyEquipInvenUIHelper helper;
};

TEST_F(InventoryList, HasWhatIsNotWornAndTheMaterialsBesideAllKinds)
{
    Own(1, Sword, 1);
    Own(2, Sword, 1, 3);
    Own(3, Gloves, 2);
    Own(4, Gloves, 1, 1, true);
    Own(5, 99999, 1); // the tables do not know it
    lobby.notices.equipInstalledState = {1, -1, -1, -1, -1, -1};
    lobby.notices.stackItems[Stone] = Stack(Stone, 1);
    Collect();
    EXPECT_FAULTS("Equipment 99999 of grade 1");
    EXPECT_THAT(Shown(helper.ListForProfile(EEquipFilter::All)),
                ElementsAre(Pair(4, false), Pair(2, false), Pair(3, false), Pair(0, false)));
    EXPECT_THAT(Shown(helper.ListForProfile(EEquipFilter::Glove)), ElementsAre(Pair(4, false), Pair(3, false)));
    EXPECT_THAT(Shown(helper.ListForProfile(EEquipFilter::None)), IsEmpty());
}

TEST_F(InventoryList, OffersFirstWhatCanBeMergedNow)
{
    Own(1, Sword, 1);
    Own(2, Sword, 1);
    Own(3, Sword, 1, 2);
    Own(4, Gloves, 1);
    Own(5, Gloves, 1, 1, true); // may be raised, but not used up
    Own(6, Sword, 4);           // rises for materials only
    lobby.notices.equipInstalledState = {1, 4, -1, -1, -1, -1};
    Collect();
    // The worn sword has two others; each of these has only one, since what is worn is never used up.
    EXPECT_THAT(Shown(helper.ListMergeTargets(EEquipFilter::All)),
                ElementsAre(Pair(1, true), Pair(4, false), Pair(5, false), Pair(3, false), Pair(2, false)));
    EXPECT_THAT(Shown(helper.ListMergeMaterials(1)), ElementsAre(Pair(1, false), Pair(3, false), Pair(2, false)));
    EXPECT_THAT(Shown(helper.ListMergeMaterials(4)), ElementsAre(Pair(4, false)));
}

}

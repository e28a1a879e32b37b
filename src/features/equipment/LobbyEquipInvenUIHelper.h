#pragma once

#include "screens/widgets/items/ItemSlotCategoryModel.h"
#include "user/records/EquipInstalledState.h"

#include <deque>

namespace Tarnwick::UI {

struct LobbyInvenUIModel;

// What the inventory's grid lists, in which order: the player's pieces of equipment and the materials that raise them.
class LobbyEquipInvenUIHelper
{
public:
    using Categories = std::deque<ItemSlotCategoryModel>; // without empty ones

    // Leaves out what lacks a design row.
    void Collect(const LobbyInvenUIModel& model);

    // What is not worn; the materials only beside all kinds of equipment.
    Categories ListForProfile(EEquipFilter filter);
    // What can be merged: first, with a red dot, the pieces whose materials are there.
    Categories ListMergeTargets(EEquipFilter filter);
    // The piece that is raised, then its materials.
    Categories ListMergeMaterials(EquipmentUid target);

private:
    using Piece = std::shared_ptr<const UserEquipInfo>;

    bool IsInstalled(const Piece& piece) const { return m_installed.CheckExistUID(piece->user->UID); }
    std::vector<Piece> InstalledPieces() const;
    std::vector<Piece> OtherPieces() const;
    Piece FindPiece(EquipmentUid uid) const;

    std::vector<std::shared_ptr<const UserItemInfo>> m_totalInfos;
    EquipInstalledState m_installed;
};

}

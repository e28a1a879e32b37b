#pragma once

#include "features/equipment/LobbyInvenUIModel.h"
#include "resources/items/ItemChangeRecords.h"

#include <array>

namespace Tarnwick::UI {

// A merge in the making: the piece that is raised, and what it takes. The inventory makes one for every opening of its
// merge half, opens both panels with it (LobbyInvenGradeUpUI with the pieces, LobbyInvenGradeUpSubUI with the buttons),
// and tells them which pieces are clicked. The panels have all the rules, the inventory has the grid.
struct LobbyInvenGradeUpUIModel : IUIModelBase
{
    using Equip = std::shared_ptr<const UserItemEquipData>;

    explicit LobbyInvenGradeUpUIModel(std::shared_ptr<LobbyInvenUIModel> inventory) : inventory(std::move(inventory)) {}

    bool IsRegisteringTarget() const { return TargetItem != nullptr; }
    EquipmentUid GetTargetUID() const { return TargetItem != nullptr ? TargetItem->UID : EquipMergeMats::NonValidUID; }
    EquipMergeMats GetMatsUID() const
    {
        const auto uid = [](const Equip& mat) { return mat != nullptr ? mat->UID : EquipMergeMats::NonValidUID; };
        return {uid(MaterialItems[0]), uid(MaterialItems[1]), uid(MaterialItems[2])};
    }
    void ClearTarget()
    {
        TargetItem = nullptr;
        MaterialItems = {};
    }

    std::shared_ptr<LobbyInvenUIModel> inventory; // the player's pieces, and the orders
    Equip TargetItem;                             // null until one is chosen; may be set before the panels open
    std::array<Equip, EquipMergeMats::MaxNum> MaterialItems;

    // Done by the inventory.
    std::function<void()> RebuildList;             // the grid lists what fits the present target, of all kinds
    std::function<void(EquipmentUid)> RedrawPiece; // one piece in the grid has become a material, or is none any more
    std::function<void(bool)> ShowFilter;
    std::function<void()> EscapeMergeMode; // back to the profile

    // Installed by the panels.
    std::function<void(EquipmentUid)> ProcessGradeUpPanel; // a piece in the grid was clicked
    std::function<void()> ForceUpdateChangeState;          // an answer has changed the pieces: back to the first choice
    std::function<void()> ForceUpdateState;                // of the buttons
};

}

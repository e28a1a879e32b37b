/*
 * Holds the data and the calls that the goods inventory screen works with. Read takes the player's
 * data in, and three of the ready-made calls hand over to the lobby with Inventory as the place
 * they come from. ForceUpdate runs the other way, from the model to the view.
 */
#pragma once

#include "features/quests/QuestLobby.h"
#include "lobby/core/ScreenModel.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick::UI {

// All that the player has in stacks: materials, tickets, packages. Packages are opened from here.
struct GoodsInventoryUIModel : ScreenModel<UIManager::EUIType::GoodsInventoryUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    IUserCacheReader::Held<std::int32_t, UserItemStackData> stackItemDatas;
    // Empty until assigned, and calling an empty std::function throws, so set it first.
    std::function<bool()> CheckAnyUseablePackage;

    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void()> OnRunExperienceContents =
        Bind(&IOutGameManager::RunExperienceContents, EContentsType::Inventory);
    std::function<void()> OnRunContentsJoin = Bind(&QuestLobby::RunContentsJoin, EContentJoinType::Inventory);
    std::function<void()> OnContentsJoin = Bind(&QuestLobby::TryContentsJoin, EContentJoinType::Inventory);

    std::function<void()> ForceUpdate; // installed by the view
};

}

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/equipment/EquipLobby.h"
#include "features/events/luckydraw/UseMultipleItemPopupUIModel.h"
#include "features/gacha/probability/ProbabilityLobby.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "features/packages/items/PackageItemLobby.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/rewards/EResultGirdType.h"
#include "lobby/rewards/MultipleOpenResultUIModel.h"
#include "resources/items/ItemInfo.h"
#include "screens/popups/ItemTooltip.h"
#include "screens/popups/TooltipPopupUIModel.h"
#include "user/convert/ItemConvert.h"
#include "user/records/ItemCellData.h"
#include "user/rules/Design.h"

namespace Tarnwick {

namespace {

bool IsDuplicateCharacter(const std::shared_ptr<ItemInfo>& item)
{
    return item->ItemType() == EItemType::Player && item->Count() == ArrivalLobby::DuplicateCharacter;
}

bool FliesToItsPlace(const std::shared_ptr<ItemInfo>& item)
{
    constexpr EItemType Kinds[] = {EItemType::Material, EItemType::Ticket, EItemType::Package, EItemType::Point,
                                   EItemType::Currency};
    return item != nullptr && std::ranges::count(Kinds, item->ItemType()) > 0;
}

}

void OutGameManager::OnClickItemCell(const CellClickData& click, std::int32_t requesterSortingOrder)
{
    const std::shared_ptr<const IItemCellData> cell = click.ItemCellData;
    if (cell == nullptr)
        return;
    const ItemPackageTable* package = nullptr;
    const auto* owned = dynamic_cast<const ItemCellUserStackItem*>(cell.get());
    const auto* shown = dynamic_cast<const ItemCellPureStackItem*>(cell.get());
    if (auto tooltip = BuildItemTooltip(*cell, UserHandler(), requesterSortingOrder))
        OpenToolTipPopup({std::move(tooltip), click.CellExtraInfo});
    else if (const auto* piece = dynamic_cast<const ItemCellUserEquip*>(cell.get()))
        Get<EquipLobby>().OnFocusInvenEquip(piece->EquipUID);
    else if (cell->Type() == EItemCellData::PureEquip || (shown && Design().TryFindPackage(shown->ItemID, package)))
        OnDisplayItem(*cell);
    else if (owned && Design().TryFindPackage(owned->ItemID, package) &&
             package->subType != EPackageType::RandomPackage)
        Get<PackageItemLobby>().OpenPackageUI(owned->ItemID);
}

void OutGameManager::OnDisplayItem(const IItemCellData& cell)
{
    if (const std::shared_ptr<ItemInfo> info = Design().BuildItemInfo(cell))
        OnDisplayItem(info);
}

void OutGameManager::OnDisplayItem(const std::shared_ptr<const ItemInfo>& info)
{
    if (CheckOpenModel(EUIType::PackageItemDisplayPopupUI))
        CloseUI(EUIType::PackageItemDisplayPopupUI);
    auto package = std::dynamic_pointer_cast<const ItemPackageInfo>(info);
    if (auto equip = std::dynamic_pointer_cast<const ItemEquipInfo>(info))
        Get<EquipLobby>().OnDisplayEquip(std::move(equip));
    else if (package != nullptr && package->packageTable->subType == EPackageType::RandomPackage)
        Get<ProbabilityLobby>().ShowPackage(*package->packageTable);
    else if (package != nullptr)
        Get<PackageItemLobby>().OnDisplayPackage(std::move(package));
}

void OutGameManager::OpenToolTipPopup(const UI::TooltipPopupOrder& order)
{
    auto model = std::make_shared<UI::TooltipPopupUIModel>();
    model->order = order;
    model->OnClose = Bind(&IOutGameManager::CloseToolTipPopup);
    OpenUI(EUIType::TooltipPopupUI, std::move(model));
}

void OutGameManager::OnUseMultipleItemUI(const UI::UseMultipleItemParam& param)
{
    OpenUI(EUIType::UseMultipleItemPopupUI, std::make_shared<UI::UseMultipleItemPopupUIModel>(*this, param));
}

void OutGameManager::ResultRewardList(const PureItemList& rewards, Action close)
{
    ItemInfoList shown = ItemConvert::BuildItemInfos(rewards);
    ItemInfoList others;
    const auto characters = ItemConvert::UnpackItem<ItemPlayerInfo>(shown, EItemType::Player, others);
    std::erase_if(shown, IsDuplicateCharacter);
    const ItemInfoList merged = ItemConvert::Merge(shown);

    const bool hasGrid = !merged.empty() && !others.empty();
    if (hasGrid)
        PopupItemGrid(merged, EResultGirdType::Reward, close);
    if (!merged.empty())
        Get<ArrivalLobby>().PopupPlayerRewardList(characters);
    if (!hasGrid && close)
        close();
}

void OutGameManager::PopupMultipleItemResult(const std::vector<UI::OpenResultInfo>& results, const ItemInfoList& total,
                                             std::int32_t remainCount, Action close)
{
    std::shared_ptr<UI::MultipleOpenResultUIModel> model;
    if (TryGetOpenOrWaitingModel(EUIType::MultipleOpenResultUI, model)) {
        model->RemainCount = remainCount;
        return model->AddList(results, total);
    }
    model = std::make_shared<UI::MultipleOpenResultUIModel>();
    model->OnClickItemCell = Bind(&IOutGameManager::OnClickItemCell);
    model->OnClose = Bind(&IOutGameManager::OnClose);
    model->ChangeNetStateUIVisible = Bind(&IOutGameManager::TryChangeNetStateUIVisible);
    model->openList = results;
    model->totalList = total;
    model->CloseMethod = std::move(close);
    model->RemainCount = remainCount;
    RegisterOpenQueueingUI(EUIType::MultipleOpenResultUI, std::move(model));
    if (std::ranges::any_of(total, FliesToItsPlace))
        QueueFlyIn(total);
}

}

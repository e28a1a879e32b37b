#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/mode/InGameManager.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/PointTable.h"
#include "lobby/popups/LobbyEquipPopupUIModel.h"
#include "lobby/popups/PackageItemDisplayPopupUIModel.h"
#include "lobby/popups/TooltipPopupUIModel.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "user/convert/StringConvert.h"
#include "user/records/ItemCellData.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

namespace {

std::string Translated(std::string_view key)
{
    return GameLogicHandler::Resource().Text().GetText(key);
}

// Null when the item is of none of these tables.
template <class... Rows>
const std::string* DescriptionKey(const ItemTable& item)
{
    const std::string* key = nullptr;
    const auto take = [&key](const auto* row) { key = row != nullptr ? &row->description : key; };
    (take(dynamic_cast<const Rows*>(&item)), ...);
    return key;
}

std::string IdleRewardDescription(const ItemIdleRewardTable& item, const IUserCacheReader& user)
{
    const ExpectedIdleReward reward = user.GetCheckerExpectedIdleReward()->Check(item.subType, item.idleTime);
    return StringConvert::SafeStringFormat(Translated(item.description), StringConvert::BuildUnitNum(reward.count),
                                           StringConvert::BuildBuffText(reward.bonus));
}

}

void InGameManager::OpenToolTipPopup(const UI::TooltipPopupOrder& order)
{
    auto model = std::make_shared<UI::TooltipPopupUIModel>();
    model->order = order;
    model->OnClose = [this] { CloseTooltipPopup(); };
    OpenUI(EUIType::TooltipPopupUI, std::move(model));
}

void InGameManager::OpenItemTooltip(const CellClickData& click, std::int32_t sortingOrder, std::string name,
                                    std::string description)
{
    auto param = std::make_shared<UI::Param_NormalItem>();
    param->NameText = std::move(name);
    param->DescText = std::move(description);
    param->RequesterSortingOrder = sortingOrder;
    OpenToolTipPopup({std::move(param), click.CellExtraInfo});
}

void InGameManager::OnClickItemCell(const CellClickData& click, std::int32_t requesterSortingOrder)
{
    const auto describe = [&](const auto* row) {
        if (row != nullptr)
            OpenItemTooltip(click, requesterSortingOrder, Translated(row->name), Translated(row->description));
    };
    const IItemCellData* cell = click.ItemCellData.get();
    if (dynamic_cast<const ItemCellPureEquip*>(cell) != nullptr)
        OnDisplayItem(*cell);
    else if (dynamic_cast<const ItemCellPureStackItem*>(cell) != nullptr)
        OnDisplayStackItem(click, requesterSortingOrder);
    else if (const auto* currency = dynamic_cast<const ItemCellPureCurrency*>(cell))
        describe(CurrencyTable::Find(currency->CurrencyID));
    else if (const auto* point = dynamic_cast<const ItemCellPurePoint*>(cell))
        describe(PointTable::Find(point->PointID));
}

void InGameManager::OnDisplayStackItem(const CellClickData& click, std::int32_t sortingOrder)
{
    const auto& cell = static_cast<const ItemCellPureStackItem&>(*click.ItemCellData);
    const ItemTable* item = nullptr;
    if (!GameLogicHandler::Resource().TryFindItemBase(cell.ItemID, item))
        return;
    if (dynamic_cast<const ItemPackageTable*>(item) != nullptr)
        OnDisplayItem(cell);
    else if (const auto* idle = dynamic_cast<const ItemIdleRewardTable*>(item))
        OpenItemTooltip(click, sortingOrder, Translated(item->name),
                        IdleRewardDescription(*idle, *m_masterParam.user->User()));
    else if (const auto* key = DescriptionKey<ItemTicketTable, ItemMatTable, ItemKeyTable, ItemPlayerTable>(*item))
        OpenItemTooltip(click, sortingOrder, Translated(item->name), Translated(*key));
}

void InGameManager::OnDisplayItem(const IItemCellData& cell)
{
    const std::shared_ptr<const ItemInfo> item = GameLogicHandler::Resource().BuildItemInfo(cell);
    if (item == nullptr)
        return;
    CloseUI(EUIType::PackageItemDisplayPopupUI);
    if (auto equip = std::dynamic_pointer_cast<const ItemEquipInfo>(item)) {
        auto param = std::make_shared<UI::LobbyEquipPopupUIModel::Param_Display>();
        param->targetItem = std::move(equip);
        auto model = std::make_shared<UI::LobbyEquipPopupUIModel>();
        model->modelParam = std::move(param);
        model->NoticeLockAbility = std::bind_front(&InGameManager::NoticeLockEquipAbility, this);
        model->OnClose = std::bind_front(&InGameManager::OnClose, this);
        OpenUI(EUIType::LobbyEquipDisplayPopupUI, std::move(model));
    } else if (auto package = std::dynamic_pointer_cast<const ItemPackageInfo>(item)) {
        auto model = std::make_shared<UI::PackageItemDisplayPopupUIModel>();
        model->TargetPackage = std::move(package);
        model->OnClose = std::bind_front(&InGameManager::OnClose, this);
        model->OnClickItemCell = std::bind_front(&InGameManager::OnClickItemCell, this);
        OpenUI(EUIType::PackageItemDisplayPopupUI, std::move(model));
    }
}

void InGameManager::NoticeLockEquipAbility(std::int32_t grade)
{
    PopupToast(StringConvert::SafeStringFormat(Translated("[UI_INVENTORY_TOASTPOPUP_NOTI_UNLOCK_GRADEABILITY_TEXT]"),
                                               Translated(StringConvert::GetGradeKeyword(grade, true))));
}

}

/*
 * Shows tooltips and item details during a battle. A clicked cell gets a tooltip if one can be
 * built, else a popup for equipment or for a package. The popups receive callbacks into this
 * class, so a cell clicked inside a package takes the same path again.
 */
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/mode/InGameManager.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "screens/popups/ItemTooltip.h"
#include "screens/popups/LobbyEquipPopupUIModel.h"
#include "screens/popups/PackageItemDisplayPopupUIModel.h"
#include "screens/popups/TooltipPopupUIModel.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/records/ItemCellData.h"

namespace Tarnwick {

void InGameManager::OpenToolTipPopup(const UI::TooltipPopupOrder& order)
{
    auto model = std::make_shared<UI::TooltipPopupUIModel>();
    model->order = order;
    // Closing through the mode also removes the tooltip from the managed screens, so the next
    // Escape does not spend itself on it.
    model->OnClose = [this] { CloseTooltipPopup(); };
    OpenUI(EUIType::TooltipPopupUI, std::move(model));
}

// The battle shows no items of the player's own.
void InGameManager::OnClickItemCell(const CellClickData& click, std::int32_t requesterSortingOrder)
{
    const IItemCellData* cell = click.ItemCellData.get();
    // Cells of any other kind are ignored, as are cells without data.
    constexpr EItemCellData Kinds[] = {EItemCellData::PureEquip, EItemCellData::PureStackItem,
                                       EItemCellData::PureCurrency, EItemCellData::PurePoint};
    if (cell == nullptr || std::ranges::count(Kinds, cell->Type()) == 0)
        return;
    // A null tooltip is the sign that the item has details to show instead.
    if (auto tooltip = BuildItemTooltip(*cell, *m_masterParam.user, requesterSortingOrder))
        OpenToolTipPopup({std::move(tooltip), click.CellExtraInfo});
    else
        OnDisplayItem(*cell);
}

void InGameManager::OnDisplayItem(const IItemCellData& cell)
{
    const std::shared_ptr<const ItemInfo> item = GameLogicHandler::Resource().BuildItemInfo(cell);
    // Leaves before anything is closed, so an item that cannot be built does not disturb the open
    // popup.
    if (item == nullptr)
        return;
    // What is clicked inside a package takes its place. The item is built beforehand because the
    // cell may belong to the package that closes here.
    CloseUI(EUIType::PackageItemDisplayPopupUI);
    if (auto equip = std::dynamic_pointer_cast<const ItemEquipInfo>(item)) {
        auto model = std::make_shared<UI::LobbyEquipPopupUIModel>();
        model->itemInfo = std::move(equip);
        model->NoticeLockAbility = std::bind_front(&InGameManager::NoticeLockEquipAbility, this);
        model->OnOpenToolTipPopup = std::bind_front(&InGameManager::OpenToolTipPopup, this);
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
    // The grade's name is translated on its own and then put into the translated sentence.
    PopupToast(
        StringConvert::SafeStringFormat(UI::Translated("[UI_INVENTORY_TOASTPOPUP_NOTI_UNLOCK_GRADEABILITY_TEXT]"),
                                        UI::Translated(StringConvert::GetGradeKeyword(grade, true))));
}

}

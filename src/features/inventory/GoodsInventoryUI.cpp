/*
 * Shows the player's stacked goods in a list with three filter tabs. Read takes the stacks and the
 * package check from the player, and a tap on a tab goes through ChangeFilter to Draw, which
 * rebuilds everything from the model. GetFocusCells does the picking: it drops empty stacks,
 * applies the filter and sorts. The filter in m_focusInvenFilter is the one piece of state that
 * tabs, notices and cells share, so it must be set before Draw runs.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/inventory/GoodsInventoryUIModel.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "user/convert/ItemSort.h"
#include "user/rules/Design.h"
#include "user/state/IUserHandler.h"

#include <algorithm>
#include <map>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// The package check is bound to the user and not evaluated here, so each Draw gets the answer of
// that moment.
void GoodsInventoryUIModel::Read(const IUserHandler& player)
{
    stackItemDatas = player.User()->GetStackItemList();
    CheckAnyUseablePackage = std::bind_front(&IUserCacheReader::CheckAnyUseablePackage, player.User());
}

// None has no tab. It is the state before the first filter is chosen.
ENGINE_ENUM(EInvenFilter, std::int32_t, "Tarnwick.EInvenFilter", None, All, Item, Consumable);

namespace {

// Item covers the five types listed, Consumable just packages, and other filters let everything
// through. A type that is in neither group is therefore seen under All alone; a new type has to be
// added here to appear on another tab.
bool IsShownBy(EInvenFilter filter, EItemType type)
{
    using enum EItemType;
    constexpr EItemType Items[] = {Material, Ticket, Point, Profile, Currency};
    switch (filter) {
    case EInvenFilter::Item:
        return std::ranges::find(Items, type) != std::end(Items);
    case EInvenFilter::Consumable:
        return type == Package;
    default:
        return true;
    }
}

// True for the two package kinds AllPackage and SelectPackage. An item that is no package is not
// found in the table and gives false. The result becomes the red dot on the cell.
bool IsOpenedByHand(const UserItemStackData& item)
{
    const ItemPackageTable* package = nullptr;
    return Design().TryFindPackage(item.ItemID, package) &&
           (package->subType == EPackageType::AllPackage || package->subType == EPackageType::SelectPackage);
}

}

class GoodsInventoryUI : public ScreenView<GoodsInventoryUIModel>
{
public:
    struct GoodsInventoryButtonInfo
    {
        engine::Ref<OxButton> button;
        engine::Ref<engine::SceneObject> redDot;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(GoodsInventoryUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &GoodsInventoryUIModel::TryClose);
        On(m_btnClosePanel->Clicked(), &GoodsInventoryUIModel::TryClose);
        // The filter is captured by value, because the lambda outlives the loop and the array that
        // Tabs returns.
        for (const auto& [filter, tab] : Tabs())
            On(tab->button->Clicked(), [this, filter] { ChangeFilter(filter); });
        m_scrollView->InitList(ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        // Redraws the current tab in place. Unlike ChangeFilter it does not scroll to the top, so
        // the player keeps his position in the list.
        m_model->ForceUpdate = [this] { Draw(); };
        m_model->OnRunExperienceContents();
        m_model->OnRunContentsJoin();
        m_model->OnContentsJoin();
        // ChangeFilter ignores a filter that is already set. Without this reset, a screen that was
        // last left on All would not be drawn when it opens again.
        m_focusInvenFilter = EInvenFilter::None;
        ChangeFilter(EInvenFilter::All);
    }

    // Points at the members themselves, so the pairs must not outlive the screen. Bind and Draw
    // both go through this list, and a new tab needs an entry here and a larger array size.
    std::array<std::pair<EInvenFilter, const GoodsInventoryButtonInfo*>, 3> Tabs() const
    {
        using enum EInvenFilter;
        return {{{All, &m_tabAll}, {Item, &m_tabItem}, {Consumable, &m_tabConsumable}}};
    }

    void ChangeFilter(EInvenFilter filter)
    {
        // Stores the new filter and compares the old one in a single step. Going from All to Item
        // yields All, which differs, so the list is drawn; a second tap on Item yields Item and
        // changes nothing, not even the scroll position.
        if (std::exchange(m_focusInvenFilter, filter) == filter)
            return;
        Draw();
        m_scrollView->View().ScrollTo(0);
    }

    void Draw()
    {
        const bool hasPackage = m_model->CheckAnyUseablePackage();
        for (const auto& [filter, tab] : Tabs()) {
            tab->button->SetMode(filter == m_focusInvenFilter ? EUIDisplayState::Normal : EUIDisplayState::Disable);
            // The dot leads to packages that can be used, so it appears on All and Consumable. The
            // Item tab lists no packages and never gets one.
            SetShown(tab->redDot, hasPackage && filter != EInvenFilter::Item);
        }
        std::vector<ItemSlotCellModel> cells = GetFocusCells();
        // Shows the notice of the current filter if it has no cells and hides the others. This has
        // to stay above the update, which moves the cells away.
        for (const auto& [filter, notice] : m_goEmptys)
            SetShown(notice, cells.empty() && filter == m_focusInvenFilter);
        m_scrollView->UpdateModel(std::move(cells));
    }

    std::vector<ItemSlotCellModel> GetFocusCells() const
    {
        std::vector<ItemSlotCellModel> cells;
        for (const auto& [itemID, stack] : *m_model->stackItemDatas) {
            std::shared_ptr<UserItemInfo> item;
            // The order matters: item is filled by TryBuildUserItemInfo, and the filter reads its
            // type afterwards. Stacks with a count of zero and stacks that cannot be built are
            // left out without a message.
            if (stack->Count > 0 && Design().TryBuildUserItemInfo(stack, item) &&
                IsShownBy(m_focusInvenFilter, item->ItemType()))
                cells.push_back({.redDot = IsOpenedByHand(*stack), .data = std::move(item), .Id = itemID});
        }
        // A negative result puts the left cell first. Because the sort is stable, cells that
        // compare as equal keep the order of the player's stacks and do not swap places between
        // redraws.
        std::ranges::stable_sort(cells, [](const ItemSlotCellModel& left, const ItemSlotCellModel& right) {
            return ItemSort::GoodsInventoryUI(*left.data, *right.data) < 0;
        });
        return cells;
    }

    engine::Ref<OxButton> m_btnClosePanel;
    engine::Ref<OxButton> m_btnClose;
    GoodsInventoryButtonInfo m_tabAll;
    GoodsInventoryButtonInfo m_tabItem;
    GoodsInventoryButtonInfo m_tabConsumable;
    engine::Ref<UserItemSlotUIList> m_scrollView;
    std::map<EInvenFilter, engine::Ref<engine::SceneObject>> m_goEmptys; // what each filter says when it shows nothing

    EInvenFilter m_focusInvenFilter = EInvenFilter::None;
};
ENGINE_RECORD(GoodsInventoryUI);
ENGINE_RECORD(GoodsInventoryUI::GoodsInventoryButtonInfo);

// The tab's button and dot are described on their own, since the screen lists the three tabs as
// whole members.
ENGINE_DESCRIBE(GoodsInventoryUI::GoodsInventoryButtonInfo, "Tarnwick.UI.GoodsInventoryUI+GoodsInventoryButtonInfo")
{
    ENGINE_MEMBERS(button, redDot);
}

ENGINE_DESCRIBE(GoodsInventoryUI, "Tarnwick.UI.GoodsInventoryUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClosePanel, m_btnClose, m_tabAll, m_tabItem, m_tabConsumable, m_scrollView, m_goEmptys);
}

}

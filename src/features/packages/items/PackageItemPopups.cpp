/*
 * Holds the two popups for packages: one in which the player opens his own, and one that only
 * shows the contents. The first keeps an amount and, for select packages, a count for each
 * position; the buttons change these, and OnUse sends them through the model while already
 * counting the packages as gone. A refusal comes back as ForceUpdate, which starts over from the
 * count read when the popup was opened. Both fill their list from PackageComponentsOf.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/packages/items/PackageItemPopupUIModel.h"
#include "features/packages/items/PackageItemSlotUIList.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "lobby/core/ScreenView.h"
#include "resources/items/ItemInfo.h"
#include "screens/popups/PackageItemDisplayPopupUIModel.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <numeric>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void PackageItemPopupUIModel::Read(const IUserHandler& player)
{
    // Reset first, so that a package without a stack does not keep a count from an earlier read.
    packageItemInfo = {};
    packageItemInfo.ItemID = packageTable->ID;
    const auto stacks = player.User()->GetStackItemList();
    if (const auto stack = stacks->find(packageTable->ID); stack != stacks->end())
        packageItemInfo.Count = stack->second->Count;
}

// Opens some of the player's packages: with all that is in them, or with one thing of his choice from each.
class PackageItemPopupUI : public ScreenView<PackageItemPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(PackageItemPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &PackageItemPopupUIModel::TryClose);
        On(m_btnClosePanel->Clicked(), &PackageItemPopupUIModel::TryClose);
        On(m_btnUse->Clicked(), &PackageItemPopupUI::OnUse);
        On(m_btnMin->Clicked(), [this] { SetAmount(1); });
        On(m_btnMinus->Clicked(), [this] { SetAmount(m_amount - 1); });
        On(m_btnPlus->Clicked(), [this] { SetAmount(m_amount + 1); });
        On(m_btnMax->Clicked(), [this] { SetAmount(m_amountMax); });
        m_components->OnClickItem = ItemClicksOf(*this, m_model);
        m_components->OnStep = [this](std::int32_t position, std::int32_t step) {
            if (m_model != nullptr) // another finger may have closed the popup
                OnChoose(position, step);
        };
    }

    void InitOpenState() override
    {
        // Installed at each opening, because every opening may bring a new model.
        m_model->ForceUpdate = [this] { Clear(); };
        m_textTitle->SetText(Translated(m_model->packageTable->name));
        m_textDescription->SetText(Translated(m_model->packageTable->description));
        // In a select package the amount follows from the choices, so the buttons that set it
        // directly are hidden.
        for (const auto& button : {m_btnMin, m_btnMinus, m_btnPlus, m_btnMax})
            SetShown(button, !LetsChoose());
        // The list decides by AmountOf whether its slots show counts, and reads it while it is
        // being filled, so it has to be set before UpdateModel. For other packages it is emptied,
        // or a function from an earlier select package would make counts appear.
        if (LetsChoose())
            m_components->AmountOf = [this](std::int32_t position) { return m_choices[position]; };
        else
            m_components->AmountOf = nullptr;
        // Filling the list already asks for the count at each position, so old choices must be
        // gone by then.
        m_choices.clear();
        m_components->UpdateModel(PackageComponentsOf(m_model->packageTable->rewardID));
        m_components->View().ScrollTo(0);
        Clear();
    }

    bool LetsChoose() const { return m_model->packageTable->subType == EPackageType::SelectPackage; }

    void Clear()
    {
        std::shared_ptr<UserItemInfo> owned;
        // Works on a copy of the stack, so the model's own record is not shared with the item that
        // is built from it.
        if (Design().TryBuildUserItemInfo(std::make_shared<UserItemStackData>(m_model->packageItemInfo), owned))
            m_itemSlot->UpdateView(*owned);
        Begin(m_model->packageItemInfo.Count);
    }

    // With that many packages.
    void Begin(std::int32_t amountMax)
    {
        m_amountMax = amountMax;
        // A select package starts with nothing chosen; any other starts with one package. With an
        // amountMax of 0 that one lies above the maximum, and OnUse turns the press down.
        m_amount = LetsChoose() ? 0 : 1;
        m_choices.clear();
        ShowAmount();
    }

    void ShowAmount()
    {
        m_textAmount->SetText(engine::Format("{0} / {1}", m_amount, m_amountMax));
        if (LetsChoose())
            m_components->UpdateAmounts();
    }

    void SetAmount(std::int32_t amount)
    {
        // Steps beyond either end are ignored, not clamped: at 5 of 5, plus leaves the amount at
        // 5.
        if (amount < 1 || amount > m_amountMax)
            return;
        m_amount = amount;
        ShowAmount();
    }

    // Keeps m_amount equal to the sum of all choices, since each package gives one chosen thing.
    // With 3 packages and choices {0: 2, 1: 1} the amount is 3, so a plus anywhere would make 4
    // and is refused; a minus at position 0 leaves 1 there and 2 in all, and then a plus is free
    // again.
    void OnChoose(std::int32_t position, std::int32_t step)
    {
        const std::int32_t count = m_choices[position] + step;
        if (count < 0 || m_amount + step > m_amountMax)
            return;
        m_choices[position] = count;
        m_amount += step;
        ShowAmount();
    }

    // The answer closes the popup.
    void OnUse()
    {
        // Stops a select package with nothing chosen, and a second press after all packages have
        // been counted as opened.
        if (m_amount < 1 || m_amount > m_amountMax)
            return;
        const std::int32_t packageID = m_model->packageTable->ID;
        const std::int32_t amount = m_amount;
        // Copied because Begin clears m_choices before they are sent.
        const std::map<std::int32_t, std::int32_t> choices = m_choices;
        // Takes the packages off before sending: of 5 with 2 opened, 3 are left to choose from.
        // The order matters, as a busy master reports the refusal without sending anything,
        // possibly within the call below; a Begin after that would undo the reset made by
        // ForceUpdate.
        Begin(m_amountMax - amount);
        if (LetsChoose())
            m_model->OpenSelectPackage(packageID, choices);
        else
            m_model->OpenAllPackage(packageID, amount);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnClosePanel;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<ItemSlotUI> m_itemSlot;
    engine::Ref<engine::Label> m_textDescription;
    engine::Ref<PackageItemSlotUIList> m_components;
    engine::Ref<engine::Label> m_textAmount;
    engine::Ref<OxButton> m_btnMin;
    engine::Ref<OxButton> m_btnMinus;
    engine::Ref<OxButton> m_btnPlus;
    engine::Ref<OxButton> m_btnMax;
    engine::Ref<OxButton> m_btnUse;

    std::int32_t m_amount = 0;                      // packages that would be opened now
    std::int32_t m_amountMax = 0;                   // those that the player has
    std::map<std::int32_t, std::int32_t> m_choices; // by position
};
ENGINE_RECORD(PackageItemPopupUI);

ENGINE_DESCRIBE(PackageItemPopupUI, "Tarnwick.UI.PackageItemPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnClosePanel, m_textTitle, m_itemSlot, m_textDescription, m_components, m_textAmount);
    ENGINE_MEMBERS(m_btnMin, m_btnMinus, m_btnPlus, m_btnMax, m_btnUse);
}

// What a package holds, in the lobby and in battle.
class PackageItemDisplayPopupUI : public UIView<PackageItemDisplayPopupUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::PackageItemDisplayPopupUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(PackageItemDisplayPopupUI);

    void Bind() override
    {
        for (const auto& button : {m_btnClose, m_btnClosePanel})
            On(button->Clicked(), [this] { m_model->OnClose(UIType()); });
        m_components->OnClickItem = ItemClicksOf(*this, m_model);
    }

    void InitOpenState() override
    {
        // The model needs its TargetPackage by now, as it is dereferenced without a check.
        // AmountOf is not set in this popup, so the slots show items without counts.
        const ItemPackageInfo& package = *m_model->TargetPackage;
        m_textTitle->SetText(Translated(package.NameKeyword()));
        m_textDescription->SetText(Translated(package.DescKeyword()));
        m_itemSlot->UpdateView(package);
        m_components->UpdateModel(PackageComponentsOf(package.packageTable->rewardID));
        m_components->View().ScrollTo(0);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnClosePanel;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<ItemSlotUI> m_itemSlot;
    engine::Ref<engine::Label> m_textDescription;
    engine::Ref<PackageItemSlotUIList> m_components;
};
ENGINE_RECORD(PackageItemDisplayPopupUI);

ENGINE_DESCRIBE(PackageItemDisplayPopupUI, "Tarnwick.UI.PackageItemDisplayPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnClosePanel, m_textTitle, m_itemSlot, m_textDescription, m_components);
}

}

#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/SlotGrid.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <optional>

namespace Tarnwick::UI {

// One of the items that a package holds.
struct PackageComponent
{
    std::shared_ptr<ItemInfo> Item;
    std::int32_t Position = 0; // among all rows of the package's reward, by which the server knows it
};

// Each with its position; what the tables lack is left out, with a line in the log.
std::vector<PackageComponent> PackageComponentsOf(std::int32_t rewardID);

// An item, and for a package that lets the player choose the buttons for how many he takes.
class PackageComponentsSlotUI : public engine::Component
{
public:
    std::int32_t Position = 0;
    std::function<void(std::int32_t step)> OnStep; // one more or one less

    ItemSlotUI& Item() const { return *m_itemSlot; }
    void UpdateAmount(std::optional<std::int32_t> amount);

private:
    ENGINE_DESCRIBES_PRIVATE(PackageComponentsSlotUI);

    void OnCreated() override;

    engine::Ref<ItemSlotUI> m_itemSlot;
    engine::Ref<engine::SceneObject> m_goAmount;
    engine::Ref<engine::Label> m_textAmount;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnMinus;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnPlus;

    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(PackageComponentsSlotUI);

class PackageItemSlotUIList : public SlotGrid<PackageComponent, PackageComponentsSlotUI>
{
public:
    ItemSlotUI::ClickMethod OnClickItem;
    std::function<void(std::int32_t position, std::int32_t step)> OnStep;
    // Set before the entries, and only if the player chooses.
    std::function<std::int32_t(std::int32_t position)> AmountOf;

    void UpdateAmounts();

private:
    bool CentersFirstGroup() const override { return true; }
    void SetUp(Widget& slot) override;
    void Show(Widget& slot, const Entry& component, std::int32_t index) override;
    void ShowGroup(engine::ListHolder&, const Entry&) override { View().MeasureAfterLayout(); }
};
ENGINE_RECORD(PackageItemSlotUIList);

}

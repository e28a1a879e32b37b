#pragma once

#include "engine/ui/Label.h"
#include "features/shop/offers/OfferButtons.h"
#include "screens/core/lists/SlotGrid.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "user/records/TargetShopProductDetail.h"

#include <map>

namespace Tarnwick::UI {

// A package as the shop shows it.
struct HotPackage
{
    std::shared_ptr<const TargetShopProductDetail> Offer; // null: a place before the notice on cancelling purchases
    OfferPrice Price;
    bool IsLocked = false;

    // A package without a limit counts as sold out.
    bool IsSoldOut() const;
    // For nothing or an advert.
    bool IsFreeNow() const;
};

// One package: what it gives, and the button that buys it.
class HotPackageSlotUI : public engine::Component
{
public:
    struct LabelGroup
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<engine::Label> m_text;
    };

    ItemSlotUI::ClickMethod OnClickItem;
    std::function<void(const HotPackage&)> OnBuy; // also while it is locked or sold out

    void UpdateViews(const HotPackage& package);

private:
    ENGINE_DESCRIBES_PRIVATE(HotPackageSlotUI);

    void OnCreated() override;
    void UpdateItemSlotGroup(const ShopProductTable& product) const;
    void UpdateLabel(const ShopProductTable& product) const;

    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Image> m_imgPackage;
    std::vector<engine::Ref<ItemSlotUI>> m_itemSlots;
    LabelGroup m_hotLabel;
    LabelGroup m_eventLabel;
    engine::Ref<engine::SceneObject> m_goFreeTag;
    engine::Ref<engine::SceneObject> m_goGlow; // of the gifts alone, until they are taken
    engine::Ref<engine::Label> m_textBuyCount;
    engine::Ref<OfferButtons> m_offer;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimmed; // covers what cannot be bought
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::SceneObject> m_goSoldOut;

    HotPackage m_package;
    std::vector<engine::Subscription> m_events;
};
ENGINE_RECORD(HotPackageSlotUI);
ENGINE_RECORD(HotPackageSlotUI::LabelGroup);

// A cell of the grid. It has all looks of a package, by the names that the shop's rows give them.
class HotPackageGroupSlotUI : public engine::Component
{
public:
    std::map<std::string, engine::Ref<HotPackageSlotUI>> m_hotPackageSlotUIDict;

    void UpdateViews(const HotPackage& package) const;
};
ENGINE_RECORD(HotPackageGroupSlotUI);

// The notice on cancelling purchases is the header of the line that begins with an empty place.
class HotPackageSlotUIList : public SlotGrid<HotPackage, HotPackageGroupSlotUI>
{
public:
    ItemSlotUI::ClickMethod OnClickItem;
    std::function<void(const HotPackage&)> OnBuy;

private:
    void SetUp(Widget& slot) override;
    void Show(Widget& slot, const Entry& package, std::int32_t) override { slot.UpdateViews(package); }
    void ShowGroup(engine::ListHolder& group, const Entry& first) override;
};
ENGINE_RECORD(HotPackageSlotUIList);

}

#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "gamedesign/tables/EConditionType.h"
#include "lobby/core/controls/OxButton.h"
#include "lobby/core/lists/SlotGrid.h"
#include "lobby/widgets/items/ItemSlotUI.h"
#include "user/records/TargetShopProductDetail.h"
#include "user/records/UserEvents.h"
#include "user/records/UserShop.h"

#include <optional>

namespace Tarnwick::UI {

// One offer of the event dungeons' shop, with the product that it sells now. It hides what the tables cannot fill.
class EventDungeonShopSlotUI : public engine::Component
{
public:
    using OxButton = CorvexSDK::Legacy::UI::OxButton;

    struct EventDungeonShopSlotUIModel
    {
        std::int32_t ShopID = 0;
        std::optional<UserShopEventDungeonState> UserState; // none: not bought this month
        UserEventDungeonModeData eventDungeonModeData;
        std::function<void(std::string_view text)> PopupToast;
        std::function<void(std::int32_t shopID)> TryShopProduct;
        std::function<bool(EConditionType, std::int32_t value)> CheckSatisfyCondition;
        ItemSlotUI::ClickMethod OnClickItem;
        std::function<void(std::int32_t shopID)> OnShopProductDetails;
    };

    struct ShopCostButton
    {
        engine::Ref<OxButton> m_btnShopProduct;
        engine::Ref<OxButton> m_btnSoldOut; // lies over the other one, as part of the sold-out mark
        engine::Ref<engine::Image> m_imgIcon;
        engine::Ref<engine::Label> m_textPrice;
        std::string m_lackFormat; // for a price that the player cannot pay, which is {0}
    };

    engine::LayoutRect& View() const { return *m_view; }
    void UpdateViews(const EventDungeonShopSlotUIModel& model);

private:
    ENGINE_DESCRIBES_PRIVATE(EventDungeonShopSlotUI);

    void OnCreated() override;
    void OnShopCost() const;

    // Null, with a line in the log, for an offer without products.
    std::shared_ptr<TargetShopProductDetail> Product() const;
    bool IsUnlocked(const TargetShopProductDetail& product) const;
    void ShowBuyLimit(const TargetShopProductDetail& product) const;
    void ShowItem(const ShopProductTable& product) const;
    void ShowState(const TargetShopProductDetail& product) const;
    void ShowCost(const ShopProductTable& product) const;

    engine::Ref<engine::LayoutRect> m_view;
    engine::Ref<engine::Label> m_textBuyLimitCount;
    engine::Ref<engine::Label> m_textProductName;
    engine::Ref<ItemSlotUI> m_itemSlot;
    engine::Ref<engine::SceneObject> m_goSoldOut;
    engine::Ref<engine::SceneObject> m_goDimmed;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::SceneObject> m_goCheck;
    engine::Ref<OxButton> m_btnDetails;
    ShopCostButton m_shopCost;

    EventDungeonShopSlotUIModel m_model;
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(EventDungeonShopSlotUI);
ENGINE_RECORD(EventDungeonShopSlotUI::ShopCostButton);

class EventDungeonShopSlotUIList
    : public SlotGrid<EventDungeonShopSlotUI::EventDungeonShopSlotUIModel, EventDungeonShopSlotUI>
{
private:
    void Show(Widget& slot, const Entry& model, std::int32_t) override { slot.UpdateViews(model); }
};
ENGINE_RECORD(EventDungeonShopSlotUIList);

}

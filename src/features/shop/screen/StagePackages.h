#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "features/shop/offers/OfferButtons.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "user/records/TargetShopProductDetail.h"

namespace Tarnwick::UI {

struct LobbyShopUIModel;

// A package that is sold once, for money, to a player who has reached its stage.
class StagePackageUI : public engine::Component
{
public:
    void SetOn(const ITargetShopProductDetail& offer, std::shared_ptr<LobbyShopUIModel> model);

private:
    ENGINE_DESCRIBES_PRIVATE(StagePackageUI);

    void OnCreated() override;

    engine::Ref<engine::Label> m_textStage;
    engine::Ref<engine::Image> m_imgBackground;
    engine::Ref<engine::Image> m_imgTag;
    engine::Ref<engine::SceneObject> m_goTagLabel;
    engine::Ref<engine::Label> m_textTagLabel;
    engine::Ref<engine::Label> m_textLimit;
    engine::Ref<ItemSlotUIListBase> m_itemList;
    engine::Ref<OfferButtons> m_offer;
    engine::Ref<engine::SceneObject> m_goMarginPrice; // crossed out
    engine::Ref<engine::Label> m_textMarginPrice;

    std::shared_ptr<LobbyShopUIModel> m_model;
    std::int32_t m_shopID = 0;
    engine::Subscription m_clicked;
};
ENGINE_RECORD(StagePackageUI);

// Those that the player can buy, a page for each. It begins with the first whenever it appears.
class StagePackageListScrollView : public SlotList<std::shared_ptr<ITargetShopProductDetail>, StagePackageUI>
{
public:
    // Without any, the whole area is hidden.
    void Refresh(std::shared_ptr<LobbyShopUIModel> model);

private:
    ENGINE_DESCRIBES_PRIVATE(StagePackageListScrollView);

    void OnCreated() override;
    void OnEnabled() override;
    void Show(StagePackageUI& page, const Entry& offer, std::int32_t) override { page.SetOn(*offer, m_model); }

    void TurnTo(std::int32_t page);
    void FollowScrolling();
    void ShowPageButtons() const;

    engine::Ref<engine::SceneObject> m_area;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnPrev;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnNext;

    std::shared_ptr<LobbyShopUIModel> m_model;
    std::int32_t m_page = 0;
    bool m_isTurning = false; // by a button
    std::vector<engine::Subscription> m_events;
};
ENGINE_RECORD(StagePackageListScrollView);

}

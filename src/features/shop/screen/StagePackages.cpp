#include "features/shop/screen/StagePackages.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/shop/screen/LobbyShopUIModel.h"
#include "features/shop/screen/ShopSlots.h"
#include "gamedesign/tables/ShopTable.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StagePackageUI, "Tarnwick.UI.StagePackageUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textStage, m_imgBackground, m_imgTag, m_goTagLabel, m_textTagLabel, m_textLimit, m_itemList,
                   m_offer, m_goMarginPrice, m_textMarginPrice);
}

ENGINE_DESCRIBE(StagePackageListScrollView, "Tarnwick.UI.StagePackageListScrollView")
{
    record.Base<ListAdapter>();
    ENGINE_MEMBERS(m_area, m_btnPrev, m_btnNext);
}

void StagePackageUI::OnCreated()
{
    m_itemList->InitList(ItemClicksOf(*this, m_model));
    m_clicked = m_offer->Clicked().Subscribe([this] {
        const std::shared_ptr<LobbyShopUIModel> model = m_model; // the click may refill the page
        model->TryShopProduct(m_shopID);
    });
}

void StagePackageUI::SetOn(const ITargetShopProductDetail& offer, std::shared_ptr<LobbyShopUIModel> model)
{
    const ShopProductTable& product = *offer.FocusProduct;
    m_model = std::move(model);
    m_shopID = offer.ShopID();
    m_textStage->SetText(Translated(product.name));
    ShowPicture(product, m_imgBackground);
    ShowTags(product, m_imgTag, m_goTagLabel, m_textTagLabel);
    ShowBuyLimit(offer, m_textLimit);

    m_offer->Show(m_model->PriceOf(product, offer.LastAdTime));
    m_textMarginPrice->SetText(m_offer->Price().MarginText);
    SetShown(m_goMarginPrice, !m_offer->Price().MarginText.empty());

    std::vector<std::shared_ptr<ItemInfo>> items;
    if (!Design().TryBuildRewardItemInfoList(product.rewardID, items))
        engine::Log::Error(engine::Format("The package {0} has no reward {1}", m_shopID, product.rewardID));
    m_itemList->UpdateModel(std::move(items));
    m_itemList->View().ScrollTo(0);
}

void StagePackageListScrollView::OnCreated()
{
    m_events.push_back(m_btnPrev->Clicked().Subscribe([this] { TurnTo(m_page - 1); }));
    m_events.push_back(m_btnNext->Clicked().Subscribe([this] { TurnTo(m_page + 1); }));
    m_events.push_back(View().Scrolled().Subscribe([this](double) { FollowScrolling(); }));
}

void StagePackageListScrollView::OnEnabled()
{
    m_page = 0;
    m_isTurning = false;
    View().ScrollTo(0);
    ShowPageButtons();
}

void StagePackageListScrollView::Refresh(std::shared_ptr<LobbyShopUIModel> model)
{
    m_model = std::move(model);
    std::vector<Entry> offers;
    for (const ShopTable* shop : ShopTable::FindAll()) {
        if (shop->shopType != EShopType::StageHotDealPackage || !shop->visible ||
            !m_model->CheckSatisfyCondition(shop->conditionType, shop->conditionValue))
            continue;
        if (Entry offer = m_model->OfferOf(*shop); offer != nullptr && offer->TotalCount == 0)
            offers.push_back(std::move(offer));
    }
    UpdateModel(std::move(offers));
    SetShown(m_area, Count() > 0);
    m_page = std::clamp(m_page, 0, std::max(Count() - 1, 0));
    ShowPageButtons();
}

void StagePackageListScrollView::TurnTo(std::int32_t page)
{
    constexpr float Seconds = 0.2f;
    m_page = std::clamp(page, 0, Count() - 1);
    m_isTurning = View().SmoothScrollTo(m_page, Seconds, {.viewport = 0.5f, .point = 0.5f}, [this] {
        m_isTurning = false;
        FollowScrolling();
    });
    ShowPageButtons();
}

void StagePackageListScrollView::FollowScrolling()
{
    const engine::ListHolder* shown = View().NearestToMiddle();
    if (m_isTurning || shown == nullptr)
        return;
    m_page = shown->Entry();
    ShowPageButtons();
}

void StagePackageListScrollView::ShowPageButtons() const
{
    SetShown(m_btnPrev, m_page > 0);
    SetShown(m_btnNext, m_page + 1 < Count());
}

}

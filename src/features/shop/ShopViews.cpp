/*
 * Makes the shop's component types known to the engine: the screens are named with
 * ENGINE_COMPONENT, and RegisterShopViews adds them together with their slots, lists and buttons.
 */
#include "features/shop/ShopViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/shop/offers/OfferButtons.h"
#include "features/shop/screen/ShopSlots.h"
#include "features/shop/screen/StagePackages.h"
#include "features/shop/slots/FeatureShopSlotUI.h"
#include "features/shop/slots/ShopProductDetailPopupSlotUI.h"

namespace Tarnwick::UI {

// Each of these names appears again in RegisterShopViews, so the two lists have to be changed
// together.
ENGINE_COMPONENT(FirstIAPRewardPopupUI);
ENGINE_COMPONENT(LobbyShopUI);
ENGINE_COMPONENT(ProductDetailPopupUI);
ENGINE_COMPONENT(ProductUnlockUI);
ENGINE_COMPONENT(PurchaseCurrencyUI);
ENGINE_COMPONENT(SelectRerollPopupUI);
ENGINE_COMPONENT(ShopProductDetailPopupUI);

void RegisterShopViews()
{
    engine::ComponentRegister::Add<OfferButtons, ShopCurrencySlotUI, ShopDailySlotUI>();
    engine::ComponentRegister::Add<StagePackageListScrollView, StagePackageUI>();
    engine::ComponentRegister::Add<LobbyShopUI, PurchaseCurrencyUI, SelectRerollPopupUI>();
    engine::ComponentRegister::Add<FirstIAPRewardPopupUI, ProductDetailPopupUI, ProductUnlockUI>();
    // The slot types go in beside their list types, along with the popup.
    engine::ComponentRegister::Add<FeatureShopSlotUI, FeatureShopSlotUIList, ShopProductDetailPopupUI,
                                   ShopProductDetailPopupSlotUI, ShopProductDetailPopupSlotUIList>();
}

}

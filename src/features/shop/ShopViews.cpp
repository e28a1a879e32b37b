#include "features/shop/ShopViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/shop/offers/OfferButtons.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(FirstIAPRewardPopupUI);
ENGINE_COMPONENT(ProductDetailPopupUI);
ENGINE_COMPONENT(ProductUnlockUI);

void RegisterShopViews()
{
    engine::ComponentRegister::Add<OfferButtons>();
    engine::ComponentRegister::Add<FirstIAPRewardPopupUI, ProductDetailPopupUI, ProductUnlockUI>();
}

}

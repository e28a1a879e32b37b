#pragma once

#include "net/orders/OrderActions.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "user/records/UserShop.h"

#include <optional>
#include <string>

struct ShopRandomBoxTable;

namespace Tarnwick {

class ICheckItemEnough;

// What one or ten openings of a box cost the player now.
struct BoxCost
{
    std::shared_ptr<ItemInfo> item;
    std::int64_t owned = 0;
    bool canPay = false;

    // The tickets, if he has enough of them, or else the regular price. None when it cannot be bought in that way.
    static std::optional<BoxCost> Of(const ShopRandomBoxTable& box, EBoxAction action, const ICheckItemEnough& player);
};

// How many openings are left until each of the box's bonuses.
std::string BoxBonusText(const ShopRandomBoxTable& box, const UserShopBoxState& state);

namespace UI {

// A button with the price of a box.
struct BoxPriceButton
{
    engine::Ref<engine::SceneObject> go;
    engine::Ref<engine::Image> imgIcon;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> textAmount;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;

    // Hidden without a cost.
    void Show(const std::optional<BoxCost>& cost) const;
};
ENGINE_RECORD(BoxPriceButton);

}

}

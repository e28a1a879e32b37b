/*
 * Works out what opening a box costs the player and how far away its bonuses are, and draws the
 * price on a button. BoxCost::Of picks the item to pay with, and BoxPriceButton::Show displays
 * that choice or hides the button when there is none.
 */
#include "features/gacha/boxes/BoxCost.h"

#include "engine/ui/Image.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick {

std::optional<BoxCost> BoxCost::Of(const ShopRandomBoxTable& box, EBoxAction action, const ICheckItemEnough& player)
{
    const bool isOnce = action == EBoxAction::BuyOnce;
    std::optional<BoxCost> cost;
    // The priority price comes first and wins if affordable. Otherwise each price that can be
    // built replaces the one before: with 0 of 1 ticket and 120 of 300 of the regular item, the
    // regular one remains, with canPay false. If the regular ID is 0, the unaffordable ticket
    // stays.
    for (const std::int32_t consumeID : {isOnce ? box.priorityConsumeID_Open1 : box.priorityConsumeID_Open10,
                                         isOnce ? box.consumeID_Open1 : box.consumeID_Open10}) {
        std::shared_ptr<ItemInfo> item;
        if (consumeID == 0 || !Design().TryBuildConsumeFirstItemInfo(consumeID, item))
            continue;
        const ItemPossession held = player.CheckHaveItemInfo(*item);
        cost = {std::move(item), held.owned, held.isEnough};
        if (held.isEnough)
            break;
    }
    return cost;
}

std::string BoxBonusText(const ShopRandomBoxTable& box, const UserShopBoxState& state)
{
    using StringConvert::SafeStringFormat;
    // Without a first bonus the second is not mentioned either. A count of 10 with 3 charged gives
    // 7.
    if (box.bonus1Count == 0)
        return {};
    std::string text = SafeStringFormat(UI::Translated(box.bonus1Desc), box.bonus1Count - state.Bonus1ChargeCount);
    if (box.bonus2Count > 0)
        text += "<br>" + SafeStringFormat(UI::Translated(box.bonus2Desc), box.bonus2Count - state.Bonus2ChargeCount);
    return text;
}

namespace UI {

ENGINE_DESCRIBE(BoxPriceButton, "Tarnwick.UI.BoxPriceButton")
{
    ENGINE_MEMBERS(go, imgIcon, textAmount, btn);
}

void BoxPriceButton::Show(const std::optional<BoxCost>& cost) const
{
    SetShown(go, cost.has_value());
    if (!cost)
        return;
    const bool isCurrency = cost->item->ItemType() == EItemType::Currency;
    SetIcon(imgIcon, AtlasTarget::TotalItemMini, cost->item->IconName());
    // Currency shows the price alone; other items show owned and needed amounts, and stay Normal
    // even when short.
    textAmount->SetText(isCurrency ? StringConvert::BuildUnitNum(cost->item->Count())
                                   : StringConvert::BuildAPerB(cost->owned, cost->item->Count()));
    textAmount->SetMode(isCurrency && !cost->canPay ? EUIDisplayState::NonCondition : EUIDisplayState::Normal);
}

}

}

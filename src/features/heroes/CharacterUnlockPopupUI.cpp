/*
 * Shows how a character can be unlocked, from the columns of its PlayerActorTable row: a store
 * product, a price in materials, or a shortcut to another place. InitOpenState finds the row and
 * keeps it in m_targetPlayerActor, which the Show methods and two of the click handlers then read,
 * so it has to be found before they run. The other shared state is m_canBuy, set along with the
 * look of the material button. Purchases and shortcuts go out through the model's callbacks.
 */
#include "features/heroes/CharacterUnlockPopupUI.h"

#include "engine/Log.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/ItemMatTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "resources/items/PureItemData.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/WidgetRows.h"
#include "user/convert/StringConvert.h"
#include "user/records/TargetShopProductDetail.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"

namespace Script::UI::Presenter {

using namespace Tarnwick;
using namespace Tarnwick::UI;

ENGINE_DESCRIBE(CharacterUnlockPopupUI::ButtonGroup, "Script.UI.Presenter.CharacterUnlockPopupUI+ButtonGroup")
{
    ENGINE_MEMBERS(m_root, m_textPrice, m_consumeSlot, m_btnBuy, m_imageHolder);
}

ENGINE_DESCRIBE(CharacterUnlockPopupUI, "Script.UI.Presenter.CharacterUnlockPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_imgBG, m_imgThumbnail, m_storeProductButtonGroup, m_consumedButtonGroup,
                   m_shortCutExButton, m_goShortCutExDesc, m_textShortCutExText);
}

namespace {

// The first row of the price. Null, with a line in the log, unless that is a material.
std::shared_ptr<const PureItemMatData> MaterialCostOf(std::int32_t consumeID)
{
    CorvexSDK::RowList<ConsumeTable> rows;
    // The test for no rows protects the access to rows[0] below.
    if (!Design().TryFindConsume(consumeID, rows) || rows.empty()) {
        engine::Log::Error(engine::Format("{0}에 의한 데이터가 없습니다.", consumeID));
        return nullptr;
    }
    std::shared_ptr<IPureItemData> item;
    if (!Design().TryBuildPureItemData(*rows[0], item)) {
        engine::Log::Error(engine::Format("{0}로 아이템을 빌드하지 못했습니다.", consumeID));
        return nullptr;
    }
    // The cast picks out material costs. An item of another kind is logged as a warning and gives
    // null, which the caller treats as a price it cannot show.
    auto material = std::dynamic_pointer_cast<const PureItemMatData>(item);
    if (material == nullptr)
        engine::Log::Warning(engine::Format("{0}은(는) 처리되지 않은 데이터입니다. {1}", item->ItemType(), consumeID));
    return material;
}

}

void CharacterUnlockPopupUI::Bind()
{
    On(m_btnClose->Clicked(), &CharacterUnlockPopupUIModel::OnClose);
    On(m_btnDimmed->Clicked(), &CharacterUnlockPopupUIModel::OnClose);
    On(m_storeProductButtonGroup.Button().Clicked(), &CharacterUnlockPopupUI::OnStoreProduct);
    On(m_consumedButtonGroup.Button().Clicked(), &CharacterUnlockPopupUI::OnConsume);
    On(m_shortCutExButton->Clicked(), &CharacterUnlockPopupUI::OnShortCut);
}

// Puts back what opening only turns on or fills in: the store group and the shortcut text are
// shown on a condition and not hidden otherwise, so they would stay from an earlier character. The
// material group and the shortcut button are set both ways on opening and need no reset here.
void CharacterUnlockPopupUI::InitClear()
{
    SetShown(m_storeProductButtonGroup.m_root, false);
    SetShown(m_goShortCutExDesc, false);
    m_consumedButtonGroup.m_consumeSlot->SetOff();
    SetCanBuy(false);
}

// Changes the flag and the two looks together. OnConsume reads the flag, so setting a look
// elsewhere would let the button and its effect drift apart.
void CharacterUnlockPopupUI::SetCanBuy(bool canBuy)
{
    m_canBuy = canBuy;
    const EUIDisplayState look = canBuy ? EUIDisplayState::Normal : EUIDisplayState::Disable;
    m_consumedButtonGroup.Button().SetMode(look);
    m_consumedButtonGroup.m_imageHolder->SetMode(look);
}

void CharacterUnlockPopupUI::InitOpenState()
{
    if (!Design().TryFindPlayerActorTable(m_model->CharacterID, m_targetPlayerActor)) {
        LogMissingRow(m_model->CharacterID, "PlayerActorTable");
        // Without the row there is nothing to show, and the methods below would follow a null
        // pointer; so the popup closes at once.
        return m_model->OnClose();
    }
    SetIcon(m_imgBG, AtlasTarget::OutGameInven, m_targetPlayerActor->BGName);
    SetIcon(m_imgThumbnail, AtlasTarget::OutGameInven, m_targetPlayerActor->imageName);
    ShowStorePrice();
    ShowMaterialPrice();
    ShowShortCut();
}

void CharacterUnlockPopupUI::ShowStorePrice()
{
    // An ID below 1 means that the character is not sold in the store; the group stays hidden.
    if (m_targetPlayerActor->unlockIAPShopID < 1)
        return;
    SetShown(m_storeProductButtonGroup.m_root, true);
    std::string price;
    if (const auto shop = ShopProductHelper::GetShopDetailInfo(m_targetPlayerActor->unlockIAPShopID, 0, {})) {
        const auto [currency, amount] = m_model->GetStorePrice(shop->FocusProduct->storeProductID);
        if (!currency.empty())
            price = StringConvert::GetStorePriceKeyword(currency, amount);
    }
    // Set even when no price was found, so that the label becomes empty and does not keep an older
    // price.
    m_storeProductButtonGroup.m_textPrice->SetText(price);
}

void CharacterUnlockPopupUI::ShowMaterialPrice()
{
    const std::int32_t consumeID = m_targetPlayerActor->unlockConsumeID;
    // The group is shown for a consume ID of 1 or more, before the cost is resolved. If the cost
    // or its material row cannot be found, the slot and the button keep the state they had from
    // InitClear.
    SetShown(m_consumedButtonGroup.m_root, consumeID >= 1);
    const auto cost = consumeID >= 1 ? MaterialCostOf(consumeID) : nullptr;
    if (cost == nullptr)
        return;
    const ItemMatTable* material = nullptr;
    if (!Design().TryFindMat(cost->ItemMatID, material))
        return LogMissingRow(cost->ItemMatID, "ItemMatTable");

    const auto stack = m_model->UserItemStackData->find(cost->ItemMatID);
    // A material without a stack counts as 0 held.
    const std::int32_t held = stack != m_model->UserItemStackData->end() ? stack->second->Count : 0;
    m_consumedButtonGroup.m_consumeSlot->UpdateView(material->itemType, material->icon, held, cost->Count);
    // Having exactly the price is enough: at a cost of 50, holding 50 enables the button and
    // holding 49 does not.
    SetCanBuy(held >= cost->Count);
}

void CharacterUnlockPopupUI::ShowShortCut()
{
    const PlayerActorTable& character = *m_targetPlayerActor;
    // A character with both prices gets no shortcut button, even if its row names a shortcut. With
    // one price or none, the button also needs a shortcut other than None that the model says can
    // be followed now.
    const bool hasBothPrices = character.unlockIAPShopID >= 1 && character.unlockConsumeID >= 1;
    SetShown(m_shortCutExButton,
             !hasBothPrices && character.unlockShortCutEx != EShortCutEx::None &&
                 m_model->CheckCanShortCutEx(character.unlockShortCutEx, character.unlockShortCutExValue));
    // Independent of the button: the text can tell where the character is earned while the
    // shortcut itself is hidden.
    if (!character.unlockShortCutExDescription.empty()) {
        SetShown(m_goShortCutExDesc, true);
        m_textShortCutExText->SetText(Translated(character.unlockShortCutExDescription));
    }
}

void CharacterUnlockPopupUI::OnStoreProduct()
{
    m_model->TryShopProudct(m_targetPlayerActor->unlockIAPShopID);
}

// A click without enough material ends in a toast and sends no request.
void CharacterUnlockPopupUI::OnConsume()
{
    if (m_canBuy)
        m_model->CharacterBuyConsume(m_model->CharacterID);
    else
        m_model->PopupToast(Translated("[UI_PLAYERINVEN_NOTI_2_TEXT]"));
}

// UIType() names this popup as the one that asks for the shortcut.
void CharacterUnlockPopupUI::OnShortCut()
{
    m_model->OnShortcutEx(m_targetPlayerActor->unlockShortCutEx, m_targetPlayerActor->unlockShortCutExValue, UIType());
}

}

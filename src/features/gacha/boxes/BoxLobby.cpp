/*
 * Takes a box from the player's tap to the screen with its results. TryBoxOpen may give the wish
 * reminder first, then OpenChecked splits adverts from paid openings; TryBoxOpenOnce and
 * TryBoxOpen10Times go straight to the paid path. Both paths check here what the player can be
 * told at once and leave the order to BoxMaster, which calls ResultGacha when the box was opened.
 * That opens the effect, and OpenGachaResult later opens the result screen.
 */
#include "features/gacha/boxes/BoxLobby.h"

#include "features/gacha/boxes/BoxCost.h"
#include "features/gacha/boxes/BoxMaster.h"
#include "features/gacha/boxes/BoxScreenModels.h"
#include "features/gacha/boxes/GoodsRandomBoxSlotUI.h"
#include "features/gacha/probability/ProbabilityLobby.h"
#include "features/shop/screen/ShopLobby.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "lobby/core/OutGameManager.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DailyUses.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::GachaEffectUIModel;
using UI::GachaResultMultipleUIModel;
using UI::GachaResultSoloUIModel;

BoxLobby::BoxLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<GachaEffectUIModel>();
    lobby.AddScreen<GachaResultSoloUIModel>();
    lobby.AddScreen<GachaResultMultipleUIModel>();
}

std::shared_ptr<UI::GoodsRandomBoxSlotUIModel> BoxLobby::SlotModelOf(const ShopRandomBoxTable& box)
{
    auto model = std::make_shared<UI::GoodsRandomBoxSlotUIModel>();
    model->TryAction = Lobby().Bind(&BoxLobby::OnSlotAction);
    model->TryOpenWishList = Lobby().Bind(&ProbabilityLobby::TryEnterWishUI);
    model->boxState = User().GetUserShop().GetBoxState(box.ID);
    model->ScopeCheckHaveItemInfo = User().GetCheckerItemEnough();
    // The model keeps a bare pointer to the row, so the row must outlive it.
    model->boxTable = &box;
    // Asks the user cache at each call, so wishes changed after the model was made count too.
    model->CheckLackWishList = [this](std::int32_t boxID) { return User().CheckLackWishList(boxID); };
    return model;
}

void BoxLobby::OnSlotAction(EShopBoxSlotAction action, std::int32_t boxID)
{
    switch (action) {
    case EShopBoxSlotAction::ViewProbability:
        return Lobby().Get<ProbabilityLobby>().TryViewBoxProbability(boxID);
    case EShopBoxSlotAction::BuyAds:
        return TryBoxOpen(boxID, EBoxAction::BuyAdRequest);
    case EShopBoxSlotAction::BuyOnce:
        return TryBoxOpen(boxID, EBoxAction::BuyOnce);
    case EShopBoxSlotAction::Buy10Times:
        return TryBoxOpen(boxID, EBoxAction::Buy10Times);
    }
}

void BoxLobby::TryBoxOpen(std::int32_t boxID, EBoxAction action)
{
    if (IsBusy())
        return;
    if (!CheckEmptyPickRandomBox(boxID))
        return OpenChecked(boxID, action);
    using UI::Translated;
    // The first callback leads to the wish list and opens no box; the second goes on with the
    // action asked for. Both may run after this method has returned, hence the copies of boxID and
    // action.
    Lobby().Popup(
        Translated("[UI_POPUP_NOTI_NAME_TEXT]"), Translated("[UI_RANDOMBOX_WISHLIST_NOTI_POPUP_ALL_EMPTY_SLOT_TEXT]"),
        [this, boxID] { Lobby().Get<ProbabilityLobby>().TryEnterWishUI(boxID); },
        [=, this] { OpenChecked(boxID, action); }, Translated("[UI_SHOP_BUTTON_NOW_MOVE_TEXT]"),
        Translated("[UI_BUTTON_OK_TEXT]"));
}

// Also notes that the player is reminded today.
bool BoxLobby::CheckEmptyPickRandomBox(std::int32_t boxID)
{
    const ShopRandomBoxTable* box = nullptr;
    // Boxes without a PickUp bonus are passed over, and a true from the local store means that no
    // reminder is due.
    if (!Design().TryFindShopBox(boxID, box) || box->bonus2UseType != ERandomBoxSubType::PickUp ||
        Local().GetIsFirstAlertOfEmptyPickList(boxID))
        return false;
    const UserPickRandomBox wishes = User().GetUserShop().GetPickRandomBox(boxID);
    // One filled place is enough: picks of 0, 512, 0 give no reminder, while all zeros or an empty
    // list do.
    if (std::ranges::any_of(wishes.PickDataList, [](const RandomBoxPickData& wish) { return wish.ItemID != 0; }))
        return false;
    // Noted only when the reminder is really given, so that a player with wishes does not use it
    // up.
    Local().RegisterAlertDateOfEmptyPickList(boxID);
    return true;
}

void BoxLobby::OpenChecked(std::int32_t boxID, EBoxAction action)
{
    if (action == EBoxAction::BuyAdRequest)
        TryBoxOpenAds(boxID);
    else
        OpenPaid(boxID, action);
}

void BoxLobby::TryBoxOpenAds(std::int32_t boxID)
{
    const ShopRandomBoxTable* box = nullptr;
    // Busy is asked again, as this may be reached from the popup, well after the check in
    // TryBoxOpen.
    if (IsBusy() || !Design().TryFindShopBox(boxID, box))
        return;
    const UserShopBoxState state = User().GetUserShop().GetBoxState(boxID);
    const DailyUses adverts(EDay::GameDay, {state.LastAdsTime, state.LastAdsDayCount});
    // With no advert seen today the limit is not applied here; BoxMaster judges the request again
    // and answers a box whose maximum is 0 with a code of its own.
    if (adverts.Today() > 0 && adverts.Left(box->ADMaxCount_Open1) == 0)
        return Lobby().PopupToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    if (!adverts.IsReady(box->ADCoolTime_Open1))
        return Lobby().PopupToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
    Master<BoxMaster>().OpenBoxAds(boxID);
}

void BoxLobby::TryBoxOpenOnce(std::int32_t boxID)
{
    OpenPaid(boxID, EBoxAction::BuyOnce);
}

void BoxLobby::TryBoxOpen10Times(std::int32_t boxID)
{
    OpenPaid(boxID, EBoxAction::Buy10Times);
}

void BoxLobby::OpenPaid(std::int32_t boxID, EBoxAction action)
{
    const ShopRandomBoxTable* box = nullptr;
    if (IsBusy() || !Design().TryFindShopBox(boxID, box))
        return;
    const std::optional<BoxCost> cost = BoxCost::Of(*box, action, *User().GetCheckerItemEnough());
    if (!cost)
        return;
    if (cost->canPay)
        Master<BoxMaster>().OpenBox(boxID, action);
    else
        Lobby().PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
}

void BoxLobby::ResultGacha(const Items& results, std::int32_t boxID)
{
    // Result screens of an earlier opening are closed first, as the new effect leads to a result
    // screen again.
    for (const UIManager::EUIType result : {GachaResultMultipleUIModel::Screen, GachaResultSoloUIModel::Screen}) {
        if (Lobby().CheckOpenModel(result))
            Lobby().CloseUI(result);
    }
    Lobby().UpdateCurrency();
    Lobby().Get<ShopLobby>().RefreshShop();
    const auto effect = Lobby().NewModel<GachaEffectUIModel>();
    effect->randomBoxId = boxID;
    effect->results = results;
    Lobby().OpenUI(effect->UIType(), effect);
}

void BoxLobby::OpenGachaResult(std::int32_t boxID, const Items& results)
{
    // Generic, because the two models are different types that share these fields.
    const auto open = [&](const auto& model) {
        model->boxTable = ShopRandomBoxTable::Find(boxID);
        model->boxState = User().GetUserShop().GetBoxState(boxID);
        model->results = results;
        Lobby().OpenUI(model->UIType(), model);
    };
    // One result gets the solo screen; any other number, an empty list included, gets the multiple
    // one.
    if (results.size() == 1)
        open(Lobby().NewModel<GachaResultSoloUIModel>());
    else
        open(Lobby().NewModel<GachaResultMultipleUIModel>());
}

}

/*
 * Decides in the lobby whether a stamina charge may go ahead, and tells the player why when it may
 * not. Opening the popup and both kinds of charge test the daily limit through one helper, against
 * the user's state and the design rules. A charge that passes goes on to StaminaMaster, and
 * ResponseChargeStamina is called back once the new state is stored.
 */
#include "features/stage/stamina/StaminaLobby.h"

#include "features/stage/stamina/StaminaChargePopupUIModel.h"
#include "features/stage/stamina/StaminaMaster.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "lobby/core/OutGameManager.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "user/rules/DailyUses.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::StaminaChargePopupUIModel;

namespace {

constexpr std::string_view CostLackingKey = "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]";
constexpr std::string_view DailyLimitKey = "[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]";

bool IsChargeLeft(std::pair<engine::DateTime, std::int32_t> lastCharge, std::int32_t dailyLimit)
{
    return DailyUses(EDay::GameDay, lastCharge).Left(dailyLimit) > 0;
}

// Null without the currency's row.
std::shared_ptr<ItemInfo> BuildCurrency(ECurrencyType type, std::int32_t count)
{
    const ResourceHandler& resources = *ResourceHandler::Instance();
    const CurrencyTable* row = nullptr;
    std::shared_ptr<ItemInfo> info;
    // The build call's own result is not looked at: info stays null unless that call fills it, so
    // callers must test what they get.
    if (resources.TryFindCurrency(type, row))
        resources.TryBuildItemCurrencyInfo(row->ID, count, info);
    return info;
}

}

StaminaLobby::StaminaLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<StaminaChargePopupUIModel>();
}

void StaminaLobby::OfferStamina()
{
    const StaminaState stamina = User().GetStamina();
    const StaminaChargeInfo rules = Design().GetStaminaChargeInfo();
    // One open way is enough. The wait between ads is not tested here, so the popup can open while
    // the next ad is still cooling down.
    if (IsChargeLeft(stamina.AdState(), rules.AdDailyLimit) || IsChargeLeft(stamina.GemState(), rules.GemDailyLimit))
        Lobby().OpenUI(StaminaChargePopupUIModel::Screen);
    else
        Lobby().PopupToastLocal(CostLackingKey);
}

void StaminaLobby::TryStaminaByGem()
{
    if (IsBusy())
        return;
    const StaminaChargeInfo rules = Design().GetStaminaChargeInfo();
    // The limit comes before the price, so a player short of both charges and gems is told about
    // the limit.
    if (!IsChargeLeft(User().GetStamina().GemState(), rules.GemDailyLimit))
        return Lobby().PopupToastLocal(DailyLimitKey);
    const std::shared_ptr<ItemInfo> price = BuildCurrency(ECurrencyType::Gem, rules.GemCost);
    // A price that could not be built counts as one the player cannot pay, so no order leaves
    // without a price check.
    if (price == nullptr || !User().CheckHaveItemInfo(*price).isEnough)
        return Lobby().PopupToastLocal(CostLackingKey);
    Master<StaminaMaster>().ChargeStamina(ECurrencyType::Gem);
}

void StaminaLobby::TryStaminaByAds()
{
    if (IsBusy())
        return;
    const StaminaChargeInfo rules = Design().GetStaminaChargeInfo();
    const auto lastAd = User().GetStamina().AdState();
    if (!IsChargeLeft(lastAd, rules.AdDailyLimit))
        return Lobby().PopupToastLocal(DailyLimitKey);
    if (!DailyUses(EDay::GameDay, lastAd).IsReady(rules.AdInterval))
        return Lobby().PopupToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
    Master<StaminaMaster>().ChargeStamina(ECurrencyType::Ads);
}

void StaminaLobby::ResponseChargeStamina()
{
    // No item flies in when Refresh returns false.
    if (!Lobby().Refresh(&StaminaChargePopupUIModel::ForceUpdateCallStamina))
        return;
    // The count is a fixed 1, whatever amount was charged.
    if (const std::shared_ptr<ItemInfo> stamina = BuildCurrency(ECurrencyType::Stamina, 1))
        Lobby().QueueFlyIn({stamina});
}

}

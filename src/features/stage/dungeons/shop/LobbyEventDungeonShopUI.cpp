/*
 * Runs the event dungeon shop while it is open: its offers, the player's coins and the time to the
 * monthly reset. Opening it records the visit, draws the content and starts three routines for the
 * countdown, the redraw at resets and the change of month. Purchases and other updates return
 * through callbacks that the view puts into the model. Once the coin data belongs to an earlier
 * month, the player is shown a notice.
 */
#include "features/stage/dungeons/shop/LobbyEventDungeonShopUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/stage/dungeons/EventDungeonParts.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LobbyEventDungeonShopUI, "Tarnwick.UI.LobbyEventDungeonShopUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_slotList, m_textConsume, m_textResetTime);
}

using namespace EventDungeonParts;

void LobbyEventDungeonShopUIModel::Read(const IUserHandler& player)
{
    userEventDungeonModeData = player.User()->GetEventDungeonModeData();
    RegisterEventDungeonShopPrevResetTime =
        std::bind_front(&ILocalDB::RegisterEventDungeonShopPrevResetTime, player.Local());
}

void LobbyEventDungeonShopUI::InitOpenState()
{
    // Both results share one redraw of products and coins. They are set before the routines start.
    m_model->OnResultShopProduct = m_model->OnOftenEventDungeon = [this] { Refresh(); };
    // This stored time is what the dungeon list compares with the current month for its red dot,
    // so one visit clears the dot until the month turns.
    m_model->RegisterEventDungeonShopPrevResetTime(DateTimeHelper::Now());
    Refresh();
    m_slotList->View().ScrollTo(0);
    StartRoutine([this] { return UpdateResetTimeTextAsync(OpeningToken()); });
    StartRoutine([this] { return CallAtResets([this] { UpdateProductList(); }, OpeningToken()); });
    StartRoutine([this] { return ReserveReset(OpeningToken()); });
    m_model->SwitchingLobbySide(ELobbySideSwitchingType::TopOn);
}

void LobbyEventDungeonShopUI::Refresh()
{
    UpdateProductList();
    UpdateConsumeText();
}

void LobbyEventDungeonShopUI::UpdateProductList()
{
    IUtilFunction::Rows<ShopTable> offers;
    if (!Design().TryFindShopTable(EShopType::EventDungeonShop, offers))
        return EventDungeonRules::ReportWrong(engine::EnumerationText(EShopType::EventDungeonShop));
    // One offer with another limit type stops the update for the whole shop, and the grid keeps
    // what it had. The check runs before the invisible offers are removed, so a hidden offer
    // counts too.
    for (const ShopTable* offer : offers) {
        if (offer->buyLimitType != EBuyLimitType::Monthly) {
            return engine::Log::Error(engine::Format("{0}의 {1}이 올바르지 않습니다.", offer->ID,
                                                     engine::EnumerationText(offer->buyLimitType)));
        }
    }

    std::erase_if(offers, [](const ShopTable* offer) { return !offer->visible; });
    // Stable, so offers with the same slotOrder stay in the order of the table: A with 2, B with 1
    // and C with 1 become B, C, A.
    std::ranges::stable_sort(offers, {}, &ShopTable::slotOrder);
    m_slotList->ShowShops(std::move(offers), m_model);
}

void LobbyEventDungeonShopUI::UpdateConsumeText() const
{
    m_textConsume->SetText(engine::Format("{0:N0}", m_model->userEventDungeonModeData.coinAmount));
}

engine::Task<> LobbyEventDungeonShopUI::UpdateResetTimeTextAsync(engine::CancellationToken token)
{
    const auto show = [this](engine::TimeSpan left) { m_textResetTime->SetText(TimeLeftText(left)); };
    // Looks up the next monthly reset for each round, so the label goes on into the new month.
    for (;;)
        co_await CountDown(DateTimeHelper::NextMonthlyResetTime(), show, token);
}

engine::Task<> LobbyEventDungeonShopUI::ReserveReset(engine::CancellationToken token)
{
    // Taken once, before the wait, so the second check still measures the data of the opening even
    // if the model's record changes meanwhile. The first check catches data that is already stale
    // at the opening.
    const engine::DateTime coinsUpdated = m_model->userEventDungeonModeData.updateTime;
    CheckReset(coinsUpdated);
    // The extra second makes sure that the month has turned when the check runs; at the very
    // moment of the reset it might still count as the old one.
    co_await UntilPast(DateTimeHelper::NextMonthlyResetTime().AddSeconds(1), token);
    CheckReset(coinsUpdated);
}

void LobbyEventDungeonShopUI::CheckReset(engine::DateTime coinsUpdated) const
{
    // Coins updated in the current month, counted from the reset hour, need no notice. Otherwise
    // the reset is announced to the lobby first and the popup follows.
    if (DateTimeHelper::CheckSameMonthFromResetHour(coinsUpdated))
        return;
    m_model->NoticeAfterResetTime();
    // The binding copies the model's callback, so the popup can call it without going through the
    // model. The same function is passed for both of the popup's actions.
    const auto close = std::bind_front(m_model->OnCloseImmediately, UIManager::EUIType::SelectPopupUI);
    m_model->PopupOk(Translated("[UI_POPUP_NOTI_NAME_TEXT]"), Translated("[UI_EVENTMODEDUNGEON_SHOP_CLOSE_DESC_TEXT]"),
                     close, close, ETextViewType::Normal);
}

}

/*
 * Turns mail actions into orders for the server and passes the answers on. What the player presses
 * goes through ShotByPlayer, while refreshing and reading go straight to ShotOrder. Each answer is
 * either refused, which shows a toast with its code, or handed to MailLobby, which updates the
 * screens.
 */
#include "features/mail/MailMaster.h"

#include "features/mail/MailLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/MailOrders.h"
#include "net/orders/MailResults.h"

namespace Tarnwick {

using namespace Network::OrderSend;

namespace {

// Serves both kinds of claim: one mail comes in as its UID with false, all mails as 0 with true.
std::shared_ptr<CMailRewardRequest> RewardOrder(std::int64_t mailUID, bool isAll)
{
    auto order = std::make_shared<CMailRewardRequest>();
    order->MailUID = mailUID;
    order->IsAll = isAll;
    return order;
}

}

void MailMaster::TryRefreshMail()
{
    Master().ShotOrder(std::make_shared<CMailRefreshRequest>());
}

// No press asks for it: the opened mail does.
void MailMaster::TryReadMail(std::int64_t mailUID)
{
    auto order = std::make_shared<CMailReadRequest>();
    order->MailUID = mailUID;
    Master().ShotOrder(std::move(order));
}

void MailMaster::TryRewardMailOne(std::int64_t mailUID)
{
    ShotByPlayer(RewardOrder(mailUID, false));
}

void MailMaster::TryRewardMailAll()
{
    ShotByPlayer(RewardOrder(0, true));
}

void MailMaster::TryDeleteMailAll()
{
    ShotByPlayer(std::make_shared<CMailDeleteRequest>());
}

void MailMaster::MailReadResponse(const Result<Listen::CMailReadResponse>& result)
{
    // The lobby can be null. A success then needs no redraw and passes silently, while a refusal
    // shows its toast either way.
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (auto* lobby = Lobby<MailLobby>())
        lobby->ResultMailRead();
}

void MailMaster::MailRewardResponse(const Result<Listen::CMailRewardResponse>& result)
{
    // Unlike the other two answers, this one brings data along: the items received, which the
    // lobby shows.
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (auto* lobby = Lobby<MailLobby>())
        lobby->ResultMailReward(result->ResultItems);
}

void MailMaster::MailDeleteResponse(const Result<Listen::CMailDeleteResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (auto* lobby = Lobby<MailLobby>())
        lobby->ResultMailDelete();
}

}

/*
 * Connects the server's mail events to order results. The read, delete and refresh answers need no
 * filler, while the reward answer also has its items converted. The mail list notice has two
 * fillers over the same converted list, one for the login data and one for the result.
 */
#include "net/orders/MailResults.h"
#include "net/orders/PacketHandling.h"
#include "net/packets/MailPackets.h"

namespace Tarnwick::Network {

using namespace OrderListen;

void ServerNetOrderManager::SubscribeMail()
{
    HandleAnswer<CMailReadResponse>("OnReadPostResponse", m_serverNet.ReadPostResponseEventHandler, {});
    HandleAnswer<CMailRewardResponse>("OnReceivePostRewardResponse", m_serverNet.ReceivePostRewardResponseEventHandler,
                                      {}, [](const auto& answer, auto& result) {
                                          result.ResultItems = PacketConvert::FromNotifyItemInfo(answer.RewardList);
                                      });
    HandleAnswer<CMailDeleteResponse>("OnDeletePostResponse", m_serverNet.DeletePostResponseEventHandler, {});
    HandleAnswer<CMailRefreshResponse>("OnRefreshPostResponse", m_serverNet.RefreshPostResponseEventHandler, {});
    HandleNotice<CUserOftenMail>(
        "OnNotifyPostInfo", m_serverNet.NotifyPostInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            data.mailData = PacketConvert::FromUserMailInfo(notice.PostList);
        },
        [](const auto& notice, auto& result) {
            result.Data = PacketConvert::FromUserMailInfo(notice.PostList);
            // Only the result carries the deleted IDs; the login data takes just the list.
            result.DeleteData = notice.DeletePostIDList;
        });
}

}

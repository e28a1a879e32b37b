/*
 * Carries the mail results back to the game: one record for a change in the mail list and one
 * answer for each mail request. An answer's record names its own order ID first and then that of
 * the request it answers.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "net/orders/ResultRecord.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserMail.h"

#include <cstdint>
#include <vector>

namespace Tarnwick::Network::OrderListen {

struct CUserOftenMail : ResultRecord<EOrderID::OftenMail>
{
    engine::OrderedMap<std::int64_t, UserMailData> Data;
    std::vector<std::int64_t> DeleteData;
};

struct CMailReadResponse : ResultRecord<EOrderID::MailReadResponse, EOrderID::MailReadRequest>
{
    /* Value-initialised, so it has a defined value even before an answer fills it in. */
    EOrderResponse ResponseCode{};
};

struct CMailRewardResponse : ResultRecord<EOrderID::MailRewardResponse, EOrderID::MailRewardRequest>
{
    EOrderResponse ResponseCode{};
    PureItemList ResultItems;
};

struct CMailDeleteResponse : ResultRecord<EOrderID::MailDeleteResponse, EOrderID::MailDeleteRequest>
{
    EOrderResponse ResponseCode{};
};

struct CMailRefreshResponse : ResultRecord<EOrderID::MailRefreshResponse, EOrderID::MailRefreshRequest>
{
    EOrderResponse ResponseCode{};
};

}

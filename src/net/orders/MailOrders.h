/*
 * Carries the player's mailbox actions as small records, with MailUID naming one mail where the
 * action needs it.
 */
#pragma once

#include "net/orders/IOrderData.h"

#include <cstdint>

namespace Tarnwick::Network::OrderSend {

struct CMailReadRequest : OrderRecord<EOrderID::MailReadRequest>
{
    std::int64_t MailUID = 0;
};

struct CMailRewardRequest : OrderRecord<EOrderID::MailRewardRequest>
{
    std::int64_t MailUID = 0;
    bool IsAll = false;
};

/* Has no fields, so it can't name a single mail to delete. */
struct CMailDeleteRequest : OrderRecord<EOrderID::MailDeleteRequest>
{
};

struct CMailRefreshRequest : OrderRecord<EOrderID::MailRefreshRequest>
{
};

}

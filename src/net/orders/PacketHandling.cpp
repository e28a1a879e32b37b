/*
 * Holds the parts of answer handling that do not depend on a packet's class: turning server codes
 * into responses, logging, and passing a finished result on. The templates in the header build the
 * record and then call ReceiveAnswer, which chooses what the game receives.
 */
#include "net/orders/PacketHandling.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "net/orders/AccountResults.h"
#include "user/convert/EnumConvert.h"

#include <algorithm>

namespace Tarnwick::Network {

EOrderResponse AnswerRule::ResponseTo(Shared::EErrorCode code) const
{
    if (code == Shared::EErrorCode::SUCCESS)
        return success;
    // The first pair with the code wins if it is listed twice.
    const auto failure = std::ranges::find(failures, code, &FailureCodes::value_type::first);
    return failure != failures.end() ? failure->second : EOrderResponse::UNDEFINED;
}

FailureCodes ShopFailures(std::initializer_list<Shared::EErrorCode> codes)
{
    // Codes left out of the list get no entry, so ResponseTo gives UNDEFINED for them.
    FailureCodes failures;
    for (const Shared::EErrorCode code : codes)
        failures.emplace_back(code, EnumConvert::NetErrorS2N(code));
    return failures;
}

void ThrowMissing(std::string_view part)
{
    throw engine::Error(engine::Format("The server's answer has no {0}", part));
}

void LogPacket(std::string_view name, std::optional<Shared::EErrorCode> code)
{
    engine::Log::Information(code ? engine::Format("[ServerNetOrderManager] {0} : {1}", name, *code)
                                  : engine::Format("[ServerNetOrderManager] {0}", name));
}

bool HasEntries(std::string_view noticeName, std::string_view listName, std::size_t size)
{
    if (size == 0)
        engine::Log::Information(engine::Format("{0} : _res.{1} == null", noticeName, listName));
    else
        engine::Log::Information(engine::Format("{0} : {1}", noticeName, size));
    return size != 0;
}

void ServerNetOrderManager::ReceiveAnswer(const AnswerRule& rule, Shared::EErrorCode code,
                                          const std::shared_ptr<IOrderData>& record)
{
    // The takeover result replaces the record, so the game gets one or the other.
    if (rule.knowsOtherDevice && code == Shared::EErrorCode::COMMON_ANOTHER_DEVICE_LOGINED)
        ReceivePacket(std::make_shared<OrderListen::CAnotherDeviceConnectedResponse>());
    else if (record != nullptr)
        ReceivePacket(record);
    // Comes last so that held-back notices follow the result.
    if (rule.releasesNotices)
        TryShotDelayOrder();
}

}

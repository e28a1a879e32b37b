#pragma once

#include "net/client/CNetworkManager.h"
#include "net/orders/ResultRecord.h"
#include "net/orders/ServerNetOrderManager.h"
#include "net/orders/convert/PacketConvert.h"
#include "user/records/UserCacheInitData.h"

#include <optional>
#include <utility>
#include <vector>

// For the files that turn packets into results. A handler that throws has failed: the network manager reports it, and
// the order that its packet answered counts as lost.
namespace Tarnwick::Network {

using FailureCodes = std::vector<std::pair<Shared::EErrorCode, EOrderResponse>>;

// How an answer's code becomes the result's.
struct AnswerRule
{
    EOrderResponse success = EOrderResponse::Success;
    FailureCodes failures = {}; // all others become UNDEFINED
    // The answer says when another device has taken over the account, which has a result of its own.
    bool knowsOtherDevice = true;
    // The notices that are held back may follow this result.
    bool releasesNotices = false;

    EOrderResponse ResponseTo(Shared::EErrorCode code) const;
};

// Failures that shops show in their own words.
FailureCodes ShopFailures(std::initializer_list<Shared::EErrorCode> codes);

// Two answers name the member after its type.
Shared::EErrorCode CodeOf(const auto& answer)
    requires requires { answer.ErrorCode; }
{
    return answer.ErrorCode;
}
Shared::EErrorCode CodeOf(const auto& answer)
    requires requires { answer.EErrorCode; }
{
    return answer.EErrorCode;
}

[[noreturn]] void ThrowMissing(std::string_view part);

// What the server must send; the name is for the log.
template <class T>
const T& Needed(const std::optional<T>& part, std::string_view name)
{
    if (!part)
        ThrowMissing(name);
    return *part;
}
template <class T>
const T& FirstOf(const std::vector<T>& parts, std::string_view name)
{
    if (parts.empty())
        ThrowMissing(name);
    return parts.front();
}

void LogPacket(std::string_view name, std::optional<Shared::EErrorCode> code = {});

// False for a list that brings no news.
bool HasEntries(std::string_view noticeName, std::string_view listName, std::size_t size);

// The second entry of a key replaces the first.
template <class Map>
void AddEntries(Map& map, Map added)
{
    for (const auto& [key, value] : added)
        map.insert_or_assign(key, value);
}

template <class Result, class Answer, class Fill>
std::shared_ptr<Result> ResultOf(const AnswerRule& rule, const Answer& answer, Fill fillOnSuccess)
{
    auto result = NewResult<Result>(rule.ResponseTo(CodeOf(answer)));
    if (CodeOf(answer) == Shared::EErrorCode::SUCCESS)
        fillOnSuccess(answer, *result);
    return result;
}

template <class Packet, class Handler>
void ServerNetOrderManager::Handle(std::string_view name, engine::Event<const Packet&>& event, Handler handler)
{
    m_subscriptions.push_back(event.Subscribe([name, handler = std::move(handler)](const Packet& packet) {
        if constexpr (requires { CodeOf(packet); })
            LogPacket(name, CodeOf(packet));
        else
            LogPacket(name);
        handler(packet);
    }));
}

template <class Result, class Answer, class Fill>
void ServerNetOrderManager::HandleAnswer(std::string_view name, engine::Event<const Answer&>& event, AnswerRule rule,
                                         Fill fill)
{
    Handle(name, event, [this, rule = std::move(rule), fill](const Answer& answer) {
        ReceiveAnswer(rule, CodeOf(answer), ResultOf<Result>(rule, answer, fill));
    });
}

template <class Result, class Answer>
void ServerNetOrderManager::HandleAnswer(std::string_view name, engine::Event<const Answer&>& event, AnswerRule rule)
{
    HandleAnswer<Result>(name, event, std::move(rule), [](const Answer&, Result&) {});
}

// Guild screens read the server's own code.
template <class Result, class Answer, class Fill>
void ServerNetOrderManager::HandleGuildAnswer(std::string_view name, engine::Event<const Answer&>& event, Fill fill)
{
    Handle(name, event, [this, fill](const Answer& answer) {
        auto result = std::make_shared<Result>();
        result->ResponseCode = answer.ErrorCode;
        if (answer.ErrorCode == Shared::EErrorCode::SUCCESS)
            fill(answer, *result);
        ReceivePacket(result);
    });
}

template <class Result, class Answer>
void ServerNetOrderManager::HandleGuildAnswer(std::string_view name, engine::Event<const Answer&>& event)
{
    HandleGuildAnswer<Result>(name, event, [](const Answer&, Result&) {});
}

// A part of the player's state: one function for the login, one for later news.
template <class Result, class Notice, class Gather, class Fill>
void ServerNetOrderManager::ReceiveNotice(const Notice& notice, Gather gather, Fill fill)
{
    if (ingGetUserInfo()) {
        gather(notice, *m_initUserData);
        return;
    }
    auto result = std::make_shared<Result>();
    fill(notice, *result);
    ReceivePacket(result);
}

template <class Result, class Notice, class Gather, class Fill>
void ServerNetOrderManager::HandleNotice(std::string_view name, engine::Event<const Notice&>& event, Gather gather,
                                         Fill fill)
{
    Handle(name, event, [this, gather, fill](const Notice& notice) { ReceiveNotice<Result>(notice, gather, fill); });
}

// A part of which the login and later news tell the same: convert gives it, for the one member or the other.
template <class Notice, class Convert, class Section, class Result, class Part>
void ServerNetOrderManager::HandleSection(std::string_view name, engine::Event<const Notice&>& event, Convert convert,
                                          Section UserCacheInitData::* section, Part Result::* part)
{
    HandleNotice<Result>(
        name, event,
        [convert, section](const Notice& notice, UserCacheInitData& data) { data.*section = convert(notice); },
        [convert, part](const Notice& notice, Result& result) { result.*part = convert(notice); });
}

// What the login does not gather.
template <class Result, class Notice, class Fill>
void ServerNetOrderManager::HandleUpdate(std::string_view name, engine::Event<const Notice&>& event, Fill fill)
{
    Handle(name, event, [this, fill](const Notice& notice) {
        auto result = std::make_shared<Result>();
        fill(notice, *result);
        ReceivePacket(result);
    });
}

// What only the login brings.
template <class Notice, class Gather>
void ServerNetOrderManager::HandleLoginNotice(std::string_view name, engine::Event<const Notice&>& event, Gather gather)
{
    Handle(name, event, [this, gather](const Notice& notice) {
        if (ingGetUserInfo())
            gather(notice, *m_initUserData);
    });
}

}

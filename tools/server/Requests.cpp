/*
 * Takes a request from its arrival to its messages. The numbers of the order are checked first: a
 * repeat gets the remembered messages, an outdated copy nothing. Then the operation found in the
 * topics' tables runs on a copy of player and world, which replaces the originals before it is
 * stored and is taken back if that fails. Notices are gathered from the difference between old and
 * new player, and the answer goes behind them.
 */
#include "server/Requests.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "net/client/CPacketConverter.h"
#include "server/Notices.h"
#include "server/Operation.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <utility>

namespace LocalServer {

using namespace Ostrafell::Wirestead::NetworkCommon;

namespace {

constexpr std::string_view RequestNames = "Tarnwick.Packet.C2GSPacketData+";
constexpr std::string_view AnswerNames = "Tarnwick.Packet.GS2CPacketData+";

// An operation can be found only if the function of its topic stands here.
constexpr std::span<const Operation> (*topics[])() = {
    &AccountOperations, &BossChallengeOperations, &CharacterOperations, &EventOperations, &GuildOperations,
    &ItemOperations,    &MailOperations,          &PackageOperations,   &PassOperations,  &ProfileOperations,
    &QuestOperations,   &RouletteOperations,      &ShopOperations,      &StageOperations,
};

struct State
{
    Player player;
    World world;
};

const Operation* FindOperation(const engine::RecordType& request)
{
    for (const auto operations : topics) {
        for (const Operation& operation : operations()) {
            // Types are compared by address, so each needs a single RecordType object.
            if (&operation.request() == &request)
                return &operation;
        }
    }
    return nullptr;
}

void TellUnlocks(const std::vector<std::int32_t>& before, std::vector<std::int32_t> now,
                 std::vector<CMessage>& messages)
{
    // With 1 and 2 before and 1, 2 and 5 now, only 5 is told.
    std::erase_if(now, [&](std::int32_t id) { return std::ranges::find(before, id) != before.end(); });
    if (!now.empty())
        messages.push_back(CMessage::Of(Answer::CNotifyContentsUnlockListInfo{std::move(now)}));
}

bool IsHeartBeat(const PacketData& request)
{
    return request.As<Request::CHeartBeatRequest>() != nullptr;
}

LastOrder& LastOf(Player& player, const PacketData& request)
{
    // Kept apart, so that a heartbeat between an order and its next try does not push out the
    // answer remembered for that order.
    return IsHeartBeat(request) ? player.lastHeartBeat : player.lastOrder;
}

// It may overtake the first order after a login, that for the player's state. Then that one tells what is new: a game
// without a player has no use for news.
bool IsTooEarly(const Player& player, const PacketData& request, OrderNumbers numbers)
{
    return IsHeartBeat(request) && numbers.send != 0 && player.lastOrder.newestSend == 0;
}

// Only what may not happen twice has a number.
void Remember(LastOrder& last, OrderNumbers numbers, const std::vector<CMessage>& answer)
{
    if (numbers.order == 0)
        return;
    last.number = numbers.order;
    last.answer.clear();
    for (const CMessage& message : answer)
        last.answer.push_back(message.ToArray());
}

std::vector<CMessage> AnswerAgain(const Player& player, const LastOrder& last)
{
    std::vector<CMessage> messages;
    for (const auto& message : last.answer)
        messages.push_back(TellAnew(player, CMessage(message)));
    return messages;
}

}

CMessage Refuse(const CPacketMeta& request, EErrorCode code)
{
    // "…+CCheatRequest" is answered by "…+CCheatResponse"; one request's name lacks a letter.
    std::string name(request.Name());
    // The last "Requ" counts, so an earlier one stays part of the name. What lies between the
    // prefix and this place is kept: "CCheat" from "CCheatRequest" gets the other prefix and
    // "Response".
    const std::size_t end = name.rfind("Requ");
    if (!name.starts_with(RequestNames) || end == std::string::npos)
        throw engine::Error(name + " is no request");
    name = std::string(AnswerNames) + name.substr(RequestNames.size(), end - RequestNames.size()) + "Response";
    const CPacketMeta* meta = nullptr;
    if (!CPacketMethodManager::TryFindPacketMeta(name, meta))
        throw engine::Error(std::string(request.Name()) + " has no answer");

    const engine::RecordType& type = meta->Type();
    const std::shared_ptr<void> answer = CPacketConverter::Deserialize(type, {});
    // The member with the code has one of two names, depending on the packet.
    for (const std::string_view member : {"ErrorCode", "EErrorCode"}) {
        if (const engine::Member* found = type.Find(member); found != nullptr)
            *static_cast<EErrorCode*>(found->In(answer.get())) = code;
    }
    return CMessage(type, answer.get());
}

std::optional<std::vector<CMessage>> CarryOut(Player& player, World& world, const PacketData& request,
                                              OrderNumbers numbers, const DesignRows& rows, CorvexSDK::Well512& random,
                                              engine::FunctionRef<bool()> tryKeep, bool isRefused)
{
    // A refusal is remembered like a result. The next try of the same order then gets it again and
    // is not carried out after the game was told that it failed.
    const auto refuse = [&] {
        const std::vector refusal{Refuse(*request.meta, EErrorCode::UNKNOWN)};
        Remember(LastOf(player, request), numbers, refusal);
        return refusal;
    };
    if (IsTooEarly(player, request, numbers))
        return std::vector{CMessage::Of(Answer::CHeartBeatResponse())};
    // Refers into the player itself, not into a copy. The comparison of addresses further down
    // relies on that to recognise a heartbeat.
    LastOrder& last = LastOf(player, request);
    const bool isRepeated = numbers.order != 0 && numbers.order == last.number;
    // If the newest send is 7, a new order with send 5 is a late copy and gets nothing, while the
    // last order is answered again even with send 5.
    if (numbers.order != 0 && !isRepeated && numbers.send < last.newestSend)
        return std::nullopt;
    // Set before the player is copied, so it holds whether the order succeeds or not.
    last.newestSend = std::max(last.newestSend, numbers.send);
    if (isRepeated)
        return AnswerAgain(player, last);
    // Nothing is remembered for this order. As newestSend has just risen, its first copy is turned
    // away if it still arrives with a lower send.
    if (numbers.onlyAsks) {
        tryKeep(); // that it has been refused
        return std::vector<CMessage>();
    }
    if (isRefused)
        return refuse();
    try {
        const Operation* operation = FindOperation(request.meta->Type());
        const bool tellsNews = operation == nullptr || operation->tellsNews;
        // There are three states from here on: the untouched player, today with the new day begun,
        // and changed with the order on top. A refused order falls back to today, a failure to the
        // player.
        State today{player, world};
        Turn newDay(today.player, today.world, rows, random);
        if (tellsNews)
            newDay.BeginDay();
        std::vector<CMessage> news = newDay.TakeMessages();

        State changed = today;
        Turn turn(changed.player, changed.world, rows, random);
        const std::vector<std::int32_t> unlocked = turn.Unlocked();
        // Stays when no operation was found. Below, the operation is therefore used only after a
        // look at the code.
        EErrorCode code = EErrorCode::REQUEST_PARAMETER_ERROR;
        CMessage answer =
            operation != nullptr ? operation->carryOut(turn, request.packet.get(), code) : Refuse(*request.meta, code);

        std::vector<CMessage> messages;
        if (code == EErrorCode::SUCCESS) {
            if (tellsNews) {
                turn.BeginEvents(); // whose buttons the game shows from now on
                turn.BeginDeals();
            }
            messages =
                operation->tellsAll ? TellAll(changed.player) : TellChanges(player, changed.player, operation->notices);
            std::ranges::move(news, std::back_inserter(messages));
            std::ranges::move(turn.TakeMessages(), std::back_inserter(messages));
            TellUnlocks(unlocked, turn.Unlocked(), messages);
        } else {
            changed = std::move(today);
            messages = TellChanges(player, changed.player, {});
            std::ranges::move(news, std::back_inserter(messages));
        }
        // But for the memory of this order, which the next change keeps, too.
        const bool isUnchanged = messages.empty() && (code != EErrorCode::SUCCESS || &last == &player.lastHeartBeat);
        // Added only now, since isUnchanged had to see whether there were any notices.
        messages.push_back(std::move(answer));
        if (code != EErrorCode::SUCCESS || !operation->tellsAll) // that is long, and may be told again
            Remember(LastOf(changed.player, request), numbers, messages);
        // Swapping keeps the old state in changed, so a second call undoes the first. It must come
        // before tryKeep, which takes no arguments and so cannot be handed the copy.
        const auto exchange = [&] {
            std::swap(player, changed.player);
            std::swap(world, changed.world);
        };
        exchange();
        if (!isUnchanged && !tryKeep()) {
            exchange();
            return refuse();
        }
        return messages;
    } catch (const std::exception& failure) {
        engine::Log::Exception("The game server failed at " + std::string(request.meta->Name()), failure);
        return refuse();
    }
}

}

#pragma once

#include "net/packets/PacketIDs.h"
#include "server/Turn.h"

#include <array>
#include <span>

namespace LocalServer {

using Ostrafell::Wirestead::NetworkCommon::EPacketID;

// What the server does with one kind of request.
struct Operation
{
    const engine::RecordType& (*request)();
    // Gives the answer packet and its error code.
    CMessage (*carryOut)(Turn& turn, const void* request, EErrorCode& code);
    std::array<EPacketID, 3> notices; // that come before the answer even when they have no news
    bool tellsAll = false;            // the client learns its whole player
    // Also what time has brought, which is told only once: not by an answer that the client never asks for again.
    bool tellsNews = true;
};

namespace detail {

template <auto Handle>
struct Handling;

// An operation fills the answer's members and returns its code.
template <class Asked, class Given, EErrorCode (*Handle)(Turn&, const Asked&, Given&)>
struct Handling<Handle>
{
    static constexpr const engine::RecordType& (*Request)() = &engine::RecordOf<Asked>;

    static CMessage CarryOut(Turn& turn, const void* request, EErrorCode& code)
    {
        Given answer;
        code = Handle(turn, *static_cast<const Asked*>(request), answer);
        if constexpr (requires { answer.ErrorCode; })
            answer.ErrorCode = code;
        else
            answer.EErrorCode = code;
        return CMessage::Of(answer);
    }
};

template <class Asked, class Given>
EErrorCode Agree(Turn&, const Asked&, Given&)
{
    return EErrorCode::SUCCESS;
}

}

template <auto Handle>
constexpr Operation On(std::array<EPacketID, 3> notices = {})
{
    return {detail::Handling<Handle>::Request, &detail::Handling<Handle>::CarryOut, notices};
}

// For requests that change nothing here.
template <class Asked, class Given>
constexpr Operation Agree(std::array<EPacketID, 3> notices = {})
{
    return On<&detail::Agree<Asked, Given>>(notices);
}

constexpr Operation WithoutNews(Operation operation)
{
    operation.tellsNews = false;
    return operation;
}

// Those of each topic, in the file of that name.
std::span<const Operation> AccountOperations();
std::span<const Operation> BossChallengeOperations();
std::span<const Operation> CharacterOperations();
std::span<const Operation> EventOperations();
std::span<const Operation> GuildOperations();
std::span<const Operation> ItemOperations();
std::span<const Operation> MailOperations();
std::span<const Operation> PackageOperations();
std::span<const Operation> PassOperations();
std::span<const Operation> ProfileOperations();
std::span<const Operation> QuestOperations();
std::span<const Operation> RouletteOperations();
std::span<const Operation> ShopOperations();
std::span<const Operation> StageOperations();

}

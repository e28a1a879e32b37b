/*
 * Describes the guild requests as plain records that the game fills in and hands to
 * INetOrder::SendOrder. The kind in the template argument tells them apart, so those without
 * fields need nothing more. A record that names a guild or a player does so by id, a guild's in 32
 * bits and a user's in 64, and nothing here looks an id up or checks it. The answers are in
 * GuildResults.h.
 */
#pragma once

#include "net/orders/IOrderData.h"
#include "net/packets/GuildRecords.h"

#include <cstdint>
#include <string>

namespace Tarnwick::Network::OrderSend {

struct CGuildBundleRequest : OrderRecord<EOrderID::GuildBundleRequest>
{
};

struct CGuildSendedJoinRequest : OrderRecord<EOrderID::GuildSendedJoinRequest>
{
};

struct CGuildReceivedJoinRequest : OrderRecord<EOrderID::GuildReceivedJoinRequest>
{
    std::int32_t GuildUID = 0;
};

struct CGuildRecommendRequest : OrderRecord<EOrderID::GuildRecommendRequest>
{
    Shared::EGuildLanguageType Language{};
};

struct CGuildSearchRequest : OrderRecord<EOrderID::GuildSearchRequest>
{
    std::string SearchWord;
};

struct CGuildCreateRequest : OrderRecord<EOrderID::GuildCreateRequest>
{
    std::string Name;
    // Table ids have 16 bits here, up to 32767; a larger one would not survive the assignment.
    std::int16_t IconTableID = 0;
    std::int16_t BackgroundTableID = 0;
    Shared::EGuildJoinType Jointype{};
    std::int16_t MinStage = 0; // that a member must have reached
    Shared::EGuildLanguageType Language{};
    std::string Notice;
};

// A rename takes an order of its own, since CGuildChangeInfoRequest has no field for the name.
struct CGuildChangeNameRequest : OrderRecord<EOrderID::GuildChangeNameRequest>
{
    std::int32_t GuildUID = 0;
    std::string ChangeName;
};

// Carries the whole set of settings and no mark of which were changed. A ChangeMinStage of 0 looks
// the same whether it was chosen or left at its default, so every field should be filled in.
struct CGuildChangeInfoRequest : OrderRecord<EOrderID::GuildChangeInfoRequest>
{
    std::int32_t GuildUID = 0;
    std::int16_t ChangeIconTableID = 0;
    std::int16_t ChangeBackgroundTableID = 0;
    Shared::EGuildJoinType ChangeJoinType{};
    std::int16_t ChangeMinStage = 0;
    Shared::EGuildLanguageType ChangeLanguage{};
    std::string ChangeNotice;
};

struct CGuildJoinMemberRequest : OrderRecord<EOrderID::GuildJoinMemberRequest>
{
    std::int32_t GuildUID = 0;
    Shared::EGuildJoinType JoinType{};
};

struct CGuildDeleteMemberRequest : OrderRecord<EOrderID::GuildDeleteMemberRequest>
{
    std::int32_t GuildUID = 0;
    std::int64_t UserID = 0;
};

struct CGuildCancelMemberRequest : OrderRecord<EOrderID::GuildCancelMemberRequest>
{
    std::int32_t GuildUID = 0;
    Shared::EGuildMemberClass MemberClass{}; // of the leaving player
};

struct CGuildAcceptMemberRequest : OrderRecord<EOrderID::GuildAcceptMemberRequest>
{
    std::int32_t GuildUID = 0;
    std::int64_t UserID = 0;
};

struct CGuildHistoryRequest : OrderRecord<EOrderID::GuildHistoryRequest>
{
    std::int32_t GuildUID = 0;
};

struct CGuildChangeClassRequest : OrderRecord<EOrderID::GuildChangeClassRequest>
{
    std::int32_t GuildUID = 0;
    std::int64_t TargetUserID = 0;
    Shared::EGuildMemberClass TargetClass{};
};

struct CGuildCancelSendJoinAllRequest : OrderRecord<EOrderID::GuildCancelSendJoinAllRequest>
{
};

struct CGuildAutoJoinRequest : OrderRecord<EOrderID::GuildAutoJoinRequest>
{
    Shared::EGuildLanguageType Language{};
};

struct CGuildInfoByGuildUIDRequest : OrderRecord<EOrderID::GuildInfoByGuildUIDRequest>
{
    std::int32_t GuildUID = 0;
};

struct CGuildPointRequest : OrderRecord<EOrderID::GuildPointRequest>
{
    std::int32_t GuildUID = 0;
};

// Names no guild; to ask about a given one there is CGuildInfoByGuildUIDRequest.
struct CGuildInfoRequest : OrderRecord<EOrderID::GuildInfoRequest>
{
};

struct CGuildDeleteReceiveJoinAllRequest : OrderRecord<EOrderID::GuildDeleteReceiveJoinAllRequest>
{
};

// Names the guild, though its counterpart CGuildDeleteReceiveJoinAllRequest does not.
struct CGuildAcceptMemberAllRequest : OrderRecord<EOrderID::GuildAcceptMemberAllRequest>
{
    std::int32_t GuildUID = 0;
};

struct CGuildUserProfileRequest : OrderRecord<EOrderID::GuildUserProfileRequest>
{
    std::int64_t UserID = 0;
};

}

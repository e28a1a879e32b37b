/*
 * Lists the fields of the guild packets for the engine, covering search, creation, settings,
 * joining, membership, history, points and profiles. Requests are described first and responses
 * after them in the same order, each pair sharing a stem. Every response has an ErrorCode, and
 * several carry nothing else, so new guild state then has to come from another packet. Six
 * requests have no fields at all and are described with an empty body.
 */
#include "net/packets/GuildPackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

// With no GuildID to send, this works for a sender that does not know its guild's id; the response
// can bring it inside GuildInfo.
ENGINE_DESCRIBE(CGetGuildBundleRequest, "Tarnwick.Packet.C2GSPacketData+CGetGuildBundleRequest") {}

ENGINE_DESCRIBE(CGetGuildSendedJoinRequest, "Tarnwick.Packet.C2GSPacketData+CGetGuildSendedJoinRequest") {}

ENGINE_DESCRIBE(CGetGuildReceivedJoinRequest, "Tarnwick.Packet.C2GSPacketData+CGetGuildReceivedJoinRequest")
{
    ENGINE_MEMBERS(GuildID);
}

ENGINE_DESCRIBE(CGetGuildRecommendRequest, "Tarnwick.Packet.C2GSPacketData+CGetGuildRecommendRequest") {}

ENGINE_DESCRIBE(CSearchGuildRequest, "Tarnwick.Packet.C2GSPacketData+CSearchGuildRequest")
{
    ENGINE_MEMBERS(SearchWord);
}

ENGINE_DESCRIBE(CCreateGuildRequest, "Tarnwick.Packet.C2GSPacketData+CCreateGuildRequest")
{
    // Jointype has a small t because the struct declares it so, while CJoinGuildMemberRequest and
    // CGuildInfo use JoinType. The list must follow the spelling of its own struct.
    ENGINE_MEMBERS(Name, IconTableID, BackgroundTableID, Jointype, MinStage, Language, Notice);
}

ENGINE_DESCRIBE(CChangeGuildNameRequest, "Tarnwick.Packet.C2GSPacketData+CChangeGuildNameRequest")
{
    ENGINE_MEMBERS(GuildID, ChangeName);
}

ENGINE_DESCRIBE(CChangeGuildInfoRequest, "Tarnwick.Packet.C2GSPacketData+CChangeGuildInfoRequest")
{
    // Covers the six settings given at creation, with Change put before each name. The guild's
    // name is not among them and goes through CChangeGuildNameRequest.
    ENGINE_MEMBERS(GuildID, ChangeIconTableID, ChangeBackgroundTableID, ChangeJoinType, ChangeMinStage, ChangeLanguage,
                   ChangeNotice);
}

ENGINE_DESCRIBE(CJoinGuildMemberRequest, "Tarnwick.Packet.C2GSPacketData+CJoinGuildMemberRequest")
{
    ENGINE_MEMBERS(GuildID, JoinType);
}

ENGINE_DESCRIBE(CDeleteGuildMemberRequest, "Tarnwick.Packet.C2GSPacketData+CDeleteGuildMemberRequest")
{
    ENGINE_MEMBERS(GuildID, UserID);
}

ENGINE_DESCRIBE(CCancelGuildMemberRequest, "Tarnwick.Packet.C2GSPacketData+CCancelGuildMemberRequest")
{
    // Carries a MemberClass where the delete and accept requests carry a UserID, so its fields do
    // not say which user is meant.
    ENGINE_MEMBERS(GuildID, MemberClass);
}

ENGINE_DESCRIBE(CAcceptGuildMemberRequest, "Tarnwick.Packet.C2GSPacketData+CAcceptGuildMemberRequest")
{
    ENGINE_MEMBERS(GuildID, UserID);
}

ENGINE_DESCRIBE(CGetGuildHistoryRequest, "Tarnwick.Packet.C2GSPacketData+CGetGuildHistoryRequest")
{
    ENGINE_MEMBERS(GuildID);
}

ENGINE_DESCRIBE(CChangeGuildMemberClassRequest, "Tarnwick.Packet.C2GSPacketData+CChangeGuildMemberClassRequest")
{
    // The class asked for is TargetClass here and comes back as ChangedClass in the response;
    // TargetUserID keeps its name in both.
    ENGINE_MEMBERS(GuildID, TargetUserID, TargetClass);
}

ENGINE_DESCRIBE(CCancelGuildSendJoinAllRequest, "Tarnwick.Packet.C2GSPacketData+CCancelGuildSendJoinAllRequest") {}

ENGINE_DESCRIBE(CJoinGuildAutoRequest, "Tarnwick.Packet.C2GSPacketData+CJoinGuildAutoRequest")
{
    // Language is the only criterion sent, and the response does not tell which guild was joined.
    ENGINE_MEMBERS(Language);
}

ENGINE_DESCRIBE(CGetGuildInfoByGuildIDRequest, "Tarnwick.Packet.C2GSPacketData+CGetGuildInfoByGuildIDRequest")
{
    // Names a guild by id, whereas CGetGuildInfoRequest has no fields. The responses differ too:
    // this one adds the member list.
    ENGINE_MEMBERS(GuildID);
}

ENGINE_DESCRIBE(CGetGuildPointRequest, "Tarnwick.Packet.C2GSPacketData+CGetGuildPointRequest")
{
    ENGINE_MEMBERS(GuildID);
}

ENGINE_DESCRIBE(CGetGuildInfoRequest, "Tarnwick.Packet.C2GSPacketData+CGetGuildInfoRequest") {}

ENGINE_DESCRIBE(CGetGuildUserProfileRequest, "Tarnwick.Packet.C2GSPacketData+CGetGuildUserProfileRequest")
{
    ENGINE_MEMBERS(UserID);
}

// No GuildID is sent, unlike in CAcceptGuildMemberAllRequest, the other request that deals with
// all received joins at once.
ENGINE_DESCRIBE(CDeleteGuildReceiveJoinAllRequest, "Tarnwick.Packet.C2GSPacketData+CDeleteGuildReceiveJoinAllRequest")
{
}

ENGINE_DESCRIBE(CAcceptGuildMemberAllRequest, "Tarnwick.Packet.C2GSPacketData+CAcceptGuildMemberAllRequest")
{
    ENGINE_MEMBERS(GuildID);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CGetGuildBundleResponse, "Tarnwick.Packet.GS2CPacketData+CGetGuildBundleResponse")
{
    // Brings together the guild, its members, a count of join requests and a withdraw time, so one
    // exchange can fill several fields.
    ENGINE_MEMBERS(ErrorCode, GuildInfo, GuildMemberInfo, JoinRequestCount, WithdrawTime);
}

ENGINE_DESCRIBE(CGetGuildSendedJoinResponse, "Tarnwick.Packet.GS2CPacketData+CGetGuildSendedJoinResponse")
{
    ENGINE_MEMBERS(ErrorCode, SendedJoinGuildInfos);
}

ENGINE_DESCRIBE(CGetGuildReceivedJoinResponse, "Tarnwick.Packet.GS2CPacketData+CGetGuildReceivedJoinResponse")
{
    ENGINE_MEMBERS(ErrorCode, ReceivedJoinMemberInfos);
}

ENGINE_DESCRIBE(CGetGuildRecommendResponse, "Tarnwick.Packet.GS2CPacketData+CGetGuildRecommendResponse")
{
    ENGINE_MEMBERS(ErrorCode, RecommendedGuildInfos);
}

ENGINE_DESCRIBE(CSearchGuildResponse, "Tarnwick.Packet.GS2CPacketData+CSearchGuildResponse")
{
    ENGINE_MEMBERS(ErrorCode, SearchedGuildInfos);
}

ENGINE_DESCRIBE(CCreateGuildResponse, "Tarnwick.Packet.GS2CPacketData+CCreateGuildResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CChangeGuildNameResponse, "Tarnwick.Packet.GS2CPacketData+CChangeGuildNameResponse")
{
    ENGINE_MEMBERS(ErrorCode, ChangeName);
}

ENGINE_DESCRIBE(CChangeGuildInfoResponse, "Tarnwick.Packet.GS2CPacketData+CChangeGuildInfoResponse")
{
    // Returns the six settings under the names used in the request but leaves out GuildID, so the
    // receiver must know which guild it asked to change.
    ENGINE_MEMBERS(ErrorCode, ChangeIconTableID, ChangeBackgroundTableID, ChangeJoinType, ChangeMinStage,
                   ChangeLanguage, ChangeNotice);
}

ENGINE_DESCRIBE(CJoinGuildMemberResponse, "Tarnwick.Packet.GS2CPacketData+CJoinGuildMemberResponse")
{
    ENGINE_MEMBERS(ErrorCode, GuildID);
}

ENGINE_DESCRIBE(CDeleteGuildMemberResponse, "Tarnwick.Packet.GS2CPacketData+CDeleteGuildMemberResponse")
{
    ENGINE_MEMBERS(ErrorCode, UserID);
}

ENGINE_DESCRIBE(CCancelGuildMemberResponse, "Tarnwick.Packet.GS2CPacketData+CCancelGuildMemberResponse")
{
    // Answers with the GuildID, while the delete and accept responses answer with the UserID.
    ENGINE_MEMBERS(ErrorCode, GuildID);
}

ENGINE_DESCRIBE(CAcceptGuildMemberResponse, "Tarnwick.Packet.GS2CPacketData+CAcceptGuildMemberResponse")
{
    ENGINE_MEMBERS(ErrorCode, UserID);
}

ENGINE_DESCRIBE(CGetGuildHistoryResponse, "Tarnwick.Packet.GS2CPacketData+CGetGuildHistoryResponse")
{
    ENGINE_MEMBERS(ErrorCode, Histories);
}

ENGINE_DESCRIBE(CChangeGuildMemberClassResponse, "Tarnwick.Packet.GS2CPacketData+CChangeGuildMemberClassResponse")
{
    ENGINE_MEMBERS(ErrorCode, TargetUserID, ChangedClass);
}

ENGINE_DESCRIBE(CCancelGuildSendJoinAllResponse, "Tarnwick.Packet.GS2CPacketData+CCancelGuildSendJoinAllResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CJoinGuildAutoResponse, "Tarnwick.Packet.GS2CPacketData+CJoinGuildAutoResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CGetGuildInfoByGuildIDResponse, "Tarnwick.Packet.GS2CPacketData+CGetGuildInfoByGuildIDResponse")
{
    ENGINE_MEMBERS(ErrorCode, GuildInfo, GuildMemberInfo);
}

ENGINE_DESCRIBE(CGetGuildPointResponse, "Tarnwick.Packet.GS2CPacketData+CGetGuildPointResponse")
{
    ENGINE_MEMBERS(ErrorCode, Points);
}

ENGINE_DESCRIBE(CGetGuildInfoResponse, "Tarnwick.Packet.GS2CPacketData+CGetGuildInfoResponse")
{
    ENGINE_MEMBERS(ErrorCode, GuildInfo);
}

ENGINE_DESCRIBE(CGetGuildUserProfileResponse, "Tarnwick.Packet.GS2CPacketData+CGetGuildUserProfileResponse")
{
    // UserID comes back with the profile, which lets a receiver match the answer to the user it
    // asked about.
    ENGINE_MEMBERS(ErrorCode, UserID, Exp, ItemProfileAttached, ProfileInfo, GuildInfo);
}

ENGINE_DESCRIBE(CDeleteGuildReceiveJoinAllResponse, "Tarnwick.Packet.GS2CPacketData+CDeleteGuildReceiveJoinAllResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CAcceptGuildMemberAllResponse, "Tarnwick.Packet.GS2CPacketData+CAcceptGuildMemberAllResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

}

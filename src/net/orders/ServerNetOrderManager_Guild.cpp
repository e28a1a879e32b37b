/*
 * Registers the handlers for guild answers, all of them through HandleGuildAnswer, which takes a
 * label, the event and, where there is data, a lambda to copy it. No handler here gives a rule of
 * its own, so error codes are treated alike for every guild order. Apart from the bundle, payloads
 * are assigned without a PacketConvert step, which ties the result fields to the packet's types: a
 * type changed in the packet has to be changed in the result too.
 */
#include "net/orders/GuildResults.h"
#include "net/orders/PacketHandling.h"
#include "net/packets/GuildPackets.h"

namespace Tarnwick::Network {

using namespace OrderListen;

void ServerNetOrderManager::SubscribeGuild()
{
    // The converter receives the whole answer, not single fields, because the guild data is
    // assembled from the complete packet. Fields added to the bundle are therefore picked up in
    // FromGuildBundleData, not here.
    HandleGuildAnswer<CGuildBundleResponse>(
        "OnGuildBundleResponse", m_serverNet.GetGuildBundleResponseEventHandler,
        [](const auto& answer, auto& result) { result.GuildData = PacketConvert::FromGuildBundleData(answer); });
    // These are the join requests the player has sent; the requests a guild has received arrive in
    // OnGuildReceivedJoinResponse with a different result type.
    HandleGuildAnswer<CGuildSendedJoinResponse>(
        "OnGuildSendedJoinResponse", m_serverNet.GetGuildSendedJoinResponseEventHandler,
        [](const auto& answer, auto& result) { result.SendedJoinGuildInfos = answer.SendedJoinGuildInfos; });
    HandleGuildAnswer<CGuildRecommendResponse>(
        "OnGuildRecommendResponse", m_serverNet.GetGuildRecommendResponseEventHandler,
        [](const auto& answer, auto& result) { result.RecommendedGuildInfos = answer.RecommendedGuildInfos; });
    HandleGuildAnswer<CGuildSearchResponse>(
        "OnGuildSearchResponse", m_serverNet.SearchGuildResponseEventHandler,
        [](const auto& answer, auto& result) { result.SearchedGuildInfos = answer.SearchedGuildInfos; });
    // Without a lambda no field of the answer is copied, so the receiver learns only how the order
    // ended. Details of the new guild have to come from another answer, such as the bundle or the
    // guild info.
    HandleGuildAnswer<CGuildCreateResponse>("OnGuildCreateResponse", m_serverNet.CreateGuildResponseEventHandler);
    // The name is taken from the answer, so listeners show what the server reports and need not
    // remember what was asked for.
    HandleGuildAnswer<CGuildChangeNameResponse>(
        "OnGuildChangeNameResponse", m_serverNet.ChangeGuildNameResponseEventHandler,
        [](const auto& answer, auto& result) { result.ChangeName = answer.ChangeName; });
    // Two fields change their names on the way: ChangeIconTableID becomes ChangeEmblem and
    // ChangeBackgroundTableID becomes ChangeBackground. Both hold table IDs, not images. The other
    // four keep their names.
    HandleGuildAnswer<CGuildChangeInfoResponse>("OnGuildChangeInfoResponse",
                                                m_serverNet.ChangeGuildInfoResponseEventHandler,
                                                [](const auto& answer, auto& result) {
                                                    result.ChangeEmblem = answer.ChangeIconTableID;
                                                    result.ChangeBackground = answer.ChangeBackgroundTableID;
                                                    result.ChangeJoinType = answer.ChangeJoinType;
                                                    result.ChangeMinStage = answer.ChangeMinStage;
                                                    result.ChangeLanguage = answer.ChangeLanguage;
                                                    result.ChangeNotice = answer.ChangeNotice;
                                                });
    // The packet's GuildID is the result's GuildUID. The cancel answer below makes the same
    // change, so both can be matched to a guild by one key.
    HandleGuildAnswer<CGuildJoinMemberResponse>(
        "OnGuildJoinMemberResponse", m_serverNet.JoinGuildMemberResponseEventHandler,
        [](const auto& answer, auto& result) { result.GuildUID = answer.GuildID; });
    // The user ID tells the receiver which member the answer is about, so one entry can be removed
    // without asking for the whole list again.
    HandleGuildAnswer<CGuildDeleteMemberResponse>(
        "OnGuildDeleteMemberResponse", m_serverNet.DeleteGuildMemberResponseEventHandler,
        [](const auto& answer, auto& result) { result.UserID = answer.UserID; });
    HandleGuildAnswer<CGuildCancelMemberResponse>(
        "OnGuildCancelMemberResponse", m_serverNet.CancelGuildMemberResponseEventHandler,
        [](const auto& answer, auto& result) { result.GuildUID = answer.GuildID; });
    HandleGuildAnswer<CGuildAcceptMemberResponse>(
        "OnGuildAcceptMemberResponse", m_serverNet.AcceptGuildMemberResponseEventHandler,
        [](const auto& answer, auto& result) { result.UserID = answer.UserID; });
    HandleGuildAnswer<CGuildHistoryResponse>(
        "OnGuildHistoryResponse", m_serverNet.GetGuildHistoryResponseEventHandler,
        [](const auto& answer, auto& result) { result.Histories = answer.Histories; });
    HandleGuildAnswer<CGuildReceivedJoinResponse>(
        "OnGuildReceivedJoinResponse", m_serverNet.GetGuildReceivedJoinResponseEventHandler,
        [](const auto& answer, auto& result) { result.ReceivedJoinMemberInfos = answer.ReceivedJoinMemberInfos; });
    // Both the member and the new class are passed on, since the class alone would not say whose
    // entry has to change.
    HandleGuildAnswer<CGuildChangeClassResponse>("OnGuildChangeClassResponse",
                                                 m_serverNet.ChangeGuildMemberClassResponseEventHandler,
                                                 [](const auto& answer, auto& result) {
                                                     result.TargetUserID = answer.TargetUserID;
                                                     result.ChangedClass = answer.ChangedClass;
                                                 });
    // The orders that act on all requests at once carry no list of what they changed, so a
    // receiver that shows such a list must refresh it by other means.
    HandleGuildAnswer<CGuildCancelSendJoinAllResponse>("OnGuildCancelSendJoinAllResponse",
                                                       m_serverNet.CancelGuildSendJoinAllResponseEventHandler);
    HandleGuildAnswer<CGuildAutoJoinResponse>("OnGuildAutoJoinResponse", m_serverNet.JoinGuildAutoResponseEventHandler);
    // Looks up one guild by its UID and returns its members as well. OnGuildInfoResponse fills a
    // GuildInfo too but has no member data, so the two results cannot stand in for each other.
    HandleGuildAnswer<CGuildInfoByGuildUIDResponse>("OnGuildInfoByGuildUIDResponse",
                                                    m_serverNet.GetGuildInfoByGuildUIDResponseEventHandler,
                                                    [](const auto& answer, auto& result) {
                                                        result.GuildInfo = answer.GuildInfo;
                                                        result.GuildMemberInfo = answer.GuildMemberInfo;
                                                    });
    HandleGuildAnswer<CGuildPointResponse>("OnGuildPointResponse", m_serverNet.GetGuildPointResponseEventHandler,
                                           [](const auto& answer, auto& result) { result.Points = answer.Points; });
    HandleGuildAnswer<CGuildInfoResponse>(
        "OnGuildInfoResponse", m_serverNet.GetGuildInfoResponseEventHandler,
        [](const auto& answer, auto& result) { result.GuildInfo = answer.GuildInfo; });
    HandleGuildAnswer<CGuildDeleteReceiveJoinAllResponse>("OnGuildDeleteReceiveJoinAllResponse",
                                                          m_serverNet.DeleteGuildReceiveJoinAllResponseEventHandler);
    HandleGuildAnswer<CGuildAcceptMemberAllResponse>("OnGuildAcceptMemberAllResponse",
                                                     m_serverNet.AcceptGuildMemberAllResponseEventHandler);
    // Combines the user's own profile with the guild information in one result, so a profile view
    // needs no second order for the guild.
    HandleGuildAnswer<CGuildUserProfileResponse>("OnGuildUserProfileResponse",
                                                 m_serverNet.GetGuildUserProfileResponseEventHandler,
                                                 [](const auto& answer, auto& result) {
                                                     result.UserID = answer.UserID;
                                                     result.Exp = answer.Exp;
                                                     result.ItemProfileAttached = answer.ItemProfileAttached;
                                                     result.ProfileInfo = answer.ProfileInfo;
                                                     result.GuildInfo = answer.GuildInfo;
                                                 });
}

}

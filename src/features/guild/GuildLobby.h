#pragma once

#include "lobby/core/LobbyFeature.h"
#include "net/packets/GuildRecords.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick {

enum class EContentsType : std::int32_t;
struct CGuildSettingClientData;
namespace Network::OrderListen {
struct CGuildInfoByGuildUIDResponse;
}

// Where the state of the own guild comes from that the screens are to show.
enum class EGuildBundle : std::uint8_t
{
    New,
    Known,
    Failed // as it was
};

class GuildLobby final : public LobbyFeature
{
public:
    explicit GuildLobby(OutGameManager& lobby);

    // GuildLobby.cpp: the own guild
public:
    // Each time the lobby wakes.
    void TryGuildInfoRequest();
    // The guild's tab was entered. It shows what is known until the answer has come.
    void EnterGuild();
    // Unless forced, asks the server at most once a minute.
    void TryGuildBundleRequest(bool isForce);
    // The guided step is done, with all before it; its pointer goes.
    void CompleteGuide(EContentsType step);
    void TryGuildHistoryRequest(std::int32_t guildID);
    // Asks the player whether he wants to leave, or as the leader to dissolve the guild.
    void AskToLeave();

    // For its officers
    void TryGuildChangeNameRequest(std::int32_t guildID, const std::string& name);
    void TryGuildChangeInfoRequest(const CGuildSettingClientData& settings);
    void TryGuildChangeClassRequest(std::int32_t guildID, std::int64_t userID, Shared::EGuildMemberClass memberClass);
    // Sends a member away, or refuses an applicant.
    void TryGuildDeleteMemberRequest(std::int32_t guildID, std::int64_t userID);
    void TryGuildReceivedJoinRequest(std::int32_t guildID);
    void TryGuildAcceptMemberRequest(std::int32_t guildID, std::int64_t userID);
    void TryGuildAcceptMemberAllRequest(std::int32_t guildID);
    void TryGuildDeleteReceiveJoinAllRequest();

    // Told by GuildMaster
    void ResultGuildBundleInfo(EGuildBundle bundle);
    void ResultGuildHistory();
    void ResultGuildChangeName();
    void ResultGuildChangeInfo();
    void ResultGuildChangeClass(std::int64_t userID);
    // None: it was an applicant.
    void ResultGuildDeleteMember(const std::optional<Shared::CGuildMemberInfo>& member);
    void ResultGuildReceivedJoinResponse();
    void ResultGuildAcceptMember();
    void ResultGuildAllAccetp();
    void ResultGuildAllDelete();
    bool ShowsApplicants() const;

private:
    bool IsGuildFocused() const;
    void ShowOwnGuild(const Shared::CGuildInfo& guild, EGuildBundle bundle);
    void ShowStart(EGuildBundle bundle);
    bool LeaveGuildScreens();
    void RefreshMain();
    // Tells the player when the guild is full.
    bool HasRoom();

    // GuildLobby_Joining.cpp: the way into a guild
public:
    // The guilds that the server recommends. Unless forced, it is asked only after a while.
    void TryGuildRecommendRequest(bool isForce);
    void TryGuildSearchRequest(const std::string& searchWord);
    void TryGuildCreate(const CGuildSettingClientData& settings);
    void TryGuildAutoJoinRequest();
    void TryGuildJoinMemberRequest(std::int32_t guildID, Shared::EGuildJoinType joinType);
    // Leaves the guild, or withdraws what was sent to it: the class is the player's own.
    void TryGuildCancelMemberRequest(std::int32_t guildID, Shared::EGuildMemberClass memberClass);
    void TryGuildSendJoinListRequest();
    void TryGuildCancelSendJoinAllRequest();
    void TryGuildInfoByGuildUIDRequest(std::int32_t guildID);
    // The player has asked to join it.
    bool IsJoinGuild(std::int32_t guildID) const;

    // Told by GuildMaster
    void ResultSignupGuild() { TryGuildBundleRequest(true); }
    void ResultGuildRecommend(const std::vector<Shared::CGuildInfo>& guilds, bool isSearch);
    void ResultGuildJoinList(const std::vector<Shared::CGuildInfo>& guilds);
    void ResultGuildInfo(const Network::OrderListen::CGuildInfoByGuildUIDResponse& result);
    // The lists of guilds show anew which ones the player has asked. If he has joined one or left his own, that is
    // asked for again.
    void OnRefreshJoinList(bool isOwnGuildChanged);

private:
    // Tells the player how long he has to wait after leaving a guild.
    bool MayJoin();
};

}

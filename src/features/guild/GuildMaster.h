#pragma once

#include "master/MasterFeature.h"
#include "net/packets/GuildRecords.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

struct CGuildSettingClientData;

class GuildMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // What follows by itself

    // The own guild with its members. As an error refresh after an order that was refused because the player's guild is
    // not what he sees.
    void GuildBundleRequest(bool isErrorRefresh);
    void GuildInfoRequest();
    void GuildPointRequest(std::int32_t guildID);
    void GuildSendedJoinRequest();
    void GuildReceivedJoinRequest(std::int32_t guildID);

    // What a press asks for

    void GuildRecommendRequest(Shared::EGuildLanguageType language);
    void GuildSearchRequest(const std::string& searchWord);
    void GuildCreateRequest(const CGuildSettingClientData& settings);
    void GuildAutoJoinRequest(Shared::EGuildLanguageType language);
    void GuildJoinMemberRequest(std::int32_t guildID, Shared::EGuildJoinType joinType);
    // Leaves the guild, or withdraws what was sent to it: the class is the player's own.
    void GuildCancelMemberRequest(std::int32_t guildID, Shared::EGuildMemberClass memberClass);
    void GuildCancelSendJoinAllRequest();
    void GuildInfoByGuildUIDRequest(std::int32_t guildID);
    void GuildHistoryRequest(std::int32_t guildID);
    void GuildUserProfileRequest(std::int64_t userID);
    // For the guild's officers
    void GuildChangeNameRequest(std::int32_t guildID, const std::string& name);
    void GuildChangeInfoRequest(const CGuildSettingClientData& settings);
    void GuildChangeClassRequest(std::int32_t guildID, std::int64_t userID, Shared::EGuildMemberClass memberClass);
    void GuildDeleteMemberRequest(std::int32_t guildID, std::int64_t userID);
    void GuildAcceptMemberRequest(std::int32_t guildID, std::int64_t userID);
    void GuildAcceptMemberAllRequest(std::int32_t guildID);
    void GuildDeleteReceiveJoinAllRequest();

    // Answers

    void GuildBundleResponse(const Result<Listen::CGuildBundleResponse>& result) override;
    void GuildInfoResponse(const Result<Listen::CGuildInfoResponse>& result) override;
    void GuildPointResponse(const Result<Listen::CGuildPointResponse>& result) override;
    void GuildSendedJoinResponse(const Result<Listen::CGuildSendedJoinResponse>& result) override;
    void GuildReceivedJoinResponse(const Result<Listen::CGuildReceivedJoinResponse>& result) override;
    void GuildRecommendResponse(const Result<Listen::CGuildRecommendResponse>& result) override;
    void GuildSearchResponse(const Result<Listen::CGuildSearchResponse>& result) override;
    void GuildCreateResponse(const Result<Listen::CGuildCreateResponse>& result) override;
    void GuildAutoJoinResponse(const Result<Listen::CGuildAutoJoinResponse>& result) override;
    void GuildJoinMemberResponse(const Result<Listen::CGuildJoinMemberResponse>& result) override;
    void GuildCancelMemberResponse(const Result<Listen::CGuildCancelMemberResponse>& result) override;
    void GuildCancelSendJoinAllResponse(const Result<Listen::CGuildCancelSendJoinAllResponse>& result) override;
    void GuildInfoByGuildUIDResponse(const Result<Listen::CGuildInfoByGuildUIDResponse>& result) override;
    void GuildHistoryResponse(const Result<Listen::CGuildHistoryResponse>& result) override;
    void GuildUserProfileResponse(const Result<Listen::CGuildUserProfileResponse>& result) override;
    void GuildChangeNameResponse(const Result<Listen::CGuildChangeNameResponse>& result) override;
    void GuildChangeInfoResponse(const Result<Listen::CGuildChangeInfoResponse>& result) override;
    void GuildChangeClassResponse(const Result<Listen::CGuildChangeClassResponse>& result) override;
    void GuildDeleteMemberResponse(const Result<Listen::CGuildDeleteMemberResponse>& result) override;
    void GuildAcceptMemberResponse(const Result<Listen::CGuildAcceptMemberResponse>& result) override;
    void GuildAcceptMemberAllResponse(const Result<Listen::CGuildAcceptMemberAllResponse>& result) override;
    void GuildDeleteReceiveJoinAllResponse(const Result<Listen::CGuildDeleteReceiveJoinAllResponse>& result) override;

private:
    // Tells the player of a refusal, and asks for his guild again if he sees a former state of it.
    bool IsGuildSuccess(Shared::EErrorCode code);
};

}

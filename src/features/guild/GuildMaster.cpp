#include "features/guild/GuildMaster.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "features/guild/CGuildSettingClientData.h"
#include "features/guild/GuildLobby.h"
#include "features/profile/ProfileLobby.h"
#include "lobby/core/CellRedDotData.h"
#include "modes/IGameMasterHandler.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/GuildOrders.h"
#include "net/orders/GuildResults.h"
#include "user/convert/EnumConvert.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

#include <algorithm>

namespace Tarnwick {

using namespace Network::OrderSend;
using Shared::EErrorCode;
using Shared::EGuildJoinType;
using Shared::EGuildMemberClass;

namespace {

constexpr double BundleSeconds = 60; // for so long the own guild is not asked for again

// The player does not know yet that he has a guild, that he has none, or what has become of its members.
constexpr EErrorCode Outdated[] = {EErrorCode::GUILD_CREATE_ALREADY_EXIST_GUILD,
                                   EErrorCode::GUILD_JOIN_MEMBER_ALREADY_EXIST_GUILD,
                                   EErrorCode::GUILD_DELETE_MEMBER_TARGET_NOT_GUILD_MEMBER,
                                   EErrorCode::GUILD_DELETE_MEMBER_WRONG_CLASS,
                                   EErrorCode::GUILD_CANCEL_MEMBER_NOT_GUILD_MEMBER,
                                   EErrorCode::GUILD_CANCEL_MEMBER_DIFFERENT_CLASS,
                                   EErrorCode::GUILD_ACCEPT_MEMBER_CANT_ACCEPT_MEMBER,
                                   EErrorCode::GUILD_ACCEPT_MEMBER_NOT_EXIST_GUILD,
                                   EErrorCode::GUILD_CHANGE_CLASS_TARGET_USER_NOT_MEMBER,
                                   EErrorCode::GUILD_ACCEPT_MEMBER_ALL_NOT_EXIST_GUILD};

template <class Order>
std::shared_ptr<Order> ForGuild(std::int32_t guildID)
{
    auto order = std::make_shared<Order>();
    order->GuildUID = guildID;
    return order;
}

template <class Order>
std::shared_ptr<Order> ForMember(std::int32_t guildID, std::int64_t userID)
{
    auto order = ForGuild<Order>(guildID);
    order->UserID = userID;
    return order;
}

EGuildJoinType JoinTypeOf(const CGuildSettingClientData& settings)
{
    return settings.isFreeJoin ? EGuildJoinType::Free : EGuildJoinType::SignUp;
}

}

bool GuildMaster::IsGuildSuccess(EErrorCode code)
{
    if (code == EErrorCode::SUCCESS)
        return true;
    if (code == EErrorCode::UNKNOWN) {
        ToastRefusal(EOrderResponse::UNDEFINED);
        return false;
    }
    if (std::ranges::find(Outdated, code) != std::end(Outdated))
        GuildBundleRequest(true);
    ToastRefusal(code);
    return false;
}

// The own guild

void GuildMaster::GuildBundleRequest(bool isErrorRefresh)
{
    UserWriter().UpdateGuildErrorRefresh(isErrorRefresh);
    auto failure = std::make_shared<Listen::CGuildBundleResponse>();
    failure->ResponseCode = EErrorCode::UNKNOWN;
    Master().ShotOrder(std::make_shared<CGuildBundleRequest>(), std::move(failure));
}

void GuildMaster::GuildBundleResponse(const Result<Listen::CGuildBundleResponse>& result)
{
    const bool isAnswered = IsGuildSuccess(result->ResponseCode);
    if (isAnswered) {
        const UserGuildData guild = result->GuildData.value_or(UserGuildData());
        UserWriter().UpdateGuildBundleInfo(guild, engine::Time::Real() + BundleSeconds);
        if (guild.GuildInfo)
            UserWriter().OnJoinGuildClear();
    }
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildBundleInfo(isAnswered ? EGuildBundle::New : EGuildBundle::Failed);
}

void GuildMaster::GuildInfoRequest()
{
    Master().ShotOrder(std::make_shared<CGuildInfoRequest>());
}

void GuildMaster::GuildInfoResponse(const Result<Listen::CGuildInfoResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().UpdateGuildInfo(result->GuildInfo);
    if (IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus())
        lobby->TryRefreshRedDot(ERedDotCase::BottomGuild); // the lobby's bar is there before the answer
}

void GuildMaster::GuildPointRequest(std::int32_t guildID)
{
    Master().ShotOrder(ForGuild<CGuildPointRequest>(guildID));
}

void GuildMaster::GuildPointResponse(const Result<Listen::CGuildPointResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().UpdateGuildPointInfo(result->Points);
    if (IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus())
        lobby->UpdateQuestUI();
}

void GuildMaster::GuildHistoryRequest(std::int32_t guildID)
{
    ShotByPlayer(ForGuild<CGuildHistoryRequest>(guildID));
}

void GuildMaster::GuildHistoryResponse(const Result<Listen::CGuildHistoryResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().UpdateGuildHistoryInfo(result->Histories);
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildHistory();
}

// Joining and leaving

void GuildMaster::GuildRecommendRequest(Shared::EGuildLanguageType language)
{
    auto order = std::make_shared<CGuildRecommendRequest>();
    order->Language = language;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildRecommendResponse(const Result<Listen::CGuildRecommendResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().SetGuildRecommendListData(result->RecommendedGuildInfos, engine::Time::Real());
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildRecommend(result->RecommendedGuildInfos, false);
}

void GuildMaster::GuildSearchRequest(const std::string& searchWord)
{
    engine::Log::Information("GuildSearchRequest _searchWord:" + searchWord);
    auto order = std::make_shared<CGuildSearchRequest>();
    order->SearchWord = searchWord;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildSearchResponse(const Result<Listen::CGuildSearchResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().SetGuildSearchListListData(result->SearchedGuildInfos);
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildRecommend(result->SearchedGuildInfos, true);
}

void GuildMaster::GuildCreateRequest(const CGuildSettingClientData& settings)
{
    auto order = std::make_shared<CGuildCreateRequest>();
    order->Name = settings.guildName;
    order->IconTableID = static_cast<std::int16_t>(settings.emblemID);
    order->BackgroundTableID = static_cast<std::int16_t>(settings.emblemBGID);
    order->Jointype = JoinTypeOf(settings);
    order->MinStage = settings.demandStage;
    order->Language = EnumConvert::ChangeGuildLanguage(settings.selectLanguageType);
    order->Notice = settings.guildNotice;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildCreateResponse(const Result<Listen::CGuildCreateResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultSignupGuild();
}

void GuildMaster::GuildAutoJoinRequest(Shared::EGuildLanguageType language)
{
    auto order = std::make_shared<CGuildAutoJoinRequest>();
    order->Language = language;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildAutoJoinResponse(const Result<Listen::CGuildAutoJoinResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultSignupGuild();
}

void GuildMaster::GuildJoinMemberRequest(std::int32_t guildID, EGuildJoinType joinType)
{
    auto order = ForGuild<CGuildJoinMemberRequest>(guildID);
    order->JoinType = joinType;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildJoinMemberResponse(const Result<Listen::CGuildJoinMemberResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().OnJoinGuildAdd(result->GuildUID);
    // An answer that comes too late may have made him a member, too.
    const auto* order = dynamic_cast<const CGuildJoinMemberRequest*>(Master().EndedOrder());
    const bool waits = order != nullptr && order->JoinType == EGuildJoinType::SignUp;
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->OnRefreshJoinList(!waits);
}

void GuildMaster::GuildCancelMemberRequest(std::int32_t guildID, EGuildMemberClass memberClass)
{
    auto order = ForGuild<CGuildCancelMemberRequest>(guildID);
    order->MemberClass = memberClass;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildCancelMemberResponse(const Result<Listen::CGuildCancelMemberResponse>& result)
{
    const bool wasRefusedBefore =
        result->ResponseCode == EErrorCode::GUILD_CANCEL_MEMBER_NOT_GUILD_MEMBER && !User().GetMyGuildInfo();
    if (!wasRefusedBefore && !IsGuildSuccess(result->ResponseCode))
        return;
    const auto* order = dynamic_cast<const CGuildCancelMemberRequest*>(Master().EndedOrder());
    // A refusal doesn't name the guild.
    UserWriter().OnJoinGuildRemove(order != nullptr ? order->GuildUID : result->GuildUID);
    const bool wasApplicant = order != nullptr && order->MemberClass == EGuildMemberClass::SendJoin;
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->OnRefreshJoinList(!wasApplicant);
}

void GuildMaster::GuildSendedJoinRequest()
{
    Master().ShotOrder(std::make_shared<CGuildSendedJoinRequest>());
}

// The first answer only tells what was sent; the player has not asked to see it.
void GuildMaster::GuildSendedJoinResponse(const Result<Listen::CGuildSendedJoinResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    const bool wasKnown = User().CheckSendedJoinList();
    std::vector<std::int32_t> guilds;
    std::ranges::transform(result->SendedJoinGuildInfos, std::back_inserter(guilds), &Shared::CGuildInfo::GuildID);
    UserWriter().SetJoinGuildList(guilds);
    if (auto* lobby = Lobby<GuildLobby>(); lobby != nullptr && wasKnown)
        lobby->ResultGuildJoinList(result->SendedJoinGuildInfos);
}

void GuildMaster::GuildCancelSendJoinAllRequest()
{
    ShotByPlayer(std::make_shared<CGuildCancelSendJoinAllRequest>());
}

void GuildMaster::GuildCancelSendJoinAllResponse(const Result<Listen::CGuildCancelSendJoinAllResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().OnJoinGuildClear();
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->OnRefreshJoinList(false);
}

// Other guilds and players

void GuildMaster::GuildInfoByGuildUIDRequest(std::int32_t guildID)
{
    ShotByPlayer(ForGuild<CGuildInfoByGuildUIDRequest>(guildID));
}

void GuildMaster::GuildInfoByGuildUIDResponse(const Result<Listen::CGuildInfoByGuildUIDResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildInfo(*result);
}

void GuildMaster::GuildUserProfileRequest(std::int64_t userID)
{
    auto order = std::make_shared<CGuildUserProfileRequest>();
    order->UserID = userID;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildUserProfileResponse(const Result<Listen::CGuildUserProfileResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    if (auto* lobby = Lobby<ProfileLobby>())
        lobby->ResultGuildUserProfile(*result);
}

// What the guild's officers do

void GuildMaster::GuildChangeNameRequest(std::int32_t guildID, const std::string& name)
{
    auto order = ForGuild<CGuildChangeNameRequest>(guildID);
    order->ChangeName = name;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildChangeNameResponse(const Result<Listen::CGuildChangeNameResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().UpdateGuildName(result->ChangeName);
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildChangeName();
}

void GuildMaster::GuildChangeInfoRequest(const CGuildSettingClientData& settings)
{
    auto order = ForGuild<CGuildChangeInfoRequest>(settings.guildID);
    order->ChangeIconTableID = static_cast<std::int16_t>(settings.emblemID);
    order->ChangeBackgroundTableID = static_cast<std::int16_t>(settings.emblemBGID);
    order->ChangeJoinType = JoinTypeOf(settings);
    order->ChangeMinStage = settings.demandStage;
    order->ChangeLanguage = EnumConvert::ChangeGuildLanguage(settings.selectLanguageType);
    order->ChangeNotice = settings.guildNotice;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildChangeInfoResponse(const Result<Listen::CGuildChangeInfoResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().UpdateGuildInfo(result->ChangeEmblem, result->ChangeBackground, result->ChangeJoinType,
                                 result->ChangeMinStage, result->ChangeLanguage, result->ChangeNotice);
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildChangeInfo();
}

void GuildMaster::GuildChangeClassRequest(std::int32_t guildID, std::int64_t userID, EGuildMemberClass memberClass)
{
    auto order = ForGuild<CGuildChangeClassRequest>(guildID);
    order->TargetUserID = userID;
    order->TargetClass = memberClass;
    ShotByPlayer(std::move(order));
}

void GuildMaster::GuildChangeClassResponse(const Result<Listen::CGuildChangeClassResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().UpdateMemberClass(result->TargetUserID, result->ChangedClass);
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildChangeClass(result->TargetUserID);
}

void GuildMaster::GuildDeleteMemberRequest(std::int32_t guildID, std::int64_t userID)
{
    ShotByPlayer(ForMember<CGuildDeleteMemberRequest>(guildID, userID));
}

void GuildMaster::GuildDeleteMemberResponse(const Result<Listen::CGuildDeleteMemberResponse>& result)
{
    auto* lobby = Lobby<GuildLobby>();
    // An applicant who has withdrawn meanwhile is as good as refused.
    const bool hasWithdrawn = result->ResponseCode == EErrorCode::GUILD_DELETE_MEMBER_TARGET_NOT_GUILD_MEMBER &&
                              lobby != nullptr && lobby->ShowsApplicants();
    if (!hasWithdrawn && !IsGuildSuccess(result->ResponseCode))
        return;
    const auto member = hasWithdrawn ? std::nullopt : User().GetGuildMemberInfo(result->UserID);
    // A refusal doesn't name the applicant.
    const auto* order = dynamic_cast<const CGuildDeleteMemberRequest*>(Master().EndedOrder());
    UserWriter().OnGuildJoinMemberListRemove(order != nullptr ? order->UserID : result->UserID);
    if (lobby != nullptr)
        lobby->ResultGuildDeleteMember(member);
}

void GuildMaster::GuildReceivedJoinRequest(std::int32_t guildID)
{
    Master().ShotOrder(ForGuild<CGuildReceivedJoinRequest>(guildID));
}

void GuildMaster::GuildReceivedJoinResponse(const Result<Listen::CGuildReceivedJoinResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().SetGuildJoinMemberData(result->ReceivedJoinMemberInfos);
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildReceivedJoinResponse();
}

void GuildMaster::GuildAcceptMemberRequest(std::int32_t guildID, std::int64_t userID)
{
    ShotByPlayer(ForMember<CGuildAcceptMemberRequest>(guildID, userID));
}

void GuildMaster::GuildAcceptMemberResponse(const Result<Listen::CGuildAcceptMemberResponse>& result)
{
    if (result->ResponseCode == EErrorCode::GUILD_ACCEPT_MEMBER_NOT_ACCEPT_STATUS) { // he has withdrawn meanwhile
        if (const std::optional<Shared::CGuildInfo> guild = User().GetMyGuildInfo())
            GuildReceivedJoinRequest(guild->GuildID);
        GuildBundleRequest(false);
    }
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().OnGuildJoinMemberListRemove(result->UserID);
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildAcceptMember();
}

void GuildMaster::GuildAcceptMemberAllRequest(std::int32_t guildID)
{
    ShotByPlayer(ForGuild<CGuildAcceptMemberAllRequest>(guildID));
}

void GuildMaster::GuildAcceptMemberAllResponse(const Result<Listen::CGuildAcceptMemberAllResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildAllAccetp();
}

void GuildMaster::GuildDeleteReceiveJoinAllRequest()
{
    ShotByPlayer(std::make_shared<CGuildDeleteReceiveJoinAllRequest>());
}

void GuildMaster::GuildDeleteReceiveJoinAllResponse(const Result<Listen::CGuildDeleteReceiveJoinAllResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildAllDelete();
}

}

#include "gamedesign/tables/PlayerUpgradeLevelTable.h"
#include "net/packets/EventPackets.h"
#include "net/packets/GuildPackets.h"
#include "server/Lists.h"
#include "server/Operation.h"

#include <algorithm>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;

namespace {

EErrorCode GetUserInfo(Turn& turn, const Request::CGetUserInfoRequest& request, Answer::CGetUserInfoResponse&)
{
    if (request.UserID != turn.player.userID)
        return EErrorCode::COMMON_NOT_MATCH_USER_WITH_USER_ID;
    turn.BeginDay();
    return EErrorCode::SUCCESS;
}

EErrorCode RefreshDailyContents(Turn& turn, const Request::CRefreshDailyContentsRequest&,
                                Answer::CRefreshDailyContentsResponse&)
{
    turn.BeginDay();
    return EErrorCode::SUCCESS;
}

EErrorCode ChangePushConfig(Turn& turn, const Request::CChangePushConfigRequest& request,
                            Answer::CChangePushConfigResponse&)
{
    turn.player.push = {.IsPushOn = request.IsPushOn, .IsNightPushOn = request.IsNightPushOn};
    return EErrorCode::SUCCESS;
}

EErrorCode ProgressContentJoinQuest(Turn& turn, const Request::CProgressContentJoinQuestRequst& request,
                                    Answer::CProgressContentJoinQuestResponse&)
{
    turn.Count(EConditionType::ContentsJoin, static_cast<std::int32_t>(request.EContentsType));
    return EErrorCode::SUCCESS;
}

EErrorCode SelectCharacter(Turn& turn, const Request::CSelectCharacterRequest& request,
                           Answer::CSelectCharacterResponse& answer)
{
    auto& characters = turn.player.characters.CharacterList;
    if (FindIn(characters, &Shared::CCharacterInfo::CharacterID, request.CharacterID) == nullptr)
        return EErrorCode::CHARACTER_NOT_EXIST_CHARACTER;
    for (Shared::CCharacterInfo& character : characters)
        character.IsAttach = character.CharacterID == request.CharacterID;
    turn.player.eternal.CharacterID = request.CharacterID;
    turn.Count(EConditionType::PlayerChange, request.CharacterID);
    answer.CharacterID = request.CharacterID;
    return EErrorCode::SUCCESS;
}

EErrorCode LevelUpCharacter(Turn& turn, const Request::CLevelUpCharacterRequest& request,
                            Answer::CLevelUpCharacterResponse& answer)
{
    const auto find = [&] {
        return FindIn(turn.player.characters.CharacterList, &Shared::CCharacterInfo::CharacterID, request.CharacterID);
    };
    const Shared::CCharacterInfo* character = find();
    if (character == nullptr)
        return EErrorCode::CHARACTER_NOT_EXIST_CHARACTER;
    const auto levels = turn.rows.FindGroup<PlayerUpgradeLevelTable>(request.CharacterID);
    const auto level = std::ranges::find_if(
        levels, [character](const PlayerUpgradeLevelTable* row) { return row->level == character->Level; });
    if (level == levels.end() || *level == levels.back())
        return EErrorCode::CHARACTER_ALREADY_MAX_LEVEL;
    if (const EErrorCode code = turn.Pay((*level)->upgradeConsumeID); code != EErrorCode::SUCCESS)
        return code;
    answer.CharacterID = request.CharacterID;
    answer.Level = ++find()->Level;
    turn.Count(EConditionType::PlayerStarUpgrade, request.CharacterID);
    return EErrorCode::SUCCESS;
}

Operation UserInfoOperation()
{
    Operation operation = On<&GetUserInfo>();
    operation.tellsAll = true;
    return operation;
}

}

std::span<const Operation> AccountOperations()
{
    static const Operation operations[] = {
        UserInfoOperation(),
        Agree<Request::CHeartBeatRequest, Answer::CHeartBeatResponse>(),
        On<&ChangePushConfig>(),
        On<&ProgressContentJoinQuest>(),
        On<&RefreshDailyContents>(),
        Agree<Request::CCheckEventEndStateRequest, Answer::CCheckEventEndStateResponse>(),
        Agree<Request::CGetGuildInfoRequest, Answer::CGetGuildInfoResponse>(), // nobody is in a guild
        On<&SelectCharacter>({GS2CPacket::NotifyCharacterInfo}),
        On<&LevelUpCharacter>({GS2CPacket::NotifyMoneyInfo, GS2CPacket::NotifyCharacterInfo}),
    };
    return operations;
}

}

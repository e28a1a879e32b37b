/*
 * Carries out a player's guild requests: founding, finding and joining a guild, changing its
 * settings, handling applicants and members, and leaving. A handler gets the turn, the request and
 * an answer to fill, and returns the code that tells the client how it went. The state is in
 * turn.world.guilds, where a guild holds members and applicants in separate lists, and in the
 * player's guildLeft, which delays the next guild. Guilds does the joining, leaving and history
 * notes; the handlers decide who may do what, and in which order. GuildOperations lists them.
 */
#include "engine/text/Letters.h"
#include "engine/text/Utf16.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/GuildEmblemTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "net/packets/GuildPackets.h"
#include "server/Guilds.h"
#include "server/Lists.h"
#include "server/Operation.h"
#include "server/People.h"

#include <algorithm>
#include <cctype>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::CGuildMemberInfo;
using Shared::EGuildJoinType;
using Shared::EGuildMemberClass;

namespace {

// Names and notices are measured in UTF-16 units, not in the bytes of the string.
constexpr std::size_t ShortestName = 2;
constexpr std::size_t LongestName = 24;
constexpr std::size_t LongestNotice = 84;
constexpr std::size_t GuildsInList = 10;

Guild* OwnGuild(Turn& turn)
{
    return Guilds::GuildOf(turn.world, turn.player.userID);
}

// Null when he is in another one: his client may be behind.
Guild* OwnGuild(Turn& turn, std::int32_t guildID)
{
    Guild* guild = OwnGuild(turn);
    return guild != nullptr && guild->info.GuildID == guildID ? guild : nullptr;
}

// None for someone who is not a member, so a comparison with Leader fails without a check of its
// own.
EGuildMemberClass OwnClass(Turn& turn, Guild& guild)
{
    const CGuildMemberInfo* self = Guilds::MemberOf(guild, turn.player.userID);
    return self != nullptr ? self->Class : EGuildMemberClass::None;
}

bool MustWait(const Turn& turn)
{
    // With a rule of 24 hours, a player who left at 10:00 must wait until 10:00 the next day, and
    // at that very moment he is free again. One who has never left a guild does not wait.
    const std::int32_t hours = turn.rows.Rule(EGlobalRuleID::GUILD_REJOIN_WAIT_HOUR);
    return turn.player.guildLeft && turn.now < turn.player.guildLeft->AddHours(hours);
}

// Counts stages and not clears: one cleared three times adds 1. A stage without a row in the table
// is left out. The result is held against a guild's MinStage.
std::int32_t ClearedMainStages(const Turn& turn)
{
    return static_cast<std::int32_t>(
        std::ranges::count_if(turn.player.stages.StageList, [&turn](const Shared::CStageInfo& stage) {
            const auto* row = turn.rows.Find<DungeonTable>(stage.StageID);
            return row != nullptr && row->type == DungeonTable::DungeonType::MainStage && stage.ClearCount > 0;
        }));
}

// As players compare names: the case of Latin letters does not matter.
std::string Folded(std::string text)
{
    // Bytes from 0x80 up belong to longer UTF-8 characters and stay as they are, so "ÄBC" becomes
    // "Äbc". The letter is unsigned because tolower is undefined for the negative values that such
    // bytes have where char is signed.
    std::ranges::transform(text, text.begin(), [](unsigned char letter) {
        return letter < 0x80 ? static_cast<char>(std::tolower(letter)) : static_cast<char>(letter);
    });
    return text;
}

bool IsName(const std::string& name)
{
    // Two Korean syllables take six bytes but two units, so they are just long enough for a name.
    const std::size_t length = engine::Utf16Length(name);
    return length >= ShortestName && length <= LongestName && name.find(' ') == std::string::npos &&
           engine::KeepLettersAndNumbers(name) == name;
}

// Compares with every guild, the player's own included, which ChangeName has to allow for. Both
// sides are folded, so "Wolves" also takes "WOLVES".
bool IsNameTaken(const World& world, const std::string& name)
{
    return std::ranges::any_of(world.guilds,
                               [&name](const Guild& guild) { return Folded(guild.info.Name) == Folded(name); });
}

// The type has to match, so the ID of a background does not pass as an icon. The level follows
// from the experience and is 0 when there is no row for it; an emblem with the value 3 needs a
// level ID of at least 3.
bool IsEmblem(const Turn& turn, std::int32_t id, EEmblemType type, std::int64_t experience)
{
    const auto* row = turn.rows.Find<GuildEmblemTable>(id);
    const auto* level = Guilds::LevelRow(turn.rows, experience);
    return row != nullptr && row->emblemType == type && (level != nullptr ? level->ID : 0) >= row->value;
}

// Create passes an experience of 0 and ChangeInfo that of the guild, so the same emblem can be
// refused at the founding and allowed later. An empty notice and a MinStage of 0 are valid.
bool AreOptions(const Turn& turn, std::int64_t experience, std::int32_t icon, std::int32_t background,
                EGuildJoinType joinType, std::int16_t minStage, const std::string& notice)
{
    return IsEmblem(turn, icon, EEmblemType::Icon, experience) &&
           IsEmblem(turn, background, EEmblemType::Background, experience) &&
           (joinType == EGuildJoinType::Free || joinType == EGuildJoinType::SignUp) && minStage >= 0 &&
           engine::Utf16Length(notice) <= LongestNotice;
}

EErrorCode GetBundle(Turn& turn, const Request::CGetGuildBundleRequest&, Answer::CGetGuildBundleResponse& answer)
{
    // This and the next call come before the guild is looked up, so that the answer includes
    // whatever they change.
    People::ShowOneself(turn);
    Guilds::AnswerApplications(turn);
    answer.WithdrawTime = turn.player.guildLeft;
    // Having no guild is no error: the answer then carries just the time at which the player left
    // his last one.
    if (Guild* guild = OwnGuild(turn)) {
        answer.GuildInfo = guild->info;
        answer.GuildMemberInfo = Guilds::Show(turn, guild->members);
        answer.JoinRequestCount = static_cast<std::int16_t>(guild->applicants.size());
    }
    return EErrorCode::SUCCESS;
}

EErrorCode GetInfo(Turn& turn, const Request::CGetGuildInfoRequest&, Answer::CGetGuildInfoResponse& answer)
{
    Guilds::AnswerApplications(turn);
    if (const Guild* guild = OwnGuild(turn))
        answer.GuildInfo = guild->info;
    return EErrorCode::SUCCESS;
}

EErrorCode GetInfoByID(Turn& turn, const Request::CGetGuildInfoByGuildIDRequest& request,
                       Answer::CGetGuildInfoByGuildIDResponse& answer)
{
    // Any guild may be asked for, not just the player's own. Unlike GetBundle, this does not tell
    // how many applicants it has.
    const Guild* guild = Guilds::Find(turn.world, request.GuildID);
    if (guild == nullptr)
        return EErrorCode::GUILD_JOIN_MEMBER_NOT_EXIST_GUILD;
    answer.GuildInfo = guild->info;
    answer.GuildMemberInfo = Guilds::Show(turn, guild->members);
    return EErrorCode::SUCCESS;
}

// Others each time, and none that is full.
EErrorCode GetRecommended(Turn& turn, const Request::CGetGuildRecommendRequest&,
                          Answer::CGetGuildRecommendResponse& answer)
{
    std::vector<Shared::CGuildInfo>& list = answer.RecommendedGuildInfos;
    for (const Guild& guild : turn.world.guilds) {
        // A guild goes in at a random place, the end included: with two in the list there are
        // three places. The list is cut only after all have been mixed in, so guilds at the end of
        // the world's list can come up too.
        if (!Guilds::IsFull(turn, guild))
            list.insert(list.begin() + turn.random.Next(0, static_cast<std::int32_t>(list.size()) + 1), guild.info);
    }
    // Without min, resize would fill up a short list with empty entries.
    list.resize(std::min(list.size(), GuildsInList));
    return EErrorCode::SUCCESS;
}

EErrorCode Search(Turn& turn, const Request::CSearchGuildRequest& request, Answer::CSearchGuildResponse& answer)
{
    const std::string word = Folded(request.SearchWord);
    for (const Guild& guild : turn.world.guilds) {
        // An empty word would be found in every name, so it is made to find nothing. Otherwise the
        // folded word may stand anywhere: "wol" finds "GreyWolves". The first ten matches in the
        // world's order are given.
        if (!word.empty() && answer.SearchedGuildInfos.size() < GuildsInList &&
            Folded(guild.info.Name).find(word) != std::string::npos)
            answer.SearchedGuildInfos.push_back(guild.info);
    }
    return EErrorCode::SUCCESS;
}

EErrorCode Create(Turn& turn, const Request::CCreateGuildRequest& request, Answer::CCreateGuildResponse&)
{
    constexpr std::int32_t FirstApplicants = 3;
    if (OwnGuild(turn) != nullptr)
        return EErrorCode::GUILD_CREATE_ALREADY_EXIST_GUILD;
    if (MustWait(turn))
        return EErrorCode::GUILD_CREATE_REMAIN_WITHDRAW_TIME;
    if (!IsName(request.Name) || !AreOptions(turn, 0, request.IconTableID, request.BackgroundTableID, request.Jointype,
                                             request.MinStage, request.Notice))
        return EErrorCode::GUILD_CREATE_WRONG_GUILD_OPTION;
    if (IsNameTaken(turn.world, request.Name))
        return EErrorCode::GUILD_CREATE_ALREADY_EXIST_NAME;
    // Paying comes after the checks, so that a name or option they refuse costs nothing, and
    // before the guild is made, so that none arises unpaid.
    if (const EErrorCode code = turn.Pay(turn.rows.Rule(EGlobalRuleID::GUILD_CREATE_COST_CONSUME_ID));
        code != EErrorCode::SUCCESS)
        return code;
    // One above the highest ID in use: with guilds 2 and 5 the new one is 6, and the first guild
    // of all is 1.
    std::int32_t id = 1;
    for (const Guild& guild : turn.world.guilds)
        id = std::max(id, guild.info.GuildID + 1);
    People::ShowOneself(turn);
    Guild& guild = turn.world.guilds.emplace_back();
    guild.info = {.GuildID = id,
                  .Name = request.Name,
                  .JoinType = request.Jointype,
                  .IconTableID = request.IconTableID,
                  .BackgroundTableID = request.BackgroundTableID,
                  .MinStage = request.MinStage,
                  .Language = request.Language,
                  .Notice = request.Notice,
                  .CreateTime = turn.now,
                  .UpdateTime = turn.now};
    Guilds::Note(turn, guild, EGuildHistoryType::Create);
    Guilds::Join(turn, guild, turn.player.userID);
    // The list of members was empty before Join, so the one at its front is the founder.
    guild.members.front().Class = EGuildMemberClass::Leader;
    Guilds::Attract(turn, guild, FirstApplicants);
    return EErrorCode::SUCCESS;
}

EErrorCode ChangeName(Turn& turn, const Request::CChangeGuildNameRequest& request,
                      Answer::CChangeGuildNameResponse& answer)
{
    Guild* guild = OwnGuild(turn, request.GuildID);
    // Set before the checks, so that a refusal carries the wanted name as well.
    answer.ChangeName = request.ChangeName;
    if (guild == nullptr)
        return EErrorCode::GUILD_CHANGE_NAME_NOT_EXIST_GUILD;
    if (OwnClass(turn, *guild) != EGuildMemberClass::Leader)
        return EErrorCode::GUILD_CHANGE_NAME_CANT_CLASS;
    if (!IsName(request.ChangeName))
        return EErrorCode::GUILD_CHANGE_NAME_WRONG_NAME;
    if (guild->info.Name == request.ChangeName)
        return EErrorCode::GUILD_CHANGE_NAME_SAME_NAME;
    // Changing just the case of the own name is allowed. From "Wolves" to "WOLVES" the folded
    // names are equal, and IsNameTaken, which would find this very guild, is not asked.
    if (Folded(guild->info.Name) != Folded(request.ChangeName) && IsNameTaken(turn.world, request.ChangeName))
        return EErrorCode::GUILD_CHANGE_NAME_ALREADY_EXIST;
    // The last step that can refuse, so the name changes only once it is paid for.
    if (const EErrorCode code = turn.Pay(turn.rows.Rule(EGlobalRuleID::GUILD_NAME_CHANGE_COST_CONSUME_ID));
        code != EErrorCode::SUCCESS)
        return code;
    guild->info.Name = request.ChangeName;
    return EErrorCode::SUCCESS;
}

EErrorCode ChangeInfo(Turn& turn, const Request::CChangeGuildInfoRequest& request,
                      Answer::CChangeGuildInfoResponse& answer)
{
    Guild* guild = OwnGuild(turn, request.GuildID);
    if (guild == nullptr)
        return EErrorCode::GUILD_CHANGE_INFO_NOT_EXIST_GUILD;
    if (OwnClass(turn, *guild) != EGuildMemberClass::Leader)
        return EErrorCode::GUILD_CHANGE_INFO_CANT_CALSS;
    // The options are checked together before the first one is written, so a refusal leaves the
    // guild as it was.
    if (!AreOptions(turn, guild->info.Exp, request.ChangeIconTableID, request.ChangeBackgroundTableID,
                    request.ChangeJoinType, request.ChangeMinStage, request.ChangeNotice))
        return EErrorCode::GUILD_CHANGE_INFO_WRONG_GUILD_OPTION;
    guild->info.IconTableID = answer.ChangeIconTableID = request.ChangeIconTableID;
    guild->info.BackgroundTableID = answer.ChangeBackgroundTableID = request.ChangeBackgroundTableID;
    guild->info.JoinType = answer.ChangeJoinType = request.ChangeJoinType;
    guild->info.MinStage = answer.ChangeMinStage = request.ChangeMinStage;
    guild->info.Language = answer.ChangeLanguage = request.ChangeLanguage;
    guild->info.Notice = answer.ChangeNotice = request.ChangeNotice;
    return EErrorCode::SUCCESS;
}

EErrorCode JoinMember(Turn& turn, const Request::CJoinGuildMemberRequest& request,
                      Answer::CJoinGuildMemberResponse& answer)
{
    answer.GuildID = request.GuildID;
    const std::int64_t userID = turn.player.userID;
    Guild* guild = Guilds::Find(turn.world, request.GuildID);
    // Tested before the wanted guild is, so a player who already has a guild is told so even when
    // the other one no longer exists.
    if (OwnGuild(turn) != nullptr)
        return EErrorCode::GUILD_JOIN_MEMBER_ALREADY_EXIST_GUILD;
    if (guild == nullptr)
        return EErrorCode::GUILD_JOIN_MEMBER_NOT_EXIST_GUILD;
    // The client sends the join type that it has seen. If the guild has changed it since, the
    // player is told so, instead of joining at once where he meant to apply.
    if (guild->info.JoinType != request.JoinType)
        return EErrorCode::GUILD_JOIN_MEMBER_CHANGED_GUILD_TYPE;
    if (MustWait(turn))
        return EErrorCode::GUILD_JOIN_MEMBER_REMAIN_WITHDRAW_TIME;
    if (ClearedMainStages(turn) < guild->info.MinStage)
        return EErrorCode::GUILD_JOIN_MEMBER_NOT_ENOUGH_MIN_STAGE;
    if (Guilds::IsFull(turn, *guild))
        return EErrorCode::GUILD_JOIN_MEMBER_MAX_MEMBER;
    People::ShowOneself(turn);
    if (guild->info.JoinType == EGuildJoinType::Free) {
        Guilds::Join(turn, *guild, userID);
        return EErrorCode::SUCCESS;
    }
    // Serves twice: for this guild alone, and below to count the guilds at which the player is
    // waiting.
    const auto hasApplied = [userID](const Guild& entry) {
        return std::ranges::find(entry.applicants, userID, &CGuildMemberInfo::UserID) != entry.applicants.end();
    };
    // Applying again succeeds and adds no second entry. This comes before the limits, so that a
    // full list does not refuse someone who is already on it.
    if (hasApplied(*guild))
        return EErrorCode::SUCCESS;
    // There are two limits: this one is for the applicants waiting at the guild, the next for the
    // guilds at which one player waits. If the latter is 3 and he waits at three, a fourth
    // application is refused.
    if (std::ssize(guild->applicants) >= turn.rows.Rule(EGlobalRuleID::GUILD_JOIN_ACCEPT_MAX))
        return EErrorCode::GUILD_JOIN_MEMBER_MAX_RECEIVED_JOIN;
    if (std::ranges::count_if(turn.world.guilds, hasApplied) >= turn.rows.Rule(EGlobalRuleID::GUILD_JOIN_REQUEST_MAX))
        return EErrorCode::GUILD_JOIN_MEMBER_MAX_SEND_JOIN;
    // The class SendJoin marks the entry as an application; Cancel goes by it to tell one from a
    // membership.
    guild->applicants.push_back({.UserID = userID, .Class = EGuildMemberClass::SendJoin, .JoinTime = turn.now});
    return EErrorCode::SUCCESS;
}

EErrorCode JoinAuto(Turn& turn, const Request::CJoinGuildAutoRequest& request, Answer::CJoinGuildAutoResponse&)
{
    if (OwnGuild(turn) != nullptr)
        return EErrorCode::GUILD_JOIN_MEMBER_ALREADY_EXIST_GUILD;
    if (MustWait(turn))
        return EErrorCode::GUILD_JOIN_MEMBER_REMAIN_WITHDRAW_TIME;
    Guild* best = nullptr;
    for (Guild& guild : turn.world.guilds) {
        // A guild that takes members by application is passed over, since the player is to be in
        // at once.
        if (guild.info.JoinType != EGuildJoinType::Free || Guilds::IsFull(turn, guild) ||
            ClearedMainStages(turn) < guild.info.MinStage)
            continue;
        // The first suitable guild is held until one in the wanted language turns up, which then
        // stays. Given one in another language and two in the wanted one after it, the first of
        // those two is chosen.
        if (best == nullptr || (guild.info.Language == request.Language && best->info.Language != request.Language))
            best = &guild;
    }
    if (best == nullptr)
        return EErrorCode::GUILD_AUTO_JOIN_NOT_EXIST_GUILD;
    People::ShowOneself(turn);
    Guilds::Join(turn, *best, turn.player.userID);
    return EErrorCode::SUCCESS;
}

EErrorCode GetSentApplications(Turn& turn, const Request::CGetGuildSendedJoinRequest&,
                               Answer::CGetGuildSendedJoinResponse& answer)
{
    // An application is stored with the guild and not with the player, so all guilds have to be
    // searched.
    for (Guild& guild : turn.world.guilds) {
        if (FindIn(guild.applicants, &CGuildMemberInfo::UserID, turn.player.userID) != nullptr)
            answer.SendedJoinGuildInfos.push_back(guild.info);
    }
    return EErrorCode::SUCCESS;
}

EErrorCode WithdrawAll(Turn& turn, const Request::CCancelGuildSendJoinAllRequest&,
                       Answer::CCancelGuildSendJoinAllResponse&)
{
    // Also succeeds when there is nothing to withdraw.
    Guilds::WithdrawApplications(turn.world, turn.player.userID);
    return EErrorCode::SUCCESS;
}

// Withdraws an application, leaves the guild, or dissolves one that has no other member.
EErrorCode Cancel(Turn& turn, const Request::CCancelGuildMemberRequest& request,
                  Answer::CCancelGuildMemberResponse& answer)
{
    answer.GuildID = request.GuildID;
    const std::int64_t userID = turn.player.userID;
    Guild* guild = Guilds::Find(turn.world, request.GuildID);
    if (guild == nullptr)
        return EErrorCode::GUILD_CANCEL_MEMBER_NOT_GUILD_MEMBER;
    // Looks among the members first and then among the applicants. The pointer leads into one of
    // these lists, so it must not be used once an entry has been erased.
    const CGuildMemberInfo* self = Guilds::MemberOf(*guild, userID);
    if (self == nullptr)
        self = FindIn(guild->applicants, &CGuildMemberInfo::UserID, userID);
    if (self == nullptr)
        return EErrorCode::GUILD_CANCEL_MEMBER_NOT_GUILD_MEMBER;
    // For a client that is behind: a player who wants to withdraw his application but has become a
    // Member meanwhile sends SendJoin, and is refused instead of losing his place in the guild.
    if (self->Class != request.MemberClass)
        return EErrorCode::GUILD_CANCEL_MEMBER_DIFFERENT_CLASS;
    if (self->Class == EGuildMemberClass::SendJoin) {
        std::erase_if(guild->applicants, [userID](const auto& member) { return member.UserID == userID; });
        return EErrorCode::SUCCESS;
    }
    // With others in the guild, a leader has to name another one through ChangeClass before he can
    // go.
    if (self->Class == EGuildMemberClass::Leader && guild->members.size() > 1)
        return EErrorCode::GUILD_CANCEL_MEMBER_CAN_CANCEL_ONLY_ONE;
    // Starts the time that MustWait checks. Withdrawing an application has returned above, so it
    // causes no wait.
    turn.player.guildLeft = turn.now;
    Guilds::Leave(*guild, userID);
    Guilds::Note(turn, *guild, EGuildHistoryType::Withdrawal, turn.player.profile.UserNickname);
    // The ID comes from the request and not through the guild pointer, because erase_if may move
    // guilds while it compares. The pointer must not be used after this.
    if (guild->members.empty())
        std::erase_if(turn.world.guilds, [&](const Guild& entry) { return entry.info.GuildID == request.GuildID; });
    return EErrorCode::SUCCESS;
}

EErrorCode GetApplicants(Turn& turn, const Request::CGetGuildReceivedJoinRequest& request,
                         Answer::CGetGuildReceivedJoinResponse& answer)
{
    Guild* guild = OwnGuild(turn, request.GuildID);
    if (guild == nullptr)
        return EErrorCode::GUILD_ACCEPT_MEMBER_NOT_EXIST_GUILD;
    if (!Guilds::IsOfficer(*guild, turn.player.userID))
        return EErrorCode::GUILD_ACCEPT_MEMBER_CANT_ACCEPT_MEMBER;
    answer.ReceivedJoinMemberInfos = Guilds::Show(turn, guild->applicants);
    return EErrorCode::SUCCESS;
}

EErrorCode Accept(Turn& turn, const Request::CAcceptGuildMemberRequest& request,
                  Answer::CAcceptGuildMemberResponse& answer)
{
    answer.UserID = request.UserID;
    Guild* guild = OwnGuild(turn, request.GuildID);
    if (guild == nullptr)
        return EErrorCode::GUILD_ACCEPT_MEMBER_NOT_EXIST_GUILD;
    if (request.UserID == turn.player.userID)
        return EErrorCode::GUILD_ACCEPT_MEMBER_CANT_ACCEPT_ME;
    if (!Guilds::IsOfficer(*guild, turn.player.userID))
        return EErrorCode::GUILD_ACCEPT_MEMBER_CANT_ACCEPT_MEMBER;
    // An applicant may have withdrawn since the officer's client got its list; he is then no
    // longer here and does not become a member.
    if (FindIn(guild->applicants, &CGuildMemberInfo::UserID, request.UserID) == nullptr)
        return EErrorCode::GUILD_ACCEPT_MEMBER_NOT_ACCEPT_STATUS;
    if (Guilds::IsFull(turn, *guild))
        return EErrorCode::GUILD_ACCEPT_MEMBER_ALREADY_MAX_MEMBER;
    Guilds::Join(turn, *guild, request.UserID);
    return EErrorCode::SUCCESS;
}

// As many as there is room for, the first ones first.
EErrorCode AcceptAll(Turn& turn, const Request::CAcceptGuildMemberAllRequest& request,
                     Answer::CAcceptGuildMemberAllResponse&)
{
    Guild* guild = OwnGuild(turn, request.GuildID);
    if (guild == nullptr)
        return EErrorCode::GUILD_ACCEPT_MEMBER_ALL_NOT_EXIST_GUILD;
    if (!Guilds::IsOfficer(*guild, turn.player.userID))
        return EErrorCode::GUILD_ACCEPT_MEMBER_CANT_ACCEPT_MEMBER;
    // A full guild is an error only when somebody is waiting. With no applicants the request
    // succeeds either way.
    if (!guild->applicants.empty() && Guilds::IsFull(turn, *guild))
        return EErrorCode::GUILD_ACCEPT_MEMBER_ALREADY_MAX_MEMBER;
    // Room is checked anew for each applicant, since each Join takes a place: with two places and
    // five applicants, two get in and three go on waiting. The loop relies on Join taking the
    // applicant off the list, and so passes a copy of the ID rather than the entry's own.
    while (!guild->applicants.empty() && !Guilds::IsFull(turn, *guild))
        Guilds::Join(turn, *guild, std::int64_t{guild->applicants.front().UserID});
    return EErrorCode::SUCCESS;
}

EErrorCode RefuseAll(Turn& turn, const Request::CDeleteGuildReceiveJoinAllRequest&,
                     Answer::CDeleteGuildReceiveJoinAllResponse&)
{
    Guild* guild = OwnGuild(turn);
    if (guild == nullptr)
        return EErrorCode::GUILD_DELETE_MEMBER_NOT_GUILD_MEMBER;
    if (!Guilds::IsOfficer(*guild, turn.player.userID))
        return EErrorCode::GUILD_DELETE_MEMBER_WRONG_CLASS;
    // Refused applicants leave no note in the history, here or in Delete.
    guild->applicants.clear();
    return EErrorCode::SUCCESS;
}

// Expels a member or refuses an applicant.
EErrorCode Delete(Turn& turn, const Request::CDeleteGuildMemberRequest& request,
                  Answer::CDeleteGuildMemberResponse& answer)
{
    answer.UserID = request.UserID;
    Guild* guild = OwnGuild(turn, request.GuildID);
    if (guild == nullptr)
        return EErrorCode::GUILD_DELETE_MEMBER_NOT_GUILD_MEMBER;
    if (request.UserID == turn.player.userID)
        return EErrorCode::GUILD_DELETE_MEMBER_CANT_DELETE_ME;
    const EGuildMemberClass own = OwnClass(turn, *guild);
    const CGuildMemberInfo* member = Guilds::MemberOf(*guild, request.UserID);
    // Classes are compared by their order in the enum. A member whose class is the officer's own
    // or comes before it cannot be expelled, so one sub-leader cannot expel another. Applicants
    // are not among the members and skip this comparison.
    if (!Guilds::IsOfficer(*guild, turn.player.userID) || (member != nullptr && member->Class <= own))
        return EErrorCode::GUILD_DELETE_MEMBER_WRONG_CLASS;
    if (member == nullptr) {
        const auto isTarget = [&request](const CGuildMemberInfo& entry) { return entry.UserID == request.UserID; };
        // The number of erased entries tells the cases apart: 0 means that the target is neither a
        // member nor an applicant.
        return std::erase_if(guild->applicants, isTarget) > 0 ? EErrorCode::SUCCESS
                                                              : EErrorCode::GUILD_DELETE_MEMBER_TARGET_NOT_GUILD_MEMBER;
    }
    // Someone who cannot be found is expelled all the same; the note then has an empty name.
    const std::optional<Person> person = People::Find(turn, request.UserID);
    Guilds::Note(turn, *guild, EGuildHistoryType::Expulsion, person ? person->profile.UserNickname : std::string());
    Guilds::Leave(*guild, request.UserID);
    return EErrorCode::SUCCESS;
}

// A leader who names another one becomes a member.
EErrorCode ChangeClass(Turn& turn, const Request::CChangeGuildMemberClassRequest& request,
                       Answer::CChangeGuildMemberClassResponse& answer)
{
    using enum EGuildMemberClass;
    answer.TargetUserID = request.TargetUserID;
    answer.ChangedClass = request.TargetClass;
    Guild* guild = OwnGuild(turn, request.GuildID);
    // The guild is tested first, because OwnClass needs one. Both cases give the same code.
    if (guild == nullptr || OwnClass(turn, *guild) != Leader)
        return EErrorCode::GUILD_CHANGE_CLASS_ONLY_LEADER;
    CGuildMemberInfo* member = Guilds::MemberOf(*guild, request.TargetUserID);
    if (member == nullptr)
        return EErrorCode::GUILD_CHANGE_CLASS_TARGET_USER_NOT_MEMBER;
    if (member->Class == request.TargetClass)
        return EErrorCode::GUILD_CHANGE_CLASS_SAME_CLASS;
    // The leader cannot change his own class, so a guild does not lose its leader this way. None
    // and SendJoin are refused because they are not classes to give to a member.
    if (request.TargetUserID == turn.player.userID ||
        (request.TargetClass != Leader && request.TargetClass != SubLeader && request.TargetClass != Member))
        return EErrorCode::GUILD_CHANGE_CLASS_WRONG_CLASS;
    // The target is not in this count, since one who is already a sub-leader has been refused
    // above. With a limit of 2 and two in office, a third is refused.
    if (request.TargetClass == SubLeader && std::ranges::count(guild->members, SubLeader, &CGuildMemberInfo::Class) >=
                                                turn.rows.Rule(EGlobalRuleID::GUILD_SUBLEADER_MEMBER))
        return EErrorCode::GUILD_CHANGE_CLASS_MAX_SUBLEADER;
    // The old leader steps down in the same request, so the guild does not end up with two.
    // MemberOf finds him here, because OwnClass has just seen him as Leader.
    if (request.TargetClass == Leader)
        Guilds::MemberOf(*guild, turn.player.userID)->Class = Member;
    member->Class = request.TargetClass;
    const std::optional<Person> person = People::Find(turn, request.TargetUserID);
    // Becoming an ordinary member is not noted, and neither is a person who cannot be found. The
    // class has changed in both cases.
    if (person && request.TargetClass != Member)
        Guilds::Note(turn, *guild,
                     request.TargetClass == Leader ? EGuildHistoryType::LeaderChange
                                                   : EGuildHistoryType::SubLeaderChange,
                     person->profile.UserNickname);
    return EErrorCode::SUCCESS;
}

EErrorCode GetHistory(Turn& turn, const Request::CGetGuildHistoryRequest& request,
                      Answer::CGetGuildHistoryResponse& answer)
{
    // Goes through the player's own guild, so the history of another one is not given out.
    // GetPoints does the same.
    const Guild* guild = OwnGuild(turn, request.GuildID);
    if (guild == nullptr)
        return EErrorCode::GUILD_JOIN_MEMBER_NOT_EXIST_GUILD;
    answer.Histories = guild->history;
    return EErrorCode::SUCCESS;
}

EErrorCode GetPoints(Turn& turn, const Request::CGetGuildPointRequest& request, Answer::CGetGuildPointResponse& answer)
{
    const Guild* guild = OwnGuild(turn, request.GuildID);
    if (guild == nullptr)
        return EErrorCode::GUILD_JOIN_MEMBER_NOT_EXIST_GUILD;
    answer.Points = guild->points;
    return EErrorCode::SUCCESS;
}

EErrorCode GetUserProfile(Turn& turn, const Request::CGetGuildUserProfileRequest& request,
                          Answer::CGetGuildUserProfileResponse& answer)
{
    answer.UserID = request.UserID;
    // The person need not share a guild with the player.
    const std::optional<Person> person = People::Find(turn, request.UserID);
    if (!person)
        return EErrorCode::PROFILE_NOTFOUND_USERDATA;
    answer.Exp = person->experience;
    answer.ProfileInfo = person->profile;
    answer.ItemProfileAttached = person->decorations;
    // Someone without a guild still has a profile, and GuildInfo is then left unset.
    if (const Guild* guild = Guilds::GuildOf(turn.world, request.UserID))
        answer.GuildInfo = guild->info;
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> GuildOperations()
{
    // Goes with the handlers that call turn.Pay, and a new one that pays needs it too. The None
    // entries fill the places that are not used.
    static constexpr std::array payment{GS2CPacket::NotifyMoneyInfo, EPacketID::None, EPacketID::None};
    // The handlers are private to this file, so one that is not listed here cannot be reached. The
    // array is static, which keeps the returned span valid after the call.
    static constexpr Operation operations[] = {
        On<&GetBundle>(),
        On<&GetInfo>(),
        On<&GetInfoByID>(),
        On<&GetRecommended>(),
        On<&Search>(),
        On<&Create>(payment),
        On<&ChangeName>(payment),
        On<&ChangeInfo>(),
        On<&JoinMember>(),
        On<&JoinAuto>(),
        On<&GetSentApplications>(),
        On<&WithdrawAll>(),
        On<&Cancel>(),
        On<&GetApplicants>(),
        On<&Accept>(),
        On<&AcceptAll>(),
        On<&RefuseAll>(),
        On<&Delete>(),
        On<&ChangeClass>(),
        On<&GetHistory>(),
        On<&GetPoints>(),
        On<&GetUserProfile>(),
    };
    return operations;
}

}

/*
 * Answers a game client's HTTP requests from memory and keeps the players in a file if one is set.
 * The client asks the front end where to send messages, logs in there, and then sends packets
 * under a session cookie. A message passes through recognising the session, reading the packet,
 * carrying it out and wrapping the answer, with injected faults bending the result. One mutex
 * guards players, world, sessions and faults, so messages run one at a time; a held answer
 * releases it while waiting. A login ends older ones at its session's first use, not when
 * answered.
 */
#include "server/GameServer.h"

#include "engine/Clock.h"
#include "engine/Cryptography.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/formats/Base64.h"
#include "engine/formats/Json.h"
#include "engine/net/HttpServer.h"
#include "net/client/CExtensionMethod.h"
#include "net/client/FrontEndRecords.h"
#include "net/client/INetClient.h"
#include "net/packets/PacketIDs.h"
#include "net/packets/SystemPackets.h"
#include "server/AdminNotices.h"
#include "server/AppleMiddleware.h"
#include "server/NewPlayer.h"
#include "server/PlayerFile.h"
#include "server/Requests.h"

#include <algorithm>
#include <charconv>
#include <condition_variable>
#include <map>
#include <mutex>
#include <optional>
#include <string_view>
#include <utility>

namespace LocalServer {

using namespace Ostrafell::Wirestead::NetworkCommon;
using namespace Tarnwick::Packet;
using engine::HttpServerAnswer;
using engine::HttpServerRequest;

namespace {

constexpr std::string_view FrontEndPath = "/CheckClient";
constexpr std::string_view MessagePath = "/Message";
constexpr std::string_view NoticePath = "/AdminNotices";

constexpr std::string_view CountryCode = "US";
constexpr std::string_view SessionCookie = ".AspNetCore.Session";
// Sent when a message other than a login has neither a known session nor a UserID cookie, and for
// the fault AskWhoIsThere.
constexpr int AuthenRequiredStatus = 511;
// Sent for a message of a login that the same program has since replaced.
constexpr int TooLateStatus = 409;
constexpr std::size_t LargestBody = 1 << 20;
constexpr std::size_t LongestLinkID = 256;

using Messages = std::vector<CMessage>;

// Returns the value of the first cookie with that name, or an empty view. The view points into the
// request and must not outlive it. In "a=1; UserID=7" the first turn cuts off "a=1" with its
// semicolon, the second drops the blank and finds 7.
std::string_view CookieOf(const HttpServerRequest& request, std::string_view name)
{
    std::string_view cookies = request.Header("Cookie");
    while (!cookies.empty()) {
        std::string_view cookie = cookies.substr(0, cookies.find(';'));
        // The last piece has no semicolon after it, so size + 1 would reach past the end, which
        // remove_prefix does not allow.
        cookies.remove_prefix(std::min(cookie.size() + 1, cookies.size()));
        cookie.remove_prefix(std::min(cookie.find_first_not_of(' '), cookie.size()));
        const std::size_t equals = cookie.find('=');
        if (equals != std::string_view::npos && cookie.substr(0, equals) == name)
            return cookie.substr(equals + 1);
    }
    return {};
}

// By the name under which the client has found the server.
std::string AddressOf(const HttpServerRequest& request, std::string_view path)
{
    return "http://" + std::string(request.Header("Host")) + std::string(path);
}

CMessage Spoiled(EPacketID packetID)
{
    // A body of one byte, which begins a number that does not end.
    const auto id = static_cast<std::uint32_t>(packetID);
    // Only the two lower bytes of the ID are written: 0x1234 begins as 34 12 00 00.
    return CMessage(std::vector<std::uint8_t>{static_cast<std::uint8_t>(id), static_cast<std::uint8_t>(id >> 8), 0, 0,
                                              0, 1, 0, 0, 0, 0xFF});
}

// Even a single message is packed into a bulk response, which becomes a message itself and then
// Base64 text.
std::string BodyOf(const Messages& messages)
{
    S2CSystemPacketData::CBulkMessageResponse bulk;
    for (const CMessage& message : messages)
        bulk.BulkMessageDataList.push_back(message.ToArray());
    return engine::ToBase64(CMessage::Of(bulk).ToArray());
}

// Gives 0 when the text is empty, is no number or does not fit into 64 bits, since from_chars then
// leaves the number untouched. Leading digits count: "12x" gives 12.
std::int64_t NumberOf(const HttpServerRequest& request, const char* header)
{
    const std::string_view text = request.Header(header);
    std::int64_t number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

// Of one program and one login. It counts from its first use on, so that a login whose answer got lost, or that was
// held up on its way, ends nobody else's.
struct Session
{
    // Points into kept.players, so the sessions must go before kept is replaced.
    Player* player = nullptr;
    // Handed to the client at login, but stored in the player only by BeginUse.
    std::int64_t deviceSyncID = 0;
    int login = 0;   // its number
    int program = 0; // the number of the program's first login
    bool isUsed = false;
    // 0 while the login still holds. The session's own program number means that this program has
    // logged in again, another number that the player has signed in elsewhere.
    int endedBy = 0; // the program that has signed in since
};

// Whoever knows it acts as the player: no one may guess it.
std::int64_t NewSyncID()
{
    std::uint64_t id = 0;
    engine::FillRandomly({reinterpret_cast<std::uint8_t*>(&id), sizeof(id)});
    // The shift keeps the number from being negative and the lowest bit keeps it from being 0,
    // which Recognise takes for no ID. A drawn 0 becomes 1, a drawn 8 becomes 5.
    return static_cast<std::int64_t>(id >> 1) | 1;
}

}

struct GameServer::State
{
    const DesignRows rows;
    AppleMiddleware apple;

    std::mutex mutex; // guards all of the following
    CorvexSDK::Well512 random;
    std::optional<PlayerFile> file;
    bool hasPlayers = false;
    Kept kept;
    std::map<std::string, Session, std::less<>> sessions; // by their cookies
    int logins = 0;
    std::map<EPacketID, int> received;
    std::vector<Fault> faults;
    std::int64_t releases = 0;
    std::condition_variable_any released;

    engine::HttpServer http; // the last member: its threads use the others

    explicit State(const GameServerSettings& settings)
        : rows(settings.tables),
          random(settings.seed),
          file(settings.players.empty() ? std::nullopt : std::optional<PlayerFile>(std::in_place, settings.players)),
          http([this](const HttpServerRequest& request) { return Handle(request); },
               {.port = settings.port, .largestBody = LargestBody})
    {
        // A message may arrive before this line and take the players itself, hence the lock. If
        // another server still holds the file, TryLock fails and the players are taken by a later
        // call.
        const std::lock_guard lock(mutex);
        if (!file || file->TryLock())
            TakePlayers();
    }

    // The caller holds the mutex. hasPlayers is set last, so that the next call tries again when
    // Lock or Read throws.
    void TakePlayers()
    {
        if (hasPlayers)
            return;
        if (file) {
            file->Lock();
            kept = file->Read();
        }
        hasPlayers = true;
    }

    bool TryKeepPlayers() { return !file || file->TryKeep(kept); }

    // An empty result means that nothing is sent at all. It comes from HandleMessage, for a closed
    // connection or a server that ends during a hold.
    std::optional<HttpServerAnswer> Handle(const HttpServerRequest& request)
    {
        const bool isPost = request.method == "POST";
        if (isPost && request.path == MessagePath)
            return HandleMessage(request);
        if (isPost && request.path == FrontEndPath)
            return CheckClient(request);
        if (!isPost && request.path == NoticePath)
            return HttpServerAnswer{.body = AdminNotices(LanguageOf(request.query)), .contentType = "application/json"};
        return apple.Answer(request).value_or(HttpServerAnswer{.status = 404});
    }

    static std::string_view LanguageOf(std::string_view query)
    {
        constexpr std::string_view Name = "languageCode=";
        const std::size_t start = query.find(Name);
        return start == std::string_view::npos ? "" : query.substr(start + Name.size());
    }

    static HttpServerAnswer CheckClient(const HttpServerRequest& request)
    {
        try {
            // The values read are dropped. The call is there to throw when the body cannot be read
            // as this type.
            engine::ReadJson<CFrontEndRequestInfo>(request.body);
        } catch (const engine::Error&) {
            return {.status = 400};
        }
        CFrontEndResponseInfo answer;
        answer.ServerGroupType = EServerGroupType::Release;
        answer.CountryCode = CountryCode;
        answer.ServerConnectionURL = AddressOf(request, MessagePath);
        return {.body = engine::WriteJson(answer), .contentType = "application/json"};
    }

    std::optional<HttpServerAnswer> HandleMessage(const HttpServerRequest& request)
    {
        // Taken before the lock, so HandledTicks includes the wait for other messages and the time
        // of a Hold.
        const std::int64_t begin = engine::Clock::Ticks();
        std::unique_lock lock(mutex);
        try {
            TakePlayers();
        } catch (const engine::Error& error) {
            engine::Log::Warning(error.what());
            return HttpServerAnswer{.status = 503};
        }
        const std::string_view sentCookie = CookieOf(request, SessionCookie);
        // A copy, since Begin overwrites it with a new session's cookie. Comparing it with the
        // sent one at the end shows whether the client needs a Set-Cookie.
        std::string cookie(sentCookie);
        Session* session = Recognise(request, cookie);

        std::vector<Fault> befalling;
        const auto befalls = [&](EFault kind) {
            return std::ranges::find(befalling, kind, &Fault::kind) != befalling.end();
        };
        HttpServerAnswer answer;
        try {
            const PacketData packet = CExtensionMethod::ToPacket(request.body);
            // Counted before the faults are looked at, so a refused request counts too, while a
            // body that cannot be read does not.
            ++received[packet.meta->PacketID];
            befalling = TakeFaults(packet.meta->PacketID);
            if (befalls(EFault::AskWhoIsThere))
                answer.status = AuthenRequiredStatus;
            else
                answer = Answer(packet, request, session, cookie, befalling);
        } catch (const engine::Error& error) {
            engine::Log::Warning("The game server cannot answer a message: " + std::string(error.what()));
            answer.status = 400;
        }

        if (befalls(EFault::Hold)) {
            // The wait gives up the mutex, so other messages go on meanwhile. A number is compared
            // instead of a flag, so that one release frees the answers held at that moment and a
            // later one waits for the next. If it is 4 now, this answer leaves once it is 5.
            const std::int64_t before = releases;
            if (!released.wait(lock, request.ending, [&] { return releases != before; }))
                return std::nullopt;
        }
        // The request has been dealt with by now, so whatever it changed stays, though the client
        // hears nothing.
        if (befalls(EFault::Close))
            return std::nullopt;
        answer.headers = {{"Set-Cookie", "ServerTime=" + std::to_string(engine::Clock::UtcNow().Ticks())},
                          {"Set-Cookie", "HandledTicks=" + std::to_string(engine::Clock::Ticks() - begin)}};
        // Only a new one: a late answer must not bring back that of an earlier login.
        if (cookie != sentCookie)
            answer.headers.emplace_back("Set-Cookie", std::string(SessionCookie) + "=" + cookie);
        return answer;
    }

    // Several faults can befall one request, and each uses up one of its times. A fault with times
    // at 2 befalls two requests and is erased with the second.
    std::vector<Fault> TakeFaults(EPacketID request)
    {
        std::vector<Fault> taken;
        for (Fault& fault : faults) {
            if (fault.request == EPacketID::None || fault.request == request) {
                taken.push_back(fault);
                --fault.times;
            }
        }
        std::erase_if(faults, [](const Fault& fault) { return fault.times <= 0; });
        return taken;
    }

    // By its cookie, or by what the login gave, for which it gets a new one.
    Session* Recognise(const HttpServerRequest& request, std::string& cookie)
    {
        if (const auto known = sessions.find(cookie); known != sessions.end())
            return &known->second;
        // For a client whose cookie is unknown, as after a restart. Both its user and sync ID must
        // match. The session begins as used, because its sync ID is already the player's current
        // one.
        for (auto& [linkID, player] : kept.players) {
            if (player.deviceSyncID != 0 && CookieOf(request, "UserID") == std::to_string(player.userID) &&
                CookieOf(request, "DeviceSyncID") == std::to_string(player.deviceSyncID))
                return &Begin({.player = &player, .deviceSyncID = player.deviceSyncID, .isUsed = true}, cookie);
        }
        return nullptr;
    }

    Session& Begin(Session session, std::string& cookie)
    {
        session.login = ++logins;
        // A program without a number takes that of its login. Two programs that log in become 1
        // and 2; if the first logs in again with its cookie, that is login 3 of program 1.
        if (session.program == 0)
            session.program = session.login;
        cookie = engine::RandomHexadecimal(16);
        return sessions[cookie] = session;
    }

    // Ends the player's earlier logins, and those of the same program.
    void BeginUse(Session& session)
    {
        // Only older logins end, so a newer one that is still unused can take over later. If login
        // 2 of program 2 comes into use for the player of login 1, login 1 gets endedBy 2 and
        // keeps it.
        for (auto& [cookie, other] : sessions) {
            if (other.login < session.login && other.endedBy == 0 &&
                (other.player == session.player || other.program == session.program))
                other.endedBy = session.program;
        }
        session.isUsed = true;
        session.player->deviceSyncID = session.deviceSyncID;
        session.player->lastOrder = session.player->lastHeartBeat = {};
    }

    HttpServerAnswer Answer(const PacketData& packet, const HttpServerRequest& request, Session* session,
                            std::string& cookie, const std::vector<Fault>& befalling)
    {
        std::optional<Messages> messages;
        const auto* login = packet.As<C2GSPacketData::CLoginRequest>();
        const bool isRefused = std::ranges::find(befalling, EFault::Refuse, &Fault::kind) != befalling.end();
        // A refused request goes this way too, because CarryOut first has to find out whether the
        // session has ended.
        if (session != nullptr && login == nullptr)
            messages = CarryOut(packet, request, *session, isRefused);
        else if (isRefused)
            messages = {Refuse(*packet.meta, EErrorCode::UNKNOWN)};
        else if (login != nullptr)
            messages = {Login(*login, request, session != nullptr ? session->program : 0, cookie)};
        else if (CookieOf(request, "UserID").empty())
            return {.status = AuthenRequiredStatus};
        else // from before this server's start; a client logs in again when its result is missing
            messages = {CMessage::Of(GS2CPacketData::CReconnectUser())};
        if (!messages)
            return {.status = TooLateStatus};

        // Replacements go first, so that a Spoil also finds its packet among them. With several,
        // the last one wins.
        for (const Fault& fault : befalling) {
            if (fault.kind == EFault::Replace)
                messages = fault.replacement;
        }
        for (const Fault& fault : befalling) {
            for (CMessage& message : *messages) {
                if (fault.kind == EFault::Spoil && message.PacketID == fault.spoiled)
                    message = Spoiled(message.PacketID);
            }
        }
        return {.body = BodyOf(*messages)};
    }

    // None when it comes too late.
    std::optional<Messages> CarryOut(const PacketData& packet, const HttpServerRequest& request, Session& session,
                                     bool isRefused)
    {
        // Has to come before the next check, which would catch this case as well and blame another
        // device.
        if (session.endedBy == session.program)
            return std::nullopt;
        if (session.endedBy != 0)
            return Messages{Refuse(*packet.meta, EErrorCode::COMMON_ANOTHER_DEVICE_LOGINED)};
        if (!session.isUsed)
            BeginUse(session);
        const OrderNumbers numbers{.order = NumberOf(request, OrderNumberHeader),
                                   .send = NumberOf(request, SendNumberHeader),
                                   .onlyAsks = NumberOf(request, OnlyAsksHeader) != 0};
        return LocalServer::CarryOut(
            *session.player, kept.world, packet, numbers, rows, random, [this] { return TryKeepPlayers(); }, isRefused);
    }

    // Finds or makes the player, keeps him and only then begins a session, so no client gets one
    // for a player who could not be kept.
    CMessage Login(const C2GSPacketData::CLoginRequest& login, const HttpServerRequest& request, int program,
                   std::string& cookie)
    {
        GS2CPacketData::CLoginResponse answer;
        if (!login.LoginInfo || login.LoginInfo->LinkID.empty() || login.LoginInfo->LinkID.size() > LongestLinkID) {
            answer.ErrorCode = EErrorCode::REQUEST_PARAMETER_ERROR;
            return CMessage::Of(answer);
        }
        // NewPlayer is given the world to work with, so a copy is put back when keeping fails. A
        // new player is erased then too; no session points to him yet.
        const World world = kept.world;
        const bool isNew = !kept.players.contains(login.LoginInfo->LinkID);
        Player& player = PlayerOf(*login.LoginInfo);
        if (!TryKeepPlayers()) {
            kept.world = world;
            if (isNew)
                kept.players.erase(login.LoginInfo->LinkID);
            answer.ErrorCode = EErrorCode::UNKNOWN;
            return CMessage::Of(answer);
        }
        const Session& session = Begin({.player = &player, .deviceSyncID = NewSyncID(), .program = program}, cookie);
        answer.UserID = player.userID;
        answer.AccessToken = engine::RandomHexadecimal(16);
        answer.DeviceSyncID = session.deviceSyncID;
        answer.CountryCode = CountryCode;
        answer.AdminNoticeWebApiURL = AddressOf(request, NoticePath);
        return CMessage::Of(answer);
    }

    Player& PlayerOf(const Tarnwick::Shared::CLoginInfo& login)
    {
        if (const auto known = kept.players.find(login.LinkID); known != kept.players.end())
            return known->second;
        // One above the highest ID in use: after 1 and 4 comes 5, and the first player gets 1.
        std::int64_t userID = 1;
        for (const auto& [linkID, player] : kept.players)
            userID = std::max(userID, player.userID + 1);
        return kept.players.emplace(login.LinkID, NewPlayer(login, userID, kept.world, rows, random)).first->second;
    }
};

GameServer::GameServer(const GameServerSettings& settings) : m_state(std::make_unique<State>(settings)) {}

// Defined here, where State is complete, because unique_ptr needs that to delete it.
GameServer::~GameServer() = default;

void GameServer::TakePlayers()
{
    const std::lock_guard lock(m_state->mutex);
    m_state->TakePlayers();
}

std::string GameServer::FrontEndAddress() const
{
    return m_state->http.Address() + std::string(FrontEndPath);
}

void GameServer::Restart()
{
    const std::lock_guard lock(m_state->mutex);
    // Goes first, since the sessions point into the players that are replaced next. Faults and
    // counts stay, and without a file the players do too.
    m_state->sessions.clear();
    if (m_state->file)
        m_state->kept = m_state->file->Read();
}

void GameServer::Inject(Fault fault)
{
    const std::lock_guard lock(m_state->mutex);
    m_state->faults.push_back(std::move(fault));
}

void GameServer::EndFaults()
{
    const std::lock_guard lock(m_state->mutex);
    m_state->faults.clear();
}

void GameServer::ReleaseAnswers()
{
    const std::lock_guard lock(m_state->mutex);
    ++m_state->releases;
    m_state->released.notify_all();
}

int GameServer::ReceivedCount(Fault::EPacketID request) const
{
    const std::lock_guard lock(m_state->mutex);
    const auto found = m_state->received.find(request);
    return found != m_state->received.end() ? found->second : 0;
}

// The callback runs under the mutex, so it must not call this server again. The players are taken
// first, or PlayerOf would make a new one for an account that the file already has.
void GameServer::ChangePlayer(const std::string& linkID, engine::FunctionRef<void(Player&)> change)
{
    const std::lock_guard lock(m_state->mutex);
    m_state->TakePlayers();
    change(m_state->PlayerOf({.LinkID = linkID}));
    m_state->TryKeepPlayers();
}

void GameServer::ChangeWorld(engine::FunctionRef<void(World&)> change)
{
    const std::lock_guard lock(m_state->mutex);
    m_state->TakePlayers();
    change(m_state->kept.world);
    m_state->TryKeepPlayers();
}

// Does not take the players itself: before that has happened, nobody is found.
void GameServer::ReadPlayer(const std::string& linkID, engine::FunctionRef<void(const Player&)> read) const
{
    const std::lock_guard lock(m_state->mutex);
    if (const auto player = m_state->kept.players.find(linkID); player != m_state->kept.players.end())
        read(player->second);
}

}

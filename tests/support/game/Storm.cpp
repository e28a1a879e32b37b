/*
 * Plays rounds of presses, battles and troubles drawn from a seed, and gathers the distinct faults
 * they bring to light. Restart builds the game and puts the flaky network between it and its
 * server. PlayRound lets the storm loose for a few deeds, then mostly calms it, goes home and
 * compares the device with the server. Meanwhile the network asks FateOf what becomes of each
 * message and lets Witness watch what its delivery changes. These two share their records of
 * presses and orders with the playing thread under m_mutex, and Tell collects what went wrong.
 */
#include "support/game/Storm.h"

#include "app/Presses.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/IInGameManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Control.h"
#include "master/GameMaster.h"
#include "master/UnreportedBattle.h"
#include "master/startup/PreGameManager.h"
#include "net/client/CExtensionMethod.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/StageOrders.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/PacketIDs.h"
#include "server/Player.h"
#include "services/DeploymentSettings.h"
#include "services/store/LocalDBHandler.h"
#include "support/game/PlayerState.h"
#include "support/game/PressedOrders.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <ranges>
#include <thread>

using EUIType = Tarnwick::UIManager::EUIType;

namespace {

const std::string Account = "storm";
// Whoever logs out comes back as another player, and in another language it would storm alike.
constexpr std::string_view LeftAlone[] = {"AccountTab", "m_btnLanguage"};
// With each new day, too, for which nobody presses anything.
constexpr FlakyNetwork::EPacketID SentByItself[] = {Tarnwick::Packet::C2GSPacket::HeartBeatRequest,
                                                    Tarnwick::Packet::C2GSPacket::RewardAttendanceRequest};
constexpr std::size_t PressesTold = 12;
constexpr int DifferencesTold = 10;
// Those of a lost connection, and the steps of the review.
constexpr std::string_view ExpectedLines[] = {"Network: ", "AndroidReview ", "The game server cannot keep its players"};
// When the server has restarted since another device has signed in, it knows this one no longer.
constexpr std::string_view LostSession = "[ServerNetOrderManager] The answer to ";
// Which may have been a victory.
constexpr std::string_view GivenUpResult = "The result of the last battle is given up";

// After a long pause the game logs in anew.
constexpr double LongPause = 31 * 60;

constexpr int LongestWait = 3000; // frames

// Adds up entries of the same item: two keys with the ID 7 and the quantities 3 and 4 become "key
// 7" with 7.
template <class Items>
void Count(std::map<std::string, std::int64_t>& possessions, std::string_view kind, const Items& items)
{
    for (const auto& item : items)
        possessions[std::string(kind) + " " + std::to_string(item.ItemTableID)] += item.Quantity;
}

// The using declaration makes NetClient callable from outside the class, as SignInElsewhere needs.
struct OtherDevice : Tarnwick::CNetworkManager
{
    using CNetworkManager::NetClient;
};

// With its first use, that login ends the earlier ones.
void SignInElsewhere(const std::string& frontEnd)
{
    using namespace Tarnwick::Packet::C2GSPacketData;
    OtherDevice device;
    std::optional<Ostrafell::Wirestead::NetworkCommon::CFrontEndResponseInfo> server;
    device.Initialize(frontEnd, Ostrafell::Wirestead::NetworkCommon::EStoreType::Google, false, "8.0");
    device.TryCheckFrontEnd(server);
    device.NetClient().SendPacketAndWait(CLoginRequest{Tarnwick::Shared::CLoginInfo{.LinkID = Account}});
    device.NetClient().SendPacketAndWait(CHeartBeatRequest());
}

// A player for whom much can still be bought, won and claimed.
void Endow(LocalServer::Player& player)
{
    constexpr std::int64_t Riches = 10'000'000;
    player.money = {.Gold = Riches, .Gem = Riches, .GuildCoin = Riches, .Trophy = Riches};
    player.stamina.Stamina = 1000;
    // Raises the tickets he already has, and adds no new kinds.
    for (auto& ticket : player.tickets.ItemTicketList)
        ticket.Quantity = 1000;
}

}

// Fates have a generator of their own, since the network's threads draw them under the lock.
// m_dice stays with the playing thread and needs none.
Storm::Storm(std::int32_t seed) : m_seed(seed), m_dice(seed), m_sky(seed + 1)
{
    m_listening = engine::Log::Written().Subscribe([this](const engine::LogLine& line) {
        const auto begins = [&line](std::string_view beginning) { return line.text.starts_with(beginning); };
        // Takes back what Fight has counted. If it was a defeat, m_victories is one too low, which
        // CompareStates lets pass: it objects only when the server has counted fewer.
        if (begins(GivenUpResult))
            --m_victories;
        const bool isExpected = std::ranges::any_of(ExpectedLines, begins) || (begins(LostSession) && m_isElsewhere);
        if (line.level > engine::ELogLevel::Warning && !isExpected)
            Tell(std::string(line.text));
    });
}

std::vector<std::string> Storm::Play(int rounds)
{
    for (m_round = 1; m_round <= rounds; ++m_round) {
        try {
            // The die is rolled only if nothing else calls for a restart, and then one round in
            // thirty begins with one.
            if (!m_game || engine::Application::IsQuitting() || m_mustRestart || Roll(30))
                Restart();
            PlayRound();
        } catch (const std::exception& failure) {
            // What is thrown while the program quits is no fault. Either way the game is dropped,
            // and the next round starts another.
            if (!engine::Application::IsQuitting()) {
                const std::string picture = "failed/storm-" + std::to_string(m_seed) + "-" + std::to_string(m_round);
                if (m_game)
                    m_game->TakePicture(picture);
                // The picture's name differs from round to round, so it goes into the details:
                // Tell recognizes a repeated fault by its first argument alone.
                Tell(failure.what(), "; see the picture " + picture);
            }
            m_network.reset();
            m_game.reset();
        }
    }
    m_network.reset();
    m_game.reset();
    return m_faults;
}

// What was under way still comes, to a server that has kept its players. The next start is on the same day or later.
void Storm::Restart()
{
    m_mustRestart = m_isDecided = m_isElsewhere = false;
    // While the old server still runs, so that the next one finds the players' file in its place.
    BlockPlayersFile(false);
    // After a failure there is no game either, but the presses noted since tell that start from
    // the first.
    const bool isFirst = !m_game && m_held.empty() && m_presses == 0;
    // The first start falls on some hour from 1 to 30 December's end, counted from January 2024; a
    // later one moves the clock by up to 29 hours, or half the time and more not at all.
    const engine::DateTime now = isFirst ? engine::DateTime(2024, 1, 1).AddHours(m_dice.Next(0, 365 * 24))
                                         : engine::Clock::UtcNow().AddHours(Roll(2) ? m_dice.Next(0, 30) : 0);
    // Taken out before the network ends, and given to the next one below.
    if (m_network)
        m_held = m_network->TakeHeld();
    m_network.reset();
    m_game.reset();
    m_game.emplace(m_device, WholeGameSetup{.account = Account});
    m_game->whileSettling = [this] { SignInAgain(); }; // he may be asked on his way home
    m_game->clock.SetUtcNow(now);
    const bool isNew = isFirst || Roll(3);
    if (isNew)
        TouredGame::MakeFullAccount(m_game->server, Account);
    m_game->server.ChangePlayer(Account, [](LocalServer::Player& player) { Endow(player); });
    // A new account brings its own count, so the old one would no longer be a fair measure.
    if (isNew)
        m_victories = ReadPossessions()["victories"];

    m_network.emplace(m_game->server.FrontEndAddress(), std::move(m_held));
    // Both callbacks are in place before the game starts, so its first login is already decided
    // and witnessed.
    m_network->Decide([this](const SentMessage& message) { return FateOf(message); });
    m_network->LetWitness(
        [this](const SentMessage& message, engine::FunctionRef<void()> deliver) { Witness(message, deliver); });
    // The game must talk to the network's address. With the server's own, its messages would
    // bypass the storm.
    Tarnwick::DeploymentSettings::Current().UseFrontEnd(m_network->FrontEndAddress());
    // The start itself runs in calm, though some held messages may reach the server first.
    CalmDown();
    Note("start");
    if (isNew)
        Tarnwick::LocalDBHandler().CompletePrevUserTrace(); // who had reached another stage
    PlayedGame::SkipLessons();
    if (!m_game->Start())
        throw engine::Error("The program does not start");
    PlayedGame::Local().RegisterBilliardsGuideComplete(
        static_cast<std::int32_t>(Tarnwick::EContentsType::TryToBilliardsStart));
    GoHome(); // through a battle that was cut off
}

void Storm::PlayRound()
{
    PlayedGame::Local().RegisterAverageFPS(60); // or the next battle waits for a question about the graphics
    {
        // The block frees the lock before anything is pressed: Note and FateOf take the same
        // mutex, which one thread cannot lock twice.
        const std::lock_guard lock(m_mutex);
        m_isCalm = false;
    }
    for (int deeds = m_dice.Next(1, 4); deeds > 0; --deeds) {
        if (Roll(12)) { // a day begins while he plays, or the festival anew
            Note("later");
            // Mostly 10 to 29 hours, but one time in four up to 399, which is more than sixteen
            // days.
            m_game->clock.SetUtcNow(engine::Clock::UtcNow().AddHours(m_dice.Next(10, Roll(4) ? 400 : 30)));
        }
        if (Roll(10))
            TroubleServer();
        // Of ninety deeds, about three log in anew, 29 press anything and 58 follow a way.
        if (Roll(30))
            LogInAnew();
        else if (Roll(3))
            PressAnything();
        else
            FollowWay();
        // Each battle is decided once. The mark falls when a deed ends outside a battle, so that
        // the next one is fought again.
        if (m_game->Master().MaybeInGameFocus() == nullptr)
            m_isDecided = false;
        else if (!m_isDecided)
            Fight();
        if (Roll(2))
            AwaitAnswer();
    }
    // The storm then goes on unbroken: nothing is compared, and blocked files, faults and held
    // messages stay as they are.
    if (Roll(4))
        return; // into the next round
    CalmDown();
    // The states can be compared only when this device is signed in again. SignInAgain, which each
    // frame calls, clears the flag.
    while (m_isElsewhere && !engine::Application::IsQuitting()) {
        LogInAnew();
        Run(2);
    }
    if (GoHome())
        CompareStates();
}

std::span<const std::string_view> Storm::ChooseWay()
{
    // Static, because the returned span points into these vectors.
    static const std::vector<std::string_view> furtherWays[] = {
        {"m_btnStart"}, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20012", "btnlauncher", "btnlauncher"}};
    if (Roll(6))
        return furtherWays[m_dice.Next(0, static_cast<int>(std::size(furtherWays)))];
    // First a topic, then an order in it, so a topic with many orders comes up no more often than
    // one with few.
    const std::vector<PressedOrder>& orders =
        OrderTopics()[m_dice.Next(0, static_cast<int>(OrderTopics().size()))].orders;
    return orders[m_dice.Next(0, static_cast<int>(orders.size()))].way;
}

// As far as the buttons show, and then the last one again and again.
void Storm::FollowWay()
{
    LeaveScreens();
    const std::span<const std::string_view> way = ChooseWay();
    for (const std::string_view button : way) {
        if (!PressOnceItShows(button))
            return;
        Run(0.5);
    }
    // Up to two more presses, each followed by 0 to 2.9 seconds.
    for (int more = m_dice.Next(0, 3); more > 0; --more) {
        Press(way.back());
        Run(m_dice.Next(0, 30) * FrameTime);
    }
}

// On any screen: three buttons of those that can be touched there.
void Storm::PressAnything()
{
    const std::span<const Stop> stops = TouredGame::Stops();
    LeaveScreens();
    for (const std::string_view button : stops[m_dice.Next(0, static_cast<int>(stops.size()))].way) {
        if (!PressOnceItShows(button))
            break;
        Run(0.5);
    }
    for (int press = 0; press < 3; ++press) {
        std::vector<engine::Button*> buttons = engine::SceneManager::FindComponents<engine::Button>();
        m_dice.Shuffle(buttons);
        // A button counts as touchable if a touch at its middle would reach it and not another one
        // above it. The shuffle makes the first such button a random one.
        const auto button = std::ranges::find_if(buttons, [](const engine::Button* shown) {
            return TouredGame::ButtonAt(TestPlayer::MiddleOf(shown->Object())) == shown;
        });
        // By its name, so that Press can keep away from those in LeftAlone.
        if (button != buttons.end())
            Press((*button)->Object().Name());
        Run(m_dice.Next(5, 20) * FrameTime);
    }
}

// A victory mostly, sometimes after a revival. Or he leaves by the pause menu.
void Storm::Fight()
{
    constexpr std::int32_t AnyStage = 1;
    Tarnwick::GameMaster& master = m_game->Master();
    // Waits up to 100 frames, ten seconds of the game, and then looks once more, since the battle
    // may be gone by then.
    const auto awaitBattle = [&] {
        for (int wait = 0; wait < 100 && !(master.GameLogic().HasLevelDesign() && !master.IsBusy()); ++wait)
            Run(FrameTime);
        return master.MaybeInGameFocus() != nullptr && master.GameLogic().HasLevelDesign() && !master.IsBusy();
    };
    if (!awaitBattle())
        return;
    if (master.GameLogic().Cache().CheckCanResurrect() && Roll(3)) {
        master.Resurrect(AnyStage);
        if (!awaitBattle())
            return;
    }
    // Set before the outcome, so that PlayRound does not call this again for the same battle,
    // however it ends.
    m_isDecided = true;
    if (Roll(3)) {
        Note("(results are refused)");
        // Must be set before the battle ends: it refuses the next one to four reports of a result.
        m_game->server.Inject({.kind = LocalServer::EFault::Refuse,
                               .request = Tarnwick::Packet::C2GSPacket::FinishStageRequest,
                               .times = m_dice.Next(1, 5)});
    }
    if (Roll(5))
        return master.GameLogic().LogicDesc().inGameManager->GiveUpGame();
    // Three battles in four are won.
    master.GameLogic().OnCompleteDungeon(!Roll(4));
    // A battle may have ended before, by his refusal to get up.
    const auto report = Tarnwick::UnreportedBattle::Find(PlayedGame::Local().GetLoginCookie().UserID);
    // Counts only a victory that the device has stored for reporting. It is looked up before Run,
    // whose frames give the answer time to arrive.
    m_victories += report != nullptr && report->result ? 1 : 0;
    Run(m_dice.Next(0, 40) * FrameTime);
}

void Storm::LogInAnew()
{
    engine::Application::SetPaused(true);
    // The clock has to move between the two calls, so that the game wakes to find 31 minutes gone.
    m_game->clock.Advance(LongPause);
    engine::Application::SetPaused(false);
    Run(0.5);
    Press("m_buttonOk");
    Run(1);
}

void Storm::TroubleServer()
{
    LocalServer::GameServer& server = m_game->server;
    switch (m_dice.Next(0, 4)) {
    case 0:
        Note("(the server asks who is there)");
        return server.Inject({.kind = LocalServer::EFault::AskWhoIsThere, .times = m_dice.Next(1, 4)});
    case 1:
        Note("(the server can keep nothing)");
        // Lasts until the server restarts, the storm calms down or the game starts anew.
        return BlockPlayersFile(true);
    case 2:
        Note("(the server restarts)");
        // Or the restarted server would find a folder where its players should be.
        BlockPlayersFile(false);
        return server.Restart();
    default:
        Note("(another device signs in)");
        // Straight to the server and not through the network, so this login is neither lost nor
        // held up.
        SignInElsewhere(server.FrontEndAddress());
        m_isElsewhere = true;
    }
}

void Storm::BlockPlayersFile(bool isBlocked)
{
    const std::filesystem::path file = m_device.Folder() / "players.json";
    const std::filesystem::path aside = m_device.Folder() / "players.aside";
    // The file set aside is itself the mark of being blocked, so a repeated call changes nothing.
    if (isBlocked == std::filesystem::exists(aside))
        return;
    if (isBlocked) {
        std::filesystem::rename(file, aside);
        // A folder with something in it can neither be opened for writing nor be replaced by
        // renaming a file over it.
        std::filesystem::create_directories(file / "in the way");
    } else {
        const std::filesystem::path obstacle = m_device.Folder() / "players.obstacle";
        std::error_code isKeptAnew; // the server was faster
        std::filesystem::rename(file, obstacle);
        // A link, unlike a rename, does not overwrite: if the server has meanwhile written a newer
        // file, that one stays and the error is ignored.
        std::filesystem::create_hard_link(aside, file, isKeptAnew);
        // Removes one name only. If the link was made, the contents live on under the other.
        std::filesystem::remove(aside);
        std::filesystem::remove_all(obstacle);
    }
}

bool Storm::Press(std::string_view button)
{
    if (std::ranges::find(LeftAlone, button) != std::end(LeftAlone))
        return false;
    const std::optional<engine::Vector2> place = app::FindButton(button);
    if (!place)
        return false;
    // Noted before the tap, so that an order sent by it is filed under this press and not the one
    // before.
    Note(button);
    m_game->player.Tap(*place);
    return true;
}

// Such as open only now, or lie below something that goes by itself.
bool Storm::PressOnceItShows(std::string_view button)
{
    // Ten looks, 0.2 seconds apart. A button in LeftAlone fails them all, so a way that leads
    // through it ends there.
    constexpr int Looks = 10;
    for (int look = 0; look < Looks; ++look) {
        if (Press(button))
            return true;
        Run(0.2);
    }
    return false;
}

void Storm::Note(std::string_view press)
{
    const std::lock_guard lock(m_mutex);
    // This number also tells FateOf to which press an order belongs. Notes such as "home" raise it
    // too, so what is sent after them counts as another press.
    ++m_presses;
    m_lastPresses.emplace_back(press);
    if (m_lastPresses.size() > PressesTold)
        m_lastPresses.erase(m_lastPresses.begin());
}

// After a sign-in elsewhere, he is asked how.
void Storm::SignInAgain()
{
    // Called in every frame, so it does nothing unless he is signed out. If the button does not
    // show yet, a later frame tries again.
    if (m_game->Master().MaybyVoidGameFocus() == nullptr)
        return;
    m_isElsewhere = false;
    Press("Guest");
}

// As long as the storm lets him.
void Storm::LeaveScreens()
{
    constexpr int MostScreens = 8;
    for (int screen = 0; screen < MostScreens && !TouredGame::IsHome(); ++screen) {
        Note("out");
        m_game->PressWayOut();
        Run(0.4);
    }
}

// Answers take real time, which the game's clocks do not count.
void Storm::Run(double seconds)
{
    for (; seconds > 0 && !engine::Application::IsQuitting(); seconds -= FrameTime) {
        m_game->clock.RunFrame(FrameTime);
        SignInAgain();
        // Real time is spent only while an order is under way, which keeps the other frames fast.
        if (m_game->Master().HasOrder()) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            AnswerOverlay(true);
        }
        // About one frame in a hundred delivers a held message, picked at random, so that they
        // arrive late and out of order.
        if (const std::size_t held = m_network->HeldCount(); held > 0 && Roll(100))
            m_network->DeliverHeld(m_dice.Next(0, static_cast<int>(held)));
    }
}

// Or gives up, which the overlay offers after fifteen seconds.
void Storm::AwaitAnswer()
{
    // Twenty seconds, to reach past the fifteen after which he can give up.
    for (int second = 0; second < 20 && m_game->Master().HasOrder(); ++second)
        Run(1);
}

void Storm::AnswerOverlay(bool mayGiveUp)
{
    // The retry button shows that the overlay is there. If he may give up, he does so two times in
    // three; otherwise he tries again, and no die is rolled.
    if (engine::SceneManager::Find("m_btnRetry") != nullptr)
        Press(mayGiveUp && !Roll(3) ? "m_btnOK" : "m_btnRetry");
}

// Some fates last long enough for the player to give up.
EFate Storm::FateOf(const SentMessage& message)
{
    // HoldUp stands here twice, so it has two chances in seven.
    constexpr EFate Fates[] = {EFate::Double, EFate::LoseRequest, EFate::LoseAnswer, EFate::HoldUp,
                               EFate::HoldUp, EFate::CutAnswer,   EFate::DelayAnswer};
    const std::lock_guard lock(m_mutex);
    // Keeps the first entry: an order sent again still belongs to the press that first sent it.
    // This comes before the question of calm, since Witness needs the press of every order.
    m_orders.try_emplace({message.session, message.order}, m_presses);
    if (m_isCalm)
        return EFate::Pass;
    // During an outage each message shares the fate of the one that began it.
    if (m_outageMessages > 0) {
        --m_outageMessages;
        return m_outage;
    }
    if (m_sky.Next(0, 2) == 0)
        return EFate::Pass;
    m_outage = Fates[m_sky.Next(0, static_cast<int>(std::size(Fates)))];
    // One such fate in four begins an outage, which takes in the next 1 to 59 messages.
    m_outageMessages = m_sky.Next(0, 4) == 0 ? m_sky.Next(1, 60) : 0;
    return m_outage;
}

void Storm::CalmDown()
{
    BlockPlayersFile(false);
    m_game->server.EndFaults();
    {
        const std::lock_guard lock(m_mutex);
        m_isCalm = true;
        m_outageMessages = 0;
    }
    // A coin is tossed before each delivery, so half the time none is made and the rest stay held
    // for later frames.
    for (std::size_t held = m_network->HeldCount(); held > 0 && Roll(2); held = m_network->HeldCount())
        m_network->DeliverHeld(m_dice.Next(0, static_cast<int>(held)));
}

// For answers that the machine holds up: those that come before LongestWait have nearly a minute.
void Storm::RunCalmFrame(int framesBefore)
{
    m_game->clock.RunFrame(FrameTime);
    SignInAgain();
    // The sleep grows from 1 to 30 milliseconds: 3000 frames take at least 46.5 seconds, while a
    // quick answer costs hardly anything.
    std::this_thread::sleep_for(std::chrono::milliseconds(1 + framesBefore / 100));
    AnswerOverlay(false);
}

bool Storm::GoHome()
{
    const Tarnwick::GameMaster& master = m_game->Master();
    // Going home can set more going, so the second pass waits for that as well.
    for (int leave = 0; leave < 2; ++leave) {
        // Doubt about an order holds him up only outside a battle; within one, waiting would not
        // settle it.
        for (int frame = 0; master.IsBusy() || master.MaybyVoidGameFocus() != nullptr ||
                            (master.IsInDoubt() && master.MaybeInGameFocus() == nullptr);
             ++frame) {
            if (engine::Application::IsQuitting())
                return false;
            // Play catches this, tells it as a fault and drops the game.
            if (frame > LongestWait)
                throw engine::Error("Nothing leads on");
            RunCalmFrame(frame);
            // The popup that signs him in anew can lie above the question whether an order is to be tried again.
            const bool isStuck = frame % 100 == 99;
            // The last case comes every hundredth frame, at 99, 199 and so on, even while the game
            // is busy.
            if (!master.IsBusy() || master.MaybyVoidGameFocus() != nullptr || isStuck)
                Press("m_buttonOk");
        }
        Note("home");
        m_game->GoHome(); // out of a battle, too, whose doubts only the lobby settles
    }
    return !engine::Application::IsQuitting();
}

void Storm::CompareStates()
{
    const std::int64_t counted = ReadPossessions()["victories"];
    if (counted < m_victories)
        Tell("A won battle is not counted");
    m_victories = counted; // some stages also count when he leaves
    const auto compare = [this] {
        PlayerState server;
        m_game->server.ReadPlayer(Account,
                                  [&server](const LocalServer::Player& player) { server = StateAfterLogin(player); });
        return Differences(StateOnDevice(), server);
    };
    // A heartbeat may have been lost. The next ones tell what it should have told, when their answers have come.
    constexpr int FramesBetween = 50;
    // Compared anew every 50 frames, up to sixty times, and done as soon as nothing differs.
    std::vector<std::string> differences = compare();
    for (int frame = 1; !differences.empty() && frame <= LongestWait; ++frame) {
        RunCalmFrame(frame);
        if (frame % FramesBetween == 0)
            differences = compare();
    }
    if (differences.empty())
        return;
    std::string lines;
    for (const std::string& difference : differences | std::views::take(DifferencesTold))
        lines += "\n        " + difference;
    // The fault names just the first word of the first difference, so that other amounts of the
    // same thing do not make a new fault. The amounts follow as details.
    Tell("The device and the server differ in the " + differences[0].substr(0, differences[0].find_first_of(" :")),
         lines);
    m_mustRestart = true; // which makes them equal
}

void Storm::Witness(const SentMessage& message, engine::FunctionRef<void()> deliver)
{
    // What the delivery changes is the difference between two readings: gold that falls from 100
    // to 70 is told as "gold: -30".
    const Possessions before = ReadPossessions();
    deliver();
    Possessions change = ReadPossessions();
    // A name missing afterwards starts from zero here, so an item that is used up shows as a loss.
    for (const auto& [name, count] : before)
        change[name] -= count;
    std::string text;
    for (const auto& [name, count] : change) {
        if (count != 0)
            text += "\n        " + name + ": " + (count > 0 ? "+" : "") + std::to_string(count);
    }
    // Orders that change no possessions are not tracked, nor is anything with the number 0.
    if (text.empty() || message.order == 0)
        return;

    using namespace Ostrafell::Wirestead::NetworkCommon;
    const std::string name(CExtensionMethod::ToName(message.request));
    const OrderKey key{message.session, message.order};
    std::string fault;
    {
        const std::lock_guard lock(m_mutex);
        ++m_done[name];
        Order& order = m_orders[key];
        // Finds the first order carried out for this press with the same body, or enters this one
        // as the first.
        const auto [first, isFirst] = m_orderOfPress.try_emplace({order.press, message.post.body}, key);
        // A change already stored means that an earlier delivery of the same order had an effect.
        if (!order.change.empty())
            fault = "Twice carried out: " + name;
        else if (!isFirst && std::ranges::find(SentByItself, message.request) == std::end(SentByItself))
            fault = "Two orders for one press: " + name;
        text = m_orders[first->second].change + "\n      and" + text;
        // From now on not empty, which is how a second delivery is recognized. It also holds the
        // first order's change, so that a fault shows both.
        order.change = text;
    }
    // After the lock is released, since Tell takes it too.
    if (!fault.empty())
        Tell(fault, text);
}

Storm::Possessions Storm::ReadPossessions() const
{
    Possessions possessions;
    m_game->server.ReadPlayer(Account, [&possessions](const LocalServer::Player& player) {
        // Replaces the whole map, so the counts by item have to follow it.
        possessions = {{"gold", player.money.Gold},           {"gems", player.money.Gem},
                       {"trophies", player.money.Trophy},     {"guild coins", player.money.GuildCoin},
                       {"stamina", player.stamina.Stamina},   {"pieces", std::ssize(player.equipment.ItemEquipList)},
                       {"experience", player.experience.Exp}, {"victories", player.eternal.TotalClearCount}};
        for (const auto& currency : player.currencies.ResetCurrencyInfoList)
            possessions["currency " + std::to_string(currency.CurrencyID)] = currency.Quantity;
        Count(possessions, "material", player.materials.ItemMaterialList);
        Count(possessions, "ticket", player.tickets.ItemTicketList);
        Count(possessions, "package", player.packages.ItemPackageList);
        Count(possessions, "key", player.keys.ItemKeyInfoList);
        Count(possessions, "other", player.miscellaneous.ItemETCList);
    });
    return possessions;
}

void Storm::Tell(const std::string& fault, std::string_view details)
{
    const std::lock_guard lock(m_mutex);
    // A fault is told once in the whole storm, with the details and presses of its first time.
    if (!m_told.insert(fault).second)
        return;
    std::string text = "seed " + std::to_string(m_seed) + ", round " + std::to_string(m_round) + ": " + fault;
    text += std::string(details) + "\n    after";
    // From the oldest to the latest.
    for (const std::string& press : m_lastPresses)
        text += " [" + press + "]";
    m_faults.push_back(std::move(text));
}

// kills COUNT [SEED]: the veteran fights, buys, merges, draws and claims, while the client, its server or both are
// killed at COUNT random moments. Each next start must work, and whatever was under way must have happened once or not
// at all. It prints what differs.
#include "battle/flow/hub/GameLogicManager.h"
#include "features/equipment/EquipLobby.h"
#include "features/gacha/boxes/BoxLobby.h"
#include "features/mail/MailLobby.h"
#include "features/shop/PurchaseLobby.h"
#include "kit/core/Well512.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"
#include "server/NewPlayer.h"
#include "server/Player.h"
#include "services/DeploymentSettings.h"
#include "services/IIAPHandler.h"
#include "support/Folders.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <thread>

using namespace Tarnwick;

namespace {

// The id under which Possessions looks up the ticket stack and with which Endow fills the mails.
// Both need the same one, or a claim would add nothing that the ledger counts.
constexpr std::int32_t Ticket = 3001;
constexpr std::int32_t Box = 100000;
constexpr std::int32_t GemsForMoney = 1; // shops
constexpr std::int32_t GoldForGems = 3;

// Differs from EXIT_SUCCESS and EXIT_FAILURE, so that GoesOn can tell a client that gave up
// without a connection from one that judged a deed wrong.
constexpr int HasQuit = 3; // a client's status

// Indexes into a Ledger. The order is also that of the values in Possessions, of the names in
// Text, of the positional ledgers in Deeds and of the numbers in a journal line, so a new kind
// must be added to all of them at the same place, before Kinds.
enum EKind
{
    Gems,
    Gold,
    Tickets,
    Pieces,
    Mails, // with something to claim
    Victories,
    Kinds
};

using Ledger = std::array<std::int64_t, Kinds>;

Ledger operator-(const Ledger& after, const Ledger& before)
{
    Ledger change{};
    std::ranges::transform(after, before, change.begin(), std::minus());
    return change;
}

// Both the count in Possessions and the choice in Claim use this, so that one claimed mail lowers
// Mails by exactly one.
bool IsClaimable(const UserMailData& mail)
{
    return !mail.IsRewarded && !mail.RewardInfo.empty();
}

// Counts what the client's own cache holds. The numbers mean something only when no order is under
// way, which is why Start and Play call Rest before they are read.
Ledger Possessions()
{
    const IUserCacheReader& user = PlayedGame::User();
    const CommonCostState costs = user.GetCommonCostState();
    const auto stacks = user.GetStackItemList();
    const auto tickets = stacks->find(Ticket);
    const auto mails = user.GetMails();
    return {costs.Gem,
            costs.Gold,
            tickets != stacks->end() ? tickets->second->Count : 0,
            std::ranges::distance(*user.GetItemEquipList()),
            std::ranges::count_if(*mails, [](const auto& mail) { return IsClaimable(*mail.second); }),
            user.GetEternalState().VictoryCnt};
}

// Whether that is the deed's whole effect, once.
struct Deed
{
    const char* name;
    void (*act)(PlayedGame&);
    // Gets the difference of two ledgers, not their totals. After an interruption, Judge accepts
    // an unchanged ledger as well, so a deed need not allow for that here.
    bool (*isDone)(const Ledger& change);
};

void Fight(PlayedGame& game)
{
    game.EnterBattle({1, 1});
    game.EndBattle(true);
    game.LeaveBattle();
}

// Takes the first claimable mail and stops, as its entry in Deeds expects Mails to fall by one.
// When none is left it does nothing, which that entry accepts too.
void Claim(PlayedGame&)
{
    for (const auto& [uid, mail] : *PlayedGame::User().GetMails()) {
        if (IsClaimable(*mail))
            return OutGameManager::Instance()->Get<MailLobby>().OnRewardMail(uid);
    }
}

bool IsNothing(const Ledger& change)
{
    return change == Ledger{};
}

// The index is what the journal stores. A short ledger is filled up with zeros, so Ledger{-100,
// 5000} demands 100 gems less, 5000 gold more and no other change; paying twice gives -200 and
// fails. A fight must add one victory and may lower no kind. A merge may change nothing but the
// pieces, and those only downwards; zero is right when there is nothing to merge.
constexpr Deed Deeds[] = {
    {"fights", &Fight, [](const Ledger& change) { return change[Victories] == 1 && std::ranges::min(change) >= 0; }},
    {"buys gems", [](PlayedGame&) { OutGameManager::Instance()->Get<PurchaseLobby>().TryShopProduct(GemsForMoney); },
     [](const Ledger& change) { return change == Ledger{500}; }},
    {"buys gold", [](PlayedGame&) { OutGameManager::Instance()->Get<PurchaseLobby>().TryShopProduct(GoldForGems); },
     [](const Ledger& change) { return change == Ledger{-100, 5000}; }},
    {"merges", [](PlayedGame&) { OutGameManager::Instance()->Get<EquipLobby>().TryEquipGradeUpByMergeAuto(); },
     [](const Ledger& change) { return change == Ledger{0, 0, 0, change[Pieces]} && change[Pieces] <= 0; }},
    // Every tenth opening has a bonus. Without tickets it takes gems.
    {"draws", [](PlayedGame&) { OutGameManager::Instance()->Get<BoxLobby>().TryBoxOpenOnce(Box); },
     [](const Ledger& change) {
         // Exactly one price must be paid: one ticket less with the gems untouched passes, as does
         // a loss of gems with the tickets untouched, but losing both or neither fails.
         return (change[Pieces] == 1 || change[Pieces] == 2) && (change[Tickets] == -1) != (change[Gems] < 0);
     }},
    {"claims", &Claim,
     [](const Ledger& change) {
         // A mail from Endow gives 0 gems, 0 gold and 1 ticket, so the sum is 1. A mail that is
         // gone without its reward gives 0 and fails.
         return IsNothing(change) || (change[Mails] == -1 && change[Gems] + change[Gold] + change[Tickets] > 0);
     }},
};

// What the client had when it began its last deed and, unless that was cut short, after it.
class Journal
{
public:
    explicit Journal(const std::filesystem::path& folder) : m_file(folder / "journal") {}

    // Appends one line, such as "2 900 5000 3 12 99 4" for deed 2 and its six counts. The flush
    // hands it to the system before the deed starts; text still in the stream's buffer would die
    // with the process, and the next start could not tell which deed was under way.
    void Write(std::string_view word, const Ledger& possessions) const
    {
        std::ofstream file(m_file, std::ios::app);
        std::string line(word);
        for (const std::int64_t count : possessions)
            line += " " + std::to_string(count);
        file << line + "\n" << std::flush;
    }
    // Each is its deed's number, or -1 for a deed that has ended.
    std::vector<std::pair<int, Ledger>> Read() const
    {
        // Oldest first, so the last line tells how the former client ended. A device whose client
        // has not yet begun a deed has no file, which gives an empty list.
        std::vector<std::pair<int, Ledger>> lines;
        std::ifstream file(m_file);
        for (int deed = 0; file >> deed;) {
            Ledger possessions{};
            for (std::int64_t& count : possessions)
                file >> count;
            lines.emplace_back(deed, possessions);
        }
        return lines;
    }

private:
    std::filesystem::path m_file;
};

std::string Text(const Ledger& change)
{
    constexpr const char* names[] = {"gems", "gold", "tickets", "pieces", "mails", "victories"};
    std::string text;
    for (int kind = 0; kind < Kinds; ++kind)
        text += (kind > 0 ? ", " : "") + std::to_string(change[kind]) + " " + names[kind];
    return text;
}

// The client's process. It plays until it is killed.
class Session
{
public:
    // The journal lies in the device's folder and so outlives the process: the next Session on
    // that device reads what the killed one wrote. The game's clock is set to the present, in
    // seconds since 1970.
    Session(const TemporaryDevice& device, const std::string& frontEnd)
        : m_journal(device.Folder()), m_game(device, {.account = std::string(LocalServer::VeteranAccount)})
    {
        DeploymentSettings::Current().UseFrontEnd(frontEnd);
        const std::chrono::duration<double> now = std::chrono::system_clock::now().time_since_epoch();
        m_game.clock.SetUtcNow(engine::DateTime(1970, 1, 1).AddSeconds(now.count()));
    }

    // Endless unless only the start is wanted.
    bool Play(std::int32_t seed, bool onlyStarts)
    {
        // The former client's last deed must be judged before a new one changes the possessions,
        // and Check can do that only once Start has settled what was left open.
        Start();
        bool isRight = Check();
        CorvexSDK::Well512 dice(seed);
        while (isRight && !onlyStarts) {
            const int number = dice.Next(0, static_cast<int>(std::size(Deeds)));
            const Deed& deed = Deeds[number];
            const Ledger before = Possessions();
            // Written before the deed, so that a kill at any later moment finds its number and the
            // ledger to compare with.
            m_journal.Write(std::to_string(number), before);
            deed.act(m_game);
            // The answer must have arrived before the possessions are read again, or a deed that
            // is still under way would count as lost.
            Rest();
            const Ledger after = Possessions();
            isRight = Judge(deed, after - before, false);
            m_journal.Write("-1", after);
        }
        return isRight;
    }

private:
    // Brings the game to the lobby, by way of a battle that was cut off if one is offered. That
    // battle is won here, so an interrupted fight still ends with one victory, as its deed
    // demands.
    void Start()
    {
        PlayedGame::SkipLessons();
        if (!m_game.Start()) { // as the player is told, without a connection
            // _exit does not flush the streams, so whatever was printed must be written first.
            std::fflush(stdout);
            ::_exit(HasQuit);
        }
        // A battle that was cut off is offered anew, unless the server has its result already.
        m_game.clock.RunUntil(
            [this] { return m_game.Master().MaybeOutGameFocus() != nullptr || m_game.Shows("m_buttonOk"); });
        if (m_game.Master().MaybeOutGameFocus() == nullptr) {
            m_game.Press("m_buttonOk");
            Rest();
            // The battle can be ended only when it has the focus, its level design is there and
            // the loading screen has closed.
            m_game.clock.RunUntil([this] {
                return m_game.Master().MaybeInGameFocus() != nullptr && m_game.Master().GameLogic().HasLevelDesign() &&
                       !PlayedGame::IsOpen(UIManager::EUIType::LoadingUI);
            });
            m_game.EndBattle(true);
            m_game.LeaveBattle();
        }
        Rest();
    }

    // Says OK to whatever a lost connection asks.
    void Rest()
    {
        // The last frame may start another order after the wait has ended, so it all begins again
        // until a frame leaves the game idle.
        do { // the frame that shows what came may send the next order
            m_game.clock.RunUntil([this] {
                if (m_game.Shows("m_buttonOk"))
                    m_game.Press("m_buttonOk");
                return !m_game.Master().IsBusy() && !m_game.Master().IsInDoubt();
            });
            m_game.clock.RunFrame();
        } while (m_game.Master().IsBusy());
    }

    // Compares the possessions after this start with the journal's last line. If that holds a
    // deed's number, the deed was cut short and must have happened once or not at all. If it holds
    // -1, the deed had ended and the restart may not change anything. Without a line there is
    // nothing to compare.
    bool Check() const
    {
        const auto lines = m_journal.Read();
        if (lines.empty())
            return true;
        const auto& [deed, before] = lines.back();
        const Ledger change = Possessions() - before;
        if (deed >= 0)
            return Judge(Deeds[deed], change, true);
        if (IsNothing(change))
            return true;
        std::printf("changed by a restart: %s\n", Text(change).c_str());
        return false;
    }

    static bool Judge(const Deed& deed, const Ledger& change, bool isInterrupted)
    {
        if (deed.isDone(change) || (isInterrupted && IsNothing(change)))
            return true;
        std::printf("%s%s: %s\n", deed.name, isInterrupted ? ", interrupted" : "", Text(change).c_str());
        return false;
    }

    Journal m_journal;
    PlayedGame m_game;
};

// Not those of the server that each game brings along, which stays idle here.
std::filesystem::path PlayersOf(const TemporaryDevice& device)
{
    return device.Folder() / "kept.json";
}

// Enough to last until the next device.
void Endow(const TemporaryDevice& device)
{
    constexpr int Plenty = 1000;
    constexpr std::int64_t FirstMail = 1000;
    // Works on the players' file without a port or a client; the server that StartServer launches
    // later gets the same file. The mails are numbered 1000 to 1099.
    LocalServer::GameServer server({.tables = ContentFolder() / "generated/tables", .players = PlayersOf(device)});
    server.ChangePlayer(std::string(LocalServer::VeteranAccount), [](LocalServer::Player& player) {
        player.stamina.Stamina = Plenty * Plenty;
        player.money.Gem = Plenty * Plenty;
        for (std::int64_t mail = FirstMail; mail < FirstMail + Plenty / 10; ++mail) {
            player.mail.PostList.push_back(
                {.PostID = mail,
                 .Title = "Welcome back",
                 .RewardInfo = {{.ItemType = EItemType::Ticket, .ItemTableID = Ticket, .Quantity = 1}}});
        }
    });
}

// All are killed when this one ends.
class Processes
{
public:
    // The seed repeats the random numbers, not the run: how far a client has come when it is
    // killed depends on real time.
    explicit Processes(std::int32_t seed) : m_dice(seed) {}
    ~Processes()
    {
        Kill(m_client);
        Kill(m_server);
    }

    // Of all devices; those that were cut short began only.
    int Begun() const { return m_begun; }
    int Ended() const { return m_ended; }

    // False when a start has failed, or something came twice or got lost.
    bool Run(int kills)
    {
        // Each device takes 20 kills. With 45 kills, devices begin at kill 0, 20 and 40, and the
        // last one is judged by the EndDevice after the loop.
        constexpr int KillsOfADevice = 20;
        for (int kill = 0; kill < kills; ++kill) {
            if (kill % KillsOfADevice == 0 && !ChangeDevice())
                return false;
            // After a kill of the server alone, the client still runs and has to cope with the
            // loss itself.
            if (m_client == 0)
                StartClient(false);
            std::this_thread::sleep_for(std::chrono::milliseconds(m_dice.Next(0, 6000)));
            if (!GoesOn())
                return false;
            // 0 kills the client, 1 the server and 2 both, so each of the two conditions below
            // leaves out one number.
            const int target = m_dice.Next(0, 3); // client, server, both
            if (target != 1)
                Kill(m_client);
            if (target != 0) {
                m_hadServer = false;
                Kill(m_server);
                // For up to 0.3 seconds a surviving client finds no server at all.
                std::this_thread::sleep_for(std::chrono::milliseconds(m_dice.Next(0, 300)));
                StartServer();
            }
            std::printf("%d: %s killed\n", kill + 1, target == 0 ? "client" : target == 1 ? "server" : "both");
            // A fork copies unwritten output, and the next client would print this line a second
            // time.
            std::fflush(stdout);
        }
        return EndDevice();
    }

private:
    // A client may only end by itself when its server was killed at its start.
    bool GoesOn()
    {
        // With WNOHANG, 0 means that the client still runs. Otherwise it has been reaped, and
        // m_client must become 0 at once, since its number may soon belong to another process that
        // Kill would hit.
        int status = 0;
        if (::waitpid(m_client, &status, WNOHANG) == 0)
            return true;
        m_client = 0;
        if (m_hadServer || !WIFEXITED(status) || WEXITSTATUS(status) != HasQuit)
            return false;
        StartClient(false);
        return true;
    }

    bool ChangeDevice()
    {
        if (!EndDevice())
            return false;
        m_device.emplace();
        // Makes StartServer ask for port 0, which lets the system choose a free one.
        m_frontEnd.clear();
        // Endow runs in a process of its own, so that nothing its server sets up stays in this
        // one, from which all clients are forked. Only the file remains, and the wait ensures that
        // it is complete before the real server starts.
        if (const pid_t endowing = ::fork(); endowing != 0) {
            ::waitpid(endowing, nullptr, 0);
        } else {
            Endow(*m_device);
            ::_exit(EXIT_SUCCESS);
        }
        StartServer();
        return true;
    }

    // With a last start, which judges the last kill.
    bool EndDevice()
    {
        if (!m_device)
            return true;
        Kill(m_client);
        // This client only starts and checks, then ends by itself. A status other than 0 means
        // that it found a difference, gave up or crashed.
        StartClient(true);
        int status = 0;
        ::waitpid(m_client, &status, 0);
        m_client = 0;
        Kill(m_server);
        // A deed's number stands for its beginning and -1 for its end, so the difference of the
        // two sums is how many were cut short.
        for (const auto& [deed, possessions] : Journal(m_device->Folder()).Read()) {
            m_begun += deed >= 0 ? 1 : 0;
            m_ended += deed < 0 ? 1 : 0;
        }
        m_device.reset();
        return status == 0;
    }

    // On the former port, which its clients know.
    void StartServer()
    {
        int out[2];
        if (::pipe(out) != 0)
            throw engine::Error("No pipe");
        // Takes what follows the last colon and, below, drops a slash and the rest: "8123/"
        // becomes "8123". All strings are ready before the fork, which leaves the child only dup2,
        // execl and _exit.
        const std::string port = m_frontEnd.empty() ? "0" : m_frontEnd.substr(m_frontEnd.rfind(':') + 1);
        const std::string players = PlayersOf(*m_device);
        const std::string tables = ContentFolder() / "generated/tables";
        const std::string content = BuildFolder() / "server";
        const std::string program = BuildFolder() / "bin/serve";
        const std::string number = port.substr(0, port.find('/'));
        m_server = ::fork();
        if (m_server == 0) {
            ::dup2(out[1], STDOUT_FILENO);
            ::execl(program.c_str(), program.c_str(), "--port", number.c_str(), "--players", players.c_str(),
                    "--tables", tables.c_str(), "--content", content.c_str(), nullptr);
            ::_exit(EXIT_FAILURE);
        }
        ::close(out[1]);
        // Waits for the server's first line, which names its address, so no client starts before
        // it. If the server dies first, the read ends, because this process has closed its own
        // writing end; the line is then empty and the check below throws.
        std::string line;
        for (char letter = 0; ::read(out[0], &letter, 1) == 1 && letter != '\n';)
            line += letter;
        ::close(out[0]);
        std::istringstream words(line);
        std::string option;
        words >> option >> m_frontEnd;
        if (option != "--front-end")
            throw engine::Error("The server has not started: " + line);
    }

    void StartClient(bool onlyStarts)
    {
        // Drawn before the fork. In the child, only its copy of the dice would move on, and the
        // next client would get the same seed.
        const std::int32_t seed = m_dice.Next(1, 1000000);
        m_hadServer = true;
        m_client = ::fork();
        if (m_client != 0)
            return;
        int result = EXIT_FAILURE;
        // Nothing may leave the child by an exception or a return: either would run the destructor
        // of Processes here and kill the server that the parent still uses.
        try {
            result = Session(*m_device, m_frontEnd).Play(seed, onlyStarts) ? EXIT_SUCCESS : EXIT_FAILURE;
        } catch (const std::exception& failure) {
            std::printf("%s\n", failure.what());
        }
        std::fflush(stdout);
        ::_exit(result);
    }

    static void Kill(pid_t& process)
    {
        // 0 stands for no process. Passed on to kill, it would mean the whole process group, this
        // program included.
        if (process == 0)
            return;
        ::kill(process, SIGKILL);
        ::waitpid(process, nullptr, 0);
        // SIGKILL cannot be caught, so the process gets no chance to save or tidy up. The wait
        // before this line removes it from the system and ensures that it is gone when its
        // successor starts.
        process = 0;
    }

    CorvexSDK::Well512 m_dice;
    std::optional<TemporaryDevice> m_device;
    std::string m_frontEnd;
    pid_t m_server = 0;
    pid_t m_client = 0;
    bool m_hadServer = true; // since the client began
    int m_begun = 0;
    int m_ended = 0;
};

}

int main(int count, char** arguments)
{
    if (count != 2 && count != 3) {
        std::fputs("Usage: kills COUNT [SEED]\n", stderr);
        return 2;
    }
    try {
        Processes processes(count == 3 ? std::stoi(arguments[2]) : 1);
        const bool isRight = processes.Run(std::stoi(arguments[1]));
        std::printf("%s %d deeds, %d of them cut short\n", isRight ? "Nothing was lost or came twice:" : "Failed after",
                    processes.Begun(), processes.Begun() - processes.Ended());
        return isRight ? 0 : 1;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "kills: %s\n", failure.what());
        return 1;
    }
}

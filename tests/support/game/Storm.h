#pragma once

#include "engine/Event.h"
#include "kit/core/Well512.h"
#include "support/game/FlakyNetwork.h"
#include "support/game/TouredGame.h"

#include <cstdint>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// A player who pays, draws, claims and fights in every feature, while messages get lost, late, doubled, out of order
// and cut, the server refuses, cannot keep anything or restarts, and another device signs in. He tries again or gives
// up, logs in anew, and restarts. Whatever befalls an order, the server may carry it out at most once, one press may
// send no more than one of a kind, and once the network is calm the device must show what the server has. All is drawn
// from the seed, but the moments at which answers arrive are the machine's.
class Storm
{
public:
    explicit Storm(std::int32_t seed);

    // The distinct faults: each names seed, round, presses and what differs.
    std::vector<std::string> Play(int rounds);
    // How often the server has carried out each request that pays or gives something.
    const std::map<std::string, int>& Done() const { return m_done; }

private:
    static constexpr double FrameTime = 0.1;
    using Possessions = std::map<std::string, std::int64_t>;
    using OrderKey = std::pair<std::string, std::int64_t>; // session and number

    struct Order
    {
        int press = 0; // the one before its first send
        std::string change;
    };

    void Restart();
    void PlayRound();
    void LeaveScreens();
    std::span<const std::string_view> ChooseWay();
    void FollowWay();
    void PressAnything();
    void Fight();
    void LogInAnew();
    void TroubleServer();
    // True: its players' file cannot be written.
    void BlockPlayersFile(bool isBlocked);
    // Into the middle of the button, if it can be touched.
    bool Press(std::string_view button);
    bool PressOnceItShows(std::string_view button);
    void Note(std::string_view press);
    void SignInAgain();
    void Run(double seconds);
    void AwaitAnswer();
    // Presses what the overlay of a lost connection offers.
    void AnswerOverlay(bool mayGiveUp);

    EFate FateOf(const SentMessage& message);
    // With what was held up now and then still under way.
    void CalmDown();
    // With time for answers to come, which he awaits.
    void RunCalmFrame(int framesBefore);
    // Until nothing is under way, and the home screen takes touches.
    bool GoHome();
    void CompareStates();

    void Witness(const SentMessage& message, engine::FunctionRef<void()> deliver);
    Possessions ReadPossessions() const;
    void Tell(const std::string& fault, std::string_view details = {});
    bool Roll(int sides) { return m_dice.Next(0, sides) == 0; }

    std::int32_t m_seed;
    CorvexSDK::Well512 m_dice;
    TemporaryDevice m_device;
    std::optional<TouredGame> m_game;
    std::optional<FlakyNetwork> m_network; // ends before the server
    std::vector<SentMessage> m_held;
    engine::Subscription m_listening;
    int m_round = 0;
    bool m_mustRestart = false;
    bool m_isDecided = false;     // the running battle
    std::int64_t m_victories = 0; // that the server must have counted
    bool m_isElsewhere = false;   // another device has signed in, and the game may not know

    std::mutex m_mutex; // guards the following, which the network's threads use
    CorvexSDK::Well512 m_sky;
    bool m_isCalm = true;
    EFate m_outage = EFate::Pass;
    int m_outageMessages = 0;
    int m_presses = 0;
    std::vector<std::string> m_lastPresses;
    std::map<OrderKey, Order> m_orders;
    std::map<std::pair<int, std::string>, OrderKey> m_orderOfPress; // by its body: the one that was carried out
    std::map<std::string, int> m_done;
    std::set<std::string> m_told;
    std::vector<std::string> m_faults;
};

#pragma once

#include "engine/Event.h"
#include "kit/core/Well512.h"
#include "screens/core/UIManager.h"
#include "support/game/WholeGame.h"

#include <cstdint>
#include <deque>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

// Rough hands on the whole program: it presses whatever can be hit, drags, sends keys, hides the window, jumps the
// clock, starts the program anew, and has the server refuse, delay and lose answers. All is drawn from the seed, but
// the moments at which answers arrive are the machine's. It knows no screen, so new ones are covered as they come.
class Monkey
{
public:
    explicit Monkey(std::int32_t seed);

    // The distinct faults: error lines that nothing excuses, findings of CheckScreen, and a state that nothing leads
    // out of, which ends the play.
    std::vector<std::string> Play(int presses);
    // How often each control was pressed, as "screen: object".
    const std::map<std::string, int>& Pressed() const { return m_pressed; }
    const std::set<Tarnwick::UIManager::EUIType>& Seen() const { return m_seen; }

private:
    struct Target
    {
        std::string name;
        engine::Vector2 place;
        bool takesText = false;
    };

    void Launch();
    void ChangePurse();
    void Act();
    void PressControl();
    void PressTwoControls();
    void Visit();
    void PressAnywhere();
    void Drag();
    void PressKey();
    void Wait();
    void DecideBattle();
    void HideWindow();
    void JumpClock();
    void SpoilAnswer();
    void ChangeServices();

    std::optional<Target> ChooseTarget();
    engine::Vector2 AnyPlace();
    template <class T, std::size_t Count>
    const T& Any(const T (&choices)[Count])
    {
        return choices[m_dice.Next(0, static_cast<int>(Count))];
    }
    void Run(double seconds, double frameSeconds = 0.05);
    bool IsInBattle() const;
    bool IsFree() const;
    // Whether the review, whose every step is an error line, or a fault that was done to the server explains the line.
    bool IsExcused(std::string_view line) const;
    void Tell(const std::string& fault);
    void Note(std::string deed);

    std::int32_t m_seed;
    CorvexSDK::Well512 m_dice;
    TemporaryDevice m_device;
    std::optional<WholeGame> m_game;
    engine::Subscription m_listening;

    int m_presses = 0;
    int m_deedsInBonds = 0; // since the player could last do as they liked
    int m_deedsInBattle = 0;
    int m_heldDeeds = 0;             // until held answers are let go
    bool m_hasSpoiledAnswer = false; // in this run of the program
    std::map<std::string, int> m_pressed;
    std::set<Tarnwick::UIManager::EUIType> m_seen;
    std::deque<std::string> m_lastDeeds;
    std::set<std::string> m_told;
    std::vector<std::string> m_faults;
};

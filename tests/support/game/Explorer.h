#pragma once

#include "support/game/TouredGame.h"

#include <map>
#include <set>
#include <string>
#include <vector>

// Presses every button of the lobby that can be found, once, from wherever the last one has led. It knows no screen, so
// it serves players for whom the ways of a tour do not exist.
class Explorer
{
public:
    explicit Explorer(TouredGame& game) : m_game(game) {}

    void PressAll();
    // Those whose buttons could be touched.
    const std::set<Tarnwick::UIManager::EUIType>& Screens() const { return m_screens; }

private:
    using Way = std::vector<std::string>; // names of buttons, from home

    std::map<std::string, engine::Button*> ButtonsHere() const;
    // Notes what is new there, and finds the shortest way.
    void LookAround(const std::map<std::string, engine::Button*>& buttons);
    void Press(engine::Button& button);
    void OpenAgain(engine::Ref<engine::Button> button);
    void Follow(const Way& way);
    void Rest();

    TouredGame& m_game;
    Way m_here;
    std::map<std::set<std::string>, Way> m_places; // by the buttons there
    std::set<std::string> m_found;
    std::map<std::string, Way> m_left; // not pressed yet: where each was seen
    std::set<Tarnwick::UIManager::EUIType> m_screens;
};

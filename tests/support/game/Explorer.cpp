/*
 * Walks through the lobby by pressing each button name it finds, until none is left. PressAll
 * loops: ButtonsHere names what can be touched, LookAround notes new names in m_left with the way
 * to them, and Press taps one. When nothing new is at hand, Follow goes home and repeats the way
 * to a button left elsewhere. m_here is the way walked so far, and the other methods rely on it
 * being up to date.
 */
#include "support/game/Explorer.h"

#include "engine/scene/SceneManager.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"

#include <algorithm>

using namespace Tarnwick;
using EUIType = UIManager::EUIType;

namespace {

EUIType ScreenOf(const engine::Button& button)
{
    const auto* screen = button.GetComponentInParent<UI::UIBase>();
    return screen != nullptr ? screen->UIType() : EUIType::NON;
}

}

void Explorer::PressAll()
{
    m_game.GoHome();
    // This ends because a name enters m_left once at most, when m_found first takes it, and leaves
    // it when pressed or not found again.
    for (;;) {
        const auto buttons = ButtonsHere();
        LookAround(buttons);
        const auto next =
            std::ranges::find_if(buttons, [this](const auto& shown) { return m_left.contains(shown.first); });
        if (next != buttons.end()) {
            m_left.erase(next->first);
            // The name must join the way before the press, since OpenAgain calls ButtonsHere,
            // which reads from m_here who has asked a question.
            m_here.push_back(next->first);
            Press(*next->second);
        } else if (!m_left.empty()) {
            // A copy, as the erase below would otherwise destroy the name it is given. If the
            // button is there, the next round presses it.
            const auto [name, way] = *m_left.begin();
            Follow(way);
            if (!ButtonsHere().contains(name))
                m_left.erase(name); // it was there only once
        } else {
            return;
        }
        // The press has led into a stage, so an empty way brings the player home.
        if (m_game.Master().MaybeInGameFocus() != nullptr)
            Follow({});
    }
}

// By the screen, the object and its parent, as rows of a list are alike. Questions are told apart by who asks them.
std::map<std::string, engine::Button*> Explorer::ButtonsHere() const
{
    const auto asked = std::ranges::find_if(m_here.rbegin(), m_here.rend(), [](const std::string& name) {
        return !name.starts_with(engine::EnumerationText(EUIType::SelectPopupUI));
    });
    const std::string asker = asked != m_here.rend() ? *asked : std::string();
    std::map<std::string, engine::Button*> buttons;
    for (engine::Button* button : engine::SceneManager::FindComponents<engine::Button>()) {
        // A button counts only if a touch on its middle would reach it, which leaves out those
        // that something covers.
        if (TouredGame::ButtonAt(TestPlayer::MiddleOf(button->Object())) != button)
            continue;
        const EUIType screen = ScreenOf(*button);
        std::string name = engine::EnumerationText(screen);
        if (screen == EUIType::SelectPopupUI)
            name += " after " + asker;
        name += ": " + button->Object().Parent()->Name() + "/" + button->Object().Name();
        // Of several buttons with one name the first stays, so one row stands for the whole list.
        buttons.try_emplace(std::move(name), button);
    }
    return buttons;
}

void Explorer::LookAround(const std::map<std::string, engine::Button*>& buttons)
{
    std::set<std::string> names;
    for (const auto& [name, button] : buttons)
        names.insert(name);
    // A place is known by the set of its button names. If it was first reached by five presses and
    // now by two, the two are kept; if it is the other way round, m_here takes the shorter way,
    // and new buttons are noted with that.
    Way& shortest = m_places.try_emplace(std::move(names), m_here).first->second;
    if (shortest.size() > m_here.size())
        shortest = m_here;
    m_here = shortest;
    for (const auto& [name, button] : buttons) {
        if (m_found.insert(name).second)
            m_left[name] = m_here;
        m_screens.insert(ScreenOf(*button));
    }
}

void Explorer::Press(engine::Button& button)
{
    // The tap may end the button's life, so a Ref is handed on, which OpenAgain tests before it
    // raises the click again.
    const engine::Ref<engine::Button> pressed = &button;
    m_game.player.Tap(button);
    Rest();
    OpenAgain(pressed);
}

// What the button has opened for the first time: by a second press, and with the model that it has.
void Explorer::OpenAgain(engine::Ref<engine::Button> button)
{
    OutGameManager* lobby = OutGameManager::Instance();
    std::shared_ptr<UI::IUIModelBase> model;
    for (const auto& [name, shown] : ButtonsHere()) {
        const EUIType screen = ScreenOf(*shown);
        if (lobby == nullptr || m_screens.contains(screen) || !lobby->TryGetManagedModel(screen, model))
            continue;
        // Noted before the screen is opened anew, so that each screen gets this once. The return
        // below leaves after one screen, as the list of buttons is out of date by then.
        m_screens.insert(screen); // another may cover it
        if (button)
            button->Clicked().Raise();
        m_game.Pass(0.1);
        if (lobby->TryGetManagedModel(screen, model))
            lobby->OpenUI(screen, std::move(model));
        return Rest();
    }
}

// As far as the buttons are there.
void Explorer::Follow(const Way& way)
{
    m_game.GoHome();
    m_here.clear();
    // m_here grows with each step, because ButtonsHere needs the way up to this point to name the
    // buttons of a question.
    for (const std::string& name : way) {
        const auto buttons = ButtonsHere();
        if (const auto button = buttons.find(name); button != buttons.end()) {
            m_game.player.Tap(*button->second);
            Rest();
        }
        m_here.push_back(name);
    }
}

// Who has logged out comes back.
void Explorer::Rest()
{
    static constexpr std::string_view SignIn = "Guest";
    // A few frames first, so that the tap can take effect before anyone asks whether the game is
    // busy. The sign-in text ends the wait as well.
    m_game.clock.RunFrames(3, 0.1);
    m_game.clock.RunUntil([this] { return !m_game.Master().IsBusy() || TouredGame::Shows(SignIn); });
    if (TouredGame::Shows(SignIn))
        m_game.Press(SignIn);
    m_game.Settle();
    m_game.AwaitTouches();
}

#include "app/Presses.h"

#include "app/Walk.h"
#include "engine/Clock.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/render/Input.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "master/startup/PreGameManager.h"
#include "screens/core/controls/OxButton.h"

#include <algorithm>
#include <utility>

namespace app {

namespace {

constexpr std::int32_t Finger = 1;

// Of two on one popup the first: the offer of an update has "later" and OK.
constexpr std::string_view FriendlyAnswers[] = {"m_buttonOk", "m_btnSelectAll", "m_btnNo",
                                                "m_btnOK",    "Guest",          "m_btnConnect"};

// Looks at what the frame has drawn: before their first layout, the buttons of a new screen are somewhere else.
engine::Task<> NextDrawnFrame()
{
    co_await engine::NextFrame();
    co_await engine::EndOfFrame();
}

engine::Task<> Tap(engine::Vector2 place)
{
    for (const engine::EPointerAction action : {engine::EPointerAction::Down, engine::EPointerAction::Up}) {
        engine::Input::Queue(engine::PointerEvent{action, Finger, place});
        co_await engine::NextFrame();
    }
}

template <class Names>
std::optional<engine::Vector2> FindFirst(const Names& names)
{
    for (const std::string_view name : names) {
        if (const std::optional<engine::Vector2> place = FindButton(name))
            return place;
    }
    return std::nullopt;
}

bool Shows(std::string_view name)
{
    bool shows = false;
    engine::SceneManager::Visit(engine::ESearch::Active, [&](engine::SceneObject& button) {
        shows = button.Name() == name && button.GetComponent<engine::Control>() != nullptr;
        return !shows;
    });
    return shows;
}

// Ends the wait for a button that something covers while nothing else happens, and tells of one that doesn't show.
class Patience
{
public:
    explicit Patience(const std::string& name) : m_name(name) {}

    void Renew() { m_end = engine::Time::Real() + Longest; }
    void Check()
    {
        const bool shows = Shows(m_name);
        if (shows != std::exchange(m_shows, shows))
            return Renew();
        if (engine::Time::Real() < m_end)
            return;
        if (shows)
            throw engine::Error("The button " + m_name + " shows, but it takes no touches");
        engine::Log::WarningOnce("Still waiting for the button " + m_name);
        Renew();
    }

private:
    static constexpr double Longest = 60; // seconds

    const std::string& m_name;
    bool m_shows = false;
    double m_end = engine::Time::Real() + Longest;
};

std::optional<engine::Vector2> FindFriendlyAnswer(const std::vector<std::string>& others)
{
    return FindFirst(others) ? std::nullopt : FindFirst(FriendlyAnswers);
}

}

std::optional<engine::Vector2> FindButton(std::string_view name)
{
    std::optional<engine::Vector2> place;
    engine::SceneManager::Visit(engine::ESearch::Active, [&](engine::SceneObject& button) {
        if (button.Name() != name || button.GetComponent<engine::Control>() == nullptr)
            return true;
        const auto* own = button.GetComponent<CorvexSDK::Legacy::UI::OxButton>();
        if (own != nullptr && own->IsResting())
            return true;
        const engine::Rect area = engine::LayoutRect::Of(button)->WorldBounds();
        constexpr float Edge = 0.02f; // where a button as large as the screen has nothing before it
        for (const engine::Vector2 spot :
             {area.Center(), engine::Vector2{area.x + area.width * Edge, area.y + area.height * Edge}}) {
            const engine::SceneObject* touched = engine::Canvas::FindAt(spot);
            if (!place && touched != nullptr && touched->IsBelow(button))
                place = spot;
        }
        return !place;
    });
    return place;
}

engine::Task<> Press(std::vector<std::string> names, std::vector<std::string> answers, bool walks)
{
    for (const std::string& name : names) {
        std::optional<engine::Vector2> place;
        Patience patience(name);
        for (co_await NextDrawnFrame(); !(place = FindButton(name)); co_await NextDrawnFrame()) {
            patience.Check();
            if (const std::optional<engine::Vector2> answer = FindFirst(answers)) {
                co_await Tap(*answer);
                patience.Renew();
            } else if (const std::optional<engine::Vector2> way = walks ? WayForHero() : std::nullopt) {
                co_await Walk(*way);
            }
        }
        co_await Tap(*place);
    }
}

engine::Task<> Confirm(const Tarnwick::PreGameManager& startUp, std::vector<std::string> others)
{
    while (!startUp.IsLaunched()) {
        co_await NextDrawnFrame();
        const bool isOwn = startUp.Master() == nullptr || !startUp.Failure().empty();
        if (const std::optional<engine::Vector2> place = isOwn ? FindFriendlyAnswer(others) : std::nullopt)
            co_await Tap(*place);
    }
}

}

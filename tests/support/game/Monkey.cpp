/*
 * Plays the whole program at random and collects what goes wrong. Play loops over one deed, a few
 * frames and a look at whether the player is still free to act; Act draws the deed by weight, and
 * Run advances the clock and gives awaited answers real time to arrive. Deeds leave their names
 * through Note, and Tell attaches the latest of them to a new fault, whether it comes from the
 * log, from ScreenFaults or from being stuck. Launch must have filled m_game before any other
 * deed, which Play sees to.
 */
#include "support/game/Monkey.h"

#include "app/Presses.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Application.h"
#include "engine/Log.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/Control.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LayoutRect.h"
#include "master/GameMaster.h"
#include "master/startup/PreGameManager.h"
#include "screens/core/UIBase.h"
#include "server/NewPlayer.h"
#include "services/DeploymentSettings.h"
#include "services/local/LocalProviders.h"
#include "support/game/TouredGame.h"

#include <algorithm>
#include <chrono>
#include <thread>

using engine::Vector2;
using EUIType = Tarnwick::UIManager::EUIType;

namespace {

// Without a make function the account is used as it is; with one, the first Launch prepares it on
// the server.
struct PlayerKind
{
    std::string_view account;
    void (*make)(LocalServer::GameServer&, const std::string& account) = nullptr;
};

// By the seed.
constexpr PlayerKind PlayerKinds[] = {{LocalServer::VeteranAccount},
                                      {""}, // new
                                      {"full", TouredGame::MakeFullAccount},
                                      {"empty", TouredGame::MakeEmptyAccount}};
constexpr double FrameSeconds = 0.05;
constexpr double SlowFrameSeconds = 0.1;
constexpr int CalmAfter = 40; // deeds in bonds, from which on the server is left in peace
// Deeds in a row without IsFree before the state counts as a dead end. It lies far above
// CalmAfter, so the game has some 360 deeds without new server faults or restarts in which to
// recover.
constexpr int StuckAfter = 400;
constexpr int LongestBattle = 3000; // deeds
constexpr std::size_t DeedsKept = 12;
constexpr std::string_view SpoiledAnswerLines[] = {"Network: http"};
// Input that tends to upset text fields: Hangul, a lone blank, markup with an emoji, a tab with
// quotes, backslash and percent sign, and a text far too long for its field.
const std::string Texts[] = {"Ann", "여우비", "x", " ", "<b>Ω😀", "a\tb'\"\\%s", std::string(200, 'W')};
constexpr Vector2 Windows[] = {{720, 1280}, {720, 1560}, {720, 960}, {1280, 720}};

// Also the key under which presses are counted, so objects of the same name on the same screen
// share one count. An object outside any screen gets an empty screen part.
std::string NameOf(engine::SceneObject& object)
{
    const auto* screen = object.GetComponentInParent<Tarnwick::UI::UIBase>();
    return (screen != nullptr ? engine::EnumerationText(screen->UIType()) : "") + ": " + object.Name();
}

// What lies over the battle's actors moves with them, and may overlap. Only the topmost screen must take touches.
std::set<std::string> ScreenFaults()
{
    std::set<std::string> faults;
    std::int32_t topOrder = 0;
    for (const engine::Canvas* canvas : engine::SceneManager::FindComponents<engine::Canvas>())
        topOrder = std::max(topOrder, canvas->SortingOrder());
    for (const auto* screen : engine::SceneManager::FindComponents<Tarnwick::UI::UIBase>()) {
        if (screen->UIType() == EUIType::EntityUI)
            continue;
        const auto* canvas = screen->GetComponent<engine::Canvas>();
        // Both must hold: it is the canvas that Topmost gives, and no canvas in the scene sorts
        // above it. Lower screens are still checked, but are forgiven for taking no touches.
        const bool isTopmost = canvas == engine::Canvas::Topmost() && canvas->SortingOrder() == topOrder;
        for (const std::string& fault : engine::CheckScreen(screen->Object())) {
            if (isTopmost || fault.find("takes no touches") == std::string::npos)
                faults.insert(fault);
        }
    }
    return faults;
}

}

// The subscription holds this object's address, so a Monkey must stay where it was made while it
// listens.
Monkey::Monkey(std::int32_t seed) : m_seed(seed), m_dice(seed)
{
    m_listening = engine::Log::Written().Subscribe([this](const engine::LogLine& line) {
        if (line.level > engine::ELogLevel::Warning && !IsExcused(line.text))
            Tell(std::string(line.text));
    });
}

bool Monkey::IsExcused(std::string_view line) const
{
    const auto isOf = [line](std::string_view beginning) { return line.starts_with(beginning); };
    return isOf("AndroidReview ") || (m_hasSpoiledAnswer && std::ranges::any_of(SpoiledAnswerLines, isOf));
}

// The limit is compared with m_presses, which is never reset, so it is a total over the object's
// life: a second call with the same number launches nothing. Deeds such as a drag or a wait do not
// count towards it.
std::vector<std::string> Monkey::Play(int presses)
{
    while (m_presses < presses) {
        if (!m_game || engine::Application::IsQuitting())
            Launch();
        Act();
        // The upper bound of Next is exclusive, as its use for array indices shows. This gives 0
        // to 2 times 0.05 times 0 to 3, so at most about 0.3 seconds; with a zero no frame runs,
        // and the next deed meets the screen just as the last one left it.
        Run(m_dice.Next(0, 3) * FrameSeconds * m_dice.Next(0, 4));
        // Run starts this countdown when it finds the game waiting. With a 1 drawn during this
        // very round the held answers go out here at once, with an 11 ten deeds later.
        if (m_heldDeeds > 0 && --m_heldDeeds == 0)
            m_game->server.ReleaseAnswers();

        // Any free moment clears the first count, while the second grows through a whole battle,
        // free or not. A battle that accepts input but never ends is thus caught by LongestBattle
        // alone.
        m_deedsInBonds = IsFree() ? 0 : m_deedsInBonds + 1;
        m_deedsInBattle = IsInBattle() ? m_deedsInBattle + 1 : 0;
        if (m_deedsInBonds > StuckAfter || m_deedsInBattle > LongestBattle) {
            m_game->TakePicture("failed/monkey-" + std::to_string(m_seed));
            Tell("Nothing leads on; see the picture failed/monkey-" + std::to_string(m_seed));
            break;
        }
    }
    // The game ends before the faults are returned, so error lines from its shutdown are still
    // among them.
    m_game.reset();
    return m_faults;
}

// The last run ends as if it had been killed.
void Monkey::Launch()
{
    Note("start");
    // Has to be read before emplace, which fills m_game and so would make each launch look like a
    // later one.
    const bool isFirst = !m_game;
    // The first run begins at some hour of the 365 days from the start of 2024. Later ones go on 0
    // to 29 hours after the present time, so days can pass between two runs.
    const engine::DateTime now = isFirst ? engine::DateTime(2024, 1, 1).AddHours(m_dice.Next(0, 365 * 24))
                                         : engine::Clock::UtcNow().AddHours(m_dice.Next(0, 30));
    // The seed fixes player and language for all launches. Seed 6 gives remainder 2, "full", and
    // with 6 % 3 == 0 Korean; seed 7 gives "empty" and the other language. Twelve seeds in a row
    // meet every pairing.
    const PlayerKind& player = PlayerKinds[m_seed % std::size(PlayerKinds)];
    m_game.emplace(m_device, WholeGameSetup{.account = std::string(player.account),
                                            .language = m_seed % 3 == 0 ? engine::ESystemLanguage::Korean
                                                                        : engine::ESystemLanguage::Other});
    m_game->clock.SetUtcNow(now);
    if (isFirst && player.make != nullptr)
        player.make(m_game->server, std::string(player.account));
    ChangePurse();
    Tarnwick::DeploymentSettings::Current().StandIns.Notifier.clear();
    Tarnwick::InstallLocalProviders(Tarnwick::EAttendance::Player);
    engine::Screen::SetWindow(Any(Windows));
    m_game->Begin();
    m_deedsInBonds = m_deedsInBattle = 0;
    // Cleared last, so that lines from the end of the old run, which emplace brings about, are
    // still excused by a fault done to it.
    m_hasSpoiledAnswer = false;
}

// Poor, rich or as before.
void Monkey::ChangePurse()
{
    constexpr std::int64_t Riches = 999'999;
    const std::string& account = Tarnwick::DeploymentSettings::Current().Account;
    // 0 keeps the money, 1 takes all of it, 2 makes rich. A new player has no account yet whose
    // purse could be changed.
    const int fortune = m_dice.Next(0, 3);
    if (fortune == 0 || account.empty())
        return;
    const std::int64_t money = fortune == 1 ? 0 : Riches;
    m_game->server.ChangePlayer(account,
                                [money](LocalServer::Player& player) { player.money.Gold = player.money.Gem = money; });
}

// The weights add up to 1000, the range of the roll, and a changed weight must be balanced by
// another: with a smaller sum some rolls would do nothing, with a larger one the last deeds would
// become rarer or impossible. A roll of 640 leaves 17 after the first entry, falls below zero at
// the second and so becomes a Visit.
void Monkey::Act()
{
    struct Deed
    {
        int weight;
        void (Monkey::*act)();
    };
    static constexpr Deed deeds[] = {
        {623, &Monkey::PressControl}, {40, &Monkey::Visit},        {30, &Monkey::PressTwoControls},
        {40, &Monkey::PressAnywhere}, {80, &Monkey::Drag},         {50, &Monkey::PressKey},
        {70, &Monkey::Wait},          {20, &Monkey::DecideBattle}, {10, &Monkey::HideWindow},
        {8, &Monkey::JumpClock},      {20, &Monkey::SpoilAnswer},  {8, &Monkey::ChangeServices},
        {1, &Monkey::Launch}};
    int roll = m_dice.Next(0, 1000);
    for (const Deed& deed : deeds) {
        if ((roll -= deed.weight) >= 0)
            continue;
        // A new start would lead out of anything.
        if (deed.act != &Monkey::Launch || m_deedsInBonds < CalmAfter)
            (this->*deed.act)();
        // A launch that was held back is not drawn again; the round passes without a deed.
        return;
    }
}

// Of a few that can be touched, and a place beside them, what was pressed least: many a popup has only slots, and goes
// when one presses beside it.
std::optional<Monkey::Target> Monkey::ChooseTarget()
{
    constexpr std::size_t Choices = 4;
    std::vector<engine::Control*> controls;
    engine::SceneManager::Visit(engine::ESearch::Active, [&](engine::SceneObject& object) {
        object.AppendComponents(controls);
        // Every look for a target also records the screens that are up, which is what Seen
        // reports.
        if (const auto* screen = object.GetComponent<Tarnwick::UI::UIBase>())
            m_seen.insert(screen->UIType());
        return true;
    });
    std::vector<Target> targets;
    // Draws controls without repeats by swapping the drawn one to the end and removing it. One is
    // kept only if a touch at its middle would reach it, so covered controls drop out, and the
    // search goes on until four are found or none are left.
    while (targets.size() < Choices && !controls.empty()) {
        std::swap(controls[m_dice.Next(0, static_cast<int>(controls.size()))], controls.back());
        const engine::Control* control = controls.back();
        controls.pop_back();
        const Vector2 middle = TestPlayer::MiddleOf(control->Object());
        engine::SceneObject* touched = engine::Canvas::FindAt(middle);
        if (touched != nullptr && touched->GetComponentInParent<engine::Control>() == control)
            targets.push_back(
                {NameOf(control->Object()), middle, dynamic_cast<const engine::InputField*>(control) != nullptr});
    }
    // With nothing to touch, the place beside is not tried either; PressControl then lets time
    // pass instead.
    if (targets.empty())
        return std::nullopt;
    const Vector2 place = AnyPlace();
    if (engine::SceneObject* touched = engine::Canvas::FindAt(place))
        targets.push_back({NameOf(*touched), place});

    // Now and then another of the last one's name, as for pieces of a list that belong together.
    const auto alike = std::ranges::find(targets, m_lastDeeds.empty() ? "" : m_lastDeeds.back(), &Target::name);
    // If a candidate has the name of the last deed, it is repeated in half of the cases. Otherwise
    // the lowest count wins, and the first among equals: with counts 3, 0 and 5 the second is
    // taken. Looking up a count enters a zero for a new name, so Pressed can list names that were
    // considered but not pressed.
    const Target chosen =
        alike != targets.end() && m_dice.Next(0, 2) == 0
            ? *alike
            : *std::ranges::min_element(targets, {}, [this](const Target& target) { return m_pressed[target.name]; });
    // Counted here and not at the tap, so whoever calls this must press what it gets.
    ++m_pressed[chosen.name];
    ++m_presses;
    Note(chosen.name);
    return chosen;
}

void Monkey::PressControl()
{
    const std::optional<Target> target = ChooseTarget();
    if (!target)
        return Run(0.5);
    m_game->player.Tap(target->place);
    if (target->takesText)
        m_game->player.Type(Any(Texts));
}

// Both fingers lift in the same frame.
void Monkey::PressTwoControls()
{
    // No frame runs between the two choices, so where the first finds a target the second finds
    // one too, which is why only the first is checked. Both may be the same control.
    const std::optional<Target> targets[] = {ChooseTarget(), ChooseTarget()};
    if (!targets[0])
        return;
    for (const auto action : {engine::EPointerAction::Down, engine::EPointerAction::Up}) {
        // Both events are queued before the frame runs, so the two fingers also come down
        // together, as numbers 1 and 2.
        for (std::int32_t finger = 0; const auto& target : targets)
            engine::Input::Queue(engine::PointerEvent{action, ++finger, target->place});
        Run(FrameSeconds);
    }
}

Vector2 Monkey::AnyPlace()
{
    const float x = m_dice.Next(0.0f, engine::Screen::Size().x);
    return {x, m_dice.Next(0.0f, engine::Screen::Size().y)};
}

// Along the tour's way to one of its screens, as far as the buttons show.
void Monkey::Visit()
{
    if (!IsFree() || IsInBattle())
        return;
    const std::span<const Stop> stops = TouredGame::Stops();
    const Stop& stop = stops[m_dice.Next(0, static_cast<int>(stops.size()))];
    Note("visit " + engine::EnumerationText(stop.screen));
    std::vector<std::string_view> way{"m_slot3"}; // the home screen's tab
    way.insert(way.end(), stop.way.begin(), stop.way.end());
    for (const std::string_view button : way) {
        const std::optional<Vector2> place = app::FindButton(button);
        // What was tapped on the way so far stays open, and the next deeds go on from there.
        if (!place)
            return;
        m_game->player.Tap(*place);
        ++m_presses;
        Run(0.5);
    }
}

void Monkey::PressAnywhere()
{
    Note("anywhere");
    ++m_presses;
    m_game->player.Tap(AnyPlace());
}

void Monkey::Drag()
{
    Note("drag");
    constexpr int Moves = 6;
    const Vector2 from = AnyPlace();
    const Vector2 to = AnyPlace();
    m_game->player.Press(from);
    // The sixth step has the factor 6 / 6, so the finger reaches the end point before it lifts.
    for (int move = 1; move <= Moves; ++move)
        m_game->player.MoveTo(from + (to - from) * (static_cast<float>(move) / Moves));
    m_game->player.Release();
}

void Monkey::PressKey()
{
    using enum engine::EKey;
    constexpr engine::EKey Keys[] = {Escape, Escape, Return, R, L, W, Digit1, Digit2};
    const engine::EKey key = Any(Keys);
    Note(engine::EnumerationText(key));
    ++m_presses;
    m_game->player.Press(key);
}

// What moves is at fault only where it has come to rest, which it never does in a program that quits meanwhile.
void Monkey::Wait()
{
    Note("wait");
    Run(1.3, SlowFrameSeconds);
    // Only faults found in both looks are told: if the first finds A and B and the second B and C,
    // just B is reported. C may come from something that has only begun to move.
    const std::set<std::string> faults = ScreenFaults();
    if (faults.empty())
        return;
    Run(3.1, SlowFrameSeconds);
    if (engine::Application::IsQuitting())
        return;
    for (const std::string& fault : ScreenFaults()) {
        if (faults.contains(fault))
            Tell(fault);
    }
}

// Battles take minutes: this brings about the ends that playing on would.
void Monkey::DecideBattle()
{
    if (!IsInBattle() || m_game->Master().GameLogic().IsPause())
        return;
    const GameLogicManager& logic = m_game->Master().GameLogic();
    PlayerActor* player = logic.FindPlayer();
    // The ends are forced only while the level is in its Battle state, so none is brought about
    // twice.
    if (player == nullptr || player->IsDead() || logic.LevelDesign().State() != LevelDesign::EState::Battle)
        return;
    if (m_dice.Next(0, 3) == 0) {
        Note("death");
        player->Status().SetHP(0);
        player->OnDead(nullptr, true, false);
    } else {
        Note("victory");
        logic.LevelDesign().PlayTime += m_dice.Next(0.0f, 60.0f);
        logic.LevelDesign().ClearStage();
    }
}

void Monkey::HideWindow()
{
    Note("hide");
    // Focus goes before the pause and returns after it. The clock moves on in between without a
    // frame, so the game meets the whole gap at once when it resumes.
    engine::Application::SetFocused(false);
    engine::Application::SetPaused(true);
    m_game->clock.Advance(m_dice.Next(1, 4000));
    engine::Application::SetPaused(false);
    engine::Application::SetFocused(true);
}

void Monkey::JumpClock()
{
    // From three hours back to 39 hours ahead: time may also run backwards for the game.
    const std::int32_t hours = m_dice.Next(-3, 40);
    Note("clock " + std::to_string(hours));
    m_game->clock.SetUtcNow(engine::Clock::UtcNow().AddSeconds(hours * 3600.0));
}

void Monkey::SpoilAnswer()
{
    using enum LocalServer::EFault;
    // After many deeds in bonds, further faults could themselves keep the player waiting and pass
    // for a dead end.
    if (m_deedsInBonds >= CalmAfter)
        return;
    constexpr std::pair<LocalServer::EFault, const char*> Kinds[] = {
        {Refuse, "refuse"}, {Hold, "delay"}, {Close, "lose"}, {AskWhoIsThere, "forget"}};
    const auto [kind, name] = Any(Kinds);
    Note(name);
    m_hasSpoiledAnswer = true;
    // The extra draw is made only for Close, where one case in eight repeats the fault 17 times
    // instead of once.
    m_game->server.Inject({.kind = kind, .times = kind == Close && m_dice.Next(0, 8) == 0 ? 17 : 1});
}

// Adverts and payments are answered by hand or at once, fail, or take long enough for the program to end meanwhile.
void Monkey::ChangeServices()
{
    using enum Tarnwick::ETestAnswer;
    constexpr Tarnwick::ETestAnswer Answers[] = {Ask, Accept, Refuse, Leave};
    constexpr double AdLoads[] = {0, 1, 30, -1};
    constexpr double Deliveries[] = {0, 0, 5, 20};
    Note("services");
    Tarnwick::StandInSettings& standIns = Tarnwick::DeploymentSettings::Current().StandIns;
    standIns.Ad = Any(Answers);
    standIns.Purchase = Any(Answers);
    standIns.AdLoadSeconds = Any(AdLoads);
    standIns.AdLoadFails = m_dice.Next(0, 4) == 0;
    standIns.PurchaseSeconds = Any(Deliveries);
}

// Answers take real time, which the game's clocks do not count.
void Monkey::Run(double seconds, double frameSeconds)
{
    // Run(0.5) comes to about ten frames of 0.05 seconds, Run(0) to none. Quitting ends the loop
    // early, so callers cannot count on the full time.
    for (; seconds > 0 && !engine::Application::IsQuitting(); seconds -= frameSeconds) {
        m_game->clock.RunFrame(frameSeconds);
        const Tarnwick::GameMaster* master = m_game->StartUp().Master();
        if (master == nullptr || master->HasOrder() || master->MaybyVoidGameFocus() != nullptr) {
            // What a slow machine holds up has nearly a minute until it counts as stuck.
            std::this_thread::sleep_for(std::chrono::milliseconds(2 + m_deedsInBonds / 4));
            // Begins the countdown of 1 to 11 deeds after which Play releases held answers. One
            // already running is left alone, or the release could be put off again and again.
            if (m_heldDeeds == 0)
                m_heldDeeds = m_dice.Next(1, 12);
        }
    }
}

bool Monkey::IsInBattle() const
{
    const Tarnwick::GameMaster* master = m_game->StartUp().Master();
    return master != nullptr && master->MaybeInGameFocus() != nullptr && master->GameLogic().HasLevelDesign();
}

// A battle runs, or the lobby's tabs can be reached.
bool Monkey::IsFree() const
{
    const Tarnwick::GameMaster* master = m_game->StartUp().Master();
    if (master == nullptr || master->IsBusy())
        return false;
    if (IsInBattle())
        return !master->GameLogic().IsPause() && !master->GameLogic().isOpendPopup;
    const Vector2 size = engine::Screen::Size();
    // Probes a point low in the middle, (360, 32) for a size of 720 by 1280. While a popup or
    // another screen covers the tabs, the touch reaches that instead, and the player counts as
    // bound.
    engine::SceneObject* touched = engine::Canvas::FindAt({size.x / 2, size.y / 40});
    const auto* screen = touched != nullptr ? touched->GetComponentInParent<Tarnwick::UI::UIBase>() : nullptr;
    return screen != nullptr && screen->UIType() == EUIType::LobbyBaseBottomUI;
}

void Monkey::Tell(const std::string& fault)
{
    // Compared without the trail of deeds, which differs from time to time; a repeated fault is
    // kept once, with the trail of its first occurrence.
    if (!m_told.insert(fault).second)
        return;
    std::string line = fault + "\n    after";
    for (const std::string& deed : m_lastDeeds)
        line += " [" + deed + "]";
    m_faults.push_back(std::move(line));
}

void Monkey::Note(std::string deed)
{
    m_lastDeeds.push_back(std::move(deed));
    if (m_lastDeeds.size() > DeedsKept)
        m_lastDeeds.pop_front();
}

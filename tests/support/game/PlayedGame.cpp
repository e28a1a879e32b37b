/*
 * Takes the running program to the lobby, into a battle and back by calling the game master
 * directly, and waits after each step until the game is at rest. That wait is Settle, on which
 * nearly all the other steps are built. DismissRewards clears popups in a loop of looks and taps,
 * and ChangesByNewLogin compares the player's state as text before and after a second login.
 */
#include "support/game/PlayedGame.h"

#include "battle/flow/hub/GameLogicManager.h"
#include "engine/scene/SceneManager.h"
#include "master/GameMaster.h"
#include "services/store/LocalDBHandler.h"
#include "support/game/MemberLines.h"
#include "user/records/UserStages.h"
#include "user/state/UserCache.h"
#include "user/state/UserHandler.h"

#include <algorithm>
#include <cmath>
#include <iterator>

using namespace Tarnwick;

namespace {

// What the player's state holds, but for guild and league, which are asked for with their screens and told by no login.
// An offer that nobody has bought is the same as none: some are entered when they are looked at.
std::vector<std::string> StateLines()
{
    constexpr std::string_view Others[] = {"m_bossChallenge", "m_guild", "m_joinGuild", "m_receivedJoin",
                                           "m_userGuild"};
    std::vector<std::string> lines = MemberLines::Of(dynamic_cast<const UserCache&>(PlayedGame::User()));
    // Names are matched by their beginning, so "m_guild" also drops members whose names merely
    // start with it. The lines that remain keep their order, which ChangesByNewLogin depends on.
    std::erase_if(lines, [&Others](const std::string& line) {
        return line.ends_with("TotalBuyCount 0)") ||
               std::ranges::any_of(Others, [&line](std::string_view name) { return line.starts_with(name); });
    });
    return lines;
}

}

void PlayedGame::StartInLobby()
{
    // Has to be noted on the device before Start, or the start could lead into a lesson instead of
    // the lobby.
    SkipLessons();
    if (!Start() || Master().MaybeOutGameFocus() == nullptr)
        throw engine::Error("The start has not led to the lobby");
    Settle();
    if (IsOpen(UIManager::EUIType::DailyAttendanceUI))
        player.Press(engine::EKey::Escape);
}

void PlayedGame::SkipLessons()
{
    constexpr std::int32_t Mira = 16002;
    LocalDBHandler device;
    device.RegisterCompletedTutorial();
    device.RegisterWatchIntroduce(Mira);
}

void PlayedGame::EnterBattle(std::pair<std::int32_t, std::int32_t> level, DungeonTable::DungeonType type)
{
    Master().EnterStage(type, level, false, std::nullopt);
    Settle();
    if (Master().MaybeInGameFocus() == nullptr)
        throw engine::Error("The stage has not been entered");
    // The stage can have the focus while the loading screen still covers it, so its closing is
    // awaited separately.
    clock.RunUntil([] { return !IsOpen(UIManager::EUIType::LoadingUI); });
}

void PlayedGame::EndBattle(bool isVictory)
{
    Master().GameLogic().OnCompleteDungeon(isVictory);
    Settle();
}

void PlayedGame::LeaveBattle()
{
    Master().Exit2OutGameStage();
    Settle();
}

void PlayedGame::Settle()
{
    do { // the frame that shows what came may send the next order, such as a heartbeat
        // The callback runs before each test of IsBusy, so what it answers can end the wait at
        // once. It must hold a function, as calling an empty one throws; the default does nothing.
        clock.RunUntil([this] {
            whileSettling();
            return !Master().IsBusy();
        });
        clock.RunFrame();
    } while (Master().IsBusy());
}

void PlayedGame::Pass(double seconds)
{
    constexpr double FrameSeconds = 0.1;
    // Rounded, not cut off: 0.3 / 0.1 comes out just below 3 in floating point and would otherwise
    // give two frames. Below 0.05 seconds no frame is run here, but Settle still runs at least
    // one.
    clock.RunFrames(static_cast<int>(std::lround(seconds / FrameSeconds)), FrameSeconds);
    Settle();
}

void PlayedGame::Go(std::initializer_list<std::string_view> buttons)
{
    for (const std::string_view button : buttons) {
        Press(button);
        Settle();
        Pass(0.5);
    }
}

std::vector<UIManager::EUIType> PlayedGame::DismissRewards()
{
    using enum UIManager::EUIType;
    constexpr UIManager::EUIType Popups[] = {AccountLevelUpUI,       ContentsUnlockUI,       ItemResultGridUI,
                                             ReviewNoticeUI,         PeriodHotDealPackageUI, SubscriptionResultUI,
                                             CharacterRewardPopupUI, MultipleOpenResultUI,   ItemExperienceGuideUI,
                                             DailyAttendanceUI,      ProductUnlockUI,        GuildLevelUpUI,
                                             NoticePopupUI};
    constexpr engine::Vector2 Beside{8, 8};
    std::vector<UIManager::EUIType> seen;
    Settle();
    for (int look = 0; look < 200; ++look) {
        // If several are open, the first in the list is taken, so the order of Popups decides
        // which kind is recorded.
        const auto* open = std::ranges::find_if(Popups, IsOpen);
        if (open == std::end(Popups))
            return seen;
        // A popup still open at the next look is not entered again, but one that returns after
        // another is: A, A, B, A gives A, B, A.
        if (seen.empty() || seen.back() != *open)
            seen.push_back(*open);
        // What a box has given may come late, and then lies above them. So does a hero whom a package presents.
        constexpr UIManager::EUIType Above[] = {GachaResultSoloUI, GachaResultMultipleUI, CharacterIntroduceUI};
        // A result lying above is closed by its own button first. The item guide gets no tap; it
        // is only given time.
        if (std::ranges::any_of(Above, IsOpen) && Shows("m_btnClose"))
            Press("m_btnClose");
        else if (*open != ItemExperienceGuideUI)
            player.Tap(Beside);
        Pass(0.5);
    }
    // Each look that found a popup has made sure of an entry, so seen is not empty here.
    throw engine::Error(engine::EnumerationText(seen.back()) + " does not close");
}

std::vector<std::string> PlayedGame::ChangesByNewLogin()
{
    const std::vector<std::string> before = StateLines();
    Master().ActivateVoidGame(Local().GetLastAuth());
    // The lobby must be seen to go first, or the next wait would be met at once by the old one and
    // the state compared with itself.
    clock.RunUntil([this] { return Master().MaybeOutGameFocus() == nullptr; });
    clock.RunUntil([this] { return Master().MaybeOutGameFocus() != nullptr; });
    Settle();
    const std::vector<std::string> after = StateLines();

    std::vector<std::string> changes;
    const auto addMissing = [&changes](const std::string& mark, const auto& from, const auto& in) {
        std::vector<std::string> missing;
        // Needs both lists sorted alike. A changed value shows up twice: a line ending in 5 before
        // and in 7 after gives one "- " entry and one "+ " entry.
        std::ranges::set_difference(from, in, std::back_inserter(missing));
        for (const std::string& line : missing)
            changes.push_back(mark + line);
    };
    addMissing("- ", before, after);
    addMissing("+ ", after, before);
    return changes;
}

IUserCacheReader& PlayedGame::User()
{
    return *UserHandler::Instance()->User();
}

ILocalDB& PlayedGame::Local()
{
    return *UserHandler::Instance()->Local();
}

// True wherever the screen lies in the order, even when another covers it.
bool PlayedGame::IsOpen(UIManager::EUIType type)
{
    return std::ranges::any_of(engine::SceneManager::FindComponents<UI::UIBase>(),
                               [type](const UI::UIBase* view) { return view->UIType() == type; });
}

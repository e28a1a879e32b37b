#include "support/game/PlayedGame.h"

#include "battle/flow/hub/GameLogicManager.h"
#include "engine/scene/SceneManager.h"
#include "master/GameMaster.h"
#include "services/store/LocalDBHandler.h"
#include "user/records/UserStages.h"
#include "user/state/UserHandler.h"

#include <algorithm>
#include <cmath>

using namespace Tarnwick;

void PlayedGame::StartInLobby()
{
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
        clock.RunUntil([this] { return !Master().IsBusy(); });
        clock.RunFrame();
    } while (Master().IsBusy());
}

void PlayedGame::Pass(double seconds)
{
    constexpr double FrameSeconds = 0.1;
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
        const auto* open = std::ranges::find_if(Popups, IsOpen);
        if (open == std::end(Popups))
            return seen;
        if (seen.empty() || seen.back() != *open)
            seen.push_back(*open);
        if (*open != ItemExperienceGuideUI)
            player.Tap(Beside);
        Pass(0.5);
    }
    throw engine::Error(engine::EnumerationText(seen.back()) + " does not close");
}

IUserCacheReader& PlayedGame::User()
{
    return *UserHandler::Instance()->User();
}

ILocalDB& PlayedGame::Local()
{
    return *UserHandler::Instance()->Local();
}

bool PlayedGame::IsOpen(UIManager::EUIType type)
{
    return std::ranges::any_of(engine::SceneManager::FindComponents<UI::UIBase>(),
                               [type](const UI::UIBase* view) { return view->UIType() == type; });
}

#include "support/game/PlayedGame.h"

#include "battle/flow/hub/GameLogicManager.h"
#include "engine/scene/SceneObject.h"
#include "master/GameMaster.h"
#include "services/store/LocalDBHandler.h"
#include "user/records/UserStages.h"
#include "user/state/UserHandler.h"

using namespace Tarnwick;

void PlayedGame::StartInLobby()
{
    LocalDBHandler().RegisterCompletedTutorial();
    if (!Start() || Master().MaybeOutGameFocus() == nullptr)
        throw engine::Error("The start has not led to the lobby");
    Settle();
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
    clock.RunUntil([this] { return !Master().IsBusy(); });
    clock.RunFrame();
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
    const UI::UIBase* view = SystemScreens::View(type);
    return view != nullptr && view->Object().IsActive();
}

/*
 * Swaps the home screens for the stage selection and back. A chosen stage is first checked against
 * the tables and the player's open stages, then stored as the focus, and only then do the screens
 * change. The entry popup goes its own way, with a model filled by hand.
 */
#include "features/stage/select/StageSelectLobby.h"

#include "features/heroes/HeroLobby.h"
#include "features/stage/select/StageInfoUIModel.h"
#include "features/stage/select/StageSelectUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

using EUIType = UIManager::EUIType;

// One list for closing and opening, so that what was taken away is what comes back.
constexpr EUIType HomeScreens[] = {EUIType::LobbyBaseTopUI, EUIType::LobbyStageUI, EUIType::LobbyBaseBottomUI};

}

StageSelectLobby::StageSelectLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::StageSelectUIModel>();
}

void StageSelectLobby::EnterSelectMainStage()
{
    for (const EUIType type : HomeScreens)
        Lobby().CloseUI(type);
    Lobby().OpenUI(EUIType::StageSelectUI);
}

void StageSelectLobby::ExitSelectlessMainStage()
{
    Lobby().CloseUI(EUIType::StageSelectUI);
    for (const EUIType type : HomeScreens)
        Lobby().OpenUI(type);
}

void StageSelectLobby::ExitSelectMainStage(std::int32_t groupLv, std::int32_t stepLv)
{
    const DungeonTable* row = nullptr;
    if (!Design().TryFindMainDungeon(groupLv, stepLv, row) ||
        !User().GetMainDungeonStates()->contains({groupLv, stepLv}))
        return;
    // Stored before the home screens open, so that they can find the new focus when they read it.
    Local().RegisterFocusMainDungeonState(groupLv, stepLv);
    ExitSelectlessMainStage();
}

void StageSelectLobby::EnterWithChosenHero(std::int32_t groupLv, std::int32_t stepLv)
{
    ExitSelectMainStage(groupLv, stepLv);
    Lobby().Get<HeroLobby>().EnterStageAfterCharacterSelect(groupLv, stepLv);
}

void StageSelectLobby::OpenStageInfoUI(const UserDungeonInfo& dungeonInfo)
{
    const auto model = Lobby().NewModel<UI::StageInfoUIModel>();
    // Filled before OpenUI, as the popup reads the stage's table while it opens.
    model->dungeonInfo = dungeonInfo;
    Lobby().OpenUI(model->UIType(), model);
}

}

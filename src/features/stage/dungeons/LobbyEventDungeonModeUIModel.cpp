/*
 * Fills the model of the event dungeon list from two sides. The constructor binds what the lobby
 * can do, and Read takes the player's records and binds the queries on the user cache and the
 * local store. The view needs both before it opens, since its opening steps call functions from
 * each.
 */
#include "features/stage/dungeons/LobbyEventDungeonModeUIModel.h"

#include "features/stage/dungeons/EventDungeonLobby.h"
#include "lobby/home/guides/HelpLobby.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

LobbyEventDungeonModeUIModel::LobbyEventDungeonModeUIModel(IOutGameManager& lobby) : ScreenModel(lobby)
{
    // These four are fields of the shared base, so they are set here and not by initialisers in
    // the class, as the model's own lobby calls are.
    OpenEventDungeonModeSelect = Bind(&EventDungeonLobby::OpenEventDungeonModeSelect);
    CheckSatisfyCondition = Bind(&IOutGameManager::CheckSatisfyCondition);
    TryHelpCenterOpen = Bind(HelpLobby::OpenTopic);
    PopupToast = Bind(&IOutGameManager::PopupToast);
}

void LobbyEventDungeonModeUIModel::Read(const IUserHandler& player)
{
    const std::shared_ptr<IUserCacheReader>& user = player.User();
    const std::shared_ptr<ILocalDB>& local = player.Local();
    userEventDungeonModeData = user->GetEventDungeonModeData();
    userEventDungeonAdsDatas = user->GetEventDungeonAdsData();
    userItemKeyData = user->GetKeyItemList();
    entryBuffState = user->GetEntryBuffState();
    loginCookie = local->GetLoginCookie();
    // Each binding holds its own shared pointer to the cache or the store, so these objects live
    // at least as long as the callbacks, including the copies handed to the cards.
    CheckContentsUnlock = std::bind_front(&IUserCacheReader::CheckContentsUnlock, user);
    RegisterUnlockEventDungeon = std::bind_front(&ILocalDB::RegisterUnlockEventDungeon, local);
    GetEventDungeonShopResetPrevTime = std::bind_front(&ILocalDB::GetEventDungeonShopPrevResetTime, local);
    RegisterHighlightViewTime = std::bind_front(&ILocalDB::RegisterHighlightViewTime, local);
    GetHighlightViewTime = std::bind_front(&ILocalDB::GetHighlightViewTime, local);
}

}

#include "features/quests/QuestLobby.h"

#include "features/guild/GuildLobby.h"
#include "features/quests/GuideQuestUIModel.h"
#include "features/quests/QuestMaster.h"
#include "features/quests/QuestUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "net/orders/QuestResults.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

namespace {

// One claim of such a quest pays all that are done.
bool IsClaimedTogether(std::int32_t questID)
{
    const QuestTable* row = nullptr;
    return Design().TryFindQuestTable(questID, 1, row) &&
           (row->questType == EQuestType::Daily || row->questType == EQuestType::Weekly ||
            row->questType == EQuestType::GuildQuest);
}

}

QuestLobby::QuestLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::GuideQuestUIModel>();
    lobby.AddScreen<UI::QuestUIModel>();
}

void QuestLobby::OnQuest()
{
    if (Lobby().RequireUnlocked(EContentsType::Quest))
        Lobby().OpenUI(UI::QuestUIModel::Screen);
}

void QuestLobby::TryQuestReward(EQuestType type, std::int32_t questID)
{
    Master<QuestMaster>().TryRewardQuest(type, questID);
}

void QuestLobby::TryPointReward(EQuestType type)
{
    Master<QuestMaster>().TryRewardQuestProgress(type);
}

void QuestLobby::ResultQuestReward(const Network::OrderListen::CQuestRewardResponse& result)
{
    if (IsClaimedTogether(result.QuestID))
        Lobby().PopupToastLocal("[UI_QUEST_TOASTPOPUP_ALL_CLAIM_TEXT]");
    Lobby().ResultRewardList(result.ResultGetItems);
    Lobby().RefreshSidePasses();
    if (Lobby().CheckOpenModel(UIManager::EUIType::LobbyGuildQuestUI) && User().GetMyGuildInfo())
        Lobby().Get<GuildLobby>().TryGuildBundleRequest(true);
    Lobby().UpdateQuestUI();
}

void QuestLobby::TryOpenGuideQuestUI()
{
    Lobby().OpenUI(UI::GuideQuestUIModel::Screen);
}

void QuestLobby::TryContentsJoin(EContentJoinType contents)
{
    Master<QuestMaster>().TryContentsJoin(contents);
}

void QuestLobby::RunContentsJoin(EContentJoinType contents)
{
    if (std::ranges::count(Local().GetNeedContentsJoin(), contents) == 0)
        return;
    Local().CompleteContentsJoin(contents);
    Lobby().NoticeUnRegisterContentsJoin(contents);
}

}

#include "lobby/core/OutGameManager.h"
#include "lobby/home/bars/LobbyBaseTopUIModel.h"
#include "lobby/home/guides/GuideQuestUIModel.h"
#include "lobby/home/side/LobbySideUIModel.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "lobby/widgets/WidgetParts.h"
#include "master/IGameMasterHandler.h"
#include "master/NotBuilt.h"
#include "net/orders/QuestResults.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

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

void WriteGuideQuests(UI::GuideQuestUIModel& model, const IUserCacheReader& user)
{
    model.focusGuideQuest = user.GetUserQuestState()->guideQuest;
    model.GuideQuestSlotInfoList = user.GetGuideQuestSlotInfoList();
}

}

// Claims

void OutGameManager::TryQuestReward(EQuestType type, std::int32_t questID)
{
    if (!Master().IsBusy())
        Master().TryRewardQuest(type, questID);
}

void OutGameManager::TryPointReward(EQuestType type)
{
    if (!Master().IsBusy())
        Master().TryRewardQuestProgress(type);
}

void OutGameManager::ResultQuestReward(const Network::OrderListen::CQuestRewardResponse& result)
{
    if (IsClaimedTogether(result.QuestID))
        PopupToastLocal("[UI_QUEST_TOASTPOPUP_ALL_CLAIM_TEXT]");
    ResultRewardList(result.ResultGetItems);
    if (std::shared_ptr<UI::LobbyStageUIModel> home;
        TryGetManagedModel(EUIType::LobbyStageUI, home) && home->LobbySideUIModel != nullptr) {
        UI::LobbySideUIModel& side = *home->LobbySideUIModel;
        ProcessedPassInfo passes = GetProcessedPassInfo();
        side.BattlePassInfo = std::move(passes.infos);
        side.UserBattlePassDataList = std::move(passes.userData);
        UI::CallIfSet(side.RefreshButtonUI);
    }
    NotBuilt("Social", "profile and guild screens after a quest's reward");
    RefreshBottomUIRedDot();
}

void OutGameManager::UpdateQuestUI()
{
    NotBuilt("Social", "quest, guild and profile screens after a quest has changed");
    if (std::shared_ptr<UI::LobbyBaseTopUIModel> bar; TryGetManagedModel(EUIType::LobbyBaseTopUI, bar))
        UI::CallIfSet(bar->RefreshReddot);
    if (std::shared_ptr<UI::LobbyStageUIModel> home; TryGetManagedModel(EUIType::LobbyStageUI, home)) {
        home->FocusGuideQuest = User().GetUserQuestState()->guideQuest;
        UI::CallIfSet(home->UpdateQuestState);
        UI::CallIfSet(home->RefereshUI);
    }
    if (std::shared_ptr<UI::GuideQuestUIModel> chain; TryGetManagedModel(EUIType::GuideQuestUI, chain)) {
        WriteGuideQuests(*chain, User());
        UI::CallIfSet(chain->UpdateQuestState);
    }
    NotBuilt("Events", "the event hub's quests");
    RefreshBottomUIRedDot();
}

// Guide quests

bool OutGameManager::TryGetValidGuideQuest() const
{
    return User().CheckValidGuideQuest();
}

void OutGameManager::TryOpenGuideQuestUI()
{
    OpenUI(EUIType::GuideQuestUI, Get_UIModel_GuideQuestUI());
}

OutGameManager::Model OutGameManager::Get_UIModel_GuideQuestUI()
{
    const auto model = std::make_shared<UI::GuideQuestUIModel>(*this);
    WriteGuideQuests(*model, User());
    return model;
}

void OutGameManager::TryContentsJoin(EContentJoinType contents)
{
    Master().TryContentsJoin(contents);
}

void OutGameManager::RunContentsJoin(EContentJoinType contents)
{
    Master().CompleteContentsJoin(contents);
}

}

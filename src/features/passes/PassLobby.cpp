#include "features/passes/PassLobby.h"

#include "engine/Log.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/passes/EventPassUIModel.h"
#include "features/passes/PassMaster.h"
#include "features/passes/PassPopupModels.h"
#include "features/passes/PassRows.h"
#include "features/passes/SeasonPassUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/system/DelayVoidPopupUI.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

using UI::BattlePassExtensionUIModel;
using UI::ConsumeActionUIModel;
using UI::SeasonPassUIModel;

PassLobby::PassLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<SeasonPassUIModel>();
    lobby.AddScreen<BattlePassExtensionUIModel>();
    lobby.AddScreen<ConsumeActionUIModel>();
}

void PassLobby::OpenSeasonPass(std::int32_t passID)
{
    const auto model = Lobby().NewModel<SeasonPassUIModel>();
    model->FocusPassID = passID;
    Lobby().OpenSubUI(LobbySubUI::SeasonPass, model, true);
}

std::vector<BattlePassState> PassLobby::GetSeasonPasses() const
{
    const ProcessedPassInfo processed = Lobby().GetProcessedPassInfo();
    std::vector<BattlePassState> passes;
    for (const auto& [passID, pass] : processed.infos) {
        if (pass.PassTable->type == EBattlePassType::SeasonPass &&
            pass.CheckTimeValid(DateTimeHelper::Now()).first != BattlePassInfo::EPeriodState::AfterEnd)
            passes.push_back({pass, processed.userData.at(passID)});
    }
    std::ranges::stable_sort(passes, {}, [](const BattlePassState& pass) { return pass.info.PassTable->tabOrder; });
    return passes;
}

void PassLobby::OpenBattlePassExtension(std::int32_t passID)
{
    const auto model = Lobby().NewModel<BattlePassExtensionUIModel>();
    if (Lobby().TryGetValidBattlePass(passID, model->Pass))
        Lobby().OpenUI(model->Screen, model);
    else
        engine::Log::Error("유효하지않은 배틀패스입니다.");
}

void PassLobby::TryOpenBattlePassDetail(std::int32_t passID)
{
    if (const BattlePassTable* row = BattlePassTable::Find(passID))
        Lobby().Get<PurchaseLobby>().OpenProductDetail(row->titleName, row->description, row->getPointDescription);
}

void PassLobby::TryShopBattlePass(std::int32_t passID, EBattlePassExtensionType lane)
{
    Master<PassMaster>().BattlePassExtension(passID, lane);
}

void PassLobby::TryBattlePassReward(std::int32_t passID, bool isBonusCase)
{
    BattlePassState pass;
    if (IsBusy() || !Lobby().TryGetValidBattlePass(passID, pass))
        return;
    m_claimed = pass.user;
    if (!isBonusCase || pass.info.CheckBonusStepState(pass.user.nowValue, pass.user.bonusRewardedCount).canBonusReward)
        Master<PassMaster>().ClaimRewards(passID, isBonusCase);
}

void PassLobby::TryBattlePassJumpStep(std::int32_t passID)
{
    BattlePassState pass;
    if (IsBusy() || !Lobby().TryGetValidBattlePass(passID, pass) ||
        !pass.info.CheckStepState(pass.user.nowValue).ingNormal)
        return;
    const auto question = Lobby().NewModel<ConsumeActionUIModel>();
    question->Consume = Lobby().Get<PurchaseLobby>().PriceOfItems(pass.info.PassTable->pointByConsumeID);
    if (question->Consume.Items == nullptr)
        return;
    question->OnReward = Lobby().Bind(&PassLobby::JumpStep, passID);
    Lobby().RegisterOpenQueueingUI(question->Screen, question);
}

void PassLobby::JumpStep(std::int32_t passID)
{
    Master<PassMaster>().JumpStep(passID);
}

void PassLobby::TryBattlePassAdPointUp(std::int32_t passID)
{
    Master<PassMaster>().TryAdPointUp(passID);
}

std::shared_ptr<UI::PassModel> PassLobby::ShownPass() const
{
    if (const auto season = Lobby().OpenModel<SeasonPassUIModel>())
        return season->Focus;
    const auto page = Lobby().Get<EventHubLobby>().FocusedPage<UI::EventPassUIModel>();
    return page != nullptr ? page->Pass : nullptr;
}

void PassLobby::RefreshPasses()
{
    Lobby().Refresh(&SeasonPassUIModel::ForceUpdate);
    Lobby().Get<EventHubLobby>().Refresh(EEventType::EventPass);
}

void PassLobby::OnPassesChanged()
{
    Lobby().RefreshSidePasses();
    const std::shared_ptr<UI::PassModel> shown = ShownPass();
    BattlePassState now;
    if (shown != nullptr && Lobby().TryGetValidBattlePass(shown->pass.info.PassID, now) &&
        now.user.nowValue < shown->pass.user.nowValue) // it has begun anew; answers tell of all else
        RefreshPasses();
}

void PassLobby::ResultBattlePassPointUp()
{
    Lobby().UpdateCurrency();
    RefreshPasses();
}

void PassLobby::ResultBattlePassReward(std::int32_t passID, const PureItemList& rewards)
{
    BattlePassState pass;
    const std::shared_ptr<UI::PassModel> shown = ShownPass();
    if (shown != nullptr && shown->pass.info.PassID == passID && Lobby().TryGetValidBattlePass(passID, pass)) {
        const auto pause = std::make_shared<UI::DelayVoidPopupUIModel>(Lobby());
        const ClaimedSteps steps(m_claimed, pass.user);
        pause->Delay = engine::TimeSpan::FromSeconds(GetTimeRewardEffectDirection(steps.Count(), false));
        Lobby().RegisterOpenQueueingUI(pause->Screen, pause);
        shown->cacheBeforeRewardUserData = m_claimed;
    }
    Lobby().ResultRewardList(rewards);
    Lobby().UpdateCurrency();
    RefreshPasses();
}

}

/*
 * Draws the rows of the battle pass list, where one slot can stand for an introduction line, a
 * normal step or the bonus step. UpdateViews stores the row, shows the parts that belong to its
 * kind and hands it to the matching ShowRow; clicks look at the stored row to tell which of the
 * list's methods to call. Rewards just gained light up later in a routine that waits until the row
 * is in view. The list passes its methods to the slots and works out which rows are visible from
 * an average height.
 */
#include "features/passes/BattlePassSlotUI.h"

#include "engine/animation/Animator.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(BattlePassSlotUI::RewardPlace, "Tarnwick.UI.BattlePassSlotUI+RewardPlace")
{
    ENGINE_MEMBERS(imageRewardBG, reward, goLock, goGet, goRewardEffect);
}

ENGINE_DESCRIBE(BattlePassSlotUI::NormalStep, "Tarnwick.UI.BattlePassSlotUI+NormalStep")
{
    ENGINE_MEMBERS(go, imagePrevGauge, imageStepBg, textStep, sliderStep, goUnderHighlight, btnJumpStep,
                   soundRewardEffect);
}

ENGINE_DESCRIBE(BattlePassSlotUI::BonusStep, "Tarnwick.UI.BattlePassSlotUI+BonusStep")
{
    ENGINE_MEMBERS(go, btnBonusReward, aniBonusBox, btnBonusRewardClose, goBonusProgress, sliderBonusRatio,
                   textBonusStep, adPointUp, btnBonusNoti, btnBonusNotiClose, textBonusNoti);
}

ENGINE_DESCRIBE(BattlePassSlotUI, "Tarnwick.UI.BattlePassSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_goIntroduceLine, m_goRewards, m_defaultReward, m_goldReward, m_prismReward, m_normalStep,
                   m_bonusStep);
}

ENGINE_DESCRIBE(BattlePassSlotList, "Tarnwick.UI.BattlePassSlotList")
{
    record.Base<ListAdapter>();
}

std::array<const BattlePassSlotUI::RewardPlace*, std::size(PassLanes)> BattlePassSlotUI::Places() const
{
    // The order has to follow the values of EBattlePassExtensionType, since the lane type serves
    // as index here, and it must agree with the order of rewards and rewardedSoon in the models.
    return {&m_defaultReward, &m_goldReward, &m_prismReward};
}

void BattlePassSlotUI::OnCreated()
{
    // Bound once for the life of the slot. Row and methods are read at the click, so the slot can
    // change its row without binding again; only the lane is captured.
    for (const PassLane& lane : PassLanes)
        Places()[static_cast<std::size_t>(lane.type)]->reward->SetMethod(
            [this, type = lane.type](const CellClickData& click) { OnClickReward(type, click); });
    const auto bind = [this](const auto& button, auto action) {
        m_clicks.push_back(button->Clicked().Subscribe(std::move(action)));
    };
    bind(m_normalStep.btnJumpStep, [this] { CallIfSet(methods.ClickJumpStep); });
    bind(m_bonusStep.adPointUp, [this] { CallIfSet(methods.ClickBonusAdPoint); });
    bind(m_bonusStep.btnBonusReward, [this] { OnClickBonusBox(); });
    bind(m_bonusStep.btnBonusRewardClose, [this] { ShowBonusRewards(false); });
    bind(m_bonusStep.btnBonusNoti, [this] { SetShown(m_bonusStep.btnBonusNotiClose, true); });
    bind(m_bonusStep.btnBonusNotiClose, [this] { SetShown(m_bonusStep.btnBonusNotiClose, false); });
}

void BattlePassSlotUI::OnClickReward(EBattlePassExtensionType lane, const CellClickData& click) const
{
    // The rewards are hidden on an introduction line, so whatever is not a normal step here is the
    // bonus.
    if (const auto* step = std::get_if<std::shared_ptr<PassNormalStateModel>>(&m_row))
        CallIfSet(methods.ClickStepReward, (*step)->step, lane, click);
    else
        CallIfSet(methods.ClickBonusReward, lane, click);
}

void BattlePassSlotUI::OnClickBonusBox()
{
    // Needs a bonus row, as std::get throws for another kind; m_bonusStep.go is shown for no
    // other. The box pays out when there is something to claim and otherwise opens the view of its
    // rewards.
    if (std::get<PassBonusModel>(m_row).state.canBonusReward)
        CallIfSet(methods.ClickBonusRewardBox);
    else
        ShowBonusRewards(true);
}

void BattlePassSlotUI::UpdateViews(const PassRow& row)
{
    m_row = row;
    // A light-up routine begun for the previous row still holds the old token; replacing the
    // source keeps it from writing into the slot's new row. Effects that it has already shown are
    // hidden next.
    m_effect.Replace();
    HideEffects();
    SetShown(m_goIntroduceLine, std::holds_alternative<PassIntroduceLineModel>(row));
    SetShown(m_normalStep.go, std::holds_alternative<std::shared_ptr<PassNormalStateModel>>(row));
    SetShown(m_bonusStep.go, std::holds_alternative<PassBonusModel>(row));
    // The bonus shares this object with the normal steps but starts with it hidden, until its box
    // is pressed.
    SetShown(m_goRewards, std::holds_alternative<std::shared_ptr<PassNormalStateModel>>(row));
    std::visit([this](const auto& kind) { ShowRow(kind); }, row);
}

void BattlePassSlotUI::ShowRow(const std::shared_ptr<PassNormalStateModel>& step)
{
    const EUIDisplayState look = step->isReached ? EUIDisplayState::Normal : EUIDisplayState::NonCondition;
    m_normalStep.imagePrevGauge->SetMode(look);
    m_normalStep.imageStepBg->SetMode(look);
    m_normalStep.textStep->SetMode(look);
    m_normalStep.textStep->SetText(std::to_string(step->number));
    SetShown(m_normalStep.sliderStep, !step->IsEndNormal);
    m_normalStep.sliderStep->SetValue(step->nextStepRatio);
    SetShown(m_normalStep.goUnderHighlight, step->IsEndReached);
    SetShown(m_normalStep.btnJumpStep, step->visibleJumpStep);

    ShowRewards(step->rewards, step->isReached);
    for (const RewardPlace* place : Places()) {
        // The last step reached gets the Disable look for its backgrounds instead of Normal, which
        // sets it apart from the reached steps before it.
        place->imageRewardBG->SetMode(step->isLastReached ? EUIDisplayState::Disable : look);
        place->reward->AddOnHighlight(step->IsHighlight);
    }
    if (std::ranges::count(step->rewardedSoon, true) == 0)
        return;
    for (std::size_t lane = 0; lane < step->rewardedSoon.size(); ++lane) {
        // Takes back the completed mark that ShowRewards has just set for a claimed reward; the
        // routine sets it again together with the effect.
        if (step->rewardedSoon[lane])
            Places()[lane]->reward->AddOnCompleted(false); // it pays when it lights up
    }
    // The coroutine takes the step by value, so its frame keeps the model alive over the waits
    // even if the list lets go of it.
    StartRoutine([&] { return ProcessRewardEffect(step, m_effect.Token()); });
}

void BattlePassSlotUI::ShowRewards(const PassRewards& rewards, bool isReached) const
{
    for (std::size_t lane = 0; lane < rewards.size(); ++lane) {
        const RewardPlace& place = *Places()[lane];
        const PassReward& reward = rewards[lane];
        const bool exists = reward.item != nullptr;
        if (exists)
            place.reward->UpdateView(*reward.item);
        else
            place.reward->SetOff();
        // Set in both cases, as the slot may still carry the mark of its previous row.
        place.reward->AddOnCompleted(reward.isClaimed);
        SetShown(place.goLock, exists && !reward.isOpen);
        // On a reached step, an open and unclaimed lane shows goGet, while a lane that is not open
        // shows goLock instead. The bonus passes false for isReached, so goGet stays hidden there.
        SetShown(place.goGet, exists && reward.isOpen && isReached && !reward.isClaimed);
    }
}

void BattlePassSlotUI::HideEffects() const
{
    for (const RewardPlace* place : Places())
        SetShown(place->goRewardEffect, false);
    SetShown(m_normalStep.soundRewardEffect, false);
}

// The list may show the step anew, but it lights up once.
engine::Task<> BattlePassSlotUI::ProcessRewardEffect(std::shared_ptr<PassNormalStateModel> step,
                                                     engine::CancellationToken token)
{
    // IsInView is optional; without it only the delay counts.
    if (IsInView)
        co_await engine::Until(IsInView, token);
    co_await engine::Seconds(step->DelayRewardEffect, token);
    // The flags are taken only after both waits. If the slot gets another row before that, they
    // remain in the model and the next showing starts the routine again; once taken, a later
    // showing finds none and returns early.
    const auto lanes = std::exchange(step->rewardedSoon, {});
    for (std::size_t lane = 0; lane < lanes.size(); ++lane) {
        SetShown(Places()[lane]->goRewardEffect, lanes[lane]);
        // Done for all lanes, so the marks withheld in ShowRow come back from the model's present
        // state.
        Places()[lane]->reward->AddOnCompleted(step->rewards[lane].isClaimed);
    }
    SetShown(m_normalStep.soundRewardEffect, true);
}

void BattlePassSlotUI::ShowRow(const PassBonusModel& bonus)
{
    const BattlePassBonusState& state = bonus.state;
    m_bonusStep.aniBonusBox->Play(state.canBonusReward ? "UI_ANIM_QuestBox" : "UI_ANIM_QuestBox_Idle");
    // The text for the maximum waits until no bonus is left to claim; before that the points are
    // still shown.
    m_bonusStep.textBonusStep->SetText(state.ToMaxComplete && !state.canBonusReward
                                           ? Translated("[UI_BATTLEPASS_POINT_MAX_TEXT]")
                                           : StringConvert::BuildAPerB(state.progressValue, state.needPoint));
    // Avoids dividing by zero, in which case the slider keeps its value. With 30 of 120 points it
    // is set to 0.25.
    if (state.needPoint != 0)
        m_bonusStep.sliderBonusRatio->SetValue(static_cast<float>(state.progressValue) /
                                               static_cast<float>(state.needPoint));
    SetShown(m_bonusStep.adPointUp, bonus.visibleAdBtn);
    if (bonus.visibleAdBtn)
        m_bonusStep.adPointUp->Show(AdPointPrice(bonus.adPointUpAmount, bonus.timeToCanAd));
    m_bonusStep.textBonusNoti->SetText(
        StringConvert::SafeStringFormat(Translated("[UI_BATTLEPASS_BONUS_NOTI_TEXT]"), bonus.MaxStep));
    SetShown(m_bonusStep.btnBonusNotiClose, false);
    ShowRewards(bonus.rewards, false);
    // The slot may have shown a step before, whose look would otherwise stay on the backgrounds.
    for (const RewardPlace* place : Places())
        place->imageRewardBG->SetMode(EUIDisplayState::Normal);
    ShowBonusRewards(false);
}

// Rewards and progress take turns: one is shown exactly when the other is hidden.
void BattlePassSlotUI::ShowBonusRewards(bool areShown)
{
    SetShown(m_goRewards, areShown);
    SetShown(m_bonusStep.btnBonusRewardClose, areShown);
    SetShown(m_bonusStep.goBonusProgress, !areShown);
}

void BattlePassSlotUI::CloseBonusPanels()
{
    // Without this check a drag would also hide the rewards of normal steps, because m_goRewards
    // belongs to both kinds.
    if (!std::holds_alternative<PassBonusModel>(m_row))
        return;
    ShowBonusRewards(false);
    SetShown(m_bonusStep.btnBonusNotiClose, false);
}

OfferPrice AdPointPrice(std::int32_t amount, engine::DateTime readyTime)
{
    return {.Type = EShopCostType::AdView,
            .AdReadyTime = readyTime,
            .AdText = StringConvert::SafeStringFormat(Translated("[UI_BATTLEPASS_BUTTON_BUY_POINT_TEXT]"), amount)};
}

void BattlePassSlotList::OnUpdate()
{
    // Acts only when a drag begins, so the panels are closed once and not over and over while it
    // lasts.
    if (m_watch.Update(View()) == DragWatch::EChange::Began)
        ForEachShown([](BattlePassSlotUI& slot, std::int32_t) { slot.CloseBonusPanels(); });
}

void BattlePassSlotList::SetUp(BattlePassSlotUI& slot)
{
    slot.methods = m_methods;
    slot.IsInView = [this, &row = *slot.GetComponent<engine::LayoutRect>()] {
        // Tests the middle of the row: one that is cut off at the edge still counts as long as its
        // centre is inside the view. It is evaluated anew at each call, so scrolling is taken into
        // account.
        return View().GetRect().Contains(row.WorldBounds().Center());
    };
}

float BattlePassSlotList::RowHeight()
{
    // An average over the whole content: 3600 for 30 rows gives 120. An empty list gives 0, so the
    // callers check Count before they divide by it.
    return Count() > 0 ? static_cast<float>(View().ContentLength()) / static_cast<float>(Count()) : 0;
}

std::int32_t BattlePassSlotList::GetVisibleCount()
{
    // The cast drops the fraction, so a viewport of 700 with rows of 120 gives 5, not 6.
    return Count() > 0 ? static_cast<std::int32_t>(View().ViewportLength() / RowHeight()) : 0;
}

std::int32_t BattlePassSlotList::FirstVisible()
{
    // The offset is negated, as it falls below zero when the list is scrolled on. At -250 with
    // rows of 120 the result is 2, counted from zero, a row whose upper part is already out of
    // view.
    return Count() > 0 ? static_cast<std::int32_t>(static_cast<float>(-View().OffsetFromStart()) / RowHeight()) : 0;
}

}

#include "features/quests/GuideQuestUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GuideQuestUI::ButtonGroup, "Tarnwick.UI.GuideQuestUI+ButtonGroup")
{
    ENGINE_MEMBERS(go, btn, btnImage, btnText);
}

ENGINE_DESCRIBE(GuideQuestUI, "Tarnwick.UI.GuideQuestUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_textGuideQuest, m_textGuideQuestInfo, m_textGuideQuestCount, m_goTextBg, m_goHighlight,
                   m_btnHighlight, m_itemHighlight, m_btnReward, m_btnMoveRight, m_btnMoveLeft, m_btnClose,
                   m_scrollView);
}

void GuideQuestUIModel::Read(const IUserHandler& player)
{
    focusGuideQuest = player.User()->GetUserQuestState()->guideQuest;
    GuideQuestSlotInfoList = player.User()->GetGuideQuestSlotInfoList();
}

void GuideQuestUIModel::OnQuestsChanged(const IUserHandler& player)
{
    Read(player);
    CallIfSet(UpdateQuestState);
}

namespace {

const QuestTable* FindStep(std::int32_t questID)
{
    const QuestTable* row = nullptr;
    return Design().TryFindGuideQuestTable(questID, row) ? row : nullptr;
}

EShortCut ShortCutOf(const QuestTable& row)
{
    return row.conditionType == EConditionType::ContentsJoin ? EnumConvert::ContentsJoin2ShortCut(row.conditionValue)
                                                             : EnumConvert::Condition2Shortcut(row.conditionType);
}

std::string CountText(const QuestTable& row, const UserEachQuestData& focus)
{
    if (row.conditionType == EConditionType::ContentsJoin)
        return {};
    std::int64_t count = row.ID < focus.questId ? row.goalCount : 0;
    if (row.ID == focus.questId)
        count = std::min<std::int64_t>(focus.nowValue, row.goalCount);
    return engine::Format("{0}/{1}", count, row.goalCount);
}

}

void GuideQuestUI::Bind()
{
    m_scrollView->InitResource(ItemClicksOf(*this, m_model), [this] {
        if (m_model != nullptr)
            OnReward();
    });
    On(m_scrollView->ScrollingStarted, &GuideQuestUI::OnScrollingStarted);
    On(m_scrollView->ScrollingEnded, &GuideQuestUI::OnScrollingEnded);
    On(m_scrollView->View().Scrolled(), &GuideQuestUI::OnScrolled);
    On(m_btnClose->Clicked(), &GuideQuestUIModel::TryClose);
    On(m_btnReward.btn->Clicked(), &GuideQuestUI::OnReward);
    On(m_btnMoveLeft->Clicked(), &GuideQuestUI::OnMoveToFocus);
    On(m_btnMoveRight->Clicked(), &GuideQuestUI::OnMoveToFocus);
    On(m_btnHighlight->Clicked(), &GuideQuestUI::OnHighlight);
}

void GuideQuestUI::InitClear()
{
    SetShown(m_btnMoveLeft, false);
    SetShown(m_btnMoveRight, false);
    SetShown(m_goTextBg, false);
    SetShown(m_goHighlight, false);
    m_highlightInfoList.clear();
}

void GuideQuestUI::InitOpenState()
{
    m_model->UpdateQuestState = [this] { Draw(); };
    CollectHighlights();
    Draw();
}

void GuideQuestUI::CollectHighlights()
{
    for (const GuideQuestSlotInfo& step : m_model->GuideQuestSlotInfoList) {
        const QuestTable* row = FindStep(step.questId);
        if (row == nullptr)
            engine::Log::Error(engine::Format("{0}의 가이드퀘스트 정보를 찾을수 없습니다.", step.questId));
        if (row == nullptr || !row->highlight)
            continue;
        if (std::shared_ptr<ItemInfo> item; Design().TryBuildRewardFirstItemInfo(step.rewardId, item))
            m_highlightInfoList.push_back({step.questId, step.questStep, std::move(item)});
        else
            engine::Log::Error(engine::Format("{0}의 아이템 정보를 찾을 수 없습니다.", step.rewardId));
    }
}

void GuideQuestUI::Draw()
{
    m_scrollView->SetItems(m_model->GuideQuestSlotInfoList);
    OnMoveToFocus();
}

void GuideQuestUI::ShowStep(std::int32_t questID)
{
    const QuestTable* row = FindStep(questID);
    if (row == nullptr)
        return;
    const UserEachQuestData& focus = m_model->focusGuideQuest;
    m_textGuideQuest->SetText(StringConvert::SafeStringFormat(Translated("[QUEST_GUIDE_TITLE_TEXT]"), row->step));
    m_textGuideQuestInfo->SetText(StringConvert::BuildGuideQuestText(Translated(row->description), row->conditionType,
                                                                     row->conditionValue, row->goalCount));
    m_textGuideQuestCount->SetText(CountText(*row, focus));
    SetShown(m_goTextBg, row->conditionType != EConditionType::ContentsJoin &&
                             row->conditionType != EConditionType::MainStageFirstClear);
    ShowActionButton(*row);
    SetShown(m_btnMoveRight, focus.questId > questID + 1);
    SetShown(m_btnMoveLeft, focus.questId < questID - 1);
    ShowTeaser(row->step);
}

void GuideQuestUI::ShowActionButton(const QuestTable& row) const
{
    const UserEachQuestData& focus = m_model->focusGuideQuest;
    const bool isReached = focus.nowValue >= row.goalCount;
    // With the last step's reward there is nothing left but to close.
    const char* reached =
        focus.state == EQuestEachState::complete ? "[UI_BUTTON_OK_TEXT]" : "[UI_STAGEIDLE_BUTTON_GET_REWARD_TEXT]";
    SetShown(m_btnReward.go, row.ID == focus.questId && (isReached || ShortCutOf(row) != EShortCut::None));
    m_btnReward.btnImage->SetMode(isReached ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
    m_btnReward.btnText->SetText(Translated(isReached ? reached : "[UI_QUEST_BUTTON_SHORTCUT_TEXT]"));
}

void GuideQuestUI::ShowTeaser(std::int32_t step)
{
    const auto next =
        std::ranges::find_if(m_highlightInfoList, [step](const HighlightInfo& info) { return info.step > step + 1; });
    SetShown(m_goHighlight, next != m_highlightInfoList.end());
    if (next == m_highlightInfoList.end())
        return;
    m_targetHighlight = *next;
    m_itemHighlight->UpdateView(*next->itemInfo);
}

void GuideQuestUI::OnScrollingStarted()
{
    m_scrollEnded = false;
    SetShown(m_btnReward.go, false);
}

void GuideQuestUI::OnScrollingEnded(std::int32_t questID)
{
    m_scrollEnded = true;
    ShowStep(questID);
}

void GuideQuestUI::OnScrolled(double position)
{
    if (m_scrollEnded)
        return;
    const std::int32_t index = m_scrollView->ConvertScrollPosToCellIdx(position);
    const std::int32_t focusStep = m_model->focusGuideQuest.focusStep;
    SetShown(m_btnMoveRight, focusStep > index + 3);
    SetShown(m_btnMoveLeft, focusStep < index - 1);
    ShowTeaser(index + 1);
}

void GuideQuestUI::OnReward() const
{
    const std::shared_ptr<GuideQuestUIModel> model = m_model;
    const UserEachQuestData focus = model->focusGuideQuest;
    const std::vector<GuideQuestSlotInfo>& steps = model->GuideQuestSlotInfoList;
    const QuestTable* row = FindStep(focus.questId);
    if (row == nullptr)
        return;
    if (focus.nowValue < row->goalCount)
        model->OnShortcut(ShortCutOf(*row), UIType());
    else if (!steps.empty() && steps.back().questId == focus.questId && focus.state == EQuestEachState::complete)
        model->TryClose();
    else
        model->OnReward(row->questType, focus.questId);
}

// Showing the focused step hides both arrows.
void GuideQuestUI::OnMoveToFocus()
{
    m_scrollView->ScrollToStep(m_model->focusGuideQuest.focusStep);
    ShowStep(m_model->focusGuideQuest.questId);
}

void GuideQuestUI::OnHighlight()
{
    const HighlightInfo target = m_targetHighlight; // scrolling chooses the next
    m_scrollView->ScrollToStep(target.step);
    ShowStep(target.questId);
}

}

#include "features/quests/QuestSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/quests/RewardSlots.h"
#include "gamedesign/tables/QuestTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(QuestSlotUI::RewardButton, "Tarnwick.UI.QuestSlotUI+RewardButton")
{
    ENGINE_MEMBERS(btn, imgBg, goCheck, text);
}

ENGINE_DESCRIBE(QuestSlotUI, "Tarnwick.UI.QuestSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_view, m_textDesc, m_textProgress, m_sliderProgress, m_rewardSlotUI, m_rewardButton, m_imgDimmed,
                   m_useShortCut);
}

ENGINE_DESCRIBE(QuestSlotUIList, "Tarnwick.UI.QuestSlotUIList")
{
    record.Base<ListAdapter>();
}

void QuestSlotUI::OnCreated()
{
    m_clicked = m_rewardButton.btn->Clicked().Subscribe([this] { CallIfSet(OnClick, UserEachQuestData(m_data)); });
}

void QuestSlotUI::SetMethod(const ItemSlotUI::ClickMethod& clickItem)
{
    for (const auto& slot : m_rewardSlotUI)
        slot->SetMethod(clickItem);
}

void QuestSlotUI::UpdateView(const UserEachQuestData& quest)
{
    const QuestTable* row = nullptr;
    if (!Design().TryFindQuestTable(quest.questId, quest.focusStep, row)) {
        engine::Log::Error(
            engine::Format("퀘스트 테이블을 찾을 수 없습니다. ({0} {1})", quest.questId, quest.focusStep));
        return SetOff();
    }
    Object().SetActive(true);
    m_data = quest;
    m_textDesc->SetText(StringConvert::BuildGuideQuestText(Translated(row->description), row->conditionType,
                                                           row->conditionValue, row->goalCount));
    ShowProgress(*row);
    ShowReward(m_rewardSlotUI, row->rewardID);
    ShowButton(*row);
    SetShown(m_imgDimmed, quest.state == EQuestEachState::complete);
}

void QuestSlotUI::ShowProgress(const QuestTable& row) const
{
    const std::int64_t value = std::min<std::int64_t>(m_data.nowValue, row.goalCount);
    m_sliderProgress->SetRange(0, static_cast<float>(row.goalCount));
    m_sliderProgress->SetValue(static_cast<float>(value));
    m_textProgress->SetText(engine::Format("{0}/{1}", value, row.goalCount));
}

void QuestSlotUI::ShowButton(const QuestTable& row) const
{
    const bool isComplete = m_data.state == EQuestEachState::complete;
    const bool isReached = m_data.nowValue >= row.goalCount;
    const bool leadsThere = m_useShortCut && EnumConvert::Condition2Shortcut(row.conditionType) != EShortCut::None;
    SetShown(m_rewardButton.btn, isComplete || isReached || leadsThere);
    SetShown(m_rewardButton.goCheck, isComplete);
    m_view->SetMode(isReached && !isComplete ? EUIDisplayState::NonCondition : EUIDisplayState::Normal);

    const auto show = [this](std::string_view text, EUIDisplayState state) {
        m_rewardButton.text->SetText(Translated(text));
        m_rewardButton.text->SetMode(state);
        m_rewardButton.imgBg->SetMode(state);
        m_rewardButton.btn->SetMode(state);
    };
    if (isComplete)
        show("[UI_QUEST_BUTTON_COMPLETE_TEXT]", EUIDisplayState::NonCondition);
    else if (isReached)
        show("[UI_QUEST_BUTTON_CLAIM_TEXT]", EUIDisplayState::Disable);
    else
        show("[UI_QUEST_BUTTON_SHORTCUT_TEXT]", EUIDisplayState::Normal);
}

void QuestSlotUI::AddUpdateLocking(bool isLocked)
{
    if (isLocked)
        SetShown(m_rewardButton.btn, false);
}

void QuestSlotUI::AddUpdateDimmed(bool isDimmed)
{
    if (isDimmed)
        SetShown(m_imgDimmed, true);
}

}

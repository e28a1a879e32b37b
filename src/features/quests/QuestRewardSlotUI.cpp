#include "features/quests/QuestRewardSlotUI.h"

#include "engine/text/Format.h"
#include "gamedesign/tables/PointStepTable.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(QuestRewardSlotUI, "Tarnwick.UI.QuestRewardSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imageHolder1, m_imageHolder2, m_anim, m_textPoint, m_btnClick);
    record.AddOperation<&QuestRewardSlotUI::OnOpened>("OnOpened");
    record.AddOperation<&QuestRewardSlotUI::OnShut>("OnShut");
}

namespace {

constexpr std::string_view Resting = "UI_ANIM_QuestBox_Idle";
constexpr std::string_view Restless = "UI_ANIM_QuestBox";
constexpr std::string_view Opening = "UI_ANIM_QuestBox_Open";

}

void QuestRewardSlotUI::OnCreated()
{
    m_clicked = m_btnClick->Clicked().Subscribe([this] { OnPressed(); });
}

void QuestRewardSlotUI::UpdateView(const PointStepTable& row, std::int32_t points, std::int32_t rewardedStep)
{
    Object().SetActive(true);
    const bool isSameBox = m_id == row.ID && m_step == row.step;
    m_id = row.ID;
    m_step = row.step;
    m_textPoint->SetText(engine::Format("{0}", row.needPoint));

    EUIDisplayState look = EUIDisplayState::Normal;
    if (rewardedStep >= row.step) {
        m_questState = EQuestEachState::complete;
        look = EUIDisplayState::NonCondition;
    } else if (points >= row.needPoint) {
        m_questState = EQuestEachState::rewardable;
        look = EUIDisplayState::Disable;
    } else {
        m_questState = EQuestEachState::proceeding;
    }
    m_imageHolder1->SetMode(look);
    m_imageHolder2->SetMode(look);
    if (!isSameBox || !IsOpening())
        PlayState();
}

void QuestRewardSlotUI::OnPressed()
{
    if (m_questState != EQuestEachState::rewardable || !m_anim->WillCall(Opening, "OnOpened"))
        OnOpened();
    else if (!IsOpening())
        m_anim->Play(Opening, 0, 0);
}

void QuestRewardSlotUI::OnOpened()
{
    CallIfSet(OnClick, m_id, m_step, m_imageHolder1->GetTransform());
}

void QuestRewardSlotUI::OnShut()
{
    PlayState();
}

bool QuestRewardSlotUI::IsOpening() const
{
    return m_anim->StateName() == Opening && m_anim->NormalizedTime() < 1;
}

void QuestRewardSlotUI::PlayState()
{
    m_anim->Play(m_questState == EQuestEachState::rewardable ? Restless : Resting);
}

}

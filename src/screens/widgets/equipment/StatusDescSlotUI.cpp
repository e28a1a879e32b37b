#include "screens/widgets/equipment/StatusDescSlotUI.h"

#include "engine/animation/Animator.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StatusDescSlotUI, "Tarnwick.UI.StatusDescSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(imgGradeIcon, gradeIconImgHolder, imgLock, textStatus, anim, m_btn, focusGrade);
}

void StatusDescSlotUI::OnCreated()
{
    if (!m_btn)
        return;
    m_btn->Clicked().Add(this, &StatusDescSlotUI::OnClick);
    m_btn->SetEnabled(m_isLocked); // it may have been locked before it was ever shown
}

void StatusDescSlotUI::OnClick()
{
    CallIfSet(m_onClick, focusGrade);
}

void StatusDescSlotUI::RegisterGrade(std::int32_t grade)
{
    focusGrade = grade;
    if (gradeIconImgHolder)
        gradeIconImgHolder->SetGrade(grade);
}

void StatusDescSlotUI::SetActive(bool active)
{
    Object().SetActive(active);
}

void StatusDescSlotUI::SetLock(bool locked)
{
    const EUIDisplayState look = locked ? EUIDisplayState::NonCondition : EUIDisplayState::Normal;
    m_isLocked = locked;
    SetShown(imgLock, locked);
    if (imgGradeIcon)
        imgGradeIcon->SetMode(look);
    if (textStatus)
        textStatus->SetMode(look);
    if (m_btn)
        m_btn->SetEnabled(locked);
}

void StatusDescSlotUI::SetStatus(std::string_view text)
{
    if (textStatus)
        textStatus->SetText(text);
}

void StatusDescSlotUI::PlayAnim(std::string_view state)
{
    if (anim)
        anim->Play(state);
}

}

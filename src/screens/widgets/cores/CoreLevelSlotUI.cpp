#include "screens/widgets/cores/CoreLevelSlotUI.h"

#include "engine/Log.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CoreLevelSlotUI, "Tarnwick.UI.CoreLevelSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_rect, m_textLevel, m_textStatusType, m_textStatusValue, m_imageHolder, m_passiveSlot, m_effect,
                   m_lock, m_nextLevel, m_levelUpAnim);
}

void CoreLevelSlotUI::UpdateView(const CoreLevelSlotInfo& info)
{
    const CoreInfo& core = info.CoreInfo;
    const ModuleTable* module = nullptr;
    if (core.HasModule() && !Design().TryFindModule(core.ModuleID(), 1, module))
        return engine::Log::Error(engine::Format("{0}, {1} 모듈 테이블을 찾을 수 없습니다.", core.ModuleID(), 1));

    const bool isLocked = info.LockState == ELockState::Lock;
    SetShown(m_lock, isLocked);
    m_textLevel->SetText(std::to_string(core.Level()));
    m_textStatusType->SetText(Translated(StringConvert::GetStatusTypeKeyword(core.StatusType())));
    m_textStatusValue->SetText(StringConvert::GetValueString(core.StatusType(), core.StatusValue()));

    SetShown(m_imageHolder, !info.IsLast());
    m_imageHolder->SetMode(isLocked ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    SetActiveNextLevel(false);
    SetActiveEvolveGuide(false);
    ShowModule(info);
}

void CoreLevelSlotUI::ShowModule(const CoreLevelSlotInfo& info)
{
    SetShown(m_passiveSlot, info.CoreInfo.HasModule());
    if (!info.CoreInfo.HasModule())
        return;
    m_passiveSlot->SetMethod(OnClickMethod);
    m_passiveSlot->UpdateView(info);
    m_passiveSlot->SetActiveLock(info.LockState == ELockState::Lock);
    m_passiveSlot->SetActiveLevel(false);
}

void CoreLevelSlotUI::SetActiveNextLevel(bool active)
{
    SetShown(m_nextLevel, active);
}

void CoreLevelSlotUI::SetActiveEvolveGuide(bool active)
{
    m_levelUpAnim->SetEnabled(active);
    SetShown(m_effect, active);
}

void CoreLevelSlotUI::SetOff()
{
    Object().SetActive(false);
}

}

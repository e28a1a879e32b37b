/*
 * Runs the small menu panel: opening it draws the red dots and registers the notice button as a
 * guide target, and a click passes a request to the model and closes the panel. The guide's
 * callback switches both the effect on the notice button and the page that button leads to.
 */
#include "lobby/home/side/SideMenuUI.h"

#include "engine/Clock.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SideMenuUI, "Tarnwick.UI.SideMenuUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_btnDimmed, m_btnSetting, m_btnMail, m_btnNotice, m_goSettingRedDot, m_goMailRedDot,
                   m_goNoticeRedDot, m_goNoticeGuideEffect, m_delaySecNoticePopup);
}

void SideMenuUI::Bind()
{
    On(m_btnDimmed->Clicked(), &SideMenuUI::Close);
    On(m_btnSetting->Clicked(), &SideMenuUI::OnSetting);
    On(m_btnMail->Clicked(), &SideMenuUI::OnEmail);
    On(m_btnNotice->Clicked(), &SideMenuUI::OnNotice);
}

void SideMenuUI::InitClear()
{
    for (const auto& redDot : {m_goNoticeRedDot, m_goMailRedDot, m_goSettingRedDot})
        SetShown(redDot, false);
    SwitchNoticeGuideEffect(false);
}

void SideMenuUI::InitOpenState()
{
    SetShown(m_goMailRedDot, m_model->CheckAnyRewardMail());
    // The model's CheckCanOpenNotice asks whether unopened notices remain; the view's method of
    // the same name tests the cooldown.
    SetShown(m_goNoticeRedDot, m_model->CheckCanOpenNotice());

    CellContentsData cell = GuideCellAt(m_btnNotice->Object());
    // The callback is handed out with the cell, so it tests its reference to the panel before
    // using it.
    cell.SwitchExperienceGuide = [self = engine::Ref<SideMenuUI>(this)](bool on) {
        if (self)
            self->SwitchNoticeGuideEffect(on);
    };
    m_model->RegisterContentsJoin(EContentJoinType::Notice, cell);
}

void SideMenuUI::OnSetting()
{
    m_model->OpenSetting();
    Close();
}

void SideMenuUI::OnEmail()
{
    m_model->OpenMailPopup();
    Close();
}

void SideMenuUI::OnNotice()
{
    constexpr std::int32_t NoneInParticular = -1;
    // During the cooldown the click does nothing, and the panel stays open.
    if (!CheckCanOpenNotice())
        return;
    m_model->OpenNoticePopup(noticeNormalAtEnterNotice ? ENoticeSubUI::Normal : ENoticeSubUI::Event, NoneInParticular);
    Close();
}

// An opening in the future means that the clock was set back.
bool SideMenuUI::CheckCanOpenNotice() const
{
    // The stored opening time is local, so the current time is converted before the two are
    // compared.
    const engine::DateTime now = engine::Clock::ToLocal(engine::Clock::UtcNow());
    const engine::DateTime opened = m_model->GetRecentTimeOpenNotice();
    // With a delay of 10 seconds and an opening at 12:00:00, 12:00:09 is refused and 12:00:10
    // accepted.
    return opened > now || opened.AddSeconds(m_delaySecNoticePopup) <= now;
}

// The flag follows the effect, so InitClear resets both.
void SideMenuUI::SwitchNoticeGuideEffect(bool on)
{
    SetShown(m_goNoticeGuideEffect, on);
    noticeNormalAtEnterNotice = on;
}

}

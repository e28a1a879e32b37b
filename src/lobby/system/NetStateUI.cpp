/*
 * Shows or hides the waiting screen through the opacity of its canvas. Opening makes it
 * transparent and starts a delay that reveals it; the model's ChangeVisibleState can settle the
 * matter earlier either way.
 */
#include "lobby/system/NetStateUI.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(NetStateUI, "Tarnwick.UI.NetStateUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(canvas, m_retryGroup, m_btnOK, m_btnRetry);
    ENGINE_MEMBER_AS(m_uiType, "UIType");
}

void NetStateUI::Bind()
{
    On(m_btnRetry->Clicked(), &NetStateUI::OnClickRetry);
    On(m_btnOK->Clicked(), &NetStateUI::OnClickClose);
}

void NetStateUI::InitOpenState()
{
    // The model can keep this function longer than the view or this opening lasts. The reference
    // and the token make a late call do nothing.
    m_model->ChangeVisibleState = [view = engine::Ref(*this), opening = OpeningToken()](bool visible) {
        if (view && !opening.IsCancelled())
            view->ChangeVisibleState(visible);
    };
    OnRetryActive(false);
    // Must come before the new delay starts, because it stops whatever m_delay holds.
    ChangeVisibleState(false);
    m_delay = StartRoutine([this] { return DelayOpen(); });
}

engine::Task<> NetStateUI::DelayOpen()
{
    co_await engine::RealSeconds(0.5);
    canvas->SetAlpha(1);
}

void NetStateUI::ChangeVisibleState(bool visible)
{
    // Without this, a delay still running would show the canvas again after it was hidden.
    StopRoutine(m_delay);
    canvas->SetAlpha(visible ? 1 : 0);
}

void NetStateUI::OnClickRetry()
{
    if (m_model->RetryAction)
        m_model->RetryAction();
}

void NetStateUI::OnClickClose()
{
    if (m_model->RetryCloaseAction)
        m_model->RetryCloaseAction();
}

}

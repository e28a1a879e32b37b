/*
 * Runs a popup that only waits and then closes itself. InitOpenState turns the model's delay into
 * a bounded number of seconds and starts ProcessDelay, which asks the model to close when they are
 * over.
 */
#include "lobby/system/DelayVoidPopupUI.h"

#include "lobby/core/IOutGameManager.h"
#include "services/device/SymbolSplitAction.h"

#include <algorithm>

namespace Tarnwick::UI {

DelayVoidPopupUIModel::DelayVoidPopupUIModel(IOutGameManager& manager)
    : OnClose(manager.Bind(&IOutGameManager::OnClose))
{
}

ENGINE_DESCRIBE(DelayVoidPopupUI, "Tarnwick.UI.DelayVoidPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_textDevNoti);
}

void DelayVoidPopupUI::InitOpenState()
{
    SetDevNoti();
    const double seconds = std::max(m_model->Delay.TotalSeconds(), 0.1);
    // A delay of 12 s waits 5, while exactly 10 s still waits 10.
    StartRoutine([this, seconds] { return ProcessDelay(seconds > 10 ? 5 : seconds); });
}

void DelayVoidPopupUI::SetDevNoti()
{
    // The developer's note appears in the editor environment alone.
    m_textDevNoti->Object().SetActive(SymbolSplitAction::SymbolEnvironment() == ESymbolEnvironment::Editor);
}

engine::Task<> DelayVoidPopupUI::ProcessDelay(double seconds)
{
    co_await engine::Seconds(seconds, OpeningToken());
    // The local pointer keeps the model alive until its TryClose has returned.
    const std::shared_ptr<DelayVoidPopupUIModel> model = m_model; // closing drops it
    model->TryClose();
}

}

/*
 * Ties the rating popup to the lobby through its model, and holds back part of its buttons at
 * first. InitOpenState starts the one-second routine and tells the lobby that the question was
 * shown; RestoreActive then switches the held-back controls on.
 */
#include "lobby/system/ReviewTempUI.h"

#include "lobby/core/IOutGameManager.h"
#include "lobby/system/ReviewLobby.h"

namespace Tarnwick::UI {

ReviewTempUIModel::ReviewTempUIModel(IOutGameManager& manager)
    : OnOpenReview(manager.Bind(&ReviewLobby::OnOpenReview)),
      OnRate(manager.Bind(&ReviewLobby::OnRate)),
      OnClose(manager.Bind(&IOutGameManager::OnClose))
{
}

ENGINE_DESCRIBE(ReviewTempUI, "Tarnwick.UI.ReviewTempUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_btnRate);
}

void ReviewTempUI::Bind()
{
    On(m_btnRate->Clicked(), [this] { m_model->OnRate(); });
    On(m_btnClose->Clicked(), &ReviewTempUIModel::TryClose);
    On(m_btnDimmed->Clicked(), &ReviewTempUIModel::TryClose);
}

void ReviewTempUI::InitOpenState()
{
    StartRoutine([this] { return RestoreActive(); });
    m_model->OnOpenReview();
}

engine::Task<> ReviewTempUI::RestoreActive()
{
    // The wait is bound to the token of this opening.
    co_await engine::Seconds(1, OpeningToken());
    SetUsable(true);
}

void ReviewTempUI::SetUsable(bool usable)
{
    // The dimmed area is only disabled, while the rate button's whole object is hidden. The close
    // button is left alone.
    m_btnDimmed->SetEnabled(usable);
    m_btnRate->Object().SetActive(usable);
}

}

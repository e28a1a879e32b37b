/*
 * Fills the popup with the new level and an overview of the rewards, then locks closing while the
 * first animation clip runs.
 */
#include "lobby/rewards/AccountLevelUpUI.h"

#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/ItemConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(AccountLevelUpUI, "Tarnwick.UI.AccountLevelUpUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_ani, m_textLevel, m_scrollView, m_buttonClose);
}

void AccountLevelUpUI::Bind()
{
    On(m_buttonClose->Clicked(), &ResultPopupModel::CloseByPlayer);
}

void AccountLevelUpUI::InitClear()
{
    m_scrollView->InitList(ItemClicksOf(*this, m_model));
}

void AccountLevelUpUI::InitOpenState()
{
    m_textLevel->SetText(std::to_string(m_model->afterLv));
    m_scrollView->UpdateModel(ItemConvert::BuildOverview(m_model->rewards));
    // The list starts from the top, wherever it was scrolled before.
    m_scrollView->View().ScrollTo(0);
    StartRoutine([this] { return OpenDirection(); });
}

engine::Task<> AccountLevelUpUI::OpenDirection()
{
    m_model->IsCloseLocked = true;
    // The wait takes its length from the clip itself, so a changed animation needs no change here.
    co_await engine::Seconds(m_ani->FirstClipLength(), OpeningToken());
    m_model->IsCloseLocked = false;
}

}

/*
 * Tells a player that the account is blocked and for how long. Open accepts nothing but the
 * matching model; InitOpenState then writes the texts, with the remaining time from
 * RemainingTimeText. From here the player can write to support or quit the application.
 */
#include "lobby/system/RejectPopupUI.h"

#include "engine/Application.h"
#include "engine/ui/Layout.h"
#include "net/client/CNetworkManager.h"
#include "resources/ITextHandler.h"
#include "services/SupportMail.h"
#include "user/convert/StringConvert.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(RejectPopupUI, "Tarnwick.UI.RejectPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_textTitle, m_textContext, m_buttonClosePanel, m_buttonClose, m_buttonOk, m_buttonCS, m_rectPopup);
}

namespace {

using StringConvert::SafeStringFormat;

// In its largest unit.
std::string RemainingTimeText(const Shared::CBanInfo& ban, ITextHandler& texts)
{
    // A ban without an end is reported as unlimited.
    if (!ban.ExpireTime)
        return texts.GetText("[UI_POPUP_ACCOUNT_BLOACK_UNLIMITED_TEXT]");
    // Measured against the server's time, so a wrong device clock does not change the result. A
    // ban that has already run out counts as zero and ends in the text for seconds.
    const engine::TimeSpan left =
        std::max(*ban.ExpireTime - CNetworkManager::Instance().ServerTime(), engine::TimeSpan());
    // The first unit that is not zero wins and the smaller ones are dropped: 1 day and 23 hours
    // reads as 1 day, 59 seconds as seconds.
    if (left.Days() > 0)
        return SafeStringFormat(texts.GetText("[UI_TIME_TEXT_D_TEXT]"), left.Days());
    if (left.Hours() > 0)
        return SafeStringFormat(texts.GetText("[UI_TIME_TEXT_H_TEXT]"), left.Hours());
    if (left.Minutes() > 0)
        return SafeStringFormat(texts.GetText("[UI_TIME_TEXT_M_TEXT]"), left.Minutes());
    return SafeStringFormat(texts.GetText("[UI_TIME_TEXT_S_TEXT]"), left.Seconds());
}

}

void RejectPopupUI::Bind()
{
    Object().SetActive(false);
    // All three ways of closing quit the application, so none of them leads back into the game.
    On(m_buttonClosePanel->Clicked(), &engine::Application::Quit);
    On(m_buttonClose->Clicked(), &engine::Application::Quit);
    On(m_buttonOk->Clicked(), &engine::Application::Quit);
    // Locale and user are read at the click, from the model of the current opening.
    On(m_buttonCS->Clicked(), [this] { SupportMail::MailForCS(m_model->TextHandler.GetLocale(), m_model->UserID); });
}

void RejectPopupUI::Open(std::shared_ptr<IUIModelBase> model)
{
    // A null model or one of another type leaves the popup as it was. The later code can therefore
    // rely on the fields of RejectPopupUIModel.
    if (dynamic_cast<const RejectPopupUIModel*>(model.get()) != nullptr)
        UIView::Open(std::move(model));
}

void RejectPopupUI::InitOpenState()
{
    ITextHandler& texts = m_model->TextHandler;
    m_textTitle->SetText(
        SafeStringFormat(texts.GetText("[UI_POPUP_ACCOUNT_BLOACK_TEXT]"), RemainingTimeText(m_model->BanInfo, texts)));
    m_textContext->SetText(texts.GetText("[UI_POPUP_ACCOUNT_BLOACK_DESC_TEXT]"));
    // Comes after both texts are set, because the layout has to be worked out from their new
    // sizes.
    engine::Layout::RebuildNow(*m_rectPopup);
}

}

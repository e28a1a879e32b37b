/*
 * Shows the maintenance period and passes the player's confirmation to the model. Bind leaves the
 * object hidden and connects the buttons; InitOpenState writes the text.
 */
#include "lobby/system/MaintenancePopupUI.h"

#include "engine/Clock.h"
#include "engine/text/DateTimeText.h"
#include "resources/ITextHandler.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(MaintenancePopupUI, "Tarnwick.UI.MaintenancePopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_text, m_btnClose, m_btnOK);
}

void MaintenancePopupUI::Bind()
{
    Object().SetActive(false);
    // Closing and confirming do the same, so the player cannot get round the model's action by
    // using the close button.
    On(m_btnClose->Clicked(), &MaintenancePopupUIModel::OkPopup);
    On(m_btnOK->Clicked(), &MaintenancePopupUIModel::OkPopup);
}

void MaintenancePopupUI::InitOpenState()
{
    // The model holds UTC; each end of the period is converted to local time on its own and
    // written to the minute.
    const auto local = [](engine::DateTime utc) {
        return engine::ToText(engine::Clock::ToLocal(utc), engine::EDateTimeForm::Minutes);
    };
    m_text->SetText(StringConvert::SafeStringFormat(m_model->TextHandler.GetText("[UI_POPUP_SERVER_CLOSE_TIME_TEXT]"),
                                                    local(m_model->StartTime), local(m_model->EndTime)));
}

}

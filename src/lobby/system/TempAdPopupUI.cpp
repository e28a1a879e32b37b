/*
 * Runs the countdown of the placeholder ad: opening starts a routine that shows the remaining
 * seconds and brings up the close button at the end.
 */
#include "lobby/system/TempAdPopupUI.h"

#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(TempAdPopupUI, "Tarnwick.UI.TempAdPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnAdCompleteClose, m_textTimer);
}

void TempAdPopupUI::InitOpenState()
{
    StartRoutine([this] { return ProcessTime(OpeningToken()); });
}

engine::Task<> TempAdPopupUI::ProcessTime(engine::CancellationToken opening)
{
    int seconds = 30;
    ShowCounting(true);
    ShowTime(seconds);
    // Shows 30 before the first wait and 0 after the thirtieth. The button then replaces the timer
    // at once, without another second at 0.
    while (seconds > 0) {
        co_await engine::Seconds(1, opening);
        ShowTime(--seconds);
    }
    ShowCounting(false);
}

// Shows one of the two and hides the other.
void TempAdPopupUI::ShowCounting(bool isCounting)
{
    m_btnAdCompleteClose->Object().SetActive(!isCounting);
    m_textTimer->Object().SetActive(isCounting);
}

void TempAdPopupUI::ShowTime(int seconds)
{
    const std::string format = Translated("[UI_TEST_POPUP_ADVIEW_TIME_TEXT]");
    m_textTimer->SetText(StringConvert::SafeStringFormat(format, seconds));
}

}

/*
 * Counts the presses of a button and shows the count on a gauge and in a caption.
 */
#include "app/TitleView.h"

namespace app {

ENGINE_DESCRIBE(TitleView, "app.TitleView")
{
    record.Base<engine::Component>();
    ENGINE_MEMBER_AS(m_caption, "caption");
    ENGINE_MEMBER_AS(m_gauge, "gauge");
    record.AddOperation<&TitleView::FillStep>("FillStep");
}

void TitleView::FillStep()
{
    constexpr int Steps = 5;
    // Six states, 0 to 5: 3 fills the gauge to 0.6, and 5 goes back to 0.
    m_step = (m_step + 1) % (Steps + 1);
    m_gauge->SetFillAmount(static_cast<float>(m_step) / Steps);
    m_caption->SetText(std::to_string(m_step) + " of " + std::to_string(Steps));
}

}

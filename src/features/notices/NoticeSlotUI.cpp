/*
 * Shows the administrator's notices as rows that fold and unfold. A slot doesn't change its own
 * state: a click calls OnFold, the list's Toggle moves m_unfolded, and the redraw brings the slots
 * in line with it. Resizing, scrolling and the lock on dragging all follow from that one index.
 */
#include "features/notices/NoticeSlotUI.h"

#include "engine/Device.h"
#include "engine/text/DateTimeText.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(NoticeSlotUI, "Tarnwick.UI.NoticeSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textTitle, m_textDate, m_textContent, m_btnDetail, m_btnFold, m_btnFoldBlock, m_goContent,
                   m_imageHolder, m_arrow);
}

ENGINE_DESCRIBE(NoticeSlotUIList, "Tarnwick.UI.NoticeSlotUIList")
{
    record.Base<ListAdapter>();
    ENGINE_MEMBERS(m_heightFold, m_heightUnfold);
}

void NoticeSlotUI::OnCreated()
{
    for (const auto& button : {m_btnFold, m_btnFoldBlock})
        m_clicks.push_back(button->Clicked().Subscribe([this] { CallIfSet(OnFold); }));
    // Reads m_url at the click, so one subscription serves whichever notice the slot shows by
    // then.
    m_clicks.push_back(m_btnDetail->Clicked().Subscribe([this] { engine::Device::OpenAddress(m_url); }));
}

void NoticeSlotUI::UpdateViews(const NormalNoticeInfo& notice, bool isFolded)
{
    m_url = notice.URL;
    m_textTitle->SetText(notice.Title);
    m_textDate->SetText(engine::ToText(notice.SetTime, engine::EDateTimeForm::DottedDate));
    m_textContent->SetText(notice.Text);
    SetShown(m_btnDetail, !notice.URL.empty());
    SetShown(m_goContent, !isFolded);
    for (const auto& image : {m_imageHolder, m_arrow})
        image->SetMode(isFolded ? EUIDisplayState::Disable : EUIDisplayState::Normal);
}

void NoticeSlotUIList::ShowNotices(std::vector<NormalNoticeInfo> notices)
{
    // Reset before the rows are replaced: an index from the old list would unfold an unrelated
    // notice in the new one.
    m_unfolded = -1;
    EnableScrollMethod(true);
    UpdateModel(std::move(notices));
    View().ScrollTo(0);
}

void NoticeSlotUIList::Toggle(std::int32_t index)
{
    constexpr float ScrollSeconds = 0.1f;
    CallIfSet(RegisterOpendNotice, At(index).ID);
    // With 2 unfolded, Toggle(2) leaves -1 and folds 2 again, while Toggle(4) folds 2 and unfolds
    // 4. From -1 there is no former row to shrink.
    const std::int32_t former = std::exchange(m_unfolded, m_unfolded == index ? -1 : index);
    if (former != -1)
        View().Resize(former, m_heightFold);
    if (m_unfolded != -1)
        View().Resize(m_unfolded, m_heightUnfold);
    EnableScrollMethod(m_unfolded == -1);
    View().SmoothScrollTo(index, ScrollSeconds);
    // Resize changes heights only; the text and arrow of a row change when it is shown again.
    View().Redraw();
}

void NoticeSlotUIList::Show(NoticeSlotUI& slot, const NormalNoticeInfo& notice, std::int32_t index)
{
    // Set anew at each showing, because a slot is reused for other rows and must toggle the one it
    // shows now.
    slot.OnFold = [this, index] { Toggle(index); };
    slot.UpdateViews(notice, index != m_unfolded);
}

void NoticeSlotUIList::EnableScrollMethod(bool isEnabled)
{
    View().SetDrags(isEnabled);
    View().SetScrolls(isEnabled);
}

}

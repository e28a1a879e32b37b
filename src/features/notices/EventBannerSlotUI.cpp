/*
 * Shows one event banner from its table row and scrolls the list that holds such banners.
 * UpdateViews keeps a pointer to the row, and a click reads the short cut from it.
 */
#include "features/notices/EventBannerSlotUI.h"

#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventBannerSlotUI, "Tarnwick.UI.EventBannerSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgBanner, m_texts, m_btnShortCut);
}

ENGINE_DESCRIBE(EventBannerSlotUIList, "Tarnwick.UI.EventBannerSlotUIList")
{
    record.Base<ListAdapter>();
    ENGINE_MEMBERS(m_scrollSeconds);
}

void EventBannerSlotUI::OnCreated()
{
    // The row is read at the click, not at subscribing, so a reused slot follows its latest
    // banner. UpdateViews has to run before the button can be clicked.
    m_clicked = m_btnShortCut->Clicked().Subscribe(
        [this] { CallIfSet(OnShortCutMethod, m_banner->shortCutEx, m_banner->shortCutExValue); });
}

void EventBannerSlotUI::UpdateViews(const NoticeEventTable& banner)
{
    m_banner = &banner;
    // Stops at the shorter of the two: three labels and two texts set two labels.
    for (std::size_t line = 0; line < std::min(m_texts.size(), banner.texts().size()); ++line)
        m_texts[line]->SetText(Translated(banner.texts()[line]));
    ResourceHandler::Instance()->Sprite().AdjustSprite2Image(banner.image, m_imgBanner.Get());
    SetShown(m_btnShortCut, banner.shortCutEx != EShortCutEx::None);
}

void EventBannerSlotUIList::ScrollToIndex(std::int32_t index, bool isSmooth)
{
    if (isSmooth)
        View().SmoothScrollTo(index, m_scrollSeconds, {}, {}, false);
    else
        View().ScrollTo(index);
}

}

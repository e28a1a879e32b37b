/*
 * Shows the steps of a relay shop and compares the number bought with m_stampedSteps to tell
 * whether a stamp is still to be played. If one is, Advance hides it, plays it and scrolls on,
 * with touches blocked meanwhile.
 */
#include "features/events/shops/RelayShopSlotUI.h"

namespace Tarnwick::UI {

// After a purchase the step that was bought gets its stamp, and the list goes on to the next one.
class EventRelayShopUI : public EventPageView<EventRelayShopUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventRelayShopUI);

    void InitOpenState() override
    {
        const std::size_t bought = m_model->Event().BoughtSteps();
        m_scrollView->ShowSteps(m_model);
        if (m_model->RefreshType == EEventType::None)
            ScrollToFocusProduct();
        else if (m_model->RefreshType == EEventType::RelayShop && bought > m_stampedSteps)
            StartRoutine([this] { return Advance(OpeningToken()); });
        else if (m_model->RefreshType != EEventType::RelayShop)
            return; // the purchase may just be under way
        // Not reached on a refresh of another event type, so the count stays behind and the later
        // RelayShop refresh still sees the step as new: with 2 stamped and 3 bought, 3 > 2 starts
        // Advance.
        m_stampedSteps = bought;
    }

    // Index of the last step bought, or -1 when there is none, which the scrolling raises to 0.
    std::int32_t LastBought() const { return static_cast<std::int32_t>(m_model->Event().BoughtSteps()) - 1; }

    void ScrollToFocusProduct() { m_scrollView->View().SmoothScrollTo(std::max(LastBought(), 0), ScrollSeconds); }

    engine::Task<> Advance(engine::CancellationToken token)
    {
        const auto block = m_model->BlockTouches(SortingOrderOf(Object()));
        const std::int32_t step = LastBought();
        // ShowSteps marks a bought step as stamped, so the stamp is taken away here before it is
        // played.
        if (const RelayShopSlotUI* slot = m_scrollView->WidgetAt(step))
            slot->HideStamp();
        co_await engine::Seconds(0.7, token);
        // Looked up again after the wait, since the list may by then have another widget for the
        // step, or none.
        if (const RelayShopSlotUI* slot = m_scrollView->WidgetAt(step))
            slot->PlayStamp();
        co_await engine::Seconds(1, token);
        ScrollToFocusProduct();
        co_await engine::Seconds(ScrollSeconds, token);
    }

    static constexpr float ScrollSeconds = 0.2f;

    engine::Ref<RelayShopSlotUIList> m_scrollView;
    std::size_t m_stampedSteps = 0;
};
ENGINE_RECORD(EventRelayShopUI);

ENGINE_DESCRIBE(EventRelayShopUI, "Tarnwick.UI.EventRelayShopUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_scrollView);
}

}

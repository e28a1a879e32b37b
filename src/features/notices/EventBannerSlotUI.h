/*
 * Declares a banner slot and the list that feeds it with table rows. A click travels from the
 * slot's callback through the list's callback of the same signature to the popup that owns the
 * list.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/SlotList.h"

namespace Tarnwick::UI {

// An event's banner, with a short cut to what it tells of.
class EventBannerSlotUI : public engine::Component
{
public:
    std::function<void(EShortCutEx, std::int32_t value)> OnShortCutMethod;

    void UpdateViews(const NoticeEventTable& banner);

private:
    ENGINE_DESCRIBES_PRIVATE(EventBannerSlotUI);

    void OnCreated() override;

    engine::Ref<engine::Image> m_imgBanner;
    std::vector<engine::Ref<engine::Label>> m_texts;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnShortCut;

    // Borrowed, not owned: the row must stay alive as long as the slot can be clicked. It is null
    // until the first UpdateViews.
    const NoticeEventTable* m_banner = nullptr;
    engine::Subscription m_clicked;
};
ENGINE_RECORD(EventBannerSlotUI);

class EventBannerSlotUIList : public SlotList<const NoticeEventTable*, EventBannerSlotUI>
{
public:
    // Set by the popup; SetUp relays it to the slots, which don't know the popup.
    std::function<void(EShortCutEx, std::int32_t value)> OnShortCutMethod;

    void ScrollToIndex(std::int32_t index, bool isSmooth);

private:
    ENGINE_DESCRIBES_PRIVATE(EventBannerSlotUIList);

    void SetUp(EventBannerSlotUI& slot) override { slot.OnShortCutMethod = Relay(OnShortCutMethod); }
    void Show(EventBannerSlotUI& slot, const Entry& banner, std::int32_t) override { slot.UpdateViews(*banner); }

    // Used for smooth scrolling only; a jump takes no time.
    float m_scrollSeconds = 0.4f;
};
ENGINE_RECORD(EventBannerSlotUIList);

}

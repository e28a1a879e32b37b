#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/SlotList.h"
#include "services/store/NormalNoticeInfo.h"

namespace Tarnwick::UI {

// An administrator's notice: its title, and below it the text while it is unfolded.
class NoticeSlotUI : public engine::Component
{
public:
    std::function<void()> OnFold; // asks for the other state

    void UpdateViews(const NormalNoticeInfo& notice, bool isFolded);

private:
    ENGINE_DESCRIBES_PRIVATE(NoticeSlotUI);

    void OnCreated() override;

    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textDate;
    engine::Ref<engine::Label> m_textContent;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDetail; // leads to the notice's page
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnFold;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnFoldBlock; // below the text
    engine::Ref<engine::SceneObject> m_goContent;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageHolder; // behind the title
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_arrow;

    std::string m_url;
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(NoticeSlotUI);

// At most one notice is unfolded, and then fills the list, which stands still.
class NoticeSlotUIList : public SlotList<NormalNoticeInfo, NoticeSlotUI>
{
public:
    std::function<void(std::int32_t noticeID)> RegisterOpendNotice; // unfolded, or folded again

    // All folded, from the top.
    void ShowNotices(std::vector<NormalNoticeInfo> notices);
    void Toggle(std::int32_t index);

private:
    ENGINE_DESCRIBES_PRIVATE(NoticeSlotUIList);

    void Show(NoticeSlotUI& slot, const NormalNoticeInfo& notice, std::int32_t index) override;
    void EnableScrollMethod(bool isEnabled);

    float m_heightFold = 0;
    float m_heightUnfold = 0;

    std::int32_t m_unfolded = -1;
};
ENGINE_RECORD(NoticeSlotUIList);

}

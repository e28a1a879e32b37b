#pragma once

#include "engine/ui/Image.h"
#include "lobby/rewards/OpenResultInfo.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/core/lists/InsertingList.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Tarnwick::UI {

// One of many draws: its picture, its name and what it gave.
class OpenResultSlotUI : public engine::Component
{
public:
    void UpdateView(const OpenResultInfo& info);
    void SetOff() { Object().SetActive(false); }
    void PlayAppearAnimation();
    void SetMethod(ItemSlotUI::ClickMethod click) { OnClickMethod = std::move(click); }

private:
    ENGINE_DESCRIBES_PRIVATE(OpenResultSlotUI);

    void SetItemSlots(const std::vector<std::shared_ptr<ItemInfo>>& items);

    std::string m_audioClipName; // of the appearing
    engine::Ref<engine::SceneObject> m_itemSlotContainer;
    engine::Ref<engine::Image> m_imgIcon;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textHolderTitle;
    engine::Ref<engine::SceneObject> m_goSpecial; // behind the picture of a special one

    ItemSlotUI::ClickMethod OnClickMethod;
    std::vector<engine::Ref<ItemSlotUI>> m_itemSlots; // as many as were ever needed
    engine::Tween m_appear;
};
ENGINE_RECORD(OpenResultSlotUI);

// The draws come one by one, and the list follows the newest.
class MultipleOpenResultListUI : public InsertingList<SlotList<OpenResultInfo, OpenResultSlotUI>>
{
public:
    // At every opening; as ItemSlotUIPopupList::InitList.
    void InitList(ItemSlotUI::ClickMethod onClick, std::function<void(float)> onComplete);

private:
    ENGINE_DESCRIBES_PRIVATE(MultipleOpenResultListUI);

    void SetUp(OpenResultSlotUI& slot) override { slot.SetMethod(Relay(m_onClickEvent)); }
    void Show(OpenResultSlotUI& slot, const OpenResultInfo& info, std::int32_t index) override;
    float SizeOf(std::int32_t line) const override;

    float BaseSize = 0;            // height of an entry whose items stand in one line
    float SlotSize = 0;            // of each further line
    std::int32_t NewLineCount = 1; // items in a line

    ItemSlotUI::ClickMethod m_onClickEvent;
};
ENGINE_RECORD(MultipleOpenResultListUI);

}

/*
 * Fills one entry of a multi-draw result and plays its appearance, and gives the surrounding list
 * the height of each entry. The list's Show passes the draw's data to the slot's UpdateView, which
 * sets picture, title and highlight and then spreads the won items over a pool of item slots. Only
 * after that may the newest entry pop in. Clicks travel the other way, from an item slot through
 * OnClickMethod to the action given to InitList.
 */
#include "lobby/rewards/OpenResultSlotUI.h"

#include "resources/ISpriteHandler.h"
#include "screens/core/lists/GridUtil.h"
#include "screens/widgets/AuthoredPart.h"
#include "screens/widgets/WidgetParts.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(OpenResultSlotUI, "Tarnwick.UI.OpenResultSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_audioClipName, m_itemSlotContainer, m_imgIcon, m_textHolderTitle, m_goSpecial);
}

ENGINE_DESCRIBE(MultipleOpenResultListUI, "Tarnwick.UI.MultipleOpenResultListUI")
{
    record.Base<ListAdapter>();
    ENGINE_MEMBERS(pace, BaseSize, SlotSize, NewLineCount);
}

void OpenResultSlotUI::UpdateView(const OpenResultInfo& info)
{
    // The icon is looked up in the given atlas if there is one, otherwise by its name through the
    // resource handler.
    if (info.AtlasTarget)
        SetIcon(m_imgIcon, *info.AtlasTarget, info.IconName);
    else
        ResourceHandler::Instance()->Sprite().AdjustSprite2Image(info.IconName, m_imgIcon.Get());
    m_textHolderTitle->SetText(info.DisplayName);
    m_textHolderTitle->SetMode(info.UseSpecialColor ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    SetShown(m_goSpecial, info.UseSpecialColor);
    SetItemSlots(info.ResultItemList);
}

void OpenResultSlotUI::SetItemSlots(const std::vector<std::shared_ptr<ItemInfo>>& items)
{
    // The pool grows but does not shrink. After a draw of five items, one of two reuses the first
    // two slots and switches the other three off below.
    while (m_itemSlots.size() < items.size()) {
        m_itemSlots.push_back(MakePart<ItemSlotUI>("ItemSlotUI", *m_itemSlotContainer));
        // The lambda reads OnClickMethod at the time of the click, so an action set after the slot
        // was made still applies.
        m_itemSlots.back()->SetMethod([this](const CellClickData& click) { CallIfSet(OnClickMethod, click); });
    }
    for (std::size_t place = 0; place < m_itemSlots.size(); ++place) {
        if (place < items.size())
            m_itemSlots[place]->UpdateView(*items[place]);
        else
            m_itemSlots[place]->SetOff();
    }
}

void OpenResultSlotUI::PlayAppearAnimation()
{
    // Finishes a pop-in that is still running, so that two tweens do not work on the same object.
    m_appear.Complete();
    m_appear = PopIn(*this, [this] {
        if (ISoundHandler* sound = ManagerHandler::Sound())
            sound->PlayUISound(m_audioClipName, 0);
    });
}

void MultipleOpenResultListUI::InitList(ItemSlotUI::ClickMethod onClick, std::function<void(float)> onComplete)
{
    m_onClickEvent = std::move(onClick);
    InitInsertion(std::move(onComplete));
}

void MultipleOpenResultListUI::Show(OpenResultSlotUI& slot, const OpenResultInfo& info, std::int32_t index)
{
    slot.UpdateView(info);
    // The order of the tests matters: TakeFirstShowing is asked for the last entry alone, so
    // drawing older entries does not touch its record.
    if (index == Count() - 1 && TakeFirstShowing(index))
        slot.PlayAppearAnimation();
}

float MultipleOpenResultListUI::SizeOf(std::int32_t line) const
{
    // BaseSize already contains the first line. If the items take three lines, the height is
    // BaseSize + 2 * SlotSize; the max keeps an entry without items from becoming smaller than
    // BaseSize.
    const auto items = static_cast<std::int32_t>(At(line).ResultItemList.size());
    return BaseSize + SlotSize * static_cast<float>(std::max(GridUtil::LineCount(items, NewLineCount) - 1, 0));
}

}

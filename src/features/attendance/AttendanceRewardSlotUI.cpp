/*
 * Draws one day of the attendance board and plays its stamp. Init names the day, UpdateView fills
 * in the rewards and DisplayReceiveState sets the resting look. To animate, set the callback with
 * SubscribeEvent and then call PlayStamp.
 */
#include "features/attendance/AttendanceRewardSlotUI.h"

#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemSlotRow.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(AttendanceRewardSlotUI, "Tarnwick.UI.AttendanceRewardSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(itemSlotUIList, textName, glow, stemp, animator, imageHolders, textHolder, animationEventHandler,
                   dimed);
}

namespace {

constexpr std::string_view RestState = "Rest";
constexpr std::string_view StampState = "Stamp";

}

void AttendanceRewardSlotUI::OnCreated()
{
    // The callback is taken out before it is called, so it runs once and may itself set a new one.
    m_event = animationEventHandler->Called().Subscribe([this] { CallIfSet(std::exchange(m_stamped, nullptr)); });
}

void AttendanceRewardSlotUI::Init(std::int32_t step)
{
    textName->SetText(StringConvert::SafeStringFormat(Translated("[UI_ATTENDANCE_DAY_TEXT]"), step));
    SubscribeEvent({});
}

void AttendanceRewardSlotUI::SetMethod(const ItemSlotUI::ClickMethod& method)
{
    for (const auto& slot : itemSlotUIList)
        slot->SetMethod(method);
}

void AttendanceRewardSlotUI::UpdateView(std::span<const std::shared_ptr<ItemInfo>> items)
{
    ShowItems(itemSlotUIList, items);
}

// A day taken today glows and has its stamp in normal mode, with images and text disabled. A day
// received earlier is dimmed too, but the modes are the other way round and the glow is off.
void AttendanceRewardSlotUI::DisplayReceiveState(EReceiveState state)
{
    const bool isToday = state == EReceiveState::TodayReceive;
    SetShown(dimed, state != EReceiveState::NotYet);
    SetShown(stemp, state != EReceiveState::NotYet);
    SetShown(glow, isToday);
    const EUIDisplayState look = isToday ? EUIDisplayState::Disable : EUIDisplayState::Normal;
    for (const auto& image : imageHolders)
        image->SetMode(look);
    textHolder->SetMode(look);
    stemp->SetMode(isToday ? EUIDisplayState::Normal : EUIDisplayState::Disable);
    animator->Play(RestState);
}

void AttendanceRewardSlotUI::PlayStamp()
{
    Object().SetSiblingIndex(Object().Parent()->ChildCount()); // it moves above the other days
    animator->Play(StampState, 0, 0);
    // Without the event in the animation the callback runs inside this call, so subscribe
    // beforehand.
    if (!animator->WillCall(StampState, "CallEvent"))
        animationEventHandler->CallEvent();
}

}

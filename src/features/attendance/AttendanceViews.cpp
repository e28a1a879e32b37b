/*
 * Adds the reward slot and the daily attendance screen to the component register in one call.
 */
#include "features/attendance/AttendanceViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/attendance/AttendanceRewardSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(DailyAttendanceUI);

void RegisterAttendanceViews()
{
    engine::ComponentRegister::Add<AttendanceRewardSlotUI, DailyAttendanceUI>();
}

}

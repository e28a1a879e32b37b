/*
 * Declares the one call that registers the components of the attendance screen.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterAttendanceViews();

}

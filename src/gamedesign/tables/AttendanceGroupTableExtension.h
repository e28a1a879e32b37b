#pragma once

#include "gamedesign/tables/AttendanceGroupTable.h"

// The first and the last day of one calendar, whose days are the rows of its group. The group must not be empty.
namespace Script::GameDesign::Data::AttendanceGroupTableExtension {

inline std::int32_t GetMinStep(CorvexSDK::RowList<AttendanceGroupTable> rows)
{
    return rows.front()->step;
}

inline std::int32_t GetMaxStep(CorvexSDK::RowList<AttendanceGroupTable> rows)
{
    return rows.back()->step;
}

}

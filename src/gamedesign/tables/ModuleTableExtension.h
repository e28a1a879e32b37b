#pragma once

#include "gamedesign/tables/ModuleTable.h"

// Questions about one module, whose levels are the rows of its group. The group must not be empty.
namespace Script::GameDesign::Data::ModuleTableExtension {

// Whether level 0 is the first, so that a level is also the row's index.
bool IsStartZeroLevel(CorvexSDK::RowList<ModuleTable> rows);
// Of all levels, or of those that take a slot, if there are any.
std::int32_t MinLevel(CorvexSDK::RowList<ModuleTable> rows, bool isNoneFreeSlot);
std::int32_t Maxlevel(CorvexSDK::RowList<ModuleTable> rows);

}

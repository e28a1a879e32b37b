#pragma once

#include "engine/FunctionRef.h"

#include <cstdint>

struct DefaultStatusTable;
struct StatusTable;
namespace Tarnwick {
enum class EActorStatusType : std::int32_t;
}

// Which statistic each column of the two status tables holds.
namespace StatusRows {

using Visit = engine::FunctionRef<void(Tarnwick::EActorStatusType, std::int32_t value)>;

void ForEachValue(const DefaultStatusTable& row, Visit visit);
void ForEachValue(const StatusTable& row, Visit visit);

}

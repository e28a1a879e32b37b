/*
 * Declares the check whether all valid notices have been opened, given the set of opened IDs.
 */
#pragma once

#include "engine/OrderedMap.h"

#include <cstdint>
#include <vector>

namespace Tarnwick {

struct NormalNoticeInfo;

namespace NoticeHelper {

bool IsOpendNoticeAll(const engine::OrderedSet<std::int32_t>& openedNotice,
                      const std::vector<NormalNoticeInfo>& validNotice);

}
}

/*
 * Looks for the ID of each valid notice in the opened set; without valid notices the answer is
 * true.
 */
#include "user/rules/NoticeHelper.h"

#include "services/store/NormalNoticeInfo.h"

#include <algorithm>

namespace Tarnwick::NoticeHelper {

bool IsOpendNoticeAll(const engine::OrderedSet<std::int32_t>& openedNotice,
                      const std::vector<NormalNoticeInfo>& validNotice)
{
    return std::ranges::all_of(
        validNotice, [&](std::int32_t id) { return openedNotice.contains(id); }, &NormalNoticeInfo::ID);
}

}

/*
 * Picks the three text keys for the dividing lines of a ranking list, in one set for limits given
 * as Int and another for Rate. The order is up, keep, down, as in RankLineKeywords.
 */
#include "user/convert/EnumExtension.h"

namespace Tarnwick::EnumExtension {

RankLineKeywords GetKeyword(EEndRankCheckType type)
{
    switch (type) {
    case EEndRankCheckType::Int:
        return {"[UI_BOSSCHALLANGE_TIER_UP_RANKING_LIST_LINE_TEXT]",
                "[UI_BOSSCHALLANGE_TIER_KEEP_RANKING_LIST_LINE_TEXT]",
                "[UI_BOSSCHALLANGE_TIER_DOWN_RANKING_LIST_LINE_TEXT]"};
    case EEndRankCheckType::Rate:
        return {"[UI_BOSSCHALLANGE_TIER_UP_RATE_RANKING_LIST_LINE_TEXT]",
                "[UI_BOSSCHALLANGE_TIER_KEEP_RATE_RANKING_LIST_LINE_TEXT]",
                "[UI_BOSSCHALLANGE_TIER_DOWN_RATE_RANKING_LIST_LINE_TEXT]"};
    }
    // A value outside both cases gives three empty keys.
    return {};
}

}

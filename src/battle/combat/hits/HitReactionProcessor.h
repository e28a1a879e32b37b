#pragma once

#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/hits/HitProcessor.h"

#include <string_view>

namespace Tarnwick {

// What a hit does to the body that it strikes: effect and sound, the action to play, push or pull, hit stops.
class HitReactionProcessor
{
public:
    // See HitProcessor::BeginRun.
    static void BeginRun();
    // May clear the description's playHitSound and change the context's groggyPoint.
    static void Do(HitProcessor::Desc& desc, FunctionContext& context);

    // A member of the group, drawn; the key itself without a group, or when the group is unknown or empty. The answer
    // is a view of the key or of the tuning asset.
    static std::string_view ComparePushKey(std::string_view key, std::string_view groupKey);
    static std::string_view ComparePullKey(std::string_view key, std::string_view groupKey);
    static std::string_view CompareKnockOutKey(std::string_view key, std::string_view groupKey);
    // "Default" in place of an empty answer.
    static std::string_view CompareWallImpactKey(std::string_view key, std::string_view groupKey);
};

}

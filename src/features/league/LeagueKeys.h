#pragma once

#include "engine/Ref.h"
#include "engine/Task.h"
#include "engine/ui/Label.h"
#include "user/rules/EventDungeonRules.h"

#include <functional>
#include <optional>

struct BossChallengeModeTable;

namespace Tarnwick {

// What a battle of the round costs, and the keys that the player has for it today. They are filled up at midnight, and
// when a round begins. Nothing, with a line in the log, when a row is missing or makes no sense.
std::optional<EventDungeonRules::KeyState> FindLeagueKeys(const BossChallengeModeTable& round,
                                                          const HeldRecords<std::int32_t, UserItemKeyData>& keys);

// Until the keys are filled up again; then it calls the action. The label shows the time left, if there is one.
engine::Task<> AwaitLeagueKeys(engine::Ref<engine::Label> label, std::function<void()> refill,
                               engine::CancellationToken token);

}

#pragma once

#include "net/packets/QuestRecords.h"
#include "server/Turn.h"

#include <optional>

struct QuestTable;

namespace LocalServer::Quests {

// The row of the step that the quest is at; null when the tables have it no more.
const QuestTable* StepOf(const DesignRows& rows, const Tarnwick::Shared::CQuestInfo& quest);
// At its first step, or a later one, with what the player has done for it before it began. Stars and first victories do
// not come twice.
Tarnwick::Shared::CQuestInfo Begun(const Turn& turn, const QuestTable& step);
Tarnwick::Shared::EQuestState StateAt(std::int32_t count, const QuestTable& step);
// The next guide begins in the place of one whose reward was claimed. Nothing after the last.
void GoOnWithGuide(const Turn& turn, Tarnwick::Shared::CQuestInfo& claimed);

// What the steps give that the points have reached and nobody has claimed; they are claimed now. None: there is no such
// step.
std::optional<Items> ClaimSteps(Turn& turn, Tarnwick::Shared::CPointSetpInfo& points);

// A member's quests of the day: they begin with it, or with his joining.
void BeginGuildDay(Turn& turn);

}

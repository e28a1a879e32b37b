/*
 * Runs a list of records one after the other by looking up each record's type in a constant table.
 * The row says what must hold first, and a record whose needs are not met is skipped without a
 * message. What passes is noted in KindUsage and then cast to its own class for the operation. The
 * order of the rows is the numbering of the types, so a row can't be moved on its own.
 */
#include "battle/combat/functions/FunctionProcessor.h"

#include "battle/actors/core/Actor.h"
#include "battle/combat/functions/FunctionOperations.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/hub/KindUsage.h"
#include "engine/Log.h"
#include "engine/text/Format.h"

#include <array>

namespace {

using namespace FunctionOperations;

struct Kind
{
    // Asked of the taker at the moment of the call, so an earlier record of the same list can
    // change the answer for a later one.
    bool needsTargetableTaker;
    bool needsStage; // the lobby's figures play timelines too
    void (*run)(const Desc&, const FunctionData::Base&);
};

// A record that was written without its class claims the first kind.
template <class Record>
void RunAs(void (*operation)(const Desc&, const Record&), const Desc& desc, const FunctionData::Base& function)
{
    // The cast gives null when the class does not match the type; the operation is then skipped
    // and the list goes on.
    if (const auto* record = dynamic_cast<const Record*>(&function))
        return operation(desc, *record);
    engine::Log::WarningOnce(
        engine::Format("{0}를 {1}로 변환할 수 없습니다.", "FunctionData+Base", engine::RecordOf<Record>().Name()));
}

// Gives each operation a wrapper of one common signature, so that a plain function pointer fits in
// the table.
template <auto Operation>
void Run(const Desc& desc, const FunctionData::Base& function)
{
    RunAs(Operation, desc, function);
}

// By FunctionData::EType.
constexpr std::array<Kind, 23> Kinds{{
    {true, true, Run<DoDamageProcess>},
    {true, false, Run<DoAppendStatus>},
    {true, false, Run<DoEffect>},
    {true, false, Run<DoRemovePassive>},
    {true, true, Run<DoReaction>},
    {true, true, Run<DoPlaySkill>},
    {true, true, Run<DoNormalProjectile>},
    {true, false, Run<DoReflectWhilePushing>},
    {false, true, Run<DoSpawnMonster>},
    {false, false, Run<DoObjectHide>},
    {false, true, Run<DoSkillCooltimeReduction>},
    {false, true, Run<DoAddGold>},
    {false, true, Run<DoKillAllEnemy>},
    {true, true, Run<DoHeal>},
    {false, false, Run<DoIgnoreTarget>},
    {false, true, Run<DoPlayerAddExp>},
    {false, true, Run<DoPlayerPullItem>},
    {false, true, Run<DoPowerUp>},
    {false, true, Run<DoApplyPlayerModulePassive>},
    {false, true, Run<DoAddTimeLimit>},
    {false, true, Run<DoShowSpeechBubble>},
    {false, false, Run<DoCameraEffect>},
    {false, true, Run<DoCameraTarget>},
}};

}

Actor& FunctionOperations::Choose(const Desc& desc, FunctionData::EFunctionTarget target)
{
    if (target == FunctionData::EFunctionTarget::FunctionTaker)
        return *desc.functionTaker;
    // Without a passive's caster this falls through to the giver, as does any other target value.
    if (target == FunctionData::EFunctionTarget::PassiveCaster && desc.passiveCaster != nullptr)
        return *desc.passiveCaster;
    return *desc.functionGiver;
}

void FunctionProcessor::Do(const Desc& desc)
{
    for (const auto& function : desc.functionDataArray) {
        // Empty entries are allowed and skipped.
        if (function)
            DoFunction(desc, *function);
    }
}

void FunctionProcessor::DoFunction(const Desc& desc, const FunctionData::Base& function)
{
    // Type 3, for example, picks the fourth row, DoRemovePassive. A number outside the table makes
    // at() throw instead of reading past the end.
    const Kind& kind = Kinds.at(static_cast<std::size_t>(function.Type()));
    if (kind.needsTargetableTaker && !desc.functionTaker->CanTarget())
        return;
    if (kind.needsStage && !GameLogicHandler::Logic().HasLevelDesign())
        return;
    // Noted after both checks, so skipped records do not count.
    KindUsage::Note(KindUsage::EFamily::Function, function.Type());
    kind.run(desc, function);
}

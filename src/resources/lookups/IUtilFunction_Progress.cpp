/*
 * Answers look-ups in the tables of points, quests, attendance, mail, unlocks, notices, tutorials,
 * help, battle passes and introductions. A method overwrites its out parameter and returns whether
 * something was found, so a failed call leaves no old value of the caller's behind. A single row
 * comes either from a table's Find by ID or from a scan that stops at the first match. Rows
 * results are new vectors of pointers to table rows, while RowList results are the lists that the
 * tables hand out. No method keeps state, so none depends on an earlier call.
 */
#include "gamedesign/tables/AttendanceGroupTable.h"
#include "gamedesign/tables/BattlePassStepTable.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "gamedesign/tables/IntroduceTable.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "gamedesign/tables/PointStepTable.h"
#include "gamedesign/tables/TutorialOutGameTable.h"
#include "gamedesign/tables/TutorialTable.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/RowSearch.h"
#include "user/rules/DateTimeHelper.h"

namespace Tarnwick {

namespace {

// None after the highest number, which a server may send.
template <class Row>
const Row* FindNextStep(CorvexSDK::RowList<Row> rows, std::int32_t step)
{
    // The sum is taken in 64 bits because 2147483647 + 1 would overflow in 32; the search then
    // looks for 2147483648, which no 32-bit step can equal. Only the number directly after counts:
    // with steps 1, 2 and 4, asking after 2 looks for 3 and finds nothing.
    return FindRow(rows, [next = std::int64_t{step} + 1](const Row& row) { return row.step == next; });
}

// The column in the first and the last row.
template <class Row>
bool TryFindRange(CorvexSDK::RowList<Row> rows, std::int32_t Row::* column,
                  std::pair<std::int32_t, std::int32_t>& range)
{
    // Cleared first, so that an empty group leaves {0, 0} instead of the caller's old numbers.
    range = {};
    // No minimum or maximum is computed, so the pair spans the group only if its rows stand in
    // ascending order. Rows with 10, 50 and 200 give {10, 200}; a single row gives its value
    // twice.
    if (!rows.empty())
        range = {rows.front()->*column, rows.back()->*column};
    return !rows.empty();
}

// Gathers matching steps across all quests, in the order of the groups and then of the rows within
// each. A quest adds as many entries as it has matching steps.
IUtilFunction::Rows<QuestTable> FindSteps(auto matches)
{
    IUtilFunction::Rows<QuestTable> steps;
    for (const CorvexSDK::RowList<QuestTable> quest : QuestTable::FindGroupAll()) {
        for (const QuestTable* step : quest) {
            if (matches(*step))
                steps.push_back(step);
        }
    }
    return steps;
}

}

bool IUtilFunction::TryFindPoint(EPointType type, const PointTable*& row) const
{
    // Assigning inside the test keeps both answers in agreement: row is null exactly when the
    // result is false.
    return (row = FindRow(PointTable::FindAll(), &PointTable::type, type)) != nullptr;
}

bool IUtilFunction::TryFindPointStepTable(std::int32_t pointID, std::int32_t step, const PointStepTable*& row) const
{
    return (row = FindRow(PointStepTable::FindGroup(pointID), &PointStepTable::step, step)) != nullptr;
}

bool IUtilFunction::TryFindPointNextStepTable(std::int32_t pointID, std::int32_t nowStep,
                                              const PointStepTable*& row) const
{
    // False both for an unknown point and for one already at its last step; the result does not
    // tell these apart.
    return (row = FindNextStep(PointStepTable::FindGroup(pointID), nowStep)) != nullptr;
}

bool IUtilFunction::TryFindPointStepNeedPointRange(std::int32_t pointID,
                                                   std::pair<std::int32_t, std::int32_t>& range) const
{
    // The range is one of needed points, not of step numbers as in TryFindQuestStepRange.
    return TryFindRange(PointStepTable::FindGroup(pointID), &PointStepTable::needPoint, range);
}

bool IUtilFunction::TryFindQuestTable(std::int32_t questID, std::int32_t step, const QuestTable*& row) const
{
    return (row = FindRow(QuestTable::FindGroup(questID), &QuestTable::step, step)) != nullptr;
}

bool IUtilFunction::TryFindQuestNextStepTable(std::int32_t questID, std::int32_t nowStep, const QuestTable*& row) const
{
    return (row = FindNextStep(QuestTable::FindGroup(questID), nowStep)) != nullptr;
}

bool IUtilFunction::TryFindQuestStepRange(std::int32_t questID, std::pair<std::int32_t, std::int32_t>& range) const
{
    return TryFindRange(QuestTable::FindGroup(questID), &QuestTable::step, range);
}

bool IUtilFunction::TryFindGuideQuestTable(std::int32_t questID, const QuestTable*& row) const
{
    const RowList<QuestTable> steps = QuestTable::FindGroup(questID);
    // Takes whichever row stands first in the group without looking at its step number. The test
    // for empty must come before front().
    row = steps.empty() ? nullptr : steps.front();
    return row != nullptr;
}

bool IUtilFunction::TryFindQuestStep1Table(EQuestType type, Rows<QuestTable>& rows) const
{
    // Narrowing to step 1 gives one entry for a quest instead of one for each step; a quest whose
    // group has no step 1 is left out.
    rows = FindSteps([type](const QuestTable& row) { return row.questType == type && row.step == 1; });
    return !rows.empty();
}

bool IUtilFunction::TryFindEachTypeQuestTable(EQuestType type, Rows<QuestTable>& rows) const
{
    // Steps stay separate entries here, so a quest with three steps of this type adds three rows.
    rows = FindSteps([type](const QuestTable& row) { return row.questType == type; });
    return !rows.empty();
}

bool IUtilFunction::TryFindAttendanceTable(std::int32_t attendanceID, const AttendanceTable*& row) const
{
    return (row = AttendanceTable::Find(attendanceID)) != nullptr;
}

bool IUtilFunction::TryFindAttendanceTable(EAttendanceType type, const AttendanceTable*& row) const
{
    return (row = FindRow(AttendanceTable::FindAll(), &AttendanceTable::type, type)) != nullptr;
}

bool IUtilFunction::TryFindAttendanceGroupTable(std::int32_t attendanceGroupID,
                                                RowList<AttendanceGroupTable>& rows) const
{
    // The answer is the list's own conversion to bool, not a call of empty() as for tutorials.
    return static_cast<bool>(rows = AttendanceGroupTable::FindGroup(attendanceGroupID));
}

bool IUtilFunction::TryFindAttendanceGroupTable(std::int32_t attendanceGroupID, std::int32_t step,
                                                const AttendanceGroupTable*& row) const
{
    row = FindRow(AttendanceGroupTable::FindGroup(attendanceGroupID), &AttendanceGroupTable::step, step);
    return row != nullptr;
}

bool IUtilFunction::TryFindMailTemplate(EPostType type, const Mail_Template_Table*& row) const
{
    return (row = FindRow(Mail_Template_Table::FindAll(), &Mail_Template_Table::mailPostType, type)) != nullptr;
}

bool IUtilFunction::TryFindContentsUnlockTable(std::int32_t unlockID, const ContentsUnlockTable*& row) const
{
    return (row = ContentsUnlockTable::Find(unlockID)) != nullptr;
}

bool IUtilFunction::TryFindContentsUnlockTable(EContentsType type, const ContentsUnlockTable*& row) const
{
    return (row = FindRow(ContentsUnlockTable::FindAll(), &ContentsUnlockTable::contentsType, type)) != nullptr;
}

bool IUtilFunction::TryFindContentsUnlockTable(EConditionType conditionType, std::int32_t value,
                                               Rows<ContentsUnlockTable>& rows) const
{
    // Both columns must match, and several unlocks may share one condition, so the result is a
    // list.
    rows = FilterRows(ContentsUnlockTable::FindAll(), [&](const ContentsUnlockTable& row) {
        return row.conditionType == conditionType && row.value == value;
    });
    return !rows.empty();
}

bool IUtilFunction::TryFindNoticeEventTable(std::int32_t noticeID, const NoticeEventTable*& row) const
{
    return (row = NoticeEventTable::Find(noticeID)) != nullptr;
}

bool IUtilFunction::TryFindAllNoticeEventTable(RowList<NoticeEventTable>& rows) const
{
    return !(rows = NoticeEventTable::FindAll()).empty();
}

bool IUtilFunction::TryFindAllValidNoticeEventTable(Rows<NoticeEventTable>& rows) const
{
    // Read once, so that one call judges all notices by the same moment.
    const engine::DateTime now = DateTimeHelper::Now();
    rows = FilterRows(NoticeEventTable::FindAll(), [now](const NoticeEventTable& row) {
        return IsRunning(row, &NoticeEventTable::startTime, &NoticeEventTable::endTime, now);
    });
    return !rows.empty();
}

bool IUtilFunction::TryFindTutorialGroupTable(std::int32_t tutorialID, RowList<TutorialTable>& rows) const
{
    return !(rows = TutorialTable::FindGroup(tutorialID)).empty();
}

bool IUtilFunction::TryFindTutorialOutGameTable(EContentsType type, const TutorialOutGameTable*& row) const
{
    // In this table the contents type is held by the column posWithCondition.
    return (row = FindRow(TutorialOutGameTable::FindAll(), &TutorialOutGameTable::posWithCondition, type)) != nullptr;
}

bool IUtilFunction::TryFindHelpCenterTable(std::int32_t helpID, const HelpCenterTable*& row) const
{
    return (row = HelpCenterTable::Find(helpID)) != nullptr;
}

bool IUtilFunction::TryFindHelpCenterTable(EHelpCenter type, const HelpCenterTable*& row) const
{
    return (row = FindRow(HelpCenterTable::FindAll(), &HelpCenterTable::type, type)) != nullptr;
}

bool IUtilFunction::TryFindBattlePassTable(std::int32_t passID, const BattlePassTable*& row) const
{
    return (row = BattlePassTable::Find(passID)) != nullptr;
}

bool IUtilFunction::TryFindBattlePassStepTables(std::int32_t passID, RowList<BattlePassStepTable>& rows) const
{
    return !(rows = BattlePassStepTable::FindGroup(passID)).empty();
}

bool IUtilFunction::TryFindIntroduceTable(std::int32_t introduceID, const IntroduceTable*& row) const
{
    return (row = IntroduceTable::Find(introduceID)) != nullptr;
}

}

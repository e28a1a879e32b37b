/*
 * Computes the marks for a character level from one formula, GradeOf, which runs anew for each
 * question. The getters of numbers go through Get, which logs a level out of range and returns -1;
 * the getters of flags return false without a log.
 */
#include "user/rules/CharacterGradeHelper.h"

#include "engine/Log.h"
#include "engine/text/Format.h"

#include <string_view>

namespace Tarnwick::CharacterGradeHelper {
namespace {

// This is EvolveGrade plus six marks of six pieces, so the last level fills the last mark.
constexpr std::int32_t LastLevel = 62;

bool HasGrade(std::int32_t level)
{
    return level >= 1 && level <= LastLevel;
}

// The level must have passed HasGrade. Level 6 has 5 pieces of 5: one full mark, and an empty
// second one is shown. Level 26 has 25 pieces, so it shows five full marks and no sixth. Level 27
// begins anew with 1 piece of 6.
CharacterGradeVerificationData GradeOf(std::int32_t level)
{
    const bool isEvolved = level > EvolveGrade;
    const std::int32_t capacity = isEvolved ? 6 : 5; // also the number of marks
    const std::int32_t pieces = level - (isEvolved ? EvolveGrade : 1);
    const std::int32_t fullMarks = pieces / capacity;
    const bool isLast = fullMarks == capacity;
    const bool isComplete = pieces > 0 && pieces % capacity == 0;
    return {
        .GradeType = isEvolved ? 2 : 1,
        .ValidGrade = fullMarks,
        .ViewGrade = isLast ? fullMarks : fullMarks + 1,
        .Piece = isLast ? capacity : pieces % capacity,
        .PieceCapacity = capacity,
        .IsComplete = isComplete,
        .IsShowEmpty = isComplete && !isLast,
    };
}

// The member pointer selects which value of the computed grade is returned.
std::int32_t Get(std::int32_t level, std::int32_t CharacterGradeVerificationData::* value, std::string_view operation)
{
    if (HasGrade(level))
        return GradeOf(level).*value;
    engine::Log::Error(engine::Format("{0}에 대한 처리 오류 ({1})", operation, level));
    return -1;
}

}

std::int32_t GetGradeType(std::int32_t level)
{
    return Get(level, &CharacterGradeVerificationData::GradeType, "GetGradeType");
}

std::int32_t GetValidGrade(std::int32_t level)
{
    return Get(level, &CharacterGradeVerificationData::ValidGrade, "GetValidGrade");
}

std::int32_t GetViewGrade(std::int32_t level)
{
    return Get(level, &CharacterGradeVerificationData::ViewGrade, "GetViewGrade");
}

std::int32_t GetPiece(std::int32_t level)
{
    return Get(level, &CharacterGradeVerificationData::Piece, "GetPiece");
}

std::int32_t GetPieceCapacity(std::int32_t level)
{
    return Get(level, &CharacterGradeVerificationData::PieceCapacity, "GetPieceCapacity");
}

bool GetIsComplete(std::int32_t level)
{
    return HasGrade(level) && GradeOf(level).IsComplete;
}

bool GetIsShowEmpty(std::int32_t level)
{
    return HasGrade(level) && GradeOf(level).IsShowEmpty;
}

bool CheckEvolveGrade(std::int32_t level)
{
    return level == EvolveGrade;
}

// For a level out of range, each of the five numbers is -1 and logs its own error.
CharacterGradeVerificationData GetCharacterGradeVerificationData(std::int32_t level)
{
    return {
        .GradeType = GetGradeType(level),
        .ValidGrade = GetValidGrade(level),
        .ViewGrade = GetViewGrade(level),
        .Piece = GetPiece(level),
        .PieceCapacity = GetPieceCapacity(level),
        .IsComplete = GetIsComplete(level),
        .IsShowEmpty = GetIsShowEmpty(level),
    };
}

// No level gives this state, because level 27 already has one piece.
CharacterGradeVerificationData GetCharacterGradeEvolveVertificationData()
{
    return {.GradeType = 2, .ViewGrade = 1, .PieceCapacity = 6};
}

}

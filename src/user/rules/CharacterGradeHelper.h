#pragma once

#include <cstdint>

// The marks that show a character's level, 1 to 62. Every mark fills piece by piece; from EvolveGrade on, the character
// is evolved and its marks begin anew. Other levels give -1 or false.
namespace Tarnwick::CharacterGradeHelper {

inline constexpr std::int32_t EvolveGrade = 26;

struct CharacterGradeVerificationData
{
    std::int32_t GradeType = 0;     // 1, evolved 2
    std::int32_t ValidGrade = 0;    // full marks
    std::int32_t ViewGrade = 0;     // marks shown
    std::int32_t Piece = 0;         // of the last mark shown
    std::int32_t PieceCapacity = 0; // of every mark
    bool IsComplete = false;        // this level has filled a mark
    bool IsShowEmpty = false;       // this level shows a new mark
};

std::int32_t GetGradeType(std::int32_t level);
std::int32_t GetValidGrade(std::int32_t level);
std::int32_t GetViewGrade(std::int32_t level);
std::int32_t GetPiece(std::int32_t level);
std::int32_t GetPieceCapacity(std::int32_t level);
bool GetIsComplete(std::int32_t level);
bool GetIsShowEmpty(std::int32_t level);
bool CheckEvolveGrade(std::int32_t level);

CharacterGradeVerificationData GetCharacterGradeVerificationData(std::int32_t level);
// Just after the evolution, before its first piece.
CharacterGradeVerificationData GetCharacterGradeEvolveVertificationData();

}

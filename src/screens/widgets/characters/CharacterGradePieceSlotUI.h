#pragma once

#include "engine/Ref.h"
#include "engine/animation/Animator.h"
#include "screens/widgets/characters/ECharacterGradeType.h"

#include <string>
#include <vector>

namespace Tarnwick::UI {

// A star as the pieces that it is built from. Pieces count from 1; a number that it lacks plays nothing.
class CharacterGradePieceSlotUI : public engine::Component
{
public:
    // Shows that many pieces. Stars of the other set are refused.
    void UpdateViews(ECharacterGradeType gradeType, std::int32_t gradePiece);

    void ClearAnimation();
    void PlayGetPieceAnim(std::int32_t piece) { Play(piece, "UI_ANIM_Character_Star_GetPiece"); }
    // Shows the piece too.
    void PlayNextPieceAnim(std::int32_t piece);
    void PlayFullAnim(std::int32_t piece) { Play(piece, "UI_ANIM_Character_Star_Full"); }
    void PlayEmptyAnim(std::int32_t piece) { Play(piece, "UI_ANIM_Character_Star_Empty"); }

private:
    ENGINE_DESCRIBES_PRIVATE(CharacterGradePieceSlotUI);

    bool HasPiece(std::int32_t piece) const;
    void Play(std::int32_t piece, std::string_view state);

    ECharacterGradeType m_gradeType = ECharacterGradeType::Grade1;
    std::vector<engine::Ref<engine::SceneObject>> m_pieces;
    std::vector<engine::Ref<engine::Animator>> m_animPiece; // one for each
    std::string m_animNameInit;                             // their state at rest
};
ENGINE_RECORD(CharacterGradePieceSlotUI);

// Starts the state and shows its pose within this frame.
void ShowPoseAtOnce(engine::Animator& animator, std::string_view state);

}

/*
 * Shows a star as a number of pieces and plays the animation of a single piece. The piece objects
 * and their animators are two lists that share one numbering, and the methods that take a piece
 * number check it with HasPiece before they index either.
 */
#include "screens/widgets/characters/CharacterGradePieceSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CharacterGradePieceSlotUI, "Tarnwick.UI.CharacterGradePieceSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_gradeType, m_pieces, m_animPiece, m_animNameInit);
}

void ShowPoseAtOnce(engine::Animator& animator, std::string_view state)
{
    animator.Play(state, 0, 0.f);
    animator.Step(0.01f);
}

void CharacterGradePieceSlotUI::UpdateViews(ECharacterGradeType gradeType, std::int32_t gradePiece)
{
    // On a mismatch the pieces stay as they were, and only the log tells of it.
    if (gradeType == m_gradeType)
        ShowFirst(m_pieces, gradePiece);
    else
        engine::Log::Error(engine::Format("{0}와 {1}가 일치하지 않습니다.", gradeType, m_gradeType));
}

void CharacterGradePieceSlotUI::ClearAnimation()
{
    for (const engine::Ref<engine::Animator>& animator : m_animPiece)
        ShowPoseAtOnce(*animator, m_animNameInit);
}

void CharacterGradePieceSlotUI::PlayNextPieceAnim(std::int32_t piece)
{
    // The next piece lies past those already gained, so it has to be switched on for its animation
    // to be seen.
    if (HasPiece(piece))
        SetShown(m_pieces[static_cast<std::size_t>(piece - 1)], true);
    Play(piece, "UI_ANIM_Character_Star_NextPiece");
}

bool CharacterGradePieceSlotUI::HasPiece(std::int32_t piece) const
{
    // Both lists must hold the piece: with 5 animators but 4 objects, piece 5 is refused.
    return piece >= 1 && piece <= std::ssize(m_animPiece) && piece <= std::ssize(m_pieces);
}

void CharacterGradePieceSlotUI::Play(std::int32_t piece, std::string_view state)
{
    if (HasPiece(piece))
        m_animPiece[static_cast<std::size_t>(piece - 1)]->Play(state, 0, 0.f);
}

}

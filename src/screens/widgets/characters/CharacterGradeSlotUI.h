#pragma once

#include "screens/widgets/characters/CharacterGradePieceSlotUI.h"

namespace Tarnwick::UI {

// One place of a character's stars. It has a half for each set of stars, with the star whole and in pieces; an
// operation acts on the half of its type, and does nothing for a value that is no type.
class CharacterGradeSlotUI : public engine::Component
{
public:
    using GradeType = ECharacterGradeType;

    struct GradeGroup
    {
        void SetOff() const;
        void ShowOverlay(bool isShow) const;
        void ClearOverlay() const;

        GradeType m_gradeType = GradeType::Grade1;
        engine::Ref<engine::SceneObject> m_goGrade; // the whole star
        engine::Ref<CharacterGradePieceSlotUI> m_gradePieceSlotUI;
        bool m_useOverlay = false; // the flash of a star that has just come; without it, the rest may be missing
        engine::Ref<engine::SceneObject> m_goOverlay;
        engine::Ref<engine::Animator> m_animOverlay;
        engine::Ref<engine::Animator> m_animGrade;
    };

    // The place stays, empty.
    void SetOff();
    void SetCompleteGrade(GradeType type);
    void SetFragmentGrade(GradeType type, std::int32_t piece);

    void ClearAnimation(GradeType type);
    void PlayGetPieceAnim(GradeType type, std::int32_t piece) { Play(type, &Pieces::PlayGetPieceAnim, piece); }
    void PlayNextPieceAnim(GradeType type, std::int32_t piece) { Play(type, &Pieces::PlayNextPieceAnim, piece); }
    void PlayFullAnim(GradeType type, std::int32_t piece) { Play(type, &Pieces::PlayFullAnim, piece); }
    void PlayEmptyAnim(GradeType type, std::int32_t piece) { Play(type, &Pieces::PlayEmptyAnim, piece); }

    void ShowOverlay(GradeType type, bool isShow);
    void ClearOverlay();

private:
    ENGINE_DESCRIBES_PRIVATE(CharacterGradeSlotUI);
    using Pieces = CharacterGradePieceSlotUI;

    const GradeGroup* HalfOf(GradeType type) const;
    void Play(GradeType type, void (Pieces::*animation)(std::int32_t), std::int32_t piece);

    GradeGroup m_grade1Group;
    GradeGroup m_grade2Group{.m_gradeType = GradeType::Grade2};
};
ENGINE_RECORD(CharacterGradeSlotUI::GradeGroup);
ENGINE_RECORD(CharacterGradeSlotUI);

}

#pragma once

#include "screens/widgets/characters/CharacterGradeSlotUI.h"
#include "user/rules/CharacterGradeHelper.h"

namespace Tarnwick::UI {

// The row of stars that a character's level gives. Of more stars than it has places, it shows the first.
class CharacterGradeGroupSlotUI : public engine::Component
{
public:
    // The complete ones, and the pieces of the next if the level does not complete one.
    void UpdateViews_DetailSkillSlot(std::int32_t level);
    // In pieces, up to the star that is being filled. The piece last gained may pop in, and the next one blink.
    void UpdateViews_CharacterUpgrade(std::int32_t level, bool isAnimGet, bool isAnimNext);
    // The first, empty star of a character that has just evolved.
    void UpdateViewsEvolve();
    void SetEmpty();
    void SetOff();

    void InitAnim();
    // The flash of a new star, on a place that counts from 1.
    void ShowOverlay(ECharacterGradeType gradeType, std::int32_t viewGrade);

private:
    ENGINE_DESCRIBES_PRIVATE(CharacterGradeGroupSlotUI);

    void ShowPieces(const CharacterGradeHelper::CharacterGradeVerificationData& grade);
    // Null for a place that it lacks.
    CharacterGradeSlotUI* StarAt(std::int32_t place) const;

    engine::Ref<engine::SceneObject> m_root; // may be missing
    std::vector<engine::Ref<CharacterGradeSlotUI>> m_gradeSlotUIList;
};
ENGINE_RECORD(CharacterGradeGroupSlotUI);

}

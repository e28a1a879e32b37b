#pragma once

#include "engine/ui/Label.h"
#include "screens/widgets/characters/CharacterSelectSlotUI.h"
#include "screens/widgets/characters/CharacterSkillSlotUI.h"

#include <vector>

struct PlayerStatusLevelTable;

namespace Tarnwick::UI {

// A hero's name, figures and skills at one level.
struct HeroFigures
{
    // Of a skill that the hero has from his first level on.
    enum class EFirstSkill : std::uint8_t
    {
        WithoutStars,
        IconOnly
    };

    // Level 0: the player does not own him, and sees what the first level gives.
    void Show(const ::PlayerActorTable& hero, std::int32_t level, EFirstSkill firstSkill) const;
    void SetMethodCharacterSkillSlot(const CharacterSkillSlotUI::ClickMethod& open) const;

    engine::Ref<engine::Label> TextName;
    engine::Ref<engine::Label> TextAtk; // may be missing, as the next
    engine::Ref<engine::Label> TextHp;
    engine::Ref<engine::Label> TextStatus;                                   // the bonus for owning him
    std::vector<engine::Ref<CharacterSkillSlotUI>> CharacterSkillSlotUIList; // four

private:
    void SetCharacterSkillSlot(const PlayerStatusLevelTable& row, std::int32_t level, EFirstSkill firstSkill) const;
};
ENGINE_RECORD(HeroFigures);

// The same with his stars, for any screen that presents a hero.
struct CharacterDetailGroup : HeroFigures
{
    CharacterSelectSlotUI::GradeGroup GradeGroup;
};
ENGINE_RECORD(CharacterDetailGroup);

}

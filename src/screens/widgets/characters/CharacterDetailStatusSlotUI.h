#pragma once

#include "engine/ui/Label.h"
#include "gamedesign/tables/EActorStatusType.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/characters/CharacterGradeGroupSlotUI.h"

namespace Tarnwick::UI {

// A bonus that one of a character's levels gives, with the stars of that level; dim until he has reached it.
class CharacterDetailStatusSlotUI : public engine::Component
{
public:
    struct CharacterDetailStatusSlotModel
    {
        EActorStatusType StatusType{};
        std::int32_t StatusValue = 0;
        std::int32_t PlayerLevel = 0;     // that gives it
        std::int32_t PlayerUserLevel = 0; // that the character has
        bool IsEmphasis = false;
    };

    void UpdateViews(const CharacterDetailStatusSlotModel& model);
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(CharacterDetailStatusSlotUI);

    engine::Ref<engine::Label> m_textUnlock; // in place of stars, for the first level
    engine::Ref<engine::Label> m_textDescription;
    engine::Ref<CharacterGradeGroupSlotUI> m_gradeGroupSlotUI;
    engine::Ref<engine::SceneObject> m_goDimmed;
    engine::Ref<engine::SceneObject> m_goEmphasis;
};
ENGINE_RECORD(CharacterDetailStatusSlotUI);

class CharacterDetailStatusSlotUIList
    : public SlotList<CharacterDetailStatusSlotUI::CharacterDetailStatusSlotModel, CharacterDetailStatusSlotUI>
{
    void Show(Widget& row, const Entry& model, std::int32_t) override { row.UpdateViews(model); }
};
ENGINE_RECORD(CharacterDetailStatusSlotUIList);

}

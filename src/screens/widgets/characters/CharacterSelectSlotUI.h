#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/characters/ImageHolderGroup.h"
#include "user/rules/CharacterGradeHelper.h"

#include <functional>
#include <memory>
#include <vector>

struct PlayerActorTable;

namespace Tarnwick::UI {

// One character of the list of all: its portrait, stars and marks. The list gives it its actions and its models.
class CharacterSelectSlotUI : public engine::Component
{
public:
    struct CharacterSelectSlotModel
    {
        const ::PlayerActorTable* PlayerActorTable = nullptr;
        std::int32_t Level = 0; // 0 or less: the player does not own it
        bool IsNew = false;
        bool IsEquipped = false;
        bool IsConsumable = false; // he holds what its next level costs
        bool IsFocus = false;
        // Both take the character's ID, and must be set.
        std::function<bool(std::int32_t)> CheckPlayerCanUnlock;
        std::function<bool(std::int32_t)> IsPostEvolveTime; // it has evolved, and not risen since

        bool HavePlayer() const { return Level > 0; }
        void Clone(const CharacterSelectSlotModel& other) { *this = other; }
    };
    // Whole stars, lit and dim.
    struct GradeGroup
    {
        void SetGradeView(const CharacterGradeHelper::CharacterGradeVerificationData& grade) const;
        void SetEmptyGradeView() const; // of a character that the player does not own

        engine::Ref<engine::SceneObject> m_root;
        std::vector<ImageHolderGroup> m_grades;
    };
    struct DimmedGroup
    {
        engine::Ref<engine::Image> m_imgDimmed;
        engine::Ref<engine::Image> m_imgLock;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgHolderThumbnail;
    };

    std::function<void(std::int32_t characterID)> OnClickCharacter;
    std::function<void(std::int32_t characterID)> RemoveIsNewCharacter;

    engine::LayoutRect& View() const { return *m_view; }
    // A click clears the model's IsNew.
    void UpdateViews(std::shared_ptr<CharacterSelectSlotModel> model);
    void SetNew(bool isNew);
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(CharacterSelectSlotUI);

    void OnCreated() override;
    void OnClick();
    void UpdateGrade();
    void UpdateDimmed();

    engine::Ref<engine::LayoutRect> m_view;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Image> m_imgBackground;
    engine::Ref<engine::Image> m_imgThumbnail;
    GradeGroup m_gradeGroup;
    DimmedGroup m_dimmedGroup;
    engine::Ref<engine::Image> m_imgEquipMark;
    engine::Ref<engine::Image> m_imgSelectMark;
    engine::Ref<engine::Image> m_imgNewMark;
    engine::Ref<engine::Image> m_imgCanGradeUpMark;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnCharacter;
    engine::Ref<engine::SceneObject> m_goRedDotCanUnlock;

    std::shared_ptr<CharacterSelectSlotModel> m_model;
};
ENGINE_RECORD(CharacterSelectSlotUI::GradeGroup);
ENGINE_RECORD(CharacterSelectSlotUI::DimmedGroup);
ENGINE_RECORD(CharacterSelectSlotUI);

}

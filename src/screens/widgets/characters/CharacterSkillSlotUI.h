#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"

#include <functional>
#include <optional>
#include <string>

namespace Tarnwick::UI {

// One of a character's modules at one level: that level once he has it, else a lock and the stars that it takes.
class CharacterSkillSlotUI : public engine::Component
{
public:
    struct CharacterSkillSlotModel
    {
        std::int32_t ModuleID = 0;
        std::int32_t ModuleLevel = 0;
        std::string PlayerStatusLevelID; // the character's group of PlayerStatusLevelTable
        std::int32_t PlayerLevel = 0;    // 0: the player does not own the character
        bool IsHideGrade = false;
        bool IsHideLevel = false;
        bool IsHideDimmed = false;
        bool isHideLock = false;

        std::int32_t ModuleShowLevel() const { return ModuleLevel > 1 ? ModuleLevel : 1; }
        bool HaveModule() const { return ModuleLevel > 0; }
        // At the character's level. 0: it is none of his modules; -1: there is no such level, or it is still locked.
        std::int32_t GetUserModuleLv() const;
    };
    struct GradeGroup
    {
        engine::Ref<engine::SceneObject> m_root;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_star;
        engine::Ref<engine::Label> m_textCount;
    };
    using ClickMethod =
        std::function<void(const std::string& statusID, std::int32_t playerLevel, std::int32_t moduleID)>;

    ClickMethod OnClickSlot;

    // Its owner shows and hides it.
    void UpdateViews(CharacterSkillSlotModel model);
    void SetInteractable(bool interactable) { m_btnDetail->SetInteractable(interactable); }

private:
    ENGINE_DESCRIBES_PRIVATE(CharacterSkillSlotUI);

    void OnCreated() override;
    void OnClick();
    void ShowUnlockGrade();

    engine::Ref<engine::Image> m_imgIcon;
    engine::Ref<engine::Image> m_imgLock;
    engine::Ref<engine::Image> m_imgDimmed;
    engine::Ref<engine::Label> m_textLevel;
    GradeGroup m_gradeGroup;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDetail;

    std::optional<CharacterSkillSlotModel> m_model;
};
ENGINE_RECORD(CharacterSkillSlotUI::GradeGroup);
ENGINE_RECORD(CharacterSkillSlotUI);

}

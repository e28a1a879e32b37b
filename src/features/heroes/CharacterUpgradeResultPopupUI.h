/*
 * Holds the parts and the state of the upgrade result popup, whose input is locked by InitClear
 * and unlocked by DelayInteract once the wait is over. The module methods work by position,
 * through two arrays that gather the numbered slots and labels. Level rows are passed along as
 * pointers to design data and are not kept in the class.
 */
#pragma once

#include "features/heroes/CharacterPopupModels.h"
#include "lobby/core/ScreenView.h"
#include "screens/widgets/characters/CharacterSkillSlotUI.h"

#include <array>

struct PlayerStatusLevelTable;

namespace Script::UI::Presenter {

// What a character's new level has brought: stars, attack and health before and after, modules, a bonus. It takes no
// touches for its first moment.
class CharacterUpgradeResultPopupUI : public Tarnwick::UI::ScreenView<Tarnwick::UI::CharacterUpgradeResultPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(CharacterUpgradeResultPopupUI);
    using SkillSlot = engine::Ref<Tarnwick::UI::CharacterSkillSlotUI>;

    void Bind() override;
    // The lock is set while clearing, ahead of the delay that lifts it.
    void InitClear() override { SetInteractable(false); }
    void InitOpenState() override;
    // Unlocks on release too, so a popup closed before its delay has run does not leave its
    // controls locked.
    void ReleaseModel() override { SetInteractable(true); }

    engine::Task<> DelayInteract();
    void SetInteractable(bool interactable);
    void ShowStars();
    void ShowModules(const PlayerStatusLevelTable* now);
    // False when the module has no row, which makes ShowModules stop.
    bool ShowModule(const PlayerStatusLevelTable& now, std::size_t position);
    // before may be null; now must not be.
    void ShowFigures(const PlayerStatusLevelTable* before, const PlayerStatusLevelTable* now);
    void ShowOwnStatus(const PlayerStatusLevelTable* now);

    // Built on each call from the four members, in module order: index 0 is m_skillSlot1. The
    // order must match that of SkillNames, as ShowModule uses one index for both.
    std::array<SkillSlot, 4> SkillSlots() const { return {m_skillSlot1, m_skillSlot2, m_skillSlot3, m_skillSlot4}; }
    std::array<engine::Ref<engine::Label>, 4> SkillNames() const
    {
        return {m_textSkill1, m_textSkill2, m_textSkill3, m_textSkill4};
    }

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_dimmed;
    engine::Ref<engine::Label> m_textPrevGrade;
    engine::Ref<engine::Label> m_textCurrentGrade;
    engine::Ref<engine::SceneObject> m_go5Star;
    engine::Ref<engine::SceneObject> m_go6Star;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgHolderPrevStar;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgHolderNextStar;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::SceneObject> m_rootSkillSlot;
    SkillSlot m_skillSlot1, m_skillSlot2, m_skillSlot3, m_skillSlot4;
    engine::Ref<engine::Label> m_textSkill1, m_textSkill2, m_textSkill3, m_textSkill4;
    engine::Ref<engine::Label> m_textPrevAtk;
    engine::Ref<engine::Label> m_textCurrentAtk;
    engine::Ref<engine::Label> m_textPrevHp;
    engine::Ref<engine::Label> m_textCurrentHp;
    engine::Ref<engine::SceneObject> m_rootStatus;
    engine::Ref<engine::Label> m_textStatus;
    // With 0 there is no time to wait, and input is unlocked almost at once.
    float m_delayInteract = 0; // seconds
};
ENGINE_RECORD(CharacterUpgradeResultPopupUI);

}

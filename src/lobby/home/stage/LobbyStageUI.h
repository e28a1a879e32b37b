#pragma once

#include "lobby/home/SideButton.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/TextHolder.h"

struct DungeonTable;
namespace engine {
class Animator;
class Slider;
}

namespace Tarnwick::UI {

class ActorProfileUI;
class LobbySideUI;
class RedDotUI;

// The lobby's home: the main stage in focus with its start button, the hero, the buttons of the other kinds of stages,
// and the side menu. Each block of operations belongs to the file that heads it.
class LobbyStageUI : public UIView<LobbyStageUIModel>
{
public:
    using OxButton = CorvexSDK::Legacy::UI::OxButton;

    enum class StageLockState : std::uint8_t
    {
        Lock,
        Unlock,
        Release // the last battle has opened it: the lock is shown, for the animation to take it away
    };

    // The way to idle rewards, hard mode, event dungeons or the boss challenge.
    struct ActivityButton
    {
        // A locked one has neither dot nor mark.
        void SetLocked(bool isLocked) const;

        engine::Ref<engine::SceneObject> go;
        engine::Ref<OxButton> button;
        engine::Ref<engine::Image> icon;
        engine::Ref<engine::SceneObject> redDot;
        engine::Ref<engine::SceneObject> goExperienceGuide;
        engine::Ref<engine::SceneObject> goLock;
    };

    struct CharacterChangeButton
    {
        engine::Ref<engine::SceneObject> root;
        engine::Ref<OxButton> btnCharacter;
        engine::Ref<RedDotUI> redDotUI;
    };

    UIManager::EUIType UIType() const override { return UIManager::EUIType::LobbyStageUI; }
    bool HaveLastBattleResult() const { return m_model != nullptr && m_model->LastDungeonResult != nullptr; }

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyStageUI);

    using ImageHolder = CorvexSDK::Legacy::UI::ImageHolder;
    using TextHolder = CorvexSDK::Legacy::UI::TextHolder;

    // LobbyStageUI.cpp: opening, refreshes, guides and the background
    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;
    void ReleaseModel() override;

    void CancelWaits();
    void InstallRefreshes();
    void OpenActorAndSideMenu();
    void RegisterGuideCells() const;
    void Refresh();
    void CallSideMenu(std::function<void()> LobbySideUIModel::* action) const;
    void SetQuest() const;
    void MarkWayToQuest(std::int32_t questID) const;
    engine::Task<> UpdateMainLobbyChange(engine::CancellationToken token) const;
    // The default one, unless a seasonal one has that name.
    void ShowBackground(std::string_view name) const;

    // LobbyStageUI_Panel.cpp: the stage in focus
    void OpenPanel();
    void RefreshPanel() { SwitchLockObj(DrawPanel()); }
    StageLockState DrawPanel();
    // The record is null for a stage that is not open.
    void DrawWaves(const DungeonTable& stage, const UserDungeonData* record) const;
    void DrawCost(const DungeonTable& stage, bool isOpen);
    void SwitchLockObj(StageLockState state) const;

    // LobbyStageUI_Activities.cpp
    void DrawActivityButtons();
    void DrawIdleButton();
    void DrawCharacterButton() const;
    void DrawEventDungeonButton() const;
    void DrawBossChallengeButton() const;
    bool HasUnseenEventDungeon() const;
    bool CanEnterBossChallenge() const;

    engine::Ref<engine::Label> m_textStageName;
    engine::Ref<engine::Label> m_textStageStep;
    engine::Ref<OxButton> m_btnFocusDungeon;
    engine::Ref<ImageHolder> m_imgStageBg;
    engine::Ref<ImageHolder> m_imgStageActor;
    engine::Ref<engine::SceneObject> m_goStageLock;
    engine::Ref<engine::SceneObject> m_goStartLock;
    engine::Ref<engine::Image> m_imgStageLock;
    engine::Ref<engine::Image> m_imgStartLock;
    engine::Ref<engine::Animator> m_lockAnim;
    engine::Ref<engine::Label> m_textLock;
    engine::Ref<engine::Slider> m_sliderWave;
    engine::Ref<engine::Label> m_textWave;
    engine::Ref<engine::SceneObject> m_goBestRecord;
    engine::Ref<engine::Label> m_textBestRecord;
    engine::Ref<OxButton> m_btnStart;
    engine::Ref<ImageHolder> m_imgStart;
    engine::Ref<TextHolder> m_textStart;
    engine::Ref<TextHolder> m_textLocking;
    engine::Ref<ImageHolder> m_imgCost;
    engine::Ref<TextHolder> m_textCost;
    engine::Ref<engine::SceneObject> m_goStageExperienceGuide;

    ActivityButton m_btnStageIdle;
    ActivityButton m_btnHardMode;
    ActivityButton m_btnEventDungeon;
    ActivityButton m_btnBossChallenge;
    SideButton m_btnStageRewardTotal;
    CharacterChangeButton m_btnCharacterChange;

    engine::Ref<ActorProfileUI> m_actorProfileUI;
    engine::Ref<LobbySideUI> m_lobbySideUI;
    engine::Ref<engine::SceneObject> m_objOriBG;
    std::vector<engine::Ref<engine::SceneObject>> m_listChangeBG; // named as MainLobbyResourceTable names them
    engine::Ref<engine::Animator> m_animator;

    std::shared_ptr<LobbySideUIModel> m_sideModel; // while the side menu is open
    DungeonKey m_focusDungeon;
    engine::CancellationSource taskStageIdleNoti;
    engine::CancellationSource taskCheckStaminaCharged;
};
ENGINE_RECORD(LobbyStageUI);
ENGINE_RECORD(LobbyStageUI::ActivityButton);
ENGINE_RECORD(LobbyStageUI::CharacterChangeButton);

}

#pragma once

#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/pad/EDragCallbackType.h"
#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/tween/Tween.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "screens/core/UIBase.h"

#include <map>
#include <optional>

namespace engine {
class Animator;
class Button;
class ClipPlayer;
class Image;
class Label;
class OpacityGroup;
}

namespace Tarnwick {
class BossHPUI;
}

namespace Tarnwick::UI {

class ControllerUI;
class DamageMeter;
class DefenceLifeUI;
class DPS_UI;
class HitCounterUI;
class InGameTimerUI;
class KillCountUI;
class PassiveSlot;
class PauseUI;
class ResurrectionUI;
class ScreenDimmerUI;
class TutorialBinder;
class UIPanel;
class WaveProgressUI;

// The HUD: one view for all battles, with the pad, the pause screen and the revive popup inside it. It changes only by
// the battle's calls, and in its step by what the model has marked. The stage sets its mode, targets and texts before
// it opens; opening clears all else that the last battle has left. Times are seconds.
class MainUI final : public UIBase, public IMainUI
{
public:
    // One boss bar with all that stands around it.
    struct BossHPUIData
    {
        engine::Ref<BossHPUI> HPUI;
        engine::Ref<engine::SceneObject> NoramlGaugeBackground;
        engine::Ref<engine::SceneObject> GroggyGaugeBackground;
        engine::Ref<engine::Label> HPGaugeLineText;
        engine::Ref<engine::Image> IconMonsterType;
    };

    // MainUI.cpp

    UIManager::EUIType UIType() const override { return UIManager::EUIType::MainUI; }
    // It takes the battle's own model instead of one given.
    void Open(std::shared_ptr<IUIModelBase> model) override;
    void Close() override;
    void CleanUp();

    bool Visible() const;
    // The pause screen and the revive popup are seen all the same.
    void SetVisible(bool isVisible) override;

    void CustomEarlyUpdate(float frameTime) override;
    void CustomUpdate(float frameTime) override;

    void PlayRevenge() override;
    void PlayPointUp() override;
    void PlayPhase(LevelDesign& levelDesign) override;
    void OnResurrect() override;
    void OnStageFail() override { HidePanels(); }
    void OnStageClear() override { HidePanels(); }
    void OnStageEnd() override;
    void PlayAttackEffectAnim() override;
    void ShowTimeOut() override;
    void ShowWaveDescription(std::string_view textKey, float duration) override;
    void CleanUpWaveDescription() { m_waveDescTimer = 0; }
    void AddGameTime(float addTime) override;
    void Dimed(float duration, float alpha, float fadeInTime, float fadeOutTime) override;
    void AddPassiveSlot(const ModuleTable& module) override;
    void SetActivePassiveSlot(bool active);
    std::int32_t RemainLife() const;

    void SetTouchBlocker(bool state) override;
    bool IsTouchBlocking() const;
    void SetSkillBlocker(bool state) override;
    void SetPauseBlocker(bool state) override;
    void ShowPauseButton(bool isShow) override;
    void InitAutoButton() override;
    void SetAutoToggleAnim(bool state) override;
    void SetAutoToggleAnimFocus();
    void LockVirtualPadPosition(bool flag) override;
    void BindTouchDrag(std::function<void(EDragCallbackType)> callback);
    void UnBindTouchDragEvent();
    void ShowAttackGuideIcon(bool show) override;
    void BindTutorial() override;

    bool IsAblePause() const override;
    bool IsOpenPauseUI() const override;
    void OpenPauseUI() override;
    void ClosePauseUI() override;
    void OpenReusrrectionUI(bool isOpen) override;

    void InitDefaultMode() override;
    void InitGoldRushMode() override;
    void InitDefenceMode() override;
    void InitCandyDropMode() override;
    void InitBossChallengeMode() override;
    void SetActiveExpUI(bool active) override;
    void ChangeMaxKillCount(const std::vector<std::int16_t>& showKillCounts,
                            DungeonTable::DungeonType dungeonType) override;
    void SetCurrentWaveText(std::string_view text) override;

    void SetTotalDamageRecord(std::int64_t totalDamage) override;
    void SetIndividualDamageRecordUI(std::string_view skillName, std::string_view skillID,
                                     std::int64_t recordDamage) override;
    void RegisterDPSUI(const std::shared_ptr<SkillDPSRecord>& dpsRecord) override;
    void SetActiveDPSUI(bool active) override;

    // MainUI_BossHP.cpp: whom the boss bar follows.

    void PlayRiseBossHP(Actor& actor, float duration) override;
    void AssignBossHP(Actor& actor) override;
    void SetBossHP(Actor& actor) override;
    void OnDead(Actor& actor) override;
    void SetBossLevelUI(std::int32_t level, bool upDisplayLevel) override;

private:
    ENGINE_DESCRIBES_PRIVATE(MainUI);

    enum class ERiseState
    {
        None, // no bar
        Rising,
        End, // it follows a monster
    };

    struct BossHPInfo
    {
        engine::Ref<Actor> actor;
        std::int32_t LineCount = 1; // at least 1
        std::int32_t MaxHP = 0;
        std::int32_t MaxShield = 0;
        std::int32_t MaxGroggy = 0;
        std::int32_t PrevHP = 0;     // as last shown
        std::int32_t PrevShield = 0; // as last shown
    };

    void OnCreated() override;
    void OnStageStart();
    void ClosePopups();
    void HidePanels();
    void DestroyPassiveSlots();
    void SetGoldIcon(std::string_view name);
    void UpdateExp(const MainUIModel& model);
    void UpdateStageInfo(const MainUIModel& model, float dt);
    void UpdateKillCount(const MainUIModel& model, float dt);
    void ShowGold(std::int32_t amount);
    void BounceGold(float dt);

    BossHPUIData& BossBar();
    void CleanUpBossHP();
    void UpdateBossHP(float dt);
    void ShowBossHp(bool show);
    void ShowBossKind(MonsterActorTable::EMonsterType type);
    void EndRise();
    void ShowBossLines(std::int32_t lineIndex);
    void ShowBossLevel(std::int32_t statusLevel);
    // Null when all that are tracked are dead or gone.
    Actor* FirstLivingBoss() const;

    engine::Ref<engine::OpacityGroup> m_canvasGroup;
    engine::Ref<UIPanel> m_topPanel;
    engine::Ref<ControllerUI> m_controller;
    engine::Ref<engine::Button> m_pauseButton;
    engine::Ref<PauseUI> m_pauseUI;
    engine::Ref<ResurrectionUI> m_resurrectionUI;
    engine::Ref<engine::SceneObject> m_touchBlocker;
    std::vector<engine::Ref<engine::SceneObject>> m_skillBlockers;
    std::vector<engine::Ref<engine::SceneObject>> m_pauseBlockers;
    engine::Ref<TutorialBinder> m_tutorialBinder;
    engine::Ref<engine::Animator> m_autoToggleAnim;
    engine::Ref<engine::SceneObject> m_attackGuideIcon;
    engine::Ref<engine::SceneObject> m_editorInfo;
    engine::Ref<engine::SceneObject> m_cheatButton;

    engine::Ref<InGameTimerUI> m_timer;
    engine::Ref<engine::Label> m_currentWaveText;
    engine::Ref<engine::ClipPlayer> m_addTimeAnimation;
    engine::Ref<engine::Label> m_addTimeText;
    engine::Ref<engine::Image> m_goldIcon;
    engine::Ref<engine::Label> m_goldText;
    bool m_countsCandies = false; // there, in place of the gold
    engine::Ref<KillCountUI> m_killCount;
    engine::Ref<engine::SceneObject> m_expGroup;
    engine::Ref<engine::Image> m_expGauge;
    engine::Ref<engine::Label> m_levelText;
    engine::Ref<engine::SceneObject> m_passiveRow;
    engine::Ref<PassiveSlot> m_passiveSlotTemplate;
    engine::Ref<HitCounterUI> m_hitCounter;
    engine::Ref<DefenceLifeUI> m_defenceLife;
    engine::Ref<DamageMeter> m_damageMeter;
    engine::Ref<DPS_UI> m_dpsUI;

    engine::Ref<WaveProgressUI> m_waveProgress;
    engine::Ref<engine::Label> m_waveDescText;
    engine::Ref<engine::Animator> m_waveDescAnimator;
    engine::Ref<engine::Animator> m_modeFinishAnimator;
    engine::Ref<engine::SceneObject> m_timeOut;
    engine::Ref<engine::Animator> m_revengeAnimation;
    engine::Ref<engine::Animator> m_pointUpAnimation;
    engine::Ref<engine::Animator> m_attackEffectAnimator;
    engine::Ref<ScreenDimmerUI> m_dimmer;

    BossHPUIData m_normalBossBar;
    BossHPUIData m_challengeBossBar;
    engine::Vector2 m_eliteIconSize;
    engine::Vector2 m_bossIconSize;
    engine::Vector2 m_bossChallengeIconSize;
    engine::Vector2 m_eliteBarScale{1, 1};
    engine::Vector2 m_bossBarScale{1, 1};

    engine::Subscription m_pauseClick;
    std::map<const ModuleTable*, engine::Ref<PassiveSlot>> m_passiveSlots;
    float m_waveDescTimer = 0;   // seconds left
    float m_modeFinishTimer = 0; // seconds left
    float m_goldBounceTimer = 0; // seconds left

    std::vector<BossHPInfo> m_bosses; // in the order in which they came
    ERiseState m_riseState = ERiseState::None;
    engine::Ref<Actor> m_currentBoss;
    engine::Ref<Actor> m_reservedBoss;           // is shown when the rise ends
    std::optional<std::int32_t> m_lastBossLevel; // of a challenge's boss, as its status has it
    std::int32_t m_displayBossLevel = 0;         // goes on counting when that has reached its highest
    engine::Tween m_riseEnd;
    engine::Tween m_levelPunch;
};
ENGINE_RECORD(MainUI);
ENGINE_RECORD(MainUI::BossHPUIData);

}

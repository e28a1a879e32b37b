#include "battle/presentation/hud/MainUI.h"

#include "battle/flow/IClockHandler.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/IInGameManager.h"
#include "battle/presentation/counters/KillCountUI.h"
#include "battle/presentation/counters/WaveProgressUI.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "battle/presentation/hud/widgets/BossHPUI.h"
#include "battle/presentation/hud/widgets/DefenceLifeUI.h"
#include "battle/presentation/hud/widgets/HitCounterUI.h"
#include "battle/presentation/hud/widgets/InGameTimerUI.h"
#include "battle/presentation/hud/widgets/PassiveSlot.h"
#include "battle/presentation/hud/widgets/ScreenDimmerUI.h"
#include "battle/presentation/meter/DPS_UI.h"
#include "battle/presentation/meter/DamageMeter.h"
#include "battle/presentation/pad/ControllerUI.h"
#include "battle/presentation/pause/PauseUI.h"
#include "battle/presentation/revive/ResurrectionUI.h"
#include "battle/presentation/tutorial/TutorialBinder.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/ui/Image.h"
#include "engine/ui/OpacityGroup.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

namespace {

constexpr std::string_view ANIMATION_START = "Start";
constexpr std::string_view ANIMATION_END = "End";
constexpr std::string_view GOLD_ICON = "icon_hud_gold";
constexpr std::string_view CANDY_ICON = "icon_item_candy";

constexpr float GoldBounceTime = 0.1f;     // seconds
constexpr float GoldBounceHeight = 4;      // canvas units
constexpr float WaveDescExtraTime = 1.33f; // seconds, for the text to come in
constexpr std::int32_t WaveMarkCount = 4;
constexpr std::int32_t WaveBannerTime = 3; // seconds

GameLogicManager& Logic()
{
    return GameLogicHandler::Logic();
}

void SetAllActive(const std::vector<engine::Ref<engine::SceneObject>>& objects, bool active)
{
    for (const engine::Ref<engine::SceneObject>& object : objects)
        object->SetActive(active);
}

// The sign leaves when its time is up.
void CountDownSign(float& timer, engine::Animator& sign, float dt)
{
    if (timer <= 0)
        return;
    timer = std::max(0.0f, timer - dt);
    if (timer == 0)
        sign.Play(ANIMATION_END);
}

}

ENGINE_DESCRIBE(MainUI::BossHPUIData, "Tarnwick.UI.MainUI+BossHPUIData")
{
    ENGINE_MEMBERS(HPUI, NoramlGaugeBackground, GroggyGaugeBackground, HPGaugeLineText, IconMonsterType);
}

ENGINE_DESCRIBE(MainUI, "Tarnwick.UI.MainUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_canvasGroup, m_topPanel, m_controller, m_pauseButton, m_pauseUI, m_resurrectionUI, m_touchBlocker,
                   m_skillBlockers, m_pauseBlockers, m_tutorialBinder, m_autoToggleAnim, m_attackGuideIcon,
                   m_editorInfo, m_cheatButton);
    ENGINE_MEMBERS(m_timer, m_currentWaveText, m_addTimeAnimation, m_addTimeText, m_goldIcon, m_goldText, m_killCount,
                   m_expGroup, m_expGauge, m_levelText, m_passiveRow, m_passiveSlotTemplate, m_hitCounter,
                   m_defenceLife, m_damageMeter, m_dpsUI);
    ENGINE_MEMBERS(m_waveProgress, m_waveDescText, m_waveDescAnimator, m_modeFinishAnimator, m_timeOut,
                   m_revengeAnimation, m_pointUpAnimation, m_attackEffectAnimator, m_dimmer);
    ENGINE_MEMBERS(m_normalBossBar, m_challengeBossBar, m_eliteIconSize, m_bossIconSize, m_bossChallengeIconSize,
                   m_eliteBarScale, m_bossBarScale);
}

void MainUI::OnCreated()
{
    m_cheatButton->SetActive(false);
    m_pauseClick = m_pauseButton->Clicked().Subscribe([this] { OpenPauseUI(); });
    Object().SetActive(false); // a battle that fails to start never opens it, and so never closes it
}

void MainUI::Open(std::shared_ptr<IUIModelBase>)
{
    m_editorInfo->SetActive(false);
    CleanUp();
    mainUIModel = Logic().IMainUI().mainUIModel;
    Object().SetActive(true);
    OnStageStart();
}

void MainUI::OnStageStart()
{
    SetVisible(true);
    m_controller->Init(mainUIModel);
    OnResurrect();
    m_autoToggleAnim->Play("UI_ANIM_Main_Auto_Idle");

    const DungeonTable& dungeon = Logic().LevelDesign().Data();
    m_defenceLife->Object().SetActive(dungeon.type == DungeonTable::DungeonType::Defence);
    m_defenceLife->Init(*mainUIModel, dungeon.defenceModeLife,
                        Logic().InGameConstants().defenceModeLifeSubAnimaionUIInterval);
}

void MainUI::Close()
{
    ClosePopups();
    SetSkillBlocker(false); // a tutorial may have been cut short
    SetPauseBlocker(false);
    ShowAttackGuideIcon(false);
    Object().SetActive(false);
}

void MainUI::ClosePopups()
{
    ClosePauseUI();
    OpenReusrrectionUI(false);
}

void MainUI::CleanUp()
{
    m_controller->CleanUp();
    CleanUpBossHP();
    m_hitCounter->CleanUp();
    ClosePopups();
    m_levelText->SetText({});
    m_expGauge->SetFillAmount(0);
    m_waveProgress->Close();
    m_waveProgress->SetActiveProgressGauge(true);
    m_killCount->Object().SetActive(true);
    m_timeOut->SetActive(false);
    m_addTimeText->SetText({});
    CleanUpWaveDescription();
    m_modeFinishTimer = 0; // the signs themselves come to rest when the view is shown
    m_dimmer->CleanUp();
    DestroyPassiveSlots();
    m_defenceLife->Object().SetActive(false);
    m_damageMeter->Init();
    m_dpsUI->CleanUp();
}

bool MainUI::Visible() const
{
    return m_canvasGroup->Alpha() > 0;
}

void MainUI::SetVisible(bool isVisible)
{
    SetGroupVisible(*m_canvasGroup, isVisible);
}

void MainUI::CustomEarlyUpdate(float)
{
    m_controller->CustomUpdate();
}

void MainUI::CustomUpdate(float frameTime)
{
    const float dt = frameTime * Logic().LevelDesign().Clock().TimeScale();
    MainUIModel& model = *mainUIModel;
    UpdateBossHP(dt);
    m_hitCounter->CustomUpdate(model, dt);
    UpdateExp(model);
    m_waveProgress->CustomUpdate(dt);
    UpdateStageInfo(model, dt);
    m_dimmer->CustomUpdate(dt);
    m_defenceLife->CustomUpdate(model, dt);
    m_controller->CustomLateUpdate(dt);
    m_attackEffectAnimator->Step(dt);
    model.ClearDirty();
}

void MainUI::UpdateExp(const MainUIModel& model)
{
    if (model.LevelDirty)
        m_levelText->SetText(std::to_string(model.Level));
    if (model.EXPDirty)
        m_expGauge->SetFillAmount(model.NeedExp > 0 ? static_cast<float>(model.Exp) / static_cast<float>(model.NeedExp)
                                                    : 0);
}

void MainUI::UpdateStageInfo(const MainUIModel& model, float dt)
{
    if (model.GameTimeIsDirty) {
        m_timer->UpdateText(model.GameTime, dt, model.ForceGameTime);
        if (Logic().LevelDesign().CurrentWaveStep() == 0)
            m_timer->Calm();
    }
    if (model.CandyDropModeItemCountDirty && !m_countsCandies) // the first one on the harvest trail
        SetGoldIcon(CANDY_ICON);
    if (model.GoldDirty || model.CandyDropModeItemCountDirty)
        ShowGold(m_countsCandies ? Logic().Cache().PlayerConsumeItemRecord.GetHalloweenCandyCount() : model.Gold);
    CountDownSign(m_waveDescTimer, *m_waveDescAnimator, dt);
    CountDownSign(m_modeFinishTimer, *m_modeFinishAnimator, dt);
    UpdateKillCount(model, dt);
    BounceGold(dt);
}

void MainUI::UpdateKillCount(const MainUIModel& model, float dt)
{
    if (model.WaveKillCountDirty)
        m_killCount->SetKillCount(model.TotalKillCountPerStep);
    if (model.GoldRushModeKillCountDirty)
        m_killCount->SetGoldRushCount(model.GoldRushModeKillCount);
    else if (model.DefenseModeMonsterCountDirty)
        m_killCount->SetDefenceCount(model.DefenseModeMonsterCount);
    else if (model.CandyDropModeKillCountDirty)
        m_killCount->SetCandyDropCount(model.CandyDropModeKillCount);
    m_killCount->CustomUpdate(dt);
}

void MainUI::ShowGold(std::int32_t amount)
{
    m_goldText->SetText(StringConvert::BuildUnitNum(amount));
    m_goldBounceTimer = GoldBounceTime;
}

void MainUI::BounceGold(float dt)
{
    if (m_goldBounceTimer <= 0)
        return;
    m_goldBounceTimer -= dt;
    const float height = m_goldBounceTimer > 0 ? GoldBounceHeight * (1 - m_goldBounceTimer / GoldBounceTime) : 0;
    engine::LayoutRect& rect = m_goldText->GetRect();
    rect.SetAnchoredPosition({rect.AnchoredPosition().x, height});
}

// Events of the battle

void MainUI::PlayRevenge()
{
    m_revengeAnimation->Play(ANIMATION_START, 0, 0);
}

void MainUI::PlayPointUp()
{
    m_pointUpAnimation->Play(ANIMATION_START, 0, 0);
}

void MainUI::PlayAttackEffectAnim()
{
    m_attackEffectAnimator->Play("UI_ANIM_Attack_Effect");
}

void MainUI::PlayPhase(LevelDesign& levelDesign)
{
    const std::int32_t step = levelDesign.CurrentWaveStep();
    const std::int32_t lastStep = levelDesign.LastWaveStep();
    const WaveTable& row = levelDesign.GetWaveStepData(step);
    const auto showWaveText = [director = engine::Ref(&levelDesign)] {
        if (director)
            director->SetCurrentWaveText();
    };
    WaveProgressUI::WaveProgressDesc desc{.CurrentStepIconName = row.progressIcon,
                                          .LastStepIconName = levelDesign.GetWaveStepData(lastStep).progressIcon,
                                          .LastStep = lastStep,
                                          .Description = Translated(row.startDesc),
                                          .DescDuration = WaveBannerTime,
                                          .IsFirstWave = step == 1,
                                          .SetWaveText = showWaveText};
    const std::int32_t first = std::max(1, step - 1);
    for (std::int32_t mark = first; mark < first + WaveMarkCount && mark <= lastStep; ++mark)
        desc.WaveMarkUIInfoArray.push_back({mark, levelDesign.GetWaveStepData(mark).progressIcon});
    m_waveProgress->Set(std::move(desc));
}

void MainUI::OnResurrect()
{
    m_hitCounter->Hide();
    m_topPanel->SetVisible(true);
    m_controller->SetVisible(true);
}

void MainUI::HidePanels()
{
    m_topPanel->SetVisible(false);
    m_controller->SetVisible(false);
    DestroyPassiveSlots();
}

void MainUI::OnStageEnd()
{
    HidePanels();
    m_modeFinishAnimator->Play(ANIMATION_START, 0, 0);
    m_modeFinishTimer = Logic().InGameConstants().FinishDescDuration;
}

void MainUI::ShowTimeOut()
{
    m_timeOut->SetActive(true);
}

void MainUI::ShowWaveDescription(std::string_view textKey, float duration)
{
    if (duration <= 0 || textKey.empty())
        return;
    m_waveDescText->SetText(Translated(textKey));
    m_waveDescAnimator->Play(ANIMATION_START, 0, 0);
    m_waveDescTimer = duration + WaveDescExtraTime;
}

void MainUI::AddGameTime(float addTime)
{
    m_addTimeText->SetText(StringConvert::ToTimeString(addTime, StringConvert::TimerFormat::MMSS));
    m_addTimeAnimation->Play();
}

void MainUI::Dimed(float duration, float alpha, float fadeInTime, float fadeOutTime)
{
    m_dimmer->Dimed(duration, alpha, fadeInTime, fadeOutTime);
}

void MainUI::AddPassiveSlot(const ModuleTable& module)
{
    engine::Ref<PassiveSlot>& slot = m_passiveSlots[&module];
    if (!slot) {
        slot = m_passiveSlotTemplate->Object().Clone(m_passiveRow.Get()).GetComponent<PassiveSlot>();
        slot->Init();
        slot->SetVisible(true);
    }
    slot->UpdateViews({module.icon});
}

void MainUI::SetActivePassiveSlot(bool active)
{
    m_passiveRow->SetActive(active);
}

void MainUI::DestroyPassiveSlots()
{
    for (const auto& [module, slot] : std::exchange(m_passiveSlots, {}))
        slot->Object().DestroyNow();
}

std::int32_t MainUI::RemainLife() const
{
    return m_defenceLife->RemainLife(*mainUIModel);
}

// Controls

void MainUI::SetTouchBlocker(bool state)
{
    m_touchBlocker->SetActive(state);
}

bool MainUI::IsTouchBlocking() const
{
    return m_touchBlocker->IsActive();
}

void MainUI::SetSkillBlocker(bool state)
{
    SetAllActive(m_skillBlockers, state);
}

void MainUI::SetPauseBlocker(bool state)
{
    SetAllActive(m_pauseBlockers, state);
}

void MainUI::ShowPauseButton(bool isShow)
{
    m_pauseButton->Object().SetActive(isShow);
}

void MainUI::InitAutoButton()
{
    m_controller->SubscribeAutoButtonEvent();
}

void MainUI::SetAutoToggleAnim(bool state)
{
    m_autoToggleAnim->Play(state ? "UI_ANIM_Main_Auto_Wait" : "UI_ANIM_Main_Auto");
}

void MainUI::SetAutoToggleAnimFocus()
{
    m_autoToggleAnim->Play("UI_ANIM_Main_Auto_Focus");
}

void MainUI::LockVirtualPadPosition(bool flag)
{
    m_controller->LockVirtualPadPosition(flag);
}

void MainUI::BindTouchDrag(std::function<void(EDragCallbackType)> callback)
{
    m_controller->BindTouchDragEvent(std::move(callback));
}

void MainUI::UnBindTouchDragEvent()
{
    m_controller->UnBindTouchDragEvent();
}

void MainUI::ShowAttackGuideIcon(bool show)
{
    m_attackGuideIcon->SetActive(show);
}

void MainUI::BindTutorial()
{
    m_tutorialBinder->Bind();
}

// The pause screen and the revive popup

bool MainUI::IsAblePause() const
{
    return m_pauseButton->Object().IsActive();
}

bool MainUI::IsOpenPauseUI() const
{
    return m_pauseUI->Object().IsActive();
}

void MainUI::OpenPauseUI()
{
    using enum MonsterActorTable::EMonsterType;
    // The button can be reached between two picks and around an ad. Closing would let the battle run on behind those.
    if (IsOpenPauseUI() || Logic().isOpendPopup)
        return;
    const BattleCache& run = Logic().Cache();
    auto model = std::make_shared<PauseUIModel>();
    model->OwnedModuleListData = run.GetOwnedModuleAssembly();
    model->gold = mainUIModel->Gold;
    for (const MonsterActorTable::EMonsterType type : {Normal, Elite, Boss})
        model->kill += run.GetTotalKillCountPerStage(type);
    model->activeOutGameMethod = std::bind_front(&IInGameManager::GiveUpGame, Logic().LogicDesc().inGameManager);
    model->OnOpenTooltipPopup = OnOpenTooltipPopupOnlyForBind;
    m_pauseUI->Open(std::move(model));
}

void MainUI::ClosePauseUI()
{
    if (IsOpenPauseUI())
        m_pauseUI->Close();
}

void MainUI::OpenReusrrectionUI(bool isOpen)
{
    if (isOpen)
        m_resurrectionUI->Open(ResurrectionUIModel::OfBattle());
    else
        m_resurrectionUI->Close();
}

// The panels of the stage's mode

void MainUI::SetGoldIcon(std::string_view name)
{
    m_countsCandies = name == CANDY_ICON;
    GameLogicHandler::Resource().Sprite().AdjustSprite2Image(AtlasTarget::InGameHUD, name, m_goldIcon.Get());
}

void MainUI::InitDefaultMode()
{
    SetGoldIcon(GOLD_ICON);
}

void MainUI::InitGoldRushMode()
{
    m_killCount->InitGoldRushCount();
    SetGoldIcon(GOLD_ICON);
}

void MainUI::InitDefenceMode()
{
    m_killCount->InitDefenseCount();
    SetGoldIcon(GOLD_ICON);
}

void MainUI::InitCandyDropMode()
{
    m_killCount->InitCandyDropCount();
    SetGoldIcon(CANDY_ICON);
}

void MainUI::InitBossChallengeMode()
{
    SetActiveExpUI(false);
    m_waveProgress->SetActiveProgressGauge(false);
    m_killCount->InitBossChallengeCount();
    SetGoldIcon(GOLD_ICON);
}

void MainUI::SetActiveExpUI(bool active)
{
    m_expGroup->SetActive(active);
}

void MainUI::ChangeMaxKillCount(const std::vector<std::int16_t>& showKillCounts, DungeonTable::DungeonType dungeonType)
{
    m_killCount->ChangeMaxCount(showKillCounts, dungeonType);
}

void MainUI::SetCurrentWaveText(std::string_view text)
{
    m_currentWaveText->SetText(std::string(text));
}

// The damage meter

void MainUI::SetTotalDamageRecord(std::int64_t totalDamage)
{
    m_damageMeter->SetTotalDamageRecord(totalDamage);
}

void MainUI::SetIndividualDamageRecordUI(std::string_view skillName, std::string_view skillID,
                                         std::int64_t recordDamage)
{
    m_damageMeter->UpdateRecordDamageUI(skillName, skillID, recordDamage, false);
}

void MainUI::RegisterDPSUI(const std::shared_ptr<SkillDPSRecord>& dpsRecord)
{
    m_dpsUI->RegisterDPSUI(dpsRecord);
}

void MainUI::SetActiveDPSUI(bool active)
{
    m_dpsUI->Object().SetActive(active);
}

}

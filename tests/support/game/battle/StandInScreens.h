#pragma once

#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/world/EmptyEntityUI.h"
#include "screens/core/UIAssetManager.h"
#include "screens/core/UIBase.h"

#include <map>
#include <set>

// A view that shows nothing and keeps what it was opened with.
class StandInView : public Tarnwick::UI::UIBase
{
public:
    Tarnwick::UIManager::EUIType UIType() const override { return type; }
    void Open(std::shared_ptr<Tarnwick::UI::IUIModelBase> opened) override;
    void Close() override;

    bool IsOpen() const;
    // Null when it is closed, or open with another class.
    template <class Model>
    std::shared_ptr<Model> ModelAs() const
    {
        return std::dynamic_pointer_cast<Model>(model);
    }

    Tarnwick::UIManager::EUIType type{};
    std::shared_ptr<Tarnwick::UI::IUIModelBase> model;
    int openings = 0;

private:
    void OnEnabled() override {}
    void OnDisabled() override {}
};
ENGINE_RECORD(StandInView);

// Counts the battle's calls to its HUD by the operation's name.
class RecordingHud final : public StandInView, public Tarnwick::UI::IMainUI
{
public:
    int Count(std::string_view operation) const { return m_calls.contains(operation) ? m_calls.at(operation) : 0; }

    engine::Event<> stepBegins; // where the pad would be read
    engine::Event<> stepEnds;
    bool isPauseOpen = false;
    bool isReviveOpen = false;

    void CustomEarlyUpdate(float) override { stepBegins.Raise(); }
    void CustomUpdate(float) override { stepEnds.Raise(); }
    bool IsAblePause() const override { return true; }
    bool IsOpenPauseUI() const override { return isPauseOpen; }
    void OpenPauseUI() override { isPauseOpen = true; }
    void ClosePauseUI() override { isPauseOpen = false; }
    void OpenReusrrectionUI(bool isOpen) override { isReviveOpen = isOpen; }

    void SetVisible(bool) override { Note(__func__); }
    void PlayRevenge() override { Note(__func__); }
    void PlayPointUp() override { Note(__func__); }
    void PlayPhase(LevelDesign&) override { Note(__func__); }
    void OnResurrect() override { Note(__func__); }
    void OnStageFail() override { Note(__func__); }
    void OnStageClear() override { Note(__func__); }
    void OnStageEnd() override { Note(__func__); }
    void PlayAttackEffectAnim() override { Note(__func__); }
    void ShowTimeOut() override { Note(__func__); }
    void ShowWaveDescription(std::string_view, float) override { Note(__func__); }
    void AddGameTime(float) override { Note(__func__); }
    void Dimed(float, float, float, float) override { Note(__func__); }
    void AddPassiveSlot(const ModuleTable&) override { Note(__func__); }
    void PlayRiseBossHP(Actor&, float) override { Note(__func__); }
    void AssignBossHP(Actor&) override { Note(__func__); }
    void SetBossHP(Actor&) override { Note(__func__); }
    void OnDead(Actor&) override { Note(__func__); }
    void SetBossLevelUI(std::int32_t, bool) override { Note(__func__); }
    void SetTouchBlocker(bool) override { Note(__func__); }
    void SetSkillBlocker(bool) override { Note(__func__); }
    void SetPauseBlocker(bool) override { Note(__func__); }
    void ShowPauseButton(bool) override { Note(__func__); }
    void InitAutoButton() override { Note(__func__); }
    void SetAutoToggleAnim(bool) override { Note(__func__); }
    void LockVirtualPadPosition(bool) override { Note(__func__); }
    void ShowAttackGuideIcon(bool) override { Note(__func__); }
    void BindTutorial() override { Note(__func__); }
    void InitDefaultMode() override { Note(__func__); }
    void InitGoldRushMode() override { Note(__func__); }
    void InitDefenceMode() override { Note(__func__); }
    void InitCandyDropMode() override { Note(__func__); }
    void InitBossChallengeMode() override { Note(__func__); }
    void SetActiveExpUI(bool) override { Note(__func__); }
    void ChangeMaxKillCount(const std::vector<std::int16_t>&, DungeonTable::DungeonType) override { Note(__func__); }
    void SetCurrentWaveText(std::string_view) override { Note(__func__); }
    void SetTotalDamageRecord(std::int64_t) override { Note(__func__); }
    void SetIndividualDamageRecordUI(std::string_view, std::string_view, std::int64_t) override { Note(__func__); }
    void RegisterDPSUI(const std::shared_ptr<SkillDPSRecord>&) override { Note(__func__); }
    void SetActiveDPSUI(bool) override { Note(__func__); }

private:
    void Note(std::string_view operation) { ++m_calls[operation]; }

    std::map<std::string_view, int> m_calls;
};
ENGINE_RECORD(RecordingHud);

// Knows whom the markers at the screen's edge point at, and how many numbers and bubbles were asked for.
class RecordingEntityUI final : public StandInView, public Tarnwick::UI::EmptyEntityUI
{
public:
    using EmptyEntityUI::SetDamageUI;
    using EmptyEntityUI::SetIndicator;

    void SetDamageUI(Actor&, const FunctionContext&) override { ++damageNumbers; }
    void SetSpeechBubbleUI(const Tarnwick::UI::SpeechBubbleDesc&) override { ++speechBubbles; }
    void SetIndicator(Actor& targetActor) override;
    void ReleaseIndicator(MonsterActorTable::EMonsterType type) override;

    std::map<MonsterActorTable::EMonsterType, const Actor*> indicated; // null when released
    int damageNumbers = 0;
    int speechBubbles = 0;
};
ENGINE_RECORD(RecordingEntityUI);

// Has a stand-in for every screen, and gives it out for all but the real ones.
class StandInScreens final : public Tarnwick::IUIAssetHandler
{
public:
    explicit StandInScreens(std::set<Tarnwick::UIManager::EUIType> realScreens = {});

    StandInView& StandIn(Tarnwick::UIManager::EUIType type);
    Tarnwick::UI::UIBase* GetUI(Tarnwick::UIManager::EUIType type) override;
    engine::Transform* GetUIParent() override;

private:
    engine::SceneObject& m_root;
    std::map<Tarnwick::UIManager::EUIType, StandInView*> m_views;
    std::set<Tarnwick::UIManager::EUIType> m_realScreens;
    Tarnwick::UIAssetManager m_assets;
};

#pragma once

#include "battle/presentation/hud/IMainUI.h"

#include <stdexcept>
#include <string>

namespace Tarnwick::UI {

// Stands where the HUD would while figures act in the lobby. It ignores what they may report, and refuses what only a
// battle asks for.
class EmptyMainUI final : public IMainUI
{
public:
    void SetVisible(bool) override {}
    void OnStageEnd() override {}
    void ShowTimeOut() override {}
    void ShowWaveDescription(std::string_view, float) override {}
    void AddGameTime(float) override {}
    void AddPassiveSlot(const ModuleTable&) override {}
    void PlayRiseBossHP(Actor&, float) override {}
    void AssignBossHP(Actor&) override {}
    void SetBossHP(Actor&) override {}
    void SetBossLevelUI(std::int32_t, bool) override {}
    void ShowAttackGuideIcon(bool) override {}
    void InitDefaultMode() override {}
    void InitGoldRushMode() override {}
    void InitDefenceMode() override {}
    void InitCandyDropMode() override {}
    void InitBossChallengeMode() override {}
    void SetActiveExpUI(bool) override {}
    void ChangeMaxKillCount(const std::vector<std::int16_t>&, DungeonTable::DungeonType) override {}
    void SetCurrentWaveText(std::string_view) override {}
    void SetTotalDamageRecord(std::int64_t) override {}
    void SetIndividualDamageRecordUI(std::string_view, std::string_view, std::int64_t) override {}
    void RegisterDPSUI(const std::shared_ptr<SkillDPSRecord>&) override {}
    void SetActiveDPSUI(bool) override {}

    void PlayRevenge() override { Refuse(__func__); }
    void PlayPointUp() override { Refuse(__func__); }
    void PlayPhase(LevelDesign&) override { Refuse(__func__); }
    void OnResurrect() override { Refuse(__func__); }
    void OnStageFail() override { Refuse(__func__); }
    void OnStageClear() override { Refuse(__func__); }
    void PlayAttackEffectAnim() override { Refuse(__func__); }
    void Dimed(float, float, float, float) override { Refuse(__func__); }
    void OnDead(Actor&) override { Refuse(__func__); }
    void CustomEarlyUpdate(float) override { Refuse(__func__); }
    void CustomUpdate(float) override { Refuse(__func__); }
    void SetTouchBlocker(bool) override { Refuse(__func__); }
    void SetSkillBlocker(bool) override { Refuse(__func__); }
    void SetPauseBlocker(bool) override { Refuse(__func__); }
    void ShowPauseButton(bool) override { Refuse(__func__); }
    void InitAutoButton() override { Refuse(__func__); }
    void SetAutoToggleAnim(bool) override { Refuse(__func__); }
    void LockVirtualPadPosition(bool) override { Refuse(__func__); }
    void BindTutorial() override { Refuse(__func__); }
    bool IsAblePause() const override { Refuse(__func__); }
    bool IsOpenPauseUI() const override { Refuse(__func__); }
    void OpenPauseUI() override { Refuse(__func__); }
    void ClosePauseUI() override { Refuse(__func__); }
    void OpenReusrrectionUI(bool) override { Refuse(__func__); }

private:
    [[noreturn]] static void Refuse(const char* operation)
    {
        throw std::logic_error(std::string("There is no HUD outside a battle: ") + operation);
    }
};

}

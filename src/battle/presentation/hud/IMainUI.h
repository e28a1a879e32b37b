#pragma once

#include "gamedesign/tables/DungeonTable.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

class Actor;
class LevelDesign;
struct ModuleTable;
struct SkillDPSRecord;

namespace Tarnwick::UI {

struct MainUIModel;
struct TooltipPopupOrder;

// The HUD as the battle calls it. Values that change often go through the model instead. Times are seconds.
class IMainUI
{
public:
    virtual ~IMainUI() = default;

    std::shared_ptr<MainUIModel> mainUIModel; // set when the battle starts; none in the lobby
    std::function<void(const TooltipPopupOrder&)> OnOpenTooltipPopupOnlyForBind; // set by the battle mode

    // Hidden, it ignores touches.
    virtual void SetVisible(bool isVisible) = 0;

    // Events of the battle
    virtual void PlayRevenge() = 0;
    virtual void PlayPointUp() = 0;
    virtual void PlayPhase(LevelDesign& levelDesign) = 0;
    virtual void OnResurrect() = 0;
    virtual void OnStageFail() = 0;
    virtual void OnStageClear() = 0;
    virtual void OnStageEnd() = 0;
    virtual void PlayAttackEffectAnim() = 0;
    virtual void ShowTimeOut() = 0;
    virtual void ShowWaveDescription(std::string_view textKey, float duration) = 0;
    virtual void AddGameTime(float addTime) = 0;
    virtual void Dimed(float duration, float alpha, float fadeInTime, float fadeOutTime) = 0;
    virtual void AddPassiveSlot(const ModuleTable& module) = 0;

    // The bar of bosses and elites
    virtual void PlayRiseBossHP(Actor& actor, float duration) = 0;
    virtual void AssignBossHP(Actor& actor) = 0;
    virtual void SetBossHP(Actor& actor) = 0;
    virtual void OnDead(Actor& actor) = 0;
    virtual void SetBossLevelUI(std::int32_t level, bool upDisplayLevel) = 0;

    // A battle step calls the first before all else, for the pad, and the second after the camera, to poll the model.
    virtual void CustomEarlyUpdate(float frameTime) = 0;
    virtual void CustomUpdate(float frameTime) = 0;

    // Controls
    virtual void SetTouchBlocker(bool state) = 0;
    virtual void SetSkillBlocker(bool state) = 0;
    virtual void SetPauseBlocker(bool state) = 0;
    virtual void ShowPauseButton(bool isShow) = 0;
    virtual void InitAutoButton() = 0;
    virtual void SetAutoToggleAnim(bool state) = 0;
    virtual void LockVirtualPadPosition(bool flag) = 0;
    virtual void ShowAttackGuideIcon(bool show) = 0;
    virtual void BindTutorial() = 0;

    // The pause screen and the revive popup
    virtual bool IsAblePause() const = 0;
    virtual bool IsOpenPauseUI() const = 0;
    virtual void OpenPauseUI() = 0;
    virtual void ClosePauseUI() = 0;
    virtual void OpenReusrrectionUI(bool isOpen) = 0;

    // The panels of the stage's mode
    virtual void InitDefaultMode() = 0;
    virtual void InitGoldRushMode() = 0;
    virtual void InitDefenceMode() = 0;
    virtual void InitCandyDropMode() = 0;
    virtual void InitBossChallengeMode() = 0;
    virtual void SetActiveExpUI(bool active) = 0;
    virtual void ChangeMaxKillCount(const std::vector<std::int16_t>& showKillCounts,
                                    DungeonTable::DungeonType dungeonType) = 0;
    virtual void SetCurrentWaveText(std::string_view text) = 0;

    // The damage meter
    virtual void SetTotalDamageRecord(std::int64_t totalDamage) = 0;
    virtual void SetIndividualDamageRecordUI(std::string_view skillName, std::string_view skillID,
                                             std::int64_t recordDamage) = 0;
    virtual void RegisterDPSUI(const std::shared_ptr<SkillDPSRecord>& dpsRecord) = 0;
    virtual void SetActiveDPSUI(bool active) = 0;
};

}

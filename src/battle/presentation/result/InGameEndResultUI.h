/*
 * UIView ties the screen to its model type and to the shared base: the model carries the result
 * and the way out, the base the rewards and the damage meter. This class adds references to scene
 * objects and labels: rows of figures told apart by ELayoutType, and separate blocks for a wave
 * record and for boss damage. The Show methods are const, so filling the screen does not change
 * which objects it refers to.
 */
#pragma once

#include "battle/presentation/result/InGameEndResultUIModel.h"
#include "battle/presentation/result/ResultUIBase.h"
#include "engine/ui/Label.h"
#include "screens/core/UIView.h"

#include <map>
#include <vector>

namespace Tarnwick::UI {

// The end of an event dungeon or boss challenge: its record, the figures that its rewards go by, and those. The battle
// mode opens it once the server has answered.
class InGameEndResultUI : public UIView<InGameEndResultUIModel, ResultUIBase>
{
public:
    ENGINE_NESTED_ENUM(ELayoutType, std::int32_t, "Tarnwick.UI.InGameEndResultUI+ELayoutType", ClearWave,
                       NormalKillCount, EliteKillCount, BossKillCount, GoldKillCount, PlayerHP, MaxHitCount,
                       GroggyCount);

    // The row of one figure.
    struct LayoutInfo
    {
        // The braces give a row without a type the value 0 instead of an indeterminate one.
        ELayoutType layoutType{};
        engine::Ref<engine::SceneObject> root;
        engine::Ref<engine::Label> text;
    };

    struct WaveInfo
    {
        engine::Ref<engine::SceneObject> root;
        engine::Ref<engine::Label> recordTitleText;
        engine::Ref<engine::Label> recordText;
    };

    struct BossChallengeInfo
    {
        engine::Ref<engine::SceneObject> root;
        engine::Ref<engine::Label> damageText;
        engine::Ref<engine::Label> prevDamageText;
        engine::Ref<engine::SceneObject> bestRecordMark;
    };

    UIManager::EUIType UIType() const override { return UIManager::EUIType::InGameEndResult; }

private:
    ENGINE_DESCRIBES_PRIVATE(InGameEndResultUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;
    // Closing hands over to the base, which drops the rewards, closes the damage meter and lowers
    // the popup flag.
    void ReleaseModel() override { EndResult(); }
    void ShowMode() const;
    void ShowRecord(std::string_view modeKey, std::string_view titleKey, std::string record) const;
    void ShowRewardedFigures() const;
    void ShowBossChallenge() const;
    void SetActiveText(ELayoutType type, std::string text) const;

    engine::Ref<engine::Label> m_textModeName;
    std::vector<LayoutInfo> m_layoutInfos;
    WaveInfo m_waveInfo;
    BossChallengeInfo m_bossChallengeInfo;

    // Plain pointers that own no row: one to an element of m_layoutInfos goes stale once that
    // vector reallocates.
    std::map<ELayoutType, const LayoutInfo*> m_rows;
};
ENGINE_RECORD(InGameEndResultUI);
ENGINE_RECORD(InGameEndResultUI::LayoutInfo);
ENGINE_RECORD(InGameEndResultUI::WaveInfo);
ENGINE_RECORD(InGameEndResultUI::BossChallengeInfo);

}

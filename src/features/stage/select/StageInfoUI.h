#pragma once

#include "engine/ui/Label.h"
#include "features/stage/select/StageInfoUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick::UI {

// The entry popup of the boss challenge: what weakens the player and strengthens the monsters, and a start button that
// follows the challenge's periods.
class StageInfoUI : public ScreenView<StageInfoUIModel>
{
public:
    enum class EBossChallengeState : std::int32_t
    {
        None,
        StartToClose,   // battles may begin
        CloseToEnd,     // the round is being settled
        LastCloseToEnd, // the same, and it is the season's last
        CloseToNextRound,
        CloseToNextSeason,
        End, // no period is planned
    };

private:
    ENGINE_DESCRIBES_PRIVATE(StageInfoUI);

    void Bind() override;
    void InitOpenState() override;
    void ReleaseModel() override;

    engine::Task<> FollowPeriods(engine::CancellationToken token);
    void UpdatePeriod();
    bool IsGuideDue() const;
    void OnClickStart() const;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimmed;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnStart;
    engine::Ref<engine::Label> m_textStageName;
    engine::Ref<engine::Label> m_textDebuff;
    engine::Ref<engine::Label> m_textBuff;

    EBossChallengeState m_bossChallengeState = EBossChallengeState::None;
};
ENGINE_RECORD(StageInfoUI);

}

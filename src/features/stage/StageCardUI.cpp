#include "features/stage/StageCardUI.h"

#include "features/stage/StageInfos.h"
#include "screens/widgets/StageTexts.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StageCardUI, "Tarnwick.UI.StageCardUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgBg, m_imgStage, m_imgActor, m_btnStart, m_imageStart, m_textStart, m_goLock, m_goWave,
                   m_goTime);
    ENGINE_MEMBERS(m_sliderWave, m_textWave, m_textOpenCondition, m_textBestClear, m_textStageName);
}

void StageCardUI::OnCreated()
{
    m_startClick = m_btnStart->Clicked().Subscribe([this] { OnStartStage(); });
}

void StageCardUI::ShowStage(const UserDungeonInfo& stage, const std::string& name, const std::string& openCondition)
{
    m_dungeonInfo = stage;
    Object().SetActive(true);
    ShowStageIcons(stage, *m_imgStage, *m_imgActor);
    const EUIDisplayState mode = NormalIf(stage.IsOpen());
    m_imgBg->SetMode(mode);
    m_imageStart->SetMode(mode);
    m_textStart->SetMode(mode);
    m_btnStart->SetInteractable(stage.IsOpen());
    SetShown(m_goLock, !stage.IsOpen());
    m_textStageName->SetText(name);
    m_textOpenCondition->SetText(openCondition);
    ShowWaves();
    ShowBestTime();
}

void StageCardUI::ShowWaves()
{
    SetShown(m_goWave, m_dungeonInfo.IsOpen());
    if (!m_dungeonInfo.IsOpen())
        return;
    const std::int32_t waves = WaveCount(*m_dungeonInfo.table);
    const std::int32_t best =
        m_dungeonInfo.IsClear() || waves == 0 ? waves : std::max(m_dungeonInfo.user->nonClearWaveValue, 0);
    m_sliderWave->SetValue(waves == 0 ? 0 : static_cast<float>(best) / static_cast<float>(waves));
    m_textWave->SetText(StringConvert::BuildAPerB(best, waves));
}

void StageCardUI::ShowBestTime()
{
    using namespace StringConvert;
    SetShown(m_goTime, m_dungeonInfo.IsClear());
    const auto seconds = static_cast<float>(m_dungeonInfo.BestTime().TotalSeconds());
    m_textBestClear->SetText(seconds == 0 ? "" : ToTimeString(seconds, TimerFormat::MMSS));
}

}

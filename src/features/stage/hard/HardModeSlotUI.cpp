#include "features/stage/hard/HardModeSlotUI.h"

#include "features/stage/StageInfos.h"
#include "features/stage/hard/HardModeStageInfoUIModel.h"
#include "lobby/widgets/StageTexts.h"
#include "lobby/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HardModeSlotUI, "Tarnwick.UI.HardModeSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgBg, m_imgStage, m_imgActor, m_btnStart, m_imageStart, m_textStart, m_goLock, m_goWave,
                   m_goTime);
    ENGINE_MEMBERS(m_sliderWave, m_textWave, m_textOpenCondition, m_textBestClear, m_textStageName, m_rewardSlots);
}

void HardModeSlotUI::OnCreated()
{
    m_startClick = m_btnStart->Clicked().Subscribe([this] { OpenHardModeStageInfoUI(); });
}

void HardModeSlotUI::SetOn(const UserDungeonInfo& info)
{
    m_dungeonInfo = info;
    Object().SetActive(!info.IsEmpty());
    if (info.IsEmpty())
        return;

    ShowStageIcons(info, *m_imgStage, *m_imgActor);
    const EUIDisplayState mode = NormalIf(info.IsOpen());
    m_imgBg->SetMode(mode);
    m_imageStart->SetMode(mode);
    m_textStart->SetMode(mode);
    m_btnStart->SetInteractable(info.IsOpen());
    SetShown(m_goLock, !info.IsOpen());
    m_textStageName->SetText(HardStageText(StringKey::HardMode::Step, *info.table));
    if (!info.IsOpen())
        m_textOpenCondition->SetText(StageText(StringKey::HardMode::Unlock_Condition, *info.table));
    SetBottomUI();
    SetBestRecord();
    HardModeRewardSlotUI::SetRewardSlot(m_rewardSlots, info, m_actions);
}

void HardModeSlotUI::SetBottomUI()
{
    SetShown(m_goWave, m_dungeonInfo.IsOpen());
    SetShown(m_goTime, m_dungeonInfo.IsClear());
    if (!m_dungeonInfo.IsOpen())
        return;
    const std::int32_t waves = WaveCount(*m_dungeonInfo.table);
    const std::int32_t best =
        m_dungeonInfo.IsClear() || waves == 0 ? waves : std::max(m_dungeonInfo.user->nonClearWaveValue, 0);
    m_sliderWave->SetValue(waves == 0 ? 0 : static_cast<float>(best) / static_cast<float>(waves));
    m_textWave->SetText(StringConvert::BuildAPerB(best, waves));
}

void HardModeSlotUI::SetBestRecord()
{
    using namespace StringConvert;
    const auto seconds = static_cast<float>(m_dungeonInfo.BestTime().TotalSeconds());
    m_textBestClear->SetText(seconds == 0 ? "" : ToTimeString(seconds, TimerFormat::MMSS));
}

void HardModeSlotUI::OpenHardModeStageInfoUI() const
{
    CallIfSet(m_actions->OpenHardModeInfoUIAction,
              std::make_shared<HardModeStageInfoUIModel>(m_dungeonInfo, m_actions));
}

}

#pragma once

#include "engine/Ref.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "lobby/cheat/LobbyCheatUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick::UI {

struct CheatCommand;

// The developers' panel: four number fields, and a button for each of CheatCommands, found by its name. It opens only
// as one of the controller's initial screens, and stays until the lobby sleeps.
class LobbyCheatUI : public ScreenView<LobbyCheatUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyCheatUI);

    void Bind() override;
    void BindCommands();
    void Run(const CheatCommand& command);
    void SwitchFrameRate();

    engine::Ref<engine::InputField> m_inputEquipID;
    engine::Ref<engine::InputField> m_inputEquipGrade;
    engine::Ref<engine::InputField> m_inputEquipLevel;
    engine::Ref<engine::InputField> m_inputGuideQuestStep;
    engine::Ref<engine::Label> m_textEquipID; // this, grade, level and step repeat what was submitted
    engine::Ref<engine::Label> m_textEquipGrade;
    engine::Ref<engine::Label> m_textEquipLevel;
    engine::Ref<engine::Label> m_textGuideQuestStep;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnFPSCounter;
    engine::Ref<engine::Label> m_textFPSCounter;
};
ENGINE_RECORD(LobbyCheatUI);

}

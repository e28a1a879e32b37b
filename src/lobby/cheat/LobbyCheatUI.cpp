/*
 * Wires the developers' panel: Bind connects the fields and the frame-rate button, and
 * BindCommands matches the entries of CheatCommands to buttons by object name. A click goes to
 * Run, which reads the fields afresh and hands them to the command together with the model. The
 * frame-rate overlay sits in a holder of its own that survives scene loads and is found by name,
 * so later openings of the panel share it.
 */
#include "lobby/cheat/LobbyCheatUI.h"

#include "engine/Log.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "kit/util/AssetLoader.h"
#include "lobby/cheat/CheatCommands.h"
#include "lobby/cheat/FrameRateOverlay.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

ENGINE_DESCRIBE(LobbyCheatUI, "Tarnwick.UI.LobbyCheatUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_inputEquipID, m_inputEquipGrade, m_inputEquipLevel, m_inputGuideQuestStep, m_textEquipID,
                   m_textEquipGrade, m_textEquipLevel, m_textGuideQuestStep, m_btnFPSCounter, m_textFPSCounter);
}

void LobbyCheatUI::Bind()
{
    // Each handler keeps its own copy of the label reference, because the loop's variables are
    // gone when a field is submitted.
    for (const auto& [input, label] : {std::pair(m_inputEquipID, m_textEquipID),
                                       {m_inputEquipGrade, m_textEquipGrade},
                                       {m_inputEquipLevel, m_textEquipLevel},
                                       {m_inputGuideQuestStep, m_textGuideQuestStep}})
        On(input->Submitted(), [label](const std::string& text) { label->SetText(text); });
    On(m_btnFPSCounter->Clicked(), &LobbyCheatUI::SwitchFrameRate);
    BindCommands();

    // A later Bind finds the holder that an earlier one made and leaves it alone. Because of this
    // early return, the handlers are connected above it.
    if (engine::SceneManager::Find(FrameRateOverlay::HolderName) != nullptr)
        return;
    if (engine::SceneObject* holder = CorvexSDK::AssetLoader::Instantiate(FrameRateOverlay::HolderName)) {
        // Find looks for this name, here and in SwitchFrameRate; without it the next Bind could
        // add a second overlay.
        holder->SetName(std::string(FrameRateOverlay::HolderName));
        holder->SurviveSceneLoads();
    }
}

void LobbyCheatUI::BindCommands()
{
    const auto buttons = Object().GetComponentsInChildren<OxButton>(engine::ESearch::All);
    for (const CheatCommand& command : CheatCommands()) {
        // Of several buttons with the same name only the first is connected. A command without a
        // button is logged, and the loop goes on.
        const auto button = std::ranges::find_if(
            buttons, [&command](const OxButton* candidate) { return candidate->Object().Name() == command.button; });
        // The handler refers to the command in place, so the entries of CheatCommands must outlive
        // it.
        if (button != buttons.end())
            On((*button)->Clicked(), [this, &command] { Run(command); });
        else
            engine::Log::Warning(engine::Format("The developers' panel has no button {0}", command.button));
    }
}

void LobbyCheatUI::Run(const CheatCommand& command)
{
    // Read from the input fields at each click, not from the labels, which change only on
    // submission.
    const CheatFields fields(m_inputEquipID->Text(), m_inputEquipGrade->Text(), m_inputEquipLevel->Text(),
                             m_inputGuideQuestStep->Text());
    // A null check means that the command has no condition; one that answers false drops the click
    // here.
    if (command.needs == nullptr || command.needs(fields))
        command.run(*m_model, fields);
}

void LobbyCheatUI::SwitchFrameRate()
{
    const engine::SceneObject* holder = engine::SceneManager::Find(FrameRateOverlay::HolderName);
    // The overlay may be switched off, and it must be found then too, to be switched on again.
    const FrameRateOverlay* counter =
        holder != nullptr ? holder->GetComponentInChildren<FrameRateOverlay>(engine::ESearch::All) : nullptr;
    if (counter == nullptr)
        return engine::Log::Warning("There is no frame-rate counter");
    // Taken before the switch, so it is the new state: an active overlay gives false, is hidden,
    // and the button's text ends in False.
    const bool isShown = !counter->Object().IsActive();
    counter->Object().SetActive(isShown);
    m_textFPSCounter->SetText(engine::Format("Switch\nFPS Counter\n{0}", isShown ? "True" : "False"));
}

}

/*
 * Lets the player pick one of heroes 1 and 2 and confirm the pick with a separate button. A tap on
 * a hero only changes m_selectCharacterID and the look of the screen; the model's RequestSelect
 * runs when the select button is pressed. Clearing the screen goes through the same Choose method
 * with -1, so the stored choice and what is shown change together.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/heroes/CharacterSelectUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <array>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// True only when both heroes are owned; with one of them there is nothing to choose.
bool CharacterSelectUIModel::HasChoice(const IUserHandler& player)
{
    const auto heroes = player.User()->GetCharacters();
    return heroes.contains(1) && heroes.contains(2);
}

class CharacterSelectUI : public ScreenView<CharacterSelectUIModel>
{
public:
    struct SelectComponent
    {
        engine::Ref<OxButton> Button;
        engine::Ref<engine::SceneObject> Glow;
        engine::Ref<engine::SceneObject> Check;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(CharacterSelectUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &CharacterSelectUIModel::TryClose);
        On(m_btnClosePanel->Clicked(), &CharacterSelectUIModel::TryClose);
        On(m_character1.Button->Clicked(), [this] { Choose(1); });
        On(m_character2.Button->Clicked(), [this] { Choose(2); });
        On(m_btnSelect->Clicked(), [this] {
            // Guards the request itself, so that -1 cannot be sent as a hero even if a click
            // arrives while the button is disabled.
            if (m_selectCharacterID != -1)
                m_model->RequestSelect(m_selectCharacterID);
        });
    }

    void InitClear() override { Choose(-1); }

    void Choose(std::int32_t characterID)
    {
        m_selectCharacterID = characterID;
        // The order of the two components gives them their IDs, so it must not change. For
        // Choose(2) the first compares 1 with 2 and goes back to scale 1 without glow or check;
        // the second compares 2 with 2 and grows to 1.069. With -1 neither matches, and both are
        // reset.
        for (std::int32_t id = 1; const SelectComponent& choice : {m_character1, m_character2}) {
            const bool isChosen = id++ == characterID;
            const float scale = isChosen ? ChosenScale : 1;
            choice.Button->Object().GetTransform().SetLocalScale({scale, scale, 1});
            SetShown(choice.Glow, isChosen);
            SetShown(choice.Check, isChosen);
        }
        m_btnSelect->SetMode(characterID != -1 ? EUIDisplayState::Normal : EUIDisplayState::Disable);
    }

    static constexpr float ChosenScale = 1.069f;

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnClosePanel;
    engine::Ref<OxButton> m_btnSelect;
    SelectComponent m_character1;
    SelectComponent m_character2;

    // The same value that Choose(-1) stores; the select handler tests for it.
    std::int32_t m_selectCharacterID = -1; // none yet
};
ENGINE_RECORD(CharacterSelectUI);
ENGINE_RECORD(CharacterSelectUI::SelectComponent);

ENGINE_DESCRIBE(CharacterSelectUI::SelectComponent, "Tarnwick.UI.CharacterSelectUI+SelectComponent")
{
    ENGINE_MEMBERS(Button, Glow, Check);
}

ENGINE_DESCRIBE(CharacterSelectUI, "Tarnwick.UI.CharacterSelectUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnClosePanel, m_btnSelect, m_character1, m_character2);
}

}

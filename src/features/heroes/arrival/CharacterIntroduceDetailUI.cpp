/*
 * Shows what a hero is like at his highest level, whatever level the player's own hero has.
 * InitOpenState finds his row, then the top level for his statusID, and draws pictures, figures,
 * skills and stars from these two. It keeps the status ID and the level in members, because the
 * status button needs them later. If either lookup fails, the screen closes itself through the
 * model.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/heroes/CharacterDetailGroup.h"
#include "features/heroes/HeroScreenModel.h"
#include "features/heroes/arrival/ArrivalModels.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/CharacterGradeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// A hero with the stars, figures and skills of his highest level.
class CharacterIntroduceDetailUI : public ScreenView<CharacterIntroduceDetailUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(CharacterIntroduceDetailUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &CharacterIntroduceDetailUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &CharacterIntroduceDetailUIModel::TryClose);
        // The lambda reads both members when the button is clicked, not when it is bound, so it
        // passes on the values that the latest InitOpenState stored.
        On(m_btnDetailStatus->Clicked(),
           [this] { m_model->OpenCharacterDetailStatusPopup(m_statusID, m_highestLevel); });
    }

    void InitOpenState() override
    {
        const PlayerActorTable* hero = FindHero(m_model->CharacterID);
        // There is nothing to draw without a row, so the screen closes instead of standing there
        // with empty fields.
        if (hero == nullptr)
            return m_model->TryClose();
        m_statusID = hero->statusID;
        // Fills m_highestLevel through the reference. Everything below depends on that level, so
        // this has to succeed before anything is drawn.
        if (!Design().TryFindPlayerStatusMaxLevel(m_statusID, m_highestLevel)) {
            engine::Log::Error(engine::Format("{0} has no levels", m_statusID));
            return m_model->TryClose();
        }
        SetIcon(m_imgBG, AtlasTarget::OutGameInven, hero->BGName);
        SetIcon(m_imgCharacter, AtlasTarget::OutGameInven, hero->imageName);
        // The skill slots get the model's own function, so a tap on a skill goes to the lobby
        // without passing through this class.
        m_detailGroup.SetMethodCharacterSkillSlot(m_model->OpenCharacterDetailSkillPopup);
        m_detailGroup.Show(*hero, m_highestLevel, HeroFigures::EFirstSkill::IconOnly);
        // The stars are derived from the same level as the figures above. Changing one without the
        // other would show stars that do not fit the figures.
        m_detailGroup.GradeGroup.SetGradeView(CharacterGradeHelper::GetCharacterGradeVerificationData(m_highestLevel));
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnDetailStatus;
    engine::Ref<engine::Image> m_imgBG;
    engine::Ref<engine::Image> m_imgCharacter;
    CharacterDetailGroup m_detailGroup;

    // Found anew at each opening, so these two are not listed in ENGINE_MEMBERS below.
    std::string m_statusID;
    std::int32_t m_highestLevel = 0;
};
ENGINE_RECORD(CharacterIntroduceDetailUI);

ENGINE_DESCRIBE(CharacterIntroduceDetailUI, "Tarnwick.UI.CharacterIntroduceDetailUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_btnDetailStatus, m_imgBG, m_imgCharacter, m_detailGroup);
}

}

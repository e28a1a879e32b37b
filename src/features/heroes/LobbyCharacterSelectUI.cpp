/*
 * Shows all heroes in a list and one of them large, with the buttons that fit him. The model's
 * Read gathers the data, and the view itself remembers only who is shown. A tap in the list, the
 * paging buttons, an answer and Draw all end in ShowCharacter, which draws the stars, the list,
 * the buttons and the figure anew. InitOpenState installs the callbacks by which results come
 * back, and ReleaseModel closes the figure and removes the guide.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/heroes/CharacterDetailGroup.h"
#include "features/heroes/CharacterSelectSlotUIList.h"
#include "features/heroes/HeroButton.h"
#include "features/heroes/LobbyCharacterSelectUIModel.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "lobby/core/ScreenView.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "screens/core/GuideCell.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/CharacterGradeHelper.h"
#include "user/rules/Loadout.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void LobbyCharacterSelectUIModel::Read(const IUserHandler& player)
{
    // Has to come first, because the loop below goes over the characters that the base fills.
    HeroScreenModelBase::Read(player);
    initFocusActorID = SelectedCharacter(*player.User()).CharacterID;
    upgradable.clear();
    for (const auto& [characterID, character] : characters) {
        // A hero at his highest level is left out before his price is looked at, so he gets
        // neither the growth mark nor the guide.
        if (!player.User()->CheckCharacterStatusMaxLevel(characterID) &&
            player.User()->CheckSpecificCharacterCanUpgrade(characterID))
            upgradable.insert(characterID);
    }
    const auto marked = player.Local()->GetNewCharacters();
    IsNewCharacterSet = {marked.begin(), marked.end()};
}

// All heroes of the game, and one of them in the light: what he can do, and the ways to play, raise or get him.
class LobbyCharacterSelectUI : public ScreenView<LobbyCharacterSelectUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyCharacterSelectUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyCharacterSelectUIModel::TryClose);
        On(m_btnPrev->Clicked(), [this] { ShowCharacter(m_model->NeighbourOf(m_shownID, -1)); });
        On(m_btnNext->Clicked(), [this] { ShowCharacter(m_model->NeighbourOf(m_shownID, 1)); });
        On(m_btnHelp->Clicked(), [this] { m_model->TryHelpCenterOpen(EHelpCenter::Character); });
        On(m_btnCutScene->Clicked(), [this] {
            // For an unknown hero FindHero writes its line in the log and gives null, and the
            // press has no other effect.
            if (const PlayerActorTable* hero = FindHero(m_shownID))
                m_model->OpenIntroduce(hero->introduceID);
        });
        On(m_btnDetailStatus->Clicked(), [this] {
            if (const PlayerActorTable* hero = FindHero(m_shownID))
                m_model->OpenCharacterDetailStatusPopup(hero->statusID, m_model->LevelOf(m_shownID));
        });
        On(m_btnSelect->Clicked(), [this] {
            // The one who plays already needs no order. ShowButtons hides the button for him as
            // well.
            if (m_shownID != m_model->selectedID)
                m_model->CharacterSelect(m_shownID);
        });
        On(m_btnEarn.Button->Clicked(), [this] { m_model->OpenCharacterUnlockPopup(m_shownID); });
        On(m_btnLevelUp.Button->Clicked(), [this] { m_model->OpenCharacterUpgrade(m_shownID); });
        m_list->OnClickCharacter = [this](std::int32_t characterID) {
            // The list keeps this callback itself, so the model is checked before use. A tap on
            // the hero already shown is dropped, which spares opening the figure again.
            if (m_model != nullptr && characterID != m_shownID)
                ShowCharacter(characterID);
        };
        m_list->RemoveIsNewCharacter = [this](std::int32_t characterID) {
            if (m_model == nullptr)
                return;
            // Erased from the model's copy, too: ShowList reads that copy, and a redraw without a
            // new Read would otherwise bring the mark back.
            m_model->IsNewCharacterSet.erase(characterID);
            m_model->RemoveIsNewCharacter(characterID);
        };
    }

    void InitOpenState() override
    {
        m_model->OnOpen();
        // A selection and a purchase end alike: the hero of the answer comes into the light, even
        // if the player has turned to another one meanwhile.
        m_model->OnResultCharacterSelect =
            m_model->OnResultCharacterBuy = [this](std::int32_t characterID) { ShowCharacter(characterID); };
        // Unlike the two results above, this keeps the hero who is shown and only draws him again.
        m_model->Draw = [this] { ShowCharacter(m_shownID); };
        m_detailGroup.SetMethodCharacterSkillSlot(m_model->OpenCharacterDetailSkillPopup);
        ShowCharacter(m_model->initFocusActorID);
        // Works only after ShowCharacter, which fills the rows and sets IsFocus. A negative index,
        // for no row in focus, becomes 0, so the list then starts at its top.
        m_list->View().ScrollTo(std::max(0, m_list->IndexOf([](const auto& row) { return row->IsFocus; })));
        m_model->SwitchingLobbySideUI(ELobbySideSwitchingType::TopOn);
    }

    void ReleaseModel() override
    {
        m_actorProfileUI->Close();
        // ShowButtons may have registered a guide that points at a button of this view, so it must
        // not stay when the view lets go of its model.
        m_model->UnRegisterContentsCellGuide(EContentsType::TryIntoCharacterEnhance);
    }

    void ShowCharacter(std::int32_t characterID)
    {
        // Set before anything is drawn, because ShowStars, ShowList and ShowButtons read it
        // instead of taking an argument.
        m_shownID = characterID;
        if (const PlayerActorTable* hero = FindHero(characterID)) {
            m_detailGroup.Show(*hero, m_model->LevelOf(characterID), HeroFigures::EFirstSkill::IconOnly);
            SetShown(m_btnCutScene, hero->introduceID > 0);
        }
        ShowStars();
        ShowList();
        ShowButtons();
        const bool hasOthers = m_model->OrderCharacterIDList.size() > 1;
        SetShown(m_btnPrev, hasOthers);
        SetShown(m_btnNext, hasOthers);
        SetShown(m_imgEquipMark, characterID == m_model->selectedID);

        // The profile model is one shared object, so it gets the new hero before Open receives it.
        // The figure is changed by closing and opening again, and the idle state is set
        // afterwards, on the figure just opened.
        m_model->actorProfileUIModel->actorID = characterID;
        m_actorProfileUI->Close();
        m_actorProfileUI->Open(m_model->actorProfileUIModel);
        m_actorProfileUI->SetLobbyCharacterIdleState();
    }

    void ShowStars() const
    {
        using namespace CharacterGradeHelper;
        // The order of the cases matters: a hero not owned has empty stars, one whose evolving was
        // pressed for has a grade of its own, and the rest follow their level. One who could
        // evolve but has not yet falls into the last case.
        if (!m_model->IsOwned(m_shownID))
            m_detailGroup.GradeGroup.SetEmptyGradeView();
        else if (m_model->IsPostEvolveTime(m_shownID))
            m_detailGroup.GradeGroup.SetGradeView(GetCharacterGradeEvolveVertificationData());
        else
            m_detailGroup.GradeGroup.SetGradeView(GetCharacterGradeVerificationData(m_model->LevelOf(m_shownID)));
    }

    void ShowList()
    {
        // Built anew for each hero shown, since the focus moves and the equipped and new marks may
        // have changed.
        std::vector<CharacterSelectSlotUIList::Entry> rows;
        for (const std::int32_t characterID : m_model->OrderCharacterIDList) {
            const PlayerActorTable* hero = FindHero(characterID);
            if (hero == nullptr)
                return;
            // The slot's model wants functions, but the answers are known here. The wrapper holds
            // a copy of the bool, so a row does not reach back into this view or its model, and it
            // ignores the ID that it is given.
            const auto always = [](bool answer) { return [answer](std::int32_t) { return answer; }; };
            rows.push_back(std::make_shared<CharacterSelectSlotUI::CharacterSelectSlotModel>(
                CharacterSelectSlotUI::CharacterSelectSlotModel{
                    .PlayerActorTable = hero,
                    .Level = m_model->LevelOf(characterID),
                    .IsNew = m_model->IsNewCharacterSet.contains(characterID),
                    .IsEquipped = characterID == m_model->selectedID,
                    .IsConsumable = m_model->upgradable.contains(characterID),
                    .IsFocus = characterID == m_shownID,
                    .CheckPlayerCanUnlock = always(m_model->CheckPlayerCanUnlock(characterID)),
                    .IsPostEvolveTime = always(m_model->IsPostEvolveTime(characterID))}));
        }
        m_list->UpdateModel(std::move(rows));
    }

    void ShowButtons()
    {
        const bool isOwned = m_model->IsOwned(m_shownID);
        // Implies that he is the player's own, as the set is filled from the owned characters
        // alone.
        const bool canRise = m_model->upgradable.contains(m_shownID);
        SetShown(m_btnSelect, isOwned && m_shownID != m_model->selectedID);
        SetShown(m_btnLevelUp.Button, isOwned);
        SetShown(m_btnLevelUp.GrowUp, canRise);
        // Only the wording differs for a hero about to evolve; the press opens the same screen,
        // where he is evolved.
        m_btnLevelUp.Text->SetText(Translated(m_model->IsPreEvolveTime(m_shownID) ? "[UI_PLAYERINVEN_BTN_EVOLVE_TEXT]"
                                                                                  : "[UI_PLAYERUPGRADE_UPGRADE_TEXT]"));
        SetShown(m_btnEarn.Button, !isOwned);
        SetShown(m_btnEarn.RedDot, m_model->CheckPlayerCanUnlock(m_shownID));
        // The guide follows the hero shown. The other branch is needed when paging from one who
        // can rise to one who cannot, or the pointer of the former would remain.
        if (canRise)
            m_model->RegisterContentsCellGuide(EContentsType::TryIntoCharacterEnhance,
                                               PointerCellAt(m_btnLevelUp.Button->Object()));
        else
            m_model->UnRegisterContentsCellGuide(EContentsType::TryIntoCharacterEnhance);
    }

    // This class does not assign these references; ENGINE_MEMBERS below names them for the engine.
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnPrev;
    engine::Ref<OxButton> m_btnNext;
    engine::Ref<OxButton> m_btnHelp;
    engine::Ref<OxButton> m_btnCutScene;
    engine::Ref<OxButton> m_btnDetailStatus;
    engine::Ref<OxButton> m_btnSelect;
    HeroButton m_btnEarn;
    HeroButton m_btnLevelUp;
    engine::Ref<engine::SceneObject> m_imgEquipMark; // on the one who plays
    engine::Ref<ActorProfileUI> m_actorProfileUI;
    CharacterDetailGroup m_detailGroup;
    engine::Ref<CharacterSelectSlotUIList> m_list;

    // The hero in the light, who may be another than selectedID. It is 0 until ShowCharacter has
    // run for the first time.
    std::int32_t m_shownID = 0;
};
ENGINE_RECORD(LobbyCharacterSelectUI);

ENGINE_DESCRIBE(CharacterSelectSlotUIList, "Tarnwick.UI.CharacterSelectSlotUIList")
{
    record.Base<ListAdapter>();
}

ENGINE_DESCRIBE(LobbyCharacterSelectUI, "Tarnwick.UI.LobbyCharacterSelectUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnPrev, m_btnNext, m_btnHelp, m_btnCutScene, m_btnDetailStatus, m_btnSelect,
                   m_btnEarn, m_btnLevelUp, m_imgEquipMark, m_actorProfileUI, m_detailGroup, m_list);
}

}

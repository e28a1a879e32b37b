/*
 * Shows one hero with his stars and the price of his next level, and raises or evolves him.
 * UpdateTexts first settles whether he is at his highest level, then UpdateCost whether the next
 * one can be paid, and UpdateButton draws from both, so this order must be kept. A rise is ordered
 * through the lobby and drawn when OnResultCharacterLevelUp brings the answer, while evolving
 * takes effect here at once. Paging changes the model's CharacterID and draws everything again.
 */
#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/heroes/CharacterDetailGroup.h"
#include "features/heroes/HeroButton.h"
#include "features/heroes/LobbyCharacterUpgradeUIModel.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "lobby/core/ScreenView.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "screens/core/GuideCell.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/characters/CharacterGradeGroupSlotUI.h"
#include "screens/widgets/items/ConsumeSlotUI.h"
#include "screens/widgets/items/ItemCost.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "user/rules/CharacterGradeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/Loadout.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void LobbyCharacterUpgradeUIModel::Read(const IUserHandler& player)
{
    HeroScreenModelBase::Read(player);
    // The stacks and the common cost state are what UpdateCost weighs a price against; the worn
    // equipment goes back on the figure after each upgrade effect.
    UserItemStacks = player.User()->GetStackItemList();
    commonCostState = player.User()->GetCommonCostState();
    worn = WornEquipment(*player.User());
}

// One hero in his equipment, his stars piece by piece, and the button that raises him.
class LobbyCharacterUpgradeUI : public ScreenView<LobbyCharacterUpgradeUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyCharacterUpgradeUI);

    // Tells a piece won just now, which should appear with a movement, from a plain redraw such as
    // paging.
    enum class EPieces : std::uint8_t
    {
        NextBlinks,
        LastPopsIn // and the next one blinks
    };

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyCharacterUpgradeUIModel::TryClose);
        On(m_btnPrev->Clicked(), [this] { Page(-1); });
        On(m_btnNext->Clicked(), [this] { Page(1); });
        On(m_btnDetailStatus->Clicked(), [this] {
            // A hero not owned has level 0, so the popup gets 1 for him; level 7 stays 7.
            if (const PlayerActorTable* hero = FindHero(m_model->CharacterID))
                m_model->OpenCharacterDetailStatusPopup(hero->statusID, std::max(NowLevel(), 1));
        });
        On(m_btnUpgrade.Button->Clicked(), &LobbyCharacterUpgradeUI::OnUpgrade);
        On(m_btnUnlock.Button->Clicked(), [this] { m_model->OpenCharacterUnlockPopup(m_model->CharacterID); });
    }

    void InitOpenState() override
    {
        m_model->OnResultCharacterLevelUp = [this](std::int32_t characterID, std::int32_t level) {
            OnResultCharacterLevelUp(characterID, level);
        };
        // The ID in the answer is not needed: ShowAll draws the hero now looked at, and if he is
        // the new one, the upgrade button takes the place of the unlock button.
        m_model->OnResultCharacterBuy = [this](std::int32_t) { ShowAll(); };
        m_model->PlayEmptyGradeAnim = [this] { PlayEmptyGradeAnim(); };
        m_figures.SetMethodCharacterSkillSlot(m_model->OpenCharacterDetailSkillPopup);
        // Both animators start from their empty state, so nothing of an earlier effect is seen on
        // opening.
        m_animator->Play("Empty", 0, 0);
        m_upgradeEffect->Play("Empty", 0, 0);
        // With a single hero the arrows would lead back to himself: (0 + 1 + 1) % 1 = 0. Paging
        // does not alter the list, so this is settled here and not in ShowAll.
        SetShown(m_btnPrev, m_model->OrderCharacterIDList.size() > 1);
        SetShown(m_btnNext, m_model->OrderCharacterIDList.size() > 1);
        ShowAll();
        m_model->SwitchingLobbySideUI(ELobbySideSwitchingType::TopOn);
    }

    void ReleaseModel() override
    {
        m_actorProfileUI->Close();
        // UpdateButton may have left a guide that points at this view's button.
        m_model->UnRegisterContentsCellGuide(EContentsType::TryCharacterEnhance);
    }

    void Page(std::int32_t step)
    {
        // The current hero is kept in the model and not in the view, so the button handlers and
        // the callbacks, which read it when they run, follow the paging.
        m_model->CharacterID = m_model->NeighbourOf(m_model->CharacterID, step);
        ShowAll();
    }

    void ShowAll()
    {
        UpdateTexts(EPieces::NextBlinks);
        m_model->actorProfileUIModel->initGameLogicDesc = true;
        m_model->actorProfileUIModel->actorID = m_model->CharacterID;
        m_actorProfileUI->Close();
        m_actorProfileUI->Open(m_model->actorProfileUIModel);
        m_actorProfileUI->SetLobbyCharacterIdleState();
    }

    void UpdateTexts(EPieces pieces)
    {
        if (const PlayerActorTable* hero = FindHero(m_model->CharacterID)) {
            m_figures.Show(*hero, NowLevel(), HeroFigures::EFirstSkill::WithoutStars);
            std::int32_t highest = 0;
            // True only when the table knows a highest level for his statusID and he stands
            // exactly on it; a failed search gives false. UpdateCost and UpdateButton rely on it,
            // so it is settled before them.
            m_isMaxlv = Design().TryFindPlayerStatusMaxLevel(hero->statusID, highest) && NowLevel() == highest;
        }
        UpdateGradeSlot(pieces);
        UpdateCost();
        UpdateButton();
    }

    void UpdateGradeSlot(EPieces pieces) const
    {
        // Once evolved he has a view of his own. Otherwise the level decides, and level 0 is drawn
        // as 1, so that a hero not owned still shows the stars of the first level.
        if (m_model->IsEvolveCompleteTime())
            m_gradeGroup->UpdateViewsEvolve();
        else
            m_gradeGroup->UpdateViews_CharacterUpgrade(std::max(NowLevel(), 1), pieces == EPieces::LastPopsIn, true);
    }

    void UpdateCost()
    {
        ItemCost cost;
        // Three cases have no price here: a hero not owned is got through the unlock popup,
        // evolving takes no materials, and after the highest level nothing follows.
        bool hasCost = IsOwned() && !m_model->IsEvolveTime() && !m_isMaxlv;
        if (hasCost) {
            const UpgradeConsumeState state =
                Design().TryBuildPlayerUpgradeConsumeList(m_model->CharacterID, NowLevel(), cost.items);
            // The search may still find no further level or fail, and then the group of costs is
            // hidden as in the cases above.
            hasCost = !state.isMaxLevel && !state.isFailed;
        }
        if (cost.items.size() > m_consumeSlots.size()) {
            engine::Log::Warning(engine::Format("Level {0} of hero {1} costs more kinds of items than can be shown",
                                                NowLevel(), m_model->CharacterID));
            cost.items.resize(m_consumeSlots.size());
        }
        SetShown(m_consumeGroup, hasCost);
        if (hasCost)
            cost.Show(m_consumeSlots, m_model->commonCostState, *m_model->UserItemStacks);
        // Without a price this is false and IsPayable is not asked, so the growth mark, the guide
        // and the order for a rise all stay off.
        m_canConsume = hasCost && cost.IsPayable(m_model->commonCostState, *m_model->UserItemStacks);
    }

    void UpdateButton()
    {
        SetShown(m_btnUpgrade.Button, IsOwned());
        SetShown(m_btnUnlock.Button, !IsOwned());
        SetShown(m_btnUnlock.RedDot, m_model->CheckPlayerCanUnlock(m_model->CharacterID));
        SetShown(m_btnUpgrade.GrowUp, m_canConsume);
        // Runs at each redraw, so the guide goes as soon as a rise has used up the materials or
        // the player pages to a hero who cannot be raised.
        if (m_canConsume)
            m_model->RegisterContentsCellGuide(EContentsType::TryCharacterEnhance,
                                               PointerCellAt(m_btnUpgrade.Button->Object()));
        else
            m_model->UnRegisterContentsCellGuide(EContentsType::TryCharacterEnhance);

        const bool isEvolving = m_model->IsEvolveTime();
        // While he can evolve there is no price and m_canConsume is false, so the second condition
        // is what keeps the button normal.
        m_btnUpgrade.Button->SetMode(m_canConsume || isEvolving ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        m_btnUpgrade.Text->SetText(Translated(m_isMaxlv    ? "[UI_PLAYERINVEN_BTN_MAXLEVEL_TEXT]"
                                              : isEvolving ? "[UI_PLAYERINVEN_BTN_EVOLVE_TEXT]"
                                                           : "[UI_PLAYERUPGRADE_UPGRADE_TEXT]"));
    }

    void OnUpgrade()
    {
        // Has to be asked first: m_canConsume is false while he can evolve, and the check of the
        // price would turn him away.
        if (m_model->IsEvolveTime())
            return Evolve();
        if (m_isMaxlv)
            return m_model->PopupToast(Translated("[UI_INVENTORY_INFOPOPUP_ENHANCE_LIMIT_TEXT]"));
        if (!m_canConsume)
            return m_model->PopupToast(Translated("[UI_INVENTORY_TOASTPOPUP_FAIL_ENHANCE_TEXT]"));
        // Nothing is changed or drawn yet; that waits for the answer.
        m_model->CharacterLevelUp(m_model->CharacterID);
    }

    // Nothing but the look of the stars changes, so the device alone knows of it.
    void Evolve()
    {
        m_model->SetEvolveHash(m_model->CharacterID);
        // The line above notes it on the device, but the model's set is filled by Read alone.
        // Adding him here lets the redraws below find him evolved at once.
        m_model->evolved.insert(m_model->CharacterID);
        UpdateGradeSlot(EPieces::LastPopsIn);
        // The price of the next level was held back until now, so it is worked out again, and
        // before the button, which reads m_canConsume.
        UpdateCost();
        UpdateButton();
        m_animator->Play("UI_ANIM_CharacterEvove", 0, 0);
        m_gradeGroup->ShowOverlay(ECharacterGradeType::Grade2, 1);
        PlayUpgradeEffect();
    }

    void OnResultCharacterLevelUp(std::int32_t characterID, std::int32_t level)
    {
        // The model must already hold the new level when this runs. If the answer says 7 and the
        // model still has 6, there is a line in the log and the screen stays as it is.
        if (level != m_model->LevelOf(characterID))
            return engine::Log::Error(
                engine::Format("Level {0} of hero {1} is not what the player has", level, characterID));
        if (characterID != m_model->CharacterID) // it came late, and the one now looked at may have become too dear
            return UpdateTexts(EPieces::NextBlinks);
        // Not each rise brings the popup, only one whose level completes a star.
        if (CharacterGradeHelper::GetIsComplete(level))
            m_model->OpenCharacterUpgradeRewardPopup(characterID, level);
        // Besides the new piece, this brings the price of the level after this one and sets the
        // button by it.
        UpdateTexts(EPieces::LastPopsIn);
        PlayUpgradeEffect();
    }

    void PlayUpgradeEffect() const
    {
        m_upgradeEffect->Play("UI_ANIM_Character_LvUp", 0, 0);
        m_actorProfileUI->SetPlayerLobbyIdleState(); // the pose before it keeps the weapon away
        // Comes after the idle state, so that the equipment is put on in the new pose.
        m_actorProfileUI->SetPlayerEquipState(m_model->worn, true);
        ManagerHandler::Sound()->PlayUISound(m_upgradeAudioName, 0);
    }

    // Also called when the popup of a deal closes, whoever is shown then.
    void PlayEmptyGradeAnim() const
    {
        // Stops for a hero not owned, whose level is 0. For an owned one the grade of his level
        // decides through IsShowEmpty whether there is an empty star to present.
        if (!IsOwned())
            return;
        const auto grade = CharacterGradeHelper::GetCharacterGradeVerificationData(NowLevel());
        if (!grade.IsShowEmpty)
            return;
        m_gradeGroup->ShowOverlay(ECharacterGradeType{grade.GradeType}, grade.ViewGrade);
        m_animator->Play("UI_ANIM_Character_StarLvUp_Block", 0, 0);
    }

    // Looked up at each call and not stored, so it is right after paging or a new Read without
    // further care.
    std::int32_t NowLevel() const { return m_model->LevelOf(m_model->CharacterID); }
    bool IsOwned() const { return m_model->IsOwned(m_model->CharacterID); }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnPrev;
    engine::Ref<OxButton> m_btnNext;
    engine::Ref<OxButton> m_btnDetailStatus;
    HeroFigures m_figures;
    engine::Ref<CharacterGradeGroupSlotUI> m_gradeGroup;
    engine::Ref<engine::SceneObject> m_consumeGroup;
    // Its size limits how many kinds of items a price can show.
    std::vector<engine::Ref<ConsumeSlotUI>> m_consumeSlots;
    HeroButton m_btnUpgrade;
    HeroButton m_btnUnlock;
    engine::Ref<ActorProfileUI> m_actorProfileUI;
    engine::Ref<engine::Animator> m_animator;      // evolving, and the block of touches while a star appears
    engine::Ref<engine::Animator> m_upgradeEffect; // the light round the figure
    std::string m_upgradeAudioName;

    // Written by UpdateCost alone. It decides on the button, the growth mark and the guide, and on
    // whether OnUpgrade sends the order.
    bool m_canConsume = false; // the next level
    bool m_isMaxlv = false;
};
ENGINE_RECORD(LobbyCharacterUpgradeUI);

ENGINE_DESCRIBE(LobbyCharacterUpgradeUI, "Tarnwick.UI.LobbyCharacterUpgradeUI")
{
    record.Base<UIBase>();
    // The two flags are left out, as they are worked out anew while the view is open.
    ENGINE_MEMBERS(m_btnClose, m_btnPrev, m_btnNext, m_btnDetailStatus, m_figures, m_gradeGroup, m_consumeGroup,
                   m_consumeSlots, m_btnUpgrade, m_btnUnlock, m_actorProfileUI, m_animator, m_upgradeEffect,
                   m_upgradeAudioName);
}

}

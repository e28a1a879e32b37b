/*
 * Stages the introduction of one hero and decides where closing it leads. On opening, the screen
 * darkens the world behind, lists the sample equipment and plays the row's cut scene. The hero
 * enters when the clip calls EnterActor or when the scene stops, whichever comes first, or at once
 * if there is no scene. After that, taps on samples dress him. The close button asks the model,
 * which follows the row's shortcut while that is open and otherwise just closes; ShowCloseText
 * keeps the label in step with this.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/Template.h"
#include "engine/text/Format.h"
#include "features/heroes/HeroScreenModel.h"
#include "features/heroes/arrival/CharacterIntroduceUIModel.h"
#include "features/heroes/arrival/CutSceneObject.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/IntroduceTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "lobby/core/ScreenView.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "resources/ITemplateHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/StringConvert.h"
#include "user/records/ItemCellData.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// The shortcut is checked again at the moment of closing, so one that ran out while the screen was
// open is not followed.
void CharacterIntroduceUIModel::TryClose()
{
    if (CheckShortcut())
        OnShortcutEx(Introduction->shortCutExType, Introduction->shortCutExValue, UIType());
    else
        OnClose(UIType());
}

bool CharacterIntroduceUIModel::CheckShortcut() const
{
    // The end itself is excluded: at exactly ShortcutEnd the shortcut is already over. The time is
    // tested first, and the lobby is asked only if it has not run out.
    return DateTimeHelper::Now() < ShortcutEnd() &&
           CheckCanShortCutEx(Introduction->shortCutExType, Introduction->shortCutExValue);
}

// The moment from which the shortcut no longer counts. A Character shortcut ends with the popup
// period of the row, a SeasonPass shortcut with the pass named by shortCutExValue, and other kinds
// have no end. A date that cannot be read, or a pass that is not found, gives the smallest date,
// so Now() < ShortcutEnd() is false and closing only closes.
engine::DateTime CharacterIntroduceUIModel::ShortcutEnd() const
{
    const BattlePassTable* pass = nullptr;
    if (Introduction->shortCutExType == EShortCutEx::Character)
        return StringConvert::GetDateTime(Introduction->popupEndTime).value_or(engine::DateTime::Smallest());
    if (Introduction->shortCutExType != EShortCutEx::SeasonPass)
        return engine::DateTime::Largest();
    if (Design().TryFindBattlePassTable(Introduction->shortCutExValue, pass))
        return StringConvert::GetDateTime(pass->endTime).value_or(engine::DateTime::Smallest());
    engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", Introduction->shortCutExValue));
    return engine::DateTime::Smallest();
}

// A stage for one hero: a cut scene brings him in, and then he tries on what the player taps.
class CharacterIntroduceUI : public ScreenView<CharacterIntroduceUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(CharacterIntroduceUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &CharacterIntroduceUIModel::TryClose);
        On(m_btnDetail->Clicked(),
           [this] { m_model->OpenCharacterIntroduceDetailUI(m_model->Introduction->introduceTypeValue); });
        // Runs for a tap on a sample cell; TryOn sorts out which cells it can use.
        m_sampleEquip->InitList([this](const CellClickData& click) { TryOn(click); });
    }

    void InitClear() override { EndCutScene(); }

    void InitOpenState() override
    {
        const IntroduceTable& row = *m_model->Introduction;
        // Holding this handle keeps the main light off. ReleaseModel lets it go, so each opening
        // must take a new one.
        m_darkness = m_model->KeepMainLightOff();
        if (const PlayerActorTable* hero = FindHero(row.introduceTypeValue))
            m_textName->SetText(Translated(hero->name));
        m_textTitle->SetText(Translated(row.titleName));
        ShowSamples();
        ShowCloseText();
        // Must come before the cut scene. EnterActor does nothing while an actor is shown, so a
        // figure left from an earlier opening would keep the new hero out.
        m_actorProfileUI->Close();
        PlayCutScene();
    }

    // Undoes what opening set up: the cut scene, the figure and the hold on the light. The cut
    // scene goes first, so it can no longer bring the hero in after his figure is closed.
    void ReleaseModel() override
    {
        EndCutScene();
        m_actorProfileUI->Close();
        m_darkness = nullptr;
    }

    void PlayCutScene()
    {
        const auto authored =
            ResourceHandler::Instance()->Template().FindTemplate(m_model->Introduction->cutSceneTemplate);
        if (authored != nullptr)
            m_cachedCutScene = authored->Instantiate(m_goDirecting.Get()).GetComponent<CutSceneObject>();
        // Covers two cases: the row's template was not found, or its instance has no
        // CutSceneObject. Either way the hero must still appear, so he enters without a scene.
        if (!m_cachedCutScene)
            return EnterActor();
        SetShown(m_imgDirecting, true);
        // Init comes before Play so that the end of the scene is heard. The clip may have called
        // EnterActor already; the second call then does nothing, and if the clip never did, the
        // hero still enters here.
        m_cachedCutScene->Init([this] {
            EnterActor();
            EndCutScene();
        });
        m_cachedCutScene->Play();
    }

    // May be called at any time and more than once: with no scene running it hides the cover and
    // returns. Clearing the reference at the end is what makes a repeated call harmless.
    void EndCutScene()
    {
        SetShown(m_imgDirecting, false);
        if (!m_cachedCutScene)
            return;
        m_cachedCutScene->OnCompleteMethod = nullptr; // it stops when the screen is hidden
        m_cachedCutScene->Object().Destroy();
        m_cachedCutScene = {};
    }

    // The cut scene calls it when he shall appear.
    void EnterActor()
    {
        // The cut scene can call this by name, so there may be no model at that moment. The second
        // test lets only the first call of an opening bring the hero in.
        if (m_model == nullptr || m_actorProfileUI->ShownActor() != nullptr)
            return;
        const auto& figure = m_model->actorProfileUIModel;
        figure->actorID = m_model->Introduction->introduceTypeValue;
        // A tap on the figure also takes the mark off the samples, since Mark(nullptr) matches no
        // piece.
        figure->OnShortTouch = [this] {
            m_actorProfileUI->SetPlayerLobbyAppearState(true);
            Mark(nullptr);
        };
        m_actorProfileUI->Open(figure);
        m_actorProfileUI->SetPlayerLobbyAppearState(false);
    }

    // With his name.
    void PlayFanfare() { ManagerHandler::Sound()->PlayUISound(m_fanfare, 0); }

    void ShowSamples() const
    {
        std::vector<ItemInfoEx> samples;
        // A piece that cannot be built is logged and left out, and the others are still listed.
        for (const IntroduceTable::EquipGroup& piece : m_model->Introduction->sampleEquip) {
            if (std::shared_ptr<ItemInfo> info; Design().TryBuildItemEquipInfo(piece.ID, piece.Grade, 1, info))
                samples.push_back({std::move(info), {}});
            else
                engine::Log::Error(engine::Format("There is no equipment {0} of grade {1}", piece.ID, piece.Grade));
        }
        m_sampleEquip->UpdateModel(std::move(samples));
    }

    void TryOn(const CellClickData& click)
    {
        // Cells hold their data by a base type. A cell that is not a piece of pure equipment gives
        // null here, and the tap is ignored.
        const auto* piece = dynamic_cast<const ItemCellPureEquip*>(click.ItemCellData.get());
        if (piece == nullptr)
            return;
        Mark(piece);
        PureItemEquipData worn;
        worn.ItemEquipID = piece->EquipID;
        worn.Grade = piece->Grade;
        worn.Level = piece->Level;
        // The list holds just the tapped piece, so pieces tried on before are not passed along.
        m_actorProfileUI->SetPlayerEquipState({worn}, true);
    }

    // The piece that he wears; null for none.
    void Mark(const ItemCellPureEquip* worn) const
    {
        // Works on its own list and sets the flag on each sample, true or false. That way the
        // piece marked before loses its mark in the same update.
        std::vector<ItemInfoEx> samples = m_sampleEquip->Data();
        for (ItemInfoEx& sample : samples)
            sample.exState.selectedPure = worn != nullptr && ItemConvert::GetItemID(*sample.itemInfo) == worn->EquipID;
        m_sampleEquip->UpdateModel(std::move(samples));
    }

    void ShowCloseText()
    {
        const EShortCutEx target = m_model->Introduction->shortCutExType;
        // Taken once, so the text and the wait below rest on the same answer even if the end
        // passes in between.
        const bool leadsOn = m_model->CheckShortcut();
        std::string_view text = "[UI_POPUP_NOTI_CLOSE_TEXT]";
        if (leadsOn && target == EShortCutEx::Character)
            text = "[UI_SHOP_BUTTON_NOW_MOVE_TEXT]";
        if (leadsOn && target == EShortCutEx::SeasonPass)
            text = "[UI_SHOP_BUTTON_BATTLEPASS_NOW_MOVE_TEXT]";
        m_textClose->SetText(Translated(text));
        // While the shortcut is open, a routine waits for its end and calls this method again.
        // CheckShortcut is false by then, so the text falls back to the plain closing one and no
        // further wait starts.
        if (leadsOn)
            StartRoutine(
                [this] { return CallWhenPast(m_model->ShortcutEnd(), [this] { ShowCloseText(); }, OpeningToken()); });
    }

    std::string m_fanfare;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDetail;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Label> m_textClose;
    engine::Ref<ItemSlotUIListBaseExInfo> m_sampleEquip;
    engine::Ref<ActorProfileUI> m_actorProfileUI;
    engine::Ref<engine::SceneObject> m_goDirecting;  // the cut scene's place
    engine::Ref<engine::SceneObject> m_imgDirecting; // hides the rest while it runs

    // Made while the screen runs and empty when no scene is playing, which EndCutScene relies on.
    engine::Ref<CutSceneObject> m_cachedCutScene;
    std::shared_ptr<const void> m_darkness; // of the world behind it
};
ENGINE_RECORD(CharacterIntroduceUI);

ENGINE_DESCRIBE(CharacterIntroduceUI, "Tarnwick.UI.CharacterIntroduceUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_fanfare, m_btnClose, m_btnDetail, m_textTitle, m_textName, m_textClose, m_sampleEquip,
                   m_actorProfileUI, m_goDirecting, m_imgDirecting);
    // Registered so that the clip can bring the hero in before the scene is over. The name is part
    // of the authored data's contract and must not change with the method.
    record.AddOperation<&CharacterIntroduceUI::EnterActor>("EnterActor");
    record.AddOperation<&CharacterIntroduceUI::PlayFanfare>("PlayFanfare");
}

}

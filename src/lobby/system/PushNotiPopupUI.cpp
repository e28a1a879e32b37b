/*
 * Collects the consents of the first start and hands the two notification choices to the model.
 * The terms and privacy toggles decide whether confirming is possible; SetConfirmImageHolder shows
 * this on the button, and CheckConfirmCondition tests it again before it calls Confirm. Both the
 * confirm button and the select-all button end there.
 */
#include "lobby/system/PushNotiPopupUI.h"

#include "master/IPreGameManager.h"
#include "resources/ITextHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(PushNotiPopupUI, "Tarnwick.UI.PushNotiPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_toggleAgreeNoti, m_toggleAgreeNotiNight, m_toggleAgreeTerms, m_toggleAgreePrivacy, m_btnSelectAll,
                   m_btnConfirm, m_btnShowTerms, m_btnShowPrivacy, m_imageHolderAgree, m_textOption1, m_textOption2,
                   m_textAgree, m_textSelectAll);
    ENGINE_MEMBERS(m_audioSourceConfirm, m_audioSourceConfirmAll, m_audioSourceAgreeNoti, m_audioSourceAgreeNotiNight,
                   m_audioSourceAgreeAgreeTerms, m_audioSourceAgreePrivacy, m_audioSourceShowTerms,
                   m_audioSourceShowPrivacy);
}

PushNotiPopupUIModel::PushNotiPopupUIModel(ITextHandler& text, IPreGameManager& startUp)
    : ShowTerms([&startUp] { startUp.ShowTerms(); }),
      ShowPrivacy([&startUp] { startUp.ShowPrivacy(); }),
      Confirm([&startUp](bool push, bool pushAtNight) { startUp.ConfirmPushNoti(push, pushAtNight); }),
      Text(text)
{
}

void PushNotiPopupUI::Bind()
{
    // The two required toggles also refresh the confirm button. The notification toggles below
    // just play their sounds, as they do not affect whether the player may go on.
    On(m_toggleAgreeTerms->Changed(), [this](bool) { OnChangeRequired(*m_audioSourceAgreeAgreeTerms); });
    On(m_toggleAgreePrivacy->Changed(), [this](bool) { OnChangeRequired(*m_audioSourceAgreePrivacy); });
    On(m_toggleAgreeNoti->Changed(), [this](bool) { m_audioSourceAgreeNoti->Play(); });
    On(m_toggleAgreeNotiNight->Changed(), [this](bool) { m_audioSourceAgreeNotiNight->Play(); });
    On(m_btnShowTerms->Clicked(), &PushNotiPopupUI::OnShowTerms);
    On(m_btnShowPrivacy->Clicked(), &PushNotiPopupUI::OnShowPrivacy);
    On(m_btnSelectAll->Clicked(), &PushNotiPopupUI::OnSelectAll);
    On(m_btnConfirm->Clicked(), &PushNotiPopupUI::OnConfirm);
}

void PushNotiPopupUI::InitClear()
{
    // Set quietly, so that clearing does not run the Changed handlers and play their sounds.
    m_toggleAgreeNoti->SetOnQuietly(false);
    m_toggleAgreeNotiNight->SetOnQuietly(false);
    // Draws the button from the required toggles as they stand, before the player touches
    // anything.
    SetConfirmImageHolder();
}

void PushNotiPopupUI::InitOpenState()
{
    ITextHandler& texts = m_model->Text;
    m_textOption1->SetText(texts.GetText("[UI_PUSH_NOTI_ACCEPT_TEXT]"));
    m_textOption2->SetText(texts.GetText("[UI_PUSH_NOTI_ACCEPT_NIGHT_TEXT]"));
    m_textAgree->SetText(texts.GetText("[UI_PUSH_NOTI_BUTTON_AGREE_TEXT]"));
    m_textSelectAll->SetText(texts.GetText("[UI_PUSH_NOTI_BUTTON_ALL_SELECT_TEXT]"));
}

// Shared by both required toggles, which differ in their sound alone.
void PushNotiPopupUI::OnChangeRequired(engine::AudioSource& sound)
{
    SetConfirmImageHolder();
    sound.Play();
}

void PushNotiPopupUI::OnShowTerms()
{
    m_model->ShowTerms();
    m_audioSourceShowTerms->Play();
}

void PushNotiPopupUI::OnShowPrivacy()
{
    m_model->ShowPrivacy();
    m_audioSourceShowPrivacy->Play();
}

// Ticks all four and confirms in the same click, so Confirm receives true for both kinds of
// notification. No further click on the confirm button is needed.
void PushNotiPopupUI::OnSelectAll()
{
    m_audioSourceConfirmAll->Play();
    for (const auto& toggle : {m_toggleAgreeNoti, m_toggleAgreeNotiNight, m_toggleAgreeTerms, m_toggleAgreePrivacy})
        toggle->SetOn(true);
    CheckConfirmCondition();
}

void PushNotiPopupUI::OnConfirm()
{
    // Tested before confirming, since the confirmation may lead to the popup being closed. Without
    // the required consents the click is silent and has no effect.
    if (HasRequiredConsents())
        m_audioSourceConfirm->Play();
    CheckConfirmCondition();
}

void PushNotiPopupUI::SetConfirmImageHolder()
{
    // One state for picture and button, so the two cannot disagree.
    const EUIDisplayState state = HasRequiredConsents() ? EUIDisplayState::Normal : EUIDisplayState::Disable;
    m_imageHolderAgree->SetMode(state);
    m_btnConfirm->SetMode(state);
}

void PushNotiPopupUI::CheckConfirmCondition()
{
    // The rule itself is kept here and not by the look of the button: a click that arrives while
    // it is drawn as disabled does not confirm.
    if (HasRequiredConsents())
        m_model->Confirm(m_toggleAgreeNoti->IsOn(), m_toggleAgreeNotiNight->IsOn());
}

}

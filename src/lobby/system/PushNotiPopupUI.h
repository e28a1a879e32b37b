/*
 * Declares the consent popup of the first start and its model, which forwards the popup's requests
 * to the start-up. The toggles themselves hold the player's choices, and no copy of them is kept.
 * What is required is defined in HasRequiredConsents, on which both the look of the confirm button
 * and the confirmation depend.
 */
#pragma once

#include "engine/Ref.h"
#include "engine/audio/AudioSource.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"

#include <functional>

namespace Tarnwick {

class IPreGameManager;
class ITextHandler;

}

namespace Tarnwick::UI {

struct PushNotiPopupUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::PushNotiPopupUI;

    // The start-up outlives the popup's opening.
    PushNotiPopupUIModel(ITextHandler& text, IPreGameManager& startUp);

    std::function<void()> ShowTerms;
    std::function<void()> ShowPrivacy;
    // Receives the two optional choices. It is called when both required consents are given, so
    // they are not passed.
    std::function<void(bool push, bool pushAtNight)> Confirm;
    ITextHandler& Text;
};

// The consents of the first start: terms and privacy policy, which are required, and notifications. The start-up closes
// it. It brings its own sounds, because the game has none yet.
class PushNotiPopupUI : public ScreenView<PushNotiPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(PushNotiPopupUI);

    void Bind() override;
    // Clears the notification choices, so that they have to be made by the player.
    void InitClear() override;
    void InitOpenState() override;
    // For a change of the terms or the privacy toggle; plays the given sound.
    void OnChangeRequired(engine::AudioSource& sound);
    void OnShowTerms();
    void OnShowPrivacy();
    void OnSelectAll();
    void OnConfirm();
    // Both are needed: terms without privacy policy is not enough. The notification toggles do not
    // count.
    bool HasRequiredConsents() const { return m_toggleAgreeTerms->IsOn() && m_toggleAgreePrivacy->IsOn(); }
    // Changes the look alone; call it after the required toggles may have changed.
    void SetConfirmImageHolder();
    // Confirms if the required consents are there, otherwise does nothing.
    void CheckConfirmCondition();

    // Optional; its state is the first argument of Confirm.
    engine::Ref<engine::Toggle> m_toggleAgreeNoti;
    // Optional; the second argument, passed as it stands even if the first is off.
    engine::Ref<engine::Toggle> m_toggleAgreeNotiNight;
    engine::Ref<engine::Toggle> m_toggleAgreeTerms;
    engine::Ref<engine::Toggle> m_toggleAgreePrivacy;
    // Gives every consent and confirms at once.
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnSelectAll;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnConfirm;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnShowTerms;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnShowPrivacy;
    // Changes between normal and disabled together with m_btnConfirm.
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageHolderAgree;
    engine::Ref<engine::Label> m_textOption1;
    engine::Ref<engine::Label> m_textOption2;
    engine::Ref<engine::Label> m_textAgree;
    engine::Ref<engine::Label> m_textSelectAll;
    // Plays on a successful confirmation by m_btnConfirm; m_btnSelectAll has the next one.
    engine::Ref<engine::AudioSource> m_audioSourceConfirm;
    engine::Ref<engine::AudioSource> m_audioSourceConfirmAll;
    engine::Ref<engine::AudioSource> m_audioSourceAgreeNoti;
    engine::Ref<engine::AudioSource> m_audioSourceAgreeNotiNight;
    engine::Ref<engine::AudioSource> m_audioSourceAgreeAgreeTerms;
    engine::Ref<engine::AudioSource> m_audioSourceAgreePrivacy;
    engine::Ref<engine::AudioSource> m_audioSourceShowTerms;
    engine::Ref<engine::AudioSource> m_audioSourceShowPrivacy;
};
ENGINE_RECORD(PushNotiPopupUI);

}

/*
 * Declares the popup for signing in with an ID and a password, and the model it works on. The
 * opener supplies the sign-in action and may supply earlier entries; the popup hands the typed
 * values to that action and keeps no result.
 */
#pragma once

#include "engine/Ref.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"

#include <functional>
#include <string>

namespace Tarnwick::UI {

struct LoginIdPwPopupUIModel : IUIModelBase
{
    using SignIn = std::function<void(const std::string& id, const std::string& password)>;

    explicit LoginIdPwPopupUIModel(SignIn signMethod) : SignMethod(std::move(signMethod)) {}

    // Put into the input fields at each opening; empty leaves them blank.
    std::string lastID;
    std::string lastPw;
    // Must be set, as RunSignIn calls it without a test.
    SignIn SignMethod;
};

// Asks for an e-mail address and a password, and hands them on unchecked. Whoever opened it closes it.
class LoginIdPwPopupUI : public UIView<LoginIdPwPopupUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::LoginIdPwPopupUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(LoginIdPwPopupUI);

    // Connects the widgets once the model may still change; the handlers therefore go through the
    // members.
    void Bind() override;
    void InitOpenState() override;
    void RunSignIn();

    engine::Ref<engine::Label> m_textID; // what was submitted
    // Gets stars instead of the password, one for each character.
    engine::Ref<engine::Label> m_textPW;
    engine::Ref<engine::InputField> m_inputID;
    engine::Ref<engine::InputField> m_inputPW;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_signInBtn;
};
ENGINE_RECORD(LoginIdPwPopupUI);

}

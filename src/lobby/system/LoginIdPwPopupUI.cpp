/*
 * Takes an ID and a password from two input fields and passes them to the model's action. The
 * fields are filled from the model at opening; the labels follow on submitting and show the
 * password as stars.
 */
#include "lobby/system/LoginIdPwPopupUI.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LoginIdPwPopupUI, "Tarnwick.UI.LoginIdPwPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_textID, m_textPW, m_inputID, m_inputPW, m_signInBtn);
}

namespace {

std::string Masked(const std::string& password)
{
    // In UTF-8 the bytes after the first of a character have the form 10xxxxxx. Leaving them out
    // gives one star per character: a two-byte letter counts once.
    const auto beginsCharacter = [](char byte) { return (static_cast<unsigned char>(byte) & 0xC0) != 0x80; };
    return std::string(static_cast<std::size_t>(std::ranges::count_if(password, beginsCharacter)), '*');
}

}

void LoginIdPwPopupUI::Bind()
{
    On(m_signInBtn->Clicked(), &LoginIdPwPopupUI::RunSignIn);
    On(m_inputID->Submitted(), [this](const std::string& id) { m_textID->SetText(id); });
    On(m_inputPW->Submitted(), [this](const std::string& password) { m_textPW->SetText(Masked(password)); });
}

void LoginIdPwPopupUI::InitOpenState()
{
    m_inputID->SetText(m_model->lastID);
    m_inputPW->SetText(m_model->lastPw);
}

// Reads the input fields and not the labels, so text that was typed but not submitted counts as
// well.
void LoginIdPwPopupUI::RunSignIn()
{
    // Copies: the action may open the popup anew.
    m_model->SignMethod(std::string(m_inputID->Text()), std::string(m_inputPW->Text()));
}

}

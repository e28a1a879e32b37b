/*
 * Offers the ways to sign in that the model allows and reports the chosen one. Entries pairs each
 * group of widgets with its method; Bind walks these pairs to connect the buttons, and
 * InitOpenState walks them to show or hide each entry.
 */
#include "lobby/system/LoginAuthPopupUI.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LoginAuthEntry, "Tarnwick.UI.LoginAuthEntry")
{
    ENGINE_MEMBERS(go, btn);
}

ENGINE_DESCRIBE(LoginAuthPopupUI, "Tarnwick.UI.LoginAuthPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(google, apple, IDPW, Guest);
}

namespace {

// Translates a single method into its bit in the allowed set. A method without a case here gets
// None.
Shared::EAuthType FlagOf(ELoginAuth method)
{
    switch (method) {
    case ELoginAuth::Google:
        return Shared::EAuthType::Google;
    case ELoginAuth::Apple:
        return Shared::EAuthType::Apple;
    case ELoginAuth::IDPW:
        return Shared::EAuthType::ID_PASSWORD;
    case ELoginAuth::Guest:
        return Shared::EAuthType::GUEST;
    default:
        return Shared::EAuthType::None;
    }
}

}

bool LoginAuthPopupUI::CheckAble(Shared::EAuthType allowed, ELoginAuth method)
{
    // Tests a single bit: if allowed holds Google and Guest, those two pass and Apple does not.
    return (static_cast<int>(allowed) & static_cast<int>(FlagOf(method))) != 0;
}

std::array<std::pair<LoginAuthEntry*, ELoginAuth>, 4> LoginAuthPopupUI::Entries()
{
    // The pointers lead to members of this popup and are valid as long as it lives. A further way
    // to sign in needs a pair here and a case in FlagOf.
    return {{{&google, ELoginAuth::Google},
             {&apple, ELoginAuth::Apple},
             {&IDPW, ELoginAuth::IDPW},
             {&Guest, ELoginAuth::Guest}}};
}

void LoginAuthPopupUI::Bind()
{
    // The model is read at the click, so the buttons serve whichever model the popup was last
    // opened with.
    for (const auto& [entry, method] : Entries())
        On(entry->btn->Clicked(), [this, method] { m_model->SelectMethod(method); });
}

void LoginAuthPopupUI::InitOpenState()
{
    // Sets both on and off, so nothing remains from an earlier opening with another list.
    for (const auto& [entry, method] : Entries())
        entry->go->SetActive(CheckAble(m_model->SelectList, method));
}

}

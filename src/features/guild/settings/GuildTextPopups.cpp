/*
 * Runs the popups in which a player types the guild's name or notice, and the one in which he
 * picks its language. GuildTextView holds what the two text popups share: it binds the buttons,
 * remembers the starting text and checks for bad words, while each popup decides in OnClickChange
 * what a press of the button does. Begin has to run at each opening, because the test for an
 * unchanged text compares with what it stored. The choice leaves through the model's callback.
 */
#include "engine/text/Utf16.h"
#include "engine/ui/InputField.h"
#include "features/guild/settings/GuildSettingPopupModels.h"
#include "lobby/core/ScreenView.h"
#include "lobby/home/settings/LanguagePopup.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/PlayerTexts.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;

void LobbyGuildSettingTitlePopupUIModel::Read(const IUserHandler& player)
{
    // The price is read for a guild being founded as well; the view then hides it and does not ask
    // for it.
    Price = GuildPrice::Of(EGlobalRuleID::GUILD_NAME_CHANGE_COST_CONSUME_ID, player);
}

void LobbyGuildSettingLanguagePopupUIModel::Read(const IUserHandler&)
{
    // Starts from the language the game is shown in; an opener who knows the guild's language
    // writes over it.
    CurrentLaunguage = ResourceHandler::Instance()->Text().GetLocale();
}

// A popup with a field for what the other players read.
class GuildTextPopup : public UIBase
{
protected:
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<engine::InputField> m_inputField;
    engine::Ref<OxButton> m_btnChange;

private:
    ENGINE_DESCRIBES_PRIVATE(GuildTextPopup);
};
ENGINE_RECORD(GuildTextPopup);

ENGINE_DESCRIBE(GuildTextPopup, "Tarnwick.UI.GuildTextPopup")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_inputField, m_btnChange);
}

// Takes the model as a parameter, so that both text popups share one layout and one set of fields,
// while each keeps its own typed model. The using lines are needed because names from a base that
// depends on Model are not found by themselves.
template <class Model>
class GuildTextView : public ScreenView<Model, GuildTextPopup>
{
protected:
    using View = ScreenView<Model, GuildTextPopup>;
    using View::m_btnChange;
    using View::m_btnClose;
    using View::m_btnDimmed;
    using View::m_inputField;
    using View::m_model;

    void Bind() override
    {
        this->On(m_btnClose->Clicked(), &Model::TryClose);
        this->On(m_btnDimmed->Clicked(), &Model::TryClose);
        this->On(m_btnChange->Clicked(), [this] { OnClickChange(); });
    }

    void Begin(const std::string& text)
    {
        m_initial = text;
        m_inputField->SetTextQuietly(text);
        // An existing text is selected as a whole, so that typing replaces it. An empty field is
        // not activated.
        if (!text.empty())
            m_inputField->ActivateAndSelectAll();
    }

    // Compares the exact text, so a change of case or of one space counts as a change.
    bool IsUnchanged() const { return m_inputField->Text() == m_initial; }

    // Tells the player when it is not.
    bool IsClean() const
    {
        if (!HasBadWord(m_inputField->Text()))
            return true;
        m_model->PopupToastLocal("[UI_PROFILE_NICKNAME_CHANGE_FAIL_TEXT]");
        return false;
    }

private:
    // Called from the button that Bind connects; each popup sets its own order of checks here.
    virtual void OnClickChange() = 0;

    std::string m_initial;
};

// What the field shows is the name, for which the leader of a guild pays.
class LobbyGuildSettingTitlePopupUI : public GuildTextView<LobbyGuildSettingTitlePopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildSettingTitlePopupUI);

    void Bind() override
    {
        // The shared binding has to run too, or the close and change buttons would do nothing.
        GuildTextView::Bind();
        // The cleaned name is written back quietly, because a set that raised Changed would enter
        // this handler again.
        On(m_inputField->Changed(), [this](const std::string& text) { m_inputField->SetTextQuietly(CleanName(text)); });
        On(m_inputField->BlankChanged(), [this] { ShowButton(); });
    }

    void InitOpenState() override
    {
        Begin(m_model->CurrentGuildName);
        // Sets the button for the starting text at once, without waiting for the field to report a
        // change.
        ShowButton();
        const std::shared_ptr<const ItemCurrencyInfo>& currency = m_model->Price.Currency;
        // The price shows for a new name of an existing guild, and only if the rule names a
        // currency. Without one, the label and icon below are left alone, since there is nothing
        // to read them from.
        SetShown(m_goPrice, !m_model->IsCreate && currency != nullptr);
        if (currency == nullptr)
            return;
        m_textPrice->SetText(std::to_string(currency->Count()));
        m_textPrice->SetMode(m_model->Price.CanPay ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
        SetIcon(m_imgPrice, AtlasTarget::CurrencyIcon, currency->IconName());
    }

    void ShowButton() const
    {
        m_btnChange->SetMode(m_inputField->IsBlank() ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    }

    void OnClickChange() override
    {
        constexpr std::size_t ShortestName = 2; // in UTF-16 units
        // The checks run from the cheapest outcome on: an unchanged name just closes the popup,
        // without a price or a message. Then come the length, the bad words and the money, and
        // each failure leaves the popup open so that the player can correct the name.
        if (IsUnchanged())
            return m_model->TryClose();
        // A name of one unit, such as "A", is refused, and "Ab" with two passes.
        if (engine::Utf16Length(m_inputField->Text()) < ShortestName)
            return m_model->PopupToastLocal("[UI_GUILD_TOASTPOPUP_NAME_LENGTH_TEXT]");
        if (!IsClean())
            return;
        // Founding skips this check, as the name is then part of the guild's own price.
        if (!m_model->IsCreate && !m_model->Price.CanPay)
            return m_model->PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
        CallIfSet(m_model->SetGuildName, m_inputField->Text());
        if (m_model->IsCreate) // else the server's answer closes it
            m_model->TryClose();
    }

    engine::Ref<engine::SceneObject> m_goPrice;
    engine::Ref<TextHolder> m_textPrice;
    engine::Ref<engine::Image> m_imgPrice;
};
ENGINE_RECORD(LobbyGuildSettingTitlePopupUI);

ENGINE_DESCRIBE(LobbyGuildSettingTitlePopupUI, "Tarnwick.UI.LobbyGuildSettingTitlePopupUI")
{
    record.Base<GuildTextPopup>();
    ENGINE_MEMBERS(m_goPrice, m_textPrice, m_imgPrice);
}

// Unlike the name, a notice is neither cleaned while typing nor held to a length, and it costs
// nothing. An empty one may be sent, which clears the notice.
class LobbyGuildSettingNoticePopupUI : public GuildTextView<LobbyGuildSettingNoticePopupUIModel>
{
private:
    void InitOpenState() override { Begin(m_model->CurrentNotice); }

    void OnClickChange() override
    {
        // An unchanged notice closes the popup without calling back. A changed one with a bad word
        // keeps it open, with the text still in the field.
        if (!IsUnchanged()) {
            if (!IsClean())
                return;
            CallIfSet(m_model->SetNotice, m_inputField->Text());
        }
        m_model->TryClose();
    }
};
ENGINE_RECORD(LobbyGuildSettingNoticePopupUI);

ENGINE_DESCRIBE(LobbyGuildSettingNoticePopupUI, "Tarnwick.UI.LobbyGuildSettingNoticePopupUI")
{
    record.Base<GuildTextPopup>();
}

// Picking a language is the whole answer here, so the popup closes at once with no button to
// confirm. The base handles the choice first, while the popup is still open.
class LobbyGuildSettingLanguagePopupUI : public LanguagePopupView<LobbyGuildSettingLanguagePopupUIModel>
{
private:
    void OnLanguage(ELaunguageType language) override
    {
        LanguagePopupView::OnLanguage(language);
        m_model->TryClose();
    }
};
ENGINE_RECORD(LobbyGuildSettingLanguagePopupUI);

ENGINE_DESCRIBE(LobbyGuildSettingLanguagePopupUI, "Tarnwick.UI.LobbyGuildSettingLanguagePopupUI")
{
    record.Base<LanguagePopup>();
}

}

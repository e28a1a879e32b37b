/*
 * Lets the player type a new nickname, shows what the change costs and sends the request. Read
 * fills the model from the user's cached data and the global rule table, and InitOpenState puts
 * these values on the controls. While the player types, the text is cleaned and written back, and
 * the change button follows whether the field is blank. A press passes a chain of checks, and the
 * screen closes only once the request has gone out.
 */
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "features/profile/NickNameChangeUIModel.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/PlayerTexts.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;

namespace {

// A missing row gives the caller's fallback: without NICKNAME_TEXT_RANGE the limit is 12, and
// without a cost value the amount is 0, so that no price is built.
std::int32_t RuleOf(std::string_view key, std::int32_t otherwise)
{
    const GlobalRuleTable* rule = GlobalRuleTable::Find(std::string(key));
    return rule != nullptr ? rule->value : otherwise;
}

}

void NickNameChangeUIModel::Read(const IUserHandler& player)
{
    const IUserCacheReader& user = *player.User();
    std::tie(NickName, IsFree) = user.GetNickNameData();
    // The ID goes into NickName itself, so it fills the field, and sending it unedited counts as
    // no change.
    if (NickName.empty())
        NickName = std::to_string(player.Local()->GetLoginCookie().UserID);
    LongestName = RuleOf("NICKNAME_TEXT_RANGE", 12);

    std::shared_ptr<ItemInfo> price;
    const std::int32_t amount = RuleOf("NICKNAME_CHANGE_COST_VALUE", 0);
    // The amount is tested first, so a cost of 0 or less never reaches the lookup. The cast gives
    // null for an item that is not a currency, which then counts as no price.
    if (amount > 0 && Design().TryBuildItemCurrencyInfo(RuleOf("NICKNAME_CHANGE_COST_TYPE", 0), amount, price))
        Price = std::dynamic_pointer_cast<const ItemCurrencyInfo>(price);
    // The null test has to come first, because the check reads through Price.
    CanPay = Price != nullptr && user.GetCheckerItemEnough()->CheckHaveItemInfo(*Price).isEnough;
}

// The name is what the field shows: signs and spaces go while they are typed.
class NickNameChangeUI : public ScreenView<NickNameChangeUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(NickNameChangeUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &NickNameChangeUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &NickNameChangeUIModel::TryClose);
        On(m_btnChange->Clicked(), &NickNameChangeUI::OnClickNickNameChange);
        // This runs inside the change handler, so the quiet setter is used: one that raised
        // Changed would call the handler again.
        On(m_inputField->Changed(),
           [this](const std::string& typed) { m_inputField->SetTextQuietly(CleanName(typed)); });
        On(m_inputField->BlankChanged(), [this] { ShowButton(); });
    }

    void InitOpenState() override
    {
        m_inputField->SetLimit(m_model->LongestName);
        m_inputField->SetTextQuietly(m_model->NickName);
        // Comes after the name is set, since the button's state is read from the field.
        ShowButton();
        m_textDesc->SetText(Translated(m_model->IsFree ? "[UI_PROFILE_NICKNAME_CHANGE_FREE_DESC_TEXT]"
                                                       : "[UI_PROFILE_NICKNAME_CHANGE_COST_DESC_TEXT]"));
        SetShown(m_goFree, m_model->IsFree);
        SetShown(m_goPrice, !m_model->IsFree && m_model->Price != nullptr);
        if (m_model->Price == nullptr)
            return;
        SetIcon(m_imgPrice, AtlasTarget::TotalItemMini, m_model->Price->IconName());
        m_textPrice->SetText(std::to_string(m_model->Price->Count()));
        m_textPrice->SetMode(m_model->CanPay ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
    }

    void ShowButton() const
    {
        m_btnChange->SetMode(m_inputField->IsBlank() ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    }

    void OnClickNickNameChange() const
    {
        const std::string name = m_inputField->Text();
        if (name.empty())
            return;
        if (name == m_model->NickName)
            return m_model->PopupToastLocal("[UI_PROFILE_NICKNAME_CHANGE_NONE_TEXT]");
        if (HasBadWord(name))
            return m_model->PopupToastLocal("[UI_PROFILE_NICKNAME_CHANGE_FAIL_TEXT]");
        // Neither free nor priced: the press ends without a message. CanPay is false here too, so
        // the next test alone would tell the player that he lacks the currency.
        if (!m_model->IsFree && m_model->Price == nullptr)
            return;
        if (!m_model->IsFree && !m_model->CanPay)
            return m_model->PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
        // False means that nothing was sent, so the screen stays open with the typed name and the
        // player can press again.
        if (m_model->SendChangeNickName(name))
            m_model->TryClose();
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<engine::InputField> m_inputField;
    engine::Ref<OxButton> m_btnChange;
    engine::Ref<engine::SceneObject> m_goFree;
    engine::Ref<engine::SceneObject> m_goPrice;
    engine::Ref<engine::Image> m_imgPrice;
    engine::Ref<TextHolder> m_textPrice;
};
ENGINE_RECORD(NickNameChangeUI);

ENGINE_DESCRIBE(NickNameChangeUI, "Tarnwick.UI.NickNameChangeUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_textDesc, m_inputField, m_btnChange, m_goFree, m_goPrice, m_imgPrice,
                   m_textPrice);
}

}

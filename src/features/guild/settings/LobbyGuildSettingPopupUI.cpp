/*
 * Runs the popup in which a player founds a guild or changes the settings of his own. At each
 * opening the view copies the model's data into m_data, and the setters then keep that copy and
 * the widgets in step. The small popups answer into the same copy, which goes out as a whole when
 * the create or change button is pressed. The name of an existing guild takes another path: it is
 * requested at once and shown when OnChangeName reports it.
 */
#include "features/guild/settings/LobbyGuildSettingPopupUIModel.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/ScreenView.h"
#include "resources/ITextHandler.h"
#include "screens/core/GuildEmblemUI.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;

void LobbyGuildSettingPopupUIModel::Read(const IUserHandler& player)
{
    // These are the starting values for founding: the default emblem, the game's language, and the
    // struct's own defaults for the fields not named. For an existing guild the opener replaces
    // them all.
    GuildClientData = {.emblemID = Design().GetGlobalRuleValue(EGlobalRuleID::GUILD_EMBLEM_DEFAULT_ICON),
                       .emblemBGID = Design().GetGlobalRuleValue(EGlobalRuleID::GUILD_EMBLEM_DEFAULT_BACKGROUND),
                       .selectLanguageType = ResourceHandler::Instance()->Text().GetLocale()};
    Price = GuildPrice::Of(EGlobalRuleID::GUILD_CREATE_COST_CONSUME_ID, player);
    // Guilds are founded for gold or gems alone.
    const ECurrencyType currency = Price.Currency != nullptr ? Price.Currency->Type() : ECurrencyType::None;
    // This can only take the permission away. A price in gold that the player cannot pay stays
    // unpayable, and a price in some other currency becomes unpayable even if he has enough of it.
    Price.CanPay &= currency == ECurrencyType::Gold || currency == ECurrencyType::Gem;
}

// What the player chooses here is sent as a whole; only another name of his guild is sent at once, and paid.
class LobbyGuildSettingPopupUI : public ScreenView<LobbyGuildSettingPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildSettingPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyGuildSettingPopupUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &LobbyGuildSettingPopupUIModel::TryClose);
        On(m_btnEmblem->Clicked(), &LobbyGuildSettingPopupUI::OnEmblem);
        On(m_btnTitle->Clicked(), &LobbyGuildSettingPopupUI::OnTitle);
        On(m_btnNotice->Clicked(), &LobbyGuildSettingPopupUI::OnNotice);
        On(m_btnLanguage->Clicked(), &LobbyGuildSettingPopupUI::OnLanguage);
        On(m_btnFreeJoin->Clicked(), [this] { SetFreeJoin(true); });
        On(m_btnSignUp->Clicked(), [this] { SetFreeJoin(false); });
        On(m_btnStageLeft->Clicked(), [this] { SetStage(m_data.demandStage - StageStep); });
        On(m_btnStageRight->Clicked(), [this] { SetStage(m_data.demandStage + StageStep); });
        On(m_btnCreate->Clicked(), &LobbyGuildSettingPopupUI::OnClickCreate);
        On(m_btnChange->Clicked(), [this] {
            // An ID of 0 means that there is no guild to change, so nothing is sent.
            if (m_data.guildID != 0)
                m_model->OnClickChange(m_data);
        });
    }

    void InitOpenState() override
    {
        m_model->OnRunExperienceContents(EContentsType::Guild);
        // Set at each opening, so that a new name reported from outside reaches this view and its
        // copy of the data.
        m_model->OnChangeName = [this](const std::string& name) { SetGuildName(name); };
        // The view works on a copy, so closing without a press of the button leaves the model's
        // data as it was.
        m_data = m_model->GuildClientData;
        m_textHeading->SetText(Translated(m_model->IsCreate ? "[UI_GUILD_SETTING_TITLE_CREATE_TEXT]"
                                                            : "[UI_GUILD_SETTING_TITLE_CHANGE_TEXT]"));
        SetShown(m_btnCreate, m_model->IsCreate);
        SetShown(m_btnChange, !m_model->IsCreate);
        ShowPrice();
        SetUIData();
    }

    void ShowPrice() const
    {
        // The price belongs to founding. Changing the settings shows none here; the popup for the
        // name shows its own.
        SetShown(m_goPrice, m_model->IsCreate);
        if (m_model->Price.Currency == nullptr)
            return;
        m_textPrice->SetText(StringConvert::BuildUnitNum(m_model->Price.Currency->Count()));
        m_textPrice->SetMode(m_model->Price.CanPay ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
        SetIcon(m_imgPrice, AtlasTarget::CurrencyIcon, m_model->Price.Currency->IconName());
    }

    void SetUIData()
    {
        m_emblem->SetEmblemUI(m_data.emblemID, m_data.emblemBGID, 0);
        // The setters are given the very fields they write. Assigning a string to itself is
        // harmless, and it lets one function serve both the first drawing and later choices.
        SetGuildName(m_data.guildName);
        SetNotice(m_data.guildNotice);
        SetLanguage(m_data.selectLanguageType);
        SetFreeJoin(m_data.isFreeJoin);
        // Only shows the stage and does not go through SetStage, so a stored value is neither
        // clamped nor changed by opening the popup.
        ShowStage();
    }

    // What a small popup answers counts for the opening that has asked.
    template <class Set>
    auto Answer(Set set) const
    {
        // The token is taken when the small popup is opened and looked at when it answers. If the
        // opening has been cancelled by then, the choice is dropped, so it cannot end up in the
        // data of a later opening.
        return [opening = OpeningToken(), set](const auto&... chosen) {
            if (!opening.IsCancelled())
                set(chosen...);
        };
    }

    void OnEmblem()
    {
        m_model->OnClickEmblemChange(m_data.emblemID, m_data.emblemBGID,
                                     Answer([this](std::int32_t emblemID, std::int32_t emblemBGID) {
                                         // Both IDs are kept for the next create or change; the
                                         // guild itself is not altered yet.
                                         m_data.emblemID = emblemID;
                                         m_data.emblemBGID = emblemBGID;
                                         m_emblem->SetEmblemUI(emblemID, emblemBGID, 0);
                                     }));
    }

    void OnTitle()
    {
        m_model->OnClickTitleChange(m_data.guildName, m_model->IsCreate, Answer([this](const std::string& name) {
                                        // While founding, the name just goes into the copy. For an
                                        // existing guild it is requested, and the copy keeps the
                                        // old name until OnChangeName brings the new one, so a
                                        // refused name is never shown here.
                                        if (m_model->IsCreate)
                                            SetGuildName(name);
                                        else if (m_data.guildID != 0)
                                            m_model->TryChangeName(m_data.guildID, name);
                                    }));
    }

    void OnNotice()
    {
        // The notice starts from the copy and not from the guild, so opening the popup twice shows
        // the text typed the first time.
        m_model->OnClickNoticeChange(m_data.guildNotice, Answer([this](const std::string& text) { SetNotice(text); }));
    }

    void OnLanguage()
    {
        m_model->OnClickLaunguageChange(m_data.selectLanguageType,
                                        Answer([this](ELaunguageType language) { SetLanguage(language); }));
    }

    void SetGuildName(const std::string& name)
    {
        m_data.guildName = name;
        // The prompt is only put on the label. The data keeps the empty name, by which
        // OnClickCreate knows that none was entered.
        m_textTitle->SetText(name.empty() ? Translated("[UI_GUILD_NAME_DEFAULT_INPUT_TEXT]") : name);
    }

    void SetNotice(const std::string& notice)
    {
        m_data.guildNotice = notice;
        // As with the name, the hint never gets into the data, so an empty notice is sent as
        // empty.
        m_textNotice->SetText(notice.empty() ? Translated("[UI_GUILD_NOTICE_DEFAULT_INPUT_TEXT]") : notice);
    }

    void SetLanguage(ELaunguageType language)
    {
        m_data.selectLanguageType = language;
        m_textLanguage->SetText(Translated(StringConvert::GetLaunguageKeyword(language)));
    }

    void SetFreeJoin(bool isFree)
    {
        m_data.isFreeJoin = isFree;
        // Normal marks the option that is chosen and Disable the other one, so exactly one of the
        // two buttons stands out.
        m_btnFreeJoin->SetMode(isFree ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        m_btnSignUp->SetMode(isFree ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    }

    // Up to the last main stage.
    void SetStage(std::int32_t stage)
    {
        IUtilFunction::Rows<DungeonTable> stages;
        Design().TryFindDungeons(DungeonTable::DungeonType::MainStage, stages);
        // Clamps to the range from 0 to the number of main stages, and only then narrows to 16
        // bits. With 12 stages, 10 + 5 = 15 becomes 12; going down from there gives 7, 2 and then
        // 0 instead of -3. After the upper end the steps thus no longer fall on multiples of 5.
        m_data.demandStage =
            static_cast<std::int16_t>(std::max(std::min(stage, static_cast<std::int32_t>(stages.size())), 0));
        ShowStage();
    }

    void ShowStage() const
    {
        // 0 means that no stage is required, and is shown as a text instead of a number.
        m_textStage->SetText(m_data.demandStage > 0 ? std::to_string(m_data.demandStage)
                                                    : Translated("[UI_GUILD_REQUIREMENT_STAGE_NONE_TEXT]"));
    }

    void OnClickCreate()
    {
        // The money is checked before the name, so a player who lacks both hears about the money
        // first. Price.CanPay also covers a rule without a currency, for which founding is
        // refused. The popup is not closed here.
        if (!m_model->Price.CanPay)
            m_model->PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
        else if (m_data.guildName.empty())
            m_model->PopupToastLocal("[UI_GUILD_TOASTPOPUP_NAME_NOT_INPUT_TEXT]");
        else
            m_model->OnClickCreate(m_data);
    }

    // How far one press of an arrow moves the required stage, before SetStage clamps it.
    static constexpr std::int32_t StageStep = 5;

    engine::Ref<engine::Label> m_textHeading;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnEmblem;
    engine::Ref<GuildEmblemUI> m_emblem;
    engine::Ref<OxButton> m_btnTitle;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<OxButton> m_btnNotice;
    engine::Ref<engine::Label> m_textNotice;
    engine::Ref<OxButton> m_btnLanguage;
    engine::Ref<engine::Label> m_textLanguage;
    engine::Ref<OxButton> m_btnFreeJoin;
    engine::Ref<OxButton> m_btnSignUp;
    engine::Ref<OxButton> m_btnStageLeft;
    engine::Ref<OxButton> m_btnStageRight;
    engine::Ref<engine::Label> m_textStage;
    // Holds the price as a whole, so hiding it for an existing guild hides label and icon
    // together.
    engine::Ref<engine::SceneObject> m_goPrice;
    engine::Ref<TextHolder> m_textPrice;
    engine::Ref<engine::Image> m_imgPrice;
    engine::Ref<OxButton> m_btnCreate;
    engine::Ref<OxButton> m_btnChange;

    CGuildSettingClientData m_data; // what is chosen now
};
ENGINE_RECORD(LobbyGuildSettingPopupUI);

ENGINE_DESCRIBE(LobbyGuildSettingPopupUI, "Tarnwick.UI.LobbyGuildSettingPopupUI")
{
    record.Base<UIBase>();
    // Lists each engine::Ref of the view. m_data is left out, as it is filled from the model at
    // each opening.
    ENGINE_MEMBERS(m_textHeading, m_btnClose, m_btnDimmed, m_btnEmblem, m_emblem, m_btnTitle, m_textTitle, m_btnNotice,
                   m_textNotice, m_btnLanguage, m_textLanguage, m_btnFreeJoin, m_btnSignUp, m_btnStageLeft,
                   m_btnStageRight, m_textStage, m_goPrice, m_textPrice, m_imgPrice, m_btnCreate, m_btnChange);
}

}

#include "engine/Device.h"
#include "engine/animation/Animator.h"
#include "engine/text/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Slider.h"
#include "features/account/CommunityButtons.h"
#include "lobby/core/ScreenView.h"
#include "lobby/home/settings/SettingUIModel.h"
#include "resources/IConstantsHandler.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/download/VersionInfo.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxToggle.h"
#include "screens/widgets/WidgetParts.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/store/ILocalDB.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <array>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::ImageHolder;
using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::OxToggle;

void SettingUIModel::Read(const IUserHandler& player)
{
    constexpr auto textOf = [](const std::shared_ptr<const CorvexSDK::VersionInfo>& version) {
        return version != nullptr ? engine::Format("{0}({1})", version->Version, version->Hash) : std::string();
    };
    UserID = player.Local()->GetLoginCookie().UserID;
    ExposedCouponEnter = player.User()->GetNonUserState().ExposedCouponEnter;
    LinkedState = GetLinkedState();
    Versions =
        textOf(CorvexSDK::AssetLoader::LoadAssetFromResources<CorvexSDK::VersionInfo>("AppVersionInfo")) + "<br>" +
        textOf(ResourceHandler::Instance()->Constants().FindConstants<CorvexSDK::VersionInfo>("BundleVersionInfo"));
}

namespace {

// The switches, in the order in which the template has them.
enum ESwitch : std::size_t
{
    DamageUI,
    PlayerHPUI,
    NormalHPUI,
    SkillEffect,
    NormalMonster,
    Vibration,
    Push,
    NightPush,
    SwitchCount
};
constexpr std::array<bool SettingData::*, SwitchCount> SwitchValues{&SettingData::IsActiveDamageUI,
                                                                    &SettingData::IsActivePlayerHPUI,
                                                                    &SettingData::IsActiveNormalHPUI,
                                                                    &SettingData::IsOptimizeSkillEffect,
                                                                    &SettingData::IsOptimizeNormalMonster,
                                                                    &SettingData::IsVibration,
                                                                    &SettingData::IsPush,
                                                                    &SettingData::IsNightPush};

// What the lowest quality decides by itself.
constexpr std::pair<ESwitch, bool> AtLowQuality[] = {{DamageUI, false}, {SkillEffect, true}, {NormalMonster, true}};

}

// What the player changes is applied and stored when he closes the popup or turns to his account. Only the volume is
// heard at once.
class SettingUI : public ScreenView<SettingUIModel>
{
public:
    struct TapGroup
    {
        void SetActive(bool active) const
        {
            btn->SetMode(active ? EUIDisplayState::Normal : EUIDisplayState::Disable);
            SetShown(page, active);
        }

        engine::Ref<OxButton> btn;
        engine::Ref<engine::ScrollArea> page;
    };

    struct ToggleGroup
    {
        void SetEnable(bool value) const { SetShown(btnBlock, !value); }
        // A change is seen to move.
        void PlayAnimation(bool isInit) const
        {
            const bool isOn = toggle->IsOn();
            animator->Play(isInit ? isOn ? "UI_ANIM_Setting_Toggle_On" : "UI_ANIM_Setting_Toggle_Off"
                           : isOn ? "UI_ANIM_Setting_Toggle_OffToOn"
                                  : "UI_ANIM_Setting_Toggle_OnToOff");
        }
        void Turn(bool isOn) const
        {
            if (toggle->IsOn() == isOn)
                return;
            toggle->SetOnQuietly(isOn);
            PlayAnimation(false);
        }

        engine::Ref<OxToggle> toggle;
        engine::Ref<OxButton> btnBlock; // lies over it while the quality decides
        engine::Ref<engine::Animator> animator;
    };

    struct VolumeGroup
    {
        void Show(float volume) const
        {
            slider->SetValueQuietly(volume);
            image->SetMode(volume > 0 ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        }

        engine::Ref<engine::Slider> slider;
        engine::Ref<OxButton> btnMute;
        engine::Ref<ImageHolder> image;
    };

    struct LinkGroup
    {
        void Show(bool isLinked) const
        {
            image->SetMode(isLinked ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
            SetShown(linked, isLinked);
            SetShown(unlinked, !isLinked);
        }

        engine::Ref<OxButton> btn;
        engine::Ref<ImageHolder> image;
        engine::Ref<engine::SceneObject> linked;
        engine::Ref<engine::SceneObject> unlinked;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(SettingUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &SettingUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &SettingUIModel::TryClose);
        On(m_gameTapGroup.btn->Clicked(), [this] {
            if (!m_gameTapGroup.page->Object().IsActive()) // it would take back what is not stored yet
                UpdateGameTab();
        });
        On(m_accountTapGroup.btn->Clicked(), [this] {
            RegisterSetting();
            UpdateAccountTab();
        });
        On(m_btnCopyID->Clicked(), &SettingUI::OnCopyID);
        On(m_btnMail->Clicked(), [this] { m_model->OnMail(); });
        BindGameTab();
        BindAccountTab();
    }

    void BindGameTab()
    {
        for (const auto& [group, type] : {std::pair(&m_bgm, ESoundType::BGM), {&m_sfx, ESoundType::SFX}}) {
            On(group->slider->Changed(), [group, type](float volume) {
                group->Show(volume);
                if (ISoundHandler* sound = ManagerHandler::Sound())
                    sound->SetMasterVolume(type, volume);
            });
            On(group->btnMute->Clicked(), [group] { group->slider->SetValue(group->slider->Value() > 0 ? 0 : 1); });
        }
        for (std::size_t index = 0; index < SwitchCount; ++index) {
            On(m_toggles.at(index).toggle->Changed(), [this, index](bool isOn) { OnSwitch(index, isOn); });
            On(m_toggles[index].btnBlock->Clicked(),
               [this] { m_model->PopupToastLocal("[UI_SETTING_TOASTPOPUP_PERFORMANCE_LIMIT_TEXT]"); });
        }
        On(m_btnLanguage->Clicked(), [this] { m_model->OpenLanguageUI(); });
        On(m_btnQuality->Clicked(), &SettingUI::OnQuality);
    }

    void BindAccountTab()
    {
        On(m_google.btn->Clicked(), [this] { m_model->TryLinkAuth(ELoginAuth::Google); });
        On(m_apple.btn->Clicked(), [this] { m_model->TryLinkAuth(ELoginAuth::Apple); });
        On(m_btnLogOut->Clicked(), [this] { m_model->TryLogOut(); });
        On(m_btnTerms->Clicked(), [this] { m_model->ShowTerms(); });
        On(m_btnPrivacy->Clicked(), [this] { m_model->ShowPrivacy(); });
        On(m_btnCoupon->Clicked(), [this] { m_model->ShowCoupon(); });
    }

    void InitOpenState() override
    {
        m_model->OnResultChangeLinkAuth = [this] {
            ShowIdentity();
            ShowLinks();
        };
        m_model->OnSetLanguage = [this] {
            ShowChoices();
            ShowIdentity();
            ShowLinks();
        };
        InitClearGame();
        ShowIdentity();
        UpdateGameTab();
    }

    void ReleaseModel() override { RegisterSetting(); }
    void OnPause(bool) override { RegisterIfOpen(); }
    void OnQuit() override { RegisterIfOpen(); }

    void RegisterIfOpen() const
    {
        if (m_model != nullptr)
            RegisterSetting();
    }

    void RegisterSetting() const
    {
        SettingData settings{
            .VolumeBGM = m_bgm.slider->Value(), .VolumeSFX = m_sfx.slider->Value(), .QualityType = m_nowQuality};
        for (std::size_t index = 0; index < SwitchCount; ++index)
            settings.*SwitchValues[index] = m_toggles[index].toggle->IsOn();
        if (settings != m_model->GetSetting())
            m_model->RegisterSetting(settings);
    }

    // Of both tabs

    void ShowIdentity() const
    {
        m_textUserID->SetText(std::to_string(m_model->UserID));
        m_textVersion->SetText(m_model->Versions);
    }

    void OnCopyID() const
    {
        engine::Device::SetClipboard(std::to_string(m_model->UserID));
        m_model->PopupToastLocal("[UI_TOASTPOPUP_UID_COPY_NOTI_TEXT]");
    }

    // The game

    void InitClearGame()
    {
        SettingData settings = m_model->GetSetting();
        m_nowQuality = settings.QualityType;
        const bool isLow = m_nowQuality == EQualityType::Low;
        EnableLimited(!isLow);
        if (!isLow)
            return;
        for (const auto& [limited, value] : AtLowQuality)
            settings.*SwitchValues[limited] = value;
        m_model->RegisterSetting(settings);
    }

    void EnableLimited(bool value) const
    {
        for (const auto& [limited, lowValue] : AtLowQuality)
            m_toggles[limited].SetEnable(value);
    }

    void UpdateGameTab()
    {
        m_accountTapGroup.SetActive(false);
        m_gameTapGroup.SetActive(true);
        ShowChoices();
        const SettingData settings = m_model->GetSetting();
        m_bgm.Show(settings.VolumeBGM);
        m_sfx.Show(settings.VolumeSFX);
        for (std::size_t index = 0; index < SwitchCount; ++index) {
            m_toggles[index].toggle->SetOnQuietly(settings.*SwitchValues[index]);
            m_toggles[index].PlayAnimation(true);
        }
    }

    void ShowChoices() const
    {
        const ELaunguageType language = ResourceHandler::Instance()->Text().GetLocale();
        m_textLanguage->SetText(Translated(StringConvert::GetLaunguageKeyword(language)));
        m_textQuality->SetText(Translated(StringConvert::GetQualityKeyword(m_nowQuality)));
    }

    // Notifications at night are a part of the others.
    void OnSwitch(std::size_t index, bool isOn)
    {
        if (isOn && (index == Push || index == NightPush) &&
            PushNotificationManager::PermissionStatus() == ENotificationPermission::Denied) {
            m_toggles[index].toggle->SetOnQuietly(false);
            StartRoutine([this, index] { return SwitchOnIfAllowed(index); });
            return;
        }
        if (index == Push) {
            m_model->PopupToastLocal(isOn ? "[UI_LOCAL_PUSH_NOTI_CHECK_ON_TEXT]"
                                          : "[UI_LOCAL_PUSH_NOTI_CHECK_OFF_TEXT]");
            if (!isOn)
                m_toggles[NightPush].Turn(false);
        } else if (index == NightPush) {
            m_model->PopupToastLocal(isOn ? "[UI_LOCAL_PUSH_NOTI_CHECK_NIGHTTIME_ON_TEXT]"
                                          : "[UI_LOCAL_PUSH_NOTI_CHECK_NIGHTTIME_OFF_TEXT]");
            if (isOn)
                m_toggles[Push].Turn(true);
        }
        m_toggles[index].PlayAnimation(false);
    }

    // For a player who has told the device to show no notifications.
    engine::Task<> SwitchOnIfAllowed(std::size_t index)
    {
        if (co_await PushNotificationManager::RequestPermissionAgain())
            m_toggles[index].toggle->SetOn(true);
    }

    // From the lowest one back to the highest, which returns the switches to what the player had chosen.
    void OnQuality()
    {
        m_nowQuality = m_nowQuality == EQualityType::High     ? EQualityType::Medium
                       : m_nowQuality == EQualityType::Medium ? EQualityType::Low
                                                              : EQualityType::High;
        ShowChoices();
        if (m_nowQuality == EQualityType::Medium)
            return;
        const bool isLow = m_nowQuality == EQualityType::Low;
        SettingData previous = isLow ? m_model->GetSetting() : m_model->GetPrevSetting();
        EnableLimited(!isLow);
        for (const auto& [limited, lowValue] : AtLowQuality) {
            bool& chosen = previous.*SwitchValues[limited];
            if (isLow)
                chosen = m_toggles[limited].toggle->IsOn();
            m_toggles[limited].Turn(isLow ? lowValue : chosen);
        }
        if (isLow)
            m_model->RegisterPrevSetting(previous);
    }

    // The account

    void UpdateAccountTab()
    {
        m_gameTapGroup.SetActive(false);
        m_accountTapGroup.SetActive(true);
        for (const TapGroup* group : {&m_gameTapGroup, &m_accountTapGroup})
            group->page->SetNormalizedPosition({0, 1});
        ShowLinks();
        SetShown(m_goCoupon, m_model->ExposedCouponEnter);
        m_community->Open(m_model->ShowCommunity);
    }

    void ShowLinks() const
    {
        m_google.Show(EnumConvert::CheckExistLogin(m_model->LinkedState, ELoginAuth::Google));
        m_apple.Show(EnumConvert::CheckExistLogin(m_model->LinkedState, ELoginAuth::Apple));
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    TapGroup m_gameTapGroup;
    TapGroup m_accountTapGroup;
    engine::Ref<engine::Label> m_textVersion;
    engine::Ref<engine::Label> m_textUserID;
    engine::Ref<OxButton> m_btnCopyID;
    engine::Ref<OxButton> m_btnMail;

    VolumeGroup m_bgm;
    VolumeGroup m_sfx;
    engine::Ref<OxButton> m_btnLanguage;
    engine::Ref<engine::Label> m_textLanguage;
    engine::Ref<OxButton> m_btnQuality;
    engine::Ref<engine::Label> m_textQuality;
    std::vector<ToggleGroup> m_toggles; // by ESwitch

    LinkGroup m_google;
    LinkGroup m_apple;
    engine::Ref<OxButton> m_btnLogOut;
    engine::Ref<OxButton> m_btnTerms;
    engine::Ref<OxButton> m_btnPrivacy;
    engine::Ref<engine::SceneObject> m_goCoupon;
    engine::Ref<OxButton> m_btnCoupon;
    engine::Ref<CommunityButtons> m_community;

    EQualityType m_nowQuality{}; // shown, but not yet applied
};
ENGINE_RECORD(SettingUI);
ENGINE_RECORD(SettingUI::TapGroup);
ENGINE_RECORD(SettingUI::ToggleGroup);
ENGINE_RECORD(SettingUI::VolumeGroup);
ENGINE_RECORD(SettingUI::LinkGroup);

ENGINE_DESCRIBE(SettingUI::TapGroup, "Tarnwick.UI.SettingUI+TapGroup")
{
    ENGINE_MEMBERS(btn, page);
}

ENGINE_DESCRIBE(SettingUI::ToggleGroup, "Tarnwick.UI.SettingUI+ToggleGroup")
{
    ENGINE_MEMBERS(toggle, btnBlock, animator);
}

ENGINE_DESCRIBE(SettingUI::VolumeGroup, "Tarnwick.UI.SettingUI+VolumeGroup")
{
    ENGINE_MEMBERS(slider, btnMute, image);
}

ENGINE_DESCRIBE(SettingUI::LinkGroup, "Tarnwick.UI.SettingUI+LinkGroup")
{
    ENGINE_MEMBERS(btn, image, linked, unlinked);
}

ENGINE_DESCRIBE(SettingUI, "Tarnwick.UI.SettingUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_gameTapGroup, m_accountTapGroup, m_textVersion, m_textUserID, m_btnCopyID,
                   m_btnMail, m_bgm, m_sfx, m_btnLanguage, m_textLanguage, m_btnQuality, m_textQuality, m_toggles);
    ENGINE_MEMBERS(m_google, m_apple, m_btnLogOut, m_btnTerms, m_btnPrivacy, m_goCoupon, m_btnCoupon, m_community);
}

}

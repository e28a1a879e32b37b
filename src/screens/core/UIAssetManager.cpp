/*
 * Creates the view of a screen on first request and hands out the same one afterwards. GetUI turns
 * the type into an asset name, loads that template, instantiates it under a common parent and
 * records the view on it by type. The parent is found or created in the constructor and survives
 * scene loads, so the views under it do too. A type without an asset is an error of the caller and
 * throws, while an asset that cannot be loaded or has no view gives null.
 */
#include "screens/core/UIAssetManager.h"

#include "engine/Error.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "kit/util/AssetLoader.h"
#include "screens/core/UIBase.h"

#include <algorithm>
#include <array>

namespace Tarnwick {

namespace {

using EUIType = UIManager::EUIType;

// All others are named like their type, those of the guild with an underscore after "LobbyGuild".
constexpr std::pair<EUIType, std::string_view> OtherNames[] = {
    {EUIType::LobbyInvenGradeUpUI, "LobbyEquipGradeUpTopUI"},
    {EUIType::LobbyInvenGradeUpSubUI, "LobbyEquipGradeUpBottomUI"},
    {EUIType::LobbyHotDealPackageUI, "LobbyShop_hotDealUI"},
    {EUIType::LobbyCharacterSelectUI, "LobbyInvenUI_CharacterSelect"},
    {EUIType::LobbyCharacterUpgradeUI, "LobbyInvenUI_CharacterUpgrade"},
    {EUIType::LobbyWishListUI, "LobbyShopUI_Wish"},
    {EUIType::LobbyCoreUI, "LobbyCoreEvolveUI"},
    {EUIType::LobbyCoreUnlockPopupUI, "LobbyCoreEvolveUnlockPopupUI"},
    {EUIType::LobbyEventDungeonModeUI, "LobbyDailyEventUI"},
    {EUIType::LobbyEventDungeonShopUI, "LobbyDailyEvent_ShopUI"},
    {EUIType::StaminaChargePopupUI, "StaminaChargingPopupUI"},
    {EUIType::EquipGradeUpResultUI, "EquipGradeUpResultPopupUI"},
    {EUIType::StageSelectUI, "MainStageSelectUI"},
    {EUIType::PeriodHotDealPackageUI, "LobbyShopUI_PeriodHotDealPackage"},
    {EUIType::BoxProbabilityNewUI, "BoxProbabilityUI_New"},
    {EUIType::GuildLevelUpUI, "LobbyGuild_LevelUpPopupUI"},
    {EUIType::LanguageUI, "LanguagePopupUI"},
    {EUIType::CharacterDetailStatusUI, "LobbyInvenUI_Character_UniqueEffects"},
    {EUIType::CharacterDetailSkillUI, "LobbyInvenUI_Character_SkillDetails"},
    {EUIType::CharacterUnlockPopupUI, "LobbyInvenUI_Character_UnlockHero"},
    {EUIType::CharacterRewardPopupUI, "LobbyInvenUI_Character_RrewardHero"},
    {EUIType::CharacterUpgradeResultPopupUI, "LobbyInvenUI_CharacterStatUpgradePopup_5Star"},
    {EUIType::CharacterDuplicationUI, "LobbyInvenUI_Character_Duplication"},
    {EUIType::CoreEvolveGuideUI, "LobbyCoreEvolveUI_LevelUpPopUp"},
    {EUIType::CoreDetailUI, "LobbyCoreEvolveUI_DetailPopUp"},
    {EUIType::ReviewNoticeUI, "ReviewPopup"},
    {EUIType::SelectPopupUI, "ToastTempUI"},
    {EUIType::EventDungeonModeSelectUI, "LobbyDailyEvent_SettingPopupUI"},
    {EUIType::EventStageTooltipPopupUI, "EventStageMissionTooltipPopupUI"},
    {EUIType::DamageMeterUI, "DamageMeterPopupUI"},
    {EUIType::SeasonPassUI, "LobbySeasonPassUI"},
    {EUIType::CharacterIntroduceUI, "LobbyBattlePassUI_PassStart"},
    {EUIType::SubscriptionUI, "LobbySubscriptionUI"},
    {EUIType::SubscriptionResultUI, "LobbySubscriptionRewardUI"},
    {EUIType::InGameEndResult, "InGameEndResultUI"},
    {EUIType::RejectUI, "PopupUI_Stop"},
    {EUIType::LobbyEquipUpgradePopupUI, "LobbyEquipPopupUI_Upgradeup"},
    {EUIType::LobbyEquipUpgradeResultPopupUI, "LobbyEquipPopupUI_Upgradeup_ResultPopup"},
    {EUIType::NormalRoulettePopupUI, "RoulettePopupUI"},
    {EUIType::EventRoulettePopupUI, "RoulettePopupUI"},
    {EUIType::RankingUserInfoUI, "BossChallengePlayerDetail"},
    {EUIType::BossChallengeUI, "LobbyBossChallenge"},
    {EUIType::BossChallengeSeasonAlertUI, "BossChallengeTierSeasonStart"},
    {EUIType::BossChallengeRankingUI, "LobbyBossChallengeRanking"},
    {EUIType::BossChallengeRoundRewardPreviewUI, "BossChallengeRoundReward"},
    {EUIType::BossChallengeSeasonRewardPreviewUI, "BossChallengeSeasonReward"},
    {EUIType::BossChallengeShopUI, "LobbyBossChallengeShopUI"},
    {EUIType::BossChallengeQuickRaidUI, "BossChallengeSweepPopupUI"},
    {EUIType::BossChallengeTierPromotionUI, "BossChallengeTierChange"},
    {EUIType::StageInfoUI, "LobbyBossChallengeStageInfoUI"},
    {EUIType::LobbyGuildQuestUI, "LobbyGuild_QuestPopupUI"},
    {EUIType::GuildBenefitPopupUI, "LobbyGuild_BenefitPopupUI"},
};

// AssetNameOf gives these an empty name, which makes GetUI throw. A new type without an asset has
// to be added here, or its own name would be taken for that of an asset.
constexpr EUIType WithoutAsset[] = {EUIType::NON,
                                    EUIType::VersionUpdatePopupUI,
                                    EUIType::ServerSelectPopupUI,
                                    EUIType::CDNSelectPopupUI,
                                    EUIType::MaintenancePopupUI,
                                    EUIType::LobbyBaseUI,
                                    EUIType::LobbyInvenProfileUI,
                                    EUIType::ModuleRequestUIByLevelUp,
                                    EUIType::PauseUI,
                                    EUIType::ResurrectionUI,
                                    EUIType::_Part_GoodsRandomBoxSlotUI,
                                    EUIType::SubscriptionSlotUI,
                                    EUIType::SubscriptionBuffSlotUI,
                                    EUIType::EventStageUI,
                                    EUIType::ActorProfileUI,
                                    EUIType::EventDailyQuestUI,
                                    EUIType::EventRelayShopUI};

}

// Tries three sources in order: the types without an asset, the table of exceptions, and last the
// name of the enumerator itself. LobbyGuildQuestUI shows why the table goes before the rule: the
// rule would make LobbyGuild_QuestUI of it, but its asset is LobbyGuild_QuestPopupUI.
std::string UIAssetManager::AssetNameOf(EUIType type)
{
    constexpr std::string_view Guild = "LobbyGuild";
    if (std::ranges::find(WithoutAsset, type) != std::end(WithoutAsset))
        return {};
    // The search compares only the type of each pair and stops at the first match, so a second
    // entry for the same type would have no effect. Two types may well share one asset, as the two
    // roulette popups do.
    const auto* other = std::ranges::find(OtherNames, type, &std::pair<EUIType, std::string_view>::first);
    if (other != std::end(OtherNames))
        return std::string(other->second);
    // Renaming an enumerator that is in neither list also changes the asset that is looked for. A
    // value without an enumerator gives an empty name and so ends in the same error as a type
    // without an asset.
    std::string name(engine::EnumerationOf<EUIType>().NameOf(static_cast<std::int64_t>(type)).value_or(""));
    if (name.starts_with(Guild))
        name.insert(Guild.size(), "_");
    return name;
}

UIAssetManager::UIAssetManager()
{
    constexpr std::string_view RootName = "UIParent";
    // A parent that is already in the scene is preferred, together with whatever is set up on it;
    // a bare one is created only when the search finds none.
    engine::SceneObject* root = engine::SceneManager::Find(RootName);
    uiParent = root != nullptr ? root : &engine::SceneObject::Create(std::string(RootName));
    // Applies to a found parent as well as to a created one. Without it a scene change would
    // destroy the parent and the recorded views with it.
    uiParent->SurviveSceneLoads();
}

engine::Transform* UIAssetManager::GetUIParent()
{
    // The reference is tested at each call, so callers get null rather than a dead object once the
    // parent is gone.
    return uiParent ? &uiParent->GetTransform() : nullptr;
}

// Callers have to expect null as well as the exception. The pointer stays with the manager's scene
// objects and is not the caller's to delete.
UI::UIBase* UIAssetManager::GetUI(EUIType type)
{
    // The record goes by type and not by asset name, so NormalRoulettePopupUI and
    // EventRoulettePopupUI each get an instance of their own from the same template.
    if (const auto known = managedUIs.find(type); known != managedUIs.end())
        return known->second.Get();
    const std::string name = AssetNameOf(type);
    // The message says that the location of the UI is not defined, followed by the type.
    if (name.empty())
        throw engine::Error(engine::Format("정의되지 않은 UI Locate : {0}", type));
    const auto asset = CorvexSDK::AssetLoader::LoadAsset<engine::Template>(name);
    // A failed load is not recorded, so the next request for this type tries again.
    if (asset == nullptr)
        return nullptr;
    engine::SceneObject& object = asset->Instantiate(uiParent.Get());
    // Only the root of the instance is asked, so the view component has to sit there and not on a
    // child.
    UI::UIBase* view = object.GetComponent<UI::UIBase>();
    if (view == nullptr) {
        engine::Log::Error(name + " has no view at its root");
        // The instance already hangs under the parent and would stay there without an owner. As
        // nothing is recorded either, a later request loads the asset and logs the error again.
        object.Destroy();
        return nullptr;
    }
    // Comes after the last check, so only a type whose view was really found gets an entry.
    managedUIs.emplace(type, view);
    return view;
}

}

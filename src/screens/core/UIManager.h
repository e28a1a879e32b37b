/*
 * Gives the screens their numbers, by which code names a screen and authored data refers to it.
 * The struct has neither data nor methods and is only the scope of the enumeration. A view reports
 * its own value through UIBase::UIType, and UIAssetManager takes one in GetUI and has it as the
 * key of its map of views, so two screens with the same value would have to share one entry.
 * Nothing here ties a value to a view class or an asset: that link lies with the view and with
 * UIAssetManager::AssetNameOf.
 */
#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// The list gives no explicit numbers, so a screen's number comes from its place: with NON as 0,
// LoadingUI is 1, NetStateUI 2 and ServerSelectPopupUI 5. An entry put in before
// ServerSelectPopupUI would itself become 5 and push the later ones up by one, and data authored
// with 5 would then mean the new screen. Removing or reordering entries shifts numbers likewise,
// while adding at the end, after PinBallPopupUI, leaves the existing ones alone.
struct UIManager
{
    // The screens. Authored data holds the numbers.
    ENGINE_NESTED_ENUM(
        EUIType, std::int32_t, "Tarnwick.UIManager+EUIType", NON, LoadingUI, NetStateUI, VersionUpdatePopupUI,
        PushNotiPopupUI, ServerSelectPopupUI, CDNSelectPopupUI, MaintenancePopupUI, LobbyBaseUI, LobbyStageUI,
        LobbyBaseTopUI, LobbyBaseBottomUI, LobbyInvenUI, LobbyInvenProfileUI, LobbyInvenGradeUpUI,
        LobbyInvenGradeUpSubUI, LobbyHotDealPackageUI, LobbyCharacterSelectUI, LobbyCharacterUpgradeUI, LobbyWishListUI,
        LobbyShopUI, LobbyEquipPopupUI, LobbyEquipDisplayPopupUI, LobbyCoreUI, LobbyCoreUnlockPopupUI, LobbyCheatUI,
        LobbyEventDungeonModeUI, LobbyEventDungeonShopUI, ToastUI, ToastEscapeUI, TooltipPopupUI, StaminaChargePopupUI,
        EquipGradeUpResultDirectionUI, EquipGradeUpResultUI, ItemResultGridUI, GachaEffectUI, BoxProbabilityUI,
        GachaResultSoloUI, GachaResultMultipleUI, StageSelectUI, GoodsInventoryUI, PackageItemPopupUI,
        PackageItemDisplayPopupUI, PeriodHotDealPackageUI, BoxProbabilityNewUI, DailyAttendanceUI, AccountLevelUpUI,
        GuildLevelUpUI, SettingPopupUI, LanguageUI, QuestUI, CharacterDetailStatusUI, CharacterDetailSkillUI,
        CharacterUnlockPopupUI, CharacterRewardPopupUI, CharacterUpgradeResultPopupUI, CharacterDuplicationUI,
        NoticePopupUI, FirstIAPRewardPopupUI, HelpCenterPopupUI, LoginAuthPopupUI, LoginIdPwPopupUI, StageIdlePopupUI,
        StageIdleSimplePopupUI, StageIdleRapidPopupUI, CoreEvolveGuideUI, CoreDetailUI, ReviewNoticeUI, SelectPopupUI,
        SelectRerollPopupUI, TempAdPopupUI, ContentsUnlockUI, CharacterSelectUI, ItemExperienceGuideUI,
        VoidBackgroundUI, TutorialUI, BlockUI, MainStageStarRewardPopupUI, EventDungeonModeSelectUI,
        EventStageTooltipPopupUI, MainUI, EntityUI, ModuleRequestUI, ModuleRequestUIByLevelUp, PauseUI, InGameResultUI,
        InGameCheatUI, ResurrectionUI, PauseSettingUI, DamageMeterUI, ShopCurrencySlotUI, ShopDailySlotUI,
        _Part_GoodsRandomBoxSlotUI, HardModeStageSelectUI, HardModeStageInfoUI, MailPopupUI, MailDetailPopupUI,
        HardModeMissionToolTipPopupUI, PurchaseCurrencyUI, GuideQuestUI, ProductUnlockUI, ProductDetailPopupUI,
        ConsumeActionUI, SeasonPassUI, BattlePassExtensionUI, CharacterIntroduceUI, SubscriptionUI,
        SubscriptionResultUI, SubscriptionSlotUI, SubscriptionBuffSlotUI, EventStageInfoUI, EventStageUI,
        ActorProfileUI, CharacterIntroduceDetailUI, DelayVoidPopupUI, LobbyEventUI, EventDailyQuestUI, EventRelayShopUI,
        DailyQuestDetailUI, InGameEndResult, RejectUI, FullScreenBackUI, LobbyGuildMainStartUI, LobbyGuildMainUI,
        LobbyGuildSettingPopupUI, LobbyGuildSettingEmblemPopupUI, LobbyGuildSettingTitlePopupUI,
        LobbyGuildSettingNoticePopupUI, LobbyGuildSettingLanguagePopupUI, LobbyGuildGuideInfoPopupUI,
        LobbyGuildInfoPopupUI, LobbyGuildJoinPopupUI, LobbyGuildJoinListPopupUI, LobbyGuildRequestPopupUI, ProfileUI,
        NickNameChangeUI, ProfileUICustomizePortrait, ProfileUICustomizeTitle, LobbyEquipUpgradePopupUI,
        LobbyEquipUpgradeResultPopupUI, EventRelayQuestUI, EventLuckyDrawUI, EventCurrencyShopUI,
        UseMultipleItemPopupUI, NormalRoulettePopupUI, EventRoulettePopupUI, RankingUserInfoUI, BossChallengeUI,
        BossChallengeSeasonAlertUI, BossChallengeRankingUI, BossChallengeRoundRewardPreviewUI,
        BossChallengeSeasonRewardPreviewUI, BossChallengeShopUI, BossChallengeQuickRaidUI, BossChallengeTierPromotionUI,
        StageInfoUI, MultipleOpenResultUI, LobbyGuildShopUI, LobbyGuildQuestUI, GuildBenefitPopupUI,
        LobbyGuildDungeonUI, ProfileViewUI, ShopProductDetailPopupUI, EventPassUI, PinBallPopupUI);
};

}

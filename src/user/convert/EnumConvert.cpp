/*
 * Translates values between the enumerations of the game, the server and the engine, and picks
 * language codes and screen shortcuts. Nearly all of it is switches without state, matched by
 * name, so the numeric values of the two sides need not agree; where a function casts instead, it
 * checks the range or relies on bit values. Equipment types pass through two tables, first to
 * EUpCostType and then to EEquipFilter. Each default decides what an unlisted value becomes, so a
 * new enumerator compiles without a case and takes that fallback.
 */
#include "user/convert/EnumConvert.h"

#include "services/device/SymbolSplitAction.h"
#include "user/convert/CExtensionMethod.h"

namespace Tarnwick::EnumConvert {

using Ostrafell::Wirestead::NetworkCommon::EStoreType;
using Shared::EAuthType;
using Shared::EErrorCode;
using Shared::EGuildLanguageType;

// The store is decided in SymbolSplitAction; this only passes the answer on, so that callers need
// not include it.
EStoreType GetStoreType()
{
    return SymbolSplitAction::GetStoreType();
}

// The enumerators mostly look like countries but the codes name languages: JP gives ja, VN gives
// vi, AE gives ar and IN gives hi. Only Chinese carries a region, zh-cn for CN1 and zh-tw for CN2.
// The views point at string literals, so the caller may keep them.
std::string_view GetLanguageCode(ELaunguageType language)
{
    switch (language) {
    case ELaunguageType::KR:
        return "ko";
    case ELaunguageType::CN1:
        return "zh-cn";
    case ELaunguageType::CN2:
        return "zh-tw";
    case ELaunguageType::JP:
        return "ja";
    case ELaunguageType::TH:
        return "th";
    case ELaunguageType::ID:
        return "id";
    case ELaunguageType::VN:
        return "vi";
    case ELaunguageType::FR:
        return "fr";
    case ELaunguageType::DE:
        return "de";
    case ELaunguageType::ES:
        return "es";
    case ELaunguageType::PT:
        return "pt";
    case ELaunguageType::RU:
        return "ru";
    case ELaunguageType::AE:
        return "ar";
    case ELaunguageType::IT:
        return "it";
    case ELaunguageType::TR:
        return "tr";
    case ELaunguageType::IN:
        return "hi";
    // EN has no case of its own and arrives here, as does a language added to the enumeration
    // without a case.
    default:
        return "en";
    }
}

// Yields the same set of codes as the overload for ELaunguageType. Keep the two in step, or a
// device language would give a code that the game's own languages never produce.
std::string_view GetLanguageCode(engine::ESystemLanguage language)
{
    using engine::ESystemLanguage;
    switch (language) {
    case ESystemLanguage::Arabic:
        return "ar";
    // Plain Chinese shares the case of ChineseTraditional, so only ChineseSimplified leads to
    // zh-cn.
    case ESystemLanguage::Chinese:
    case ESystemLanguage::ChineseTraditional:
        return "zh-tw";
    case ESystemLanguage::ChineseSimplified:
        return "zh-cn";
    case ESystemLanguage::French:
        return "fr";
    case ESystemLanguage::German:
        return "de";
    case ESystemLanguage::Hindi:
        return "hi";
    case ESystemLanguage::Indonesian:
        return "id";
    case ESystemLanguage::Italian:
        return "it";
    case ESystemLanguage::Japanese:
        return "ja";
    case ESystemLanguage::Korean:
        return "ko";
    case ESystemLanguage::Portuguese:
        return "pt";
    case ESystemLanguage::Russian:
        return "ru";
    case ESystemLanguage::Spanish:
        return "es";
    case ESystemLanguage::Thai:
        return "th";
    case ESystemLanguage::Turkish:
        return "tr";
    case ESystemLanguage::Vietnamese:
        return "vi";
    default:
        return "en";
    }
}

// The result is also used as a bit mask by CheckExistLogin, so a wrong pairing here would test the
// wrong link of an account.
EAuthType LoginAuth2EAuth(ELoginAuth login)
{
    switch (login) {
    case ELoginAuth::Google:
        return EAuthType::Google;
    case ELoginAuth::Apple:
        return EAuthType::Apple;
    case ELoginAuth::Guest:
        return EAuthType::GUEST;
    case ELoginAuth::IDPW:
        return EAuthType::ID_PASSWORD;
    default:
        return EAuthType::None;
    }
}

// An account can have several sign-ins linked, each as bits in one value. With Google and Apple
// linked, asking for Google finds its bits still set after the mask, while asking for Guest does
// not.
bool CheckExistLogin(EAuthType linked, ELoginAuth login)
{
    const auto bit = static_cast<std::int16_t>(LoginAuth2EAuth(login));
    // Comparing with the mask rather than with zero demands all its bits. It also makes an empty
    // mask, which an unknown login yields through None, count as linked.
    return (static_cast<std::int16_t>(linked) & bit) == bit;
}

EAuthType GetAuthAble()
{
    // GUEST is joined explicitly, so its bits are in the result whether or not ALL has them.
    constexpr auto able = static_cast<std::int16_t>(EAuthType::ALL) | static_cast<std::int16_t>(EAuthType::GUEST);
    return static_cast<EAuthType>(able);
}

EAuthType GetOneStoreAuthAble()
{
    // OneStore allows the same sign-ins, so a change to GetAuthAble takes effect here as well.
    return GetAuthAble();
}

EQuestEachState QuestState(Shared::EQuestState state)
{
    switch (state) {
    case Shared::EQuestState::Progress:
        return EQuestEachState::proceeding;
    // The words shift between the two sides: the server's Completed means that the reward can
    // still be claimed, and only Rewarded becomes the game's complete.
    case Shared::EQuestState::Completed:
        return EQuestEachState::rewardable;
    case Shared::EQuestState::Rewarded:
        return EQuestEachState::complete;
    default:
        return EQuestEachState::none;
    }
}

// EEquipFilter values are joined as bits in EquipFilterFunction, so a slot is looked up by name
// here and not cast.
EEquipFilter EquipSlot2EquipFilter(Shared::EEquipSlot slot)
{
    switch (slot) {
    case Shared::EEquipSlot::Weapon:
        return EEquipFilter::Weapon;
    case Shared::EEquipSlot::Glove:
        return EEquipFilter::Glove;
    case Shared::EEquipSlot::Amulet:
        return EEquipFilter::Amulet;
    case Shared::EEquipSlot::Armor:
        return EEquipFilter::Armor;
    case Shared::EEquipSlot::Pants:
        return EEquipFilter::Pants;
    case Shared::EEquipSlot::Boots:
        return EEquipFilter::Boots;
    default:
        return EEquipFilter::None;
    }
}

// Also the second half of Equip2EquipFilter, so a kind without a case here gives None there too.
EEquipFilter UpCost2EquipFilter(EUpCostType type)
{
    switch (type) {
    case EUpCostType::Weapon:
        return EEquipFilter::Weapon;
    case EUpCostType::Glove:
        return EEquipFilter::Glove;
    case EUpCostType::Amulet:
        return EEquipFilter::Amulet;
    case EUpCostType::Armor:
        return EEquipFilter::Armor;
    case EUpCostType::Pants:
        return EEquipFilter::Pants;
    case EUpCostType::Boots:
        return EEquipFilter::Boots;
    default:
        return EEquipFilter::None;
    }
}

EEquipFilter Equip2EquipFilter(EEquipType type)
{
    // Going through the upgrade cost kind keeps the grouping of weapons in one place: a type below
    // Glove becomes EUpCostType::Weapon and then EEquipFilter::Weapon, and Boots stays Boots at
    // both steps.
    return UpCost2EquipFilter(Equip2UpCost(type));
}

EUpCostType Equip2UpCost(EEquipType type)
{
    // There are several weapon types but one cost kind for them, so they are caught by range
    // before the switch, which lists only the other pieces. A weapon type added after Glove would
    // miss this test and end as None.
    if (CExtensionMethod::IsWeapon(type))
        return EUpCostType::Weapon;
    switch (type) {
    case EEquipType::Glove:
        return EUpCostType::Glove;
    case EEquipType::Amulet:
        return EUpCostType::Amulet;
    case EEquipType::Armor:
        return EUpCostType::Armor;
    case EEquipType::Pants:
        return EUpCostType::Pants;
    case EEquipType::Boots:
        return EUpCostType::Boots;
    default:
        return EUpCostType::None;
    }
}

EOrderResponse NetErrorS2N(EErrorCode code)
{
    switch (code) {
    // Pairs go by meaning, since the names often differ: SHOP_NOT_UNLOCK_PRODUCT, for one, becomes
    // SHOP_FAIL_LOCK_PRODUCT.
    case EErrorCode::SHOP_NOT_FOR_SALES:
        return EOrderResponse::SHOP_FAIL_NOT_EXIST;
    case EErrorCode::SHOP_REMAINT_AD_COOLTIME:
        return EOrderResponse::SHOP_FAIL_ADINTERVAL;
    case EErrorCode::SHOP_MARKET_SERVER_ERROR:
        return EOrderResponse::SHOP_MARKET_SERVER_ERROR;
    case EErrorCode::SHOP_NOT_PURCHASED_RECEIPT:
        return EOrderResponse::SHOP_NOT_PURCHASED_RECEIPT;
    case EErrorCode::SHOP_NOT_EXIST_PRODUCT_PURCHASE_INFO:
        return EOrderResponse::SHOP_NOT_EXIST_PRODUCT_PURCHASE_INFO;
    // Both codes give one response, so the caller cannot tell a duplicated receipt from purchase
    // information that was already fetched.
    case EErrorCode::SHOP_RECEIPT_DUPLICATED:
    case EErrorCode::SHOP_ALREADY_GET_PURCHASE_INFO:
        return EOrderResponse::SHOP_RECEIPT_DUPLICATED;
    case EErrorCode::SHOP_NOT_A_PURCHASED_USER:
        return EOrderResponse::SHOP_NOT_A_PURCHASED_USER;
    case EErrorCode::SHOP_NOT_UNLOCK_PRODUCT:
        return EOrderResponse::SHOP_FAIL_LOCK_PRODUCT;
    case EErrorCode::SHOP_ALREADY_USED_MAX_COUNT:
        return EOrderResponse::SHOP_FAIL_MAXCOUNT;
    case EErrorCode::SHOP_NOT_PICK_SELECT_REWARD:
        return EOrderResponse::SHOP_FAIL_NOT_VALID_SELECT;
    case EErrorCode::SHOP_EXPIARED_DAILY_SHOP_PRODUCT:
        return EOrderResponse::SHOP_FAIL_EXPIARED_PRODUCT;
    case EErrorCode::SHOP_NOT_UNLOCK_SHOP_TYPE:
        return EOrderResponse::SHOP_FAIL_LOCK_TARGETSHOP;
    case EErrorCode::RECEIPT_WEB_API_ERROR:
        return EOrderResponse::RECEIPT_WEB_API_ERROR;
    default:
        return EOrderResponse::UNDEFINED;
    }
}

Shared::ECostType LogCost(EStaminaCharge charge)
{
    switch (charge) {
    case EStaminaCharge::BuyGem:
        return Shared::ECostType::Gem;
    // Only a successful ad counts as a cost of kind Ad; other outcomes fall to None.
    case EStaminaCharge::BuyAdSuccess:
        return Shared::ECostType::Ad;
    default:
        return Shared::ECostType::None;
    }
}

EShortCut ContentsJoin2ShortCut(std::int32_t value)
{
    // The value is a plain number, and one that matches no enumerator is allowed: it takes the
    // default and leads to the main lobby. Condition2Shortcut differs here, giving None for what
    // it does not list.
    switch (static_cast<EContentJoinType>(value)) {
    case EContentJoinType::EquipManual:
    case EContentJoinType::ItemAllEquip:
        return EShortCut::EquipInventory;
    case EContentJoinType::Notice:
        return EShortCut::SideMenu;
    case EContentJoinType::ShopGoldTap:
        return EShortCut::Shop_Currency;
    case EContentJoinType::CharacterChange:
        return EShortCut::Character;
    default:
        return EShortCut::MainLobby;
    }
}

EShortCut Condition2Shortcut(EConditionType condition)
{
    switch (condition) {
    // Conditions that are met by playing stages or dungeons lead to the lobby.
    case EConditionType::AccountLevel:
    case EConditionType::PlayDungeonCount:
    case EConditionType::FirstPlayDungeonID:
    case EConditionType::ClearDungeonID:
    case EConditionType::MainStagePlay:
    case EConditionType::MainStageFirstClear:
    case EConditionType::DefeatStage:
    case EConditionType::MonsterKillValue:
    case EConditionType::BossMonsterKillValue:
    case EConditionType::EliteMonsterKillValue:
    case EConditionType::DungeonMonsterKill:
    case EConditionType::DungeonBossMonsterKill:
    case EConditionType::MonsterKillCount:
    case EConditionType::BossMonsterKillCount:
    case EConditionType::EliteMonsterKillCount:
    case EConditionType::GotaPowerUpPod:
    case EConditionType::GotaChest:
    case EConditionType::DungeonEliteMonsterKill:
    case EConditionType::StackCountClearDungeonID:
    case EConditionType::StageKillMonster:
    case EConditionType::StageClearWave:
    case EConditionType::StageSkillGet:
    case EConditionType::GroggyMonster:
    case EConditionType::GotaChestGetItem:
    case EConditionType::StackStageKillMonster:
    case EConditionType::StackStageClearWave:
    case EConditionType::StackGroggyMonster:
        return EShortCut::MainLobby;
    case EConditionType::EquipmentEnhanceHighLevel:
    case EConditionType::EquipmentEnhance:
    case EConditionType::UseEqiupment:
    case EConditionType::UseEquipmentGrade:
        return EShortCut::EquipInventory;
    case EConditionType::CoreEvolveHighLevel:
    case EConditionType::CoreEvolve:
        return EShortCut::Core;
    // Obtaining equipment of a grade leads to the random box shop, whereas using or enhancing
    // equipment leads to the inventory above.
    case EConditionType::GetEquipmentGrade:
    case EConditionType::RandomBoxShop:
    case EConditionType::AdView:
    case EConditionType::BuyShopProduct:
        return EShortCut::Shop_RandomBox;
    case EConditionType::StageIdleReward:
        return EShortCut::StageIdle;
    case EConditionType::Attendance:
        return EShortCut::Attendance_Daily;
    case EConditionType::EquipmentMerge:
        return EShortCut::EquipMerge;
    case EConditionType::PlayerStarLevel:
    case EConditionType::PlayerStarUpgrade:
    case EConditionType::HeroPlayerLevel:
    case EConditionType::PlayerUnlock:
    case EConditionType::PlayerChange:
        return EShortCut::Character;
    case EConditionType::HardModeStagePlay:
    case EConditionType::StageHardReward:
    case EConditionType::HardModeStagePlayCount:
        return EShortCut::HardMode;
    case EConditionType::StageStarReward:
        return EShortCut::MainStageStarReward;
    case EConditionType::GotaGoldFreeValue:
        return EShortCut::Shop_Currency;
    // None tells the caller that the condition has no screen to go to.
    default:
        return EShortCut::None;
    }
}

EShortCutEx ShortCut2ShortCutEx(EShortCut shortCut)
{
    // Up to SeasonPass both have the same names and values.
    if (shortCut == EShortCut::Shop_HotPackage || shortCut > EShortCut::SeasonPass || shortCut < EShortCut::None)
        return EShortCutEx::None;
    // The cast is valid only because the test above has removed values outside None to SeasonPass,
    // and Shop_HotPackage. Inserting an enumerator in just one of the two enumerations would shift
    // the later values and send players to the wrong screen.
    return static_cast<EShortCutEx>(shortCut);
}

ECalendarPeriodType ShortCutExValue2Calendar(std::int32_t value)
{
    // The numbers 1, 2 and 3 are taken as Daily, Weekly and Monthly in their declared order.
    // Others, such as 0 or 4, give None instead of a value without a name.
    return value >= 1 && value <= 3 ? static_cast<ECalendarPeriodType>(value) : ECalendarPeriodType::None;
}

// Guilds know fewer languages than the game, so the way back is not exact: FR becomes En, and the
// other overload turns that into EN. KR, CN1, CN2, JP, ES and IN survive the round trip.
EGuildLanguageType ChangeGuildLanguage(ELaunguageType language)
{
    switch (language) {
    case ELaunguageType::KR:
        return EGuildLanguageType::Ko;
    case ELaunguageType::CN1:
        return EGuildLanguageType::Cn1;
    case ELaunguageType::CN2:
        return EGuildLanguageType::Cn2;
    case ELaunguageType::JP:
        return EGuildLanguageType::Jp;
    case ELaunguageType::ES:
        return EGuildLanguageType::Es;
    case ELaunguageType::IN:
        return EGuildLanguageType::In;
    default:
        return EGuildLanguageType::En;
    }
}

// Mirrors the overload above; a guild language added to one of them needs its case in both.
ELaunguageType ChangeGuildLanguage(EGuildLanguageType language)
{
    switch (language) {
    case EGuildLanguageType::Ko:
        return ELaunguageType::KR;
    case EGuildLanguageType::Cn1:
        return ELaunguageType::CN1;
    case EGuildLanguageType::Cn2:
        return ELaunguageType::CN2;
    case EGuildLanguageType::Jp:
        return ELaunguageType::JP;
    case EGuildLanguageType::Es:
        return ELaunguageType::ES;
    case EGuildLanguageType::In:
        return ELaunguageType::IN;
    default:
        return ELaunguageType::EN;
    }
}

}

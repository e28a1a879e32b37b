/*
 * Moves the lobby from one sub screen to another and answers the buttons at its side. A table ties
 * each sub screen to the content that must be unlocked and to the UI that shows it. OpenSubUI
 * makes its checks first, then closes the old screen, moves m_focusSubUI, and leaves the opening
 * to OpenSubUIDetail. LaunchVariableUI makes the first such call from the start descriptor.
 */
#include "engine/Log.h"
#include "features/equipment/EquipLobby.h"
#include "features/guild/GuildLobby.h"
#include "features/packages/deals/DealLobby.h"
#include "features/quests/QuestLobby.h"
#include "features/shop/purchase/StoreLobby.h"
#include "features/stage/idle/IdleLobby.h"
#include "features/subscriptions/SubscriptionLobby.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

using EUIType = UIManager::EUIType;

// Marks rows that skip the unlock check; CheckEnterableSubUI compares with it before asking the
// user cache.
constexpr EContentsType AlwaysOpen = EContentsType::UnDefined;

struct SubScreen
{
    LobbySubUI subUI;
    EContentsType contents; // must be unlocked
    EUIType major;
};

// One row per sub screen, as the search stops at the first match. A sub screen without a row
// converts to None and is answered with the development notice. Inven and InvenMerge share a UI
// but have separate locks.
constexpr SubScreen SubScreens[] = {
    {LobbySubUI::Shop, EContentsType::Shop, EUIType::LobbyShopUI},
    {LobbySubUI::Inven, EContentsType::Equip, EUIType::LobbyInvenUI},
    {LobbySubUI::Stage, AlwaysOpen, EUIType::LobbyStageUI},
    {LobbySubUI::Core, EContentsType::Core, EUIType::LobbyCoreUI},
    {LobbySubUI::Cheat, AlwaysOpen, EUIType::LobbyCheatUI}, // but see CheckEnterableSubUI
    {LobbySubUI::HotDealPackage, EContentsType::ShopPackageTable, EUIType::LobbyHotDealPackageUI},
    {LobbySubUI::CharacterSelect, EContentsType::Character, EUIType::LobbyCharacterSelectUI},
    {LobbySubUI::CharacterUpgrade, EContentsType::Character, EUIType::LobbyCharacterUpgradeUI},
    {LobbySubUI::WishList, EContentsType::Shop, EUIType::LobbyWishListUI},
    {LobbySubUI::SeasonPass, EContentsType::BattlePass, EUIType::SeasonPassUI},
    {LobbySubUI::Event, EContentsType::Event, EUIType::LobbyEventUI},
    {LobbySubUI::EventDungeonMode, EContentsType::EventDungeon, EUIType::LobbyEventDungeonModeUI},
    {LobbySubUI::EventDungeonShop, EContentsType::EventDungeon, EUIType::LobbyEventDungeonShopUI},
    {LobbySubUI::NormalRoulette, AlwaysOpen, EUIType::NormalRoulettePopupUI},
    {LobbySubUI::BossChallengeMode, EContentsType::BossChallenge, EUIType::BossChallengeUI},
    {LobbySubUI::BossChallengeShop, EContentsType::BossChallenge, EUIType::BossChallengeShopUI},
    {LobbySubUI::BossChallengeRanking, EContentsType::BossChallenge, EUIType::BossChallengeRankingUI},
    {LobbySubUI::Guild, EContentsType::Guild, EUIType::LobbyGuildMainStartUI},
    {LobbySubUI::GuildShop, EContentsType::Guild, EUIType::LobbyGuildShopUI},
    {LobbySubUI::GuildDungeon, EContentsType::Guild, EUIType::LobbyGuildDungeonUI},
    {LobbySubUI::GuildQuest, EContentsType::Guild, EUIType::LobbyGuildQuestUI},
    {LobbySubUI::PinBall, AlwaysOpen, EUIType::NON},
    {LobbySubUI::InvenMerge, EContentsType::EquipMerge, EUIType::LobbyInvenUI},
    {LobbySubUI::HardMode, EContentsType::HardMode, EUIType::HardModeStageSelectUI},
};

const SubScreen* FindSubScreen(LobbySubUI subUI)
{
    const SubScreen* found = std::ranges::find(SubScreens, subUI, &SubScreen::subUI);
    return found != std::end(SubScreens) ? found : nullptr;
}

}

// Gives the sub screen that holds the focus. Merging counts as Inven, so asking for InvenMerge
// while Inven has the focus does nothing unless forceUpdate is set.
LobbySubUI OutGameManager::ConvertUISub2SubDelegate(LobbySubUI subUI)
{
    if (subUI == LobbySubUI::InvenMerge)
        return LobbySubUI::Inven;
    return FindSubScreen(subUI) != nullptr ? subUI : LobbySubUI::None;
}

EUIType OutGameManager::ConvertUISub2Major(LobbySubUI subUI) const
{
    // Members of a guild get its main screen; everyone else gets the start screen from the table.
    if (subUI == LobbySubUI::Guild && User().GetMyGuildInfo())
        return EUIType::LobbyGuildMainUI;
    const SubScreen* screen = FindSubScreen(subUI);
    return screen != nullptr ? screen->major : EUIType::NON;
}

bool OutGameManager::CheckEnterableSubUI(LobbySubUI target) const
{
    const SubScreen* screen = FindSubScreen(target);
    return screen != nullptr && target != LobbySubUI::Cheat &&
           (screen->contents == AlwaysOpen || User().CheckContentsUnlock(screen->contents));
}

void OutGameManager::OpenSubUI(LobbySubUI target, Model forcedModel, bool forceUpdate)
{
    // Redirected before anything else, so the checks, the focus and the opening below all deal
    // with Stage.
    if (target == LobbySubUI::PinBall) // a page of its event's hub, and no screen
        target = LobbySubUI::Stage;
    const LobbySubUI tab = ConvertUISub2SubDelegate(target);
    if (tab == m_focusSubUI && !forceUpdate)
        return;
    if (tab == LobbySubUI::None)
        return NotiDevelopmentING();
    // Tests the target and not its tab: InvenMerge needs EquipMerge, while its tab Inven would ask
    // just for Equip.
    if (!CheckEnterableSubUI(target))
        return NoticeLockSubUI(target);

    // The refusals above come first so that a refused request leaves the current screen open. This
    // close still needs the old focus, so it must stay ahead of the assignment below.
    CloseUI(ConvertUISub2Major(m_focusSubUI));
    if (m_focusSubUI == LobbySubUI::HardMode && tab != LobbySubUI::Stage) // its list lies over the home screen
        CloseUI(EUIType::LobbyStageUI);
    m_focusSubUI = tab;
    RefreshTabs();
    // Passes the target instead of the tab, because InvenMerge opens with a model of its own.
    OpenSubUIDetail(target, std::move(forcedModel));
}

void OutGameManager::OpenSubUIDetail(LobbySubUI target, Model forcedModel)
{
    const EUIType major = ConvertUISub2Major(target);
    switch (target) {
    case LobbySubUI::Stage:
        OpenUI(major);
        return Get<StoreLobby>().TryRestoreStoreIAP();
    case LobbySubUI::HardMode:
        // Opened first, so that the hard mode list comes to lie over the home screen.
        OpenUI(EUIType::LobbyStageUI);
        return OpenUI(major);
    case LobbySubUI::Inven:
        return OpenUI(major);
    case LobbySubUI::InvenMerge:
        return OpenUI(major, forcedModel != nullptr ? std::move(forcedModel) : Get<EquipLobby>().MakeMergeModel());
    case LobbySubUI::Guild:
        return Get<GuildLobby>().EnterGuild();
    case LobbySubUI::GuildShop:
        OpenUI(major);
        return Get<GuildLobby>().TryGuildBundleRequest(false);
    case LobbySubUI::CharacterUpgrade:
    case LobbySubUI::WishList:
        // These two have no default model to fall back on, so the caller must supply one.
        if (forcedModel == nullptr)
            return engine::Log::Error(engine::EnumerationText(target) + " cannot open without a model");
        [[fallthrough]];
    default:
        return forcedModel != nullptr ? OpenUI(major, std::move(forcedModel)) : OpenUI(major);
    }
}

void OutGameManager::LaunchVariableUI()
{
    // The maker registered for the sub screen turns the descriptor's value into a model; without a
    // maker the model is null. If the request is refused, for example by a lock, the focus can
    // still be None. Stage then serves as the fallback, since it has no lock and needs no model.
    const auto [first, value] = m_desc.SubUIState;
    const auto maker = m_subModelMakers.find(first);
    OpenSubUI(first, maker != m_subModelMakers.end() ? maker->second(value) : nullptr);
    // Whatever the descriptor asks for, the lobby does not stay empty.
    if (m_focusSubUI == LobbySubUI::None)
        OpenSubUI(LobbySubUI::Stage);
}

void OutGameManager::SwitchingLobbySide(ELobbySideSwitchingType type)
{
    // Both bars close first, so a type that names neither of them leaves both closed.
    CloseUI(EUIType::LobbyBaseBottomUI);
    CloseUI(EUIType::LobbyBaseTopUI);
    if (type == ELobbySideSwitchingType::TopOn || type == ELobbySideSwitchingType::BothOn)
        OpenUI(EUIType::LobbyBaseTopUI);
    if (type == ELobbySideSwitchingType::BottomOn || type == ELobbySideSwitchingType::BothOn)
        OpenUI(EUIType::LobbyBaseBottomUI);
}

// Besides answering, this shows the lock notice on failure, so use it for something the player has
// just asked for and not for a silent check.
bool OutGameManager::RequireUnlocked(EContentsType contents)
{
    if (User().CheckContentsUnlock(contents))
        return true;
    NoticeLockContents(contents);
    return false;
}

void OutGameManager::OnLobbySideUI(ELobbySideUI button)
{
    switch (button) {
    case ELobbySideUI::Inventory:
        return OnGoodsInventory();
    case ELobbySideUI::Quest:
        return Get<QuestLobby>().OnQuest();
    case ELobbySideUI::Package:
        return OpenSubUI(LobbySubUI::HotDealPackage);
    case ELobbySideUI::HotDeal:
        return Get<DealLobby>().OnOpenShopHotDeal({.isManual = true});
    case ELobbySideUI::FirstPurchase:
        return Get<StoreLobby>().OnOpenFirstPurchase();
    case ELobbySideUI::StageIdle:
        return Get<IdleLobby>().OnEnterStageIdle();
    case ELobbySideUI::SideMenu:
        return OnSideMenuUI();
    case ELobbySideUI::StarReward:
        return OpenUI(EUIType::MainStageStarRewardPopupUI);
    case ELobbySideUI::Event:
        return OpenSubUI(LobbySubUI::Event);
    case ELobbySideUI::Subscription:
        return Get<SubscriptionLobby>().OnOpenSubscriptionUI();
    }
}

void OutGameManager::OnGoodsInventory()
{
    if (RequireUnlocked(EContentsType::Inventory))
        OpenUI(EUIType::GoodsInventoryUI);
}

void OutGameManager::OnSideMenuUI()
{
    const Model home = Get_UIModel_LobbyStageUI();
    // The cast is unchecked and relies on Get_UIModel_LobbyStageUI returning a LobbyStageUIModel.
    // The flag is set before OpenUI receives the model.
    static_cast<UI::LobbyStageUIModel&>(*home).OnSideMenu = true;
    OpenUI(EUIType::LobbyStageUI, home);
}

}

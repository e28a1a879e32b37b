/*
 * Takes the player from a button or notice to another part of the lobby. A request is first
 * checked against content locks and, in the Ex form, against table rows and their running times;
 * if it fails, a lock notice may appear and the requesting screen stays open. If it passes, a
 * leave action closes the requester and the target opens after it. The Ex form carries a value
 * such as a row ID and falls back to the plain form for targets that need none.
 */
#include "features/attendance/AttendanceLobby.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/heroes/HeroLobby.h"
#include "features/notices/NoticeLobby.h"
#include "features/packages/HotPackageLobby.h"
#include "features/packages/deals/DealLobby.h"
#include "features/passes/PassLobby.h"
#include "features/shop/screen/ShopLobby.h"
#include "features/stage/hard/HardModeLobby.h"
#include "features/stage/idle/IdleLobby.h"
#include "features/subscriptions/SubscriptionLobby.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/EventGroupTable.h"
#include "gamedesign/tables/EventTable.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "lobby/core/OutGameManager.h"
#include "resources/lookups/RowSearch.h"
#include "services/store/ILocalDB.h"
#include "user/convert/EnumConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

// Stands for no particular row. The notice checks accept it, and the plain notice shortcuts pass
// it on.
constexpr std::int32_t NoValue = -1;

// What must be unlocked for a target; its lock notice is shown.
constexpr std::pair<EShortCut, EContentsType> Locks[] = {
    {EShortCut::Shop_Currency, EContentsType::Shop},
    {EShortCut::Shop_RandomBox, EContentsType::Shop},
    {EShortCut::Shop_Special, EContentsType::Shop},
    {EShortCut::StageIdle, EContentsType::StageIdle},
    {EShortCut::EquipInventory, EContentsType::Equip},
    {EShortCut::EquipMerge, EContentsType::EquipMerge},
    {EShortCut::Core, EContentsType::Core},
    {EShortCut::Attendance_Daily, EContentsType::Attendance},
    {EShortCut::Shop_HotPackage, EContentsType::ShopPackageTable},
    {EShortCut::Character, EContentsType::Character},
    {EShortCut::HardMode, EContentsType::HardMode},
    {EShortCut::SeasonPass, EContentsType::BattlePass},
    {EShortCut::Subscription, EContentsType::Subscriptions},
};

// Shop_RandomBox gives Shop, for example, while SideMenu has no entry and gives nullopt. The check
// and the notice both read this table, so the notice shown matches the lock listed here.
std::optional<EContentsType> LockOf(EShortCut target)
{
    const auto* lock = std::ranges::find(Locks, target, &std::pair<EShortCut, EContentsType>::first);
    return lock != std::end(Locks) ? std::optional(lock->second) : std::nullopt;
}

// The time columns are passed as member pointers because the tables name them differently, such as
// startTime and activeStartTime. A missing row counts as not running.
template <class Row>
bool RunsNow(std::int32_t rowID, std::string Row::* startTime, std::string Row::* endTime)
{
    const Row* row = Row::Find(rowID);
    return row != nullptr && IsRunning(*row, startTime, endTime, DateTimeHelper::Now());
}

bool LeadsToEvent(EShortCutEx target)
{
    return target == EShortCutEx::Event || target == EShortCutEx::EventGroup;
}

// The two forms share their numbers, but for the events.
EShortCut FirstForm(EShortCutEx target)
{
    // The cast needs equal numbers in both enumerations, so a target added to one must get the
    // same number in the other or it leads elsewhere.
    return LeadsToEvent(target) ? EShortCut::Event : static_cast<EShortCut>(target);
}

}

bool OutGameManager::CheckCanShortCut(EShortCut target) const
{
    // Merging needs two unlocks: Equip is tested here, EquipMerge through the table below.
    if (target == EShortCut::EquipMerge && !User().CheckContentsUnlock(EContentsType::Equip))
        return false;
    if (const std::optional<EContentsType> lock = LockOf(target))
        return User().CheckContentsUnlock(*lock);
    // Targets without a lock are refused unless they are named here, so a new free target must be
    // added to this list.
    return target == EShortCut::MainLobby || target == EShortCut::Shop_PeriodHotDeal ||
           target == EShortCut::MainStageStarReward || target == EShortCut::SideMenu;
}

bool OutGameManager::CheckCanShortCutEx(EShortCutEx target, std::int32_t value) const
{
    // The events have no entry in Locks, so their unlock is tested here, before their rows are
    // looked up.
    if (LeadsToEvent(target) && !User().CheckContentsUnlock(EContentsType::Event))
        return false;
    switch (target) {
    case EShortCutEx::SeasonPass:
        // The pass must be unlocked and the given row must be running; either one alone is not
        // enough.
        return CheckCanShortCut(EShortCut::SeasonPass) &&
               RunsNow(value, &BattlePassTable::startTime, &BattlePassTable::endTime);
    case EShortCutEx::Event:
        return RunsNow(value, &EventTable::activeStartTime, &EventTable::activeEndTime);
    case EShortCutEx::EventGroup:
        return EventGroupTable::Find(value) != nullptr;
    case EShortCutEx::NoticeNormal:
        // A given ID must be among the notices valid now; NoValue passes even when there are none.
        return value == NoValue || std::ranges::count(Local().GetValidNotice(), value, &NormalNoticeInfo::ID) > 0;
    case EShortCutEx::NoticeEvent:
        // A known row must be running now. An unknown ID passes only as NoValue: without such
        // rows, -1 is accepted and 7 is refused.
        return NoticeEventTable::Find(value) != nullptr
                   ? RunsNow(value, &NoticeEventTable::startTime, &NoticeEventTable::endTime)
                   : value == NoValue;
    default:
        // The value is not checked for these targets, only the lock.
        return CheckCanShortCut(FirstForm(target));
    }
}

// Stays silent for a target without a lock, even though the shortcut was refused.
void OutGameManager::NoticeCantShortCut(EShortCut target)
{
    if (const std::optional<EContentsType> lock = LockOf(target))
        NoticeLockContents(*lock);
}

void OutGameManager::NoticeCantShortCutEx(EShortCutEx target)
{
    if (LeadsToEvent(target))
        NoticeLockContents(EContentsType::Event);
    else
        NoticeCantShortCut(FirstForm(target));
}

// The requester is closed by a callback and not up front, so a refused shortcut leaves it open.
// The stage screen is the lobby's own ground and is not closed.
void OutGameManager::TryShortCut(EShortCut target, EUIType requester)
{
    if (!CheckCanShortCut(target))
        return NoticeCantShortCut(target);
    RunShortCut(target, [this, requester] {
        if (requester != EUIType::LobbyStageUI)
            CloseUI(requester);
    });
}

// Unlike the plain form, this closes the requester through the popup queue, so if it was the head,
// the next waiting popup may open before the target does.
void OutGameManager::TryShortCutEx(EShortCutEx target, std::int32_t value, EUIType requester)
{
    if (!CheckCanShortCutEx(target, value))
        return NoticeCantShortCutEx(target);
    RunShortCutEx(target, value, [this, requester] {
        if (requester != EUIType::LobbyStageUI)
            TryCloseQueueingUI(requester);
    });
}

// Leaving comes first, so the requester is closed before the new sub screen opens.
void OutGameManager::SwitchByShortCut(LobbySubUI target, const Action& leave)
{
    leave();
    OpenSubUI(target);
}

// Makes no checks of its own; callers test the target first. Each branch must call leave exactly
// once, directly or through SwitchByShortCut, or the requester stays open.
void OutGameManager::RunShortCut(EShortCut target, const Action& leave)
{
    const auto switchTo = [&](LobbySubUI subUI) { SwitchByShortCut(subUI, leave); };
    switch (target) {
    case EShortCut::Shop_RandomBox:
        return switchTo(LobbySubUI::Shop);
    case EShortCut::EquipInventory:
        return switchTo(LobbySubUI::Inven);
    case EShortCut::EquipMerge:
        return switchTo(LobbySubUI::InvenMerge);
    case EShortCut::Core:
        return switchTo(LobbySubUI::Core);
    case EShortCut::Character:
        return switchTo(LobbySubUI::CharacterSelect);
    case EShortCut::SeasonPass:
        return switchTo(LobbySubUI::SeasonPass);
    case EShortCut::HardMode:
        // The stage screen is opened first because the selection belongs on top of it.
        SwitchByShortCut(LobbySubUI::Stage, leave);
        return Get<HardModeLobby>().OpenHardModeSelectUI();
    case EShortCut::Shop_Currency:
        leave();
        return Get<ShopLobby>().OpenShop(ShopSubUI::Currency, true);
    case EShortCut::Shop_Special:
        leave();
        return Get<ShopLobby>().OpenShop(ShopSubUI::Special);
    case EShortCut::Shop_PeriodHotDeal:
        SwitchByShortCut(LobbySubUI::Stage, leave);
        return Get<DealLobby>().OnOpenShopHotDeal({});
    case EShortCut::Shop_HotPackage:
        leave();
        return Get<HotPackageLobby>().TryOpenShopHotDealPackage(ECalendarPeriodType::None);
    case EShortCut::Subscription:
        leave();
        return Get<SubscriptionLobby>().OnOpenSubscriptionUI();
    case EShortCut::SideMenu:
        SwitchByShortCut(LobbySubUI::Stage, leave);
        return OnSideMenuUI();
    case EShortCut::Attendance_Daily:
        SwitchByShortCut(LobbySubUI::Stage, leave);
        Get<AttendanceLobby>().TryOpenAttendanceUI(AttendanceLobby::DailyID, true);
        return;
    case EShortCut::NoticeNormal:
    case EShortCut::NoticeEvent:
        leave();
        return Get<NoticeLobby>().OnNoticePopup(
            target == EShortCut::NoticeNormal ? ENoticeSubUI::Normal : ENoticeSubUI::Event, NoValue);
    // Targets without a case end on the stage screen: MainLobby, but also StageIdle and
    // MainStageStarReward, whose own screens open only through the Ex form.
    default:
        return switchTo(LobbySubUI::Stage);
    }
}

// Holds the targets that use the value or open more than their plain form does. The rest go to
// RunShortCut, which calls leave for them and drops the value.
void OutGameManager::RunShortCutEx(EShortCutEx target, std::int32_t value, const Action& leave)
{
    switch (target) {
    case EShortCutEx::StageIdle:
        SwitchByShortCut(LobbySubUI::Stage, leave);
        return Get<IdleLobby>().OnEnterStageIdle();
    case EShortCutEx::Event:
        leave();
        return Get<EventHubLobby>().OpenEvent(value);
    case EShortCutEx::EventGroup:
        leave();
        return value != NoValue ? Get<EventHubLobby>().OnOpenLobbyEventUI(value) : OpenSubUI(LobbySubUI::Stage);
    case EShortCutEx::MainStageStarReward:
        SwitchByShortCut(LobbySubUI::Stage, leave);
        return OpenUI(EUIType::MainStageStarRewardPopupUI);
    case EShortCutEx::Character:
        leave();
        return Get<HeroLobby>().OpenCharacterSelect(value);
    case EShortCutEx::Shop_HotPackage:
        leave();
        // Here the value selects a calendar period; the plain form passes None instead.
        return Get<HotPackageLobby>().TryOpenShopHotDealPackage(EnumConvert::ShortCutExValue2Calendar(value));
    case EShortCutEx::SeasonPass:
        leave();
        return Get<PassLobby>().OpenSeasonPass(value);
    case EShortCutEx::NoticeNormal:
    case EShortCutEx::NoticeEvent:
        leave();
        return Get<NoticeLobby>().OnNoticePopup(
            target == EShortCutEx::NoticeNormal ? ENoticeSubUI::Normal : ENoticeSubUI::Event, value);
    default:
        return RunShortCut(FirstForm(target), leave);
    }
}

}

/*
 * Decides whether the user holds enough of an item, of a shown price or of all the rows of a
 * consume ID. CheckItem picks the source of the owned count by item type, and Compare turns a
 * count and a need into the answer; a currency shown through ItemInfo goes straight to FindAmount.
 * CheckCosts builds the cost items row by row while testing running totals, and CheckCanConsume
 * hands that list out only on success. GetCheckerItemEnough offers the item and equipment checks
 * as callbacks on the live cache.
 */
#include "gamedesign/tables/ConsumeTable.h"
#include "resources/items/ItemInfo.h"
#include "user/convert/StackedItem.h"
#include "user/rules/CheckItemUserEnough.h"
#include "user/rules/Design.h"
#include "user/state/UserCache.h"

#include <algorithm>
#include <array>
#include <optional>
#include <utility>

namespace Tarnwick {
namespace {

// What the player was never given does not cover even a need of nothing.
ItemPossession Compare(std::optional<std::int64_t> owned, std::int64_t need)
{
    // For a need of 0, an owned count of 0 passes as 0 >= 0, while nullopt gives the default
    // ItemPossession.
    return owned ? ItemPossession{*owned >= need, *owned} : ItemPossession();
}

template <class Record>
std::optional<std::int64_t> FindCount(const HeldRecords<std::int32_t, Record>& held, std::int32_t id)
{
    const auto record = held.find(id);
    return record != held.end() ? std::optional<std::int64_t>(record->second->Count) : std::nullopt;
}

bool HasAmount(ECurrencyType type)
{
    using enum ECurrencyType;
    // CheckItem asks this list before it calls FindAmount, whose default branch would otherwise
    // pass a type outside the list on to CommonCostState::Get.
    static constexpr std::array Types{Stamina,         Gold,           Gem,    EventDungeonCoin,
                                      HalloweenCandle, HalloweenCandy, Trophy, GuildCoin};
    return std::ranges::find(Types, type) != Types.end();
}

// 0 for a currency without an amount.
std::optional<std::int64_t> FindAmount(const UserCache& user, const CurrencyTable& currency)
{
    switch (currency.type) {
    case ECurrencyType::Stamina:
        // Goes through GetStamina, which combines the stored value with the regeneration rules,
        // because the raw last value alone may be out of date.
        return user.GetStamina().NowStamina();
    case ECurrencyType::EventDungeonCoin:
        return user.GetEventDungeonModeData().coinAmount;
    case ECurrencyType::HalloweenCandle:
    case ECurrencyType::HalloweenCandy:
        // Both are held as reset currency records under the currency's row ID, so one without a
        // record gives nullopt and not 0.
        return FindCount(*user.GetResetCurrency(), currency.ID);
    default:
        return user.GetCommonCostState().Get(currency.type);
    }
}

ItemPossession CheckEquip(const UserCache& user, const PureItemEquipData& target)
{
    const bool isOwned = std::ranges::any_of(*user.GetItemEquipList(), [&](const auto& entry) {
        const UserItemEquipData& equip = *entry.second;
        // ID and grade must match exactly, while the level is a minimum. A target of level 5 is
        // met by a level 7 piece of the same grade, but a piece of a higher grade does not stand
        // in for it.
        return equip.ItemEquipID == target.ItemEquipID && equip.Grade == target.Grade && equip.Level >= target.Level;
    });
    return {isOwned, isOwned ? 1 : 0};
}

ItemPossession CheckKey(const UserCache& user, std::int32_t keyID, std::int64_t need)
{
    const auto keys = user.GetKeyItemList();
    const ItemKeyTable* row = nullptr;
    // Without a table row the stored count is used as it is, and a key without a record gives
    // nullopt. With a row, the count for today is asked from GetTodayCount, which gets null when
    // there is no record.
    if (!Design().TryFindKey(keyID, row))
        return Compare(FindCount(*keys, keyID), need);
    const auto held = keys->find(keyID);
    return Compare(UserItemKeyData::GetTodayCount(held != keys->end() ? held->second.get() : nullptr, *row), need);
}

// Equipment is needed singly, whatever the need says.
ItemPossession CheckItem(const UserCache& user, const IPureItemData& target, std::int64_t need)
{
    switch (target.ItemType()) {
    case EItemType::Equip:
        return CheckEquip(user, static_cast<const PureItemEquipData&>(target));
    case EItemType::Material:
    case EItemType::Ticket:
    case EItemType::Package:
        return Compare(FindCount(*user.GetStackItemList(), GetStackedItem(target).id), need);
    case EItemType::Key:
        return CheckKey(user, static_cast<const PureItemKeyData&>(target).KeyID, need);
    case EItemType::Currency: {
        const CurrencyTable* currency = nullptr;
        // The row has to be found before its type is read. A currency without a row or outside the
        // HasAmount list ends as the default ItemPossession.
        return Design().TryFindCurrency(GetStackedItem(target).id, currency) && HasAmount(currency->type)
                   ? Compare(FindAmount(user, *currency), need)
                   : ItemPossession();
    }
    default:
        return {};
    }
}

std::int32_t CountOf(const IPureItemData& item)
{
    // A key carries its count in its own type. For other items GetStackedItem points to the count,
    // and a null pointer is taken as 0.
    if (item.ItemType() == EItemType::Key)
        return static_cast<const PureItemKeyData&>(item).Count;
    const std::int32_t* count = GetStackedItem(item).count;
    return count != nullptr ? *count : 0;
}

std::int64_t Multiply(std::int32_t count, std::int32_t multiple)
{
    // Widened before multiplying: 100000 times 50000 is 5000000000, which does not fit into 32
    // bits.
    return static_cast<std::int64_t>(count) * multiple;
}

}

std::shared_ptr<const ICheckItemEnough> UserCache::GetCheckerItemEnough() const
{
    // Each callback copies this pointer, so the cache lives at least as long as the checker, and
    // the answers follow later updates because nothing is computed until a callback runs.
    // shared_from_this needs the cache to be owned by a shared_ptr already.
    const std::shared_ptr<const UserCache> user = shared_from_this();
    auto checker = std::make_shared<CheckItemUserEnough>();
    checker->ScopeCheckHaveItemData = [user](const IPureItemData& item) { return user->CheckHaveItemData(item); };
    checker->ScopeCheckHaveItemInfo = [user](const ItemInfo& item) { return user->CheckHaveItemInfo(item); };
    checker->ScopeCheckAnyMorePowerEquip = [user] { return user->CheckAnyMorePowerEquip(); };
    checker->ScopeCheckAnyGradeUpByMerge = [user] { return user->CheckAnyGradeUpByMerge(); };
    checker->ScopeCheckAnyGradeUpByUpgrade = [user] { return user->CheckAnyGradeUpByUpgrade(); };
    checker->ScopeCheckAutoGradeUpByMerge = [user] { return user->CheckAutoGradeUpByMerge(); };
    checker->ScopeCheckCanGradeUpByMerge = [user](const auto& equip) { return user->CheckGradeUpByMerge(equip); };
    checker->ScopeCheckCanGradeUpByUpgrade = [user](const auto& equip) { return user->CheckGradeUpByUpgrade(equip); };
    checker->ScopeCheckCanLevelUp = [user](const auto& equip) { return user->CheckCanLevelUp(equip); };
    return checker;
}

bool UserCache::CheckAnyUseablePackage() const
{
    return std::ranges::any_of(ItemPackageTable::FindAll(), [this](const ItemPackageTable* row) {
        // Packages of other subtypes are passed over even when they are held, and a package
        // without a stack record counts as 0.
        const bool isOpenedByHand =
            row->subType == EPackageType::AllPackage || row->subType == EPackageType::SelectPackage;
        return isOpenedByHand && FindCount(m_stackItemList, row->ID).value_or(0) != 0;
    });
}

ItemPossession UserCache::CheckHaveItemData(const IPureItemData& targetData) const
{
    return CheckHaveItemData(targetData, 1);
}

ItemPossession UserCache::CheckHaveItemData(const IPureItemData& targetData, std::int32_t checkMultiple) const
{
    return CheckItem(*this, targetData, Multiply(CountOf(targetData), checkMultiple));
}

ItemPossession UserCache::CheckHaveItemInfo(const ItemInfo& targetInfo) const
{
    return CheckHaveItemInfoMultiple(targetInfo, 1);
}

ItemPossession UserCache::CheckHaveItemInfoMultiple(const ItemInfo& targetInfo, std::int32_t checkMultiple) const
{
    // Computed in 64 bits by Multiply. Currencies then skip CheckItem and with it the HasAmount
    // test, so a type outside that list is still compared here.
    const std::int64_t need = Multiply(targetInfo.Count(), checkMultiple);
    // A shown price of nothing is covered in any currency.
    if (targetInfo.ItemType() == EItemType::Currency)
        return Compare(FindAmount(*this, *static_cast<const ItemCurrencyInfo&>(targetInfo).currencyTable), need);
    return CheckItem(*this, *targetInfo.PureData(), need);
}

ConsumeCheck UserCache::CheckCanConsume(std::int32_t consumeID) const
{
    return CheckCanConsume(consumeID, 1);
}

ConsumeCheck UserCache::CheckCanConsume(std::int32_t consumeID, std::int32_t multiple) const
{
    PureItemList costs;
    // After a failure costs may be half built, so it is dropped and the caller gets a default
    // ConsumeCheck instead of a partial list.
    return CheckCosts(consumeID, multiple, costs) == ECostCheck::Enough ? ConsumeCheck{true, std::move(costs)}
                                                                        : ConsumeCheck();
}

UserCache::ECostCheck UserCache::CheckCosts(std::int32_t consumeID, std::int32_t multiple, PureItemList& costs) const
{
    IUtilFunction::RowList<ConsumeTable> rows;
    if (!Design().TryFindConsume(consumeID, rows))
        return ECostCheck::NoItem;
    engine::OrderedMap<std::pair<EItemType, std::int32_t>, std::int64_t> needs; // rows of one item add up
    for (const ConsumeTable* row : rows) {
        // The entry is added empty and then filled through the reference, so after NoItem the list
        // can end in an entry that was not built. Its content is complete only when Enough is
        // returned.
        std::shared_ptr<IPureItemData>& cost = costs.emplace_back();
        if (!Design().TryBuildPureItemData(*row, multiple, cost))
            return ECostCheck::NoItem;
        // Running total per item type and value_1. Rows of 30 and 40 for one item with a multiple
        // of 2 are tested as 60 and then as 140, so a holding of 100 passes the first row and
        // fails at the second. CheckItem gets the total as its need and uses cost only to know
        // which item is meant.
        std::int64_t& need = needs[{row->itemType, row->value_1}];
        need += Multiply(row->count, multiple);
        if (!CheckItem(*this, *cost, need).isEnough)
            return ECostCheck::NotEnough;
    }
    return ECostCheck::Enough;
}

}

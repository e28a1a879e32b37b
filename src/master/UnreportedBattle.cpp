/*
 * Stores battle results in the device's preferences as one list under one key, with at most one
 * entry for each user ID. Keep, Find and Forget read the whole list anew at each call, and a
 * change is written back whole.
 */
#include "master/UnreportedBattle.h"

#include "engine/Record.h"
#include "net/orders/StageOrders.h"
#include "services/store/OxPrefs.h"

#include <algorithm>
#include <string_view>
#include <vector>

namespace Tarnwick::Network::OrderSend {

ENGINE_RECORD(CCompleteStageRequest);

ENGINE_DESCRIBE(CCompleteStageRequest, "Tarnwick.CompleteStageRequest")
{
    ENGINE_MEMBERS(dungeonType, groupLv, stepLv, waveStep, result, resultGold, playTimeTick, monsterKillInfoList,
                   userOwnedModuleList, userOwendCoreModuleList, stageUniqueKey, stageHashCode, countRemainHPPercent,
                   maxHitCount, consumedItemList, monsterGroggyInfoList, totalDamage);
}

}

namespace Tarnwick::UnreportedBattle {

struct Kept
{
    std::int64_t userID = 0;
    Report report;
};
ENGINE_RECORD(Kept);

ENGINE_DESCRIBE(Kept, "Tarnwick.UnreportedBattle")
{
    ENGINE_MEMBERS(userID, report);
}

namespace {

constexpr std::string_view Key = "UNREPORTED_BATTLE";

std::vector<Kept> Read()
{
    return OxPrefs::HasKey(Key) ? OxPrefs::GetObject(Key, std::vector<Kept>()) : std::vector<Kept>();
}

}

void Keep(std::int64_t userID, const Report& report)
{
    std::vector<Kept> all = Read();
    // The player's older entry goes before the new one is added, which keeps the IDs unique.
    // Entries of other players stay.
    std::erase_if(all, [userID](const Kept& kept) { return kept.userID == userID; });
    all.push_back({userID, report});
    OxPrefs::SetObject(Key, std::move(all));
}

std::shared_ptr<const Report> Find(std::int64_t userID)
{
    const std::vector<Kept> all = Read();
    const auto found = std::ranges::find(all, userID, &Kept::userID);
    // The report is copied out, because the list ends with this call.
    return found != all.end() ? std::make_shared<const Report>(found->report) : nullptr;
}

void Forget(std::int64_t userID)
{
    std::vector<Kept> all = Read();
    // If nothing was erased, nothing is written: a second Forget for the same ID leaves the store
    // alone.
    if (std::erase_if(all, [userID](const Kept& kept) { return kept.userID == userID; }) > 0)
        OxPrefs::SetObject(Key, std::move(all));
}

}

/*
 * Opens packages from the player's stack. A request names the package and either a quantity, for
 * which the rewards are drawn, or the player's own choice among the rows of the reward. The checks
 * all come before the stack shrinks and the items are given, so a refusal leaves the player as he
 * was.
 */
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "server/Lists.h"
#include "server/Operation.h"

#include <algorithm>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;

namespace {

// Each component that the player has chosen, as often as he has; the choices go by position among all rows of the
// reward. Empty when one does not exist.
Items ChosenItems(const Turn& turn, std::int32_t rewardID,
                  const engine::OrderedMap<std::int32_t, std::int32_t>& choices)
{
    // Rows are numbered across the draws: when the first draw's group has 3 rows, position 3 is
    // the first row of the second.
    std::vector<const RewardGroupTable*> components;
    for (const RewardTable* draw : turn.rows.FindGroup<RewardTable>(rewardID))
        std::ranges::copy(turn.rows.FindGroup<RewardGroupTable>(draw->rewardGroupID), std::back_inserter(components));
    Items items;
    for (const auto& [position, count] : choices) {
        // One bad entry voids the whole choice, so nothing is given in part.
        if (position < 0 || position >= std::ssize(components) || count <= 0)
            return {};
        const RewardGroupTable& row = *components[static_cast<std::size_t>(position)];
        items.push_back(ItemOf(row));
        // A row of 10 pieces that is chosen 3 times gives 30.
        items.back().Quantity *= count;
    }
    return items;
}

EErrorCode UsePackage(Turn& turn, const Request::CUseItemPackageRequest& request,
                      Answer::CUseItemPackageResponse& answer)
{
    const auto* row = turn.rows.Find<ItemPackageTable>(request.ItemTableID);
    auto* stack =
        FindIn(turn.player.packages.ItemPackageList, &Shared::CItemPackageInfo::ItemTableID, request.ItemTableID);
    if (row == nullptr || stack == nullptr)
        return EErrorCode::ITEM_NOT_FOUND_THE_ITEM;
    std::int64_t used = request.UseQuantity;
    Items items;
    if (row->subType == EPackageType::SelectPackage) {
        items = ChosenItems(turn, row->rewardID, request.SelectRewardGroupInfo);
        if (items.empty())
            return EErrorCode::ITEM_NOT_EXIST_SELECT_REWARD_IN_REWARDGROUP;
        // The choices decide how many packages go, not UseQuantity: 2 of position 0 and 1 of
        // position 3 use up 3.
        used = 0;
        for (const auto& [position, count] : request.SelectRewardGroupInfo)
            used += count;
    }
    if (used <= 0)
        return EErrorCode::REQUEST_PARAMETER_ERROR;
    if (used > stack->Quantity)
        return EErrorCode::ITEM_NOT_ENOUGH_USE_QUANTITY;
    // Drawn only now, when used lies between 1 and what the stack holds, so a refusal draws
    // nothing.
    if (row->subType != EPackageType::SelectPackage)
        items = turn.Draw(row->rewardID, static_cast<std::int32_t>(used), turn.random);
    stack->Quantity -= static_cast<decltype(stack->Quantity)>(used);
    answer.RewardList = turn.Give(items);
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> PackageOperations()
{
    static constexpr Operation operations[] = {
        On<&UsePackage>({GS2CPacket::NotifyMoneyInfo, GS2CPacket::NotifyItemPackageListInfo})};
    return operations;
}

}

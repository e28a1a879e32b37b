/*
 * Collects battle pass points and turns them into rewards. Points come in through AddPoints or
 * Charge; Claim then pays for the steps that were reached, or for the points beyond the last step.
 * All lanes share one point total, and each has its own mark of the last step it has paid.
 * BeginAnew takes what is still due by the same two ways, mails it and resets the pass.
 */
#include "gamedesign/tables/BattlePassStepTable.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "server/Lists.h"
#include "server/Mails.h"
#include "server/Operation.h"
#include "server/Passes.h"

#include <algorithm>
#include <iterator>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::CBattlePassInfo;

namespace {

// Names by member pointers what belongs to one lane: the flag and the mark in the player's pass,
// and the reward columns of both tables. The claiming loops thus need no case for each lane.
struct Lane
{
    bool CBattlePassInfo::* isBought; // null: it is free
    std::int16_t CBattlePassInfo::* rewardedStep;
    std::int32_t BattlePassStepTable::* rewardID;
    std::int32_t BattlePassTable::* bonusRewardID;

    bool IsOpen(const CBattlePassInfo& pass) const { return isBought == nullptr || pass.*isBought; }
};

constexpr Lane Lanes[] = {
    {nullptr, &CBattlePassInfo::RewardedStep, &BattlePassStepTable::rewardID, &BattlePassTable::bonusRewardID},
    {&CBattlePassInfo::IsBuyGoldPass, &CBattlePassInfo::RewardedStepGold, &BattlePassStepTable::goldRewardID,
     &BattlePassTable::bonusGoldRewardID},
    {&CBattlePassInfo::IsBuyPrismPass, &CBattlePassInfo::RewardedStepPrism, &BattlePassStepTable::prismRewardID,
     &BattlePassTable::bonusPrismRewardID}};

CBattlePassInfo& PassOf(Turn& turn, std::int32_t passID)
{
    return EntryOf(turn.player.passes.BattlePassList, &CBattlePassInfo::PassID, passID);
}

// Counts on the steps being in ascending order of points. Without steps it is 0, so all points
// count towards the bonus.
std::int32_t PointsOfSteps(const Turn& turn, const BattlePassTable& row)
{
    const auto steps = turn.rows.FindGroup<BattlePassStepTable>(row.ID);
    return steps.empty() ? 0 : steps.back()->needPoint;
}

// With the last step at 1000 points and a bonus for each 200, a total of 1450 is 450 beyond and
// has earned 2; if 1 was claimed before, 1 is due. The odd 50 points are not lost, as only the
// count is kept.
EErrorCode ClaimBonus(Turn& turn, const BattlePassTable& row, Items& rewards)
{
    CBattlePassInfo& pass = PassOf(turn, row.ID);
    if (pass.BonusGetCount >= row.bonusMaxCount)
        return EErrorCode::BATTLEPASS_ALREADY_GET_MAX_BONUS_COUNT;
    const std::int32_t beyond = pass.TotalPoint - PointsOfSteps(turn, row);
    // A need of 0 means no bonus, which also avoids a division by zero.
    const std::int32_t earned = row.bonusNeedPoint > 0 ? std::min(beyond / row.bonusNeedPoint, row.bonusMaxCount) : 0;
    const std::int32_t due = earned - pass.BonusGetCount;
    if (beyond < 0 || due <= 0)
        return EErrorCode::BATTLEPASS_NOT_ENOUGH_BONUS_POINT;
    // One count serves all lanes, so a lane that is bought later gives no bonus for the rounds
    // claimed before. That differs from the steps.
    pass.BonusGetCount = static_cast<std::int16_t>(earned);
    for (const Lane& lane : Lanes) {
        if (lane.IsOpen(pass))
            std::ranges::move(turn.Draw(row.*lane.bonusRewardID, due, turn.random), std::back_inserter(rewards));
    }
    return EErrorCode::SUCCESS;
}

// The rewards of all steps that were reached and not claimed yet, which count as claimed from now on.
Items TakeDue(Turn& turn, std::int32_t passID)
{
    Items rewards;
    CBattlePassInfo& pass = PassOf(turn, passID);
    for (const BattlePassStepTable* step : turn.rows.FindGroup<BattlePassStepTable>(passID)) {
        for (const Lane& lane : Lanes) {
            // Since each lane has its own mark, someone who buys a lane after claiming step 5 in
            // the free one gets that lane's rewards from the first step on with his next claim.
            if (step->needPoint > pass.TotalPoint || pass.*lane.rewardedStep >= step->step || !lane.IsOpen(pass))
                continue;
            // The mark moves up with each step, so the rows must come in ascending order: a higher
            // step first would hide the lower ones for good.
            pass.*lane.rewardedStep = static_cast<std::int16_t>(step->step);
            std::ranges::move(turn.Draw(step->*lane.rewardID, 1, turn.random), std::back_inserter(rewards));
        }
    }
    return rewards;
}

EErrorCode Claim(Turn& turn, const Request::CRewardBattlePassRequest& request,
                 Answer::CRewardBattlePassResponse& answer)
{
    // Set before the first check, so a refusal carries them too.
    answer.PassID = request.PassID;
    answer.IsBonus = request.IsBonus;
    const auto* row = turn.rows.Find<BattlePassTable>(request.PassID);
    // Claims are taken until endTime, while AddPoints and Charge go by closeTime.
    if (row == nullptr || !turn.IsBetween(row->startTime, row->endTime))
        return EErrorCode::BATTLEPASS_EXPAIRED_PASS;
    Items rewards;
    if (request.IsBonus) {
        if (const EErrorCode code = ClaimBonus(turn, *row, rewards); code != EErrorCode::SUCCESS)
            return code;
    } else {
        rewards = TakeDue(turn, row->ID);
        if (rewards.empty())
            return EErrorCode::BATTLEPASS_NOT_EXIST_REWARD;
    }
    answer.RewardList = turn.Give(rewards);
    return EErrorCode::SUCCESS;
}

// Points for an advert, or for a price as many as the next step lacks. A refusal says what was asked, or the client
// would not know which order it ends.
EErrorCode Charge(Turn& turn, const Request::CChargeBattlePassPointRequest& request,
                  Answer::CChargeBattlePassPointResponse& answer)
{
    answer.PassID = request.PassID;
    answer.IsAdView = request.IsAdView;
    const auto* row = turn.rows.Find<BattlePassTable>(request.PassID);
    if (row == nullptr || !turn.IsBetween(row->startTime, row->closeTime))
        return EErrorCode::BATTLEPASS_CLOSETIME_OVER;
    CBattlePassInfo& pass = PassOf(turn, row->ID);
    if (request.IsAdView) {
        // The most that points are good for: with the last step at 1000 and 5 bonuses of 200,
        // adverts are refused from 2000 on. At 1990 one still adds its full amount.
        if (pass.TotalPoint >= PointsOfSteps(turn, *row) + row->bonusMaxCount * row->bonusNeedPoint)
            return EErrorCode::BATTLEPASS_ALREADY_MAX_STEP;
        const EErrorCode code = turn.PayByAdvert(pass.AdViewCount, pass.AdViewTime,
                                                 {.mostPerDay = row->adMaxCount,
                                                  .pause = row->adCoolTime,
                                                  .tooMany = EErrorCode::BATTLEPASS_USED_MAX_AD_VIEW_COUNT,
                                                  .tooSoon = EErrorCode::BATTLEPASS_REMAIN_AD_VIEW_COOLTIME});
        // The advert's count and time are kept in the pass itself; a refused advert adds no
        // points.
        if (code == EErrorCode::SUCCESS)
            pass.TotalPoint += row->adPointAmount;
        return code;
    }
    const auto steps = turn.rows.FindGroup<BattlePassStepTable>(row->ID);
    const auto next =
        std::ranges::find_if(steps, [&](const BattlePassStepTable* step) { return step->needPoint > pass.TotalPoint; });
    // A price buys steps only, so once the last one is reached no bonus points can be bought.
    if (next == steps.end() || row->pointByConsumeID <= 0)
        return EErrorCode::BATTLEPASS_ALREADY_MAX_STEP;
    const EErrorCode code = turn.Pay(row->pointByConsumeID);
    // The total is set, not added to: with steps at 100 and 200, both 130 and 199 points become
    // 200 for the same price. The pass is looked up again because Pay works on the same turn, and
    // the earlier reference need not outlast a change of the list.
    if (code == EErrorCode::SUCCESS)
        PassOf(turn, row->ID).TotalPoint = (*next)->needPoint;
    return code;
}

}

bool Passes::AddPoints(Turn& turn, std::int32_t pointID, std::int64_t amount)
{
    bool isCollected = false;
    for (const BattlePassTable* row : turn.rows.FindAll<BattlePassTable>()) {
        if (row->pointID != pointID)
            continue;
        // Set before the time and the condition are checked, so the result says whether the points
        // belong to a pass, not whether they were added.
        isCollected = true;
        if (turn.IsBetween(row->startTime, row->closeTime) && turn.IsMet(row->conditionType, row->conditionValue))
            PassOf(turn, row->ID).TotalPoint += static_cast<std::int32_t>(amount);
    }
    return isCollected;
}

// The order matters: both claims read the points and the paid lanes, which the reset wipes out.
void Passes::BeginAnew(Turn& turn, const BattlePassTable& row, EPostType leftovers)
{
    Items rewards = TakeDue(turn, row.ID);
    // The code is of no interest here, since a refusal just leaves the rewards without a bonus.
    ClaimBonus(turn, row, rewards);
    Mails::Send(turn, leftovers, std::move(rewards));
    CBattlePassInfo& pass = PassOf(turn, row.ID);
    // The new value is complete before it is assigned, so it can still read the old adverts.
    // Members that are not named, such as points, marks and paid lanes, fall back to their
    // defaults.
    pass = {.PassID = row.ID, .AdViewCount = pass.AdViewCount, .AdViewTime = pass.AdViewTime}; // the day's adverts
    for (const std::int32_t shopID : {row.goldPassShopID, row.prismPassShopID, row.allPassShopID})
        turn.ForgetPurchases(shopID);
}

void Passes::BeginMonth(Turn& turn)
{
    for (const BattlePassTable* row : turn.rows.FindAll<BattlePassTable>()) {
        if (row->type == EBattlePassType::SeasonPass)
            BeginAnew(turn, *row, EPostType::BattlePassReward);
    }
}

Items Passes::LanesSoldBy(const DesignRows& rows, std::int32_t shopID)
{
    constexpr std::uint8_t Gold = 1;
    constexpr std::uint8_t Prism = 2;
    Items lanes;
    for (const BattlePassTable* row : rows.FindAll<BattlePassTable>()) {
        // The product for all lanes matches in both rounds and so gives two entries, grades 1 and
        // 2, while that of a single lane gives one.
        for (const auto& [laneShopID, grade] : {std::pair(row->goldPassShopID, Gold), {row->prismPassShopID, Prism}}) {
            if (shopID == laneShopID || shopID == row->allPassShopID)
                lanes.push_back(
                    {.ItemType = EItemType::PassPort, .ItemTableID = row->ID, .Grade = grade, .Quantity = 1});
        }
    }
    return lanes;
}

std::span<const Operation> PassOperations()
{
    static constexpr Operation operations[] = {
        On<&Claim>({GS2CPacket::NotifyMoneyInfo}),
        On<&Charge>(),
    };
    return operations;
}

}

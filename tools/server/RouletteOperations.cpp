// The wheel of a roulette event: what it gives, and the jackpot of those who have all its pieces.

#include "gamedesign/tables/EventTable.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "gamedesign/tables/RouletteTable.h"
#include "server/Lists.h"
#include "server/Operation.h"

#include <algorithm>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::CRouletteInfo;
using Shared::ERouletteSpinType;

namespace {

// Periods are days and weeks of the calendar, which the client takes them for.
bool IsOver(const RouletteTable& row, engine::DateTime last, engine::DateTime now)
{
    // Counted from a Monday, day / 7 changes between Sunday and Monday: day 6 gives week 0, day 7
    // gives week 1.
    constexpr engine::DateTime FirstMonday;
    const auto periodOf = [&](engine::DateTime time) {
        const auto day = static_cast<std::int64_t>((time - FirstMonday).TotalDays());
        return row.resetType == ERouletteResetType::Weekly ? day / 7 : day;
    };
    return row.resetType != ERouletteResetType::None && periodOf(last) != periodOf(now);
}

EErrorCode PaySpin(Turn& turn, const RouletteTable& row, ERouletteSpinType type, CRouletteInfo& spins)
{
    // Free spins and adverts share these rules. The count and the time change only when both limit
    // and pause allow the spin, so a refused one does not prolong the pause. With a limit of 3,
    // the spins at 0, 1 and 2 used go through.
    const auto count = [&](std::int16_t& used, std::int32_t most, engine::DateTime& last, EErrorCode tooSoon) {
        if (used >= most)
            return EErrorCode::REQUEST_PARAMETER_ERROR;
        // With a coolTime of 60, a spin 59 seconds after the last is too soon and one after 60 is
        // not.
        if (turn.now < last.AddSeconds(row.coolTime))
            return tooSoon;
        ++used;
        last = turn.now;
        return EErrorCode::SUCCESS;
    };
    switch (type) {
    case ERouletteSpinType::Free:
        return count(spins.FreeSpinCount, row.freeCount, spins.FreeCoolTime, EErrorCode::ROULETTE_REMAIN_FREE_COOLTIME);
    case ERouletteSpinType::Ad: {
        const EErrorCode code =
            count(spins.AdSpinCount, row.ADCount, spins.AdViewTime, EErrorCode::ROULETTE_REMAIN_AD_COOLTIME);
        if (code == EErrorCode::SUCCESS)
            turn.Count(EConditionType::AdView);
        return code;
    }
    case ERouletteSpinType::Consume:
        // Paid spins have neither limit nor pause. A consumeID of 0 means that the wheel sells
        // none.
        return row.consumeID > 0 ? turn.Pay(row.consumeID) : EErrorCode::REQUEST_PARAMETER_ERROR;
    default:
        return EErrorCode::REQUEST_PARAMETER_ERROR;
    }
}

// Takes the pieces of the jackpot, if the player has them all.
bool TakeJackpot(Turn& turn, const RouletteTable& row)
{
    auto& items = turn.player.miscellaneous.ItemETCList;
    const auto has = [&items](const RouletteTable::BonusJackpotData& piece) {
        const auto* held = FindIn(items, &Shared::CItemETCInfo::ItemTableID, piece.ItemID);
        return held != nullptr && held->Quantity >= piece.Count;
    };
    // The test for an empty list is needed, as all_of is true for one: a wheel without pieces
    // would otherwise pay its bonus at every spin.
    if (row.bonusJackpot.empty() || !std::ranges::all_of(row.bonusJackpot, has))
        return false;
    // Begins only when all pieces are known to be there, so the lookup finds each. What exceeds
    // the need stays: 5 held and 3 needed leave 2.
    for (const auto& [itemID, count] : row.bonusJackpot)
        FindIn(items, &Shared::CItemETCInfo::ItemTableID, itemID)->Quantity -= count;
    return true;
}

EErrorCode Spin(Turn& turn, const Request::CSpinRouletteRequest& request, Answer::CSpinRouletteResponse& answer)
{
    const auto* running = FindIn(turn.player.events.EventList, &Shared::CEventInfo::EventID, request.EventID);
    const auto* event = turn.rows.Find<EventTable>(request.EventID);
    // Relies on the order of the states: EventClose itself still allows a spin, the later ones do
    // not.
    if (running == nullptr || event == nullptr || running->EventState > Shared::EEventState::EventClose)
        return EErrorCode::EVENT_NO_PROGRESS_ROULETTE_EVENT;
    // Only for these two types is the eventValue taken as the ID of a wheel.
    const auto* row = event->eventType == EEventType::NormalRoulette || event->eventType == EEventType::EventRoulette
                          ? turn.rows.Find<RouletteTable>(event->eventValue)
                          : nullptr;
    if (row == nullptr)
        return EErrorCode::ROULETTE_NOT_FOUND;

    auto& spins = EntryOf(turn.player.roulettes.RouletteList, &CRouletteInfo::EventID, request.EventID);
    // Must compare UpdateTime before it is set below. A new period clears the counts, the pauses
    // and the limits of the slots together; only the EventID is kept, by which the entry is found.
    if (IsOver(*row, spins.UpdateTime, turn.now))
        spins = {.EventID = request.EventID};
    spins.UpdateTime = turn.now;
    if (const EErrorCode code = PaySpin(turn, *row, request.RouletteSpinType, spins); code != EErrorCode::SUCCESS)
        return code;

    std::vector<const RouletteSlotTable*> slots;
    for (const RouletteSlotTable* slot : turn.rows.FindGroup<RouletteSlotTable>(row->ID)) {
        // A rewardLimit of 0 means no limit. A slot whose limit is used up leaves the draw, and
        // its share of the weight falls to the others.
        if (slot->slotNumber > 0 &&
            (slot->rewardLimit == 0 || spins.LimitSpinCount[slot->slotNumber] < slot->rewardLimit))
            slots.push_back(slot);
    }
    // The spin is already paid here, but the error makes CarryOut drop the payment with the rest
    // of the copy.
    if (slots.empty())
        return EErrorCode::COMMON_GAME_DESIGN_TABLE_ERROR;
    const RouletteSlotTable& won = *slots[DrawByWeight(slots, turn.random)];
    if (won.rewardLimit > 0)
        ++spins.LimitSpinCount[won.slotNumber];
    answer.RewardSlot = won.slotNumber;
    answer.SpinRewardList = turn.GiveReward(won.rewardID);
    // Comes after the reward of the spin, so a piece won just now can complete the set.
    if (TakeJackpot(turn, *row))
        answer.BonusRewardList = turn.GiveReward(row->bonusRewardID);
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> RouletteOperations()
{
    static constexpr Operation operations[] = {On<&Spin>()};
    return operations;
}

}

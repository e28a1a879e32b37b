/*
 * Builds the records of a player's items and events from a few values, so that a test names just
 * what matters to it. Each function fills a fresh record and returns it by value.
 */
#pragma once

#include "user/records/UserEvents.h"
#include "user/records/UserItems.h"

// What a player has, as the server tells of it.

inline Tarnwick::UserItemEquipData Equip(Tarnwick::EquipmentUid uid, std::int32_t id, std::int32_t grade = 1,
                                         std::int32_t level = 1, bool isLocked = false)
{
    Tarnwick::UserItemEquipData equip;
    equip.UID = uid;
    equip.ItemEquipID = id;
    equip.Grade = grade;
    equip.Level = level;
    equip.LockState = isLocked;
    return equip;
}

inline Tarnwick::UserItemStackData Stack(std::int32_t id, std::int32_t count)
{
    Tarnwick::UserItemStackData stack;
    stack.ItemID = id;
    stack.Count = count;
    return stack;
}

// The event counts as in progress whatever the three times say, since the state is fixed here, and
// it expires at its end.
inline Tarnwick::UserEventData RunningEvent(std::int32_t id, engine::DateTime start, engine::DateTime close,
                                            engine::DateTime end)
{
    return {.eventID = id,
            .startTime = start,
            .closeTime = close,
            .endTime = end,
            .expireTime = end,
            .state = Tarnwick::Shared::EEventState::EventProgress};
}

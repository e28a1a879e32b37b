#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "gamedesign/manager/RowList.h"
#include "gamedesign/tables/GameDesignData.h"

#include <concepts>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// What the look-ups of design rows share.
namespace Tarnwick {

// The first matching row; null when there is none.
template <class Row, std::predicate<const Row&> Predicate>
const Row* FindRow(CorvexSDK::RowList<Row> rows, Predicate matches)
{
    for (const Row* row : rows) {
        if (matches(*row))
            return row;
    }
    return nullptr;
}

// The first row whose column holds the value; null when there is none.
template <class Row, class Owner, class Value>
const Row* FindRow(CorvexSDK::RowList<Row> rows, Value Owner::* column, const std::type_identity_t<Value>& value)
{
    return FindRow(rows, [&](const Row& row) { return row.*column == value; });
}

template <class Row, std::predicate<const Row&> Predicate>
std::vector<const Row*> FilterRows(CorvexSDK::RowList<Row> rows, Predicate matches)
{
    std::vector<const Row*> matching;
    for (const Row* row : rows) {
        if (matches(*row))
            matching.push_back(row);
    }
    return matching;
}

// Whether the moment lies in the period, both ends included. Texts that are no times ("yyyy-MM-dd HH:mm") make a period
// that never runs; the log names each such row once.
bool IsInPeriod(engine::DateTime moment, std::string_view startTime, std::string_view endTime,
                const CorvexSDK::GameDesignData& row, const engine::RecordType& rowClass);

template <class Row>
bool IsRunning(const Row& row, std::string Row::* startTime, std::string Row::* endTime, engine::DateTime now)
{
    return IsInPeriod(now, row.*startTime, row.*endTime, row, engine::RecordOf<Row>());
}

}

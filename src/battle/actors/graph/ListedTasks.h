#pragma once

#include "engine/graph/GraphRegister.h"

#include <iterator>
#include <type_traits>
#include <utility>

// Graph tasks that differ only in a few values are rows of a table. A row has the task's data name as `name` and the
// class `Task`, which is made from the row and names its nearest described base as `Described`.
namespace GraphTasks {

template <const auto& Rows, std::size_t Index>
struct ListedTask final : std::remove_cvref_t<decltype(Rows[0])>::Task
{
    ListedTask() : std::remove_cvref_t<decltype(Rows[0])>::Task(Rows[Index]) {}

    friend const engine::RecordType& DescribeRecord(engine::TypeTag<ListedTask>)
    {
        static const engine::RecordType type =
            engine::RecordBuilder<ListedTask>::Build(Rows[Index].name, [](engine::RecordBuilder<ListedTask>& record) {
                record.template Base<typename ListedTask::Described>();
            });
        return type;
    }
};

template <const auto& Rows>
void AddListedTasks()
{
    []<std::size_t... Index>(std::index_sequence<Index...>) {
        engine::GraphRegister::Add<ListedTask<Rows, Index>...>();
    }(std::make_index_sequence<std::size(Rows)>());
}

}

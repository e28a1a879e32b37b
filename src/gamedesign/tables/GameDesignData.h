#pragma once

#include "engine/Error.h"
#include "engine/Record.h"
#include "gamedesign/manager/IGameDesignHandler.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace CorvexSDK {

// The base of all row classes with a number as key. Some columns speak for themselves in every table: consumeID is a
// ConsumeTable group, rewardID a RewardTable group, a name, title or description is a text key, an icon or image a
// sprite, a templateName the address of an object template.
struct GameDesignData
{
    using Key = std::int32_t;

    std::int32_t ID = 0;
};
ENGINE_RECORD(GameDesignData);

// The base of all row classes with a text as key.
struct GameDesignData_String
{
    using Key = std::string_view;

    std::string ID;
};
ENGINE_RECORD(GameDesignData_String);

// The column names in order, the key first.
std::vector<std::string_view> Fields(const engine::RecordType& record);
std::vector<std::string_view> SplitNames(std::string_view names);

template <class Value>
void SetColumn(void* row, const engine::RecordType& record, std::string_view name, const Value& value)
{
    using Stored = std::conditional_t<std::is_convertible_v<const Value&, std::string_view>, std::string, Value>;
    const engine::Member* column = record.Find(name);
    if (column == nullptr || column->type != &engine::ValueTypeOf<Stored>())
        throw engine::Error(std::string(record.Name()) + " has no column " + std::string(name) + " of this type");
    *static_cast<Stored*>(column->In(row)) = Stored(value);
}

// A row from the values of all its columns, each of exactly the column's type. They come in the order of the columns,
// unless the class has a ConstructionOrder of its own.
template <class T, class... Values>
T MakeRow(const Values&... values)
{
    const engine::RecordType& record = engine::RecordOf<T>();
    std::vector<std::string_view> names;
    if constexpr (requires { T::ConstructionOrder; })
        names = SplitNames(T::ConstructionOrder);
    else
        names = Fields(record);
    if (names.size() != sizeof...(values))
        throw engine::Error(std::string(record.Name()) + " needs " + std::to_string(names.size()) + " values");
    T row;
    auto name = names.begin();
    (SetColumn(&row, record, *name++, values), ...);
    return row;
}

}

// The static look-ups of a row class, in its body. Each class says them itself: inherited ones would answer with the
// rows of its base.
#define GAME_DESIGN_LOOKUPS(Type)                                                                                      \
    static const Type* Find(Key id, std::string_view filename = {})                                                    \
    {                                                                                                                  \
        auto* handler = ::CorvexSDK::IGameDesignHandler::Current();                                                    \
        return handler != nullptr ? handler->Find<Type>(id, filename) : nullptr;                                       \
    }                                                                                                                  \
    static ::CorvexSDK::RowList<Type> FindAll()                                                                        \
    {                                                                                                                  \
        auto* handler = ::CorvexSDK::IGameDesignHandler::Current();                                                    \
        return handler != nullptr ? handler->FindAll<Type>() : ::CorvexSDK::RowList<Type>();                           \
    }                                                                                                                  \
    static ::CorvexSDK::RowList<Type> FindGroup(Key id, std::string_view filename = {})                                \
    {                                                                                                                  \
        auto* handler = ::CorvexSDK::IGameDesignHandler::Current();                                                    \
        return handler != nullptr ? handler->FindGroup<Type>(id, filename) : ::CorvexSDK::RowList<Type>();             \
    }                                                                                                                  \
    static ::CorvexSDK::RowGroups<Type> FindGroupAll()                                                                 \
    {                                                                                                                  \
        auto* handler = ::CorvexSDK::IGameDesignHandler::Current();                                                    \
        return handler != nullptr ? handler->FindGroupAll<Type>() : ::CorvexSDK::RowGroups<Type>();                    \
    }                                                                                                                  \
    static_assert(true)

// For descriptions. Row files keep a vector column as one number per component, "gridCount" as "_gridCount_x" and
// "_gridCount_y", and some other columns under their name with "_" before it.
#define ROW_VECTOR(column) ENGINE_MEMBER_AS(column, #column, "_" #column "_")
#define ROW_PROPERTY(column) ENGINE_MEMBER_AS(column, #column, "_" #column)

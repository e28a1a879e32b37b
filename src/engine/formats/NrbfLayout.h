#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// What the reader and the writer of the MS-NRBF format share: its codes, and how described members appear in it.
namespace engine::nrbf {

enum class ERecord : std::uint8_t
{
    Header = 0,
    ClassAgain = 1,         // of a class whose names and types stand in an earlier record
    SystemClassUntyped = 2, // system classes have no library
    ClassUntyped = 3,
    SystemClass = 4,
    Class = 5,
    Text = 6,
    Array = 7,
    TypedPrimitive = 8,
    Reference = 9,
    Null = 10,
    End = 11,
    Library = 12,
    ShortNullRun = 13,
    NullRun = 14,
    PrimitiveArray = 15,
    ObjectArray = 16,
    TextArray = 17,
};

enum class EForm : std::uint8_t
{
    Primitive = 0,
    Text = 1,
    Object = 2,
    SystemClass = 3,
    Class = 4,
    ObjectArray = 5,
    TextArray = 6,
    PrimitiveArray = 7,
};

enum class EPrimitive : std::uint8_t
{
    None = 0,
    Bool = 1,
    UInt8 = 2,
    Char = 3,
    Decimal = 5,
    Double = 6,
    Int16 = 7,
    Int32 = 8,
    Int64 = 9,
    Int8 = 10,
    Float = 11,
    TimeSpan = 12,
    DateTime = 13,
    UInt16 = 14,
    UInt32 = 15,
    UInt64 = 16,
};

// How a member or an array's elements are written: raw values for primitives, records for everything else.
struct Form
{
    EForm form = EForm::Object;
    EPrimitive primitive = EPrimitive::None; // Primitive, PrimitiveArray

    bool operator==(const Form&) const = default;
};

Form FormOf(const ValueType& type);
EPrimitive PrimitiveOf(const EnumerationType& enumeration);

// Sets and maps are class records of our own with one array per member.
inline constexpr std::string_view SetClass = "Set";
inline constexpr std::string_view MapClass = "Map";
// The one member of an enumeration, and that of a number at the root.
inline constexpr std::string_view EnumerationMember = "value__";
inline constexpr std::string_view NumberMember = "m_value";

struct StoredMember
{
    std::string name;
    const ValueType* type;
    std::uint32_t offset;
    bool isNull; // has no place in the record
};

// A type's own members come before its base's.
std::vector<StoredMember> StoredMembersOf(const RecordType& type);

}

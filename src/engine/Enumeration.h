#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

template <class T>
struct TypeTag
{
};

struct Enumerator
{
    std::string_view name;
    std::int64_t value;
};

// The names of an enumeration that are used at run time, in the order of their declaration.
class EnumerationType
{
public:
    // declaration: the enumerators as written in the enumeration's body, "None = 0, Gold, Gem = 5"; it must outlive
    // this object. Values are numbers, or names that stand before.
    EnumerationType(std::string_view name, std::size_t size, bool isSigned, std::string_view declaration);
    ~EnumerationType();

    // Full name, namespaces with dots and enclosing classes with "+".
    std::string_view Name() const { return m_name; }
    std::size_t Size() const { return m_size; }
    bool IsSigned() const { return m_isSigned; }
    const std::vector<Enumerator>& Enumerators() const { return m_enumerators; }

    // The first name of the value, or none.
    std::optional<std::string_view> NameOf(std::int64_t value) const;
    // The name, or the decimal number of a value without one.
    std::string TextOf(std::int64_t value) const;
    // A name in its exact case, a decimal number, or names joined by commas for flags.
    std::optional<std::int64_t> ValueOf(std::string_view text) const;

    std::int64_t Read(const void* value) const;
    // False, and nothing written, when the number does not fit the enumeration's width.
    bool Write(void* value, std::int64_t number) const;
    // ValueOf and Write in one.
    bool TryParse(std::string_view text, void* value) const;

private:
    std::string_view m_name;
    std::size_t m_size;
    bool m_isSigned;
    std::vector<Enumerator> m_enumerators;
    std::vector<std::uint32_t> m_byName;
    std::vector<std::uint32_t> m_byValue;
};

template <class E>
const EnumerationType& EnumerationOf()
{
    return DescribeEnumeration(TypeTag<E>{});
}

template <class E>
std::string EnumerationText(E value)
{
    return EnumerationOf<E>().TextOf(static_cast<std::int64_t>(value));
}

// Cleared to the zero value on a miss, which a number that does not fit is too.
template <class E>
bool TryParseEnumeration(std::string_view text, E& value)
{
    value = E();
    return EnumerationOf<E>().TryParse(text, &value);
}

}

// Declares an enumeration together with its name table, so that no name is written twice:
//     ENGINE_ENUM(EItemType, std::uint8_t, "Tarnwick.EItemType", None = 0, Gold, Gem = 5);
// ENGINE_NESTED_ENUM is the form for the body of a class.
#define ENGINE_ENUM(Type, Underlying, dataName, ...)                                                                   \
    enum class Type : Underlying                                                                                       \
    {                                                                                                                  \
        __VA_ARGS__                                                                                                    \
    };                                                                                                                 \
    inline ENGINE_ENUM_DESCRIPTION(Type, dataName, #__VA_ARGS__)
#define ENGINE_NESTED_ENUM(Type, Underlying, dataName, ...)                                                            \
    enum class Type : Underlying                                                                                       \
    {                                                                                                                  \
        __VA_ARGS__                                                                                                    \
    };                                                                                                                 \
    friend ENGINE_ENUM_DESCRIPTION(Type, dataName, #__VA_ARGS__)
#define ENGINE_ENUM_DESCRIPTION(Type, dataName, declaration)                                                           \
    const ::engine::EnumerationType& DescribeEnumeration(::engine::TypeTag<Type>)                                      \
    {                                                                                                                  \
        static const ::engine::EnumerationType type(dataName, sizeof(Type),                                            \
                                                    std::is_signed_v<std::underlying_type_t<Type>>, declaration);      \
        return type;                                                                                                   \
    }                                                                                                                  \
    static_assert(true)

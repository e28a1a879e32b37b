#pragma once

#include "engine/Enumeration.h"
#include "engine/FunctionRef.h"
#include "engine/Macros.h"

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <new>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <utility>
#include <vector>

// A record is described once, in its .cpp, and every format walks that description.
//
//     // PassTable.h
//     struct PassTable : GameDesignData { std::int32_t eventID = 0; std::vector<Step> steps; };
//     ENGINE_RECORD(PassTable);
//
//     // PassTable.cpp
//     ENGINE_DESCRIBE(PassTable, "PassTable")
//     {
//         record.Base<GameDesignData>();
//         ENGINE_MEMBERS(eventID, steps);
//     }

namespace engine {

class DateTime;
class TimeSpan;
class Decimal;
class RecordType;
class SceneNode;
struct ValueType;

// A reference to an asset is its address. Typed references derive from this.
struct AssetReference
{
    std::string address;
    std::shared_ptr<const void> asset; // once it was loaded or set by code; see AssetField
};

enum class EValueKind : std::uint8_t
{
    Bool,
    Int8,
    Int16,
    Int32,
    Int64,
    UInt8,
    UInt16,
    UInt32,
    Float,
    Double,
    Decimal,
    Text,  // std::string, UTF-8
    Bytes, // std::vector<std::uint8_t>
    DateTime,
    TimeSpan,
    Enumeration,
    Record, // nested by value
    Owned,  // std::unique_ptr or std::shared_ptr to a record, which may be of a derived class
    Optional,
    List, // std::vector, std::deque
    Set,
    Map,
    Asset, // AssetReference or a type derived from it
    Node,  // Ref to a scene object or component
};

struct OptionalAccess
{
    const void* (*get)(const void* optional); // null when empty
    void* (*create)(void* optional);          // a fresh value in place of the old one
    void (*reset)(void* optional);
};

struct OwnedAccess
{
    // The complete object and its concrete type; null when there is none.
    const void* (*get)(const void* pointer, const RecordType*& concrete);
    // A new object of the concrete type, which must be the declared one or derive from it.
    void* (*create)(void* pointer, const RecordType& concrete);
    void (*reset)(void* pointer);
};

struct ListAccess
{
    std::size_t (*size)(const void* list);
    const void* (*at)(const void* list, std::size_t index);
    void (*reset)(void* list, std::size_t reserve);
    void* (*append)(void* list);
};

// Sets and maps, in insertion order; a set's value is null.
struct MapAccess
{
    std::size_t (*size)(const void* map);
    void (*reset)(void* map);
    void (*forEach)(const void* map, FunctionRef<void(const void* key, const void* value)> visit);
    // Adds one entry, which fill writes; an equal key's value is replaced.
    void (*add)(void* map, FunctionRef<void(void* key, void* value)> fill);
};

struct NodeAccess
{
    SceneNode* (*get)(const void* reference);
    // False when the node is of another type.
    bool (*set)(void* reference, SceneNode* node);
};

// What a format must know of a C++ type to read and write it.
struct ValueType
{
    EValueKind kind;
    std::uint32_t size;
    const EnumerationType& (*enumeration)() = nullptr; // Enumeration
    const RecordType& (*record)() = nullptr;           // Record, Owned
    const ValueType* element = nullptr;                // Optional, List, Set; a map's values
    const ValueType* key = nullptr;                    // Map, Set
    const OptionalAccess* optional = nullptr;
    const OwnedAccess* owned = nullptr;
    const ListAccess* list = nullptr;
    const MapAccess* map = nullptr;
    const NodeAccess* node = nullptr;
};

template <class T>
const RecordType& RecordOf()
{
    return DescribeRecord(TypeTag<T>{});
}

struct Member
{
    std::string_view name; // as in the data
    // In row files, where it differs. A record of floats whose stored name ends in "_" is stored as one float per
    // component: "_gridCount_" gives "_gridCount_x" and "_gridCount_y".
    std::string_view storedName;
    const ValueType* type;
    std::uint32_t offset;
    bool hidden = false; // by a later member of the same name

    const void* In(const void* record) const { return static_cast<const char*>(record) + offset; }
    void* In(void* record) const { return static_cast<char*>(record) + offset; }
};

// A parameterless operation that authored layouts and animations call by name.
struct Operation
{
    std::string_view name;
    void (*invoke)(void* object);
};

class RecordType
{
public:
    RecordType(RecordType&&) noexcept;
    ~RecordType();

    // Full name, namespaces with dots and enclosing classes with "+".
    std::string_view Name() const { return m_name; }
    std::size_t Size() const { return m_size; }
    std::type_index Type() const { return m_type; }
    const RecordType* Base() const { return m_base; }
    bool DerivesFrom(const RecordType& other) const;
    bool IsAbstract() const { return m_construct == nullptr; }

    // In declaration order; offsets are those within this type.
    std::span<const Member> OwnMembers() const;
    // The base's members first.
    const std::vector<Member>& Members() const { return m_members; }
    const std::vector<Member>& OwnNullMembers() const { return m_nullMembers; }
    // Messages number the own members as they stand instead of by name.
    bool KeepsMemberOrder() const { return m_keepsMemberOrder; }
    // By data name, inherited ones too; null when there is none.
    const Member* Find(std::string_view name) const;
    const Operation* FindOperation(std::string_view name) const;

    bool HasDerived() const;
    // This type or a listed derived one; null for a name or type that is neither. This is the only way from a name in
    // outside data to a class.
    const RecordType* FindConcrete(std::string_view name) const;
    const RecordType* FindConcrete(std::type_index type) const;

    void Construct(void* memory) const { m_construct(memory); }
    void Destroy(void* object) const { m_destroy(object); }
    // The address of the base subobject; null when `base` is no base.
    void* ToBase(void* object, const RecordType& base) const;

private:
    template <class T>
    friend class RecordBuilder;

    std::string_view m_name;
    std::size_t m_size;
    std::type_index m_type;
    const RecordType* m_base = nullptr;
    std::ptrdiff_t m_baseOffset = 0;
    std::size_t m_inheritedCount = 0;
    bool m_keepsMemberOrder = false;
    std::vector<Member> m_members;
    std::vector<Member> m_nullMembers;
    std::vector<std::uint32_t> m_byName;
    std::vector<Operation> m_operations;
    std::vector<const RecordType& (*)()> m_derived;
    void (*m_construct)(void* memory) = nullptr;
    void (*m_destroy)(void* object) = nullptr;

    RecordType(std::string_view name, std::size_t size, std::type_index type);
    void AddBase(const RecordType& base, std::ptrdiff_t offset);
    void AddMember(std::string_view name, std::string_view storedName, const ValueType& type, std::size_t offset);
    void AddNullMember(std::string_view storedName, const ValueType& type);
    void AddOperation(Operation operation);
    void AddDerived(const RecordType& (*derived)());
    void Finish();
};

template <class T>
const ValueType& ValueTypeOf();

// Hands what only the compiler knows of T to the ordinary functions of RecordType, so that 1,400 descriptions compile
// quickly.
template <class T>
class RecordBuilder
{
public:
    using Self = T;

    static RecordType Build(std::string_view name, void (*describe)(RecordBuilder&))
    {
        RecordType type(name, sizeof(T), typeid(T));
        if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>) {
            type.m_construct = [](void* memory) { new (memory) T(); };
            type.m_destroy = [](void* object) { static_cast<T*>(object)->~T(); };
        }
        RecordBuilder builder(type);
        describe(builder);
        type.Finish();
        return type;
    }

    // Call it before the members.
    template <class B>
    void Base()
    {
        static_assert(std::is_base_of_v<B, T>);
        alignas(T) char memory[sizeof(T)];
        T* derived = reinterpret_cast<T*>(memory);
        m_type.AddBase(RecordOf<B>(), reinterpret_cast<char*>(static_cast<B*>(derived)) - memory);
    }

    void KeepMemberOrder() { m_type.m_keepsMemberOrder = true; }

    template <class M>
    void Add(std::string_view name, std::size_t offset, std::string_view storedName = {})
    {
        m_type.AddMember(name, storedName, ValueTypeOf<M>(), offset);
    }

    // A member that row files hold beside the described ones, such as a cache: written as null, ignored on reading. M
    // is what its type would be here.
    template <class M>
    void NullMember(std::string_view storedName)
    {
        m_type.AddNullMember(storedName, ValueTypeOf<M>());
    }

    // The closed list of classes that data may name where this type is declared. A listed class's own list counts too.
    template <class... Types>
    void Derived()
    {
        static_assert(std::has_virtual_destructor_v<T>, "else a pointer to it cannot own one of the derived classes");
        static_assert((std::derived_from<Types, T> && ...));
        (m_type.AddDerived(&RecordOf<Types>), ...);
    }

    template <auto Method>
    void AddOperation(std::string_view name)
    {
        m_type.AddOperation({name, [](void* object) { (static_cast<T*>(object)->*Method)(); }});
    }

private:
    explicit RecordBuilder(RecordType& type) : m_type(type) {}

    RecordType& m_type;
};

// How the C++ types of members map to value kinds.
namespace detail {

template <class T>
concept Referencing = requires { typename T::NodeType; };
template <class T>
concept Keyed = requires { typename T::key_type; };
template <class T>
concept Mapped = Keyed<T> && requires { typename T::mapped_type; };
template <class T>
concept Listed = !Keyed<T> && requires(T list) { list.emplace_back(); };

template <class T>
inline constexpr bool IsOptional = false;
template <class T>
inline constexpr bool IsOptional<std::optional<T>> = true;
template <class T>
inline constexpr bool IsOwned = false;
template <class T>
inline constexpr bool IsOwned<std::unique_ptr<T>> = true;
template <class T>
inline constexpr bool IsOwned<std::shared_ptr<T>> = true;

template <class T>
consteval EValueKind KindOf()
{
    if constexpr (std::same_as<T, bool>)
        return EValueKind::Bool;
    else if constexpr (std::same_as<T, std::int8_t>)
        return EValueKind::Int8;
    else if constexpr (std::same_as<T, std::int16_t>)
        return EValueKind::Int16;
    else if constexpr (std::same_as<T, std::int32_t>)
        return EValueKind::Int32;
    else if constexpr (std::same_as<T, std::int64_t>)
        return EValueKind::Int64;
    else if constexpr (std::same_as<T, std::uint8_t>)
        return EValueKind::UInt8;
    else if constexpr (std::same_as<T, std::uint16_t>)
        return EValueKind::UInt16;
    else if constexpr (std::same_as<T, std::uint32_t>)
        return EValueKind::UInt32;
    else if constexpr (std::same_as<T, float>)
        return EValueKind::Float;
    else if constexpr (std::same_as<T, double>)
        return EValueKind::Double;
    else if constexpr (std::same_as<T, Decimal>)
        return EValueKind::Decimal;
    else if constexpr (std::same_as<T, std::string>)
        return EValueKind::Text;
    else if constexpr (std::same_as<T, std::vector<std::uint8_t>>)
        return EValueKind::Bytes;
    else if constexpr (std::same_as<T, DateTime>)
        return EValueKind::DateTime;
    else if constexpr (std::same_as<T, TimeSpan>)
        return EValueKind::TimeSpan;
    else if constexpr (std::is_enum_v<T>)
        return EValueKind::Enumeration;
    else if constexpr (IsOptional<T>)
        return EValueKind::Optional;
    else if constexpr (IsOwned<T>)
        return EValueKind::Owned;
    else if constexpr (Mapped<T>)
        return EValueKind::Map;
    else if constexpr (Keyed<T>)
        return EValueKind::Set;
    else if constexpr (Listed<T>)
        return EValueKind::List;
    else if constexpr (std::derived_from<T, AssetReference>)
        return EValueKind::Asset;
    else if constexpr (Referencing<T>)
        return EValueKind::Node;
    else
        return EValueKind::Record;
}

template <class T>
inline constexpr OptionalAccess optionalAccess{
    [](const void* optional) -> const void* {
        const T& typed = *static_cast<const T*>(optional);
        return typed ? &*typed : nullptr;
    },
    [](void* optional) -> void* { return &static_cast<T*>(optional)->emplace(); },
    [](void* optional) { static_cast<T*>(optional)->reset(); },
};

template <class T>
inline constexpr ListAccess listAccess{
    [](const void* list) { return static_cast<const T*>(list)->size(); },
    [](const void* list, std::size_t index) -> const void* { return &(*static_cast<const T*>(list))[index]; },
    [](void* list, std::size_t reserve) {
        static_cast<T*>(list)->clear();
        if constexpr (requires(T typed) { typed.reserve(reserve); })
            static_cast<T*>(list)->reserve(reserve);
    },
    [](void* list) -> void* { return &static_cast<T*>(list)->emplace_back(); },
};

template <class T>
inline constexpr MapAccess mapAccess{
    [](const void* map) { return static_cast<const T*>(map)->size(); },
    [](void* map) { static_cast<T*>(map)->clear(); },
    [](const void* map, FunctionRef<void(const void*, const void*)> visit) {
        for (const auto& entry : *static_cast<const T*>(map)) {
            if constexpr (Mapped<T>)
                visit(&entry.first, &entry.second);
            else
                visit(&entry, nullptr);
        }
    },
    [](void* map, FunctionRef<void(void*, void*)> fill) {
        typename T::key_type key{};
        if constexpr (Mapped<T>) {
            typename T::mapped_type value{};
            fill(&key, &value);
            static_cast<T*>(map)->insert_or_assign(std::move(key), std::move(value));
        } else {
            fill(&key, nullptr);
            static_cast<T*>(map)->insert(std::move(key));
        }
    },
};

template <class Pointer>
inline constexpr OwnedAccess ownedAccess{
    [](const void* pointer, const RecordType*& concrete) -> const void* {
        using T = std::remove_const_t<typename Pointer::element_type>;
        const T* object = static_cast<const Pointer*>(pointer)->get();
        concrete = nullptr;
        if (object == nullptr)
            return nullptr;
        if constexpr (std::is_polymorphic_v<T>) {
            concrete = RecordOf<T>().FindConcrete(typeid(*object));
            return dynamic_cast<const void*>(object);
        } else {
            concrete = &RecordOf<T>();
            return object;
        }
    },
    [](void* pointer, const RecordType& concrete) -> void* {
        using T = std::remove_const_t<typename Pointer::element_type>;
        static_assert(std::has_virtual_destructor_v<T> || !std::is_polymorphic_v<T>);
        if constexpr (std::is_polymorphic_v<T>) {
            void* memory = ::operator new(concrete.Size());
            try {
                concrete.Construct(memory);
            } catch (...) {
                ::operator delete(memory);
                throw;
            }
            *static_cast<Pointer*>(pointer) = Pointer(static_cast<T*>(concrete.ToBase(memory, RecordOf<T>())));
            return memory;
        } else {
            T* object = new T();
            *static_cast<Pointer*>(pointer) = Pointer(object);
            return object;
        }
    },
    [](void* pointer) { static_cast<Pointer*>(pointer)->reset(); },
};

template <class T>
inline constexpr NodeAccess nodeAccess{
    [](const void* reference) -> SceneNode* { return static_cast<const T*>(reference)->Get(); },
    [](void* reference, SceneNode* node) {
        auto* typed = dynamic_cast<typename T::NodeType*>(node);
        *static_cast<T*>(reference) = T(typed);
        return typed != nullptr || node == nullptr;
    },
};

template <class T>
struct ValueTypeHolder;

template <class T>
consteval ValueType MakeValueType()
{
    constexpr EValueKind kind = KindOf<T>();
    ValueType type{kind, sizeof(T)};
    if constexpr (kind == EValueKind::Enumeration) {
        type.enumeration = &EnumerationOf<T>;
    } else if constexpr (kind == EValueKind::Record) {
        type.record = &RecordOf<T>;
    } else if constexpr (kind == EValueKind::Optional) {
        type.element = &ValueTypeHolder<typename T::value_type>::value;
        type.optional = &optionalAccess<T>;
    } else if constexpr (kind == EValueKind::Owned) {
        type.record = &RecordOf<std::remove_const_t<typename T::element_type>>;
        type.owned = &ownedAccess<T>;
    } else if constexpr (kind == EValueKind::List) {
        static_assert(!std::same_as<T, std::vector<bool>>, "its elements have no address: use std::deque<bool>");
        type.element = &ValueTypeHolder<typename T::value_type>::value;
        type.list = &listAccess<T>;
    } else if constexpr (kind == EValueKind::Set) {
        type.key = &ValueTypeHolder<typename T::key_type>::value;
        type.element = type.key;
        type.map = &mapAccess<T>;
    } else if constexpr (kind == EValueKind::Map) {
        type.key = &ValueTypeHolder<typename T::key_type>::value;
        type.element = &ValueTypeHolder<typename T::mapped_type>::value;
        type.map = &mapAccess<T>;
    } else if constexpr (kind == EValueKind::Node) {
        type.node = &nodeAccess<T>;
    }
    return type;
}

template <class T>
struct ValueTypeHolder
{
    static constexpr ValueType value = MakeValueType<T>();
};

}

template <class T>
const ValueType& ValueTypeOf()
{
    return detail::ValueTypeHolder<T>::value;
}

}

// In the header, after the type and in its namespace.
#define ENGINE_RECORD(Type)                                                                                            \
    const ::engine::RecordType& DescribeRecord(::engine::TypeTag<Type>);                                               \
    void DescribeMembers(::engine::RecordBuilder<Type>& record)
// In the body of a class whose private members are described.
#define ENGINE_DESCRIBES_PRIVATE(Type) friend void DescribeMembers(::engine::RecordBuilder<Type>&)

// In the .cpp, followed by a body in braces that calls `record` and the macros below.
#define ENGINE_DESCRIBE(Type, dataName)                                                                                \
    const ::engine::RecordType& DescribeRecord(::engine::TypeTag<Type>)                                                \
    {                                                                                                                  \
        static const ::engine::RecordType type = ::engine::RecordBuilder<Type>::Build(dataName, &DescribeMembers);     \
        return type;                                                                                                   \
    }                                                                                                                  \
    void DescribeMembers([[maybe_unused]] ::engine::RecordBuilder<Type>& record)

#define ENGINE_SELF typename std::remove_cvref_t<decltype(record)>::Self
// Members whose data name is their C++ name, in declaration order.
#define ENGINE_MEMBERS(...) ENGINE_FOR_EACH(ENGINE_MEMBER, __VA_ARGS__)
#define ENGINE_MEMBER(member) ENGINE_MEMBER_AS(member, #member);
// One member with another data name, and with a stored name for row files where that differs as well.
#define ENGINE_MEMBER_AS(member, ...)                                                                                  \
    record.template Add<decltype(std::remove_cvref_t<decltype(record)>::Self::member)>(                                \
        ENGINE_FIRST(__VA_ARGS__), offsetof(ENGINE_SELF, member) __VA_OPT__(ENGINE_REST(__VA_ARGS__)))
#define ENGINE_FIRST(first, ...) first
#define ENGINE_REST(first, ...) __VA_OPT__(, __VA_ARGS__)

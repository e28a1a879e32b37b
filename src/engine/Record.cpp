#include "engine/Record.h"

#include "engine/Error.h"

#include <algorithm>

namespace engine {

RecordType::RecordType(std::string_view name, std::size_t size, std::type_index type)
    : m_name(name), m_size(size), m_type(type)
{
}

RecordType::RecordType(RecordType&&) noexcept = default;
RecordType::~RecordType() = default;

std::span<const Member> RecordType::OwnMembers() const
{
    return std::span(m_members).subspan(m_inheritedCount);
}

bool RecordType::DerivesFrom(const RecordType& other) const
{
    for (const RecordType* type = this; type != nullptr; type = type->m_base) {
        if (type == &other)
            return true;
    }
    return false;
}

const Member* RecordType::Find(std::string_view name) const
{
    const auto found =
        std::lower_bound(m_byName.begin(), m_byName.end(), name, [this](std::uint32_t index, std::string_view wanted) {
            return m_members[index].name < wanted;
        });
    return found != m_byName.end() && m_members[*found].name == name ? &m_members[*found] : nullptr;
}

const Operation* RecordType::FindOperation(std::string_view name) const
{
    for (const RecordType* type = this; type != nullptr; type = type->m_base) {
        const auto found = std::ranges::find(type->m_operations, name, &Operation::name);
        if (found != type->m_operations.end())
            return &*found;
    }
    return nullptr;
}

bool RecordType::HasDerived() const
{
    return !m_derived.empty();
}

const RecordType* RecordType::FindConcrete(std::string_view name) const
{
    if (m_name == name && !IsAbstract())
        return this;
    for (const auto derived : m_derived) {
        if (const RecordType* found = derived().FindConcrete(name))
            return found;
    }
    return nullptr;
}

const RecordType* RecordType::FindConcrete(std::type_index type) const
{
    if (m_type == type)
        return this;
    for (const auto derived : m_derived) {
        if (const RecordType* found = derived().FindConcrete(type))
            return found;
    }
    return nullptr;
}

void* RecordType::ToBase(void* object, const RecordType& base) const
{
    for (const RecordType* type = this; type != nullptr; type = type->m_base) {
        if (type == &base)
            return object;
        object = static_cast<char*>(object) + type->m_baseOffset;
    }
    return nullptr;
}

void RecordType::AddBase(const RecordType& base, std::ptrdiff_t offset)
{
    if (!m_members.empty())
        throw Error(std::string(m_name) + ": the base must be described before the members");
    m_base = &base;
    m_baseOffset = offset;
    m_members = base.m_members;
    for (Member& member : m_members)
        member.offset += static_cast<std::uint32_t>(offset);
    m_inheritedCount = m_members.size();
}

void RecordType::AddMember(std::string_view name, std::string_view storedName, const ValueType& type,
                           std::size_t offset)
{
    m_members.push_back({name, storedName.empty() ? name : storedName, &type, static_cast<std::uint32_t>(offset)});
}

void RecordType::AddNullMember(std::string_view storedName, const ValueType& type)
{
    m_nullMembers.push_back({storedName, storedName, &type, 0});
}

void RecordType::AddOperation(Operation operation)
{
    m_operations.push_back(operation);
}

void RecordType::AddDerived(const RecordType& (*derived)())
{
    m_derived.push_back(derived);
}

void RecordType::Finish()
{
    m_byName.resize(m_members.size());
    for (std::uint32_t index = 0; index < m_byName.size(); ++index)
        m_byName[index] = index;
    // A derived member hides an inherited one of the same name: the later comes first.
    std::ranges::sort(m_byName, [this](std::uint32_t left, std::uint32_t right) {
        const int order = m_members[left].name.compare(m_members[right].name);
        return order != 0 ? order < 0 : left > right;
    });
    for (std::size_t index = 1; index < m_byName.size(); ++index) {
        Member& member = m_members[m_byName[index]];
        member.hidden = member.name == m_members[m_byName[index - 1]].name;
    }
}

}

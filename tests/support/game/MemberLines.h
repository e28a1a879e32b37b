#pragma once

#include "engine/text/Format.h"

#include <algorithm>
#include <cstring>
#include <memory>
#include <optional>
#include <ranges>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

// All members of a record, also private ones and those of its parts, as lines "NAME VALUE" in the order of the
// alphabet: two records can be compared, and what differs has a name. Lists yield a line for each entry, whatever their
// order.
//
//     EXPECT_THAT(MemberLines::Of(here), testing::ElementsAreArray(MemberLines::Of(there)));
class MemberLines
{
public:
    template <class Record>
    static std::vector<std::string> Of(const Record& record)
    {
        MemberLines members;
        __builtin_dump_struct(&record, members);
        std::ranges::sort(members.m_lines);
        return std::move(members.m_lines);
    }

    // The compiler calls these for each member: with its value or, where it knows no format for that, a pointer to it.
    template <class Value>
    void operator()(const char*, const char* indent, const char*, const char* name, const Value& value)
    {
        Enter(indent, name);
        if constexpr (std::is_pointer_v<Value>)
            AddMember(*value);
        else
            AddMember(value);
    }
    // For one whose own members follow.
    void operator()(const char*, const char* indent, const char*, const char* name) { Enter(indent, name); }
    // And for braces and the names of types.
    template <class... Texts>
    void operator()(const char*, Texts...)
    {
    }

private:
    template <class Value>
    void AddMember(const Value& value)
    {
        std::string name;
        for (const std::string& part : m_path)
            name += (name.empty() || part.empty() ? "" : ".") + part;
        if constexpr (std::ranges::range<Value> && !std::is_convertible_v<Value, std::string>) {
            for (const auto& entry : value)
                m_lines.push_back(name + ' ' + TextOf(entry));
        } else {
            m_lines.push_back(name + ' ' + TextOf(value));
        }
    }

    void Enter(const char* indent, const char* name)
    {
        constexpr std::size_t IndentOfMember = 2;
        m_path.resize(std::strlen(indent) / IndentOfMember);
        m_path.back() = name;
    }

    static std::string TextOf(const std::string& text) { return '"' + text + '"'; }
    template <class First, class Second>
    static std::string TextOf(const std::pair<First, Second>& pair)
    {
        return TextOf(pair.first) + ": " + TextOf(pair.second);
    }
    template <class Value>
    static std::string TextOf(const std::optional<Value>& value)
    {
        return value ? TextOf(*value) : "none";
    }
    template <class Value>
    static std::string TextOf(const std::shared_ptr<Value>& value)
    {
        return value != nullptr ? TextOf(*value) : "none";
    }
    template <class Value>
    static std::string TextOf(const std::weak_ptr<Value>&)
    {
        return "";
    }
    template <class Value>
    static std::string TextOf(const Value& value)
    {
        if constexpr (std::is_constructible_v<engine::FormatArgument, Value>) {
            return engine::Format("{0}", value);
        } else if constexpr (std::ranges::range<Value>) {
            std::vector<std::string> entries;
            for (const auto& entry : value)
                entries.push_back(TextOf(entry));
            std::ranges::sort(entries);
            return Joined(entries);
        } else {
            return Joined(Of(value));
        }
    }
    static std::string Joined(const std::vector<std::string>& texts)
    {
        std::string joined = "(";
        for (const std::string& text : texts)
            joined += (joined.size() > 1 ? ", " : "") + text;
        return joined + ')';
    }

    std::vector<std::string> m_path;
    std::vector<std::string> m_lines;
};

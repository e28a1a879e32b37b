#pragma once

#include "engine/FunctionRef.h"
#include "engine/Record.h"

#include <functional>
#include <string>
#include <string_view>

namespace engine {

// Records as JSON objects, members by exact name in declaration order, output compact.

enum class ETypeHints : std::uint8_t
{
    // Members of polymorphic types are read and written as the declared class.
    Off,
    // An object that begins with "__type__" holds exactly that and "__value__", and names the concrete class.
    On,
};

// Fills a default-constructed value: a record, or a list or map at the root. Throws Error, and then leaves the value in
// an unspecified but valid state.
void ReadJson(std::string_view text, const ValueType& type, void* value, ETypeHints hints = ETypeHints::Off);
std::string WriteJson(const ValueType& type, const void* value, ETypeHints hints = ETypeHints::Off);

template <class T>
T ReadJson(std::string_view text, ETypeHints hints = ETypeHints::Off)
{
    T value{};
    ReadJson(text, ValueTypeOf<T>(), &value, hints);
    return value;
}

template <class T>
std::string WriteJson(const T& value, ETypeHints hints = ETypeHints::Off)
{
    return WriteJson(ValueTypeOf<T>(), &value, hints);
}

// How a record is read that belongs to something larger, as a component belongs to its template.
struct JsonReading
{
    ETypeHints hints = ETypeHints::Off;
    // Sets a reference to a scene object or component from its path. Without it such a reference fails the text.
    std::function<void(std::string_view path, const ValueType& type, void* reference)> bindNode = {};
    // Told of each member that the text has and its record has not.
    std::function<void(const RecordType& record, std::string_view member)> unknownMember = {};
    // A record may also be the list of its first members, and a colour "#RRGGBB" or "#RRGGBBAA".
    bool takesShortForms = false;
    // The file that the text lies in; errors count their lines from its beginning.
    std::string_view document = {};
};

// For a class that is known at run time only.
void ReadJson(std::string_view text, const RecordType& type, void* record, const JsonReading& reading = {});
void ReadJson(std::string_view text, const ValueType& type, void* value, const JsonReading& reading);
std::string WriteJson(const RecordType& type, const void* record, ETypeHints hints = ETypeHints::Off);

// A value within a text, for callers that learn from the text which record to read. The text must outlive it.
class JsonValue
{
public:
    // Throws Error unless the whole text is well formed.
    explicit JsonValue(std::string_view text);

    // What ReadJson takes.
    std::string_view Text() const { return m_text; }
    bool IsObject() const { return m_text.front() == '{'; }
    bool IsText() const { return m_text.front() == '"'; }
    bool IsList() const { return m_text.front() == '['; }

    // In the order of the text; none for a value of another kind. The name is valid during the call.
    void ForEachMember(FunctionRef<void(std::string_view name, JsonValue value)> visit) const;
    void ForEachElement(FunctionRef<void(JsonValue value)> visit) const;

private:
    struct Checked
    {
    };
    JsonValue(std::string_view text, Checked) : m_text(text) {}

    std::string_view m_text;
};

}

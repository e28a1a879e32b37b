/*
 * Turns a described value in memory into one NRBF byte stream. A root call writes the header, then
 * the library if the root is an array or has a class of its own, then the root, and ends in
 * Finish. Arrays and owned objects met on the way get just an ID and a reference; their contents
 * wait in a queue that Finish drains, and draining can queue more. The queue and the text table
 * point into the source, so it must stay alive and unchanged until the bytes are returned. IDs and
 * class names are shared across the stream, so each stream needs a fresh writer.
 */
#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/formats/Nrbf.h"
#include "engine/formats/NrbfLayout.h"
#include "engine/text/Decimal.h"

#include <cstring>
#include <deque>
#include <unordered_map>

namespace engine {

namespace {

using namespace nrbf;

constexpr std::int32_t RootId = 1;
constexpr std::int32_t LibraryId = 2;
constexpr std::string_view LibraryName = "GameData";

// A list adds "[]" to the name of its element, so a list of lists of X gives "X[][]". The default
// case looks through a wrapper such as an optional and needs a non-null element.
std::string ClassNameOf(const ValueType& type)
{
    switch (type.kind) {
    case EValueKind::Enumeration:
        return std::string(type.enumeration().Name());
    case EValueKind::Record:
    case EValueKind::Owned:
        return std::string(type.record().Name());
    case EValueKind::Set:
        return std::string(SetClass);
    case EValueKind::Map:
        return std::string(MapClass);
    case EValueKind::List:
        return ClassNameOf(*type.element) + "[]";
    default:
        return ClassNameOf(*type.element);
    }
}

std::string_view SystemClassOf(EPrimitive primitive)
{
    switch (primitive) {
    case EPrimitive::Bool:
        return "System.Boolean";
    case EPrimitive::UInt8:
        return "System.Byte";
    case EPrimitive::Decimal:
        return "System.Decimal";
    case EPrimitive::Double:
        return "System.Double";
    case EPrimitive::Int16:
        return "System.Int16";
    case EPrimitive::Int32:
        return "System.Int32";
    case EPrimitive::Int64:
        return "System.Int64";
    case EPrimitive::Int8:
        return "System.SByte";
    case EPrimitive::Float:
        return "System.Single";
    case EPrimitive::TimeSpan:
        return "System.TimeSpan";
    case EPrimitive::DateTime:
        return "System.DateTime";
    case EPrimitive::UInt16:
        return "System.UInt16";
    default:
        return "System.UInt32";
    }
}

// Arrays and owned records never stand in the place of their member: it holds a reference, and they follow the root.
// What is nested by value stands in place, with a negative ID.
class RowWriter
{
public:
    std::vector<std::uint8_t> WriteRoot(const ValueType& type, const void* value)
    {
        // Unwrapping comes before the header is written, because the nested call writes a header
        // of its own.
        if (type.kind == EValueKind::Optional) {
            const void* held = type.optional->get(value);
            if (held == nullptr)
                throw Error("an empty optional cannot be written as a binary record");
            return WriteRoot(*type.element, held);
        }
        // The class of the object actually held decides the name and members, not the declared
        // one.
        if (type.kind == EValueKind::Owned) {
            const RecordType* concrete = nullptr;
            const void* object = type.owned->get(value, concrete);
            if (object == nullptr || concrete == nullptr)
                throw Error(std::string(type.record().Name()) + ": nothing, or an unlisted class, cannot be written");
            return WriteRoot(*concrete, object);
        }
        WriteHeader();
        const Form form = FormOf(type);
        // A bare number becomes an object of its system class with one member. Such a class
        // belongs to no library, so no library record is written.
        if (form.form == EForm::Primitive) {
            PutRecord(ERecord::SystemClass, RootId);
            PutText(SystemClassOf(form.primitive));
            Put<std::int32_t>(1);
            PutText(NumberMember);
            PutForms({{form, {}}});
            WriteValue(type, value);
        } else if (form.form == EForm::Text) {
            // WriteText takes its ID from m_nextId, so the counter is set back to make the text
            // the root. ID 2 is free too, as no library is written here.
            m_nextId = RootId;
            WriteValue(type, value);
        } else {
            WriteLibrary();
            // Nothing else is queued yet, so Finish writes this array directly after the library.
            // An empty list here becomes an array of length 0, not the Null that WriteValue gives
            // for an empty member.
            if (type.kind == EValueKind::List || type.kind == EValueKind::Bytes)
                m_pending.push_back(ArrayOf(RootId, type, value));
            else
                WriteClassValue(RootId, type, value);
        }
        return Finish();
    }

    std::vector<std::uint8_t> WriteRoot(const RecordType& type, const void* record)
    {
        WriteHeader();
        WriteLibrary();
        WriteRecord(RootId, type, record);
        return Finish();
    }

private:
    // The class name is filled in for EForm::Class and stays empty for the other forms.
    struct MemberForm
    {
        Form form;
        std::string className;
    };

    // An array or an owned record that follows the root.
    struct Pending
    {
        std::int32_t id;
        const ValueType* element = nullptr; // null for an owned record
        // Pointers into the source container, read when Finish reaches this entry.
        std::vector<const void*> elements = {};
        const RecordType* record = nullptr;
        const void* object = nullptr;
    };

    std::vector<std::uint8_t> m_bytes;
    // IDs 1 and 2 belong to the root and the library. One counter serves texts, arrays, owned
    // records and nested values, so no number is given out twice.
    std::int32_t m_nextId = LibraryId + 1;
    // The keys are views, not copies: a text passed to WriteText must outlive the writing.
    std::unordered_map<std::string_view, std::int32_t> m_texts;
    // Keyed by the address of the object, so two owners of one object share an ID.
    std::unordered_map<const void*, std::int32_t> m_owned;
    std::unordered_map<std::string, std::int32_t> m_classes; // by name, the first object of the class
    std::unordered_map<const RecordType*, std::vector<StoredMember>> m_members;
    std::deque<Pending> m_pending;

    // The type of the argument sets how many bytes are written, which is why literals name their
    // type. The bytes go out in host order, which matches the format on little-endian machines.
    template <class T>
    void Put(T value)
    {
        const auto* bytes = reinterpret_cast<const std::uint8_t*>(&value);
        m_bytes.insert(m_bytes.end(), bytes, bytes + sizeof(T));
    }

    void PutRecord(ERecord kind, std::int32_t id)
    {
        Put(kind);
        Put(id);
    }

    // The length comes first, seven bits to a byte, lowest bits first, with the top bit set while
    // more follow. A length of 300 gives 0xAC, 0x02; one below 128 takes a single byte. It counts
    // bytes, not characters.
    void PutText(std::string_view text)
    {
        std::size_t length = text.size();
        for (; length >= 0x80; length >>= 7)
            Put(static_cast<std::uint8_t>(length | 0x80));
        Put(static_cast<std::uint8_t>(length));
        m_bytes.insert(m_bytes.end(), text.begin(), text.end());
    }

    // Forms other than these have no details and add nothing.
    void PutDetails(const MemberForm& member)
    {
        if (member.form.form == EForm::Primitive || member.form.form == EForm::PrimitiveArray) {
            Put(member.form.primitive);
        } else if (member.form.form == EForm::Class) {
            PutText(member.className);
            Put(LibraryId);
        }
    }

    // Two passes are needed: all forms come first, then all details. For a number followed by a
    // text that is two form bytes, then the primitive type of the number.
    void PutForms(const std::vector<MemberForm>& members)
    {
        for (const MemberForm& member : members)
            Put(member.form.form);
        for (const MemberForm& member : members)
            PutDetails(member);
    }

    static MemberForm MemberFormOf(const ValueType& type)
    {
        const Form form = FormOf(type);
        return {form, form.form == EForm::Class ? ClassNameOf(type) : std::string()};
    }

    void WriteHeader()
    {
        PutRecord(ERecord::Header, RootId);
        Put<std::int32_t>(-1);
        Put<std::int32_t>(1); // version 1.0
        Put<std::int32_t>(0);
    }

    void WriteLibrary()
    {
        PutRecord(ERecord::Library, LibraryId);
        PutText(LibraryName);
    }

    std::vector<std::uint8_t> Finish()
    {
        // Writing an entry can add more at the back, so the loop runs until nothing new turns up.
        // First in, first out: the arrays of the root come before those nested inside them.
        while (!m_pending.empty()) {
            const Pending pending = std::move(m_pending.front());
            m_pending.pop_front();
            if (pending.element != nullptr)
                WriteArray(pending);
            else
                WriteRecord(pending.id, *pending.record, pending.object);
        }
        Put(ERecord::End);
        // This empties the buffer, so the writer is finished after it.
        return std::move(m_bytes);
    }

    // Everything up to the values. The first object of a class carries its names and types, the others refer to it.
    void BeginClass(std::int32_t id, std::string_view name, const std::vector<std::string_view>& names,
                    const std::vector<MemberForm>& forms)
    {
        // If the name is known, try_emplace keeps the old ID, so later objects point to the one
        // that carried the names and types.
        const auto [known, isNew] = m_classes.try_emplace(std::string(name), id);
        if (!isNew) {
            PutRecord(ERecord::ClassAgain, id);
            Put(known->second);
            return;
        }
        PutRecord(ERecord::Class, id);
        PutText(name);
        Put(static_cast<std::int32_t>(names.size()));
        for (const std::string_view member : names)
            PutText(member);
        PutForms(forms);
        // The library ID closes the class description; the caller must write the values next, in
        // the order of the names.
        Put(LibraryId);
    }

    void WriteRecord(std::int32_t id, const RecordType& type, const void* record)
    {
        // Nested records can add to this map while the members below are being walked. References
        // to elements of an unordered_map survive that; iterators may not.
        const auto [found, isNew] = m_members.try_emplace(&type);
        if (isNew)
            found->second = StoredMembersOf(type);
        const std::vector<StoredMember>& members = found->second;
        std::vector<std::string_view> names;
        std::vector<MemberForm> forms;
        // For a type seen before, the lists stay empty, because BeginClass returns before using
        // them.
        if (isNew) {
            for (const StoredMember& member : members) {
                names.push_back(member.name);
                forms.push_back(MemberFormOf(*member.type));
            }
        }
        BeginClass(id, type.Name(), names, forms);
        for (const StoredMember& member : members) {
            // The member is still listed in the class, so it needs a Null to keep the later values
            // in their places.
            if (member.isNull)
                Put(ERecord::Null);
            else
                WriteValue(*member.type, static_cast<const char*>(record) + member.offset);
        }
    }

    // An enumeration is an object with a single number in it, copied at the size of the
    // enumeration, which has to agree with the primitive type announced here.
    void WriteEnumeration(std::int32_t id, const EnumerationType& type, const void* value)
    {
        BeginClass(id, type.Name(), {EnumerationMember}, {{{EForm::Primitive, PrimitiveOf(type)}, {}}});
        const auto* bytes = static_cast<const std::uint8_t*>(value);
        m_bytes.insert(m_bytes.end(), bytes, bytes + type.Size());
    }

    // Keys and values become two separate arrays, paired by index: the third key belongs to the
    // third value. An empty set or map still refers to arrays, of length 0.
    void WriteKeyed(std::int32_t id, const ValueType& type, const void* value)
    {
        Pending keys{m_nextId++, type.key};
        // The ID stays 0 until the kind is known to be a map, so a set uses up no number for
        // values.
        Pending values{0, type.element};
        type.map->forEach(value, [&](const void* key, const void* entry) {
            keys.elements.push_back(key);
            values.elements.push_back(entry);
        });
        if (type.kind == EValueKind::Set) {
            BeginClass(id, SetClass, {"keys"}, {{{EForm::Object}, {}}});
            PutRecord(ERecord::Reference, keys.id);
            m_pending.push_back(std::move(keys));
            return;
        }
        values.id = m_nextId++;
        BeginClass(id, MapClass, {"keys", "values"}, {{{EForm::Object}, {}}, {{EForm::Object}, {}}});
        PutRecord(ERecord::Reference, keys.id);
        PutRecord(ERecord::Reference, values.id);
        m_pending.push_back(std::move(keys));
        m_pending.push_back(std::move(values));
    }

    // The caller chooses the ID: RootId for the root, a negative one for a nested value. Whatever
    // is neither an enumeration nor a record is taken as a set or map.
    void WriteClassValue(std::int32_t id, const ValueType& type, const void* value)
    {
        if (type.kind == EValueKind::Enumeration)
            WriteEnumeration(id, type.enumeration(), value);
        else if (type.kind == EValueKind::Record)
            WriteRecord(id, type.record(), value);
        else
            WriteKeyed(id, type, value);
    }

    // Collects pointers and writes nothing, so the caller decides when the array is queued.
    static Pending ArrayOf(std::int32_t id, const ValueType& type, const void* value)
    {
        if (type.kind == EValueKind::Bytes) {
            Pending array{id, &ValueTypeOf<std::uint8_t>()};
            // The loop variable must be a reference, since its address is kept; a copy would be
            // gone by the time the array is written.
            for (const std::uint8_t& byte : *static_cast<const std::vector<std::uint8_t>*>(value))
                array.elements.push_back(&byte);
            return array;
        }
        Pending array{id, type.element};
        const std::size_t size = type.list->size(value);
        array.elements.reserve(size);
        for (std::size_t index = 0; index < size; ++index)
            array.elements.push_back(type.list->at(value, index));
        return array;
    }

    // Elements of a class need the general array record, which can carry a class name. The simpler
    // records hold a length, and for numbers the primitive type once for the whole array.
    void WriteArray(const Pending& array)
    {
        const MemberForm element = MemberFormOf(*array.element);
        const auto length = static_cast<std::int32_t>(array.elements.size());
        if (element.form.form == EForm::Class) {
            PutRecord(ERecord::Array, array.id);
            Put<std::uint8_t>(0); // one dimension, from 0
            Put<std::int32_t>(1);
            Put(length);
            Put(element.form.form);
            PutDetails(element);
        } else {
            PutRecord(element.form.form == EForm::Primitive ? ERecord::PrimitiveArray
                      : element.form.form == EForm::Text    ? ERecord::TextArray
                                                            : ERecord::ObjectArray,
                      array.id);
            Put(length);
            if (element.form.form == EForm::Primitive)
                Put(element.form.primitive);
        }
        // Elements that are themselves lists or owned records put a reference here and join the
        // queue.
        for (const void* value : array.elements)
            WriteValue(*array.element, value);
    }

    void WriteText(std::string_view text)
    {
        // The next ID is offered but used up only if the text is new. The same text again becomes
        // a reference to the first.
        const auto [known, isNew] = m_texts.try_emplace(text, m_nextId);
        PutRecord(isNew ? ERecord::Text : ERecord::Reference, known->second);
        if (isNew) {
            ++m_nextId;
            PutText(text);
        }
    }

    void WriteOwned(const ValueType& type, const void* value)
    {
        const RecordType* concrete = nullptr;
        const void* object = type.owned->get(value, concrete);
        if (object == nullptr) {
            Put(ERecord::Null);
            return;
        }
        // An object is there but its class is unknown, so its members can't be written. This
        // differs from no object, which is a plain Null.
        if (concrete == nullptr)
            throw Error(std::string(type.record().Name()) + ": an object of a class that is not listed");
        // Registering the object before its members are written also stops owned objects that
        // refer to each other from being queued without end.
        const auto [known, isNew] = m_owned.try_emplace(object, m_nextId);
        if (isNew)
            m_pending.push_back({m_nextId++, nullptr, {}, concrete, object});
        PutRecord(ERecord::Reference, known->second);
    }

    void WriteList(const ValueType& type, const void* value)
    {
        // The array takes its ID now, but its elements get theirs when it is written, so those
        // numbers come later.
        Pending array = ArrayOf(m_nextId++, type, value);
        PutRecord(ERecord::Reference, array.id);
        m_pending.push_back(std::move(array));
    }

    void WriteOptional(const ValueType& type, const void* value)
    {
        const void* held = type.optional->get(value);
        if (held == nullptr) {
            Put(ERecord::Null);
            return;
        }
        const ValueType& element = *type.element;
        const Form form = FormOf(element);
        // The place of an optional doesn't say which number it holds, so the primitive type goes
        // in front of the value.
        if (form.form == EForm::Primitive) {
            Put(ERecord::TypedPrimitive);
            Put(form.primitive);
        }
        // Here an empty list differs from none.
        if (element.kind == EValueKind::List || element.kind == EValueKind::Bytes)
            WriteList(element, held);
        else
            WriteValue(element, held);
    }

    void WriteValue(const ValueType& type, const void* value)
    {
        switch (type.kind) {
        case EValueKind::Text:
            WriteText(*static_cast<const std::string*>(value));
            return;
        case EValueKind::Asset:
            WriteText(static_cast<const AssetReference*>(value)->address);
            return;
        // A decimal travels as text with its length, but inline: it gets no ID and isn't shared
        // like the texts above.
        case EValueKind::Decimal:
            PutText(static_cast<const Decimal*>(value)->ToString());
            return;
        case EValueKind::DateTime:
            Put(static_cast<const DateTime*>(value)->Ticks());
            return;
        case EValueKind::TimeSpan:
            Put(static_cast<const TimeSpan*>(value)->Ticks());
            return;
        case EValueKind::Enumeration:
        case EValueKind::Record:
        case EValueKind::Set:
        case EValueKind::Map:
            // With m_nextId at 5, the object gets -5 and the counter moves to 6.
            WriteClassValue(-m_nextId++, type, value);
            return;
        case EValueKind::Owned:
            WriteOwned(type, value);
            return;
        case EValueKind::Optional:
            WriteOptional(type, value);
            return;
        case EValueKind::Bytes:
            // An empty list becomes Null and uses up no ID, so a plain member doesn't tell empty
            // from missing. WriteOptional avoids this case by calling WriteList itself.
            if (static_cast<const std::vector<std::uint8_t>*>(value)->empty())
                Put(ERecord::Null);
            else
                WriteList(type, value);
            return;
        case EValueKind::List:
            if (type.list->size(value) == 0)
                Put(ERecord::Null);
            else
                WriteList(type, value);
            return;
        case EValueKind::Node:
            // The exception leaves WriteNrbf or WriteNrbfValue, and the bytes written so far go
            // with the writer.
            throw Error("a reference to a scene object has no place in a binary record");
        default: { // raw numbers
            const auto* bytes = static_cast<const std::uint8_t*>(value);
            m_bytes.insert(m_bytes.end(), bytes, bytes + type.size);
        }
        }
    }
};

}

// The temporary writer gives each call its own numbering and tables. The record must match the
// type, as members are read by offset.
std::vector<std::uint8_t> WriteNrbf(const RecordType& type, const void* record)
{
    return RowWriter().WriteRoot(type, record);
}

// Takes values of other kinds too. It throws for an empty optional or an owned value without an
// object, since a stream needs a root.
std::vector<std::uint8_t> WriteNrbfValue(const ValueType& type, const void* value)
{
    return RowWriter().WriteRoot(type, value);
}

}

/*
 * Fills described records from MS-NRBF streams. Scan walks the stream once, checks its structure
 * and notes the byte range and class header of each object under its ID; then reading starts at
 * the root and jumps to objects through those notes. Class headers stay known from stream to
 * stream, each with its bindings, which are lists of steps that carry stored fields into one
 * record type. Simple fields are copied by such a step, while others pass through Read, which
 * converts them or descends into further objects. The notes and counters belong to the stream at
 * hand and are reset by Scan.
 */
#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/formats/Nrbf.h"
#include "engine/formats/NrbfLayout.h"
#include "engine/text/Decimal.h"

#include <algorithm>
#include <cstring>

namespace engine {

namespace {

using namespace nrbf;

// Nesting counts against this in both passes. It also ends reading when references form a circle,
// since an object that refers to itself would otherwise be entered without end.
constexpr int LargestDepth = 64;
// A run of nulls takes at most 5 bytes however many nulls it stands for, so its length is not
// bounded by the stream's size. The limit is for all runs of one pass together.
constexpr std::uint32_t LargestNullCount = 1'000'000;
// What one stream may grow to in memory, since references can repeat what it holds.
constexpr std::int64_t LargestResult = std::int64_t{64} << 20;
// More distinct headers than any table has: they are forgotten between two streams.
constexpr std::size_t LargestHeaderCount = 256;
// How many elements ReadList asks room for in advance. A longer list grows while its elements are
// appended, each of them charged to Spend first.
constexpr std::size_t LargestReserve = 1024;

[[noreturn]] void Fail(const std::string& reason)
{
    throw Error(reason);
}

// A position in bytes that belong to someone else. Take and TakeText move it through Skip, which
// throws before anything behind the end is touched. A copy goes its own way from there, pending
// nulls included.
class Cursor
{
public:
    Cursor(const std::uint8_t* at, const std::uint8_t* end) : m_at(at), m_end(end) {}

    const std::uint8_t* At() const { return m_at; }
    std::size_t Left() const { return m_end - m_at; }
    // Does not check the target. Callers pass the end that Scan noted for an object of the same
    // stream.
    void MoveTo(const std::uint8_t* at) { m_at = at; }

    // The count has 64 bits so that a product such as array length times element size arrives
    // whole and is compared before the pointer moves.
    void Skip(std::uint64_t count)
    {
        if (count > Left())
            Fail("the record ends too early");
        m_at += count;
    }

    template <class T>
    T Take()
    {
        // Values in the stream are not aligned, hence memcpy instead of a cast. The format is
        // little-endian and the bytes are taken as they stand, so the host must be little-endian
        // too.
        T value;
        const std::uint8_t* at = m_at;
        Skip(sizeof(T));
        std::memcpy(&value, at, sizeof(T));
        return value;
    }

    // The length comes in groups of 7 bits, lowest first, and a set top bit says that another
    // group follows: AC 02 is 0x2C + (2 << 7) = 300. The result points into the stream and is
    // valid as long as that is.
    std::string_view TakeText()
    {
        std::uint32_t length = Take<std::uint8_t>();
        if (length >= 0x80) {
            length &= 0x7F;
            for (int shift = 7;; shift += 7) {
                const std::uint32_t group = Take<std::uint8_t>();
                // The fifth group has room for 3 bits before the length would exceed 31. A group
                // with its top bit set is above 7 as well, so the loop ends here at the latest.
                if (shift == 28 && group > 7)
                    Fail("a text is too long");
                length |= (group & 0x7F) << shift;
                if (group < 0x80)
                    break;
            }
        }
        const std::uint8_t* at = m_at;
        Skip(length);
        return {reinterpret_cast<const char*>(at), length};
    }

    // Nulls of a run that are still to come.
    std::uint32_t pendingNulls = 0;

private:
    const std::uint8_t* m_at;
    const std::uint8_t* m_end;
};

// Bytes of a raw value; 0 where that depends on the value.
std::uint32_t SizeOf(EPrimitive primitive)
{
    switch (primitive) {
    case EPrimitive::Bool:
    case EPrimitive::UInt8:
    case EPrimitive::Int8:
        return 1;
    case EPrimitive::Int16:
    case EPrimitive::UInt16:
        return 2;
    case EPrimitive::Int32:
    case EPrimitive::UInt32:
    case EPrimitive::Float:
        return 4;
    case EPrimitive::Char:
    case EPrimitive::Decimal:
        return 0;
    // Int64, UInt64, Double, TimeSpan and DateTime. None would land here too, so ask only for the
    // primitive of a form that has one.
    default:
        return 8;
    }
}

bool IsInteger(EPrimitive primitive)
{
    using enum EPrimitive;
    constexpr EPrimitive integers[] = {Int8, Int16, Int32, Int64, UInt8, UInt16, UInt32, UInt64};
    return std::ranges::find(integers, primitive) != std::end(integers);
}

// Refuses codes without an EPrimitive of their own. Later switches rely on this, because their
// default cases take 8 bytes for whatever reaches them.
EPrimitive TakePrimitive(Cursor& at)
{
    const auto code = at.Take<std::uint8_t>();
    if (code == 0 || code == 4 || code > 16)
        Fail("unknown primitive type " + std::to_string(code));
    return static_cast<EPrimitive>(code);
}

// A character is stored in UTF-8 without a length, so its first byte tells how many follow: 0x41
// stands alone, 0xE2 has two more. SkipPrimitive uses this for the movement, ReadPrimitive for the
// text.
std::string_view TakeChar(Cursor& at)
{
    const std::uint8_t* begin = at.At();
    const auto lead = at.Take<std::uint8_t>();
    at.Skip(lead < 0xC0 ? 0 : lead < 0xE0 ? 1 : lead < 0xF0 ? 2 : 3);
    return {reinterpret_cast<const char*>(begin), static_cast<std::size_t>(at.At() - begin)};
}

void SkipPrimitive(Cursor& at, EPrimitive primitive)
{
    if (primitive == EPrimitive::Char)
        TakeChar(at);
    else if (primitive == EPrimitive::Decimal)
        at.TakeText();
    else
        at.Skip(SizeOf(primitive));
}

EForm TakeForm(Cursor& at)
{
    const auto code = at.Take<std::uint8_t>();
    if (code > static_cast<std::uint8_t>(EForm::PrimitiveArray))
        Fail("unknown member type " + std::to_string(code));
    return static_cast<EForm>(code);
}

// Primitives are followed by their type code, a system class by its name, a class by its name and
// library ID; the other forms have nothing more. The declared class names are read over, since
// each object names its own class.
Form TakeDetails(Cursor& at, EForm form)
{
    if (form == EForm::Primitive || form == EForm::PrimitiveArray)
        return {form, TakePrimitive(at)};
    if (form == EForm::SystemClass || form == EForm::Class)
        at.TakeText();
    if (form == EForm::Class)
        at.Skip(sizeof(std::int32_t));
    return {form};
}

// One class header as it stands in the streams: names, types and the library's ID.
struct ClassHeader
{
    struct Field
    {
        std::string_view name;
        Form form;
    };
    // Raw values of fixed size, and what follows them.
    struct Part
    {
        std::uint32_t fixedSize = 0;
        std::optional<Form> next;
    };

    // For a header with types the kind of its record. End marks an untyped one, a kind that
    // TakeHeader is never asked for, so such a header is not found again.
    ERecord kind{};
    // Filled before the names are set and not changed afterwards. A copy of this struct would have
    // names that point into the bytes of the first, which is why headers are handed around by
    // shared pointer.
    std::vector<std::uint8_t> bytes; // the names point into them
    std::string_view name;
    std::vector<Field> fields;
    std::vector<Part> parts;

    // Joins neighbouring raw values so that ScanValues can pass them with one check. Int32, Text,
    // Bool, Double becomes {4, Text} and {9, nothing}. The last part has no `next`, and a class
    // without fields gets one empty part. Needs the final forms of all fields.
    void MakeParts()
    {
        parts.emplace_back();
        for (const Field& field : fields) {
            const std::uint32_t size = field.form.form == EForm::Primitive ? SizeOf(field.form.primitive) : 0;
            parts.back().fixedSize += size;
            if (size == 0) {
                parts.back().next = field.form;
                parts.emplace_back();
            }
        }
    }
};

// How the values under one header fill a described record.
struct Binding
{
    // Jump and Skip pass fields without a member, of fixed and of varying size. Bool and the
    // copies store a raw value directly, and Read is the general way with conversion, references
    // and nested objects.
    enum class EAction : std::uint8_t
    {
        Jump,
        Skip,
        Bool,
        Copy1,
        Copy2,
        Copy4,
        Copy8,
        Read
    };
    struct Step
    {
        EAction action;
        Form form;
        std::uint32_t offset; // in the record; for a jump the number of bytes
        std::uint32_t field;
        const ValueType* type;
    };

    const RecordType* type;
    std::vector<Step> steps;
};

// A direct copy needs a stored primitive that is exactly the member's own. A date must first lose
// its two top bits, an enumeration checks its number and an optional has to be created, so these
// go through Read, as does an Int16 stored for an Int32 member. A decimal has no fixed size and
// ends in the switch's default.
Binding::EAction ActionOf(Form form, const ValueType& type)
{
    using enum Binding::EAction;
    if (form.form != EForm::Primitive || type.kind == EValueKind::DateTime || type.kind == EValueKind::Enumeration ||
        type.kind == EValueKind::Optional || FormOf(type) != form)
        return Read;
    // Not a one-byte copy: the stored byte may be something other than 0 or 1, which a bool must
    // not hold.
    if (form.primitive == EPrimitive::Bool)
        return Bool;
    switch (SizeOf(form.primitive)) {
    case 1:
        return Copy1;
    case 2:
        return Copy2;
    case 4:
        return Copy4;
    case 8:
        return Copy8;
    default:
        return Read;
    }
}

// Steps follow the order of the header's fields, because ReadClass moves through the stream with
// them. A member that the header does not name gets no step and so keeps the value it has.
Binding Bind(const ClassHeader& header, const RecordType& type)
{
    Binding binding{&type, {}};
    const std::vector<StoredMember> members = StoredMembersOf(type);
    for (std::uint32_t index = 0; index < header.fields.size(); ++index) {
        const ClassHeader::Field& field = header.fields[index];
        const auto member = std::ranges::find(members, field.name, &StoredMember::name);
        if (member != members.end() && !member->isNull) {
            binding.steps.push_back(
                {ActionOf(field.form, *member->type), field.form, member->offset, index, member->type});
            continue;
        }
        // No member takes this field, or a null one does. Neighbouring fields of fixed size share
        // one jump: an Int32 and a Double in a row make a single jump of 12 bytes.
        const std::uint32_t size = field.form.form == EForm::Primitive ? SizeOf(field.form.primitive) : 0;
        if (size == 0)
            binding.steps.push_back({Binding::EAction::Skip, field.form, 0, index, nullptr});
        else if (!binding.steps.empty() && binding.steps.back().action == Binding::EAction::Jump)
            binding.steps.back().offset += size;
        else
            binding.steps.push_back({Binding::EAction::Jump, field.form, size, index, nullptr});
    }
    return binding;
}

// Finds by ID; forgetting everything costs nothing, since it happens for each stream.
class IdTable
{
public:
    void Clear()
    {
        m_count = 0;
        // A slot counts as used only if it bears the current stream number, so raising the number
        // empties the table. When the number wraps to 0, slots from long ago could look current
        // again, so they are wiped and counting restarts at 1, leaving 0 for slots never used.
        if (++m_stream == 0) {
            std::ranges::fill(m_slots, Slot{});
            m_stream = 1;
        }
    }

    // False when the ID is taken.
    bool Add(std::int32_t id, std::uint32_t index)
    {
        // At most half of the slots are in use, so the search in SlotOf meets a free one and ends.
        // With 64 slots the 33rd ID doubles the table. This must come before SlotOf, whose
        // reference would not survive it.
        if (m_count * 2 >= m_slots.size())
            Grow();
        Slot& slot = SlotOf(id);
        if (slot.stream == m_stream)
            return false;
        slot = {id, index, m_stream};
        ++m_count;
        return true;
    }

    std::optional<std::uint32_t> Find(std::int32_t id)
    {
        const Slot& slot = SlotOf(id);
        return slot.stream == m_stream ? std::optional(slot.index) : std::nullopt;
    }

private:
    struct Slot
    {
        std::int32_t id = 0;
        std::uint32_t index = 0;
        std::uint32_t stream = 0;
    };

    std::vector<Slot> m_slots = std::vector<Slot>(64); // a power of two
    std::size_t m_count = 0;
    std::uint32_t m_stream = 1;

    // The slot with this ID, or the free one where it belongs.
    Slot& SlotOf(std::int32_t id)
    {
        // The mask below takes low bits, so the high half of the product is folded into them. On a
        // collision the search goes on to the next slot and wraps at the end, which the mask can
        // do only because the size is a power of two.
        std::uint64_t hash = static_cast<std::uint32_t>(id) * 0x9E3779B97F4A7C15u;
        hash ^= hash >> 32;
        while (true) {
            Slot& slot = m_slots[hash++ & (m_slots.size() - 1)];
            if (slot.stream != m_stream || slot.id == id)
                return slot;
        }
    }

    void Grow()
    {
        // The larger vector has to be in place before SlotOf is called, since an ID's position
        // depends on the size. Slots of earlier streams are left behind.
        std::vector<Slot> old(m_slots.size() * 2);
        old.swap(m_slots);
        for (const Slot& slot : old) {
            if (slot.stream == m_stream)
                SlotOf(slot.id) = slot;
        }
    }
};

// The type of this name that is reached from the record's members, for classes without types of their own.
const ValueType* FindReachable(const ValueType& type, std::string_view name, std::vector<const RecordType*>& visited);

// Goes depth first through the members. `visited` holds the records already entered, so that types
// which contain each other do not lead in circles; use one list for a whole search.
const ValueType* FindReachable(const RecordType& type, std::string_view name, std::vector<const RecordType*>& visited)
{
    if (std::ranges::find(visited, &type) != visited.end())
        return nullptr;
    visited.push_back(&type);
    for (const Member& member : type.Members()) {
        if (const ValueType* found = FindReachable(*member.type, name, visited))
            return found;
    }
    return nullptr;
}

const ValueType* FindReachable(const ValueType& type, std::string_view name, std::vector<const RecordType*>& visited)
{
    if (type.enumeration != nullptr)
        return type.enumeration().Name() == name ? &type : nullptr;
    // The name may be that of a derived class, yet the declared type is returned. The caller has
    // to ask FindConcrete again for the class itself.
    if (type.record != nullptr)
        return type.record().FindConcrete(name) != nullptr ? &type : FindReachable(type.record(), name, visited);
    if (type.key != nullptr) {
        if (const ValueType* found = FindReachable(*type.key, name, visited))
            return found;
    }
    return type.element != nullptr ? FindReachable(*type.element, name, visited) : nullptr;
}

}

// A stream is read in two passes. The first checks it whole and notes where each object is; the second fills the record
// and can follow every reference, forwards and backwards.
class NrbfReader::State
{
public:
    State() = default;
    // Objects, IDs and counters belong to a stream being read and start afresh. Headers and
    // bindings are immutable behind shared pointers, so both states can use them while each
    // extends its own list.
    State(const State& other) : m_known(other.m_known) {}

    void ReadRecord(std::span<const std::uint8_t> stream, const RecordType& type, void* record)
    {
        const Object& root = Scan(stream, &type);
        CheckRoot(root, type);
        // The root may be of a derived class, but it is bound to the wanted type: fields that only
        // the derived class has are passed over.
        ReadClass(root, type, record);
    }

    void ReadValue(std::span<const std::uint8_t> stream, const ValueType& type, void* value)
    {
        // Untyped headers get their types from the record given here. Without one, an untyped
        // class that has fields fails the scan.
        const Object& root = Scan(stream, type.record != nullptr ? &type.record() : nullptr);
        if (!IsRootOf(root, type))
            Fail("holds " + std::string(NameOf(root)) + ", which is not the wanted type");
        ReadObject(root, type, value);
    }

private:
    // Where one object lies. The range includes objects nested in it, so moving to `end` passes
    // all of them.
    struct Object
    {
        const std::uint8_t* at; // behind the ID; for a class its first value
        const std::uint8_t* end;
        std::uint32_t header; // in m_known, for classes
        ERecord kind;

        // Header, with code 0, would count as well, but ScanObject refuses it before an object is
        // noted.
        bool IsClass() const { return kind <= ERecord::Class; }
    };

    // A header with one binding for each record type that it has been read into so far.
    struct Known
    {
        std::shared_ptr<const ClassHeader> header;
        std::vector<std::shared_ptr<const Binding>> bindings;
    };

    // `length` counts the elements of all dimensions together. `isFlat` says that there is only
    // one, which is what lists, byte arrays, sets and maps can take.
    struct ArrayLayout
    {
        std::uint64_t length;
        Form element;
        bool isFlat;
    };

    struct Nesting
    {
        explicit Nesting(int& depth) : m_depth(depth)
        {
            // When a constructor throws, the destructor does not run, so the count is taken back
            // here. Otherwise a failed stream would leave less depth to the next one.
            if (++m_depth > LargestDepth) {
                --m_depth;
                Fail("nested more than " + std::to_string(LargestDepth) + " deep");
            }
        }
        ~Nesting() { --m_depth; }

        int& m_depth;
    };

    std::vector<Known> m_known;
    std::size_t m_nextHeader = 0; // headers come in the same order in every row
    const RecordType* m_wanted = nullptr;
    std::vector<Object> m_objects;
    IdTable m_ids;
    int m_depth = 0;
    std::uint32_t m_nullCount = 0;
    std::int64_t m_resultSize = 0;

    // First pass

    const Object& Scan(std::span<const std::uint8_t> stream, const RecordType* wanted)
    {
        // Only here, before the first object is noted: objects hold indices into m_known, which
        // must stay good until the stream is read.
        if (m_known.size() > LargestHeaderCount)
            m_known.clear();
        m_nextHeader = 0;
        m_wanted = wanted;
        m_objects.clear();
        m_ids.Clear();
        m_nullCount = 0;
        m_resultSize = 0;

        Cursor at(stream.data(), stream.data() + stream.size());
        if (at.Take<ERecord>() != ERecord::Header)
            Fail("not a binary record");
        const auto rootId = at.Take<std::int32_t>();
        // The header's own ID, which nothing here needs. The two numbers after it are the major
        // and minor version, 1 and 0.
        at.Skip(sizeof(std::int32_t));
        if (at.Take<std::int32_t>() != 1 || at.Take<std::int32_t>() != 0)
            Fail("a binary record of an unknown version");
        // Objects can follow one another at the top level, as targets of references. A null or a
        // reference standing there on its own is refused by ScanObject.
        for (ERecord kind = NextRecord(at); kind != ERecord::End; kind = NextRecord(at))
            ScanObject(at, kind);
        if (at.Left() != 0)
            Fail("bytes behind the record's end");
        // Reading goes through NextRecord again and meets the same runs, so it gets a full
        // allowance of its own.
        m_nullCount = 0;
        return Find(rootId);
    }

    // Libraries on the way are read over, and a run of nulls comes as that many single ones.
    ERecord NextRecord(Cursor& at)
    {
        // Takes no byte from the stream. A run therefore has to be used up through the same
        // cursor, or a copy of it, before the next record can be read.
        if (at.pendingNulls > 0) {
            --at.pendingNulls;
            return ERecord::Null;
        }
        auto kind = at.Take<ERecord>();
        while (kind == ERecord::Library) {
            at.Skip(sizeof(std::int32_t));
            at.TakeText();
            kind = at.Take<ERecord>();
        }
        if (kind != ERecord::ShortNullRun && kind != ERecord::NullRun)
            return kind;
        const std::uint32_t count = kind == ERecord::ShortNullRun ? at.Take<std::uint8_t>() : at.Take<std::uint32_t>();
        // The count so far never exceeds the limit, so the subtraction cannot wrap, whereas adding
        // a count near the top of 32 bits could. A run of 5 returns one null now and leaves 4
        // pending.
        if (count == 0 || count > LargestNullCount - m_nullCount)
            Fail("a run of " + std::to_string(count) + " nulls");
        m_nullCount += count;
        at.pendingNulls = count - 1;
        return ERecord::Null;
    }

    void ScanObject(Cursor& at, ERecord kind)
    {
        const Nesting nesting(m_depth);
        // Lets through the class kinds 1 to 5, Text, Array and the simple arrays 15 to 17. Unknown
        // codes end here too, since NextRecord hands them on unchecked.
        if (kind == ERecord::Header || kind == ERecord::TypedPrimitive || kind > ERecord::TextArray ||
            (kind >= ERecord::Reference && kind < ERecord::PrimitiveArray))
            Fail("a record of kind " + std::to_string(static_cast<int>(kind)) + " where an object must be");
        const auto id = at.Take<std::int32_t>();
        const auto index = static_cast<std::uint32_t>(m_objects.size());
        if (!m_ids.Add(id, index))
            Fail("two objects have the ID " + std::to_string(id));
        // Noted before its content is scanned, so an outer object comes before those inside it.
        // Scanning the content can add objects and move the vector, hence the access by index from
        // here on.
        m_objects.push_back({at.At(), at.At(), 0, kind});
        if (m_objects.back().IsClass()) {
            const std::uint32_t header = kind == ERecord::ClassAgain ? HeaderOf(at) : TakeHeader(at, kind);
            m_objects[index].header = header;
            m_objects[index].at = at.At();
            // Nested objects may add to m_known and move its entries. The reference stays good
            // because it leads to the header behind the shared pointer, not to the entry.
            ScanValues(at, *m_known[header].header);
        } else if (kind == ERecord::Text) {
            at.TakeText();
        } else {
            ScanArray(at, kind);
        }
        m_objects[index].end = at.At();
    }

    void ScanValues(Cursor& at, const ClassHeader& header)
    {
        for (const ClassHeader::Part& part : header.parts) {
            at.Skip(part.fixedSize);
            if (part.next)
                ScanValue(at, *part.next);
        }
        // A run may cover several members in a row but not reach beyond the object, where its
        // nulls would be taken for the next one's values.
        CheckNulls(at);
    }

    void ScanArray(Cursor& at, ERecord kind)
    {
        const ArrayLayout array = TakeArrayLayout(at, kind);
        const std::uint32_t size = array.element.form == EForm::Primitive ? SizeOf(array.element.primitive) : 0;
        if (size > 0) {
            // The length fits 31 bits and the size is at most 8, so the product cannot overflow.
            at.Skip(array.length * size);
            return;
        }
        // A claimed length cannot keep this busy for long: each element takes at least a byte or
        // comes out of the limited number of nulls.
        for (std::uint64_t index = 0; index < array.length; ++index)
            ScanValue(at, array.element);
        CheckNulls(at);
    }

    void ScanValue(Cursor& at, Form form)
    {
        if (form.form == EForm::Primitive) {
            SkipPrimitive(at, form.primitive);
            return;
        }
        // The ID of a reference is read over and not looked up, because its object may stand
        // further on. It is checked by Find once it is followed.
        const ERecord kind = NextRecord(at);
        if (kind == ERecord::Reference)
            at.Skip(sizeof(std::int32_t));
        else if (kind == ERecord::TypedPrimitive)
            SkipPrimitive(at, TakePrimitive(at));
        else if (kind != ERecord::Null)
            ScanObject(at, kind);
    }

    static void CheckNulls(const Cursor& at)
    {
        if (at.pendingNulls > 0)
            Fail("a run of nulls is longer than its place");
    }

    // Both passes use this, and it leaves the cursor at the first element. The simple kinds hold a
    // length, PrimitiveArray also its element type; the general Array gives shape, rank, lengths,
    // perhaps lower bounds, and then the element's form.
    static ArrayLayout TakeArrayLayout(Cursor& at, ERecord kind)
    {
        const auto takeLength = [&at] {
            const auto length = at.Take<std::int32_t>();
            if (length < 0)
                Fail("an array of " + std::to_string(length) + " elements");
            return static_cast<std::uint64_t>(length);
        };
        if (kind != ERecord::Array) {
            const std::uint64_t length = takeLength();
            if (kind == ERecord::PrimitiveArray)
                return {length, {EForm::Primitive, TakePrimitive(at)}, true};
            return {length, {kind == ERecord::TextArray ? EForm::Text : EForm::Object}, true};
        }
        // Single, jagged, rectangular; then the same with lower bounds.
        const auto shape = at.Take<std::uint8_t>();
        const auto rank = at.Take<std::int32_t>();
        if (shape > 5 || rank < 1 || rank > 32)
            Fail("an array of an unknown shape");
        std::uint64_t length = 1;
        for (std::int32_t dimension = 0; dimension < rank; ++dimension) {
            // Checked after each dimension, so both factors are below 2^31 and the product fits 64
            // bits. 3 by 4 gives 12 elements.
            length *= takeLength();
            if (length > std::numeric_limits<std::int32_t>::max())
                Fail("an array is too long");
        }
        // One lower bound for each dimension. They are read over, so elements count from 0
        // whatever they say.
        if (shape >= 3)
            at.Skip(sizeof(std::int32_t) * rank);
        return {length, TakeDetails(at, TakeForm(at)), rank == 1};
    }

    std::uint32_t HeaderOf(Cursor& at)
    {
        const auto id = at.Take<std::int32_t>();
        const std::optional<std::uint32_t> index = m_ids.Find(id);
        // The object that asks is already the last one noted, with a header not yet set, so it
        // must not name itself. An enclosing object is fine: its header was set before its values
        // were scanned.
        if (!index || !m_objects[*index].IsClass() || *index + 1 == m_objects.size())
            Fail("no class has the ID " + std::to_string(id));
        return m_objects[*index].header;
    }

    std::uint32_t TakeHeader(Cursor& at, ERecord kind)
    {
        // Starts at the header after the last one used, which is usually the right one at once,
        // and tries at most 32. With 3 known headers and m_nextHeader at 3 it begins at 0. If none
        // is known the loop does not run, so there is no division by zero.
        for (std::size_t tried = 0; tried < std::min<std::size_t>(m_known.size(), 32); ++tried) {
            const std::size_t index = (m_nextHeader + tried) % m_known.size();
            const ClassHeader& header = *m_known[index].header;
            // A header's length follows from its own content, so equal bytes mean the same header
            // and parsing can be left out. The library ID is among the bytes; the same class under
            // another ID becomes a header of its own.
            if (header.kind == kind && header.bytes.size() <= at.Left() &&
                std::memcmp(header.bytes.data(), at.At(), header.bytes.size()) == 0) {
                at.Skip(header.bytes.size());
                m_nextHeader = index + 1;
                return static_cast<std::uint32_t>(index);
            }
        }
        m_known.push_back({ResolveHeader(at, kind), {}});
        m_nextHeader = m_known.size();
        return static_cast<std::uint32_t>(m_known.size() - 1);
    }

    std::shared_ptr<const ClassHeader> ResolveHeader(Cursor& at, ERecord kind) const
    {
        const std::uint8_t* begin = at.At();
        const auto offsetOf = [begin](std::string_view text) {
            return reinterpret_cast<const std::uint8_t*>(text.data()) - begin;
        };
        auto header = std::make_shared<ClassHeader>();
        header->name = at.TakeText();
        const auto count = at.Take<std::int32_t>();
        // Each name takes at least its length byte, so a class cannot have more members than bytes
        // are left. Tested before the resize, which would otherwise follow any number.
        if (count < 0 || static_cast<std::size_t>(count) > at.Left())
            Fail("a class of " + std::to_string(count) + " members");
        header->fields.resize(count);
        for (ClassHeader::Field& field : header->fields)
            field.name = at.TakeText();
        const bool isTyped = kind == ERecord::SystemClass || kind == ERecord::Class;
        // First come the form bytes of all members, then the details of all of them, so this
        // cannot be a single loop.
        if (isTyped) {
            for (ClassHeader::Field& field : header->fields)
                field.form.form = TakeForm(at);
            for (ClassHeader::Field& field : header->fields)
                field.form = TakeDetails(at, field.form.form);
        }
        if (kind == ERecord::Class || kind == ERecord::ClassUntyped)
            at.Skip(sizeof(std::int32_t));

        // From here on the names belong to the header.
        header->bytes.assign(begin, at.At());
        // While parsing, names point into the stream, which may be gone by the next call. Each
        // keeps its distance from the beginning of the header and is set to the same place in
        // `bytes`.
        const auto moveName = [&](std::string_view& name) {
            name = {reinterpret_cast<const char*>(header->bytes.data()) + offsetOf(name), name.size()};
        };
        moveName(header->name);
        for (ClassHeader::Field& field : header->fields)
            moveName(field.name);
        // An untyped header means what the wanted record says, so it serves no other stream.
        header->kind = isTyped ? kind : ERecord::End;
        // Parts are computed from the forms, so an untyped header has to get its forms first.
        if (!isTyped)
            AddForms(*header);
        header->MakeParts();
        return header;
    }

    void AddForms(ClassHeader& header) const
    {
        std::vector<const RecordType*> visited;
        // The name is looked up as the wanted class or one derived from it, then among the types
        // reachable from its members. If both fail, the first field makes the stream fail, because
        // its size is unknown and nothing behind it could be found.
        const RecordType* record = m_wanted != nullptr ? m_wanted->FindConcrete(header.name) : nullptr;
        const ValueType* type =
            record == nullptr && m_wanted != nullptr ? FindReachable(*m_wanted, header.name, visited) : nullptr;
        if (type != nullptr && type->record != nullptr)
            record = type->record().FindConcrete(header.name);
        const std::vector<StoredMember> members =
            record != nullptr ? StoredMembersOf(*record) : std::vector<StoredMember>();
        for (ClassHeader::Field& field : header.fields) {
            const auto member = std::ranges::find(members, field.name, &StoredMember::name);
            // A null member counts here as well: its value is not kept, but its form is needed to
            // get past it. An enumeration's single field has the primitive of the enumeration's
            // width.
            if (member != members.end())
                field.form = FormOf(*member->type);
            else if (type != nullptr && type->enumeration != nullptr)
                field.form = {EForm::Primitive, PrimitiveOf(type->enumeration())};
            else
                Fail(std::string(header.name) + ": the type of " + std::string(field.name) + " is not known");
        }
    }

    // Second pass

    const Object& Find(std::int32_t id)
    {
        const std::optional<std::uint32_t> index = m_ids.Find(id);
        if (!index)
            Fail("no object has the ID " + std::to_string(id));
        // The reference holds until the next Scan, since reading adds no objects.
        return m_objects[*index];
    }

    std::string_view NameOf(const Object& object) const
    {
        return object.IsClass() ? m_known[object.header].header->name : object.kind == ERecord::Text ? "text" : "array";
    }

    void CheckRoot(const Object& root, const RecordType& type) const
    {
        if (!root.IsClass() || type.FindConcrete(NameOf(root)) == nullptr)
            Fail("holds " + std::string(NameOf(root)) + " and not " + std::string(type.Name()));
    }

    // Members convert what they can; a root is what it was written as, but for the width of an integer.
    bool IsRootOf(const Object& root, const ValueType& type) const
    {
        // Whether the optional holds a value makes no difference to the stream, so the root is
        // compared with the element type.
        if (type.kind == EValueKind::Optional)
            return IsRootOf(root, *type.element);
        if (type.record != nullptr)
            return root.IsClass() && type.record().FindConcrete(NameOf(root)) != nullptr;
        if (type.enumeration != nullptr)
            return root.IsClass() && NameOf(root) == type.enumeration().Name();
        const Form wanted = FormOf(type);
        if (wanted.form == EForm::Text)
            return root.kind == ERecord::Text;
        if (wanted.form != EForm::Primitive)
            return true; // lists, sets and maps are checked as they are read
        if (!root.IsClass())
            return false;
        // A number is a class with the one field NumberMember. An Int32 root can fill an Int64,
        // but a Float root does not pass for a Double.
        const std::vector<ClassHeader::Field>& fields = m_known[root.header].header->fields;
        return fields.size() == 1 && fields[0].name == NumberMember &&
               (fields[0].form == wanted || (IsInteger(fields[0].form.primitive) && IsInteger(wanted.primitive)));
    }

    // Charged for content reached by reference, for elements and entries, and for owned records
    // before they are created. One object that is referred to a thousand times is read a thousand
    // times, so the stream's size alone does not bound the result.
    void Spend(std::int64_t size)
    {
        m_resultSize += size;
        if (m_resultSize > LargestResult)
            Fail("the record grows too large");
    }

    const Binding& BindingOf(std::uint32_t header, const RecordType& type)
    {
        Known& known = m_known[header];
        for (const std::shared_ptr<const Binding>& binding : known.bindings) {
            // Compared by address, so a type's description must be the same object each time and
            // live as long as the readers that saw it. The binding itself does not move when
            // nested reading adds more, so the returned reference stays good.
            if (binding->type == &type)
                return *binding;
        }
        known.bindings.push_back(std::make_shared<const Binding>(Bind(*known.header, type)));
        return *known.bindings.back();
    }

    void ReadClass(const Object& object, const RecordType& type, void* record)
    {
        const Binding& binding = BindingOf(object.header, type);
        // Each object is read with a cursor of its own that ends where the object does. The
        // caller's position is not affected; Read moves it on.
        Cursor at(object.at, object.end);
        for (const Binding::Step& step : binding.steps) {
            char* target = static_cast<char*>(record) + step.offset;
            switch (step.action) {
            case Binding::EAction::Jump:
                at.Skip(step.offset);
                break;
            case Binding::EAction::Skip:
                SkipValue(at, step.form);
                break;
            case Binding::EAction::Bool:
                *reinterpret_cast<bool*>(target) = at.Take<std::uint8_t>() != 0;
                break;
            case Binding::EAction::Copy1:
                *target = at.Take<char>();
                break;
            case Binding::EAction::Copy2:
                Copy<std::uint16_t>(at, target);
                break;
            case Binding::EAction::Copy4:
                Copy<std::uint32_t>(at, target);
                break;
            case Binding::EAction::Copy8:
                Copy<std::uint64_t>(at, target);
                break;
            case Binding::EAction::Read:
                // Adds the member's name on the way out, so a failure deep inside reads like
                // "outer: inner: reason".
                try {
                    Read(at, step.form, *step.type, target);
                } catch (const Error& error) {
                    Fail(std::string(m_known[object.header].header->fields[step.field].name) + ": " + error.what());
                }
                break;
            }
        }
    }

    template <class T>
    static void Copy(Cursor& at, char* target)
    {
        // Only the bits matter here. Int32, UInt32 and Float share one case, because ActionOf has
        // made sure that the member has the stored type.
        const T value = at.Take<T>();
        std::memcpy(target, &value, sizeof(T));
    }

    void SkipValue(Cursor& at, Form form)
    {
        if (form.form == EForm::Primitive) {
            SkipPrimitive(at, form.primitive);
            return;
        }
        // For an object standing in place, the cursor is now at its ID, and the noted end leads
        // past it with all that it contains. References are not followed, so a skipped member
        // costs nothing of the allowance.
        const ERecord kind = NextRecord(at);
        if (kind == ERecord::TypedPrimitive)
            SkipPrimitive(at, TakePrimitive(at));
        else if (kind == ERecord::Reference)
            at.Skip(sizeof(std::int32_t));
        else if (kind != ERecord::Null)
            at.MoveTo(Find(at.Take<std::int32_t>()).end);
    }

    // Reads one member or element. `form` tells how it is stored and `type` what is wanted; the
    // two may differ, and the functions called from here convert or fail. The cursor ends behind
    // the value, wherever its content was.
    void Read(Cursor& at, Form form, const ValueType& type, void* value)
    {
        if (form.form == EForm::Primitive) {
            ReadPrimitive(at, form.primitive, type, value);
            return;
        }
        switch (NextRecord(at)) {
        case ERecord::Null:
            Clear(type, value);
            break;
        case ERecord::TypedPrimitive:
            ReadPrimitive(at, TakePrimitive(at), type, value);
            break;
        case ERecord::Text:
            at.Skip(sizeof(std::int32_t));
            SetText(type, value, at.TakeText());
            break;
        case ERecord::Reference: {
            const Object& object = Find(at.Take<std::int32_t>());
            // The whole range is charged, nested objects included, because the same bytes can be
            // reached again through another reference.
            Spend(object.end - object.at);
            ReadObject(object, type, value);
            break;
        }
        default: {
            // The object stands right here. It is read from its noted place with another cursor,
            // so this one has to be moved behind it.
            const Object& object = Find(at.Take<std::int32_t>());
            ReadObject(object, type, value);
            at.MoveTo(object.end);
        }
        }
    }

    void ReadObject(const Object& object, const ValueType& type, void* value)
    {
        const Nesting nesting(m_depth);
        if (object.kind == ERecord::Text) {
            Cursor at(object.at, object.end);
            SetText(type, value, at.TakeText());
            return;
        }
        // The value must exist before it can be filled. If reading it then fails, the optional is
        // left holding a half-read value.
        if (type.kind == EValueKind::Optional) {
            ReadObject(object, *type.element, type.optional->create(value));
            return;
        }
        const bool wantsArray = type.kind == EValueKind::List || type.kind == EValueKind::Bytes;
        // Texts are gone by now, so the object is a class or an array. Equality means a mismatch:
        // a class where a list is wanted, or an array where none is.
        if (object.IsClass() == wantsArray)
            Fail("cannot hold " + std::string(NameOf(object)));
        switch (type.kind) {
        case EValueKind::List:
            ReadList(object, type, value);
            break;
        case EValueKind::Bytes:
            ReadBytes(object, value);
            break;
        case EValueKind::Set:
        case EValueKind::Map:
            ReadKeyed(object, type, value);
            break;
        // The record lies within its owner and has the declared type, so fields are matched by
        // name whatever class the stream gives. An owned one is created as the class that the
        // stream names.
        case EValueKind::Record:
            ReadClass(object, type.record(), value);
            break;
        case EValueKind::Owned: {
            const RecordType* concrete = type.record().FindConcrete(NameOf(object));
            if (concrete == nullptr)
                Fail(std::string(NameOf(object)) + " is not a known " + std::string(type.record().Name()));
            Spend(static_cast<std::int64_t>(concrete->Size()));
            ReadClass(object, *concrete, type.owned->create(value, *concrete));
            break;
        }
        default:
            ReadBoxed(object, type, value);
        }
    }

    // An enumeration, or a number at the root: a class with that one member.
    void ReadBoxed(const Object& object, const ValueType& type, void* value)
    {
        const ClassHeader& header = *m_known[object.header].header;
        // One raw value is needed, because ReadPrimitive takes it directly from the object's first
        // byte.
        if (header.fields.size() != 1 || header.fields[0].form.form != EForm::Primitive)
            Fail("cannot hold " + std::string(header.name));
        Cursor at(object.at, object.end);
        ReadPrimitive(at, header.fields[0].form.primitive, type, value);
    }

    void ReadList(const Object& object, const ValueType& type, void* value)
    {
        Cursor at(object.at, object.end);
        const ArrayLayout array = TakeArrayLayout(at, object.kind);
        if (!array.isFlat)
            Fail("cannot hold an array of several dimensions");
        type.list->reset(value, std::min<std::uint64_t>(array.length, LargestReserve));
        for (std::uint64_t index = 0; index < array.length; ++index) {
            // Charged before the element exists. Runs of nulls cost hardly any bytes, so this is
            // what bounds a list made of them: with elements of 32 bytes it ends at 2,097,152.
            Spend(type.element->size);
            Read(at, array.element, *type.element, type.list->append(value));
        }
    }

    static void ReadBytes(const Object& object, void* value)
    {
        Cursor at(object.at, object.end);
        const ArrayLayout array = TakeArrayLayout(at, object.kind);
        // Any type of one byte will do: UInt8, Int8 or Bool. The scan has made sure that `length`
        // bytes are there, so they can be assigned in one go.
        if (!array.isFlat || array.element.form != EForm::Primitive || SizeOf(array.element.primitive) != 1)
            Fail("cannot hold an array of anything but bytes");
        static_cast<std::vector<std::uint8_t>*>(value)->assign(at.At(), at.At() + array.length);
    }

    void ReadKeyed(const Object& object, const ValueType& type, void* value)
    {
        const bool isMap = type.kind == EValueKind::Map;
        const ClassHeader& header = *m_known[object.header].header;
        if (header.name != (isMap ? MapClass : SetClass) || header.fields.size() != (isMap ? 2 : 1))
            Fail("cannot hold " + std::string(header.name));
        Cursor at(object.at, object.end);
        auto [keyAt, keys] = TakeArray(at);
        // A set has no second array. The copy of the first makes the lengths agree and is not read
        // from.
        auto [valueAt, values] = isMap ? TakeArray(at) : std::pair(keyAt, keys);
        if (keys.length != values.length)
            Fail("has more keys than values, or fewer");
        type.map->reset(value);
        for (std::uint64_t index = 0; index < keys.length; ++index) {
            Spend(type.key->size + type.element->size);
            // `add` supplies the places for key and entry. The cursors live outside the loop and
            // advance together, so a run of nulls can reach over several entries.
            type.map->add(value, [&](void* key, void* entry) {
                Read(keyAt, keys.element, *type.key, key);
                if (isMap)
                    Read(valueAt, values.element, *type.element, entry);
            });
        }
    }

    std::pair<Cursor, ArrayLayout> TakeArray(Cursor& at)
    {
        // The arrays of sets and maps must be references; one that stands in place is refused. The
        // returned cursor is at the first element.
        if (NextRecord(at) != ERecord::Reference)
            Fail("a map or set without its array");
        const Object& object = Find(at.Take<std::int32_t>());
        if (object.IsClass() || object.kind == ERecord::Text)
            Fail("a map or set without its array");
        Spend(object.end - object.at);
        Cursor elements(object.at, object.end);
        const ArrayLayout array = TakeArrayLayout(elements, object.kind);
        return {elements, array};
    }

    // Single values

    static void Clear(const ValueType& type, void* value)
    {
        switch (type.kind) {
        case EValueKind::Text:
            static_cast<std::string*>(value)->clear();
            break;
        case EValueKind::Asset:
            static_cast<AssetReference*>(value)->address.clear();
            break;
        case EValueKind::Bytes:
            static_cast<std::vector<std::uint8_t>*>(value)->clear();
            break;
        case EValueKind::List:
            type.list->reset(value, 0);
            break;
        case EValueKind::Set:
        case EValueKind::Map:
            type.map->reset(value);
            break;
        case EValueKind::Optional:
            type.optional->reset(value);
            break;
        case EValueKind::Owned:
            type.owned->reset(value);
            break;
        default: // has no null and keeps its default
            break;
        }
    }

    static void SetText(const ValueType& type, void* value, std::string_view text)
    {
        switch (type.kind) {
        case EValueKind::Text:
            static_cast<std::string*>(value)->assign(text);
            break;
        case EValueKind::Asset:
            static_cast<AssetReference*>(value)->address.assign(text);
            break;
        // Raw decimals are stored as text and come here from ReadPrimitive, so both ways share the
        // parser.
        case EValueKind::Decimal: {
            const std::optional<Decimal> number = Decimal::Parse(text);
            if (!number)
                Fail("\"" + std::string(text) + "\" is no decimal number");
            *static_cast<Decimal*>(value) = *number;
            break;
        }
        case EValueKind::Optional:
            SetText(*type.element, type.optional->create(value), text);
            break;
        default:
            Fail("cannot hold a text");
        }
    }

    // Takes the bytes that the stored type calls for, then lets the wanted type decide. Integers
    // of all widths meet as Int64 in SetInteger and both real types as double in SetReal, so each
    // pair needs no case of its own.
    static void ReadPrimitive(Cursor& at, EPrimitive primitive, const ValueType& type, void* value)
    {
        if (type.kind == EValueKind::Optional) {
            ReadPrimitive(at, primitive, *type.element, type.optional->create(value));
            return;
        }
        switch (primitive) {
        case EPrimitive::Bool: {
            const bool isSet = at.Take<std::uint8_t>() != 0;
            if (type.kind != EValueKind::Bool)
                Fail("cannot hold a bool");
            *static_cast<bool*>(value) = isSet;
            break;
        }
        case EPrimitive::Int8:
            SetInteger(type, value, at.Take<std::int8_t>());
            break;
        case EPrimitive::Int16:
            SetInteger(type, value, at.Take<std::int16_t>());
            break;
        case EPrimitive::Int32:
            SetInteger(type, value, at.Take<std::int32_t>());
            break;
        case EPrimitive::Int64:
            SetInteger(type, value, at.Take<std::int64_t>());
            break;
        case EPrimitive::UInt8:
            SetInteger(type, value, at.Take<std::uint8_t>());
            break;
        case EPrimitive::UInt16:
            SetInteger(type, value, at.Take<std::uint16_t>());
            break;
        case EPrimitive::UInt32:
            SetInteger(type, value, at.Take<std::uint32_t>());
            break;
        case EPrimitive::UInt64: {
            const auto number = at.Take<std::uint64_t>();
            // Numbers travel on as signed 64 bits, so those above 9223372036854775807 are refused
            // before the cast could make them negative.
            if (number > std::numeric_limits<std::int64_t>::max())
                Fail("cannot hold " + std::to_string(number));
            SetInteger(type, value, static_cast<std::int64_t>(number));
            break;
        }
        case EPrimitive::Float:
            SetReal(type, value, at.Take<float>());
            break;
        case EPrimitive::Double:
            SetReal(type, value, at.Take<double>());
            break;
        case EPrimitive::Char:
            SetText(type, value, TakeChar(at));
            break;
        case EPrimitive::Decimal:
            SetText(type, value, at.TakeText());
            break;
        case EPrimitive::TimeSpan: {
            const auto ticks = at.Take<std::int64_t>();
            if (type.kind != EValueKind::TimeSpan)
                Fail("cannot hold a length of time");
            *static_cast<TimeSpan*>(value) = TimeSpan(ticks);
            break;
        }
        // Only DateTime is left, as codes without a type were refused when the form was read.
        default: {
            // The two top bits say which zone the clock was in.
            const std::uint64_t ticks = at.Take<std::uint64_t>() & (~std::uint64_t{0} >> 2);
            if (type.kind != EValueKind::DateTime)
                Fail("cannot hold a date");
            *static_cast<DateTime*>(value) = DateTime(static_cast<std::int64_t>(ticks));
        }
        }
    }

    template <class T>
    static void SetNumber(void* value, std::int64_t number)
    {
        // Out of range is an error, not a wrap: 300 for a UInt8 fails and does not become 44, and
        // -1 fails for unsigned types.
        if (!std::in_range<T>(number))
            Fail("cannot hold " + std::to_string(number));
        *static_cast<T*>(value) = static_cast<T>(number);
    }

    static void SetInteger(const ValueType& type, void* value, std::int64_t number)
    {
        switch (type.kind) {
        case EValueKind::Int8:
            return SetNumber<std::int8_t>(value, number);
        case EValueKind::Int16:
            return SetNumber<std::int16_t>(value, number);
        case EValueKind::Int32:
            return SetNumber<std::int32_t>(value, number);
        case EValueKind::Int64:
            return SetNumber<std::int64_t>(value, number);
        case EValueKind::UInt8:
            return SetNumber<std::uint8_t>(value, number);
        case EValueKind::UInt16:
            return SetNumber<std::uint16_t>(value, number);
        case EValueKind::UInt32:
            return SetNumber<std::uint32_t>(value, number);
        case EValueKind::Enumeration:
            if (!type.enumeration().Write(value, number))
                Fail("cannot hold " + std::to_string(number));
            return;
        // An integer may fill a real member, rounded where it has more digits than the type can
        // hold.
        case EValueKind::Float:
        case EValueKind::Double:
            return SetReal(type, value, static_cast<double>(number));
        default:
            Fail("cannot hold a number");
        }
    }

    // The reverse of that is not allowed: a stored 2.0 fails for an integer member. A double is
    // narrowed to fit a float.
    static void SetReal(const ValueType& type, void* value, double number)
    {
        if (type.kind == EValueKind::Float)
            *static_cast<float*>(value) = static_cast<float>(number);
        else if (type.kind == EValueKind::Double)
            *static_cast<double*>(value) = number;
        else
            Fail("cannot hold a real number");
    }
};

NrbfReader::NrbfReader() : m_state(std::make_unique<State>()) {}

// The copy starts with the headers and bindings known so far and learns further ones for itself.
// Declaring copies leaves the class without moves, so m_state is never null.
NrbfReader::NrbfReader(const NrbfReader& other) : m_state(std::make_unique<State>(*other.m_state)) {}

NrbfReader& NrbfReader::operator=(const NrbfReader& other)
{
    // The new state is complete before the old one goes, so assigning a reader to itself works and
    // a failed allocation changes nothing.
    m_state = std::make_unique<State>(*other.m_state);
    return *this;
}

NrbfReader::~NrbfReader() = default;

void NrbfReader::Read(std::span<const std::uint8_t> stream, const RecordType& type, void* record)
{
    m_state->ReadRecord(stream, type, record);
}

void NrbfReader::ReadValue(std::span<const std::uint8_t> stream, const ValueType& type, void* value)
{
    m_state->ReadValue(stream, type, value);
}

void ReadNrbf(std::span<const std::uint8_t> stream, const RecordType& type, void* record)
{
    // A fresh reader shares nothing with other calls, but it also resolves each header anew. For
    // many streams keep one NrbfReader.
    NrbfReader().Read(stream, type, record);
}

void ReadNrbfValue(std::span<const std::uint8_t> stream, const ValueType& type, void* value)
{
    NrbfReader().ReadValue(stream, type, value);
}

}

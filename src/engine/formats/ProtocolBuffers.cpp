/*
 * Reads and writes records as Protocol Buffers messages, driven by runtime type descriptions
 * instead of generated code. A type is first turned into a Plan, a table of numbered fields with
 * tags and offsets, which a shared register keeps for later messages. Writing walks that table
 * from the last member to the first and fills a buffer from its end, while reading goes forward
 * and uses the member number as an index into the same table. An object with base classes becomes
 * one message per class level, the base outermost and the next level nested in it as member 100.
 * Failures are thrown as Error, and a failed read can leave the record partly filled.
 */
#include "engine/formats/ProtocolBuffers.h"

#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/Global.h"

#include <algorithm>
#include <bit>
#include <cstring>
#include <deque>
#include <mutex>
#include <shared_mutex>
#include <unordered_map>

namespace engine {

namespace {

// Bounds the recursion of ReadRecord. A level of inheritance uses up one step, just as a nested
// record does.
constexpr int DeepestMessage = 64;
// What lists, maps and owned records of one message may take in memory: two bytes can ask for a whole record.
constexpr std::size_t LargestMessage = std::size_t{64} << 20;
// The number in a base's message under which the message of the next derived class stands. It is
// part of the format, so data already written depends on it.
constexpr std::uint32_t DerivedNumber = 100;
// Each byte carries seven bits, so 64 bits need ten bytes.
constexpr std::size_t LargestVarint = 10;

// These values are the low three bits of a tag as the format defines them. SkipField refuses the
// values that are not listed.
enum class EWire : std::uint8_t
{
    Varint = 0,
    Fixed64 = 1,
    Bytes = 2,
    Fixed32 = 5
};

// Number 1 with Bytes gives 0x0A. Number 16 with Varint gives 0x80, the first number whose tag no
// longer fits into one byte.
constexpr std::uint32_t TagOf(std::uint32_t number, EWire wire)
{
    return number << 3 | static_cast<std::uint32_t>(wire);
}

// How one value is written.
enum class EForm : std::uint8_t
{
    Bool,
    // The signed forms must stay together in order of width, and so must the unsigned ones: FormOf
    // adds the logarithm of an enumeration's size to Int8 or UInt8, and WindowOf tests for signed
    // forms with a range.
    Int8,
    Int16,
    Int32,
    Int64,
    UInt8,
    UInt16,
    UInt32,
    UInt64,
    Float,
    Double,
    DateTime,
    TimeSpan,
    Text,
    Bytes,
    Record,
    Owned,
};

// Lists, sets and maps repeat the tag for each value, even for plain numbers. They cannot hold one
// another or optionals, because FormOf throws for an element of such a kind.
enum class EShape : std::uint8_t
{
    Single,
    Optional,
    List,
    Set,
    Map
};

struct Plan;

// The eight bytes of a record that an integer member is loaded with, whatever its width. Members whose tag takes one
// byte have one.
struct Window
{
    std::uint64_t mask = 0; // 0 for members that are not loaded this way
    // Zero for unsigned members and bools, where the sign extension in PutNumber then changes
    // nothing.
    std::uint64_t sign = 0; // the highest bit of a signed member
    std::uint32_t offset = 0;
    std::uint32_t shift = 0;
};

struct Field
{
    EForm form{};
    EShape shape = EShape::Single;
    Window window;
    std::uint32_t tag = 0; // number and wire type
    // Counted from the start of the whole object, for members of a base too, so that one record
    // pointer serves all levels of a class.
    std::uint32_t offset = 0;
    const Plan* message = nullptr; // Record, Owned
    const ValueType* type = nullptr;
    const ValueType* element = nullptr; // the type of one value
    // The key is described as member 1 of the entry's message, while form, element and message of
    // the field itself describe the entry's value.
    const Field* key = nullptr;         // Map
};

// What the members of a type look like on the wire, prepared once.
struct Plan
{
    const RecordType* type = nullptr;
    std::vector<Field> fields; // number n at n - 1
    // The members of the next derived class of the same object; null in the object's own class.
    const Plan* derived = nullptr;
    // The most bytes that the members of limited length take.
    std::size_t room = 0;
};

EWire WireOf(EForm form)
{
    switch (form) {
    case EForm::Float:
        return EWire::Fixed32;
    case EForm::Double:
        return EWire::Fixed64;
    case EForm::DateTime:
    case EForm::TimeSpan:
    case EForm::Text:
    case EForm::Bytes:
    case EForm::Record:
    case EForm::Owned:
        return EWire::Bytes;
    default:
        return EWire::Varint;
    }
}

// The size must be a power of two up to eight. A signed enumeration of four bytes has
// countr_zero(4) = 2 and gets Int8 + 2, which is Int32.
EForm FormOf(const EnumerationType& type)
{
    const int width = std::countr_zero(type.Size());
    return static_cast<EForm>(static_cast<int>(type.IsSigned() ? EForm::Int8 : EForm::UInt8) + width);
}

EForm FormOf(const ValueType& type)
{
    switch (type.kind) {
    case EValueKind::Bool:
        return EForm::Bool;
    case EValueKind::Int8:
        return EForm::Int8;
    case EValueKind::Int16:
        return EForm::Int16;
    case EValueKind::Int32:
        return EForm::Int32;
    case EValueKind::Int64:
        return EForm::Int64;
    case EValueKind::UInt8:
        return EForm::UInt8;
    case EValueKind::UInt16:
        return EForm::UInt16;
    case EValueKind::UInt32:
        return EForm::UInt32;
    case EValueKind::Float:
        return EForm::Float;
    case EValueKind::Double:
        return EForm::Double;
    case EValueKind::DateTime:
        return EForm::DateTime;
    case EValueKind::TimeSpan:
        return EForm::TimeSpan;
    case EValueKind::Text:
        return EForm::Text;
    case EValueKind::Bytes:
        return EForm::Bytes;
    case EValueKind::Enumeration:
        return FormOf(type.enumeration());
    case EValueKind::Record:
        return EForm::Record;
    case EValueKind::Owned:
        return EForm::Owned;
    default:
        throw Error("a member of this kind has no place in a message");
    }
}

EShape ShapeOf(const ValueType& type)
{
    switch (type.kind) {
    case EValueKind::Optional:
        return EShape::Optional;
    case EValueKind::List:
        return EShape::List;
    case EValueKind::Set:
        return EShape::Set;
    case EValueKind::Map:
        return EShape::Map;
    default:
        return EShape::Single;
    }
}

// Descriptions never change, so what was prepared from one serves all messages.
class PlanRegister
{
public:
    // Once a type is known, readers share the lock and do not wait for one another. The returned
    // plan stays valid for the life of the register, because nothing is removed from the store.
    const Plan& Find(const RecordType& type)
    {
        {
            const std::shared_lock lock(m_mutex);
            const auto found = m_plans.find(&type);
            if (found != m_plans.end())
                return *found->second;
        }
        // Another thread may have prepared the type between the two locks, so Prepare looks it up
        // once more.
        const std::lock_guard lock(m_mutex);
        return Prepare(type);
    }

private:
    std::shared_mutex m_mutex;
    // Leads to the plan of the outermost base, where a message begins, and not to the level of the
    // type itself.
    std::unordered_map<const RecordType*, const Plan*> m_plans;
    // Plans and fields are referred to by address, and a deque does not move its elements when it
    // grows at the end.
    std::deque<Plan> m_store;
    std::deque<Field> m_keys;

    // Expects the exclusive lock to be held. It calls itself through AddFields and FieldOf for
    // nested types, so it must not lock again.
    const Plan& Prepare(const RecordType& type)
    {
        if (const auto found = m_plans.find(&type); found != m_plans.end())
            return *found->second;
        // From the object's own class up to the first base, whose message is the outermost one.
        std::vector<Plan*> levels;
        // For a class D with the base B the levels are D, B. The plan of B gets the plan of D as
        // its derived one, and D is registered with the plan of B.
        for (const RecordType* level = &type; level != nullptr; level = level->Base()) {
            levels.push_back(&m_store.emplace_back());
            levels.back()->type = level;
            if (levels.size() > 1)
                levels.back()->derived = levels[levels.size() - 2];
        }
        // Entered before its members, which may nest the type itself.
        m_plans.emplace(&type, levels.back());
        // After a failure the lookup table is emptied but the store is kept, since plans handed
        // out earlier are still in use. Forgotten types are prepared anew when they are next asked
        // for.
        try {
            // Members holds those of the bases first, so each level takes its own from the tail.
            // With three members in the base and two in the derived class, the derived level takes
            // 3 and 4 and the base 0 to 2.
            std::size_t end = type.Members().size();
            for (Plan* level : levels) {
                const std::size_t begin = end - level->type->OwnMembers().size();
                AddFields(*level, std::span(type.Members()).subspan(begin, end - begin), type.Size());
                end = begin;
            }
        } catch (...) {
            m_plans.clear(); // others may nest this one
            throw;
        }
        return *levels.back();
    }

    // A window needs a single integer or bool, a tag of one byte, which means a number up to 15,
    // and a record of at least eight bytes to load from.
    static Window WindowOf(const Field& field, std::size_t recordSize)
    {
        if (field.shape != EShape::Single || WireOf(field.form) != EWire::Varint || field.tag >= 0x80 || recordSize < 8)
            return {};
        const std::uint32_t bits = field.type->size * 8;
        // The window is moved back where it would reach past the end of the record. A two-byte
        // member at offset 30 of a 32-byte record is loaded from 24 and shifted right by 48 bits.
        const std::uint32_t offset = std::min<std::uint32_t>(field.offset, recordSize - 8);
        const bool isSigned = field.form >= EForm::Int8 && field.form <= EForm::Int64;
        return {~std::uint64_t{0} >> (64 - bits), isSigned ? std::uint64_t{1} << (bits - 1) : 0, offset,
                (field.offset - offset) * 8};
    }

    // Numbers are given by position, starting at 1 on each class level. Unless the type keeps its
    // member order they follow the sorted names, so adding or renaming a member can change the
    // numbers of others and with them the format.
    void AddFields(Plan& plan, std::span<const Member> members, std::size_t recordSize)
    {
        std::vector<const Member*> sorted;
        for (const Member& member : members)
            sorted.push_back(&member);
        if (!plan.type->KeepsMemberOrder())
            std::ranges::sort(sorted, {}, &Member::name);
        for (const Member* member : sorted) {
            const auto number = static_cast<std::uint32_t>(plan.fields.size() + 1);
            try {
                plan.fields.push_back(FieldOf(*member->type, number));
            } catch (const Error& error) {
                throw Error(std::string(plan.type->Name()) + "." + std::string(member->name) + ": " + error.what());
            }
            // The offset has to be set first, because WindowOf computes from it.
            plan.fields.back().offset = member->offset;
            plan.fields.back().window = WindowOf(plan.fields.back(), recordSize);
        }
        // Tag and number, or tag, length and the longest time.
        plan.room = plan.fields.size() * 2 * LargestVarint;
    }

    // Throws for types that a message cannot express. AddFields puts the class and member in front
    // of the text, so the error for a nested type names the whole path to it.
    Field FieldOf(const ValueType& type, std::uint32_t number)
    {
        Field field;
        field.shape = ShapeOf(type);
        field.type = &type;
        field.element = field.shape == EShape::Single ? &type : type.element;
        field.form = FormOf(*field.element);
        // A map's tag belongs to the entry, which is a message whatever the type of its values.
        const EWire wire = field.shape == EShape::Map ? EWire::Bytes : WireOf(field.form);
        field.tag = TagOf(number, wire);
        // The message carries no class name, so OwnedRecord creates the declared class itself.
        if (field.form == EForm::Owned && field.element->record().IsAbstract())
            throw Error("a message cannot name the class of an abstract record");
        // With types that nest each other this plan may still lack its fields. Its address is all
        // that is needed here.
        if (field.form == EForm::Record || field.form == EForm::Owned)
            field.message = &Prepare(field.element->record());
        if (field.shape == EShape::Map) {
            field.key = &m_keys.emplace_back(FieldOf(*type.key, 1));
            if (field.key->shape != EShape::Single)
                throw Error("its keys are no single values");
        }
        return field;
    }
};

Global<PlanRegister> s_plans;

const Plan& PlanOf(const RecordType& type)
{
    return s_plans->Find(type);
}

// A time is a count in the coarsest unit that holds it exactly.
constexpr std::int64_t TimeUnits[] = {TimeSpan::TicksPerDay,    TimeSpan::TicksPerHour,        TimeSpan::TicksPerMinute,
                                      TimeSpan::TicksPerSecond, TimeSpan::TicksPerMillisecond, 1};
// Lies outside the table above, whose index is the unit's number in the message. The order of that
// table is therefore part of the format.
constexpr std::uint64_t TimeLimitUnit = 15; // the largest time for the count 1, the smallest for -1

// Writing goes from the end to the beginning, so that a message's length is known when its turn comes. Functions take
// the first byte written so far and return the new one.
class Output
{
public:
    // The end is read again after PutRecord, because growing replaces the buffer.
    std::vector<std::uint8_t> Write(const Plan& plan, const void* record)
    {
        const std::uint8_t* begin = PutRecord(plan, record, m_end);
        return {begin, static_cast<const std::uint8_t*>(m_end)};
    }

private:
    // The bytes from the current position up to m_end are written. Those below it are free and may
    // be scribbled on. Messages that fit here need no buffer from the heap.
    std::uint8_t m_first[16384];
    std::unique_ptr<std::uint8_t[]> m_grown;
    std::uint8_t* m_begin = m_first;
    std::uint8_t* m_end = m_first + sizeof(m_first);

    // May move everything to another buffer. Callers must go on with the returned position and
    // keep distances from m_end rather than pointers across this call.
    std::uint8_t* Room(std::uint8_t* at, std::size_t count)
    {
        return static_cast<std::size_t>(at - m_begin) >= count ? at : Grow(at, count);
    }

    [[gnu::noinline]] std::uint8_t* Grow(std::uint8_t* at, std::size_t count)
    {
        const std::size_t used = m_end - at;
        // Doubling keeps the number of copies small, and the second value serves a single request
        // that is larger than that.
        const std::size_t size = std::max<std::size_t>((m_end - m_begin) * 2, used + count);
        auto grown = std::make_unique_for_overwrite<std::uint8_t[]>(size);
        // The written part goes to the end of the new buffer, so distances from m_end stay the
        // same. The old buffer must live until this copy is done.
        std::memcpy(grown.get() + size - used, at, used);
        m_grown = std::move(grown);
        m_begin = m_grown.get();
        m_end = m_begin + size;
        return m_end - used;
    }

    // The caller must have made room. The length is computed first so that the groups can be
    // stored forwards: 300 has nine significant bits, takes (9 + 6) / 7 = 2 bytes and becomes AC
    // 02.
    static std::uint8_t* PutVarint(std::uint64_t value, std::uint8_t* at)
    {
        if (value < 0x80) {
            *--at = static_cast<std::uint8_t>(value);
            return at;
        }
        at -= (std::bit_width(value) + 6) / 7;
        std::uint8_t* out = at;
        for (; value >= 0x80; value >>= 7)
            *out++ = static_cast<std::uint8_t>(value | 0x80);
        *out = static_cast<std::uint8_t>(value);
        return at;
    }

    // A number behind its tag, nothing for zero. Most are small, and then their sign does not matter.
    static std::uint8_t* PutNumber(const Field& field, const void* record, std::uint8_t* at)
    {
        const Window& window = field.window;
        std::uint64_t value;
        // Eight bytes are loaded whatever the member's width, which avoids a branch on its form.
        // Shift and mask then remove the neighbouring members.
        std::memcpy(&value, static_cast<const char*>(record) + window.offset, sizeof(value));
        value = value >> window.shift & window.mask;
        if (value < 0x80) {
            // Tag and value are stored in one step, the tag in the lower byte and so first in
            // memory on a little-endian machine. For zero they are stored too, but the position
            // does not move and the next member overwrites them.
            const auto both = static_cast<std::uint16_t>(value << 8 | field.tag);
            std::memcpy(at - sizeof(both), &both, sizeof(both));
            return value != 0 ? at - sizeof(both) : at;
        }
        // Copies the sign bit into all higher bits. An Int8 of -1 is loaded as 0xFF, becomes 0x7F
        // and, less 0x80, a 64-bit -1.
        value = (value ^ window.sign) - window.sign;
        if (value < 0x4000) {
            // Adding the upper seven bits to themselves moves them up by one place, which frees
            // bit 7 for the continuation mark. 300 is 0x12C, plus 0x100 is 0x22C, with the mark
            // 0x2AC, stored as AC 02.
            const std::uint64_t groups = (value + (value & 0x3F80)) | 0x80;
            const auto all = static_cast<std::uint32_t>((groups << 8 | field.tag) << 8);
            // Four bytes are stored, but the lowest is padding and stays outside the message. The
            // room for a member must therefore cover one byte more than the three that count.
            std::memcpy(at - sizeof(all), &all, sizeof(all));
            return at - 3;
        }
        at = PutVarint(value, at);
        *--at = static_cast<std::uint8_t>(field.tag);
        return at;
    }

    template <class T>
    static std::uint8_t* PutFixed(const void* value, std::uint8_t* at)
    {
        std::memcpy(at - sizeof(T), value, sizeof(T));
        return at - sizeof(T);
    }

    // Writes length, count and unit. A limit of 1 or -1 replaces the ticks by the mark for the
    // largest or smallest time. The caller's room must hold all of it, since the pointers kept
    // here would not survive growing.
    static std::uint8_t* PutTime(std::int64_t ticks, std::int64_t limit, std::uint8_t* at)
    {
        const std::uint8_t* end = at;
        std::uint64_t unit = std::size(TimeUnits) - 1;
        std::int64_t count = ticks;
        // Ninety minutes pass milliseconds and seconds and stop at minutes with count 90 and unit
        // 2, because 90 is not a multiple of 60. The chain ends at the first failure, so unit and
        // count stay in step. Zero ticks pass all steps and give an empty message.
        const auto tryCoarser = [&](std::int64_t ratio) {
            if (count % ratio != 0)
                return false;
            count /= ratio;
            --unit;
            return true;
        };
        if (limit != 0) {
            unit = TimeLimitUnit;
            count = limit;
        } else {
            // Each ratio is a constant of its own, since dividing by a variable is slow.
            (void)(tryCoarser(TimeSpan::TicksPerMillisecond) && tryCoarser(1000) && tryCoarser(60) && tryCoarser(60) &&
                   tryCoarser(24));
        }
        // The unit is written first and so stands behind the count. A unit or count of zero is
        // left out, which ReadTime takes as zero.
        if (unit != 0) {
            *--at = static_cast<std::uint8_t>(unit);
            *--at = 0x10;
        }
        if (count != 0) {
            // Zigzag puts the sign into the lowest bit, so small negative counts stay short: 90
            // becomes 180, and -1 becomes 1.
            at = PutVarint(static_cast<std::uint64_t>(count) << 1 ^ static_cast<std::uint64_t>(count >> 63), at);
            *--at = 0x08;
        }
        return PutVarint(end - at, at);
    }

    // One value without its tag. `room` bytes stay free for what follows.
    std::uint8_t* PutValue(const Field& field, const void* value, std::size_t room, std::uint8_t* at)
    {
        switch (field.form) {
        case EForm::Bool:
        case EForm::UInt8:
            return PutVarint(*static_cast<const std::uint8_t*>(value), at);
        case EForm::Int8:
            // Negative numbers are widened to 64 bits and take ten bytes. SetNumber expects
            // exactly this widened form.
            return PutVarint(static_cast<std::int64_t>(*static_cast<const std::int8_t*>(value)), at);
        case EForm::Int16:
            return PutVarint(static_cast<std::int64_t>(*static_cast<const std::int16_t*>(value)), at);
        case EForm::Int32:
            return PutVarint(static_cast<std::int64_t>(*static_cast<const std::int32_t*>(value)), at);
        case EForm::Int64:
        case EForm::UInt64:
            return PutVarint(*static_cast<const std::uint64_t*>(value), at);
        case EForm::UInt16:
            return PutVarint(*static_cast<const std::uint16_t*>(value), at);
        case EForm::UInt32:
            return PutVarint(*static_cast<const std::uint32_t*>(value), at);
        case EForm::Float:
            return PutFixed<float>(value, at);
        case EForm::Double:
            return PutFixed<double>(value, at);
        case EForm::DateTime: {
            const DateTime time = *static_cast<const DateTime*>(value);
            // The extreme values are marked rather than counted, so they come back as the
            // extremes.
            const int limit = time == DateTime::Largest() ? 1 : time == DateTime::Smallest() ? -1 : 0;
            return PutTime(time.Ticks() - DateTime::UnixEpoch().Ticks(), limit, at);
        }
        case EForm::TimeSpan: {
            const TimeSpan span = *static_cast<const TimeSpan*>(value);
            const int limit = span == TimeSpan::Largest() ? 1 : span == TimeSpan::Smallest() ? -1 : 0;
            return PutTime(span.Ticks(), limit, at);
        }
        case EForm::Text: {
            const auto& text = *static_cast<const std::string*>(value);
            return PutBytes(text.data(), text.size(), room, at);
        }
        case EForm::Bytes: {
            const auto& bytes = *static_cast<const std::vector<std::uint8_t>*>(value);
            return PutBytes(bytes.data(), bytes.size(), room, at);
        }
        case EForm::Record:
            return PutNested(*field.message, value, room, at);
        case EForm::Owned: {
            // The object's actual class decides which plan is used. A null pointer also ends here
            // when it is an element of a list or a map, whereas PutMember leaves out a single null
            // member before it comes to this.
            const RecordType* concrete = nullptr;
            const void* object = field.element->owned->get(value, concrete);
            if (object == nullptr || concrete == nullptr)
                throw Error(std::string(field.element->record().Name()) +
                            ": nothing, or an unlisted class, in a message");
            const bool isDeclared = concrete == &field.element->record();
            return PutNested(isDeclared ? *field.message : PlanOf(*concrete), object, room, at);
        }
        }
        return at;
    }

    std::uint8_t* PutBytes(const void* bytes, std::size_t size, std::size_t room, std::uint8_t* at)
    {
        // Covers the content, its length, the tag that the caller adds and the room promised for
        // what follows.
        at = Room(at, size + 2 * LargestVarint + room) - size;
        // An empty vector may have a null pointer as its data, which memcpy must not get even for
        // zero bytes.
        if (size > 0)
            std::memcpy(at, bytes, size);
        return PutVarint(size, at);
    }

    std::uint8_t* PutNested(const Plan& plan, const void* record, std::size_t room, std::uint8_t* at)
    {
        // The number of bytes already written after this record. It survives a move of the buffer,
        // which a saved pointer would not.
        const std::size_t behind = m_end - at;
        at = Room(PutRecord(plan, record, at), 2 * LargestVarint + room);
        return PutVarint(m_end - at - behind, at);
    }

    // Whether a member at its zero value can be left out.
    static bool IsZero(const Field& field, const void* value)
    {
        switch (field.form) {
        case EForm::Bool:
        case EForm::Int8:
        case EForm::UInt8:
            return *static_cast<const std::uint8_t*>(value) == 0;
        case EForm::Int16:
        case EForm::UInt16:
            return IsZeroAs<std::uint16_t>(value);
        case EForm::Int32:
        case EForm::UInt32:
        // Floats and doubles are compared by their bits, so a negative zero is not left out and
        // keeps its sign.
        case EForm::Float:
            return IsZeroAs<std::uint32_t>(value);
        case EForm::Int64:
        case EForm::UInt64:
        case EForm::Double:
        case EForm::DateTime:
        case EForm::TimeSpan:
            return IsZeroAs<std::uint64_t>(value);
        case EForm::Text:
            return static_cast<const std::string*>(value)->empty();
        case EForm::Bytes:
            return static_cast<const std::vector<std::uint8_t>*>(value)->empty();
        case EForm::Owned: {
            const RecordType* concrete = nullptr;
            return field.type->owned->get(value, concrete) == nullptr;
        }
        case EForm::Record:
            return false;
        }
        return false;
    }

    template <class T>
    static bool IsZeroAs(const void* value)
    {
        T bits;
        std::memcpy(&bits, value, sizeof(T));
        return bits == 0;
    }

    // Makes room once for all members of limited length, which is why PutNumber checks nothing.
    // Members without such a limit give back at least the same room, so the promise holds for
    // those still to be written.
    std::uint8_t* PutRecord(const Plan& plan, const void* record, std::uint8_t* at)
    {
        at = Room(at, plan.room);
        // Written first, the derived level ends up behind the base's own members. It is written
        // even when it is empty, as A2 06 00.
        if (plan.derived != nullptr)
            at = PutVarint(TagOf(DerivedNumber, EWire::Bytes), PutNested(*plan.derived, record, plan.room, at));
        const Field* const first = plan.fields.data();
        for (const Field* field = first + plan.fields.size(); field != first;) {
            --field;
            if (field->window.mask != 0)
                at = PutNumber(*field, record, at);
            else
                at = PutMember(*field, static_cast<const char*>(record) + field->offset, plan.room, at);
        }
        return at;
    }

    // Kept apart from the loop over the members, most of which are numbers.
    [[gnu::noinline]] std::uint8_t* PutMember(const Field& field, const void* value, std::size_t room, std::uint8_t* at)
    {
        if (field.shape != EShape::Single)
            return PutMany(field, value, room, at);
        if (field.form == EForm::Record) {
            // A record that has nothing to say is left out: its length alone is there.
            const std::size_t behind = m_end - at;
            at = PutNested(*field.message, value, room, at);
            // The length takes at least one byte, so a single byte can only be the length 0 of an
            // empty message. Moving up by one drops it.
            return m_end - at - behind == 1 ? at + 1 : PutVarint(field.tag, at);
        }
        return IsZero(field, value) ? at : PutVarint(field.tag, PutValue(field, value, room, at));
    }

    // Members that have any number of values; zeros among them count.
    std::uint8_t* PutMany(const Field& field, const void* value, std::size_t room, std::uint8_t* at)
    {
        const auto put = [&](const void* element) {
            // Room is checked for each value, because the number of values is not part of the
            // plan's room.
            at = PutVarint(field.tag, PutValue(field, element, room, Room(at, 2 * LargestVarint + room)));
        };
        switch (field.shape) {
        case EShape::Single:
            break;
        case EShape::Optional:
            if (const void* held = field.type->optional->get(value))
                put(held);
            break;
        case EShape::List:
            // Going backwards through the list leaves its values in their own order in the
            // message.
            for (std::size_t index = field.type->list->size(value); index-- > 0;) {
                const void* element = field.type->list->at(value, index);
                // PutRecord and PutNested make their own room, so the check in put is not needed
                // for records.
                if (field.form == EForm::Record)
                    at = PutVarint(field.tag, PutNested(*field.message, element, room, at));
                else
                    put(element);
            }
            break;
        case EShape::Set:
        case EShape::Map: {
            // The container can only be walked forwards, so its entries are collected first and
            // then written from the last to the first.
            std::vector<std::pair<const void*, const void*>> entries;
            field.type->map->forEach(value,
                                     [&](const void* key, const void* entry) { entries.emplace_back(key, entry); });
            for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) {
                if (field.shape == EShape::Set)
                    put(entry->first);
                else
                    at = PutEntry(field, entry->first, entry->second, room, at);
            }
        }
        }
        return at;
    }

    // A map's entry is a message with the key at number 1 and the value at 2.
    std::uint8_t* PutEntry(const Field& field, const void* key, const void* value, std::size_t room, std::uint8_t* at)
    {
        // What must remain free after the value: the key with its tag, and the entry's length and
        // tag. A key of text or bytes makes further room for its content.
        const std::size_t entryRoom = room + 4 * LargestVarint;
        const std::size_t behind = m_end - at;
        // The value comes before the key here so that the key stands first in the message. Neither
        // is left out when it is zero.
        at = PutValue(field, value, entryRoom, Room(at, 2 * LargestVarint + entryRoom));
        at = PutVarint(TagOf(2, WireOf(field.form)), at);
        at = PutVarint(field.key->tag, PutValue(*field.key, key, entryRoom, at));
        return PutVarint(field.tag, PutVarint(m_end - at - behind, at));
    }
};

[[noreturn, gnu::cold]] void FailCut()
{
    throw Error("the message ends too early");
}

struct Varint
{
    std::uint64_t value;
    const std::uint8_t* behind;
};

// Ten groups cover the shifts 0 to 63, and of the tenth only the lowest bit still fits. A tenth
// byte that announces another one is an error.
[[gnu::noinline]] Varint TakeLongVarint(const std::uint8_t* at, const std::uint8_t* end)
{
    std::uint64_t value = 0;
    for (int shift = 0; shift < 64; shift += 7) {
        if (at == end)
            FailCut();
        const std::uint64_t group = *at++;
        value |= (group & 0x7F) << shift;
        if (group < 0x80)
            return {value, at};
    }
    throw Error("a number in the message is too long");
}

// Moves the position behind the number. One and two bytes are handled in place, while longer
// numbers and an exhausted input go to TakeLongVarint, which reports the end.
[[gnu::always_inline]] inline std::uint64_t TakeVarint(const std::uint8_t*& at, const std::uint8_t* end)
{
    if (at != end && *at < 0x80)
        return *at++;
    if (end - at >= 2 && at[1] < 0x80) {
        at += 2;
        // The first byte is known to carry the continuation mark here. AC 02 gives 0x2C + (2 << 7)
        // = 44 + 256 = 300.
        return (at[-2] & 0x7F) | at[-1] << 7;
    }
    const Varint taken = TakeLongVarint(at, end);
    at = taken.behind;
    return taken.value;
}

inline const std::uint8_t* TakeBytes(const std::uint8_t*& at, const std::uint8_t* end, std::uint64_t size)
{
    // The size comes from the message, so it is compared with what is left before the pointer
    // moves. Adding a huge size first could overflow the pointer.
    if (size > static_cast<std::uint64_t>(end - at))
        FailCut();
    const std::uint8_t* bytes = at;
    at += size;
    return bytes;
}

[[noreturn, gnu::cold]] void FailNumber()
{
    throw Error("a number in the message does not fit its member");
}

template <class T>
void SetNumber(void* target, std::uint64_t value)
{
    // Narrowing and widening again must give the same 64 bits. 300 for a UInt8 becomes 44 and is
    // refused, and -1 for an Int32 is accepted only with all 64 bits set.
    const T number = static_cast<T>(value);
    if (static_cast<std::uint64_t>(static_cast<std::int64_t>(number)) != value)
        FailNumber();
    *static_cast<T*>(target) = number;
}

[[gnu::always_inline]] inline void SetVarint(EForm form, void* target, std::uint64_t value)
{
    switch (form) {
    case EForm::Bool:
        *static_cast<bool*>(target) = value != 0;
        break;
    case EForm::Int8:
        return SetNumber<std::int8_t>(target, value);
    case EForm::Int16:
        return SetNumber<std::int16_t>(target, value);
    case EForm::Int32:
        return SetNumber<std::int32_t>(target, value);
    case EForm::UInt8:
        return SetNumber<std::uint8_t>(target, value);
    case EForm::UInt16:
        return SetNumber<std::uint16_t>(target, value);
    case EForm::UInt32:
        return SetNumber<std::uint32_t>(target, value);
    default:
        *static_cast<std::uint64_t*>(target) = value;
    }
}

// The position stands behind the tag. Only the wire type is looked at, so members with unknown
// numbers can be passed over.
const std::uint8_t* SkipField(std::uint64_t tag, const std::uint8_t* at, const std::uint8_t* end)
{
    switch (static_cast<EWire>(tag & 7)) {
    case EWire::Varint:
        TakeVarint(at, end);
        break;
    case EWire::Fixed64:
        TakeBytes(at, end, 8);
        break;
    case EWire::Bytes:
        // Both calls share the position by reference, so TakeBytes starts behind the length that
        // TakeVarint has just consumed.
        TakeBytes(at, end, TakeVarint(at, end));
        break;
    case EWire::Fixed32:
        TakeBytes(at, end, 4);
        break;
    default:
        throw Error("a member of the message has an unknown wire type");
    }
    return at;
}

// In the messages of times and of map entries, which know the numbers 1 and 2.
const std::uint8_t* SkipBehindPair(std::uint64_t tag, const std::uint8_t* at, const std::uint8_t* end)
{
    // The callers have already handled 1 and 2 with the right wire type, so these numbers arrive
    // here only with a wrong one. The number 0 is refused as well.
    if (tag >> 3 <= 2)
        throw Error("member " + std::to_string(tag >> 3) + " of a time or a map's entry has another wire type");
    return SkipField(tag, at, end);
}

// The limit is kept apart from the ticks because the largest and smallest values differ between
// DateTime and TimeSpan. SetTime chooses them.
struct TimeCount
{
    std::int64_t ticks = 0;
    int limit = 0; // 1 for the largest time, -1 for the smallest
};

// Missing parts count as zero, so an empty message is zero days. Of a part that comes twice the
// last one counts.
TimeCount ReadTime(const std::uint8_t* at, const std::uint8_t* end)
{
    std::int64_t count = 0;
    std::uint64_t unit = 0;
    while (at != end) {
        const std::uint64_t tag = TakeVarint(at, end);
        if (tag == TagOf(1, EWire::Varint)) {
            const std::uint64_t bits = TakeVarint(at, end);
            // Undoes the zigzag: the lowest bit becomes a mask of all zeros or all ones. 180 gives
            // 90, and 1 gives 0 with all bits flipped, which is -1.
            count = static_cast<std::int64_t>(bits >> 1 ^ (~(bits & 1) + 1));
        } else if (tag == TagOf(2, EWire::Varint)) {
            unit = TakeVarint(at, end);
        } else {
            at = SkipBehindPair(tag, at, end);
        }
    }
    if (unit == TimeLimitUnit && (count == 1 || count == -1))
        return {0, static_cast<int>(count)};
    TimeCount time;
    // The unit is checked before it is used as an index. Unit 15 with a count other than 1 or -1
    // fails here too.
    if (unit >= std::size(TimeUnits) || __builtin_mul_overflow(count, TimeUnits[unit], &time.ticks))
        throw Error("a time in the message is out of range");
    return time;
}

void SetTime(EForm form, void* target, TimeCount time)
{
    if (form == EForm::TimeSpan) {
        *static_cast<TimeSpan*>(target) = time.limit > 0   ? TimeSpan::Largest()
                                          : time.limit < 0 ? TimeSpan::Smallest()
                                                           : TimeSpan(time.ticks);
        return;
    }
    DateTime& moment = *static_cast<DateTime*>(target);
    if (time.limit != 0) {
        moment = time.limit > 0 ? DateTime::Largest() : DateTime::Smallest();
        return;
    }
    // The message counts from the Unix epoch but DateTime from its own zero, so the sum can leave
    // the range even when the product in ReadTime did not overflow.
    std::int64_t ticks = 0;
    if (__builtin_add_overflow(time.ticks, DateTime::UnixEpoch().Ticks(), &ticks) || ticks < 0 ||
        ticks > DateTime::Largest().Ticks())
        throw Error("a time in the message is out of range");
    moment = DateTime(ticks);
}

// What the reading of one message has used up.
struct Limits
{
    int depth = 0;
    std::size_t resultSize = 0;

    void Spend(std::size_t size)
    {
        resultSize += size;
        if (resultSize > LargestMessage)
            throw Error("the message grows too large");
    }
};

void ReadRecord(const Plan& plan, void* record, const std::uint8_t* at, const std::uint8_t* end, Limits& limits);

// A record that comes twice is one: the members of the second go into the first.
void* OwnedRecord(const ValueType& type, void* pointer, Limits& limits)
{
    const RecordType* concrete = nullptr;
    // An object of exactly the declared class is kept and filled further. With no object, or one
    // of another class, the function goes on to create one of the declared class.
    const void* present = type.owned->get(pointer, concrete);
    if (concrete == &type.record())
        return const_cast<void*>(present);
    limits.Spend(type.record().Size());
    return type.owned->create(pointer, type.record());
}

// A value that is already there is reused, so a record that comes twice is merged here as well.
void* OptionalValue(const ValueType& type, void* optional)
{
    const void* present = type.optional->get(optional);
    return present != nullptr ? const_cast<void*>(present) : type.optional->create(optional);
}

// The functions below read what stands behind a tag and return the place behind that.

const std::uint8_t* ReadValue(const Field& field, void* target, const std::uint8_t* at, const std::uint8_t* end,
                              Limits& limits)
{
    switch (WireOf(field.form)) {
    case EWire::Varint:
        SetVarint(field.form, target, TakeVarint(at, end));
        return at;
    case EWire::Fixed32:
        // The bytes are copied as they stand, which matches the format's order on little-endian
        // machines.
        std::memcpy(target, TakeBytes(at, end, 4), 4);
        return at;
    case EWire::Fixed64:
        std::memcpy(target, TakeBytes(at, end, 8), 8);
        return at;
    case EWire::Bytes:
        break;
    }
    const std::uint64_t size = TakeVarint(at, end);
    // From here on the content lies between bytes and at, and at is already the place to return.
    const std::uint8_t* bytes = TakeBytes(at, end, size);
    switch (field.form) {
    case EForm::Text:
        static_cast<std::string*>(target)->assign(reinterpret_cast<const char*>(bytes), size);
        break;
    case EForm::Bytes:
        static_cast<std::vector<std::uint8_t>*>(target)->assign(bytes, at);
        break;
    case EForm::Record:
        ReadRecord(*field.message, target, bytes, at, limits);
        break;
    case EForm::Owned:
        ReadRecord(*field.message, OwnedRecord(*field.element, target, limits), bytes, at, limits);
        break;
    default:
        SetTime(field.form, target, ReadTime(bytes, at));
    }
    return at;
}

// How many values of the field follow one another.
std::size_t CountRun(const Field& field, const std::uint8_t* at, const std::uint8_t* end)
{
    std::size_t count = 0;
    do {
        ++count;
        at = SkipField(field.tag, at, end);
    } while (at != end && TakeVarint(at, end) == field.tag);
    return count;
}

const std::uint8_t* ReadList(const Field& field, void* list, const std::uint8_t* at, const std::uint8_t* end,
                             Limits& limits)
{
    const ListAccess& access = *field.type->list;
    const std::size_t count = CountRun(field, at, end);
    // The memory is accounted for before it is requested, so a short message with very many tiny
    // records fails before the list is sized.
    limits.Spend(count * field.element->size);
    // Values of one list may be spread over several runs with other members between them. Later
    // runs are appended and must not reset what is already there.
    if (access.size(list) == 0)
        access.reset(list, count);
    while (true) {
        at = ReadValue(field, access.append(list), at, end, limits);
        // The next tag is read from a copy of the position. If it belongs to another member, it
        // stays unread for the loop in ReadRecord.
        const std::uint8_t* next = at;
        if (at == end || TakeVarint(next, end) != field.tag)
            return at;
        at = next;
    }
}

const std::uint8_t* ReadEntry(const Field& field, void* map, const std::uint8_t* at, const std::uint8_t* end,
                              Limits& limits)
{
    const std::uint64_t size = TakeVarint(at, end);
    const std::uint8_t* bytes = TakeBytes(at, end, size);
    limits.Spend(field.key->element->size + field.element->size);
    // The container provides places for key and value, and the function fills them from the entry.
    // The two may come in either order, and a part that is missing leaves its place untouched.
    field.type->map->add(map, [&](void* key, void* value) {
        while (bytes != at) {
            const std::uint64_t tag = TakeVarint(bytes, at);
            if (tag == field.key->tag)
                bytes = ReadValue(*field.key, key, bytes, at, limits);
            else if (tag == TagOf(2, WireOf(field.form)))
                bytes = ReadValue(field, value, bytes, at, limits);
            else
                bytes = SkipBehindPair(tag, bytes, at);
        }
    });
    return at;
}

// Kept apart from the loop over the members, most of which are numbers.
[[gnu::noinline]] const std::uint8_t* ReadMember(const Field& field, void* target, const std::uint8_t* at,
                                                 const std::uint8_t* end, Limits& limits)
{
    switch (field.shape) {
    case EShape::Single:
        return ReadValue(field, target, at, end, limits);
    case EShape::Optional:
        return ReadValue(field, OptionalValue(*field.type, target), at, end, limits);
    case EShape::List:
        return ReadList(field, target, at, end, limits);
    case EShape::Set:
        limits.Spend(field.element->size);
        // The function moves the reading position as it fills the key, so the reading goes on in
        // the right place only if add has called it by the time it returns.
        field.type->map->add(target, [&](void* key, void*) { at = ReadValue(field, key, at, end, limits); });
        return at;
    case EShape::Map:
        return ReadEntry(field, target, at, end, limits);
    }
    return at;
}

[[noreturn, gnu::cold]] void FailWire(const Plan& plan, std::uint64_t number)
{
    throw Error(std::string(plan.type->Name()) + ": member " + std::to_string(number) + " has another wire type");
}

// Members that the plan does not have, and those of derived classes.
[[gnu::noinline]] const std::uint8_t* ReadOther(const Plan& plan, void* record, std::uint64_t tag,
                                                const std::uint8_t* at, const std::uint8_t* end, Limits& limits)
{
    if (tag >> 3 == 0)
        throw Error("a member of the message has the number 0");
    // Unknown members are skipped instead of refused. The innermost level has no derived plan, so
    // there a member 100 is skipped too.
    if (tag >> 3 != DerivedNumber || plan.derived == nullptr)
        return SkipField(tag, at, end);
    if (tag != TagOf(DerivedNumber, EWire::Bytes))
        FailWire(plan, DerivedNumber);
    const std::uint64_t size = TakeVarint(at, end);
    const std::uint8_t* bytes = TakeBytes(at, end, size);
    // The same record pointer is passed on, since the derived members belong to the same object
    // and their offsets count from its start.
    ReadRecord(*plan.derived, record, bytes, at, limits);
    return at;
}

// Members may come in any order. Those that the message does not mention keep the value they had,
// so the caller decides what the record holds beforehand. The depth is not restored after an
// error, since that ends the whole reading.
void ReadRecord(const Plan& plan, void* record, const std::uint8_t* at, const std::uint8_t* end, Limits& limits)
{
    if (++limits.depth > DeepestMessage)
        throw Error("the message is nested more than " + std::to_string(DeepestMessage) + " deep");
    const Field* const fields = plan.fields.data();
    const std::size_t count = plan.fields.size();
    while (at != end) {
        const std::uint64_t tag = TakeVarint(at, end);
        // Number 0 wraps around to the largest value and thus goes to ReadOther together with all
        // numbers beyond the plan.
        const std::uint64_t index = (tag >> 3) - 1;
        if (index >= count) {
            at = ReadOther(plan, record, tag, at, end, limits);
            continue;
        }
        const Field& field = fields[index];
        // Comparing the whole tag also checks the wire type. A list of numbers packed into one
        // block of bytes therefore ends in an error.
        if (field.tag != tag)
            FailWire(plan, index + 1);
        void* target = static_cast<char*>(record) + field.offset;
        if (field.window.mask != 0)
            SetVarint(field.form, target, TakeVarint(at, end));
        else
            at = ReadMember(field, target, at, end, limits);
    }
    --limits.depth;
}

}

// The record must be an object of exactly the given type, because offsets and windows are taken
// from its description. Empty input is a valid message and changes nothing.
void ReadMessage(std::span<const std::uint8_t> bytes, const RecordType& type, void* record)
{
    Limits limits;
    ReadRecord(PlanOf(type), record, bytes.data(), bytes.data() + bytes.size(), limits);
}

// The output starts on the stack and is copied into a vector of the exact size. An object whose
// members are all left out gives an empty vector if its class has no base.
std::vector<std::uint8_t> WriteMessage(const RecordType& type, const void* record)
{
    Output output;
    return output.Write(PlanOf(type), record);
}

}

#include "engine/Error.h"
#include "engine/formats/Nrbf.h"
#include "support/StoredRecord.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace {

using engine::DateTime;
using samples::Cost;
using samples::EPlace;
using samples::GoldTicket;
using samples::Stored;
using samples::Ticket;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;
using Bytes = std::vector<std::uint8_t>;

Bytes Concatenate(std::initializer_list<std::span<const std::uint8_t>> parts)
{
    Bytes bytes;
    for (const auto part : parts)
        bytes.insert(bytes.end(), part.begin(), part.end());
    return bytes;
}

// Characters and numbers below 256 as they stand in a stream; whole numbers of 32 bits are I(n), texts T("…").
template <class... Parts>
Bytes Raw(const Parts&... parts)
{
    Bytes bytes;
    const auto add = [&bytes](const auto& part) {
        // Anything with begin() is appended whole, and the rest becomes one byte. A larger number
        // would lose its upper bits, so it has to go through I; a string literal has no begin()
        // and has to go through T.
        if constexpr (requires { part.begin(); })
            bytes.insert(bytes.end(), part.begin(), part.end());
        else
            bytes.push_back(static_cast<std::uint8_t>(part));
    };
    (add(parts), ...);
    return bytes;
}

Bytes I(std::int32_t number)
{
    // Copies the bytes as they lie in memory. The format is little-endian, so the tests expect a
    // machine that is too.
    const auto* bytes = reinterpret_cast<const std::uint8_t*>(&number);
    return {bytes, bytes + sizeof(number)};
}

Bytes T(std::string_view text)
{
    // The length takes one byte, which the format allows up to 127 only. Longer texts need a
    // length written by hand, as in the test of refused streams.
    return Raw(text.size(), text);
}

// The first I(1) is the ID of the root object, which is why the assembled roots below carry the ID
// 1.
const Bytes Start = Raw(0, I(1), I(-1), I(1), I(0));
// Classes refer to this library by its ID 2.
const Bytes Library = Raw(12, I(2), T("Anything"));

TEST(Nrbf, SkipsUnknownMembersOfEveryKind)
{
    // Only ID belongs to the record that is read. The other eight members have to be stepped over.
    const Bytes names = Raw(T("a"), T("b"), T("c"), T("d"), T("e"), T("f"), T("g"), T("h"), T("ID"));
    const Bytes types = Raw(0, 0, 0, 2, 3, 4, 5, 7, 0, /* details */ 3, 5, 6, T("System.Guid"), T("X"), I(2), 15, 7);
    // The values follow each other without separators, in the order of the names. The last two
    // bytes, 40 and 0, are the ID, so a single member skipped with the wrong width would give a
    // wrong number or an error.
    const Bytes values = Raw(0xE2, 0x82, 0xAC, T("1.5"), I(0), I(0),            // € 1.5 0.0
                             8, 8, I(5),                                        // boxed 5
                             4, I(-3), T("System.Guid"), I(1), T("a"), 0, 2, 9, // class
                             12, I(9), T("Other"), 5, I(-4), T("X"), I(1), T("x"), 2, I(9), 1, I(-5), I(-4), 10, //
                             9, I(6), 10, 40, 0);
    // Objects that the values refer to by ID, such as 6, come after the object that needs them.
    // The reader has to get through these as well before it reaches the end.
    const Bytes rest = Raw(16, I(6), I(4), 13, 2, 6, I(7), T("text"), 9, I(7),                // null null "text" "text"
                           7, I(8), 2, I(2), I(2), I(3), 0, 2, 1, 2, 3, 4, 5, 6,              // 2 x 3 bytes
                           7, I(10), 3, I(1), I(2), I(1), 1, 10, 10,                          // from 1
                           7, I(11), 1, I(1), I(1), 7, 8, 9, I(12), 15, I(12), I(1), 8, I(1), // jagged
                           17, I(13), I(300), 14, I(300), 11);
    const Bytes stream = Concatenate({Start, Library, Raw(5, I(1), T("Cost"), I(9)), names, types, I(2), values, rest});
    EXPECT_EQ(engine::ReadNrbf<Cost>(stream).ID, 40);
}

ENGINE_ENUM(EShape, std::int32_t, "Spawn+EShape", Point, Circle);

struct Spawn
{
    EShape shape = EShape::Point;
    std::vector<std::uint8_t> rings;
    std::int32_t monsterID = 0;
    std::string ID;
};
ENGINE_RECORD(Spawn);

ENGINE_DESCRIBE(Spawn, "Spawn")
{
    ENGINE_MEMBERS(shape, rings, monsterID, ID);
}

TEST(Nrbf, TakesTypesFromTheDescriptionWhereTheStreamHasNone)
{
    // This form of a class lists the names of its members but not their types. The reader can tell
    // only from the description of Spawn that shape is an enumeration, that rings is a reference
    // and that monsterID takes four bytes. The enumeration is itself an object with the single
    // member value__, here 1 for Circle.
    const Bytes stream =
        Concatenate({Start, Library, Raw(3, I(1), T("Spawn"), I(4), T("shape"), T("rings"), T("monsterID"), T("ID")),
                     I(2), Raw(3, I(-3), T("Spawn+EShape"), I(1), T("value__"), I(2), I(1), 9, I(4), I(6), 10),
                     Raw(15, I(4), I(1), 2, 9, 11)});
    const auto row = engine::ReadNrbf<Spawn>(stream);
    EXPECT_EQ(row.shape, EShape::Circle);
    EXPECT_EQ(row.monsterID, 6);
    EXPECT_THAT(row.rings, ElementsAre(9));
}

TEST(Nrbf, KeepsLocalRecords)
{
    Stored stored;
    stored.position = {1, 2, 3};
    stored.time = DateTime(2024, 5, 1, 12);
    stored.seen = DateTime::Largest();
    // An empty text is not the same as none: the children below have no note, and both states must
    // survive.
    stored.note = "";
    stored.board = std::vector<std::int32_t>();
    stored.groups = {{"a", "b"}, {}, {"a"}};
    stored.names = {"x", std::nullopt, "x"};
    const auto gold = std::make_shared<GoldTicket>();
    gold->count = 3;
    gold->owner = "me";
    // The list mixes a base object, a derived one and a null, and holds the same gold ticket
    // twice, so the reader must also cope with a repeated object.
    stored.tickets = {std::make_shared<Ticket>(), gold, nullptr, gold};
    stored.prices = {{"a", {1, 2}}, {"b", {}}};
    stored.costs = {{EPlace::Shop, {1, 2}}};
    stored.places = {5, 7};
    stored.flags = {true, false};
    stored.price = *engine::Decimal::Parse("9.98");
    // The record contains records of its own class. The first child keeps its defaults.
    stored.children.resize(2);
    stored.children[1].places = {1};

    const Bytes written = engine::WriteNrbf(stored);
    const auto read = engine::ReadNrbf<Stored>(written);
    EXPECT_EQ(read.position, stored.position);
    EXPECT_EQ(read.time, stored.time);
    EXPECT_EQ(read.seen, stored.seen);
    EXPECT_EQ(read.note, stored.note);
    EXPECT_EQ(read.board, stored.board);
    EXPECT_EQ(read.groups, stored.groups);
    EXPECT_EQ(read.names, stored.names);
    ASSERT_EQ(read.tickets.size(), 4u);
    // The cast throws if the ticket came back as a plain Ticket.
    EXPECT_EQ(dynamic_cast<GoldTicket&>(*read.tickets[3]).owner, "me");
    EXPECT_EQ(read.tickets[3]->count, 3);
    EXPECT_EQ(read.tickets[2], nullptr);
    EXPECT_EQ(read.prices, stored.prices);
    EXPECT_EQ(read.costs, stored.costs);
    EXPECT_EQ(read.places, stored.places);
    EXPECT_EQ(read.flags, stored.flags);
    EXPECT_EQ(read.price, stored.price);
    ASSERT_EQ(read.children.size(), 2u);
    EXPECT_FALSE(read.children[0].note);
    EXPECT_EQ(read.children[1].places, stored.children[1].places);
}

// Writes the value as its own type and reads the stream as Read, which the caller has to name
// because it cannot be deduced. With two different types it shows which conversions the reader
// allows.
template <class Read, class Written>
Read AgainAs(const Written& value)
{
    const Bytes stream = engine::WriteNrbfValue(engine::ValueTypeOf<Written>(), &value);
    Read read{};
    engine::ReadNrbfValue(stream, engine::ValueTypeOf<Read>(), &read);
    return read;
}

template <class T>
T Again(const T& value)
{
    return AgainAs<T>(value);
}

TEST(Nrbf, KeepsSingleValues)
{
    const std::int32_t number = -5;
    // Exact bytes are compared here because a mistake shared by writer and reader would pass the
    // round trips below. A number is wrapped in an object of the class System.Int32, while a text
    // stands on its own.
    EXPECT_EQ(engine::WriteNrbfValue(engine::ValueTypeOf<std::int32_t>(), &number),
              Concatenate({Start, Raw(4, I(1), T("System.Int32"), I(1), T("m_value"), 0, 8, I(-5), 11)}));
    const std::string text = "hi";
    EXPECT_EQ(engine::WriteNrbfValue(engine::ValueTypeOf<std::string>(), &text),
              Concatenate({Start, Raw(6, I(1), T("hi"), 11)}));

    EXPECT_EQ(Again(number), number);
    EXPECT_EQ(Again(text), text);
    EXPECT_EQ(Again(2.5f), 2.5f);
    EXPECT_EQ(Again(DateTime(7)), DateTime(7));
    EXPECT_EQ(Again(EPlace::Shop), EPlace::Shop);
    EXPECT_THAT(Again(std::vector<Cost>{{1, 2}}), ElementsAre(Cost{1, 2}));
    EXPECT_THAT(Again(std::vector<EPlace>()), ElementsAre());
    EXPECT_THAT(Again(std::set<EPlace>{EPlace::Shop}), ElementsAre(EPlace::Shop));
    EXPECT_THAT(Again(std::map<std::int32_t, DateTime>{{3, DateTime(4)}}), ElementsAre(Pair(3, DateTime(4))));
}

TEST(Nrbf, ASingleValueIsNotReadAsAnotherType)
{
    // Whole numbers may change their width as long as the value fits: 200 does, 256 does not.
    // Nothing else converts, neither a whole number to a float nor an enumeration to its number or
    // to another enumeration.
    EXPECT_EQ(AgainAs<std::uint8_t>(std::int64_t{200}), 200);
    EXPECT_THROW(AgainAs<std::uint8_t>(256), engine::Error);
    EXPECT_THROW(AgainAs<float>(1), engine::Error);
    EXPECT_THROW(AgainAs<std::int32_t>(EPlace::Shop), engine::Error);
    EXPECT_THROW(AgainAs<std::int32_t>(Ticket()), engine::Error);
    EXPECT_THROW(AgainAs<EPlace>(EShape::Circle), engine::Error);
    EXPECT_THROW(AgainAs<std::string>(engine::Decimal(1)), engine::Error);
    EXPECT_THROW(AgainAs<std::optional<Cost>>(Ticket()), engine::Error);
}

// A stream whose root of the class Stored has one member with this type, value and what follows.
Bytes StoredWith(std::string_view name, const Bytes& type, const Bytes& value, const Bytes& rest = {})
{
    // The root has one member, and rest holds the objects that its value refers to by ID.
    return Concatenate({Start, Library, Raw(5, I(1), T("Stored"), I(1), T(name)), type, I(2), value, rest, Raw(11)});
}

TEST(Nrbf, RefusesWhatItCannotTrust)
{
    // One text of 65536 characters, whose length is spelled in three bytes as 4 * 128 * 128,
    // followed by 1100 references to it. About 71 KB of stream would become 72 million characters
    // if each reference were copied out.
    Bytes repeated = Raw(17, I(3), I(1101), 6, I(4), 0x80, 0x80, 0x04, std::string(0x10000, 'x'));
    for (int index = 0; index < 1100; ++index)
        repeated = Concatenate({repeated, Raw(9, I(4))});
    Bytes deep;
    // Each array has one element, which is the next array.
    for (int depth = 0; depth < 100; ++depth)
        deep = Concatenate({deep, Raw(16, I(100 + depth), I(1))});

    // The cases for "children" and "names" are well-formed at first sight. The children hold the
    // root itself, a circle that the depth limit ends. The arrays of names claim more than they
    // bring: two million nulls from a few bytes, a run of three nulls in two places, or 0x7FFFFFFF
    // elements with the stream ending at once. Members named x are unknown to Stored, yet what
    // they contain is still checked.
    const struct
    {
        Bytes stream;
        std::string_view reason;
    } cases[] = {
        {engine::WriteNrbf(Spawn()), "holds Spawn and not Stored"},
        {StoredWith("note", Raw(0, 8), I(1)), "note: cannot hold a number"},
        {StoredWith("places", Raw(2), Raw(9, I(99))), "no object has the ID 99"},
        {StoredWith("names", Raw(6), Raw(9, I(3)), repeated), "grows too large"},
        {StoredWith("groups", Raw(5), deep), "deep"},
        {StoredWith("children", Raw(5), Raw(9, I(3)), Raw(16, I(3), I(1), 9, I(1))), "deep"},
        {StoredWith("names", Raw(6), Raw(9, I(3)), Raw(17, I(3), I(2'000'000), 14, I(2'000'000))), "nulls"},
        {StoredWith("names", Raw(6), Raw(9, I(3)), Raw(17, I(3), I(2), 13, 3)), "longer than its place"},
        {StoredWith("names", Raw(6), Raw(9, I(3)), Raw(15, I(3), I(0x7FFFFFFF), 6)), "ends too early"},
        {StoredWith("x", Raw(2), Raw(21)), "kind 21"},
        {StoredWith("x", Raw(2), Raw(1, I(3), I(3))), "no class has the ID 3"},
        {Concatenate({StoredWith("x", Raw(1), Raw(10)), Raw(0)}), "behind the record's end"},
    };
    for (const auto& [stream, reason] : cases) {
        try {
            engine::ReadNrbf<Stored>(stream);
            ADD_FAILURE() << "was read instead of: " << reason;
        } catch (const engine::Error& error) {
            // The reason is compared too, so a stream that is refused for some other fault does
            // not pass.
            EXPECT_THAT(error.what(), HasSubstr(std::string(reason)));
        }
    }

    // Only listed classes are created.
    Stored stored;
    stored.tickets = {std::make_shared<GoldTicket>()};
    Bytes stream = engine::WriteNrbf(stored);
    const auto name = std::ranges::search(stream, std::string_view("GoldTicket"));
    ASSERT_FALSE(name.empty());
    // The range points into the stream, so this renames the class in place. The length stays the
    // same and the stream remains well-formed; only the name is one that Stored's description does
    // not know.
    name[0] = 'B';
    EXPECT_THROW(engine::ReadNrbf<Stored>(stream), engine::Error);
}

}

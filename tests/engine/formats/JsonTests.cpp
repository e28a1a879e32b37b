/*
 * Reads JSON into a record that has members of many kinds and writes it back, then probes the
 * limits of the reader. One text must survive the round trip unchanged, a second shows what is
 * tolerated, and a list of broken texts must each end in an engine::Error. The last test walks a
 * text through JsonValue without a record and passes parts of it on to the reader. Part and Blade
 * stand for polymorphic members, which need type hints to keep their class.
 */
#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/Math.h"
#include "engine/formats/Json.h"
#include "engine/text/Decimal.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>
#include <set>

namespace {

ENGINE_ENUM(EMetal, std::int8_t, "Test.EMetal", None = 0, Iron, Gold = 5);

struct Part
{
    virtual ~Part() = default;
    // The value that a part has when its text leaves the time out.
    float time = 0.5f;
};
ENGINE_RECORD(Part);

struct Blade : Part
{
    std::uint8_t edges = 2;
};
ENGINE_RECORD(Blade);

struct GridPoint
{
    std::int16_t column = 0;

    // std::map needs an order for its keys. As a key that is a record cannot be a JSON member
    // name, such a map is written as a list of key and value pairs.
    auto operator<=>(const GridPoint&) const = default;
};
ENGINE_RECORD(GridPoint);

struct Weapon
{
    std::string name;
    bool isSharp = false;
    std::int8_t small = 0;
    std::int64_t large = 0;
    std::uint32_t count = 0;
    float weight = 0;
    double exact = 0;
    engine::Decimal price;
    EMetal metal = EMetal::Iron;
    engine::DateTime forged;
    engine::TimeSpan age;
    std::vector<std::uint8_t> stamp;
    engine::Vector2 grip;
    std::optional<std::int32_t> rank;
    std::vector<std::unique_ptr<Part>> parts;
    std::shared_ptr<Part> spare;
    std::set<std::string> marks;
    std::map<EMetal, float> alloy;
    std::map<std::int32_t, std::string> owners;
    std::map<GridPoint, bool> scratches;
    engine::AssetReference icon;
};
ENGINE_RECORD(Weapon);

ENGINE_DESCRIBE(Part, "Test.Part")
{
    record.Derived<Blade>();
    ENGINE_MEMBERS(time);
}

ENGINE_DESCRIBE(Blade, "Test.Part+Blade")
{
    record.Base<Part>();
    ENGINE_MEMBERS(edges);
}

ENGINE_DESCRIBE(GridPoint, "Test.GridPoint")
{
    ENGINE_MEMBERS(column);
}

ENGINE_DESCRIBE(Weapon, "Test.Weapon")
{
    ENGINE_MEMBERS(name, isSharp, small, large, count, weight, exact, price, metal, forged, age, stamp, grip, rank,
                   parts, spare, marks, alloy, owners, scratches, icon);
}

constexpr std::string_view FullWeapon =
    R"({"name":"a\"\\\u000a검😀","isSharp":true,"small":-128,"large":-9223372036854775807,"count":4294967295,)"
    R"("weight":0.1,"exact":0.30000000000000004,"price":4.99,"metal":5,"forged":"2024-05-01T09:30:05.5",)"
    R"("age":"1.02:03:04","stamp":[0,255],"grip":{"x":1,"y":-2.5},"rank":null,)"
    R"("parts":[{"__type__":"Test.Part+Blade","__value__":{"time":1.5,"edges":3}},)"
    R"({"__type__":"Test.Part","__value__":{"time":0.5}},null],"spare":null,"marks":["a","b"],)"
    R"("alloy":{"Iron":0.75,"Gold":0.25},"owners":{"-1":"none","7":"x"},)"
    R"("scratches":[{"key":{"column":3},"value":true}],"icon":"Assets/Icon"})";

TEST(Json, EveryKindReadsBackAsWritten)
{
    const Weapon weapon = engine::ReadJson<Weapon>(FullWeapon, engine::ETypeHints::On);
    EXPECT_EQ(weapon.name, "a\"\\\n검😀");
    ASSERT_EQ(weapon.parts.size(), 3u);
    ASSERT_NE(dynamic_cast<Blade*>(weapon.parts[0].get()), nullptr);
    EXPECT_EQ(dynamic_cast<Blade&>(*weapon.parts[0]).edges, 3);
    EXPECT_EQ(weapon.alloy.at(EMetal::Gold), 0.25f);

    EXPECT_EQ(engine::WriteJson(weapon, engine::ETypeHints::On), FullWeapon);
    // Without hints an element is written as the declared Part: the Blade loses its edges, and its
    // class can no longer be told from the text.
    EXPECT_THAT(engine::WriteJson(weapon), testing::HasSubstr(R"("parts":[{"time":1.5},{"time":0.5},null])"));
}

TEST(Json, LenientWhereWritersDiffer)
{
    // Unknown members are skipped at any depth, and "Name" is one of them because case matters. Of
    // repeated members and map keys the last one wins: count becomes 2, and "5", the number of
    // Gold, ends at 2. Enumerations may be given by name or number.
    const Weapon weapon = engine::ReadJson<Weapon>(
        "\xEF\xBB\xBF { \"unknown\" : [ { \"a\" : [ 1e5 , true , null , \"\\n\" ] } , { } ] , \"Name\" : 1 ,\r\n"
        R"("count": 1, "count": 2, "weight": 1.5E+1, "metal": "Gold", "name": "\ud83d\ude00\/", "marks": ["b", "b"],
           "grip": null, "parts": [{}, {"time": 2, "__type__": "Test.Part+Blade"}], "alloy": {"5": 1, "5": 2}})",
        engine::ETypeHints::On);
    EXPECT_EQ(weapon.name, "😀/");
    EXPECT_EQ(weapon.count, 2u);
    EXPECT_EQ(weapon.weight, 15);
    EXPECT_EQ(weapon.metal, EMetal::Gold);
    EXPECT_EQ(weapon.marks.size(), 1u);
    EXPECT_EQ(weapon.alloy.at(EMetal::Gold), 2);
    ASSERT_EQ(weapon.parts.size(), 2u);
    EXPECT_EQ(weapon.parts[0]->time, 0.5f);
    // A type hint counts only as the first member of its object. Here it follows "time", so it is
    // skipped as unknown and the element stays a Part.
    EXPECT_EQ(dynamic_cast<Blade*>(weapon.parts[1].get()), nullptr);
    // Numbers too small for a float become 0, and 16777217, which is 2^24 + 1, is rounded to the
    // nearest float.
    EXPECT_EQ(engine::ReadJson<std::vector<float>>("[1e-50, -0, 16777217]"), (std::vector<float>{0, 0, 16777216}));
}

TEST(Json, RefusesWhatIsNotTheRecord)
{
    // Three groups: broken syntax or encoding, values that do not fit their member, and malformed
    // type hints. Integers are checked against the member's own range, so 128 fails for an int8
    // and for EMetal, which is stored in one. The bytes C0 80 are an overlong form, ED A0 80
    // encodes half a surrogate pair, and F0 9F 98 is cut short.
    const char* const texts[] = {
        "",
        "[]",
        "{",
        R"({"name":"a"}x)",
        R"({"name":"a",})",
        R"({"name":"a" "count":1})",
        R"({"name":a})",
        R"({"name":"a)",
        R"({"name":"\x"})",
        R"({"name":"\ud800"})",
        R"({"name":"\ud83d \ude00"})",
        "{\"name\":\"\t\"}",
        "{\"name\":\"\xC0\x80\"}",
        "{\"name\":\"\xED\xA0\x80\"}",
        "{\"name\":\"\xF0\x9F\x98\"}",
        R"({"name":5})",
        R"({"isSharp":1})",
        R"({"small":128})",
        R"({"small":1.0})",
        R"({"small":"1"})",
        R"({"small":null})",
        R"({"count":-1})",
        R"({"weight":1e39})",
        R"({"weight":01})",
        R"({"weight":.5})",
        R"({"weight":NaN})",
        R"({"metal":"Tin"})",
        R"({"metal":128})",
        R"({"forged":"yesterday"})",
        R"({"owners":{"x":"y"}})",
        R"({"stamp":[256]})",
        R"({"unknown":tru})",
        R"({"unknown":[1 2]})",
        R"({"parts":[{"__type__":"Test.Weapon","__value__":{}}]})",
        R"({"parts":[{"__type__":"Test.Part"}]})",
        R"({"parts":[{"__type__":"Test.Part","value":{}}]})",
        R"({"parts":[{"__type__":"Test.Part","__value__":{},"third":1}]})",
    };
    for (const char* text : texts)
        EXPECT_THROW(engine::ReadJson<Weapon>(text, engine::ETypeHints::On), engine::Error) << text;

    // The outer object counts as a level too: 63 brackets make 64 levels, which is the most that
    // is read, and 64 brackets make 65.
    const auto nested = [](std::size_t depth) {
        return R"({"unknown":)" + std::string(depth, '[') + std::string(depth, ']') + "}";
    };
    EXPECT_NO_THROW(engine::ReadJson<Weapon>(nested(63)));
    EXPECT_THROW(engine::ReadJson<Weapon>(nested(64)), engine::Error);

    try {
        engine::ReadJson<Weapon>("{\n  \"small\": 1000}");
        // Reached only if the read did not throw.
        ADD_FAILURE();
    } catch (const engine::Error& error) {
        // The number begins in column 12 and takes four characters, so 16 is the place just behind
        // it, where the reader stands once it knows the value.
        EXPECT_THAT(error.what(), testing::HasSubstr("line 2, column 16: 1000"));
    }
}

TEST(Json, ValuesWhoseRecordTheTextNames)
{
    const std::string text = R"( {"Test.GridPoint": {"column": 4, "row": 5}, "other": [1, "a"]} )";
    GridPoint point;
    std::vector<std::string> seen;
    engine::JsonValue(text).ForEachMember([&](std::string_view name, engine::JsonValue value) {
        seen.emplace_back(name);
        if (value.IsObject()) {
            // Text() is the value's own piece of JSON, so it can be read as a document of its own.
            // The callback receives "row", which GridPoint does not have.
            engine::ReadJson(value.Text(), engine::RecordOf<GridPoint>(), &point,
                             {.unknownMember = [&](const engine::RecordType&, std::string_view member) {
                                 seen.emplace_back(member);
                             }});
        }
        // Does nothing for the object, which is why only the elements of "other" are seen. A text
        // element keeps its quotes.
        value.ForEachElement([&](engine::JsonValue element) { seen.emplace_back(element.Text()); });
    });
    EXPECT_EQ(point.column, 4);
    EXPECT_THAT(seen, testing::ElementsAre("Test.GridPoint", "row", "other", "1", "\"a\""));
    // The constructor checks the syntax, so the error comes before any member is visited.
    EXPECT_THROW(engine::JsonValue("{\"a\":}"), engine::Error);
}

}

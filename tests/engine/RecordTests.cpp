/*
 * Checks that enumerations and records can be read, written and built through their runtime
 * descriptions alone. The types are first declared to the engine by macro, then described with
 * their members and their base or derived types. The tests look up a description, follow it to
 * untyped pointers into a real object, write through those and compare the outcome with plain C++
 * access.
 */
#include "engine/Record.h"

#include <gtest/gtest.h>

#include <deque>
#include <map>
#include <set>

namespace {

// Red is -1, Green 0 and Blue 16. Last repeats Blue's value, so there are four enumerators but
// three values, and the text of Last is "Blue".
ENGINE_ENUM(EColour, std::int8_t, "Test.EColour", Red = -1, Green, // the middle one
            Blue = 0x10, Last = Blue, );

struct Shape
{
    virtual ~Shape() = default;
    std::int32_t corners = 0;
};
ENGINE_RECORD(Shape);

struct Tagged
{
    std::int64_t tag = 7;
};

struct Square : Tagged, Shape
{
    float side = 2;
};
ENGINE_RECORD(Square);

struct Drawing
{
    std::vector<std::shared_ptr<Shape>> shapes;
    std::map<std::string, std::deque<bool>> marks;
    std::optional<EColour> colour;
    std::set<std::int32_t> numbers;
    std::vector<Drawing> parts;
    std::string template_;
};
ENGINE_RECORD(Drawing);

ENGINE_DESCRIBE(Shape, "Test.Shape")
{
    record.Derived<Square>();
    ENGINE_MEMBERS(corners);
}

ENGINE_DESCRIBE(Square, "Test.Square")
{
    record.Base<Shape>();
    ENGINE_MEMBERS(side);
}

ENGINE_DESCRIBE(Drawing, "Test.Drawing")
{
    ENGINE_MEMBERS(shapes, marks, colour, numbers, parts);
    // The word template is a C++ keyword, so the member is looked up by a name other than its own,
    // and Find("template_") yields null.
    ENGINE_MEMBER_AS(template_, "template", "_template");
}

TEST(Enumeration, NamesAndValues)
{
    const engine::EnumerationType& type = engine::EnumerationOf<EColour>();
    EXPECT_EQ(type.Enumerators().size(), 4u);
    EXPECT_EQ(engine::EnumerationText(EColour::Red), "Red");
    EXPECT_EQ(engine::EnumerationText(EColour::Last), "Blue");
    EXPECT_EQ(engine::EnumerationText(static_cast<EColour>(5)), "5");
    EXPECT_EQ(type.ValueOf("Green, Blue"), 16);
    EXPECT_EQ(type.ValueOf("-1"), -1);
    EXPECT_FALSE(type.ValueOf("green"));
    EXPECT_FALSE(type.ValueOf("1,000"));

    EColour colour{};
    // 255 has the same eight bits as -1, so a mere cast would yield Red; a value outside
    // std::int8_t is refused instead.
    EXPECT_FALSE(engine::TryParseEnumeration("255", colour));
    EXPECT_TRUE(engine::TryParseEnumeration("Red", colour));
    EXPECT_EQ(type.Read(&colour), -1);
    EXPECT_FALSE(type.Write(&colour, 200));
    EXPECT_TRUE(type.Write(&colour, 16));
    EXPECT_EQ(colour, EColour::Blue);
}

TEST(Record, MembersAreReachedThroughTheDescription)
{
    Drawing drawing;
    const engine::RecordType& type = engine::RecordOf<Drawing>();
    const engine::Member* shapes = type.Find("shapes");
    ASSERT_NE(shapes, nullptr);
    // The appended element is still an empty shared_ptr. It takes a second call, create, to put a
    // Square into it.
    void* pointer = shapes->type->list->append(shapes->In(&drawing));
    const engine::ValueType& element = *shapes->type->element;
    const engine::RecordType* square = element.record().FindConcrete("Test.Square");
    ASSERT_NE(square, nullptr);
    void* object = element.owned->create(pointer, *square);
    *static_cast<float*>(square->Find("side")->In(object)) = 5;
    *static_cast<std::int32_t*>(square->Find("corners")->In(object)) = 4;
    ASSERT_EQ(drawing.shapes.size(), 1u);
    EXPECT_EQ(drawing.shapes[0]->corners, 4);
    EXPECT_EQ(dynamic_cast<Square&>(*drawing.shapes[0]).side, 5);

    const engine::RecordType* concrete = nullptr;
    EXPECT_EQ(element.owned->get(pointer, concrete), object);
    EXPECT_EQ(concrete, square);
    EXPECT_EQ(element.record().FindConcrete("Test.Drawing"), nullptr);

    const engine::Member* marks = type.Find("marks");
    // The callback fills the new key and value in place. A deque<bool> has real bool objects to
    // point at, which the packed std::vector<bool> has not.
    marks->type->map->add(marks->In(&drawing), [&](void* key, void* value) {
        *static_cast<std::string*>(key) = "a";
        *static_cast<bool*>(marks->type->element->list->append(value)) = true;
    });
    EXPECT_EQ(drawing.marks.at("a"), std::deque<bool>{true});
    EXPECT_EQ(type.Find("template")->storedName, "_template");
    EXPECT_EQ(type.Find("template_"), nullptr);
}

}

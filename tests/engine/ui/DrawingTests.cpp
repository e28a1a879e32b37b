/*
 * Checks what images and labels hand to the renderer: quads, pieces of text, colours and clip
 * rectangles. The fixture installs a renderer that copies each list it is given into the fixture's
 * own, so Drawn can run a frame and then pick out the shapes of one kind. Tests add components
 * below the canvas, change them and draw again. Expected places follow from a screen with its
 * middle at (360, 640), where added objects are centred.
 */
#include "engine/render/IRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/OpacityGroup.h"
#include "support/FixedFont.h"
#include "support/ManualClock.h"

#include <gmock/gmock.h>

#include <cmath>
#include <limits>

using namespace engine;
using testing::ElementsAre;
using testing::FloatNear;

namespace {

// Keeps only the latest list, as each Draw overwrites the one before. The list belongs to the
// fixture and is held by reference, so it has to exist whenever a frame is drawn.
class RecordingRenderer : public IRenderer
{
public:
    explicit RecordingRenderer(DrawList& last) : m_last(last) {}

    bool IsDrawing() const override { return true; }
    void Draw(const DrawList& list) override { m_last = list; }
    Picture Capture() const override { return {}; }

private:
    DrawList& m_last;
};

class DrawingTests : public testing::Test
{
protected:
    DrawingTests()
    {
        Font::SetDefault(std::make_shared<FixedFont>());
        IRenderer::SetInstance(std::make_unique<RecordingRenderer>(list));
    }

    template <class T>
    static T& Add(SceneObject& parent, Vector2 size = {100, 100})
    {
        // T must offer GetRect. The parent may be the canvas or an object added before, which is
        // how groups and clips are nested.
        T& added = SceneObject::Create("Object", &parent).AddComponent<T>();
        added.GetRect().SetSize(size);
        return added;
    }

    template <class Shape>
    std::vector<Shape> Drawn()
    {
        // Each call runs a new frame, so changes made since the last call show up here. The list
        // stays readable afterwards, for clips and counts.
        clock.RunFrame();
        std::vector<Shape> shapes;
        for (const DrawItem& item : list.Items()) {
            if (const Shape* shape = std::get_if<Shape>(&item.shape))
                shapes.push_back(*shape);
        }
        return shapes;
    }

    ManualClock clock;
    DrawList list;
    // Initialised after clock and list, but before the constructor's body sets the font and the
    // renderer.
    SceneObject& canvas = SceneObject::Create("Canvas").AddComponent<Canvas>().Object();
};

// Splits the quad along the diagonal from corner 0 to corner 2, so the corners must go round in
// order. Either direction works, and a quad with two equal corners counts as the triangle it is.
float Area(const DrawQuad& quad)
{
    const auto& corners = quad.corners;
    const auto triangle = [&](std::size_t a, std::size_t b, std::size_t c) {
        const Vector2 ab = corners[b].position - corners[a].position;
        const Vector2 ac = corners[c].position - corners[a].position;
        return std::abs(ab.x * ac.y - ab.y * ac.x) / 2;
    };
    return triangle(0, 1, 2) + triangle(0, 2, 3);
}

TEST_F(DrawingTests, FillsCoverTheirShare)
{
    auto& image = Add<Image>(canvas, {100, 100});
    for (const EFill fill : {EFill::LeftToRight, EFill::RightToLeft, EFill::BottomToTop, EFill::TopToBottom}) {
        image.SetFill(fill);
        image.SetFillAmount(0.3f);
        const std::vector<DrawQuad> quads = Drawn<DrawQuad>();
        ASSERT_EQ(quads.size(), 1u);
        EXPECT_NEAR(Area(quads[0]), 3000, 1) << EnumerationText(fill);
    }
    // Where the hand is after a share of its turn, the area covered is known at the eighths.
    for (const EFill fill : {EFill::Clockwise, EFill::CounterClockwise}) {
        // Each eighth of a turn adds an equal triangle of 50 * 50 / 2 = 1250, so three eighths
        // cover 3750 of the 10000.
        for (int eighths = 0; eighths <= 8; ++eighths) {
            image.SetFill(fill);
            image.SetFillAmount(static_cast<float>(eighths) / 8);
            float area = 0;
            for (const DrawQuad& quad : Drawn<DrawQuad>()) {
                area += Area(quad);
                for (const DrawVertex& corner : quad.corners) {
                    // The image reaches from 310 to 410. Up to half a turn a clockwise hand may
                    // only touch the right half and the other only the left, save for corners on
                    // the middle line itself.
                    const bool isRight = corner.position.x >= 359.9f;
                    EXPECT_TRUE(eighths > 4 || isRight == (fill == EFill::Clockwise) ||
                                std::abs(corner.position.x - 360) < 0.1f);
                }
            }
            EXPECT_NEAR(area, 10000.0f * static_cast<float>(eighths) / 8, 1);
        }
    }
}

TEST_F(DrawingTests, AStraightFillKeepsTheBorders)
{
    auto& image = Add<Image>(canvas, {200, 100});
    image.SetSprite(std::make_shared<Sprite>(Sprite{"bar", nullptr, {0, 0, 40, 20}, {10, 0, 20, 0}}));
    image.SetFill(EFill::LeftToRight);
    // Half of 200 leaves 100, and the borders of 10 and 20 stay whole, so the middle shrinks to
    // 70. At a height of 100 that gives the areas 1000, 7000 and 2000.
    image.SetFillAmount(0.5f);
    const std::vector<DrawQuad> quads = Drawn<DrawQuad>();
    ASSERT_EQ(quads.size(), 3u);
    EXPECT_THAT((std::vector{Area(quads[0]), Area(quads[1]), Area(quads[2])}),
                ElementsAre(FloatNear(1000, 1), FloatNear(7000, 1), FloatNear(2000, 1)));
}

TEST_F(DrawingTests, BordersKeepTheirSize)
{
    auto picture = std::make_shared<Picture>();
    picture->width = picture->height = 100;
    auto sprite = std::make_shared<Sprite>(Sprite{"frame", picture, {50, 0, 40, 20}, {10, 5, 20, 5}});
    auto& image = Add<Image>(canvas, {200, 100});
    image.SetSprite(sprite);
    const auto columns = [this] {
        std::vector<std::pair<float, float>> lines;
        // The first three quads are one row. 260 is the left edge of the image, so the places
        // count from there.
        for (const DrawQuad& quad : Drawn<DrawQuad>()) {
            const DrawVertex& vertex = quad.corners[0];
            if (lines.size() < 3)
                lines.emplace_back(vertex.position.x - 260, vertex.picturePoint.x);
        }
        return lines;
    };
    // On screen the columns begin at 0, 10 and 200 - 20 = 180. In the picture the sprite begins at
    // 50 of 100, and its right border at 50 + 40 - 20 = 70.
    EXPECT_THAT(columns(), ElementsAre(std::pair(0.0f, 0.5f), std::pair(10.0f, 0.6f), std::pair(180.0f, 0.7f)));
    EXPECT_EQ(list.Items().size(), 9u);
    image.SetNativeSize();
    EXPECT_EQ(image.GetRect().Size(), (Vector2{40, 20}));
    // 15 is less than the borders' 10 + 20, so the middle column goes and two columns of three
    // rows remain.
    image.GetRect().SetSize({15, 100});
    EXPECT_EQ(Drawn<DrawQuad>().size(), 6u) << "borders meet where there is no room between them";
}

TEST_F(DrawingTests, GroupsShadeAndClipsCut)
{
    auto& group = Add<OpacityGroup>(canvas, {300, 300});
    group.SetAlpha(0.5f);
    SceneObject& clip = Add<ClipArea>(group.Object(), {50, 50}).Object();
    auto& image = Add<Image>(clip);
    image.SetColor({1, 0, 0, 0.5f});
    ASSERT_EQ(Drawn<DrawQuad>().size(), 1u);
    // The clip of 50 by 50 is centred: 360 - 25 = 335 and 640 - 25 = 615. The alphas of group and
    // image multiply to 0.25, and at 0 nothing is drawn at all.
    EXPECT_EQ(list.Items()[0].clip, (Rect{335, 615, 50, 50}));
    EXPECT_EQ(Drawn<DrawQuad>()[0].color.a, 0.25f);
    group.SetAlpha(0);
    EXPECT_TRUE(Drawn<DrawQuad>().empty());
}

TEST_F(DrawingTests, TextsBreakIntoLines)
{
    // The space at a break stays on its line, even past the width, and an empty line draws
    // nothing. A tag is no place to break, and a word longer than a line starts a new one before
    // it is cut. Closing marks, small kana and the long vowel sign do not begin a line, nor does
    // an opening bracket end one. Devanagari is cut only between whole letters.
    struct
    {
        const char* text;
        float width; // characters
        // "|" separates pieces of one line that are drawn apart because a tag stands between them.
        std::vector<std::string> lines;
    } const cases[] = {
        {"one two three", 7, {"one two ", "three"}},
        {"one two", 7, {"one two"}},
        {"a<br><br>b", 7, {"a", "b"}},
        {"<b>no</b>break here", 9, {"no|break ", "here"}},
        {"unbreakable", 4, {"unbr", "eaka", "ble"}},
        {"to unbreakable", 5, {"to ", "unbre", "akabl", "e"}},
        {"攻撃力、上昇", 4, {"攻撃力、", "上昇"}},
        {"村は「町」", 3, {"村は", "「町」"}},
        {"サーバーちょっと", 3, {"サー", "バー", "ちょっ", "と"}},
        {"「<b>村</b>」Lv.3の剣", 5, {"「|村|」", "Lv.3の", "剣"}},
        {"नमस्ते", 4, {"नम", "स्ते"}},
        {"한국어 이름", 4, {"한국어 ", "이름"}},
        {"<size=40>A</size>bcd", 3, {"A|b", "cd"}},
    };
    auto& label = Add<Label>(canvas);
    label.SetFontSize(20);
    for (const auto& test : cases) {
        label.GetRect().SetSize({test.width * 10, 100});
        label.SetText(test.text);
        std::vector<std::string> lines;
        float baseline = std::numeric_limits<float>::infinity();
        for (const DrawText& text : Drawn<DrawText>()) {
            // A lower baseline means a new line, as y grows upwards. Starting from infinity makes
            // the first piece open one.
            if (text.origin.y < baseline)
                lines.emplace_back(text.text);
            else
                lines.back() += "|" + text.text;
            baseline = text.origin.y;
        }
        EXPECT_EQ(lines, test.lines);
    }
}

TEST_F(DrawingTests, LabelsPlaceAndColourTheirText)
{
    auto& label = Add<Label>(canvas, {200, 100});
    label.SetFontSize(20);
    label.SetText("ab<color=#00FF00>cd</color><br>ef");
    label.SetAlignment(EAlignment::BottomRight);
    std::vector<DrawText> texts = Drawn<DrawText>();
    ASSERT_EQ(texts.size(), 3u);
    // The label ends at 460 on the right and 590 at the bottom. "abcd" is 40 wide and starts at
    // 420, "ef" is 20 wide and starts at 440, and the baselines are one line of 20 apart.
    EXPECT_EQ(texts[0].origin, (Vector2{420, 615}));
    EXPECT_EQ(texts[1].origin, (Vector2{440, 615}));
    EXPECT_EQ(texts[2].origin, (Vector2{440, 595}));
    EXPECT_EQ(texts[1].color, (Color{0, 1, 0, 1}));
    EXPECT_EQ(label.PreferredSize(EAxis::Horizontal), 40);
    EXPECT_EQ(label.PreferredSize(EAxis::Vertical), 40);

    label.SetOverridesTagColors(true);
    label.GetRect().SetLocalEulerAngles({0, 0, 90});
    texts = Drawn<DrawText>();
    EXPECT_EQ(texts[1].color, Color::White());
    // After a quarter turn the text runs upwards, so its right is (0, 1).
    EXPECT_EQ(texts[0].right, (Vector2{0, 1}));
}

TEST_F(DrawingTests, DarkTagColoursAreLightenedInADarkOutline)
{
    auto& label = Add<Label>(canvas, {200, 100});
    label.SetText("<color=#008000>a</color><color=#FFFF00>b</color>");
    // 0x80 of 0xFF is about 0.502, so without an outline the tag's colour is left alone.
    EXPECT_LT(Drawn<DrawText>()[0].color.g, 0.51f);

    label.SetMaterial(std::make_shared<TextMaterial>(TextMaterial{Color::Black(), 2}));
    const std::vector<DrawText> texts = Drawn<DrawText>(); // outlines first
    ASSERT_EQ(texts.size(), 4u);
    EXPECT_EQ(texts[0].color, Color::Black());
    // Items 0 and 1 are the outlines, 2 and 3 the letters. The dark green is raised to full green,
    // while the yellow is bright enough to stay as it is.
    EXPECT_EQ(texts[2].color.g, 1);
    EXPECT_LT(texts[2].color.r, 0.3f); // still green
    EXPECT_EQ(texts[3].color, (Color{1, 1, 0, 1}));
}

// Whoever wrote it, it must not cover what stands beside.
TEST_F(DrawingTests, LabelsCutPlainTextAtTheirRectangle)
{
    auto& label = Add<Label>(canvas, {100, 50});
    label.SetFontSize(20);
    label.SetRich(false);
    label.SetText("A name\nthat is much too long");
    // Without wrapping, the line break turns into a space. The 28 letters are 280 wide in a
    // rectangle of 100, so they start at its left edge and the clip cuts the rest.
    label.SetWraps(false);
    std::vector<DrawText> texts = Drawn<DrawText>();
    ASSERT_EQ(texts.size(), 1u);
    EXPECT_EQ(texts[0].text, "A name that is much too long");
    EXPECT_EQ(texts[0].origin.x, label.GetRect().WorldBounds().x);
    EXPECT_EQ(list.Items().back().clip, label.GetRect().WorldBounds());

    label.SetWraps(true);
    label.SetText("One line\nand <b>two</b> and three");
    texts = Drawn<DrawText>();
    // Two lines of 20 fit into the height of 50, and a third would not. Tags are plain letters
    // here, so "<b>two</b>" is 10 long and no longer fits behind "and ".
    ASSERT_EQ(texts.size(), 2u);
    EXPECT_EQ(texts[1].text, "and ");
}

}

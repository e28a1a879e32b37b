/*
 * Paints a draw list into a framebuffer as batches of triangles, limited to the areas asked for.
 * Paint first drops the textures of ended pictures, then draws a reduced world and the views of
 * images into targets of their own, and last goes through the areas. There the items run from back
 * to front: most become corners that Add gathers, and Flush sends them off when the texture or the
 * clip changes. A view in the list is drawn at once, after a flush, so the order holds.
 */
#include "engine/render/gl/QuadPainter.h"

#include "engine/render/DrawnAreas.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace engine {

namespace {

// Works in pixels. The colour gets its alpha multiplied in here, as the blending expects. Colour
// and level can be flat because the corners of a quad share them.
constexpr std::string_view Vertices = R"(
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texturePoint;
layout(location = 2) in vec4 cornerColor;
layout(location = 3) in float pictureLevel;
uniform vec4 toClip; // factors and offsets
out vec2 point;
flat out vec4 color;
flat out float level;
void main()
{
    gl_Position = vec4(position * toClip.xy + toClip.zw, 0, 1);
    point = texturePoint;
    level = pictureLevel;
    color = clamp(cornerColor, 0., 1.);
    color.rgb *= color.a;
})";

constexpr std::string_view PlainFragments = R"(
flat in vec4 color;
out vec4 pixel;
void main() { pixel = color; })";

// The level comes with the quad and is not derived from neighbouring pixels. A fraction is mixed
// or rounded as the filter says.
constexpr std::string_view TexturedFragments = R"(
in vec2 point;
flat in vec4 color;
flat in float level;
uniform sampler2D picture;
out vec4 pixel;
void main() { pixel = textureLod(picture, point, level) * color; })";

// Of a picture: the whole, then ever half as large. The margins in atlases are wide enough for so many.
constexpr std::int32_t MostLevels = 4;

// True when all pixels are opaque.
bool MultiplyAlpha(std::span<std::uint8_t> pixels)
{
    // Stays 255 only if each alpha is 255, since any smaller value lacks a bit.
    std::uint8_t common = 255;
    for (std::uint8_t* pixel = pixels.data(); pixel != pixels.data() + pixels.size(); pixel += 4) {
        // Adding 127 rounds to the nearest: 201 at an alpha of 128 is 100.9 and becomes 101, not
        // 100.
        for (int channel = 0; channel < 3; ++channel)
            pixel[channel] = static_cast<std::uint8_t>((pixel[channel] * pixel[3] + 127) / 255);
        common &= pixel[3];
    }
    return common == 255;
}

// Adds rows of half the width: each pixel is the mean of four. An odd last row or column is left out.
void AddHalved(const Picture& picture, std::vector<std::uint8_t>& pixels)
{
    const std::size_t rowLength = std::size_t{4} * picture.width;
    const std::size_t former = pixels.size();
    // Appends, so that strips halved one after another make up one picture.
    pixels.resize(former + std::size_t{4} * (picture.width / 2) * (picture.height / 2));
    // Taken after the resize, which may move the pixels.
    std::uint8_t* mean = pixels.data() + former;
    for (std::int32_t row = 0; row < picture.height / 2; ++row) {
        const std::uint8_t* above = picture.pixels.data() + 2 * row * rowLength;
        const std::uint8_t* below = above + rowLength;
        for (std::int32_t column = 0; column < picture.width / 2; ++column, above += 8, below += 8, mean += 4) {
            // Adding 2 rounds: 10, 10, 11 and 11 give 44 / 4 = 11. The mean is right only with
            // alpha multiplied in; otherwise the colour of transparent pixels would show at edges.
            for (int channel = 0; channel < 4; ++channel)
                mean[channel] = (above[channel] + above[channel + 4] + below[channel] + below[channel + 4] + 2) / 4;
        }
    }
}

// Without its smaller versions an icon that is shown in small would be dotted.
GlTexture TextureFrom(const Picture& picture, bool& isOpaque)
{
    constexpr std::int32_t RowsAtOnce = 64; // small parts stay in the processor's cache
    const auto shorterSide = static_cast<unsigned>(std::min(picture.width, picture.height));
    // Keeps every level at least one pixel wide and high: a shorter side of 5 allows three, of 5,
    // 2 and 1 pixels, and one of 64 would allow seven but is held to four.
    const std::int32_t levels = std::min<std::int32_t>(std::bit_width(shorterSide), MostLevels);
    GlTexture texture({picture.width, picture.height}, levels);

    isOpaque = true;
    Picture smaller{picture.width / 2, picture.height / 2, {}};
    smaller.pixels.reserve(std::size_t{4} * smaller.width * smaller.height);
    Picture part{picture.width, 0, {}};
    // The number of rows at once has to be even, so that only the last strip can have an odd row
    // to leave out. A height of 130 makes strips of 64, 64 and 2, whose halves add up to 65.
    for (std::int32_t top = 0; top < picture.height; top += RowsAtOnce) {
        part.height = std::min(RowsAtOnce, picture.height - top);
        const std::ptrdiff_t rowLength = std::ptrdiff_t{4} * picture.width;
        const auto begin = picture.pixels.begin() + top * rowLength;
        // A copy, because the alpha is multiplied in place and the picture is shared.
        part.pixels.assign(begin, begin + part.height * rowLength);
        // Not a short-circuiting "and": strips after a transparent one have to be multiplied too.
        isOpaque &= MultiplyAlpha(part.pixels);
        texture.Write({0, top}, {part.width, part.height}, part.pixels.data());
        AddHalved(part, smaller.pixels);
    }
    // Each level is made from the one before, which costs less than going back to the whole
    // picture.
    for (std::int32_t level = 1; level < levels; ++level) {
        texture.Write({}, {smaller.width, smaller.height}, smaller.pixels.data(), level);
        Picture half{smaller.width / 2, smaller.height / 2, {}};
        AddHalved(smaller, half.pixels);
        smaller = std::move(half);
    }
    return texture;
}

void Begin(GLuint framebuffer, Vector2Int size)
{
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, size.x, size.y);
    // Clearing heeds the scissor, so one left over from an area would leave part of a target
    // uncleared.
    glDisable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    // The source counts in full because its alpha is multiplied in already.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

// Within the scissor, if there is one.
void Empty(Color background)
{
    glClearColor(background.r, background.g, background.b, background.a);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

// The main camera's, which comes first. Null without a camera.
const View* MainViewOf(const DrawList& list)
{
    const View* view = list.Items().empty() ? nullptr : std::get_if<View>(&list.Items().front().shape);
    return view != nullptr && view->lens ? view : nullptr;
}

Color BackgroundOf(const DrawList& list)
{
    const View* view = MainViewOf(list);
    const Color color = view != nullptr ? view->background.value_or(Color::Black()) : Color::Black();
    // The alpha is set to 1 whatever the camera says, so that the output begins opaque.
    return {color.r, color.g, color.b, 1};
}

}

QuadPainter::QuadPainter() : m_plainProgram(Vertices, PlainFragments), m_texturedProgram(Vertices, TexturedFragments)
{
    // The array remembers this layout for Flush. It has to match the shader's locations and the
    // floats of Corner, in order and without padding.
    glBindVertexArray(m_array);
    glBindBuffer(GL_ARRAY_BUFFER, m_buffer);
    DescribeAttributes(0, {2, 2, 4, 1});
    // A bound sampler overrides the texture's own filters. This one reads the largest level alone,
    // and Flush chooses when.
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glSamplerParameteri(m_wholeSampler, filter, GL_LINEAR);
    for (const GLenum direction : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glSamplerParameteri(m_wholeSampler, direction, GL_CLAMP_TO_EDGE);
}

void QuadPainter::Paint(const DrawList& list, const Output& output, std::span<const Rect> areas)
{
    // The keys are addresses, which a new picture may take over from an ended one. Removing those
    // entries before any lookup keeps it from getting the old texture.
    std::erase_if(m_textures, [](const auto& entry) { return entry.second.picture.expired(); });
    m_glyphs.Tidy();
    m_world.Tidy();
    m_output = output;
    const Vector2 size{static_cast<float>(output.size.x), static_cast<float>(output.size.y)};
    m_scale = {size.x / output.screen.x, size.y / output.screen.y};
    for (GlProgram* program : {&m_plainProgram, &m_texturedProgram}) {
        program->Use();
        // Corners count pixels down from the top, clip space runs up from -1 to 1. At a height of
        // 600, y = 0 becomes 1 and y = 600 becomes -1.
        program->SetVector("toClip", 2 / size.x, -2 / size.y, -1, 1);
    }

    // These two bind framebuffers of their own, so they come before the first area binds the
    // output.
    PaintWorld(list);
    PaintImages(list, areas);
    for (const Rect& area : areas)
        PaintArea(list, area);
}

void QuadPainter::PaintArea(const DrawList& list, const Rect& area)
{
    Begin(m_output.framebuffer, m_output.size);
    // PixelsIn holds its result within m_area. That is the whole output for the first call and
    // then the area itself, so no item's clip can reach beyond it.
    m_area = {{}, m_output.size};
    m_area = m_clip = PixelsIn(WithEdge(area));
    glEnable(GL_SCISSOR_TEST);
    // OpenGL counts the scissor from the bottom, and PixelsIn does not turn y round, so areas
    // count from the bottom too, unlike the corners.
    glScissor(m_clip.corner.x, m_clip.corner.y, m_clip.size.x, m_clip.size.y);

    const std::span<const DrawItem> items = list.Items();
    // Searches from the front for an item that hides all behind it. If that is item 2 of five,
    // first ends at 3: item 2 serves as the background and only 3 and 4 are drawn over it. At 0
    // nothing hides the rest, and the area is cleared.
    std::size_t first = items.size();
    while (first > 0 && !Hides(items[first - 1], area))
        --first;
    if (first == 0) {
        Empty(BackgroundOf(list));
    } else {
        glDisable(GL_BLEND);
        Draw(std::get<DrawQuad>(items[first - 1].shape));
        // Has to happen while blending is off; the gathered quad would otherwise be drawn later,
        // with it on.
        Flush();
        glEnable(GL_BLEND);
    }
    m_image = 0;
    for (std::size_t index = 0; index < items.size(); ++index) {
        const DrawItem& item = items[index];
        if (index >= first && IsSeenIn(area, item)) {
            SetClip(item.clip);
            // The first item is then the main view, which PaintWorld has already drawn in small.
            if (m_smallWorld && index == 0)
                StretchWorld();
            else
                std::visit([this](const auto& shape) { Draw(shape); }, item.shape);
        }
        // Counts images that were passed over too, since PaintImages keeps an entry for each one
        // in the list.
        m_image += std::holds_alternative<DrawImage>(item.shape) ? 1 : 0;
    }
    Flush();
}

// Whether nothing behind the item shows in the area.
bool QuadPainter::Hides(const DrawItem& item, const Rect& area)
{
    const auto* quad = std::get_if<DrawQuad>(&item.shape);
    if (quad == nullptr || quad->color.a < 1)
        return false;
    const auto& [a, b, c, d] = quad->corners;
    // The corners may go round starting with an upright or a level edge. A turned quad is refused,
    // because its bounds cover more than it does itself.
    const bool isUpright = (a.position.x == b.position.x && b.position.y == c.position.y &&
                            c.position.x == d.position.x && d.position.y == a.position.y) ||
                           (a.position.y == b.position.y && b.position.x == c.position.x &&
                            c.position.y == d.position.y && d.position.x == a.position.x);
    // Painting adds one pixel around the area and rounding up to half of another, so two are asked
    // for. Cut to the screen, or a quad that just fills it could not hide anything at the rim.
    const Rect seen = Overlap(WithEdge(WithEdge(area)), {0, 0, m_output.screen.x, m_output.screen.y});
    const Rect covered = AreaOf(item);
    // The texture is asked for last, because that may have to make it, which is wasted on a quad
    // that does not cover the area.
    return isUpright && covered.x <= seen.x && covered.y <= seen.y && covered.XMax() >= seen.XMax() &&
           covered.YMax() >= seen.YMax() && (!quad->picture || TextureOf(quad->picture).isOpaque);
}

// The area with the pixels that it touches.
Rect QuadPainter::WithEdge(const Rect& area) const
{
    // One pixel in screen units: at a scale of 2 it is 0.5, so an area 10 wide becomes 11.
    const Vector2 edge{1 / m_scale.x, 1 / m_scale.y};
    return {area.x - edge.x, area.y - edge.y, area.width + 2 * edge.x, area.height + 2 * edge.y};
}

bool QuadPainter::IsSeenIn(const Rect& area, const DrawItem& item) const
{
    // Widened as in Hides, so that an item which only reaches the added pixels is still drawn.
    // Mere contact has no width or height and does not count.
    const Rect seen = Overlap(WithEdge(WithEdge(area)), AreaOf(item));
    return seen.width > 0 && seen.height > 0;
}

void QuadPainter::PaintWorld(const DrawList& list)
{
    const View* view = MainViewOf(list);
    // Without the small world PaintArea draws the view itself at full size; the reset is what
    // tells it so.
    if (view == nullptr || m_output.worldScale >= 1 || view->IsEmpty()) {
        m_smallWorld.reset();
        return;
    }
    // At a scale of 0.5 a length of 1081 becomes 541. The least is 1, since a target cannot be
    // empty.
    const auto scaled = [this](std::int32_t length) {
        return std::max(ToInt32(std::round(static_cast<float>(length) * m_output.worldScale)), 1);
    };
    const Vector2Int size{scaled(m_output.size.x), scaled(m_output.size.y)};
    if (!m_smallWorld || !m_smallWorld->Fits(size, m_output.isSmooth))
        m_smallWorld.emplace(size, m_output.isSmooth);
    // Drawn whole and once, however many areas then show parts of it.
    Begin(m_smallWorld->Framebuffer(), size);
    Empty(BackgroundOf(list));
    m_world.Draw(*view, m_output.screen);
    m_smallWorld->Resolve();
}

void QuadPainter::PaintImages(const DrawList& list, std::span<const Rect> areas)
{
    constexpr bool IsSmooth = true; // also without a card: they are small
    std::size_t count = 0;
    for (const DrawItem& item : list.Items()) {
        const auto* image = std::get_if<DrawImage>(&item.shape);
        if (image == nullptr)
            continue;
        // The length of a side on the output, but no more than the image's own: 512 pixels shown
        // 130.4 long are drawn as 130, and shown 900 long they stay 512 and are stretched. Corner
        // 3 gives the width, corner 1 the height.
        const auto shown = [&](std::size_t corner, std::int32_t most) {
            const float length = ToPixelVector(image->corners[corner] - image->corners[0]).Length();
            return std::clamp(ToInt32(std::round(length)), 1, std::max(most, 1));
        };
        const Vector2Int size{shown(3, image->size.x), shown(1, image->size.y)};
        if (count == m_images.size())
            m_images.emplace_back();
        // Entries go by the order of images in the list, so a target is used again as long as its
        // size stays the same.
        auto& [target, filled] = m_images[count++];
        // Its entry is counted already, which keeps the later ones in step with m_image. PaintArea
        // puts the same question for each area, so it does not draw from an entry passed over
        // here.
        if (std::ranges::none_of(areas, [&](const Rect& area) { return IsSeenIn(area, item); }))
            continue;
        if (!target || !target->Fits(size, IsSmooth))
            target.emplace(size, IsSmooth);
        const Rect share = FilledShare(image->view);
        filled = PixelsIn(share, size, 1);
        const PixelArea read = PixelsIn(share, size, 2); // smooth scaling looks beside what is shown
        Begin(target->Framebuffer(), size);
        Empty(Color::Clear());
        m_world.Draw(image->view, m_output.screen);
        target->Resolve(read.corner, read.size);
    }
    // Ends the targets of images beyond those in this list.
    m_images.resize(count);
}

// Those of an image of this size that the share touches, and so many more on all sides.
QuadPainter::PixelArea QuadPainter::PixelsIn(const Rect& share, Vector2Int size, std::int32_t edge)
{
    // Rounds outwards and stays within the image. A share from 0.25 to 0.5 of 101 pixels, with an
    // edge of 1, begins at 25 - 1 = 24 and ends at 51 + 1 = 52, which makes 28 pixels.
    const auto first = [edge](float from, std::int32_t length) {
        return std::max(ToInt32(std::floor(from * static_cast<float>(length))) - edge, 0);
    };
    const auto end = [edge](float to, std::int32_t length) {
        return std::min(ToInt32(std::ceil(to * static_cast<float>(length))) + edge, length);
    };
    const Vector2Int corner{first(share.x, size.x), first(share.y, size.y)};
    return {corner, {end(share.XMax(), size.x) - corner.x, end(share.YMax(), size.y) - corner.y}};
}

// Those of the area that is being painted.
QuadPainter::PixelArea QuadPainter::PixelsIn(const Rect& area) const
{
    // The edges are rounded, not the size, so areas side by side meet without gap or overlap. One
    // that lies wholly outside is held to the border on both sides and gets the size 0.
    const auto round = [](float pixels, std::int32_t least, std::int32_t length) {
        return static_cast<std::int32_t>(
            std::lround(std::clamp(pixels, static_cast<float>(least), static_cast<float>(least + length))));
    };
    const auto& [least, size] = m_area;
    const Vector2Int corner{round(area.x * m_scale.x, least.x, size.x), round(area.y * m_scale.y, least.y, size.y)};
    return {corner,
            {round(area.XMax() * m_scale.x, least.x, size.x) - corner.x,
             round(area.YMax() * m_scale.y, least.y, size.y) - corner.y}};
}

void QuadPainter::SetClip(const Rect& area)
{
    const PixelArea clip = PixelsIn(area);
    // Compared in pixels, so clips that differ by less do not break a batch.
    if (clip == m_clip)
        return;
    // What has been gathered belongs to the former clip and has to be drawn under it.
    Flush();
    m_clip = clip;
    glScissor(clip.corner.x, clip.corner.y, clip.size.x, clip.size.y);
}

void QuadPainter::Draw(const DrawQuad& quad)
{
    // A little sharper than a pixel for a pixel would be: scaling blurs.
    constexpr float Sharpening = 0.35f;
    // Each level halves the picture, hence the logarithm: a density of 4 at a scale of 1 gives 2 -
    // 0.35 = 1.65. A density of 1 gives less than 0 and is held to the whole picture, as is a
    // density of 0.
    const float level = std::clamp(std::log2(quad.density / m_scale.y) - Sharpening, 0.0f, float{MostLevels - 1});
    std::array<Corner, 4> corners;
    std::ranges::transform(quad.corners, corners.begin(), [&](const DrawVertex& corner) {
        return Corner{ToPixels(corner.position), corner.picturePoint, quad.color, level};
    });
    // Texture 0 makes Flush take the program without a picture.
    Add(quad.picture ? TextureOf(quad.picture).texture.Name() : 0, corners);
}

void QuadPainter::Draw(const DrawText& text)
{
    constexpr float LargestSize = 256; // larger glyphs are stretched
    if (!text.font)
        return;
    const float size = text.size * text.up.Length() * m_scale.y; // in pixels
    // Glyphs are drawn in sizes of quarter pixels, so that near sizes share them. 17.1 pixels make
    // 68 quarters, and a stretch of 68.4 / 68 makes up the rest; 512 pixels are held to 1024
    // quarters and stretched by 2.
    const std::int32_t quarters = std::lround(std::min(size, LargestSize) * 4);
    if (quarters <= 0)
        return;
    const float stretch = size * 4 / static_cast<float>(quarters);
    // In quarters as well, and in proportion to the drawn size, so it is stretched along with the
    // glyph. The size is not 0 here, as that would have made no quarters.
    const auto outline =
        static_cast<std::int32_t>(std::lround(text.outline / text.size * static_cast<float>(quarters)));
    // Upright text, equally scaled both ways and within 2 % of a drawn size, can put each pixel of
    // a glyph on one of the output. Other text is placed without rounding.
    const bool isPlain = text.right.y == 0 && text.up.x == 0 && text.right.x == text.up.y && text.up.y > 0 &&
                         std::abs(stretch - 1) < 0.02f;
    for (const PlacedGlyph& glyph : text.font->Glyphs(text.text, text.isBold)) {
        const Vector2 pen = glyph.origin * text.size;
        const Vector2 position = ToPixels(text.origin + text.right * pen.x + text.up * pen.y);
        // Whole pixels keep glyphs sharp, and a shift within the pixel keeps their distances even.
        const float column = std::floor(position.x * 4 + 0.5f) / 4;
        // At 10.3 the column is 10.25: the glyph stands at pixel 10 and is drawn with a shift of
        // one quarter.
        const float shift = isPlain ? column - std::floor(column) : 0;
        const GlyphAtlas::Place& place = m_glyphs.Find(
            {glyph.face, glyph.index, quarters, static_cast<std::int32_t>(shift * 4), outline, text.isBold},
            [this](const GlyphAtlas::Place& drawn) { Store(drawn); });
        // Blank glyphs, such as a space, have nothing to draw.
        if (place.picture.width == 0)
            continue;
        // Plain glyphs step by one whole pixel, and up is -1 because rows count downwards.
        // Otherwise the text's own directions are used, times the stretch.
        if (isPlain)
            AddGlyph(place, {std::floor(column), std::round(position.y)}, {1, 0}, {0, -1}, text.color);
        else
            AddGlyph(place, position, ToPixelVector(text.right / text.up.Length()) / m_scale.y * stretch,
                     ToPixelVector(text.up / text.up.Length()) / m_scale.y * stretch, text.color);
    }
}

void QuadPainter::StretchWorld()
{
    const Vector2 size{static_cast<float>(m_output.size.x), static_cast<float>(m_output.size.y)};
    const auto corner = [size](float x, float y) {
        // The target's first row is its bottom one, while y counts from the top here, so the
        // picture is read the other way up.
        return Corner{{size.x * x, size.y * y}, {x, 1 - y}, Color::White()};
    };
    Add(m_smallWorld->Texture().Name(), {corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)});
}

void QuadPainter::Draw(const View& view)
{
    // The view draws at once, so the quads behind it have to be out before it.
    Flush();
    m_world.Draw(view, m_output.screen);
}

void QuadPainter::Draw(const DrawImage& image)
{
    const auto& [target, filled] = m_images[m_image];
    // One pixel of the target along each side of the image. Only the filled part becomes a quad:
    // with 28 pixels from 24 on in a width of 100, it runs from 0.24 to 0.52 of the side, in place
    // and picture alike.
    const Vector2 right = (image.corners[3] - image.corners[0]) / static_cast<float>(target->Size().x);
    const Vector2 up = (image.corners[1] - image.corners[0]) / static_cast<float>(target->Size().y);
    const auto corner = [&](std::int32_t x, std::int32_t y) {
        const Vector2 pixel{static_cast<float>(filled.corner.x + x), static_cast<float>(filled.corner.y + y)};
        return Corner{ToPixels(image.corners[0] + right * pixel.x + up * pixel.y),
                      {pixel.x / static_cast<float>(target->Size().x), pixel.y / static_cast<float>(target->Size().y)},
                      image.color};
    };
    Add(target->Texture().Name(),
        {corner(0, 0), corner(0, filled.size.y), corner(filled.size.x, filled.size.y), corner(filled.size.x, 0)});
}

const QuadPainter::PictureTexture& QuadPainter::TextureOf(const std::shared_ptr<const Picture>& picture)
{
    auto found = m_textures.find(picture.get());
    if (found == m_textures.end()) {
        bool isOpaque = false;
        GlTexture texture = TextureFrom(*picture, isOpaque);
        // The entry only watches the picture and does not keep it alive; Paint removes it once the
        // picture has ended.
        found = m_textures.emplace(picture.get(), PictureTexture{picture, std::move(texture), isOpaque}).first;
    }
    return found->second;
}

// With an empty edge on all sides, since smooth scaling reads beside a glyph.
void QuadPainter::Store(const GlyphAtlas::Place& place)
{
    // The place may be on a page beyond the last one, so pages are added until it exists.
    while (m_glyphPages.size() <= place.page)
        m_glyphPages.emplace_back(Vector2Int{GlyphAtlas::PageSize, GlyphAtlas::PageSize});
    const GlyphPicture& glyph = place.picture;
    const Vector2Int size{glyph.width + 2, glyph.height + 2};
    // Starts as zeros, which make the empty edge. A glyph of 8 x 12 is written as 10 x 14, one
    // pixel further left and up, so the atlas has to keep that room around it.
    std::vector<std::uint8_t> pixels(std::size_t{4} * size.x * size.y);
    // The coverage goes into all four channels: white with its alpha multiplied in, which the
    // shader then tints with the text's colour.
    auto coverage = glyph.coverage.begin();
    for (std::int32_t row = 1; row <= glyph.height; ++row) {
        for (std::int32_t column = 1; column <= glyph.width; ++column)
            std::fill_n(&pixels[std::size_t{4} * (row * size.x + column)], 4, *coverage++);
    }
    m_glyphPages[place.page].Write({place.x - 1, place.y - 1}, size, pixels.data());
}

// A pixel of the glyph's picture leads along `right` and `up`.
void QuadPainter::AddGlyph(const GlyphAtlas::Place& place, Vector2 pen, Vector2 right, Vector2 up, Color color)
{
    const GlyphPicture& picture = place.picture;
    // The picture's rows count down but its top is measured up from the pen, hence top - y.
    // Texture points are shares of the page.
    const auto corner = [&](std::int32_t x, std::int32_t y) {
        return Corner{pen + right * static_cast<float>(picture.left + x) + up * static_cast<float>(picture.top - y),
                      Vector2{static_cast<float>(place.x + x), static_cast<float>(place.y + y)} / GlyphAtlas::PageSize,
                      color};
    };
    Add(m_glyphPages[place.page].Name(),
        {corner(0, 0), corner(picture.width, 0), corner(picture.width, picture.height), corner(0, picture.height)});
}

void QuadPainter::Add(GLuint texture, const std::array<Corner, 4>& corners)
{
    // Corners of one batch share a texture, so a change sends off the former ones and keeps the
    // order of painting.
    if (texture != m_texture)
        Flush();
    m_texture = texture;
    // Two triangles that share the diagonal from corner 0 to corner 2, so callers have to name the
    // corners in their order round the quad.
    for (const std::size_t index : {0, 1, 2, 0, 2, 3})
        m_corners.push_back(corners[index]);
}

void QuadPainter::Flush()
{
    // Nothing gathered means nothing to do, so it may be called before any change of state.
    if (m_corners.empty())
        return;
    (m_texture != 0 ? m_texturedProgram : m_plainProgram).Use();
    glBindTexture(GL_TEXTURE_2D, m_texture);
    // Without a card the nearest version is read, and to choose it takes a quarter of a pixel's time.
    const bool isWhole =
        m_isSoftware && std::ranges::all_of(m_corners, [](const Corner& corner) { return corner.level < 0.5f; });
    // Sampler 0 gives the texture its own filters back.
    glBindSampler(0, isWhole ? m_wholeSampler : 0);
    // Bound each time, because the world's drawing in between may have bound others.
    glBindVertexArray(m_array);
    Upload(m_buffer, std::as_bytes(std::span(m_corners)));
    glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(m_corners.size()));
    // Keeps the memory for the next batch.
    m_corners.clear();
}

}

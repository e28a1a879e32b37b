/*
 * Reads the palette's names and colours, and resolves a colour text first as a written colour and
 * then as a name.
 */
#include "engine/world/Palette.h"

#include "engine/Error.h"
#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "engine/text/RichText.h"

namespace engine {

ENGINE_LOAD_ASSET(Palette, "palette")
{
    const auto palette = std::make_shared<Palette>();
    for (const auto& [name, text] : ReadJson<std::map<std::string, std::string>>(file.Text())) {
        const std::optional<Color> color = ParseColor(text);
        if (!color)
            throw Error(name + ": \"" + text + "\" is no colour");
        palette->colors.emplace(name, *color);
    }
    return palette;
}

Color Palette::ColorOf(const std::string& text)
{
    // Parsing goes first, so a palette name that ParseColor can read is not looked up.
    if (const std::optional<Color> color = ParseColor(text))
        return *color;
    // Asking first lets content without a palette end in the error below, which quotes the text.
    if (Assets::Knows<Palette>(Address)) {
        const auto palette = Assets::Load<Palette>(Address);
        if (const auto found = palette->colors.find(text); found != palette->colors.end())
            return found->second;
    }
    throw Error("\"" + text + "\" is no colour, nor a name of the palette");
}

}

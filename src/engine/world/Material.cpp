/*
 * Reads materials from JSON and works out from their named properties how a mesh looks. Loading
 * fixes which properties exist and of which kind; Set only replaces a value by one of the same
 * kind. Look computes its result on first use and keeps it until Set drops it, so a write to
 * m_properties that bypassed Set would leave an old look in place.
 */
#include "engine/world/Material.h"

#include "engine/Error.h"
#include "engine/formats/Json.h"
#include "engine/world/Palette.h"

#include <algorithm>

namespace engine {

namespace {

// The JSON form chooses the kind: a string becomes a colour, a list a vector, and anything else
// must read as a number. So [1, 0, 0, 1] is a vector, for which GetColor returns the clear colour.
Material::Value ReadValue(const JsonValue& value)
{
    if (value.Text().starts_with('"'))
        return Palette::ColorOf(ReadJson<std::string>(value.Text()));
    if (!value.IsList())
        return ReadJson<float>(value.Text());
    const auto numbers = ReadJson<std::vector<float>>(value.Text());
    if (numbers.size() != 4)
        throw Error("a vector has four numbers");
    return Vector4{numbers[0], numbers[1], numbers[2], numbers[3]};
}

}

// The pass, and all other members as properties. It is named like its file.
ENGINE_LOAD_ASSET(Material, "material")
{
    const JsonValue content(file.Text());
    if (!content.IsObject())
        throw Error("a material must be a JSON object");
    EPass pass = EPass::Solid;
    std::vector<Material::Property> properties;
    content.ForEachMember([&](std::string_view name, JsonValue value) {
        try {
            if (name == "pass")
                pass = ReadJson<EPass>(value.Text());
            else
                properties.push_back({std::string(name), ReadValue(value)});
        } catch (const Error& error) {
            throw Error(std::string(name) + ": " + error.what());
        }
    });
    // "World/Stone" gives the name "Stone". Without a slash rfind returns npos, and npos + 1 wraps
    // to 0, which keeps the whole address.
    return std::make_shared<Material>(std::string(file.address.substr(file.address.rfind('/') + 1)), pass,
                                      std::move(properties));
}

Material::Material(std::string name, EPass pass, std::vector<Property> properties)
    : m_name(std::move(name)), m_pass(pass), m_properties(std::move(properties))
{
}

template <class T>
std::optional<T> Material::Find(std::string_view name) const
{
    const auto found = std::ranges::find(m_properties, name, &Property::name);
    const T* value = found != m_properties.end() ? std::get_if<T>(&found->value) : nullptr;
    return value != nullptr ? std::optional(*value) : std::nullopt;
}

bool Material::HasProperty(std::string_view name) const
{
    return std::ranges::find(m_properties, name, &Property::name) != m_properties.end();
}

float Material::GetFloat(std::string_view name) const
{
    return Find<float>(name).value_or(0);
}

Color Material::GetColor(std::string_view name) const
{
    return Find<Color>(name).value_or(Color::Clear());
}

void Material::Set(std::string_view name, const Value& value)
{
    const auto found = std::ranges::find(m_properties, name, &Property::name);
    if (found == m_properties.end() || found->value.index() != value.index())
        return;
    found->value = value;
    m_look.reset();
}

void Material::SetKeyword(std::string_view keyword, bool enabled)
{
    if (enabled)
        m_keywords.emplace(keyword);
    else
        m_keywords.erase(std::string(keyword));
}

const MaterialLook& Material::Look() const
{
    if (!m_look)
        m_look = ComputeLook();
    return *m_look;
}

MaterialLook Material::ComputeLook() const
{
    // A _DissolveValue of 0.25 leaves an opacity of 0.75; without the property nothing fades.
    const float opacity = Clamp01(1 - GetFloat("_DissolveValue"));
    const auto faded = [opacity](Color color) { return Color{color.r, color.g, color.b, color.a * opacity}; };
    MaterialLook look;
    look.color = faded(Find<Color>("_BaseColor").value_or(Color::White()));
    look.paint = GetColor("_Paint");
    look.lift = GetFloat("_Lift");
    // An empty optional also counts as unequal to 0, so this is skipped only where _UseRim is a
    // float of 0.
    if (Find<float>("_UseRim") != 0.0f) {
        look.outline = GetColor("_OutlineColor");
        look.flash = GetColor("_RimColor");
        // Replaces the alpha of _RimColor: a _RimMin of 1 or less gives 1, 1.5 gives 0.5, and 2 or
        // a missing one gives 0.
        look.flash.a = Clamp01(2 - Find<float>("_RimMin").value_or(2));
    }
    // Having _Duration is what makes a warning, even at 0. A missing _Angle stays empty, which
    // means a box.
    if (const std::optional<float> filled = Find<float>("_Duration"))
        look.warning = {Clamp01(*filled), Find<float>("_Angle"), faded(GetColor("_FillColor")),
                        faded(GetColor("_EdgeColor"))};
    return look;
}

}

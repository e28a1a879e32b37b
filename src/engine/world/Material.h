#pragma once

#include "engine/Math.h"
#include "engine/assets/AssetKind.h"

#include <array>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

// When and how something is drawn, in this order.
ENGINE_ENUM(EPass, std::uint8_t, "engine.EPass",
            Ground, // opaque, without depth, by sorting order
            Marks,  // blended onto the ground
            Solid,  // with depth
            Glow);  // blended, hidden by what is solid

using Vector4 = std::array<float, 4>;

constexpr Color Multiplied(Color a, Color b)
{
    return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}

// What the properties of a material make of a mesh; docs/figures.md names them.
struct MaterialLook
{
    // A mark on the ground that fills while an attack is prepared.
    struct Warning
    {
        float filled = 0;           // 0 to 1, from its origin
        std::optional<float> angle; // degrees about +z; none: a box
        Color fillColor;
        Color edgeColor;

        friend bool operator==(const Warning&, const Warning&) = default;
    };

    Color color = Color::White(); // multiplies colours and opacity
    Color paint = Color::Clear(); // replaces the mesh's colours by the share of its alpha
    Color flash = Color::Clear(); // the same, after the light
    Color outline = Color::Clear();
    float lift = 0; // how much nearer to the camera it counts as, at the same place on the screen
    std::optional<Warning> warning;
};

// Named values that say how a renderer is drawn. A loaded one is shared and read-only: write to a copy.
class Material
{
public:
    using Value = std::variant<float, Vector4, Color>;
    struct Property
    {
        std::string name;
        Value value;
    };

    explicit Material(std::string name, EPass pass = EPass::Solid, std::vector<Property> properties = {});
    // With the same name.
    std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

    const std::string& Name() const { return m_name; }
    EPass Pass() const { return m_pass; }

    const std::vector<Property>& Properties() const { return m_properties; }
    bool HasProperty(std::string_view name) const;
    // All 0 for a property that it lacks or that is of another kind.
    float GetFloat(std::string_view name) const;
    Color GetColor(std::string_view name) const;
    // Nothing happens for such a property.
    void SetFloat(std::string_view name, float value) { Set(name, value); }
    void SetVector(std::string_view name, Vector4 value) { Set(name, value); }
    void SetColor(std::string_view name, Color value) { Set(name, value); }

    // Switches that are only held.
    bool IsKeywordEnabled(std::string_view keyword) const { return m_keywords.contains(keyword); }
    void SetKeyword(std::string_view keyword, bool enabled);

    const MaterialLook& Look() const;

private:
    template <class T>
    std::optional<T> Find(std::string_view name) const;
    void Set(std::string_view name, const Value& value);
    MaterialLook ComputeLook() const;

    std::string m_name;
    EPass m_pass;
    std::vector<Property> m_properties;
    std::set<std::string, std::less<>> m_keywords;
    mutable std::optional<MaterialLook> m_look; // until the next write
};
ENGINE_ASSET(Material);

}

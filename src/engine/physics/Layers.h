#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The content's layers, as builtin/Layers.json has them.
struct LayerTable
{
    std::vector<std::string> names; // by number, 32 at most
    // A layer that has a row meets only those in it. Layers without a row meet each other.
    OrderedMap<std::string, std::vector<std::string>> meets;
};
ENGINE_RECORD(LayerTable);

// The names of the numbers that SceneObject::Layer gives, and whose colliders meet. A mask has the bit 1 << layer for
// each layer in it. The table is read from the content at the first question; without one no layer has a name and all
// meet.
class Layers
{
public:
    static constexpr std::int32_t Count = 32;
    static constexpr std::uint32_t All = ~std::uint32_t{0};

    // In place of the content's table. Throws Error for too many names, and for unknown ones in the rows.
    static void SetTable(const LayerTable& table);

    static bool TryFind(std::string_view name, std::int32_t& layer);
    // Empty for a layer without one.
    static std::string_view Name(std::int32_t layer);

    // An unknown name adds nothing, and warns once.
    static std::uint32_t Mask(std::string_view name);
    static std::uint32_t Mask(std::initializer_list<std::string_view> names);
    static std::uint32_t Mask(std::span<const std::string> names);
    static constexpr std::uint32_t Bit(std::int32_t layer) { return std::uint32_t{1} << layer; }
    static constexpr bool Has(std::uint32_t mask, std::int32_t layer) { return (mask & Bit(layer)) != 0; }

    // The layers whose colliders push and trigger those of this one. Queries do not ask this.
    static std::uint32_t MetBy(std::int32_t layer);
    static bool Meet(std::int32_t a, std::int32_t b) { return Has(MetBy(a), b); }
};

}

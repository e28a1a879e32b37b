/*
 * Turns the authored table into a list of names, whose index is the layer's number, and one mask
 * per layer of those it meets. The questions about names and meetings are answered from that
 * table, which the first of them loads unless SetTable came before. A table is built in full
 * before it replaces another, so when SetTable throws, the former one stays.
 */
#include "engine/physics/Layers.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/assets/Assets.h"

#include <algorithm>
#include <array>
#include <optional>

namespace engine {

namespace {

struct Table
{
    std::vector<std::string> names;
    std::array<std::uint32_t, Layers::Count> metBy{};

    explicit Table(const LayerTable& authored) : names(authored.names)
    {
        if (std::ssize(names) > Layers::Count)
            throw Error("The table of layers has more than 32 names");
        std::uint32_t withRow = 0;
        for (const auto& [name, row] : authored.meets)
            withRow |= Layers::Bit(Require(name));
        // A layer with a row starts with nothing, one without starts with all that have no row,
        // itself included. If layer 1 alone has a row, withRow is 2: layer 1 starts at 0 and the
        // others at ~2.
        for (std::int32_t layer = 0; layer < Layers::Count; ++layer)
            metBy[layer] = Layers::Has(withRow, layer) ? 0 : ~withRow;
        for (const auto& [name, row] : authored.meets) {
            for (const std::string& other : row) {
                // Both directions are set, so a meeting is mutual even when just one of the two
                // names the other. A layer with a row meets itself only if its own row says so.
                metBy[Require(name)] |= Layers::Bit(Require(other));
                metBy[Require(other)] |= Layers::Bit(Require(name));
            }
        }
    }

    std::optional<std::int32_t> Find(std::string_view name) const
    {
        // Of equal names the first is found, so the lower number counts.
        const auto found = std::ranges::find(names, name);
        if (found == names.end())
            return std::nullopt;
        return static_cast<std::int32_t>(found - names.begin());
    }

    std::int32_t Require(const std::string& name) const
    {
        if (const std::optional<std::int32_t> layer = Find(name))
            return *layer;
        throw Error("The table of layers has a row with the unknown name " + name);
    }
};

Global<std::optional<Table>> s_table;

Table& CurrentTable()
{
    std::optional<Table>& table = *s_table;
    if (!table) {
        const auto authored = Assets::LoadBuiltIn<LayerTable>("Layers");
        // An empty table is kept as well when the content has none, so later questions do not load
        // again.
        table.emplace(authored ? *authored : LayerTable());
    }
    return *table;
}

template <class Names>
std::uint32_t MaskOfAll(const Names& names)
{
    std::uint32_t mask = 0;
    for (const std::string_view name : names)
        mask |= Layers::Mask(name);
    return mask;
}

}

ENGINE_DESCRIBE(LayerTable, "engine.LayerTable")
{
    ENGINE_MEMBERS(names, meets);
}

void Layers::SetTable(const LayerTable& table)
{
    *s_table = Table(table);
}

bool Layers::TryFind(std::string_view name, std::int32_t& layer)
{
    // The layer becomes 0 when the name is unknown, and 0 is a real layer too, so the caller must
    // go by the answer.
    const std::optional<std::int32_t> found = CurrentTable().Find(name);
    layer = found.value_or(0);
    return found.has_value();
}

std::string_view Layers::Name(std::int32_t layer)
{
    // The view points into the table's own strings, so it should not be kept beyond the next
    // SetTable.
    const std::vector<std::string>& names = CurrentTable().names;
    return layer >= 0 && layer < std::ssize(names) ? names[layer] : std::string_view();
}

std::uint32_t Layers::Mask(std::string_view name)
{
    if (const std::optional<std::int32_t> layer = CurrentTable().Find(name))
        return Bit(*layer);
    Log::WarningOnce("No layer is named \"" + std::string(name) + '"');
    return 0;
}

std::uint32_t Layers::Mask(std::initializer_list<std::string_view> names)
{
    return MaskOfAll(names);
}

std::uint32_t Layers::Mask(std::span<const std::string> names)
{
    return MaskOfAll(names);
}

std::uint32_t Layers::MetBy(std::int32_t layer)
{
    // A layer outside 0 to 31 throws std::out_of_range here.
    return CurrentTable().metBy.at(layer);
}

}

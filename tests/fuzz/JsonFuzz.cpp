/*
 * Reads the bytes as a tree of nodes, writes it, and aborts if reading and writing that text once
 * more changes it. The input itself is not compared, as its spacing alone could differ.
 */
#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/Math.h"
#include "engine/formats/Json.h"
#include "engine/text/Decimal.h"

#include <cstdlib>
#include <map>

namespace {

ENGINE_ENUM(ESide, std::uint8_t, "Fuzz.ESide", Left, Right);

struct Node
{
    // Makes Node polymorphic, so that a Leaf among the children can be told from a Node through
    // its pointer.
    virtual ~Node() = default;
    std::string name;
    float weight = 0;
    std::int64_t count = 0;
    engine::DateTime time;
    engine::Decimal price;
    ESide side = ESide::Left;
    std::vector<std::shared_ptr<Node>> children;
    std::map<ESide, std::vector<std::uint8_t>> bytes;
    std::map<std::int32_t, std::optional<bool>> flags;
    std::map<double, engine::TimeSpan> spans;
};
ENGINE_RECORD(Node);

struct Leaf : Node
{
    engine::Vector3 position;
};
ENGINE_RECORD(Leaf);

ENGINE_DESCRIBE(Node, "Node")
{
    record.Derived<Leaf>();
    ENGINE_MEMBERS(name, weight, count, time, price, side, children, bytes, flags, spans);
}

ENGINE_DESCRIBE(Leaf, "Leaf")
{
    record.Base<Node>();
    ENGINE_MEMBERS(position);
}

}

// What was read must be written in a form that reads the same.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    const std::string_view text(reinterpret_cast<const char*>(data), size);
    std::string written;
    try {
        written = engine::WriteJson(engine::ReadJson<Node>(text, engine::ETypeHints::On), engine::ETypeHints::On);
    } catch (const engine::Error&) {
        return 0;
    }
    // Outside the try: an Error over text that was written here is not caught and ends the run as
    // a failure.
    if (engine::WriteJson(engine::ReadJson<Node>(written, engine::ETypeHints::On), engine::ETypeHints::On) != written)
        std::abort();
    return 0;
}

#include "engine/Error.h"
#include "engine/formats/Nrbf.h"
#include "support/StoredRecord.h"
#include "support/game/SampleRows.h"

#include <cstdlib>

namespace {

// What was read is written and read to the same bytes again.
template <class T>
void Check(engine::NrbfReader& reader, std::span<const std::uint8_t> stream)
{
    const auto copy = [&reader](std::span<const std::uint8_t> from) {
        T value{};
        reader.ReadValue(from, engine::ValueTypeOf<T>(), &value);
        return engine::WriteNrbfValue(engine::ValueTypeOf<T>(), &value);
    };
    std::vector<std::uint8_t> written;
    try {
        written = copy(stream);
    } catch (const engine::Error&) {
        return;
    }
    if (copy(written) != written)
        std::abort();
}

}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    engine::NrbfReader reader; // one for all, so that the headers it keeps meet other streams and other types
    Check<DungeonTable>(reader, {data, size});
    Check<samples::Stored>(reader, {data, size});
    Check<std::int32_t>(reader, {data, size});
    Check<std::string>(reader, {data, size});
    Check<std::map<samples::EPlace, std::vector<engine::DateTime>>>(reader, {data, size});
    return 0;
}

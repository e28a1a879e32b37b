#include "engine/Error.h"
#include "engine/formats/Nrbf.h"
#include "support/SampleRows.h"
#include "support/StoredRecord.h"

#include <cstdlib>

namespace {

// What was read is written and read to the same bytes again.
template <class T>
void Check(std::span<const std::uint8_t> stream)
{
    std::vector<std::uint8_t> written;
    try {
        written = engine::WriteNrbf(engine::ReadNrbf<T>(stream));
    } catch (const engine::Error&) {
        return;
    }
    if (engine::WriteNrbf(engine::ReadNrbf<T>(written)) != written)
        std::abort();
}

}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    Check<DungeonTable>({data, size});
    Check<samples::Stored>({data, size});
    return 0;
}

#include "engine/Error.h"
#include "engine/formats/ProtocolBuffers.h"
#include "support/SampleMessage.h"

#include <cstdlib>

// What was read is written and read to the same bytes again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    std::vector<std::uint8_t> written;
    try {
        written = engine::WriteMessage(engine::ReadMessage<samples::Message>({data, size}));
    } catch (const engine::Error&) {
        return 0;
    }
    if (engine::WriteMessage(engine::ReadMessage<samples::Message>(written)) != written)
        std::abort();
    return 0;
}

/*
 * Sends arbitrary bytes through formatting, plain text, UTF-16 cutting and Base64, and aborts when
 * a result breaks its rule.
 */
#include "engine/formats/Base64.h"
#include "engine/text/Format.h"
#include "engine/text/RichText.h"
#include "engine/text/Utf16.h"

#include <cstdlib>
#include <limits>

// What a phrase, another player's text or the body of an answer goes through.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    const std::string_view text(reinterpret_cast<const char*>(data), size);
    const engine::FormatArgument arguments[] = {std::numeric_limits<std::int64_t>::min(), 999.9995, 1e-40f,
                                                engine::Decimal::Parse(text).value_or(engine::Decimal(5)), text};
    engine::TryFormat(text, arguments);
    // Argument 3 is the decimal parsed from the input, or 5, and this fixed format has to succeed
    // for it.
    engine::TryFormat("{3:N2} {3:P0}", arguments).value();
    if (engine::PlainText(text).size() > size || engine::Utf16Length(engine::Utf16Cut(text, 15)) > 15)
        std::abort();
    // Bytes are compared rather than text, since several Base64 texts may decode to the same
    // bytes.
    if (const auto bytes = engine::FromBase64(text); bytes && engine::FromBase64(engine::ToBase64(*bytes)) != bytes)
        std::abort();
    return 0;
}

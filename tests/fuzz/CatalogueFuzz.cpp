/*
 * Feeds the same bytes to both catalogue readers and aborts when a name they accept would lead out
 * of the content folder.
 */
#include "engine/Error.h"
#include "engine/assets/Catalogue.h"

#include <cstdlib>
#include <filesystem>

namespace {

void RequireWithin(const std::string& file)
{
    const std::filesystem::path folder = "/content";
    const std::filesystem::path path = (folder / file).lexically_normal();
    // Compares the paths as text, without touching the disk: "a/../b" stays inside as "b", while
    // "../b" and "/b" both come out as "../b" and abort.
    if (*path.lexically_relative(folder).begin() == "..")
        std::abort();
}

}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    const std::string_view text(reinterpret_cast<const char*>(data), size);
    try {
        for (const engine::CatalogueAsset& asset : engine::ReadCatalogue(text, "fuzz").assets)
            RequireWithin(asset.file);
    } catch (const engine::Error&) {
    }
    try {
        for (const engine::CatalogueOffer& offer : engine::ReadCatalogueOffers(text, "fuzz").catalogues)
            RequireWithin(offer.id + ".json");
    } catch (const engine::Error&) {
    }
    return 0;
}

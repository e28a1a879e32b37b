/*
 * Reads the two kinds of catalogue text from JSON and checks them entry by entry before a caller
 * sees them. Both public readers go through one template, which is told by a pointer to member
 * which list to check and finds the rules for its entries by overload. One bad entry refuses the
 * whole text.
 */
#include "engine/assets/Catalogue.h"

#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Json.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(CatalogueAsset, "CatalogueAsset")
{
    ENGINE_MEMBERS(address, kind, record, labels, needs, file, size, sha256);
}

ENGINE_DESCRIBE(Catalogue, "Catalogue")
{
    ENGINE_MEMBERS(assets);
}

ENGINE_DESCRIBE(CatalogueOffer, "CatalogueOffer")
{
    ENGINE_MEMBERS(id, file, sha256);
}

ENGINE_DESCRIBE(CatalogueOffers, "CatalogueOffers")
{
    ENGINE_MEMBERS(catalogues);
}

namespace {

// In bytes; the sizes of all files of a catalogue can be added without overflow.
constexpr std::int64_t LargestFile = std::int64_t{1} << 32;

// It becomes a file name in the cache.
bool IsSha256(std::string_view text)
{
    // Capital letters are refused, so a hash has a single spelling and with it a single file name.
    return text.size() == 64 && std::ranges::all_of(text, [](char digit) {
               return (digit >= '0' && digit <= '9') || (digit >= 'a' && digit <= 'f');
           });
}

void Check(bool isRight, const char* what, std::string_view value)
{
    if (!isRight)
        throw Error(std::string(what) + " \"" + std::string(value) + "\"");
}

void Check(const CatalogueAsset& asset)
{
    Check(!asset.address.empty(), "no address for the file", asset.file);
    Check(!asset.kind.empty(), "no kind for", asset.address);
    Check(IsSafeFileName(asset.file), "refused file name", asset.file);
    // An empty hash marks a shipped asset and passes; anything else has to be a whole hash.
    Check(!asset.IsRemote() || IsSha256(asset.sha256), "wrong hash of", asset.address);
    // The upper bound is 4294967296 bytes, so even two thousand million such files add up to less
    // than an int64 holds.
    Check(asset.size >= 0 && asset.size <= LargestFile, "wrong size of", asset.address);
}

void Check(const CatalogueOffer& offer)
{
    // The ID becomes a file name too.
    Check(IsSafeFileName(offer.id) && offer.id.find('/') == std::string::npos, "refused catalogue ID", offer.id);
    Check(IsSafeFileName(offer.file), "refused file name", offer.file);
    Check(IsSha256(offer.sha256), "wrong hash of", offer.id);
}

template <class T, class Entry>
T Read(std::string_view text, std::string_view source, std::vector<Entry> T::* entries)
{
    // The checks stand within the try as well, so that their messages get the source put in front.
    try {
        T read = ReadJson<T>(text);
        for (const Entry& entry : read.*entries)
            Check(entry);
        return read;
    } catch (const Error& error) {
        throw Error("Cannot read the catalogue " + std::string(source) + ": " + error.what());
    }
}

}

Catalogue ReadCatalogue(std::string_view text, std::string_view source)
{
    return Read(text, source, &Catalogue::assets);
}

CatalogueOffers ReadCatalogueOffers(std::string_view text, std::string_view source)
{
    return Read(text, source, &CatalogueOffers::catalogues);
}

}

#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// One asset as a catalogue lists it.
struct CatalogueAsset
{
    std::string address;
    std::string kind;
    std::string record; // tuning assets: the class, where the file names it
    std::vector<std::string> labels;
    std::vector<std::string> needs; // addresses
    std::string file;      // below the content folder, or, of a remote asset, below the content server's folder
    std::int64_t size = 0; // remote assets only, bytes
    std::string sha256;    // remote assets only, and what makes them so; 64 hexadecimal digits

    bool IsRemote() const { return !sha256.empty(); }
};
ENGINE_RECORD(CatalogueAsset);

struct Catalogue
{
    std::vector<CatalogueAsset> assets;
};
ENGINE_RECORD(Catalogue);

// What the content server offers.
struct CatalogueOffer
{
    std::string id;
    std::string file;
    std::string sha256;
};
ENGINE_RECORD(CatalogueOffer);

struct CatalogueOffers
{
    std::vector<CatalogueOffer> catalogues;
};
ENGINE_RECORD(CatalogueOffers);

inline constexpr std::string_view ShippedCatalogueFile = "catalogue.json"; // in the content folder
inline constexpr std::string_view CatalogueOffersFile = "catalogues.json"; // on the content server
inline constexpr std::string_view BuiltInFolder = "builtin";               // in the content folder

// Both refuse the whole text when a file name leaves its folder or an entry is incomplete. They throw Error, which
// names the source.
Catalogue ReadCatalogue(std::string_view text, std::string_view source);
CatalogueOffers ReadCatalogueOffers(std::string_view text, std::string_view source);

}

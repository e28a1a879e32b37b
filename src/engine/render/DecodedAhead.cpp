#include "engine/render/DecodedAhead.h"

#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/assets/AssetStore.h"

#include <future>
#include <map>
#include <string>

namespace engine {

namespace {

struct Begun
{
    std::map<std::string, std::future<Picture>, std::less<>> pictures; // by address
};

Global<Begun> s_begun;

}

void DecodedAhead::Begin(std::string_view address)
{
    const std::vector<const CatalogueAsset*>& assets = AssetStore::Instance().WithAddress(address);
    if (assets.empty())
        return;
    s_begun->pictures.try_emplace(std::string(address),
                                  std::async(std::launch::async, [file = AssetStore::PathOf(*assets.front())] {
                                      return ReadPng(ReadFile(file));
                                  }));
}

Picture DecodedAhead::Take(const AssetFile& file)
{
    if (s_begun.Exists()) {
        if (const auto begun = s_begun->pictures.find(file.address); begun != s_begun->pictures.end())
            return s_begun->pictures.extract(begun).mapped().get();
    }
    return ReadPng(file.bytes);
}

}

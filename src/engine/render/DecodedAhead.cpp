/*
 * Decodes pictures on other threads before they are needed. Begin starts the work for an address,
 * and Take collects it, or decodes the file's bytes on the spot if nothing was begun. After
 * KeepAll, Decode also keeps each picture by its file's contents and shares it.
 */
#include "engine/render/DecodedAhead.h"

#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/assets/AssetStore.h"

#include <future>
#include <map>
#include <mutex>
#include <string>
#include <vector>

namespace engine {

namespace {

using SharedPicture = std::shared_ptr<const Picture>;

struct Begun
{
    std::map<std::string, std::future<SharedPicture>, std::less<>> pictures; // by address
};

Global<Begun> s_begun;

// No Global, since it outlives their reset.
struct Kept
{
    std::mutex mutex;
    std::map<std::vector<std::uint8_t>, SharedPicture> pictures; // by what is in the file
};

Kept* s_kept = nullptr;

SharedPicture Decode(const std::vector<std::uint8_t>& file)
{
    if (s_kept == nullptr)
        return std::make_shared<Picture>(ReadPng(file));
    {
        const std::lock_guard lock(s_kept->mutex);
        if (const auto known = s_kept->pictures.find(file); known != s_kept->pictures.end())
            return known->second;
    }
    // The lock is not held while decoding, so threads do not wait for each other. If two decode
    // the same file, the first to finish is kept and both return its picture.
    const auto picture = std::make_shared<Picture>(ReadPng(file));
    const std::lock_guard lock(s_kept->mutex);
    return s_kept->pictures.emplace(file, picture).first->second;
}

}

void DecodedAhead::Begin(std::string_view address)
{
    const std::vector<const CatalogueAsset*>& assets = AssetStore::Instance().WithAddress(address);
    if (assets.empty())
        return;
    s_begun->pictures.try_emplace(std::string(address),
                                  std::async(std::launch::async, [file = AssetStore::PathOf(*assets.front())] {
                                      return Decode(ReadFile(file));
                                  }));
}

std::shared_ptr<const Picture> DecodedAhead::Take(const AssetFile& file)
{
    if (s_begun.Exists()) {
        if (const auto begun = s_begun->pictures.find(file.address); begun != s_begun->pictures.end())
            return s_begun->pictures.extract(begun).mapped().get();
    }
    return Decode(file.bytes);
}

void DecodedAhead::KeepAll()
{
    static Kept kept;
    // To be set before the first Begin, since the decoding threads read this pointer without a
    // lock.
    s_kept = &kept;
}

}

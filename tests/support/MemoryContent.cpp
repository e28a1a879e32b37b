/*
 * Plays a content server out of a map in memory. Add enters an asset in the catalogue and stores
 * its bytes under their hash, Publish writes the catalogue with the offer that announces it, and
 * Deliver runs a whole update against the result. Requests arrive in Fetch, which notes, delays
 * and answers them or fails; Download passes through it as well.
 */
#include "support/MemoryContent.h"

#include "engine/Cryptography.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Json.h"

void MemoryContent::Add(engine::CatalogueAsset asset, std::string content)
{
    asset.sha256 = engine::Sha256Text(content);
    asset.size = std::max(asset.size, static_cast<std::int64_t>(content.size()));
    asset.file = asset.sha256;
    files[asset.file] = std::move(content);
    // Keeps each address once in the catalogue: a new asset replaces the entry of the old one,
    // whose bytes stay in the map.
    std::erase_if(m_catalogue.assets, [&](const auto& known) { return known.address == asset.address; });
    m_catalogue.assets.push_back(std::move(asset));
}

void MemoryContent::Publish()
{
    const std::string text = engine::WriteJson(m_catalogue);
    // The hash must be that of the very text stored below, so the catalogue is written out once
    // and used for both.
    const engine::CatalogueOffer offer{std::string(engine::ContentUpdate::MainCatalogueId), "main.json",
                                       engine::Sha256Text(text)};
    files[offer.file] = text;
    files[std::string(engine::CatalogueOffersFile)] = engine::WriteJson(engine::CatalogueOffers{{offer}});
}

void MemoryContent::Deliver(const std::string& label)
{
    Publish();
    engine::ContentUpdate::Initialise();
    const auto update = []() -> engine::Task<> {
        co_await engine::ContentUpdate::UpdateCatalogues(co_await engine::ContentUpdate::FindChangedCatalogues());
    };
    // No frame is run in this method, so it relies on answers that come within the call, as they
    // do while frames is 0.
    update().Forget();
    const std::vector<std::string> labels{label};
    if (!engine::ContentUpdate::Download(labels).IsSucceeded())
        throw engine::Error("The content was not delivered");
}

engine::Task<std::string> MemoryContent::Fetch(std::string name)
{
    // Noted before the delay and the failure, so requests that fail are listed too.
    requests.push_back(name);
    for (int frame = 0; frame < frames; ++frame)
        co_await engine::NextFrame();
    // Decided after the delay, so a test can still change the outcome while a request is under
    // way.
    if (failing.contains(name) || failing.contains("*") || !files.contains(name))
        throw engine::Error("The server has no " + name);
    co_return files.at(name);
}

engine::Task<> MemoryContent::Download(std::string name, std::filesystem::path target, std::int64_t size,
                                       std::shared_ptr<engine::HttpProgress> progress)
{
    const std::string content = co_await Fetch(std::move(name));
    // The announced size is an upper limit: shorter content passes, and longer content throws
    // before the target is touched.
    if (static_cast<std::int64_t>(content.size()) > size)
        throw engine::Error("More than was announced");
    engine::ReplaceFile(target, content);
    progress->received = static_cast<std::int64_t>(content.size());
}

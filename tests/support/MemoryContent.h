#pragma once

#include "engine/assets/Catalogue.h"
#include "engine/assets/ContentUpdate.h"

#include <map>
#include <set>
#include <string>

// A content server in memory, for tests that script what it has and when it fails. Give it to ContentUpdate::SetRemote.
class MemoryContent : public engine::IContentRemote
{
public:
    // Into the main catalogue, from the next Publish on. File, size and hash are filled in; a larger size than the
    // content's stays.
    void Add(engine::CatalogueAsset asset, std::string content);
    // Offers the main catalogue as it is now.
    void Publish();
    // Publishes, and downloads what has the label.
    void Deliver(const std::string& label);

    // Requests for these names fail; "*" stands for all.
    std::set<std::string> failing;
    // How long each answer takes; 0: it is there within the call.
    int frames = 0;
    // What the server has, by name; tests may damage it.
    std::map<std::string, std::string> files;
    // Names in the order in which they were asked for.
    std::vector<std::string> requests;

    engine::Task<std::string> Fetch(std::string name) override;
    engine::Task<> Download(std::string name, std::filesystem::path target, std::int64_t size,
                            std::shared_ptr<engine::HttpProgress> progress) override;

private:
    engine::Catalogue m_catalogue;
};

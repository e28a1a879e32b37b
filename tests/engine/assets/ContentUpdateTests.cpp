#include "engine/Cryptography.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ContentBuild.h"
#include "engine/assets/ContentUpdate.h"
#include "engine/formats/Json.h"
#include "engine/net/HttpServer.h"
#include "support/ManualClock.h"
#include "support/MemoryContent.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace {

int syncs = 0; // how often somebody has waited for the disk

}

extern "C" int fsync(int)
{
    ++syncs;
    return 0;
}

namespace {

using engine::Assets;
using engine::ContentUpdate;
using testing::ElementsAre;
using testing::IsEmpty;

const std::vector<std::string> labels{"Tables"};

std::size_t CountFiles(const std::filesystem::path& folder)
{
    return static_cast<std::size_t>(std::ranges::count_if(std::filesystem::directory_iterator(folder),
                                                          [](const auto& entry) { return entry.is_regular_file(); }));
}

class ContentUpdateTest : public testing::Test
{
protected:
    ContentUpdateTest() { ContentUpdate::SetRemote(server); }

    // Runs frames until the task is done and gives its result or failure.
    template <class T>
    T Await(engine::Task<T> task)
    {
        while (!task.IsDone())
            clock.RunFrame();
        return task.operator co_await().await_resume();
    }

    bool Download()
    {
        const engine::ContentDownload download = ContentUpdate::Download(labels);
        while (!download.IsFinished())
            clock.RunFrame();
        return download.IsSucceeded();
    }

    void Restart()
    {
        engine::ResetGlobals();
        device.Use();
        ContentUpdate::SetRemote(server);
        ContentUpdate::Initialise();
    }

    ManualClock clock;
    TemporaryDevice device;
    std::shared_ptr<MemoryContent> server = std::make_shared<MemoryContent>();
};

TEST_F(ContentUpdateTest, ContentComesFromAWebServerAndOnlyOnce)
{
    device.WriteContent("assets.json", R"({"rules":[
        {"files":"tables/*","kind":"text","address":"{path}","labels":["Tables"],"download":true},
        {"files":"needed/*","kind":"text","address":"{path}","download":true}
    ]})");
    device.WriteContent("tables/quests.json", R"({"texts":"names"})");
    device.WriteContent("tables/items", "one");
    device.WriteContent("needed/names", "Sword");
    device.WriteContent("needed/unused", "never wanted");
    const std::filesystem::path folder = device.Folder() / "server";
    engine::BuildContent(device.ContentFolder(), folder);
    engine::HttpServer web([folder](const engine::HttpServerRequest& request) {
        const std::filesystem::path file = folder / request.path.substr(std::string_view("/content/").size());
        return std::filesystem::exists(file) ? engine::HttpServerAnswer{200, engine::ReadTextFile(file)}
                                             : engine::HttpServerAnswer{404};
    });
    ContentUpdate::SetRemote(nullptr);
    ContentUpdate::SetBaseAddress(web.Address() + "/content");

    EXPECT_FALSE(ContentUpdate::IsCacheReady());
    ContentUpdate::Initialise();
    EXPECT_TRUE(ContentUpdate::IsCacheReady());
    EXPECT_FALSE(Assets::Knows("Tables"));
    const std::vector<std::string> changed = Await(ContentUpdate::FindChangedCatalogues());
    EXPECT_THAT(changed, ElementsAre(ContentUpdate::MainCatalogueId));
    Await(ContentUpdate::UpdateCatalogues(changed));
    EXPECT_THAT(ContentUpdate::CatalogueIds(), ElementsAre(ContentUpdate::MainCatalogueId));
    EXPECT_EQ(ContentUpdate::DownloadSize(labels), 17 + 3 + 5);
    EXPECT_THROW(Assets::Load<std::string>("items"), engine::Error);
    syncs = 0;
    EXPECT_TRUE(Download());
    EXPECT_EQ(syncs, 0) << "of a few files, but the game has hundreds";
    EXPECT_EQ(*Assets::Load<std::string>("items"), "one");
    EXPECT_EQ(ContentUpdate::DownloadSize(labels), 0);
    EXPECT_THAT(Await(ContentUpdate::FindChangedCatalogues()), IsEmpty());

    device.WriteContent("tables/items", "four");
    engine::BuildContent(device.ContentFolder(), folder);
    Await(ContentUpdate::UpdateCatalogues(Await(ContentUpdate::FindChangedCatalogues())));
    ContentUpdate::CleanCache();
    EXPECT_EQ(CountFiles(device.DataFolder() / "cache"), 2u);
    EXPECT_EQ(ContentUpdate::DownloadSize(labels), 4);
    EXPECT_TRUE(Download());
    EXPECT_EQ(*Assets::Load<std::string>("items"), "four");
    EXPECT_TRUE(ContentUpdate::ClearCache());
    EXPECT_EQ(ContentUpdate::DownloadSize(labels), 17 + 4 + 5);
}

TEST_F(ContentUpdateTest, StoredCatalogueServesWithoutANetwork)
{
    server->Add({"a", "text", "", labels}, "content");
    server->Publish();
    ContentUpdate::Initialise();
    Await(ContentUpdate::UpdateCatalogues(Await(ContentUpdate::FindChangedCatalogues())));
    EXPECT_TRUE(Download());

    Restart();
    server->failing = {"*"};
    EXPECT_THROW(Await(ContentUpdate::FindChangedCatalogues()), engine::Error);
    EXPECT_EQ(ContentUpdate::DownloadSize(labels), 0);
    EXPECT_EQ(*Assets::Load<std::string>("a"), "content");
}

TEST_F(ContentUpdateTest, WhatIsDamagedIsFetchedAgain)
{
    const auto update = [this] {
        Await(ContentUpdate::UpdateCatalogues(Await(ContentUpdate::FindChangedCatalogues())));
    };
    server->Add({"a", "text", "", labels}, "content");
    server->Add({"b", "text", "", labels}, "intact");
    server->Publish();
    ContentUpdate::Initialise();
    update();
    EXPECT_TRUE(Download());
    const std::filesystem::path file = device.DataFolder() / "cache" / engine::Sha256Text("content");
    engine::ReplaceFile(file, std::string(7, '\0'));

    Restart();
    EXPECT_EQ(ContentUpdate::DownloadSize(labels), 7);
    EXPECT_TRUE(Download());
    EXPECT_EQ(*Assets::Load<std::string>("a"), "content");

    for (const std::filesystem::path& replaced : {file, ContentUpdate::CatalogueFolder() / "main.json"}) {
        std::filesystem::remove(replaced);
        std::filesystem::create_directories(replaced / "folder");
    }
    Restart();
    update();
    EXPECT_EQ(ContentUpdate::DownloadSize(labels), 7);
    EXPECT_TRUE(Download());
    EXPECT_THAT(TakeFaults("A stored catalogue is removed"), testing::SizeIs(1));
}

TEST_F(ContentUpdateTest, FailedUpdateLeavesTheOldCatalogue)
{
    server->Add({"a", "text", "", labels}, "content");
    server->Publish();
    ContentUpdate::Initialise();
    Await(ContentUpdate::UpdateCatalogues(Await(ContentUpdate::FindChangedCatalogues())));
    server->Add({"b", "text", "", labels}, "more");
    server->Publish();
    const std::vector<std::string> changed = Await(ContentUpdate::FindChangedCatalogues());
    server->files["main.json"] += " ";
    EXPECT_THROW(Await(ContentUpdate::UpdateCatalogues(changed)), engine::Error);
    EXPECT_TRUE(Assets::Knows("a"));
    EXPECT_FALSE(Assets::Knows("b"));
    Restart();
    EXPECT_TRUE(Assets::Knows("a"));
}

TEST_F(ContentUpdateTest, WrongFilesNeverEnterTheCacheAndCompleteOnesStay)
{
    server->frames = 2;
    for (const char* name : {"a", "b", "c"})
        server->Add({name, "text", "", labels}, std::string("content of ") + name);
    server->Publish();
    ContentUpdate::Initialise();
    Await(ContentUpdate::UpdateCatalogues(Await(ContentUpdate::FindChangedCatalogues())));
    std::string& damaged = server->files[engine::Sha256Text(std::string_view("content of b"))];
    damaged[0] = 'C';
    EXPECT_FALSE(Download());
    EXPECT_EQ(CountFiles(device.DataFolder() / "cache"), 2u);
    EXPECT_EQ(CountFiles(device.DataFolder() / "cache/partial"), 0u);
    EXPECT_EQ(ContentUpdate::DownloadSize(labels), 12);
    damaged[0] = 'c';
    server->requests.clear();
    EXPECT_TRUE(Download());
    EXPECT_EQ(server->requests.size(), 1u);
    EXPECT_EQ(*Assets::Load<std::string>("b"), "content of b");
    EXPECT_THAT(TakeFaults("is not what the catalogue says"), testing::SizeIs(1));
}

TEST_F(ContentUpdateTest, SizeOfIncompleteContentIsAFailure)
{
    server->Add({"a", "text", "", labels, {"missing"}}, "content");
    server->Publish();
    ContentUpdate::Initialise();
    Await(ContentUpdate::UpdateCatalogues(Await(ContentUpdate::FindChangedCatalogues())));
    EXPECT_THROW(ContentUpdate::DownloadSize(labels), engine::Error);
}

TEST_F(ContentUpdateTest, SizesMustBeRightToo)
{
    const auto update = [this] {
        Await(ContentUpdate::UpdateCatalogues(Await(ContentUpdate::FindChangedCatalogues())));
    };
    const auto announce = [this](std::int64_t size) {
        auto catalogue = engine::ReadJson<engine::Catalogue>(server->files["main.json"]);
        catalogue.assets.back().size = size;
        const std::string& text = server->files["main.json"] = engine::WriteJson(catalogue);
        server->files["catalogues.json"] =
            engine::WriteJson(engine::CatalogueOffers{{{"main", "main.json", engine::Sha256Text(text)}}});
    };
    ContentUpdate::Initialise();
    server->Add({"empty", "text", "", labels}, "");
    server->Publish();
    update();
    EXPECT_GT(ContentUpdate::DownloadSize(labels), 0) << "or nobody would fetch it";
    EXPECT_TRUE(Download());
    EXPECT_EQ(ContentUpdate::DownloadSize(labels), 0);

    server->Add({"a", "text", "", labels}, "content");
    server->Publish();
    announce(8);
    update();
    EXPECT_FALSE(Download());
    announce(std::numeric_limits<std::int64_t>::max());
    EXPECT_THROW(update(), engine::Error);
    EXPECT_THAT(TakeFaults("is not what the catalogue says"), testing::SizeIs(1));
}

}

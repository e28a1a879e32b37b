/*
 * Drives the download manager against content held in memory and checks when it asks the player,
 * what it fetches, when it cleans the cache and how it answers failures. A test offers content,
 * then calls Start, which stands for one start of the program and runs a fresh manager for a fixed
 * number of frames. Device and remote live as long as the fixture, so a later start finds what an
 * earlier one downloaded. The last test instead talks to a real local HTTP server about a list of
 * builds.
 */
#include "engine/Application.h"
#include "engine/Cryptography.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/assets/Assets.h"
#include "engine/net/HttpServer.h"
#include "resources/download/DownloadManager.h"
#include "resources/download/InhouseCDNManager.h"
#include "services/IAdJustHandler.h"
#include "support/ManualClock.h"
#include "support/MemoryContent.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

namespace {

using CorvexSDK::DownloadManager;
using CorvexSDK::InhouseCDNManager;
using testing::ElementsAre;
using testing::IsEmpty;

// This is 5,243,903 bytes, or 5120 whole kilobytes. One byte more makes 5121, and the player is
// asked.
constexpr std::int64_t LargestUnaskedSize = (5 << 20) + 1023; // its whole kilobytes are exactly 5 MB

// Only the events of the user's progress are recorded. The other handlers are empty because the
// interface demands them.
class AttributionRecorder : public Tarnwick::Network::IAdJustHandler
{
public:
    std::vector<eAdJustType> events;

    void SendUserProcessEvent(eAdJustType type) override { events.push_back(type); }

    void SetAdjustConstants(Tarnwick::IConstantsHandler*) override {}
    void SetLogin(bool) override {}
    void SendAttendance7Day() override {}
    void ProcessAdsClose(std::function<void(Tarnwick::EAdTryResult)>) override {}
    void SendAccountLinkEvent() override {}
    void SendTutorialCompleteEvent(std::int32_t) override {}
    void SendStageCompleteEvent(DungeonTable::DungeonType, std::int32_t) override {}
    void SendPurchaseEvnet(const std::string&, const std::string&, const std::string&, engine::Decimal) override {}
    void SendShopProductEvent(const std::string&) override {}
    void SendAdsRevenue(const std::string&, double, const std::string&) override {}
    void SendAdsViewEvnet(const std::string&, double) override {}
};

class Download : public testing::Test
{
protected:
    ManualClock clock;
    TemporaryDevice device;
    std::shared_ptr<MemoryContent> remote = std::make_shared<MemoryContent>();
    AttributionRecorder attribution;
    int questions = 0;
    bool agrees = true;

    Download() { engine::ContentUpdate::SetRemote(remote); }

    // Adds a text of the given size under the label that Update asks for. Nothing is offered to
    // the program before Publish.
    void Offer(const std::string& address, std::int64_t size)
    {
        remote->Add({address, "text", "", {"GameDesignData"}}, std::string(static_cast<std::size_t>(size), 'x'));
        remote->Publish();
    }

    // Answers a frame later, as a player would, so the manager has to cope with a question that
    // stays open for a while.
    engine::Task<bool> Ask()
    {
        ++questions;
        co_await engine::NextFrame();
        co_return agrees;
    }

    // DoProcess runs only if InitAsync succeeded, since && skips its right side otherwise.
    engine::Task<bool> Update(DownloadManager& manager)
    {
        co_return co_await manager.InitAsync(&attribution) &&
            co_await manager.DoProcess({"GameDesignData", "ScriptableObjects"}, [this] { return Ask(); });
    }

    // A start of the program.
    bool Start()
    {
        DownloadManager manager;
        bool isUpToDate = false;
        // The lambda captures nothing, so the coroutine depends only on its parameters. The result
        // is a reference, which is why the variable has to outlive the task.
        const auto run = [](engine::Task<bool> task, bool& result) -> engine::Task<> { result = co_await task; };
        const engine::Task<> task = run(Update(manager), isUpToDate);
        // The whole update has to fit into 20 frames; a task that still waits fails the next
        // check.
        clock.RunFrames(20);
        EXPECT_TRUE(task.IsDone());
        EXPECT_EQ(manager.IsDone(), isUpToDate);
        return isUpToDate;
    }
};

TEST_F(Download, OnlyMoreThanFiveMegabytesAreAskedFor)
{
    Offer("Rows", LargestUnaskedSize);
    EXPECT_TRUE(Start());
    EXPECT_EQ(questions, 0);
    EXPECT_THAT(attribution.events, ElementsAre(AttributionRecorder::eAdJustType::First_download));

    remote->frames = 2;
    Offer("Texts", LargestUnaskedSize + 1);
    EXPECT_TRUE(Start());
    EXPECT_EQ(questions, 1);
    EXPECT_EQ(engine::Assets::Load<std::string>("Texts")->size(), LargestUnaskedSize + 1);

    EXPECT_TRUE(Start());
    EXPECT_EQ(questions, 1);
    // Two events for three starts: one for each start that downloaded something.
    EXPECT_EQ(attribution.events.size(), 2); // nothing was missing the third time
}

TEST_F(Download, WithoutRoomForItNothingIsAskedOrBegun)
{
    // Together the files claim about 8 TB, more than the device is expected to hold. The claim
    // stands only in the catalogue, as the content of each file is just its name.
    for (int file = 0; file < 2000; ++file) { // of 4 GB each
        const std::string name = "Rows" + std::to_string(file);
        remote->Add({.address = name, .kind = "text", .labels = {"GameDesignData"}, .size = std::int64_t{1} << 32},
                    name);
    }
    remote->Publish();
    EXPECT_FALSE(Start());
    EXPECT_EQ(questions, 0);
    // The catalogue has to be fetched to learn the sizes, but no content file is requested.
    EXPECT_THAT(remote->requests, ElementsAre(engine::CatalogueOffersFile, "main.json"));
    EXPECT_THAT(TakeFaults("There is no room"), testing::SizeIs(1));
}

TEST_F(Download, TheCacheIsCleanedAfterAGoodUpdateOnly)
{
    Offer("Rows", 100);
    ASSERT_TRUE(Start());
    // A file in the cache that no catalogue mentions. Whether it still exists shows whether the
    // cache was cleaned.
    const std::filesystem::path leftOver = device.DataFolder() / "cache" / engine::Sha256Text("x");
    engine::ReplaceFile(leftOver, "x");
    EXPECT_TRUE(Start()) << "nothing changed";
    Offer("Rows", LargestUnaskedSize + 1);
    // Only the catalogue fails to arrive, so the start goes on with the old content, counts as
    // good and leaves the cache alone.
    remote->failing = {"main.json"};
    EXPECT_TRUE(Start()) << "the update fails";
    EXPECT_TRUE(std::filesystem::exists(leftOver));

    remote->failing.clear();
    std::vector<std::string> steps;
    // Each log line is noted with the state at that moment, so the list shows between which steps
    // the cleaning and the question happen. The subscription is declared after the list it writes
    // to and therefore ends first.
    const engine::Subscription listening = engine::Log::Written().Subscribe([&](const engine::LogLine& line) {
        steps.push_back(std::string(line.text) + (std::filesystem::exists(leftOver) ? ", not cleaned" : "") +
                        (questions > 0 ? ", asked" : ""));
    });
    EXPECT_TRUE(Start());
    // The left-over vanishes between the found update and the listing of labels, and the question
    // comes after the size. ScriptableObjects is missing among the valid labels because nothing
    // was offered under it.
    EXPECT_THAT(
        steps, ElementsAre("Content catalogues are set up, not cleaned", "There's 1 catalog(s) to update., not cleaned",
                           "downloadLabels : GameDesignData, ScriptableObjects", "validLabels : GameDesignData",
                           testing::StartsWith("size for download : 5121 KB (5.000"), "Download Complete, asked"));
    // Left by the failed start further up, not by the last one.
    EXPECT_THAT(TakeFaults("The server has no main.json"), testing::SizeIs(1));
}

TEST_F(Download, DecliningForgetsTheContentAndQuits)
{
    Offer("Rows", 100);
    ASSERT_TRUE(Start());
    Offer("Texts", LargestUnaskedSize + 1);
    agrees = false;
    {
        DownloadManager manager;
        const engine::Task<bool> task = Update(manager);
        clock.RunFrames(20);
        // After a refusal the update neither succeeds nor fails but stays waiting while the
        // program quits.
        EXPECT_FALSE(task.IsDone());
    }
    clock.RunFrames(2); // the waiting task outlives its manager
    EXPECT_TRUE(engine::Application::IsQuitting());
    EXPECT_TRUE(std::filesystem::is_empty(engine::ContentUpdate::CatalogueFolder()));
    // Reads the catalogue folder afresh. As it is empty, even Rows, which was downloaded before,
    // is no longer known.
    engine::ContentUpdate::Initialise();
    EXPECT_FALSE(engine::Assets::Knows("Rows"));
}

TEST_F(Download, FailuresAreAnAnswer)
{
    remote->failing = {"*"};
    EXPECT_FALSE(Start()) << "first start without a server";

    remote->failing.clear();
    Offer("Rows", 100);
    EXPECT_TRUE(Start());

    // An update that fails leaves the old catalogue, with which the cache is not cleaned and the game goes on.
    Offer("Rows", 200);
    remote->failing = {"main.json"};
    EXPECT_TRUE(Start());
    // Still the 100 bytes of the old catalogue, not the 200 that the server offers.
    EXPECT_EQ(engine::Assets::Load<std::string>("Rows")->size(), 100);

    remote->failing = {std::string(engine::CatalogueOffersFile)};
    EXPECT_TRUE(Start()) << "server gone, content there";

    remote->failing.clear();
    const std::size_t events = attribution.events.size();
    Offer("Texts", 300);
    // Looks for the file by its size of 300 bytes, so the test need not know the name under which
    // the remote keeps it.
    for (const auto& [name, content] : remote->files) {
        if (content.size() == 300)
            remote->failing = {name};
    }
    EXPECT_FALSE(Start()) << "a file that does not arrive";
    // A download that broke off sends no event.
    EXPECT_EQ(attribution.events.size(), events);
    remote->failing.clear();
    EXPECT_TRUE(Start());

    // Needs a content called Nowhere that is not offered, so the size of the download cannot be
    // added up.
    remote->Add({"Broken", "text", "", {"GameDesignData"}, {"Nowhere"}}, "x");
    remote->Publish();
    EXPECT_FALSE(Start()) << "a size that cannot be told";
    // One for each failing request: the first start, main.json, the catalogue offers and the file
    // of 300 bytes.
    EXPECT_THAT(TakeFaults("The server has no"), testing::SizeIs(4));
    EXPECT_THAT(TakeFaults("Broken needs Nowhere"), testing::SizeIs(1));
}

TEST_F(Download, DevelopersChooseAmongTheBuildsOfTheirServer)
{
    const auto listOf = [this](const std::string& project) {
        // Starts with an entry that the answer has to replace, so an empty list proves that the
        // call really returned one.
        std::vector<InhouseCDNManager::VersionInfo> list{{"unfinished", ""}};
        const auto run = [](auto task, auto& result) -> engine::Task<> { result = co_await task; };
        const engine::Task<> task = run(InhouseCDNManager::GetCDNInfoList(project), list);
        // The answer comes over a real connection and takes an unknown number of frames, so the
        // loop waits for the task and not for a fixed count.
        while (!task.IsDone())
            clock.RunFrame();
        return list;
    };
    EXPECT_THAT(listOf("Tarnwick"), IsEmpty()) << "no such server";

    // Answers only the exact path and the escaped query, so a project name whose space was not
    // written as %20 gets a 404.
    const engine::HttpServer server([](const engine::HttpServerRequest& request) -> engine::HttpServerAnswer {
        if (request.path != "/getBundleList.php" || request.query != "projectName=My%20Game&platform=Android")
            return {404};
        return {200, R"([{"version":"7/8","hash":"abc"}])"};
    });
    // Can be written only now, because the address is known once the server runs.
    device.WriteContent("builtin/InhouseCDNConfig.json",
                        R"({"useInhouseCDN":true,"serverIP":")" + server.Address() + "\"}");
    const auto list = listOf("My Game");
    EXPECT_THAT(list, ElementsAre(InhouseCDNManager::VersionInfo{"7/8", "abc"}));
    // The slash within the version is escaped, 7/8 to 7%2F8, so it cannot be taken for the one
    // between project and version.
    EXPECT_EQ(InhouseCDNManager::GetDownLoadURL(list.at(0), "My Game"), server.Address() + "/My%20Game/7%2F8");
    EXPECT_THAT(listOf("Other"), IsEmpty());
    EXPECT_THAT(TakeFaults("The server answered 404"), testing::SizeIs(1));
}

}

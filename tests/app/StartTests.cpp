#include "app/Start.h"
#include "engine/net/FolderHandler.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Label.h"
#include "support/GameScreen.h"

#include <gtest/gtest.h>

namespace {

TEST(Start, OnlyTheFirstOneDownloads)
{
    const engine::HttpServer server(engine::ServeFolder(BUILD_FOLDER "/server", "/Assets/Release/1/8"));
    const TemporaryDevice device;
    for (const bool isFirst : {true, false}) {
        GameScreen screen(device);
        const engine::Task<> start = app::Start({.contentServer = server.Address()});
        while (!start.IsDone() && engine::SceneManager::Find("Ok") == nullptr)
            screen.clock.RunFrame();
        EXPECT_NE(start.IsDone(), isFirst);
        if (isFirst)
            screen.player.Tap(*engine::SceneManager::Find("Ok"));
        while (!start.IsDone())
            screen.clock.RunFrame();
        const engine::SceneObject* title = engine::SceneManager::Find("TitleUI(Clone)");
        EXPECT_EQ(title->FindBelow("Progress/Text")->GetComponent<engine::Label>()->Text(), "Welcome, hunter!");
        EXPECT_TRUE(screen.TakeFaults().empty());
    }
}

}

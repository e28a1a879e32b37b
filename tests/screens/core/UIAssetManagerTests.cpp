/*
 * Serves screen templates from memory and checks how the asset manager turns a screen type into a
 * view: what it returns before the content is there, where it puts the view, and what happens when
 * a template or a type gives none. The content has to be delivered before a request can succeed.
 */
#include "engine/Error.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneManager.h"
#include "screens/core/UIAssetManager.h"
#include "screens/core/UIBase.h"
#include "support/ManualClock.h"
#include "support/MemoryContent.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

namespace {

using namespace Tarnwick;

// An empty view whose type stays LoadingUI, also where it stands in the roulette template.
class TestView : public UI::UIBase
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::LoadingUI; }
    void Open(std::shared_ptr<UI::IUIModelBase>) override {}
    void Close() override {}
};
ENGINE_RECORD(TestView);
ENGINE_DESCRIBE(TestView, "TestView")
{
    record.Base<UI::UIBase>();
}

TEST(UIAssetManager, EachScreenHasOneViewUnderTheCommonRoot)
{
    using enum UIManager::EUIType;
    const ManualClock clock;
    const TemporaryDevice device;
    // The templates name this component as text, so it must be registered before one is
    // instantiated.
    engine::ComponentRegister::Add<TestView>();
    const auto remote = std::make_shared<MemoryContent>();
    engine::ContentUpdate::SetRemote(remote);
    UIAssetManager screens;
    EXPECT_EQ(screens.GetUI(LoadingUI), nullptr);
    EXPECT_FAULTS("LoadingUI");

    // The toast gets a template without components, which makes the later request for it fail with
    // one fault.
    for (const std::string address : {"LoadingUI", "RoulettePopupUI", "ToastUI"})
        remote->Add({address, "template", "", {"Wanted"}},
                    address == "ToastUI" ? "{}" : R"({"components": [{"TestView": {}}]})");
    remote->Deliver("Wanted");
    UI::UIBase* view = screens.GetUI(LoadingUI);
    ASSERT_NE(view, nullptr);
    EXPECT_EQ(view->Object().Parent(), engine::SceneManager::Find("UIParent"));
    // A second request hands out the same view instead of building another.
    EXPECT_EQ(screens.GetUI(LoadingUI), view);
    EXPECT_NE(screens.GetUI(NormalRoulettePopupUI), screens.GetUI(EventRoulettePopupUI));

    EXPECT_EQ(screens.GetUI(ToastUI), nullptr) << "no view at its root";
    EXPECT_THAT(TakeFaults(), testing::SizeIs(1));
    // This type ends in an exception, unlike the null results above.
    EXPECT_THROW(screens.GetUI(CDNSelectPopupUI), engine::Error);
    EXPECT_EQ(UIAssetManager::AssetNameOf(LobbyGuildMainUI), "LobbyGuild_MainUI");
    EXPECT_EQ(UIAssetManager::AssetNameOf(CharacterRewardPopupUI), "LobbyInvenUI_Character_RrewardHero");
}

}

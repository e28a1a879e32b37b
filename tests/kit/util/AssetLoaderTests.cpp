/*
 * Checks that a failed load or instantiation gives a null result and a logged fault instead of an
 * exception, both for the immediate calls and for the asynchronous ones. A published asset is
 * found and loaded first, so the later nulls come from the missing names and not from the setup.
 */
#include "kit/util/AssetLoader.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/DesignContent.h"

#include <gmock/gmock.h>

namespace {

using CorvexSDK::AssetLoader;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

TEST(AssetLoader, FailureIsALogLineAndAnAbsentResult)
{
    ManualClock clock;
    DesignContent content;
    content.Write("Words.json", "[]");
    content.Publish();
    const std::string known = "Assets/AddressableResources/GameDesign/Words.json";
    EXPECT_TRUE(AssetLoader::IsResourceExists<std::string>(known));
    EXPECT_EQ(*AssetLoader::LoadAsset<std::string>(known), "[]");
    EXPECT_NO_FAULTS();

    const auto isFailure = [](std::string_view name) {
        return testing::AllOf(StartsWith("Unhandled exception: "), HasSubstr(name));
    };
    EXPECT_EQ(AssetLoader::LoadAsset<std::string>("Letters"), nullptr);
    EXPECT_EQ(AssetLoader::Instantiate("ToastUI"), nullptr);
    EXPECT_THAT(TakeFaults(), ElementsAre(isFailure("Letters"), isFailure("ToastUI")));
    // The faults so far were taken above, so the check below would notice a fault of this call
    // alone.
    EXPECT_EQ(AssetLoader::LoadGameDesignDataBin("QuestTable"), nullptr);
    EXPECT_NO_FAULTS() << "the tables' reader says it";

    const auto asset = AssetLoader::LoadAssetAsync<std::string>("Letters");
    const auto object = AssetLoader::InstantiateAsync("ToastUI");
    // A failed request still counts as done, here after two frames at the latest.
    clock.RunFrames(2);
    EXPECT_TRUE(asset.IsDone() && object.IsDone());
    EXPECT_THAT(TakeFaults(), ElementsAre(isFailure("Letters"), isFailure("ToastUI")));
}

}

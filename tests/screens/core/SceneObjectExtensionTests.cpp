/*
 * Runs one batch of setters twice against a small widget tree, first while it lives and then after
 * its root is destroyed, and compares what reached the widgets, the listener and the log. The
 * widgets are held through Refs because the second run still names them after their destruction.
 */
#include "engine/scene/Template.h"
#include "engine/ui/UiComponents.h"
#include "screens/core/SceneObjectExtension.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

namespace {

TEST(SceneObjectExtension, SafeSettersReachLivingWidgetsAndPassOverDestroyedOnes)
{
    using namespace SceneObjectExtension;
    const ManualClock clock;
    engine::RegisterUiComponents();
    engine::SceneObject& root = engine::Template(R"({"components": [{"engine.Image": {}}, {"engine.Slider": {}}],
        "children": [{"components": [{"engine.Label": {}}]}]})",
                                                 "Test")
                                    .Instantiate();
    const engine::Ref<engine::Image> image = root.GetComponent<engine::Image>();
    const engine::Ref<engine::Slider> slider = root.GetComponent<engine::Slider>();
    const engine::Ref<engine::Label> label = root.GetComponentInChildren<engine::Label>();
    std::vector<float> heard;
    const auto setAll = [&] {
        // The listener must be in place before the slider is set, or the 0.5 would go unheard.
        const auto changed = SafeSliderValueChanged(slider, [&](float value) { heard.push_back(value); });
        SafeSliderValue(slider, 0.5f);
        SafeSliderValue(image, 0.25f);
        SafeSprite(image, nullptr);
        SafeTextFormat(label, "{0}/{1}", 1, 3);
        SafeSetActive(label, false);
    };
    setAll();
    EXPECT_EQ(image->FillAmount(), 0.25f);
    EXPECT_EQ(label->Text(), "1/3");
    EXPECT_FALSE(IsSafeActive(label));
    EXPECT_TRUE(IsSafeActvie(root));
    // One argument for two placeholders empties the text, instead of leaving the earlier 1/3, and
    // reports the format.
    SafeTextFormat(label, "{0}/{1}", 1);
    EXPECT_EQ(label->Text(), "");
    EXPECT_FAULTS("SafeStringFormat : {0}/{1}");

    root.DestroyNow();
    setAll();
    EXPECT_FALSE(IsSafeActive(image));
    // One entry after two runs: the second found no slider to set and left the fault checked
    // below.
    EXPECT_THAT(heard, testing::ElementsAre(0.5f));
    EXPECT_FAULTS("Slider null!");
}

}

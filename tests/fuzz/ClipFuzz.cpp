/*
 * Reads the bytes as an animation controller, plays each of its states on a small model, and
 * aborts if the position or scale of bone "a" stops being finite. An Error on the way is an
 * accepted outcome.
 */
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

#include <cmath>
#include <cstdlib>

// A controller with its clips. Whatever can be read can be played and mixed, and leaves every bone at a place.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    using namespace engine;
    Log::SetEnabled(false);
    try {
        AssetFile file{"Fuzzed", {data, data + size}};
        const auto controller =
            std::static_pointer_cast<const AnimationController>(AssetKindOf<AnimationController>().load(file));
        SceneObject& model = SceneObject::Create("Model");
        const Transform& bone = SceneObject::Create("a", &model).GetTransform();
        SceneObject::Create("b", &model).AddComponent<Image>();
        Animator& animator = model.AddComponent<Animator>();
        animator.SetController(controller);
        for (const AnimationState& state : controller->states) {
            // The steps add up to 0, 0.1, 0.4 and 1000.4 s, so the 0.2 s fade is seen at its
            // start, halfway and long past.
            animator.CrossFade(state.name, 0.2f, animator.LayerCount() - 1);
            for (const float seconds : {0.0f, 0.1f, 0.3f, 1000.0f}) {
                animator.Step(seconds);
                if (!std::isfinite(bone.LocalPosition().Length() + bone.LocalScale().Length()))
                    std::abort();
            }
        }
    } catch (const Error&) {
    }
    // Also reached after an Error, so that the next input starts without this model.
    ResetGlobals();
    return 0;
}

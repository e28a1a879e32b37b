/*
 * Builds a row of template copies around x = 0 at the start; without a template, or with a count
 * of 0 or less, it adds nothing.
 */
#include "kit/develop/RenderTest.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/SceneObject.h"

ENGINE_DESCRIBE(RenderTest, "RenderTest")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(testTemplate, count);
}

void RenderTest::OnStart()
{
    constexpr float Spacing = 0.1f;
    const std::shared_ptr<const engine::Template> model = testTemplate.Get();
    if (model == nullptr)
        return;
    for (std::int32_t index = 0; index < count; ++index) {
        engine::SceneObject& copy = model->Instantiate();
        // Integer division: 5 copies take places -2 to 2, 4 copies take -2 to 1.
        const std::int32_t place = index - count / 2;
        copy.GetTransform().SetPosition({static_cast<float>(place) * Spacing, 1, copy.GetTransform().Position().z});
        if (auto* body = copy.GetComponent<engine::RigidBody>())
            body->SetFrozenAxes(engine::EFrozenAxes::Y);
    }
}

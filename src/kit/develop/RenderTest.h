#pragma once

#include "engine/assets/AssetField.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/scene/Component.h"

// A load for measuring: at its start it lines up copies of a template along x, which keep their height.
class RenderTest : public engine::Component
{
public:
    engine::AssetField<engine::Template> testTemplate;
    std::int32_t count = 0;

private:
    void OnStart() override;
};
ENGINE_RECORD(RenderTest);

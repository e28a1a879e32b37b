#pragma once

#include "battle/combat/telegraphs/IndicatorBase.h"

namespace engine {

class Material;

}

// A warning that is drawn by the material of its first mesh renderer.
class MaterialIndicator : public IndicatorBase
{
public:
    void SetDuration(float ratio) final;

protected:
    std::shared_ptr<engine::Material> m_material; // null when the template has none

private:
    void OnCreated() final;
};

// A circle or a sector of it, from a mesh that is 1 across.
class Indicator_Circle final : public MaterialIndicator
{
public:
    void SetShape(const Shape& shape) override;
};
ENGINE_RECORD(Indicator_Circle);

// A box, from a mesh that is 0.01 wide and long.
class Indicator_Box final : public MaterialIndicator
{
public:
    void SetShape(const Shape& shape) override;
};
ENGINE_RECORD(Indicator_Box);

// A ring of the children "OuterRadius" and "InnerRadius", between which "Fill" grows.
class Indicator_Tube final : public IndicatorBase
{
public:
    void SetShape(const Shape& shape) override;
    void SetDuration(float ratio) override;

private:
    void OnCreated() override;

    engine::Ref<engine::SceneObject> m_fill;
    engine::Ref<engine::SceneObject> m_outerRadius;
    engine::Ref<engine::SceneObject> m_innerRadius;
    float m_fillStart = 0; // scales
    float m_fillEnd = 0;
};
ENGINE_RECORD(Indicator_Tube);

#pragma once

#include "engine/ui/Graphic.h"
#include "engine/world/Material.h"

// Keeps for its object's graphic a copy of a material with one number set. The picture of the UI uses no materials, so
// this changes nothing that is seen.
class UIMaterialProperty : public engine::Element
{
public:
    // Null when the object has none.
    engine::Graphic* Graphic();
    // The base itself while disabled or without a graphic. The copy is that of the first base since the enabling.
    std::shared_ptr<const engine::Material> GetModifiedMaterial(std::shared_ptr<const engine::Material> base);
    // Of the copy's numbers.
    std::vector<std::string> GetShaderPropertyNames() const;

private:
    ENGINE_DESCRIBES_PRIVATE(UIMaterialProperty);

    void OnDisabled() override { m_imgMaterial.reset(); }

    std::shared_ptr<engine::Material> m_imgMaterial;
    engine::Ref<engine::Graphic> m_graphic;
    std::string m_shaderPropertyName;
    float m_propertyValue = 0;
};
ENGINE_RECORD(UIMaterialProperty);

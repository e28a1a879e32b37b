/*
 * Hands out a private copy of a material with one float set, which leaves the base unchanged.
 * GetModifiedMaterial makes the copy on first need and disabling drops it, so
 * GetShaderPropertyNames returns nothing before the one or after the other.
 */
#include "kit/ui/UIMaterialProperty.h"

#include "engine/scene/SceneObject.h"

ENGINE_DESCRIBE(UIMaterialProperty, "UIMaterialProperty")
{
    record.Base<engine::Element>();
    ENGINE_MEMBERS(m_shaderPropertyName, m_propertyValue);
}

engine::Graphic* UIMaterialProperty::Graphic()
{
    if (!m_graphic)
        m_graphic = GetComponent<engine::Graphic>();
    return m_graphic.Get();
}

std::shared_ptr<const engine::Material>
UIMaterialProperty::GetModifiedMaterial(std::shared_ptr<const engine::Material> base)
{
    if (base == nullptr || !IsActiveAndEnabled() || Graphic() == nullptr)
        return base;
    if (m_imgMaterial == nullptr)
        m_imgMaterial = base->Copy();
    // Written at each call, also to an existing copy, so a changed name or value takes effect at
    // the next call.
    m_imgMaterial->SetFloat(m_shaderPropertyName, m_propertyValue);
    return m_imgMaterial;
}

std::vector<std::string> UIMaterialProperty::GetShaderPropertyNames() const
{
    std::vector<std::string> names;
    if (m_imgMaterial == nullptr)
        return names;
    for (const engine::Material::Property& property : m_imgMaterial->Properties()) {
        if (std::holds_alternative<float>(property.value))
            names.push_back(property.name);
    }
    return names;
}

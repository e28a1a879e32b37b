#include "engine/assets/Theme.h"

#include "engine/Error.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/formats/Json.h"

namespace engine {

ENGINE_LOAD_ASSET(Theme, "theme")
{
    return std::make_shared<Theme>(file.Text());
}

Theme::Theme(std::string_view text) : m_text(text)
{
    const JsonValue parts(m_text);
    if (!parts.IsObject())
        throw Error("a theme must be a JSON object of parts");
    parts.ForEachMember([this](std::string_view name, JsonValue part) {
        if (!m_parts.emplace(name, Part{part.Text(), nullptr}).second)
            throw Error("two parts are named " + std::string(name));
    });
}

std::vector<std::string> Theme::Names() const
{
    std::vector<std::string> names;
    for (const auto& [name, part] : m_parts)
        names.push_back(name);
    return names;
}

std::shared_ptr<const Template> Theme::Find(std::string_view name) const
{
    const auto found = m_parts.find(name);
    if (found == m_parts.end())
        return nullptr;
    const Part& part = found->second;
    if (!part.read)
        part.read = std::make_shared<Template>(part.text, std::string(Address) + "/" + found->first, LoadPartOrTemplate,
                                               m_text);
    return part.read;
}

std::shared_ptr<const Template> LoadPartOrTemplate(const std::string& name)
{
    std::shared_ptr<const Template> part;
    if (Assets::Knows<Theme>(Theme::Address))
        part = Assets::Load<Theme>(Theme::Address)->Find(name);
    return part ? part : Assets::Load<Template>(name);
}

}

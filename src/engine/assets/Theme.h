#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/scene/Template.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The parts that screens are made of: many small templates in one file, by name. Each is read when it is first asked
// for. The content has at most one theme.
class Theme
{
public:
    static constexpr std::string_view Address = "Theme";

    // Throws Error for broken JSON and for a name that comes twice.
    explicit Theme(std::string_view text);
    Theme(const Theme&) = delete;
    Theme& operator=(const Theme&) = delete;

    std::vector<std::string> Names() const;
    // Null when there is none of that name. Throws Error for a part that is no template.
    std::shared_ptr<const Template> Find(std::string_view name) const;

private:
    struct Part
    {
        std::string_view text;
        mutable std::shared_ptr<const Template> read;
    };

    std::string m_text;
    std::map<std::string, Part, std::less<>> m_parts;
};
ENGINE_ASSET(Theme);

// What a name within a template stands for: the theme's part, or else the template of that address. Throws Error.
std::shared_ptr<const Template> LoadPartOrTemplate(const std::string& name);

}

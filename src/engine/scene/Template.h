#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

class SceneObject;
class Template;
class TemplateTakes;

// Gives the template of an address; throws Error when there is none.
using TemplateLoader = std::function<std::shared_ptr<const Template>(const std::string& address)>;

// A tree of scene objects as authored, read once and instantiated often. docs/templates.md tells the format.
class Template
{
public:
    // Throws Error for text that is no template. An unknown component, field or path is one warning that names the
    // address and the line. Templates within this one come from the loader. Where the text is only a part of its file,
    // the document is the whole, by which lines are counted.
    Template(std::string_view text, std::string address, const TemplateLoader& loader = {},
             std::string_view document = {});
    ~Template();
    Template(const Template&) = delete;
    Template& operator=(const Template&) = delete;

    const std::string& Address() const { return m_address; }

    // A copy of the tree, the last child of the parent or the last root of the present scene, named after the template
    // with "(Clone)" behind. Its root is always activated.
    SceneObject& Instantiate(SceneObject* parent = nullptr) const;

private:
    friend class SceneManager;
    friend class TemplateReader;

    std::string m_address;
    std::unique_ptr<SceneObject> m_root; // in no scene, and never active
    std::unique_ptr<TemplateTakes> m_takes;
};

}

/*
 * Reads a template's text into a tree of objects and copies that tree for each instance. Templates
 * read while another is being read share one list of addresses, by which a template within itself
 * is found.
 */
#include "engine/scene/Template.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/reading/TemplateReader.h"

#include <algorithm>
#include <vector>

namespace engine {

namespace {

// The addresses of the templates being read, outermost first.
Global<std::vector<std::string>> s_beingRead;

}

Template::Template(std::string_view text, std::string address, const TemplateLoader& loader, std::string_view document)
    : m_address(std::move(address)), m_takes(std::make_unique<TemplateTakes>())
{
    // If A holds B and B holds A, the list is A, B when A comes up again.
    if (std::ranges::find(*s_beingRead, m_address) != s_beingRead->end())
        throw Error("Template " + m_address + ": it contains itself");
    struct Entry
    {
        explicit Entry(const std::string& address) { s_beingRead->push_back(address); }
        ~Entry() { s_beingRead->pop_back(); }
    };
    // Takes the address off again even when reading throws, so that a later attempt is not
    // mistaken for a cycle.
    const Entry entry(m_address);
    try {
        m_root = TemplateReader(m_address, document.empty() ? text : document, loader, *m_takes).Read(text);
    } catch (const Error& error) {
        throw Error("Template " + m_address + ": " + error.what());
    }
}

Template::~Template() = default;

SceneObject& Template::Instantiate(SceneObject* parent) const
{
    return m_root->CopyInto(parent, true);
}

}

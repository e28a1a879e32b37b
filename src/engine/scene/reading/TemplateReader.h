#pragma once

#include "engine/formats/Json.h"
#include "engine/scene/Template.h"
#include "engine/scene/reading/TemplateTakes.h"
#include "engine/scene/reading/ViewBinder.h"

#include <memory>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

namespace engine {

// Reads one template for its constructor. It builds the objects first, then reads the components' fields, whose
// references may lead to any of them, and last lets the views find what is left by name.
class TemplateReader
{
public:
    // The document is the file in which the text lies.
    TemplateReader(const std::string& address, std::string_view document, const TemplateLoader& loader,
                   TemplateTakes& takes);
    ~TemplateReader();

    std::unique_ptr<SceneObject> Read(std::string_view text);

private:
    // A value for a component, or for one field of it.
    struct Authored
    {
        Component* component;
        std::string field; // a path of fields; empty: the value holds them by name
        JsonValue value;
    };

    // What an object is made from, which must be known before its members are read.
    struct Origin
    {
        std::string nested; // the name of a part or the address of a template; empty: nothing
        std::string name;
        bool isShort = false; // its first member names the part
    };

    Origin OriginOf(const JsonValue& value) const;
    std::unique_ptr<SceneObject> NewObject(const Origin& origin, const JsonValue& value);
    void ReadObject(SceneObject& object, const Origin& origin, const JsonValue& value);
    void ReadTaken(SceneObject& owner, std::string_view path, const JsonValue& value);
    void ReadOwnMember(SceneObject& object, std::string_view name, const JsonValue& value);
    void ReadName(SceneObject& object, const JsonValue& value);
    void ReadLayer(SceneObject& object, const JsonValue& value) const;
    void ReadChildren(SceneObject& parent, const JsonValue& list);
    void ReadComponents(SceneObject& object, const JsonValue& list);
    void ReadView(SceneObject& object, const JsonValue& value);
    void ReadTakes(SceneObject& owner, const JsonValue& value);
    void ReadFields(const Authored& authored) const;
    bool Bind(std::string_view path, const ValueType& type, void* reference) const;
    void BindView(const Authored& view) const;

    template <class T>
    T Value(const JsonValue& value) const;
    JsonReading Reading() const;
    const JsonValue& RequireList(const JsonValue& value) const;
    std::string LineOf(const JsonValue& value) const;
    void Warn(const SceneObject& object, const JsonValue& value, const std::string& message) const;

    const std::string& m_address;
    std::string_view m_document;
    const TemplateLoader& m_loader;
    TemplateTakes& m_takes;
    std::unique_ptr<SceneObject> m_root;
    std::vector<Authored> m_authored;
    std::vector<Authored> m_views;
    std::unordered_set<const SceneObject*> m_named; // by this file, not by a part
};

}

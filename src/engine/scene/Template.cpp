#include "engine/scene/Template.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/formats/Json.h"
#include "engine/physics/Layers.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneCopy.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <vector>

namespace engine {

namespace {

// The addresses of the templates being read, outermost first.
Global<std::vector<std::string>> s_beingRead;

constexpr std::string_view RootPath = ".";

std::string FileName(std::string_view address)
{
    const std::string_view name = address.substr(address.rfind('/') + 1);
    return std::string(name.substr(0, name.rfind('.')));
}

}

// Builds the objects first, then reads the components' fields, whose references may lead to any of them.
class TemplateReader
{
public:
    TemplateReader(const std::string& address, const TemplateLoader& loader) : m_address(address), m_loader(loader) {}

    std::unique_ptr<SceneObject> Read(std::string_view text)
    {
        const JsonValue value(text);
        m_root = NewObject(value, FileName(m_address));
        ReadObject(*m_root, value);
        for (const Authored& authored : m_authored)
            ReadFields(authored);
        return std::move(m_root);
    }

private:
    struct Authored
    {
        Component* component;
        JsonValue fields;
    };

    const std::string& m_address;
    const TemplateLoader& m_loader;
    std::unique_ptr<SceneObject> m_root;
    std::vector<Authored> m_authored;

    void Warn(const SceneObject& object, const std::string& message) const
    {
        std::string path;
        for (const SceneObject* part = &object; part->Parent() != nullptr; part = part->Parent())
            path = path.empty() ? part->Name() : part->Name() + "/" + path;
        Log::Warning("Template " + m_address + (path.empty() ? "" : ", " + path) + ": " + message);
    }

    static std::string TextOf(const JsonValue& object, std::string_view member)
    {
        std::string text;
        object.ForEachMember([&](std::string_view name, JsonValue value) {
            if (name == member)
                text = ReadJson<std::string>(value.Text());
        });
        return text;
    }

    std::unique_ptr<SceneObject> NewObject(const JsonValue& value, const std::string& defaultName) const
    {
        const std::string nested = TextOf(value, "template");
        if (nested.empty()) {
            std::unique_ptr<SceneObject> object(new SceneObject(defaultName));
            object->PlaceComponent(RecordOf<Transform>(), std::make_unique<Transform>());
            return object;
        }
        if (!m_loader)
            throw Error("there is no loader for the template " + nested + " within it");
        std::unique_ptr<SceneObject> object(SceneCopy().Copy(*m_loader(nested)->m_root));
        object->m_isActive = true;
        return object;
    }

    void ReadObject(SceneObject& object, const JsonValue& value)
    {
        if (!value.IsObject())
            throw Error("an object of a template must be a JSON object");
        value.ForEachMember([&](std::string_view name, JsonValue member) {
            if (name == "name")
                object.m_name = ReadJson<std::string>(member.Text());
            else if (name == "active")
                object.m_isActive = ReadJson<bool>(member.Text());
            else if (name == "tag")
                object.m_tag = ReadJson<std::string>(member.Text());
            else if (name == "layer")
                object.SetLayer(LayerOf(object, member));
            else if (name == "position")
                object.m_transform->SetLocalPosition(ReadJson<Vector3>(member.Text()));
            else if (name == "rotation")
                object.m_transform->SetLocalEulerAngles(ReadJson<Vector3>(member.Text()));
            else if (name == "scale")
                object.m_transform->SetLocalScale(ReadJson<Vector3>(member.Text()));
            else if (name == "components")
                ReadComponents(object, member);
            else if (name == "children")
                ReadChildren(object, member);
            else if (name != "template")
                Warn(object, "unknown field " + std::string(name));
        });
    }

    std::int32_t LayerOf(const SceneObject& object, const JsonValue& value) const
    {
        if (!value.Text().starts_with('"'))
            return ReadJson<std::int32_t>(value.Text());
        const auto name = ReadJson<std::string>(value.Text());
        std::int32_t layer = 0;
        if (!Layers::TryFind(name, layer))
            Warn(object, "unknown layer " + name);
        return layer;
    }

    // What a nested template brought is changed where the names are equal; anything else is added.
    void ReadChildren(SceneObject& parent, const JsonValue& list)
    {
        std::vector<SceneObject*> former = parent.m_children;
        RequireList(list).ForEachElement([&](JsonValue value) {
            const std::string name = TextOf(value, "name");
            const auto found = std::ranges::find(former, name, [](const SceneObject* child) { return child->m_name; });
            if (found != former.end() && TextOf(value, "template").empty()) {
                ReadObject(**found, value);
                former.erase(found);
            } else {
                SceneObject* child = NewObject(value, "").release();
                child->Link(&parent, nullptr);
                ReadObject(*child, value);
            }
        });
    }

    void ReadComponents(SceneObject& object, const JsonValue& list)
    {
        std::vector<Component*> former = object.m_components;
        RequireList(list).ForEachElement([&](JsonValue entry) {
            if (!entry.IsObject())
                throw Error("a component must be a JSON object");
            entry.ForEachMember([&](std::string_view name, JsonValue fields) {
                const RecordType* type = ComponentRegister::Find(name);
                if (type == nullptr)
                    return Warn(object, "unknown component " + std::string(name));
                if (type == &object.m_transform->Type()) // an earlier component may have brought it
                    return m_authored.push_back({object.m_transform, fields});
                const auto found =
                    std::ranges::find(former, type, [](const Component* component) { return &component->Type(); });
                if (found != former.end()) {
                    m_authored.push_back({*found, fields});
                    former.erase(found);
                } else {
                    m_authored.push_back({&object.PlaceComponent(*type, SceneCopy::NewComponent(*type)), fields});
                }
            });
        });
    }

    static const JsonValue& RequireList(const JsonValue& value)
    {
        if (!value.IsList())
            throw Error("components and children must be JSON lists");
        return value;
    }

    void ReadFields(const Authored& authored) const
    {
        Component& component = *authored.component;
        const SceneObject& object = component.Object();
        const RecordType& type = component.Type();
        const std::string typeName(type.Name());
        JsonReading reading{ETypeHints::On};
        reading.unknownMember = [&](const RecordType& record, std::string_view member) {
            Warn(object, typeName + ": " + std::string(record.Name()) + " has no field " + std::string(member));
        };
        reading.bindNode = [&](std::string_view path, const ValueType& reference, void* target) {
            if (!Bind(path, reference, target))
                Warn(object, typeName + ": nothing fitting at the path " + std::string(path));
        };
        try {
            ReadJson(authored.fields.Text(), type, dynamic_cast<void*>(&component), reading);
        } catch (const Error& error) {
            throw Error(object.Name() + ", " + typeName + ": " + error.what());
        }
    }

    bool Bind(std::string_view path, const ValueType& type, void* reference) const
    {
        type.node->set(reference, nullptr);
        if (path.empty())
            return true;
        SceneObject* object = path == RootPath ? m_root.get() : m_root->FindBelow(path);
        if (object == nullptr)
            return false;
        return type.node->set(reference, object) ||
               std::ranges::any_of(object->m_components,
                                   [&](Component* component) { return type.node->set(reference, component); });
    }
};

Template::Template(std::string_view text, std::string address, const TemplateLoader& loader)
    : m_address(std::move(address))
{
    if (std::ranges::find(*s_beingRead, m_address) != s_beingRead->end())
        throw Error("Template " + m_address + ": it contains itself");
    struct Entry
    {
        explicit Entry(const std::string& address) { s_beingRead->push_back(address); }
        ~Entry() { s_beingRead->pop_back(); }
    };
    const Entry entry(m_address);
    try {
        m_root = TemplateReader(m_address, loader).Read(text);
    } catch (const Error& error) {
        throw Error("Template " + m_address + ": " + error.what());
    }
}

Template::~Template() = default;

const std::string& Template::Name() const
{
    return m_root->Name();
}

SceneObject& Template::Instantiate(SceneObject* parent) const
{
    return m_root->CopyInto(parent, true);
}

}

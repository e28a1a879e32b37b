/*
 * Turns the JSON text of one template into a tree of scene objects. ReadObject handles one object
 * and recurses through ReadChildren; it sends most members through ReadTaken, so that a short name
 * inherited from a nested template works like a member of the object itself. Values for components
 * are not read on the way but gathered in m_authored, and views in m_views; Read works through
 * both once the whole tree stands. An object, component or list of the wrong JSON kind throws with
 * its line, while unknown names and paths only bring a warning.
 */
#include "engine/scene/reading/TemplateReader.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/physics/Layers.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneCopy.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/reading/TemplatePaths.h"

#include <algorithm>
#include <optional>

namespace engine {

namespace {

std::string FileName(std::string_view address)
{
    // Without a slash rfind gives npos, and adding 1 wraps to 0, so the whole address is taken.
    // "ui/Button.json" gives "Button".
    const std::string_view name = address.substr(address.rfind('/') + 1);
    return std::string(name.substr(0, name.rfind('.')));
}

// A first member that does not begin with a lower-case ASCII letter names a part, so the format's
// own member names must go on beginning with one.
bool IsPartName(std::string_view name)
{
    return !name.empty() && (name.front() < 'a' || name.front() > 'z');
}

// The first of that class or a derived one.
Component* FindComponent(const SceneObject& object, const RecordType& type)
{
    for (Component* component : object.Components()) {
        if (component->Type().DerivesFrom(type))
            return component;
    }
    return nullptr;
}

// The member at a path of fields within each other, to whose place `value` is moved. Null when there is none.
const Member* FindField(const RecordType& type, std::string_view path, void*& value)
{
    // For "style/color" this finds "style" here and hands "color" to the next call. As `value`
    // moves before the rest is known to exist, it is of no use to the caller when the answer is
    // null.
    const std::size_t slash = path.find('/');
    const Member* member = type.Find(path.substr(0, slash));
    if (member == nullptr)
        return nullptr;
    value = member->In(value);
    if (slash == std::string_view::npos)
        return member;
    return member->type->kind == EValueKind::Record ? FindField(member->type->record(), path.substr(slash + 1), value)
                                                    : nullptr;
}

}

// The address, the loader and the takes are held by reference and the document as a view, so all
// four must outlive the reader.
TemplateReader::TemplateReader(const std::string& address, std::string_view document, const TemplateLoader& loader,
                               TemplateTakes& takes)
    : m_address(address), m_document(document), m_loader(loader), m_takes(takes)
{
}

TemplateReader::~TemplateReader() = default;

template <class T>
T TemplateReader::Value(const JsonValue& value) const
{
    T read{};
    ReadJson(value.Text(), ValueTypeOf<T>(), &read, Reading());
    return read;
}

std::unique_ptr<SceneObject> TemplateReader::Read(std::string_view text)
{
    const JsonValue value(text);
    const Origin origin = OriginOf(value);
    m_root = NewObject(origin, value);
    // The file name is only a default, which a name read by ReadObject replaces. A root made with
    // "template" keeps the name of the copied root instead.
    if (origin.isShort || origin.nested.empty())
        m_root->m_name = FileName(m_address);
    ReadObject(*m_root, origin, value);
    // The fields wait until now because a path in one of them may lead to an object that stands
    // later in the text.
    for (const Authored& authored : m_authored)
        ReadFields(authored);
    // Views come after the fields, since they fill only what is open and report only the
    // references that are still empty.
    for (const Authored& view : m_views)
        BindView(view);
    // This leaves m_root null while the gathered values stay behind, so a reader serves for one
    // call of Read.
    return std::move(m_root);
}

TemplateReader::Origin TemplateReader::OriginOf(const JsonValue& value) const
{
    if (!value.IsObject())
        throw Error(LineOf(value) + ": an object of a template must be a JSON object");
    Origin origin;
    bool isFirst = true;
    value.ForEachMember([&](std::string_view name, JsonValue member) {
        // The exchange makes the test for a part hold for the first member alone. {"Button": "Ok"}
        // gives nested "Button" and isShort; its name is left to ReadObject, and origin.name stays
        // empty.
        if (std::exchange(isFirst, false) && IsPartName(name))
            origin = {std::string(name), {}, true};
        else if (name == "template")
            origin.nested = Value<std::string>(member);
        else if (name == "name")
            origin.name = Value<std::string>(member);
    });
    return origin;
}

std::unique_ptr<SceneObject> TemplateReader::NewObject(const Origin& origin, const JsonValue& value)
{
    // An object made from nothing still gets a Transform, because position, rotation, scale and
    // ReadComponents go through m_transform without a check.
    if (origin.nested.empty()) {
        std::unique_ptr<SceneObject> object(new SceneObject(""));
        object->PlaceComponent(RecordOf<Transform>(), std::make_unique<Transform>());
        return object;
    }
    std::shared_ptr<const Template> nested;
    try {
        if (!m_loader)
            throw Error("there is no loader for the template " + origin.nested + " within it");
        nested = m_loader(origin.nested);
    } catch (const Error& error) {
        // The line of the object that asked for the template goes in front, so an error from deep
        // within shows each step that led to it.
        throw Error(LineOf(value) + ": " + error.what());
    }
    std::unique_ptr<SceneObject> object(SceneCopy().Copy(*nested->m_root));
    // The copy starts active whatever the nested root was; an "active" member can still change
    // that afterwards.
    object->m_isActive = true;
    // The takes are matched child by child, so this must happen while the copy has the same shape
    // as the original, before any member adds children.
    m_takes.Inherit(*nested->m_takes, *nested->m_root, *object);
    return object;
}

void TemplateReader::ReadObject(SceneObject& object, const Origin& origin, const JsonValue& value)
{
    bool isPart = origin.isShort;
    std::optional<JsonValue> takes;
    std::optional<JsonValue> view;
    value.ForEachMember([&](std::string_view name, JsonValue member) {
        // The value beside a part's name is a list of children or the object's name: {"Button":
        // "Ok"} names the copy "Ok", and {"Button": ""} leaves the name it came with.
        if (std::exchange(isPart, false)) {
            if (member.IsList())
                ReadTaken(object, "children", member);
            else if (!Value<std::string>(member).empty())
                ReadName(object, member);
        } else if (name == "takes") {
            // Held back until the other members are read, so its position among them in the text
            // does not matter.
            takes = member;
        } else if (name == "view") {
            view = member;
        } else if (name != "template") {
            // "template" is passed over because OriginOf has already used it.
            ReadTaken(object, name, member);
        }
    });
    // Both speak of the object with all that its other members bring.
    if (view)
        ReadView(object, *view);
    if (takes)
        ReadTakes(object, *takes);
}

void TemplateReader::ReadTaken(SceneObject& owner, std::string_view path, const JsonValue& value)
{
    // A plain member such as "active" comes back as a single target on the owner itself, unless
    // the owner takes that name for something else.
    const TemplateTakes::Targets targets = m_takes.Resolve(owner, path);
    if (targets.empty())
        Warn(owner, value, "nothing at the path " + std::string(path));
    // One short name may stand for several members, and each of them gets the same value.
    for (const TakeTarget& target : targets) {
        SceneObject& object = target.ObjectFrom(owner);
        // Members of the object take effect at once, but a component's field is only noted here
        // for ReadFields. The component must already be there, so one that the same object adds
        // has to come earlier in the text.
        if (target.component == nullptr)
            ReadOwnMember(object, target.member, value);
        else if (Component* component = FindComponent(object, *target.component))
            m_authored.push_back({component, target.member, value});
        else
            Warn(object, value, "there is no " + std::string(target.component->Name()) + " for " + std::string(path));
    }
}

void TemplateReader::ReadOwnMember(SceneObject& object, std::string_view name, const JsonValue& value)
{
    if (name == "name")
        ReadName(object, value);
    else if (name == "active")
        object.m_isActive = Value<bool>(value);
    else if (name == "tag")
        object.m_tag = Value<std::string>(value);
    else if (name == "layer")
        ReadLayer(object, value);
    else if (name == "position")
        object.m_transform->SetLocalPosition(Value<Vector3>(value));
    else if (name == "rotation")
        object.m_transform->SetLocalEulerAngles(Value<Vector3>(value));
    else if (name == "scale")
        object.m_transform->SetLocalScale(Value<Vector3>(value));
    else if (name == "components")
        ReadComponents(object, value);
    else if (name == "children")
        ReadChildren(object, value);
    else
        Warn(object, value, "unknown field " + std::string(name));
}

void TemplateReader::ReadName(SceneObject& object, const JsonValue& value)
{
    object.m_name = Value<std::string>(value);
    // ViewBinder matches a view's own members only with objects in this set, so names that a
    // nested template brought do not count.
    m_named.insert(&object);
}

void TemplateReader::ReadLayer(SceneObject& object, const JsonValue& value) const
{
    std::int32_t layer = 0;
    // A number is taken as it is, without being looked up among the layers.
    if (!value.IsText())
        layer = Value<std::int32_t>(value);
    else if (const auto name = Value<std::string>(value); !Layers::TryFind(name, layer))
        Warn(object, value, "unknown layer " + name);
    object.SetLayer(layer);
}

// What a nested template brought is changed where the names are equal; anything else is added.
void TemplateReader::ReadChildren(SceneObject& parent, const JsonValue& list)
{
    // A copy from before the list is read: entries of the list never match each other, and each
    // former child is matched once. With one former child "Tab", a first entry "Tab" changes it
    // and a second one adds another.
    std::vector<SceneObject*> former = parent.m_children;
    RequireList(list).ForEachElement([&](JsonValue value) {
        const Origin origin = OriginOf(value);
        const auto found =
            std::ranges::find(former, origin.name, [](const SceneObject* child) { return child->m_name; });
        // An entry that names a template or a part makes a new object even if its name is that of
        // a former child.
        if (found != former.end() && origin.nested.empty()) {
            ReadObject(**found, origin, value);
            former.erase(found);
        } else {
            SceneObject* child = NewObject(origin, value).release();
            // Linked before its members are read, so that warnings about them can tell its path
            // below the root.
            child->Link(&parent, nullptr);
            ReadObject(*child, origin, value);
        }
    });
}

void TemplateReader::ReadComponents(SceneObject& object, const JsonValue& list)
{
    std::vector<Component*> former = object.m_components;
    RequireList(list).ForEachElement([&](JsonValue entry) {
        if (!entry.IsObject())
            throw Error(LineOf(entry) + ": a component must be a JSON object");
        // Each member is a component's name with its fields, so one entry may hold several
        // components.
        entry.ForEachMember([&](std::string_view name, JsonValue fields) {
            const RecordType* type = ComponentRegister::Find(name);
            if (type == nullptr)
                return Warn(object, fields, "unknown component " + std::string(name));
            // The transform is matched before the others and through the object's current one, so
            // naming its class gives it fields rather than adding a second transform.
            if (type == &object.m_transform->Type()) // an earlier component may have brought it
                return m_authored.push_back({object.m_transform, {}, fields});
            // The class must be exactly the same here, unlike in FindComponent, which also accepts
            // a derived one. Each former component is used once: where a copy brought one label, a
            // second label entry adds another.
            const auto found =
                std::ranges::find(former, type, [](const Component* component) { return &component->Type(); });
            if (found != former.end()) {
                m_authored.push_back({*found, {}, fields});
                former.erase(found);
            } else {
                m_authored.push_back({&object.PlaceComponent(*type, SceneCopy::NewComponent(*type)), {}, fields});
            }
        });
    });
}

void TemplateReader::ReadView(SceneObject& object, const JsonValue& value)
{
    const auto name = Value<std::string>(value);
    const RecordType* type = ComponentRegister::Find(name);
    if (type == nullptr)
        return Warn(object, value, "unknown component " + name + "; is it in its folder's list?");
    // A component that the object already has, from its components list or a nested template,
    // serves as the view; only without one is a new one placed.
    Component* view = FindComponent(object, *type);
    if (view == nullptr)
        view = &object.PlaceComponent(*type, SceneCopy::NewComponent(*type));
    m_views.push_back({view, {}, value});
}

void TemplateReader::ReadTakes(SceneObject& owner, const JsonValue& value)
{
    if (!value.IsObject())
        throw Error(LineOf(value) + ": takes must be a JSON object");
    TemplateTakes::Table table;
    value.ForEachMember([&](std::string_view name, JsonValue paths) {
        TemplateTakes::Targets& targets = table[std::string(name)];
        // Either a single path or a list of them is allowed; a single one is wrapped so that both
        // run through the same loop.
        for (const std::string& path :
             paths.IsList() ? Value<std::vector<std::string>>(paths) : std::vector{Value<std::string>(paths)}) {
            // A path that ends in a name taken further down yields the targets of that name, so
            // the table holds final members, not chains of names. Names of this same table are not
            // known yet, as it is added only after the loop.
            const TemplateTakes::Targets found = m_takes.Resolve(owner, path);
            if (found.empty())
                Warn(owner, paths, "nothing at the path " + path);
            targets.insert(targets.end(), found.begin(), found.end());
        }
    });
    m_takes.Add(owner, std::move(table));
}

void TemplateReader::ReadFields(const Authored& authored) const
{
    // Unknown fields and paths that do not bind become warnings through the two callbacks, and
    // reading goes on; an Error gets the object and component put in front and ends it.
    const SceneObject& object = authored.component->Object();
    const RecordType& type = authored.component->Type();
    const auto warn = [&](const std::string& message) {
        Warn(object, authored.value, std::string(type.Name()) + ": " + message);
    };
    JsonReading reading = Reading();
    reading.unknownMember = [&](const RecordType& record, std::string_view member) {
        warn(std::string(record.Name()) + " has no field " + std::string(member));
    };
    reading.bindNode = [&](std::string_view path, const ValueType& reference, void* target) {
        if (!Bind(path, reference, target))
            warn("nothing fitting at the path " + std::string(path));
    };
    try {
        // The cast gives the address of the complete object, from which the members of its actual
        // class are reached; a Component pointer may point to a base part elsewhere in it.
        void* value = dynamic_cast<void*>(authored.component);
        if (authored.field.empty())
            ReadJson(authored.value.Text(), type, value, reading);
        else if (const Member* member = FindField(type, authored.field, value))
            ReadJson(authored.value.Text(), *member->type, value, reading);
        else
            reading.unknownMember(type, authored.field);
    } catch (const Error& error) {
        throw Error(object.Name() + ", " + std::string(type.Name()) + ": " + error.what());
    }
}

bool TemplateReader::Bind(std::string_view path, const ValueType& type, void* reference) const
{
    // Cleared first, so that an empty path empties a reference which a nested template had set,
    // and a path that fails does not leave the old one in place.
    type.node->set(reference, nullptr);
    if (path.empty())
        return true;
    // Paths start at the root of the template, not at the object that holds the component.
    SceneObject* object = FindByPath(*m_root, path);
    return object != nullptr && ViewBinder::TrySet(type, reference, *object);
}

void TemplateReader::BindView(const Authored& view) const
{
    ViewBinder binder(*view.component, m_named);
    // Fields given through short names are in this list as well, so they too are kept from being
    // bound by name.
    for (const Authored& authored : m_authored) {
        if (authored.component == view.component)
            binder.Keep(authored.field, authored.value);
    }
    for (const std::string& fault : binder.Bind())
        Warn(view.component->Object(), view.value, std::string(view.component->Type().Name()) + ": " + fault);
}

JsonReading TemplateReader::Reading() const
{
    // The settings shared by all reads. ReadFields adds its callbacks to its own copy, so values
    // read through Value have none.
    return {.hints = ETypeHints::On, .takesShortForms = true, .document = m_document};
}

const JsonValue& TemplateReader::RequireList(const JsonValue& value) const
{
    if (!value.IsList())
        throw Error(LineOf(value) + ": components and children must be JSON lists");
    return value;
}

std::string TemplateReader::LineOf(const JsonValue& value) const
{
    return "line " + std::to_string(std::count(m_document.data(), value.Text().data(), '\n') + 1);
}

void TemplateReader::Warn(const SceneObject& object, const JsonValue& value, const std::string& message) const
{
    const std::string path = PathBelowRoot(object);
    Log::Warning("Template " + m_address + (path.empty() ? "" : ", " + path) + ", " + LineOf(value) + ": " + message);
}

}

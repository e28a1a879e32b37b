/*
 * Fills the references of a view component from the object tree by comparing member names with
 * object names. Keep must first be told what the file gives, since Bind passes over those paths.
 * Bind then takes each member to BindByName, which finds objects, and BindTo, which follows the
 * member's type into records, lists and maps, down to single references. Inside a record, members
 * without a namesake may still get a component that clearly fits. What stays empty is gathered in
 * m_faults, which Bind hands over, so a binder serves once.
 */
#include "engine/scene/reading/ViewBinder.h"

#include "engine/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/reading/TemplatePaths.h"

#include <algorithm>
#include <cctype>

namespace engine {

namespace {

bool AreNamesakes(std::string_view a, std::string_view b)
{
    // Case and a leading "m_" do not count, so the member "m_title" matches an object "Title".
    const auto bare = [](std::string_view name) { return name.starts_with("m_") ? name.substr(2) : name; };
    const auto lower = [](unsigned char character) { return std::tolower(character); };
    return std::ranges::equal(bare(a), bare(b), {}, lower, lower);
}

std::string Join(const std::string& path, std::string_view name)
{
    return (path.empty() ? path : path + "/") + std::string(name);
}

bool HasReferences(const ValueType& type, int depth = 0)
{
    // Lists and maps pass the depth on unchanged, as only records count towards the limit that
    // ends the recursion.
    constexpr int Deepest = 8; // a record may hold a list of its own kind
    if (type.kind == EValueKind::List || type.kind == EValueKind::Map)
        return HasReferences(*type.element, depth);
    if (type.kind == EValueKind::Record && depth < Deepest)
        return std::ranges::any_of(type.record().Members(),
                                   [depth](const Member& member) { return HasReferences(*member.type, depth + 1); });
    return type.kind == EValueKind::Node;
}

// Without those of the engine's class that it is built on, whose references have their defaults.
std::span<const Member> OwnMembers(const RecordType& type)
{
    const RecordType* base = type.Base();
    while (base != nullptr && !base->Name().starts_with("engine."))
        base = base->Base();
    // Relies on Members() listing those of the base first: with 5 members, 3 of them from the
    // base, the last 2 remain.
    return std::span(type.Members()).subspan(base != nullptr ? base->Members().size() : 0);
}

// The one that may stand for the record's object as a whole: `go`, or else the first reference.
const Member* MainMember(const RecordType& type)
{
    const std::span<const Member> members = type.Members();
    auto found = std::ranges::find_if(members, [](const Member& member) { return AreNamesakes(member.name, "go"); });
    if (found == members.end())
        found = std::ranges::find_if(members, [](const Member& member) { return HasReferences(*member.type); });
    return found != members.end() ? &*found : nullptr;
}

}

bool ViewBinder::TrySet(const ValueType& type, void* reference, SceneObject& object)
{
    // The object itself is tried before its components, and the search ends at the first that the
    // reference accepts.
    return type.node->set(reference, &object) || std::ranges::any_of(object.Components(), [&](Component* component) {
               return type.node->set(reference, component);
           });
}

// Records and lists of records may be given in part.
void ViewBinder::Keep(const std::string& path, const JsonValue& value)
{
    // {"a": {"b": 1}} keeps "a/b" but not "a", so the rest of "a" can still be bound. A list
    // without objects, even an empty one, is kept as a whole; one object among its elements leaves
    // the list open.
    bool isWhole = !value.IsObject();
    value.ForEachMember([&](std::string_view name, JsonValue member) { Keep(Join(path, name), member); });
    std::size_t index = 0;
    value.ForEachElement([&](JsonValue element) {
        isWhole &= !element.IsObject();
        Keep(Join(path, std::to_string(index++)), element);
    });
    if (isWhole)
        m_kept.insert(path);
}

std::vector<std::string> ViewBinder::Bind()
{
    for (const Member& member : OwnMembers(m_view.Type())) {
        const Place place{*member.type, member.In(dynamic_cast<void*>(&m_view)), std::string(member.name)};
        if (IsOpen(place) && !BindByName(place, member.name, m_view.Object(), false))
            TellEmpty(place, "no object has that name");
    }
    return std::move(m_faults);
}

bool ViewBinder::IsOpen(const Place& place) const
{
    return HasReferences(place.type) && !m_kept.contains(place.path);
}

bool ViewBinder::BindByName(const Place& place, std::string_view name, SceneObject& above, bool takesAnyName)
{
    // A view's own member needs an object that the file has named, which may be the view's object
    // itself. Within a record any name will do, but the record's own object is excluded.
    const auto fits = [&](const SceneObject& object) {
        return AreNamesakes(object.Name(), name) && (takesAnyName ? &object != &above : m_named.contains(&object));
    };
    if (place.type.kind != EValueKind::List) {
        // FindNearest looks only below, so the object itself is tested first.
        SceneObject* found = fits(above) ? &above : FindNearest(above, fits);
        if (found != nullptr)
            BindTo(place, *found);
        return found != nullptr;
    }
    std::vector<SceneObject*> found;
    above.Visit(ESearch::All, [&](SceneObject& object) {
        if (fits(object))
            found.push_back(&object);
        return true;
    });
    // A list takes all namesakes, not just the nearest one.
    BindList(place, found);
    return !found.empty();
}

void ViewBinder::BindTo(const Place& place, SceneObject& object)
{
    switch (place.type.kind) {
    case EValueKind::Record:
        return BindRecord(place, object);
    case EValueKind::Map:
        return BindMap(place, object);
    case EValueKind::List: // within another list or a map
        return BindList(place, object.Children());
    default:
        // Fitting below the object is tried only after the object and its own components have
        // failed; no component counts as taken here.
        if (!TrySet(place.type, place.value, object) && !TrySetWithin(place, object, {}))
            TellEmpty(place, object.Name() + " has no fitting component, or several below it");
    }
}

void ViewBinder::BindList(const Place& place, const std::vector<SceneObject*>& objects)
{
    const ListAccess& list = *place.type.list;
    for (std::size_t index = 0; index < objects.size(); ++index) {
        // Elements already there are filled before new ones are added, so parts given in the file
        // stay: with 2 elements and 3 objects, the third is appended.
        void* element =
            index < list.size(place.value) ? const_cast<void*>(list.at(place.value, index)) : list.append(place.value);
        BindTo({*place.type.element, element, Join(place.path, std::to_string(index))}, *objects[index]);
    }
}

void ViewBinder::BindMap(const Place& place, const SceneObject& parent)
{
    const ValueType& keyType = *place.type.key;
    const bool isNamed = keyType.kind == EValueKind::Text || keyType.kind == EValueKind::Enumeration;
    for (SceneObject* child : parent.Children()) {
        const std::string path = Join(place.path, child->Name());
        try {
            place.type.map->add(place.value, [&](void* key, void* value) {
                // Text and enumeration keys are read from a JSON string, so the name is quoted for
                // them; for other kinds a name like 3 is read as it stands. A name that cannot be
                // read becomes a fault, and the next child follows.
                ReadJson(isNamed ? WriteJson(child->Name()) : child->Name(), keyType, key);
                BindTo({*place.type.element, value, path}, *child);
            });
        } catch (const Error&) {
            m_faults.push_back(child->Name() + " is no key of " + place.path);
        }
    }
}

void ViewBinder::BindRecord(const Place& place, SceneObject& object)
{
    const RecordType& type = place.type.record();
    const auto placeOf = [&place](const Member& member) {
        return Place{*member.type, member.In(place.value), Join(place.path, member.name)};
    };
    // Two passes: members with a namesake come first, and `taken` notes their references and those
    // already given. Only then do the nameless ones choose, so they cannot claim a component that
    // a later member has by name.
    std::vector<const Member*> nameless;
    Taken taken;
    for (const Member& member : type.Members()) {
        const Place inner = placeOf(member);
        if (IsOpen(inner) && !BindByName(inner, member.name, object, true))
            nameless.push_back(&member);
        else if (inner.type.kind == EValueKind::Node)
            taken.insert(inner.type.node->get(inner.value));
    }
    for (const Member* member : nameless) {
        const Place inner = placeOf(*member);
        // A record without a namesake is spread over the same object, so its members look for
        // their names there.
        if (inner.type.kind == EValueKind::Record)
            BindRecord(inner, object);
        else if (inner.type.kind == EValueKind::Node &&
                 ((member == MainMember(type) && inner.type.node->set(inner.value, &object)) ||
                  TrySetWithin(inner, object, taken)))
            taken.insert(inner.type.node->get(inner.value));
        else
            TellEmpty(inner, "nothing in " + object.Name() + " has that name or is left to fit");
    }
}

// A component of the object, or else the only one that fits below it.
bool ViewBinder::TrySetWithin(const Place& place, SceneObject& object, const Taken& taken)
{
    std::vector<Component*> fitting;
    for (Component* component : object.GetComponentsInChildren<Component>(ESearch::All)) {
        // Setting the reference is also the test whether a component fits, so it holds the last
        // fitting one after the loop and must be set again below.
        if (place.type.node->set(place.value, component))
            fitting.push_back(component);
    }
    // Several fitting components are accepted only if the first is on the object itself; two on
    // different children leave the choice open, and the reference is emptied.
    const bool isClear = fitting.size() == 1 || (!fitting.empty() && &fitting.front()->Object() == &object);
    const bool isFound = isClear && !taken.contains(fitting.front());
    place.type.node->set(place.value, isFound ? fitting.front() : nullptr);
    return isFound;
}

// What an inner template or the file has put there is no fault.
void ViewBinder::TellEmpty(const Place& place, const std::string& reason)
{
    const ValueType& type = place.type;
    if (type.kind == EValueKind::Record) {
        // A record is reported by its open members, each with its own path, rather than as a
        // whole.
        for (const Member& member : type.record().Members()) {
            if (const Place inner{*member.type, member.In(place.value), Join(place.path, member.name)}; IsOpen(inner))
                TellEmpty(inner, reason);
        }
        return;
    }
    const bool isEmpty = type.kind == EValueKind::Node   ? type.node->get(place.value) == nullptr
                         : type.kind == EValueKind::List ? type.list->size(place.value) == 0
                                                         : type.map->size(place.value) == 0;
    if (isEmpty)
        m_faults.push_back(place.path + " is left empty: " + reason);
}

}

#pragma once

#include "engine/formats/Json.h"

#include <set>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

namespace engine {

class Component;
class SceneObject;

// Gives the references of one component the objects that are named like them, while its template is read.
class ViewBinder
{
public:
    // `named` are the objects that the file itself has named.
    ViewBinder(Component& view, const std::unordered_set<const SceneObject*>& named) : m_view(view), m_named(named) {}

    // What the file has given for a field, or for an empty path to the whole component, stays.
    void Keep(const std::string& path, const JsonValue& value);
    // Answers what is left empty, and why.
    std::vector<std::string> Bind();

    // The object, or its first fitting component. The reference is empty if neither fits.
    static bool TrySet(const ValueType& type, void* reference, SceneObject& object);

private:
    // A member, or an element of one.
    struct Place
    {
        const ValueType& type;
        void* value;
        std::string path; // "m_tabs/0/button"
    };
    using Taken = std::unordered_set<const SceneNode*>;

    bool IsOpen(const Place& place) const;
    // False when nothing below the object has that name.
    bool BindByName(const Place& place, std::string_view name, SceneObject& above, bool takesAnyName);
    void BindTo(const Place& place, SceneObject& object);
    void BindList(const Place& place, const std::vector<SceneObject*>& objects);
    void BindMap(const Place& place, const SceneObject& parent);
    void BindRecord(const Place& place, SceneObject& object);
    static bool TrySetWithin(const Place& place, SceneObject& object, const Taken& taken);
    void TellEmpty(const Place& place, const std::string& reason);

    Component& m_view;
    const std::unordered_set<const SceneObject*>& m_named;
    std::set<std::string> m_kept;
    std::vector<std::string> m_faults;
};

}

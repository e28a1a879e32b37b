#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

class RecordType;
class SceneObject;

// A member of an object, or a field of one of its components, as seen from an object above it.
struct TakeTarget
{
    std::vector<std::size_t> place;        // sibling indices on the way down: names may change, these do not
    const RecordType* component = nullptr; // null for a member of the object
    std::string member;                    // of a component: fields within each other, joined by "/"

    SceneObject& ObjectFrom(SceneObject& owner) const;
};

// The short names that the objects of one template take, with what each stands for.
class TemplateTakes
{
public:
    using Targets = std::vector<TakeTarget>;
    using Table = std::map<std::string, Targets, std::less<>>;

    // What a name or a path means for an object: "text", "Title/text", "Title/engine.Label/color". A last name that its
    // object does not take is one of that object's own members. None when the path leads nowhere.
    Targets Resolve(SceneObject& owner, std::string_view path) const;
    // They replace those of the same names.
    void Add(const SceneObject& owner, Table added);
    // For a tree that was copied from another template.
    void Inherit(const TemplateTakes& other, const SceneObject& original, const SceneObject& copy);

private:
    std::unordered_map<const SceneObject*, std::shared_ptr<const Table>> m_tables;
};

}

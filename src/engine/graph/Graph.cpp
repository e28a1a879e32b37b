/*
 * Turns the JSON text of a graph into a tree of GraphNode objects. GraphReader descends from the
 * root: ReadNode takes a node's class name and members from ReadHint, then either ReadBranch, for
 * a name in NodeForms, reads the nodes below it, or ReadTask creates the task through
 * GraphRegister. Failures become an Error with the line where the offending value begins, which is
 * why the values must be views into the text that the reader holds.
 */
#include "engine/graph/Graph.h"

#include "engine/formats/Json.h"
#include "engine/graph/GraphNode.h"
#include "engine/graph/GraphRegister.h"

#include <algorithm>
#include <optional>

namespace engine {

namespace {

using EKind = GraphNode::EKind;

struct NodeForm
{
    std::string_view name;
    EKind kind;
    bool hasManyChildren = false;
    bool hasConditions = false;
};

// These names are looked up before the GraphRegister, so a task class with one of them cannot be
// reached from a graph file.
constexpr NodeForm NodeForms[] = {
    {.name = "Sequence", .kind = EKind::Sequence, .hasManyChildren = true},
    {.name = "Selector", .kind = EKind::Selector, .hasManyChildren = true},
    {.name = "Repeat", .kind = EKind::Repeat},
    {.name = "If", .kind = EKind::If, .hasConditions = true},
    {.name = "While", .kind = EKind::While, .hasConditions = true},
    {.name = "Always", .kind = EKind::Always},
};

// Among conditions nothing may take time.
enum class EPlace : std::uint8_t
{
    Anywhere,
    AmongConditions
};

class GraphReader
{
public:
    explicit GraphReader(std::string_view text) : m_text(text) {}

    GraphNode ReadNode(JsonValue hinted, EPlace place) const
    {
        const auto [name, members] = ReadHint(hinted);
        const NodeForm* form = std::ranges::find(NodeForms, name, &NodeForm::name);
        const bool isTask = form == std::end(NodeForms);
        GraphNode node = isTask ? ReadTask(name, members) : ReadBranch(*form, members, place);
        // Only condition tasks, Sequence and Selector pass here. Branches hand the place down to
        // their children, so an action inside a Sequence among conditions is refused too.
        if (place == EPlace::AmongConditions && !(isTask ? node.kind == EKind::Condition : form->hasManyChildren))
            Fail(hinted, name + " is no condition");
        return node;
    }

private:
    std::string_view m_text;

    [[noreturn]] void Fail(JsonValue place, const std::string& reason) const
    {
        const auto line = std::count(m_text.data(), place.Text().data(), '\n') + 1;
        throw Error("line " + std::to_string(line) + ": " + reason);
    }

    std::pair<std::string, JsonValue> ReadHint(JsonValue hinted) const
    {
        std::optional<JsonValue> name;
        std::optional<JsonValue> members;
        int count = 0;
        hinted.ForEachMember([&](std::string_view key, JsonValue value) {
            ++count;
            if (key == "__type__" && value.Text().starts_with('"'))
                name = value;
            else if (key == "__value__" && value.IsObject())
                members = value;
        });
        // The count refuses extra and repeated members: two "__type__" beside one "__value__" make
        // 3.
        if (!name || !members || count != 2)
            Fail(hinted, R"(a node is {"__type__": "Class", "__value__": {…}})");
        return {ReadJson<std::string>(name->Text()), *members};
    }

    GraphNode ReadTask(const std::string& name, JsonValue members) const
    {
        const RecordType* type = GraphRegister::Find(name);
        if (type == nullptr)
            Fail(members, name + " is no known node or task");
        GraphNode node{.kind = type->DerivesFrom(RecordOf<ActionTask>()) ? EKind::Action : EKind::Condition,
                       .taskType = type};
        void* task = ValueTypeOf<std::unique_ptr<GraphTask>>().owned->create(&node.task, *type);
        JsonReading reading{ETypeHints::On};
        // A member that the class does not describe ends the reading, so a misspelt name in a
        // graph file is reported.
        reading.unknownMember = [](const RecordType&, std::string_view member) {
            throw Error("there is no member " + std::string(member));
        };
        try {
            ReadJson(members.Text(), *type, task, reading);
        } catch (const Error& error) {
            // The line reported is that on which the members begin, not that of the faulty one.
            Fail(members, "in " + name + ": " + error.what());
        }
        return node;
    }

    GraphNode ReadBranch(const NodeForm& form, JsonValue members, EPlace place) const
    {
        const std::string name(form.name);
        GraphNode node{.kind = form.kind};
        members.ForEachMember([&](std::string_view key, JsonValue value) {
            if (key == "children" && form.hasManyChildren)
                ReadList(value, place, node.children);
            else if (key == "child" && !form.hasManyChildren && node.children.empty())
                node.children.push_back(ReadNode(value, place));
            else if (key == "conditions" && form.hasConditions)
                ReadList(value, EPlace::AmongConditions, node.conditions);
            else if (key == "untilSuccess" && form.kind == EKind::Repeat)
                node.untilSuccess = ReadFlag(value);
            else
                Fail(value, name + " cannot have " + std::string(key) + " here");
        });
        // GraphRun takes children.front() unchecked and relies on this.
        if (node.children.empty())
            Fail(members, name + " has no child");
        if (form.hasConditions && node.conditions.empty())
            Fail(members, name + " has no condition");
        return node;
    }

    void ReadList(JsonValue list, EPlace place, std::vector<GraphNode>& nodes) const
    {
        if (!list.IsList())
            Fail(list, "a list of nodes is expected");
        list.ForEachElement([&](JsonValue element) { nodes.push_back(ReadNode(element, place)); });
    }

    bool ReadFlag(JsonValue value) const
    {
        if (value.Text() != "true" && value.Text() != "false")
            Fail(value, "true or false is expected");
        return value.Text() == "true";
    }
};

}

Graph::Graph(std::string text, std::string name) : m_text(std::move(text)), m_name(std::move(name))
{
    // The nodes are dropped at once: this reading only makes faulty text throw here instead of in
    // the first MakeNodes.
    MakeNodes();
}

GraphNode Graph::MakeNodes() const
{
    return GraphReader(m_text).ReadNode(JsonValue(m_text), EPlace::Anywhere);
}

ENGINE_LOAD_ASSET(Graph, "graph")
{
    // From "ai/PlayerAI.graph" this leaves "PlayerAI". Without a slash rfind gives npos, and npos
    // + 1 is 0, so the whole address is taken.
    const std::string_view name = file.address.substr(file.address.rfind('/') + 1);
    return std::make_shared<Graph>(std::string(file.Text()), std::string(name.substr(0, name.rfind('.'))));
}

}

/*
 * Reads arbitrary bytes as the text of an outer template, instantiates what was read and clones
 * the instance. One fixed inner text answers each request for a nested template, whatever its
 * address. The globals are reset at the end of each run.
 */
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneManager.h"

namespace {

struct Part : engine::Component
{
    std::string text;
    engine::Ref<Part> part;
    std::vector<engine::Ref<engine::SceneObject>> objects;
};
ENGINE_RECORD(Part);
ENGINE_DESCRIBE(Part, "Part")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(text, part, objects);
}

}

// Whatever can be read can be instantiated, copied and destroyed.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    engine::Log::SetEnabled(false);
    engine::ComponentRegister::Add<Part, engine::Transform>();
    const std::string inner = R"({"children": [{"name": "a", "components": [{"Part": {"part": "a"}}]}]})";
    // A refusal by engine::Error is a normal outcome for arbitrary input; another exception
    // escapes and ends the fuzzing run.
    try {
        const engine::Template read(
            {reinterpret_cast<const char*>(data), size}, "outer",
            [&](const std::string& address) { return std::make_shared<engine::Template>(inner, "inner" + address); });
        read.Instantiate().Clone();
    } catch (const engine::Error&) {
    }
    engine::ResetGlobals();
    return 0;
}

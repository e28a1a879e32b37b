#pragma once

#include "engine/Log.h"
#include "engine/scene/Template.h"
#include "resources/ITemplateHandler.h"
#include "resources/ResourceHandler.h"

#include <string>
#include <string_view>

namespace Tarnwick::UI {

// Puts a copy of the template that a row names below the parent, and finds its component of that class. Null, with a
// line in the log, when the template is missing or lacks it.
template <class Part>
Part* MakePart(std::string_view templateName, engine::SceneObject& parent)
{
    const auto authored = ResourceHandler::Instance()->Template().FindTemplate(templateName);
    if (authored == nullptr)
        return nullptr;
    engine::SceneObject& object = authored->Instantiate(&parent);
    if (auto* part = object.GetComponent<Part>())
        return part;
    engine::Log::Error("The template " + std::string(templateName) + " is of another kind");
    object.Destroy();
    return nullptr;
}

}

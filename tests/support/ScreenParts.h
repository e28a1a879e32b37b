#pragma once

#include "engine/scene/SceneObject.h"

#include <string>
#include <string_view>
#include <vector>

// What a test reads off a screen. Paths are those of templates: each name lies at any depth below the one before.

// Also a hidden one. Throws Error when there is none.
engine::SceneObject& PartOf(engine::SceneObject& screen, std::string_view path);
bool IsShown(engine::SceneObject& screen, std::string_view path);
// Of the part's label, or of the first one below it.
std::string TextOf(engine::SceneObject& screen, std::string_view path);
// Of all labels that show something at and below the object.
std::vector<std::string> ShownTexts(engine::SceneObject& object);

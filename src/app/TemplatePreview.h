#pragma once

#include <string>

namespace engine {

class SceneObject;

}

namespace app {

// Shows a template or a part of the theme as it is authored, for its author and for the tests; every other screen is
// hidden. One that is no screen lies in the middle of an empty one. Answers the root of all that it has made. Throws
// Error when the template cannot be read.
engine::SceneObject& ShowTemplate(const std::string& address);
// Gives the labels that code would fill the names of their objects.
void NameEmptyLabels(engine::SceneObject& root);

}

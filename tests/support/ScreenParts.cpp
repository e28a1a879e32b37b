/*
 * Looks up parts of a screen by path and reads their state and texts. IsShown and TextOf go
 * through PartOf, so a wrong path ends the test with an error that names it, instead of passing
 * for a hidden part.
 */
#include "support/ScreenParts.h"

#include "engine/Error.h"
#include "engine/scene/reading/TemplatePaths.h"
#include "engine/ui/Label.h"

engine::SceneObject& PartOf(engine::SceneObject& screen, std::string_view path)
{
    engine::SceneObject* part = engine::FindByPath(screen, path);
    if (part == nullptr)
        throw engine::Error(std::string(screen.Name()) + " has no " + std::string(path));
    return *part;
}

bool IsShown(engine::SceneObject& screen, std::string_view path)
{
    return PartOf(screen, path).IsActiveInHierarchy();
}

std::string TextOf(engine::SceneObject& screen, std::string_view path)
{
    // ESearch::All is asked for here, while ShownTexts keeps to the default search. The first
    // label found gives the text.
    const auto labels = PartOf(screen, path).GetComponentsInChildren<engine::Label>(engine::ESearch::All);
    if (labels.empty())
        throw engine::Error(std::string(path) + " has no label");
    return labels.front()->Text();
}

std::vector<std::string> ShownTexts(engine::SceneObject& object)
{
    std::vector<std::string> texts;
    for (const engine::Label* label : object.GetComponentsInChildren<engine::Label>()) {
        if (!label->Text().empty())
            texts.push_back(label->Text());
    }
    return texts;
}

/*
 * Hides the screens that are open and makes the template visible, in a screen of its own if it
 * brings none. NameEmptyLabels can then be called on the root that ShowTemplate returns.
 */
#include "app/TemplatePreview.h"

#include "engine/assets/Theme.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutOptions.h"
#include "engine/ui/OpacityGroup.h"

namespace app {

engine::SceneObject& ShowTemplate(const std::string& address)
{
    // Ends because a canvas that is no longer active stops being the topmost.
    while (engine::Canvas* other = engine::Canvas::Topmost())
        other->Object().SetActive(false);

    engine::SceneObject& object = engine::LoadPartOrTemplate(address)->Instantiate();
    // Some views hide themselves, or are clear, until they are opened.
    object.SetActive(true);
    if (auto* opacity = object.GetComponent<engine::OpacityGroup>())
        opacity->SetAlpha(1);
    // With a canvas it is a screen itself, and so already the root to return.
    if (object.GetComponent<engine::Canvas>() != nullptr)
        return object;

    engine::SceneObject& screen = engine::LoadPartOrTemplate("Preview")->Instantiate();
    object.SetParent(screen.FindBelow("Body"), false);
    auto* options = object.GetComponent<engine::LayoutOptions>();
    // Without a preferred height it would be laid out with none and stay unseen.
    if (options != nullptr && engine::Layout::PreferredSize(options->GetRect(), engine::EAxis::Vertical) <= 0)
        options->SetFlexible(engine::EAxis::Vertical, 1); // it takes what room it is given
    return screen;
}

void NameEmptyLabels(engine::SceneObject& root)
{
    for (engine::Label* label : root.GetComponentsInChildren<engine::Label>()) {
        // Authored texts stay, and so do labels that are being edited.
        if (label->Text().empty() && !label->IsEdited())
            label->SetText(label->Object().Name());
    }
}

}

/*
 * Begins to decode the title's pictures, prepares the scenes and, in a second call, loads the
 * title scene and looks up its entry. PrepareTitleScene belongs before EnterTitleScene.
 */
#include "app/TitleScene.h"

#include "app/Components.h"
#include "engine/render/DecodedAhead.h"
#include "engine/scene/SceneManager.h"
#include "master/startup/EnterGameTrigger.h"

namespace app {

void PrepareTitleScene()
{
    for (const char* picture : {"Pictures/Title", "Pictures/Emblem", "Atlases/Theme"})
        engine::DecodedAhead::Begin(picture);
    PrepareScenes();
}

engine::Task<Tarnwick::PreGameManager*> EnterTitleScene()
{
    engine::SceneManager::SetScenes({"Scenes/Title"});
    co_await engine::SceneManager::Load(0);
    co_await engine::NextFrame(); // its components have started by then
    const auto* entry = engine::SceneManager::FindComponent<Tarnwick::EnterGameTrigger>();
    // An entry without a start-up fails just as a missing one does, so callers need no check for
    // null.
    if (entry == nullptr || entry->StartUp() == nullptr)
        throw engine::Error("The title scene does not start the game");
    co_return entry->StartUp();
}

}

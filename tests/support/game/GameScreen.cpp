/*
 * Gives the device its language and folders, with the program's own content and the test's data,
 * and then prepares the scenes, which come up with these facts.
 */
#include "support/game/GameScreen.h"

#include "app/Components.h"
#include "engine/assets/Assets.h"
#include "engine/physics/Physics.h"
#include "engine/render/Font.h"
#include "support/Folders.h"

GameScreen::GameScreen(const TemporaryDevice& device, engine::ESystemLanguage language)
{
    engine::DeviceFacts facts;
    facts.systemLanguage = language;
    facts.dataFolder = device.DataFolder();
    facts.contentFolder = ContentFolder();
    facts.addressOpener.clear();
    engine::Device::SetFacts(std::move(facts));
    app::PrepareScenes();
}

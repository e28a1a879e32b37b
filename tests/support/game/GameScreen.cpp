#include "support/game/GameScreen.h"

#include "engine/assets/Assets.h"
#include "engine/audio/AudioComponents.h"
#include "engine/physics/Physics.h"
#include "engine/render/Font.h"
#include "engine/ui/UiComponents.h"
#include "engine/world/WorldComponents.h"
#include "lobby/title/TitleScreen.h"
#include "support/Folders.h"

GameScreen::GameScreen(const TemporaryDevice& device, engine::ESystemLanguage language)
{
    engine::DeviceFacts facts;
    facts.systemLanguage = language;
    facts.dataFolder = device.DataFolder();
    facts.contentFolder = ContentFolder();
    facts.addressOpener.clear();
    engine::Device::SetFacts(std::move(facts));
    engine::RegisterUiComponents();
    engine::RegisterWorldComponents();
    engine::RegisterAudioComponents();
    engine::RegisterPhysicsComponents();
    Tarnwick::TitleScreen::RegisterComponents();
    engine::Font::SetDefault(engine::Assets::Load<engine::Font>("Fonts/Default"));
}

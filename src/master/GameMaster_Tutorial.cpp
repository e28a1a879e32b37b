/*
 * Keeps the tutorial progress as one object in the device's preferences and hands it to the battle
 * on request. A change reads the whole progress, sets one entry and writes the whole back.
 */
#include "master/GameMaster.h"
#include "modes/IGameMasterSlaveInGame.h"
#include "services/store/OxPrefs.h"
#include "user/records/UserStages.h"

namespace Tarnwick {

namespace {

constexpr std::string_view StoreKey = "TUTORIAL_LIST";

void Keep(UserTutorialData progress)
{
    OxPrefs::SetObject(StoreKey, std::make_shared<UserTutorialData>(std::move(progress)));
}

}

UserTutorialData GameMaster::GetTutorialStep() const
{
    const auto stored = OxPrefs::GetObject(StoreKey, std::make_shared<UserTutorialData>());
    // A null from the store turns into the default progress.
    return stored != nullptr ? *stored : UserTutorialData::Default();
}

void GameMaster::InitTutorialStep()
{
    Keep(UserTutorialData::Default());
}

void GameMaster::SetTutorialStep(std::int32_t tutorialID, std::int32_t step)
{
    UserTutorialData progress = GetTutorialStep();
    // The new step replaces the old one even if it is lower.
    progress.tutorialList[tutorialID] = step;
    Keep(std::move(progress));
}

void GameMaster::RequestTutorialData()
{
    m_inGame->ResultTutorialData(GetTutorialStep());
}

}

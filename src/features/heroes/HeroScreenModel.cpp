/*
 * Gathers what the heroes' screens know of all heroes, from the user's cache and the device's
 * store. Read takes a snapshot, and the questions about level, evolving and neighbours are
 * answered from it, so a change shows only after the next Read or after a screen has altered the
 * fields itself.
 */
#include "features/heroes/HeroScreenModel.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "services/store/ILocalDB.h"
#include "user/rules/CharacterGradeHelper.h"
#include "user/rules/CharacterHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

const PlayerActorTable* FindHero(std::int32_t characterID)
{
    const PlayerActorTable* hero = nullptr;
    if (!Design().TryFindPlayerActorTable(characterID, hero))
        engine::Log::Error(engine::Format("There is no hero {0}", characterID));
    return hero;
}

void HeroScreenModelBase::Read(const IUserHandler& player)
{
    selectedID = player.User()->GetEternalState().CharacterID;
    characters = player.User()->GetCharacters();
    std::vector<UserCharacterData> owned;
    for (const auto& [characterID, character] : characters)
        owned.push_back(character);
    // Needs selectedID from above, and its result is walked again below to find who can be
    // unlocked.
    OrderCharacterIDList = CharacterHelper::SortCharacterData(selectedID, owned);

    unlockable.clear();
    for (const std::int32_t characterID : OrderCharacterIDList) {
        if (player.User()->CheckSpecificCharacterCanUnlock(characterID))
            unlockable.insert(characterID);
    }
    const auto evolvedByUser = player.Local()->GetEvolveHash();
    // The store is keyed by UserID, so only the marks of the one logged in are taken; without an
    // entry the set stays empty.
    const auto mine = evolvedByUser.find(player.Local()->GetLoginCookie().UserID);
    evolved.clear();
    if (mine != evolvedByUser.end())
        evolved.insert(mine->second.begin(), mine->second.end());
}

std::int32_t HeroScreenModelBase::LevelOf(std::int32_t characterID) const
{
    const auto character = characters.find(characterID);
    return character != characters.end() ? character->second.Level : 0;
}

bool HeroScreenModelBase::IsPreEvolveTime(std::int32_t characterID) const
{
    return CharacterGradeHelper::CheckEvolveGrade(LevelOf(characterID)) && !evolved.contains(characterID);
}

bool HeroScreenModelBase::IsPostEvolveTime(std::int32_t characterID) const
{
    return CharacterGradeHelper::CheckEvolveGrade(LevelOf(characterID)) && evolved.contains(characterID);
}

std::int32_t HeroScreenModelBase::NeighbourOf(std::int32_t characterID, std::int32_t step) const
{
    const auto count = std::ssize(OrderCharacterIDList);
    const auto place = std::ranges::find(OrderCharacterIDList, characterID) - OrderCharacterIDList.begin();
    if (place == count) // the list has changed, or he is no hero of this game
        return step > 0 ? OrderCharacterIDList.front() : OrderCharacterIDList.back();
    // Adding count keeps the sum from falling below 0 for a step of -1. With 5 heroes, place 0 and
    // step -1 give (0 - 1 + 5) % 5 = 4, the last one; place 4 and step 1 give 10 % 5 = 0, the
    // first.
    return OrderCharacterIDList[static_cast<std::size_t>((place + step + count) % count)];
}

}

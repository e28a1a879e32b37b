/*
 * Turns hero IDs and introduction rows into screen models and hands them to the lobby. Each path
 * checks its input, makes a model, fills it, and only then passes it on, since the screen reads
 * the model when it opens. OpenUI is used for what the player sees at once, and
 * RegisterOpenQueueingUI for popups that wait their turn.
 */
#include "features/heroes/arrival/ArrivalLobby.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/heroes/HeroScreenModel.h"
#include "features/heroes/arrival/ArrivalModels.h"
#include "features/heroes/arrival/CharacterIntroduceUIModel.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "gamedesign/tables/IntroduceTable.h"
#include "lobby/core/OutGameManager.h"
#include "resources/items/ItemInfo.h"
#include "resources/lookups/RowSearch.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::CharacterDuplicationUIModel;
using UI::CharacterIntroduceDetailUIModel;
using UI::CharacterIntroduceUIModel;
using UI::CharacterRewardPopupUIModel;

void ArrivalLobby::OpenIntroduce(std::int32_t introduceID)
{
    const IntroduceTable* row = nullptr;
    if (!Design().TryFindIntroduceTable(introduceID, row))
        return engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", introduceID));
    // The introduction screen takes introduceTypeValue for a hero's ID, so a row of another type
    // must not reach it.
    if (row->introduceType != EIntroduceType::PlayerActor)
        return engine::Log::Error(engine::Format("The introduction {0} is not that of a hero", introduceID));
    const auto model = Lobby().NewModel<CharacterIntroduceUIModel>();
    model->Introduction = row;
    Lobby().OpenUI(model->UIType(), model);
}

// Goes through the rows in table order and queues at most one per call. If row 1 was shown before
// and rows 2 and 3 are both due, this call queues row 2, and row 3 is left for a later call.
void ArrivalLobby::CheckPopupIntroduce()
{
    for (const IntroduceTable* row : IntroduceTable::FindAll()) {
        const ContentsUnlockTable* lock = nullptr;
        if (!Design().TryFindContentsUnlockTable(row->popupContentsUnlockID, lock))
            return engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", row->popupContentsUnlockID));
        // A row is passed over unless its content is unlocked and may be announced, the present
        // time lies in its popup period, and its ID is not in the local watch list.
        if (!OutGameManager::IsUnlockContentNotice(lock) || !User().CheckContentsUnlock(lock->contentsType) ||
            !IsRunning(*row, &IntroduceTable::popupStartTime, &IntroduceTable::popupEndTime, DateTimeHelper::Now()) ||
            std::ranges::count(Local().GetWatchIntroduce(), row->ID) > 0)
            continue;
        const auto model = Lobby().NewModel<CharacterIntroduceUIModel>();
        model->Introduction = row;
        Lobby().RegisterOpenQueueingUI(model->UIType(), model);
        // The row counts as watched from the moment it is queued, not when its popup opens. The
        // return also ends the loop, which keeps it to one popup per call.
        return Local().RegisterWatchIntroduce(row->ID);
    }
}

void ArrivalLobby::OpenCharacterIntroduceDetailUI(std::int32_t characterID)
{
    if (UI::FindHero(characterID) == nullptr)
        return;
    const auto model = Lobby().NewModel<CharacterIntroduceDetailUIModel>();
    model->CharacterID = characterID;
    Lobby().OpenUI(model->UIType(), model);
}

void ArrivalLobby::PopupPlayerRewardList(const std::vector<std::shared_ptr<ItemPlayerInfo>>& characters)
{
    // Generic because the two popup models are separate types that merely share a CharacterID
    // member. The ID is set before the model enters the queue.
    const auto queue = [this](const auto& model, const ItemPlayerInfo& character) {
        model->CharacterID = character.PlayerActorID();
        Lobby().RegisterOpenQueueingUI(model->UIType(), model);
    };
    for (const std::shared_ptr<ItemPlayerInfo>& character : characters) {
        // Count serves as a code here and not as an amount: 1 queues the reward popup, 2 the
        // duplicate popup, and another value queues nothing. Counts of 1, 2 and 1 thus give three
        // popups, in that order.
        if (character->Count() == NewCharacter)
            queue(Lobby().NewModel<CharacterRewardPopupUIModel>(), *character);
        else if (character->Count() == DuplicateCharacter)
            queue(Lobby().NewModel<CharacterDuplicationUIModel>(), *character);
    }
}

void ArrivalLobby::AnnounceNewCharacter(std::int32_t characterID)
{
    // Compares the hero and not just the kind of popup, so a reward popup for someone else does
    // not hold this one back.
    const auto isHis = [characterID](const CharacterRewardPopupUIModel& popup) {
        return popup.CharacterID == characterID;
    };
    if (Lobby().IsOpenOrWaiting<CharacterRewardPopupUIModel>(isHis))
        return;
    const auto model = Lobby().NewModel<CharacterRewardPopupUIModel>();
    model->CharacterID = characterID;
    Lobby().OpenUI(model->UIType(), model);
}

}

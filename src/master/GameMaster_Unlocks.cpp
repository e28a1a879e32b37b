/*
 * Leads the player to contents that have just been unlocked. The server's notice is registered in
 * the device's store and shown by the lobby; once the player has seen an unlock, marks and guides
 * are registered for it, and each is completed by a later call of its own. The store is written
 * before the lobby is told, and it is written without the lobby too, so progress does not depend
 * on which mode has the focus.
 */
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "lobby/core/CellRedDotData.h"
#include "master/GameMaster.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/AccountResults.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick {

namespace {

// What leads the player to a content whose unlock he has just seen.
struct Introduction
{
    std::vector<EContentsType> marks; // on the buttons that lead there
    std::vector<EContentsType> guides;
    std::optional<ERedDotCase> redDot;
};

// Maps a content to what introduces it. EquipMerge, for example, gives marks on Equip and
// EquipMerge, the guides IntoMerge and TryToMergeAll, and the red dot BottomEquip. A content
// without a case of its own gets itself as its single mark, with no guide and no red dot, and
// UnDefined gets nothing at all.
Introduction IntroductionOf(EContentsType content)
{
    using enum EContentsType;
    switch (content) {
    case UnDefined:
        return {};
    case Equip:
        return {{Equip}, {TryToEquipAll}};
    case EquipEnhance:
        return {{Equip, EquipEnhance, EquipEnhanceTry}, {TouchWeaponSlot, TryToEquipEnhance}, ERedDotCase::BottomEquip};
    case EquipMerge:
        return {{Equip, EquipMerge}, {IntoMerge, TryToMergeAll}, ERedDotCase::BottomEquip};
    case StageIdle:
        return {{}, {IntoQuickPatrol, TryToQuickPatrolEnergy}};
    case Shop:
        return {{Shop}, {TouchCommonCubeOpen}, ERedDotCase::BottomShop};
    case Core:
        return {{Core, CoreEvolve}, {TryCoreEvolve}, ERedDotCase::BottomCore};
    case Character:
        return {{Character}, {TryIntoCharacterEnhance, TryCharacterEnhance}};
    case NormalRoulette:
        return {{NormalRoulette}, {TryToSpin}};
    default:
        return {{content}};
    }
}

}

void GameMaster::NoticeUnlockContents(const Result<Listen::CNoticeUnlockContents>& result)
{
    Local().RegisterNoticeUnlockComplete(result->unlockIds);
    if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->NoticeUnlock(result->unlockIds);
}

void GameMaster::NoticeCompleteViewUnlockContents(std::int32_t contentsUnlockID)
{
    // This comes before the lookup, so that an ID without a row in the table is completed too.
    Local().CompleteNoticeUnlock(contentsUnlockID);
    const ContentsUnlockTable* row = nullptr;
    if (!Design().TryFindContentsUnlockTable(contentsUnlockID, row))
        return;

    const Introduction introduction = IntroductionOf(row->contentsType);
    IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus();
    for (const EContentsType mark : introduction.marks) {
        Local().RegisterUnlockExperience(mark);
        // Without the lobby the loop still registers the marks; just the word to the lobby is left
        // out.
        if (lobby != nullptr)
            lobby->NoticeRegisterExperienceGuide(mark);
    }
    for (const EContentsType guide : introduction.guides)
        Local().RegisterTutoGuide(guide);
    if (lobby == nullptr)
        return;
    if (introduction.redDot)
        lobby->TryRefreshRedDot(*introduction.redDot);
    if (row->contentsType == EContentsType::Guild)
        lobby->RefreshBottomUIRedDot();
}

void GameMaster::CompleteExperienceUnlockContents(EContentsType type)
{
    // A type that is not waiting is ignored, so a caller can report a content without asking
    // first.
    if (std::ranges::count(Local().GetNeedExperienceUnlock(), type) == 0)
        return;
    Local().CompleteExperienceUnlock(type);
    if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->NoticeUnRegisterExperienceGuide(type);
}

void GameMaster::CompleteTutoGuideContents(EContentsType type)
{
    // This is the same gate as in CompleteExperienceUnlockContents, but on the list of guides.
    // Marks and guides are kept apart, and each kind is finished by its own call.
    if (std::ranges::count(Local().GetNeedTutoGuide(), type) == 0)
        return;
    Local().CompleteTutoGuide(type);
    if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->NoticeUnRegisterTutoGuide(type);
}

}

/*
 * Carries the state of the inventory screen together with the callbacks through which its views
 * give orders and reach one another. The callbacks with a Bind default lead out to the lobby and
 * its services, while those after them start empty and work once the view or the profile panel has
 * filled them in; calling an empty std::function throws std::bad_function_call. The merge panels
 * hold this object through their own model, read the pieces and the checker from it and send their
 * merge orders through it.
 */
#pragma once

#include "engine/Enumeration.h"
#include "engine/OrderedMap.h"
#include "features/equipment/EquipLobby.h"
#include "features/quests/QuestLobby.h"
#include "gamedesign/tables/EActorStatusType.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "lobby/home/guides/HelpLobby.h"
#include "screens/core/CellContentsData.h"
#include "user/records/EquipInstalledState.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserCharacters.h"

namespace Tarnwick {
class ICheckItemEnough;
}

namespace Tarnwick::UI {

// The two halves of the inventory.
ENGINE_ENUM(InvenSubUI, std::int32_t, "Tarnwick.UI.InvenSubUI", None, Profile, Merge);

// All equipment and its materials, beside what the hero wears or a merge. The profile panel shares this model.
struct LobbyInvenUIModel : ScreenModel<UIManager::EUIType::LobbyInvenUI>
{
    // The profile model is made from the same lobby, so it is there as soon as this model is
    // constructed.
    explicit LobbyInvenUIModel(IOutGameManager& lobby)
        : ScreenModel(lobby), actorProfileUIModel(std::make_shared<ActorProfileUIModel>(lobby))
    {
    }

    void Read(const IUserHandler& player) override;

    // Const is enough here because calling a std::function does not change it.
    void OnOpen() const { OnRunExperienceContents(EContentsType::Equip); }
    void OnOpenEquipMerge() const
    {
        OnRunExperienceContents(EContentsType::EquipMerge);
        OnRunTutoGuide(EContentsType::IntoMerge);
    }
    void OnOpenSelectCharacter() const { OnRunExperienceContents(EContentsType::Character); }

    std::shared_ptr<ActorProfileUIModel> actorProfileUIModel;
    bool unlockEquipLevelUp = false;
    bool unlockEquipMerge = false;
    bool unlockCharacter = false;
    EquipInstalledState installedState;
    // Keyed by UID; the merge panel looks a clicked piece up here and ignores a UID that is not
    // found. The records are const, so views read them and ask for changes through the orders
    // below.
    std::shared_ptr<const HeldRecords<EquipmentUid, UserItemEquipData>> equipList;
    std::shared_ptr<const HeldRecords<std::int32_t, UserItemStackData>> stackItemList;
    // The merge buttons ask it whether an automatic merge is possible at present.
    std::shared_ptr<const ICheckItemEnough> CheckerItemEnough;
    std::shared_ptr<const HeldRecords<std::int32_t, UserCoreData>> UserCoreDatas;
    std::int32_t SelectCharacterID = 0;
    engine::OrderedMap<std::int32_t, UserCharacterData> UserCharacterDatas;
    engine::OrderedMap<EActorStatusType, std::int32_t> ownStatusTotal; // what owning the characters gives
    bool canUnlockCharacter = false;                                   // any of them
    bool canUpgradeCharacter = false;

    InvenSubUI openOrderSubUI = InvenSubUI::Profile;
    EquipmentUid cacheOrderWithEquipUID = -1; // the piece that is to be merged; -1 for none

    // Default member initialisers run after the base class is constructed, so Bind can rely on
    // what ScreenModel has set up from lobby.
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    // Places without a material hold NonValidUID in EquipMergeMats. The call returns nothing, so
    // the caller learns no outcome from it.
    std::function<void(EquipmentUid target, const EquipMergeMats&)> OnRunGradeUpByMerge =
        Bind(&EquipLobby::TryEquipGradeUpByMerge);
    std::function<void()> OnRunGradeUpByMergeAuto = Bind(&EquipLobby::TryEquipGradeUpByMergeAuto);
    std::function<void()> TryOnAutoInstall = Bind(&EquipLobby::TryEquipAutoInstall);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySideUI = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(EContentsType)> OnRunTutoGuide = Bind(&IOutGameManager::RunTutoGuide);
    std::function<void(EContentJoinType)> OnRunContentsJoin = Bind(&QuestLobby::RunContentsJoin);
    // To be paired with the UnRegister call for the same type; the merge buttons make that call
    // when merging all is not possible and when their panel releases its model.
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    std::function<void(EContentJoinType, const CellContentsData&)> RegisterContentsJoin =
        Bind(&IOutGameManager::RegisterContentsJoinCellData);
    std::function<void(EContentJoinType)> UnRegisterContentsJoin =
        Bind(&IOutGameManager::UnRegisterContentsJoinCellData);
    std::function<void(EHelpCenter)> TryHelpCenterOpen = Bind(HelpLobby::OpenTopic);

    // Installed by the view.
    std::function<void(const CellClickData&)> OnFocusEquip; // a piece was touched, in the grid or elsewhere
    std::function<void(InvenSubUI)> ForceUpdateUIState;     // the half that is open already gets the chosen piece
    std::function<void(EEquipFilter changed)> ForceUpdateList;
    std::function<InvenSubUI()> GetSubUI;
    std::function<void()> OnEscapeGradeUpUI; // from the merge back to the profile
    // Installed by the profile panel.
    std::function<void(EEquipFilter changed)> ForceUpdateInstalledState;
};

}

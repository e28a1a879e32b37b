/*
 * Announces unlocked contents, explains locked ones, and points guides and fly-ins at cells on the
 * screen. Cells are registered under a content or item kind; registering one compares it with the
 * progress in the local store and may switch on its mark or open a pointer. Pointers live in
 * listTutorialGuideUI under their step, and removing one also forgets the cell of that step.
 * Finished notices and guide steps are reported to Master().
 */
#include "battle/presentation/tutorial/TutorialUIModel.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/scene/SceneObject.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "kit/util/AssetLoader.h"
#include "lobby/core/Interests.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/guides/TutorialGuideUI.h"
#include "lobby/rewards/ContentsUnlockUIModel.h"
#include "modes/IGameMasterHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/IUIAssetHandler.h"
#include "screens/widgets/StageTexts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/CommonDefine.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

namespace {

bool IsInReview()
{
    return CommonDefine::ServerGroup() == Ostrafell::Wirestead::NetworkCommon::EServerGroupType::Review;
}

template <class Range, class Value>
bool Contains(const Range& range, Value value)
{
    return std::ranges::find(range, value) != std::ranges::end(range);
}

using enum EContentsType;

// Names the lock to explain when a sub screen is refused. Each row repeats the content that
// CheckEnterableSubUI tests for that screen, so change both together.
constexpr std::pair<LobbySubUI, EContentsType> SubScreenLocks[] = {
    {LobbySubUI::Shop, Shop},
    {LobbySubUI::WishList, Shop},
    {LobbySubUI::Inven, Equip},
    {LobbySubUI::InvenMerge, EquipMerge},
    {LobbySubUI::Core, Core},
    {LobbySubUI::HotDealPackage, ShopPackageTable},
    {LobbySubUI::CharacterSelect, Character},
    {LobbySubUI::CharacterUpgrade, Character},
    {LobbySubUI::EventDungeonMode, EventDungeon},
    {LobbySubUI::EventDungeonShop, EventDungeon},
    {LobbySubUI::BossChallengeMode, BossChallenge},
    {LobbySubUI::BossChallengeShop, BossChallenge},
    {LobbySubUI::BossChallengeRanking, BossChallenge},
    {LobbySubUI::Guild, Guild},
    {LobbySubUI::HardMode, HardMode},
};

struct LockText
{
    EConditionType condition;
    std::string_view key;
    bool namesStage; // the condition's value is a stage's ID, and the text gets its number
};
constexpr LockText LockTexts[] = {
    {EConditionType::AccountLevel, "[UI_CONTENTS_UNLOCK_CONDITION_ACCOUNTLEVEL_TEXT]", false},
    {EConditionType::PlayDungeonCount, "[UI_CONTENTS_UNLOCK_CONDITION_PLAYDUNGEON_TEXT]", false},
    {EConditionType::FirstPlayDungeonID, "[UI_CONTENTS_UNLOCK_CONDITION_FIRST_PLAYDUNGEON_TEXT]", true},
    {EConditionType::ClearDungeonID, "[UI_CONTENTS_UNLOCK_CONDITION_CLEARDUNGEON_TEXT]", true},
};

// Guides whose progress is one stored number: a step is due while that is below it.
struct CountedGuide
{
    // Both ends belong to the range, which relies on the numeric order of EContentsType. Ranges
    // must not overlap, because FindCountedGuide takes the first match.
    EContentsType first;
    EContentsType last;
    std::int32_t (ILocalDB::*progress)() const;
};
constexpr CountedGuide CountedGuides[] = {
    {TryOpenProfileUI, TryCheckProfileRecord, &ILocalDB::GetProfileGuideCompleted},
    {TouchBossChallengeTier, TouchLobbyBossChallengeShopUI, &ILocalDB::GetBossChallengeGuideComplete},
    {TryOpenGuild, TryOpenGuildBenefitPopUp, &ILocalDB::GetGuildGuideCompleted},
    {IntroMiniGame1, TryToBilliardsStart, &ILocalDB::GetBilliardsGuideComplete},
};

// Null means that the step is not counted and is looked up in the local store's list of needed
// guides instead.
const CountedGuide* FindCountedGuide(EContentsType step)
{
    const auto* found = std::ranges::find_if(
        CountedGuides, [step](const CountedGuide& guide) { return step >= guide.first && step <= guide.last; });
    return found != std::end(CountedGuides) ? found : nullptr;
}

using Script::UI::Object::TutorialGuideUI;

// Null when its template is missing or is not that of a pointer.
TutorialGuideUI* MakePointer()
{
    const auto asset = CorvexSDK::AssetLoader::LoadAsset<engine::Template>("TutorialGuideUI");
    if (asset == nullptr)
        return nullptr;
    const engine::Transform* parent = ResourceHandler::Instance()->UI().GetUIParent();
    engine::SceneObject& object = asset->Instantiate(parent != nullptr ? &parent->Object() : nullptr);
    auto* pointer = object.GetComponent<TutorialGuideUI>();
    // Without this the instantiated object would stay in the scene with nobody holding it.
    if (pointer == nullptr)
        object.Destroy();
    return pointer;
}

// A copy, as what it runs may register cells.
template <class Key>
CellContentsData CellOf(const std::map<Key, CellContentsData>& cells, Key key)
{
    // An unknown key gives a cell with nothing set, so callers need no check of their own before
    // SwitchMark.
    const auto found = cells.find(key);
    return found != cells.end() ? found->second : CellContentsData();
}

void SwitchMark(const CellContentsData& cell, bool on)
{
    if (cell.SwitchExperienceGuide)
        cell.SwitchExperienceGuide(on);
}

}

// Unlock notices

bool OutGameManager::IsUnlockContentNotice(const ContentsUnlockTable* row)
{
    // An ID without a table row counts as having no notice, so callers can pass the result of Find
    // directly.
    return row != nullptr && (IsInReview() ? row->isReviewNoticeUnlock : row->isNoticeUnlock);
}

void OutGameManager::NoticeUnlock(const std::vector<std::int32_t>& unlockIDs)
{
    for (const std::int32_t unlockID : unlockIDs) {
        if (IsUnlockContentNotice(ContentsUnlockTable::Find(unlockID)))
            QueueUnlockNotice(unlockID);
    }
    // Runs even when no notice was queued, since an unlock without a notice can still change the
    // tabs and the open screens.
    RefreshTabs();
    TellOpen(&IShowsUnlocks::OnUnlocksChanged);
    Get<ArrivalLobby>().CheckPopupIntroduce();
}

void OutGameManager::QueueUnlockNotice(std::int32_t unlockID)
{
    const auto model = std::make_shared<ContentsUnlockUIModel>();
    model->OnClose = Bind(&IOutGameManager::OnClose);
    // Queueing does not report the notice as seen. That happens when the model calls this, which
    // leads to Master() through CompleteNoticeOpenUnlockContents.
    model->OnNoticeCompleteContentsUnlock = Bind(&IOutGameManager::CompleteNoticeOpenUnlockContents);
    model->GetContentsGuideCellData = Bind(&IOutGameManager::GetContentsGuideCellData);
    model->contentsUnlockID = unlockID;
    RegisterOpenQueueingUI(EUIType::ContentsUnlockUI, model);
}

void OutGameManager::CompleteNoticeOpenUnlockContents(std::int32_t unlockID)
{
    Master().NoticeCompleteViewUnlockContents(unlockID);
}

// Lock notices

bool OutGameManager::CheckSatisfyCondition(EConditionType condition, std::int32_t value) const
{
    return User().CheckSatisfyCondition(condition, value);
}

void OutGameManager::NoticeLockSubUI(LobbySubUI subUI)
{
    const auto* lock = std::ranges::find(SubScreenLocks, subUI, &std::pair<LobbySubUI, EContentsType>::first);
    if (lock != std::end(SubScreenLocks))
        NoticeLockContents(lock->second);
    else if (subUI == LobbySubUI::Cheat)
        NotiDevelopmentING();
}

void OutGameManager::NoticeLockContents(EContentsType contents)
{
    // Contents without a row get the development notice. Otherwise the server group decides which
    // pair of condition and value is explained.
    const ContentsUnlockTable* row = nullptr;
    if (!Design().TryFindContentsUnlockTable(contents, row))
        NotiDevelopmentING();
    else if (IsInReview())
        NoticeLockCondition(row->reviewConditionType, row->reviewValue);
    else
        NoticeLockCondition(row->conditionType, row->value);
}

void OutGameManager::NoticeLockCondition(EConditionType condition, std::int32_t value)
{
    const LockText* text = std::ranges::find(LockTexts, condition, &LockText::condition);
    if (text == std::end(LockTexts))
        return;
    // An account level of 10 goes into the text as 10, but a stage ID means nothing to the player,
    // so the stage is looked up and shown by its number. An unknown stage shows no toast.
    if (!text->namesStage)
        PopupToastLocal(text->key, value);
    else if (const DungeonTable* stage = nullptr; Design().TryFindDungeon(value, stage))
        PopupToast(UI::StageText(text->key, *stage));
}

// Marks of first use, and guides

void OutGameManager::RunExperienceContents(EContentsType contents)
{
    Master().CompleteExperienceUnlockContents(contents);
}

void OutGameManager::RunTutoGuide(EContentsType step)
{
    Master().CompleteTutoGuideContents(step);
}

void OutGameManager::ChangeRegisterStateExperienceGuide(EContentsType contents, bool on)
{
    SwitchMark(GetContentsGuideCellData(contents), on);
}

void OutGameManager::RegisterContentsGuidsCellData(EContentsType contents, const CellContentsData& cell)
{
    // Keeps the first cell registered for a content: a repeat leaves the stored one in place,
    // while the mark below is switched on the cell just passed in.
    managedContentsCellGuideDatas.try_emplace(contents, cell);
    const CountedGuide* counted = FindCountedGuide(contents);
    if (counted == nullptr && Contains(Local().GetNeedExperienceUnlock(), contents))
        SwitchMark(cell, true);
    // A counted step is due while the stored number is below its own enum value: a step with value
    // 105 is due at 104 and done at 105. Other steps are due while the local store lists them.
    const bool isDue = counted != nullptr ? (Local().*counted->progress)() < static_cast<std::int32_t>(contents)
                                          : Contains(Local().GetNeedTutoGuide(), contents);
    // Who has put off the equipment for long is shown one thing at a time there.
    const bool waits = contents == IntoMerge &&
                       (listTutorialGuideUI.contains(TryToEquipAll) || listTutorialGuideUI.contains(TouchWeaponSlot));
    // A pointer held back here is not remembered; the next registration of the content decides
    // again.
    if (isDue && !waits)
        OpenTutorialGuideUI(contents);
}

void OutGameManager::UnRegisterContentsGuideCellData(EContentsType contents)
{
    if (listTutorialGuideUI.contains(contents))
        DelecteTutorialGuideUI(contents);
}

// Opening may close the pointer again, so it comes last.
void OutGameManager::OpenTutorialGuideUI(EContentsType step)
{
    // An entry can outlive its pointer, so the handle is tested as well, and a new pointer is made
    // if the old one is gone.
    const auto open = listTutorialGuideUI.find(step);
    TutorialGuideUI* pointer = open != listTutorialGuideUI.end() && open->second ? open->second.Get() : MakePointer();
    if (pointer == nullptr)
        return;
    // Stored before Open, so that a removal during the opening finds the entry. The pointer must
    // not be used after Open.
    listTutorialGuideUI[step] = pointer;
    pointer->Open(*this, step);
}

void OutGameManager::DelecteTutorialGuideUI(EContentsType step)
{
    managedContentsCellGuideDatas.erase(step);
    // Taken out of the list before Close runs, so a nested call for the same step finds nothing
    // and cannot destroy the object twice.
    if (const auto open = listTutorialGuideUI.extract(step); open && open.mapped()) {
        open.mapped()->Close();
        open.mapped()->Object().Destroy();
    }
}

void OutGameManager::CloseAllTutorialGuideUI()
{
    // Restarts from the last entry each time instead of iterating, because every removal changes
    // the list and Close may change it further.
    while (!listTutorialGuideUI.empty())
        DelecteTutorialGuideUI(listTutorialGuideUI.rbegin()->first);
}

CellContentsData OutGameManager::GetContentsGuideCellData(EContentsType contents) const
{
    return CellOf(managedContentsCellGuideDatas, contents);
}

void OutGameManager::RegisterContentsJoinCellData(EContentJoinType contents, const CellContentsData& cell)
{
    managedContentsJoinCellDatas.try_emplace(contents, cell);
    if (Contains(Local().GetNeedContentsJoin(), contents))
        SwitchMark(cell, true);
}

void OutGameManager::NoticeUnRegisterContentsJoin(EContentJoinType contents)
{
    // Switches off the mark only; the cell stays registered.
    SwitchMark(CellOf(managedContentsJoinCellDatas, contents), false);
}

void OutGameManager::ResponseTutorialComplete(std::int32_t group, std::int32_t step)
{
    std::shared_ptr<UI::TutorialUIModel> model;
    if (!TryGetManagedModel(EUIType::TutorialUI, model))
        return;
    // Works on a copy of the callback, so the call may replace the one in the model.
    if (const auto completed = model->OnRecvTutorialCompleted)
        completed(group, step);
}

// Destinations of the fly-in

void OutGameManager::RegisterItemExperienceGuideCellData(EItemExperienceGuide kind, const CellContentsData& cell)
{
    // Here the latest cell wins, unlike the guide cells above. The trace must go, because the
    // lookup prefers a trace and would otherwise return the old place.
    managedItemExperienceCellCuideDatas[kind] = cell;
    traceItemExperienceCellGuideDatas.erase(kind);
}

void OutGameManager::UnRegisterItemExperienceGuideCellData(EItemExperienceGuide kind)
{
    const auto removed = managedItemExperienceCellCuideDatas.extract(kind);
    // Remembers where the cell last was, so that items can still fly there after it is gone. For a
    // cell last at 0.5 and 0.9, GetItemExperienceGuideCellData then returns that position. A cell
    // that cannot tell its place leaves no trace.
    if (removed && removed.mapped().GetCellExtra) {
        const CellExtraInfo place = removed.mapped().GetCellExtra();
        traceItemExperienceCellGuideDatas.try_emplace(kind, engine::Vector2{place.CellPosRatioX, place.CellPosRatioY});
    }
}

CellContentsData OutGameManager::GetItemExperienceGuideCellData(EItemExperienceGuide kind) const
{
    const auto trace = traceItemExperienceCellGuideDatas.find(kind);
    if (trace == traceItemExperienceCellGuideDatas.end())
        return CellOf(managedItemExperienceCellCuideDatas, kind);
    // A trace supplies a position only; the other callbacks of the cell are left unset.
    return {.GetCellExtra = [place = trace->second] { return CellExtraInfo{place.x, place.y}; }};
}

}

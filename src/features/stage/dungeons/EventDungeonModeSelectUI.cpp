/*
 * Runs the popup in front of an event dungeon. Bind connects the buttons once, and InitOpenState
 * fills the view from the running season, then starts two waits: one redraws the keys at resets,
 * the other disables entry when the season ends. Both carry the token of this opening, so they
 * belong to it and not to the next one. A press goes through OnEnter, which may ask for
 * confirmation, to Enter, which looks up season and keys again before it starts the stage.
 */
#include "features/stage/dungeons/EventDungeonModeSelectUI.h"

#include "features/stage/dungeons/EventDungeonParts.h"
#include "gamedesign/tables/EventDungeonModeRewardRuleTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/RewardItems.h"
#include "user/rules/ClockWait.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventDungeonModeSelectUI, "Tarnwick.UI.EventDungeonModeSelectUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnDimmed, m_btnClose, m_btnEnter, m_goEnterRedDot, m_btnEnterAds, m_goAdsRedDot, m_textTitle);
    ENGINE_MEMBERS(m_imgThumbnail, m_goEmptyRecord, m_textRecordDesc, m_textRecordValue, m_imgKey, m_textKey,
                   m_textAdsCount, m_rewardList);
}

using namespace EventDungeonParts;
using namespace EventDungeonRules;

namespace {

using ItemConvert::ItemInfoList;

// Returns false so that a caller can log the missing ID and fail in one statement.
bool FailFor(std::int32_t missingID)
{
    ReportMissing(missingID);
    return false;
}

// Collects the reward IDs first and converts them afterwards. On failure items may already hold
// some rewards, so the caller has to drop the whole list.
bool TryAddRewardsOf(const DungeonTable& dungeon, ItemInfoList& items)
{
    IUtilFunction::RowList<EventDungeonModeRewardRuleTable> rules;
    if (!Design().TryFindEventDungeonRewardRule(dungeon.ID, rules))
        return FailFor(dungeon.ID);
    std::vector<std::int32_t> rewardIDs;
    for (const EventDungeonModeRewardRuleTable* rule : rules) {
        // A rule whose reward group is not in the table is skipped, while a dungeon without rules
        // fails above.
        if (RewardTable::FindGroup(rule->rewardID))
            rewardIDs.push_back(rule->rewardID);
    }
    // Zero and negative IDs mean that the dungeon has no base reward.
    if (dungeon.baseRewardID >= 1)
        rewardIDs.push_back(dungeon.baseRewardID);
    for (const DungeonTable::ClearRewardValue& clear : dungeon.clearRewardID) {
        if (clear.RewardID != 0)
            rewardIDs.push_back(clear.RewardID);
    }
    // Stops at the first reward that cannot be converted. An empty list of IDs counts as success.
    return std::ranges::all_of(rewardIDs,
                               [&](std::int32_t rewardID) { return ItemConvert::TryAddReward(rewardID, items); });
}

// The amount of 1 is not a real payout. It stays out of sight because ShowRewards hides the values
// of its slots.
void AddCurrency(ECurrencyType type, ItemInfoList& items)
{
    const CurrencyTable* currency = nullptr;
    std::shared_ptr<ItemInfo> item;
    if (Design().TryFindCurrency(type, currency) &&
        Design().TryBuildItemInfo(ETableType::CurrencyID, currency->ID, 1, item))
        items.push_back(std::move(item));
    else
        ReportMissing(static_cast<std::int32_t>(type));
}

}

void EventDungeonModeSelectUI::Bind()
{
    On(m_btnDimmed->Clicked(), &EventDungeonModeSelectUIModel::TryClose);
    On(m_btnClose->Clicked(), &EventDungeonModeSelectUIModel::TryClose);
    // Both entry buttons share one handler. Whether an ad is used follows from the keys at the
    // time of entry, so a button drawn before a key change cannot decide it wrongly.
    On(m_btnEnter->Clicked(), &EventDungeonModeSelectUI::OnEnter);
    On(m_btnEnterAds->Clicked(), &EventDungeonModeSelectUI::OnEnter);
    m_rewardList->InitList(ItemClicksOf(*this, m_model));
}

void EventDungeonModeSelectUI::InitOpenState()
{
    const EventDungeonModeTable* season = m_model->GetValidEventDungeonModeTable();
    // The season may have ended between the request and the opening. Then the popup closes before
    // anything is drawn.
    if (season == nullptr)
        return m_model->TryClose();

    m_textTitle->SetText(Translated(season->title));
    SetIcon(m_imgThumbnail, AtlasTarget::OutGameEventDungeonMode, season->dungeonModeImageName);
    ShowKeys(*season);
    // Key and ad counts change with a reset, so they are drawn again while the popup is open. The
    // callback holds the season by pointer, so the table row has to outlive the wait.
    StartRoutine([&] { return CallAtResets([this, season] { ShowKeys(*season); }, OpeningToken()); });
    // Without a dungeon the title, picture and keys are still shown; only rewards and record are
    // left out.
    if (const DungeonTable* dungeon = FindDungeon(season->ID)) {
        ShowRewards(*dungeon);
        ShowRecord(*dungeon);
    }
    DisableAtSeasonEnd();
}

// The ad button stays usable.
void EventDungeonModeSelectUI::SetEnterable(bool isEnterable) const
{
    m_btnEnter->SetInteractable(isEnterable);
    m_btnEnter->SetMode(isEnterable ? EUIDisplayState::Normal : EUIDisplayState::Disable);
    SetShown(m_goEnterRedDot, isEnterable);
    SetShown(m_goAdsRedDot, isEnterable);
}

// Reads the live key records, so a second call can give another answer than the first.
std::optional<KeyState> EventDungeonModeSelectUI::Keys() const
{
    return FindKeyState(m_model->eventDungeonModeID, *m_model->userItemKeyData);
}

void EventDungeonModeSelectUI::ShowKeys(const EventDungeonModeTable& season) const
{
    const std::optional<KeyState> keys = Keys();
    if (!keys)
        return;
    // The two conditions are opposites, so exactly one entry button is visible: the plain one with
    // enough keys, otherwise the one for ads.
    SetShown(m_btnEnter, keys->IsEnough());
    SetShown(m_btnEnterAds, !keys->IsEnough());
    m_textAdsCount->SetText(AdsLeftText(season, AdsOf(season.ID, m_model->userEventDungeonAdsDatas)));
    SetIcon(m_imgKey, AtlasTarget::CurrencyIcon, keys->key->icon);
    m_textKey->SetText(KeysText(*keys));
}

void EventDungeonModeSelectUI::ShowRewards(const DungeonTable& dungeon) const
{
    ItemInfoList items;
    // Nothing reaches the slots if a reward fails or the dungeon is of an unknown kind, so a
    // partly filled list is not shown.
    if (!TryAddRewardsOf(dungeon, items) || KindOf(dungeon) == nullptr)
        return;
    // The coin and gold are added by hand after the rewards from the tables, and before Merge, so
    // that they go through it as well.
    AddCurrency(ECurrencyType::EventDungeonCoin, items);
    AddCurrency(ECurrencyType::Gold, items);

    std::vector<ItemInfoEx> slots;
    for (std::shared_ptr<ItemInfo>& item : ItemConvert::Merge(items))
        slots.push_back({std::move(item), {.hideValue = true}});
    m_rewardList->UpdateModel(std::move(slots));
}

void EventDungeonModeSelectUI::ShowRecord(const DungeonTable& dungeon) const
{
    const Kind* kind = KindOf(dungeon);
    const std::int32_t best = kind != nullptr ? BestRecord(dungeon) : 0;
    m_textRecordDesc->SetText(kind != nullptr ? Translated(kind->recordText) : "");
    m_textRecordValue->SetText(std::to_string(best));
    // A best of 0 or 1 counts as no record and shows the empty mark; from 2 on the number itself
    // appears.
    SetShown(m_textRecordValue, best > 1);
    SetShown(m_goEmptyRecord, best <= 1);
}

// Candy drop is the fallback for a type that is neither Defence nor GoldRush. ShowRecord therefore
// asks KindOf first and calls this just for a known kind.
std::int32_t EventDungeonModeSelectUI::BestRecord(const DungeonTable& dungeon) const
{
    using enum DungeonTable::DungeonType;
    const auto& records = dungeon.type == Defence    ? *m_model->defenseStageData
                          : dungeon.type == GoldRush ? *m_model->goldRushStageData
                                                     : *m_model->candyDropStageData;
    const auto found = records.find({dungeon.groupLevel, dungeon.stepLevel});
    if (found == records.end())
        return 0;
    // Defence keeps its best in the wave value, the other kinds in recordValue.
    return dungeon.type == Defence ? found->second->nonClearWaveValue : found->second->recordValue;
}

void EventDungeonModeSelectUI::DisableAtSeasonEnd()
{
    std::vector<const EventDungeonModeTable*> seasons = RunningSeasons();
    // Other seasons may run at the same time and end sooner. They are removed so that EarliestEnd
    // sees this one alone.
    std::erase_if(seasons, [this](const auto* season) { return season->ID != m_model->eventDungeonModeID; });
    StartRoutine([&] { return CallWhenPast(EarliestEnd(seasons), [this] { SetEnterable(false); }, OpeningToken()); });
}

void EventDungeonModeSelectUI::OnEnter()
{
    // Entry is direct while today's coins are below the limit. With a limit of 100, a harvest of
    // 99 enters at once, while 100 asks first, since the day's coins are already used up. The
    // limit depends on the entry buffs.
    if (TodayHarvest(m_model->userEventDungeonModeData) < DailyCoinLimit(m_model->entryBuffStates).amount)
        return Enter();
    // The question can still be open when this popup has closed. The token copied here ties the
    // answer to the opening that asked, so a late OK does not start a stage.
    const auto enter = [this, opening = OpeningToken()] {
        if (!opening.IsCancelled())
            Enter();
    };
    m_model->PopupOk(Translated("[UI_POPUP_NOTI_NAME_TEXT]"), Translated("[UI_EVENTMODEDUNGEON_NOTI_TEXT]"), enter,
                     std::bind_front(m_model->OnCloseImmediately, UIManager::EUIType::SelectPopupUI),
                     ETextViewType::Normal);
}

void EventDungeonModeSelectUI::Enter() const
{
    // Time may have passed since the popup was drawn or the question asked. If the season or the
    // key state is gone by now, nothing happens.
    const EventDungeonModeTable* season = m_model->GetValidEventDungeonModeTable();
    if (const std::optional<KeyState> keys = season != nullptr ? Keys() : std::nullopt) {
        const DungeonTable& dungeon = *keys->dungeon;
        // The fourth argument is the ad flag, true when the keys do not suffice.
        m_model->EnterEventStage(dungeon.type, dungeon.groupLevel, dungeon.stepLevel, !keys->IsEnough(),
                                 DungeonScheduleData::New(*season));
    }
}

}

#include "engine/Log.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "lobby/core/CellRedDotData.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/rewards/AccountLevelUpUIModel.h"
#include "lobby/rewards/ItemExperienceGuideUIModel.h"
#include "lobby/rewards/ItemResultGridUIModel.h"
#include "resources/items/ItemInfo.h"
#include "user/convert/ItemConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

namespace {

bool IsShownAsReward(const std::shared_ptr<ItemInfo>& item)
{
    const auto* point = dynamic_cast<const ItemPointInfo*>(item.get());
    return item != nullptr && (point == nullptr || Design().CheckRewardablePoint(point));
}

bool MayFlyIn(const std::shared_ptr<ItemInfo>& item)
{
    using enum EItemType;
    return std::ranges::count(std::array{Material, Ticket, Package, Point, Currency, Etc}, item->ItemType()) > 0;
}

// Of those that have not ended, by the order of their tabs.
BattlePassInfo FirstSeasonPass(const ProcessedPassInfo& passes)
{
    BattlePassInfo first = BattlePassInfo::NonValid();
    for (const auto& [passID, pass] : passes.infos) {
        if (pass.PassTable->type == EBattlePassType::SeasonPass &&
            pass.CheckTimeValid(DateTimeHelper::Now()).first != BattlePassInfo::EPeriodState::AfterEnd &&
            (!first.Valid || pass.PassTable->tabOrder < first.PassTable->tabOrder))
            first = pass;
    }
    return first;
}

}

void OutGameManager::PopupItemGrid(const ItemInfoList& items, EResultGirdType type, Action close)
{
    ItemInfoList shown;
    std::ranges::copy_if(items, std::back_inserter(shown), IsShownAsReward);

    const auto model = std::make_shared<UI::ItemResultGridUIModel>();
    model->itemDataList = shown;
    model->initType = type;
    model->OnClickItemCell = Bind(&IOutGameManager::OnClickItemCell);
    model->OnClose = Bind(&IOutGameManager::OnClose);
    model->CloseMethod = std::move(close);
    RegisterOpenQueueingUI(EUIType::ItemResultGridUI, model);
    if (std::ranges::any_of(shown, MayFlyIn))
        QueueFlyIn(shown);
}

void OutGameManager::QueueFlyIn(const ItemInfoList& items)
{
    RegisterOpenQueueingUI(EUIType::ItemExperienceGuideUI, Get_UIModel_ItemExperienceGuideUI(items));
}

void OutGameManager::ResultDeltaAccountLevel(std::int32_t prevLevel, std::int32_t afterLevel,
                                             const PureItemList& rewards)
{
    RegisterOpenQueueingUI(EUIType::AccountLevelUpUI, Get_UIModel_AccountLevelUpUI(prevLevel, afterLevel, rewards));
    QueueFlyIn(ItemConvert::BuildItemInfos(rewards));
    RefreshRedDotCase(ERedDotCase::BottomCore);
}

OutGameManager::Model OutGameManager::Get_UIModel_AccountLevelUpUI(std::int32_t prevLevel, std::int32_t afterLevel,
                                                                   const PureItemList& rewards)
{
    const auto model = std::make_shared<UI::AccountLevelUpUIModel>();
    model->prevLv = prevLevel;
    model->afterLv = afterLevel;
    model->rewards = rewards;
    model->OnClose = Bind(&IOutGameManager::OnClose);
    model->OnClickItemCell = Bind(&IOutGameManager::OnClickItemCell);
    return model;
}

OutGameManager::Model OutGameManager::Get_UIModel_ItemExperienceGuideUI(const ItemInfoList& items)
{
    const ProcessedPassInfo passes = GetProcessedPassInfo();
    const auto model = std::make_shared<UI::ItemExperienceGuideUIModel>();
    model->itemList = items;
    model->accountExpState = User().GetAccountExp();
    model->firstBattlePassInfo = FirstSeasonPass(passes);
    const std::int32_t passID = model->firstBattlePassInfo.PassID;
    const auto record = passes.userData.find(passID);
    model->firstBattlePassUserData =
        record != passes.userData.end() ? record->second : UserBattlePassData::VirtualInitData(passID);
    model->userEventDungeonModeData = User().GetEventDungeonModeData();
    model->entryBuffStates = User().GetEntryBuffState();
    model->GetItemExperienceCellData = Bind(&IOutGameManager::GetItemExperienceGuideCellData);
    model->TryGetValidBattlePass = Bind(&OutGameManager::TryGetValidBattlePass);
    model->OnClose = Bind(&IOutGameManager::OnClose);
    return model;
}

ProcessedPassInfo OutGameManager::GetProcessedPassInfo() const
{
    ProcessedPassInfo passes{.userData = User().GetBattlePassList()};
    for (const BattlePassTable* row : BattlePassTable::FindAll()) {
        const BattlePassInfo pass = BattlePassInfo::Create(row->ID);
        if (pass.Valid && pass.EndTime >= DateTimeHelper::Now())
            passes.infos.emplace(pass.PassID, pass);
    }
    return passes;
}

bool OutGameManager::TryGetValidBattlePass(std::int32_t passID, BattlePassState& pass) const
{
    pass = {BattlePassInfo::Create(passID), UserBattlePassData::VirtualInitData(passID)};
    if (BattlePassTable::Find(passID) == nullptr)
        engine::Log::Error("There is no pass " + std::to_string(passID));
    if (!pass.info.Valid)
        return false;
    const auto records = User().GetBattlePassList();
    if (const auto record = records.find(passID); record != records.end())
        pass.user = record->second;
    else
        engine::Log::Information("The player has no record of the pass " + std::to_string(passID));
    return true;
}

}

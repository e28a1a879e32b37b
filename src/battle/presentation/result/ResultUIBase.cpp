/*
 * Keeps what result screens share between BeginResult and EndResult, which a screen calls as it
 * opens and as it lets go of its model. The rewards wait in m_rewards until the animation event
 * moves them into the list, so the list starts out empty.
 */
#include "battle/presentation/result/ResultUIBase.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/IInGameManager.h"
#include "battle/presentation/hud/IMainUI.h"
#include "resources/ResourceHandler.h"
#include "screens/core/GuideCell.h"
#include "screens/core/IUIAssetHandler.h"
#include "user/convert/ItemConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ResultUIBase, "Tarnwick.UI.ResultUIBase")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_animator, m_btnExit, m_btnDamageMeter, m_rewardList);
    // The event in the animation reaches the private method by this name, so the two must stay the
    // same.
    record.AddOperation<&ResultUIBase::PlayAnimEvent>("PlayAnimEvent");
}

void ResultUIBase::BeginResult(IInGameManager* manager, Rewards rewards)
{
    m_rewards = std::move(rewards);
    // The sorting order is read once, at opening, and the manager is kept as a plain pointer, so
    // it must outlive the clicks.
    const auto onClick = [manager, order = SortingOrderOf(Object())](const CellClickData& click) {
        if (manager != nullptr)
            manager->OnClickItemCell(click, order);
    };
    m_rewardList->InitList(onClick, {});
    m_rewardList->UpdateModelWithoutAnimation({});

    GameLogicManager& logic = GameLogicHandler::Logic();
    logic.IMainUI().ClosePauseUI(); // it may have been opened while the server was asked
    logic.isOpendPopup = true;
}

void ResultUIBase::EndResult()
{
    m_rewards.clear();
    // The field is emptied before Close runs, so the meter is closed once even if closing leads
    // back here.
    if (const engine::Ref<UIBase> meter = std::exchange(m_damageMeter, {}))
        meter->Close();
    GameLogicHandler::Logic().isOpendPopup = false;
}

void ResultUIBase::OpenDamageMeter()
{
    m_damageMeter = GameLogicHandler::Resource().UI().GetUI(UIManager::EUIType::DamageMeterUI);
    if (m_damageMeter)
        m_damageMeter->Open(nullptr);
}

void ResultUIBase::PlayAnimEvent()
{
    if (m_rewards.empty())
        return;
    // Equal items are merged before sorting, so the order is that of the final entries.
    ItemConvert::ItemInfoList items = ItemConvert::Merge(ItemConvert::BuildItemInfos(m_rewards));
    ItemConvert::Sort(items);
    m_rewardList->UpdateModel(std::move(items));
}

}

/*
 * Fills the card of one event stage and acts on its clicks. UpdateViews stores the page model
 * first, lets StageCardUI show the stage, then adds the cost and the star rewards, which read the
 * stage back through Stage(). Starting a stage and clicking an item or a star end in functions of
 * the page model.
 */
#include "features/events/stages/EventStageSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/stage/StageInfos.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventStageSlotUI, "Tarnwick.UI.EventStageSlotUI")
{
    record.Base<StageCardUI>();
    ENGINE_MEMBERS(m_imgCost, m_textCost, m_rewardSlots);
}

ENGINE_DESCRIBE(EventStageSlotUIList, "Tarnwick.UI.EventStageSlotUIList")
{
    record.Base<ListAdapter>();
}

void EventStageSlotUI::UpdateViews(const UserDungeonInfo& stage, std::shared_ptr<const EventStageUIModel> page)
{
    m_page = std::move(page);
    // The condition names the step before this one: on step 3 the text is filled with 2.
    ShowStage(stage, Translated(stage.StageNameKw()),
              StringConvert::SafeStringFormat(Translated("[UI_EVENTSTAGE_UNLOCK_CONDITION_CLEARDUNGEON_TEXT]"),
                                              stage.StepLv() - 1));
    ShowCost();
    ShowRewards();
}

void EventStageSlotUI::OnStartStage()
{
    const UserDungeonInfo stage = Stage(); // entering may refill this card
    // The local copy keeps the model, and the function being called in it, alive if m_page is
    // replaced meanwhile.
    const std::shared_ptr<const EventStageUIModel> page = m_page;
    page->EnterEventStage(stage.GroupLv(), stage.StepLv(), stage.schedule);
}

void EventStageSlotUI::ShowCost()
{
    const std::int32_t consumeID = Stage().table->consumeID;
    CorvexSDK::RowList<ConsumeTable> price;
    std::shared_ptr<ItemInfo> cost;
    // The price must be exactly one row; otherwise the error is logged, and icon and amount stay
    // as they were.
    if (!Design().TryFindConsume(consumeID, price) || price.size() != 1 ||
        !Design().TryBuildItemInfo(*price.front(), cost))
        return engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", consumeID));
    SetIcon(m_imgCost, AtlasOfItem(cost->ItemType()), cost->IconName());
    m_textCost->SetText(engine::Format("{0:N0}", cost->Count()));
    // Lack of the item is tested first, so a closed stage that the player cannot pay for shows
    // NonCondition, not Disable.
    m_textCost->SetMode(!m_page->checkItemEnough->CheckHaveItemInfo(*cost).isEnough ? EUIDisplayState::NonCondition
                        : Stage().IsOpen()                                          ? EUIDisplayState::Normal
                                                                                    : EUIDisplayState::Disable);
}

void EventStageSlotUI::ShowRewards()
{
    // Slots take the grades 1, 2, 3 and so on in list order. Their callbacks hold the page
    // themselves, whatever m_page becomes later.
    for (std::int32_t grade = 1; const auto& slot : m_rewardSlots) {
        slot->UpdateViews(
            {.grade = grade++,
             .userDungeonInfo = Stage(),
             .OnClickItem = [this, page = m_page](
                                const CellClickData& click) { page->OnClickItemCell(click, SortingOrderOf(Object())); },
             .EventStageStarReward = m_page->EventStageStarReward,
             .OnClickStar =
                 [page = m_page](const ItemSlotUI& item, const UserDungeonInfo& stage) {
                     page->OpenStarTooltip(CellOfStar(item), stage);
                 }});
    }
}

}

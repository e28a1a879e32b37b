/*
 * Lists what a package holds, with a counter at each item when the player may choose.
 * PackageComponentsOf walks from the reward through its groups to the items and numbers them; the
 * list puts each in a slot, and a press on plus or minus travels from slot to list to popup along
 * with that number. The counts themselves stay with the popup, and the list asks for them through
 * AmountOf.
 */
#include "features/packages/items/PackageItemSlotUIList.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(PackageComponentsSlotUI, "Tarnwick.UI.PackageComponentsSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_itemSlot, m_goAmount, m_textAmount, m_btnMinus, m_btnPlus);
}

ENGINE_DESCRIBE(PackageItemSlotUIList, "Tarnwick.UI.PackageItemSlotUIList")
{
    record.Base<ListAdapter>();
}

std::vector<PackageComponent> PackageComponentsOf(std::int32_t rewardID)
{
    std::vector<PackageComponent> components;
    IUtilFunction::RowList<RewardTable> rewards;
    if (!Design().TryFindRewardTable(rewardID, rewards))
        engine::Log::Error(engine::Format("A package has the unknown reward {0}", rewardID));
    std::int32_t position = 0;
    for (const RewardTable* reward : rewards) {
        IUtilFunction::RowList<RewardGroupTable> group;
        if (!Design().TryFindRewardGroupTable(reward->rewardGroupID, group))
            engine::Log::Error(engine::Format("The reward {0} lacks its group {1}", rewardID, reward->rewardGroupID));
        for (const RewardGroupTable* row : group) {
            // The position counts up for each row, even one whose item cannot be built, and runs
            // on across groups. If the second of three rows is unknown, the result has positions 0
            // and 2; closing the gap would make the order name the wrong item.
            PackageComponent component{.Position = position++};
            if (Design().TryBuildItemInfo(*row, component.Item))
                components.push_back(std::move(component));
            else
                engine::Log::Error(engine::Format("The reward {0} gives an unknown item {1}", rewardID, row->value_1));
        }
    }
    return components;
}

void PackageComponentsSlotUI::OnCreated()
{
    m_clicks.push_back(m_btnMinus->Clicked().Subscribe([this] { CallIfSet(OnStep, -1); }));
    m_clicks.push_back(m_btnPlus->Clicked().Subscribe([this] { CallIfSet(OnStep, 1); }));
}

void PackageComponentsSlotUI::UpdateAmount(std::optional<std::int32_t> amount)
{
    // No value hides the counter, while zero is shown as "0".
    SetShown(m_goAmount, amount.has_value());
    m_textAmount->SetText(amount ? std::to_string(*amount) : "");
}

void PackageItemSlotUIList::SetUp(Widget& slot)
{
    slot.Item().SetMethod(Relay(OnClickItem));
    // Position is read at the press and not captured here, because Show may since have given the
    // slot another component.
    slot.OnStep = [this, &slot](std::int32_t step) { CallIfSet(OnStep, slot.Position, step); };
}

void PackageItemSlotUIList::Show(Widget& slot, const Entry& component, std::int32_t)
{
    slot.Position = component.Position;
    slot.Item().UpdateView(*component.Item);
    slot.UpdateAmount(AmountOf ? std::optional(AmountOf(component.Position)) : std::nullopt);
}

void PackageItemSlotUIList::UpdateAmounts()
{
    // Changes only the counters, without filling the list again. AmountOf must be set, as calling
    // an empty std::function throws; the popup calls this for select packages alone.
    ForEachShown([this](Widget& slot, std::int32_t) { slot.UpdateAmount(AmountOf(slot.Position)); });
}

}

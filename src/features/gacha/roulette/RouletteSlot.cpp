/*
 * Fills and lays out one slice of the wheel. SetInfo keeps the row's slot number and shows the
 * first item of its reward, while SetPlace turns and sizes the slice. The win limit and the
 * jackpot light have their own switches, which neither of the two resets.
 */
#include "features/gacha/roulette/RouletteSlot.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(RouletteSlot, "Tarnwick.UI.RouletteSlot")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(rtItemRoot, ItemSlot, goItemIcon, SlotBg, JackpotSlotEffectBg, EtcItemBg, AniJackpotEffect,
                   txtLimitReward);
}

void RouletteSlot::SetInfo(const RouletteSlotTable& row, const ItemSlotUI::ClickMethod& onClick)
{
    m_SlotNum = row.slotNumber;
    Object().SetName(std::to_string(row.slotNumber));
    std::shared_ptr<ItemInfo> item;
    // By now the slot has the new number and name; without a reward, the former item and its click
    // method stay.
    if (!Design().TryBuildRewardFirstItemInfo(row.rewardID, item))
        return engine::Log::Error("보상 정보가 존재하지 않습니다.");
    SetShown(EtcItemBg, item->ItemType() == EItemType::Etc);
    ItemSlot->SetMethod(onClick);
    ItemSlot->SetActiveRouletteSlot(false); // what a former item has left
    ItemSlot->UpdateView(*item);
}

void RouletteSlot::SetPlace(const Place& place)
{
    GetTransform().SetLocalEulerAngles({0, 0, -place.angle});
    rtItemRoot->GetTransform().SetLocalScale({place.itemScale, place.itemScale, 1});
    // Both images fill their share of the circle and turn back by half of it, to centre the slice
    // on its angle: a width of 45 fills 0.125 and turns by 22.5.
    for (const auto& slice : {SlotBg, JackpotSlotEffectBg}) {
        slice->SetFillAmount(place.width / 360);
        slice->GetTransform().SetLocalEulerAngles({0, 0, place.width / 2});
    }
}

void RouletteSlot::SetLimitReward(std::int32_t wins, std::int32_t limit)
{
    SetShown(txtLimitReward, true);
    txtLimitReward->SetText(engine::Format("{0}/{1}", wins, limit));
}

void RouletteSlot::HideLimitReward()
{
    SetShown(txtLimitReward, false);
}

void RouletteSlot::SetActiveJackpotSlotEffect(bool on)
{
    SetShown(JackpotSlotEffectBg, on);
}

void RouletteSlot::StopAniJackpotEffect()
{
    AniJackpotEffect->SetTime(0);
    AniJackpotEffect->Stop();
}

}

/*
 * Fills one reward row of the boss challenge. UpdateViews stores the model, refills the item
 * slots, and then shows the tier group or the rank group by the mode and hides the other. The
 * model is kept because a tap on an item comes later and takes its callback from there.
 */
#include "screens/widgets/ranks/BossChallengeRewardSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "engine/ui/Canvas.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/TierConverter.h"
#include "user/rules/Design.h"

namespace Script::UI::Slot {

using namespace Tarnwick;
using namespace Tarnwick::UI;

ENGINE_DESCRIBE(BossChallengeRewardSlotUI::TierGroup, "Script.UI.Slot.BossChallengeRewardSlotUI+TierGroup")
{
    ENGINE_MEMBERS(m_root, m_icon, m_text, m_myTier);
}

ENGINE_DESCRIBE(BossChallengeRewardSlotUI::RankGroup, "Script.UI.Slot.BossChallengeRewardSlotUI+RankGroup")
{
    ENGINE_MEMBERS(m_root, m_text, m_myRank);
}

ENGINE_DESCRIBE(BossChallengeRewardSlotUI, "Script.UI.Slot.BossChallengeRewardSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgHolder, m_tierGroup, m_rankGroup, m_itemSlotList);
}

void BossChallengeRewardSlotUI::UpdateViews(BossChallengeRewardSlotUIModel model)
{
    m_model = std::move(model);
    UpdateCommon();
    const bool isSeason = m_model.mode == ERewardType::Season;
    SetShown(m_tierGroup.m_root, isSeason);
    SetShown(m_rankGroup.m_root, !isSeason);
    if (isSeason)
        UpdateSeasonReward();
    else
        UpdateRoundReward();
}

void BossChallengeRewardSlotUI::UpdateCommon()
{
    for (std::size_t place = 0; place < m_itemSlotList.size(); ++place) {
        ItemSlotUI& slot = *m_itemSlotList[place];
        slot.OnClickMethod = [this](const CellClickData& cell) { OnClickItem(cell); };
        // Switched off before it is filled, so that a reused row keeps no old item: 3 items in 5
        // slots leave the last two off, and so does a null item its slot.
        slot.SetOff();
        if (place < m_model.items.size() && m_model.items[place] != nullptr)
            slot.UpdateView(*m_model.items[place]);
    }
}

void BossChallengeRewardSlotUI::UpdateSeasonReward()
{
    // Bound in the order of declaration: nowTier, then myTier.
    const auto [tier, myTier] = m_model.seasonRewardData;
    SetIcon(m_tierGroup.m_icon, AtlasTarget::OutGameBossChallenge, TierConverter::ConvertTierIcon(tier));
    m_tierGroup.m_text->SetText(Translated(TierConverter::ConvertTierNameKeyword(tier)));
    MarkAsOwn(m_tierGroup.m_myTier, tier == myTier);
}

void BossChallengeRewardSlotUI::UpdateRoundReward()
{
    const BossChallengeModeTable* round = nullptr;
    // Only the result of the search counts here. If it fails, the text and the mark stay as they
    // were.
    if (!Design().TryFindBossChallengeNowSeasonRound(round))
        return engine::Log::Error("시즌 진행 중이 아닙니다.");

    const auto [first, last, myRank] = m_model.roundRewardData;
    // An end of 0 is tested first: 11 and 0 give "11~", 1 and 1 give "1", 4 and 10 give "4~10".
    const std::string_view format = last == 0 ? "{0}~" : first == last ? "{0}" : "{0}~{1}";
    m_rankGroup.m_text->SetText(engine::Format(format, first, last));
    // Both ends belong to the bracket: from 4 to 10, the ranks 4 and 10 are marked and 11 is not.
    MarkAsOwn(m_rankGroup.m_myRank, first <= myRank && myRank <= last);
}

void BossChallengeRewardSlotUI::MarkAsOwn(const engine::Ref<engine::SceneObject>& mark, bool isOwn)
{
    SetShown(mark, isOwn);
    // Set in both cases, because a row that showed the player before may now show another bracket
    // or tier.
    m_imgHolder->SetMode(isOwn ? EUIDisplayState::NonCondition : EUIDisplayState::Normal);
}

void BossChallengeRewardSlotUI::OnClickItem(const CellClickData& cell)
{
    // Looked up on this row's own object; without a canvas there the callback gets 0.
    const engine::Canvas* canvas = GetComponent<engine::Canvas>();
    CallIfSet(m_model.OnClickItemCell, cell, canvas != nullptr ? canvas->SortingOrder() : 0);
}

}

namespace Tarnwick::UI {

ENGINE_DESCRIBE(BossChallengeRewardSlotUIList, "Tarnwick.UI.BossChallengeRewardSlotUIList")
{
    record.Base<ListAdapter>();
}

}

/*
 * Describes a reward row, the model that fills it, and the list that shows such rows. A caller
 * gives the items, a mode and the data for that mode, and the list passes an entry on to
 * UpdateViews, which takes it by value, so the row holds its own copy. The two groups are the
 * parts for the two modes, and one of them is shown at a time.
 */
#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Script::UI::Slot {

// What the boss challenge pays for a tier at a season's end, or for a bracket of ranks at a round's. The player's own
// row stands out.
class BossChallengeRewardSlotUI : public engine::Component
{
public:
    enum class ERewardType : std::int32_t
    {
        Season,
        Round,
    };
    // The fields are unpacked by position, so their order must match the names in
    // UpdateSeasonReward.
    struct SeasonRewardData
    {
        std::int32_t nowTier = 0; // of this row
        std::int32_t myTier = 0;
    };
    // Unpacked by position too, in UpdateRoundReward. A single rank has the same start and end.
    struct RoundRewardData
    {
        std::int32_t startRank = 0;
        std::int32_t endRank = 0; // 0: an open bracket, which marks nobody
        std::int32_t myRank = 0;
    };
    struct BossChallengeRewardSlotUIModel
    {
        // Copies of the model share the items. A null one leaves its slot off.
        std::vector<std::shared_ptr<Tarnwick::ItemInfo>> items;
        // Decides which of the next two is read; the other has no effect.
        ERewardType mode = ERewardType::Season;
        SeasonRewardData seasonRewardData;
        RoundRewardData roundRewardData;
        std::function<void(const Tarnwick::CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
    };
    struct TierGroup
    {
        engine::Ref<engine::SceneObject> m_root;
        engine::Ref<engine::Image> m_icon;
        engine::Ref<engine::Label> m_text;
        engine::Ref<engine::SceneObject> m_myTier;
    };
    struct RankGroup
    {
        engine::Ref<engine::SceneObject> m_root;
        engine::Ref<engine::Label> m_text;
        engine::Ref<engine::SceneObject> m_myRank;
    };

    void UpdateViews(BossChallengeRewardSlotUIModel model);
    // The rewards alone, as many as it has slots.
    void UpdateCommon();

private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeRewardSlotUI);

    void UpdateSeasonReward();
    void UpdateRoundReward();
    // Also sets the look of the whole row, not just the mark.
    void MarkAsOwn(const engine::Ref<engine::SceneObject>& mark, bool isOwn);
    void OnClickItem(const Tarnwick::CellClickData& cell);

    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgHolder;
    TierGroup m_tierGroup;
    RankGroup m_rankGroup;
    // Its size limits how many rewards are shown, and items beyond it are left out. UpdateCommon
    // dereferences each slot, so none may be missing.
    std::vector<engine::Ref<Tarnwick::UI::ItemSlotUI>> m_itemSlotList;

    BossChallengeRewardSlotUIModel m_model;
};
ENGINE_RECORD(BossChallengeRewardSlotUI::TierGroup);
ENGINE_RECORD(BossChallengeRewardSlotUI::RankGroup);
ENGINE_RECORD(BossChallengeRewardSlotUI);

}

namespace Tarnwick::UI {

class BossChallengeRewardSlotUIList
    : public SlotList<Script::UI::Slot::BossChallengeRewardSlotUI::BossChallengeRewardSlotUIModel,
                      Script::UI::Slot::BossChallengeRewardSlotUI>
{
    void Show(Widget& row, const Entry& model, std::int32_t) override { row.UpdateViews(model); }
};
ENGINE_RECORD(BossChallengeRewardSlotUIList);

}

/*
 * Lets the player pick the pieces a box shall favour and sends the picks when confirmed. The
 * screen edits its own list of wishes, one entry for each place, which starts from the saved picks
 * in the model and reaches the server only through Save. Taps on pieces go to Toggle, the cancel
 * buttons of the places to TakeBack, and both redraw through ShowWishes. A wish is matched to the
 * box's candidates by item ID and grade, so the candidates must be loaded before any wish is shown
 * or changed.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/gacha/probability/ProbabilityModels.h"
#include "features/gacha/probability/WishSlotUI.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/ETextViewType.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "user/records/ItemCellData.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <map>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void LobbyWishListModel::Read(const IUserHandler& player)
{
    // The picks of all boxes are taken; the screen finds those of its own box by ID when it opens.
    pickRandomBoxData = player.User()->GetUserShop().pickRandomBoxData;
}

// The player chooses what a box shall give more often: a tap on a piece wishes for it, another one takes that back.
class LobbyWishListUI : public ScreenView<LobbyWishListModel>
{
public:
    // Where the wishes stand when a box has so many.
    struct PickUpSlotOffsetGroup
    {
        engine::Ref<engine::SceneObject> m_root;
        // Entry i gives the position for wish slot i.
        std::vector<engine::Ref<engine::SceneObject>> m_offsetArray;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyWishListUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyWishListModel::TryClose);
        On(m_btnPickUp->Clicked(), &LobbyWishListUI::OnPickUp);
        On(m_btnGuide->Clicked(), [this] {
            m_model->PopupOk(Translated("[UI_POPUP_NOTI_NAME_TEXT]"),
                             Translated("[UI_RANDOMBOX_WISHLIST_INFO_POPUP_DESC_TEXT]"), nullptr, nullptr,
                             ETextViewType::Normal);
        });
        // The wishes are read at the moment of the tap, so the preview counts changes that are not
        // saved.
        On(m_btnProbability->Clicked(), [this] { m_model->TryViewProbability(m_model->ShopBoxID, m_wishes); });
        m_itemSlotUIList->InitList([this](const CellClickData& click) {
            // Cells of another kind are no equipment and are passed over.
            if (const auto* piece = dynamic_cast<const ItemCellPureEquip*>(click.ItemCellData.get()))
                Toggle({piece->EquipID, piece->Grade});
        });
        // The place is captured by value, since the loop variable is gone when a tap comes. There
        // may be more slots than wishes, which TakeBack checks.
        for (std::size_t place = 0; place < m_wishSlotArray.size(); ++place)
            On(m_wishSlotArray[place]->Cancelled(), [this, place] { TakeBack(place); });
    }

    void InitOpenState() override
    {
        const ShopRandomBoxTable* box = nullptr;
        // A box of another kind hides the screen before the wishes or the side menus are touched.
        if (!Design().TryFindShopBox(m_model->ShopBoxID, box) || box->bonus2UseType != ERandomBoxSubType::PickUp) {
            engine::Log::Error("올바르지 않은 타입입니다.");
            return Object().SetActive(false);
        }
        // A negative count becomes 0 here; cast as it is, it would ask for a huge list.
        const auto places = static_cast<std::size_t>(std::max(box->pickUpSlotCount, 0));
        // Drops the wishes of an earlier opening. The size is fixed from here on: later steps
        // replace entries but neither add nor remove them.
        m_wishes.assign(places, {});
        const auto saved = m_model->pickRandomBoxData.find(box->ID);
        if (saved != m_model->pickRandomBoxData.end()) {
            const std::vector<RandomBoxPickData>& list = saved->second.PickDataList;
            // A shorter list fills the first places: 2 picks in 3 places leave the last one empty.
            // A longer one is not cut but left out whole, so 4 picks in 3 places start with none.
            if (list.size() <= places)
                std::ranges::copy(list, m_wishes.begin());
            else
                engine::Log::Error(engine::Format("{0}가 {1}보다 큽니다.", list.size(), places));
        }
        // This comes first, as ShowWishes looks the wishes up among the candidates.
        ShowCandidates();
        PlaceSlots(places);
        ShowWishes();
        if (!m_candidates.empty())
            m_itemSlotUIList->View().ScrollTo(0);
        m_model->SwitchingLobbySideUI(ELobbySideSwitchingType::BothOff);
    }

    void ShowCandidates()
    {
        m_candidates.clear();
        IUtilFunction::Rows<RewardGroupTable> rows;
        if (!Design().TryFindPickUpList(m_model->ShopBoxID, rows))
            engine::Log::Error(engine::Format("{0}가 올바르지 않습니다.", m_model->ShopBoxID));
        for (const RewardGroupTable* row : rows) {
            std::shared_ptr<ItemInfo> item;
            // A row that builds no item is left out, and a wish for it then counts as a free
            // place.
            if (Design().TryBuildItemInfo(*row, item))
                m_candidates.push_back({std::move(item), {}});
        }
    }

    void PlaceSlots(std::size_t count)
    {
        // The layouts share the same slots, so everything is hidden before the one for this count
        // is shown. If the count has no layout, all of it stays hidden.
        for (auto& [slots, group] : m_pickUpSlotOffsetGroup)
            SetShown(group.m_root, false);
        for (const auto& slot : m_wishSlotArray)
            SetShown(slot, false);
        const auto group = m_pickUpSlotOffsetGroup.find(static_cast<std::int32_t>(count));
        if (group == m_pickUpSlotOffsetGroup.end())
            return engine::Log::Error(engine::Format("{0}이 유효하지 않습니다.", count));
        SetShown(group->second.m_root, true);
        // Layout and slots may differ in length; the shorter one sets how many are shown.
        for (std::size_t i = 0; i < std::min(group->second.m_offsetArray.size(), m_wishSlotArray.size()); ++i) {
            SetShown(m_wishSlotArray[i], true);
            m_wishSlotArray[i]->Object().GetTransform().SetPosition(
                group->second.m_offsetArray[i]->GetTransform().Position());
        }
    }

    static bool IsEmpty(const RandomBoxPickData& wish) { return wish.ItemID == 0 && wish.Value == 0; }
    static bool IsSame(const RandomBoxPickData& a, const RandomBoxPickData& b)
    {
        return a.ItemID == b.ItemID && a.Value == b.Value;
    }
    static RandomBoxPickData WishOf(const ItemInfoEx& candidate)
    {
        // A candidate that is no equipment gives the empty wish. That equals an empty place, which
        // is why the callers test for emptiness besides comparing.
        const auto* piece = dynamic_cast<const ItemEquipInfo*>(candidate.itemInfo.get());
        return piece != nullptr ? RandomBoxPickData{piece->ItemID(), piece->Grade()} : RandomBoxPickData();
    }
    // Null for none, or for one that the box no longer has.
    const ItemInfoEx* CandidateOf(const RandomBoxPickData& wish) const
    {
        // The result points into the candidates and holds only until ShowCandidates fills them
        // anew.
        const auto found = std::ranges::find_if(
            m_candidates, [&wish](const ItemInfoEx& candidate) { return IsSame(WishOf(candidate), wish); });
        return IsEmpty(wish) || found == m_candidates.end() ? nullptr : &*found;
    }

    void ShowWishes()
    {
        // Marks are worked out afresh for each candidate, so a wish taken back loses its mark
        // without further bookkeeping.
        for (ItemInfoEx& candidate : m_candidates)
            candidate.exState.selectedMat = std::ranges::any_of(m_wishes, [&](const RandomBoxPickData& wish) {
                return !IsEmpty(wish) && IsSame(WishOf(candidate), wish);
            });
        for (std::size_t i = 0; i < std::min(m_wishes.size(), m_wishSlotArray.size()); ++i) {
            const ItemInfoEx* wished = CandidateOf(m_wishes[i]);
            // A wish that the box no longer offers is drawn as an empty place, though its entry is
            // still in the list.
            m_wishSlotArray[i]->SetWish(wished != nullptr ? wished->itemInfo : nullptr);
        }
        m_itemSlotUIList->UpdateModel(m_candidates);
    }

    void Toggle(const RandomBoxPickData& wish)
    {
        // A piece counts as known only if item ID and grade both match; the same item in another
        // grade is a wish of its own.
        const auto known = std::ranges::find_if(m_wishes, [&](const auto& own) { return IsSame(own, wish); });
        if (known != m_wishes.end())
            return TakeBack(static_cast<std::size_t>(known - m_wishes.begin()));
        // The first free place is empty or holds a wish without a candidate, which is then
        // overwritten. From A, a stale wish and an empty place, wishing for C gives A, C and
        // empty. If all places are taken, nothing changes and the player must take one back first.
        const auto free =
            std::ranges::find_if(m_wishes, [this](const auto& own) { return CandidateOf(own) == nullptr; });
        if (free == m_wishes.end())
            return engine::Log::Information("TryGetNowWishIndex가 실패했습니다.");
        *free = wish;
        ShowWishes();
    }

    void TakeBack(std::size_t place)
    {
        // A stale wish looks empty to the player, so cancelling its place does nothing.
        if (place >= m_wishes.size() || CandidateOf(m_wishes[place]) == nullptr)
            return;
        m_wishes[place] = {};
        ShowWishes();
    }

    void OnPickUp()
    {
        // With no places at all this holds too and saves without asking.
        if (std::ranges::all_of(m_wishes, [this](const auto& wish) { return CandidateOf(wish) != nullptr; }))
            return Save();
        m_model->PopupOkAndNo(
            Translated("[UI_POPUP_NOTI_NAME_TEXT]"), Translated("[UI_RANDOMBOX_WISHLIST_NOTI_POPUP_EMPTY_SLOT_TEXT]"),
            [this] {
                // The answer comes later, when the screen may have let go of its model.
                if (m_model != nullptr)
                    Save();
            },
            nullptr, ETextViewType::Normal);
    }

    void Save()
    {
        // Held here so that the model lasts through TryClose even if leaving the screen clears the
        // member. The whole list is sent, empty and stale places included, and before the screen
        // closes.
        const std::shared_ptr<LobbyWishListModel> model = m_model;
        model->TryUpdatePickRandomBox(model->ShopBoxID, m_wishes);
        model->TryClose();
    }

    std::map<std::int32_t, PickUpSlotOffsetGroup> m_pickUpSlotOffsetGroup; // by their count
    std::vector<engine::Ref<WishSlotUI>> m_wishSlotArray;
    engine::Ref<ItemSlotUIListWithWish> m_itemSlotUIList;
    engine::Ref<OxButton> m_btnGuide;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnPickUp;
    engine::Ref<OxButton> m_btnProbability;

    std::vector<RandomBoxPickData> m_wishes; // one for each place; what is no candidate any more is kept
    std::vector<ItemInfoEx> m_candidates;
};
ENGINE_RECORD(LobbyWishListUI);
ENGINE_RECORD(LobbyWishListUI::PickUpSlotOffsetGroup);

ENGINE_DESCRIBE(LobbyWishListUI::PickUpSlotOffsetGroup, "Tarnwick.UI.LobbyWishListUI+PickUpSlotOffsetGroup")
{
    ENGINE_MEMBERS(m_root, m_offsetArray);
}

ENGINE_DESCRIBE(LobbyWishListUI, "Tarnwick.UI.LobbyWishListUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_pickUpSlotOffsetGroup, m_wishSlotArray, m_itemSlotUIList, m_btnGuide, m_btnClose, m_btnPickUp,
                   m_btnProbability);
}

}

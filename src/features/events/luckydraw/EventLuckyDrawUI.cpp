/*
 * Runs the lucky draw's page: the board of tiles, the point rewards with their gauge, and the
 * tickets. A tap on a covered tile is checked, remembered in m_lastDrawingSlotIndex and, unless
 * animations are skipped, played before the draw is requested. The reply reaches React, which
 * forgets the tile and plays its reward effect. The page may be drawn anew in between, so the
 * remembered tile counts as open until then. Routines bound to the opening's token serve one
 * drawing of the page, while the one in m_opening outlasts it.
 */
#include "engine/Log.h"
#include "engine/render/Input.h"
#include "engine/text/Format.h"
#include "engine/ui/Slider.h"
#include "features/events/luckydraw/EventLuckyDrawDrawingSlot.h"
#include "features/events/luckydraw/EventLuckyDrawStepSlotUI.h"
#include "features/events/luckydraw/EventLuckyDrawUIModel.h"
#include "gamedesign/tables/PointStepTable.h"
#include "kit/core/Well512.h"
#include "resources/items/ItemInfo.h"
#include "resources/items/PureItemData.h"
#include "screens/core/controls/OxToggle.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/AuthoredPart.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/records/ItemCellData.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void EventLuckyDrawUIModel::Read(const IUserHandler& player)
{
    const std::int32_t eventID = Event().EventID();
    if (IsOpen())
        FitBoard(eventID);
    LuckyDrawLocalData = player.Local()->GetEventLuckyDrawLocalData(eventID);
    PointStep = player.User()->GetPointStep(Row().pointID);
    CheckItemEnough = player.User()->GetCheckerItemEnough();
    RegisterCgSkip = std::bind_front(&ILocalDB::RegisterCgSkipEventLuckyDraw, player.Local(), eventID);
    RegisterGuideShown = std::bind_front(&ILocalDB::RegisterGuideShownEventLuckyDraw, player.Local(), eventID);
}

void EventLuckyDrawUIModel::TryRegisterCgSkip(bool isSkipped)
{
    // The model's copy is changed along with the store, because the tap, the board and React look
    // at the copy, and it is not read again until the next Read.
    LuckyDrawLocalData.IsCgSkip = isSkipped;
    RegisterCgSkip(isSkipped);
}

void EventLuckyDrawUIModel::TryRegisterGuideShown()
{
    // DismissGuide checks this copy, so later touches do not write to the store again.
    LuckyDrawLocalData.IsShownGuide = true;
    RegisterGuideShown(true);
}

class EventLuckyDrawUI : public EventPageView<EventLuckyDrawUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventLuckyDrawUI);

    using Tile = engine::Ref<EventLuckyDrawDrawingSlot>;
    using StepDesc = EventLuckyDrawStepSlotUI::EventLuckyDrawStepSlotDesc;

    // Places start at 0, so this matches no tile, and Raise with it raises none.
    static constexpr std::int32_t None = -1;

    void Bind() override
    {
        On(m_btnMultiple->Clicked(), [this] {
            DismissGuide();
            m_model->OnUseMultipleItem(m_model->Event().EventID());
        });
        On(m_btnHelp->Clicked(), [this] { m_model->OnHelpCenter(m_model->Row().helpCenterID); });
        On(m_btnProbability->Clicked(),
           [this] { m_model->OnEventLuckyDrawProbabilityNoticeUI(m_model->Event().EventID()); });
        On(m_btnPoint->Clicked(), [this] { ShowPointTooltip(); });
        On(m_toggleSkip->Changed(), &EventLuckyDrawUIModel::TryRegisterCgSkip);
        // The callback takes its own hold on the model: the view may have none by the time of the
        // press, and the call itself might make the view let go of it.
        m_stepList->InitList(ItemClicksOf(*this, m_model), [this] {
            if (const auto model = m_model)
                model->OnRewardEventGameProgress(model->Row().pointID);
        });
        // The gauge is placed from the list's offset, so each scroll has to place it again.
        On(m_stepList->View().Scrolled(), [this](double) { PlaceGauge(); });
    }

    void InitOpenState() override
    {
        // Otherwise the tapped tile is kept, as this drawing may fall between a tap and its reply,
        // and React still needs the place.
        if (m_model->IsOpen())
            m_lastDrawingSlotIndex = None;
        m_model->ResponseReaction = [this](const CDrawResult* result) { return React(result); };
        // Set quietly, so that showing the stored choice is not taken for a change by the player
        // and stored again.
        m_toggleSkip->SetOnQuietly(m_model->LuckyDrawLocalData.IsCgSkip);
        SetShown(m_goGuide, !m_model->LuckyDrawLocalData.IsShownGuide);
        // Must precede ShowPoints, which sets the gauge's value within the range chosen here and
        // asks the list whether it has any steps.
        ShowSteps();
        ShowPoints();
        ShowTickets();
        ShowBoard();
        StartRoutine([this] { return InduceClicks(OpeningToken()); });
        m_model->registerItemExperienceCellGuide(EItemExperienceGuide::EventPoint, GuideCellAt(m_imgPoint->Object()));
    }

    void ReleaseModel() override
    {
        // Undoes what InitOpenState installed, so that the model keeps no callback into a view
        // that has let go of it.
        m_model->unRegisterItemExperienceCellGuide(EItemExperienceGuide::EventPoint);
        m_model->ResponseReaction = nullptr;
    }

    void DismissGuide()
    {
        if (m_model->LuckyDrawLocalData.IsShownGuide)
            return;
        SetShown(m_goGuide, false);
        m_model->TryRegisterGuideShown();
    }

    // The board

    std::int32_t TileCount() const { return m_model->Row().size * m_model->Row().size; }
    // The tapped tile counts as open before the reply has added it to NowLocation, so a redraw
    // does not cover it again.
    bool IsOpenPlace(std::int32_t place) const
    {
        return place == m_lastDrawingSlotIndex || m_model->LuckyDrawLocalData.NowLocation.contains(place);
    }

    // Places run row by row from the top left.
    void MakeTiles()
    {
        // Tiles are added but not removed. Going from size 4 to size 3 keeps all 16, uses the
        // first 9 and hides the other 7.
        while (std::ssize(m_tiles) < TileCount()) {
            m_tiles.push_back(MakePart<EventLuckyDrawDrawingSlot>("EventLuckyDrawDrawingSlot", *m_board));
            m_tiles.back()->Object().SetName(engine::Format("Tile{0}", m_tiles.size() - 1));
        }
        const std::int32_t size = m_model->Row().size;
        for (std::int32_t place = 0; place < std::ssize(m_tiles); ++place) {
            const Tile& tile = m_tiles[static_cast<std::size_t>(place)];
            SetShown(tile, place < TileCount());
            if (place >= TileCount())
                continue;
            const float share = 1 / static_cast<float>(size);
            // Anchors count from the bottom left, so the row is turned round. With size 3, place 5
            // is column 2 of row 1: its corner is (2/3, 1/3) and it reaches to (1, 2/3).
            const engine::Vector2 corner{static_cast<float>(place % size) * share,
                                         1 - static_cast<float>(place / size + 1) * share};
            engine::LayoutRect::Of(tile->Object())->SetAnchors(corner, corner + engine::Vector2{share, share});
        }
    }

    // What a long draw has opened turns tile by tile; a new board stirs in the same way.
    void ShowBoard()
    {
        MakeTiles();
        // Lowers the tile that the last draw raised and gives newly made tiles their order.
        Raise(None);
        const EventLuckyDrawLocalData& board = m_model->LuckyDrawLocalData;
        // Compared before m_shownGame is overwritten in the next line, or a change of board would
        // go unnoticed.
        const bool isNew = m_model->IsOpen() || board.LastGameCount != m_shownGame;
        m_shownGame = board.LastGameCount;
        std::vector<Tile> moving;
        for (std::int32_t place = 0; place < TileCount(); ++place) {
            const Tile& tile = m_tiles[static_cast<std::size_t>(place)];
            const bool isOpen = IsOpenPlace(place);
            // Picks the tiles that are open in the data but still covered on screen. The tile of a
            // single draw has been turned by OpenTile already and reports itself open, so it does
            // not turn twice.
            const bool turns = isOpen && !isNew && !board.IsCgSkip && !tile->IsOpen();
            if (turns || (isNew && !isOpen))
                moving.push_back(tile);
            // A tile that is about to turn is first shown covered, and MoveOneByOne opens it in
            // its turn. If the page is drawn anew before that, the tile still counts as covered
            // and joins the next round.
            tile->UpdateValue(place, isOpen && !turns, [this](std::int32_t tapped) { OnClickTile(tapped); });
        }
        StartRoutine([&] { return MoveOneByOne(std::move(moving), !isNew, OpeningToken()); });
    }

    // The tiles are taken by value, because the routine goes on after ShowBoard has returned. It
    // waits for the delay, not for each animation, so they overlap: of 16 tiles the last starts
    // after 15 delays, or 0.75 seconds.
    static engine::Task<> MoveOneByOne(std::vector<Tile> tiles, bool opens, engine::CancellationToken token)
    {
        constexpr float Delay = 0.05f;
        for (const Tile& tile : tiles) {
            if (opens)
                tile->PlayOpenAnimation();
            else
                tile->PlayClickInductionAnimation();
            co_await engine::Seconds(Delay, token);
        }
    }

    // That tile may cover its neighbours.
    void Raise(std::int32_t raised)
    {
        // With the page at order 10, the tiles lie at 11 and the raised one at 12.
        const std::int32_t order = SortingOrderOf(Object());
        for (std::int32_t place = 0; place < std::ssize(m_tiles); ++place)
            m_tiles[static_cast<std::size_t>(place)]->SetCanvasSortingOrder(order + (place == raised ? 2 : 1));
    }

    void OnClickTile(std::int32_t place)
    {
        // Holds the model for the whole tap, since the calls below may cause the view to release
        // it.
        const std::shared_ptr<EventLuckyDrawUIModel> model = m_model;
        if (model == nullptr)
            return;
        DismissGuide();
        // While a tile is opening, another tap would overwrite the remembered place, and the reply
        // would then be shown on the wrong tile.
        if (engine::Input::TouchCount() > 1 || m_opening.IsRunning() || !model->CanDraw())
            return;
        // Asked before the price, so a tap on an open tile gets this message even if the player
        // cannot pay.
        if (IsOpenPlace(place))
            return model->PopupToast("[UI_EVENT_LUCKYDRAW_NOT_OPEN_TEXT]");
        std::shared_ptr<ItemInfo> price;
        if (!Design().TryBuildConsumeFirstItemInfo(model->Row().consumeID, price))
            return;
        if (!model->CheckItemEnough->CheckHaveItemInfo(*price).isEnough)
            return model->PopupToast("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
        // Set after all checks have passed, so a refused tap leaves no tile marked as open. It
        // stays set until React.
        m_lastDrawingSlotIndex = place;
        if (model->LuckyDrawLocalData.IsCgSkip)
            model->OnPlayLukcyDrawOnce(model->Event().EventID(), place);
        else
            m_opening = StartRoutine([&] { return OpenTile(place); });
    }

    // It belongs to the view's life, not to its opening: a notice may have the page drawn anew meanwhile. Leaving the
    // page ends it, and nothing is drawn.
    engine::Task<> OpenTile(std::int32_t place)
    {
        // Held by the routine itself, so the block lasts through the animation and the request and
        // goes when the routine ends, even if it is cut short. It uses the order of the raised
        // tile.
        const auto block = m_model->BlockTouches(SortingOrderOf(Object()) + 2);
        Raise(place);
        co_await engine::Seconds(m_tiles[static_cast<std::size_t>(place)]->PlayOpenAnimation());
        m_model->OnPlayLukcyDrawOnce(m_model->Event().EventID(), place);
    }

    // Gives the seconds that the reward effect takes, or 0 if there is nothing to wait for. The
    // place is cleared in every case, a missing result included, so that a new tap starts afresh.
    // A multiple draw sets no place and therefore plays no effect here.
    float React(const CDrawResult* result)
    {
        const std::int32_t place = std::exchange(m_lastDrawingSlotIndex, None);
        if (result == nullptr || m_model->LuckyDrawLocalData.IsCgSkip || place == None || result->rewards.empty())
            return 0;
        Raise(place);
        EventLuckyDrawDrawingSlot& tile = *m_tiles[static_cast<std::size_t>(place)];
        // The first reward alone decides the effect. The check above has made sure that there is
        // one.
        const IPureItemData& first = *result->rewards.front();
        // The kind is passed along with the ID, because a tile finds its effect by both, and a
        // currency and a point may share a number.
        if (const auto* currency = dynamic_cast<const PureItemCurrencyData*>(&first))
            return tile.PlayRewardAnimation(currency->CurrencyID, EItemType::Currency);
        if (const auto* point = dynamic_cast<const PureItemPointData*>(&first))
            return tile.PlayRewardAnimation(point->PointID, EItemType::Point);
        engine::Log::Information("지원하지 않는 타입입니다.");
        return 0;
    }

    // Now and then a covered tile stirs, seldom the same one twice.
    engine::Task<> InduceClicks(engine::CancellationToken token)
    {
        // Has no end of its own and relies on the token to stop it when the opening is over.
        for (;;) {
            co_await engine::Seconds(2, token);
            // Collected anew after each wait, as tiles may have opened in the meantime.
            std::vector<std::int32_t> covered;
            for (std::int32_t place = 0; place < TileCount(); ++place) {
                if (!IsOpenPlace(place) && !m_tiles[static_cast<std::size_t>(place)]->IsOpenAnimating())
                    covered.push_back(place);
            }
            // Leaves out the tile that stirred last if there is another. Of 2, 5 and 7 with 5 as
            // the last, the choice is between 2 and 7; if 5 alone is covered, it stirs again.
            if (covered.size() > 1)
                std::erase(covered, m_lastClickInductionIndex);
            if (covered.empty())
                continue;
            const auto any = CorvexSDK::Well512::Random().Next(0, static_cast<std::int32_t>(covered.size()));
            m_lastClickInductionIndex = covered[static_cast<std::size_t>(any)];
            m_tiles[static_cast<std::size_t>(m_lastClickInductionIndex)]->PlayClickInductionAnimation();
        }
    }

    // Points and tickets

    void ShowSteps()
    {
        // Makes one entry per reward item, not per step: a step at 50 points with two items fills
        // two slots that both read 50.
        std::vector<StepDesc> steps;
        for (const PointStepTable* step : PointStepTable::FindGroup(m_model->Row().pointID)) {
            IUtilFunction::ItemInfoList items;
            // One step whose rewards cannot be built ends the whole method, so the list and the
            // gauge keep what they showed before.
            if (!Design().TryBuildRewardItemInfoList(step->rewardID, items))
                return engine::Log::Error(
                    engine::Format("{0}로 {1}을 찾을 수 없습니다.", step->rewardID, "RewardTable"));
            for (const std::shared_ptr<ItemInfo>& item : items)
                steps.push_back({m_model->PointStep.NowValue, m_model->PointStep.RewardedStep, step, item});
        }
        // An empty list has no first or last step to take the range from. Otherwise the gauge runs
        // between their points: with steps from 50 to 400 it is still empty at 50. This relies on
        // the group being in rising order.
        if (steps.empty())
            m_sliderPoint->SetRange(0, 1);
        else
            m_sliderPoint->SetRange(static_cast<float>(steps.front().pointStepTable->needPoint),
                                    static_cast<float>(steps.back().pointStepTable->needPoint));
        m_stepList->UpdateModel(std::move(steps));
        PlaceGauge();
    }

    // From the middle of the first reward to that of the last; it moves with them.
    void PlaceGauge() const
    {
        engine::LayoutRect& gauge = m_sliderPoint->GetRect();
        const engine::ListView& list = m_stepList->View();
        // Kept from going below zero when the contents are short: with a modifier of -120, a
        // length of 900 gives 780, and a length of 60 gives 0 instead of -60.
        gauge.SetSizeAlong(engine::EAxis::Horizontal,
                           std::max(static_cast<float>(list.ContentLength()) + m_sliderWidthModifier, 0.0f));
        // Follows the scrolling sideways and keeps the height at which the gauge lies.
        gauge.SetAnchoredPosition(
            {static_cast<float>(list.OffsetFromStart()) + m_sliderStartPos, gauge.AnchoredPosition().y});
    }

    void ShowPoints() const
    {
        const PointTable* point = nullptr;
        if (!Design().TryFindPoint(m_model->Row().pointID, point))
            return engine::Log::Error("포인트 테이블을 찾을 수 없습니다.");
        SetIcon(m_imgPoint, AtlasTarget::StackItemIcon, point->icon);
        m_textPoint->SetText(engine::Format("{0}", m_model->PointStep.NowValue));
        // Without steps the range is 0 to 1, which any real number of points would fill, so the
        // value is held at 0.
        m_sliderPoint->SetValue(m_stepList->Count() > 0 ? static_cast<float>(m_model->PointStep.NowValue) : 0);
    }

    void ShowPointTooltip() const
    {
        auto cell = std::make_shared<ItemCellPurePoint>();
        cell->PointID = m_model->Row().pointID;
        // The tooltip's cell is given the place and size of the button, since no item slot was
        // pressed that could supply them.
        const engine::LayoutRect& ground = m_btnPoint->GetRect();
        m_model->OnClickItemCell({std::move(cell),
                                  {.CellPosRatioX = ground.WorldBounds().Center().x,
                                   .CellPosRatioY = ShareFromTop(ground),
                                   .CellSizeWidth = ground.Size().x,
                                   .CellSizeHeight = ground.Size().y}},
                                 SortingOrderOf(Object()));
    }

    void ShowTickets() const
    {
        std::shared_ptr<ItemInfo> price;
        if (!Design().TryBuildConsumeFirstItemInfo(m_model->Row().consumeID, price))
            return engine::Log::Error("Consume Table을 찾을 수 없습니다.");
        m_textTickets->SetText(StringConvert::BuildUnitNum(m_model->Event().ticketCount) + "/" +
                               StringConvert::BuildUnitNum(price->Count()));
        // Decided by the same check as a tap on a tile, not by comparing the two numbers in the
        // label.
        const bool canPay = m_model->CheckItemEnough->CheckHaveItemInfo(*price).isEnough;
        const EUIDisplayState look = canPay ? EUIDisplayState::Normal : EUIDisplayState::Disable;
        m_btnMultiple->SetMode(look);
        m_textMultiple->SetMode(look);
    }

    engine::Ref<engine::SceneObject> m_board;
    engine::Ref<engine::SceneObject> m_goGuide; // until the first touch ever
    engine::Ref<EventLuckyDrawStepSlotUIList> m_stepList;
    engine::Ref<engine::Slider> m_sliderPoint; // within the list
    float m_sliderWidthModifier = 0;           // to the length of the list's contents
    float m_sliderStartPos = 0;                // from their start
    engine::Ref<engine::Label> m_textPoint;
    engine::Ref<engine::Image> m_imgPoint; // where received points fly
    engine::Ref<OxButton> m_btnPoint;
    engine::Ref<engine::Label> m_textTickets;
    engine::Ref<OxButton> m_btnMultiple;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textMultiple;
    engine::Ref<OxButton> m_btnHelp;
    engine::Ref<OxButton> m_btnProbability;
    engine::Ref<CorvexSDK::Legacy::UI::OxToggle> m_toggleSkip;

    std::vector<Tile> m_tiles;                  // by their places; some may be left over
    std::int32_t m_lastDrawingSlotIndex = None; // of the draw that is under way: shown as open
    // Left out of the next choice while other tiles are covered.
    std::int32_t m_lastClickInductionIndex = None;
    // Starts as None, which differs from any board counted from 0, so the first board shown is
    // taken as new.
    std::int32_t m_shownGame = None; // the number of the board
    // Also serves as the sign that a tile is being opened, during which OnClickTile ignores
    // further taps.
    engine::Routine m_opening;
};
ENGINE_RECORD(EventLuckyDrawUI);

ENGINE_DESCRIBE(EventLuckyDrawUI, "Tarnwick.UI.EventLuckyDrawUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_board, m_goGuide, m_stepList, m_sliderPoint, m_sliderWidthModifier, m_sliderStartPos, m_textPoint,
                   m_imgPoint, m_btnPoint, m_textTickets, m_btnMultiple, m_textMultiple);
    ENGINE_MEMBERS(m_btnHelp, m_btnProbability, m_toggleSkip);
}

}

/*
 * Flies icons of received items from one root to their places in the lobby and brings up a view at
 * each place that has one. InitOpenState starts the routine Fly and hands each item to Launch,
 * which finds its kind and cell, fills the view and takes icons from a pool. Fly moves the icons
 * by one shared progress, counts event coins up alongside and ends with OnEnd. The pool outlasts
 * an opening, so InitClear and ReleaseModel put the flying icons to rest.
 */
#include "lobby/rewards/ItemExperienceGuideUI.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/render/Screen.h"
#include "engine/text/Format.h"
#include "engine/ui/Layout.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemExperienceGuideSlotUI.h"
#include "user/convert/StringConvert.h"
#include "user/rules/EventDungeonRules.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ItemExperienceGuideUI::Gauge, "Tarnwick.UI.ItemExperienceGuideUI+Gauge")
{
    ENGINE_MEMBERS(slider, text);
}

ENGINE_DESCRIBE(ItemExperienceGuideUI, "Tarnwick.UI.ItemExperienceGuideUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_totalTime, m_iconTemplate, m_iconRoot, m_celebration, m_views, m_accountGauge, m_coinGauge,
                   m_coinBuff);
    ENGINE_MEMBERS(m_textSeasonPassTab, m_textSeasonPassStep, m_seasonPassGauge, m_textEventPassStep, m_eventPassGauge);
    record.AddOperation<&ItemExperienceGuideUI::OnEnd>("OnEnd");
}

namespace {

using EGuide = EItemExperienceGuide;

// Currencies may share a place: HalloweenCandle and EventBilliardsSnowball both lead to
// EventTicket. One that is not in the table gives None, and Launch then skips the item.
EGuide GuideOf(ECurrencyType currency)
{
    constexpr std::pair<ECurrencyType, EGuide> Guides[] = {
        {ECurrencyType::Stamina, EGuide::Stamina},
        {ECurrencyType::Gold, EGuide::Gold},
        {ECurrencyType::Gem, EGuide::Gem},
        {ECurrencyType::EventDungeonCoin, EGuide::EventCoin},
        {ECurrencyType::HalloweenCandle, EGuide::EventTicket},
        {ECurrencyType::EventBilliardsSnowball, EGuide::EventTicket},
        {ECurrencyType::HalloweenCandy, EGuide::EventCurrency},
        {ECurrencyType::GuildCoin, EGuide::GuildCoin},
    };
    const auto* found = std::ranges::find(Guides, currency, &std::pair<ECurrencyType, EGuide>::first);
    return found != std::end(Guides) ? found->second : EGuide::None;
}

// The item's class decides first: a point names the kind in its own table row, and a currency goes
// through the table above. Only the rest are judged by ItemType.
EGuide GuideOf(const ItemInfo& item)
{
    if (const auto* point = dynamic_cast<const ItemPointInfo*>(&item))
        return point->Row().experienceGuideType;
    if (const auto* currency = dynamic_cast<const ItemCurrencyInfo*>(&item))
        return GuideOf(currency->Type());
    switch (item.ItemType()) {
    case EItemType::Material:
    case EItemType::Ticket:
    case EItemType::Package:
        return EGuide::GoodsInventory;
    case EItemType::Etc:
        return EGuide::RouletteBonus;
    default:
        return EGuide::None;
    }
}

// Launch passes each icon's index as its delay, so five icons get the delays 0 to 4 and a single
// one gets 0.
std::int32_t IconCountOf(EGuide kind)
{
    return kind == EGuide::GoodsInventory || kind == EGuide::EventPoint || kind == EGuide::RouletteBonus ? 1 : 5;
}

// The bar shows the way to the next step, whatever the text counts.
void ShowPassStep(const ItemExperienceGuideUI::Gauge& gauge, const BattlePassNormalState& state, std::int32_t points,
                  std::int32_t needed)
{
    gauge.text->SetText(state.ingNormal ? StringConvert::BuildAPerB(points, needed)
                                        : Translated("[UI_BATTLEPASS_POINT_MAX_TEXT]"));
    // A finished pass or a needValue of 0 gives a full bar, which also keeps the division from a
    // zero divisor. A userFocusValue of 30 with a needValue of 40 gives 0.75.
    const bool isOnTheWay = state.ingNormal && state.needValue > 0;
    gauge.slider->SetValue(isOnTheWay ? static_cast<float>(state.userFocusValue) / static_cast<float>(state.needValue)
                                      : 1);
}

// Under the point of its view, as far as the screen's edges allow.
void KeepOnScreen(engine::LayoutRect& figures)
{
    // Starting from 0 drops the shift of an earlier opening, which would otherwise carry over into
    // the bounds measured next.
    figures.SetAnchoredPosition({0, figures.AnchoredPosition().y});
    const engine::Rect bounds = figures.WorldBounds();
    // The overhang on the left pushes right and the one on the right pushes left. Bounds from -20
    // to 180 move by 20; on a screen 1080 wide, bounds from 1000 to 1100 move by -20.
    figures.Move({std::max(-bounds.x, 0.0f) - std::max(bounds.XMax() - engine::Screen::Size().x, 0.0f), 0, 0});
}

}

void ItemExperienceGuideUI::OnEnd()
{
    // The local copy keeps the model alive while its OnClose runs, even if the view lets go of it
    // during the call.
    if (const std::shared_ptr<ItemExperienceGuideUIModel> model = m_model)
        model->TryClose();
}

void ItemExperienceGuideUI::InitClear()
{
    RestIcons();
    // While this is empty, Fly leaves the coin gauge alone; BeginCoins fills it when coins are
    // among the items.
    m_coins.reset();
    m_celebration->SetActive(false);
    for (const auto& [kind, view] : m_views)
        view->SetActive(false);
}

void ItemExperienceGuideUI::InitOpenState()
{
    // First, so that the guide closes and the queue goes on even if an item fails.
    StartRoutine([this] { return Fly(); });
    m_celebration->SetActive(true);
    // Launch reads the position of m_iconRoot, so pending layout has to be settled before the
    // first item.
    engine::Layout::RebuildMarked();
    for (const std::shared_ptr<ItemInfo>& item : m_model->itemList)
        Launch(*item);
}

engine::Task<> ItemExperienceGuideUI::Fly()
{
    // Taken once, before the first wait: asked for anew in the loop, it could already be the token
    // of a later opening.
    const engine::CancellationToken opening = OpeningToken();
    float elapsed = 0;
    do {
        // Waiting before the first use of m_icons lets InitOpenState finish its launches, so all
        // icons start from the same elapsed time.
        co_await engine::NextFrame(opening);
        elapsed += static_cast<float>(engine::Time::Delta());
        // Capped at 1, so that a late frame still ends exactly at the destination: with a total of
        // 1 second, 0.95 plus a frame of 0.1 gives 1, and the loop ends. A total of 0 also gives
        // 1, without a division.
        const float progress = elapsed < m_totalTime ? elapsed / m_totalTime : 1;
        for (std::size_t icon = 0; icon < m_flyingCount; ++icon)
            m_icons[icon]->Progress(progress);
        if (m_coins)
            ShowCoins(progress);
    } while (elapsed <= m_totalTime);
    OnEnd();
}

// An item without a kind or a cell is left out, but the guide still runs for its full time.
void ItemExperienceGuideUI::Launch(const ItemInfo& item)
{
    const EGuide kind = GuideOf(item);
    if (kind == EGuide::None)
        return;
    const CellContentsData cell = m_model->GetItemExperienceCellData(kind);
    if (!cell.GetCellExtra)
        return;
    const CellExtraInfo place = cell.GetCellExtra();
    const engine::Vector3 destination{place.CellPosRatioX, place.CellPosRatioY, 0};
    BringView(kind, item, destination);

    const AtlasTarget atlas =
        item.ItemType() == EItemType::Currency ? AtlasTarget::CurrencyIcon : AtlasTarget::StackItemIcon;
    const auto sprite = ResourceHandler::Instance()->Sprite().GetSprite(atlas, item.IconName());
    for (std::int32_t delay = 0; delay < IconCountOf(kind); ++delay) {
        ItemExperienceGuideSlotUI& icon = TakeIcon();
        icon.Init(m_iconRoot->GetTransform().Position(), destination, delay);
        if (sprite != nullptr)
            icon.Image().SetSprite(sprite);
    }
}

ItemExperienceGuideSlotUI& ItemExperienceGuideUI::TakeIcon()
{
    // The pool grows only when all its icons are in flight. After a guide with eight icons, one
    // with five makes no new ones.
    if (m_flyingCount == m_icons.size())
        m_icons.emplace_back(
            m_iconTemplate.Get()->Instantiate(m_iconRoot.Get()).GetComponent<ItemExperienceGuideSlotUI>());
    return *m_icons[m_flyingCount++];
}

void ItemExperienceGuideUI::RestIcons()
{
    // Counting down to 0 marks each icon as free again for TakeIcon; the objects themselves stay
    // in m_icons.
    while (m_flyingCount > 0)
        m_icons[--m_flyingCount]->Rest();
}

void ItemExperienceGuideUI::BringView(EGuide kind, const ItemInfo& item, engine::Vector3 point)
{
    const auto found = m_views.find(kind);
    // The checks run in this order so that a second item of the same kind does not fill a view
    // that is already up. If the figures cannot be filled, the view stays hidden, though Launch
    // still sends the icons.
    if (found == m_views.end() || found->second->IsActive() || !FillFigures(kind, item))
        return;
    engine::SceneObject& view = *found->second;
    view.SetActive(true);
    view.GetTransform().SetPosition(point);
    // KeepOnScreen measures world bounds, so the new texts and the new position must be laid out
    // first.
    engine::Layout::RebuildMarked();
    if (const engine::SceneObject* figures = view.FindBelow("Figures"))
        KeepOnScreen(*engine::LayoutRect::Of(*figures));
}

bool ItemExperienceGuideUI::FillFigures(EGuide kind, const ItemInfo& item)
{
    switch (kind) {
    case EGuide::AccountExp:
        m_accountGauge.text->SetText(StringConvert::BuildLevelText(m_model->accountExpState.NowLevel));
        m_accountGauge.slider->SetValue(m_model->accountExpState.ExpRatio());
        return true;
    case EGuide::EventCoin:
        // Also sets m_coins, which makes Fly update this gauge on each frame from then on.
        BeginCoins();
        return true;
    case EGuide::BattlePass:
        return FillSeasonPass();
    case EGuide::EventPass: // only points lead there
        return FillEventPass(static_cast<const ItemPointInfo&>(item).Row().experienceGuideValue);
    default:
        return true;
    }
}

bool ItemExperienceGuideUI::FillSeasonPass()
{
    const BattlePassInfo& pass = m_model->firstBattlePassInfo;
    if (!pass.Valid)
        return false;
    const BattlePassNormalState state = pass.CheckStepState(m_model->firstBattlePassUserData.nowValue);
    m_textSeasonPassTab->SetText(Translated(pass.PassTable->tapName));
    m_textSeasonPassStep->SetText(std::to_string(state.completedStep));
    ShowPassStep(m_seasonPassGauge, state, state.userFocusValue, state.needValue);
    return true;
}

bool ItemExperienceGuideUI::FillEventPass(std::int32_t passID)
{
    BattlePassState pass;
    if (!m_model->TryGetValidBattlePass(passID, pass)) {
        engine::Log::Information(engine::Format("{0}로 패스를 찾을 수 없습니다", passID));
        return false;
    }
    const BattlePassNormalState state = pass.info.CheckStepState(pass.user.nowValue);
    m_textEventPassStep->SetText(std::to_string(pass.user.nowValue));
    // The text sets nowValue against rawNeedPoint here, while the bar still takes the step's own
    // values from the state.
    ShowPassStep(m_eventPassGauge, state, pass.user.nowValue, state.rawNeedPoint);
    return true;
}

// The model's harvest already includes the received coins, so the start is found by taking them
// off: 500 with items of 100 and 50 counts up from 350. All coin items are summed here in one go,
// because BringView gets this far only while the view is hidden. The start is held at 0 if more
// was received than the harvest shows.
void ItemExperienceGuideUI::BeginCoins()
{
    CountUp coins;
    coins.from = coins.to = m_model->userEventDungeonModeData.harvestAmount;
    for (const std::shared_ptr<ItemInfo>& item : m_model->itemList) {
        if (GuideOf(*item) == EGuide::EventCoin)
            coins.from = std::max<std::int64_t>(coins.from - item->Count(), 0);
    }
    const EventDungeonRules::CoinLimit limit = EventDungeonRules::DailyCoinLimit(m_model->entryBuffStates);
    coins.capacity = limit.amount;
    coins.isBuffed = limit.isBuffed;

    m_coins = coins;
    m_coinBuff->SetActive(coins.isBuffed);
    m_coinGauge.slider->SetRange(0, static_cast<float>(coins.capacity));
    ShowCoins(0);
}

// Needs m_coins to be set. The amount runs evenly from start to end: between 350 and 500, a
// progress of 0.5 gives 425. The text drops any fraction, whereas the bar keeps it.
void ItemExperienceGuideUI::ShowCoins(float progress)
{
    const double amount =
        static_cast<double>(m_coins->from) + static_cast<double>(m_coins->to - m_coins->from) * progress;
    m_coinGauge.slider->SetValue(static_cast<float>(amount));
    m_coinGauge.text->SetText(
        engine::Format(m_coins->isBuffed ? "{0:N0} / <color=#00A421>{1:N0}</color>" : "{0:N0} / {1:N0}",
                       static_cast<std::int64_t>(amount), m_coins->capacity));
}

}

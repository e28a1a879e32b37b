/*
 * Shows a sorted grid of items in a popup sized by its number of rows, and keeps it locked until
 * the list reports back. InitClear hands the list its callback, InitOpenState locks the popup and
 * passes the items on, and the callback starts AllowClose, which unlocks after the delay the list
 * gives. SetClosable keeps the model's lock, the notice, the button and dragging in step.
 */
#include "lobby/rewards/ItemResultGridUI.h"

#include "engine/Error.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/ItemConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ItemResultGridUI, "Tarnwick.UI.ItemResultGridUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_effect, m_popup, m_ribbon, m_textTitle, m_list, m_closeNotice);
}

namespace {

// Canvas units: the popup's height, and how far the list keeps from its edges.
struct GridLayout
{
    // The insets are taken off the height, so one row leaves the list 405 - 140 - 102 = 163 units
    // and four rows leave 645 - 65 - 5 = 575.
    float height;
    float top;
    float bottom;
};
constexpr GridLayout LayoutsByRows[] = {{405, 140, 102}, {485, 125, 55}, {595, 115, 40}, {645, 65, 5}};
constexpr std::int32_t MostRows = std::ssize(LayoutsByRows);
constexpr std::int32_t ItemsPerRow = 5;

std::string_view TitleOf(EResultGirdType type)
{
    switch (type) {
    case EResultGirdType::MergeResult:
        return "[UI_GRADEUP_RESULTPOPUP_TITLE_TEXT]";
    case EResultGirdType::Recycle:
        return "[UI_INVENTORY_MATERIAL_REFOUND_TEXT]";
    case EResultGirdType::Reward:
        return "[UI_POPUP_REWARD_TITLE_TEXT]";
    case EResultGirdType::ShopProduct:
        return {};
    }
    throw engine::Error("There is no result grid of the type " + std::to_string(static_cast<std::int32_t>(type)));
}

}

void ItemResultGridUI::Bind()
{
    On(m_btnClose->Clicked(), &ResultPopupModel::CloseByPlayer);
}

void ItemResultGridUI::InitClear()
{
    m_list->InitList(ItemClicksOf(*this, m_model),
                     [this](float delay) { StartRoutine([&] { return AllowClose(delay); }); });
}

void ItemResultGridUI::InitOpenState()
{
    const std::string title = Translated(TitleOf(m_model->initType));
    m_textTitle->SetText(title);
    m_ribbon->SetActive(!title.empty());
    SetClosable(false);
    m_effect->Play(m_model->initType == EResultGirdType::MergeResult ? "EffectOn" : "EffectOff");

    // Sorting a copy leaves the order in the model's itemDataList as it was.
    ItemConvert::ItemInfoList items = m_model->itemDataList;
    ItemConvert::Sort(items);
    SetLayout(static_cast<std::int32_t>(items.size()));
    m_list->UpdateModel(std::move(items));
}

void ItemResultGridUI::SetLayout(std::int32_t itemCount)
{
    // Subtracting 1 keeps full rows together: 5 items give index 0, 6 give 1, and 16 or more stay
    // at 3. No items also give 0, as -1 / 5 rounds toward zero.
    const GridLayout& layout = LayoutsByRows[std::clamp((itemCount - 1) / ItemsPerRow, 0, MostRows - 1)];
    m_popup->SetSizeAlong(engine::EAxis::Vertical, layout.height);
    m_list->View().GetRect().SetInset(engine::EEdge::Top, layout.top, layout.height - layout.top - layout.bottom);
}

engine::Task<> ItemResultGridUI::AllowClose(float delay)
{
    co_await engine::Seconds(delay, OpeningToken());
    SetClosable(true);
}

void ItemResultGridUI::SetClosable(bool closable)
{
    m_model->IsCloseLocked = !closable;
    m_closeNotice->SetActive(closable);
    m_btnClose->SetInteractable(closable);
    // Four rows of five fit, so dragging starts with the 21st item, and not before the popup can
    // be closed.
    m_list->View().SetDrags(closable && m_list->Count() > MostRows * ItemsPerRow);
}

}

#include "lobby/rewards/AccountLevelUpUI.h"

#include "lobby/widgets/items/ItemClicks.h"
#include "resources/ResourceHandler.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/ItemSort.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(AccountLevelUpUI, "Tarnwick.UI.AccountLevelUpUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_ani, m_textLevel, m_scrollView, m_buttonClose);
}

namespace {

ItemConvert::ItemInfoList ItemsToShow(const PureItemList& rewards)
{
    ItemConvert::ItemInfoList items;
    for (const std::shared_ptr<IPureItemData>& reward : rewards)
        items.push_back(ResourceHandler::Instance()->BuildItemInfo(*reward));
    items = ItemConvert::Merge(items);
    std::ranges::stable_sort(
        items, [](const auto& left, const auto& right) { return ItemSort::Normal_UI(*left, *right) < 0; });
    return items;
}

}

void AccountLevelUpUI::Bind()
{
    On(m_buttonClose->Clicked(), &AccountLevelUpUIModel::TryClose);
}

void AccountLevelUpUI::InitClear()
{
    m_scrollView->InitList(ItemClicksOf(*this, m_model));
}

void AccountLevelUpUI::InitOpenState()
{
    m_textLevel->SetText(std::to_string(m_model->afterLv));
    m_scrollView->UpdateModel(ItemsToShow(m_model->rewards));
    m_scrollView->View().ScrollTo(0);
    StartRoutine([this] { return OpenDirection(); });
}

engine::Task<> AccountLevelUpUI::OpenDirection()
{
    m_buttonClose->SetInteractable(false);
    co_await engine::Seconds(m_ani->FirstClipLength(), OpeningToken());
    m_buttonClose->SetInteractable(true);
}

}

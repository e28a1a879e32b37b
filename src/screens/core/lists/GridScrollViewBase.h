#pragma once

#include "screens/core/lists/SlotGrid.h"

#include <memory>

namespace Tarnwick::UI {

// The cell of a GridScrollViewBase. Its description names engine::Component as its base.
template <class T>
class ScrollViewItemBase : public engine::Component
{
public:
    std::function<void(std::shared_ptr<T>)> OnClick; // the grid's

    virtual void SetItemValue(const std::shared_ptr<T>& value) = 0;
    // Raises OnClick with its value.
    virtual void OnClickItem() {}
    virtual void OnSelectStateChanged([[maybe_unused]] bool selected) {}
};

// A grid of values of which one is selected. Values are told apart by identity, never by content.
template <class T>
class GridScrollViewBase : public SlotGrid<std::shared_ptr<T>, ScrollViewItemBase<T>>
{
public:
    using Value = std::shared_ptr<T>;
    using Item = ScrollViewItemBase<T>;

    // A click selects the value, then calls the action.
    void SetItems(std::vector<Value> values, std::function<void(Value)> onClick)
    {
        m_onClick = std::move(onClick);
        this->UpdateModel(std::move(values));
    }
    void AddItemsAt(std::int32_t index, std::vector<Value> values) { this->InsertEntries(index, std::move(values)); }
    void RemoveItemsFrom(std::int32_t index, std::int32_t count) { this->RemoveEntries(index, count); }
    void RefreshItems() { this->View().Redraw(); }

    // Null while no cell shows it.
    Item* FindViewHolderFromValue(const Value& value)
    {
        return this->WidgetAt(this->IndexOf([&](const Value& entry) { return entry == value; }));
    }

    // Moves the selection.
    void OnClick(const Value& value)
    {
        if (Item* former = FindViewHolderFromValue(m_selected))
            former->OnSelectStateChanged(false);
        m_selected = value;
        if (Item* item = FindViewHolderFromValue(value))
            item->OnSelectStateChanged(true);
    }

    // Clicks its cell. Without one only the selection moves, and the answer is false.
    bool SelectItemFromValue(const Value& value)
    {
        Item* item = FindViewHolderFromValue(value);
        if (item != nullptr)
            item->OnClickItem();
        else
            OnClick(value);
        return item != nullptr;
    }

private:
    void SetUp(Item& item) final
    {
        item.OnClick = [this](const Value& value) {
            OnClick(value);
            this->Relay(m_onClick)(value);
        };
    }
    void Show(Item& item, const Value& value, std::int32_t) final
    {
        item.OnSelectStateChanged(value == m_selected);
        item.SetItemValue(value);
    }

    std::function<void(Value)> m_onClick;
    Value m_selected;
};

}

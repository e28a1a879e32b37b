#pragma once

#include "kit/core/Well512.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <ranges>
#include <vector>

namespace CorvexSDK {

// Picks items at random, each with a chance in proportion to its weight. A picker keeps a copy of the items.
template <class Item>
class IRateBox
{
public:
    virtual ~IRateBox() = default;
    // Without a generator the picker draws from its own. Throws std::out_of_range, after the draw, when nothing is
    // left.
    virtual Item Pick(Well512* generator = nullptr) = 0;
    virtual bool CanPickContinue() const = 0;
};

namespace detail {

// The share of each item in the range from 0 to 1, as its bounds.
class RateBounds
{
public:
    explicit RateBounds(const std::vector<double>& weights);

    // The item whose share holds the value; the last one when the total weight is 0.
    std::size_t Find(double value) const;
    // Its share goes to the item before it, or that of the first item to the second.
    void Remove(std::size_t index);

private:
    std::vector<double> m_bounds; // one more than there are items
};

template <class Item>
class WeightedItems
{
public:
    template <class Items, class Weight>
    WeightedItems(const Items& items, Weight weight)
        : m_items(Sorted(items, weight)), m_bounds(Weights(m_items, weight)), m_random(Well512::WithRandomSeed())
    {
    }

    std::size_t Draw(Well512* generator)
    {
        return m_bounds.Find((generator != nullptr ? *generator : m_random).NextDouble());
    }
    const Item& At(std::size_t index) const { return m_items.at(index); }
    void Remove(std::size_t index)
    {
        m_items.erase(m_items.begin() + static_cast<std::ptrdiff_t>(index));
        m_bounds.Remove(index);
    }
    bool IsEmpty() const { return m_items.empty(); }

private:
    template <class Items, class Weight>
    static std::vector<Item> Sorted(const Items& items, Weight& weight)
    {
        std::vector<Item> sorted(std::ranges::begin(items), std::ranges::end(items));
        std::stable_sort(sorted.begin(), sorted.end(),
                         [&](const Item& left, const Item& right) { return weight(left) < weight(right); });
        return sorted;
    }
    template <class Weight>
    static std::vector<double> Weights(const std::vector<Item>& items, Weight& weight)
    {
        std::vector<double> weights;
        for (const Item& item : items)
            weights.push_back(weight(item));
        return weights;
    }

    std::vector<Item> m_items; // by ascending weight
    RateBounds m_bounds;
    Well512 m_random;
};

}

// With replacement.
template <class Item>
class Roulette final : public IRateBox<Item>
{
public:
    template <std::ranges::range Items, class Weight>
    Roulette(const Items& items, Weight weight) : m_items(items, weight)
    {
    }

    Item Pick(Well512* generator = nullptr) override { return m_items.At(m_items.Draw(generator)); }
    // The same item for the same seed.
    Item Pick(std::int32_t seed)
    {
        Well512 generator(seed);
        return Pick(&generator);
    }
    bool CanPickContinue() const override { return true; }

private:
    detail::WeightedItems<Item> m_items;
};

template <std::ranges::range Items, class Weight>
Roulette(const Items&, Weight) -> Roulette<std::ranges::range_value_t<Items>>;

}

// Without replacement. What is picked leaves its chance to one neighbour, so that the others' chances no longer follow
// their weights, and an item of weight 0 can come out.
template <class Item>
class PopBox final : public CorvexSDK::IRateBox<Item>
{
public:
    template <std::ranges::range Items, class Weight>
    PopBox(const Items& items, Weight weight) : m_items(items, weight)
    {
    }

    Item Pick(CorvexSDK::Well512* generator = nullptr) override
    {
        const std::size_t index = m_items.Draw(generator);
        Item picked = m_items.At(index);
        m_items.Remove(index);
        return picked;
    }
    bool CanPickContinue() const override { return !m_items.IsEmpty(); }

private:
    CorvexSDK::detail::WeightedItems<Item> m_items;
};

template <std::ranges::range Items, class Weight>
PopBox(const Items&, Weight) -> PopBox<std::ranges::range_value_t<Items>>;

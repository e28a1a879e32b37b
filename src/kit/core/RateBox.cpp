/*
 * Turns weights into cumulative bounds from 0 to 1 and finds the item whose share holds a number
 * by binary search. Weights 1, 1 and 2 give the bounds 0, 0.25, 0.5 and 1, so 0.3 finds item 1.
 */
#include "kit/core/RateBox.h"

#include <numeric>

namespace CorvexSDK::detail {

RateBounds::RateBounds(const std::vector<double>& weights) : m_bounds{0}
{
    const double total = std::accumulate(weights.begin(), weights.end(), 0.0);
    double sum = 0;
    for (const double weight : weights) {
        sum += weight;
        m_bounds.push_back(sum / total);
    }
}

std::size_t RateBounds::Find(double value) const
{
    std::size_t low = 0;
    std::size_t high = m_bounds.size() - 1;
    // With one bound, when no item is left, the loop is skipped and 0 comes back.
    while (high - low > 1) {
        const std::size_t middle = (low + high) / 2;
        // Bounds of a total of 0 are no numbers, and no value is below them.
        if (value < m_bounds[middle])
            high = middle;
        else
            low = middle;
    }
    return low;
}

void RateBounds::Remove(std::size_t index)
{
    // Erases the lower bound of the item: without item 1, the bounds 0, 0.25, 0.5, 1 become 0,
    // 0.5, 1.
    m_bounds.erase(m_bounds.begin() + static_cast<std::ptrdiff_t>(index));
}

}

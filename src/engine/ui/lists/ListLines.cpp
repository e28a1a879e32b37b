/*
 * Keeps the size of each line and sums the starts only when asked. The known starts are a
 * beginning of the full row: a change cuts it at the first start that may differ, and the next
 * question sums on from there. Line numbers are not checked here.
 */
#include "engine/ui/lists/ListLines.h"

#include <algorithm>
#include <cmath>

namespace engine {

double ListLines::Start(std::int32_t line) const
{
    SumStarts();
    return m_starts[static_cast<std::size_t>(line)];
}

float ListLines::Size(std::int32_t line) const
{
    const float size = m_sizes[static_cast<std::size_t>(line)];
    return size >= 0 ? size : m_measures.defaultSize;
}

double ListLines::Length() const
{
    return (Count() > 0 ? End(Count() - 1) : m_measures.before) + m_measures.after;
}

std::int32_t ListLines::LineAt(double place) const
{
    SumStarts();
    return std::max(static_cast<std::int32_t>(std::ranges::upper_bound(m_starts, place) - m_starts.begin()) - 1, 0);
}

std::int32_t ListLines::LineNearest(double place) const
{
    const auto distance = [&](std::int32_t line) { return std::abs(Start(line) + Size(line) / 2 - place); };
    const std::int32_t line = LineAt(place);
    return std::ranges::min({line, std::max(line - 1, 0), std::min(line + 1, Count() - 1)}, {}, distance);
}

void ListLines::SetMeasures(Measures measures)
{
    if (measures == m_measures)
        return;
    m_measures = measures;
    ForgetStarts(0);
}

void ListLines::SetSize(std::int32_t line, float size)
{
    m_sizes[static_cast<std::size_t>(line)] = std::max(size, 0.0f);
    // The line's own start does not depend on its size.
    ForgetStarts(line + 1);
}

void ListLines::Replace(std::int32_t first, std::int32_t removed, std::int32_t inserted)
{
    const auto place = m_sizes.erase(m_sizes.begin() + first, m_sizes.begin() + first + removed);
    m_sizes.insert(place, static_cast<std::size_t>(inserted), -1);
    ForgetStarts(first);
}

void ListLines::ForgetStarts(std::int32_t first)
{
    m_starts.resize(std::min(m_starts.size(), static_cast<std::size_t>(first)));
}

void ListLines::SumStarts() const
{
    for (auto line = static_cast<std::int32_t>(m_starts.size()); line < Count(); ++line)
        m_starts.push_back(line == 0 ? m_measures.before : m_starts.back() + Size(line - 1) + m_measures.spacing);
}

}

#pragma once

#include <cstdint>
#include <vector>

namespace engine {

// Where the lines of a list, its rows or groups, lie along its axis: in canvas units from the start of the contents,
// in double precision because a long list measures millions. A question costs at most a binary search, and the first
// one after a change a sum over the lines behind that change.
class ListLines
{
public:
    struct Measures
    {
        float before = 0; // padding
        float after = 0;
        float spacing = 0;
        float defaultSize = 0;

        friend bool operator==(const Measures&, const Measures&) = default;
    };

    std::int32_t Count() const { return static_cast<std::int32_t>(m_sizes.size()); }
    double Start(std::int32_t line) const;
    float Size(std::int32_t line) const;
    double End(std::int32_t line) const { return Start(line) + Size(line); }
    float DefaultSize() const { return m_measures.defaultSize; }
    // With the padding.
    double Length() const;
    // The last line that starts at the place or before it, else the first.
    std::int32_t LineAt(double place) const;
    // The one whose middle is nearest. There must be one.
    std::int32_t LineNearest(double place) const;

    void SetMeasures(Measures measures);
    void SetSize(std::int32_t line, float size);
    // The new lines have the default size.
    void Replace(std::int32_t first, std::int32_t removed, std::int32_t inserted);

private:
    void ForgetStarts(std::int32_t first);
    void SumStarts() const;

    Measures m_measures;
    std::vector<float> m_sizes;           // negative: the default
    mutable std::vector<double> m_starts; // of the first lines, as far as they are known
};

}

#pragma once

#include <string_view>

// Counts how deeply hits, passives' blocks and new shots cause each other, so that data which triggers itself comes to
// an end. One lives on the stack of each of them:
//     const TriggerDepth depth(data.ID);
//     if (depth.IsTooDeep())
//         return;
// Once the limit is met, all is too deep until the outermost one has ended: else what triggers itself twice would still
// take for ever.
class TriggerDepth
{
public:
    static constexpr int Limit = 64;

    // The ID is logged, once, by the one that meets the limit.
    explicit TriggerDepth(std::string_view id);
    ~TriggerDepth();
    TriggerDepth(const TriggerDepth&) = delete;
    TriggerDepth& operator=(const TriggerDepth&) = delete;

    bool IsTooDeep() const { return m_isTooDeep; }

private:
    bool m_isTooDeep;
};

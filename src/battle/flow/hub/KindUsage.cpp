#include "battle/flow/hub/KindUsage.h"

engine::Event<KindUsage::EFamily, std::int32_t>& KindUsage::Used()
{
    // No global of the game: its listeners outlast a restart.
    static engine::Event<EFamily, std::int32_t> used;
    return used;
}

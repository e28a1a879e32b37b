#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace Tarnwick {

class ItemInfo;
struct ItemEquipInfo;

// Counts the equipment that boxes have given since the program began, for its developers: by piece and by grade.
class BoxTally
{
public:
    // Logs the whole count.
    void AddResultGachaReport(std::int32_t boxID, const std::vector<std::shared_ptr<ItemInfo>>& items);

private:
    struct CheckGacha
    {
        std::shared_ptr<ItemEquipInfo> equip;
        std::int32_t count = 1;
    };

    void Add(std::shared_ptr<ItemEquipInfo> equip, bool isSameBox);
    void Report() const;

    std::int32_t m_lastCheckShopRandomBoxID = 0;
    std::vector<CheckGacha> m_checks;
};

}

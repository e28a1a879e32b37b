/*
 * Keeps a running list of the equipment that boxes gave and logs it after an opening.
 * AddResultGachaReport drives the rest: it adds the pieces, sorts the list and then has it written
 * out. Items that are not equipment are passed over. The list stays between calls, so the log
 * covers what earlier openings brought as well.
 */
#include "features/gacha/boxes/BoxTally.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"

#include <algorithm>

namespace Tarnwick {

void BoxTally::AddResultGachaReport(std::int32_t boxID, const std::vector<std::shared_ptr<ItemInfo>>& items)
{
    // The exchange stores the new ID and hands back the one before, so this compares with the
    // previous call: boxes 7, 7, 9 give false, true, false.
    const bool isSameBox = std::exchange(m_lastCheckShopRandomBoxID, boxID) == boxID;
    for (const auto& item : items) {
        if (auto equip = std::dynamic_pointer_cast<ItemEquipInfo>(item))
            Add(std::move(equip), isSameBox);
    }
    // Highest item ID first, and within one ID the highest grade first.
    std::ranges::stable_sort(m_checks, std::ranges::greater(), [](const CheckGacha& check) {
        return std::pair(check.equip->ItemID(), check.equip->Grade());
    });
    Report();
}

void BoxTally::Add(std::shared_ptr<ItemEquipInfo> equip, bool isSameBox)
{
    const auto known = std::ranges::find_if(m_checks, [&](const CheckGacha& check) {
        return check.equip->ItemID() == equip->ItemID() && check.equip->Grade() == equip->Grade();
    });
    if (isSameBox && known != m_checks.end())
        ++known->count;
    else
        m_checks.push_back({std::move(equip)});
}

void BoxTally::Report() const
{
    // Adds up the pieces, not the entries, whose equipment passes the given test.
    const auto count = [this](auto counts) {
        std::int32_t sum = 0;
        for (const CheckGacha& check : m_checks)
            sum += counts(*check.equip) ? check.count : 0;
        return sum;
    };
    const std::int32_t total = count([](const auto&) { return true; });
    std::string report = engine::Format("Box {0}", m_lastCheckShopRandomBoxID);
    for (const CheckGacha& check : m_checks)
        report += engine::Format("\n{0} {1} Grade{2} : {3}", UI::Translated(check.equip->NameKeyword()),
                                 check.equip->ItemID(), check.equip->Grade(), check.count);
    report += engine::Format("\n{0} / {1}", m_checks.size(), total);
    const auto addShare = [&](std::string_view name, std::int32_t part) {
        // The factor 100.0 keeps the division out of integers: 3 of 8 gives 37.5. A total of zero
        // gives 0.0 and is never divided by.
        report += engine::Format("\n{0} {1}/{2} : {3} %", name, part, total, total > 0 ? 100.0 * part / total : 0.0);
    };
    for (std::int32_t grade = 6; grade > 0; --grade)
        addShare("Grade" + std::to_string(grade), count([=](const auto& equip) { return equip.Grade() == grade; }));
    addShare("OriginGrade2", count([](const auto& equip) { return equip.OriginGrade() == 2; }));
    engine::Log::Information(report);
}

}

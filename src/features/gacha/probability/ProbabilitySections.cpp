/*
 * Turns a source of random rewards into the sections of the chance list, and finds its title.
 * SectionsOf tells the kind of source by casting and picks a builder for a box, a single reward or
 * a roulette. Each builder reads the design tables, gathers weights into sections and puts a
 * section with the descriptions in front. The total is written into the sections last, since it is
 * known only when all rows are counted; a chance is then a weight over that total.
 */
#include "features/gacha/probability/ProbabilitySections.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "user/rules/Design.h"

#include <algorithm>
#include <cmath>

namespace Tarnwick::UI {

namespace {

using Sections = std::vector<ProbabilitySlotDesc>;
using RewardRows = IUtilFunction::RowList<RewardGroupTable>;

constexpr std::string_view RatesNote = "[UI_RANDOMBOX_PROBABILITY_NOTI_TEXT]";

// The wishes that count, and how much they raise a weight, in 1/10000.
struct Wishes
{
    // Null means no wishes. It is borrowed from the param, which must live until the sections are
    // built.
    const std::vector<RandomBoxPickData>* list = nullptr;
    std::int32_t rate = 0;

    // In single precision, as the server counts.
    ItemChance ChanceOf(const RewardGroupTable& row) const
    {
        // Item ID and grade must both match.
        const bool isWished = list != nullptr && std::ranges::any_of(*list, [&row](const RandomBoxPickData& wish) {
                                  return wish.ItemID == row.value_1 && wish.Value == row.value_2;
                              });
        // The raise is rounded down: weight 15 at rate 2500 gives 3.75, so 3 is added and the row
        // weighs 18. At rate 0 a wished row keeps its weight but is still marked.
        const float raise = isWished ? static_cast<float>(row.weight) * static_cast<float>(rate) / 10000.0f : 0;
        return {&row, row.weight + static_cast<std::int32_t>(std::floor(raise)), isWished};
    }
};

void Add(ProbabilitySlotDesc& section, const ItemChance& chance)
{
    section.Chances.push_back(chance);
    // The section's weight is summed from the raised weights, so it agrees with the chances listed
    // in it.
    section.GradeWeight += chance.weight;
}

void SetTotal(Sections& sections, std::int32_t total)
{
    for (ProbabilitySlotDesc& section : sections)
        section.TotalWeight = total;
}

std::int32_t BoxOf(const Probability::BaseParam& param)
{
    if (const auto* box = dynamic_cast<const Probability::BoxParam*>(&param))
        return box->BoxID;
    const auto* wish = dynamic_cast<const Probability::WishParam*>(&param);
    // Other kinds of source name no box and give -1.
    return wish != nullptr ? wish->BoxID : -1;
}

// Neighbouring rows of one grade make a section; the best grade comes first.
Sections SectionsOfBox(const ShopRandomBoxTable& box, Wishes wishes)
{
    IUtilFunction::RowList<RewardTable> rewards;
    if (!Design().TryFindRewardTable(box.rewardID, rewards))
        return {};
    Sections sections;
    std::int32_t total = 0;
    for (const RewardTable* reward : rewards) {
        RewardRows rows;
        // One missing group empties the whole list, as the other chances would be wrong against a
        // partial total.
        if (!Design().TryFindRewardGroupTable(reward->rewardGroupID, rows))
            return {};
        for (const RewardGroupTable* row : rows) {
            // The first test starts a section for each reward and also keeps back() from being
            // called on an empty list. Only neighbours are joined: grades 5, 5, 4, 5 make three
            // sections.
            if (row == rows.front() || row->value_2 != sections.back().Grade)
                sections.emplace_back().Grade = row->value_2;
            Add(sections.back(), wishes.ChanceOf(*row));
            // Raised weights count in the total as well, so a wish lowers the other chances. Two
            // rows of 100, one wished for at rate 5000, become 150 and 100 of 250, or 60% and 40%.
            total += sections.back().Chances.back().weight;
        }
    }
    // Stable, so sections of the same grade keep their table order. The sort runs before the
    // descriptions go in front, or they would be sorted along.
    std::ranges::stable_sort(sections, std::ranges::greater(), &ProbabilitySlotDesc::Grade);
    sections.insert(sections.begin(), {.Desc = box.desc, .ProbabilityDesc = box.probabilityDesc});
    SetTotal(sections, total);
    return sections;
}

// One list without grades.
Sections SectionsOfReward(std::int32_t rewardID, const std::string& description)
{
    IUtilFunction::RowList<RewardTable> rewards;
    if (!Design().TryFindRewardTable(rewardID, rewards)) {
        engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", rewardID));
        return {};
    }
    // The second section takes the items of all rewards; back() below always means this one.
    Sections sections{{.Desc = description, .ProbabilityDesc = std::string(RatesNote)}, {.hasGradeLine = false}};
    for (const RewardTable* reward : rewards) {
        RewardRows rows;
        if (!Design().TryFindRewardGroupTable(reward->rewardGroupID, rows))
            return {};
        // Default wishes have no list, so the weights stay as in the table.
        for (const RewardGroupTable* row : rows)
            Add(sections.back(), Wishes().ChanceOf(*row));
    }
    // With a single section of items, its weight is the total.
    SetTotal(sections, sections.back().GradeWeight);
    return sections;
}

// Slots of one background share a section, which tells the chance of all of them.
Sections SectionsOfRoulette(std::int32_t rouletteID)
{
    IUtilFunction::RowList<RouletteSlotTable> slots;
    if (!Design().TryFindRouletteSlotTable(rouletteID, slots))
        return {};
    Sections sections;
    std::int32_t total = 0;
    for (const RouletteSlotTable* slot : slots) {
        // Slot 0 is left out of both the sections and the total.
        if (slot->slotNumber == 0)
            continue;
        IUtilFunction::RowList<RewardTable> rewards;
        RewardRows rows;
        if (!Design().TryFindRewardTable(slot->rewardID, rewards) ||
            !Design().TryFindRewardGroupTable(rewards.front()->rewardGroupID, rows))
            return {};
        // Grade holds the background type here, which also decides the order below.
        auto section = std::ranges::find(sections, slot->slotBGType, &ProbabilitySlotDesc::Grade);
        // Inserting may move the sections in memory, so the iterator is taken anew from the
        // result.
        if (section == sections.end())
            section = sections.insert(section, {.Grade = slot->slotBGType, .hasItemRates = false});
        // Pushed directly and not through Add, because the chance of a section comes from the
        // slots and not from the reward rows. Two slots of one background with weights 10 and 15
        // give it 25.
        for (const RewardGroupTable* row : rows)
            section->Chances.push_back(Wishes().ChanceOf(*row));
        section->GradeWeight += slot->weight;
        total += slot->weight;
    }
    std::ranges::stable_sort(sections, std::ranges::greater(), &ProbabilitySlotDesc::Grade);
    sections.insert(sections.begin(),
                    {.Desc = "[UI_NORMALROULETTE_DESC_TEXT]", .ProbabilityDesc = std::string(RatesNote)});
    SetTotal(sections, total);
    return sections;
}

}

// Gives a keyword that the caller translates, or an empty string if no box is found. The table
// pointers in a package or draw param must be set, as they are read unchecked.
std::string TitleOf(const Probability::BaseParam& param)
{
    if (const auto* package = dynamic_cast<const Probability::ItemPackageParam*>(&param))
        return package->ItemPackage->name;
    if (const auto* draw = dynamic_cast<const Probability::EventLuckyDrawParam*>(&param))
        return draw->EventLuckyDraw->luckyRewardRateName;
    if (dynamic_cast<const Probability::RouletteSlotParam*>(&param) != nullptr)
        return "[CONTENTS_NORMALROULETTE_NAME]";
    const ShopRandomBoxTable* box = nullptr;
    return Design().TryFindShopBox(BoxOf(param), box) ? box->name : std::string();
}

std::vector<ProbabilitySlotDesc> SectionsOf(const Probability::BaseParam& param)
{
    if (const auto* package = dynamic_cast<const Probability::ItemPackageParam*>(&param))
        return SectionsOfReward(package->ItemPackage->rewardID, package->ItemPackage->description);
    if (const auto* draw = dynamic_cast<const Probability::EventLuckyDrawParam*>(&param))
        return SectionsOfReward(draw->EventLuckyDraw->luckyRewardID, draw->EventLuckyDraw->luckyRewardRateDesc);
    if (const auto* roulette = dynamic_cast<const Probability::RouletteSlotParam*>(&param))
        return SectionsOfRoulette(roulette->RouletteTableID);
    const ShopRandomBoxTable* box = nullptr;
    if (!Design().TryFindShopBox(BoxOf(param), box))
        return {};
    Wishes wishes{.rate = box->pickUpWeightRate};
    // Unsaved wishes are used as given, while saved ones are looked up by box. A box without saved
    // wishes gets null and keeps its plain weights.
    if (const auto* unsaved = dynamic_cast<const Probability::WishParam*>(&param)) {
        wishes.list = &unsaved->pickDataList;
    } else if (const auto* saved = dynamic_cast<const Probability::BoxParam*>(&param)) {
        const auto own = saved->pickRandomBoxData.find(box->ID);
        wishes.list = own != saved->pickRandomBoxData.end() ? &own->second.PickDataList : nullptr;
    }
    return SectionsOfBox(*box, wishes);
}

}

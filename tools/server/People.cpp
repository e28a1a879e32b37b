/*
 * Finds a person by number and makes up the rivals. Find takes the player himself from the turn,
 * computes a rival through RivalOf, and looks up others in the world's list, where ShowOneself
 * puts the player. A rival's traits come from Pick, which hashes his number with a purpose, so two
 * looks at the same moment agree without anything being stored. A change to the hash, the purposes
 * or the word lists therefore changes rivals that players already know.
 */
#include "server/People.h"

#include "gamedesign/tables/DungeonTable.h"
#include "server/Lists.h"

#include <algorithm>
#include <array>
#include <string_view>
#include <utility>

namespace LocalServer::People {

using namespace Tarnwick;

namespace {

// What Pick is asked for.
enum Purpose : std::int32_t
{
    // The values enter Pick's hash, so another order would give the rivals other traits.
    // Decoration stays last because a slot's number is added to it.
    Start,
    Growth,
    Visits,
    LastVisit,
    Number,
    Record,
    Decoration // and the slot's number
};

// One word of each list gives a name; every third rival has a Korean one. No two rivals get the same pair, for the
// second list's length shares no divisor with that of the first plus one.
constexpr std::array<std::string_view, 24> LatinBeginnings{
    "Mira",  "Theo", "Nova",  "Swift", "Lucky", "Grim", "Sir", "Lady",  "Tiny",  "Iron",  "Moon",   "Ember",
    "Frost", "Wild", "Quiet", "Jolly", "Cap",   "Old",  "Red", "Zippy", "Brave", "Misty", "Sleepy", "Turbo"};
constexpr std::array<std::string_view, 22> LatinEnds{
    "Otter", "Fox",   "Anvil",  "Comet", "Pickle", "Thorn", "Badger", "Raven",  "Bagel",  "Wolf", "Bear",
    "Panda", "Maple", "Hammer", "Finch", "Pie",    "Tiger", "Pebble", "Falcon", "Noodle", "Yeti", "Storm"};
constexpr std::array<std::string_view, 18> KoreanBeginnings{"푸른", "붉은", "하얀",   "검은",   "작은", "용감한",
                                                            "졸린", "빠른", "조용한", "배고픈", "달빛", "별빛",
                                                            "눈꽃", "새벽", "은빛",   "황금",   "천둥", "바람"};
constexpr std::array<std::string_view, 16> KoreanEnds{"늑대",   "여우", "토끼", "호랑이", "고양이", "다람쥐",
                                                      "기사",   "궁수", "대장", "마법사", "곰돌이", "참새",
                                                      "나그네", "만두", "용",   "수달"};

// The first word goes round its list, and the second moves one further with each round. Of the
// Latin lists, number 0 gives MiraOtter and number 24 gives MiraComet, as (24 + 1) % 22 is 3.
// Pairs repeat only after 24 * 22 = 528 numbers, and 400 of the 600 rivals draw on these lists.
template <std::size_t Beginnings, std::size_t Ends>
std::string Combine(const std::array<std::string_view, Beginnings>& beginnings,
                    const std::array<std::string_view, Ends>& ends, std::size_t number)
{
    return std::string(beginnings[number % Beginnings]) + std::string(ends[(number + number / Beginnings) % Ends]);
}

std::string NameOf(std::int64_t userID)
{
    const auto number = static_cast<std::size_t>(userID - FirstRival);
    if (number % 3 == 2)
        return Combine(KoreanBeginnings, KoreanEnds, number / 3);
    // Closes the gaps that the Korean names leave: 0, 1, 3 and 4 become 0, 1, 2 and 3. With gaps,
    // the numbers would go beyond what the lists can tell apart.
    const std::string name = Combine(LatinBeginnings, LatinEnds, number - number / 3);
    // Only names of up to 10 letters can get the two digits, so these never make one longer than
    // 12.
    return Pick(userID, Number, 5) == 0 && name.size() <= 10 ? name + std::to_string(10 + Pick(userID, Number, 90))
                                                             : name;
}

// Some are there all the time, others come once in three days.
engine::DateTime LastVisitOf(std::int64_t userID, engine::DateTime now)
{
    constexpr std::array<std::int32_t, 6> MinutesBetween{15, 25, 180, 600, 1500, 4300};
    const std::int32_t pause = MinutesBetween[static_cast<std::size_t>(Pick(userID, Visits, MinutesBetween.size()))];
    // The shift differs by rival, so those with the same pause do not all come at once. What is
    // left after division by the pause is the time since the visit: with a pause of 180, minute
    // 500 gives 140 minutes ago, and minute 540 gives just now.
    const std::int64_t minutes = now.Ticks() / engine::TimeSpan::TicksPerMinute + Pick(userID, LastVisit, pause);
    return now.AddMinutes(-static_cast<double>(minutes % pause));
}

Person RivalOf(const Turn& turn, std::int64_t userID)
{
    // Full days since the world began; a clock set to before that counts as day 0 and does not
    // shrink anyone.
    const std::int64_t days =
        std::max((turn.now - turn.world.begin).Ticks(), std::int64_t{0}) / engine::TimeSpan::TicksPerDay;
    // Experience begins between 1,800 and 31,799 and grows by 60 to 359 a day.
    Person rival{.userID = userID,
                 .experience = 1'800 + Pick(userID, Start, 30'000) + days * (60 + Pick(userID, Growth, 300)),
                 .lastSeen = LastVisitOf(userID, turn.now)};
    // The records follow from experience, so they fit together. 10,000 gives 6 here, hence main
    // stage 11, hard stage 3 and a combo from 260 to 319. From 24,000 on it stays at 15.
    const auto reached = static_cast<std::int32_t>(std::min<std::int64_t>(rival.experience / 1'600, 15));
    rival.profile = {.UserNickname = NameOf(userID),
                     .UserRecordInfo = Shared::CUserRecordInfo{.MaxMainStage = 5 + reached,
                                                               .MaxHardStage = reached / 2,
                                                               .MaxCombo = 80 + 30 * reached + Pick(userID, Record, 60),
                                                               .MaxGoldPunchKill = 20 + 4 * reached,
                                                               .MaxDefenseWaveCount = 3 + reached / 3}};
    for (const auto slot :
         {EProfileItemSlotType::Portrait, EProfileItemSlotType::PortraitEdge, EProfileItemSlotType::Title,
          EProfileItemSlotType::TitleEdge, EProfileItemSlotType::TitleBackground}) {
        // The single element that the other slots begin with is 0, which means nothing attached
        // and is skipped below.
        std::vector<std::int32_t> choices(slot == EProfileItemSlotType::Portrait ? 0 : 1); // most can also be empty
        for (const ItemProfileTable* row : turn.rows.FindAll<ItemProfileTable>()) {
            if (row->subType == slot)
                choices.push_back(row->ID);
        }
        if (choices.empty())
            continue;
        // With the slot in the purpose, each slot is picked apart from the others.
        const std::int32_t choice =
            Pick(userID, Decoration + static_cast<std::int32_t>(slot), static_cast<std::int32_t>(choices.size()));
        if (const std::int32_t itemID = choices[static_cast<std::size_t>(choice)]; itemID != 0)
            rival.decorations.ProfileItemAttachDictionary[slot] = itemID;
    }
    // Comes after the loop, as it takes away what the rounds following the title have attached.
    if (DecorationOf(rival, EProfileItemSlotType::Title) == 0) { // nobody frames an empty sign
        rival.decorations.ProfileItemAttachDictionary.erase(EProfileItemSlotType::TitleEdge);
        rival.decorations.ProfileItemAttachDictionary.erase(EProfileItemSlotType::TitleBackground);
    }
    return rival;
}

}

// Needs the same result in every run, hence fixed arithmetic on unsigned numbers, whose overflow
// is well defined, and no random source. The shifts bind tighter than the xor. Without choices it
// gives 0 instead of dividing by zero.
std::int32_t Pick(std::int64_t userID, std::int32_t purpose, std::int32_t choices)
{
    std::uint64_t mixed = static_cast<std::uint64_t>(userID) * 0x9E3779B97F4A7C15U +
                          static_cast<std::uint64_t>(purpose) * 0xD1B54A32D192ED03U;
    mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9U;
    mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EBU;
    return choices > 0 ? static_cast<std::int32_t>((mixed ^ mixed >> 31) % static_cast<std::uint64_t>(choices)) : 0;
}

std::optional<Person> Find(const Turn& turn, std::int64_t userID)
{
    // Taken from the turn and not from the world's list, whose entry is only as new as the last
    // ShowOneself.
    if (userID == turn.player.userID)
        return Person{.userID = userID,
                      .experience = turn.player.experience.Exp,
                      .profile = turn.player.profile,
                      .decorations = turn.player.decorations,
                      .lastSeen = turn.now};
    // Numbers from FirstRival + 600 on are nobody, and are not sought among the players either.
    if (IsRival(userID))
        return userID < FirstRival + RivalCount ? std::optional(RivalOf(turn, userID)) : std::nullopt;
    const Person* known = FindIn(turn.world.players, &Person::userID, userID);
    return known != nullptr ? std::optional(*known) : std::nullopt;
}

void ShowOneself(Turn& turn)
{
    // Find always has an answer for the player's own number, so the result needs no check.
    EntryOf(turn.world.players, &Person::userID, turn.player.userID) = *Find(turn, turn.player.userID);
}

// 0 stands for an empty slot, whether or not the slot has an entry.
std::int32_t DecorationOf(const Person& person, EProfileItemSlotType slot)
{
    const auto& attached = person.decorations.ProfileItemAttachDictionary;
    const auto item = attached.find(slot);
    return item != attached.end() ? item->second : 0;
}

}

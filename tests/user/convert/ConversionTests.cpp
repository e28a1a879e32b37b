/*
 * Checks conversions that turn text, enum values, grades, languages, clear times and held records
 * into what the rest of the program works with. The tests share no state: each calls the functions
 * directly on values written beside the expectation. The inputs lean towards the edges, such as
 * empty fields, numbers too large for 32 bits, values without a counterpart and lists that are too
 * short, so the expectations also record which fallback applies.
 */
#include "user/convert/DataConvert.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/EquipFilterFunction.h"
#include "user/convert/ParseConvert.h"
#include "user/convert/SpriteNameConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/DungeonClearGrade.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <stdexcept>

using namespace Tarnwick;
using testing::ElementsAre;

namespace {

TEST(ParseConvert, NumberLists)
{
    using ParseConvert::ESplitOption;
    // An empty field reads as 0 by default, which keeps the later numbers at their positions.
    // DropEmpty gives up the positions and leaves two numbers.
    EXPECT_THAT(ParseConvert::Parse("1,,3", ','), ElementsAre(1, 0, 3));
    EXPECT_THAT(ParseConvert::Parse("1,,3", ',', ESplitOption::DropEmpty), ElementsAre(1, 3));
    // A field that is no number becomes 0 instead of ending the parse. That covers the letter,
    // 99999999999, which is beyond 32 bits, and the double sign in "+-4". A space after the 7 and
    // a single sign are accepted.
    EXPECT_THAT(ParseConvert::Parse("7 ,x, 99999999999,+4,-4,+-4", ','), ElementsAre(7, 0, 0, 4, -4, 0));

    const auto groups = [](std::string_view text) { return ParseConvert::ParseWithHeader(text, {'[', ']'}, ','); };
    EXPECT_THAT(groups("[1001,1002][2001]"), ElementsAre(ElementsAre(1001, 1002), ElementsAre(2001)));
    // Text outside the brackets is skipped, and a group that is never closed is dropped, so
    // neither x, y nor the 5 shows up.
    EXPECT_THAT(groups("x[4]y[5"), ElementsAre(ElementsAre(4)));
    // A second opening bracket within a group is passed over without starting a new one, so the
    // digits on both sides join into 12. The empty group adds no list.
    EXPECT_THAT(groups("[1[2][]"), ElementsAre(ElementsAre(12)));
}

TEST(EquipFilterFunction, SetsOfSlots)
{
    using enum EEquipFilter;
    const EEquipFilter two = EquipFilterFunction::Add(Weapon, Armor);
    EXPECT_TRUE(EquipFilterFunction::CheckMultiple(two));
    EXPECT_FALSE(EquipFilterFunction::CheckMultiple(Weapon));
    EXPECT_FALSE(EquipFilterFunction::CheckMultiple(None));
    EXPECT_TRUE(EquipFilterFunction::CheckContain(two, Weapon));
    // Containing means that the first set holds all slots of the second, so one slot does not
    // contain a pair. None is the special case: Weapon contains it, but None does not contain
    // itself.
    EXPECT_FALSE(EquipFilterFunction::CheckContain(Weapon, two));
    EXPECT_TRUE(EquipFilterFunction::CheckContain(Weapon, None));
    EXPECT_FALSE(EquipFilterFunction::CheckContain(None, None));
    EXPECT_EQ(EquipFilterFunction::Remove(two, Weapon), Armor);

    // The armor is the same in both states and the boots are set to -1, so only the glove, which
    // gets a real UID, is reported as an update.
    RawEquipInstalledState before;
    before.ArmorUID = 7;
    RawEquipInstalledState after = before;
    after.GloveUID = 5;
    after.BootsUID = -1;
    EXPECT_EQ(EquipFilterFunction::CheckUpdateInstalled(before, after), Glove);
}

TEST(EnumConvert, SlotsBelongTogetherByName)
{
    using Shared::EEquipSlot;
    struct Case
    {
        EEquipSlot slot;
        EEquipType type;
        EUpCostType cost;
        EEquipFilter filter;
    };
    // Each row ties one slot to its equipment type, cost type and filter, so the filter is reached
    // by three routes that must agree. The weapon row uses Staff because equipment types name
    // kinds of weapon, not the slot. The last type is given by number and must end in None for
    // both filter and cost.
    for (const Case& each : {
             Case{EEquipSlot::Weapon, EEquipType::Staff, EUpCostType::Weapon, EEquipFilter::Weapon},
             Case{EEquipSlot::Glove, EEquipType::Glove, EUpCostType::Glove, EEquipFilter::Glove},
             Case{EEquipSlot::Amulet, EEquipType::Amulet, EUpCostType::Amulet, EEquipFilter::Amulet},
             Case{EEquipSlot::Armor, EEquipType::Armor, EUpCostType::Armor, EEquipFilter::Armor},
             Case{EEquipSlot::Pants, EEquipType::Pants, EUpCostType::Pants, EEquipFilter::Pants},
             Case{EEquipSlot::Boots, EEquipType::Boots, EUpCostType::Boots, EEquipFilter::Boots},
             Case{EEquipSlot::None, static_cast<EEquipType>(1006), EUpCostType::None, EEquipFilter::None},
         }) {
        EXPECT_EQ(EnumConvert::EquipSlot2EquipFilter(each.slot), each.filter);
        EXPECT_EQ(EnumConvert::Equip2EquipFilter(each.type), each.filter);
        EXPECT_EQ(EnumConvert::UpCost2EquipFilter(each.cost), each.filter);
        EXPECT_EQ(EnumConvert::Equip2UpCost(each.type), each.cost);
    }
}

TEST(EnumConvert, SignInKindsAndShortcuts)
{
    using Shared::EAuthType;
    // ALL does not include the guest login, while None is matched by Logout.
    EXPECT_FALSE(EnumConvert::CheckExistLogin(EAuthType::ALL, ELoginAuth::Guest));
    EXPECT_TRUE(EnumConvert::CheckExistLogin(EAuthType::ALL, ELoginAuth::Apple));
    EXPECT_TRUE(EnumConvert::CheckExistLogin(EAuthType::None, ELoginAuth::Logout));
    EXPECT_EQ(static_cast<int>(EnumConvert::GetAuthAble()), 11);

    EXPECT_EQ(EnumConvert::ShortCut2ShortCutEx(EShortCut::SeasonPass), EShortCutEx::SeasonPass);
    // A shortcut without a counterpart in the other enum falls back to None.
    EXPECT_EQ(EnumConvert::ShortCut2ShortCutEx(EShortCut::Shop_HotPackage), EShortCutEx::None);
    EXPECT_EQ(EnumConvert::ShortCut2ShortCutEx(EShortCut::Event), EShortCutEx::None);
}

TEST(SpriteNameConvert, GradesShareFrames)
{
    EXPECT_EQ(SpriteNameConvert::GetSpriteNameSlotBgByGrade(0), "frame_item_0_empty");
    EXPECT_EQ(SpriteNameConvert::GetSpriteNameSlotBgByGrade(5), "frame_item_5");
    // Grade 8 borrows the frame of grade 6, yet grade 10 has a frame of its own, so the name can't
    // be had by capping the grade.
    EXPECT_EQ(SpriteNameConvert::GetSpriteNameSlotBgByGrade(8), "frame_item_6");
    EXPECT_EQ(SpriteNameConvert::GetSpriteNameSlotBgByGrade(10), "frame_item_10");
    EXPECT_EQ(SpriteNameConvert::GachaBoxByGrade(6), "icon_gachabox_01");
}

TEST(StringKey, PagesByLanguage)
{
    using Ostrafell::Wirestead::NetworkCommon::EServerGroupType;
    using namespace StringKey;
    EXPECT_EQ(URL::Twitter::GetCommunityURL(ELaunguageType::KR), "");
    EXPECT_EQ(URL::Discord::GetCommunityURL(ELaunguageType::CN1), URL::Discord::GetCommunityURL(ELaunguageType::DE));
    EXPECT_EQ(URL::Coupon::GetCouponUrl(EServerGroupType::Dev, ELaunguageType::JP), "");
    // The Japanese page is the English one with a language parameter, so the expectation is built
    // from the English result and holds when the address changes.
    EXPECT_EQ(URL::Coupon::GetCouponUrl(EServerGroupType::Release, ELaunguageType::JP),
              URL::Coupon::GetCouponUrl(EServerGroupType::Release, ELaunguageType::EN) + "?languageCode=ja");
}

TEST(DungeonClearGrade, LongerTimesEarnMore)
{
    // Each row holds the time from which it applies, the grade and the reward. The limit is
    // inclusive: 59.9 is still grade 1, 60 is grade 2, and 120 stays in the last row with reward
    // 13. Grade 4 has no row, so its reward is 0.
    const std::vector<DungeonTable::StarValue> stars{{0, 0, 10}, {30, 1, 11}, {60, 2, 12}, {90, 3, 13}};
    const DungeonClearGrade grades(stars);
    EXPECT_EQ(grades.CheckGrade(59.9), 1);
    EXPECT_EQ(grades.CheckGrade(60), 2);
    EXPECT_EQ(grades.CheckRewardID(120), 13);
    EXPECT_EQ(grades.GetRewardID(4), 0);

    // With only two rows, even a time of 0 gives grade 3, and as no row carries that grade the
    // reward is 0.
    const DungeonClearGrade shortList(std::span(stars).first(2));
    EXPECT_EQ(shortList.CheckGrade(0), 3);
    EXPECT_EQ(shortList.CheckRewardID(0), 0);
}

TEST(DataConvert, WornPieces)
{
    HeldRecords<EquipmentUid, UserItemEquipData> equips;
    // The value is 2^32 + 5. A piece with UID 5 is held as well, so a UID cut to 32 bits would
    // find the wrong piece rather than none.
    const EquipmentUid armor = 4'294'967'301; // would be 5 in 32 bits
    for (const EquipmentUid uid : {EquipmentUid{1}, EquipmentUid{5}, armor}) {
        const auto equip = std::make_shared<UserItemEquipData>();
        equip->UID = uid;
        equips.insert({uid, equip});
    }
    EquipInstalledState installed;
    installed.ArmorUID = armor;
    installed.GloveUID = 99;
    const EquipInstalledData data = DataConvert::BuildInstalledDatas(installed, equips);
    // No weapon is set above, so this relies on a new state already wearing UID 1. UID 99 is not
    // among the held pieces and leaves the glove null.
    EXPECT_EQ(data.weaponData, equips.at(1));
    EXPECT_EQ(data.armorData, equips.at(armor));
    EXPECT_EQ(data.gloveData, nullptr);
    EXPECT_FALSE(data.CheckExistUID(5));
    EXPECT_EQ(data.GetState().CheckWhereExistUID(armor), EEquipFilter::Armor);

    // One walk after the other, each over all slots in their order.
    for (int walk = 0; walk < 2; ++walk) {
        std::vector<EEquipFilter> slots;
        // The MoveNext that returns false must also rewind, or the second walk would find no
        // slots.
        while (installed.MoveNext())
            slots.push_back(installed.CurrentPos());
        EXPECT_TRUE(std::ranges::equal(slots, EquipSlots));
    }
}

TEST(DataConvert, CostsAndChanges)
{
    // The argument counts from 0, so 9 selects step 10 and 10 is already past the last step.
    EXPECT_EQ(DataConvert::DailyShopResetConsumeID(9), EGlobalRuleID::DAILYSHOP_REROLL_STEP_10_CONSUME_ID);
    EXPECT_EQ(DataConvert::DailyShopResetConsumeID(10), EGlobalRuleID::DAILYSHOP_REROLL_STEP_MAX);
    // Only the first two numbers of each list are used, so the 3 is dropped. A list with fewer
    // than two throws.
    EXPECT_THAT(DataConvert::ConvertTwoIntList({{1, 2, 3}, {4, 5}}), ElementsAre(std::pair(1, 2), std::pair(4, 5)));
    EXPECT_THROW(DataConvert::ConvertTwoIntList({{1}}), std::out_of_range);

    PureItemTicketData ticket;
    ticket.ItemTicketID = 3;
    ticket.Count = 8;
    const auto change = DataConvert::Item_Pure2Update_Data(&ticket);
    ASSERT_TRUE(change);
    EXPECT_EQ(change->value1, 3);
    EXPECT_EQ(change->count, 8);
    const PureItemPlayerData character;
    // Character data has no such change to report, so the result is empty and callers must test it
    // before reading.
    EXPECT_FALSE(DataConvert::Item_Pure2Update_Data(&character));
}

}

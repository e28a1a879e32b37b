#include "engine/Error.h"
#include "engine/formats/ProtocolBuffers.h"
#include "support/SampleMessage.h"

#include <gmock/gmock.h>

namespace {

using engine::DateTime;
using engine::TimeSpan;
using samples::BossRanking;
using samples::EResult;
using samples::ESlot;
using samples::Message;
using samples::Ranking;
using Bytes = std::vector<std::uint8_t>;

Message With(void (*fill)(Message&))
{
    Message message;
    fill(message);
    return message;
}

TEST(ProtocolBuffers, WritesTheseBytes)
{
    const struct
    {
        Message message;
        Bytes bytes;
    } cases[] = {
        {Message(), {}},
        {With([](Message& m) { m.Code = EResult::Refused; }),
         {0x10, 0x9C, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0x01}},
        {With([](Message& m) { m.Numbers = {1, 2, 0}; }), {0x48, 1, 0x48, 2, 0x48, 0}},
        {With([](Message& m) { m.Children.resize(2); }), {0x0A, 0, 0x0A, 0}},
        {With([](Message& m) { m.Envelopes = {{7, 8}, {}}; }), {0x22, 2, 7, 8, 0x22, 0}},
        {With([](Message& m) { m.Slots = {{ESlot::None, 0}, {ESlot::Weapon, 300}}; }),
         {0x5A, 4, 8, 0, 0x10, 0, 0x5A, 5, 8, 1, 0x10, 0xAC, 2}},
        {With([](Message& m) { m.maybe = 0; }), {0x80, 0x01, 0}},
        {With([](Message& m) { m.ratio = 1; }), {0x8D, 0x01, 0, 0, 0x80, 0x3F}},
        // Times: whole days, seconds, the epoch, "no end", and "never" where it is not the default.
        {With([](Message& m) { m.Time = DateTime(2024, 1, 1); }), {0x62, 4, 0x08, 0x96, 0xB4, 0x02}},
        {With([](Message& m) { m.Time = DateTime(2024, 1, 1, 12, 30, 15); }),
         {0x62, 8, 0x08, 0xAE, 0xC1, 0x95, 0xD9, 0x0C, 0x10, 0x03}},
        {With([](Message& m) { m.Time = DateTime::UnixEpoch(); }), {0x62, 0}},
        {With([](Message& m) { m.Time = DateTime::Largest(); }), {0x62, 4, 0x08, 0x02, 0x10, 0x0F}},
        {With([](Message& m) { m.Seen = DateTime::Smallest(); }), {0x52, 4, 0x08, 0x01, 0x10, 0x0F}},
        // A derived record sits in its base's message, also when it has nothing to say.
        {With([](Message& m) { m.first = std::make_unique<BossRanking>(); }), {0x7A, 3, 0xA2, 0x06, 0}},
        {With([](Message& m) {
             m.first = std::make_unique<BossRanking>();
             m.first->UserID = 9;
             m.first->Rank = 2;
             m.first->Nickname = "A";
         }),
         {0x7A, 10, 0x08, 2, 0x18, 9, 0xA2, 0x06, 3, 0x0A, 1, 'A'}},
    };
    for (const auto& [message, bytes] : cases) {
        EXPECT_EQ(engine::WriteMessage(message), bytes);
        EXPECT_EQ(engine::WriteMessage(engine::ReadMessage<Message>(bytes)), bytes);
    }
}

TEST(ProtocolBuffers, ReadsWhatItWrote)
{
    Message message;
    message.Children.resize(30);
    message.Children[29].Children.resize(1);
    message.Children[29].Children[0].words = {"deep", std::string(5000, 'x')}; // more than the first buffer holds
    message.Count = -1;
    message.Envelopes = {{1}, {}};
    message.Flag = true;
    message.Grade = 255;
    message.Level = -300;
    message.Names = {{-1, ""}, {5, "five"}};
    message.Numbers = {0, 1 << 30, -1};
    message.Seen = DateTime(2024, 2, 29, 1, 2, 3, 4);
    message.Time = DateTime(7);
    message.Unique = std::numeric_limits<std::int64_t>::min();
    message.Winner = std::make_shared<Ranking>();
    message.zBytes = {0, 1};
    message.zDouble = -0.5;
    message.zSpan = TimeSpan(-TimeSpan::TicksPerHour);

    const Bytes bytes = engine::WriteMessage(message);
    const auto read = engine::ReadMessage<Message>(bytes);
    ASSERT_EQ(read.Children.size(), 30u);
    EXPECT_EQ(read.Children[29].Children.at(0).words, message.Children[29].Children[0].words);
    EXPECT_EQ(read.Count, message.Count);
    EXPECT_EQ(read.Envelopes, message.Envelopes);
    EXPECT_EQ(read.Flag, message.Flag);
    EXPECT_EQ(read.Grade, message.Grade);
    EXPECT_EQ(read.Level, message.Level);
    EXPECT_EQ(read.Names, message.Names);
    EXPECT_EQ(read.Numbers, message.Numbers);
    EXPECT_EQ(read.Seen, message.Seen);
    EXPECT_EQ(read.Time, message.Time);
    EXPECT_EQ(read.Unique, message.Unique);
    EXPECT_NE(read.Winner, nullptr);
    EXPECT_EQ(read.first, nullptr);
    EXPECT_EQ(read.zBytes, message.zBytes);
    EXPECT_EQ(read.zDouble, message.zDouble);
    EXPECT_EQ(read.zSpan, message.zSpan);
}

TEST(ProtocolBuffers, SkipsUnknownNumbersAndKeepsUnknownEnumerators)
{
    // Numbers 50 to 53, one for each wire type.
    const Bytes bytes = {0x90, 3, 0xFF, 1, 0x99, 3, 1, 2, 3, 4, 5,    6,  7,    8,
                         0xA2, 3, 1,    9, 0xAD, 3, 1, 2, 3, 4, 0x10, 77, 0x18, 5};
    const auto message = engine::ReadMessage<Message>(bytes);
    EXPECT_EQ(message.Count, 5);
    EXPECT_EQ(static_cast<int>(message.Code), 77);
}

TEST(ProtocolBuffers, ARecordThatComesTwiceIsOne)
{
    const auto message = engine::ReadMessage<Message>(Bytes{0x72, 4, 0x08, 1, 0x10, 2, 0x72, 2, 0x10, 3});
    EXPECT_EQ(message.Winner->Rank, 1);
    EXPECT_EQ(message.Winner->Score, 3);
}

TEST(ProtocolBuffers, RefusesDamagedMessages)
{
    Bytes many;
    for (int index = 0; index < 500'000; ++index)
        many.insert(many.end(), {0x0A, 0});
    Bytes deep;
    for (int depth = 0; depth < 70; ++depth) {
        Bytes outer = {0x0A};
        if (deep.size() >= 0x80)
            outer.push_back(static_cast<std::uint8_t>(deep.size() | 0x80));
        outer.push_back(static_cast<std::uint8_t>(deep.size() < 0x80 ? deep.size() : deep.size() >> 7));
        outer.insert(outer.end(), deep.begin(), deep.end());
        deep = std::move(outer);
    }
    const struct
    {
        std::string_view what;
        Bytes bytes;
    } cases[] = {
        {"a number as text", {0x1A, 1, 5}},
        {"a packed list", {0x4A, 2, 1, 2}},
        {"cut behind a tag", {0x18}},
        {"cut in a number", {0x18, 0x80}},
        {"a number of eleven bytes", {0x68, 0x80, 0x80, 0x80, 0x80, 0x80, 0x80, 0x80, 0x80, 0x80, 0x80, 0x01}},
        {"a length past the end", {0x9A, 1, 0xFF, 0xFF, 0xFF, 0xFF, 0x0F, 1}},
        {"256 in a byte", {0x30, 0x80, 2}},
        {"a time past the calendar", {0x62, 6, 0x08, 0x80, 0x80, 0x80, 0x80, 0x20}},
        {"a time in an unknown unit", {0x62, 4, 0x08, 2, 0x10, 6}},
        {"a time whose count is bytes", {0x62, 3, 0x0A, 1, 2}},
        {"an entry whose text is a number", {0x42, 4, 0x08, 1, 0x10, 2}},
        {"a derived record that is a number", {0x7A, 3, 0xA0, 0x06, 1}},
        {"a megabyte that asks for hundreds", many},
        {"number 0", {0x00, 0}},
        {"a group", {0x9B, 3}},
        {"70 nested records", deep},
    };
    for (const auto& [what, bytes] : cases)
        EXPECT_THROW(engine::ReadMessage<Message>(bytes), engine::Error) << what;
}

}

/*
 * Pins down the bytes that client and server exchange. Packets are turned into envelopes with
 * CMessage::Of and ToArray, and read back with the CMessage constructor and ToPacketData. Exact
 * byte strings guard the layout, round trips guard compression and bulk messages, and damaged
 * input has to end in an engine::Error rather than in a packet.
 */
#include "engine/Error.h"
#include "engine/formats/ProtocolBuffers.h"
#include "net/client/CMessage.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/BossChallengePackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/PacketIDs.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/SystemPackets.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdio>
#include <random>

using namespace Ostrafell::Wirestead::NetworkCommon;
using namespace Tarnwick::Packet;

namespace {

using Bytes = std::vector<std::uint8_t>;

std::string Hex(const Bytes& bytes)
{
    std::string text;
    char digits[4];
    for (const std::uint8_t byte : bytes) {
        std::snprintf(digits, sizeof(digits), "%02x ", byte);
        text += digits;
    }
    return text;
}

// Gives an empty string when the bytes can be read. Only engine::Error is caught, so an exception
// of another type fails the test that called this.
std::string ErrorOf(const Bytes& datas)
{
    try {
        CMessage(datas).ToPacketData();
        return "";
    } catch (const engine::Error& error) {
        return error.what();
    }
}

TEST(CMessage, BytesOfTheProtocol)
{
    // The envelope starts with nine bytes: the packet ID with its low byte first (0b 04 is 1035),
    // one byte that tells whether the body is compressed, and the body's length, here 15. The flag
    // that is false takes no bytes in the body.
    EXPECT_EQ(Hex(CMessage::Of(C2GSPacketData::CPurchaseProductRequest{
                                   7, Tarnwick::Shared::CInAppPurchaseInfo{"p", "o", "t", false, true}})
                      .ToArray()),
              "0b 04 00 00 00 0f 00 00 00 0a 0b 10 01 1a 01 70 22 01 6f 2a 01 74 10 07 ");

    // A list keeps its zeros.
    EXPECT_EQ(Hex(engine::WriteMessage(C2GSPacketData::CMergeEquipItemRequest{7, {1, 2, 0}})),
              "10 07 18 01 18 02 18 00 ");

    // A derived record lies inside its base's message.
    Tarnwick::Shared::CBossChallengeSeasonRecordInfo record;
    // Rank and user ID are fields 1 and 3 of the outer message. The tag a2 06 is 802, which means
    // field 100 with a length, and its three bytes hold the nickname.
    record.UserID = 9;
    record.Rank = 2;
    record.Nickname = "A";
    EXPECT_EQ(Hex(engine::WriteMessage(record)), "08 02 18 09 a2 06 03 5a 01 41 ");
}

TEST(CMessage, LongLoginsAreCompressed)
{
    const auto loginOf = [](std::string token) {
        return C2GSPacketData::CLoginRequest{Tarnwick::Shared::CLoginInfo{.PushToken = std::move(token)}};
    };
    // Lengths from 128 to 16383 take two bytes in this format, so the overhead measured with 1000
    // characters also holds for tokens near 2000.
    const std::size_t overhead = engine::WriteMessage(loginOf(std::string(1000, 'a'))).size() - 1000;

    // A body of 1999 bytes is the longest that still goes out as it is; the tokens below make it
    // exactly 2000.
    const CMessage plain = CMessage::Of(loginOf(std::string(1999 - overhead, 'a')));
    EXPECT_FALSE(plain.IsCompressed);
    EXPECT_EQ(plain.ToArray().size(), 9u + 1999);

    std::mt19937 random(1);
    std::string noise;
    while (noise.size() < 2000 - overhead)
        noise += static_cast<char>(' ' + random() % 95);
    // One token shrinks well and the other hardly at all, yet both must be marked as compressed
    // and come back whole. The compressed body begins with its unpacked length, low byte first.
    for (const std::string& token : {std::string(2000 - overhead, 'a'), noise}) {
        const Bytes sent = CMessage::Of(loginOf(token)).ToArray();
        EXPECT_EQ(sent[4], 1);
        EXPECT_EQ(sent[9] + 256 * sent[10], 2000);
        const PacketData received = CMessage(sent).ToPacketData();
        ASSERT_NE(received.As<C2GSPacketData::CLoginRequest>(), nullptr);
        EXPECT_EQ(received.As<C2GSPacketData::CLoginRequest>()->LoginInfo->PushToken, token);
        EXPECT_EQ(received.As<C2GSPacketData::CUserLogRequest>(), nullptr);
    }
}

TEST(CMessage, BulkHoldsWholeEnvelopes)
{
    const CMessage money = CMessage::Of(GS2CPacketData::CNotifyMoneyInfo{.Gold = 100});
    const CMessage bulk = CMessage::Of(S2CSystemPacketData::CBulkMessageResponse{{money.ToArray(), money.ToArray()}});
    EXPECT_EQ(bulk.PacketID, S2CSystemPacket::BulkPacketResponse);
    const PacketData received = CMessage(bulk.ToArray()).ToPacketData();
    const auto* answer = received.As<S2CSystemPacketData::CBulkMessageResponse>();
    ASSERT_NE(answer, nullptr);
    ASSERT_EQ(answer->BulkMessageDataList.size(), 2u);
    // An entry of the bulk has its own nine-byte header, so it is opened just like a message that
    // came alone.
    const PacketData inner = CMessage(answer->BulkMessageDataList[1]).ToPacketData();
    EXPECT_EQ(inner.As<GS2CPacketData::CNotifyMoneyInfo>()->Gold, 100);
}

TEST(CMessage, DamagedBytesAreErrors)
{
    const Bytes answer = CMessage::Of(GS2CPacketData::CPurchaseProductResponse{
                                          .ErrorCode = Tarnwick::Shared::EErrorCode::SHOP_NOT_FOR_SALES})
                             .ToArray();
    EXPECT_EQ(ErrorOf(answer), "");
    // Cuts the answer at each length short of the whole, through the header as well as the body.
    for (std::size_t size = 0; size < answer.size(); ++size)
        EXPECT_NE(ErrorOf(Bytes(answer.begin(), answer.begin() + size)), "") << size;

    EXPECT_EQ(ErrorOf({0x60, 0x08, 0, 0, 0, 0, 0, 0, 0}), "packetMeta is null - 2144");
    EXPECT_EQ(ErrorOf({0, 0, 0, 0, 0, 0, 0, 0, 0}), "packetMeta is null - None");
    // The ID is 2000 and the body a single 0xff, a number that announces a further byte which
    // never comes. Only the start of the text is compared, since the rest is the reader's own
    // message.
    EXPECT_THAT(ErrorOf({0xd0, 0x07, 0, 0, 0, 1, 0, 0, 0, 0xff}),
                testing::StartsWith("Failed Deserialize : Tarnwick.Packet.GS2CPacketData+CLoginResponse Exception : "));
    // 4 GB out of one byte.
    EXPECT_NE(ErrorOf({0xd0, 0x07, 0, 0, 1, 9, 0, 0, 0, 0xff, 0xff, 0xff, 0xff, 1, 0, 0, 0, 0}), "");
}

}

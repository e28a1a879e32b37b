// Reading and writing the state that a login brings, by record descriptions and by generated code.

#include "engine/formats/ProtocolBuffers.h"
#include "net/client/CPacketConverter.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/CharacterPackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/LoginState.pb.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/StagePackets.h"

#include <benchmark/benchmark.h>

namespace {

using Ostrafell::Wirestead::NetworkCommon::CPacketConverter;
using namespace Tarnwick::Packet::GS2CPacketData;
using namespace Tarnwick::Shared;
using Bytes = std::vector<std::uint8_t>;

// A fixed time keeps the encoded bytes the same from run to run, so that timings can be compared.
const engine::DateTime now(2024, 5, 6, 7, 8, 9);

// Holds a whole login's packets with made-up but repeatable contents. The braces fill fields by
// position, so changing the order of a packet's fields changes this data or stops it from
// compiling.
struct LoginState
{
    CNotifyEternalStateInfo eternal{1001, 812, 640, 95, true, 600};
    CNotifyFirstIAPRewardedInfo purchases{true, true};
    CNotifyExpInfo experience{1'234'567};
    CNotifyStaminaInfo stamina{28, 1, now, 2, now, now};
    CNotifyMoneyInfo money{98'765'432, 4'321, 77, 1'500};
    CNotifyItemEquipListInfo equipment;
    CNotifyAttachedItemEquipInfo worn;
    CNotifyCoreListInfo cores;
    CNotifyStageListInfo stages;
    CNotifyStageIdleInfo idle{CStageIdelInfo{now, 90, 1, now, 2, now, true}};
    CNotifyQuestListInfo quests{{}, now, now, now};
    CNotifyCharacterInfo characters;
    CNotifyUserProfileInfo profile{"Wanderer", false, CUserRecordInfo{120, 40, 312, 25, 18}};
    // Stays at its default values, so the set also holds a message with nothing filled in.
    CGetUserInfoResponse answer;

    LoginState()
    {
        for (std::int32_t i = 0; i < 300; ++i) {
            // The ids start at 2 to the power of 32, so they need more than 32 bits. The
            // remainders vary the other fields in repeating patterns: i = 45 gives 200,105, then
            // 4, 46 and true.
            const std::int64_t uid = 4'294'967'296 + 17 * i;
            equipment.ItemEquipList.push_back({uid, 200'100 + i % 40, static_cast<std::uint8_t>(1 + i % 7),
                                               static_cast<std::int16_t>(1 + i % 60), i % 9 == 0});
        }
        for (int slot = 1; slot <= 6; ++slot)
            worn.AttachedItemEquipDic[static_cast<EEquipSlot>(slot)] = 4'294'967'296 + 17 * slot;
        for (std::int32_t i = 0; i < 60; ++i)
            cores.CoreList.push_back({5'000 + i, static_cast<std::int16_t>(i % 12), i % 12 == 0});
        for (std::int32_t i = 0; i < 200; ++i)
            stages.StageList.push_back({10'000 + i, 4 + i % 5, 3, 3, 95 + i % 80, 20, 3, 1'800 + i, 60, 4, 0});
        for (std::int32_t i = 0; i < 80; ++i)
            quests.QuestList.push_back({300 + i, 1 + i % 6, 10 * i, EQuestState::Progress});
        for (std::int32_t i = 0; i < 12; ++i)
            characters.CharacterList.push_back({1'001 + i, static_cast<std::int16_t>(5 * i), i == 0});
    }
};

// One message of the login in both forms.
struct Message
{
    // Describes the record's fields; the converter needs it because the record itself is kept
    // without its type.
    const engine::RecordType* type;
    // Points into the LoginState and does not own it, so the login has to outlive the message.
    const void* record;
    // The encoded form, which both readers take as their input.
    Bytes bytes;
    // Holds the same contents as the record. The generated writer encodes it, and the generated
    // reader uses it to create empty messages of its class.
    std::unique_ptr<google::protobuf::Message> generated;
};

// The result keeps pointers into the login, so never pass a temporary.
std::vector<Message> MessagesOf(const LoginState& login)
{
    std::vector<Message> messages;
    // The second argument only tells the lambda which generated class to use; its value is
    // ignored.
    const auto add = [&]<class Generated>(const auto& record, Generated) {
        Bytes bytes = engine::WriteMessage(record);
        auto generated = std::make_unique<Generated>();
        // The generated class must accept the bytes and need exactly as many to write them again.
        // Otherwise the two sides would be timed on different work, so the program stops, in
        // release builds too.
        if (!generated->ParseFromArray(bytes.data(), static_cast<int>(bytes.size())) ||
            generated->ByteSizeLong() != bytes.size())
            std::abort(); // the two do not mean the same
        // The bytes are moved only here, after the check has read them.
        messages.push_back({&engine::RecordOf<std::remove_cvref_t<decltype(record)>>(), &record, std::move(bytes),
                            std::move(generated)});
    };
    add(login.eternal, generated::CNotifyEternalStateInfo());
    add(login.purchases, generated::CNotifyFirstIAPRewardedInfo());
    add(login.experience, generated::CNotifyExpInfo());
    add(login.stamina, generated::CNotifyStaminaInfo());
    add(login.money, generated::CNotifyMoneyInfo());
    add(login.equipment, generated::CNotifyItemEquipListInfo());
    add(login.worn, generated::CNotifyAttachedItemEquipInfo());
    add(login.cores, generated::CNotifyCoreListInfo());
    add(login.stages, generated::CNotifyStageListInfo());
    add(login.idle, generated::CNotifyStageIdleInfo());
    add(login.quests, generated::CNotifyQuestListInfo());
    add(login.characters, generated::CNotifyCharacterInfo());
    add(login.profile, generated::CNotifyUserProfileInfo());
    add(login.answer, generated::CGetUserInfoResponse());
    return messages;
}

const std::vector<Message>& Messages()
{
    // The login is declared first because the messages point into it. Both are built on the first
    // call and then shared by the four benchmarks.
    static const LoginState login;
    static const std::vector<Message> messages = MessagesOf(login);
    return messages;
}

// One iteration reads all 14 messages, so a result is the time for a whole login and not for one
// packet. The other three benchmarks count in the same way, which makes their numbers comparable.
void ReadLogin(benchmark::State& state)
{
    for (auto _ : state) {
        for (const Message& message : Messages())
            benchmark::DoNotOptimize(CPacketConverter::Deserialize(*message.type, message.bytes));
    }
}
BENCHMARK(ReadLogin);

void ReadLoginGenerated(benchmark::State& state)
{
    for (auto _ : state) {
        for (const Message& message : Messages()) {
            // New() gives an empty message of the same class, so each reading starts from nothing
            // and also pays for creating and freeing its record.
            const std::unique_ptr<google::protobuf::Message> record(message.generated->New());
            record->ParseFromArray(message.bytes.data(), static_cast<int>(message.bytes.size()));
            benchmark::DoNotOptimize(record.get());
        }
    }
}
BENCHMARK(ReadLoginGenerated);

void WriteLogin(benchmark::State& state)
{
    // DoNotOptimize keeps the compiler from dropping a result that nobody uses.
    for (auto _ : state) {
        for (const Message& message : Messages())
            benchmark::DoNotOptimize(CPacketConverter::Serialize(*message.type, message.record));
    }
}
BENCHMARK(WriteLogin);

void WriteLoginGenerated(benchmark::State& state)
{
    for (auto _ : state) {
        // The contents were parsed from the same bytes while the messages were built, so both
        // writers encode equal data.
        for (const Message& message : Messages())
            benchmark::DoNotOptimize(message.generated->SerializeAsString());
    }
}
BENCHMARK(WriteLoginGenerated);

}

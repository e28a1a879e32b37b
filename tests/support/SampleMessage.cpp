/*
 * Tells the engine which members the sample records have. BossRanking names Ranking as its base,
 * so it lists just the member that it adds.
 */
#include "support/SampleMessage.h"

namespace samples {

ENGINE_DESCRIBE(Ranking, "Ranking")
{
    ENGINE_MEMBERS(UserID, Rank, Score);
}

ENGINE_DESCRIBE(BossRanking, "BossRanking")
{
    record.Base<Ranking>();
    ENGINE_MEMBERS(Nickname);
}

// Not in the order of their numbers.
ENGINE_DESCRIBE(Message, "Message")
{
    ENGINE_MEMBERS(zSpan, zDouble, zBytes, words, ratio, maybe, first, Winner, Unique, Time, Slots, Seen, Numbers,
                   Names, Level, Grade, Flag, Envelopes, Count, Children, Code);
}

}

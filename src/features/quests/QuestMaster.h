#pragma once

#include "gamedesign/tables/QuestTable.h"
#include "master/MasterFeature.h"

namespace Tarnwick {

class QuestMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // The first claims a quest, the second the boxes of a point track; each drops the other's types.
    void TryRewardQuest(EQuestType type, std::int32_t questID);
    void TryRewardQuestProgress(EQuestType type);
    void QuestRewardResponse(const Result<Listen::CQuestRewardResponse>& result) override;
    // Sent only while the guide quest asks for that visit.
    void TryContentsJoin(EContentJoinType type);
    void ContentsJoinResponse(const Result<Listen::CContentsJoinResponse>& result) override;
};

}

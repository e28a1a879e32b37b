#pragma once

#include "gamedesign/battle/combat/Hit.h"
#include "gamedesign/tuning/ShakeCameraData.h"

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// The pushes, pulls, knock-outs and camera shakes that hits name by key.
class ReactionConstants
{
public:
    using ShakeCameraData = CorvexSDK::Legacy::Game::ShakeCameraData;

    struct ReactionGroupInfo
    {
        std::string key;
        std::vector<std::string> groupList;
    };

    // Makes the look-ups below work, which find nothing before. Of equal keys the first counts.
    void Init() const;

    // Null, and false, when there is none.
    bool TryGetPushData(std::string_view key, const Hit::PushInfo*& data) const;
    bool TryGetPushGroupData(std::string_view key, const ReactionGroupInfo*& group) const;
    bool TryGetPullData(std::string_view key, const Hit::PullInfo*& data) const;
    bool TryGetPullGroupData(std::string_view key, const ReactionGroupInfo*& group) const;
    bool TryGetKnockOutData(std::string_view key, const Hit::KnockOutInfo*& data) const;
    bool TryGetKnockOutGroupData(std::string_view key, const ReactionGroupInfo*& group) const;
    bool TryGetShakeCameraData(std::string_view key, const ShakeCameraData*& data) const;

    // Put behind the push key of a dead monster that was scaled down.
    const std::string& DeadPushKeySuffixWhenScaleDown() const { return m_deadPushKeySuffixWhenScaleDown; }

private:
    ENGINE_DESCRIBES_PRIVATE(ReactionConstants);

    template <class T>
    using Index = std::unordered_map<std::string_view, const T*>;

    std::vector<Hit::PushInfo> m_pushList;
    std::vector<ReactionGroupInfo> m_pushGroupList;
    std::vector<Hit::PullInfo> m_pullList;
    std::vector<ReactionGroupInfo> m_pullGroupList;
    std::vector<Hit::KnockOutInfo> m_knockOutList;
    std::vector<ReactionGroupInfo> m_knockOutGroupList;
    std::vector<ShakeCameraData> m_shakeCameraList;
    std::string m_deadPushKeySuffixWhenScaleDown;

    mutable Index<Hit::PushInfo> m_pushDict;
    mutable Index<ReactionGroupInfo> m_pushGroupDict;
    mutable Index<Hit::PullInfo> m_pullDict;
    mutable Index<ReactionGroupInfo> m_pullGroupDict;
    mutable Index<Hit::KnockOutInfo> m_knockOutDict;
    mutable Index<ReactionGroupInfo> m_knockOutGroupDict;
    mutable Index<ShakeCameraData> m_shakeCameraDict;
};
ENGINE_RECORD(ReactionConstants::ReactionGroupInfo);
ENGINE_RECORD(ReactionConstants);

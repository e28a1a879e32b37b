/*
 * Keeps hit reactions as lists and finds them by key through indexes built from those lists. Init
 * has to run once the lists are filled, and again after they change. Each look-up then goes
 * through TryFind and hands out a pointer into a list, not a copy.
 */
#include "gamedesign/tuning/ReactionConstants.h"

ENGINE_DESCRIBE(ReactionConstants::ReactionGroupInfo, "ReactionConstants+ReactionGroupInfo")
{
    ENGINE_MEMBERS(key, groupList);
}

// The index maps are left out because Init derives them from these lists.
ENGINE_DESCRIBE(ReactionConstants, "ReactionConstants")
{
    ENGINE_MEMBERS(m_pushList, m_pushGroupList, m_pullList, m_pullGroupList, m_knockOutList, m_knockOutGroupList,
                   m_shakeCameraList, m_deadPushKeySuffixWhenScaleDown);
}

namespace {

// The index owns nothing: its keys are views of the entries' strings and its values point at the
// entries. Growing the list or changing a key leaves it stale until the next build. Since emplace
// keeps an existing key, a later duplicate is skipped.
template <class T>
void Build(std::unordered_map<std::string_view, const T*>& index, const std::vector<T>& list)
{
    index.clear();
    for (const T& entry : list)
        index.emplace(entry.key, &entry);
}

// Sets entry in both cases, so a failed search never leaves the caller's old pointer in place.
template <class T>
bool TryFind(const std::unordered_map<std::string_view, const T*>& index, std::string_view key, const T*& entry)
{
    const auto found = index.find(key);
    entry = found != index.end() ? found->second : nullptr;
    return entry != nullptr;
}

}

// Const only because the maps are mutable; it still rewrites them, so no other thread may be
// looking up meanwhile.
void ReactionConstants::Init() const
{
    Build(m_pushDict, m_pushList);
    Build(m_pushGroupDict, m_pushGroupList);
    Build(m_pullDict, m_pullList);
    Build(m_pullGroupDict, m_pullGroupList);
    Build(m_knockOutDict, m_knockOutList);
    Build(m_knockOutGroupDict, m_knockOutGroupList);
    Build(m_shakeCameraDict, m_shakeCameraList);
}

bool ReactionConstants::TryGetPushData(std::string_view key, const Hit::PushInfo*& data) const
{
    return TryFind(m_pushDict, key, data);
}

// Gives the group itself; the names in its groupList are not resolved here.
bool ReactionConstants::TryGetPushGroupData(std::string_view key, const ReactionGroupInfo*& group) const
{
    return TryFind(m_pushGroupDict, key, group);
}

bool ReactionConstants::TryGetPullData(std::string_view key, const Hit::PullInfo*& data) const
{
    return TryFind(m_pullDict, key, data);
}

bool ReactionConstants::TryGetPullGroupData(std::string_view key, const ReactionGroupInfo*& group) const
{
    return TryFind(m_pullGroupDict, key, group);
}

bool ReactionConstants::TryGetKnockOutData(std::string_view key, const Hit::KnockOutInfo*& data) const
{
    return TryFind(m_knockOutDict, key, data);
}

bool ReactionConstants::TryGetKnockOutGroupData(std::string_view key, const ReactionGroupInfo*& group) const
{
    return TryFind(m_knockOutGroupDict, key, group);
}

bool ReactionConstants::TryGetShakeCameraData(std::string_view key, const ShakeCameraData*& data) const
{
    return TryFind(m_shakeCameraDict, key, data);
}

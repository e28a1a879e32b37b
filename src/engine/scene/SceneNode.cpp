/*
 * Numbers scene nodes from one global counter; the first gets 1.
 */
#include "engine/scene/SceneNode.h"

#include "engine/Global.h"

namespace engine {

namespace {

struct LastID
{
    std::int32_t value = 0;
};

Global<LastID> s_lastID;

}

SceneNode::SceneNode() : m_instanceID(++s_lastID->value) {}

}

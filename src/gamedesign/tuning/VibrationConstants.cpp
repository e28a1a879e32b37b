/*
 * Keeps a pointer to the vibration table that was constructed last, and lists the table's keys in
 * map order. The pointer does not own the table, so the destructor has to withdraw it.
 */
#include "gamedesign/tuning/VibrationConstants.h"

#include "engine/Global.h"

ENGINE_DESCRIBE(VibrationInfo, "VibrationInfo")
{
    ENGINE_MEMBERS(VibrationMillieseconds, ImpactFeedbackStyle);
}

ENGINE_DESCRIBE(VibrationConstants, "VibrationConstants")
{
    ENGINE_MEMBERS(VibrationInfos);
}

namespace {

engine::Global<const VibrationConstants*> s_instance;

}

VibrationConstants::VibrationConstants()
{
    *s_instance = this;
}

VibrationConstants::~VibrationConstants()
{
    // A later table may have replaced the pointer, and the end of an older one must not clear it.
    if (s_instance.Exists() && *s_instance == this)
        *s_instance = nullptr;
}

std::vector<std::string> VibrationConstants::VibrationKeys() const
{
    std::vector<std::string> keys;
    for (const auto& vibration : VibrationInfos)
        keys.push_back(vibration.first);
    return keys;
}

const VibrationConstants* VibrationConstants::Instance()
{
    return *s_instance;
}

#pragma once

#include "engine/Task.h"
#include "services/local/LocalProviders.h"
#include "services/local/dialog/TestQuestion.h"

#include <memory>

namespace Tarnwick {

// Puts the stand-ins' questions to the player, one at a time. Each takes the application's focus away for at least a
// frame, also one that is answered without a dialog. Copies wait for each other.
class TestDialogs
{
public:
    explicit TestDialogs(EAttendance attendance) : m_attendance(attendance) {}

    // The dialog opens only if the preset answer is Ask and there is a player. If it cannot, the answer is Leave.
    engine::Task<TestReply> Ask(TestQuestion question, ETestAnswer preset) const;

private:
    EAttendance m_attendance;
    std::shared_ptr<bool> m_isAsking = std::make_shared<bool>(false);
};

}

#include "services/local/LocalGoogleSignIn.h"

#include "services/DeploymentSettings.h"

namespace Tarnwick {

engine::Task<std::optional<std::string>> LocalGoogleSignIn::GetAccessToken()
{
    if (HasSavedSignIn()) {
        co_await engine::NextFrame();
        co_return m_account.Read();
    }
    const StandInSettings& settings = DeploymentSettings::Current().StandIns;
    const TestReply reply = co_await m_dialogs.Ask({.icon = "Theme:Key",
                                                    .headingKey = "[TEST_GOOGLE_HEADING]",
                                                    .messageKey = "[TEST_GOOGLE_MESSAGE]",
                                                    .input = settings.GoogleAccount,
                                                    .acceptKey = "[TEST_SIGN_IN]",
                                                    .leaveKey = "[TEST_CANCEL]"},
                                                   settings.GoogleSignIn);
    if (reply.answer == ETestAnswer::Leave)
        throw engine::Error("The player has cancelled the sign-in");
    if (reply.answer == ETestAnswer::Refuse || reply.input.empty())
        co_return std::nullopt;
    m_account.Write(reply.input);
    co_return reply.input;
}

}

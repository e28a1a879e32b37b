#pragma once

#include "services/local/StandInFile.h"
#include "services/local/dialog/TestDialogs.h"
#include "services/providers/IGoogleSignInProvider.h"

namespace Tarnwick {

// Stands in for Google's sign-in: the player names an account, and that name is the token until he signs out.
class LocalGoogleSignIn final : public IGoogleSignInProvider
{
public:
    explicit LocalGoogleSignIn(TestDialogs dialogs) : m_dialogs(std::move(dialogs)) {}

    engine::Task<std::optional<std::string>> GetAccessToken() override;
    bool HasSavedSignIn() const override { return !m_account.Read().empty(); }
    void SignOut() override { m_account.Write({}); }

private:
    TestDialogs m_dialogs;
    StandInFile<std::string> m_account{"google.json"};
};

}

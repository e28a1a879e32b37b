#pragma once

#include "engine/Record.h"
#include "services/local/ServicesLog.h"
#include "services/local/StandInFile.h"
#include "services/local/dialog/TestDialogs.h"
#include "services/providers/IAccountProvider.h"

namespace Tarnwick {

// Stands in for the authentication service with a file of users. It believes every credential of Google and Apple, and
// refuses e-mail.
class LocalAccounts final : public IAccountProvider
{
public:
    struct LinkedAccount
    {
        std::string ProviderID;
        std::string TokenDigest;

        bool operator==(const LinkedAccount&) const = default;
    };
    struct User
    {
        std::string ID;
        std::vector<LinkedAccount> Links; // none: a guest
    };
    struct Users
    {
        std::vector<User> All;
        std::string CurrentID;
    };

    explicit LocalAccounts(TestDialogs dialogs);

    engine::Task<EDependencyStatus> CheckDependencies() override;
    std::optional<AccountUser> CurrentUser() const override;

    UserTask SignInWithCredential(AccountCredential credential) override;
    // The current user if that is a guest, else a new one; in a run that plays a given account, that one.
    UserTask SignInAnonymously() override;
    UserTask SignInWithPassword(std::string email, std::string password) override;
    UserTask Link(std::string userID, AccountCredential credential) override;
    engine::Task<> Unlink(std::string userID, std::string providerID) override;
    void SignOut() override;

private:
    // After telling the player, if a damaged file has cost him his accounts.
    engine::Task<Users> ReadUsers() const;
    AccountUser SignIn(Users& users, const User& user, std::string_view kind) const;

    TestDialogs m_dialogs;
    StandInFile<Users> m_file;
    ServicesLog m_log{"accounts"};
};
ENGINE_RECORD(LocalAccounts::LinkedAccount);
ENGINE_RECORD(LocalAccounts::User);
ENGINE_RECORD(LocalAccounts::Users);

}

#include "services/local/LocalAccounts.h"

#include "engine/Cryptography.h"
#include "services/DeploymentSettings.h"

#include <algorithm>

namespace Tarnwick {

ENGINE_DESCRIBE(LocalAccounts::LinkedAccount, "Tarnwick.LocalAccounts+LinkedAccount")
{
    ENGINE_MEMBERS(ProviderID, TokenDigest);
}

ENGINE_DESCRIBE(LocalAccounts::User, "Tarnwick.LocalAccounts+User")
{
    ENGINE_MEMBERS(ID, Links);
}

ENGINE_DESCRIBE(LocalAccounts::Users, "Tarnwick.LocalAccounts+Users")
{
    ENGINE_MEMBERS(All, CurrentID);
}

namespace {

using LinkedAccount = LocalAccounts::LinkedAccount;
using User = LocalAccounts::User;
using Users = LocalAccounts::Users;

constexpr std::size_t UserIDSize = 16; // bytes
constexpr std::int32_t WrongPassword = 12;

LinkedAccount AccountOf(const AccountCredential& credential)
{
    if (credential.providerID == ProviderID::Password)
        throw AccountLinkException(WrongPassword);
    return {credential.providerID, engine::Sha256Text(credential.idToken + credential.accessToken)};
}

AccountUser Describe(const User& user)
{
    AccountUser described{user.ID, user.Links.empty() ? "Test guest" : "Test player", user.Links.empty()};
    for (const LinkedAccount& link : user.Links)
        described.providerIDs.push_back(link.ProviderID);
    return described;
}

User* FindUser(Users& users, const std::string& id)
{
    const auto found = std::ranges::find(users.All, id, &User::ID);
    return found != users.All.end() && !id.empty() ? &*found : nullptr; // a damaged entry may have no ID
}

User& GetUser(Users& users, const std::string& id)
{
    User* user = FindUser(users, id);
    if (user == nullptr)
        throw engine::Error("There is no such user");
    return *user;
}

User* FindOwner(Users& users, const LinkedAccount& account)
{
    const auto found =
        std::ranges::find_if(users.All, [&](const User& user) { return std::ranges::count(user.Links, account) > 0; });
    return found != users.All.end() ? &*found : nullptr;
}

User& AddUser(Users& users, std::vector<LinkedAccount> links)
{
    return users.All.emplace_back(User{engine::RandomHexadecimal(UserIDSize), std::move(links)});
}

}

// A run that plays a given account may log out: the device's own guest could never come back.
LocalAccounts::LocalAccounts(TestDialogs dialogs)
    : m_dialogs(std::move(dialogs)),
      m_file(DeploymentSettings::Current().Account.empty() ? "accounts.json" : "given-accounts.json")
{
}

engine::Task<EDependencyStatus> LocalAccounts::CheckDependencies()
{
    co_await engine::NextFrame();
    co_return EDependencyStatus::Available;
}

std::optional<AccountUser> LocalAccounts::CurrentUser() const
{
    Users users = m_file.Read();
    const User* user = FindUser(users, users.CurrentID);
    return user != nullptr ? std::optional(Describe(*user)) : std::nullopt;
}

engine::Task<Users> LocalAccounts::ReadUsers() const
{
    Users users = m_file.Read();
    if (const std::filesystem::path kept = m_file.TakeSetAside(); !kept.empty())
        co_await m_dialogs.Ask({.icon = "Theme:Key",
                                .headingKey = "[TEST_ACCOUNTS_HEADING]",
                                .messageKey = "[TEST_ACCOUNTS_DAMAGED]",
                                .detail = kept.filename().string(),
                                .leaveKey = "[TEST_CLOSE]"},
                               ETestAnswer::Ask);
    co_return users;
}

IAccountProvider::UserTask LocalAccounts::SignInWithCredential(AccountCredential credential)
{
    co_await engine::NextFrame();
    const LinkedAccount account = AccountOf(credential);
    Users users = co_await ReadUsers();
    const User* owner = FindOwner(users, account);
    co_return SignIn(users, owner != nullptr ? *owner : AddUser(users, {account}), account.ProviderID);
}

IAccountProvider::UserTask LocalAccounts::SignInAnonymously()
{
    co_await engine::NextFrame();
    Users users = co_await ReadUsers();
    if (const std::string& given = DeploymentSettings::Current().Account; !given.empty()) {
        const User* guest = FindUser(users, given);
        co_return SignIn(users, guest != nullptr ? *guest : users.All.emplace_back(User{given, {}}), "given account");
    }
    const User* current = FindUser(users, users.CurrentID);
    co_return SignIn(users, current != nullptr && current->Links.empty() ? *current : AddUser(users, {}), "guest");
}

IAccountProvider::UserTask LocalAccounts::SignInWithPassword(std::string, std::string)
{
    return SignInWithCredential({.providerID = std::string(ProviderID::Password)});
}

AccountUser LocalAccounts::SignIn(Users& users, const User& user, std::string_view kind) const
{
    if (users.CurrentID != user.ID) {
        users.CurrentID = user.ID;
        m_file.Write(users);
    }
    m_log.Write("signed in: " + std::string(kind));
    return Describe(user);
}

IAccountProvider::UserTask LocalAccounts::Link(std::string userID, AccountCredential credential)
{
    co_await engine::NextFrame();
    const LinkedAccount account = AccountOf(credential);
    Users users = m_file.Read();
    User& user = GetUser(users, userID);
    if (std::ranges::count(user.Links, account.ProviderID, &LinkedAccount::ProviderID) > 0)
        throw AccountLinkException(AccountLinkException::ProviderAlreadyLinked);
    if (FindOwner(users, account) != nullptr)
        throw AccountLinkException(AccountLinkException::CredentialAlreadyInUse);
    user.Links.push_back(account);
    m_file.Write(users);
    m_log.Write("linked: " + account.ProviderID);
    co_return Describe(user);
}

engine::Task<> LocalAccounts::Unlink(std::string userID, std::string providerID)
{
    co_await engine::NextFrame();
    Users users = m_file.Read();
    const auto isOfProvider = [&](const LinkedAccount& link) { return link.ProviderID == providerID; };
    if (std::erase_if(GetUser(users, userID).Links, isOfProvider) == 0)
        throw engine::Error(providerID + " is not linked");
    m_file.Write(users);
    m_log.Write("unlinked: " + providerID);
}

void LocalAccounts::SignOut()
{
    Users users = m_file.Read();
    users.CurrentID.clear();
    m_file.Write(users);
    m_log.Write("signed out");
}

}

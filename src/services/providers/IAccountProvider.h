#pragma once

#include "engine/Enumeration.h"
#include "engine/Error.h"
#include "engine/Task.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Tarnwick {

ENGINE_ENUM(EDependencyStatus, std::int32_t, "Tarnwick.EDependencyStatus", Available, Disabled, Invalid, Missing,
            NoPermission, UpdateRequired, Updating, Other);

// How the authentication service names the ways to sign in.
namespace ProviderID {

inline constexpr std::string_view Google = "google.com";
inline constexpr std::string_view Apple = "apple.com";
inline constexpr std::string_view Password = "password";

}

struct AccountUser
{
    std::string userID;
    std::string displayName; // is logged
    bool isAnonymous = false;
    std::vector<std::string> providerIDs;
};

// The proof that the player owns an account with Google (access token) or Apple (ID token and raw nonce).
struct AccountCredential
{
    std::string providerID;
    std::string idToken;
    std::string rawNonce;
    std::string accessToken;
};

// The service has refused to link a credential.
class AccountLinkException : public engine::Error
{
public:
    static constexpr std::int32_t CredentialAlreadyInUse = 10;
    static constexpr std::int32_t ProviderAlreadyLinked = 15;

    explicit AccountLinkException(std::int32_t errorCode) : Error("The link was refused"), m_errorCode(errorCode) {}
    std::int32_t ErrorCode() const { return m_errorCode; }

private:
    std::int32_t m_errorCode;
};

// The authentication service. It keeps its signed-in user across runs.
class IAccountProvider
{
public:
    // Yields the signed-in user, none when the service cancelled the call, and throws when that failed.
    using UserTask = engine::Task<std::optional<AccountUser>>;

    virtual ~IAccountProvider() = default;

    // Of the service's libraries, which it may repair.
    virtual engine::Task<EDependencyStatus> CheckDependencies() = 0;
    virtual std::optional<AccountUser> CurrentUser() const = 0;

    virtual UserTask SignInWithCredential(AccountCredential credential) = 0;
    virtual UserTask SignInAnonymously() = 0;
    virtual UserTask SignInWithPassword(std::string email, std::string password) = 0;
    // A refusal is an AccountLinkException.
    virtual UserTask Link(std::string userID, AccountCredential credential) = 0;
    // Throws unless the provider was unlinked.
    virtual engine::Task<> Unlink(std::string userID, std::string providerID) = 0;
    virtual void SignOut() = 0;
};

}

/*
 * Keeps the sign-in record between runs as enciphered JSON in the preference store, under a key
 * derived from the client ID. Load and Save must use the same key and cipher settings, or an
 * existing entry cannot be found or read.
 */
#include "services/account/apple/SavedAuth.h"

#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Preferences.h"
#include "engine/TextCipher.h"
#include "engine/formats/Json.h"
#include "services/DeploymentSettings.h"

namespace Tarnwick::AppleLogin {

namespace {

using engine::Preferences;

std::string Key()
{
    return SavedAuth::GetKey(AuthorizationMiddleware::ClientID());
}

engine::TextCipher Cipher()
{
    const DeploymentSettings& settings = DeploymentSettings::Current();
    return {engine::Device::Id(), settings.AppleCipherSalt, settings.AppleCipherVector};
}

}

ENGINE_DESCRIBE(SavedAuth, "Tarnwick.AppleLogin.SavedAuth")
{
    ENGINE_MEMBERS(RawNonce, TokenResponse);
}

std::optional<SavedAuth> SavedAuth::Load()
{
    if (!Preferences::Plain().Has(Key()))
        return std::nullopt;
    try {
        const std::optional<std::string> text = Cipher().Decrypt(Preferences::Plain().GetText(Key()));
        const auto saved = engine::ReadJson<SavedAuth>(text.value_or(""));
        // A record without tokens counts as none, because the refresh and the sign-out read
        // TokenResponse without checking it.
        return saved.TokenResponse ? std::optional(saved) : std::nullopt;
    } catch (const engine::Error&) {
        return std::nullopt; // damaged, or another device's: the browser asks again
    }
}

std::string SavedAuth::GetKey(std::string_view clientId)
{
    // Changing the prefix or the client ID leads to another entry, and the player has to sign in
    // again.
    return engine::Md5Text("SavedAuth:" + std::string(clientId));
}

void SavedAuth::SetRefreshAccessToken(std::string accessToken, std::string idToken, engine::DateTime expirationTime)
{
    if (!TokenResponse)
        return;
    // RefreshToken and RawNonce stay as the browser sign-in left them.
    TokenResponse->AccessToken = std::move(accessToken);
    TokenResponse->IdToken = std::move(idToken);
    TokenResponse->ExpirationTime = expirationTime;
}

void SavedAuth::Save() const
{
    Preferences::Plain().SetText(Key(), Cipher().Encrypt(engine::WriteJson(*this)));
    Preferences::Plain().Save();
}

void SavedAuth::Delete()
{
    Preferences::Plain().Delete(Key());
    // Writes the removal out at once, as Save does with a new record.
    Preferences::Plain().Save();
    *this = {};
}

}

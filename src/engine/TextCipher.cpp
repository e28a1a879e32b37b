/*
 * Encrypts and decrypts texts under a key that the constructor derives once from password and
 * salt, and makes MD5 digests as text. Both directions run the same in-place cipher over whole
 * blocks, so Encrypt pads before it and Decrypt checks the length before it and strips the padding
 * after.
 */
#include "engine/TextCipher.h"

#include "engine/Cryptography.h"
#include "engine/Error.h"
#include "engine/formats/Base64.h"

#include <openssl/evp.h>

#include <algorithm>
#include <memory>
#include <vector>

namespace engine {

namespace {

// Part of the key derivation: another count gives another key, and texts encrypted before no
// longer decrypt.
constexpr int KeyRounds = 10'000;

// The values 0 and 1 are what OpenSSL expects as its direction argument.
enum EDirection
{
    Decipher,
    Encipher
};

// In place; the bytes are whole blocks.
void RunCipher(EDirection direction, const std::uint8_t* key, const std::uint8_t* vector,
               std::vector<std::uint8_t>& bytes)
{
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int length = 0;
    // With OpenSSL's own padding off, whole blocks come out of the update completely, so no final
    // call follows.
    if (EVP_CipherInit_ex(context.get(), EVP_aes_128_cbc(), nullptr, key, vector, direction) != 1 ||
        EVP_CIPHER_CTX_set_padding(context.get(), 0) != 1 ||
        EVP_CipherUpdate(context.get(), bytes.data(), &length, bytes.data(), static_cast<int>(bytes.size())) != 1)
        throw Error("The text cipher failed");
}

}

std::string Md5Text(std::string_view text)
{
    std::array<std::uint8_t, 16> digest;
    if (EVP_Digest(text.data(), text.size(), digest.data(), nullptr, EVP_md5(), nullptr) != 1)
        throw Error("MD5 is not available");
    return ToHexadecimal(digest);
}

TextCipher::TextCipher(std::string_view password, std::string_view salt, std::string_view vector)
{
    if (vector.size() != BlockSize)
        throw Error("The text cipher needs an initialisation vector of 16 bytes");
    std::ranges::copy(vector, m_vector.begin());
    if (PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()),
                          reinterpret_cast<const std::uint8_t*>(salt.data()), static_cast<int>(salt.size()), KeyRounds,
                          EVP_sha256(), BlockSize, m_key.data()) != 1)
        throw Error("The text cipher's key cannot be derived");
}

std::string TextCipher::Encrypt(std::string_view text) const
{
    std::vector<std::uint8_t> bytes(text.begin(), text.end());
    // Rounds up to whole blocks, filled with zero bytes: 17 bytes become 32, while 16 stay 16 and
    // an empty text stays empty.
    bytes.resize((bytes.size() + BlockSize - 1) / BlockSize * BlockSize);
    RunCipher(Encipher, m_key.data(), m_vector.data(), bytes);
    return ToBase64(bytes);
}

std::optional<std::string> TextCipher::Decrypt(std::string_view encrypted) const
{
    std::optional<std::vector<std::uint8_t>> bytes = FromBase64(encrypted);
    if (!bytes || bytes->size() % BlockSize != 0)
        return std::nullopt;
    RunCipher(Decipher, m_key.data(), m_vector.data(), *bytes);
    std::string text(bytes->begin(), bytes->end());
    // Zero bytes at the end of the original text go along with the padding. If nothing else is
    // left, npos + 1 wraps to 0 and the text becomes empty.
    text.erase(text.find_last_not_of('\0') + 1);
    return text;
}

}

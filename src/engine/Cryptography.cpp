/*
 * Computes SHA-256 digests, random bytes and hexadecimal text, and seals data with AES-256-GCM,
 * using OpenSSL. Sealed data is a single buffer that Unseal takes apart by the same sizes with
 * which Seal built it, so the two must change together. OpenSSL's result codes go through Require,
 * which throws, except for the last one in Unseal, where failure is an ordinary answer.
 */
#include "engine/Cryptography.h"

#include "engine/Error.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>
#include <fstream>
#include <memory>

namespace engine {

namespace {

// The length that OpenSSL's GCM takes by default, which is why no call sets it. With another value
// here or for the tag, data sealed before could no longer be opened.
constexpr std::size_t NonceSize = 12;
constexpr std::size_t TagSize = 16;

using DigestContext = std::unique_ptr<EVP_MD_CTX, decltype([](EVP_MD_CTX* context) { EVP_MD_CTX_free(context); })>;
using CipherContext =
    std::unique_ptr<EVP_CIPHER_CTX, decltype([](EVP_CIPHER_CTX* context) { EVP_CIPHER_CTX_free(context); })>;

void Require(int result)
{
    // Compared with 1 because OpenSSL reports failure with negative numbers as well as with 0.
    if (result != 1)
        throw Error("The cryptography library failed");
}

// Good for one digest: Add may be called repeatedly, but not after Text, which finishes the
// context.
class Sha256
{
public:
    Sha256() { Require(EVP_DigestInit_ex(m_context.get(), EVP_sha256(), nullptr)); }
    void Add(const void* bytes, std::size_t count) { Require(EVP_DigestUpdate(m_context.get(), bytes, count)); }
    std::string Text()
    {
        std::array<std::uint8_t, 32> digest;
        Require(EVP_DigestFinal_ex(m_context.get(), digest.data(), nullptr));
        return ToHexadecimal(digest);
    }

private:
    DigestContext m_context{EVP_MD_CTX_new()};
};

}

std::string Sha256Text(std::span<const std::uint8_t> bytes)
{
    Sha256 digest;
    digest.Add(bytes.data(), bytes.size());
    return digest.Text();
}

std::string Sha256Text(std::string_view text)
{
    return Sha256Text({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

std::string Sha256TextOfFile(const std::filesystem::path& path)
{
    std::ifstream file(path, std::ios::binary);
    Sha256 digest;
    std::vector<char> buffer(1 << 16);
    // The last read usually falls short and fails, yet gcount still tells what it got. A file of
    // 100,000 bytes gives 65,536, then 34,464, then 0, which ends the loop.
    while (file.read(buffer.data(), static_cast<std::streamsize>(buffer.size())) || file.gcount() > 0)
        digest.Add(buffer.data(), static_cast<std::size_t>(file.gcount()));
    // A file that could not be opened never reaches its end, so it throws here and doesn't pass
    // for an empty one.
    if (!file.eof())
        throw Error("Cannot read " + path.string());
    return digest.Text();
}

void FillRandomly(std::span<std::uint8_t> bytes)
{
    Require(RAND_bytes(bytes.data(), static_cast<int>(bytes.size())));
}

std::string RandomHexadecimal(std::size_t byteCount)
{
    std::vector<std::uint8_t> bytes(byteCount);
    FillRandomly(bytes);
    return ToHexadecimal(bytes);
}

std::string ToHexadecimal(std::span<const std::uint8_t> bytes)
{
    static constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    text.reserve(2 * bytes.size());
    for (const std::uint8_t byte : bytes) {
        // The upper four bits come first: 175 becomes "af".
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

// Nonce, enciphered bytes, tag.
std::vector<std::uint8_t> Seal(const SealKey& key, std::span<const std::uint8_t> bytes)
{
    std::vector<std::uint8_t> sealed(NonceSize + bytes.size() + TagSize);
    // Must be new for each call, since GCM loses its protection when a nonce is repeated with the
    // same key. It has to be in place before the cipher starts, which reads it from here.
    FillRandomly(std::span(sealed).first(NonceSize));
    std::uint8_t* enciphered = sealed.data() + NonceSize;

    const CipherContext context(EVP_CIPHER_CTX_new());
    int length = 0;
    Require(EVP_EncryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, key.data(), sealed.data()));
    Require(EVP_EncryptUpdate(context.get(), enciphered, &length, bytes.data(), static_cast<int>(bytes.size())));
    // GCM adds no padding, so this writes no bytes and the output is as long as the input. The tag
    // can be fetched only after this call.
    Require(EVP_EncryptFinal_ex(context.get(), enciphered + length, &length));
    Require(EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, TagSize, enciphered + bytes.size()));
    return sealed;
}

std::optional<std::vector<std::uint8_t>> Unseal(const SealKey& key, std::span<const std::uint8_t> sealed)
{
    // The least is 28 bytes, which is what sealing empty input gives.
    if (sealed.size() < NonceSize + TagSize)
        return std::nullopt;
    const std::span<const std::uint8_t> enciphered = sealed.subspan(NonceSize, sealed.size() - NonceSize - TagSize);
    std::array<std::uint8_t, TagSize> tag;
    // Copied because the control call below takes a pointer to bytes that aren't const.
    std::ranges::copy(sealed.last(TagSize), tag.begin());
    std::vector<std::uint8_t> bytes(enciphered.size());

    const CipherContext context(EVP_CIPHER_CTX_new());
    int length = 0;
    Require(EVP_DecryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, key.data(), sealed.data()));
    Require(EVP_DecryptUpdate(context.get(), bytes.data(), &length, enciphered.data(),
                              static_cast<int>(enciphered.size())));
    Require(EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, TagSize, tag.data()));
    // The tag is compared only here. Until it matches, bytes holds unverified data, which must not
    // leave this function; a wrong key or an altered byte ends in none.
    if (EVP_DecryptFinal_ex(context.get(), bytes.data() + length, &length) != 1)
        return std::nullopt;
    return bytes;
}

}

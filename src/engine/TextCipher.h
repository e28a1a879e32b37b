#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// MD5 in lower-case hexadecimal digits. For names of stored entries, never for trust.
std::string Md5Text(std::string_view text);

// Texts under a password, as Base64: AES-128-CBC with zero padding, the key by PBKDF2 with HMAC-SHA-256. It does not
// notice a wrong password or changed bytes; where no stored format asks for it, use Seal.
class TextCipher
{
public:
    // Throws Error unless the initialisation vector has 16 bytes.
    TextCipher(std::string_view password, std::string_view salt, std::string_view vector);

    std::string Encrypt(std::string_view text) const;
    // None for what is not the Base64 of whole blocks.
    std::optional<std::string> Decrypt(std::string_view encrypted) const;

private:
    static constexpr std::size_t BlockSize = 16;
    using Block = std::array<std::uint8_t, BlockSize>;

    Block m_key{};
    Block m_vector{};
};

}

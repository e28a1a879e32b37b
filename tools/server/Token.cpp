/*
 * Draws 32 lowercase hexadecimal digits, each by its own roll of the caller's generator.
 */
#include "server/Token.h"

#include <cstdint>

namespace LocalServer {

std::string MakeToken(CorvexSDK::Well512& random)
{
    static constexpr char digits[] = "0123456789abcdef";
    std::string token(32, '0');
    for (char& digit : token)
        digit = digits[random.Next(0, 16)];
    return token;
}

}

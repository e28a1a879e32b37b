#pragma once

#include <string>

// A certificate that signs itself, made anew by each test that needs one.
struct TestCertificate
{
    std::string certificate; // PEM text
    std::string privateKey;  // PEM text

    // The names are written like "IP:127.0.0.1,DNS:localhost".
    static TestCertificate Make(const std::string& names);
};

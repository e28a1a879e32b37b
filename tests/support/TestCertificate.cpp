/*
 * Makes a fresh key and a certificate signed with it, and returns both as PEM text. OpenSSL's
 * objects are held by unique pointers with their own free functions, so they go when Make returns
 * and just the texts remain.
 */
#include "support/TestCertificate.h"

#include <openssl/ec.h>
#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include <memory>

namespace {

template <class Write>
std::string PemText(Write write)
{
    // The writer fills a buffer in memory that the BIO owns; the string copies it before the BIO
    // is freed.
    const std::unique_ptr<BIO, decltype(&BIO_free_all)> memory(BIO_new(BIO_s_mem()), BIO_free_all);
    write(memory.get());
    char* text = nullptr;
    const long size = BIO_get_mem_data(memory.get(), &text);
    return {text, static_cast<std::size_t>(size)};
}

}

TestCertificate TestCertificate::Make(const std::string& names)
{
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), X509_free);
    X509_set_version(certificate.get(), X509_VERSION_3);
    ASN1_INTEGER_set(X509_get_serialNumber(certificate.get()), 1);
    // Valid from an hour ago to an hour ahead, so it holds at once and for the length of a test.
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    X509_NAME* const subject = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(subject, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("Test"), -1, -1, 0);
    // Issuer and subject are the same name, as a certificate that signs itself needs.
    X509_set_issuer_name(certificate.get(), subject);
    const std::unique_ptr<X509_EXTENSION, decltype(&X509_EXTENSION_free)> alternativeNames(
        X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, names.c_str()), X509_EXTENSION_free);
    X509_add_ext(certificate.get(), alternativeNames.get(), -1);
    // The signature covers the fields above, so it comes after the last of them is set.
    X509_sign(certificate.get(), key.get(), EVP_sha256());

    return {PemText([&](BIO* memory) { PEM_write_bio_X509(memory, certificate.get()); }), PemText([&](BIO* memory) {
                // Without a cipher or password the key is written unencrypted.
                PEM_write_bio_PrivateKey(memory, key.get(), nullptr, nullptr, 0, nullptr, nullptr);
            })};
}

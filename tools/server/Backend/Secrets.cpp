/*
 * Makes random codes and turns secrets into digests that can be stored, both with OpenSSL. A
 * failure of the library is thrown as an error, so a caller doesn't go on with a weak or empty
 * result.
 */
#include "server/Backend/Secrets.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Error.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

namespace vtl::server {

namespace {

// There are 32 letters, and 256 is a multiple of 32, so the remainder of a random byte picks each
// of them equally often.
constexpr std::string_view CodeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
// Rounds, size and salt all shape the digest: after a change, digests that were stored before no
// longer match.
constexpr int DigestRounds = 20'000;
constexpr int DigestSize = 32;

unsigned char* BytesOf(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

} // namespace

std::string CreateCode(std::size_t length) {
    std::string code(length, '\0');
    if (RAND_bytes(BytesOf(code), int(length)) != 1) {
        throw engine::Error("Failed to make a code: the system has no random numbers.");
    }
    for (char& letter : code) {
        letter = CodeLetters[static_cast<unsigned char>(letter) % CodeLetters.size()];
    }
    return code;
}

std::string DigestSecret(std::string_view secret, std::string_view salt) {
    std::string digest(DigestSize, '\0');
    if (PKCS5_PBKDF2_HMAC(secret.data(), int(secret.size()), reinterpret_cast<const unsigned char*>(salt.data()),
                          int(salt.size()), DigestRounds, EVP_sha256(), DigestSize, BytesOf(digest)) != 1) {
        throw engine::Error("Failed to digest a secret.");
    }
    return engine::ToBase64(digest);
}

} // namespace vtl::server

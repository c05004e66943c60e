#include "storage/helpers/SignatureHelper.h"

#include "corvane/core/Error.h"
#include "corvane/platform/SharedLibrary.h"
#include "foundation/text/Base64.h"

#include <openssl/hmac.h>
#include <openssl/sha.h>

namespace Orvel::ToolKit::Storage::SignatureHelper {

std::string Sign(std::string_view key, std::string_view stringToSign) {
    static const Corvane::SharedLibrary crypto(LOADED_LIBRARY);
    const auto hmac = crypto.Find<decltype(HMAC)>("HMAC");
    const auto sha256 = crypto.Find<decltype(EVP_sha256)>("EVP_sha256");
    std::string digest(SHA256_DIGEST_LENGTH, '\0');
    if (!hmac(sha256(), key.empty() ? "" : key.data(), int(key.size()),
              reinterpret_cast<const unsigned char*>(stringToSign.data()), stringToSign.size(),
              reinterpret_cast<unsigned char*>(digest.data()), nullptr))
        throw Corvane::Error("the text can't be signed");
    return ToBase64(digest);
}

} // namespace Orvel::ToolKit::Storage::SignatureHelper

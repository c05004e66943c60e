/*
 * Turns the bytes of a bundle into parts in memory, or into one Error that starts with "no bundle:
 * ". Open goes from the cheap checks to the costly ones: size and CRC, then unpacking within
 * limits, then what the parts take once decoded, and last the JSON. The parts aren't changed after
 * that, and Read hands out copies.
 */
#include "corvane/bundles/BundleFile.h"

#include "corvane/assets/Content.h"
#include "corvane/bundles/BundleData.h"
#include "corvane/math/Color.h"
#include "corvane/platform/ImageCheck.h"
#include "corvane/platform/SoundFile.h"
#include "corvane/platform/Zip.h"

namespace Corvane {

/// The decoders go by the bytes, not by the name, and know many more formats than a bundle needs.
static std::size_t BytesWhenDecoded(const std::string& name, std::string_view bytes) {
    if (name.ends_with(".json")) return bytes.size();
    // A PNG needs both the name and the signature. With only the name it falls to the next line,
    // which refuses it.
    if (name.ends_with(".png") && bytes.starts_with("\x89PNG")) return CheckImage(bytes) * sizeof(Color32);
    if (!name.ends_with(".wav") || !bytes.starts_with("RIFF")) throw Error("it is no JSON, PNG or WAV file");
    const SoundSize size = MeasureSound(bytes);
    if (size.rate <= 0) throw Error("the sound can't be read");
    // Mono counts like stereo: a length of 48000 makes 48000 * 2 * 2 = 192000 bytes.
    return std::size_t(size.length) * 2 * sizeof(std::int16_t); // the device holds two channels of each
}

static void CheckParts(const std::map<std::string, std::string>& parts) {
    std::size_t unpacked = 0;
    for (const auto& [name, bytes] : parts) {
        try {
            // The larger size counts, so a part can't pass as small by decoding to less than its
            // own bytes.
            unpacked += std::max(bytes.size(), BytesWhenDecoded(name, bytes));
        } catch (const std::runtime_error& error) {
            throw Error(name + ": " + error.what());
        }
    }
    BundleLimits::Check(unpacked, BundleLimits::UnpackedBytes, "bytes when unpacked");
    CheckBundleData(parts);
}

BundleFilePtr BundleFile::Open(std::string_view bytes, std::uint32_t crc) {
    try {
        BundleLimits::Check(bytes.size(), BundleLimits::FileBytes, "bytes");
        if (crc != 0 && crc != Crc32(bytes)) throw Error("it has another CRC than " + std::to_string(crc));
        std::shared_ptr<BundleFile> file(new BundleFile);
        file->parts = Unzip(bytes, {BundleLimits::Parts, BundleLimits::UnpackedBytes});
        CheckParts(file->parts);
        return file;
    } catch (const std::runtime_error& error) {
        throw Error(std::string("no bundle: ") + error.what());
    }
}

std::string BundleFile::Read(const std::string& name) const {
    auto part = parts.find(name);
    if (part == parts.end()) throw NoSuchContent("the bundle has no " + name);
    return part->second;
}

} // namespace Corvane

/*
 * Builds asset bundles in memory. WithPicture and WithSound each take a set of named parts and
 * return it with more in it, so calls can be nested; Pack makes one zip archive of the parts, and
 * Make opens that archive as a loaded bundle.
 */
#include "corvane/TestBundle.h"

#include "corvane/TemporaryFolder.h"
#include "corvane/core/JsonText.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/Image.h"

#include <nlohmann/json.hpp>
#include <zip.h>

using namespace Corvane;

std::string TestBundle::Pack(const Parts& parts) {
    zip_source_t* memory = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    // zip_close gives up the archive's hold on its source; this second hold keeps the written
    // bytes readable until zip_source_free below.
    zip_source_keep(memory);
    zip_t* archive = zip_open_from_source(memory, ZIP_TRUNCATE, nullptr);
    // libzip reads these bytes in zip_close and makes no copy before, so `parts` must stay
    // unchanged until then.
    for (const auto& [name, bytes] : parts) {
        const auto index =
            zip_file_add(archive, name.c_str(), zip_source_buffer(archive, bytes.data(), bytes.size(), 0), 0);
        zip_set_file_compression(archive, zip_uint64_t(index), ZIP_CM_DEFLATE, 1);
        zip_file_set_dostime(archive, zip_uint64_t(index), 0, 33, 0); // the same bytes in each run
    }
    if (zip_close(archive) != 0) throw Error(zip_strerror(archive));

    zip_stat_t packed{};
    zip_source_stat(memory, &packed);
    std::string bytes(packed.size, '\0');
    if (zip_source_open(memory) == 0) {
        zip_source_read(memory, bytes.data(), bytes.size());
        zip_source_close(memory);
    }
    zip_source_free(memory);
    return bytes;
}

AssetBundle& TestBundle::Make(const Parts& parts, std::string name) {
    return AssetBundle::Make(BundleFile::Open(Pack(parts)), std::move(name));
}

TestBundle::Parts TestBundle::WithPicture(Parts parts, const std::string& name, Color32 color, float units) {
    constexpr int side = 8;
    const TemporaryFolder folder;
    SaveImage(folder / "page.png", Image(side, side, color));
    parts["art/" + name + ".png"] = ReadFile(folder / "page.png");

    std::string& text = parts["art/atlas.json"];
    Json atlas = text.empty() ? Json{{"pages", Json::array()}} : ParseJson(text);
    const std::size_t page = atlas["pages"].size();
    // The new page's number is the count of pages before it. With units = 2, 8 / 2 = 4 pixels make
    // a unit, so the sprite is 2 units wide.
    atlas["sprites"][name] = {{"page", page}, {"rect", {0, 0, side, side}}, {"pixelsPerUnit", side / units}};
    atlas["pages"].push_back(name + ".png");
    text = atlas.dump();
    return parts;
}

TestBundle::Parts TestBundle::WithSound(Parts parts, const std::string& name, int samples) {
    // Lowest byte first, as WAV wants it: 8000 is 0x1F40 and gives 40 1F.
    const auto number = [](int value, std::size_t bytes) {
        std::string lowFirst;
        for (; lowFirst.size() < bytes; value >>= 8) lowFirst += char(value & 255);
        return lowFirst;
    };
    const std::string oneChannelOfBytes =
        number(1, 2) + number(1, 2) + number(8000, 4) + number(8000, 4) + number(1, 2) + number(8, 2);
    // The RIFF size leaves out its first 8 bytes: 4 for WAVE, 24 for the format chunk and 8 for
    // the data header make 36, so 800 samples give 836.
    parts["sound/" + name + ".wav"] = "RIFF" + number(36 + samples, 4) + "WAVEfmt " + number(16, 4) +
                                      oneChannelOfBytes + "data" + number(samples, 4) +
                                      std::string(std::size_t(samples), '\x90');
    return parts;
}

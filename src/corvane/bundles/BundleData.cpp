/*
 * The JSON parts of a bundle are weighed before anything is made of them, and too many objects or
 * values are an Error. A Surveyor counts each text while it is parsed, without building a tree,
 * and notes the addresses it may refer to. Weigh then follows these from file to file, since a
 * small file can grow large through templates that copy templates.
 */
#include "corvane/bundles/BundleData.h"

#include "corvane/bundles/BundleLimits.h"

#include <nlohmann/json.hpp>
#include <optional>

namespace Corvane {

namespace {

using BundleLimits::Check;

struct Weight {
    std::size_t objects = 0, values = 0;

    // Each sum is checked as soon as it grows, so nested copies stop at the limit and can't
    // multiply until the numbers overflow.
    void Add(Weight more) {
        Check(objects += more.objects, BundleLimits::Objects, "objects");
        Check(values += more.values, BundleLimits::Values, "values");
    }
};

/// What one file holds by itself.
struct Survey {
    Weight own;
    std::vector<std::string> templates, texts;
    std::optional<Weight> whole{}; // with all that it copies and names
    bool isBeingWeighed = false;
};

/// Makes the survey while the parser goes through a text.
class Surveyor final : public nlohmann::json::json_sax_t {
public:
    Survey Read(const std::string& text) {
        constexpr std::size_t bytesOfAValue = 16;
        // Length costs too: 1600 bytes count as 100 values. It is added before parsing, so a text
        // that is far too long is refused unparsed.
        survey.own.Add({.values = text.size() / bytesOfAValue});
        nlohmann::json::sax_parse(text, static_cast<json_sax*>(this));
        return std::move(survey);
    }

private:
    struct Level {
        enum Role { Other, Object, Children } role;
        std::size_t entries = 0;
        std::string key{};
        bool isCounted = false;
    };

    bool Count() {
        survey.own.Add({.values = 1});
        if (!levels.empty()) Check(++levels.back().entries, BundleLimits::Entries, "entries in one list or map");
        return true;
    }
    bool IsAt(const char* key) const {
        return !levels.empty() && levels.back().role == Level::Object && levels.back().key == key;
    }
    bool Enter(Level::Role role) {
        // It is counted before its level is pushed, and so as an entry of what contains it.
        Count();
        levels.push_back({role});
        return true;
    }
    bool Leave() {
        levels.pop_back();
        return true;
    }

    bool start_object(std::size_t) override {
        // Only the root and the members of a "children" list can be objects.
        // {"name":"a","children":[{"name":"b"}]} has 2 objects and 5 values, besides what its
        // length adds.
        return Enter(levels.empty() || levels.back().role == Level::Children ? Level::Object : Level::Other);
    }
    bool start_array(std::size_t) override { return Enter(IsAt("children") ? Level::Children : Level::Other); }
    bool end_object() override { return Leave(); }
    bool end_array() override { return Leave(); }
    bool key(std::string& name) override {
        levels.back().key = name;
        return true;
    }
    bool string(std::string& text) override {
        Check(text.size(), BundleLimits::Entries, "bytes in one text");
        // No object is made without one of the two, and clips and scripts have neither.
        if ((IsAt("name") || IsAt("template")) && !std::exchange(levels.back().isCounted, true))
            survey.own.Add({.objects = 1});
        // Any text that is neither a name nor a template may be the address of a clip, so all of
        // them are noted and looked up later.
        if (!IsAt("name")) (IsAt("template") ? survey.templates : survey.texts).push_back(text);
        return Count();
    }
    bool null() override { return Count(); }
    bool boolean(bool) override { return Count(); }
    bool number_integer(std::int64_t) override { return Count(); }
    bool number_unsigned(std::uint64_t) override { return Count(); }
    bool number_float(double, const std::string&) override { return Count(); }
    bool binary(binary_t&) override { return Count(); }
    bool parse_error(std::size_t position, const std::string&, const nlohmann::json::exception&) override {
        // It throws because Read doesn't look at the result of sax_parse, where returning false
        // would go unnoticed.
        throw Error("it is no JSON at byte " + std::to_string(position));
    }

    Survey survey;
    std::vector<Level> levels;
};

using Surveys = std::map<std::string, Survey>; // by address

Weight Weigh(Survey& file, Surveys& all) {
    // This is asked before the mark below, which stays set: a template used twice gets its stored
    // weight, and only one met again during its own weighing contains itself.
    if (file.whole) return *file.whole;
    if (std::exchange(file.isBeingWeighed, true)) throw Error("a template contains itself");
    Weight weight = file.own;
    for (const std::string& address : file.templates)
        if (auto copied = all.find(address); copied != all.end()) {
            Weight copy = Weigh(copied->second, all);
            // A template of 3 objects adds 2.
            if (copy.objects > 0) --copy.objects; // its root is the object that names it
            weight.Add(copy);
        }
    // A clip is there once, but costs each frame again for everybody who plays it.
    for (const std::string& text : file.texts)
        if (auto named = all.find(text); named != all.end()) weight.Add({.values = named->second.own.values});
    return *(file.whole = weight);
}

} // namespace

void CheckBundleData(const std::map<std::string, std::string>& parts) {
    constexpr std::string_view ending = ".json";
    Surveys surveys;
    Weight asWritten, asMade;
    for (const auto& [name, text] : parts) {
        if (!name.ends_with(ending)) continue;
        try {
            // The ending is cut off because files name each other without it: "otter.json" is
            // found as "otter". This sum counts each file once.
            asWritten.Add((surveys[name.substr(0, name.size() - ending.size())] = Surveyor().Read(text)).own);
        } catch (const Error& error) {
            throw Error(name + ": " + error.what());
        }
    }
    // All surveys must exist by now. If A has 10 objects and B has 5, one of them a copy of A, B
    // weighs 5 + 9 = 14 and the sum is 24, against 15 as written.
    for (auto& [address, file] : surveys) asMade.Add(Weigh(file, surveys));
}

} // namespace Corvane

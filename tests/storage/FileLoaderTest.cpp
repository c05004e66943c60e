/*
 * Sends file requests through the loader to a test server and checks the responses: text, bytes,
 * records, pictures, sounds and asset bundles. Load, Text and Bundle go through Answer, which
 * starts one request, runs one frame and returns the one response. Failures come back as data in
 * that response, with status 0 where no whole answer arrived. Two tests with slow answers call the
 * loader directly and turn off the wait for worker threads, since one frame is not enough for
 * them. The last test covers the static facade and its log lines.
 */
#include "storage/FileLoader.h"

#include "corvane/TestBundle.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Texture2D.h"
#include "services/logging/LoggerInject.h"
#include "storage/StorageFixture.h"

#include <random>

using namespace Corvane;
using namespace testing;
using namespace std::literals;

namespace Orvel::ToolKit::Storage {

// Its plain qualified name appears in error texts that a test compares, so moving it into the
// unnamed namespace below could change them.
struct Dish {
    FIELDS(Dish, name, coins)
    std::string name;
    int coins = 0;
    bool operator==(const Dish&) const = default;
};

namespace {

constexpr Hash128 hash{1, 1, 1, 1};

// Status and error are separate: a file that arrived but could not be parsed fails with 200.
auto Fails(int status, Matcher<std::string> message) {
    return AllOf(Field("IsError", &RestResponse::IsError, true), Field("StatusCode", &RestResponse::StatusCode, status),
                 Field("ErrorMessage", &RestResponse::ErrorMessage, message));
}
auto Succeeds(int status = 200) {
    return AllOf(Field("IsError", &RestResponse::IsError, false),
                 Field("StatusCode", &RestResponse::StatusCode, status),
                 Field("ErrorMessage", &RestResponse::ErrorMessage, ""));
}

class FileLoaderTest : public StorageTest {
protected:
    FileLoaderTest() { Register<Dish>(); }

    /// What a call gets: exactly one response, in the next frame.
    template<class Response> Response Answer(const std::function<void(std::function<void(const Response&)>)>& call) {
        std::vector<Response> responses;
        call([&](const Response& response) { responses.push_back(response); });
        // An answer given within the call itself would show here; callers may rely on the call
        // returning before their callback runs.
        EXPECT_THAT(responses, IsEmpty());
        Corvane::world->Frame(0);
        EXPECT_THAT(responses, SizeIs(1));
        return responses.at(0);
    }
    template<class T>
    IRestResponse<T> Load(void (IFileLoader::*load)(const std::string&, DataCallback<T>), const std::string& path) {
        // The pointer to member picks the loading method and T follows from its callback type, so
        // one helper serves bytes, records, pictures and sounds.
        return Answer<IRestResponse<T>>([&](auto take) { (Files().*load)(path, take); });
    }
    RestResponse Text(const std::string& path) {
        return Answer<RestResponse>([&](auto take) { Files().LoadTextBlob(path, take); });
    }
    // The caching arguments go before the callback, so a call may give none, a checksum alone, or
    // a key with a checksum.
    IRestResponse<AssetBundleRef> Bundle(const std::string& path, auto... caching) {
        return Answer<IRestResponse<AssetBundleRef>>(
            [&](auto take) { Files().LoadAssetBundle(path, caching..., take); });
    }

    /// Red above blue.
    std::string Png() const {
        Image image(1, 2, {255, 0, 0, 255});
        image.At(0, 1) = {0, 0, 255, 255};
        SaveImage(folder / "picture.png", image);
        return ReadData("picture.png");
    }
    static std::string Wav() { return TestBundle::WithSound({}, "hello", 800).at("sound/hello.wav"); }
    static std::string Otter() { return TestBundle::Pack({{"otter.json", R"({"name": "otter"})"}}); }
};

TEST_F(FileLoaderTest, ATextComesWithItsAddressAndSize) {
    server.Put("lists/a b.json", "größer");
    const RestResponse response = Text("lists/a b.json");
    EXPECT_THAT(response, Succeeds());
    EXPECT_EQ(response.Content, "größer");
    // Size counts bytes: six letters, of which ö and ß take two bytes each in UTF-8, make 8.
    EXPECT_EQ(response.Size, 8);
    EXPECT_EQ(response.Url, server.BaseUrl() + "AUTH_test/K3D/lists/a b.json");
    EXPECT_THAT(TakeLines(), ElementsAre(EndsWith("FileLoader:LoadTextBlob(); Path: lists/a b.json")));
}

TEST_F(FileLoaderTest, AFailureNamesItsStatus) {
    server.Put("file", "whole");
    for (const auto& [status, name] : {std::pair{404, "NotFound"}, {503, "ServiceUnavailable"}, {418, "418"}}) {
        server.Fail("file", status, 1);
        EXPECT_THAT(Text("file"), Fails(status, "Response failed with status: "s + name));
    }
    EXPECT_THAT(TakeLines(), Contains(EndsWith("Response error status:NotFound code:404 error:Response failed with "
                                               "status: NotFound request url:" +
                                               server.Endpoint() + "file")));
    // 204 is no error status, but the missing body makes the text fail all the same. The fault
    // holds for one request, so the same file loads right after.
    server.Fail("file", 204, 1);
    EXPECT_THAT(Text("file"), Fails(204, "Response has empty body"));
    EXPECT_THAT(Text("file"), Succeeds());
}

TEST_F(FileLoaderTest, LessThanAWholeAnswerHasTheStatusZero) {
    server.Put("half", "half of this");
    server.BreakOff("half", 1);
    // One byte over the limit for text is refused and nothing of it is handed over; the same file
    // loads as bytes.
    server.Put("huge", std::string(WebLimits::TextBytes + 1, 'x'));
    const auto none = AllOf(Fails(0, "Response failed with status: 0"), Field(&RestResponse::Content, ""));
    EXPECT_THAT(Text("half"), none);
    EXPECT_THAT(Text("half"), Succeeds());
    EXPECT_THAT(Text("huge"), none);
    EXPECT_THAT(Load(&IFileLoader::LoadByteBlob, "huge"), Succeeds());
    // A new endpoint counts from the next request on. None of these gives an answer: one is empty,
    // one is not HTTP, and the last names a port where nothing is expected to listen.
    for (const char* endpoint : {"", "file:///etc/", "http://127.0.0.1:1/"}) {
        account.endpoint = endpoint;
        EXPECT_THAT(Text("passwd"), none) << endpoint;
    }
}

TEST_F(FileLoaderTest, AnEmptyFileIsBytesButNoText) {
    server.Put("empty", "");
    EXPECT_THAT(Load(&IFileLoader::LoadByteBlob, "empty"), Succeeds());
    EXPECT_THAT(Text("empty"), Fails(200, "Response has empty body"));
    EXPECT_THAT(Load(&IFileLoader::LoadJsonBlob<Dish>, "empty"), Fails(200, "Response has empty body"));
    EXPECT_THAT(Load(&IFileLoader::LoadXmlBlob<Dish>, "empty"), Fails(200, "Response has empty body"));
}

TEST_F(FileLoaderTest, OnlyBytesAndBundlesHaveTheirPathsTrimmed) {
    server.Put("dir/file", "a\0b"s);
    EXPECT_EQ(Load(&IFileLoader::LoadByteBlob, "/dir//file/").Data, "a\0b"s);
    Bundle("/dir//file/");
    Text("/dir//file/");
    EXPECT_THAT(server.TakeRequests(), ElementsAre("GET dir/file", "GET dir/file", "GET /dir//file//"));

    EXPECT_EQ(BlobService::CheckPath("dir///file"), "dir//file");
    EXPECT_EQ(BlobService::CheckPath("dir//////file"), "dir/file");
    // "//" is trimmed to nothing, so both paths end up empty. That is logged as an error, and the
    // response carries the bare endpoint as its address.
    for (const char* path : {"", "//"}) {
        EXPECT_EQ(Load(&IFileLoader::LoadByteBlob, path).Url, server.Endpoint());
        EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("BlobService: error in path. it is empty.")));
    }
}

TEST_F(FileLoaderTest, NoPathLeadsOutOfTheContainer) {
    // Beside plain dots the list holds percent forms, where %2e is a dot and %2F a slash, a
    // backslash as separator, and a question mark that ends the path right after the dots.
    for (const char* path : {"..", "../../AUTH_other/K3D/a", "a/../../b", "%2e%2E/a", ".%2e%2Fa", "..\\a", "..?a"}) {
        EXPECT_THAT((std::array<RestResponse, 2>{Text(path), Bundle(path, hash, 0u)}),
                    Each(Fails(0, "Response failed with status: 0")))
            << path;
        EXPECT_THAT(TakeErrors(), Contains(EndsWith(path)));
    }
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
    // Two dots are a step upwards when they make up a whole segment; "..a", "b.." and "1..2" are
    // ordinary names.
    server.Put("..a/b../1..2", "dots");
    EXPECT_THAT(Text("..a/b../1..2"), Succeeds());
}

TEST_F(FileLoaderTest, RecordsComeFromJsonAndXml) {
    server.Put("one", R"({"name": "soup", "coins": 2})");
    server.Put("list", R"([{"name": "soup"}, {"coins": 3}])");
    server.Put("xml", "<Dish><name>soup</name><coins>2</coins></Dish>");
    EXPECT_EQ(Load(&IFileLoader::LoadJsonBlob<Dish>, "one").Data, (Dish{"soup", 2}));
    // Fields absent from an item keep the defaults of the record, "" and 0.
    EXPECT_THAT(Load(&IFileLoader::LoadJsonArrayBlob<Dish>, "list").Data, ElementsAre(Dish{"soup", 0}, Dish{"", 3}));
    EXPECT_EQ(Load(&IFileLoader::LoadXmlBlob<Dish>, "xml").Data, (Dish{"soup", 2}));

    const std::string type = " of type: Orvel::ToolKit::Storage::Dish Exception message: ";
    EXPECT_THAT(Load(&IFileLoader::LoadJsonBlob<Dish>, "xml"), Fails(200, StartsWith("Failed to parse object" + type)));
    EXPECT_THAT(Load(&IFileLoader::LoadXmlBlob<Dish>, "one"), Fails(200, StartsWith("Failed to parse object" + type)));
    // A single object is not taken for an array of one, so "one" fails here although it is
    // well-formed JSON.
    for (const char* path : {"one", "xml"})
        EXPECT_THAT(Load(&IFileLoader::LoadJsonArrayBlob<Dish>, path),
                    Fails(200, StartsWith("Failed to parse an array of objects" + type)));
}

TEST_F(FileLoaderTest, APictureAndASoundBelongToWhoGetsThem) {
    server.Put("picture", Png());
    server.Put("sound", Wav());
    Files().LoadImageBlob("picture", nullptr); // nothing may be left of these two
    Files().LoadAudioBlob("sound", nullptr);
    const TextureRef texture = Load(&IFileLoader::LoadImageBlob, "picture").Data;
    const AudioClipRef clip = Load(&IFileLoader::LoadAudioBlob, "sound").Data;
    EXPECT_EQ(texture->Picture(), DecodeImage(Png()));
    EXPECT_EQ(clip->Length(), 800);
    // What the loader has handed over belongs to the receiver, who has to destroy the texture or
    // clip.
    world.Destroy(texture.Get());
    world.Destroy(clip.Get());

    EXPECT_THAT(Load(&IFileLoader::LoadImageBlob, "sound"), Fails(200, Not(IsEmpty())));
    EXPECT_THAT(Load(&IFileLoader::LoadAudioBlob, "picture"), Fails(200, Not(IsEmpty())));
}

TEST_F(FileLoaderTest, ACachedBundleIsFetchedOnceForEachKey) {
    server.Put("a/otter.bundle", Otter());
    for (const BundleCacheKey& key : {BundleCacheKey(hash), {7u}, {CachedAssetBundle{"other", hash}}}) {
        // The initialisers run from left to right: the first call fetches, the second finds the
        // entry. Its size of 0 says that nothing was transferred, yet its bundle is an object of
        // its own.
        const auto fetched = Bundle("a/otter.bundle", key, 0u), kept = Bundle("a/otter.bundle", key, 0u);
        EXPECT_THAT((std::array{fetched, kept}), Each(Succeeds()));
        EXPECT_TRUE(fetched.Data && kept.Data && fetched.Data != kept.Data);
        EXPECT_EQ(fetched.Size, std::ssize(Otter()));
        EXPECT_EQ(kept.Size, 0);
        EXPECT_THAT(server.TakeRequests(), SizeIs(1));
    }
    // A key without a name files the entry under the file name without folder and extension, here
    // "otter". A version number is turned into a hash, so 7 and hash are two entries.
    EXPECT_THAT(BundleCache::Versions("otter"), ElementsAre(Hash128::OfVersion(7), hash));
    EXPECT_THAT(BundleCache::Versions("other"), ElementsAre(hash));

    // Without a key nothing is kept, so the same call fetches twice.
    for (int i = 0; i < 2; ++i) EXPECT_THAT(Bundle("a/otter.bundle"), Succeeds());
    EXPECT_THAT(server.TakeRequests(), SizeIs(2));
}

TEST_F(FileLoaderTest, WhatIsNoBundleIsAnErrorWithoutMessageAndIsNotKept) {
    server.Put("otter.bundle", "<html>Sign in to this network</html>");
    EXPECT_THAT(Bundle("otter.bundle", hash, 0u), AllOf(Fails(200, ""), Field(&RestResponse::Content, "")));
    server.Put("otter.bundle", Otter());
    // A checksum of 0 means no check; another value has to match. Passed alone, as in the next
    // call, the number is taken as a checksum and not as a version.
    EXPECT_THAT(Bundle("otter.bundle", hash, 12345u), Fails(200, ""));
    EXPECT_THAT(Bundle("otter.bundle", 12345u), Fails(200, ""));
    server.BreakOff("otter.bundle");
    EXPECT_THAT(Bundle("otter.bundle", hash, 0u), Fails(0, "Response failed with status: 0"));
    EXPECT_THAT(BundleCache::Versions("otter"), IsEmpty());
}

TEST_F(FileLoaderTest, ADamagedEntryIsFetchedAnewWithinTheSameRequest) {
    server.Put("otter.bundle", Otter());
    Bundle("otter.bundle", hash, 0u);
    // Cutting the files to 20 bytes leaves the entry in place but damaged. The first call below
    // fetches the bundle again and stores it, so the second needs no server: 1 fetch before and 1
    // after make 2.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(BundleCache::Folder()))
        if (entry.is_regular_file()) std::filesystem::resize_file(entry, 20);
    for (int i = 0; i < 2; ++i) EXPECT_THAT(Bundle("otter.bundle", hash, 0u), Succeeds());
    EXPECT_THAT(server.TakeRequests(), SizeIs(2));
}

TEST_F(FileLoaderTest, TwoRequestsForOneBundleAtOnceBothGetIt) {
    server.Put("otter.bundle", Otter());
    IRestResponse<AssetBundleRef> first;
    Files().LoadAssetBundle("otter.bundle", hash, 0, [&](const auto& response) { first = response; });
    EXPECT_TRUE(Bundle("otter.bundle", hash, 0u).Data);
    EXPECT_TRUE(first.Data);
    EXPECT_TRUE(BundleCache::Read({"otter", hash}));
    EXPECT_THAT(TakeLines(), Each(HasSubstr("FileLoader:")));
}

TEST_F(FileLoaderTest, APreparedRequestWaitsForItsCallerWhoMayDropItInTheCallback) {
    server.Put("otter_1", Otter());
    std::unique_ptr<RestRequest> request = Files().CreateAssetBundleRequest("/otter_1", hash, 0);
    Run(0.1f);
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
    request->Send().Forget();
    world.Frame(0);
    // The callback destroys the request while its own method is still running, so the method may
    // touch no member after calling back, and the response it returns has to stand on its own.
    EXPECT_THAT(request->GetAssetBundle([&](const auto&) { request = nullptr; }), Succeeds());
    EXPECT_TRUE(BundleCache::Has({"otter_1", hash}));
}

TEST_F(FileLoaderTest, ASlowAnswerHoldsUpNoOtherAndNotTheEnd) {
    // Otherwise each frame would wait for the workers, and the delays of an hour would hold up the
    // test.
    WorkerThreads::WaitEachFrame(false);
    std::vector<std::string> arrived;
    for (const char* path : {"never", "slow", "fast"}) {
        server.Put(path, path);
        if (path != "fast"s) server.Delay(path, 1h);
        Files().LoadTextBlob(path, [&](const RestResponse& response) { arrived.push_back(response.Content); });
    }
    ASSERT_TRUE(RunUntil([&] { return arrived.size() == 1; }));
    server.Delay("slow", 0s);
    ASSERT_TRUE(RunUntil([&] { return arrived.size() == 2; }));
    // "never" is still waiting for its hour here; the end must neither wait for it nor call its
    // callback.
    EndWorld();
    EXPECT_THAT(arrived, ElementsAre("fast", "slow"));
}

TEST_F(FileLoaderTest, ACrowdOfRequestsIsLetInAtOnceAndEachGetsItsAnswer) {
    WorkerThreads::WaitEachFrame(false);
    constexpr std::size_t crowd = 100;
    std::size_t waiting = 0;
    std::vector<RestResponse> responses;
    server.Put("file", "for all");
    server.Delay("file", 1h);
    for (std::size_t i = 0; i < crowd; ++i)
        Files().LoadTextBlob("file", [&](const RestResponse& response) { responses.push_back(response); });
    // Taking the requests removes them, so the counts are added up. As no answer goes out yet, 100
    // is reached only if no request waits for another to finish.
    ASSERT_TRUE(RunUntil([&] { return (waiting += server.TakeRequests().size()) == crowd; })) << waiting;
    server.Delay("file", 0s);
    ASSERT_TRUE(RunUntil([&] { return responses.size() == crowd; }));
    EXPECT_THAT(responses, Each(Field(&RestResponse::Content, "for all")));
}

TEST_F(FileLoaderTest, ACallbackMayThrowAskAgainOrEndTheLoader) {
    std::optional<IFileLoader> loader(std::in_place, account);
    int calls = 0;
    loader->LoadTextBlob("a", [](const RestResponse&) { throw Error("clumsy"); });
    loader->LoadTextBlob("b", [&](const RestResponse&) {
        // The count comes first, as the reset ends the very loader that is calling back. It also
        // silences "d", which is still open, so calls stays at 1.
        loader->LoadTextBlob("c", [&](const RestResponse&) { ++calls, loader.reset(); });
        loader->LoadTextBlob("d", [&](const RestResponse&) { ++calls; });
    });
    Run(0.1f);
    EXPECT_EQ(calls, 1);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("clumsy")));
}

TEST_F(FileLoaderTest, ADamagedAnswerOfAnyKindWorksOrIsRefused) {
    std::mt19937 random(1);
    auto tryDamaged = [&]<class T>(void (IFileLoader::*load)(const std::string&, DataCallback<T>), std::string whole) {
        int refused = 0;
        for (int round = 0; round < 40; ++round) {
            // Each fourth round cuts the file to a random length of at least 1. Then round % 3 + 1
            // times a byte among the first 64 is overwritten: round 8 is cut and hit 3 times,
            // round 9 keeps its length and is hit once.
            std::string bytes = whole.substr(0, round % 4 ? whole.size() : 1 + random() % whole.size());
            for (int i = 0; i <= round % 3; ++i)
                bytes[random() % std::min<std::size_t>(bytes.size(), 64)] = char(random());
            server.Put("file", bytes);
            const IRestResponse<T> response = Load(load, "file");
            // Damage need not be noticed, as a changed letter may still give a valid record; but
            // an error must come with a message and with default data.
            EXPECT_EQ(response.IsError, !response.ErrorMessage.empty());
            EXPECT_TRUE(!response.IsError || response.Data == T{});
            refused += response.IsError;
            if constexpr (requires { response.Data.Get(); }) world.Destroy(response.Data.Get());
        }
        EXPECT_GT(refused, 0);
    };
    tryDamaged(&IFileLoader::LoadJsonBlob<Dish>, R"({"name": "soup", "coins": 2})");
    tryDamaged(&IFileLoader::LoadJsonArrayBlob<Dish>, R"([{"name": "soup"}, {"coins": 3}])");
    tryDamaged(&IFileLoader::LoadXmlBlob<Dish>, "<Dish><name>soup &amp; bread</name><coins>2</coins></Dish>");
    tryDamaged(&IFileLoader::LoadImageBlob, Png());
    tryDamaged(&IFileLoader::LoadAudioBlob, Wav());
}

TEST_F(FileLoaderTest, TheFacadeNotesWhoAsksAndTheFilterDropsThoseNotes) {
    using enum FileLoader::LoadSet;
    EXPECT_THROW(FileLoader::GetTextBlob(SHELL, nullptr, "a"), NullReference);
    FileLoader::Initialize(Files());
    TakeLines();
    FileLoader::GetAssetBundle(CROSS_PROMO, nullptr, "a", 3u, 9);
    // One call gives two lines: the facade notes the load set, the loader the request itself. Once
    // the filter is bound below, the facade's line is dropped and the loader's remains.
    EXPECT_THAT(TakeLines(),
                ElementsAre(EndsWith("FileLoader:GetAssetBundle() LoadSet: CROSS_PROMO; Path: a; Version: 3; CRC: 9"),
                            EndsWith("FileLoader:GetAssetBundle(; Path: a; Version: 3; CRC: 9")));

    DiLogger(Services()).BindLogger();
    DiStorageServices(Services()).BindLogFilter();
    Services().Initialize();
    FileLoader::GetAssetBundleRequest(AUDIO_LOADER, "", hash, 0);
    EXPECT_THAT(TakeLines(),
                ElementsAre(EndsWith("FileLoader:GetAssetBundle(); Path: ; Hash: " + hash.ToText() + "; CRC: 0")));
}

} // namespace
} // namespace Orvel::ToolKit::Storage

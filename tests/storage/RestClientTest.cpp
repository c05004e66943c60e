/*
 * Tests the layer below the file loader: how requests are addressed, authorised, sent, released
 * and parsed. The client reads the fixture's account at each request, so a test can change
 * endpoint or token and ask again. Ended sends a prepared request and runs one frame, after which
 * its result can be taken or parsed. The final test leaves the client aside and follows the
 * account provider from the brand's values to those of the configuration server.
 */
#include "corvane/platform/LoopbackServer.h"
#include "services/app_config/Brands.h"
#include "services/remote_config/ConfigurationFixture.h"
#include "storage/StorageFixture.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::Storage {
namespace {

struct Coins {
    FIELDS(Coins, coins)
    int coins = 0;
};

class RestClientTest : public StorageTest {
protected:
    RestClientTest() { Register<Coins, NestedResults<Coins>>(); }

    // Returns the request it was given, and a temporary lives just to the end of the statement:
    // parse the result there and keep no reference.
    RestRequest& Ended(RestRequest&& request) {
        request.Send().Forget();
        world.Frame(0);
        return request;
    }
    int StatusOf(const std::string& path) {
        return Ended(std::move(*Auth::GetAuthorizedStorageRequest(client, path))).Result().StatusCode;
    }

    ObjectStorageClient client{account};
};

TEST_F(RestClientTest, AServerWithATokenWantsExactlyThatOne) {
    StorageServer locked("test", "sesame");
    locked.Put("file", "treasure");
    account.endpoint = locked.Endpoint();
    for (const auto& [token, status] : {std::pair{"", 401}, {"sesam", 401}, {"sesame", 200}}) {
        account.token = token;
        EXPECT_EQ(StatusOf("file"), status) << token;
    }
    // The right token is still set, so a path into a foreign account gives 404 and not 401.
    account.endpoint = locked.BaseUrl() + "AUTH_other/K3D/";
    EXPECT_EQ(StatusOf("file"), 404);
    EXPECT_THAT(TakeLines(), Each(Not(HasSubstr("sesam"))));
}

TEST_F(RestClientTest, NoKindOfRequestCarriesTheTokenInTheClear) {
    account.token = "sesame";
    // Nothing is sent here: the headers of the prepared requests are counted, 1 for https and 0
    // for plain http, where the token is left out.
    for (const auto& [endpoint, headers] : {std::pair{"https://far.example/", 1}, {"http://far.example/", 0}}) {
        account.endpoint = endpoint;
        for (const Auth::Request& request :
             {Auth::GetAuthorizedStorageRequest(client, "a"), Auth::GetAuthorizedStorageRequestTexture(client, "a"),
              Auth::GetAuthorizedStorageRequestAudioClip(client, "a"),
              Auth::GetAuthorizedStorageRequestAssetBundle(client, "a")})
            EXPECT_THAT(request->Request->question.headers, SizeIs(headers)) << endpoint;
    }
}

TEST_F(RestClientTest, FilesArePutAndDeleted) {
    BlobService blobs = client.CreateBlobService();
    std::vector<int> statuses;
    auto note = [&](const RestResponse& response) { statuses.push_back(response.IsError ? -1 : response.StatusCode); };
    const std::string large(3 << 20, '\0');
    // Of the given path just the file name is used, so the blob becomes notes/a.txt; with an empty
    // folder, as below, the name stands alone.
    blobs.PutTextBlob(note, "hello", "notes", "/home/me/a.txt", "text/plain");
    blobs.PutImageBlob(note, large, "", "b.png", "image/png");
    world.Frame(0);
    EXPECT_EQ(server.Get("notes/a.txt"), "hello");
    EXPECT_TRUE(server.Get("b.png") == large);

    for (int i = 0; i < 2; ++i) {
        // The second round deletes what is gone already, which is an error and is noted as -1.
        blobs.DeleteBlob(note, "notes", "a.txt");
        world.Frame(0);
    }
    EXPECT_THAT(statuses, ElementsAre(201, 201, 204, -1));
}

TEST_F(RestClientTest, TheFirstBodyStaysAndACompletedRequestIsReleased) {
    RestRequest request(server.Endpoint() + "a", Method::PUT);
    request.AddBody(Coins{3}, "application/json");
    request.AddBody("second", "text/plain");
    EXPECT_THAT(TakeLines(), ElementsAre(EndsWith("Request body can only be set once")));
    // Result hands over the answer and releases the request. The move is a mere cast, so request
    // is still the same object and the last line can meet ObjectDisposed.
    Ended(std::move(request)).Result();
    EXPECT_EQ(server.Get("a"), R"({"coins":3})");
    EXPECT_THROW(request.Result(), ObjectDisposed);
}

TEST_F(RestClientTest, AfterABadStatusJsonIsStillReadButXmlIsNot) {
    const LoopbackServer refusing{
        {{"/page", LoopbackServer::Answer(403, "no")}, {"/json", LoopbackServer::Answer(404, R"({"coins": 1})")}}};
    auto get = [&](const char* path) { return RestRequest(refusing.Address(path), Method::GET); };
    // "no" is not JSON, and the 403 does not keep it from being parsed, so the parse error is what
    // is reported. With XML the status is reported instead.
    EXPECT_THAT(Ended(get("/page")).ParseJson<Coins>().ErrorMessage, StartsWith("Failed to parse object"));
    EXPECT_EQ(Ended(get("/page")).ParseXML<Coins>().ErrorMessage, "Response failed with status: Forbidden");
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr(" Request url:"), EndsWith("Authentication Failed: no"),
                                         HasSubstr(" request url:")));
    const auto json = Ended(get("/json")).ParseJson<Coins>();
    EXPECT_EQ(json.ErrorMessage, "Response failed with status: NotFound");
    // Although the body says 1, a bad status leaves the data at its default.
    EXPECT_EQ(json.Data.coins, 0);
    TakeLines();

    EXPECT_EQ(Ended(get("/page")).GetBytes().Content, "no");
    EXPECT_EQ(Ended(get("/page")).GetText<Coins>().Content, "no");
    EXPECT_THAT(TakeLines(), IsEmpty());
}

TEST_F(RestClientTest, ANestedListComesWithItsCount) {
    // The count is taken from the answer as it stands: 7, beside a list of one.
    server.Put("page", R"({"count": 7, "results": [{"coins": 2}]})");
    const auto page = Ended({server.Endpoint() + "page", Method::GET}).ParseJsonNestedArray<NestedResults<Coins>>();
    EXPECT_THAT(page.Data, FieldsAre(7, ElementsAre(FieldsAre(2))));
}

TEST_F(RestClientTest, QueriesAreEscapedOnlyOnARequest) {
    // BuildQuery joins its parts as they are: "p/" keeps its slash and gets another, and the blank
    // and & stay unescaped. A RestRequest writes them as %20 and %26.
    EXPECT_EQ(UrlHelper::BuildQuery("b", TextPairs{{"x", "1 2"}, {"a", "&"}}, {"p/", "q"}), "b/p//q?x=1 2&a=&");
    RestRequest request("http://h/p", Method::GET);
    request.AddQueryParam("x", "1 2");
    request.AddQueryParam("a", "&", true);
    EXPECT_EQ(request.Url(), "http://h/p?x=1%202&a=%26");
    request.SetQueryParams({{{"y", ""}}});
    request.UpdateRequestUrl();
    EXPECT_EQ(request.Url(), "http://h/p?x=1%202&a=%26?y=");
    EXPECT_THAT(TakeLines(), ElementsAre(EndsWith("Replacing previous query params")));
}

TEST_F(RestClientTest, ACertificateHasToBeValidAndToNameTheDomainOfTheLastClient) {
    struct Strict final : RestClient {
        Strict() : RestClient(true) {}
        std::string GetUrl() const override { return "HTTP://www.maker.example/v1//"; }
    };
    // The optional lets the test end the client midway: the static check below depends on a living
    // client, and the last expectation shows what holds without one.
    std::optional<Strict> strict(std::in_place);
    EXPECT_EQ(strict->Url(), "https://www.maker.example/v1");
    EXPECT_TRUE(RestClient::AcceptsCertificate("CN=*.maker.example", true));
    EXPECT_FALSE(RestClient::AcceptsCertificate("CN=*.maker.example", false));
    EXPECT_FALSE(RestClient::AcceptsCertificate("CN=other.example", true));
    strict.reset();
    EXPECT_TRUE(RestClient::AcceptsCertificate("CN=other.example", true));
}

using AccountTest = Configuration::ConfigurationTest;

TEST_F(AccountTest, TheBrandsAccountCountsUntilTheServerNamesAnother) {
    Configuration::ProviderByHand& cloud = AddProvider();
    Services().Bind<App::ConfigQuistaro>().To<App::IAppBrandConfig>();
    DiStorageServices(Services()).BindObjectStorageAccountProvider();
    Load().Forget();
    const auto& account = Services().Resolve<IObjectStorageAccountProvider>();
    EXPECT_THAT(account.PrimaryEndpoint(),
                MatchesRegex("https://.*\\.example/v1/AUTH_" + std::string(App::QuistaroStorageAccount) + "/K3D/"));

    cloud.values = {{"ztk_ss_stoUrl", "https://h/v2"}, {"ztk_ss_stoAcc", "me"}, {"ztk_ss_stoToken", "sesame"}};
    // New values count from this report on, and account, resolved earlier, shows them without
    // being resolved again. Address and account are joined with no slash put between them.
    cloud.Report(Configuration::ProviderState::Initialized);
    EXPECT_EQ(account.PrimaryEndpoint(), "https://h/v2AUTH_me/K3D/");
    // The token has arrived but stays unused until ztk_ss_stoUseToken is "true".
    EXPECT_EQ(account.StorageToken(), "");

    cloud.values["ztk_ss_stoUseToken"] = "true";
    cloud.Report(Configuration::ProviderState::Initialized);
    EXPECT_EQ(account.StorageToken(), "sesame");
    EXPECT_THAT(TakeLines(), Each(Not(HasSubstr("sesame"))));
}

} // namespace
} // namespace Orvel::ToolKit::Storage

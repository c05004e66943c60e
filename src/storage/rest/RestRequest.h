#pragma once
#include "corvane/bundles/AssetBundle.h"
#include "corvane/core/EnumNames.h"
#include "corvane/web/WebRequest.h"
#include "storage/helpers/JsonHelper.h"
#include "storage/helpers/XmlHelper.h"
#include "storage/rest/RestResponse.h"
#include "storage/rest/UrlHelper.h"

namespace Orvel::ToolKit::Storage {

enum class Method { GET, POST, PATCH, DELETE, PUT };
ENUM_NAMES(Method, GET, POST, PATCH, DELETE, PUT)

using Bytes = std::string;
using TextureRef = Corvane::Ref<Corvane::Texture2D>;
using AudioClipRef = Corvane::Ref<Corvane::AudioClip>;
using AssetBundleRef = Corvane::Ref<Corvane::AssetBundle>;

/// One exchange with a server, on the main thread: build it, send it, and complete it in one of the ways below.
///
///     co_await request->Send();
///     RestResponse response = request->GetText();
///
/// One that goes, or is disposed, is broken off.
class RestRequest {
public:
    RestRequest(std::string url, Method method);
    /// Around a request of any kind.
    explicit RestRequest(std::unique_ptr<Corvane::WebRequest> request) : Request(std::move(request)) {}

    /// Null once it is completed or disposed; everything below throws ObjectDisposed then.
    std::unique_ptr<Corvane::WebRequest> Request;
    void Dispose() { Request = nullptr; }
    const std::string& Url() const { return Web().question.url; }

    void AddHeader(std::string key, std::string value);
    void AddHeaders(const TextPairs& headers);
    /// Text or bytes. The first body stays.
    void AddBody(Bytes bytes, std::string contentType);
    /// A record, as JSON.
    template<Corvane::HasFields T> void AddBody(const T& data, std::string contentType) {
        AddBody(Corvane::ToJson(data), std::move(contentType));
    }

    void AddQueryParam(std::string key, std::string value, bool shouldUpdateRequestUrl = false);
    void SetQueryParams(QueryParams replacement);
    /// Appends the parameters to the address, each time that it is called.
    void UpdateRequestUrl();

    /// Ends in a later frame, whatever the server does; it is cancelled when the request or the world goes first.
    Corvane::Task<> Send() { return Web().Send(); }

    // The completions, for a request that has ended. Each releases it, hands the response to the callback, which may
    // drop this object, and returns it. Any status outside 200 to 299 is a failure.

    RestResponse GetText(const TextCallback& callback = {}, bool expectedBodyContent = true);
    RestResponse Result(const TextCallback& callback = {}) { return GetText(callback, false); }
    /// The text, for who wants a typed response; it has no data.
    template<class T> IRestResponse<T> GetText(const DataCallback<T>& callback = {}) {
        return Finish(IRestResponse<T>{GetRestResult(true)}, callback);
    }
    IRestResponse<Bytes> GetBytes(const DataCallback<Bytes>& callback = {});

    // The receiver destroys a texture or clip, and unloads a bundle. A body that is none is a failure.
    IRestResponse<TextureRef> GetTexture(const DataCallback<TextureRef>& callback = {});
    IRestResponse<AudioClipRef> GetAudioClip(const DataCallback<AudioClipRef>& callback = {});
    /// One from the cache has the status 200 and the size 0.
    IRestResponse<AssetBundleRef> GetAssetBundle(const DataCallback<AssetBundleRef>& callback = {});

    // Of registered records. What doesn't parse is a failure whose message says so, also after a bad status.
    template<class T> IRestResponse<T> ParseJson(const DataCallback<T>& callback = {}) {
        return Parse<T>(JsonRecord, Corvane::FullNameOf<T>(), JsonHelper::FromJson<T>, callback);
    }
    template<class T> IRestResponse<std::vector<T>> ParseJsonArray(const DataCallback<std::vector<T>>& callback = {}) {
        return Parse<std::vector<T>>(JsonArray, Corvane::FullNameOf<T>(), JsonHelper::FromJsonArray<T>, callback);
    }
    /// Of a record around a list, such as NestedResults<T>.
    template<class N> IRestResponse<N> ParseJsonNestedArray(const DataCallback<N>& callback = {}) {
        return Parse<N>(JsonNested, Corvane::FullNameOf<N>(), JsonHelper::FromJson<N>, callback);
    }
    /// This one doesn't read the body after a bad status.
    template<class T> IRestResponse<T> ParseXML(const DataCallback<T>& callback = {}) {
        return Parse<T>(Xml, Corvane::FullNameOf<T>(), XmlHelper::FromXml<T>, callback);
    }

private:
    enum Notation { JsonRecord, JsonArray, JsonNested, Xml };

    Corvane::WebRequest& Web() const;
    RestResponse GetRestResult(bool expectedBodyContent) const;
    RestResponse TryParse(Notation notation, std::string_view type,
                          const std::function<void(const std::string&)>& parse) const;
    template<class T> IRestResponse<T> WithData(T data) const;

    template<class T> IRestResponse<T> Parse(Notation notation, std::string_view type, T (*parse)(const std::string&),
                                             const DataCallback<T>& callback) {
        T data{};
        IRestResponse<T> response{TryParse(notation, type, [&](const std::string& text) { data = parse(text); })};
        if (!response.IsError) response.Data = std::move(data);
        return Finish(std::move(response), callback);
    }
    template<class Response> Response Finish(Response response, const std::function<void(const Response&)>& callback) {
        Dispose();
        if (callback) callback(response);
        return response;
    }

    std::optional<QueryParams> queryParams;
};

} // namespace Orvel::ToolKit::Storage

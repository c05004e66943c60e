#include "storage/rest/RestRequest.h"

#include "storage/Debug.h"
#include "storage/rest/HttpStatus.h"

namespace Orvel::ToolKit::Storage {

using namespace Corvane;

static void Fail(RestResponse& response, std::string message) {
    response.IsError = true;
    response.ErrorMessage = std::move(message);
}

static void LogFailure(const RestResponse& response, std::string_view urlLabel) {
    if (!response.IsError) return;
    Debug::Log("Response error status:", HttpStatus::Text(response.StatusCode), " code:", response.StatusCode,
               " error:", response.ErrorMessage, urlLabel, response.Url);
}

RestRequest::RestRequest(std::string url, Storage::Method method)
    : Request(std::make_unique<WebRequest>(WebQuestion{std::move(url), EnumText(method)})) {}

WebRequest& RestRequest::Web() const {
    if (!Request) throw ObjectDisposed("RestRequest", "the request has been released");
    return *Request;
}

void RestRequest::AddHeader(std::string key, std::string value) {
    Web().question.SetHeader(std::move(key), std::move(value));
}

void RestRequest::AddHeaders(const TextPairs& headers) {
    for (const auto& [key, value] : headers) AddHeader(key, value);
}

void RestRequest::AddBody(Bytes bytes, std::string contentType) {
    auto& body = Web().question.body;
    if (body) return Debug::Log("Request body can only be set once");
    body = {std::move(bytes), std::move(contentType)};
}

void RestRequest::AddQueryParam(std::string key, std::string value, bool shouldUpdateRequestUrl) {
    if (!queryParams) queryParams.emplace();
    queryParams->parameters.emplace_back(std::move(key), std::move(value));
    if (shouldUpdateRequestUrl) UpdateRequestUrl();
}

void RestRequest::SetQueryParams(QueryParams replacement) {
    if (queryParams) Debug::Log("Replacing previous query params");
    queryParams = std::move(replacement);
}

void RestRequest::UpdateRequestUrl() {
    if (queryParams && Url().size() >= 2) Web().question.url += queryParams->ToString();
}

RestResponse RestRequest::GetRestResult(bool expectedBodyContent) const {
    const WebAnswer& answer = Web().Answer();
    RestResponse result{.Url = Url(), .StatusCode = answer.code, .Size = int(answer.body.size())};
    if (answer.code < 200 || answer.code >= 300)
        Fail(result, "Response failed with status: " + HttpStatus::Text(answer.code));
    else if (expectedBodyContent && answer.body.empty())
        Fail(result, "Response has empty body");
    if (expectedBodyContent || result.IsError) result.Content = answer.body;
    return result;
}

RestResponse RestRequest::GetText(const TextCallback& callback, bool expectedBodyContent) {
    RestResponse response = GetRestResult(expectedBodyContent);
    response.Content = Web().Answer().body;
    LogFailure(response, " request url:");
    return Finish(std::move(response), callback);
}

IRestResponse<Bytes> RestRequest::GetBytes(const DataCallback<Bytes>& callback) {
    IRestResponse<Bytes> response{GetRestResult(false)};
    if (!response.IsError) response.Data = Web().Answer().body;
    return Finish(std::move(response), callback);
}

template<class T> IRestResponse<T> RestRequest::WithData(T data) const {
    IRestResponse<T> response{GetRestResult(false), data};
    if (!response.IsError && !data) Fail(response, Web().WhyUnreadable());
    return response;
}

IRestResponse<TextureRef> RestRequest::GetTexture(const DataCallback<TextureRef>& callback) {
    return Finish(WithData(Web().TakeTexture()), callback);
}

IRestResponse<AudioClipRef> RestRequest::GetAudioClip(const DataCallback<AudioClipRef>& callback) {
    return Finish(WithData(Web().TakeAudioClip()), callback);
}

IRestResponse<AssetBundleRef> RestRequest::GetAssetBundle(const DataCallback<AssetBundleRef>& callback) {
    IRestResponse<AssetBundleRef> response{GetRestResult(false), Web().TakeBundle()};
    response.Content.clear();
    if (response.StatusCode == 0 && response.Data) // from the cache
        response = {{.Url = Url(), .StatusCode = HttpStatus::OK}, response.Data};
    else if (!response.Data)
        response.IsError = true;
    return Finish(std::move(response), callback);
}

RestResponse RestRequest::TryParse(Notation notation, std::string_view type,
                                   const std::function<void(const std::string&)>& parse) const {
    RestResponse result = GetRestResult(true);
    if (notation == Xml && result.StatusCode == HttpStatus::Forbidden)
        Debug::Log("Authentication Failed: ", result.Content);
    try {
        if (notation == Xml ? !result.IsError : !result.Content.empty()) parse(result.Content);
    } catch (const std::exception& error) {
        Fail(result, Format("Failed to parse {0} of type: {1} Exception message: {2}",
                            notation == JsonArray ? "an array of objects" : "object", type, error.what()));
    }
    LogFailure(result, notation == JsonRecord || notation == JsonArray ? " Request url:" : " request url:");
    return result;
}

} // namespace Orvel::ToolKit::Storage

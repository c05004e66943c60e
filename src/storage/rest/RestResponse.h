#pragma once
#include <functional>
#include <string>

namespace Orvel::ToolKit::Storage {

/// How an exchange with a server has ended. A failed one is a response, too, never an exception.
struct RestResponse {
    bool IsError = false;
    std::string ErrorMessage{}; // empty also for a 200 that is no bundle
    std::string Url{};
    int StatusCode = 0;    // 0 unless a whole answer has come
    std::string Content{}; // the body, where it was wanted as text or tells of a failure
    int Size = 0;          // the bytes that were downloaded
};

/// The same with what was made of the body.
template<class T> struct IRestResponse : RestResponse {
    T Data{}; // empty after a failure
};

/// Gets a response, once, on the main thread. It may be empty.
using TextCallback = std::function<void(const RestResponse&)>;
template<class T> using DataCallback = std::function<void(const IRestResponse<T>&)>;

} // namespace Orvel::ToolKit::Storage

#pragma once
#include <string>

namespace Orvel::ToolKit::Storage {

/// The base of a client of one server. Main thread only.
class RestClient {
public:
    RestClient(const RestClient&) = delete;
    virtual ~RestClient();

    /// The server's address, as it was when this first found one.
    const std::string& Url();
    std::string ToString() { return Url(); }

    /// The program's check of a server's certificate, for connections that don't go through the engine's requests: the
    /// platform has to accept it, and its subject has to hold the domain of the client that was made last, if that is
    /// still there.
    static bool AcceptsCertificate(std::string_view subject, bool isValidForPlatform);

protected:
    /// With `forceHttps` the address is one of https, and has no "/" at its end.
    explicit RestClient(bool forceHttps);
    virtual std::string GetUrl() const = 0;

private:
    std::string DomainName();

    const bool forceHttps;
    std::string url;
};

} // namespace Orvel::ToolKit::Storage

#pragma once

#include <chrono>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

/// A text as a value in an address, where what has a meaning is percent-encoded, and the way back.
std::string EscapeForUrl(std::string_view text);
std::string UnescapeFromUrl(const std::string& text);

/// One web request. It starts when it is made, works on a thread of its own, and is given up when it is destroyed:
///
///     WebRequest request({.url = address, .body = json, .contentType = "application/json"});
///     co_await Until([&] { return request.IsDone(); });
///
/// Worker threads call Wait() instead.
class WebRequest
{
public:
    struct Options
    {
        /// http, https, or "file://" and the full path of a file in the packaged content or the persistent data.
        std::string url;
        /// Posted when there is one; else the request is a GET.
        std::optional<std::string> body;
        std::string contentType;
        /// Further header lines: "Accept-Encoding: gzip".
        std::vector<std::string> headers;
        /// The answer goes to this file. One that is there already is gone on with if the server can do that.
        std::filesystem::path file;
        /// For the connection, for the answer, and for each part of it.
        std::chrono::milliseconds timeout{5000};
        int64_t largestBody = 256 << 20;
    };

    explicit WebRequest(Options options);
    ~WebRequest();
    WebRequest(const WebRequest&) = delete;
    WebRequest& operator=(const WebRequest&) = delete;

    bool IsDone() const;
    /// Blocks until the request is done; false when the limit came first, or the end of the client.
    bool Wait(std::chrono::milliseconds limit = std::chrono::hours(24)) const;

    /// What went wrong, a status of 400 or more included; empty until the end and after a success.
    const std::string& Error() const;
    /// The server's status; 0 without an answer.
    int32_t Status() const;
    /// The answer, once it is done; empty when it went to a file.
    const std::string& Body() const;

    /// 0 to 1.
    float Progress() const;
    /// Bytes of the answer, those that the file already had included. The total is 0 while it is unknown.
    int64_t Received() const;
    /// How many of them the file had.
    int64_t Kept() const;
    int64_t Total() const;

private:
    struct Transfer;
    class Thread;
    std::shared_ptr<Transfer> m_transfer;
};

} // namespace engine

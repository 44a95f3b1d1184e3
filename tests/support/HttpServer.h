#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

/// A web server on this machine, for tests. Each request gets the answer that the test's function gives, which runs on
/// the server's own thread, one request at a time.
class HttpServer
{
public:
    struct Request
    {
        std::string method;
        std::string target; // path and query
        std::string body;
        std::map<std::string, std::string> headers; // names in lower case
    };
    struct Answer
    {
        int status = 200;
        std::string body;
        std::map<std::string, std::string> headers = {};
    };

    explicit HttpServer(std::function<Answer(const Request&)> answer);
    ~HttpServer();

    /// "http://127.0.0.1:PORT" and the target.
    std::string Url(const std::string& target = "/") const;

private:
    struct Work;
    std::unique_ptr<Work> m_work;
};

/*
 * Answers HTTP requests on the loopback address from one thread, which accepts a connection, reads
 * one request, has the test's function answer it and closes the connection. Work holds the socket,
 * the thread and the flag that ends it, so the header needs no Boost. The destructor raises the
 * flag, wakes the thread and waits for it; what the test's function uses must live until then.
 */
#include "support/HttpServer.h"

#include <algorithm>
#include <boost/asio.hpp>
#include <boost/beast.hpp>
#include <thread>

namespace
{
namespace http = boost::beast::http;
using boost::asio::ip::tcp;
} // namespace

struct HttpServer::Work
{
    explicit Work(std::function<Answer(const Request&)> given) : answer(std::move(given))
    {
        // Started in the body, when the members that Run uses are all built.
        thread = std::thread([this] { Run(); });
    }

    ~Work()
    {
        ending = true;
        // An accept can't be called off from another thread, so it gets what it waits for.
        boost::system::error_code ignored;
        // The flag is up before this connection comes, so Run sees it and returns instead of
        // reading a request.
        tcp::socket(io).connect(acceptor.local_endpoint(), ignored);
        thread.join();
    }

    void Run()
    {
        while (true)
        {
            tcp::socket socket = acceptor.accept();
            if (ending)
            {
                return;
            }
            boost::system::error_code gone;
            boost::beast::flat_buffer buffer;
            http::request<http::string_body> request;
            http::read(socket, buffer, request, gone);
            // An unreadable request gets no answer, and the loop waits for the next.
            if (gone)
            {
                continue;
            }
            http::write(socket, Respond(request), gone);
            socket.shutdown(tcp::socket::shutdown_send, gone);
        }
    }

    http::response<http::string_body> Respond(const http::request<http::string_body>& request)
    {
        Request seen{std::string(request.method_string()), std::string(request.target()), request.body(), {}};
        for (const auto& field : request)
        {
            std::string name(field.name_string());
            std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
            // A header sent twice keeps its last value.
            seen.headers[name] = std::string(field.value());
        }
        const Answer given = answer(seen);
        http::response<http::string_body> response(static_cast<http::status>(given.status), 11, given.body);
        response.keep_alive(false);
        response.prepare_payload();
        // Set after the payload, so a test can replace even the Content-Length computed there.
        for (const auto& [name, value] : given.headers)
        {
            response.set(name, value);
        }
        return response;
    }

    std::function<Answer(const Request&)> answer;
    boost::asio::io_context io;
    // Port 0 has the system choose a free one, which Url reads back.
    tcp::acceptor acceptor{io, tcp::endpoint(boost::asio::ip::address_v4::loopback(), 0)};
    std::atomic<bool> ending = false;
    std::thread thread;
};

HttpServer::HttpServer(std::function<Answer(const Request&)> answer) : m_work(std::make_unique<Work>(std::move(answer)))
{
}

HttpServer::~HttpServer() = default;

std::string HttpServer::Url(const std::string& target) const
{
    return "http://127.0.0.1:" + std::to_string(m_work->acceptor.local_endpoint().port()) + target;
}

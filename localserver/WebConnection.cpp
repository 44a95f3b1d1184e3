/*
 * Answers HTTP requests on one socket, one after the other. Read waits for a request, Answer has
 * AnswerOf choose the service by method and path, and once the response is written, Read begins
 * again if the connection is to stay. The pending handler holds the object by a shared pointer;
 * when an error or the end of keep-alive starts no new operation, the object goes, and its hold on
 * the socket with it.
 */
#include "engine/base/Log.h"
#include "localserver/Connection.h"
#include "localserver/World.h"
#include "localserver/web/Web.h"

#include <boost/asio.hpp>
#include <boost/beast.hpp>

namespace localserver
{

namespace
{

namespace http = boost::beast::http;
using boost::system::error_code;

class WebConnection : public std::enable_shared_from_this<WebConnection>
{
public:
    // The world is held by reference and has to outlive the connection.
    WebConnection(Socket socket, World& world) : m_socket(std::move(socket)), m_world(world) {}

    void Read()
    {
        // Only the request is reset. The buffer stays, as it may already hold the beginning of the
        // next one.
        m_request = {};
        http::async_read(*m_socket, m_buffer, m_request,
                         [this, self = shared_from_this()](const error_code& error, size_t)
                         {
                             if (!error)
                             {
                                 Answer();
                             }
                         });
    }

private:
    void Answer()
    {
        // This status stands when AnswerOf throws, so the client still gets a response.
        WebAnswer answer{.status = 500};
        try
        {
            answer = AnswerOf(std::string(m_request.target()));
        }
        catch (const std::exception&)
        {
            engine::Log::CurrentException("Local server, answering " + std::string(m_request.target()));
        }
        // The response is a member because async_write works on it after this method has returned.
        // Assigning it whole drops the header fields of the last one.
        m_response = {static_cast<http::status>(answer.status), m_request.version(), std::move(answer.body)};
        m_response.set(http::field::accept_ranges, "bytes");
        if (!answer.contentRange.empty())
        {
            m_response.set(http::field::content_range, answer.contentRange);
        }
        m_response.keep_alive(m_request.keep_alive());
        // Sets the length from the body, so it has to come after the body is in place.
        m_response.prepare_payload();
        http::async_write(*m_socket, m_response,
                          [this, self = shared_from_this()](const error_code& error, size_t)
                          {
                              if (!error && m_response.keep_alive())
                              {
                                  Read();
                              }
                          });
    }

    WebAnswer AnswerOf(const std::string& target)
    {
        constexpr std::string_view Files = "/files/";
        const bool isPost = m_request.method() == http::verb::post;
        // Here the end of the path decides, so any folder may stand before it; the log and payment
        // paths have to match whole.
        if (isPost && target.ends_with("/service"))
        {
            return AnswerVersionQuery(m_world, m_request.body());
        }
        if (isPost && target.ends_with("/scripts"))
        {
            return AnswerScriptQuery(m_world, m_request.body());
        }
        if (isPost && target == "/log")
        {
            return AnswerReport(m_world, m_request.body());
        }
        if (isPost && target == "/payment")
        {
            return AnswerPayment(m_world, m_request.body());
        }
        if (!isPost && target.starts_with(Files))
        {
            const auto range = m_request[http::field::range];
            // "/files/a/b.txt" asks for "a/b.txt". Without a Range field the view is empty.
            return AnswerDownload(m_world, target.substr(Files.size()), {range.data(), range.size()});
        }
        return {.status = 404};
    }

    const Socket m_socket;
    World& m_world;
    boost::beast::flat_buffer m_buffer;
    http::request<http::string_body> m_request;
    http::response<http::string_body> m_response;
};

} // namespace

void ServeWeb(Socket socket, World& world)
{
    // Read calls shared_from_this, so a shared pointer has to own the object first. This one ends
    // with the statement, and the handler's copy takes over.
    std::make_shared<WebConnection>(std::move(socket), world)->Read();
}

} // namespace localserver

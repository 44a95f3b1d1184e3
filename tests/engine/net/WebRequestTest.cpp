/*
 * Sends requests to small servers inside the test and checks status, error, body and, for
 * downloads, the file that is left. A server is a function from request to answer, so a test can
 * play one that redirects, stays silent, or sends the wrong part of a file. A download into an
 * existing file asks only for what is missing, and the tests follow when the old bytes stay, when
 * they are replaced and when the request fails instead. The last test turns to file addresses,
 * which are read only from the client's own folders.
 */
#include "engine/net/WebRequest.h"

#include "engine/assets/Archive.h"
#include "support/EngineTest.h"
#include "support/HttpServer.h"
#include "support/Unreachable.h"

#include <future>
#include <gtest/gtest.h>
#include <thread>

using engine::WebRequest;
using namespace std::chrono_literals;

namespace
{
/// Answers like a server that can go on with a broken-off download, or one that can't.
HttpServer::Answer Part(const HttpServer::Request& request, const std::string& whole, bool knowsRanges)
{
    const auto range = request.headers.find("range");
    if (!knowsRanges || range == request.headers.end())
    {
        return {200, whole};
    }
    // From "bytes=4-" this makes 4, as stoul stops at the dash.
    const size_t start = std::stoul(range->second.substr(std::string("bytes=").size()));
    if (start >= whole.size())
    {
        return {416, "no such range"};
    }
    const std::string size = std::to_string(whole.size());
    // With start 4 of 10 bytes this says "bytes 4-9/10": the end is the last byte's position, one
    // less than the size.
    return {
        206,
        whole.substr(start),
        {{"Content-Range", "bytes " + std::to_string(start) + "-" + std::to_string(whole.size() - 1) + "/" + size}}};
}
} // namespace

TEST(WebRequest, PostsAndReadsTheAnswer)
{
    const HttpServer server(
        [](const HttpServer::Request& request) -> HttpServer::Answer
        {
            if (request.target == "/old")
            {
                return {302, "", {{"Location", "/new"}}};
            }
            // Without a content type, at would throw, so each request here brings one.
            return {200, request.method + request.target + request.headers.at("content-type") + request.body};
        });
    WebRequest post({.url = server.Url("/a"), .body = "{}", .contentType = "application/json"});
    ASSERT_TRUE(post.Wait(5s));
    EXPECT_EQ(post.Error(), "");
    EXPECT_EQ(post.Status(), 200);
    EXPECT_EQ(post.Body(), "POST/aapplication/json{}");
    EXPECT_EQ(post.Progress(), 1.0f);

    WebRequest moved({.url = server.Url("/old"), .headers = {"Content-Type: x"}});
    ASSERT_TRUE(moved.Wait(5s));
    EXPECT_EQ(moved.Body(), "GET/newx");

    // The redirect keeps the method and the body, so a POST stays one.
    WebRequest question({.url = server.Url("/old"), .body = "{}", .contentType = "application/json"});
    ASSERT_TRUE(question.Wait(5s));
    EXPECT_EQ(question.Body(), "POST/newapplication/json{}");
}

TEST(WebRequest, ReportsWhatWentWrong)
{
    std::string gone;
    const HttpServer server([](const HttpServer::Request&) { return HttpServer::Answer{404, "not here"}; });
    {
        const HttpServer closed([](const HttpServer::Request&) { return HttpServer::Answer{}; });
        gone = closed.Url();
    }
    WebRequest missing({.url = server.Url()});
    ASSERT_TRUE(missing.Wait(5s));
    EXPECT_EQ(missing.Status(), 404);
    EXPECT_EQ(missing.Error(), "The server answered with status 404.");
    EXPECT_EQ(missing.Body(), "not here");

    // Nobody there, a scheme other than HTTP, no address at all, and a body of 8 bytes where 3 are
    // the limit.
    const WebRequest::Options faulty[] = {
        {.url = gone}, {.url = "ftp://127.0.0.1/x"}, {.url = "no address"}, {.url = server.Url(), .largestBody = 3}};
    for (const WebRequest::Options& options : faulty)
    {
        WebRequest request(options);
        ASSERT_TRUE(request.Wait(5s)) << options.url;
        EXPECT_NE(request.Error(), "") << options.url;
    }
}

TEST(WebRequest, GivesUpOnASilentServer)
{
    std::promise<void> release;
    const HttpServer server(
        [wait = release.get_future().share()](const HttpServer::Request&)
        {
            wait.wait();
            return HttpServer::Answer{};
        });
    WebRequest request({.url = server.Url(), .timeout = 50ms});
    EXPECT_TRUE(request.Wait(5s));
    EXPECT_EQ(request.Error(), "The server doesn't answer.");
    // Without this the handler would still be waiting when the server is taken down, which comes
    // before the promise goes.
    release.set_value();
}

TEST(WebRequest, LeavesASilentAddressForTheNext)
{
    const HttpServer server(
        [](const HttpServer::Request&)
        {
            std::this_thread::sleep_for(1700ms); // the server has as long as if it had been the first
            return HttpServer::Answer{200, "here"};
        });
    const auto port = static_cast<uint16_t>(std::stoi(server.Url().substr(server.Url().rfind(':') + 1)));
    const SilentServer first(FirstOfTwo, port);
    // Had the silent address used up half of the 3000 ms, the 1500 left wouldn't do for an answer
    // that takes 1700.
    WebRequest request({.url = "http://" + NameOfTwo + ":" + std::to_string(port), .timeout = 3000ms});
    ASSERT_TRUE(request.Wait(20s));
    EXPECT_EQ(request.Body(), "here") << request.Error();
}

TEST(WebRequest, NobodyWaitsForANameThatIsGivenUp)
{
    const HttpServer server([](const HttpServer::Request&) { return HttpServer::Answer{}; });
    const std::lock_guard lookup(SlowLookup);
    {
        // Goes out of scope while its name is still being looked up, and the next request mustn't
        // have to wait for that.
        const WebRequest unneeded({.url = "http://" + SlowName});
        EXPECT_FALSE(unneeded.Wait(100ms));
    }
    EXPECT_TRUE(WebRequest({.url = server.Url()}).Wait(20s));
}

TEST(WebRequest, GoesOnWithABrokenOffDownload)
{
    const std::string whole = "0123456789";
    // The second case asks from byte 4 and adds the rest. In the third the server ignores the
    // range and sends all with 200, so the old bytes are replaced. In the last the request from
    // byte 10 gets 416, which is an error but leaves the file as it is.
    const struct
    {
        const char* name;
        std::string before;
        bool serverKnowsRanges;
        std::string after;
        bool fails;
    } cases[] = {
        {"new", "", true, whole, false},
        {"goes on", "0123", true, whole, false},
        {"begins anew", "01xx", false, whole, false},
        {"already whole", whole, true, whole, true},
    };
    const TestFolder folder;
    for (const auto& c : cases)
    {
        const HttpServer server([&](const HttpServer::Request& request)
                                { return Part(request, whole, c.serverKnowsRanges); });
        const auto file = c.before.empty() ? folder.Path() / c.name : folder.Write(c.name, c.before);
        WebRequest request({.url = server.Url(), .file = file});
        ASSERT_TRUE(request.Wait(5s)) << c.name;
        EXPECT_EQ(!request.Error().empty(), c.fails) << c.name << ": " << request.Error();
        EXPECT_EQ(folder.Read(c.name), c.after) << c.name;
        if (!c.fails)
        {
            // The bytes that were there count as well: 4 old and 6 new make 10.
            EXPECT_EQ(request.Received(), 10) << c.name;
            EXPECT_EQ(request.Total(), 10) << c.name;
        }
    }
}

TEST(WebRequest, NeverMixesTwoPlacesOfAFile)
{
    const HttpServer server(
        [](const HttpServer::Request& request)
        {
            return request.headers.contains("range")
                       ? HttpServer::Answer{206, "456789", {{"Content-Range", "bytes 4-9/10"}}}
                       : HttpServer::Answer{200, "0123456789"};
        });
    const TestFolder folder;
    // Asks from byte 2 and gets 4 to 9. Joined, bytes 2 and 3 would be missing, so the request is
    // sent again without a range.
    WebRequest request({.url = server.Url(), .file = folder.Write("file", "01")});
    ASSERT_TRUE(request.Wait(5s));
    EXPECT_EQ(request.Error(), "");
    EXPECT_EQ(folder.Read("file"), "0123456789");
}

TEST(WebRequest, TakesAPartOnlyIfItCompletesTheFile)
{
    // A part is taken if it completes the file or is the whole: "bytes 0-5/6" replaces the "01" at
    // once. "bytes 4-9/10" fits neither 2 nor 0, so a second request follows the first, fails too,
    // and the old file stays. "bytes 0-5/10" begins right but lacks the last 4 bytes.
    const struct
    {
        std::string before;
        std::string range; // of every answer, whatever was asked
        std::string after;
        int requests;
    } cases[] = {
        {"", "bytes 4-9/10", "", 1},     {"", "", "", 1},
        {"", "bytes 0-5/10", "", 1},     {"", "bytes 0-5/6", "456789", 1},
        {"01", "bytes 4-9/10", "01", 2}, {"01", "bytes 0-5/6", "456789", 1},
    };
    const TestFolder folder;
    for (const auto& c : cases)
    {
        SCOPED_TRACE(c.before + " " + c.range);
        std::atomic<int> requests = 0;
        const HttpServer server(
            [&](const HttpServer::Request&)
            {
                ++requests;
                return HttpServer::Answer{206, "456789", {{"Content-Range", c.range}}};
            });
        const auto file = folder.Path() / "file";
        // The rounds share one name, and what the last one left would make a range request of this
        // one.
        std::filesystem::remove(file);
        if (!c.before.empty())
        {
            folder.Write("file", c.before);
        }
        WebRequest request({.url = server.Url(), .file = file});
        EXPECT_TRUE(request.Wait(2s));
        EXPECT_EQ(request.Error().empty(), c.after == "456789");
        EXPECT_EQ(folder.Read("file"), c.after);
        EXPECT_EQ(requests, c.requests);
    }
}

TEST(WebRequest, UnpacksAFileOnlyWhenItsEncodingIsAPacking)
{
    const std::string whole = "0123456789";
    // A range of a gzip answer counts packed bytes, which don't fit after 4 unpacked ones, so the
    // download begins anew and keeps 0. utf-8 isn't a packing, so bytes 4 to 9 are added to the 4
    // kept.
    const struct
    {
        const char* encoding;
        std::string stored;
        std::string before;
        int64_t kept; // of what was there before
    } cases[] = {
        {"gzip", engine::Archive::Gzip(whole), "", 0},
        {"gzip", engine::Archive::Gzip(whole), "0123", 0},
        {"utf-8", whole, "", 0},
        {"utf-8", whole, "0123", 4},
    };
    const TestFolder folder;
    for (const auto& c : cases)
    {
        SCOPED_TRACE(c.encoding + (" " + c.before));
        const HttpServer server(
            [&c](const HttpServer::Request& request)
            {
                HttpServer::Answer answer = Part(request, c.stored, true);
                answer.headers["Content-Encoding"] = c.encoding;
                return answer;
            });
        WebRequest request({.url = server.Url(), .file = folder.Write("file", c.before)});
        ASSERT_TRUE(request.Wait(5s));
        EXPECT_EQ(request.Error(), "");
        EXPECT_EQ(request.Kept(), c.kept);
        EXPECT_EQ(folder.Read("file"), whole);
    }
}

TEST_F(EngineTest, WebRequestsReadTheClientsOwnFiles)
{
    folder.Write("outside", "secret");
    std::filesystem::create_symlink(folder.Path() / "outside", folder.Path() / "data/link");
    // Where a path leads decides, not how it begins: the one with ".." and the link both start in
    // data and are refused.
    const std::pair<std::string, bool> files[] = {
        {folder.Write("content/a b.scene", "packaged"), true},
        {folder.Write("data/scene", "downloaded"), true},
        {folder.Path() / "outside", false},
        {folder.Path() / "data/../outside", false},
        {folder.Path() / "data/link", false},
        {folder.Path() / "data/missing", false},
    };
    for (const auto& [file, isOwn] : files)
    {
        WebRequest request({.url = "file://" + file});
        ASSERT_TRUE(request.Wait(5s));
        EXPECT_EQ(request.Error().empty(), isOwn) << file;
        EXPECT_EQ(request.Body().empty(), !isOwn) << file;
    }
}

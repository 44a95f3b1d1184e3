/*
 * Sends a LocalServer real requests through WebRequest and waits for the answers. The fixture
 * starts a server over a folder of its own; a test writes files there while the server runs and
 * then looks at what it offers. Query asks the version service, and the addresses in its records
 * lead on to the downloads, the script list and the place for reports.
 */
#include "engine/assets/Archive.h"
#include "engine/net/WebRequest.h"
#include "support/LocalServer.h"
#include "support/TestFolder.h"
#include "util/Json.h"

#include <fmt/format.h>

using engine::WebRequest;

namespace
{

class LocalServerWeb : public testing::Test
{
protected:
    /// The answer's body, after checking its status.
    std::string Get(WebRequest::Options options, int32_t status = 200)
    {
        // A path gets the server's base in front; an address that the server gave out is complete
        // already and stays as it is.
        options.url.insert(0, options.url.starts_with("/") ? base : "");
        const WebRequest request(options);
        request.Wait();
        EXPECT_EQ(request.Status(), status) << options.url;
        return request.Body();
    }

    /// What the version service says to a client of this version.
    std::vector<Json::Object> Query(int32_t patch)
    {
        const std::string reply = Get({.url = service, .body = fmt::format(R"({{"main":1,"patch":{}}})", patch)});
        std::vector<Json::Object> records;
        // The records are joined by '@'. With "a@b", end is 1 and then 3, since min turns npos
        // into the size, and start becomes 4, which ends the loop. An empty reply still yields one
        // empty record.
        for (size_t start = 0; start <= reply.size();)
        {
            const size_t end = std::min(reply.find('@', start), reply.size());
            records.push_back(Json::ParseObject(reply.substr(start, end - start)).value_or(Json::Object()));
            start = end + 1;
        }
        return records;
    }

    // The order of these four matters: the server is built from the folder's path, and both
    // addresses from the server.
    const TestFolder folder;
    LocalServer server{folder.Path()};
    const std::string service = server.ClientSettings().versionServices.front();
    const std::string base = service.substr(0, service.find("/QV"));
};

std::string Text(const Json::Object& record, const char* field)
{
    return std::string(record.at(field).as_string());
}

} // namespace

TEST_F(LocalServerWeb, OffersTheUpdatesThatAClientLacks)
{
    EXPECT_EQ(Get({.url = service, .body = ""}), "") << "the probe";
    std::vector<Json::Object> records = Query(0);
    ASSERT_EQ(records.size(), 1u);
    EXPECT_EQ(records[0]["update"], "0");
    EXPECT_EQ(records[0]["loginServerDomain"], fmt::format("127.0.0.1:{}", server.LoginPort()).c_str());
    EXPECT_EQ(records[0]["luaVerifySwitch"], false) << "there are no scripts";

    // The blanks and the percent sign must survive the way through cdnDownloadUrl, which is
    // fetched below.
    folder.Write("new/100 % one.zip", "first");
    folder.Write("updates.json", R"([{"main":1,"patch":1,"name":"new/100 % one.zip"},
                                     {"main":1,"patch":2,"patchInstall":3,"url":"http://page"}])");
    records = Query(0);
    ASSERT_EQ(records.size(), 2u);
    EXPECT_EQ(records[0]["update"], "1");
    EXPECT_EQ(records[0]["size"], 5);
    EXPECT_EQ(Text(records[0], "md5"), "8B04D5E3775D298E78455EFC5CA404D5");
    EXPECT_EQ(Get({.url = Text(records[0], "cdnDownloadUrl")}), "first");
    EXPECT_EQ(records[1]["patchInstall"], 3);
    // A client at patch 1 still lacks the second update; one at patch 2 gets the single record
    // with update 0, as if there were no list.
    EXPECT_EQ(Query(1).size(), 1u);
    EXPECT_EQ(Query(2)[0]["update"], "0");

    folder.Write("updates.json", "[1]");
    Get({.url = service, .body = "{}"}, 500);
}

TEST_F(LocalServerWeb, OffersTheScripts)
{
    folder.Write("files.txt", "the list");
    const Json::Object record = Query(0)[0];
    EXPECT_EQ(record.at("luaVerifySwitch"), true);
    std::string scripts = service;
    scripts.replace(scripts.find("service"), 7, Text(record, "luaAction"));

    const Json::Object list = Json::ParseObject(Get({.url = scripts, .body = R"({"type":1})"})).value();
    EXPECT_EQ(list.at("result"), true);
    EXPECT_EQ(list.at("fileName"), "files.txt");
    EXPECT_EQ(list.at("md5Value"), record.at("luaFileMd5"));
    EXPECT_EQ(Get({.url = Text(list, "downloadPath")}), "the list");
    EXPECT_EQ(Json::ParseObject(Get({.url = scripts, .body = R"({"type":2})"})).value().at("result"), false)
        << "no archive was prepared";
}

TEST_F(LocalServerWeb, SendsPartsOfFiles)
{
    folder.Write("below/data", "0123456789");
    // The file has the bytes 0 to 9. Ends are inclusive and cut at the last byte, so 2-4 gives
    // three bytes and 8-99 two. A start at 10 is past the end. A malformed range or one of several
    // parts is ignored in favour of the whole file.
    const struct
    {
        std::string range;
        int32_t status;
        std::string body;
    } cases[] = {
        {"bytes=7-", 206, "789"}, {"bytes=2-4", 206, "234"},      {"bytes=8-99", 206, "89"},
        {"bytes=10-", 416, ""},   {"bytes=x", 200, "0123456789"}, {"bytes=1-2,5-6", 200, "0123456789"},
    };
    for (const auto& c : cases)
    {
        EXPECT_EQ(Get({.url = "/files/below/data", .headers = {"Range: " + c.range}}, c.status), c.body) << c.range;
    }
    Get({.url = "/files/none"}, 404);
    Get({.url = "/files//etc/hostname"}, 404);

    // A download that broke off goes on where it was.
    Get({.url = "/files/below/data", .file = folder.Write("mine", "0123")}, 206);
    // Four bytes were there already; the status 206 shows that just a part was sent, and it was
    // appended.
    EXPECT_EQ(folder.Read("mine"), "0123456789");
}

TEST_F(LocalServerWeb, TakesReports)
{
    std::vector<std::string> reports;
    server.Run([&](LocalServer::World& world)
               { world.onReport = [&](const std::string& report) { reports.push_back(report); }; });
    const std::string address = Text(Query(0)[0], "logServerAddress");
    EXPECT_EQ(Get({.url = address, .body = engine::Archive::Gzip("packed")}), "");
    EXPECT_EQ(Get({.url = address, .body = "plain"}), "");
    EXPECT_EQ(reports, (std::vector<std::string>{"packed", "plain"}));
}

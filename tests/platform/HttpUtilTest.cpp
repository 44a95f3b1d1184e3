#include "platform/http/HttpUtil.h"

#include "engine/scene/SceneObject.h"
#include "platform/PlatformTypes.h"
#include "platform/http/ThreadCallBack.h"
#include "platform/http/WwwDownLoadFile.h"
#include "script/ScriptTest.h"
#include "script/ScriptType.h"
#include "support/EngineTest.h"
#include "support/HttpServer.h"
#include "support/LogLines.h"

#include <thread>

using State = ThreadCallBack::State;

namespace
{

constexpr std::string_view Whole = "0123456789";

HttpServer::Answer Serve(const HttpServer::Request& request)
{
    if (request.target == "/missing")
    {
        return {404, "not here"};
    }
    if (request.target == "/echo")
    {
        return {200, request.method + " " + request.headers.at("content-type") + " " + request.body};
    }
    const auto range = request.headers.find("range");
    if (range == request.headers.end())
    {
        return {200, std::string(Whole)};
    }
    const size_t start = std::stoul(range->second.substr(std::string("bytes=").size()));
    if (start >= Whole.size())
    {
        return {416, "no such range"};
    }
    return {206, std::string(Whole.substr(start)), {{"Content-Range", "bytes " + std::to_string(start) + "-9/10"}}};
}

class HttpTest : public EngineTest
{
protected:
    /// Frames until it is so; workers get real time meanwhile.
    static bool StepUntil(const std::function<bool()>& done)
    {
        for (int i = 0; i < 1000 && !done(); ++i)
        {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            Step();
        }
        return done();
    }
    std::string InData(const std::string& name) const { return (folder.Path() / "data" / name).string(); }

    /// What callbacks were told, in order.
    HttpUtil::ValueNotify Note(const std::string& name)
    {
        return [this, name](const ScriptValue& value)
        {
            const std::string text = value.IsNothing()         ? "nothing"
                                     : value.Is<bool>()        ? value.As<bool>() ? "true" : "false"
                                     : value.Is<std::string>() ? value.As<std::string>()
                                                               : std::to_string(value.As<int64_t>());
            if (text != "0")
            {
                notes.push_back(name + " " + text);
            }
        };
    }
    void AwaitNotes(size_t count)
    {
        StepUntil([&] { return notes.size() >= count; });
    }

    using Notes = std::vector<std::string>;
    Notes notes;
    LogLines log;
    const HttpServer server{Serve};
    WwwDownLoadFile& downloads = *engine::SceneObject::Create("Main")->Add<WwwDownLoadFile>();
};

} // namespace

TEST(HttpUtil, SignsTheValuesInTheOrderOfTheirNames)
{
    HttpUtil::Parameters parameters;
    EXPECT_EQ(HttpUtil::GetContent(parameters), "");
    parameters["b"] = "3&";
    parameters["a"] = "2";
    parameters["B"] = "1";
    EXPECT_EQ(HttpUtil::GetContent(parameters), "b=3&&a=2&B=1");
    EXPECT_EQ(HttpUtil::GetSign(parameters, "key"), "75f65b932cd85f8a8599326b7be813d6");
}

TEST_F(HttpTest, AnAddressIsGoodWhenItAnswers)
{
    EXPECT_TRUE(HttpUtil::VerifyHttpUrl(server.Url()));
    EXPECT_EQ(log.Count("VerifyHttpUrl error"), 0);
    EXPECT_FALSE(HttpUtil::VerifyHttpUrl(server.Url("/missing")));
    EXPECT_EQ(log.Count("VerifyHttpUrl error, " + server.Url("/missing")), 1);
}

TEST_F(HttpTest, DownloadsGoOnWhereTheyBrokeOff)
{
    std::vector<int64_t> totals;
    int64_t sum = 0;
    const auto download = [&](auto function, const std::string& name, const std::string& target = "/")
    {
        totals.clear();
        sum = 0;
        return function(
            InData(name), server.Url(target), "", [&](int64_t total) { totals.push_back(total); },
            [&](int64_t more) { sum += more; });
    };
    folder.Write("data/part", "0123");
    EXPECT_TRUE(download(HttpUtil::DownloadFile, "part"));
    EXPECT_EQ(folder.Read("data/part"), Whole);
    EXPECT_EQ(totals.back(), 10);
    EXPECT_EQ(sum, 6);
    EXPECT_FALSE(download(HttpUtil::DownloadFile, "part")) << "there is nothing left to ask for";
    EXPECT_EQ(folder.Read("data/part"), Whole);

    folder.Write("data/part", "xxx");
    EXPECT_TRUE(download(HttpUtil::NewDownloadFile, "part"));
    EXPECT_EQ(folder.Read("data/part"), Whole);
    EXPECT_EQ(sum, 10);

    EXPECT_FALSE(download(HttpUtil::DownloadFile, "new", "/missing"));
    EXPECT_TRUE(totals.empty());
    EXPECT_FALSE(download(HttpUtil::DownloadFile, "../outside"));
    EXPECT_EQ(folder.Read("outside"), "");
}

TEST_F(HttpTest, WorkersReportOnTheMainThread)
{
    folder.Write("data/part", "0123");
    HttpUtil::ThreadDownloadFile({InData("part"), server.Url(), Note("more"), Note("finished")});
    AwaitNotes(2);
    EXPECT_EQ(notes, (Notes{"more 10", "finished true"}));
    EXPECT_EQ(folder.Read("data/part"), Whole);

    // The file is whole, so that the server has nothing to send.
    notes.clear();
    HttpUtil::ThreadDownloadFile({InData("part"), server.Url(), Note("more"), Note("finished")});
    AwaitNotes(1);
    EXPECT_EQ(notes, (Notes{"finished false"}));
    EXPECT_FALSE(std::filesystem::exists(InData("part")));

    notes.clear();
    HttpUtil::RequestHttp({server.Url("/echo"), "{}", Note("json")});
    HttpUtil::Post({server.Url("/echo"), "a=1", Note("form")});
    HttpUtil::RequestHttp({server.Url("/missing"), "", Note("no json")});
    HttpUtil::Post({server.Url("/missing"), "", Note("no form")});
    EXPECT_TRUE(notes.empty()) << "not inside the call";
    Step();
    EXPECT_EQ(notes, (Notes{"json POST application/json {}", "form POST application/x-www-form-urlencoded a=1",
                            "no json -1", "no form nothing"}));
}

TEST_F(HttpTest, ReportsMayStartTheNextRequest)
{
    const auto progress = std::make_shared<ThreadCallBack>(State::Waiting, Note("more"), 0);
    const auto again = [&](const ScriptValue& value)
    {
        Note("last")(value);
        progress->AddProgress(5); // would hang if a lock were held
        WwwDownLoadFile::AddThreadCallBack(progress);
    };
    const auto last = std::make_shared<ThreadCallBack>(State::Final, again, true);
    for (const auto& callBack : {progress, last, last})
    {
        WwwDownLoadFile::AddThreadCallBack(callBack);
    }
    Step();
    EXPECT_EQ(notes, Notes{"last true"});
    progress->AddProgress(2);
    Step();
    EXPECT_EQ(notes.back(), "more 7");
    progress->AddProgress(1);
    progress->Close();
    Step();
    Step();
    EXPECT_EQ(notes, (Notes{"last true", "more 7", "more 1"}));
}

TEST_F(HttpTest, FilesAreReplacedWhenTheDownloadIsWhole)
{
    const struct
    {
        const char* name;
        std::string target;
        int64_t announced;
        std::string file;
        bool succeeds;
        int64_t told;
    } cases[] = {
        {"as announced", "/", 10, "file", true, 10},          {"nothing announced", "/", 0, "file", true, 0},
        {"larger than announced", "/", 9, "file", true, 9},   {"missing", "/missing", 10, "file", false, 0},
        {"no such folder", "/", 10, "folder/file", false, 0}, {"someone else's file", "/", 10, "../file", false, 0},
    };
    for (const auto& c : cases)
    {
        folder.Write("data/file", "old");
        folder.Write("data/file.part", "01x");
        int64_t sum = 0;
        std::vector<bool> results;
        downloads.DownloadFile(
            InData(c.file), server.Url(c.target), c.announced, [&](int64_t change) { sum += change; },
            [&](bool result) { results.push_back(result); });
        StepUntil([&] { return !results.empty(); });
        Step();
        EXPECT_EQ(results, std::vector<bool>{c.succeeds}) << c.name;
        EXPECT_EQ(sum, c.told) << c.name;
        EXPECT_EQ(folder.Read("data/file"), c.succeeds ? Whole : "old") << c.name;
        EXPECT_EQ(folder.Read("file"), "") << c.name;
    }
}

TEST_F(HttpTest, AServerMayBeSilentForAWhile)
{
    const HttpServer slow(
        [](const HttpServer::Request&)
        {
            std::this_thread::sleep_for(std::chrono::milliseconds(5500)); // others who ask the web wait for 5 seconds
            return HttpServer::Answer{200, std::string(Whole)};
        });
    std::optional<bool> result;
    downloads.DownloadFile(InData("file"), slow.Url(), 10, nullptr, [&](bool isLoaded) { result = isLoaded; });
    EngineTest::StepUntil([&] { return result.has_value(); });
    EXPECT_EQ(result, true);
}

TEST_F(ScriptTest, ScriptsAskTheWebAndTheDevice)
{
    ScriptTypes::Describe({DescribePlatform});
    LuaState scripts(*host, [](const std::string&) { return std::nullopt; });
    const HttpServer server(Serve);
    object->Add<WwwDownLoadFile>();
    std::string heard;
    scripts.SetGlobal("Hear", std::function<void(std::string)>([&](const std::string& text) { heard += text + ";"; }));
    scripts.SetGlobal("url", server.Url());
    scripts.Run("Hear(SystemUtil.md5('')) Hear(tostring(SystemUtil.Int('2.5')))"
                "Hear(Quillmere.HttpUtil.GetContent({a = 1}))"
                "local info = Quillmere.RequestHttpInfo(url .. 'echo', 'a', function(text) Hear(text) end)"
                "Quillmere.HttpUtil.Post(info)"
                "Quillmere.WwwDownLoadFile.Instance:DownloadFile(SystemUtil.DataPath .. 'x', url, 0, nil,"
                "    function(result) Hear(tostring(result)) end)"
                "local report = Quillmere.ThreadCallBack(1, function(value) Hear('last ' .. value) end, 7)"
                "Quillmere.WwwDownLoadFile.Instance:AddThreadCallBack(report)",
                "test");
    EXPECT_EQ(heard, "d41d8cd98f00b204e9800998ecf8427e;2;a=1;") << log.All();
    heard.clear();
    Step();
    EXPECT_EQ(heard, "POST application/x-www-form-urlencoded a;last 7;") << log.All();
}

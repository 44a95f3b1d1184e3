#include "platform/log/LogService.h"

#include "core/LocalDataMgr.h"
#include "engine/assets/Archive.h"
#include "engine/phone/Phone.h"
#include "platform/PlatformHooks.h"
#include "platform/log/DeviceLog.h"
#include "platform/log/ExceptionLog.h"
#include "platform/log/LogMgr.h"
#include "platform/log/ModelFirstLogoLog.h"
#include "platform/log/ParseClassValue.h"
#include "playerdata/GameData.h"
#include "support/HostTest.h"
#include "support/HttpServer.h"
#include "support/TableFiles.h"
#include "tables/VersionInfo/VersionInfo.h"
#include "util/Json.h"
#include "util/JsonRecord.h"
#include "util/StringUtils.h"

#include <gmock/gmock.h>
#include <mutex>
#include <thread>

namespace
{

constexpr std::string_view PhoneInfo = "com.quillmere.phoneInfo.PhoneInfo";

/// A log server, and a client that has reached it.
class LogServiceTest : public HostTest
{
protected:
    LogServiceTest()
    {
        PlatformHooks hooks;
        hooks.clientVersion = [] { return "a1_1.2.3_4"; };
        hooks.logServerAddress = [this] { return server.Url(); };
        hooks.publisher = [] { return PlatformHooks::Publisher{.channelId = "c9", .subChannelId = 7}; };
        hooks.describeClient = [](const RegLog& device)
        { engine::Phone::Call("com.quillmere.qelv.log.LogMgr", "describeClient", {JsonUtil::ToJson(device)}); };
        PlatformHooks::Instance() = hooks;
        engine::Phone::SetAnswer(PhoneInfo, "getCarrier", "Carrier 1");
        engine::Phone::SetAnswer(PhoneInfo, "getBaseBand", std::nullopt);
        CONFIG_VersionInfo::VersionInfo::UnLoad(); // another test may have read the packaged one
        LogService::Init();
        engine::Phone::ClearJournal();
    }
    ~LogServiceTest() override { PlatformHooks::Instance() = {}; }

    HttpServer::Answer Take(const HttpServer::Request& request)
    {
        const std::lock_guard lock(mutex);
        posts.push_back(request);
        return answer;
    }
    /// The fields of a report that is a line.
    static std::vector<std::string> Line(const std::string& report)
    {
        const std::optional<Json::Value> json = Json::Parse(report);
        EXPECT_EQ(Json::Write(json->at(0).at("headers")), R"({"versions":"a1_1.2.3_4","project":"qelv"})");
        return StringUtils::Split(std::string_view(json->at(0).at("body").get_string()), '|');
    }
    /// Of calls to the phone's logger.
    static std::vector<std::string> Logged()
    {
        std::vector<std::string> calls;
        for (const engine::Phone::Record& call : engine::Phone::Journal())
        {
            if (call.className == "com.quillmere.qelv.log.LogMgr")
            {
                std::string text = call.method;
                for (const engine::Phone::Argument& argument : call.arguments)
                {
                    text += " " + std::get<std::string>(argument);
                }
                calls.push_back(text);
            }
        }
        engine::Phone::ClearJournal();
        return calls;
    }

    TableFiles tables{{"Assets/Config/VersionInfo/VersionInfo.csv", "key,remarks,channel,main,sub,third,patch\n"
                                                                    "Res,,a1,1,2,3,9\n"}};
    std::mutex mutex;
    std::vector<HttpServer::Request> posts;
    HttpServer::Answer answer;
    const HttpServer server{[this](const HttpServer::Request& request) { return Take(request); }};
};

} // namespace

TEST_F(LogServiceTest, TheFirstOpeningIsReportedOnce)
{
    const auto open = [&]
    {
        std::thread(LogService::LogFirstOpen).join();
        for (int i = 0; i < 400 && LocalDataMgr::GetString("FirstRun").empty(); ++i)
        {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            Step();
        }
    };
    open();
    EXPECT_EQ(LocalDataMgr::GetString("FirstRun"), "1");
    EXPECT_THAT(Logged(), testing::ElementsAre("initLogServerAddress " + server.Url(), "initClientInfo a1_1.2.3_4 qelv",
                                               "initLogSavePath " + (folder.Path() / "data/VUD/").string(),
                                               testing::HasSubstr(R"("subChannelId":"7")")));

    open();
    StepFor(0.2f);
    EXPECT_EQ(Logged().size(), 4u);
    ASSERT_EQ(posts.size(), 1u);
    EXPECT_EQ(posts[0].headers["content-type"], "application/json");
    EXPECT_EQ(posts[0].headers["accept-encoding"], "gzip");
    const std::vector<std::string> fields = Line(engine::Archive::Gunzip(posts[0].body).value_or(""));
    ASSERT_EQ(fields.size(), 47u);
    const std::string time = "2026-01-05 ";
    EXPECT_THAT(fields[0], testing::StartsWith(time));
    EXPECT_THAT(
        std::vector(fields.begin() + 1, fields.begin() + 13),
        testing::ElementsAre("user_info", "0", fields[0], "model_open", "0", "", "", "", "", "4", "", "Carrier 1"));
    EXPECT_EQ(fields[16], "a1_1.2.3_4");
    EXPECT_EQ(fields[23], "android");
    EXPECT_EQ(fields[33], "0");
    EXPECT_EQ(fields[39], "") << "an unknown baseband";
    EXPECT_EQ(fields[46], "1.2.3_9");
}

TEST_F(LogServiceTest, OnlySilenceMeansThatTheServerTookIt)
{
    const struct
    {
        HttpServer::Answer answer;
        bool success;
        std::string result;
    } cases[] = {
        {{200, ""}, true, "Send Scusses!!!"},
        {{200, "busy"}, false, "busy"},
        {{500, ""}, false, "-1"},
    };
    for (const auto& c : cases)
    {
        answer = c.answer;
        std::optional<SendLogResult> result;
        FirstRunLog report;
        LogMgr::SendLog(report, [&](const SendLogResult& got) { result = got; });
        for (int i = 0; i < 400 && !result; ++i)
        {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            Step();
        }
        ASSERT_TRUE(result);
        EXPECT_EQ(result->BlnSuccess, c.success);
        EXPECT_EQ(result->Result, c.result);
    }
}

TEST_F(LogServiceTest, ThePhonesLoggerGetsTheOtherReports)
{
    engine::Phone::SetFailure("com.quillmere.qelv.log.LogMgr", "sendLog", "no room");
    LogService::SendPatchFail("{}"); // troubles nobody
    Logged();
    engine::Phone::SetAnswer("com.quillmere.qelv.log.LogMgr", "sendLog", std::nullopt);
    LogService::SendWeakNetLog();
    LogService::SendPatchFinish("{1}");
    const std::vector<std::string> calls = Logged();
    ASSERT_EQ(calls.size(), 2u);
    EXPECT_THAT(calls[0],
                testing::MatchesRegex(
                    R"(sendLog CrashLog \{"optype":"exception_weak","exception_reason":"网络超时#ram:[0-9]+"\})"));
    EXPECT_EQ(calls[1], "sendLog PatchFinish {1}");
}

TEST_F(LogServiceTest, ALoginDescribesTheDevice)
{
    RegLog report;
    report.init();
    const std::optional<Json::Object> json = Json::ParseObject(report.getLogValue());
    ASSERT_TRUE(json);
    std::string names;
    for (const auto& [name, value] : *json)
    {
        names.append(name).append(" ");
    }
    EXPECT_EQ(names, "gameName clientVersion subChannelId logName topicId carrier networkType brandName terminalType "
                     "platformType ip imei mac sdkVersion sdk_id systemVersion systemType cpu cpuType cpuFrequency "
                     "cpuKernal gpuType gpuFrequency gpuKernal ram freeRam enoughRam hardRam freeHardRam sdSize "
                     "freeSdSize resolution baseband kernal OpenGL_RENDERER OpenGL_VENDOR OpenGL_VERSION statistical ");
    EXPECT_EQ(json->at("subChannelId"), "7");
    EXPECT_EQ(json->at("carrier"), "Carrier 1");
    EXPECT_EQ(json->at("platformType"), 4);
    EXPECT_EQ(json->at("enoughRam"), 1);
    EXPECT_TRUE(json->at("baseband").is_null());
    EXPECT_TRUE(json->at("sdkVersion").is_null());
}

TEST_F(LogServiceTest, LinesKeepWhatNamesNoField)
{
    EXPECT_EQ(ParseClassValue::ParseLogTemplate("a||b|core_client", {{"a", "1"}, {"b", ""}}), "1|||core_client");

    GameData::UpdateAccountId("");
    ExceptionLog exception;
    exception.init();
    std::vector<std::string> fields = Line(exception.getLogValue());
    ASSERT_EQ(fields.size(), 28u);
    EXPECT_EQ(fields[1] + fields[4] + fields[10] + fields[25], "core_clientexception51");
    EXPECT_EQ(fields[6] + fields[7], "");
    EXPECT_EQ(fields[23] + fields[26], "optypereason");
    GameData::UpdateAccountId("player1");
    exception.init();
    exception.setReason("crash", "x");
    fields = Line(exception.getLogValue());
    EXPECT_EQ(fields[6], "c9_player1");
    EXPECT_EQ(fields[7], "player1");
    EXPECT_EQ(fields[8] + fields[9], "77");
    EXPECT_EQ(fields[23] + " " + fields[26], "crash reason:x");
    GameData::UpdateAccountId("");

    ModelFirstLogoLog logo;
    logo.init();
    fields = Line(logo.getLogValue());
    ASSERT_EQ(fields.size(), 28u);
    EXPECT_EQ(fields[1] + fields[4] + fields[11] + fields[14] + fields[24] + fields[26],
              "dynamic_436851.2.3_9model_first_logo1");
}

#include "platform/ClientInfo.h"
#include "engine/base/Device.h"
#include "engine/phone/Phone.h"
#include "platform/DeviceInfo.h"
#include "platform/PhoneInfoObject.h"
#include "platform/SystemUtil.h"
#include "support/EngineTest.h"

#include <gmock/gmock.h>

using testing::HasSubstr;

TEST_F(EngineTest, TheScreensClassFollowsItsShape)
{
    using enum DeviceInfo::eScreenScale;
    const struct
    {
        int32_t width;
        int32_t height;
        DeviceInfo::eScreenScale scale;
    } cases[] = {
        {1920, 1080, Scale_16v9}, {1138, 640, Scale_16v9}, {2560, 1600, Scale_16v10}, {960, 640, Scale_3v2},
        {2048, 1536, Scale_4v3},  {2340, 1080, UnSupport}, {1280, 820, UnSupport},    {1800, 1000, UnSupport},
    };
    for (const auto& c : cases)
    {
        DeviceInfo::LocalScreenScale = UnSupport;
        engine::App::SetScreenSize(c.width, c.height);
        DeviceInfo::InitDeviceInfo();
        EXPECT_EQ(DeviceInfo::LocalScreenScale, c.scale) << c.width << " x " << c.height;
        EXPECT_EQ(DeviceInfo::LocalScreenWidth, c.width);
        EXPECT_EQ(DeviceInfo::DisplayScreenWidth, 1138);
    }
}

TEST_F(EngineTest, APhoneThatFailsToAnswerCostsOneFact)
{
    constexpr std::string_view Class = "com.quillmere.phoneInfo.PhoneInfo";
    engine::Phone::SetAnswer(Class, "getCarrier", "Carrier 1");
    engine::Phone::SetAnswer(Class, "getPhoneIMEI", std::nullopt);
    engine::Phone::SetFailure(Class, "getPhoneMac", "no permission");
    PhoneInfoObject info;
    info.initPhoneInfo();
    EXPECT_EQ(info.mac, std::nullopt);
    EXPECT_EQ(info.imei, std::nullopt);
    EXPECT_EQ(info.carrier, "Carrier 1");
    EXPECT_TRUE(info.baseband);
    EXPECT_EQ(info.gpuFreq, "");
    EXPECT_EQ(info.totalMemory, std::to_string(engine::Device::MemoryMegabytes()));
}

TEST(ClientInfo, TellsWhatIsUnknown)
{
    ClientInfo info;
    EXPECT_EQ(info.parseToJson(),
              R"({"channel":null,"channelId":null,"subChannelId":null,"clientPlatForm":null,"netType":null,)"
              R"("clientVersion":null,"phoneType":null,"clientIp":null,"imei":null,"imac":null,"phoneOp":null,)"
              R"("sdkVersion":null,"systemVersion":null,"accountId":null,"adLinkId":null,"packageName":null})");
    info.accountId = "";
    info.phoneOp = "\"中国\"";
    EXPECT_THAT(info.parseToJson(), HasSubstr(R"("phoneOp":"\"中国\"",)"));
    EXPECT_THAT(info.parseToJson(), HasSubstr(R"("accountId":"",)"));
}

TEST(SystemUtil, AnyValueIsANumber)
{
    const struct
    {
        ScriptValue value;
        int64_t whole;
        float real;
    } cases[] = {
        {2.5, 2, 2.5f},
        {3.5, 4, 3.5f},
        {-0.126, 0, -0.13f},
        {std::string("12"), 12, 12},
        {std::string(" 1.5 "), 2, 1.5f},
        {std::string("many"), 0, 0},
        {nullptr, 0, 0},
        {true, 1, 1},
        {int64_t(9007199254740993), 9007199254740993, 9007199254740992.0f},
    };
    for (const auto& c : cases)
    {
        EXPECT_EQ(SystemUtil::Long(c.value), c.whole);
        EXPECT_EQ(SystemUtil::Float(c.value), c.real) << c.whole;
    }
    EXPECT_EQ(SystemUtil::Int(int64_t(5'000'000'000)), INT32_MAX);
}

TEST_F(EngineTest, DigestsAndChance)
{
    EXPECT_EQ(SystemUtil::md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(SystemUtil::md5file(folder.Write("file", "")), "d41d8cd98f00b204e9800998ecf8427e");
    try
    {
        SystemUtil::md5file("/no/such/file");
        FAIL();
    }
    catch (const std::exception& error)
    {
        EXPECT_THAT(error.what(), testing::StartsWith("md5file() fail, error:"));
    }
    for (int i = 0; i < 50; ++i)
    {
        const int32_t whole = SystemUtil::Random(1, 3).As<int32_t>();
        EXPECT_TRUE(whole == 1 || whole == 2) << whole;
        const float real = SystemUtil::Random(0.5, 1).As<float>();
        EXPECT_TRUE(real >= 0.5f && real <= 1) << real;
    }
}

#include "platform/SystemUtil.h"

#include "core/ClientFolders.h"
#include "engine/App.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Digest.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "script/LuaBridge.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

std::string SystemUtil::DataPath()
{
    return ClientFolders::Data();
}

std::string SystemUtil::AppContentPath()
{
    return ClientFolders::Packaged();
}

bool SystemUtil::InMainThread()
{
    return engine::App::IsMainThread();
}

std::string SystemUtil::md5(const std::string& text)
{
    return engine::Digest::Md5(text);
}

std::string SystemUtil::md5file(const std::string& file)
{
    const std::optional<std::string> sum = engine::Digest::Md5OfFile(file);
    return sum ? *sum : throw std::runtime_error("md5file() fail, error:" + file + " can't be read");
}

int32_t SystemUtil::Int(const ScriptValue& value)
{
    return static_cast<int32_t>(std::clamp<int64_t>(Long(value), INT32_MIN, INT32_MAX));
}

int64_t SystemUtil::Long(const ScriptValue& value)
{
    if (std::string text; value.Get(text))
    {
        const std::optional<int64_t> whole = TryParseLong(text);
        return whole ? *whole : ToInt<int64_t>(std::nearbyint(ParseDouble(text)));
    }
    if (bool flag = false; value.Get(flag))
    {
        return flag;
    }
    // A long whole number would lose its last digits as a real one.
    const double real = value.As<double>();
    return real == std::nearbyint(real) ? value.As<int64_t>() : ToInt<int64_t>(std::nearbyint(real));
}

float SystemUtil::Float(const ScriptValue& value)
{
    std::string text;
    const float real = value.Get(text) ? ParseFloat(text) : value.Is<bool>() ? value.As<bool>() : value.As<float>();
    return static_cast<float>(std::nearbyint(static_cast<double>(real) * 100) / 100);
}

ScriptValue SystemUtil::Random(double from, double to)
{
    const bool whole = from == std::trunc(from) && to == std::trunc(to);
    engine::Random& random = engine::Random::Instance();
    return whole ? ScriptValue(random.Range(ToInt(from), ToInt(to)))
                 : ScriptValue(random.Range(static_cast<float>(from), static_cast<float>(to)));
}

int64_t SystemUtil::GetTime()
{
    return engine::Clock::NowMilliseconds();
}

void SystemUtil::ClearMemory()
{
    engine::Assets::Sweep();
    LuaBridge::LuaGC();
}

void SystemUtil::LogMessageStack(const std::string& text)
{
    engine::Log::Info("{}\n{}", text, engine::Log::CallerStack());
}

void SystemUtil::LogErrorMessageStack(const std::string& text)
{
    engine::Log::Error("{}{}", text, engine::Log::CallerStack());
}

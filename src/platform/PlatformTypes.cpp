#include "platform/PlatformTypes.h"

#include "engine/base/Log.h"
#include "platform/SystemUtil.h"
#include "platform/http/HttpUtil.h"
#include "platform/http/ThreadCallBack.h"
#include "platform/http/WwwDownLoadFile.h"
#include "script/ScriptClass.h"

namespace
{

using HttpUtil::DownLoadInfo;
using HttpUtil::RequestHttpInfo;
using HttpUtil::ValueNotify;
using Text = const std::string&;

// For scripts that share out their own downloads.
constexpr int32_t ConnectionLimit = 10;
constexpr int32_t BufferSize = 20480; // bytes

void DescribeSystemUtil()
{
    ScriptClass<>("SystemUtil")
        .StaticProperty("DataPath", &SystemUtil::DataPath)
        .StaticProperty("AppContentPath", &SystemUtil::AppContentPath)
        .StaticProperty("InMainThread", &SystemUtil::InMainThread)
        .Static("md5", &SystemUtil::md5)
        .Static("md5file", &SystemUtil::md5file)
        .Static("Int", &SystemUtil::Int)
        .Static("Long", &SystemUtil::Long)
        .Static("Float", &SystemUtil::Float)
        .Static("Random", &SystemUtil::Random)
        .Static("GetTime", &SystemUtil::GetTime)
        .Static("ClearMemory", &SystemUtil::ClearMemory)
        .Static("CheckEnvironment", [] { return true; }) // a client outside a workshop lacks nothing
        .Static("LogMessageStack", &SystemUtil::LogMessageStack)
        .Static("LogErrorMessageStack", &SystemUtil::LogErrorMessageStack)
        .Static("NonMainThreadPrintLog", [](Text text) { engine::Log::Info("{}", text); });
}

void DescribeRequests()
{
    ScriptClass<DownLoadInfo>("Quillmere.DownLoadInfo")
        .Constructor<std::string, std::string, ValueNotify, ValueNotify>()
        .Field("StrFileName", &DownLoadInfo::StrFileName)
        .Field("FileDownloadUrl", &DownLoadInfo::FileDownloadUrl)
        .Field("AppendSizeNotify", &DownLoadInfo::AppendSizeNotify)
        .Field("FinishCb", &DownLoadInfo::FinishCb);
    ScriptClass<RequestHttpInfo>("Quillmere.RequestHttpInfo")
        .Constructor<std::string, std::string, ValueNotify>()
        .Field("Url", &RequestHttpInfo::Url)
        .Field("Content", &RequestHttpInfo::Content)
        .Field("FinishCb", &RequestHttpInfo::FinishCb);
    ScriptClass<>("Quillmere.HttpUtil")
        .StaticField("connectionLimit", &ConnectionLimit)
        .StaticField("buffSize", &BufferSize)
        .Static("GetSign", &HttpUtil::GetSign)
        .Static("GetContent", &HttpUtil::GetContent)
        .Static("IsWifi", &HttpUtil::IsWifi)
        .Static("VerifyHttpUrl", &HttpUtil::VerifyHttpUrl)
        .Static("DownloadFile", &HttpUtil::DownloadFile)
        .Static("NewDownloadFile", &HttpUtil::NewDownloadFile)
        .Static("LuaDownloadFile", &HttpUtil::LuaDownloadFile)
        .Static("LuaDownloadFile",
                [](Text file, Text url, const ValueNotify& append, const ValueNotify& finish) {
                    HttpUtil::LuaDownloadFile({file, url, append, finish});
                })
        .Static("ThreadDownloadFile",
                [](Text file, Text url, const ValueNotify& append, const ValueNotify& finish) {
                    HttpUtil::ThreadDownloadFile({file, url, append, finish});
                })
        .Static("RequestHttp", &HttpUtil::RequestHttp)
        .Static("Post", &HttpUtil::Post)
        .Static("ThreadRequestHttp",
                [](Text url, Text content, const ValueNotify& finish) {
                    HttpUtil::ThreadRequestHttp({url, content, finish});
                })
        .Static("ThreadPost",
                [](Text url, Text content, const ValueNotify& finish) {
                    HttpUtil::ThreadPost({url, content, finish});
                });
    ScriptClass<ThreadCallBack>("Quillmere.ThreadCallBack")
        .Constructor<ThreadCallBack::State, ValueNotify, ScriptValue>()
        .Property("State", &ThreadCallBack::GetState, &ThreadCallBack::SetState)
        .Property("CallBack", [](const ThreadCallBack& report) { return report.CallBack(); })
        .Property("Param", &ThreadCallBack::Param, &ThreadCallBack::SetParam);
    ScriptClass<WwwDownLoadFile>("Quillmere.WwwDownLoadFile")
        .StaticProperty("Instance", &WwwDownLoadFile::Instance)
        .Method("DownloadFile", &WwwDownLoadFile::DownloadFile)
        .Method("AddThreadCallBack", [](WwwDownLoadFile&, const std::shared_ptr<ThreadCallBack>& callBack)
                { WwwDownLoadFile::AddThreadCallBack(callBack); });
}

} // namespace

void DescribePlatform()
{
    DescribeSystemUtil();
    DescribeRequests();
}

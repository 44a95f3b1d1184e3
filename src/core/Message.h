#pragma once

#include "core/ScriptValue.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace GameFramework
{

/// What a facade message carries to its command, or to the views that asked for its name.
struct Message
{
    std::string Name;
    ScriptValue Body;
    std::string Type;

    std::string ToString() const;
};

/// Base of the commands: a new one is made for each message of its name.
class ControllerCommand
{
public:
    virtual ~ControllerCommand() = default;
    virtual void Execute(const Message&) {}
};

/// A command class, as the facade registers it: CommandClass::Of<LaunchCommand>()
struct CommandClass
{
    template <class T>
    static CommandClass Of()
    {
        return {[]() -> std::unique_ptr<ControllerCommand> { return std::make_unique<T>(); }};
    }

    std::function<std::unique_ptr<ControllerCommand>()> make;
};

/// The names of the messages between the start-up's stages and the views.
namespace FrameworkNoticeConst
{
inline constexpr std::string_view LAUNCH = "Launch";
inline constexpr std::string_view APP_START_UP_SUCCESS = "GameStartUpSuccess";
inline constexpr std::string_view APP_START_UP_FAIL = "GameStartUpFail";
inline constexpr std::string_view RES_EXTRACT_END = "ResExtractEnd";
inline constexpr std::string_view UNZIP_CSV_RES = "UnzipCsvRes";
inline constexpr std::string_view VERIFY_LUA_FILES_FAIL = "VerifyLuaFilesFail";
inline constexpr std::string_view VERIFY_LUA_MAP_FAIL = "VerifyLuaMapFail";
inline constexpr std::string_view RES_INIT_FINISH = "ResInitFinish";
inline constexpr std::string_view NETWORK_EVENT = "NetworkEvent";
inline constexpr std::string_view UPDATE_MESSAGE = "UpdateMessage";
inline constexpr std::string_view UPDATE_EXTRACT = "UpdateExtract";
inline constexpr std::string_view UPDATE_DOWNLOAD = "UpdateDownload";
inline constexpr std::string_view UPDATE_PROGRESS = "UpdateProgress";
inline constexpr std::string_view VIEW_ON_SHOW = "ViewOnShow";
inline constexpr std::string_view VIEW_ON_HIDE = "ViewOnHide";
inline constexpr std::string_view VIEW_ON_ACTIVE = "ViewOnActive";
inline constexpr std::string_view VIEW_ON_DEACTIVE = "ViewOnDeActive";
} // namespace FrameworkNoticeConst

} // namespace GameFramework

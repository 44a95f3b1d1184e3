#include "core/FileOperate.h"

#include "engine/assets/Files.h"
#include "engine/base/Log.h"

namespace
{
void LogFault(const std::string& path, const std::string& fault)
{
    if (!fault.empty())
    {
        engine::Log::Error("{}: {}", path, fault);
    }
}
} // namespace

void FileOperate::CreateDirectory(const std::string& path)
{
    LogFault(path, engine::Files::CreateFolder(path));
}

void FileOperate::CleanDirectory(const std::string& path)
{
    LogFault(path, engine::Files::DeleteTree(path));
}

int64_t FileOperate::GetFileSize(const std::string& fileName)
{
    return engine::Files::Size(fileName);
}

#include "editors/ProjectFiles.h"

#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "ui/UIMsgTips.h"

using engine::Label;

namespace
{

/// None, and a toast, for a name that is no file's in the folder, or where there is no project.
std::optional<std::filesystem::path> PathOf(std::string_view folder, const std::string& name)
{
    if (name.empty())
    {
        UIMsgTips::Show("请先填写文件名");
        return std::nullopt;
    }
    if (!engine::IsSafePath(name))
    {
        UIMsgTips::Show("文件名不可用：" + Label::Escape(name));
        return std::nullopt;
    }
    if (!engine::Files::FolderExists(ProjectFiles::content / "Assets"))
    {
        UIMsgTips::Show("找不到项目文件夹，请用 ./play 启动");
        return std::nullopt;
    }
    return ProjectFiles::content / folder / (name + ".json");
}

} // namespace

std::optional<std::string> ProjectFiles::Load(std::string_view folder, const std::string& name)
{
    const auto path = PathOf(folder, name);
    auto text = path ? engine::Files::Read(*path) : std::nullopt;
    if (path && !text)
    {
        UIMsgTips::Show("没有这个文件：" + Label::Escape(name));
    }
    return text;
}

bool ProjectFiles::Save(std::string_view folder, const std::string& name, std::string_view text)
{
    const auto path = PathOf(folder, name);
    if (!path)
    {
        return false;
    }
    if (const std::string fault = engine::Files::Write(*path, text); !fault.empty())
    {
        engine::Log::Warning("{} can't be saved: {}", path->string(), fault);
        UIMsgTips::Show("保存失败：" + Label::Escape(name));
        return false;
    }
    UIMsgTips::Show("已保存：" + Label::Escape(name));
    return true;
}

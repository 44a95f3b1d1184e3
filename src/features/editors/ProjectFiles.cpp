/*
 * Reads and writes an editor's JSON files below the content folder, and remembers the name and
 * text of the one in work. Load and Save both take their path from PathOf, which tells the writer
 * itself what is wrong with a name. Load only returns the text, so the editor has to call Begin
 * with it; a Write that succeeds calls Begin itself. Leave compares the editor's text with the
 * remembered one to decide whether to ask.
 */
#include "editors/ProjectFiles.h"

#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/ui/Label.h"
#include "ui/UIMsgBox.h"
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
    constexpr const char* PartsOfAList = "[];"; // for the build, which lists the project's files
    if (!engine::IsSafePath(name) || name.find_first_of(PartsOfAList) != std::string::npos)
    {
        UIMsgTips::Show("文件名不可用：" + Label::Escape(name));
        return std::nullopt;
    }
    // The content path is relative, so this also fails when the client was started from another
    // folder.
    if (!engine::Files::FolderExists(ProjectFiles::content / "Assets"))
    {
        UIMsgTips::Show("找不到项目文件夹，请用 ./play 启动");
        return std::nullopt;
    }
    // The folder "Assets/Config/plot/" and the name "110102_0" give
    // content/Assets/Config/plot/110102_0.json.
    return ProjectFiles::content / folder / (name + ".json");
}

} // namespace

std::optional<std::string> ProjectFiles::Load(const std::string& name) const
{
    const auto path = PathOf(m_folder, name);
    auto text = path ? engine::Files::Read(*path) : std::nullopt;
    // Without a path PathOf has already shown its toast, and a second one would hide the reason.
    if (path && !text)
    {
        UIMsgTips::Show("没有这个文件：" + Label::Escape(name));
    }
    return text;
}

void ProjectFiles::Save(const std::string& name, const std::string& text)
{
    const auto path = PathOf(m_folder, name);
    if (!path)
    {
        return;
    }
    // The file in work is replaced without a question. Something new has an empty m_name, which no
    // accepted name equals, so an existing file always leads to the question.
    if (name != m_name && engine::Files::Exists(*path))
    {
        // Path, name and text are captured as copies, since the answer may come after Save has
        // returned.
        Ask("要覆盖已有的文件吗？\n" + Label::Escape(name), [=, this] { Write(*path, name, text); });
    }
    else
    {
        Write(*path, name, text);
    }
}

void ProjectFiles::Write(const std::filesystem::path& file, const std::string& name, const std::string& text)
{
    // An empty fault means success. After a failure m_text stays as it was, so Leave still sees
    // the unsaved changes.
    if (const std::string fault = engine::Files::Write(file, text); !fault.empty())
    {
        engine::Log::Warning("{} can't be saved: {}", file.string(), fault);
        UIMsgTips::Show("保存失败：" + Label::Escape(name));
        return;
    }
    Begin(name, text);
    UIMsgTips::Show("已保存：" + Label::Escape(name));
}

void ProjectFiles::Begin(const std::string& name, const std::string& text)
{
    m_name = name;
    m_text = text;
}

void ProjectFiles::Leave(const std::string& text, std::function<void()> call) const
{
    text == m_text ? call() : Ask("还有没保存的内容，要放弃吗？", std::move(call));
}

void ProjectFiles::Ask(const std::string& question, std::function<void()> onYes) const
{
    UIMsgBox::Ask(question,
                  [editor = engine::Ref(&m_editor), onYes = std::move(onYes)]
                  {
                      // The editor may be gone by the time of the answer; then nothing is called.
                      if (editor)
                      {
                          onYes();
                      }
                  });
}

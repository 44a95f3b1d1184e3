#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace engine
{
class Component;
}

/// The project's own files of one folder, which the next ./play packs: what an editor reads and writes. A toast tells
/// the writer what was saved, and what failed. He is asked before work gets lost.
class ProjectFiles
{
public:
    /// Holds "Assets". ./play starts the client in the project's folder.
    static inline std::filesystem::path content = "content";

    /// The folder is one like "Assets/Config/plot/".
    ProjectFiles(engine::Component& editor, std::string_view folder) : m_editor(editor), m_folder(folder) {}

    /// The JSON file of this name, which the writer has typed: "110102_0". None when it can't be read.
    std::optional<std::string> Load(const std::string& name) const;
    /// Asks before it replaces a file that isn't the one in work.
    void Save(const std::string& name, const std::string& text);
    /// What the editor shows from now on, before anything is changed. Something new has no name yet.
    void Begin(const std::string& name, const std::string& text);
    /// Calls what puts something else in the place of this text, unless the writer wants to keep it.
    void Leave(const std::string& text, std::function<void()> call) const;

private:
    void Ask(const std::string& question, std::function<void()> onYes) const;
    void Write(const std::filesystem::path& file, const std::string& name, const std::string& text);

    engine::Component& m_editor;
    std::string_view m_folder;
    std::string m_name; // of the file in work
    std::string m_text; // as it was begun or saved
};

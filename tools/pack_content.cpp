// Packs the folder content/ into what the client reads at run time:
//
//   Assets/     into resource bundles, one for each asset; tables, fonts and effect materials have one for all
//   Resources/  into the bundle of built-in assets, which have short names
//   Scenes/     into one bundle for each scene
//   Lua/        into one bundle for each of its folders and one for the files beside them
//
// and beside them the lists that the start-up goes by. That of the scripts is enciphered with the settings' password.
// What has not changed since the last time is left alone.

#include "app/Settings.h"
#include "core/AppConst.h"
#include "core/AssetDef.h"
#include "engine/assets/Archive.h"
#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "startup/TextCipher.h"
#include "tables/CellParsers.h"
#include "tables/IndexedTable.h"
#include "tables/IndexedTableFormat.h"

#include <algorithm>
#include <boost/algorithm/string/case_conv.hpp>
#include <cstdio>
#include <ctime>
#include <fmt/chrono.h>
#include <fmt/format.h>
#include <map>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

namespace
{

namespace fs = std::filesystem;
using boost::to_lower_copy;
using engine::Archive::Source;

// The engine's pack and write calls report a fault as text, empty on success. Here it becomes an
// exception, which ends the run before packed.txt is replaced, so the next run still compares with
// the old list.
void Check(const std::string& fault)
{
    if (!fault.empty())
    {
        throw std::runtime_error(fault);
    }
}

std::string ReadFile(const fs::path& file)
{
    std::optional<std::string> bytes = engine::Files::Read(file);
    return bytes ? std::move(*bytes) : throw std::runtime_error("can't read " + file.string());
}

std::string BytesOf(const Source& source)
{
    // A source is either a file on disk or bytes made during the run; an empty path marks the
    // second kind.
    return source.file.empty() ? source.bytes : ReadFile(source.file);
}

// Lower case makes differing spellings of an asset land in one bundle. "Assets/UI/Main.prefab"
// matches none of the shared folders and becomes "assets/ui/main.prefab", while anything below
// "Assets/Fonts/" gets the one font bundle.
std::string BundleOf(const std::string& asset)
{
    const std::string path = to_lower_copy(asset);
    const std::pair<std::string_view, std::string_view> shared[] = {
        {"assets/config/", AssetDef::CONFIG_BUNDLE_PATH},
        {"assets/fonts/", AssetDef::FONT_BUNDLE_PATH},
        {"assets/reslib/effect/materials/", AssetDef::EFFECT_MATERIAL_BUNDLE_PATH},
    };
    const auto found = std::find_if(std::begin(shared), std::end(shared),
                                    [&](const auto& folder) { return path.starts_with(folder.first); });
    return found == std::end(shared) ? path : std::string(found->second);
}

/// "UI/Hello.lua" lies in "Lua/Lua_UI.assetbundle".
std::string ScriptBundleOf(const std::string& script)
{
    // Only the first folder counts: "UI/Shop/List.lua" goes with "UI/Hello.lua", and "Main.lua",
    // having no slash, goes to "Lua/Lua.assetbundle".
    const size_t folder = script.find('/');
    return fmt::format("{}Lua{}{}", AppConst::LuaRootDir,
                       folder == std::string::npos ? "" : "_" + script.substr(0, folder), AppConst::ExtName);
}

// Gathers the sources by bundle, then writes each bundle whose digest differs from that of the
// last run. IsNew notes each packed name in m_now, from which the build time, the lists and the
// removal of stale files are worked out. The steps in Run therefore depend on their order, and a
// Packer is meant for one run.
class Packer
{
public:
    Packer(fs::path content, fs::path target, std::string listPassword)
        : m_content(std::move(content)), m_target(std::move(target)), m_listPassword(std::move(listPassword))
    {
        // Without a packed.txt the text is empty, so m_before stays empty and everything counts as
        // new.
        std::istringstream lines(engine::Files::Read(m_target / "packed.txt").value_or(""));
        // A line is a digest, one space and a name. The space is skipped by itself and the rest of
        // the line read whole, so a name may contain spaces.
        for (std::string digest, name; lines >> digest && lines.ignore() && std::getline(lines, name);)
        {
            m_before[name] = digest;
        }
    }

    void Run()
    {
        // Must come first: the manifest can tell whether a named asset exists only once all
        // bundles are known.
        Gather();
        for (const auto* bundles : {&m_bundles, &m_scenes})
        {
            for (const auto& [name, sources] : *bundles)
            {
                Write(name, sources);
            }
        }
        Write("StreamingAssets", {{"manifest.xml", {}, Manifest()}});
        Write("CSV.bytes", m_tableData);
        WriteScripts();
        // Comes after all other packing, since the build time depends on every digest noted so
        // far.
        WriteBuiltIn();
        WriteLists();
    }

private:
    std::vector<std::pair<std::string, fs::path>> FilesBelow(const char* folder) const
    {
        std::vector<std::pair<std::string, fs::path>> files;
        for (const fs::path& file : engine::Files::List(m_content / folder))
        {
            // The name keeps its top folder, as in "Assets/UI/Main.prefab"; callers that want it
            // shorter cut it themselves.
            files.emplace_back(file.lexically_relative(m_content).string(), file);
        }
        return files;
    }

    void Gather()
    {
        std::set<std::string> indexed;
        for (const std::string_view table : IndexedTable::All())
        {
            indexed.insert(to_lower_copy(std::string(table)));
        }
        for (const auto& [name, file] : FilesBelow("Assets"))
        {
            // Indexed tables are split into index and data instead of being packed as they are.
            // Both sides are in lower case, so the spelling on disk doesn't matter.
            if (indexed.contains(to_lower_copy(name)))
            {
                AddIndexedTable(name, ReadFile(file));
            }
            else
            {
                m_bundles[BundleOf(name)].push_back({name, file, {}});
            }
        }
        for (const auto& [name, file] : FilesBelow("Scenes"))
        {
            m_scenes[fs::path(name).replace_extension(".scene").string()] = {{name, file, {}}};
        }
        for (const auto& [name, file] : FilesBelow("Resources"))
        {
            // Cuts the top folder: "Resources/UI/Logo.png" becomes "UI/Logo.png".
            m_builtIn.push_back({name.substr(name.find('/') + 1), file, {}});
        }
        // Copies the digests as they stand, so it has to follow the loop over the assets, which
        // collects them.
        m_builtIn.push_back({"CsvMd5.txt", {}, m_tableDigests});
    }

    void AddIndexedTable(const std::string& name, const std::string& csv)
    {
        IndexedTableFormat::Files files = IndexedTableFormat::Pack(csv);
        const std::string index = IndexedTable::IndexPath(name);
        // The small part, the index, joins the bundle its path belongs to; the data goes to
        // m_tableData and so into CSV.bytes.
        m_bundles[BundleOf(index)].push_back({index, {}, std::move(files.index)});

        const std::string path = to_lower_copy(name);
        // Taken before the data is moved away below.
        const std::string digest = boost::to_upper_copy(engine::Digest::Md5(files.data));
        // Names and digests alternate with a bar between them: two tables give
        // "a.csv|D1|b.csv|D2", with no bar at either end.
        m_tableDigests +=
            fmt::format("{}{}|{}", m_tableDigests.empty() ? "" : "|", fs::path(path).filename().string(), digest);
        m_tableData.push_back({path, {}, std::move(files.data)});
    }

    /// The bundles of all assets that the descriptions in a bundle name, each by itself or in a list.
    std::set<std::string> DependenciesOf(const std::string& bundle, const std::vector<Source>& sources) const
    {
        std::set<std::string> needed;
        for (const Source& source : sources)
        {
            const std::string text = BytesOf(source);
            constexpr std::string_view Start = "\"Assets/";
            // Only text that begins with '<' is searched; other content, such as images, ends the
            // loop at once.
            for (size_t place = text.find(Start); text.starts_with('<') && place != std::string::npos;
                 place = text.find(Start, place + 1))
            {
                // The match starts at the opening quote, so the value runs from one past it to the
                // closing quote. From "Assets/A.png,Assets/B.png" in quotes come two assets, each
                // looked up by itself.
                const std::string assets = text.substr(place + 1, text.find('"', place + 1) - place - 1);
                for (const std::string_view asset : SplitCell(assets, ','))
                {
                    const std::string other = BundleOf(std::string(asset));
                    if (!m_bundles.contains(other))
                    {
                        // A missing asset is only reported; packing goes on without that
                        // dependency.
                        fmt::print(stderr, "{} names {}, which is not there\n", source.name, asset);
                    }
                    else if (other != bundle)
                    {
                        needed.insert(other);
                    }
                }
            }
        }
        return needed;
    }

    // Maps and sets hand out their names in sorted order, so unchanged content gives the same text
    // and the manifest isn't packed anew.
    std::string Manifest() const
    {
        pugi::xml_document document;
        pugi::xml_node manifest = document.append_child("Manifest");
        for (const auto* bundles : {&m_bundles, &m_scenes})
        {
            for (const auto& [name, sources] : *bundles)
            {
                pugi::xml_node bundle = manifest.append_child("Bundle");
                bundle.append_attribute("name") = name.c_str();
                for (const std::string& dependency : DependenciesOf(name, sources))
                {
                    bundle.append_child("Dependency").append_attribute("name") = dependency.c_str();
                }
            }
        }
        std::ostringstream text;
        document.save(text);
        return text.str();
    }

    /// One packed file, unless it is there already with the same content.
    void Write(const std::string& name, const std::vector<Source>& sources)
    {
        std::string contents;
        for (const Source& source : sources)
        {
            // The name is part of the digest, so a renamed source counts as a change even if its
            // bytes are the same.
            contents += source.name + '|' + engine::Digest::Md5(BytesOf(source)) + '|';
        }
        if (IsNew(name, engine::Digest::Md5(contents)))
        {
            Check(engine::Archive::Pack(m_target / name, sources, 0));
        }
    }

    bool IsNew(const std::string& name, const std::string& digest)
    {
        // Noted even when nothing is written: WriteLists deletes earlier files whose names are
        // missing from m_now.
        m_now[name] = digest;
        const auto before = m_before.find(name);
        // A file deleted from the target is packed again although its digest still matches.
        return before == m_before.end() || before->second != digest || !engine::Files::Exists(m_target / name);
    }

    void WriteScripts()
    {
        std::map<std::string, std::vector<Source>> bundles;
        for (const auto& [name, file] : FilesBelow("Lua"))
        {
            const std::string script = name.substr(AppConst::LuaRootDir.size());
            bundles[ScriptBundleOf(script)].push_back({script, file, {}});
        }
        std::string list;
        std::vector<Source> all;
        for (const auto& [name, sources] : bundles)
        {
            // The bundle has to be on disk before its digest is taken, because the list holds the
            // digest of the packed file, not that of its sources as in m_now.
            Write(name, sources);
            all.push_back({name, m_target / name, {}});
            const std::string digest = engine::Digest::Md5OfFile(m_target / name).value_or("");
            // Each line is enciphered by itself; the line breaks between them stay plain.
            list += TextCipher::Encrypt(name + '|' + digest, m_listPassword) + '\n';
        }
        Check(engine::Files::Write(m_target / AppConst::LuaMapFile, list));
        if (!all.empty())
        {
            Write("Lua.zip", all); // what the local server offers to a client with spoilt scripts
        }
    }

    /// With the time of the build, by which the client knows another package: it stays while all else does.
    void WriteBuiltIn()
    {
        constexpr const char* BuildTime = "ResourceInfo.txt";
        std::string contents;
        // One changed script alters its bundle's digest, thereby this text, and so brings a new
        // build time.
        for (const auto& packed : m_now)
        {
            contents += packed.second;
        }
        for (const Source& source : m_builtIn)
        {
            contents += source.name + engine::Digest::Md5(BytesOf(source));
        }
        // The digest stands for the rest of the package and not for the time itself, which would
        // otherwise never match. IsNew adds its entry to m_now, so the loop above must be finished
        // by then.
        if (IsNew(BuildTime, engine::Digest::Md5(contents)))
        {
            const std::string now = fmt::format("{:%F %T}", fmt::localtime(std::time(nullptr)));
            Check(engine::Files::Write(m_target / BuildTime, now + "\n"));
        }
        // Added only now, so that the time stays out of the digest above but is packed with the
        // built-in assets.
        m_builtIn.push_back({BuildTime, m_target / BuildTime, {}});
        Write("builtin.assetbundle", m_builtIn);
    }

    void WriteLists()
    {
        // Sizes are read from the target, so all bundles must be written by now. Scenes and
        // scripts are not in this list.
        std::string bundles = fmt::format("StreamingAssets={}\n", engine::Files::Size(m_target / "StreamingAssets"));
        for (const auto& [name, sources] : m_bundles)
        {
            bundles += fmt::format("{}={}\n", name, engine::Files::Size(m_target / name));
        }
        Check(engine::Files::Write(m_target / "abfiles.txt", bundles));

        std::string packed;
        for (const auto& [name, digest] : m_now)
        {
            packed += fmt::format("{} {}\n", digest, name);
            // What is left in m_before afterwards was packed last time but has no source any more,
            // and is deleted below.
            m_before.erase(name);
        }
        for (const auto& [name, digest] : m_before)
        {
            fs::remove(m_target / name);
        }
        // One digest for the whole package: it changes when any packed file is added, removed,
        // renamed or altered.
        Check(engine::Files::Write(m_target / "digest.txt", engine::Digest::Md5(packed)));
        Check(engine::Files::Write(m_target / "packed.txt", packed)); // last, so that a broken-off run is made good
    }

    const fs::path m_content;
    const fs::path m_target;
    const std::string m_listPassword;
    std::map<std::string, std::string> m_before; // digests by packed file
    // Filled by IsNew; replaces m_before as packed.txt at the end of the run.
    std::map<std::string, std::string> m_now;
    std::map<std::string, std::vector<Source>> m_bundles;
    std::map<std::string, std::vector<Source>> m_scenes;
    std::vector<Source> m_builtIn;
    std::vector<Source> m_tableData;
    std::string m_tableDigests;
};

} // namespace

int main(int count, char** arguments)
{
    // The program's own name counts too, so three arguments make four. Wrong usage returns 2, a
    // failed run 1.
    if (count != 4)
    {
        std::fputs("pack_content CONTENT TARGET SETTINGS\n", stderr);
        return 2;
    }
    try
    {
        const std::optional<Settings> settings = Settings::Read(arguments[3]);
        if (!settings)
        {
            return 1;
        }
        Packer(arguments[1], arguments[2], settings->scriptListPassword).Run();
        return 0;
    }
    catch (const std::exception& error)
    {
        fmt::print(stderr, "pack_content: {}\n", error.what());
        return 1;
    }
}

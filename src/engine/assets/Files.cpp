/*
 * Reads, writes, lists, moves and deletes whole files, and reports most failures as text instead
 * of throwing. Writing goes through a FileBeside, which is filled under a temporary name and then
 * renamed over the target. Move, Delete and DeleteTree first ask IsOwn, which combines a check of
 * the path's text with one of its resolved parent. Folder work looks at entries without following
 * links, so a link is handled as itself and not as what it leads to.
 */
#include "engine/assets/Files.h"

#include "engine/assets/SafePath.h"
#include "engine/base/Folders.h"

#include <algorithm>
#include <fstream>
#include <stdlib.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine
{

namespace fs = std::filesystem;
using Path = Files::Path;

namespace
{

// No error gives the empty text, which callers take for success.
std::string Explain(const Path& path, const std::error_code& error)
{
    return error ? path.string() + ": " + error.message() : std::string();
}

/// A slash at the end would make a link mean what it leads to.
Path WithoutEndSlash(const Path& path)
{
    // "a/b/" has an empty file name, and its parent path is "a/b".
    return path.has_filename() ? path : path.parent_path();
}

std::string Refuse(const Path& path)
{
    return "\"" + path.string() + "\" is not a path among the client's own files";
}

/// The folder's entries by name; a path that is no folder has none.
std::vector<fs::directory_entry> EntriesOf(const Path& folder)
{
    // Collected in full before anything is returned, so callers can move or delete entries while
    // they go through the list. A folder that can't be opened gives an empty list.
    std::vector<fs::directory_entry> entries;
    std::error_code error;
    for (fs::directory_iterator each(folder, error); !error && each != fs::directory_iterator(); each.increment(error))
    {
        entries.push_back(*each);
    }
    std::sort(entries.begin(), entries.end());
    return entries;
}

// False for a link to a folder, so that recursion neither leaves the tree nor runs in circles.
bool IsRealFolder(const fs::directory_entry& entry)
{
    std::error_code error;
    return fs::is_directory(entry.symlink_status(error));
}

void Collect(const Path& folder, std::vector<Path>& files)
{
    const std::vector<fs::directory_entry> entries = EntriesOf(folder);
    for (const fs::directory_entry& entry : entries)
    {
        std::error_code error;
        if (fs::is_regular_file(entry.symlink_status(error)))
        {
            files.push_back(entry.path());
        }
    }
    // A second pass, so that the folder's own files come before those of its subfolders.
    for (const fs::directory_entry& entry : entries)
    {
        if (IsRealFolder(entry))
        {
            Collect(entry.path(), files);
        }
    }
}

/// Both ends are the client's own.
std::string MoveOwn(const Path& from, const Path& to)
{
    std::error_code error;
    // A plain rename does for a file, a link or a free target. Only a real folder that meets
    // something at the target is merged, entry by entry.
    if (!fs::is_directory(fs::symlink_status(from, error)) || !fs::exists(fs::symlink_status(to, error)))
    {
        fs::rename(from, to, error);
        return Explain(from, error);
    }
    for (const fs::directory_entry& entry : EntriesOf(from))
    {
        const Path target = to / entry.path().filename();
        // The target folder may itself be a link that leads out, so each place in it is checked
        // before anything moves there. The first fault stops the merge, and what has moved by then
        // stays moved.
        if (std::string fault = Files::IsOwn(target) ? MoveOwn(entry.path(), target) : Refuse(target); !fault.empty())
        {
            return fault;
        }
    }
    // Its entries have all moved, so the source folder is empty now.
    fs::remove(from, error);
    return Explain(from, error);
}

/// A new file beside the given one, with a name that nobody else has.
class FileBeside
{
public:
    explicit FileBeside(const Path& file) : m_path(file.string() + ".XXXXXX")
    {
        // mkstemp writes the chosen name over the X's in m_path and creates the file at once, so
        // nobody else can take the name.
        const int opened = mkstemp(m_path.data());
        m_exists = opened >= 0;
        if (!m_exists)
        {
            m_error.assign(errno, std::generic_category());
            return;
        }
        // mkstemp lets only the owner read the file; the finished one should be readable by others
        // too.
        fchmod(opened, 0644);
        close(opened);
    }
    ~FileBeside()
    {
        if (m_exists)
        {
            unlink(m_path.c_str());
        }
    }
    FileBeside(const FileBeside&) = delete;
    FileBeside& operator=(const FileBeside&) = delete;

    const std::error_code& Error() const { return m_error; }
    const std::string& Name() const { return m_path; }
    // Being in the same folder, the file can be renamed in one step. Afterwards the destructor has
    // nothing to remove, unless the rename failed.
    std::error_code Become(const Path& file)
    {
        std::error_code error;
        fs::rename(m_path, file, error);
        m_exists = static_cast<bool>(error);
        return error;
    }

private:
    std::string m_path;
    std::error_code m_error;
    bool m_exists;
};

} // namespace

bool Files::IsInside(const Path& path, const Path& folder)
{
    std::error_code error;
    const Path root = fs::canonical(folder, error);
    if (error || folder.empty())
    {
        return false;
    }
    // Resolves as much of the path as exists, so one that is yet to be created can be judged too.
    const Path place = fs::weakly_canonical(path, error);
    // Compares whole parts, not letters: "/data/files2" is not inside "/data/files".
    return !error && std::mismatch(root.begin(), root.end(), place.begin(), place.end()).first == root.end();
}

bool Files::IsOwn(const Path& path)
{
    const std::string root = Folders::PersistentData() + "/";
    std::string_view below = path.native();
    // A size of 1 means that the persistent data folder is unknown. The comparison is of text, so
    // a relative path is refused even if it leads there.
    if (root.size() == 1 || !below.starts_with(root))
    {
        return false;
    }
    // Drops extra slashes after the root: with root "/d/", the path "/d//a" leaves "a". If nothing
    // but slashes follows, below becomes empty.
    below.remove_prefix(std::min(below.find_first_not_of('/', root.size()), below.size()));
    const Path plain = WithoutEndSlash(path);
    // The last part may be a link: it is the link that goes or moves, not what it leads to.
    return IsSafePath(below) && plain.filename() != "." && IsInside(plain.parent_path(), root);
}

bool Files::Exists(const Path& file)
{
    std::error_code error;
    return fs::is_regular_file(file, error);
}

bool Files::FolderExists(const Path& folder)
{
    std::error_code error;
    return fs::is_directory(folder, error);
}

int64_t Files::Size(const Path& file)
{
    std::error_code error;
    const std::uintmax_t size = fs::file_size(file, error);
    return error ? 0 : static_cast<int64_t>(size);
}

std::optional<std::chrono::system_clock::time_point> Files::ChangedAt(const Path& file)
{
    // Declares the zeroed variable facts. The word struct is needed because stat is also the name
    // of the function called next.
    struct stat facts
    {
    };
    if (stat(file.c_str(), &facts) != 0)
    {
        return std::nullopt;
    }
    // from_time_t knows whole seconds only, so the nanoseconds are added separately.
    return std::chrono::system_clock::from_time_t(facts.st_mtim.tv_sec) +
           std::chrono::duration_cast<std::chrono::system_clock::duration>(
               std::chrono::nanoseconds(facts.st_mtim.tv_nsec));
}

std::optional<std::string> Files::Read(const Path& file)
{
    std::ifstream input(file, std::ios::binary);
    // Opening a folder for reading can succeed, hence the second test.
    if (!input || !Exists(file))
    {
        return std::nullopt;
    }
    std::string bytes(static_cast<size_t>(Size(file)), '\0');
    input.read(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    // The file may have shrunk since its size was taken; what wasn't read is cut off.
    bytes.resize(static_cast<size_t>(input.gcount()));
    return input.bad() ? std::nullopt : std::optional(std::move(bytes));
}

std::string Files::Write(const Path& file, std::string_view bytes)
{
    return Write(file,
                 [&](std::ostream& output)
                 {
                     output.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
                     return std::string();
                 });
}

std::string Files::Write(const Path& file, const std::function<std::string(std::ostream&)>& fill)
{
    // Must come first, since the temporary file is created in this folder.
    if (std::string fault = CreateFolder(file.parent_path()); !fault.empty())
    {
        return fault;
    }
    FileBeside beside(file);
    if (beside.Error())
    {
        return Explain(file, beside.Error());
    }
    // Declared after beside, so on an early return the stream closes first and then the temporary
    // file is removed.
    std::ofstream output(beside.Name(), std::ios::binary | std::ios::trunc);
    if (std::string fault = fill(output); !fault.empty())
    {
        return fault;
    }
    // Closing writes out what is still buffered, so a full disk may show only here, before the old
    // file is replaced.
    output.close();
    return output ? Explain(file, beside.Become(file)) : file.string() + ": The file can't be written";
}

std::string Files::Append(const Path& file, std::string_view bytes)
{
    if (std::string fault = CreateFolder(file.parent_path()); !fault.empty())
    {
        return fault;
    }
    // Writes straight into the file, so a failure may leave part of the bytes there. If opening
    // fails, the check at the end reports it.
    std::ofstream output(file, std::ios::binary | std::ios::app);
    output.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    output.close();
    return output ? std::string() : file.string() + ": The file can't be written";
}

Files::Path Files::PutAside(const Path& file)
{
    Path aside = file;
    aside.replace_extension(".damaged");
    // Looks at the link itself, so a dangling one counts as taken as well. If "save.damaged"
    // exists, "save.dat" becomes "save.damaged2".
    for (int number = 2; fs::exists(fs::symlink_status(aside)); ++number)
    {
        aside.replace_extension(".damaged" + std::to_string(number));
    }
    fs::rename(file, aside);
    return aside;
}

std::string Files::CreateFolder(const Path& folder)
{
    std::error_code error;
    // An empty folder is the parent of a bare file name and needs no creating.
    if (!folder.empty() && !fs::is_directory(folder, error))
    {
        fs::create_directories(folder, error);
    }
    return Explain(folder, error);
}

std::vector<Path> Files::List(const Path& folder)
{
    std::vector<Path> files;
    Collect(folder, files);
    return files;
}

std::string Files::Move(const Path& from, const Path& to)
{
    // Both ends are checked before anything changes, even before a folder is made.
    for (const Path& path : {from, to})
    {
        if (!IsOwn(path))
        {
            return Refuse(path);
        }
    }
    // Without the end slash the parent of "c/d/" is "c". Otherwise "c/d" itself would be created
    // here, and a folder would be merged into it instead of renamed.
    std::string fault = CreateFolder(WithoutEndSlash(to).parent_path());
    return fault.empty() ? MoveOwn(WithoutEndSlash(from), WithoutEndSlash(to)) : fault;
}

std::string Files::Copy(const Path& from, const Path& to)
{
    std::ifstream input(from, std::ios::binary);
    if (!input || !Exists(from))
    {
        return from.string() + ": The file can't be read";
    }
    return Write(to,
                 [&](std::ostream& output)
                 {
                     // Inserting an empty buffer sets the output's fail state, so without this
                     // test copying an empty file would be reported as a failure.
                     if (input.peek() != std::char_traits<char>::eof())
                     {
                         output << input.rdbuf();
                     }
                     return input.bad() ? from.string() + ": The file can't be read" : std::string();
                 });
}

std::string Files::Delete(const Path& file)
{
    if (!IsOwn(file))
    {
        return Refuse(file);
    }
    std::error_code error;
    // fs::remove would also take an empty folder, so folders are turned away here. A link to a
    // folder is no folder and is removed itself.
    if (fs::is_directory(fs::symlink_status(file, error)))
    {
        return file.string() + ": Is a folder";
    }
    fs::remove(file, error);
    return Explain(file, error);
}

std::string Files::DeleteTree(const Path& folder)
{
    std::error_code error;
    // With a slash at the end a link would pass for the folder it leads to, so the slash is taken
    // off for this test.
    if (!IsOwn(folder) || fs::is_symlink(WithoutEndSlash(folder), error))
    {
        return Refuse(folder);
    }
    fs::remove_all(folder, error);
    return Explain(folder, error);
}

std::string Files::EmptyFolder(const Path& folder)
{
    for (const fs::directory_entry& entry : EntriesOf(folder))
    {
        // Links to folders go to Delete, as DeleteTree refuses them. Both check that the entry is
        // the client's own, so this function needs no check itself.
        std::string fault = IsRealFolder(entry) ? DeleteTree(entry.path()) : Delete(entry.path());
        if (!fault.empty())
        {
            return fault;
        }
    }
    return {};
}

} // namespace engine

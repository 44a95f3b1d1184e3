/*
 * Keeps table data files open between reads and closes them after a pause. Read() goes through
 * OpenToRead(), which takes the file from m_files or opens it and restarts its closing timer. One
 * DataFile, with its one read position, is shared by all who ask for the same path.
 */
#include "tables/DataFiles.h"

#include "core/ClientFolders.h"
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <stdexcept>

static engine::Files::Path PathOf(const std::string& csvPath)
{
    if (!engine::IsSafePath(csvPath))
    {
        throw std::runtime_error("no table path: " + csvPath);
    }
    return engine::Files::Path(ClientFolders::DownloadedResources()) / boost::to_lower_copy(csvPath);
}

DataFile::DataFile(const std::string& path) : m_stream(path, std::ios::binary | std::ios::ate)
{
    // The stream was opened at its end, so the position is the length; after a failed open the
    // check below throws.
    m_length = m_stream.tellg();
    if (!m_stream)
    {
        throw std::runtime_error("cannot open " + path);
    }
}

std::string DataFile::ReadBytes(int64_t count)
{
    std::string bytes;
    // Subtracting instead of adding avoids overflow for a huge count. With length 10 and position
    // 8, a count of 3 exceeds the 2 left and throws.
    if (m_position >= 0 && count >= 0 && count <= m_length - m_position)
    {
        bytes.resize(static_cast<size_t>(count));
        // Error flags from an earlier failed read would make the seek fail too.
        m_stream.clear();
        m_stream.seekg(m_position);
        m_stream.read(bytes.data(), count);
        if (m_stream)
        {
            m_position += count;
            return bytes;
        }
    }
    throw std::runtime_error("no " + std::to_string(count) + " bytes at " + std::to_string(m_position));
}

COMPONENT_TYPE(DataFiles) {}

DataFiles& DataFiles::Instance()
{
    static engine::Ref<DataFiles> files;
    if (!files)
    {
        engine::SceneObject* object = engine::SceneObject::Create("DataFiles");
        object->SurviveSceneLoads();
        files = object->Add<DataFiles>();
    }
    return *files;
}

std::shared_ptr<DataFile> DataFiles::Open(const std::string& csvPath)
{
    const auto found = m_files.find(csvPath);
    return found != m_files.end()
               ? found->second
               : m_files.emplace(csvPath, std::make_shared<DataFile>(PathOf(csvPath).string())).first->second;
}

std::shared_ptr<DataFile> DataFiles::OpenToRead(const std::string& csvPath)
{
    constexpr float IdleSeconds = 5;
    std::shared_ptr<DataFile> file = Open(csvPath);
    // Calls are filed under the table's path, so a new read replaces the pending close: reads at 0
    // and 3 seconds close the file at 8, not 5.
    CancelCalls(csvPath);
    CallLater(
        IdleSeconds, [this, csvPath] { Close(csvPath); }, csvPath);
    return file;
}

std::string DataFiles::Read(const std::string& csvPath, int64_t position, int64_t count)
{
    const std::shared_ptr<DataFile> file = OpenToRead(csvPath);
    // Others may have moved the shared position since the last read.
    file->Seek(position);
    return file->ReadBytes(count);
}

void DataFiles::Replace(const std::string& csvPath, const std::string& bytes)
{
    // An open DataFile keeps the length it measured at opening, so it must go before the content
    // changes; the next Open() measures anew.
    Close(csvPath);
    if (const std::string fault = engine::Files::Write(PathOf(csvPath), bytes); !fault.empty())
    {
        engine::Log::Error("Replacing the data of {}: {}", csvPath, fault);
    }
}

void DataFiles::Close(const std::string& csvPath)
{
    if (const auto found = m_files.find(csvPath); found != m_files.end())
    {
        found->second->Close(); // a script may hold it
        m_files.erase(found);
    }
}

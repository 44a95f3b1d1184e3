#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <fstream>
#include <memory>
#include <string>
#include <unordered_map>

/// The data of one indexed table, open for reading.
class DataFile
{
public:
    explicit DataFile(const std::string& path);

    int64_t Length() const { return m_length; }
    /// Where the next read begins.
    void Seek(int64_t position) { m_position = position; }
    /// Exactly so many bytes. Throws when the file has less, or is closed.
    std::string ReadBytes(int64_t count);
    void Close() { m_stream.close(); }

private:
    std::ifstream m_stream;
    int64_t m_length = 0;
    int64_t m_position = 0;
};

/// The open data files, by the paths of their tables. Each stays open while it is read again and again, and none longer
/// than the engine runs.
class DataFiles : public engine::Component
{
    COMPONENT(DataFiles, engine::Component)

public:
    static DataFiles& Instance();

    /// Throws when there is none, or for a path that leaves the tables' folder.
    std::shared_ptr<DataFile> Open(const std::string& csvPath);
    /// The same for who is about to read: it will be closed when nobody else does so for a while.
    std::shared_ptr<DataFile> OpenToRead(const std::string& csvPath);
    std::string Read(const std::string& csvPath, int64_t position, int64_t count);
    /// Writes the file anew.
    void Replace(const std::string& csvPath, const std::string& bytes);

private:
    void Close(const std::string& csvPath);

    std::unordered_map<std::string, std::shared_ptr<DataFile>> m_files;
};

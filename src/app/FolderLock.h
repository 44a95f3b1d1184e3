#pragma once

#include <filesystem>

/// Keeps the data folder for one client at a time. It ends with the process, however that ends.
class FolderLock
{
public:
    /// Throws when another client has the folder.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    const int m_file;
};

#pragma once

#include "engine/assets/Archive.h"

#include <cstdint>
#include <filesystem>
#include <iosfwd>
#include <memory>
#include <optional>
#include <string>

struct zip;

namespace engine
{

/// An open zip archive to read from. One thread at a time.
class ZipFile
{
public:
    /// None when it can't be opened; the fault says why.
    static std::unique_ptr<ZipFile> Open(const std::filesystem::path& file, std::string& fault);
    ~ZipFile();
    ZipFile(const ZipFile&) = delete;
    ZipFile& operator=(const ZipFile&) = delete;

    int64_t Count() const;
    /// None when the entry is damaged.
    std::optional<Archive::Entry> At(int64_t index) const;
    /// Its whole content; returns what went wrong, or the empty text.
    std::string Copy(int64_t index, std::ostream& output) const;
    /// None when it is damaged or larger than the limit.
    std::optional<std::string> Read(int64_t index, int64_t largest = 256 << 20) const;

private:
    explicit ZipFile(zip* archive) : m_zip(archive) {}
    zip* m_zip;
};

} // namespace engine

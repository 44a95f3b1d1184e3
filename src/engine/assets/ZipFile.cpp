/*
 * Reads the entries of a zip archive through libzip. At gives the name and size that the archive
 * states for an entry, and both Copy and Read hold the unpacked bytes to that size. Copy streams
 * them through a fixed buffer, while Read gathers them in one string.
 */
#include "engine/assets/ZipFile.h"

#include <array>
#include <ostream>
#include <zip.h>

namespace engine
{

std::unique_ptr<ZipFile> ZipFile::Open(const std::filesystem::path& file, std::string& fault)
{
    int code = 0;
    if (zip_t* const opened = zip_open(file.c_str(), ZIP_RDONLY, &code))
    {
        // The constructor is private, out of reach of std::make_unique.
        return std::unique_ptr<ZipFile>(new ZipFile(opened));
    }
    zip_error_t error;
    zip_error_init_with_code(&error, code);
    fault = file.string() + ": " + zip_error_strerror(&error);
    zip_error_fini(&error);
    return nullptr;
}

ZipFile::~ZipFile()
{
    zip_discard(m_zip);
}

int64_t ZipFile::Count() const
{
    return zip_get_num_entries(m_zip, 0);
}

std::optional<Archive::Entry> ZipFile::At(int64_t index) const
{
    // libzip marks in "valid" which facts it could find.
    constexpr zip_uint64_t Needed = ZIP_STAT_NAME | ZIP_STAT_SIZE;
    zip_stat_t facts;
    if (zip_stat_index(m_zip, static_cast<zip_uint64_t>(index), ZIP_FL_ENC_GUESS, &facts) != 0 ||
        (facts.valid & Needed) != Needed)
    {
        return std::nullopt;
    }
    return Archive::Entry{facts.name, static_cast<int64_t>(facts.size)};
}

static std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> OpenEntry(zip_t* zip, int64_t index)
{
    return {zip_fopen_index(zip, static_cast<zip_uint64_t>(index), 0), zip_fclose};
}

std::string ZipFile::Copy(int64_t index, std::ostream& output) const
{
    const std::optional<Archive::Entry> entry = At(index);
    const auto content = OpenEntry(m_zip, index);
    if (!entry || !content)
    {
        return zip_strerror(m_zip);
    }
    int64_t left = entry->size; // what was promised is held to
    std::array<char, 64 * 1024> buffer;
    zip_int64_t got = 0;
    // With 0 left it reads once more, to reach the entry's end. An entry that states 10 bytes but
    // yields 500 brings "left" to -490, which ends the loop and counts as damage, though those
    // bytes are written already.
    while (left >= 0 && (got = zip_fread(content.get(), buffer.data(), buffer.size())) > 0)
    {
        left -= got;
        output.write(buffer.data(), got);
    }
    return got < 0 || left != 0 ? "The content is damaged" : "";
}

std::optional<std::string> ZipFile::Read(int64_t index, int64_t largest) const
{
    const std::optional<Archive::Entry> entry = At(index);
    if (!entry || entry->size > largest)
    {
        return std::nullopt;
    }
    const auto content = OpenEntry(m_zip, index);
    if (!content)
    {
        return std::nullopt;
    }
    std::string bytes(static_cast<size_t>(entry->size), '\0');
    size_t done = 0;
    zip_int64_t got = 0;
    // Once the string is full, 0 bytes are asked for and 0 come back, which ends the loop without
    // showing whether the entry ends there too.
    while ((got = zip_fread(content.get(), bytes.data() + done, bytes.size() - done)) > 0)
    {
        done += static_cast<size_t>(got);
    }
    char more = 0; // asking for it has the checksum compared
    const bool isWhole = got == 0 && done == bytes.size() && zip_fread(content.get(), &more, 1) == 0;
    return isWhole ? std::optional(std::move(bytes)) : std::nullopt;
}

} // namespace engine

/*
 * Reads, writes and unpacks zip archives, and turns byte sequences into gzip and back in memory.
 * Unpack opens the archive, lets Check go through its entries, and writes only after that, so a
 * refused archive has none of its entries written. PackFolder turns a folder listing into sources
 * and hands them to Pack. Failures travel as a text in which empty means success, so each step
 * tests it before the next one runs.
 */
#include "engine/assets/Archive.h"

#include "engine/assets/Difference.h"
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/assets/ZipFile.h"

#include <algorithm>
#include <array>
#include <memory>
#include <ostream>
#include <zip.h>
#include <zlib.h>

namespace engine
{

namespace
{

/// Whether the archive may be unpacked there at all.
std::string Check(const ZipFile& zip, const std::filesystem::path& folder, const Archive::Limits& limits)
{
    int64_t bytes = 0;
    // The parent that passed last; a run of entries in one folder asks IsInside only once.
    std::filesystem::path lastParent;
    for (int64_t i = 0; i < zip.Count(); ++i)
    {
        const std::optional<Archive::Entry> entry = zip.At(i);
        if (!entry)
        {
            return "An entry can't be read";
        }
        const std::filesystem::path target = folder / entry->name;
        const std::filesystem::path parent = target.parent_path();
        if (!IsSafePath(entry->name) || target.filename() == "." ||
            (parent != lastParent && !Files::IsInside(parent, folder)))
        {
            return "\"" + entry->name + "\" would leave the folder";
        }
        lastParent = parent;
        // A size counts as at least 0 and at most one byte over the limit, so a negative or huge
        // one can't wrap the sum. With a limit of 100, sizes 60 and 5000 add 60 and 101, and 161
        // is refused.
        bytes += std::clamp<int64_t>(entry->size, 0, limits.bytes + 1);
        if (i >= limits.entries || bytes > limits.bytes)
        {
            return "The archive is too large";
        }
    }
    return {};
}

} // namespace

std::optional<std::vector<Archive::Entry>> Archive::Entries(const std::filesystem::path& file)
{
    std::string fault;
    const std::unique_ptr<ZipFile> zip = ZipFile::Open(file, fault);
    if (!zip)
    {
        return std::nullopt;
    }
    std::vector<Entry> entries;
    for (int64_t i = 0; i < zip->Count(); ++i)
    {
        std::optional<Entry> entry = zip->At(i);
        if (!entry)
        {
            return std::nullopt;
        }
        entries.push_back(std::move(*entry));
    }
    return entries;
}

std::string Archive::Unpack(const std::filesystem::path& file, const std::filesystem::path& folder,
                            const Filter& filter, const std::function<void()>& written, const Limits& limits)
{
    std::string fault = Files::CreateFolder(folder);
    // Opened only once the folder exists. Either failure leaves this null, with the reason in the
    // fault.
    const std::unique_ptr<ZipFile> zip = fault.empty() ? ZipFile::Open(file, fault) : nullptr;
    if (!zip)
    {
        return fault;
    }
    if (fault = Check(*zip, folder, limits); !fault.empty())
    {
        return file.string() + ": " + fault;
    }
    for (int64_t i = 0; i < zip->Count(); ++i)
    {
        // Taken without a test, because Check has already refused an archive with an entry that
        // can't be read.
        const Entry entry = *zip->At(i);
        const std::string path = folder.string() + "/" + entry.name;
        // Folders are made without asking the filter, and the written call isn't made for them.
        if (entry.IsFolder())
        {
            fault = Files::CreateFolder(path);
        }
        else if (!filter || filter(path))
        {
            fault = Files::Write(path, [&](std::ostream& output) { return zip->Copy(i, output); });
            if (fault.empty() && written)
            {
                written();
            }
        }
        // The first failure ends the loop; files written before it stay.
        if (!fault.empty())
        {
            return file.string() + ", " + entry.name + ": " + fault;
        }
    }
    return {};
}

std::string Archive::Pack(const std::filesystem::path& file, const std::vector<Source>& files, int32_t level)
{
    std::string fault = Files::CreateFolder(file.parent_path());
    if (!fault.empty())
    {
        return fault;
    }
    if (files.empty())
    {
        // An archive without entries is just the end record: the signature of 4 bytes and 18 zero
        // bytes, 22 in all.
        return Files::Write(file, std::string("PK\5\6") + std::string(18, '\0')); // the library writes no empty archive
    }
    // With zip_discard as the deleter, every early return below gives the archive up without
    // writing it.
    std::unique_ptr<zip_t, void (*)(zip_t*)> zip(zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr),
                                                 zip_discard);
    if (!zip)
    {
        return file.string() + ": The archive can't be written";
    }
    for (const Source& source : files)
    {
        const bool isThere = source.file.empty() || Files::Exists(source.file);
        // The buffer is not copied, and libzip reads the content as late as zip_close. So the
        // sources must stay alive and unchanged until then.
        zip_source_t* const content = source.file.empty()
                                          ? zip_source_buffer(zip.get(), source.bytes.data(), source.bytes.size(), 0)
                                          : zip_source_file(zip.get(), source.file.c_str(), 0, -1);
        const int64_t index = isThere ? zip_file_add(zip.get(), source.name.c_str(), content, ZIP_FL_ENC_UTF_8) : -1;
        if (index < 0)
        {
            // The archive takes over the content only when adding succeeds; otherwise it still
            // belongs to this method.
            zip_source_free(content);
            return source.file.string() + ": The file can't be packed";
        }
        // Deflate takes 0 as its default level, so level 0 has to switch the method to storing.
        zip_set_file_compression(zip.get(), static_cast<zip_uint64_t>(index), level > 0 ? ZIP_CM_DEFLATE : ZIP_CM_STORE,
                                 static_cast<zip_uint32_t>(level));
    }
    if (zip_close(zip.get()) != 0)
    {
        // A failed close leaves the archive open, so its error can still be read here before the
        // deleter discards it.
        return file.string() + ": " + zip_strerror(zip.get());
    }
    zip.release(); // closing has freed it
    return {};
}

std::string Archive::PackFolder(const std::filesystem::path& file, const std::filesystem::path& folder,
                                const Filter& filter, int32_t level)
{
    std::vector<Source> files;
    for (const std::filesystem::path& each : Files::List(folder))
    {
        if (!filter || filter(each.string()))
        {
            // For the folder "data", the file "data/a/b.txt" is named "a/b.txt" in the archive.
            // The filter has seen the path with the folder in front.
            files.push_back({each.lexically_relative(folder).string(), each});
        }
    }
    return Pack(file, files, level);
}

std::string Archive::Gzip(std::string_view bytes)
{
    // Added to the window bits, this makes zlib write a gzip header and trailer in place of its
    // own: 15 + 16 = 31.
    constexpr int GzipFormat = 16;
    z_stream stream{};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, MAX_WBITS + GzipFormat, 8, Z_DEFAULT_STRATEGY);
    // The bound is the most the input can need, so one call with Z_FINISH has room for all of it.
    // The text is cut to the real length afterwards.
    std::string packed(deflateBound(&stream, bytes.size()), '\0');
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::optional<std::string> Archive::Gunzip(std::string_view bytes, size_t largest)
{
    constexpr int GzipFormat = 16;
    z_stream stream{};
    inflateInit2(&stream, MAX_WBITS + GzipFormat);
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());
    std::string plain;
    std::array<char, 64 * 1024> buffer;
    int result = Z_OK;
    // A round adds at most 64 KiB, so the result passes the limit by no more than one buffer
    // before the loop stops. Input that breaks off ends in an error code rather than Z_STREAM_END,
    // and gives none.
    while (result == Z_OK && plain.size() <= largest)
    {
        stream.next_out = reinterpret_cast<Bytef*>(buffer.data());
        stream.avail_out = buffer.size();
        result = inflate(&stream, Z_NO_FLUSH);
        plain.append(buffer.data(), buffer.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    return result == Z_STREAM_END && plain.size() <= largest ? std::optional(std::move(plain)) : std::nullopt;
}

std::string Archive::ApplyDifference(const std::filesystem::path& oldFile, const std::filesystem::path& difference,
                                     const std::filesystem::path& newFile)
{
    const std::optional<std::string> old = Files::Read(oldFile);
    const std::optional<std::string> packed = Files::Read(difference);
    if (!old || !packed)
    {
        // When neither file can be read, the old one is named.
        return (old ? difference : oldFile).string() + ": The file can't be read";
    }
    const std::optional<std::string> rebuilt = Difference::Apply(*old, *packed);
    return rebuilt ? Files::Write(newFile, *rebuilt)
                   : difference.string() + ": The difference does not fit the old file";
}

} // namespace engine

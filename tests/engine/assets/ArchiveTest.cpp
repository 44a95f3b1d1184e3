/*
 * Checks the archive code on real files in a temporary folder: packing and unpacking zips, gzip in
 * memory, and rebuilding a file from a binary difference. Calls that write files return an empty
 * string on success and a message otherwise, while Gunzip gives no value on failure. Much of the
 * checking is about refused input, which must leave no partial output behind.
 */
#include "engine/assets/Archive.h"

#include "engine/assets/Files.h"
#include "support/Hex.h"
#include "support/TestFolder.h"

#include <gmock/gmock.h>

using namespace engine;
namespace fs = std::filesystem;

TEST(Archive, PacksAFolderAndUnpacksItThroughAFilter)
{
    const TestFolder folder;
    const std::string large(300'000, 'x');
    folder.Write("from/表/一.csv", "1,2");
    folder.Write("from/a", large);
    folder.Write("from/empty", "");
    folder.Write("from/skipped", "s");
    const fs::path zip = folder.Path() / "out.zip";
    // Makes a filter that drops the paths ending in the given name. The leading slash in the names
    // used below keeps a file such as "notskipped" from matching too.
    const auto keeps = [](std::string_view name)
    { return [name](const std::string& path) { return !path.ends_with(name); }; };
    ASSERT_EQ(Archive::PackFolder(zip, folder.Path() / "from", keeps("/skipped")), "");
    // The 300,000 equal characters must really be compressed, not just stored.
    EXPECT_LT(Files::Size(zip), 10'000);

    std::vector<std::string> names;
    const auto entries = Archive::Entries(zip);
    for (const Archive::Entry& entry : entries.value())
    {
        names.push_back(entry.name);
    }
    EXPECT_THAT(names, testing::ElementsAre("a", "empty", "表/一.csv"));

    // The old content is longer than the new, so a file overwritten without being cut would keep a
    // tail of it.
    folder.Write("to/表/一.csv", "old and longer");
    int written = 0;
    EXPECT_EQ(Archive::Unpack(zip, folder.Path() / "to", keeps("/empty"), [&] { ++written; }), "");
    // Three entries less the filtered one: the callback runs once for each file written.
    EXPECT_EQ(written, 2);
    EXPECT_EQ(folder.Read("to/表/一.csv"), "1,2");
    EXPECT_EQ(folder.Read("to/a"), large);
    EXPECT_FALSE(Files::Exists(folder.Path() / "to/empty"));

    // The archive has 3 entries holding 300,000 + 0 + 3 = 300,003 bytes, so each limit is passed
    // by a little. Both are checked before the first file is written, which is why the folder
    // stays empty.
    EXPECT_THAT(Archive::Unpack(zip, folder.Path() / "x", {}, {}, {.entries = 2}), testing::HasSubstr("too large"));
    EXPECT_THAT(Archive::Unpack(zip, folder.Path() / "x", {}, {}, {.bytes = 300'000}), testing::HasSubstr("too large"));
    EXPECT_TRUE(Files::List(folder.Path() / "x").empty());

    std::string damaged = folder.Read("out.zip");
    // A zip's local header takes 30 bytes plus the name, so with the name "a" byte 60 lies beyond
    // both. The damaged entry must not be left on disk, not even in part.
    damaged[60] ^= 0x55;
    EXPECT_NE(Archive::Unpack(folder.Write("damaged.zip", damaged), folder.Path() / "y"), "");
    EXPECT_FALSE(Files::Exists(folder.Path() / "y/a"));
    EXPECT_NE(Archive::Unpack(folder.Write("no.zip", "text"), folder.Path() / "y"), "");
    EXPECT_NE(Archive::Unpack(folder.Path() / "missing.zip", folder.Path() / "y"), "");
    EXPECT_NE(Archive::Pack(zip, {{"a", folder.Path() / "missing"}}), "");

    // No sources is no error: the result is a valid archive without entries.
    ASSERT_EQ(Archive::Pack(zip, {}), "");
    EXPECT_TRUE(Archive::Entries(zip)->empty());
}

TEST(Archive, GzipComesBackWithinItsLimit)
{
    for (const std::string& plain : {std::string(), std::string("abc"), std::string(1'000'000, 'z')})
    {
        EXPECT_EQ(Archive::Gunzip(Archive::Gzip(plain)), plain);
    }
    const std::string packed = Archive::Gzip(std::string(1'000'000, 'z'));
    // One byte below the unpacked size of 1,000,000 gives nothing at all, not a shortened text.
    EXPECT_EQ(Archive::Gunzip(packed, 999'999), std::nullopt);
    // Gzip ends with 8 bytes of checksum and length, so cutting 9 also takes the last byte of the
    // packed data.
    EXPECT_EQ(Archive::Gunzip(packed.substr(0, packed.size() - 9)), std::nullopt);
    EXPECT_EQ(Archive::Gunzip("plain"), std::nullopt);
}

TEST(Archive, RebuildsAFileFromADifference)
{
    const std::string old =
        "The first line stays.\nThe second line says 1234567890.\nThe last line stays too, as it is.\n";
    const std::string expected = "A new beginning.\nThe first line stays.\nThe second line says 1234577890!\nThe last "
                                 "line stays too, as it is.\n";
    const std::string difference =
        Bytes("42 53 44 49 46 46 34 30 34 00 00 00 00 00 00 00 2e 00 00 00 00 00 00 00 6b 00 00 00 00 00 00 00 42 5a "
              "68 39 31 41 59 26 53 59 3f 1c b6 99 00 00 00 f2 40 54 08 20 00 08 00 00 10 40 00 20 00 21 28 07 a8 43 "
              "02 35 5c 00 e4 7c 5d c9 14 e1 42 40 fc 72 da 64 42 5a 68 39 31 41 59 26 53 59 bc c8 98 27 00 00 01 50 "
              "00 e0 00 40 04 08 00 20 00 21 83 41 9a 08 6c 9a 23 e2 ee 48 a7 0a 12 17 99 13 04 e0 42 5a 68 39 31 41 "
              "59 26 53 59 a2 ee 59 c2 00 00 02 55 80 00 10 40 01 20 00 12 a1 00 80 20 00 22 1a 32 1a 10 03 0a 67 4a "
              "c7 1c 11 76 0f 8b b9 22 9c 28 48 51 77 2c e1 00 ");
    const TestFolder folder;
    const fs::path oldFile = folder.Write("old", old);
    EXPECT_EQ(Archive::ApplyDifference(oldFile, folder.Write("d", difference), folder.Path() / "new"), "");
    EXPECT_EQ(folder.Read("new"), expected);

    // In place, as an update does it.
    EXPECT_EQ(Archive::ApplyDifference(oldFile, folder.Path() / "d", oldFile), "");
    // Source and target were the same file, so the old text must not be overwritten while it is
    // still needed.
    EXPECT_EQ(folder.Read("old"), expected);

    // Cuts the difference at 0, 7, 14 and so on, each time with at least 11 bytes missing from its
    // end.
    for (size_t size = 0; size < difference.size() - 10; size += 7)
    {
        const fs::path broken = folder.Write("broken", difference.substr(0, size));
        EXPECT_NE(Archive::ApplyDifference(oldFile, broken, folder.Path() / "x"), "") << size;
    }
    // Spoils one byte at a time, 8 to 31, in a fresh copy, so each of these 24 bytes has to be
    // noticed alone.
    for (size_t place = 8; place < 32; ++place)
    {
        std::string wrong = difference;
        wrong[place] = '\x7f';
        const fs::path broken = folder.Write("broken", wrong);
        EXPECT_NE(Archive::ApplyDifference(oldFile, broken, folder.Path() / "x"), "") << place;
    }
    // None of the failed attempts above may have created the target.
    EXPECT_FALSE(Files::Exists(folder.Path() / "x"));
    EXPECT_NE(Archive::ApplyDifference(folder.Path() / "missing", folder.Path() / "d", folder.Path() / "x"), "");
}

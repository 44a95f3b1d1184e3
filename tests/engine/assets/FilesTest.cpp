/*
 * Checks the file functions in two respects: no path, however written, may lead out of the
 * client's folders, and moving or writing never leaves half a result. The functions return an
 * empty string on success and a message otherwise; reading gives no value on failure.
 */
#include "engine/assets/Files.h"

#include "engine/assets/Archive.h"
#include "engine/base/Folders.h"
#include "engine/phone/Phone.h"
#include "support/EngineTest.h"

#include <gmock/gmock.h>

using namespace engine;
namespace fs = std::filesystem;

TEST_F(EngineTest, NoDoorLeadsOutOfTheClientsFolders)
{
    const fs::path data = Folders::PersistentData();
    const fs::path packaged = Folders::PackagedContent();
    const fs::path outside = folder.Write("outside/kept", "kept");
    folder.Write("data/own", "own");
    // Both roots get a link to the outside folder, because "link/kept" looks harmless as text and
    // is exposed only by following the link.
    for (const fs::path& root : {data, packaged})
    {
        fs::create_directory_symlink(folder.Path() / "outside", root / "link");
    }

    // The first two name the root itself, the others lead above it, through the link, or straight
    // to an absolute path. Joining an absolute path to a folder with / drops the folder, so data /
    // path is then the outside file.
    const std::string paths[] = {
        "", ".", "..", "../outside/kept", "a/../../outside/kept", "link/kept", outside.string()};
    for (const std::string& path : paths)
    {
        SCOPED_TRACE(path);
        EXPECT_EQ(Phone::Call("com.quillmere.AssetLoad", "loadAssetFile", {path}), std::nullopt);

        const fs::path archive = folder.Path() / "archive.zip";
        // The harmless entry comes first, so an unpacker that checks names one by one while
        // writing would already have created it.
        ASSERT_EQ(Archive::Pack(archive, {{"first", data / "own"}, {path, data / "own"}}), "");
        EXPECT_NE(Archive::Unpack(archive, data), "");
        EXPECT_FALSE(Files::Exists(data / "first")) << "nothing of a refused archive is written";

        EXPECT_NE(Files::DeleteTree(data / path), "");
        EXPECT_NE(Files::Delete(data / path), "");
        EXPECT_NE(Files::Move(data / path, data / "moved"), "");
        EXPECT_NE(Files::Move(data / "own", data / path), "");
    }
    EXPECT_EQ(folder.Read("outside/kept"), "kept");
    EXPECT_EQ(folder.Read("data/own"), "own");

    EXPECT_NE(Files::DeleteTree(data / "link"), "") << "a link is no tree";
    // With a slash at its end the path means the folder behind the link, so it needs a check of
    // its own.
    EXPECT_NE(Files::DeleteTree(data / "link/"), "");
    EXPECT_EQ(Files::EmptyFolder(data), "");
    EXPECT_TRUE(fs::is_empty(data));
    EXPECT_EQ(folder.Read("outside/kept"), "kept") << "only the link to it is gone";
}

TEST_F(EngineTest, FilesMoveReplacingAndKeepTheRest)
{
    const fs::path data = Folders::PersistentData();
    folder.Write("data/new/b/2", "new");
    folder.Write("data/new/b/3", "3");
    folder.Write("data/new/1", "1");
    folder.Write("data/old/b/2", "old");
    folder.Write("data/old/kept", "kept");
    // The folders are merged: "1" and "b/3" are added, "b/2" is replaced and "kept" stays.
    EXPECT_EQ(Files::Move(data / "new/", data / "old/"), "");
    EXPECT_FALSE(Files::FolderExists(data / "new"));
    EXPECT_THAT(Files::List(data / "old"),
                testing::ElementsAre(data / "old/1", data / "old/kept", data / "old/b/2", data / "old/b/3"));
    EXPECT_EQ(folder.Read("data/old/b/2"), "new");

    // Missing parent folders of the target are created.
    EXPECT_EQ(Files::Move(data / "old/1", data / "far/away/1"), "");
    EXPECT_EQ(folder.Read("data/far/away/1"), "1");
    EXPECT_NE(Files::Move(data / "missing", data / "x"), "");
    // Deleting what is not there counts as done, but moving it is an error.
    EXPECT_EQ(Files::Delete(data / "missing"), "");
    EXPECT_NE(Files::Delete(data / "old"), "") << "a folder";

    EXPECT_EQ(Files::Write(data / "deep/er/file", "abc"), "");
    EXPECT_EQ(Files::Append(data / "deep/er/file", "def"), "");
    EXPECT_EQ(Files::Copy(data / "deep/er/file", data / "copy"), "");
    EXPECT_EQ(Files::Read(data / "copy"), "abcdef");
    EXPECT_EQ(Files::Size(data / "copy"), 6);
    // The writer's returned text is its error, and any text makes the write fail after "half" has
    // already gone out.
    EXPECT_NE(Files::Write(data / "copy",
                           [](std::ostream& output)
                           {
                               output << "half";
                               return std::string("broken off");
                           }),
              "");
    EXPECT_EQ(Files::Read(data / "copy"), "abcdef") << "the old file stays whole";
    // These are old/kept, old/b/2, old/b/3, far/away/1, deep/er/file and copy.
    EXPECT_EQ(Files::List(data).size(), 6u) << "nothing is left beside it";
    EXPECT_EQ(Files::Read(data / "missing"), std::nullopt);
    EXPECT_EQ(Files::Read(data), std::nullopt);
    EXPECT_EQ(Files::Size(data / "missing"), 0);
}

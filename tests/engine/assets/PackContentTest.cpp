/*
 * Runs the real packing tool as a separate process and reads its output through the engine's own
 * calls, so tool and client are checked against each other. Each test writes a source folder,
 * packs it into the packaged content and looks at the bundles, archives and lists that result. A
 * second run over a changed source shows what is written anew and what is left alone.
 */
#include "engine/assets/Archive.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "startup/TextCipher.h"
#include "support/EngineTest.h"
#include "support/Folders.h"

#include <cstdlib>
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <sstream>

using namespace engine;
using testing::ElementsAre;
namespace fs = std::filesystem;

/// Runs the packing tool from the folder "source" to the packaged content.
class PackContent : public EngineTest
{
protected:
    int Pack() const
    {
        // The tool is expected beside the running test program, whose path Linux gives as the link
        // /proc/self/exe. The working directory therefore does not matter.
        const fs::path tool = fs::read_symlink("/proc/self/exe").parent_path() / "pack_content";
        // The password must be the one used below to decrypt files.txt.
        const fs::path settings = folder.Write("settings.json", R"({"scriptListPassword": "test-key1"})");
        // The result is 0 only if the shell could start the tool and the tool itself ended with 0.
        return std::system(fmt::format("{} {} {} {}", ForShell(tool), ForShell(folder.Path() / "source"),
                                       ForShell(packed), ForShell(settings))
                               .c_str());
    }
    // Ends with a slash so that names can simply be appended. EngineTest is constructed before
    // this member, so its settings can be read here.
    const std::string packed = App::Settings().packagedContent.string() + "/";
};

TEST_F(PackContent, MakesWhatTheClientReads)
{
    folder.Write("source/Assets/Config/sound/Sound.csv", "id\n1");
    folder.Write("source/Assets/Config/battle/monster.csv", "id,name\nid,name\n1,a\n");
    folder.Write("source/Assets/Prefab/UI/Login.prefab",
                 "<Object><Animator controller=\"Assets/Model/Hero.controller\"/></Object>");
    folder.Write("source/Assets/Model/Hero.controller", "<AnimatorController/>");
    folder.Write("source/Resources/Greeting.txt", "hello");
    folder.Write(
        "source/Scenes/City.xml",
        "<Scene><Object name=\"Gate\"><Animator controller=\"Assets/Model/Hero.controller\"/></Object></Scene>");
    folder.Write("source/Lua/Main.lua", "return 1");
    folder.Write("source/Lua/UI/a/Hello.lua", "return 2");
    ASSERT_EQ(Pack(), 0);

    const auto manifest = Assets::LoadManifest(packed + "StreamingAssets");
    ASSERT_TRUE(manifest);
    // Bundles of assets are named by their path in lower case, while the scene keeps its case. The
    // bundles of scripts and built-in assets are not listed.
    EXPECT_THAT(manifest->bundles, ElementsAre("assets/config.assetbundle", "assets/model/hero.controller",
                                               "assets/prefab/ui/login.prefab", "Scenes/City.scene"));
    for (const char* bundle : {"assets/prefab/ui/login.prefab", "Scenes/City.scene"})
    {
        // The dependency comes from the controller attribute in the XML, turned from the asset's
        // path into the name of its bundle.
        EXPECT_THAT(manifest->DependenciesOf(bundle), ElementsAre("assets/model/hero.controller"));
    }

    const auto tables = Assets::OpenBundle(packed + "assets/config.assetbundle");
    // The sound table is in the bundle itself. The battle table is represented only by an index
    // file, and its content goes to CSV.bytes.
    EXPECT_THAT(tables->Paths(), testing::UnorderedElementsAre("Assets/Config/sound/Sound.csv",
                                                               "Assets/Config/ConfigIndex/monster.txt"));
    EXPECT_EQ(Archive::Entries(packed + "CSV.bytes")->at(0).name, "assets/config/battle/monster.csv");
    EXPECT_TRUE(Assets::BuiltInText("CsvMd5")->Text().starts_with("monster.csv|"));
    EXPECT_EQ(Assets::BuiltInText("Greeting")->Text(), "hello");

    std::string scripts;
    // Each line is encrypted on its own and holds a bundle's name and MD5, separated by a bar.
    std::istringstream list(folder.Read("content/files.txt"));
    for (std::string line; std::getline(list, line);)
    {
        const std::string entry = TextCipher::Decrypt(line, "test-key1");
        const std::string bundle = entry.substr(0, entry.find('|'));
        scripts += bundle + ":" + Assets::OpenBundle(packed + bundle)->Paths().at(0) + " ";
        EXPECT_EQ(entry, bundle + "|" + Digest::Md5OfFile(packed + bundle).value());
    }
    // Scripts directly below Lua share one bundle, and those in a folder get one named after it.
    // Inside, the paths are relative to Lua, hence UI/a/Hello.lua.
    EXPECT_EQ(scripts, "Lua/Lua.assetbundle:Main.lua Lua/Lua_UI.assetbundle:UI/a/Hello.lua ");
    EXPECT_EQ(Archive::Entries(packed + "Lua.zip")->size(), 2u);

    // The line breaks on both sides make sure that this is a whole line, not the end of a longer
    // name.
    EXPECT_THAT(folder.Read("content/abfiles.txt"),
                testing::HasSubstr(fmt::format("\nassets/model/hero.controller={}\n",
                                               Files::Size(packed + "assets/model/hero.controller"))));
    EXPECT_TRUE(Scene::Load("City"));
    EXPECT_TRUE(SceneObject::Find("Gate"));
}

TEST_F(PackContent, TouchesOnlyWhatHasChanged)
{
    folder.Write("source/Assets/a", "1");
    folder.Write("source/Assets/b", "1");
    folder.Write("source/Assets/c", "1");
    ASSERT_EQ(Pack(), 0);
    const std::string digest = folder.Read("content/digest.txt");
    // The write times tell whether a file was touched, which equal content would not show.
    const auto a = fs::last_write_time(packed + "assets/a");
    const auto b = fs::last_write_time(packed + "assets/b");

    folder.Write("source/Assets/b", "2");
    // A source that is gone must take its packed file with it, or the client would still find it.
    fs::remove(folder.Path() / "source/Assets/c");
    ASSERT_EQ(Pack(), 0);
    EXPECT_EQ(fs::last_write_time(packed + "assets/a"), a);
    EXPECT_NE(fs::last_write_time(packed + "assets/b"), b);
    EXPECT_FALSE(Files::Exists(packed + "assets/c"));
    EXPECT_NE(folder.Read("content/digest.txt"), digest) << "a new version";
}

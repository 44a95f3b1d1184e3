/*
 * Packs small bundles into the packaged and the downloaded folder, asks AssetManager for assets by
 * path, and checks which bundle answered and what was logged. The manager's state is static and
 * outlasts a single test, so the fixture resets it first and recycles its memory at the end. A
 * choice between the two folders, once made, holds until Reset, which is why tests that add
 * downloaded files call it before loading. The last test needs no files: it checks how an asset
 * path is turned into the name of its bundle.
 */
#include "core/AssetManager.h"

#include "core/AssetDef.h"
#include "core/ClientFolders.h"
#include "core/MemoryControl.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Audio.h"
#include "engine/render/Atlas.h"
#include "engine/render/Texture.h"
#include "engine/ui/Pictures.h"
#include "support/EngineTest.h"
#include "support/LogLines.h"
#include "support/PackedAssets.h"

using engine::AudioSource;
using engine::LogKind;
using engine::SceneObject;
using engine::Texture;
using PackedAssets::PackBundle;
using PackedAssets::PackManifest;

class AssetManagerTest : public EngineTest
{
protected:
    AssetManagerTest() { AssetManager::Reset(); }
    ~AssetManagerTest() override { AssetManager::RecycleMemory(); }

    // Null becomes "none", while an empty text stays "", so a missing asset and an empty one can
    // be told apart.
    static std::string TextAt(const std::string& path)
    {
        const auto text = AssetManager::LoadText(path);
        return text ? text->bytes : "none";
    }
    // The name is appended as it stands, so Packaged() has to end in a separator; the downloaded
    // folder below gets its slash here.
    static std::string PackagedBundle(const std::string& name) { return ClientFolders::Packaged() + name; }
    static std::string DownloadedBundle(const std::string& name)
    {
        return ClientFolders::DownloadedResources() + "/" + name;
    }
};

TEST_F(AssetManagerTest, KindsOfAssets)
{
    PackedAssets::Pack({
        {"Assets/UI/Icon.prefab", R"(<Object name="Icon"><AudioSource/><Object name="Glow"/></Object>)"},
        {"Assets/Textures/Face.png", R"(<Texture width="64" height="32"/>)"},
    });
    // Fonts and effect materials sit in shared bundles that the path alone does not show:
    // "Assets/Glow.mat" names no effect folder, yet LoadEffectMaterial has to find it in the
    // materials bundle.
    PackBundle(PackagedBundle("assets/fonts.assetbundle"),
               {{"Assets/Fonts/Song.prefab", R"(<Object name="Song"><Font bitmapSize="20"/></Object>)"}});
    PackBundle(PackagedBundle("assets/reslib/effect/materials.assetbundle"),
               {{"Assets/Glow.mat", R"(<Material shader="Model/Plain"/>)"}});

    // Without the second argument a request for an object makes a new live copy, so two requests
    // give two pointers. With true it gives the shared original, the same pointer each time, and a
    // request for a component answers with the one on that original.
    SceneObject* copy = AssetManager::LoadRes<SceneObject>("Assets/UI/Icon.prefab");
    ASSERT_TRUE(copy);
    EXPECT_TRUE(copy->IsActiveInHierarchy());
    EXPECT_TRUE(copy->FindChild("Glow"));
    EXPECT_NE(AssetManager::LoadRes<SceneObject>("Assets/UI/Icon.prefab"), copy);

    SceneObject* original = AssetManager::LoadRes<SceneObject>("Assets/UI/Icon.prefab", true);
    EXPECT_EQ(original->Name(), "Icon");
    EXPECT_EQ(AssetManager::LoadRes<SceneObject>("Assets/UI/Icon.prefab", true), original);
    EXPECT_EQ(AssetManager::LoadRes<AudioSource>("Assets/UI/Icon.prefab"), original->Get<AudioSource>());

    // The Ref keeps the texture alive through RecycleMemory. The manager must then find the living
    // texture again instead of loading a second one, hence the comparison of addresses.
    const engine::Ref<Texture> face = AssetManager::LoadRes<Texture>("Assets/Textures/Face.png");
    ASSERT_TRUE(face);
    AssetManager::RecycleMemory();
    EXPECT_EQ(face->Width(), 64) << "what was taken stays good";
    EXPECT_EQ(AssetManager::LoadRes<Texture>("Assets/Textures/Face.png"), face.Get());

    EXPECT_EQ(AssetManager::LoadFont("Assets/Fonts/Song.prefab")->bitmapSize, 20);
    EXPECT_FALSE(AssetManager::LoadFont("Assets/Fonts/Other.prefab"));
    EXPECT_TRUE(AssetManager::LoadEffectMaterial("Assets/Glow.mat"));
    // The path exists but holds a texture; asking for it as an object gives null rather than a
    // wrong cast.
    EXPECT_FALSE(AssetManager::LoadRes<SceneObject>("Assets/Textures/Face.png"));
}

TEST_F(AssetManagerTest, DownloadedBundlesGoFirstOnceTheAssetsAreReset)
{
    PackedAssets::Pack({{"Assets/a.txt", "packaged"}});
    EXPECT_EQ(TextAt("Assets/a.txt"), "packaged");
    PackBundle(DownloadedBundle("assets/a.txt"), {{"Assets/a.txt", "downloaded"}});
    // Recycling frees memory but keeps the decision that this path is served from the packaged
    // folder. Only Reset makes the manager look for a downloaded bundle again.
    AssetManager::RecycleMemory();
    EXPECT_EQ(TextAt("Assets/a.txt"), "packaged");
    AssetManager::Reset();
    EXPECT_EQ(TextAt("Assets/a.txt"), "downloaded");
}

// Damages downloaded files in two ways, by cutting them short and by changing their contents, and
// expects the packaged file each time. The list of dependencies is one of the damaged files, so
// the sound of the gong is found only if the packaged list replaces it.
TEST_F(AssetManagerTest, PackagedBundlesTakeThePlaceOfDamagedOnes)
{
    PackedAssets::Pack({{"Assets/half.txt", "packaged"},
                        {"Assets/spoilt.txt", "packaged"},
                        {"Assets/Hit.wav", R"(<AudioClip seconds="1"/>)"},
                        {"Assets/Gong.prefab", R"(<Object><AudioSource clip="Assets/Hit.wav"/></Object>)"}});
    PackManifest({{"assets/gong.prefab", {"assets/hit.wav"}}});
    // The replacements are as long as what they replace ("packaged" and "unsealed" have 8 letters
    // each), so size and layout stay right and only a check of the contents can notice. If the
    // text is not found, replace throws and the test fails instead of passing with an undamaged
    // file.
    const auto spoil = [this](const std::string& name, const std::string& from, const std::string& to)
    {
        std::string bytes = folder.Read("content/" + name);
        bytes.replace(bytes.find(from), from.size(), to);
        folder.Write("data/VUD/Update/" + name, bytes);
    };
    folder.Write("data/VUD/Update/StreamingAssets", folder.Read("content/StreamingAssets").substr(0, 100));
    folder.Write("data/VUD/Update/assets/half.txt", folder.Read("content/assets/half.txt").substr(0, 50));
    spoil("assets/spoilt.txt", "packaged", "unsealed");
    spoil("assets/hit.wav", "seconds", "second ");
    AssetManager::Reset();
    EXPECT_EQ(TextAt("Assets/half.txt"), "packaged");
    EXPECT_EQ(TextAt("Assets/spoilt.txt"), "packaged");
    const auto* gong = AssetManager::LoadRes<AudioSource>("Assets/Gong.prefab");
    EXPECT_TRUE(gong && gong->Clip());
}

TEST_F(AssetManagerTest, TheFirstRequestDecidesOnTheBundle)
{
    // The same asset lies in a bundle of its own and in the shared config bundle, with different
    // contents to tell them apart. LoadConfig goes to the shared one, and a later LoadText of the
    // same path keeps to that choice. The choice is remembered by the exact letters of the path,
    // although bundle names are in lower case.
    PackedAssets::Pack({{"Assets/Config/ver.json", "alone"}});
    PackBundle(PackagedBundle("assets/config.assetbundle"), {{"Assets/Config/ver.json", "table"}});
    EXPECT_EQ(AssetManager::LoadConfig("Assets/Config/ver.json")->bytes, "table");
    EXPECT_EQ(TextAt("Assets/Config/ver.json"), "table");
    EXPECT_EQ(TextAt("Assets/config/ver.json"), "alone") << "another path by its letters, the same bundle file";
}

TEST_F(AssetManagerTest, DependenciesAreOpenedFirstAlsoInACircle)
{
    PackedAssets::Pack({
        {"Assets/a.prefab", R"(<Object name="a"><AudioSource clip="Assets/b.wav"/></Object>)"},
        {"Assets/b.wav", R"(<AudioClip seconds="1"/>)"},
        {"Assets/c.txt", ""},
    });
    // The list leads from a.prefab to c.txt, on to b.wav and back to a.prefab. The clip is reached
    // only by way of c.txt, so dependencies of dependencies must be opened, and the way back must
    // not loop for ever. The missing entry costs one log line and does not stop the load.
    PackManifest({{"assets/a.prefab", {"assets/c.txt", "assets/missing"}},
                  {"assets/c.txt", {"assets/b.wav"}},
                  {"assets/b.wav", {"assets/a.prefab"}}});
    AssetManager::Reset();
    LogLines log;
    const auto* source = AssetManager::LoadRes<AudioSource>("Assets/a.prefab");
    ASSERT_TRUE(source);
    EXPECT_TRUE(source->Clip());
    EXPECT_EQ(log.Count("[加载AssetBundle依赖加载失败，依赖资源：assets/missing]"), 1);
}

TEST_F(AssetManagerTest, WhatIsMissingGivesNoneAndOneLogLine)
{
    LogLines log;
    // The file exists but is no bundle. Two requests follow and the complaint still appears once.
    folder.Write("content/StreamingAssets", "no bundle");
    EXPECT_EQ(TextAt("Assets/a.txt"), "none");
    EXPECT_EQ(TextAt("Assets/b.txt"), "none");
    EXPECT_EQ(log.Count("No list of resource bundles"), 1);
    log.Clear();

    PackedAssets::Pack({{"Assets/a.txt", "a"}});
    // This bundle can be opened but lacks the asset asked for, which gives a different message
    // from a bundle file that does not exist, as with c.txt below.
    PackBundle(PackagedBundle("assets/b.txt"), {{"Assets/other.txt", ""}});
    EXPECT_EQ(TextAt("Assets/a.txt"), "a");
    EXPECT_EQ(log.Take(LogKind::Error).size(), 0u);
    EXPECT_EQ(TextAt("Assets/b.txt"), "none");
    EXPECT_EQ(log.Take(LogKind::Error), std::vector<std::string>{"[加载Asset资源错误，资源路径：Assets/b.txt]"});
    EXPECT_EQ(TextAt("Assets/c.txt"), "none");
    EXPECT_EQ(TextAt("../a.txt"), "none");
    EXPECT_EQ(log.Count("Load File Failed assetPath : assets/c.txt"), 1);
    EXPECT_EQ(log.Count("Load File Failed assetPath : ../a.txt"), 1);
    // Take hands out the errors and forgets them, so the line for b.txt is no longer counted: 2
    // remain, for c.txt and for the path that climbs out of the folder.
    EXPECT_EQ(log.Take(LogKind::Error).size(), 2u);
}

TEST_F(AssetManagerTest, AForcedReleaseSparesTheSharedScreen)
{
    PackedAssets::Pack({{"Assets/Face.png", R"(<Texture width="64" height="32"/>)"},
                        {"Assets/Hit.wav", R"(<AudioClip seconds="1"/>)"}});
    SceneObject* object = SceneObject::Create();
    auto* face = object->Add<engine::Picture>();
    auto* screen = object->Add<engine::Picture>();
    auto* source = object->Add<AudioSource>();
    face->SetMainTexture(AssetManager::LoadRes<Texture>("Assets/Face.png"));
    screen->SetMainTexture(engine::RenderTexture::SharedScreen());
    source->SetClip(AssetManager::LoadRes<engine::AudioClip>("Assets/Hit.wav"));
    source->Play();
    // Hidden before the release, so that pictures and sounds in inactive objects are shown to be
    // emptied too. The shared screen is a render texture that did not come from a bundle and must
    // stay.
    object->SetActive(false);
    MemoryControl::ForceReleaseAllMemory();
    EXPECT_FALSE(face->MainTexture());
    EXPECT_TRUE(screen->MainTexture());
    EXPECT_FALSE(source->Clip());
    EXPECT_TRUE(AssetManager::LoadRes<Texture>("Assets/Face.png")) << "it can be loaded again";
}

TEST(AssetDef, BundleOfAFolder)
{
    // Names come out in lower case with forward slashes. Anything below Config shares one bundle,
    // while a path outside the grouped folders, such as UI, is its own bundle. Under Model/Role
    // the folders "1001" and "materials" have their own bundles and "npc" falls into "other". The
    // path ending in "role/1001" also goes to "other", because its last part counts as a file and
    // not as a folder.
    const std::pair<const char*, const char*> cases[] = {
        {"Assets/Config/role/RoleCfg.csv", "assets/config.assetbundle"},
        {"Assets/3rdParty/x.png", "assets/other.assetbundle"},
        {"Assets\\ResLib\\Model\\Role\\1001\\Body.mat", "assets/reslib/model/role/1001.assetbundle"},
        {"assets/reslib/model/role/materials/a.mat", "assets/reslib/model/role/materials.assetbundle"},
        {"assets/reslib/model/role/npc/a.mat", "assets/reslib/model/other.assetbundle"},
        {"assets/reslib/model/role/1001", "assets/reslib/model/other.assetbundle"},
        {"Assets/ResLib/Effect/Materials/a.mat", "assets/reslib/effect/materials.assetbundle"},
        {"Assets/ResLib/Effect/Fire/a.mat", "assets/reslib/effect/other.assetbundle"},
        {"Assets\\UI\\A.prefab", "assets/ui/a.prefab"},
        {"", ""},
    };
    for (const auto& [path, bundle] : cases)
    {
        EXPECT_EQ(AssetDef::getResourceBundleName(path), bundle) << path;
    }
}

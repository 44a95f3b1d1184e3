/*
 * Checks how assets are read from bundles, which are zip archives packed by the tests themselves.
 * A bundle is opened from a file, gives assets by path and kind, and resolves the references
 * between them, such as a material's texture. Assets live on while something holds them, even
 * after their bundle is closed; a sweep picks out the rest, and they go at the end of the frame.
 * The manifest, the built-in assets and the scenes are read from bundles in the packaged content
 * too.
 */
#include "engine/assets/Assets.h"

#include "engine/anim/Animator.h"
#include "engine/assets/Archive.h"
#include "engine/assets/ZipFile.h"
#include "engine/audio/Audio.h"
#include "engine/base/Threads.h"
#include "engine/render/Material.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"
#include "support/LogLines.h"
#include "support/Wave.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace std::chrono_literals;
namespace fs = std::filesystem;

class Bundles : public EngineTest
{
protected:
    /// Packs files, given by name and content, into a bundle below the packaged content.
    std::string Pack(const std::string& name, const std::vector<std::pair<std::string, std::string>>& files) const
    {
        // The sources keep the order of the given files, so a test can address an entry by its
        // index.
        std::vector<Archive::Source> sources;
        for (const auto& [path, content] : files)
        {
            sources.push_back({path, folder.Write("source/" + name + "/" + path, content)});
        }
        const fs::path bundle = App::Settings().packagedContent / name;
        EXPECT_EQ(Archive::Pack(bundle, sources, 0), "");
        return bundle.string();
    }
};

TEST_F(Bundles, GiveAssetsByPathAndKind)
{
    const std::string file =
        Pack("all.assetbundle",
             {
                 {"Assets/UI/Login.prefab", "<?xml version=\"1.0\"?><!-- < --><Object name=\"Login\"><Animator "
                                            "controller=\"Assets/Model/Hero.controller\"/></Object>"},
                 {"Assets/Model/Hero.controller", "<AnimatorController><clips><clip name=\"idle\" length=\"2\" "
                                                  "loop=\"true\"/></clips></AnimatorController>"},
                 {"Assets/Sound/Click.wav", SilentWave(1)},
                 {"Assets/Sound/Long.mp3", "<AudioClip seconds=\"90\"/>"},
                 {"Assets/Picture/Face.png", "<Texture width=\"64\" height=\"32\"/>"},
                 {"Assets/Red.mat", "<Material shader=\"Model/Plain\" renderQueue=\"3100\" _MainColor=\"#ff0000\" "
                                    "_Alpha=\"0.5\" _MainTex=\"Assets/Picture/Face.png\"/>"},
                 {"Assets/表.csv", "\xef\xbb\xbfid,名字"},
                 {"Assets/Broken.prefab", "<Object>\n<Nothing/></Object>"},
                 {"Assets/Self.prefab", "<Object>\n<Anchor container=\"Assets/Self.prefab\"/></Object>"},
             });
    // The handle must be kept while loading. Opening the same file again gives this very bundle,
    // not a second one with its own copies.
    const std::shared_ptr<Bundle> bundle = Assets::OpenBundle(file);
    ASSERT_TRUE(bundle);
    EXPECT_EQ(Assets::OpenBundle(file), bundle);
    EXPECT_EQ(bundle->Paths().size(), 9u);

    // Paths are found whatever their case. The prefab's comment contains a bare <, which must not
    // be taken for the start of its first element.
    SceneObject* const login = bundle->LoadTemplate("assets/ui/LOGIN.prefab");
    ASSERT_TRUE(login);
    EXPECT_EQ(bundle->LoadTemplate("login"), login) << "by short name";
    // The controller named in the prefab is the same object a direct load gives, so a shared asset
    // exists only once.
    EXPECT_EQ(login->Get<Animator>()->Controller(), bundle->Load<AnimatorController>("Assets/Model/Hero.controller"));
    EXPECT_EQ(bundle->Load<AnimatorController>("Hero")->Clips().at(0).length, 2);

    // This length is that of the wave data, while the mp3 entry is a description whose seconds
    // attribute gives the 90.
    EXPECT_EQ(bundle->Load<AudioClip>("Assets/Sound/Click.wav")->Length(), 1);
    EXPECT_EQ(bundle->Load<AudioClip>("Assets/Sound/Click.wav")->Name(), "Click");
    EXPECT_EQ(bundle->Load<AudioClip>("Assets/Sound/Long.mp3")->Length(), 90);
    Texture* const face = bundle->Load<Texture>("Assets/Picture/Face.png");
    EXPECT_EQ(face->Width(), 64);
    const Material* const red = bundle->Load<Material>("Assets/Red.mat");
    EXPECT_EQ(red->GetShader(), Shader::Find("Model/Plain"));
    EXPECT_EQ(red->RenderQueue(), 3100);
    EXPECT_EQ(red->GetColor("_MainColor"), (Color{1, 0, 0, 1}));
    EXPECT_EQ(red->Float("_Alpha"), 0.5f);
    // The material names its texture by path and gets the object already loaded above.
    EXPECT_EQ(red->MainTexture(), face);

    std::shared_ptr<const TextAsset> text;
    AutoResetEvent read;
    // Texts can be loaded away from the main thread. The result is stored before the signal, so it
    // may be read once the wait has succeeded.
    ThreadPool::Run([&] { text = bundle->LoadText("Assets/表.csv"), read.Signal(); });
    ASSERT_TRUE(read.Wait(10s));
    // The three bytes EF BB BF at the start of the entry are a byte order mark and are not part of
    // the text.
    EXPECT_EQ(text->Text(), "id,名字");
    EXPECT_EQ(text->name, "表");

    // Collects messages from here on. A missing path or an asset of another kind gives null
    // without a word, while content that cannot be built is reported with its path and line.
    LogLines log;
    EXPECT_EQ(bundle->LoadTemplate("Assets/Missing.prefab"), nullptr);
    EXPECT_EQ(bundle->LoadTemplate("Assets/Red.mat"), nullptr);
    EXPECT_EQ(bundle->Load<Texture>("Assets/Red.mat"), nullptr);
    EXPECT_EQ(bundle->LoadText("Assets/Missing.csv"), nullptr);
    EXPECT_EQ(log.All(), "");
    EXPECT_EQ(bundle->LoadTemplate("Assets/Broken.prefab"), nullptr);
    EXPECT_EQ(log.Count("Assets/Broken.prefab:2: there is no component <Nothing>"), 1) << log.All();
    // A template that contains itself could never be finished, so the circle is reported and
    // nothing is loaded.
    EXPECT_EQ(bundle->LoadTemplate("Assets/Self.prefab"), nullptr);
    EXPECT_EQ(log.Count("Assets/Self.prefab:2: <Anchor> container: Assets/Self.prefab needs itself"), 1) << log.All();
    EXPECT_EQ(Assets::OpenBundle(file + "x"), nullptr);
    EXPECT_EQ(log.Count("all.assetbundlex"), 1) << log.All();
}

TEST_F(Bundles, AssetsOutliveTheirBundleUntilNobodyHoldsThem)
{
    const std::string file =
        Pack("one.assetbundle", {{"a.png", "<Texture width=\"1\" height=\"1\"/>"},
                                 {"b.prefab", "<Object name=\"b\"><Animator/></Object>"},
                                 {"m.mat", "<Material shader=\"Model/Plain\" _MainTex=\"Assets/t\"/>"},
                                 {"Assets/t", "<Texture width=\"2\" height=\"2\"/>"}});
    std::shared_ptr<Bundle> bundle = Assets::OpenBundle(file);
    // Each handle keeps more than it points to: the animator its whole template, the material its
    // texture.
    const Ref<Texture> held = bundle->Load<Texture>("a.png");
    Ref<Animator> inTemplate = bundle->LoadTemplate("b.prefab")->Get<Animator>();
    Ref<Material> material = bundle->Load<Material>("m.mat");
    bundle.reset();
    Assets::Sweep();
    Step();
    EXPECT_TRUE(held);
    EXPECT_TRUE(inTemplate);
    EXPECT_TRUE(material->MainTexture());

    bundle = Assets::OpenBundle(file);
    // The reopened bundle finds the assets that are still alive and does not load them a second
    // time.
    EXPECT_EQ(bundle->Load<Texture>("a.png"), held.Get());
    EXPECT_EQ(bundle->LoadTemplate("b.prefab"), inTemplate->Owner());

    const auto count = Asset::All().size();
    // Drops what held the template and the material. The template gets a new handle below, while
    // the texture was reachable only through its material, so one sweep must find both.
    inTemplate = nullptr;
    material = nullptr;
    const Ref<SceneObject> original = bundle->LoadTemplate("b.prefab");
    Assets::Sweep();
    EXPECT_EQ(Asset::All().size(), count) << "only at the frame's end";
    Step();
    EXPECT_TRUE(original) << "held by its own handle";
    EXPECT_TRUE(held);
    EXPECT_EQ(Asset::All().size(), count - 2) << "the material and its texture";

    // Unloaded by hand: users have nothing, and it can be loaded anew.
    held->DestroyAtOnce(true);
    EXPECT_FALSE(held);
    EXPECT_TRUE(bundle->Load<Texture>("a.png"));
}

TEST_F(Bundles, ManifestBuiltInAssetsAndScenes)
{
    // A bundle without manifest.xml gives no manifest, whereas an empty <Manifest/> is a valid one
    // that lists no bundles.
    EXPECT_EQ(Assets::LoadManifest(Pack("other", {{"x", ""}})), std::nullopt);
    EXPECT_TRUE(Assets::LoadManifest(Pack("none", {{"manifest.xml", "<Manifest/>"}}))->bundles.empty());
    const auto manifest = Assets::LoadManifest(
        Pack("StreamingAssets", {{"manifest.xml", "<Manifest><Bundle name=\"a\"><Dependency name=\"b\"/><Dependency "
                                                  "name=\"c\"/></Bundle><Bundle name=\"b\"/></Manifest>"}}));
    EXPECT_THAT(manifest->bundles, testing::ElementsAre("a", "b"));
    EXPECT_THAT(manifest->DependenciesOf("a"), testing::ElementsAre("b", "c"));
    EXPECT_THAT(manifest->DependenciesOf("b"), testing::IsEmpty());

    // The built-in calls look into the bundle of this name, so it has to be packed before they are
    // used. Texts are found with or without their extension.
    Pack("builtin.assetbundle", {{"CsvMd5.txt", "a|b"}, {"UI/Box.prefab", "<Object name=\"Box\"/>"}});
    EXPECT_EQ(Assets::BuiltInText("CsvMd5")->Text(), "a|b");
    EXPECT_EQ(Assets::BuiltInText("CsvMd5.txt")->Text(), "a|b");
    EXPECT_EQ(Assets::BuiltInTemplate("UI/Box.prefab")->Name(), "Box");
    EXPECT_EQ(Assets::BuiltInTemplate("Nothing"), nullptr);

    Pack("Scenes/City.scene", {{"Scenes/City.xml", "<Scene><Object name=\"Gate\"/></Scene>"}});
    // City is found by its name below Scenes in the packaged content. Arena lies in a bundle of
    // another name, so it can be loaded only once that bundle is open.
    const std::string downloaded = Pack("downloaded", {{"Scenes/Arena.xml", "<Scene><Object name=\"Ring\"/></Scene>"}});
    EXPECT_TRUE(Scene::Load("City"));
    EXPECT_TRUE(SceneObject::Find("Gate"));
    EXPECT_FALSE(Scene::Load("Arena"));
    const std::shared_ptr<Bundle> bundle = Assets::OpenBundle(downloaded);
    EXPECT_TRUE(Scene::Load("Arena"));
    EXPECT_TRUE(SceneObject::Find("Ring"));
    // A scene's name must not lead out of the scenes folder.
    EXPECT_FALSE(Scene::Load("../City"));
}

TEST_F(Bundles, AnEntryIsReadUpToALimit)
{
    std::string fault;
    const std::unique_ptr<ZipFile> zip = ZipFile::Open(Pack("a", {{"a.txt", "12345"}}), fault);
    ASSERT_TRUE(zip) << fault;
    EXPECT_EQ(zip->Read(0), "12345");
    // The limit is inclusive: 5 bytes pass a limit of 5. With 4 the read fails as a whole instead
    // of giving "1234".
    EXPECT_EQ(zip->Read(0, 5), "12345");
    EXPECT_FALSE(zip->Read(0, 4));
}

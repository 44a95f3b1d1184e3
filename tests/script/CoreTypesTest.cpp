#include "core/AssetManager.h"
#include "core/ClientFolders.h"
#include "script/ClientTest.h"

TEST_F(ClientTest, CoreServicesTakeWhatScriptsGive)
{
    PackedAssets::Pack({});
    PackedAssets::PackBundle(ClientFolders::Packaged() + "assets/config.assetbundle", {{"Assets/Config/a.csv", "1,2"}});
    Start();
    GameFramework::AppFacade::Instance().AddManager<AssetManager>(GameFramework::ManagerName::Asset);
    EXPECT_EQ(Run(R"(
        local sounds = Quillmere.SoundManager.Instance
        sounds:SetBgVol(0.5)
        sounds:PlayVoiceSound("Assets/Audio/Role/a.mp3", Quillmere.SoundType.ROLE_SHOW_SOUND)
        sounds:PlayProtoSound("a.mp3|0.5", function() return -1 end)
        Note(sounds:GetBgVol())
        local assets = Quillmere.LuaHelper.GetAssetManager()
        Note(assets:LoadConfig("Assets/Config/a.csv"))
        Note(tostring(assets:LoadEffectMaterial("Assets/none.mat")))
        Note(tostring(GameFramework.AppFacade.Instance:GetManager("none"))))"),
              "0.5 1,2 nil nil");

    Run(R"(
        InterLayer.LoadSceneLogic.Show("Nowhere", true, function(isLoaded) Note(tostring(isLoaded)) end,
                                       function() Note("before") return 1 end))");
    StepFor(2);
    EXPECT_EQ(Notes(), "before false");
}

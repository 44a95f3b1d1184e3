/*
 * Drives the start-up and shows its progress. When the view has first started it unpacks the
 * resources; from then on the messages named in Stages set off further steps, the first login
 * among them, while UPDATE_MESSAGE only changes the tip. The bar works apart from that: an Init
 * method sets its texts and an action, OnUpdate runs the action every frame, and the action calls
 * UpdateProgressBar, which draws.
 */
#include "startup/UIUpdateView.h"

#include "core/GameController.h"
#include "core/GameManager.h"
#include "core/Message.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "startup/AssetResourceOperate.h"
#include "startup/ClientBuild.h"
#include "startup/ResLuaVerify.h"
#include "startup/ResourceUpdateManager.h"
#include "tables/CSVResourceOperate.h"
#include "tables/LoadingVersion/LoadingVersion.h"
#include "util/CodeText.h"

#include <cmath>
#include <fmt/format.h>
#include <map>

using namespace GameFramework;

namespace
{

constexpr int64_t KiloByte = 1024;
constexpr int64_t MegaByte = 1024 * KiloByte;

std::vector<std::string> Texts(std::initializer_list<TextKey> keys)
{
    std::vector<std::string> texts;
    for (const TextKey key : keys)
    {
        texts.push_back(Text(key));
    }
    return texts;
}

using Stage = void (*)(const ScriptValue& body);

/// What each message of the start-up leads to.
const std::map<std::string_view, Stage> Stages{
    {FrameworkNoticeConst::UNZIP_CSV_RES,
     [](const ScriptValue&)
     {
         CSVResourceOperate::Instance().SetProcessTips(
             Texts({TextKey::PreparingTables, TextKey::UnpackingTables, TextKey::TablesAreReady}));
         CSVResourceOperate::Instance().Unzip();
     }},
    {FrameworkNoticeConst::RES_EXTRACT_END,
     [](const ScriptValue&) { ResourceUpdateManager::Instance().ProcessResUpdate(); }},
    {FrameworkNoticeConst::VERIFY_LUA_MAP_FAIL, [](const ScriptValue&)
     { ResourceUpdateManager::Instance().RequestVerifyLua(ResLuaVerifyRequestType::DOWNLOAD_LUAFILE); }},
    {FrameworkNoticeConst::VERIFY_LUA_FILES_FAIL,
     [](const ScriptValue& body)
     {
         // This message must carry a list of strings, which goes along with the request; the one
         // for the map above sends none.
         ResourceUpdateManager::Instance().RequestVerifyLua(ResLuaVerifyRequestType::DOWNLOAD_LUAZIP,
                                                            body.As<std::vector<std::string>>());
     }},
    {FrameworkNoticeConst::RES_INIT_FINISH, [](const ScriptValue&) { GameController::Instance().FirstLogin(); }},
};

} // namespace

COMPONENT_TYPE(UIUpdateView) {}

void UIUpdateView::InitViewProperty()
{
    SetFixedViewProperty();
}

void UIUpdateView::OnBindViewElements()
{
    Find("Bg02")->SetActive(true);
    lblIntro = Find<Label>("LblIntro");
    lblTips = Find<Label>("tip");
    slide = Find<ProgressBar>("Pb");
    lblPercentage = Find<Label>("Pb/Label");
    version = Find<Label>("VersionLabel");
    slide->SetValue(0);
    const auto screen = LoadingVersionHelper::GetVersionInfoCfg();
    Find<Label>("BanShuLabel")->SetText(screen ? screen->text : "");
}

void UIUpdateView::OnShowView()
{
    // The order matters: hiding the bar also hides the tips, which the next call shows again.
    HideProgressBar();
    ShowMessageTips();
    RegisterMessage(FrameworkNoticeConst::UPDATE_MESSAGE);
    // OnHideView walks the same map, so a new stage needs only its entry there to be registered
    // and removed.
    for (const auto& stage : Stages)
    {
        RegisterMessage(stage.first);
    }
    version->SetText(ClientBuild::VersionText());
}

void UIUpdateView::OnHideView()
{
    RemoveMessage(FrameworkNoticeConst::UPDATE_MESSAGE);
    for (const auto& stage : Stages)
    {
        RemoveMessage(stage.first);
    }
}

void UIUpdateView::OnViewFirstStartFinish()
{
    GameManager::Instance()->SetProcessTips(
        Texts({TextKey::PreparingResources, TextKey::UnpackingNeedsNoTraffic, TextKey::UnpackingResources,
               TextKey::ManyResources, TextKey::AlmostDone, TextKey::CheckingResources, TextKey::ResourcesAreReady}));
    AssetResourceOperate::Instance().Unzip();
}

void UIUpdateView::OnMessage(const Message& message)
{
    // The name decides how the body is read: as text here, by the stage itself below. Names in
    // neither place are ignored.
    if (message.Name == FrameworkNoticeConst::UPDATE_MESSAGE)
    {
        lblTips->SetText(message.Body.As<std::string>());
    }
    else if (const auto stage = Stages.find(message.Name); stage != Stages.end())
    {
        stage->second(message.Body);
    }
}

void UIUpdateView::OnUpdate()
{
    // Empty until the first bar begins.
    if (updateAction)
    {
        updateAction();
    }
}

// --- the bar

void UIUpdateView::InitDownloadProgressBar(int64_t max, const std::string& text, const std::string& otherText,
                                           bool downloadFile, std::function<void()> action)
{
    otherDesc = otherText;
    blnDownload = downloadFile;
    // DrawBar writes the sizes to this label, so it shows only for a file whose size is to be
    // told.
    lblIntro->Owner()->SetActive(downloadFile);
    lblTips->Owner()->SetActive(true);
    BeginBar(max, text, std::move(action));
}

void UIUpdateView::InitCommonProgressBar(int64_t max, const std::string& text, std::function<void()> action)
{
    otherDesc.clear();
    blnDownload = false;
    lblIntro->Owner()->SetActive(true);
    lblTips->Owner()->SetActive(false);
    BeginBar(max, text, std::move(action));
}

void UIUpdateView::BeginBar(int64_t max, const std::string& text, std::function<void()> action)
{
    updateAction = std::move(action);
    total = max;
    desc = text;
    lblIntro->SetText(text);
    slide->Owner()->SetActive(true);
    // Set directly rather than by DrawBar, which would show a bar with max 0 as full at once.
    slide->SetValue(0);
    lblPercentage->Owner()->SetActive(true);
    lblPercentage->SetText("0%");
}

void UIUpdateView::UpdateProgressBar(int64_t loaded)
{
    currentLoad = loaded;
    DrawBar();
}

void UIUpdateView::DrawBar()
{
    // Nothing to load is all loaded.
    const double share = total > 0 ? static_cast<double>(currentLoad) / static_cast<double>(total) : 1;
    // 1 of 4 MB gives 0.25 and "25%". nearbyint rounds halves to the even number by default, so 1
    // of 8 MB, 12.5, reads "12%".
    lblPercentage->SetText(fmt::format("{:.0f}%", std::nearbyint(share * 100)));
    lblTips->SetText(desc + otherDesc);
    slide->SetValue(static_cast<float>(share));
    if (blnDownload)
    {
        lblIntro->SetText(total > 0 ? "文件大小: " + SizeText(currentLoad) + "/" + SizeText(total) : "");
    }
}

std::string UIUpdateView::SizeText(int64_t bytes) const
{
    // The unit follows total, not bytes, so that both sizes in DrawBar's text share it. With 3.5
    // MB in total, 524288 bytes read "0.50MB"; with less than 1 MB in total they read "512KB".
    return total >= MegaByte ? fmt::format("{:.2f}MB", static_cast<double>(bytes) / MegaByte)
                             : fmt::format("{:.0f}KB", static_cast<double>(bytes) / KiloByte);
}

void UIUpdateView::UpdateProgressBarDesc(const std::string& text)
{
    // While a download bar shows sizes, the next DrawBar writes over this text.
    lblIntro->SetText(text);
}

void UIUpdateView::HideProgressBar()
{
    // The percentage lies under the bar, at Pb/Label, and goes with it.
    lblTips->Owner()->SetActive(false);
    lblIntro->Owner()->SetActive(false);
    slide->Owner()->SetActive(false);
}

void UIUpdateView::ShowMessageTips()
{
    lblTips->Owner()->SetActive(true);
}

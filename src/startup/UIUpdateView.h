#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>
#include <string>

/// The first screen: shows what the start-up is doing, and starts each of its stages when the one before tells that it
/// has ended. See UIResUpdateLogic for its bar.
class UIUpdateView : public UIBaseView
{
    COMPONENT(UIUpdateView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIUpdate;

    /// The action runs every frame until the next bar begins, to move this one.
    void InitDownloadProgressBar(int64_t max, const std::string& desc, const std::string& otherDesc, bool downloadFile,
                                 std::function<void()> action);
    void InitCommonProgressBar(int64_t max, const std::string& desc, std::function<void()> action);
    void UpdateProgressBar(int64_t loaded);
    void UpdateProgressBarDesc(const std::string& desc);
    void HideProgressBar();
    void ShowMessageTips();

    void OnMessage(const GameFramework::Message& message) override;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnViewFirstStartFinish() override;
    void OnUpdate() override;
    void OnHideView() override;

    void BeginBar(int64_t max, const std::string& desc, std::function<void()> action);
    void DrawBar();
    /// "3.50MB"
    std::string SizeText(int64_t bytes) const;

    Ref<Label> lblIntro;
    Ref<Label> lblTips;
    Ref<Label> lblPercentage;
    Ref<Label> version;
    Ref<ProgressBar> slide;

    int64_t total = 0;
    int64_t currentLoad = 0;
    std::string desc;
    std::string otherDesc;
    bool blnDownload = false;
    std::function<void()> updateAction;
};

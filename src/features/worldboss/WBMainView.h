#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

struct WBCfg;
struct WBData;

/// The world boss: how he fares, when he comes or went, and who has hurt him most.
class WBMainView : public UIBaseView
{
    COMPONENT(WBMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WB_MainView;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void Refresh();
    void ShowEnd(const WBData& boss) const;
    void SetBossModel(int32_t modelId, const WBCfg& row);

    Ref<SceneObject> m_bossModel;
    int32_t m_bossVersion = 0; // whose model that is
};

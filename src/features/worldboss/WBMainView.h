#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

struct WBCfg;
struct WBData;
struct WBHurtItem;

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
    void InitRank(const WBData& boss) const;

    Ref<SceneObject> m_bossModel;
    int32_t m_bossVersion = 0; // whose model that is
};

/// A row of the ranking.
class PartWBRank : public engine::Component
{
    COMPONENT(PartWBRank, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/WorldBoss/Part_WBRank.prefab";

    void UpdateItem(const WBHurtItem& item, int32_t index, int64_t bossLife) const;
    /// "1.2万(12.50%)"
    static std::string DamageText(int64_t damage, int64_t bossLife);
};

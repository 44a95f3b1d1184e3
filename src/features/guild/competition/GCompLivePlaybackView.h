#pragma once

#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <memory>

struct GCompFightingRecord;
struct GCompGroupScore;
struct GCompPersonalFightingRecord;

/// A match that is watched: its score, its best player, and a report of each fight.
class GCompLivePlaybackView : public UIBaseView, public ListViewInterface
{
    COMPONENT(GCompLivePlaybackView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompLivePlayback;

    void UpdateView() const;

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void ShowBestPlayer() const;
    void ShowSide(const char* path, const GCompGroupScore& guild) const;
};

/// A report: one fight, or up to three of two teams.
class GCompLivePlaybackMsg : public engine::Component
{
    COMPONENT(GCompLivePlaybackMsg, engine::Component)

public:
    void UpdateView(const GCompFightingRecord& report) const;

private:
    void ShowFight(const std::string& path, const GCompPersonalFightingRecord& fight) const;
};

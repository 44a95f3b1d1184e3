#pragma once

#include "guild/competition/GCompTypes.h"
#include "ui/UIBaseModel.h"

#include <cstdint>
#include <memory>

class GroupPrepareLeftPanel;
struct GCompGroupInfo;

/// The screen of the meeting ground: both guilds with their scores, what the match day has come to, and the ways into
/// the fights.
class UIGroupPrepare : public UIBaseModeFramework
{
    COMPONENT(UIGroupPrepare, UIBaseModeFramework)

public:
    static constexpr ViewID Id = ViewID::GCompPrepareView;

    void UpdateView();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnViewFirstStartFinish() override;
    void OnShowView() override;
    void OnHideView() override;
    void OnActive() override;
    void OnDeactive() override;

    void BindFights() const;
    void ShowScene(bool isShown) const;
    void ListenToEvents();

    void SetGroupInfo() const;
    void SetGroup(const char* block, const std::shared_ptr<const GCompGroupInfo>& guild) const;
    void SetBtnStatus(GCompEventsStatus status) const;
    void SetStageLabel(GCompEventsStatus status) const;
    void UpdateTime();
    void SetWinLoseEffect();
    void HideWinLoseEffect() const;
    void ShowLeftPanel(bool isShown);

    Ref<GroupPrepareLeftPanel> m_leftPanel;
    bool m_showingLeftPanel = false;
    int64_t m_announcedEnd = 0; // of the status whose last seconds were counted
    GCompEventsStatus m_curEventsStatus{};
};

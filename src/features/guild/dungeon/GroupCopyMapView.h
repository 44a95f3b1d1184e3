#pragma once

#include "campaign/StagePartView.h"
#include "ui/UIBaseView.h"

#include <memory>
#include <vector>

struct CopyCfg;
struct GroupCopyMapCfg;
struct GroupCopyMapRecord;

/// A level on the map of a chapter. A tap on the present one shows its details.
class GroupCopyIconPartLogic
{
public:
    using Level = std::shared_ptr<const CopyCfg>;

    GroupCopyIconPartLogic();
    ~GroupCopyIconPartLogic() { partView.Close(); }
    GroupCopyIconPartLogic(const GroupCopyIconPartLogic&) = delete;
    GroupCopyIconPartLogic& operator=(const GroupCopyIconPartLogic&) = delete;

    engine::SceneObject* GetViewRoot() const { return partView.GetViewRoot(); }
    /// Without a present level the chapter isn't fought yet. Grey ones can't be tapped.
    void UpdateView(const Level& level, int32_t currentLevel, bool isGray);

private:
    StagePartView partView;
};

/// The levels of the chapter that GroupCopyMapLogic shows.
class GroupCopyMapView : public UIBaseView
{
    COMPONENT(GroupCopyMapView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyMapView;

    void UpdateView();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override { UpdateView(); }
    void OnHideView() override { m_StagePartCache.clear(); }

    void ShowState(const GroupCopyMapRecord& chapter);
    void ShowArrows(const GroupCopyMapRecord& chapter);
    void ShowLevels(const GroupCopyMapRecord& chapter);

    std::vector<std::unique_ptr<GroupCopyIconPartLogic>> m_StagePartCache;
};

#pragma once

#include "core/GameDebug.h"
#include "engine/base/Object.h"

#include <memory>
#include <string>

class IActivityItem;

namespace engine
{
class SceneObject;
}

/// What the centre's window shows of the chosen activity. There is one for each kind, as long as the window exists.
class IActivityItemView
{
public:
    using SceneObject = engine::SceneObject;

    virtual ~IActivityItemView() = default;

    /// Before each choice of an activity: makes the title and the content under these nodes unless they are there, and
    /// shows them.
    virtual void InitView(SceneObject& toggleTitleNode, SceneObject& contentNode) = 0;
    virtual void HideAllSubItem() = 0;
    virtual void ShowAllSubItem() = 0;
    /// The item is of the view's own kind.
    virtual void UpdateView(const std::shared_ptr<IActivityItem>& item) = 0;
    virtual void UpdateWhenDataChange(const std::shared_ptr<IActivityItem>& item) { UpdateView(item); }
};

/// The two areas that nearly all kinds have, each from a template of its own.
class ActivityAreas : public IActivityItemView
{
public:
    void InitView(SceneObject& toggleTitleNode, SceneObject& contentNode) final;
    void HideAllSubItem() override;
    void ShowAllSubItem() final;

protected:
    ActivityAreas(std::string titleTemplate, std::string contentTemplate);

    /// Where the content goes, if not to the centre's own node itself.
    virtual SceneObject& ContentParent(SceneObject& contentNode) { return contentNode; }
    /// Once, when both areas are there: finds the widgets and binds their clicks.
    virtual void OnBind() {}

    SceneObject& Title() const;
    SceneObject& Content() const;

private:
    const std::string m_titleTemplate;
    const std::string m_contentTemplate;
    engine::Ref<SceneObject> m_titleGO;
    engine::Ref<SceneObject> m_containerGO;
};

/// Base of the kinds' views:
///
///     class ActivityRankTypeItemView : public ActivityItemView<ActivityRankTypeItem>
///     {
///     public:
///         ActivityRankTypeItemView() : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ContentPath) {}
///
///     private:
///         void Refresh() override;
///     };
template <class TItem>
class ActivityItemView : public ActivityAreas
{
public:
    void UpdateView(const std::shared_ptr<IActivityItem>& item) final
    {
        if (auto own = std::dynamic_pointer_cast<TItem>(item))
        {
            baseItem = std::move(own);
            Refresh();
        }
    }

protected:
    using ActivityAreas::ActivityAreas;

    /// Shows the item, at each choice and after each change of the player's records.
    virtual void Refresh() = 0;
    /// A line in the debug log when the server has sent no goals or offers for it.
    void ReportIfEmpty() const
    {
        if (baseItem->subItemList.empty())
        {
            GameDebug::Log("子活动列表为空");
        }
    }

    std::shared_ptr<TItem> baseItem;
};

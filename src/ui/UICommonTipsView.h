#pragma once

#include "ui/TipsContent.h"
#include "ui/UIBaseView.h"

/// The tip of CommonTipsLogic.
class UICommonTipsView : public UIBaseView
{
    COMPONENT(UICommonTipsView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_Common_Tips;

    /// Above the target, or in the middle of the screen.
    void UpdateView(const TipsContent& content, const std::string& extraDesc, const SceneObject* target);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    void FillBase(const ItemBaseInfo& base);
    void FillAttributes(const std::vector<std::string>& attributes);
    /// Gives the background the size of what stands on it.
    void FitBackground();
    void ResetPosition(const SceneObject* target);

    Ref<SceneObject> rootView;
    Ref<Sprite> bgSprite;
    Ref<Table> infoTable;
    Ref<SceneObject> itemBase;
    Ref<Table> attrTable;
    Ref<SceneObject> attrItem; // template of a line
};

#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

struct TemplateMap;

namespace FixLayer
{

/// What a screen's line in the view table does to a part of the fixed layer.
enum class OprationType : int32_t
{
    DoNothing,
    Open,
    Close,
};
ENUM_NAMES(OprationType, DoNothing, Open, Close)

/// What several screens share: the bar with what the player owns, the menu, the last words of the chat.
class FixLayerView : public UIBaseView
{
    COMPONENT(FixLayerView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FixLayerView;

    /// Shown, if it wasn't; none when it can't be loaded.
    static FixLayerView* GetView();
    /// False, and nothing changes, behind the loading screen.
    static bool UpdateWithCfg(const TemplateMap& screen);

    void ToggleSlideMenyState(bool isShow);
    void ToggleTopBarState(bool isShow);
    void ToggleChatViewState(bool isShow);

    // For whoever needs the chat's place for a while.

    /// The strip alone, as it was. False when there is none.
    static bool ShowChatViewByState(bool isShow);
    /// Switches off a strip that can't be seen anyway.
    static void CheckChatViewNeedHide();
    static bool IsChatViewTruelyActive();

private:
    void InitViewProperty() override { SetFixedViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void ViewWillDestroy() override;

    Ref<SceneObject> m_topbarObj;
    Ref<SceneObject> m_slideMenuObj;
    Ref<SceneObject> m_chatViewObj;
};

} // namespace FixLayer

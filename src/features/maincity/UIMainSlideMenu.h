#pragma once

#include "engine/scene/SceneObject.h"
#include "maincity/HotPoint.h"

#include <map>

namespace engine
{
class Sprite;
class TweenScale;
} // namespace engine

/// The menu that a button at the right of the screen lets down: heroes, bag, tasks, daily activities, friends. There is
/// one, which the fixed layer gives its widgets.
class UIMainSlideMenu
{
public:
    static UIMainSlideMenu& Instance();

    /// Takes the widgets below the block.
    void UpdateWithObj(engine::SceneObject& block);
    /// The block shows with the menu closed.
    static bool ShowWithState(bool isShow, engine::SceneObject* block);

    void OpenSliderMenu() { Slide(true); }
    void CloseSliderMenu() { Slide(false); }
    /// Waits for a menu that is on its way.
    void ToggleRightMenuPullDown();
    /// Closes it at once.
    void shrinkMenu();

private:
    void OnBindViewElements(engine::SceneObject& block);
    void UpdateHotPoint(const RedPointNode& node);
    void SetPullDownRedPoint();
    void Slide(bool isOpen);
    void PlayerTween();
    void OnFinished();

    engine::Ref<engine::SceneObject> m_block;
    engine::Ref<engine::SceneObject> m_pulldown;
    engine::Ref<engine::Sprite> m_pullDownLace; // points the way that the menu will go
    engine::Ref<engine::SceneObject> m_rightMainMenu;
    engine::Ref<engine::TweenScale> m_tweenScale; // forward closes
    std::map<RedPointType, bool> m_RedPointCache; // of the entries
    bool m_isOpen = true;
    bool m_isPlaying = false;
};

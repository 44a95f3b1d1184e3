/*
 * Opens and closes the menu with tweens, leads from its buttons to other windows, and gathers the
 * red points of its entries on the pull-down button while the menu is closed. Slide sets the
 * wanted state first, then the mark, and PlayerTween starts the movement; OnFinished ends it and
 * switches off a closed menu. shrinkMenu reaches the closed state without any movement, which the
 * buttons use before they open another window. m_isOpen tells where the menu is heading,
 * m_isPlaying whether it is still on its way.
 */
#include "maincity/UIMainSlideMenu.h"

#include "core/GameDebug.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "hero/roster/RoleListLogic.h"
#include "items/screens/ItemBagLogic.h"
#include "net/EntranceEvent.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "social/friends/UIFriendLogic.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "welfare/tasks/TaskView.h"

#include <algorithm>

using engine::SceneObject;
using engine::TweenAlpha;

namespace
{

struct Entry
{
    RedPointType type;
    const char* path;
};
// UpdateWithObj registers for these types and UpdateHotPoint looks up the button's path here, so
// one row serves both.
constexpr Entry Entries[] = {
    {RedPointType::HOME_WINDOW_HERO, "RightMainMenu/role"},
    {RedPointType::HOME_WINDOW_TASK, "RightMainMenu/task"},
    {RedPointType::HOME_WINDOW_DAILY, "RightMainMenu/daily"},
    {RedPointType::HOME_WINDOW_FRIEND, "RightMainMenu/friend"},
};

} // namespace

UIMainSlideMenu& UIMainSlideMenu::Instance()
{
    static UIMainSlideMenu* const instance = new UIMainSlideMenu;
    return *instance;
}

void UIMainSlideMenu::UpdateWithObj(SceneObject& block)
{
    OnBindViewElements(block);
    for (const Entry& entry : Entries)
    {
        RedPointManager::Instance().AddRedPointEvent(entry.type, &block,
                                                     [this](const RedPointNode& node) { UpdateHotPoint(node); });
    }
}

bool UIMainSlideMenu::ShowWithState(bool isShow, SceneObject*)
{
    if (isShow)
    {
        // The menu closes each time the block shows, whatever state it was left in. Hiding needs
        // no work here.
        Instance().shrinkMenu();
    }
    return true;
}

void UIMainSlideMenu::OnBindViewElements(SceneObject& block)
{
    m_block = &block;
    m_pulldown = UIUtility::Find(block, "PullDown/pulldown");
    m_pullDownLace = UIUtility::Find<engine::Sprite>(block, "PullDown/pulldown/PullDown_Lace");
    m_rightMainMenu = UIUtility::Find(block, "RightMainMenu");
    m_tweenScale = UIUtility::Find<engine::TweenScale>(block, "RightMainMenu/RightMainMenuBg");
    // This one tween stands for the whole movement: its end clears m_isPlaying, while the alpha
    // tweens of the entries are not waited for.
    m_tweenScale->onFinished.Add([this] { OnFinished(); });
    // A movement of earlier widgets may never report its end to the new ones, and the toggle would
    // stay locked.
    m_isPlaying = false;

    UIUtility::SetClick(block, "PullDown/pulldown", [this] { ToggleRightMenuPullDown(); });
    UIUtility::SetClick(block, "RightMainMenu/role",
                        [this]
                        {
                            shrinkMenu();
                            UIEventMgr::Raise(EntranceEvent::Entrance, ViewID::Role);
                            RoleListLogic::Show();
                        });
    UIUtility::SetClick(block, "RightMainMenu/backPack",
                        [this]
                        {
                            // The menu shrinks only once the level check has passed, so a player
                            // who is refused still has it open.
                            if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::BAG, true))
                            {
                                shrinkMenu();
                                UIEventMgr::Raise(EntranceEvent::Entrance, ViewID::UIItemBag);
                                ItemBagLogic::ShowBagView(ItemBag::None);
                            }
                        });
    UIUtility::SetClick(block, "RightMainMenu/task",
                        [this]
                        {
                            if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::TASK, true))
                            {
                                shrinkMenu();
                                UIEventMgr::Raise(EntranceEvent::Entrance, ViewID::Task);
                                TaskView::Show();
                            }
                        });
    UIUtility::SetClick(block, "RightMainMenu/friend",
                        [this]
                        {
                            shrinkMenu();
                            UIFriendLogic::Show();
                        });
}

void UIMainSlideMenu::ToggleRightMenuPullDown()
{
    if (!m_isPlaying)
    {
        Slide(!m_isOpen);
    }
}

// Doesn't ask whether a movement is under way; that check is in ToggleRightMenuPullDown. The state
// has to be set before the two calls, as both read it.
void UIMainSlideMenu::Slide(bool isOpen)
{
    m_isOpen = isOpen;
    SetPullDownRedPoint();
    PlayerTween();
}

void UIMainSlideMenu::PlayerTween()
{
    // True only if the tween can run. Were it set without a running tween, no OnFinished would
    // clear it, and ToggleRightMenuPullDown would refuse each click.
    m_isPlaying = m_block && m_block->IsActiveInHierarchy() && m_tweenScale && m_rightMainMenu;
    if (!m_isPlaying)
    {
        return;
    }
    // OnFinished switched the menu off after the last closing, so it has to be on before its
    // tweens play.
    m_rightMainMenu->SetActive(true);
    // Forward closes, so opening passes false and runs the tween backwards. The entries' alpha
    // tweens follow the same direction.
    m_tweenScale->Play(!m_isOpen);
    for (TweenAlpha* entry : TweenAlpha::Of<TweenAlpha>(*m_rightMainMenu))
    {
        entry->Play(!m_isOpen);
    }
    m_pullDownLace->SetMirror(!m_isOpen, m_isOpen);
    SoundManager::Instance().PlayEffectSound(m_isOpen ? "Assets/Audio/UI/UI_menuopen.mp3"
                                                      : "Assets/Audio/UI/UI_menuclose.mp3");
}

void UIMainSlideMenu::OnFinished()
{
    m_isPlaying = false;
    if (m_rightMainMenu)
    {
        m_rightMainMenu->SetActive(m_isOpen); // nobody clicks what can't be seen
    }
}

// Sets both flags before it touches the widgets, so the state is closed even if there are none
// yet. A movement that was under way counts as over.
void UIMainSlideMenu::shrinkMenu()
{
    m_isOpen = false;
    m_isPlaying = false;
    if (!m_block || !m_rightMainMenu)
    {
        return;
    }
    // The end of each tween is the closed pose, from which the next opening plays backwards.
    for (engine::Tween* tween : engine::Tween::Of(*m_rightMainMenu))
    {
        tween->JumpToEnd();
    }
    m_rightMainMenu->SetActive(false);
    // The same values that PlayerTween passes for a closed menu.
    m_pullDownLace->SetMirror(true, false);
    SetPullDownRedPoint();
}

void UIMainSlideMenu::UpdateHotPoint(const RedPointNode& node)
{
    // Does nothing for a type that isn't in the table or whose button isn't below the block.
    const auto entry = std::ranges::find(Entries, node.GetNodeType(), &Entry::type);
    SceneObject* const button = m_block && entry != std::end(Entries) ? m_block->FindChild(entry->path) : nullptr;
    if (!button)
    {
        return;
    }
    if (!HotPoint::Show(button, node.IsShow()))
    {
        GameDebug::LogError(Text(TextKey::EntranceIsWrong) + button->Name() + "中未找到HotPoint资源");
        return;
    }
    // Cached only after the button could show its mark, so an entry without one can't light the
    // pull-down button.
    m_RedPointCache[node.GetNodeType()] = node.IsShow();
    SetPullDownRedPoint();
}

void UIMainSlideMenu::SetPullDownRedPoint()
{
    // One lit entry is enough. If only HOME_WINDOW_FRIEND is true, the pull-down button is marked
    // while the menu is closed and unmarked once it opens, since the entry's own mark can be seen
    // then.
    const bool isAnyLit = std::ranges::any_of(m_RedPointCache, [](const auto& entry) { return entry.second; });
    HotPoint::Show(m_pulldown.Get(), !m_isOpen && isAnyLit);
}

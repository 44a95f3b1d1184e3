/*
 * Keeps the back sequence of each scene while the player is away and puts it back on return.
 * Saving moves the sequence out, and recovering moves it in again, shows it and then runs the
 * one-time action.
 */
#include "ui/UIManager.h"

#include "core/AppFacade.h"

#include <utility>

using namespace GameFramework;

COMPONENT_TYPE(UIManager) {}

UIManager& UIManager::Instance()
{
    // Serves calls made before the facade has its manager. It is another object, so what is set on
    // it doesn't carry over.
    static UIManager* const beforeLaunch = new UIManager;
    auto* manager = AppFacade::Instance().GetManager<UIManager>(ManagerName::View);
    return manager ? *manager : *beforeLaunch;
}

void UIManager::SaveCurrentShowViews(GameSceneType scene)
{
    // An empty sequence doesn't overwrite one saved earlier for the scene.
    if (!m_BackSequence.empty())
    {
        m_RecoverViewStackList[scene] = std::exchange(m_BackSequence, {});
    }
    m_RecoverEvent = nullptr;
}

void UIManager::RecoverShowingViews(GameSceneType scene)
{
    // Extracting removes the entry, so the same screens aren't brought back twice.
    if (const auto saved = m_RecoverViewStackList.extract(scene))
    {
        m_BackSequence = std::move(saved.mapped());
        ShowViewsForStack();
    }
    // Emptied before the call, so the action can set a new one for the next recovery.
    if (const Action recovered = std::exchange(m_RecoverEvent, nullptr))
    {
        recovered();
    }
    AppFacade::Instance().SendMessageCommand("UIViewRecovered", scene);
}

void UIManager::CleanStackViewList()
{
    m_RecoverViewStackList.clear();
    ClearSeqPopupList();
}

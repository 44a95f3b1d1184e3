/*
 * Opens and closes the card of a guild. The request is kept in the singleton, because the view is
 * filled from a callback.
 */
#include "guild/competition/GCompGroupInfoLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompGroupInfoView.h"
#include "guild/competition/GCompRecords.h"
#include "ui/UIManager.h"

void GCompGroupInfoLogic::ShowView(engine::SceneObject* pressed, const std::shared_ptr<const GCompGroupInfo>& guild)
{
    SCRIPT_OVERRIDE("GCompGroupInfoLogic", "ShowView", pressed, guild);
    Instance().m_pressed = pressed;
    Instance().m_guild = guild;
    // The callback captures nothing and reads the fields when it runs, so they must be set before
    // this call. If either is empty by then, the card is left unfilled.
    UIManager::Instance().OpenView<GCompGroupInfoView>(
        [](GCompGroupInfoView& view)
        {
            if (Instance().m_pressed && Instance().m_guild)
            {
                view.UpdateView(*Instance().m_pressed, *Instance().m_guild);
            }
        });
}

void GCompGroupInfoLogic::HideView()
{
    SCRIPT_OVERRIDE("GCompGroupInfoLogic", "HideView");
    UIManager::Instance().CloseView<GCompGroupInfoView>();
}

/*
 * Holds the hero and the spirit selected on the spirit screen, and ties the events of its views to
 * that selection and to the unlock request. The listeners are registered in the constructor, so
 * they work once the singleton exists. Each selection is stored before the view event goes out,
 * because the views read it back from here while they redraw.
 */
#include "growth/spirits/SpriteAttachMainLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "growth/spirits/SpriteAttachMainView.h"
#include "growth/spirits/SpriteAttachUpgradeLogic.h"
#include "growth/spirits/SpriteAttachUtil.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SpriteAttach/SpriteAttach.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

using SpriteAttach::SpriteAttachRequest;
using SpriteAttach::SpriteAttachResponse;

SpriteAttachMainLogic::SpriteAttachMainLogic()
{
    m_listeners += UIEventMgr::Register(SpriteAttachToLogicEvent::SelectSpriteAttachItem,
                                        [this](const ScriptValue& spirit)
                                        {
                                            m_selectedSpriteAttachId = spirit.As<int32_t>();
                                            UIEventMgr::Raise(SpriteAttachToViewEvent::UpdateFullView);
                                        });
    // A new hero brings a new first spirit as well, so the main view is told, not just the full
    // view as for a spirit.
    m_listeners += UIEventMgr::Register(SpriteAttachToLogicEvent::SelectHero,
                                        [this](const ScriptValue& hero)
                                        {
                                            Select(hero.As<std::string>());
                                            UIEventMgr::Raise(SpriteAttachToViewEvent::UpdateMainView);
                                        });
    // The event names just the spirit; ReqUnlock adds the hero selected at that moment.
    m_listeners += UIEventMgr::Register(SpriteAttachToLogicEvent::SendUnlock,
                                        [this](const ScriptValue& spirit) { ReqUnlock(spirit.As<int32_t>()); });
}

void SpriteAttachMainLogic::ShowView(const std::string& hero)
{
    SCRIPT_OVERRIDE("SpriteAttachMainLogic", "ShowView", hero);
    // An empty id stands for the main role.
    const std::string shown = hero.empty() ? GameData::MainRole()->UUID() : hero;
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::EQUIP_ATTACH, true) && !shown.empty())
    {
        // Selected before the window is shown, so that it opens on this hero and not on the last
        // one.
        Instance().Select(shown);
        UIManager::Instance().ShowView<SpriteAttachMainView>();
    }
}

void SpriteAttachMainLogic::Select(const std::string& hero)
{
    m_selectedHeroId = hero;
    const auto spirits = SpriteAttachUtil::GetSpriteAttachCfg(hero);
    // Both ids change together, so a spirit of the former hero is never left selected. 0 means
    // that the hero has no configured spirits.
    m_selectedSpriteAttachId = spirits.empty() ? 0 : spirits.front()->id;
}

void SpriteAttachMainLogic::OpenUpgrade() const
{
    SpriteAttachUpgradeLogic::ShowView(m_selectedSpriteAttachId, m_selectedHeroId);
}

void SpriteAttachMainLogic::ReqUnlock(int32_t spirit) const
{
    // The selection holds the database id but the request wants the model id, so a hero that isn't
    // found sends nothing.
    const auto hero = GameData::Instance().GetRoleDataByUUID(m_selectedHeroId);
    if (!hero)
    {
        return;
    }
    SpriteAttachRequest request;
    request.set_requesttype(SpriteAttach::UnlockSpriteAttach);
    request.set_heromodelid(hero->ModelID());
    request.set_spriteattachid(spirit);
    RequestSender::SendMessage<SpriteAttachResponse>(
        MsgDef::MSG_SPRITE_ATTACH_UPGRADE, request,
        [](const std::shared_ptr<SpriteAttachResponse>& response)
        {
            // Success only asks for a redraw; whether the spirit then shows as unlocked depends on
            // the data synced into SpriteAttachHolder. A missing response, or a failure without
            // text, passes silently.
            if (response && response->resluttype() == SpriteAttach::Success)
            {
                UIEventMgr::Raise(SpriteAttachToViewEvent::UpdateFullView);
            }
            else if (response && response->resluttype() == SpriteAttach::Fail && !response->reslutvalue().empty())
            {
                UIMsgTips::Show(response->reslutvalue());
            }
        });
}

#pragma once

#include "engine/scene/SceneObject.h"
#include "util/ViewID.h"

#include <memory>
#include <vector>

namespace MainMsg
{
class MainMsgResponse;
}
namespace engine
{
class Label;
}

/// The strip on which the server's messages pass by, one at a time, the most important first. It is only there while
/// there is something to read.
class UIMainPmd
{
public:
    using Message = std::shared_ptr<const MainMsg::MainMsgResponse>;

    /// Below the parent and among the panels of its view; without a parent it does nothing.
    UIMainPmd(engine::SceneObject* parent, ViewID view);

    void addItem(Message message);
    bool HasDestroyed() const { return !m_ui; }

private:
    void setUiActive(bool isActive);
    void playerMsg();
    void WhenGone();
    void OnClickEvent();

    engine::Ref<engine::SceneObject> m_ui;
    engine::Ref<engine::Label> m_infoTxt;
    std::vector<Message> m_msgList; // waiting
    Message m_cMsg;                 // on the strip, or the last that was
    bool m_isPlay = false;
};

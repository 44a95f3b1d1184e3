/*
 * Fills one button of the name list and reports when it is chosen. InitData stores the user id
 * that the toggle's callback and the unread count go by; while enabled, the button counts again at
 * each PRIVATE_UPDATE.
 */
#include "chat/window/PartPersonalNameInfo.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "ui/UIUtility.h"

using engine::Label;
using engine::Toggle;
using UIUtility::Find;

COMPONENT_TYPE(PartPersonalNameInfo) {}

void PartPersonalNameInfo::InitData(const PartNameInfo& info, bool isSelected,
                                    std::function<void(const std::string&)> onChosen)
{
    m_userId = info.UserId;
    Find<Label>(*Owner(), "Label")->SetText(Label::Escape(info.Name));
    auto* toggle = Find<Toggle>(*Owner(), "");
    // Cleared first, so that setting the value doesn't run a handler from an earlier InitData.
    toggle->onChanged.Clear();
    toggle->SetValue(isSelected);
    toggle->onChanged.Set(
        [this, toggle, onChosen = std::move(onChosen)]
        {
            // A button that loses the selection changes too, and must not report itself.
            if (toggle->Value())
            {
                onChosen(m_userId);
            }
        });
    UpdateReadPointInfo();
}

void PartPersonalNameInfo::OnEnabled()
{
    m_listeners += UIEventMgr::Register(ChatEvent::PRIVATE_UPDATE, [this] { UpdateReadPointInfo(); });
}

void PartPersonalNameInfo::UpdateReadPointInfo() const
{
    const int32_t unread = PrivateChatData::Instance().GetUnreadMsgCount(m_userId);
    Find(*Owner(), "HotPoint")->SetActive(unread > 0);
    Find<Label>(*Owner(), "HotPoint/count")->SetText(std::to_string(unread));
}

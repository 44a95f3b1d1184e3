#pragma once

#include "engine/scene/Component.h"
#include "social/mail/EmailDataMgr.h"

/// A mail in the mail window; a tap opens it.
class UIEmailItem : public engine::Component
{
    COMPONENT(UIEmailItem, engine::Component)

public:
    void UpdateItem(const EmailDataMgr::Email& email);

private:
    void OnClickItem() const;

    EmailDataMgr::Email emailInfo;
};

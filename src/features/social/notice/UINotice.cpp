/*
 * Shows a queue of promotions in one pop-up, one at a time. ShowActiInfo fills the queue, and the
 * close button takes the next from it; when none is left, or on a click outside, Leave closes the
 * view and goes on to the announcements.
 */
#include "social/notice/UINotice.h"

#include "activity/centre/ActivityMainLogic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "navigation/GotoUtil.h"
#include "social/MainMsgHelper.h"
#include "social/notice/NoticeMainLogic.h"
#include "ui/GameUtil.h"
#include "util/Numbers.h"

using CONFIG_mainmsg::NoticeCfg;

COMPONENT_TYPE(UINotice) {}

void UINotice::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [this] { Leave(); };
}

void UINotice::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { ShowNext(); });
    OnClick("offset/Picture",
            [this]
            {
                if (const Notice notice = m_shown) // the way there may end the view
                {
                    GoOtherView(*notice);
                }
            });
}

void UINotice::ShowActiInfo(std::vector<Notice> notices)
{
    m_waiting = std::move(notices);
    ShowNext();
}

void UINotice::ShowNext()
{
    if (m_waiting.empty())
    {
        // With two promotions the first close shows the second, and the second close ends up here.
        return Leave();
    }
    // m_shown shares ownership, so the promotion outlives its removal from the queue.
    m_shown = m_waiting.front();
    m_waiting.erase(m_waiting.begin());
    Find<Label>("offset/Title")->SetText(m_shown->title);
    GameUtil::SetTextureAndAlphaMask(Find<Picture>("offset/Picture"), m_shown->pic);
}

void UINotice::Leave()
{
    Close();
    // Can be called on every leave, as ShowNoticeInGame itself lets only the first call of a game
    // through.
    NoticeMainLogic::ShowNoticeInGame();
}

void UINotice::GoOtherView(const NoticeCfg& notice)
{
    const auto [kind, id] = MainMsgHelper::NoticeTargetOf(notice);
    if (kind == MainMsgHelper::NoticeTarget::Activity)
    {
        ActivityMainLogic::Show(id);
    }
    else if (kind == MainMsgHelper::NoticeTarget::Feature)
    {
        // Activities take the id as text, features as a number.
        GotoUtil::GoToView(static_cast<GoToType>(ParseInt(id)));
    }
}

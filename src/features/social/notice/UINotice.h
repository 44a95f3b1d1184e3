#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <vector>

namespace CONFIG_mainmsg
{
struct NoticeCfg;
}

/// Shows promotions, each when the one before has been closed. A click beside them leaves out the rest.
class UINotice : public UIBaseView
{
    COMPONENT(UINotice, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UINotice;
    using Notice = std::shared_ptr<const CONFIG_mainmsg::NoticeCfg>;

    void ShowActiInfo(std::vector<Notice> notices);
    /// To the activity or feature that the promotion is for.
    static void GoOtherView(const CONFIG_mainmsg::NoticeCfg& notice);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    void ShowNext();
    void Leave();

    std::vector<Notice> m_waiting;
    Notice m_shown;
};

#pragma once

#include "ui/UIBaseView.h"

struct GroupLogData;

/// The guild's log as it was when the window opened, in the order in which the server keeps it.
class GroupLogView : public UIBaseView
{
    COMPONENT(GroupLogView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GuildLog;

    /// As the line's kind tells it; nothing for a kind without a text.
    static std::optional<std::string> TextOf(const GroupLogData& line);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
};

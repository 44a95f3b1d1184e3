#pragma once

#include "ui/UIBaseView.h"

struct GCompGroupInfo;

class GCompGroupInfoView : public UIBaseView
{
    COMPONENT(GCompGroupInfoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompGroupInfo;

    void UpdateView(const SceneObject& target, const GCompGroupInfo& guild) const;

private:
    void InitViewProperty() override;

    /// Beside the target, on the side that has room, and within the screen.
    void MovePosition(const SceneObject& target) const;
    void SetGroupInfo(const GCompGroupInfo& guild) const;
};

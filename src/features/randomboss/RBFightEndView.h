#pragma once

#include "ui/UIBaseView.h"

/// How a fight against a random boss has ended, with what it brought.
class RBFightEndView : public UIBaseView
{
    COMPONENT(RBFightEndView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::RBFightEndView;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};

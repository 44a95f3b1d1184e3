#pragma once

#include "activity/centre/ActivityTimeCD.h"

/// Counts down what is left of a realm's time. What it calls lives on the label that shows it.
class GroupSecretCD : public ActivityTimeCD
{
    COMPONENT(GroupSecretCD, ActivityTimeCD)

public:
    /// Goes on from where it has stopped: tells the number at once.
    void ReaptingTick() { Resume(); }
    void CancelTimer() { ClearCDTime(); }

    /// Whoever shows the label again begins a new count.
    void OnDisabled() override { CancelTimer(); }
};

/// Runs an action now and after each second, until its object is hidden.
class GroupSecretTips : public engine::Component
{
    COMPONENT(GroupSecretTips, engine::Component)

public:
    void InfiniteCD(std::function<void()> action);
    void DoUserDefineAction() const;

    void OnDisabled() override;

private:
    std::function<void()> anAction;
};

#pragma once

#include "core/PSingleton.h"

#include <functional>
#include <memory>
#include <string>

class MsgBoxIgnoreView;

struct MsgBoxIgnoreViewData
{
    std::string tips;
    std::function<void()> sureAction;
    /// Remembers that the player isn't to be asked again; without it there is nothing to tick.
    std::function<void()> ignoreAction;
    bool userChoice = false; // ticked
};

/// A question with a tick for not being asked again. What that means is up to the caller, who also checks it before he
/// asks.
class MsgBoxIgnoreLogic : public PSingleton<MsgBoxIgnoreLogic>
{
public:
    void ShowView(const std::shared_ptr<MsgBoxIgnoreViewData>& data);
    const std::shared_ptr<MsgBoxIgnoreViewData>& GetViewData() const { return viewData; }

private:
    void InitView(MsgBoxIgnoreView& view);

    std::shared_ptr<MsgBoxIgnoreViewData> viewData;
};

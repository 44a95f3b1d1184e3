#pragma once

#include "core/PSingleton.h"

#include <functional>
#include <memory>
#include <string>

struct tagItemData;
struct tagMagicData;

/// The player chooses the weapon that he carries into battle.
class MagicBattleReplaceLogic : public PSingleton<MagicBattleReplaceLogic>
{
public:
    /// Gets the weapon that he carries then; none without one.
    using Handler = std::function<void(const std::shared_ptr<tagMagicData>&)>;

    /// The first one is told once, when the window closes, the other one after each change.
    static void Show(Handler closeAction, Handler takeMagicHander = {});

    // --- for the window

    void ClickReplaceBtnEvent(const std::shared_ptr<tagItemData>& magicData);
    void ClickHideBtnEvent();
    /// The list stays where it is.
    void UpdateView();

private:
    void WhenTaken(const std::string& name);

    Handler m_CloseAction;
    Handler m_TakeAction;
};

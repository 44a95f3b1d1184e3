#pragma once

class UIFightUpMainView;

/// The way into fighting growth: how far it is to the next title, and what makes the player stronger.
class UIFightUpMainViewLogic
{
public:
    static void Show();

private:
    static void InitMainView(UIFightUpMainView& view);
    /// Asks for the next title, or tells the player what he lacks for it.
    static void Advance();
};

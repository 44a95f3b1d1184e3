#pragma once

/// Gets the next title, and celebrates it.
class UIFightUpAdwardViewLogic
{
public:
    static void Show();
};

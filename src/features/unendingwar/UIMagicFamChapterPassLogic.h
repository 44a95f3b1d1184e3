#pragma once

/// A chapter was finished for the first time.
class UIMagicFamChapterPassLogic
{
public:
    static void Show();
};

#pragma once

#include "core/PSingleton.h"

#include <string>

/// The map of a chapter, from which the player pages to its neighbours.
class GroupCopyMapLogic : public PSingleton<GroupCopyMapLogic>
{
public:
    static void Show(const std::string& chapterId);

    // The player is told why not.
    void NextMapButtonCallBack();
    void PrevButtonCallBack();

    /// The one that is shown, or was last.
    const std::string& ChaterID() const { return chaterID; }

private:
    void ShowChapter(const std::string& chapterId);

    std::string chaterID;
};

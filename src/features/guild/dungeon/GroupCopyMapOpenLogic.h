#pragma once

#include <functional>
#include <memory>
#include <string>

struct GroupCopyMapRecord;

/// Opens chapters and has them begin anew. The guild pays with its supplies, and whoever leads it is asked first.
class GroupCopyMapOpenLogic
{
public:
    using Action = std::function<void()>;
    using Chapter = std::shared_ptr<GroupCopyMapRecord>;

    // From the list of chapters. What has changed flashes when it is drawn again.
    static void OpenFromList(const GroupCopyMapRecord& chapter, const Action& redraw);
    static void ResetFromList(const GroupCopyMapRecord& chapter, const Action& redraw);

    /// For scripts: with an effect of their own. The player isn't asked when there are too few supplies.
    static void Show(const Action& effect, const Chapter& chapter, const Action& redraw);
    static void InitData(const Action& effect, const Chapter& chapter, const Action& redraw);
    /// Asks for what InitData has been given, however many supplies there are.
    static void ExcuteOpen();
};

/// To an opened chapter's map, or to its beginning.
class GroupCopyGoOrResetLogic
{
public:
    static void Show(const GroupCopyMapOpenLogic::Chapter& chapter, const GroupCopyMapOpenLogic::Action& redraw);
};

/// The chapters that flash when the list is drawn again.
namespace GroupCopyEffectIDContainer
{
void Add(const std::string& chapterId);
bool Exist(const std::string& chapterId);
void Clear();
} // namespace GroupCopyEffectIDContainer

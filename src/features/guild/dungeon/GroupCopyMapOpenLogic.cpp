/*
 * Opens and resets chapters for the guild's supplies, after a question to the player. The list's
 * buttons go through ChangeFromList, scripts go through Show or through InitData followed by
 * ExcuteOpen, and a chapter under way goes through GroupCopyGoOrResetLogic; all of them end in
 * SendChange. What must outlast a call, the script's pending chapter and the ids that are to
 * flash, lies in DefaultSingletonPool. The list is drawn again only from the callback of the
 * request, and ids must be added before that.
 */
#include "guild/dungeon/GroupCopyMapOpenLogic.h"

#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/dungeon/GroupCopyGoOrResetView.h"
#include "guild/dungeon/GroupCopyMapLogic.h"
#include "guild/dungeon/GroupCopyRecords.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <set>

using Action = GroupCopyMapOpenLogic::Action;
using GroupCopyAdmin::OPEN_COPY;
using GroupCopyAdmin::RESET_COPY;

COMPONENT_TYPE(GroupCopyGoOrResetView) {}

namespace
{

/// What a script opens next.
struct ChapterToOpen
{
    Action effect;
    // Null until InitData has been called, which ExcuteOpen takes as nothing to do.
    GroupCopyMapOpenLogic::Chapter chapter;
    Action redraw;
};

// A set, so a chapter added twice before the next drawing is still one entry.
struct FlashingChapters
{
    std::set<std::string> ids;
};

int32_t Supplies()
{
    const auto guild = GroupBaseDataHolder::Instance().get();
    // Without a guild there are no supplies, so any chapter with a cost above 0 is too dear.
    return guild ? guild->supplies : 0;
}

void TellTooFew(int32_t supplies, int32_t cost)
{
    UIMsgTips::ShowText(Text(TextKey::TooFewSuppliesOwned) + std::to_string(supplies) + Text(TextKey::SuppliesNeeded) +
                        std::to_string(cost));
}

void SendChange(int32_t reqType, const std::string& chapterId, const Action& whenDone)
{
    auto request = NetMsg_GroupCopyAdmin::getCommonReqMsg(reqType);
    // The chapter's id goes into the part of the message that belongs to the request. Anything but
    // OPEN_COPY fills the reset part, so a third type would need its own branch.
    reqType == OPEN_COPY ? request.mutable_openreqmsg()->set_mapid(chapterId)
                         : request.mutable_resetreqmsg()->set_mapid(chapterId);
    NetMsg_GroupCopyAdmin::Send(request, whenDone);
}

void ChangeFromList(int32_t reqType, const GroupCopyMapRecord& chapter, const Action& redraw)
{
    const int32_t supplies = Supplies();
    const int32_t cost = chapter.openCost;
    const TextKey question = reqType == OPEN_COPY ? TextKey::AskToOpenFromList : TextKey::AskToResetChapter;
    // The question comes first and the supplies are compared only after it is confirmed. Both
    // numbers are copied when the box opens, so the comparison matches what the player read: with
    // 300 supplies and a cost of 500 nothing is sent, while exactly 500 is enough. The id is
    // copied too, as the chapter is only a reference and may be gone when the answer comes.
    UIMsgBox::Ask(FormatText(Text(question), cost, supplies),
                  [=, id = chapter.chaterID]
                  {
                      if (supplies < cost)
                      {
                          return TellTooFew(supplies, cost);
                      }
                      SendChange(reqType, id,
                                 [id, redraw]
                                 {
                                     // The id must be there before the list is drawn, since
                                     // drawing reads the ids and then clears them. The other way
                                     // round the flash would wait for some later drawing.
                                     GroupCopyEffectIDContainer::Add(id);
                                     redraw();
                                 });
                  });
}

} // namespace

void GroupCopyMapOpenLogic::OpenFromList(const GroupCopyMapRecord& chapter, const Action& redraw)
{
    ChangeFromList(OPEN_COPY, chapter, redraw);
}

void GroupCopyMapOpenLogic::ResetFromList(const GroupCopyMapRecord& chapter, const Action& redraw)
{
    ChangeFromList(RESET_COPY, chapter, redraw);
}

// --- for scripts

void GroupCopyMapOpenLogic::Show(const Action& effect, const Chapter& chapter, const Action& redraw)
{
    InitData(effect, chapter, redraw);
    const int32_t supplies = Supplies();
    // Unlike the list, this compares before it asks, so too few supplies lead to a tip and no
    // question. The chapter must not be null here.
    supplies < chapter->openCost ? TellTooFew(supplies, chapter->openCost) : ExcuteOpen();
}

void GroupCopyMapOpenLogic::InitData(const Action& effect, const Chapter& chapter, const Action& redraw)
{
    // There is one slot only: a second call replaces the chapter and both actions of the first.
    DefaultSingletonPool::Get<ChapterToOpen>() = {effect, chapter, redraw};
}

void GroupCopyMapOpenLogic::ExcuteOpen()
{
    // A copy, so that another InitData while the box is open can't change what the player is about
    // to confirm.
    const ChapterToOpen now = DefaultSingletonPool::Get<ChapterToOpen>();
    if (!now.chapter)
    {
        return;
    }
    // The supplies are only shown in the question, not compared with the cost.
    UIMsgBox::Ask(FormatText(Text(TextKey::AskToOpenChapter), now.chapter->openCost, Supplies()),
                  [now]
                  {
                      SendChange(OPEN_COPY, now.chapter->chaterID,
                                 [now]
                                 {
                                     // Both actions are called unchecked, so scripts must give two
                                     // that can be called; an empty std::function would throw.
                                     now.effect();
                                     now.redraw();
                                 });
                  });
}

// --- a chapter that is under way

void GroupCopyGoOrResetLogic::Show(const GroupCopyMapOpenLogic::Chapter& chapter, const Action& redraw)
{
    SCRIPT_OVERRIDE("GroupCopyGoOrResetLogic", "Show", chapter, redraw);
    const auto reset = [chapter, redraw]
    {
        // Read when the reset button is pressed, not when the window opens, so the question shows
        // the supplies of that moment. The check after it uses the same number.
        const int32_t supplies = Supplies();
        const auto change = [chapter, redraw, supplies]
        {
            if (supplies < chapter->openCost)
            {
                UIMsgTips::ShowText(TextKey::NotEnoughSupplies);
                return;
            }
            SendChange(RESET_COPY, chapter->chaterID,
                       [chapter, redraw]
                       {
                           // The order matters. Closing the window draws the list, which clears
                           // the ids; an id added earlier could be used up there, and the redraw
                           // that follows would turn its flash off again.
                           UIManager::Instance().CloseView<GroupCopyGoOrResetView>(); // which draws the list too
                           GroupCopyEffectIDContainer::Add(chapter->chaterID);
                           redraw();
                           UIMsgTips::Show(TextKey::ChapterWasReset);
                       });
        };
        UIMsgBox::Ask(FormatText(Text(TextKey::AskToResetUnfinished), chapter->progress, chapter->openCost, supplies),
                      change);
    };
    // The window knows nothing of chapters itself and gets its two actions here. Both share
    // ownership of the record, which therefore lives as long as they do.
    UIManager::Instance().OpenView<GroupCopyGoOrResetView>(
        [chapter, reset](GroupCopyGoOrResetView& view)
        {
            view.SetGoButtonDelegate([chapter] { GroupCopyMapLogic::Show(chapter->chaterID); });
            view.SetResetButtonDelegate(reset);
        });
}

// --- flashes

void GroupCopyEffectIDContainer::Add(const std::string& chapterId)
{
    DefaultSingletonPool::Get<FlashingChapters>().ids.insert(chapterId);
}

bool GroupCopyEffectIDContainer::Exist(const std::string& chapterId)
{
    // Asking doesn't remove the id; it stays until Clear, which the list calls after drawing all
    // its items.
    return DefaultSingletonPool::Get<FlashingChapters>().ids.contains(chapterId);
}

void GroupCopyEffectIDContainer::Clear()
{
    DefaultSingletonPool::Get<FlashingChapters>().ids.clear();
}

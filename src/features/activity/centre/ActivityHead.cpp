/*
 * Fills the common title area of an activity and starts its countdown, finding the parts by their
 * paths in the template.
 */
#include "activity/centre/ActivityHead.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/centre/ActivityTimeCD.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

using engine::SceneObject;
using UIUtility::Find;

void ActivityHead::Show(SceneObject& title, const std::string& titleBG, const std::string& bgTitle,
                        const std::string& bg)
{
    // Despite their names, titleBG is the text of the explanation and bgTitle that of the
    // headline; only bg goes to the picture.
    Find(title, "Label_explain1")->SetActive(!titleBG.empty());
    UIUtility::SetText(title, "Label_explain2", titleBG);
    Find(title, "bg_Title/TitleBg")->SetActive(!bgTitle.empty());
    UIUtility::SetText(title, "bg_Title/Title", bgTitle);
    auto* const picture = Find<engine::Picture>(title, "BG");
    picture->SetEnabled(!bg.empty());
    UITextureExtension::LoadTexture(picture, bg);
}

void ActivityHead::CountDown(SceneObject& title, const std::string& activityId, int32_t version,
                             const ActivityPeriod& period)
{
    // A period from the server wins; the caller's is used when there is none for this id and
    // version.
    CountDown(title, ActivityModifyDataHolder::Instance().GetActivityTime(activityId, version).value_or(period));
}

void ActivityHead::CountDown(SceneObject& title, const ActivityPeriod& period)
{
    // GetOrAdd reuses the component when the same title is shown again.
    ActivityUtil::UpdateTitleCD(*Find<engine::Label>(title, "bg_time/time"), *title.GetOrAdd<ActivityTimeCD>(), period);
}

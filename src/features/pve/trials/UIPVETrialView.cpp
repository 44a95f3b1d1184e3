/*
 * Fills one window for either of two copy types. ShowInfo keeps the records, goes from the type
 * through the copy table to one record, and makes that trial the shown one; its texts and
 * background come from Shown(), two of the sprites from the type and the trial's name.
 */
#include "pve/trials/UIPVETrialView.h"

#include "campaign/CopyCfg.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "pve/trials/PVETrialLogic.h"
#include "tables/AppReview/AppReview.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/GameUtil.h"

using CONFIG_AppReview::AppReview;

COMPONENT_TYPE(MyTextureContainer)
{
    type.Field("frames", &MyTextureContainer::frames);
}

COMPONENT_TYPE(UIPVETrialView) {}

void UIPVETrialView::OnBindViewElements()
{
    BindList(PVETrialLogic::OnitemClick, PVETrialLogic::OnBtnClick);
    // Decided at binding, so showing the window again doesn't ask anew.
    Find("offset/Scroll View/NanDu/PART_Degree6")
        ->SetActive(AppReview::GetOpenStateByType(AppReview::funType::OPEN_CDKEY));
}

TrialRecord UIPVETrialView::geTrialDataByType(int32_t copyType) const
{
    // Only the first copy listed for the type counts. A type without copies gives null, as the
    // caller expects.
    const auto trials = CopyInfoCfgHelper::Instance().GetCopyInfoByType(copyType);
    return trials.empty() ? nullptr : RecordOf(trials.front()->id);
}

void UIPVETrialView::ShowInfo(const TrialRecords& records, int32_t copyType)
{
    if (records.empty())
    {
        return;
    }
    m_ListTrialData = records;
    const TrialRecord record = geTrialDataByType(copyType);
    // The new records are kept even when this type has none, but the pictures and texts stay as
    // they were.
    if (!record || !ShowTrial(record))
    {
        return;
    }
    ShowBackground(Shown().bg);
    Find<Sprite>("offset/BtnBack/Background/Sprite")
        ->SetSpriteName(copyType == CopyType::COPY_TYPE_FORTUNE ? "ZT_JuBaoZhiD_1i" : "ZT_LianQiShanGu_1");
    Find<Sprite>("offset/Ming")->SetSpriteName(Shown().nameIcon);
    Find<Label>("offset/LblTime")->SetText(Shown().timeDes);
    Find<Label>("offset/LblPrize")->SetText(Shown().prizeDes);
}

void UIPVETrialView::ShowBackground(int32_t number)
{
    auto* const picture = Find<Picture>("offset/Container_Texture/BgTexture");
    const auto& pictures = Find<MyTextureContainer>("offset/Container_Texture/BgTexture")->frames;
    // With three frames the numbers 0 to 2 are valid; any other keeps the present picture.
    if (number >= 0 && number < std::ssize(pictures))
    {
        GameUtil::SetTextureAndAlphaMask(picture, pictures[number]);
    }
}

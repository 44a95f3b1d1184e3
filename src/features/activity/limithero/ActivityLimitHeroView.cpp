/*
 * Draws the window of the featured hero draw from the synced record and the logic's view data. A
 * sync of the record's holder runs UpdateView, which redraws the whole window or closes it once
 * the record is gone. The hero is a 3D model on a separate stage whose camera renders into a
 * shared texture, and a picture in the window shows that texture. List rows come from caches that
 * outlive a redraw, so a list that gets shorter has its surplus rows hidden. The model and the
 * ranking can also be redrawn alone, so their methods fetch the record themselves.
 */
#include "activity/limithero/ActivityLimitHeroView.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/centre/ActivityTimeCD.h"
#include "activity/limithero/ActivityLimitHeroChest.h"
#include "activity/limithero/ActivityLimitHeroLogic.h"
#include "activity/limithero/ActivityLimitHeroTypeItem.h"
#include "core/AssetManager.h"
#include "engine/scene/Camera.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/RoleCfgHelper.h"
#include "hero/models/RoleModelView.h"
#include "maincity/HotPoint.h"
#include "net/DataSynHelper.h"
#include "protocol/limitHeroType/limitHeroType.pb.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIExtensions.h"
#include "util/CameraEffects.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "vip/ComGiftCfg.h"

#include <algorithm>

COMPONENT_TYPE(ActivityLimitHeroView) {}

namespace
{

constexpr const char* RankRewards = "offset/Rank/Scroll View/Grid";
constexpr const char* Ranking = "offset/IntegralRank/Scroll View/Grid";
constexpr const char* FreeTime = "offset/BuyOnce/FreeTime";

/// The first places stand out.
const char* ColorOfPlace(size_t place)
{
    constexpr const char* Colors[] = {"ff7200", "ff26e4", "80ff00"};
    // Places count from 1: place 3 takes Colors[2] and place 4 is already white. A place of 0 must
    // not come in, as the index would wrap round.
    return place <= std::size(Colors) ? Colors[place - 1] : "ffffff";
}

/// How much of the bar is full: each chest has an equal part of it.
float BarOf(const std::vector<int32_t>& scores, int32_t score)
{
    // The scores must ascend. With scores 100 and 300 and a score of 200, the first part is full,
    // the second is (200 - 100) / (300 - 100) = 0.5 full, and the bar stands at 1.5 / 2 = 0.75.
    float full = 0;
    int32_t before = 0;
    for (const int32_t needed : scores)
    {
        // A score that just reaches the mark fills its part. For scores from 0 up the divisor
        // below is positive even if two chests need the same, because before <= score < needed
        // whenever this branch is taken.
        if (score < needed)
        {
            full += static_cast<float>(score - before) / static_cast<float>(needed - before);
            break;
        }
        ++full;
        before = needed;
    }
    // Without chests the division would be 0 / 0, so an empty list gives an empty bar.
    return scores.empty() ? 0 : full / static_cast<float>(scores.size());
}

} // namespace

void ActivityLimitHeroView::InitViewProperty()
{
    Property().viewType = UIViewType::Normal;
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void ActivityLimitHeroView::OnBindViewElements()
{
    OnClick("offset/BuyOnce/Btn_BuyOnce", [] { ActivityLimitHeroLogic::RequestBuyHero(limitHeroType::SINGLE); });
    OnClick("offset/BuyTenth/Btn_BuyTenth", [] { ActivityLimitHeroLogic::RequestBuyHero(limitHeroType::TEN); });
    OnClick("offset/BuyRefresh", ActivityLimitHeroLogic::RequestScoreRankInfo);
    OnClick("offset/PreBtn", ActivityLimitHeroLogic::SwithHero);
    OnClick("offset/Btn_Close", [this] { Close(); });
    BindHero();
}

void ActivityLimitHeroView::BindHero()
{
    auto* const picture = Find<Picture>("offset/Hero/ActorTexture");
    engine::RenderTexture* const texture = RenderTextureManager::Instance().renderTexture();
    // The width follows the texture's proportions so that the hero isn't stretched: a texture of
    // 1024 x 512 in a picture 300 high makes it 600 wide.
    picture->SetWidth(picture->Height() * static_cast<float>(texture->Width()) / static_cast<float>(texture->Height()));
    picture->SetMainTexture(texture);

    engine::EventListener& touch = engine::EventListener::Get(*picture->Owner());
    touch.onDrag = [this](SceneObject&, engine::Vec2 movement)
    {
        constexpr float Degrees = 10;
        // Set only when the stage has been loaded in Init3DBackGround; without a stage a drag does
        // nothing.
        if (modelParent)
        {
            // Each drag event turns the model by the same step, however far the finger went; only
            // the sign of the movement picks the direction.
            modelParent->Turn({0, 1, 0}, movement.x < 0 ? Degrees : -Degrees);
        }
    };
    touch.onClick = [this](SceneObject&)
    {
        if (roleModelView)
        {
            roleModelView->PlayAction(true, true);
        }
    };
}

ActivityLimitHeroView::SceneObject* ActivityLimitHeroView::Init3DBackGround()
{
    constexpr const char* Stage = "Assets/Prefab/UI/MainCity/LimitHero/LimitHeroModleCam.prefab";
    auto* const stage = AssetManager::LoadRes<SceneObject>(Stage);
    // If the prefab can't be loaded, both references stay as they were and null goes back to the
    // caller; SetHeroModel then has no model view to fill and returns.
    if (stage)
    {
        modelParent = UIUtility::Find(*stage, "Camera/Modle");
        roleModelView = modelParent->GetOrAdd<RoleModelView>();
        // The same texture that BindHero gives to the picture. With another target here the model
        // would not appear in the window.
        UIUtility::Find<engine::Camera>(*stage, "Camera")->target = RenderTextureManager::Instance().renderTexture();
    }
    return stage;
}

void ActivityLimitHeroView::InitUIView()
{
    HotPoint::Follow(RedPointType::LIMIT_HERO_Buy_One, Find("offset/BuyOnce/Btn_BuyOnce"));
}

void ActivityLimitHeroView::OnShowView()
{
    // Subscribed before InitView runs, so a sync that comes during or after that call is already
    // heard. The subscription is kept in untilHidden, not for the life of the view.
    untilHidden += DataSynHelper::WhenSynced<ActivityLimitHeroTypeItemHolder>([this] { UpdateView(); });
    ActivityLimitHeroLogic::InitView();
}

void ActivityLimitHeroView::UpdateView()
{
    const auto item = ActivityLimitHeroViewData::SynItem();
    if (!item)
    {
        // The record can vanish while the window is hidden, and then there is nothing to close.
        // Both arms are void, which is why the result can be returned here.
        return IsOnShowing() ? Close() : void();
    }
    SetHeroModel();
    ShowRankRewards(*item);
    ShowChests(*item);
    RefreshScoreRank();
    ShowTimes(*item);
    Find<Label>("offset/BuyOnce/Spend/number")->SetText(std::to_string(item->GetBuyOneCost()));
    Find<Label>("offset/BuyTenth/Spend/number")->SetText(std::to_string(ActivityLimitHeroCfg::Tencost()));
}

void ActivityLimitHeroView::SetHeroModel()
{
    const auto* const data = ActivityLimitHeroLogic::GetViewData();
    const auto item = ActivityLimitHeroViewData::SynItem();
    // The view data, the record and the model view become available separately, so any of them may
    // still be absent when this is called.
    if (!data || !item || !roleModelView)
    {
        return;
    }
    // The index is wrapped by the size of this list: with 3 heroes an index of 4 shows heroes[1].
    // The list needs at least one hero, since its size is the divisor.
    const std::vector<std::string> heroes = item->Cfg()->ShowHeroes();
    // An activity before this one may have had more of them.
    const int32_t model = ParseInt(heroes[static_cast<size_t>(data->heroModelIndex) % heroes.size()]);
    // Undoes the turns made by dragging. As UpdateView comes through here too, a sync also brings
    // the model back to this angle.
    modelParent->SetAngles({0, 90, 0});
    roleModelView->CreateModelWithoutCfg(model, {.playAction = false, .playSound = false});
    // With a single hero there is nothing to switch to.
    Find("offset/PreBtn")->SetActive(heroes.size() > 1);

    const auto hero = RoleCfgHelper::GetByModelId(model);
    for (const auto& [path, sprite] :
         {std::pair("offset/Hero/Name", &hero->herName), {"offset/Hero/Title", &hero->heroTitle}})
    {
        Find<Sprite>(path)->SetSpriteName(*sprite);
        // Must follow SetSpriteName, since the size to take is that of the new sprite.
        Find<Sprite>(path)->MakePixelPerfect();
    }
}

void ActivityLimitHeroView::ShowRankRewards(const Item& item)
{
    constexpr const char* Template = "Assets/Prefab/UI/MainCity/LimitHero/Part_RankItem.prefab";
    auto bands = ActivityLimitHeroRankCfgHelper::Instance().GetRankCfgsByParentId(item.cfgId);
    // A row's colour comes from its position and not from the band's own data, so the order must
    // be settled before the loop.
    std::ranges::sort(bands, {}, [](const auto& band) { return band->id; });
    for (size_t i = 0; i < bands.size(); ++i)
    {
        if (SceneObject* const row =
                ActivityUtil::GetSubItemGOFromCache(i, rankRewardCache, *Find(RankRewards), Template, Id))
        {
            const auto gift = ComGiftCfgHelper::Instance().GetCfg(std::to_string(bands[i]->rewards));
            // For i = 0 the text becomes "[ff7200]title:description[-]", where the tags colour the
            // whole line. A gift that isn't in the table leaves nothing after the colon.
            UIUtility::Find<Label>(*row, "")->SetText(
                FormatText("[{0}]{1}:{2}[-]", ColorOfPlace(i + 1), bands[i]->title, gift ? gift->description : ""));
        }
    }
    ActivityUtil::HideSubItemsFrom(bands.size(), rankRewardCache);
    // Laid out only after the surplus rows are hidden, so that the grid is arranged for the rows
    // of this redraw.
    Find<Grid>(RankRewards)->LayOutNow();
}

void ActivityLimitHeroView::ShowChests(const Item& item)
{
    constexpr const char* Template = "Assets/Prefab/UI/MainCity/LimitHero/Part_ChestItem.prefab";
    const ActivityLimitHeroBoxCfgHelper& table = ActivityLimitHeroBoxCfgHelper::Instance();
    SceneObject& place = *Find("offset/Integral/ChestParent");
    const engine::Vec3 start = UIUtility::Find(place, "Start")->LocalPosition();
    const engine::Vec3 end = UIUtility::Find(place, "End")->LocalPosition();
    const auto chests = table.GetBoxCfgsByParentId(item.cfgId);
    for (size_t i = 0; i < chests.size(); ++i)
    {
        if (SceneObject* const chest = ActivityUtil::GetSubItemGOFromCache(i, scoreChestCache, place, Template, Id))
        {
            // Chests are spread evenly and the last one stands on End: with 4 of them they are at
            // 1/4, 1/2, 3/4 and 1 of the way, none on Start. BarOf uses the same equal parts, so
            // the bar reaches a chest when its score is met. Change both together.
            chest->SetLocalPosition(start +
                                    (end - start) * (static_cast<float>(i + 1) / static_cast<float>(chests.size())));
            chest->GetOrAdd<ActivityLimitHeroChest>()->UpdateView(chests[i], item);
        }
    }
    ActivityUtil::HideSubItemsFrom(chests.size(), scoreChestCache);
    Find<ProgressBar>("offset/Integral/Progress")->SetValue(BarOf(table.GetScores(item.cfgId), item.integral));
}

void ActivityLimitHeroView::RefreshScoreRank()
{
    constexpr const char* Template = "Assets/Prefab/UI/MainCity/LimitHero/Part_IntegralRankItems.prefab";
    const auto* const data = ActivityLimitHeroLogic::GetViewData();
    const auto item = ActivityLimitHeroViewData::SynItem();
    if (!data || !item)
    {
        return;
    }
    // Rows follow the order of the list, while the place shown is taken from each entry's own
    // number.
    for (size_t i = 0; i < data->scoreRank.size(); ++i)
    {
        SceneObject* const row = ActivityUtil::GetSubItemGOFromCache(i, rankScoreCache, *Find(Ranking), Template, Id);
        if (!row)
        {
            continue;
        }
        const auto& entry = data->scoreRank[i];
        // The number counts from 0, so an entry with number 0 is shown as place 1.
        const int32_t place = entry.number + 1;
        constexpr int32_t LastWithSprite = 3;
        UIUtility::SetText(*row, "Ranking", std::to_string(place));
        // Places 1 to 3 have a sprite named after the place, later ones have the plain number.
        // Rows are reused for other entries, so both objects are switched every time.
        UIUtility::Find(*row, "Ranking")->SetActive(place > LastWithSprite);
        UIUtility::Find<Sprite>(*row, "RankingSprite")->SetSpriteName(std::to_string(place));
        UIUtility::Find(*row, "RankingSprite")->SetActive(place <= LastWithSprite);
        // Labels read square brackets as colour tags, so a player's name has to be escaped to
        // appear as it was typed.
        UIUtility::SetText(*row, "Name", engine::Label::Escape(entry.name));
        UIUtility::SetText(*row, "Integral", std::to_string(entry.integral));
    }
    ActivityUtil::HideSubItemsFrom(data->scoreRank.size(), rankScoreCache);
    Find<Grid>(Ranking)->LayOutNow();
    Find<Label>("offset/IntegralRank/CurrentRank")->SetText(Text(TextKey::MyRank) + data->MyScoreRankStr());
    Find<Label>("offset/IntegralRank/MyIntegral")->SetText(Text(TextKey::MyScore) + std::to_string(item->integral));
}

void ActivityLimitHeroView::ShowTimes(const Item& item) const
{
    ActivityUtil::UpdateClockCD(*Find<Label>("offset/SurplusTime/Hours"), *Find<Label>("offset/SurplusTime/Day"),
                                *Find("offset/SurplusTime")->GetOrAdd<ActivityTimeCD>(),
                                ActivityRunOf(item.cfgId, *item.Cfg()));

    auto* const label = Find<Label>(FreeTime);
    auto* const countdown = label->Owner()->GetOrAdd<ActivityTimeCD>();
    // Used both at once and as the callback for the end of the countdown. By then the labels may
    // be gone, so it holds Refs and checks them instead of keeping plain pointers.
    const auto showFree = [label = Ref(label), price = Ref(Find<Label>("offset/BuyOnce/Spend/number"))]
    {
        if (label && price)
        {
            label->SetText(Text(TextKey::Free));
            price->SetText("0");
        }
    };
    if (item.IsBuyOneFree())
    {
        // Stops a countdown left from an earlier redraw, which would otherwise write its time over
        // the free text.
        countdown->ClearCDTime();
        return showFree();
    }
    countdown->ResetCDTime(
        item.GetBuyOneCDLeftTime(),
        [label = Ref(label)](int32_t seconds)
        {
            if (label)
            {
                // Splits the seconds into hours, minutes and seconds: 7384 gives 7384 / 3600 = 2,
                // 123 % 60 = 3 and 7384 % 60 = 4.
                label->SetText(
                    FormatText(Text(TextKey::FreeAfterTime), seconds / 3600 % 24, seconds / 60 % 60, seconds % 60));
            }
        },
        showFree);
}

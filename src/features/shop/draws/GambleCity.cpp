/*
 * Opens the window for draws and animates the fisher and his pet on the lake. Show fetches fresh
 * data before the window opens; Init takes the lake's object and looks up both animators in it. An
 * action goes through PlayCharacterAnimation, a fishing one on to Fish, which times the spray and
 * the catch, and PlayFinish then tells the caller. m_idle holds the relaxing loop and m_fishing
 * the timed steps, and running either one drops what it still has pending.
 */
#include "shop/draws/GambleCity.h"

#include "core/SoundManager.h"
#include "engine/anim/Animator.h"
#include "functional/AsynUITask.h"
#include "net/RequestSender.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "shop/draws/UIGamble.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIGambleMask.h"

using MultiTasks::AsynUITask;
using namespace GambleService;

namespace
{
constexpr std::string_view FisherRoot = "Fisher";
constexpr const char* Fisher = "Fisher/202001";
constexpr const char* Pet = "500015/500015_skin";
constexpr const char* Sprays[] = {"fx_spray_small", "fx_spray_large"};
} // namespace

void GambleCity::Show()
{
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::GAMBLE, true))
    {
        return;
    }
    GambleRequest request;
    request.set_requesttype(GAMBLE_GET);
    request.set_gambletype(PRIMARY);
    request.set_lotterytype(ONE);
    // With -1 the server sends along what can be won.
    request.set_cachepreviewlisttag(UIGambleDataMgr::Instance().GuaranteeLeftCount().Sample().empty() ? -1 : 0);
    RequestSender::SendMessage<GambleResponse>(MsgDef::MSG_GAMBLE, request,
                                               [](const std::shared_ptr<GambleResponse>& reply)
                                               {
                                                   // No reply and a refusal are treated alike: the
                                                   // stored data stay as they were and no window opens.
                                                   if (!reply || reply->resulttype() != SUCCESS)
                                                   {
                                                       return UIGambleUtils::ShowFailure();
                                                   }
                                                   // Stored before the task is started, so that the
                                                   // window finds the new data.
                                                   UIGambleDataMgr::Instance().Update(*reply);
                                                   AsynUITask::Run(UIGamble::Show);
                                               });
}

void GambleCity::Init(engine::SceneObject* lake)
{
    cityObject = lake;
    characterAnimation = SceneObjectExtension::FindThenScript<engine::Animator>(lake, Fisher);
    petAnimation = SceneObjectExtension::FindThenScript<engine::Animator>(lake, Pet);
    SoundManager::Instance().PlayBgSound("Assets/Audio/Scene/bg_Login.mp3");
    StartLoopingAni();
}

void GambleCity::StartLoopingAni()
{
    constexpr float Period = 15;
    // Ends the earlier loop first, so that repeated calls never leave two running. It also starts
    // the 15 seconds afresh.
    m_idle.Run();
    m_idle += AsynUITask::RunLoop(Period, [this] { PlayRelaxationAnimation(); });
}

void GambleCity::PlayAnimation(eGambleAction action, std::function<void()> whenOver)
{
    // The mask goes up while the callback is being built, before the animation starts. It comes
    // down before whenOver runs, so that what whenOver opens can be touched. whenOver must not be
    // empty, as it is called unchecked here.
    PlayCharacterAnimation(action,
                           [unmask = UIGambleMask::Show(0), whenOver = std::move(whenOver)]
                           {
                               unmask();
                               whenOver();
                           });
}

void GambleCity::PlayCharacterAnimation(eGambleAction action, std::function<void()> whenOver)
{
    if (!characterAnimation)
    {
        return PlayFinish(whenOver);
    }
    const char* state = "idle2";
    if (action == eGambleAction::FishingSmall)
    {
        state = "fishing1";
        // The spray shows after 0.7 seconds, the catch is reported after 2.2, and the water is
        // calm a second later, at 3.2.
        Fish(0.7f, 2.2f, std::move(whenOver));
    }
    else if (action == eGambleAction::FishingLarge)
    {
        state = "fishing2";
        Fish(2.0f, 3.6f, std::move(whenOver));
    }
    characterAnimation->Play(state);
    // The pet is optional: without it the fisher acts alone, and the timing stays the same.
    if (petAnimation)
    {
        petAnimation->Play(state);
    }
}

void GambleCity::Fish(float secondsToSplash, float secondsToCatch, std::function<void()> whenOver)
{
    StartLoopingAni(); // or he would put the rod away in the middle of it
    // Drops the steps of an earlier cast, its report to the caller included. The pending removal
    // of its spray goes too, which is why the sprays are hidden at once below.
    m_fishing.Run();
    RemoveWaterEffect();
    m_fishing += AsynUITask::Run(secondsToSplash, [this] { PlaySmallEffect(); });
    m_fishing += AsynUITask::Run(secondsToCatch, [this, whenOver = std::move(whenOver)] { PlayFinish(whenOver); });
}

void GambleCity::PlaySmallEffect() const
{
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_GambleGet_01.mp3");
    ShowSpray(Sprays[0], true);
}

void GambleCity::PlayFinish(const std::function<void()>& whenOver)
{
    constexpr float SecondsToCalm = 1;
    // Scheduled before the callback and not waited for: the caller hears of the end now, while the
    // spray stays for another second.
    m_fishing += AsynUITask::Run(SecondsToCalm, [this] { RemoveWaterEffect(); });
    if (whenOver)
    {
        whenOver();
    }
}

void GambleCity::RemoveWaterEffect() const
{
    for (const char* const spray : Sprays)
    {
        ShowSpray(spray, false);
    }
}

void GambleCity::ShowSpray(const char* name, bool isShown) const
{
    // The root is looked up anew each time and is null once Destroy has let go of the lake.
    const engine::SceneObject* const root = cityObject ? cityObject->FindChild(FisherRoot) : nullptr;
    SceneObjectExtension::FastVisible(SceneObjectExtension::FindCom(root, name), isShown);
}

void GambleCity::Destroy()
{
    // The loop ends before the animators are let go. From then on PlayCharacterAnimation takes its
    // way without a fisher and finishes at once.
    m_idle.Run();
    cityObject = nullptr;
    characterAnimation = nullptr;
    petAnimation = nullptr;
}

/*
 * Holds the one present lobby and routes everything through it: requests go to the server, events
 * and clicks to the box of figures. The static functions look the lobby up on each call, so they
 * follow whichever is present. The order is NewSaloon, Enter, loading the scene,
 * InitAfterSceneLoad and at last Leave. The box exists only once the scene is bound; events raised
 * before that are dropped, and Bind makes up for them from the positions held by then.
 */
#include "lobby/SaloonMgr.h"

#include "core/PSingleton.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "lobby/NetMsg_Saloon.h"
#include "lobby/SaloonBox.h"
#include "lobby/SaloonDataHolder.h"
#include "playerdata/GameData.h"
#include "protocol/saloonService/saloonService.pb.h"
#include "ui/UIManager.h"
#include "util/StringUtils.h"

#include <algorithm>

using engine::SceneObject;
using engine::Vec3;
using saloonService::CommonReqMsg;

namespace
{

/// Where players come in.
constexpr engine::Vec2 EntranceFrom{38, -10};
constexpr engine::Vec2 EntranceTo{45, 8};

constexpr float ReportInterval = 0.5f; // seconds

/// Ends at the logout.
struct PresentSaloon
{
    std::shared_ptr<SaloonMgr> instance;
};

std::shared_ptr<SaloonMgr>& ThePresentSaloon()
{
    return DefaultSingletonPool::Get<PresentSaloon>().instance;
}

// The message has a flat position: its y carries the z of the ground, and the height is not sent.
void SetPosition(CommonReqMsg& message, Vec3 point)
{
    message.mutable_position()->set_x(point.x);
    message.mutable_position()->set_y(point.z);
}

/// An emoji is as long as two letters: it takes two units of UTF-16, and four bytes here.
int32_t LengthToRead(const std::string& text)
{
    // In UTF-8 only the first byte of a four-byte character is 0xF0 or more, as those after it lie
    // between 0x80 and 0xBF. So each such character adds exactly one.
    const auto isLong = [](char c) { return static_cast<uint8_t>(c) >= 0xF0; };
    return StringUtils::CharacterCount(text) + static_cast<int32_t>(std::ranges::count_if(text, isLong));
}

SaloonBubbleShape FitBubble(const SaloonBubbleText& text)
{
    constexpr float Margin = 45;
    constexpr int32_t LettersASecond = 5;
    constexpr int32_t Shortest = 2; // seconds

    // A text 50.6 high in a label of usually 22 gets a background of 50 + 45 = 95 and rises by
    // 28.6. The division drops the remainder: a length of 4 stays for 2 seconds, one of 12 for 2 +
    // 2 = 4.
    return {.background = std::trunc(text.height) + Margin,
            .rise = text.height - text.usualHeight,
            .seconds = static_cast<float>(Shortest + LengthToRead(text.message) / LettersASecond)};
}

SaloonStyle StyleOfLobbies()
{
    return {.view = ViewID::WB_BattleView, .idle = "mainstand", .bubble = FitBubble};
}

engine::Camera* CameraOf(std::string_view object)
{
    const SceneObject* const found = SceneObject::Find(object);
    return found ? found->Get<engine::Camera>() : nullptr;
}

} // namespace

SaloonMgr::SaloonMgr(saloonService::SaloonType kind) : m_saloonType(kind)
{
    engine::Random& random = engine::Random::Instance();
    // The y of both corners is the z of the ground, so x lies between 38 and 45 and z between -10
    // and 8. The point is drawn once, and Enter sends this same one however often it is called.
    m_enterPoint = {random.Range(EntranceFrom.x, EntranceTo.x), 0, random.Range(EntranceFrom.y, EntranceTo.y)};
}

std::shared_ptr<SaloonMgr> SaloonMgr::Current()
{
    return ThePresentSaloon();
}

// The caller shares ownership, so the box lasts through his call even if the lobby is left or
// replaced meanwhile.
std::shared_ptr<SaloonBox> SaloonMgr::Box()
{
    const auto saloon = ThePresentSaloon();
    return saloon ? saloon->m_saloonBox : nullptr;
}

void SaloonMgr::NewSaloon(saloonService::SaloonType kind)
{
    ThePresentSaloon() = std::make_shared<SaloonMgr>(kind);
}

// Without a present lobby onEntered is dropped uncalled, so NewSaloon has to come first.
void SaloonMgr::Enter(std::function<void()> onEntered)
{
    if (const auto saloon = ThePresentSaloon())
    {
        CommonReqMsg message = NetMsg_Saloon::getCommonReqMsg(saloonService::Enter, saloon->m_saloonType);
        SetPosition(message, saloon->m_enterPoint);
        NetMsg_Saloon::Send(message,
                            [onEntered = std::move(onEntered)](const auto&)
                            {
                                if (onEntered)
                                {
                                    onEntered();
                                }
                            });
    }
}

void SaloonMgr::InitAfterSceneLoad(SceneObject* overlay)
{
    const auto saloon = ThePresentSaloon();
    if (saloon && overlay)
    {
        saloon->Bind(*overlay);
    }
}

void SaloonMgr::Bind(SceneObject& overlay)
{
    SceneObject* const models = SceneObject::Find("Units/Models");
    // Without this object no box is made, and the lobby goes on without figures: whatever needs
    // the box then does nothing.
    if (!models)
    {
        engine::Log::Error("This scene has no place for the figures of a lobby");
        return;
    }
    const SaloonCameras cameras{.main = CameraOf("MainCamera"),
                                .scene = CameraOf("BattleCamera/MainCamera"),
                                .ui = UIManager::Instance().Roots().UICamera()};
    const SaloonBox::Scene scene{.cameras = cameras, .models = models, .plates = &overlay, .bubbles = &overlay};
    // Has to be stored before the loop, because Raise finds the box through the present lobby.
    m_saloonBox = std::make_shared<SaloonBox>(scene, StyleOfLobbies());
    for (const auto& position : SaloonPositionHolder::Instance().GetAll())
    {
        Raise(SaloonEventEnum::Add, position->id);
    }
}

void SaloonMgr::Leave()
{
    // The slot is emptied first, so a second Leave finds nothing and sends nothing. The local
    // pointer keeps the lobby alive until its kind has been read.
    if (const auto saloon = std::exchange(ThePresentSaloon(), nullptr))
    {
        NetMsg_Saloon::SendOnly(NetMsg_Saloon::getCommonReqMsg(saloonService::Leave, saloon->m_saloonType));
    }
}

void SaloonMgr::Raise(SaloonEventEnum event, const std::string& id)
{
    const auto box = Box();
    const auto position = SaloonPositionHolder::Instance().Get(id);
    const auto player = SaloonPlayerHolder::Instance().Get(id);
    if (!box)
    {
        return;
    }
    // A removal needs no records, since the position may already be gone from its holder. An Add
    // needs both: the position for the place, the player for the looks.
    if (event == SaloonEventEnum::Remove)
    {
        box->Remove(id);
    }
    else if (event == SaloonEventEnum::Add && position && player)
    {
        box->Add(*player, position->px, position->pz);
    }
    else if (event == SaloonEventEnum::Move && position && !GameData::IsMainRole(id))
    {
        box->Move(id, {position->px, 0, position->pz});
    }
}

void SaloonMgr::MoveByClick(std::optional<Vec3> point)
{
    // A box is only found through a present lobby, so the test of the box below covers this
    // pointer as well.
    const auto saloon = ThePresentSaloon();
    const auto box = Box();
    if (!box || !point)
    {
        return;
    }
    box->MoveByClick(*point);
    saloon->Report(*point);
}

void SaloonMgr::Report(Vec3 point)
{
    const float now = engine::Clock::GameTime();
    // Limits the messages, not the walking. With clicks at 10.0, 10.3 and 10.6 seconds the first
    // and third are sent; the second is dropped, not kept for later.
    if (now - m_lastSendPositionTime > ReportInterval)
    {
        m_lastSendPositionTime = now;
        CommonReqMsg message = NetMsg_Saloon::getCommonReqMsg(saloonService::UpdatePosition, m_saloonType);
        SetPosition(message, point);
        NetMsg_Saloon::Send(message);
    }
}

void SaloonMgr::PopSay(const std::string& id, const ChatService::ChatMessageData& message)
{
    if (const auto box = Box())
    {
        box->PopSay(id, message);
    }
}

void SaloonMgr::DoGray(bool isGray)
{
    if (const auto box = Box())
    {
        box->DoGray(isGray);
    }
}

// Can be null even with a box, as Bind does not insist on any camera.
engine::Camera* SaloonMgr::GetCameraUI()
{
    const auto box = Box();
    return box ? box->Cameras().ui.Get() : nullptr;
}

engine::Camera* SaloonMgr::GetCamera3D()
{
    const auto box = Box();
    return box ? box->Cameras().scene.Get() : nullptr;
}

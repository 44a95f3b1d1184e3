/*
 * Keeps the figures of the meeting ground in step with GroupPrepaerDataMgr, which holds players
 * and places by user id. OnWake finds the scene's objects and starts listening; the figures come
 * later, with InitModels, and until then events that need m_box leave it alone. Move and
 * RefreshNewMember look up what they need in the manager, so it has to be up to date before they
 * are raised. The player's own figure obeys his touch at once and is then reported, while the
 * others walk to the places stored for them.
 */
#include "guild/matchday/SceneGroupPrepare.h"

#include "core/UIEventMgr.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "engine/ui/EventListener.h"
#include "guild/matchday/GroupPrepareData.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "lobby/SaloonBox.h"
#include "lobby/SaloonPressHelper.h"
#include "playerdata/GameData.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIManager.h"
#include "util/StringUtils.h"

using engine::SceneObject;

namespace
{

// Sizes a speech bubble by its text. With font size 20 and a text height of 80 there are 4 lines,
// so the bubble is 110 high and rises by 20 * 3 * 0.5 + 55 - 33 = 52. With 2 lines it is 86 high
// and rises by 10 + 43 - 33 = 20. Twelve characters stay for 12 / 5 + 2 = 4 seconds, the division
// rounding down. The font size must not be zero.
SaloonBubbleShape FitSpeech(const SaloonBubbleText& text)
{
    constexpr int32_t LettersASecond = 5;
    constexpr int32_t Shortest = 2; // seconds
    constexpr int32_t LinesOfLowBubble = 3;
    constexpr float Low = 86;
    constexpr float High = 110;
    constexpr float MiddleOfText = 33; // above the bubble's edge, in its template

    const auto lines = static_cast<int32_t>(text.height / text.fontSize);
    const float height = lines > LinesOfLowBubble ? High : Low;
    return {.background = height,
            .rise = text.fontSize * static_cast<float>(lines - 1) * 0.5f + height * 0.5f - MiddleOfText,
            .seconds = static_cast<float>(StringUtils::CharacterCount(text.printed) / LettersASecond + Shortest)};
}

SaloonStyle StyleOfMeetingGround()
{
    return {.view = ViewID::GCompPrepareView,
            .idle = "idle",
            .ownPet = ViewID::GCompPrepareView,
            .hasStars = false,
            .bubble = FitSpeech};
}

} // namespace

COMPONENT_TYPE(SceneGroupPrepare) {}

SceneGroupPrepare::SceneGroupPrepare() = default;
SceneGroupPrepare::~SceneGroupPrepare() = default;

SceneGroupPrepare* SceneGroupPrepare::Current()
{
    // Searched by name on each call, so callers test the result and shouldn't keep it beyond the
    // scene.
    const SceneObject* const object = SceneObject::Find("SceneCtrl");
    return object ? object->Get<SceneGroupPrepare>() : nullptr;
}

// --- life

void SceneGroupPrepare::OnWake()
{
    using enum SceneGroupPreparEnum;

    m_root = SceneObject::Find("SceneObj");
    m_ground = SceneObject::Find("PlaneCollider");
    // These callbacks hold this, so their registrations are gathered in m_removals and undone in
    // OnDestroyed; one left behind would run on a component that is gone.
    m_removals += UIEventMgr::Register(Move, [this](const ScriptValue& user) { OnGetMove(user.As<std::string>()); });
    // The class name is needed: using enum brings in an enumerator called DeleteMember, which
    // hides the method here. The same goes for RefreshNewMember below.
    m_removals += UIEventMgr::Register(DeleteMember, [this](const ScriptValue& users)
                                       { SceneGroupPrepare::DeleteMember(users.As<std::vector<std::string>>()); });
    // Only ids are known at this point. Their data is asked for, and the figures are made when
    // RefreshNewMember is raised.
    m_removals += UIEventMgr::Register(
        AddMember, [](const ScriptValue& users)
        { GroupPrepareLogic::Instance().SendGetPlayersBaseInfo(users.As<std::vector<std::string>>()); });
    m_removals += UIEventMgr::Register(RefreshNewMember, [this] { SceneGroupPrepare::RefreshNewMember(); });
    m_removals += UIEventMgr::Register(GrayCamera,
                                       [this](const ScriptValue& isGray)
                                       {
                                           if (m_box)
                                           {
                                               // An event without a value means gray, which is how
                                               // UIGroupPrepare raises it after a defeat; it passes
                                               // false to bring the colours back.
                                               m_box->DoGray(isGray.IsNothing() || isGray.As<bool>());
                                           }
                                       });
    m_removals += UIEventMgr::Register(CanSenceClickMove,
                                       [this](const ScriptValue& canClick)
                                       {
                                           if (!canClick.IsNothing())
                                           {
                                               m_canClick = canClick.As<bool>();
                                           }
                                       });
    if (m_ground)
    {
        engine::EventListener::Get(*m_ground).onPress = [this](SceneObject&, bool isPressed)
        {
            // The camera is fetched at the touch, because m_box doesn't exist yet when this
            // handler is set. Letting go is ignored, and so is a touch for which GetPos finds no
            // point.
            const engine::Camera* const camera = m_box ? m_box->Cameras().main.Get() : nullptr;
            if (const auto point = isPressed && camera ? SaloonPressHelper::GetPos(*camera) : std::nullopt)
            {
                MoveByClick(*point);
            }
        };
    }
}

void SceneGroupPrepare::OnFirstFrame()
{
    // OnWake has registered the listeners by now, so events that follow from this message find
    // them ready.
    GroupPrepareLogic::Instance().SendEnterPrepareAreaFinish();
}

void SceneGroupPrepare::OnDestroyed()
{
    m_removals.Run();
}

// --- the figures

void SceneGroupPrepare::InitModels(SceneObject& plates, SceneObject& bubbles)
{
    SceneObject* const models = SceneObject::Find("Models");
    const SceneObject* const cameraObject = SceneObject::Find("BattleCamera/MainCamera");
    engine::Camera* const camera = cameraObject ? cameraObject->Get<engine::Camera>() : nullptr;
    // The screen calls this whenever it is shown. The same plates keep the figures as they are;
    // other plates mean a new screen, and the figures are built again under it.
    if (!models || !camera || (m_box && m_plates.Get() == &plates))
    {
        return;
    }
    SceneObjectExtension::AddUICamera(camera);
    m_plates = &plates;
    // Assigning the new box directly would build it while the old one still stood in the scene.
    m_box = nullptr; // its figures end first
    const SaloonBox::Scene scene{
        .cameras = {.main = camera, .scene = camera, .ui = UIManager::Instance().Roots().UICamera()},
        .models = models,
        .plates = &plates,
        .bubbles = &bubbles};
    m_box = std::make_unique<SaloonBox>(scene, StyleOfMeetingGround());
    RefreshNewMember();
    AskForNewcomers();
}

/// Nobody has heard of those who came while the scene was loading.
void SceneGroupPrepare::AskForNewcomers()
{
    const GroupPrepaerDataMgr& data = GroupPrepaerDataMgr::Instance();
    std::vector<std::string> unknown;
    // Somebody with a place but no data yet can't get a figure. If nobody is unknown, nothing is
    // sent.
    for (const auto& [user, place] : data.playerPosition)
    {
        if (!data.playerData.contains(user))
        {
            unknown.push_back(user);
        }
    }
    if (!unknown.empty())
    {
        GroupPrepareLogic::Instance().SendGetPlayersBaseInfo(unknown);
    }
}

void SceneGroupPrepare::CreateModel(const SaloonPlayer& player) const
{
    const auto& positions = GroupPrepaerDataMgr::Instance().playerPosition;
    const auto known = positions.find(player.id);
    // Somebody whose place hasn't been told still gets a figure. The caller has already checked
    // m_box.
    const PositionInfo place = known == positions.end() ? PositionInfo::Anywhere() : known->second;
    m_box->Add(player, place.px, place.py);
}

void SceneGroupPrepare::RefreshNewMember() const
{
    if (!m_box)
    {
        return;
    }
    for (const auto& [user, player] : GroupPrepaerDataMgr::Instance().playerData)
    {
        // Leaves existing figures where they stand, so this can run again whenever data arrives.
        if (!m_box->FigureOf(user))
        {
            CreateModel(player);
        }
    }
}

void SceneGroupPrepare::DeleteMember(const std::vector<std::string>& users) const
{
    // Raised first and without regard to m_box, so listeners hear of the leavers even while there
    // are no figures.
    UIEventMgr::Raise(SceneGroupPreparEnum::DeleteModelItem, users);
    for (const std::string& user : users)
    {
        if (m_box)
        {
            m_box->Remove(user);
        }
    }
}

void SceneGroupPrepare::OnGetMove(const std::string& user) const
{
    const auto& positions = GroupPrepaerDataMgr::Instance().playerPosition;
    const auto place = positions.find(user);
    // The player's own figure already walks by touch; a place stored for him would pull it back to
    // an earlier spot.
    if (m_box && place != positions.end() && !GameData::IsMainRole(user))
    {
        // A place has two coordinates: its py is the depth of the ground and becomes z, just as
        // SendPosition is given x and z.
        m_box->Move(user, {place->second.px, 0, place->second.py});
    }
}

void SceneGroupPrepare::PopSay(const std::string& user, const ChatService::ChatMessageData& message) const
{
    if (m_box)
    {
        m_box->PopSay(user, message);
    }
}

// --- the ground

void SceneGroupPrepare::ShowOrHideRoot(bool isShown) const
{
    if (m_root)
    {
        m_root->SetActive(isShown);
    }
}

void SceneGroupPrepare::SetGroundActive(bool isActive) const
{
    if (m_ground)
    {
        m_ground->SetActive(isActive);
    }
}

void SceneGroupPrepare::MoveByClick(engine::Vec3 point)
{
    constexpr float ReportInterval = 0.5f; // seconds

    if (!m_canClick || !m_box)
    {
        return;
    }
    // The figure follows each accepted touch; only the report is held back. Touches at 10.0, 10.3
    // and 10.6 seconds move it three times and send the first and the third point.
    m_box->MoveByClick(point);
    const float now = engine::Clock::GameTime();
    if (now - m_lastSendPositionTime > ReportInterval)
    {
        m_lastSendPositionTime = now;
        GroupPrepareLogic::Instance().SendPosition(point.x, point.z);
    }
}

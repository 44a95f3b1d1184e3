/*
 * Turns the server's notice of bonds into a pop-up. The message is parsed, its entries become bond
 * objects, and ShowView hands the list to FetterActivieView, either through the pop-up queue or
 * directly. Notices from the server take the queue.
 */
#include "hero/bonds/FetterActiveLogic.h"

#include "core/ScriptOverride.h"
#include "hero/bonds/FetterActivieView.h"
#include "protocol/HeroFetter/HeroFetter.pb.h"
#include "protocol/ProtobufHelper.h"
#include "ui/UIManager.h"

#include <optional>

namespace
{

// Translates the protocol's numbers into the client's own type, so that the rest of the code
// doesn't depend on them.
std::optional<FetterType> TypeOf(int32_t type)
{
    switch (type)
    {
    case HeroFetter::MagicFetter:
        return FetterType::HeroAndMagic;
    case HeroFetter::FixEquipFetter:
        return FetterType::HeroAndFixEquip;
    case HeroFetter::HeroFetter:
        return FetterType::HeroAndHero;
    default:
        // A type that this client doesn't know gives no value, and its entry is then passed over.
        return std::nullopt;
    }
}

FetterList GetFetterInfo(const HeroFetter::HeroFetterNotify& notice)
{
    FetterList bonds;
    for (const HeroFetter::HeroFetterInfo& info : notice.fetterinfo())
    {
        const auto type = TypeOf(info.type());
        const auto bond = type ? IBaseFetter::Create(*type, static_cast<int32_t>(info.fetterid())) : nullptr;
        // Bonds that couldn't be created are left out, while the others in the same notice are
        // still shown.
        if (bond)
        {
            bonds.push_back(bond);
        }
    }
    return bonds;
}

} // namespace

void FetterActiveLogic::ReceActiveDataFromeServer(int32_t command, std::string_view message)
{
    SCRIPT_OVERRIDE("FetterActiveLogic", "ReceActiveDataFromeServer", command, std::string(message));
    // A message that can't be parsed opens nothing.
    if (const auto notice = ProtobufHelper::DeSerialize<HeroFetter::HeroFetterNotify>(message))
    {
        ShowView(GetFetterInfo(*notice), true);
    }
}

void FetterActiveLogic::ShowView(const FetterList& bonds, bool toPopupList)
{
    SCRIPT_OVERRIDE("FetterActiveLogic", "ShowView", bonds, toPopupList);
    if (toPopupList)
    {
        UIManager::Instance().CreateViewToPopupList<FetterActivieView>({.data = bonds});
    }
    else
    {
        UIManager::Instance().ShowView<FetterActivieView>({.data = bonds});
    }
}

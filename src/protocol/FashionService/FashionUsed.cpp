/*
 * Carries worn fashion ids between the server's message and the client's own set. The conversions
 * keep an absent id apart from a present 0 in both directions, and the comparison relies on that
 * difference. Copying a set leaves gender and career out.
 */
#include "protocol/FashionService/FashionUsed.h"

#include "protocol/FashionService/FashionService.pb.h"

#include <tuple>

namespace
{
// Ties references, not copies, so the tuple mustn't outlive the set.
auto Ids(const FashionUsed& used)
{
    return std::tie(used.SuitId, used.WingId, used.PetId, used.SpecialEffectId);
}
} // namespace

FashionUsed::FashionUsed(const FashionService::FashionUsed& message)
{
    if (message.has_suitid())
        SuitId = message.suitid();
    if (message.has_wingid())
        WingId = message.wingid();
    if (message.has_petid())
        PetId = message.petid();
    if (message.has_specialeffectid())
        SpecialEffectId = message.specialeffectid();
}

FashionService::FashionUsed FashionUsed::ToMessage() const
{
    FashionService::FashionUsed message;
    if (SuitId)
        message.set_suitid(*SuitId);
    if (WingId)
        message.set_wingid(*WingId);
    if (PetId)
        message.set_petid(*PetId);
    if (SpecialEffectId)
        message.set_specialeffectid(*SpecialEffectId);
    return message;
}

std::shared_ptr<FashionUsed> FashionUsed::Create(const FashionUsed* source)
{
    if (!source)
        return nullptr;
    auto copy = std::make_shared<FashionUsed>();
    copy->SuitId = source->SuitId;
    copy->WingId = source->WingId;
    copy->PetId = source->PetId;
    // An absent effect becomes 0 here, while an absent suit, wing or pet stays absent.
    copy->SpecialEffectId = source->SpecialEffectId.value_or(0);
    return copy;
}

void FashionUsed::Copy(const FashionUsed* source)
{
    if (!source)
        return;
    SuitId = source->SuitId.value_or(0);
    WingId = source->WingId.value_or(0);
    PetId = source->PetId.value_or(0);
    SpecialEffectId = source->SpecialEffectId.value_or(0);
}

bool FashionUsed::IsFashionIdEqual(const FashionUsed* a, const FashionUsed* b)
{
    // With a set missing, the pointers are equal only if both are null.
    if (!a || !b)
        return a == b;
    return Ids(*a) == Ids(*b);
}

bool FashionUsed::IsWearFashion(const FashionUsed* used, int32_t fashionId)
{
    // Ids below 1 stand for nothing worn, so asking for 0 mustn't match a stored 0.
    if (!used || fashionId < 1)
        return false;
    return used->SuitId == fashionId || used->WingId == fashionId || used->PetId == fashionId;
}

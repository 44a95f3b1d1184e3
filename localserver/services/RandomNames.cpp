#include "localserver/World.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RandomNameService/RandomNameService.pb.h"

using RandomNameService::RandomNameRequest;
using RandomNameService::RandomNameResponse;

namespace localserver
{

namespace
{

template <size_t Count>
std::string OneOf(engine::Random& random, const char* const (&names)[Count])
{
    return names[random.Range(0, static_cast<int32_t>(Count))];
}

void Answer(Session& session, const RandomNameRequest& request, RandomNameResponse& reply)
{
    static constexpr const char* Families[] = {"李", "王", "张", "刘", "陈", "杨", "赵", "黄", "周", "吴", "叶", "苏"};
    static constexpr const char* Men[] = {"逍遥", "无极", "长风", "青云", "天行", "子羽", "凌霄", "破军", "星河"};
    static constexpr const char* Women[] = {"若雪", "灵儿", "如烟", "紫萱", "月华", "凝霜", "飞燕", "采薇", "碧瑶"};
    engine::Random& random = session.world.random;
    reply.set_reqtype(request.reqtype());
    for (int attempt = 0; attempt < 100; ++attempt)
    {
        const std::string name =
            OneOf(random, Families) + (request.isfemale() ? OneOf(random, Women) : OneOf(random, Men));
        if (!session.world.FindPlayerByName(name))
        {
            reply.set_resulttype(RandomNameService::SUCCESS);
            reply.set_name(name);
            return;
        }
    }
    reply.set_resulttype(RandomNameService::FAIL);
    reply.set_tips("名字用完了，请自己起一个");
}

} // namespace

void AddRandomNames(Services& services)
{
    services.Add(MsgDef::MSG_RANDOM_NAME, Answer);
}

} // namespace localserver

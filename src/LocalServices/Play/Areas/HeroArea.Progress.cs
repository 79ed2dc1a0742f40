using HeroMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.LocalServices;

/// <summary>How heroes rise, and what that costs.</summary>
internal sealed partial class HeroArea
{
    private const int _dust = 134;

    private void AnswerProgress()
    {
        On<MSG_REQUEST_LEVEL_UP>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : RaiseLevel(hero);
            Send(new MSG_RESP_LEVEL_UP { RetCode = (int)result, HeroId = request.HeroId, Level = hero?.Level ?? 0 });
            TellPower();
        });
        On<MSG_REQUEST_BREAK_LEVEL>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : Break(hero);
            Send(new MSG_RESP_BREAK_LEVEL { RetCode = (int)result, HeroId = request.HeroId, BreakLevel = hero?.BreakLevel ?? 0 });
            TellPower();
        });
        On<MSG_REQUEST_STAR_UP>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : AddStar(hero);
            Send(new MSG_RESP_STAR_UP { RetCode = (int)result, HeroId = request.HeroId, Star = hero?.Star ?? 0 });
            TellPower();
        });
        On<MSG_REQUEST_HEROS_REWARDS>(request => Send(new MSG_RESP_HEROS_REWARDS { RetCode = (int)Reward(Find(request.HeroId)), HeroId = request.HeroId }));
    }

    private static QuestReward Resource(int type, int count) => new() { ItemId = -type, Num = count };

    private HERO_INFO? Find(int heroId) => Player.Heroes.Data.FirstOrDefault(hero => hero.HeroId == heroId);

    private HeroBaseInfo RowOf(HERO_INFO hero) => Tables.Get<HeroInfoList>()._List[hero.HeroId];

    private BreakLvInfo? DueBreak(HERO_INFO hero) => hero.BreakLevel < hero.Level
        ? Tables.Get<HeroBreakLvInfoList>()._List.GetValueOrDefault(hero.HeroId)?._List.GetValueOrDefault(hero.Level)
        : null;

    private HeroRetCode RaiseLevel(HERO_INFO hero)
    {
        if (hero.Level >= Tables.Get<AccountInfoList>()._List[(short)Player.Role.Level].HeroLimit)
        {
            return HeroRetCode.Msg_Error_Hero_Account_Lv_Limit;
        }
        if (DueBreak(hero) != null)
        {
            return HeroRetCode.Msg_Error_Hero_Max_Further;
        }
        const int qualityKey = 10_000;
        if (!Tables.Get<HeroExpInfoList>()._List.TryGetValue((RowOf(hero).Quality * qualityKey) + hero.Level + 1, out var next))
        {
            return HeroRetCode.Msg_Error_Hero_Max_Level;
        }
        if (!Purse.Pay(Resource((int)ResourceType.RT_Exp, next.Exp), Resource((int)ResourceType.RT_Crystal, next.ResItemNum), new() { ItemId = _dust, Num = next.Dust }))
        {
            return HeroRetCode.Msg_Error_Hero_Cost_Not_Enough;
        }
        hero.Level++;
        return HeroRetCode.Msg_Error_Hero_None;
    }

    private HeroRetCode Break(HERO_INFO hero)
    {
        if (DueBreak(hero) is not { } due)
        {
            return HeroRetCode.Msg_Error_Hero_Low_Level;
        }
        var price = due.UnLockResList.Select(static cost => Resource(cost.ResourceType, cost.Num))
            .Concat(due.UnLockItemList.Select(static cost => new QuestReward { ItemId = cost.ItemId, Num = cost.ItemNum }));
        if (!Purse.Pay([.. price]))
        {
            return HeroRetCode.Msg_Error_Hero_Cost_Not_Enough;
        }
        hero.BreakLevel = hero.Level;
        return HeroRetCode.Msg_Error_Hero_None;
    }

    private HeroRetCode AddStar(HERO_INFO hero)
    {
        if (RowOf(hero).StartInfoList.ElementAtOrDefault(hero.Star) is not { } next)
        {
            return HeroRetCode.Msg_Error_Hero_Star_Limit;
        }
        var price = next.UpStarRes.Select(static cost => Resource(cost.ResourceType, cost.Num))
            .Concat(next.UpStarItem.Select(static cost => new QuestReward { ItemId = cost.ItemId, Num = cost.ItemNum }));
        if (!Purse.Pay([.. price]))
        {
            return HeroRetCode.Msg_Error_Hero_Cost_Not_Enough;
        }
        hero.Star++;
        return HeroRetCode.Msg_Error_Hero_None;
    }

    private HeroRetCode Reward(HERO_INFO? hero)
    {
        if (hero == null)
        {
            return HeroRetCode.Msg_Error_Hero_HeroInvalid;
        }
        if (hero.GotRewards != 0)
        {
            return HeroRetCode.Msg_Error_Hero_HasGotRewards;
        }
        hero.GotRewards = 1;
        Purse.Gain(RowOf(hero).RewardRes);
        return HeroRetCode.Msg_Error_Hero_None;
    }
}

using HeroMsg;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <content>
/// The part that answers requests to upgrade heroes. The levels of heroes in a slot of the resonance crystal can't be changed.
/// </content>
internal sealed partial class HeroArea
{
    private void RegisterProgressRequests()
    {
        On<MSG_REQUEST_LEVEL_UP>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : RaiseLevel(hero);
            Send(new MSG_RESP_LEVEL_UP { RetCode = (int)result, HeroId = request.HeroId, Level = hero?.Level ?? 0 });
            Roster.UpdateCrystalGuards();
            SendPower();
        });
        On<MSG_REQUEST_BREAK_LEVEL>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : BreakThrough(hero);
            Send(new MSG_RESP_BREAK_LEVEL { RetCode = (int)result, HeroId = request.HeroId, BreakLevel = hero?.BreakLevel ?? 0 });
            SendPower();
        });
        On<MSG_REQUEST_STAR_UP>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : AddStar(hero);
            Send(new MSG_RESP_STAR_UP { RetCode = (int)result, HeroId = request.HeroId, Star = hero?.Star ?? 0 });
            Roster.UpdateCrystalGuards(); // the best five heroes guard the crystal; if levels are equal, the stars decide
            SendPower();
        });
        On<MSG_REQUEST_LEVEL_RESET>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : Reset(hero);
            Send(new MSG_RESP_LEVEL_RESET { RetCode = (int)result, HeroId = request.HeroId, Level = hero?.Level ?? 0, BreakLevel = hero?.BreakLevel ?? 0 });
            Roster.UpdateCrystalGuards();
            SendPower();
        });
        On<MSG_REQUEST_HEROS_REWARDS>(request =>
        {
            // Guest heroes, who leave after a few days, have a reward, too.
            var hero = Player.Heroes.Data.FirstOrDefault(hero => hero.HeroId == request.HeroId);
            Send(new MSG_RESP_HEROS_REWARDS { RetCode = (int)ClaimReward(hero), HeroId = request.HeroId });
        });
    }

    /// <summary>Finds one of the player's own heroes. Returns null for guests, who can't be upgraded.</summary>
    private HERO_INFO? Find(int heroId) => Player.Heroes.Data.FirstOrDefault(hero => hero.HeroId == heroId && !hero.IsLimitHero);

    private HeroBaseInfo RowOf(HERO_INFO hero) => Tables.Get<HeroInfoList>()._List[hero.HeroId];

    /// <summary>Returns the breakthrough that is due at the hero's level; null if there is none, or if the hero has it already.</summary>
    private BreakLvInfo? FindDueBreak(HERO_INFO hero) => HeroLevels.DueBreak(Tables.Get<HeroBreakLvInfoList>(), hero.HeroId, hero.Level, hero.BreakLevel);

    /// <summary>Raises a hero by one level. If a breakthrough is due, the hero gets it at the same time.</summary>
    private HeroRetCode RaiseLevel(HERO_INFO hero)
    {
        if (Player.Heroes.SlotOf(hero.HeroId) != null)
        {
            return HeroRetCode.Msg_Error_Hero_In_Slot;
        }
        if (hero.Level >= Tables.Get<AccountInfoList>()._List[(short)Player.Role.Level].HeroLimit)
        {
            return HeroRetCode.Msg_Error_Hero_Account_Lv_Limit;
        }
        if (HeroLevels.CostOf(Tables.Get<HeroExpInfoList>(), RowOf(hero).Quality, hero.Level + 1) is not { } level)
        {
            return HeroRetCode.Msg_Error_Hero_Max_Level;
        }
        if (!Purse.Pay(HeroLevels.PriceOf(level)))
        {
            return HeroRetCode.Msg_Error_Hero_Cost_Not_Enough;
        }
        Player.CountGoal(Goal.HeroLevelsRaised);
        hero.BreakLevel = FindDueBreak(hero) == null ? hero.BreakLevel : hero.Level;
        hero.Level++;
        return HeroRetCode.Msg_Error_Hero_None;
    }

    /// <summary>Resets a hero to level 1, and refunds what the levels have cost. The hero also loses all breakthroughs.</summary>
    private HeroRetCode Reset(HERO_INFO hero)
    {
        if (Player.Heroes.SlotOf(hero.HeroId) != null)
        {
            return HeroRetCode.Msg_Error_Hero_In_Slot;
        }
        if (hero.Level == 1)
        {
            return HeroRetCode.Msg_Error_Hero_Low_Level;
        }
        if (hero.Level > GlobalInfo.HeroFreeLv && !Purse.Pay(ResourceType.RT_Gem, GlobalInfo.HeroLvReset))
        {
            return HeroRetCode.Msg_Error_Hero_Gem_Not_Enough;
        }
        Purse.Gain(HeroLevels.RefundOf(Tables.Get<HeroExpInfoList>(), RowOf(hero).Quality, hero.Level));
        (hero.Level, hero.BreakLevel) = (1, 0);
        return HeroRetCode.Msg_Error_Hero_None;
    }

    /// <summary>
    /// Gives a hero the breakthrough that is due. The breakthrough is free, because the price of the next level includes it. The game has no button for
    /// this, since <see cref="RaiseLevel"/> gives the breakthrough, too.
    /// </summary>
    private HeroRetCode BreakThrough(HERO_INFO hero)
    {
        if (Player.Heroes.SlotOf(hero.HeroId) != null)
        {
            return HeroRetCode.Msg_Error_Hero_In_Slot;
        }
        if (FindDueBreak(hero) == null)
        {
            return HeroRetCode.Msg_Error_Hero_Low_Level;
        }
        hero.BreakLevel = hero.Level;
        return HeroRetCode.Msg_Error_Hero_None;
    }

    private HeroRetCode AddStar(HERO_INFO hero)
    {
        // The list has the first star at index 0, so the hero's number of stars is the index of the next one.
        if (RowOf(hero).StartInfoList.ElementAtOrDefault(hero.Star) is not { } next)
        {
            return HeroRetCode.Msg_Error_Hero_Star_Limit;
        }
        var price = next.UpStarRes.Select(static cost => Purse.Resource((ResourceType)cost.ResourceType, cost.Num))
            .Concat(next.UpStarItem.Select(static cost => new QuestReward { ItemId = cost.ItemId, Num = cost.ItemNum }));
        if (!Purse.Pay([.. price]))
        {
            return HeroRetCode.Msg_Error_Hero_Cost_Not_Enough;
        }
        Player.CountGoal(Goal.HeroStarsRaised);
        hero.Star++;
        return HeroRetCode.Msg_Error_Hero_None;
    }

    /// <summary>Gives the reward of a hero's story, once.</summary>
    private HeroRetCode ClaimReward(HERO_INFO? hero)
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

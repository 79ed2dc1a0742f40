using HeroMsg;

namespace Vantor.LocalServices;

/// <content>The part of HeroArea for runes: unlocking a hero's rune with a key, exchanging it for another kind, and upgrading it.</content>
internal sealed partial class HeroArea
{
    private HeroRuneInfoList Runes => Tables.Get<HeroRuneInfoList>();

    private void RegisterRunesRequests()
    {
        On<MSG_REQUEST_OPEN_RUNE>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : UnlockRune(hero);
            Send(new MSG_RESP_OPEN_RUNE { RetCode = (int)result, HeroId = request.HeroId, RuneId = hero?.RuneId ?? 0, RuneLv = hero?.RuneLv ?? 0 });
            SendPower();
        });
        On<MSG_REQUEST_DRAW_RUNE>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : ExchangeRune(hero);
            Send(new MSG_RESP_DRAW_RUNE { RetCode = (int)result, HeroId = request.HeroId, RuneId = hero?.RuneId ?? 0, RuneLv = hero?.RuneLv ?? 0 });
            SendPower();
        });
        On<MSG_REQUEST_RUNE_LEVEL_UP>(request =>
        {
            var hero = Find(request.HeroId);
            var result = hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : UpgradeRune(hero);
            Send(new MSG_RESP_RUNE_LEVEL_UP { RetCode = (int)result, HeroId = request.HeroId, RuneId = hero?.RuneId ?? 0, Lv = hero?.RuneLv ?? 0 });
            SendPower();
        });
    }

    private static void SetRune(HERO_INFO hero, HeroRuneInfo rune) => (hero.RuneId, hero.RuneLv) = (rune.Id, rune.Lv);

    /// <summary>Returns a random rune of a level.</summary>
    /// <param name="excludedMark">The kind of rune that isn't chosen; 0 for none.</param>
    private HeroRuneInfo ChooseRandomRune(int level, int excludedMark = 0)
    {
        var runes = Runes._List.Values.Where(rune => rune.Lv == level && rune.Mark != excludedMark).ToList();
        return runes[Random.Shared.Next(runes.Count)];
    }

    private HeroRetCode UnlockRune(HERO_INFO hero)
    {
        if (hero.RuneId > 0)
        {
            return HeroRetCode.Msg_Error_Hero_Already_Active;
        }
        if (Player.Heroes.LevelOf(hero) < Runes.OpenLv)
        {
            return HeroRetCode.Msg_Error_Hero_Low_Level;
        }
        if (!Purse.Pay(new QuestReward { ItemId = Runes.ItemId, Num = Runes.ItemNum }))
        {
            return HeroRetCode.Msg_Error_Hero_Item_Not_Enough;
        }
        SetRune(hero, ChooseRandomRune(level: 1));
        return HeroRetCode.Msg_Error_Hero_None;
    }

    private HeroRetCode ExchangeRune(HERO_INFO hero)
    {
        if (Runes._List.GetValueOrDefault(hero.RuneId) is not { } rune)
        {
            return HeroRetCode.Msg_Error_Hero_Inactive;
        }
        if (!Purse.Pay(ResourceType.RT_Gem, Runes.ConsumeGem))
        {
            return HeroRetCode.Msg_Error_Hero_Gem_Not_Enough;
        }
        SetRune(hero, ChooseRandomRune(rune.Lv, rune.Mark));
        return HeroRetCode.Msg_Error_Hero_None;
    }

    private HeroRetCode UpgradeRune(HERO_INFO hero)
    {
        if (Runes._List.GetValueOrDefault(hero.RuneId) is not { } rune)
        {
            return HeroRetCode.Msg_Error_Hero_Inactive;
        }
        if (Runes._List.Values.FirstOrDefault(next => next.Mark == rune.Mark && next.Lv == rune.Lv + 1) is not { } next)
        {
            return HeroRetCode.Msg_Error_Hero_Max_Level;
        }
        if (!Purse.Pay(next.UpLevelItem))
        {
            return HeroRetCode.Msg_Error_Hero_Item_Not_Enough;
        }
        SetRune(hero, next);
        return HeroRetCode.Msg_Error_Hero_None;
    }
}

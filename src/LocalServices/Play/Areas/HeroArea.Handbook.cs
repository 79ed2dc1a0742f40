using HeroMsg;

namespace Vantor.LocalServices;

/// <content>The part of HeroArea for the handbook. Adding heroes and upgrading their pages raises the handbook's level.</content>
internal sealed partial class HeroArea
{
    private void RegisterHandbookRequests()
    {
        On<MSG_REQUEST_HANDHOOK_ACTIVATE>(request =>
        {
            var result = Activate(Find(request.HeroId), out var experience);
            var isActivated = result == HeroRetCode.Msg_Error_Hero_None; // no error
            Send(new MSG_RESP_HANDHOOK_ACTIVATE { RetCode = (int)result, HeroId = request.HeroId, ActivateHandbook = isActivated, AddHandbookExp = experience });
            AddHandbookExperience(experience);
        });
        On<MSG_REQUEST_HANDHOOK_UPGRADE>(request =>
        {
            var hero = Find(request.HeroId);
            var result = UpgradePage(hero, out var experience);
            Send(new MSG_RESP_HANDHOOK_UPGRADE { RetCode = (int)result, HeroId = request.HeroId, HeroHandhookLevel = hero?.HeroHandhookLevel ?? 0, AddHandbookExp = experience });
            AddHandbookExperience(experience);
        });

        // The handbook's level is raised automatically, so this request is always refused.
        On<MSG_REQUEST_HANDHOOK_LEVEL_UPGRADE>(_ => Send(new MSG_RESP_HANDHOOK_LEVEL_UPGRADE { RetCode = (int)HeroRetCode.Msg_Error_Hero_Exp_Not_Enough, Level = Player.Heroes.HandhookLevel }));
    }

    /// <summary>Returns a level of a hero's page; null if the page has no such level.</summary>
    private HeroMapLevelInfo? PageLevelOf(HERO_INFO hero, int level) =>
        Tables.Get<HeroMapInfoList>()._HeroMapList.GetValueOrDefault(hero.HeroId)?.LevelList.ElementAtOrDefault(level - 1);

    /// <summary>Adds a hero to the handbook.</summary>
    /// <param name="experience">Experience that the handbook gains.</param>
    private HeroRetCode Activate(HERO_INFO? hero, out int experience)
    {
        experience = 0;
        if (hero == null)
        {
            return HeroRetCode.Msg_Error_Hero_HeroInvalid;
        }
        if (hero.ActivateHandbook)
        {
            return HeroRetCode.Msg_Error_Hero_Already_Active;
        }
        if (PageLevelOf(hero, level: 1) is not { } firstLevel)
        {
            return HeroRetCode.Msg_Error_Hero_Config_Null;
        }
        hero.ActivateHandbook = true;
        hero.HeroHandhookLevel = 1;
        experience = firstLevel.MapNum;
        Purse.Gain(ResourceType.RT_Gem, Tables.Get<HeroMapInfoList>().RewGem);
        return HeroRetCode.Msg_Error_Hero_None;
    }

    /// <summary>Upgrades a hero's page by one level.</summary>
    /// <param name="experience">Experience that the handbook gains.</param>
    private HeroRetCode UpgradePage(HERO_INFO? hero, out int experience)
    {
        experience = 0;
        if (hero is not { ActivateHandbook: true })
        {
            return hero == null ? HeroRetCode.Msg_Error_Hero_HeroInvalid : HeroRetCode.Msg_Error_Hero_Inactive;
        }
        if (PageLevelOf(hero, hero.HeroHandhookLevel + 1) is not { } nextLevel)
        {
            return HeroRetCode.Msg_Error_Hero_Handhook_Max;
        }
        if (hero.Star < nextLevel.RankLv)
        {
            return HeroRetCode.Msg_Error_Hero_Star_Limit;
        }
        if (!Purse.Pay(new QuestReward { ItemId = nextLevel.ItemId, Num = nextLevel.ItemNum }))
        {
            return HeroRetCode.Msg_Error_Hero_Item_Not_Enough;
        }
        hero.HeroHandhookLevel++;
        experience = nextLevel.MapNum;
        return HeroRetCode.Msg_Error_Hero_None;
    }

    /// <summary>Adds experience to the handbook. Each level that it reaches brings a gift.</summary>
    private void AddHandbookExperience(int experience)
    {
        if (experience == 0)
        {
            return;
        }
        var heroes = Player.Heroes;
        heroes.HandhookExp += experience;
        while (Tables.Get<AllHeroMapInfoList>()._AllMapList.ElementAtOrDefault(heroes.HandhookLevel) is { } next && heroes.HandhookExp >= next.MapNum)
        {
            heroes.HandhookLevel++;
            Purse.Gain(next.Items ?? []);
        }
        Send(new MSG_NOTICE_HANDHOOK { HandhookExp = heroes.HandhookExp, HandhookLevel = heroes.HandhookLevel });
        SendPower();
    }
}

using HeroMsg;

namespace Vantor.Sys.Hero;

/// <summary>The system of heroes' runes. The player pays a key for a hero's first rune, and gems to exchange it for another kind.</summary>
public sealed class HeroRuneSys : Sys_Singleton<HeroRuneSys>, ISubSys
{
    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_DRAW_RUNE.Parser, ON_MSG_RESP_DRAW_RUNE);
        Hear(MSG_RESP_RUNE_LEVEL_UP.Parser, ON_MSG_RESP_RUNE_LEVEL_UP);
        Hear(MSG_RESP_OPEN_RUNE.Parser, ON_MSG_RESP_OPEN_RUNE);
    }

    public void Clear()
    {
    }

    /// <summary>Requests a hero's first rune, for a key.</summary>
    public void RequestOpen(int HeroId) => SendOnce<MSG_RESP_OPEN_RUNE>(new MSG_REQUEST_OPEN_RUNE { HeroId = HeroId });

    public void RequestLevelUp(int HeroId) => SendOnce<MSG_RESP_RUNE_LEVEL_UP>(new MSG_REQUEST_RUNE_LEVEL_UP { HeroId = HeroId });

    /// <summary>Requests a random rune of another kind for the hero, for gems.</summary>
    public void RequestDrawRune(int HeroId) => SendOnce<MSG_RESP_DRAW_RUNE>(new MSG_REQUEST_DRAW_RUNE { HeroId = HeroId });

    private static void SetRune(int code, int heroId, int rune, int level)
    {
        if (code == 0 && HeroSys.GetInstance().GetHeroDataByHeroId(heroId) is { } hero)
        {
            hero.RuneId = rune;
            hero.RuneLevel = level;
        }
    }

    private void ON_MSG_RESP_DRAW_RUNE(MSG_RESP_DRAW_RUNE reply)
    {
        SetRune(reply.RetCode, reply.HeroId, reply.RuneId, reply.RuneLv);
        Post(SysMessageTypes.SMT_Rune_Draw, reply.RetCode);
    }

    private void ON_MSG_RESP_RUNE_LEVEL_UP(MSG_RESP_RUNE_LEVEL_UP reply)
    {
        SetRune(reply.RetCode, reply.HeroId, reply.RuneId, reply.Lv);
        Post(SysMessageTypes.SMT_Rune_Refresh, reply.RetCode, reply.HeroId);
    }

    private void ON_MSG_RESP_OPEN_RUNE(MSG_RESP_OPEN_RUNE reply)
    {
        SetRune(reply.RetCode, reply.HeroId, reply.RuneId, reply.RuneLv);
        Post(SysMessageTypes.SMT_Rune_Draw, reply.RetCode);
    }
}

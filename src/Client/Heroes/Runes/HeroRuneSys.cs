using HeroMsg;

namespace Vantor.Sys.Hero;

/// <summary>Runes: a grown hero opens one with a key, draws another kind for gems, and raises it.</summary>
public sealed class HeroRuneSys : Sys_Singleton<HeroRuneSys>, ISubSys
{
    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_DRAW_RUNE.Parser, static reply => Set(SysMessageTypes.SMT_Rune_Draw, reply.RetCode, reply.HeroId, reply.RuneId, reply.RuneLv));
        Hear(MSG_RESP_RUNE_LEVEL_UP.Parser, static reply => Set(SysMessageTypes.SMT_Rune_Refresh, reply.RetCode, reply.HeroId, reply.RuneId, reply.Lv));
        Hear(MSG_RESP_OPEN_RUNE.Parser, static reply => Set(SysMessageTypes.SMT_Rune_Draw, reply.RetCode, reply.HeroId, reply.RuneId, reply.RuneLv));
    }

    public void Clear()
    {
    }

    public void RequestOpen(int HeroId) => SendOnce<MSG_RESP_OPEN_RUNE>(new MSG_REQUEST_OPEN_RUNE { HeroId = HeroId });

    public void RequestLevelUp(int HeroId) => SendOnce<MSG_RESP_RUNE_LEVEL_UP>(new MSG_REQUEST_RUNE_LEVEL_UP { HeroId = HeroId });

    public void RequestDrawRune(int HeroId) => SendOnce<MSG_RESP_DRAW_RUNE>(new MSG_REQUEST_DRAW_RUNE { HeroId = HeroId });

    private static void Set(SysMessageTypes kind, int code, int heroId, int rune, int level)
    {
        if (code == 0 && HeroSys.GetInstance().GetHeroDataByHeroId(heroId) is { } hero)
        {
            hero.RuneId = rune;
            hero.RuneLevel = level;
        }
        Post(kind, code, heroId);
    }
}

using System.Globalization;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Hero;

/// <summary>What a hero is worth in the state that he is in, or in one that he could reach.</summary>
public sealed class HeroAttribute
{
    /// <summary>Shares stand in the tables in ten-thousandths.</summary>
    private const float _whole = 10_000;

    /// <summary>The texts of the ways to fight: on the ground, in the air.</summary>
    private const int _pure = 6024;
    private const int _everyone = 6027;

    private readonly HeroStarInfo _star;
    private readonly HeroBaseInfo _base;
    private readonly SkillInfo? _skill;
    private readonly HeroMapLevelInfo? _page;
    private readonly HeroValues _values;

    /// <summary>A hero of the player, whose handbook strengthens him.</summary>
    public HeroAttribute(HeroData hero)
        : this(hero, HeroMapSys.GetInstance().Level, HeroMapSys.GetInstance().GetRaceMapByHeroId(hero.HeroId))
    {
    }

    /// <summary>A hero with the page that he is said to have.</summary>
    /// <param name="book">The level of his player's handbook.</param>
    public HeroAttribute(HeroData hero, int book)
        : this(hero, book, hero.MapLevel > 0 ? SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapLevelInfo(hero.HeroId, hero.MapLevel) : null)
    {
    }

    private HeroAttribute(HeroData hero, int book, HeroMapLevelInfo? page)
    {
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(hero.HeroId, Math.Max((ushort)1, hero.Star))!;
        _star = info.aHeroStarInfo;
        _base = info.aHeroBaseInfo;
        _skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(_star.Skill);
        _page = page;
        _values = new(
            _star,
            hero.Level,
            SchemeMgr.singleton.GetBreakLvInfoMgr().GetReached(hero.HeroId, hero.BreakLv),
            SchemeMgr.singleton.GetHeroRuneInfoMgr().GetActive(hero.RuneId, hero.Level),
            SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfo(book),
            page);
    }

    public double Hp_Add_f => _values.Health;

    public double Atk_Add_f => _values.Attack;

    public double Armor_Add_f => _values.Armor;

    public int Crit_Add => _star.Crit + (_page?.Crit ?? 0);

    public int Hit_Add => _star.Hit + (_page?.Hit ?? 0);

    public int Dodge_Add => _star.Dodge + (_page?.Dodge ?? 0);

    public int Move_Add => _star.Move + (_page?.Move ?? 0);

    public double Cooldown_Add => Math.Round(_star.Cooldown / (1 + ((_page?.Cooldown ?? 0) / _whole)), MidpointRounding.AwayFromZero);

    public string AtkDistance => _skill == null ? "" : string.Create(CultureInfo.InvariantCulture, $"{_skill.MinCastDistance / SkillInfo.Cell:0.#} - {_skill.MaxCastDistance / SkillInfo.Cell:0.#}");

    public string ArmyType_Str => Text(_base.ArmyType + _pure);

    /// <summary>Whom his skill reaches.</summary>
    public string AtackTarget_Str => Text(_skill is { MarchingType: > 0 and var way } ? way + _pure : _everyone);

    /// <summary>Milliseconds until he is back in the battle.</summary>
    public int ReviveTime => _star.ReviveTime;

    public string HpRate_Text => $"{_star.HpRate / 100}%";

    public string AtkRate_Text => $"{_star.AtkRate / 100}%";

    public string ArmorRate_Text => $"{_star.ArmorRate / 100}%";

    /// <summary>The hero's combat power. Those of all heroes make the player's.</summary>
    public double GetPower() => _values.Power;
}

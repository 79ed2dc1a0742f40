using System.Globalization;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Hero;

/// <summary>What a hero is worth in the state that he is in, or in one that he could reach.</summary>
/// <remarks>The battle reckons like this, in single precision, so the order of the steps matters.</remarks>
public sealed class HeroAttribute
{
    /// <summary>Growth and shares stand in the tables in ten-thousandths.</summary>
    private const float _whole = 10_000;

    /// <summary>So many levels multiply a value once more by its growth.</summary>
    private const float _levelsAStep = 1.7f;

    /// <summary>The texts of the ways to fight: on the ground, in the air.</summary>
    private const int _pure = 6024;
    private const int _everyone = 6027;

    private readonly HeroStarInfo _star;
    private readonly HeroBaseInfo _base;
    private readonly ushort _level;
    private readonly SkillInfo? _skill;
    private readonly BreakLvInfo? _break;
    private readonly HeroRuneInfo? _rune;
    private readonly AllHeroMapInfo _book;
    private readonly HeroMapLevelInfo? _page;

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
        _level = hero.Level;
        _skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(_star.Skill);
        _break = SchemeMgr.singleton.GetBreakLvInfoMgr().GetReached(hero.HeroId, hero.BreakLv);
        _book = SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfo(book) ?? new();
        _page = page;
        _rune = SchemeMgr.singleton.GetHeroRuneInfoMgr().GetActive(hero.RuneId, _level);
    }

    public double Hp_Add_f => GetAddValue(_star.Hp, _star.HpC, _book.HpPer, _rune?.HpPer ?? 0, [_star.HpAdd, _book.Hp, _page?.Hp ?? 0, _rune?.Hp ?? 0, _break?.HpAdd ?? 0]);

    public double Atk_Add_f => GetAddValue(_star.Atk, _star.AtkC, _book.AtkPer, _rune?.AtkPer ?? 0, [_star.AtkAdd, _book.Atk, _page?.Atk ?? 0, _rune?.Atk ?? 0, _break?.AtkAdd ?? 0]);

    public double Armor_Add_f => GetAddValue(_star.Armor, _star.ArmorC, _book.ArmorPer, _rune?.ArmorPer ?? 0, [_star.ArmorAdd, _book.Armor, _page?.Armor ?? 0, _rune?.Armor ?? 0, _break?.ArmorAdd ?? 0]);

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

    /// <summary>The hero's combat power.</summary>
    public double GetPower()
    {
        var worth = HeroWorth.Of(Hp_Add_f, Atk_Add_f, Armor_Add_f);
        worth += 0.067f * (double)_star.Hit;
        worth += 0.1f * (double)_star.Dodge;
        worth += 0.08f * (double)_star.Crit;
        var share = _star.PowC / (double)_whole;
        share += (_break?.TalentPowC ?? 0) / _whole;
        share += (_rune?.PowC ?? 0) / _whole;
        return (worth * (share + 1)) + _star.ComPow;
    }

    private double GetAddValue(int value, int growth, int bookShare, int runeShare, ReadOnlySpan<int> gains)
    {
        var grown = (float)(Math.Pow(1 + (growth / _whole), (_level - 1) / _levelsAStep) * value);
        var sum = (1 + (bookShare / _whole) + (runeShare / _whole)) * grown;
        foreach (var gain in gains)
        {
            sum += gain;
        }
        return Math.Round((double)sum, MidpointRounding.AwayFromZero);
    }
}

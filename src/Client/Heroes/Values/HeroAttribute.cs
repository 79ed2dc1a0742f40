using System.Globalization;
using Vantor.Sys.Hero;

namespace Vantor.UI.Hero;

/// <summary>What a hero is worth in the state that he is in, or in one that he could reach.</summary>
/// <remarks>The battle reckons like this, in single precision, so the order of the steps matters.</remarks>
public sealed class HeroAttribute
{
    /// <summary>Growth and shares stand in the tables in ten-thousandths.</summary>
    private const float _whole = 10_000;

    /// <summary>So many levels multiply a value once more by its growth.</summary>
    private const float _levelsAStep = 1.7f;

    private readonly HeroStarInfo _star;
    private readonly HeroBaseInfo _base;
    private readonly ushort _level;
    private readonly SkillInfo? _skill;
    private readonly BreakLvInfo? _break;
    private readonly HeroRuneInfo? _rune;

    public HeroAttribute(HeroData hero)
    {
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(hero.HeroId, Math.Max((ushort)1, hero.Star))!;
        _star = info.aHeroStarInfo;
        _base = info.aHeroBaseInfo;
        _level = hero.Level;
        _skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(_star.Skill);
        var breaks = SchemeMgr.singleton.GetBreakLvInfoMgr();
        _break = hero.BreakLv > 0 ? breaks.GetBreakLvInfo(hero.HeroId, hero.BreakLv) ?? breaks.GetMaxBreakLvInfo(hero.HeroId) : null;
        var runes = SchemeMgr.singleton.GetHeroRuneInfoMgr();
        _rune = hero.RuneId > 0 && hero.Level >= runes.GetHeroRuneInfoList().OpenLv ? runes.GetHeroRuneInfo(hero.RuneId) : null;
    }

    public double Hp => Grow(_star.Hp, _star.HpC, _star.HpAdd, _rune?.HpPer ?? 0, _rune?.Hp ?? 0, _break?.HpAdd ?? 0);

    public double Atk => Grow(_star.Atk, _star.AtkC, _star.AtkAdd, _rune?.AtkPer ?? 0, _rune?.Atk ?? 0, _break?.AtkAdd ?? 0);

    public double Armor => Grow(_star.Armor, _star.ArmorC, _star.ArmorAdd, _rune?.ArmorPer ?? 0, _rune?.Armor ?? 0, _break?.ArmorAdd ?? 0);

    public int Crit => _star.Crit;

    public int Hit => _star.Hit;

    public int Dodge => _star.Dodge;

    public int Move => _star.Move;

    public int Cooldown => _star.Cooldown;

    public string AtkDistance => _skill == null ? "" : string.Create(CultureInfo.InvariantCulture, $"{_skill.MinCastDistance / 1000.0:0.#} - {_skill.MaxCastDistance / 1000.0:0.#}");

    public string ArmyType => Text(_base.ArmyType + 6024);

    /// <summary>The hero's combat power.</summary>
    public double GetPower()
    {
        var worth = (0.5 * Atk) + (0.5 * Armor);
        worth += 0.075f * Hp;
        worth += 0.067f * (double)Hit;
        worth += 0.1f * (double)Dodge;
        worth += 0.08f * (double)Crit;
        var share = _star.PowC / (double)_whole;
        share += (_break?.TalentPowC ?? 0) / _whole;
        share += (_rune?.PowC ?? 0) / _whole;
        return (worth * (share + 1)) + _star.ComPow;
    }

    private double Grow(int value, int growth, int starGain, int runeShare, int runeGain, int breakGain)
    {
        var grown = (float)(Math.Pow(1 + (growth / _whole), (_level - 1) / _levelsAStep) * value);
        var sum = (1 + (runeShare / _whole)) * grown;
        sum += starGain;
        sum += runeGain;
        sum += breakGain;
        return Math.Round((double)sum, MidpointRounding.AwayFromZero);
    }
}

using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Hero;

/// <summary>The values of a hero, either in the current state or in another one, such as after an upgrade.</summary>
public sealed partial class HeroAttribute
{
    private const float _tenThousandthsPerWhole = 10_000;
    private const int _tenThousandthsPerPercent = 100;
    private const int _groundAndAirText = 6027;

    private readonly HeroStarInfo _star;
    private readonly HeroBaseInfo _base;
    private readonly SkillInfo? _skill;

    /// <summary>The breakthrough whose talents are shown: the last one or, before any breakthrough, the first one.</summary>
    private readonly BreakLvInfo? _BreakLvInfo;

    /// <summary>What the hero's page in the handbook gives; null without a page.</summary>
    private readonly HeroMapLevelInfo? _page;
    private readonly HeroValues _values;

    /// <summary>Calculates the values of a hero of the player, including the hero's page in the handbook.</summary>
    public HeroAttribute(HeroData hero)
        : this(hero, HeroMapSys.GetInstance().Level, HeroMapSys.GetInstance().GetRaceMapByHeroId(hero.HeroId))
    {
    }

    /// <summary>Calculates the values with the handbook page that the hero's record contains, for example for heroes of other players.</summary>
    /// <param name="handbookLevel">Level of the handbook of the hero's player.</param>
    public HeroAttribute(HeroData hero, int handbookLevel)
        : this(hero, handbookLevel, hero.MapLevel > 0 ? SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapLevelInfo(hero.HeroId, hero.MapLevel) : null)
    {
    }

    private HeroAttribute(HeroData hero, int handbookLevel, HeroMapLevelInfo? page)
    {
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(hero.HeroId, Math.Max((ushort)1, hero.Star))!;
        _star = info.aHeroStarInfo;
        _base = info.aHeroBaseInfo;
        _skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(_star.Skill);
        var breaks = SchemeMgr.singleton.GetBreakLvInfoMgr();
        var reached = breaks.GetLastBreakthrough(hero.HeroId, hero.BreakLv);
        _BreakLvInfo = reached ?? breaks.GetFirstBreakLvInfo(hero.HeroId);
        _page = page;
        _values = new(
            _star,
            hero.Level,
            reached,
            SchemeMgr.singleton.GetHeroRuneInfoMgr().GetActive(hero.RuneId, hero.Level),
            SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfo(handbookLevel),
            page);
    }

    /// <summary>Health with all bonuses, except those that heroes only get in battles. "Add" in a name means that bonuses are included.</summary>
    public double Hp_Add_f => _values.Health;

    /// <summary>Lowest strength of an attack with all bonuses, except those that heroes only get in battles.</summary>
    public double Atk_Add_f => _values.Attack;

    /// <summary>Armour with all bonuses, except those that heroes only get in battles.</summary>
    public double Armor_Add_f => _values.Armor;

    /// <summary>Chance of a critical hit, in thousandths.</summary>
    public int Crit_Add => _star.Crit + (_page?.Crit ?? 0);

    /// <summary>Accuracy, in thousandths.</summary>
    public int Hit_Add => _star.Hit + (_page?.Hit ?? 0);

    /// <summary>Ability to avoid attacks, in thousandths.</summary>
    public int Dodge_Add => _star.Dodge + (_page?.Dodge ?? 0);

    /// <summary>Speed in hundredths of a cell per second.</summary>
    public int Move_Add => _star.Move + (_page?.Move ?? 0);

    /// <summary>Milliseconds between two attacks.</summary>
    public double Cooldown_Add => Math.Round(_star.Cooldown / (1 + ((_page?.Cooldown ?? 0) / _tenThousandthsPerWhole)), MidpointRounding.AwayFromZero);

    /// <summary>The range of the hero's skill in thousandths of a cell, such as "0 - 6000".</summary>
    public string AtkDistance => _skill == null ? "" : $"{_skill.MinCastDistance} - {_skill.MaxCastDistance}";

    /// <summary>Text for how the hero moves: on the ground or through the air.</summary>
    public string ArmyType_Str => MovementText(_base.ArmyType);

    /// <summary>Text for the targets that the hero's skill can reach: ground, air or both.</summary>
    public string AtackTarget_Str => _skill is { MarchingType: > 0 and var targetMovement } ? MovementText(targetMovement) : Text(_groundAndAirText);

    /// <summary>Milliseconds after a defeat until the hero can enter the battle again.</summary>
    public int ReviveTime => _star.ReviveTime;

    /// <summary>Only for soldiers: how many of them stand on their building. The design table uses this name.</summary>
    public int Consumption => _star.Consumption;

    /// <summary>A number that is added to the calculated power, not the power itself. Negative for heroes, positive for soldiers.</summary>
    public int ComPow => _star.ComPow;

    /// <summary>The "Health growth" that players see, in percent. It has no effect.</summary>
    public int HpRate => _star.HpRate / _tenThousandthsPerPercent;

    /// <summary>The "Attack growth" that players see, in percent. It has no effect.</summary>
    public int AtkRate => _star.AtkRate / _tenThousandthsPerPercent;

    /// <summary>The "Armour growth" that players see, in percent. It has no effect.</summary>
    public int ArmorRate => _star.ArmorRate / _tenThousandthsPerPercent;

    public string RaceName => GetRaceText(_base.Race);

    public string JobName => Text(SharedTexts.FirstJobName + _base.Job2);

    public string NameText => Text(_base.NameId);

    public string SkillName => _skill == null ? "" : Text(_skill.NameId);

    /// <summary>Description of the skill; empty without a skill.</summary>
    public string SkillText => _skill == null ? "" : Text(_skill.TextId);

    public string SkillLevel => _skill == null ? "" : $"Lv{_skill.Lv}";

    /// <summary>Name and description of the skill, with sizes and colours for a label.</summary>
    public string SkillExplain => $"<size=20><color=#D1EBFF>{SkillName}</color></size>\n<size=18><color=#61BBDE>{SkillText}</color></size>";

    /// <summary>Id of the skill; 0 without one.</summary>
    public int SkillImage => _skill?.Id ?? 0;

    /// <summary>Number of the race.</summary>
    public int RaceImage => _base.Race;

    /// <summary>Id of the first talent; 0 without one.</summary>
    public int TalentImage => _BreakLvInfo?.TalentList.FirstOrDefault()?.TalentId ?? 0;

    /// <summary>Id of the second talent, even if the hero only gets this talent later; 0 for none.</summary>
    public int TalentImage2 => _BreakLvInfo?.TalentList.ElementAtOrDefault(1)?.TalentId ?? _BreakLvInfo?.LockTalent ?? 0;

    /// <summary>The power as a whole number, as players see it.</summary>
    public int ComPow_Add => (int)GetPower();

    /// <summary>Returns the hero's power. It counts towards the player's power.</summary>
    public double GetPower() => _values.Power;

    /// <summary>Returns "Ground" for movement 1 and "Air" for movement 2, in the player's language.</summary>
    private static string MovementText(int movement) => Text(6024 + movement);
}
